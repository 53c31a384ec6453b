import type { IconTable, Layer } from './iconTable'

const red = '#CC342C'
const disc = (color: string): Layer => ({ draw: 'filled/circle', color })
const ring = (color: string): Layer => ({ draw: 'circle', color })
const square = (color: string): Layer => ({ draw: 'filled/square-rounded', color })
const squareRing = (color: string): Layer => ({ draw: 'square-rounded', color })
const smallTick = (color: string): Layer => ({ d: 'M8 12.5l2.8 2.8l5.4 -5.6', color })

export const kitIcons: IconTable = {
  picture: { draw: 'photo', color: '#E5E5E5' },
  ashcan1: [disc('#6E6E6E'), { d: 'M7.5 9h9M11 11.5v4M13 11.5v4M8.5 9l.6 7.6h5.8l.6 -7.6M10.5 9v-1.8h3v1.8', color: '#FFFFFF' }],
  'jump-overt': { draw: 'filled/circle-chevrons-right', color: red },
  reduce: 'minus',
  'score-fill': 'filled/star',
  'score-halffill': 'filled/star-half',
  'read-only': [disc('#FFECEB'), ring('#F5C2BF'), smallTick('#F5C2BF')],
  'selected-disable': [disc('#F0F0F0'), ring('#E5E5E5'), smallTick('#C2C2C2')],
  'noselect-disable': [disc('#F0F0F0'), ring('#E5E5E5')],
  'half-selected': { draw: 'filled/circle-minus', color: red },
  'multiple-choice1': { draw: 'filled/circle-check', color: red },
  past: { draw: 'filled/circle', color: '#E5E5E5' },
  now: [disc('#F5C2BF'), { d: 'M12 7a5 5 0 1 0 0 10a5 5 0 1 0 0 -10', color: red, solid: true }],
  jiaobiao: {
    d: 'M2 0h20v14l-10 -4l-10 4z',
    color: red,
    solid: true,
  },
  edit1: 'edit',
  'add-to': 'plus',
  ashcan: 'trash',
  collection: 'star',
  complete: 'filled/circle-check',
  error: [disc('#6E6E6E'), { d: 'M9 9l6 6M15 9l-6 6', color: '#FFFFFF' }],
  close: 'x',
  down: 'chevron-down',
  info: 'info-circle',
  left: 'chevron-left',
  loading: [ring('#E5E5E5'), { d: 'M12 3a9 9 0 0 1 9 9', color: red }],
  more: 'dots',
  'multiple-choice': 'circle-check',
  'not-selected': 'circle',
  right: 'chevron-right',
  refresh: 'refresh',
  search: 'search',
  'single-choice': 'filled/circle-dot',
  speaker: 'speakerphone',
  up: 'chevron-up',
  'right-fill': 'filled/caret-right',
  tick: 'check',
  store: 'building-store',
  s_selected: [square('#3267F0'), smallTick('#FFFFFF')],
  's_not-selected': squareRing('#CCCCCC'),
  's_selected-disable': [square('#EEEEEE'), squareRing('#CCCCCC'), smallTick('#CCCCCC')],
  s_noselected_disabled: [square('#EEEEEE'), squareRing('#CCCCCC')],
}
