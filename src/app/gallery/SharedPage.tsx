import { useState } from 'react'
import { View } from 'react-native'
import { AutoHeightWebView } from '@/shared/files/AutoHeightWebView'
import { Files } from '@/shared/files/Files'
import { PicturesField } from '@/shared/files/PicturesField'
import { appIcons } from '@/shared/icons/appIcons'
import { Answer } from '@/shared/page/Answer'
import { Header } from '@/shared/page/Header'
import { PageFoot } from '@/shared/page/PageFoot'
import { Retry } from '@/shared/page/Retry'
import { UnreadBadge } from '@/shared/page/UnreadBadge'
import { AutoHeightImage } from '@/shared/pictures/AutoHeightImage'
import { CropImage } from '@/shared/pictures/CropImage'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { Price } from '@/shared/prices/Price'
import { CountdownText } from '@/shared/reading/CountdownText'
import { picture } from './pictures'
import { Row, Section } from './Section'

const nothing = { data: undefined, loading: false, failed: false, refresh: () => {} }
const tile = picture('样品', '#8fa3b0')

/** Page frames, images and prices. */
export function SharedPage() {
  const [pictures, setPictures] = useState<readonly string[]>()
  const [endsAt] = useState(() => Date.now() + 90_000_000)
  return (
    <>
      <Section title="PageWrapper" use="每个页面的外框：Header 在上，foot 里的一两个按钮在下。">
        <Header title="合同详情" rightContent={<UnreadBadge />} />
        <PageFoot
          buttons={[
            { label: '拒绝', press: () => {} },
            { label: '通过', press: () => {} },
          ]}
        />
      </Section>
      <Section title="Answer" use="页面要来的内容：加载中、失败、没有时怎么说，都在这里。只是一行字没有加载出来时用 Retry。">
        <View style={{ height: 60 }}>
          <Answer of={{ ...nothing, loading: true }}>{() => null}</Answer>
        </View>
        <Answer of={{ ...nothing, failed: true }}>{() => null}</Answer>
        <Answer of={nothing} emptyLabel="暂无账单" emptyAction={{ label: '去购物', press: () => {} }}>
          {() => null}
        </Answer>
        <Retry onPress={() => {}} />
      </Section>
      <Section title="PicturesField" use="要提交的图片，选好就上传。表单里写 kind: 'pictures'。">
        <PicturesField as="urls" most={3} value={pictures} onChange={setPictures} />
      </Section>
      <Section title="Files" use="单据的附件：图片放大，其余下载。">
        <Files
          showName
          title="合同附件"
          files={[
            { name: '盖章页', type: 'PNG', url: tile },
            { name: '采购合同（2026年度）.pdf', type: 'application/pdf', url: 'https://mall.test/contract.pdf' },
          ]}
        />
      </Section>
      <Section title="AutoHeightWebView" use="商城后台写的图文。">
        <AutoHeightWebView source={{ html: '<p>适用于厨房、卫生间墙面与地面。</p><ul><li>吸水率低</li></ul>' }} />
      </Section>
      <Section
        title="ProductImage"
        use="商品图片，按显示的大小加载。大图中的一块用 CropImage，按宽度完整显示用 AutoHeightImage。"
      >
        <Row>
          <ProductImage src={tile} size={72} showTag />
          <CropImage source={{ uri: tile }} width={160} height={64} crop={{ left: 48, width: 64 }} />
          <AutoHeightImage uri={tile} width={72} />
        </Row>
      </Section>
      <Section title="FormatFee" use="一笔金额；商品的价格或价格区间用 Price。未登录时看不到。">
        <Row>
          <FormatFee fee={1234.5} size={20} />
          <Price item={{ lowPrc: { value: 12 }, highPrc: { value: 18 } }} />
        </Row>
      </Section>
      <Section title="CountdownText" use="还剩多少时间。">
        <Row>
          <CountdownText targetTime={endsAt} />
        </Row>
      </Section>
      <Section title="商城图标" use="shared/pictures/Icon">
        <Row>
          {iconNames.map(name => (
            <Icon key={name} type={name} />
          ))}
        </Row>
      </Section>
    </>
  )
}

const iconNames = Object.keys(appIcons) as IconName[]
