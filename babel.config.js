module.exports = api => {
  const test = api.env('test')
  return {
    presets: ['babel-preset-expo'],
    // Jest runs without the bundler's split loading: lazy pages are plain modules there.
    plugins: test ? ['dynamic-import-node'] : [],
  }
}
