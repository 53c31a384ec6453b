/**
 * The bundler puts what several pages share into one file and has every visitor load it before anything is drawn.
 * The build takes it out of the page's head and names it there, and the first page that is loaded brings it along.
 */
const shared = document.querySelector<HTMLMetaElement>('meta[name="shared-bundle"]')?.content
const loader = globalThis as { __loadBundleAsync?: (path: string) => Promise<void> }
const load = loader.__loadBundleAsync

if (shared && load) loader.__loadBundleAsync = path => load(shared).then(() => load(path))
