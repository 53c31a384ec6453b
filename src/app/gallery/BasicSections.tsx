import { Avatar } from '@/kit/Avatar'
import { Badge } from '@/kit/Badge'
import { Button } from '@/kit/Button'
import { CommonImage } from '@/kit/CommonImage'
import { Icon, type IconName, icons } from '@/kit/Icon'
import { Loading } from '@/kit/Loading'
import { Tag } from '@/kit/Tag'
import { Text } from '@/kit/Text'
import { picture } from './pictures'
import { Row, Section } from './Section'

export function BasicSections() {
  return (
    <>
      <Section title="Icon">
        <Row>
          {iconNames.map(name => (
            <Icon key={name} type={name} />
          ))}
        </Row>
      </Section>
      <Section title="Button">
        <Row>
          {(['default', 'primary', 'warning', 'secondary'] as const).map(type => (
            <Button key={type} type={type} size="small">
              {type}
            </Button>
          ))}
        </Row>
        <Row>
          <Button type="primary" size="small" capsule icon="search">
            找商品
          </Button>
          <Button type="primary" size="small" loading>
            提交中
          </Button>
          <Button type="primary" size="small" disabled>
            已售罄
          </Button>
          <Button size="small" transparent>
            查看全部
          </Button>
        </Row>
        <Button type="primary" full>
          提交订单
        </Button>
      </Section>
      <Section title="Image">
        <Row>
          <CommonImage source={{ uri: picture('瓷砖', '#8fa3b0') }} label="瓷砖" style={square} />
          <CommonImage source={{ uri: 'https://mall.test/missing.png' }} style={square} />
        </Row>
      </Section>
      <Section title="Avatar">
        <Row>
          <Avatar size="sm" text="李" backgroundColor="#D0010E" />
          <Avatar size="md" text="水泥" backgroundColor="#feab00" />
          <Avatar size="md" shape="square" icon="store" iconColor="#fff" backgroundColor="#34b37e" />
          <Avatar src={picture('店', '#b08f8f')} label="店铺" />
        </Row>
      </Section>
      <Section title="Tag">
        <Row>
          <Tag>自营</Tag>
          <Tag type="capsule">会员价</Tag>
          <Tag type="subscript">特价</Tag>
          <Tag type="banner">限时优惠</Tag>
        </Row>
      </Section>
      <Section title="Badge">
        <Row>
          {[{ text: 5 }, { text: 100 }, { dot: true }, { dot: true, dotColor: 'blue' }, { text: '拼主' }].map((badge, index) => (
            <Badge key={index} {...badge} style={{ marginRight: 16 }}>
              <Icon type="store" size={28} />
            </Badge>
          ))}
        </Row>
      </Section>
      <Section title="Loading">
        <Loading text="加载中" />
        <Text>下一屏</Text>
      </Section>
    </>
  )
}

const iconNames = Object.keys(icons).filter((name): name is IconName => name in icons)
const square = { width: 72, height: 72 }
