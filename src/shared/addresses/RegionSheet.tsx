import { useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { FlatList, View } from 'react-native'
import { Icon } from '@/kit/Icon'
import { useKitLocale } from '@/kit/kitLocale'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Failed } from '@/shared/page/Notice'
import { queryClient } from '@/shared/reading/queryClient'
import type { DistrictEntry } from '@/vocabulary/addresses'
import { type DistrictRow, getDistricts } from './districts'

type Props = {
  visible: boolean
  title?: string
  /** The number of levels to choose. */
  level: number
  /** The initial choice, starting with the province. */
  start: DistrictEntry[]
  /** `isComplete`: there are no further levels. */
  onClose: (choice: DistrictEntry[], isComplete: boolean) => void
}

/** The sheet of the region picker: the selected levels, and the districts of the current one. */
export function RegionSheet({ visible, title, level, start, onClose }: Props) {
  const words = useKitLocale('AddressPicker')
  const prompts = [words.defaultProvinceTitle, words.defaultCityTitle, words.defaultRegionTitle, words.defaultStreetTitle]
  const [choice, setChoice] = useState(start)
  const [current, setCurrent] = useState(Math.min(start.length, level - 1))
  const [hasChosen, setChosen] = useState(false)

  const parentId = choice[current - 1]?.id
  // Districts do not change while the client is running.
  const districts = useQuery(
    {
      queryKey: ['districts', current + 1, parentId ?? null],
      queryFn: () => getDistricts(current + 1, parentId),
      staleTime: Number.POSITIVE_INFINITY,
      gcTime: Number.POSITIVE_INFINITY,
    },
    queryClient,
  )
  const rows = districts.data
  const chosenIndex = rows?.findIndex(row => row.id === choice[current]?.id) ?? -1
  const list = useRef<FlatList>(null)

  const choose = ({ letter: _, ...district }: DistrictRow) => {
    const next = [...choice.slice(0, current), district]
    setChoice(next)
    setChosen(true)
    if (next.length === level) onClose(next, true)
    else setCurrent(current + 1)
  }

  // Some districts have no subdivisions. The choice is then complete, or the sheet was opened one level too deep.
  const isBottom = visible && rows?.length === 0 && current > 0
  const leaveBottom = useEffectEvent(() => {
    if (hasChosen) onClose(choice, true)
    else setCurrent(current - 1)
  })
  useEffect(() => {
    if (isBottom) leaveBottom()
  }, [isBottom])

  return (
    <CommonModal
      visible={visible}
      title={title ?? words.title}
      useScrollView={false}
      style={styles.sheet}
      bodyStyle={styles.body}
      onClose={() => onClose(choice, choice.length === level)}
    >
      <View style={styles.steps}>
        {prompts.slice(0, Math.min(choice.length + 1, level)).map((prompt, index) => (
          <Step
            key={prompt}
            title={choice[index]?.districtName}
            prompt={prompt}
            isCurrent={index === current}
            isFirst={index === 0}
            onPress={() => setCurrent(index)}
          />
        ))}
      </View>
      <Text style={styles.tip}>{prompts[current]}</Text>
      {districts.isFetching ? (
        <Loading />
      ) : districts.isError ? (
        <Failed onRetry={districts.refetch} />
      ) : (
        <FlatList
          ref={list}
          key={`${current} ${parentId}`}
          data={rows}
          keyExtractor={row => String(row.id)}
          getItemLayout={(_, index) => ({ index, length: ROW_HEIGHT, offset: ROW_HEIGHT * index })}
          // `initialScrollIndex` would not render the rows above until the user scrolls.
          onLayout={() => list.current?.scrollToOffset({ offset: ROW_HEIGHT * Math.max(0, chosenIndex), animated: false })}
          renderItem={({ item, index }) => <District row={item} isChosen={index === chosenIndex} onPress={() => choose(item)} />}
        />
      )}
    </CommonModal>
  )
}

type StepProps = { title?: string; prompt: string; isCurrent: boolean; isFirst: boolean; onPress: () => void }

function Step({ title, prompt, isCurrent, isFirst, onPress }: StepProps) {
  return (
    <Pressable style={styles.step} aria-current={isCurrent} onPress={onPress}>
      {!isFirst && <View style={styles.stepLine} />}
      <View style={[styles.dot, isCurrent && styles.currentDot]} />
      <Text numberOfLines={1} style={[styles.stepTitle, !title && styles.placeholder, isCurrent && styles.currentTitle]}>
        {title ?? prompt}
      </Text>
    </Pressable>
  )
}

function District({ row, isChosen, onPress }: { row: DistrictRow; isChosen: boolean; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="radio" aria-checked={isChosen} label={row.districtName} style={styles.row} onPress={onPress}>
      <Text style={styles.letter}>{row.letter}</Text>
      <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosenName]}>
        {row.districtName}
      </Text>
      {isChosen && <Icon type="tick" size="sm" color={styles.tick.color} />}
    </Pressable>
  )
}

const ROW_HEIGHT = 44

const styles = createStyle({
  sheet: { height: '80%', maxHeight: '80%' },
  body: { paddingHorizontal: 0 },
  steps: {
    borderBottomWidth: '$address_picker_step_container_border_bottom_width',
    borderBottomColor: '$address_picker_step_container_border_bottom_color',
  },
  step: { flexDirection: 'row', alignItems: 'center', height: ROW_HEIGHT, paddingHorizontal: 16 },
  stepLine: { position: 'absolute', top: -19, left: 19.5, width: 1, height: 38, backgroundColor: '$address_picker_line_color' },
  dot: {
    width: 8,
    height: 8,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: '$address_picker_dots_border_color',
    backgroundColor: '$white',
  },
  currentDot: { backgroundColor: '$address_picker_active_dot_bg_color' },
  stepTitle: { flex: 1, marginLeft: 12, fontSize: 14, lineHeight: 20, color: '$address_picker_step_title_color' },
  placeholder: { color: '$address_picker_step_place_title_color' },
  currentTitle: { color: '$address_picker_step_active_title_color' },
  tip: {
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: 16,
    fontSize: 12,
    lineHeight: 18,
    color: '$address_picker_tips_color',
  },
  row: { flexDirection: 'row', alignItems: 'center', height: ROW_HEIGHT, paddingHorizontal: 16 },
  letter: { width: 16, marginRight: 12, fontSize: 12, lineHeight: 18, color: '$address_picker_item_letter_color' },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: '$address_picker_item_text_color' },
  chosenName: { color: '$address_picker_item_text_active_color' },
  tick: { color: '$address_picker_item_selected_icon_color' },
})
