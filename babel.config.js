module.exports = api => {
  const test = api.env('test')
  return {
    presets: ['babel-preset-expo'],
    // Jest does not support lazy loading, so dynamic imports become plain ones.
    plugins: test ? ['dynamic-import-node'] : [],
  }
}
