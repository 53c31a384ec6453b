import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { loadProjectEnv } from '@expo/env'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

const repository = import.meta.dirname
const extensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json']

/**
 * The React Compiler skips the code of the first screen, such as the home page and the kit. That screen renders once, so
 * memoization would only add code.
 */
const pagesButHome = readdirSync(join(repository, 'src/pages'))
  .filter(folder => folder !== 'home')
  .map(folder => `src/pages/${folder}/`)

/** Configures the web client, for development and production. Phones use Metro. */
export default defineConfig(({ mode }) => ({
  publicDir: join(repository, 'public'),
  plugins: [
    react({ compiler: { sources: [...pagesButHome, 'src/shared/', 'src/storefront/goods/'] } }),
    pictures(),
    linkedPages(),
    earlyScript(),
    compiledOnArrival(),
    noCircles(),
  ],
  define: { __DEV__: mode !== 'production', global: 'globalThis', ...settings(mode) },
  resolve: {
    alias: [
      { find: /^@\//, replacement: join(repository, 'src/') },
      { find: /^react-native$/, replacement: 'react-native-web' },
    ],
    extensions,
  },
  optimizeDeps: { rolldownOptions: { resolve: { extensions } } },
  build: {
    target: ['chrome87', 'safari14.1'],
    emptyOutDir: true,
    // An inlined image would load before it is needed, and would not be compressed.
    assetsInlineLimit: 0,
    modulePreload: {
      polyfill: false,
      // Files that the document itself loads need not be listed for every page.
      resolveDependencies: (_, files, { hostType }) =>
        files.filter(file => hostType === 'html' || !/\/(index|rolldown-runtime)-/.test(file)),
    },
    reportCompressedSize: false,
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      checks: { moduleLevelDirective: false },
      output: {
        // The first script lists the chunks of every page, so shared chunks get short names.
        chunkFileNames: ({ name }) => (name.startsWith('shared') ? 'assets/[hash:7].js' : 'assets/[name]-[hash:7].js'),
        codeSplitting: {
          groups: [
            { name: 'early', test: /src\/app\/(early|routes)|preload-helper/, priority: 4 },
            { name: 'client', tags: ['$initial'], priority: 3 },
            // On a slow connection, every additional file costs time.
            ...sharings.map(pages => ({
              name: 'shared',
              test: id => neededBy(id) === pages,
              minShareCount: 2,
              priority: 2,
            })),
            { name: 'common', minShareCount: 50, priority: 1 },
            // Merging larger chunks would create circular imports, see `noCircles`.
            { name: 'shared', minShareCount: 2, entriesAware: true, entriesAwareMergeThreshold: 1500 },
          ],
        },
      },
    },
  },
}))

/**
 * Most shared links lead to a search or an item, or guests to the sign-in, and the home page continues with products. Their
 * dependencies are kept apart from the rest: a chunk with modules of both would also load the dependencies of both.
 */
const linked = [
  'src/pages/search/Search.tsx',
  'src/pages/item/ItemDetail/ItemDetail.tsx',
  'src/storefront/goods/Goods.tsx',
  'src/pages/account/Login/Login.tsx',
]
/**
 * All combinations of these pages. Each gets a chunk with the modules that exactly these pages need. A chunk comes before those
 * that depend on it.
 */
const sharings = linked
  .reduce((found, page) => found.flatMap(pages => [[...pages, page], pages]), [[]])
  .map(String)
  .filter(Boolean)
const needed = Object.fromEntries(linked.map(page => [page, new Set()]))
const neededBy = id => linked.filter(page => needed[page].has(id)).join()
const library = join(repository, 'node_modules/react-native-web/dist')

function linkedPages() {
  return {
    name: 'linked-pages',
    apply: 'build',
    buildEnd() {
      for (const page of linked) {
        const found = needed[page].add(join(repository, page))
        for (const id of found) {
          const { importedIds = [], code } = this.getModuleInfo(id) ?? {}
          for (const next of importedIds) if (next !== `${library}/index.js`) found.add(next)
          // The library's index imports all of its parts, including unused ones.
          const parts = code?.match(/import \{(.*)\} from "react-native"/)?.[1].match(/\w+/g) ?? []
          for (const part of parts) found.add(`${library}/exports/${part}/index.js`)
        }
      }
    },
  }
}

/** The early script does not wait for the app's script, and loads that after sending the first requests. */
function earlyScript() {
  return {
    name: 'early-script',
    transformIndexHtml: {
      order: 'post',
      handler: (html, { bundle = {} }) => {
        const early = Object.values(bundle).find(({ name }) => name === 'early')
        if (!early) return html
        return html.replace(
          /<script type="module" crossorigin src="([^"]+)"><\/script>/,
          `<script type="module" crossorigin async src="/${early.fileName}" data-client="$1"></script>
    <link rel="modulepreload" crossorigin href="$1">`,
        )
      },
    },
  }
}

/** Browsers that support this comment compile the app while downloading it, not when it runs. */
function compiledOnArrival() {
  return {
    name: 'compiled-on-arrival',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const script of Object.values(bundle)) {
          if (script.name === 'early' || script.isEntry) script.code = `//# allFunctionsCalledOnLoad\n${script.code}`
        }
      },
    },
  }
}

/**
 * If two chunks import each other, one runs before the other has loaded. Its imports are missing, and its page fails. The bundler
 * may create such chunks when it merges small ones.
 */
function noCircles() {
  return {
    name: 'no-circles',
    apply: 'build',
    generateBundle(_, bundle) {
      const done = new Set()
      const follow = (file, path) => {
        if (path.includes(file)) this.error(`Files import each other: ${[...path, file].join(' → ')}. Merge fewer small ones.`)
        if (done.has(file)) return
        for (const next of bundle[file]?.imports ?? []) follow(next, [...path, file])
        done.add(file)
      }
      for (const file of Object.keys(bundle)) follow(file, [])
    },
  }
}

/** Inlines `EXPO_PUBLIC_…` from the environment and the `.env` files, which are read the same way as by Metro. */
function settings(mode) {
  loadProjectEnv(repository, { mode, silent: true })
  // Code behind a setting is only removed if the value is inlined, even an empty one.
  const open = Object.entries({ EXPO_PUBLIC_GALLERY: '', ...process.env }).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  return {
    'process.env': {},
    ...Object.fromEntries(open.map(([name, value]) => [`process.env.${name}`, JSON.stringify(value)])),
  }
}

/** React Native expects an image to be an object with its URL and size. */
function pictures() {
  return {
    name: 'pictures',
    enforce: 'pre',
    load(id) {
      if (!id.endsWith('.png')) return
      const source = readFileSync(id)
      return {
        code: `import uri from ${JSON.stringify(`${id}?url`)}
          export default { uri, width: ${source.readUInt32BE(16)}, height: ${source.readUInt32BE(20)} }`,
        moduleType: 'js',
      }
    },
  }
}
