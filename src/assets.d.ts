/** A packaged picture: a number on phones, its address and size in browsers. Both are picture sources. */
declare module '*.png' {
  const source: number
  export default source
}
