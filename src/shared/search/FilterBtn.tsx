import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { parseAttrFromChosen } from './facets'
import { argsOf, choicesOf, filterFieldsOf, isFiltered } from './filters'
import { useSearch } from './SearchContext'
import { toRoute } from './searchArgs'

/** Filters the results and updates the page's address, so that reloads and shared links show the same results. */
export function FilterBtn() {
  const { formatMessage } = useIntl()
  const { from, optionalParams } = useParams('Search')
  const { args, result, setArgs, inShop } = useSearch()
  const [isOpen, setOpen] = useState(false)
  const facets = parseAttrFromChosen(result ?? {})
  const color = isFiltered(args) ? themes.$primaryColor : themes.$colorText

  return (
    <>
      <Pressable style={styles.button} aria-pressed={isFiltered(args)} onPress={() => setOpen(true)}>
        <Icon type="filter" size={14} color={color} />
        <Text style={[styles.text, { color }]}>{formatMessage({ id: 'member.search.filter', defaultMessage: '筛选' })}</Text>
      </Pressable>
      <FilterDrawer
        visible={isOpen}
        fields={filterFieldsOf(facets)}
        start={choicesOf(args)}
        confirmText={{ id: 'member.search.confirm', defaultMessage: '确定' }}
        onClose={() => setOpen(false)}
        onConfirm={conditions => {
          setOpen(false)
          const next = { ...args, ...argsOf(conditions, facets), ...(inShop && { selectKey: 'item' }) }
          setArgs(next)
          NavigationService.replaceParams({ from, optionalParams, ...toRoute(next) })
        }}
      />
    </>
  )
}

const FilterDrawer = lazySheet(() => import('@/shared/lists/FilterDrawer').then(part => part.FilterDrawer))

const styles = createStyle({
  button: {
    width: 84,
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderLeftWidth: 1,
    borderColor: '$lightGrayBorder',
  },
  text: { fontSize: 14 },
})
