import { Children, cloneElement, isValidElement, type ReactNode } from 'react'
import { TimeLineItem, type TimeLineItemProps } from './TimeLineItem'

/** A vertical list of `TimeLine.Item` events. */
export function TimeLine({ children }: { children?: ReactNode }) {
  const items = Children.toArray(children).filter(isValidElement<TimeLineItemProps>)
  return items.map((item, index) => cloneElement(item, { first: index === 0, last: index === items.length - 1 }))
}

TimeLine.Item = TimeLineItem
