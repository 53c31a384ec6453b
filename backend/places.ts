import { id, text } from './arguments'
import { get } from './mall'
import { drawTile } from './world/mapTiles'
import { places, placesNear } from './world/places'

// Not part of the mall, but of the operator's map service: plain responses without a session.

get('/api/places/near', { longitude: text, latitude: text }, ({ longitude, latitude }) =>
  respond({ pois: placesNear({ longitude: Number(longitude), latitude: Number(latitude) }) }),
)

get('/api/places/search', { keyword: text.optional() }, ({ keyword = '' }) =>
  respond({
    pois: keyword.trim()
      ? places.filter(({ name, address, city }) => `${city}${address}${name}`.includes(keyword.trim())).slice(0, 10)
      : [],
  }),
)

get('/pictures/map/:z/:x/:y', { z: id, x: id, y: text }, ({ z, x, y }) => drawTile(z, x, Number.parseInt(y, 10)))

const respond = (answer: object) => Response.json(answer)
