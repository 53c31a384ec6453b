import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { transformAsync } from '@babel/core'
import { defineConfig } from 'vite'

const repository = import.meta.dirname
const readJson = file => JSON.parse(readFileSync(file, 'utf8'))

/** The production web build. Phones, and the client while it is developed, are bundled by Metro. */
export default defineConfig({
  root: process.cwd(),
  publicDir: join(repository, 'public'),
  plugins: [sharedBabel(), pictures(), page()],
  resolve: {
    alias: [
      { find: /^@\//, replacement: join(repository, 'src/') },
      { find: /^react-native$/, replacement: 'react-native-web' },
      { find: 'react-native/Libraries/Image/resolveAssetSource', replacement: 'expo-asset/build/resolveAssetSource' },
    ],
    extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  define: { __DEV__: 'false', global: 'globalThis' },
  build: {
    emptyOutDir: true,
    reportCompressedSize: false,
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      input: readJson('package.json').main,
      checks: { moduleLevelDirective: false, eval: false, pluginTimings: false },
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], priority: 2 },
            // What most pages need is one file; the rest is shared only by those that need it.
            { name: 'common', minShareCount: 12, priority: 1 },
            { name: 'shared', minShareCount: 2, entriesAware: true },
          ],
        },
      },
    },
  },
})

/** `babel.config.js` holds for browsers as for phones: the React compiler, the settings written into the code. */
function sharedBabel() {
  return {
    name: 'babel',
    enforce: 'pre',
    async transform(code, id) {
      const filename = id.replace(/[?#].*/, '')
      const isNodeModule = filename.includes('/node_modules/')
      const concerns = isNodeModule ? /process\.env\.(EXPO|APP)_|Platform\.(OS|select)/.test(code) : !id.startsWith('\0')
      if (!/\.[jt]sx?$/.test(filename) || !concerns) return
      const caller = {
        name: 'vite',
        bundler: 'vite',
        platform: 'web',
        isDev: false,
        isNodeModule,
        supportsStaticESM: true,
        supportsReactCompiler: true,
        projectRoot: process.cwd(),
      }
      const { code: result } = await transformAsync(code, { filename, caller, cwd: repository, compact: false })
      return { code: result, map: null }
    },
  }
}

/** A picture is what React Native expects of it: its address and size. */
function pictures() {
  return {
    name: 'pictures',
    enforce: 'pre',
    load(id) {
      if (!id.endsWith('.png')) return
      const source = readFileSync(id)
      const digest = createHash('sha256').update(source).digest('hex').slice(0, 8)
      const fileName = `assets/${basename(id, '.png')}-${digest}.png`
      this.emitFile({ type: 'asset', fileName, source })
      const picture = { uri: `/${fileName}`, width: source.readUInt32BE(16), height: source.readUInt32BE(20) }
      return { code: `export default ${JSON.stringify(picture)}`, moduleType: 'js' }
    },
  }
}

/** `public/index.html` is filled as Metro fills it. */
function page() {
  return {
    name: 'page',
    generateBundle(_, bundle) {
      const entry = Object.values(bundle).find(({ isEntry }) => isEntry)
      const tags = [
        ...entry.imports.map(name => `<link rel="modulepreload" href="/${name}">`),
        `<script type="module" src="/${entry.fileName}"></script>`,
      ]
      const source = readFileSync(join(repository, 'public/index.html'), 'utf8')
        .replace('%WEB_TITLE%', readJson('app.json').expo.name)
        .replace('</head>', () => `  ${tags.join('\n    ')}\n  </head>`)
      this.emitFile({ type: 'asset', fileName: 'index.html', source })
    },
  }
}
