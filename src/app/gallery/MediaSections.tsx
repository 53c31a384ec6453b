import { useState } from 'react'
import { View } from 'react-native'
import { Carousel } from '@/kit/Carousel/Carousel'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { Text } from '@/kit/Text'
import { TileMap } from '@/kit/TileMap'
import { VideoPlayer } from '@/kit/VideoPlayer/VideoPlayer'
import { picture } from './pictures'
import { Report, Section } from './Section'

export function MediaSections() {
  const [index, setIndex] = useState(0)
  const [pressed, setPressed] = useState('无')
  const [played, setPlayed] = useState(0)
  const [center, setCenter] = useState({ longitude: 116.3975, latitude: 39.9037 })
  return (
    <>
      <Section title="Carousel">
        <Carousel style={{ height: 140 }} infinite dots afterChange={setIndex}>
          {slides.map(({ name, color }) => (
            <Pressable key={name} label={name} onPress={() => setPressed(name)}>
              <CommonImage source={{ uri: picture(name, color) }} resizeMode="cover" style={{ height: 140 }} />
            </Pressable>
          ))}
        </Carousel>
        <Report>
          第 {index + 1} 页，已按：{pressed}
        </Report>
      </Section>
      <Section title="Carousel 自动播放">
        <Carousel style={{ height: 100 }} infinite autoplay autoplayInterval={1500} dots afterChange={setPlayed}>
          {slides.map(({ name, color }) => (
            <View key={name} style={{ height: 100, backgroundColor: color }}>
              <Text>{name}</Text>
            </View>
          ))}
        </Carousel>
        <Carousel style={{ height: 40 }} vertical infinite autoplay autoplayInterval={2000}>
          {slides.map(({ name }) => (
            <Text key={name} style={{ lineHeight: 40 }}>
              公告：{name}到货
            </Text>
          ))}
        </Carousel>
        <Report>第 {played + 1} 页</Report>
      </Section>
      <Section title="Carousel 等级">
        <Carousel style={{ height: 100 }} cellSpacing={20} selectedIndex={1} arrows>
          {slides.map(({ name, color }) => (
            <View key={name} style={{ flex: 1, marginHorizontal: 6, borderRadius: 8, backgroundColor: color }}>
              <Text>{name}</Text>
            </View>
          ))}
        </Carousel>
      </Section>
      <Section title="VideoPlayer">
        <VideoPlayer
          src="https://mall.test/tiles.mp4"
          poster={picture('铺砖教程', '#5b6b73')}
          speed
          controls
          width={342}
          height={193}
        />
      </Section>
      <Section title="TileMap" use="地图由图块拼成；图块地址由商城运营方提供，页面请用 PlaceMap">
        <TileMap center={center} tiles={picture('图块', '#a9b8a3')} label="地图" style={{ height: 200 }} onMove={setCenter} />
        <Report>
          中心：{center.longitude.toFixed(4)}，{center.latitude.toFixed(4)}
        </Report>
      </Section>
    </>
  )
}

const slides = [
  { name: '瓷砖', color: '#8fa3b0' },
  { name: '水泥', color: '#9c8fb0' },
  { name: '涂料', color: '#b08f8f' },
]
