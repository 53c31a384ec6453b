/** A packaged picture: a number on phones, its address and size in browsers. Both are picture sources. */
declare module '*.png' {
  const source: number
  export default source
}

/** They come without types. */
declare module 'react-dom' {
  export function createPortal(children: import('react').ReactNode, container: Element): import('react').ReactPortal
  export function flushSync(draw: () => void): void
}
declare module 'react-dom/client' {
  export function createRoot(container: Element): { render: (children: import('react').ReactNode) => void }
}
declare module 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext' {
  export function VirtualizedListContextResetter(props: { children?: import('react').ReactNode }): import('react').ReactNode
}
