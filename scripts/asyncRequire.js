/**
 * What every `import()` of the client becomes. The bundler puts what several pages share into one file, and has every
 * visitor load it before anything is drawn. The web build takes it out of the page's head and only names it there:
 * the first import brings it along.
 */
const asyncRequire = require('expo/internal/async-require-module')

const shared = globalThis.document?.querySelector('meta[name="shared-bundle"]')?.content

module.exports = shared ? (...module) => globalThis.__loadBundleAsync(shared).then(() => asyncRequire(...module)) : asyncRequire
