import { id, text } from './arguments'
import { get } from './mall'
import { drawTile } from './world/mapTiles'
import { places, placesNear } from './world/places'

// Not the mall's own, but what its operator would take from a map service: plain answers, and nothing about who asks.

get('/api/places/near', { longitude: text, latitude: text }, ({ longitude, latitude }) =>
  plain({ pois: placesNear({ longitude: Number(longitude), latitude: Number(latitude) }) }),
)

get('/api/places/search', { keyword: text.optional() }, ({ keyword = '' }) =>
  plain({
    pois: keyword.trim()
      ? places.filter(({ name, address, city }) => `${city}${address}${name}`.includes(keyword.trim())).slice(0, 10)
      : [],
  }),
)

get('/pictures/map/:z/:x/:y', { z: id, x: id, y: text }, ({ z, x, y }) => drawTile(z, x, Number.parseInt(y, 10)))

const plain = (answer: object) => Response.json(answer)
