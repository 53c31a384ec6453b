import type { MessageToClient, Start } from './messages'

/** A view as the renderer describes it. Each change creates a new one with another `id`. */
type View = { id: number; tag: number; name: string; props: object; handle: unknown; children: View[] }
type Place = { x: number; y: number; width: number; height: number; left: number; top: number; scrolled: number[] }
type Answer = { status: number; headers: [string, string][]; url: string; body: string }
type Run = (...given: unknown[]) => void

/**
 * The native side of React Native, as far as the client uses it. It is serialized and runs before the client's code in the same
 * context, so it cannot use anything from this module except types. Everything that needs a screen or the network is in
 * `phone.ts`.
 */
export function installNativeModules() {
  const host = globalThis as unknown as { __say(text: string): void; __ask(text: string): string; __now(): number }
  const send = (message: object) =>
    host.__say(JSON.stringify(message, (_, value) => (typeof value === 'function' ? true : value)))
  const request = (message: object) => JSON.parse(host.__ask(JSON.stringify(message)))
  const { isIOS, dimensions, insets, link, stored, refusesAll }: Start = request({ begin: true })
  const nothing = () => {}

  // ── clock ──
  /** The host's clock starts at an arbitrary time. */
  let begin = Date.now() - host.__now()
  const now = () => Math.floor(begin + host.__now())
  globalThis.Date = new Proxy(Date, {
    construct: (Real, given) => Reflect.construct(Real, given.length ? given : [now()]),
    get: (Real, name) => (name === 'now' ? now : Reflect.get(Real, name)),
  })
  const tasks = new Map<number, { run: () => void; at: number; every?: number }>()
  let lastTask = 0
  const schedule = (run: () => void, delay = 0, every?: number) => {
    tasks.set(++lastTask, { run, at: now() + delay, every })
    return lastTask
  }
  const cancel = (task: number) => void tasks.delete(task)
  const frame = 16
  Object.assign(globalThis, {
    setTimeout: (run: Run, delay?: number, ...given: unknown[]) => schedule(() => run(...given), Number(delay) || 0),
    setInterval: (run: Run, delay = frame, ...given: unknown[]) => schedule(() => run(...given), delay, delay || 1),
    requestAnimationFrame: (run: Run) => schedule(() => run(now()), frame),
    clearTimeout: cancel,
    clearInterval: cancel,
    cancelAnimationFrame: cancel,
    /** Runs the next task that is due and returns 0. Otherwise returns the milliseconds until the next one, or -1. */
    __tick() {
      const [id, next] = [...tasks].sort(([, a], [, b]) => a.at - b.at)[0] ?? []
      if (!id || !next) return -1
      const wait = next.at - now()
      if (wait > 0) return Math.ceil(wait)
      if (next.every) next.at = now() + next.every
      else tasks.delete(id)
      next.run()
      return 0
    },
  })

  // ── React Native's modules ──
  /** Creates a module with the given methods. All others do nothing. */
  const createModule = (known: object = {}): object =>
    new Proxy(known, { get: (_, name) => Reflect.get(known, name) ?? (name === 'getConstants' ? () => ({}) : nothing) })
  const withConstants = (constants: object) => createModule({ getConstants: () => constants })
  const emitters: Record<string, () => { emit: Run }> = {}

  const animations = new Map<number, () => void>()
  /** Animations driven by the native side. They jump to the end after their duration. */
  const animated = createModule({
    startAnimatingNode(id: number, _: number, { frames = [], toValue = 0, iterations = 1 }, tellEnd: Run) {
      const end = (finished: boolean) => {
        cancel(task)
        animations.delete(id)
        tellEnd({ finished, value: toValue, offset: 0 })
      }
      const task = schedule(() => iterations > 0 && end(true), frames.length * frame)
      animations.set(id, () => end(false))
    },
    stopAnimation: (id: number) => animations.get(id)?.(),
  })
  let allowsAll = !refusesAll
  const links = createModule({
    getInitialURL: async () => link ?? null,
    canOpenURL: async () => true,
    openURL: async (url: string) => send({ handedOver: url }),
    /** The user grants the missing permission in the settings, and returns. */
    async openSettings() {
      allowsAll = true
      for (const app_state of ['background', 'active'])
        emitters.RCTDeviceEventEmitter?.().emit('appStateDidChange', { app_state })
    },
  })
  const modules: Record<string, object> = {
    PlatformConstants: withConstants(isIOS ? { osVersion: '18.5', interfaceIdiom: 'phone' } : { Version: 34, uiMode: 'normal' }),
    DeviceInfo: withConstants({ Dimensions: dimensions }),
    SourceCode: withConstants({ scriptURL: 'file:///app/main.jsbundle' }),
    AppState: withConstants({ initialAppState: 'active' }),
    StatusBarManager: withConstants({ HEIGHT: insets.top }),
    ExceptionsManager: createModule({
      reportException: ({ message = '', stack = [] as { methodName: string; lineNumber: number }[] }) =>
        send({ error: message, stack: stack.map(({ methodName, lineNumber }) => `${methodName}:${lineNumber}`).join('\n') }),
    }),
    IntentAndroid: links,
    LinkingManager: links,
    ShareModule: createModule({ share: async ({ message = '' }) => send({ handedOver: message }) }),
    ActionSheetManager: createModule({
      showShareActionSheetWithOptions({ message = '', url = '' }, _fail: Run, answer: Run) {
        send({ handedOver: message || url })
        answer(true)
      },
    }),
    DeviceEventManager: createModule({ invokeDefaultBackPressHandler: () => send({ left: true }) }),
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => void Promise.resolve().then(run) },
    RNCAsyncStorage: createModule({
      getAllKeys: (answer: Run) => answer(null, Object.keys(stored)),
      multiGet(keys: string[], answer: Run) {
        const pairs = keys.map(key => [key, stored[key] ?? null])
        answer(null, pairs)
      },
      multiSet(pairs: [string, string][], answer: Run) {
        Object.assign(stored, Object.fromEntries(pairs))
        answer(null)
      },
      multiRemove(keys: string[], answer: Run) {
        for (const key of keys) delete stored[key]
        answer(null)
      },
    }),
  }
  for (const name of ['AccessibilityInfo', 'AccessibilityManager'])
    modules[name] = new Proxy({}, { get: () => (answer: unknown) => typeof answer === 'function' && answer(false) })
  for (const name of 'KeyboardObserver ImageLoader FileReaderModule NativeReactNativeFeatureFlagsCxx RNCWebViewModule'.split(' '))
    modules[name] = createModule()

  // ── Expo's modules ──
  class Shared {
    addListener(_name: string, _hear: Run) {
      return { remove: nothing }
    }
    release() {}
  }
  /** Stands in for every method or class that a module lacks. As a method, it answers a permission request. */
  function answerPermission(this: unknown) {
    const answer = { granted: allowsAll, status: allowsAll ? 'granted' : 'denied', canAskAgain: allowsAll }
    return new.target ? this : Promise.resolve(answer)
  }
  const expoModule = (known: object = {}): object =>
    new Proxy(Object.assign(new Shared(), known), {
      get: (module, name) => Reflect.get(module, name) ?? (typeof name === 'string' ? answerPermission : undefined),
    })

  const calls = new Map<number, { resolve(answer: unknown): void; reject: Run }>()
  class NativeResponse extends Shared {
    answer?: Answer
    get status() {
      return this.answer?.status
    }
    get url() {
      return this.answer?.url
    }
    get _rawHeaders() {
      return this.answer?.headers
    }
    text = async () => this.answer?.body
  }
  class NativeRequest extends Shared {
    constructor(readonly response: NativeResponse) {
      super()
    }
    async start(url: string, { headers = [], method = '' }, bytes?: Uint8Array) {
      const body = bytes && Array.from(bytes, byte => String.fromCharCode(byte)).join('')
      this.response.answer = await new Promise<Answer>((resolve, reject) => {
        calls.set(++lastTask, { resolve: answer => resolve(answer as Answer), reject })
        send({ request: { url, method, headers, body }, call: lastTask })
      })
    }
    cancel() {}
  }
  /** Sizes of the phone's files in bytes, by URI. */
  const sizes: Record<string, number> = {}
  class FileSystemFile extends Shared {
    constructor(readonly uri: string) {
      super()
    }
    get exists() {
      return this.uri in sizes
    }
    get size() {
      return sizes[this.uri] ?? 4
    }
    validatePath() {}
    create() {}
    delete() {
      delete sizes[this.uri]
    }
    copy = async ({ uri }: FileSystemFile) => {
      sizes[uri] = this.size
    }
    move = async (to: FileSystemFile) => {
      await this.copy(to)
      this.delete()
    }
    bytes = async () => new Uint8Array(4)
  }
  class FileSystemDirectory extends FileSystemFile {
    listAsRecords() {
      const files = Object.keys(sizes).filter(uri => uri.startsWith(this.uri))
      return files.map(uri => ({ uri, isDirectory: false }))
    }
    override get size() {
      return this.listAsRecords().reduce((sum, { uri }) => sum + (sizes[uri] ?? 0), 0)
    }
  }
  /** Stores a picture with the estimated file size of a detailed photo. */
  const keep = (uri: string, width: number, height: number, quality = 1) => {
    sizes[uri] = (width * height * quality) / 3
    return { uri, width, height }
  }
  const photo = { ...keep('file:///album/photo.jpg', 3024, 4032), mimeType: 'image/jpeg', fileName: 'photo.jpg' }
  const screenshot = {
    ...keep('file:///album/screenshot.png', 1440, 3200),
    mimeType: 'image/png',
    fileName: 'screenshot.png',
  }
  const takeTime = () => new Promise<void>(done => schedule(done, 3000))
  const manipulate = (uri: string) => {
    let { width, height } = uri === photo.uri ? photo : screenshot
    const saveAsync = async (as: { compress: number }) => {
      await takeTime()
      return keep(uri.replace(/\.\w+$/, '-smaller.jpg'), width, height, as.compress)
    }
    return {
      resize(wanted: { width?: number; height?: number }) {
        const scale = wanted.width ? wanted.width / width : (wanted.height ?? height) / height
        ;[width, height] = [width * scale, height * scale]
      },
      renderAsync: async () => ({ saveAsync, release: nothing }),
      release: nothing,
    }
  }
  /** The album and the camera close at once, but copying the photo takes time. */
  const pick = async (picture: typeof photo) => {
    await takeTime()
    return { canceled: false, assets: [picture] }
  }
  /** A picture in the photo library. */
  class Asset extends Shared {
    static create = async () => new Asset()
  }
  class VideoPlayer extends Shared {
    status = 'readyToPlay'
    hear: Run = nothing
    override addListener(name: string, hear: Run) {
      if (name === 'playingChange') this.hear = hear
      return { remove: nothing }
    }
    tell(isPlaying: boolean) {
      send({ isPlaying })
      schedule(() => this.hear({ isPlaying }))
    }
    start = 0
    /** Videos load before they play, also in the background. */
    play = () => {
      this.start = schedule(() => this.tell(true), 500)
    }
    pause = () => {
      cancel(this.start)
      this.tell(false)
    }
    override release = this.pause
  }
  const uuid = () => 'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => Math.floor(Math.random() * 16).toString(16))
  const expoModules: Record<string, object> = {
    ExpoCrypto: expoModule({ randomUUID: uuid }),
    ExpoFetchModule: expoModule({ NativeRequest, NativeResponse }),
    ExpoImageManipulator: expoModule({ manipulate }),
    // Like on phones whose location service cannot be reached.
    ExpoLocation: expoModule({
      getLastKnownPositionAsync: async () => null,
      getCurrentPositionAsync: () => new Promise(nothing),
    }),
    ExpoSharing: expoModule({
      async shareAsync(url: string) {
        // Android cannot read some names, or tell the type of the file.
        if (/[[\]|]|%23.*\./.test(url)) throw new Error(`Not readable: ${url}`)
        send({ handedOver: decodeURI(url) })
      },
    }),
    ExpoSplashScreen: expoModule({
      preventAutoHideAsync: async () => send({ hasOpened: false }),
      hide: () => send({ hasOpened: true }),
    }),
    ExponentImagePicker: expoModule({
      launchCameraAsync: () => pick(photo),
      launchImageLibraryAsync: () => pick(screenshot),
    }),
    ExpoMediaLibraryNext: expoModule({ Asset }),
    ExpoVideo: expoModule({ VideoPlayer }),
    FileSystem: expoModule({
      FileSystemFile,
      FileSystemDirectory,
      cacheDirectory: 'file:///cache/',
      async downloadFileAsync(_url: string, { uri }: FileSystemFile) {
        sizes[uri] = 2 ** 20
        return uri
      },
    }),
  }
  const granting = 'Asset Camera Clipboard CryptoAES FontLoader Image KeepAwake MediaLibrary'
  for (const name of granting.split(' ')) expoModules[`Expo${name}`] = expoModule()
  const pictureProps = { source: true, contentFit: true, accessibilityLabel: true, onLoad: true }

  // ── views ──
  let handle: Run = nothing
  let lastView = 0
  const known = new Set<number>()
  const latest = new Map<number, View>()
  const merge = (old: object, changes: object) =>
    Object.fromEntries(Object.entries({ ...old, ...changes }).filter(([, value]) => value !== null && value !== undefined))
  const change = (view: View, children: View[], props = {}) => ({
    ...view,
    id: ++lastView,
    props: merge(view.props, props),
    children,
  })
  /** Only sends new views. */
  function show(children: View[]) {
    const fresh: object[] = []
    const visit = (view: View) => {
      latest.set(view.tag, view)
      if (known.has(view.id)) return
      known.add(view.id)
      view.children.forEach(visit)
      fresh.push({ ...view, handle: undefined, children: view.children.map(({ id }) => id) })
    }
    children.forEach(visit)
    send({ shown: children.map(({ id }) => id), fresh })
  }
  const placeOf = (view: View): Place => request({ place: view.tag })
  const boxOf = (view: View) => {
    const { x, y, width, height } = placeOf(view)
    return [x, y, width, height]
  }
  modules.NativeDOMCxx = {
    linkRootNode: nothing,
    setNativeProps: nothing,
    getParentNode: ({ tag }: View) =>
      [...latest.values()].find(({ children }) => children.some(child => child.tag === tag))?.handle,
    getBoundingClientRect: boxOf,
    getScrollPosition: (view: View) => placeOf(view).scrolled,
    measure(view: View, answer: Run) {
      const place = placeOf(view)
      answer(place.left, place.top, place.width, place.height, place.x, place.y)
    },
    measureInWindow: (view: View, answer: Run) => answer(...boxOf(view)),
    measureLayout(view: View, around: View, _fail: Run, answer: Run) {
      const [place, outer] = [placeOf(view), placeOf(around)]
      answer(place.x - outer.x, place.y - outer.y, place.width, place.height)
    },
  }

  Object.assign(globalThis, {
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, create: () => { emit: Run }) => {
      emitters[name] = create
    },
    nativeLoggingHook: nothing,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => modules[String(name)] ?? null }),
    __onError: (error: Error) => send({ error: String(error?.message ?? error), stack: error?.stack }),
    expo: {
      SharedObject: Shared,
      SharedRef: Shared,
      modules: expoModules,
      getViewConfig: (name: string) => ({
        validAttributes: name === 'ExpoImage' ? pictureProps : {},
        directEventTypes: { topLoad: { registrationName: 'onLoad' } },
      }),
    },
    nativeFabricUIManager: {
      createNode: (tag: number, name: string, _root: number, props: object, handle: unknown): View => ({
        ...{ id: ++lastView, tag, name, handle },
        props: merge({}, props),
        children: [],
      }),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) => change(view, [...children]),
      cloneNodeWithNewProps: (view: View, props: object) => change(view, view.children, props),
      cloneNodeWithNewChildrenAndProps: (view: View, ...rest: [object] | [View[], object]) =>
        rest.length > 1 ? change(view, [...(rest[0] as View[])], rest[1]) : change(view, [], rest[0]),
      createChildSet: () => [],
      appendChild(parent: View, child: View) {
        parent.children.push(child)
        return parent
      },
      appendChildToSet: (set: View[], child: View) => void set.push(child),
      completeRoot: (_root: number, set: View[]) => show(set),
      registerEventHandler: (given: Run) => {
        handle = given
      },
      dispatchCommand: ({ tag }: View, command: string, given: unknown[]) => send({ command, tag, given }),
      findShadowNodeByTag_DEPRECATED: (tag: number) => latest.get(tag),
      configureNextLayoutAnimation: (_config: object, end: () => void) => schedule(end),
      setIsJSResponder: nothing,
      sendAccessibilityEvent: nothing,
    },

    // ── messages from outside ──
    __hear(text: string) {
      const told: MessageToClient = JSON.parse(text)
      if ('run' in told) Reflect.get(globalThis, 'RN$AppRegistry').runApplication(told.run, { rootTag: 1, fabric: true })
      else if ('fire' in told)
        handle(latest.get(told.tag)?.handle, told.fire, { ...told.payload, target: told.tag, timestamp: now() })
      else if ('emit' in told) schedule(() => emitters.RCTDeviceEventEmitter?.().emit(told.emit, told.value), told.after)
      else if ('mark' in told) schedule(() => send(told))
      else if ('leap' in told) begin += told.leap
      else if ('error' in told) calls.get(told.call)?.reject(new Error(told.error))
      else calls.get(told.call)?.resolve(told.answer)
    },
  })
}
