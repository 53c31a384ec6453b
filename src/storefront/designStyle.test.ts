import { toStyle, toTransform } from './designStyle'

test('converts lengths to numbers, and keeps other styles', () => {
  const styles = {
    marginLeft: '12px',
    top: '-4px',
    borderRadius: '1.5px',
    height: 'auto',
    width: '100%',
    color: '#fff',
    opacity: 0.5,
  }
  expect(toStyle(styles)).toEqual({
    marginLeft: 12,
    top: -4,
    borderRadius: 1.5,
    height: 0,
    width: 100,
    color: '#fff',
    opacity: 0.5,
  })
})

test.each([
  ['translate(10px, 20px)', [{ translateX: 10 }, { translateY: 20 }]],
  ['translate(10px)', [{ translateX: 10 }]],
  ['scale3d(2, 3, 4)', [{ scaleX: 2 }, { scaleY: 3 }]],
  ['scale(1.5) rotate(45deg)', [{ scale: 1.5 }, { rotate: '45deg' }]],
  ['matrix(1, 0, 0, 1, 0, 0)', undefined],
  ['translateZ(4px)', undefined],
  ['rotate()', undefined],
  ['none', undefined],
])('%s', (text, transform) => expect(toTransform(text)).toEqual(transform))
