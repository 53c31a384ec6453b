import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { FieldRow } from './FieldRow'

type ListInCardField<T> = {
  title?: string
  /** The property to show, or the path to it. */
  dataIndex?: string | readonly string[]
  /** Replaces the plain value. */
  render?: (value: unknown, record: T, index: number) => ReactNode
  /** A link after the value. */
  onPress?: (value: unknown, record: T) => void
  onPressName?: string
}

type Props<T> = {
  title?: string
  /** The property used as the heading of each record. */
  itemTitleKey?: string
  dataList?: readonly T[] | null
  fields: readonly ListInCardField<T>[]
}

/** A bordered list of records inside a detail card, each as lines of a title and a value. */
export function ListInCard<T extends object>({ title, itemTitleKey, dataList, fields }: Props<T>) {
  return (
    <View style={styles.block}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <View style={styles.box}>
        {!dataList?.length && <Text style={styles.empty}>暂无数据</Text>}
        {dataList?.map((record, index) => (
          <View key={index}>
            {index > 0 && <View style={styles.line} />}
            {itemTitleKey && <Text style={styles.heading}>{plain(valueAt(record, itemTitleKey))}</Text>}
            {fields.map(({ title, dataIndex, render, onPress, onPressName }, position) => {
              const value = valueAt(record, dataIndex)
              return (
                <View key={position} style={styles.row}>
                  <View style={styles.field}>
                    <FieldRow
                      label={`${title || '-'}:`}
                      value={render ? render(value, record, index) : plain(value)}
                      leftStyle={styles.small}
                      rightStyle={styles.small}
                    />
                  </View>
                  {onPress && (
                    <Pressable style={styles.more} onPress={() => onPress(value, record)}>
                      <Text style={[styles.small, styles.link]}>{onPressName || '详情'}</Text>
                    </Pressable>
                  )}
                </View>
              )
            })}
          </View>
        ))}
      </View>
    </View>
  )
}

const plain = (value: unknown) => (value === undefined || value === null || value === '' ? '-' : String(value))

const valueAt = (record: object, path: string | readonly string[] = []) =>
  [path].flat().reduce<unknown>((value, key) => Object(value)[key], record)

const styles = createStyle({
  block: { paddingVertical: 6 },
  title: { marginBottom: 8, fontSize: 14, lineHeight: 20, color: '$colorTextAssist' },
  box: { borderWidth: 1, borderColor: '#EEEEEE', borderRadius: '$radius_sm' },
  empty: { padding: 12, textAlign: 'center', fontSize: 12, lineHeight: 18, color: '$colorTextAssist' },
  line: { alignSelf: 'center', width: '90%', height: 1, backgroundColor: '#EEEEEE' },
  heading: { paddingTop: 8, paddingHorizontal: 12, fontSize: 14, lineHeight: 20, color: '$colorText' },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  field: { flex: 1 },
  small: { fontSize: 12, lineHeight: 18 },
  more: { alignSelf: 'stretch', justifyContent: 'center', marginLeft: 8 },
  link: { color: '#035BE3' },
})
