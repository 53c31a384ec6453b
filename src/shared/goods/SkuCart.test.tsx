import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { refresh } from '@/core/commonData'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { Portal } from '@/kit/layers/Portal'
import { getUsableAddresses } from '@/shared/addresses/addressBook'
import { createMall } from '../../../backend/app'
import { getItemStaticInfo } from './itemSkus'
import { ProductCard } from './ProductCard'

const mall = createMall()
const visit = mall.visit('dealer')
const sent: { name: string; body: unknown }[] = []
global.fetch = ((url: string, init: RequestInit) => {
  sent.push({ name: url.split('/').at(-1) ?? '', body: JSON.parse(String(init.body)) })
  return visit(url, init)
}) as typeof fetch
initRequestConfig(createRequestConfig({ url: 'http://mall.test' }))

const ADD = 'b2b_trade_BatchCreateCartLinesFlow'
const addButton = () => screen.getAllByRole('button', { name: '加入购物车' }).at(-1)

test('adds the selected SKU once at the displayed price, and nothing without a selection', async () => {
  await refresh('user', { id: 1 })
  await refresh('role', ['DEALER'])
  const [, address] = await getUsableAddresses()
  if (address) await refresh('deliveryAddress', address)
  const reloadData = jest.fn()
  render(
    <Portal.Host>
      <ProductCard item={{ id: 10021, shopId: 2002, itemName: '多层实木板' }} campaignId={3001} reloadData={reloadData} />
    </Portal.Host>,
  )
  fireEvent.press(screen.getByRole('button', { name: '加入购物车' }), { stopPropagation: jest.fn() })
  await screen.findByText(/合计/)
  mall.force('b2b_item_RenderDynamicFlow', { status: 500, times: 1 })
  fireEvent.press(screen.getByRole('radio', { name: '15mm' }))
  fireEvent.press(await screen.findByText('加载失败，点击重试'))
  expect(addButton()).toBeDisabled()
  await waitFor(() => expect(addButton()).toBeEnabled())

  fireEvent.press(screen.getByRole('radio', { name: '15mm' }))
  expect(addButton()).toBeDisabled()
  fireEvent.press(screen.getByRole('radio', { name: '18mm' }))
  await waitFor(() => expect(addButton()).toBeEnabled())

  // The cart must contain exactly what the sheet shows.
  screen.getByText('50张起订，合计￥7,822.00')
  const button = addButton()
  if (button) for (const _ of [1, 2]) fireEvent.press(button)
  await waitFor(() => expect(reloadData).toHaveBeenCalledTimes(1))
  const { skuList = [] } = await getItemStaticInfo({ itemId: 10021, shopId: 2002 })
  const marked = skuList.find(({ attributes = [] }) => attributes.map(({ attrVal }) => attrVal).join() === '18mm,E1级')
  expect(sent.filter(({ name }) => name === ADD).map(({ body }) => body)).toEqual([
    [
      expect.objectContaining({
        sku: { id: marked?.skuId },
        skuQty: 50,
        snapshotPrc: { value: 156.44 },
        deliveryTypeDict: 'PS_BIG_CAR',
        storeHouseId: 801,
        address: expect.objectContaining({ id: address?.id }),
        campaignId: 3001,
        cartLineTypeDict: 'NORMAL_SALE_B2B',
      }),
    ],
  ])
})
