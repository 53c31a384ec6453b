// Polyfills for browsers from 2020 (Chrome 87, Safari 14.1).

type Test<T> = (value: T, index: number, all: ArrayLike<T>) => unknown

function findLastIndex<T>(this: ArrayLike<T>, test: Test<T>) {
  let index = this.length - 1
  while (index >= 0 && !test(this[index] as T, index, this)) index--
  return index
}
function findLast<T>(this: ArrayLike<T>, test: Test<T>) {
  return this[findLastIndex.call(this, test as Test<unknown>)]
}
function at<T>(this: ArrayLike<T>, index: number) {
  return this[index < 0 ? this.length + index : index]
}
add(Array.prototype, { at, findLast, findLastIndex })
add(String.prototype, { at })
add(Object, { hasOwn: (object: object, key: PropertyKey) => !!Object.getOwnPropertyDescriptor(object, key) })

function add(to: object, functions: Record<string, unknown>) {
  for (const [name, value] of Object.entries(functions)) {
    if (!(name in to)) Object.defineProperty(to, name, { value, writable: true, configurable: true })
  }
}

// The `signal` option of `addEventListener`.
let isKnown = false
const probe = {
  get signal() {
    isKnown = true
    return undefined
  },
}
addEventListener('probe', () => {}, probe)
if (!isKnown) {
  const { addEventListener: listen } = EventTarget.prototype
  EventTarget.prototype.addEventListener = function (type, listener, options) {
    listen.call(this, type, listener, options)
    if (typeof options === 'object')
      options.signal?.addEventListener('abort', () => this.removeEventListener(type, listener, options))
  }
}

export {}
