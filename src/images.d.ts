declare module '*.png' {
  /** The bundler's handle for a picture of the app package. */
  const picture: number
  export default picture
}
