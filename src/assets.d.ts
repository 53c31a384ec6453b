/** A packaged picture: a number on phones, its address and size in browsers. Both are picture sources. */
declare module '*.png' {
  const source: number
  export default source
}

/** Comes without types. */
declare module 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext' {
  export function VirtualizedListContextResetter(props: { children?: import('react').ReactNode }): import('react').ReactNode
}
