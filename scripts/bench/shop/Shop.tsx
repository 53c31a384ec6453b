import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  NavigationContainer,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native'
import { type ComponentType, useEffect, useState } from 'react'
import { Image, Pressable, ScrollView, Text, View } from 'react-native'

// A minimal shop made with the same libraries: tabs, two requests, and the images of the mall's home page.

type Picture = { src: string; title: string }

/** Phones have no `location`. */
const { origin, hostname } = globalThis.location ?? new URL('https://mall.example.com')

function Home() {
  const [pictures, setPictures] = useState<{ banners: Picture[]; categories: Picture[] }>()
  useEffect(() => {
    const query = new URLSearchParams({ host: hostname, path: '/index', release: '1', parts: '[{"partKey":"body"}]' })
    Promise.all(
      [`/api/design/page/design-data?appType=mobile&${query}`, '/api/user/web/current-user'].map(async url =>
        (await fetch(origin + url)).json(),
      ),
    ).then(([{ data }]) => {
      const [, carousel, categories] = JSON.parse(data.designData.body)
      setPictures({ banners: carousel.config.carousel.carouselItems, categories: categories.config.leads })
    })
  }, [])
  return (
    <ScrollView>
      <ScrollView horizontal>
        {pictures?.banners.map(({ src }) => (
          <Image key={src} source={{ uri: src }} style={{ width: 366, height: 160 }} />
        ))}
      </ScrollView>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
        {pictures?.categories.map(({ src, title }) => (
          <View key={src} style={{ width: '20%', alignItems: 'center' }}>
            <Image source={{ uri: src }} style={{ width: 48, height: 48 }} />
            <Text>{title}</Text>
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

const Tab = createNavigatorFactory(Tabs)()
type State = TabNavigationState<ParamListBase>

function Tabs(options: DefaultNavigatorOptions<ParamListBase, undefined, State, object, Record<string, never>, unknown>) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, options)
  return render(
    <View style={{ flex: 1 }}>
      <View style={{ flex: 1 }}>{descriptors[state.routes[state.index]?.key ?? '']?.render()}</View>
      <View style={{ flexDirection: 'row' }} role="tablist">
        {state.routes.map(({ key, name }) => (
          <Pressable key={key} role="tab" style={{ flex: 1 }} onPress={() => navigation.navigate(name)}>
            <Text>{name}</Text>
          </Pressable>
        ))}
      </View>
    </View>,
  )
}

export const Shop = ({ List = Home }: { List?: ComponentType }) => (
  <NavigationContainer>
    <Tab.Navigator>
      <Tab.Screen name="首页" component={Home} />
      <Tab.Screen name="我的" component={List} />
    </Tab.Navigator>
  </NavigationContainer>
)
