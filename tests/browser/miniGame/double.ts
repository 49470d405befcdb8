/// <reference types="minigame-api-typings/types/wx/lib.wx.api" />
/**
 * Simulates a mini-game host in a web worker. Scripts find the language, timers, `console` and the host's object there, and nothing else.
 * The object has only what the client calls, typed by the host's official types. This file is loaded without a bundler, so it imports
 * nothing.
 */

/** What the page tells the host at its start. */
interface Opening {
  name: 'wx' | 'tt';
  /** True for a device that was sold some years ago. */
  isPoor: boolean;
  /** What the device can't do. */
  lacks: readonly Lack[];
  player: string;
  /** What the device remembers of earlier starts. */
  stored: Record<string, string>;
  canvas: OffscreenCanvas;
  /** The device's own Chinese letters, in parts. */
  letters: { url: string; range: string }[];
  pixelRatio: number;
}
export type Lack = 'WebGL' | 'WebGL 2' | 'vertex array objects' | 'canvases for textures' | 'storage';
/** What the player and the system do, and what the page wants to know. Sent by the page. */
type Deed =
  | { find: string }
  | { look: true }
  | { touch: 'Start' | 'Move' | 'End'; x: number; y: number }
  | { type: string }
  | { go: 'Hide' | 'Show' | 'AudioInterruptionBegin' | 'AudioInterruptionEnd' };
/** What the host tells the page. */
type News =
  | { found: [x: number, y: number] | null }
  | { isWhole: boolean }
  | { fault: string }
  | { beacon: number }
  | { sounds: number }
  | { isAudible: boolean }
  | { keyboard: boolean }
  | { copied: string }
  | { told: string }
  | { loads: number; isNamed: boolean };

type Wx = WechatMinigame.Wx;
type Module = (require: (file: string) => unknown, module: { exports: unknown }, exports: unknown, tt: unknown) => void;

/** The worker's global scope, which the page's types don't know. */
const scope = globalThis as unknown as typeof globalThis & {
  importScripts(url: string): void;
  postMessage(news: News): void;
  fonts: FontFaceSet;
};
const tell = (news: News): void => post(news);
const post = scope.postMessage.bind(scope);
const run = scope.importScripts.bind(scope);
const { fetch, WebSocket, XMLHttpRequest, FontFace, OffscreenCanvas: Canvas, createImageBitmap, fonts } = scope as typeof scope;
const callFetch = fetch.bind(scope);
const decodeImage = createImageBitmap.bind(scope);

scope.addEventListener('error', event => {
  tell({ fault: `${event.message} at ${event.filename}:${event.lineno}:${event.colno}` });
});
scope.addEventListener('unhandledrejection', ({ reason }) => tell({ fault: `unhandled: ${reason?.stack ?? reason}` }));
scope.addEventListener('message', ({ data }) => ('canvas' in data ? void open(data) : act(data)));

// --- the scripts' world

const allowed = new Set(
  `Object Function Array Number parseFloat parseInt Infinity NaN undefined Boolean String Symbol Date Promise RegExp Error AggregateError
  EvalError RangeError ReferenceError SyntaxError TypeError URIError globalThis JSON Math ArrayBuffer Uint8Array Int8Array Uint16Array
  Int16Array Uint32Array Int32Array Float32Array Float64Array Uint8ClampedArray BigUint64Array BigInt64Array DataView Map BigInt Set WeakMap
  WeakSet WeakRef Proxy Reflect decodeURI decodeURIComponent encodeURI encodeURIComponent isFinite isNaN eval constructor
  console setTimeout clearTimeout setInterval clearInterval requestAnimationFrame cancelAnimationFrame`.split(/\s+/),
);
/** Removes all globals that hosts don't have. */
function removeGlobals(): void {
  for (let level: object = scope; level !== Object.prototype; level = Object.getPrototypeOf(level))
    for (const name of Object.getOwnPropertyNames(level)) if (!allowed.has(name)) Reflect.deleteProperty(level, name);
}

/** Removes what came into the language after 2021. */
function removeNewFunctions(): void {
  const late = 'at findLast findLastIndex toReversed toSorted toSpliced with'.split(' ');
  for (const type of [Array, String, Object.getPrototypeOf(Uint8Array)])
    for (const name of late) Reflect.deleteProperty(type.prototype, name);
  Reflect.deleteProperty(Object, 'hasOwn');
}

const modules = new Map<string, Module>();
const loaded = new Map<string, { exports: unknown }>();
function requireFrom(folder: string, file: string): unknown {
  const parts = folder.split('/').filter(Boolean);
  for (const part of file.split('/'))
    if (part === '..') parts.pop();
    else if (part !== '.') parts.push(part);
  const path = parts.join('/');
  let module = loaded.get(path);
  if (!module) {
    const body = modules.get(path);
    if (!body) throw new Error(`no module ${path}`);
    loaded.set(path, (module = { exports: {} }));
    body(wanted => requireFrom(parts.slice(0, -1).join('/'), wanted), module, module.exports, byteDance);
  }
  return module.exports;
}

// --- the host's object

let device: Opening;
/** ByteDance's object. It is a parameter of each script, which no public page rules out. WeChat's is global. */
let byteDance: unknown;
const heard = new Map<string, ((event: never) => void)[]>();
/** Makes a function such as `onShow`, which adds a listener. */
const on =
  (name: string) =>
  (listener: (event: never) => void): void =>
    void heard.set(name, [...(heard.get(name) ?? []), listener]);
const emit = (name: string, event: object = {}): void => {
  for (const listener of heard.get(name) ?? []) listener(event as never);
};

let stored = new Map<string, unknown>();
/** What the device remembers. All functions that use it throw if it is damaged. */
function storage(): typeof stored {
  if (lacks('storage')) throw new Error('storage:fail');
  return stored;
}
const size = () => ({ width: device.canvas.width / device.pixelRatio, height: device.canvas.height / device.pixelRatio });
let canvases = 0;

type GetContext = (kind: string, options?: object) => RenderingContext | OffscreenCanvasRenderingContext2D | null;

/** Only the screen's canvas has WebGL. */
function createCanvas(): WechatMinigame.Canvas {
  const isScreen = !canvases++;
  const canvas = isScreen ? device.canvas : new Canvas(1, 1);
  const open = canvas.getContext.bind(canvas) as GetContext;
  const getContext: GetContext = (kind, options) => {
    if (kind === '2d') {
      const context = open(kind, options)!;
      return device.isPoor ? Object.assign(context, { roundRect: undefined, getTransform: undefined }) : context;
    }
    if (!isScreen || lacks('WebGL') || (kind === 'webgl2' && lacks('WebGL 2'))) return null;
    return weaken(open(kind, options) as WebGLRenderingContext);
  };
  return Object.assign(canvas, { getContext }) as unknown as WechatMinigame.Canvas;
}
const lacks = (what: Lack): boolean => device.lacks.includes(what);

function weaken(gl: WebGLRenderingContext): WebGLRenderingContext {
  const getExtension = gl.getExtension.bind(gl) as (name: string) => unknown;
  const send = gl.texSubImage2D.bind(gl) as (...sent: unknown[]) => void;
  return Object.assign(gl, {
    getExtension: (name: string) => (lacks('vertex array objects') && /vertex_array|element_index/.test(name) ? null : getExtension(name)),
    texSubImage2D: (...sent: unknown[]) => {
      if (!lacks('canvases for textures') || ArrayBuffer.isView(sent[sent.length - 1])) send(...sent);
    },
  });
}

/** The number of requests that may run at the same time. The host refuses any more. */
const mostRequests = 10;
let requests = 0;
const request: Wx['request'] = ({ url, method, header, data, success, fail }) => {
  const aborter = new Aborter();
  if (requests === mostRequests) {
    fail?.({ errMsg: 'request:fail too many at once' } as never);
    return { abort() {} } as WechatMinigame.RequestTask;
  }
  requests++;
  const whole = callFetch(url, { method, headers: header, body: data as BodyInit, signal: aborter.signal }).then(async answer => ({
    statusCode: answer.status,
    data: await answer.arrayBuffer(),
  }));
  void whole
    .finally(() => requests--)
    .then(
      answer => success?.(answer as never),
      error => fail?.({ errMsg: String(error) } as never),
    );
  return { abort: () => aborter.abort() } as WechatMinigame.RequestTask;
};
const Aborter = AbortController;

const connectSocket: Wx['connectSocket'] = ({ url }) => {
  const socket = new WebSocket(url);
  socket.binaryType = 'arraybuffer';
  return {
    onOpen: (listener: (event: never) => void) => void (socket.onopen = () => listener({} as never)),
    onMessage: (listener: (event: never) => void) => void (socket.onmessage = ({ data }) => listener({ data } as never)),
    onClose: (listener: (event: never) => void) => void (socket.onclose = ({ code, reason }) => listener({ code, reason } as never)),
    onError: (listener: (event: never) => void) => void (socket.onerror = () => listener({ errMsg: 'failed' } as never)),
    send({ data }: WechatMinigame.SocketTaskSendOption) {
      socket.send(data);
    },
    close({ code, reason }: WechatMinigame.SocketTaskCloseOption) {
      socket.close(code, reason);
    },
  } as WechatMinigame.SocketTask;
};

/** A worker can't play sounds, so the started ones are counted. */
function createWebAudioContext(): WechatMinigame.WebAudioContext {
  let sounds = 0;
  const value = () => ({ value: 0 });
  const node = { connect() {}, disconnect() {} };
  const context = {
    state: 'running',
    sampleRate: 48000,
    destination: node,
    createDynamicsCompressor: () => ({ ...node, threshold: value(), knee: value(), ratio: value() }),
    createGain: () => ({ ...node, gain: value() }),
    createBuffer(_channels: number, length: number) {
      let samples = new Float32Array(length);
      return { length, copyToChannel: (made: Float32Array<ArrayBuffer>) => void (samples = made), getChannelData: () => samples };
    },
    createBufferSource: () => ({
      ...node,
      buffer: null as WechatMinigame.AudioBuffer | null,
      start() {
        if (this.buffer?.getChannelData(0).some(Boolean)) tell({ sounds: ++sounds });
      },
      stop() {},
    }),
    suspend: async () => tell({ isAudible: false }),
    resume: async () => tell({ isAudible: true }),
  };
  return context as unknown as WechatMinigame.WebAudioContext;
}

function loadFont(path: string): string {
  const file = new XMLHttpRequest();
  file.open('GET', `package/${path}`, false);
  file.responseType = 'arraybuffer';
  file.send();
  fonts.add(new FontFace('Of The Package', file.response));
  return 'Of The Package';
}

let typed = '';
let keyboardIsUp = false;
function hideKeyboard({ fail }: WechatMinigame.HideKeyboardOption = {}): void {
  if (!keyboardIsUp) {
    fail?.({ errMsg: 'hideKeyboard:fail' });
    return;
  }
  keyboardIsUp = false;
  tell({ keyboard: false });
  // Hosts report the end of the input once the keyboard has slid away. After a second, even a busy machine has opened the next keyboard.
  const value = typed;
  setTimeout(() => emit('complete', { value }), 1000);
}

let loads = 0;
const host = {
  createCanvas,
  createImage() {
    const image = { width: 0, height: 0, onload() {}, onerror() {} };
    return Object.defineProperty(image, 'src', {
      set: (url: string) =>
        void callFetch(url)
          .then(async answer => decodeImage(await answer.blob()))
          .then(
            () => image.onload(),
            () => image.onerror(),
          ),
    }) as unknown as WechatMinigame.Image;
  },
  loadFont,
  createWebAudioContext,
  request,
  connectSocket,
  getSystemInfoSync: () => {
    const { width, height } = size();
    return {
      platform: 'android',
      system: 'Android 12',
      brand: 'double',
      model: 'double',
      language: 'zh_CN',
      pixelRatio: device.pixelRatio,
      windowWidth: width,
      windowHeight: height,
      safeArea: { left: 0, top: 0, right: width, bottom: height, width, height },
    } as WechatMinigame.SystemInfo;
  },
  getMenuButtonBoundingClientRect: () => {
    const right = size().width - 7;
    return { left: right - 87, top: 24, right, bottom: 56, width: 87, height: 32 };
  },
  getLaunchOptionsSync: () => ({ scene: 1001, query: {} }) as WechatMinigame.LaunchOptionsGame,
  getStorageInfoSync: () => ({ keys: [...storage().keys()], currentSize: 0, limitSize: 10240 }),
  getStorageSync: (key: string) => (storage().get(key) ?? '') as never,
  setStorageSync: (key: string, value: unknown) => void storage().set(key, value),
  removeStorageSync: (key: string) => void storage().delete(key),
  getFileSystemManager: () =>
    ({
      readFile: ({ filePath, success, fail }: WechatMinigame.ReadFileOption) =>
        void callFetch(`package/${filePath}`).then(async answer => {
          if (answer.ok) success?.({ data: await answer.text() } as never);
          else fail?.({ errMsg: `no file ${filePath}` } as never);
        }),
    }) as WechatMinigame.FileSystemManager,
  loadSubpackage({ success, fail }: WechatMinigame.LoadSubpackageOption) {
    // A slow phone draws no frame while the second package's scripts load, so the launch screen has to show title and notice before.
    tell({ loads: ++loads, isNamed: isDrawn('title') && isDrawn('loadingSign') });
    setTimeout(() => {
      try {
        run('subpackage.js');
      } catch (error) {
        fail({ errMsg: String(error) });
        return;
      }
      requireFrom('', 'game/game.js');
      success({ errMsg: 'loadSubpackage:ok' });
    });
    return {} as WechatMinigame.LoadSubpackageTask;
  },
  onShow: on('Show'),
  onHide: on('Hide'),
  onAudioInterruptionEnd: on('AudioInterruptionEnd'),
  onTouchStart: on('Start'),
  onTouchMove: on('Move'),
  onTouchEnd: on('End'),
  onTouchCancel: on('Cancel'),
  onKeyboardInput: on('input'),
  onKeyboardConfirm: on('confirm'),
  onKeyboardComplete: on('complete'),
  showKeyboard({ defaultValue }: WechatMinigame.ShowKeyboardOption) {
    typed = defaultValue;
    keyboardIsUp = true;
    tell({ keyboard: true });
  },
  updateKeyboard() {},
  hideKeyboard,
  setClipboardData({ data, success }: WechatMinigame.SetClipboardDataOption) {
    tell({ copied: data });
    success?.({ errMsg: 'setClipboardData:ok' });
  },
  setKeepScreenOn() {},
  showModal: ({ title, content }: WechatMinigame.ShowModalOption) => void tell({ told: `${title}: ${content}` }),
} satisfies { [Name in keyof Wx]?: unknown };

/** The host's object as the other family of hosts has it, where some functions have other names. */
function ofByteDance() {
  const { createWebAudioContext, getMenuButtonBoundingClientRect, ...same } = host;
  return { ...same, getAudioContext: createWebAudioContext, getMenuButtonLayout: getMenuButtonBoundingClientRect };
}

// --- what the player sees

interface Camera {
  worldToScreen(x: number, y: number): { x: number; y: number };
}
/** The game's nodes, as far as a search needs them. The build leaves these names as they are. */
interface GameNode {
  active: boolean;
  activeInHierarchy: boolean;
  visible: boolean;
  ownStage: boolean;
  view: { isFullyShown: boolean };
  left: number;
  bottom: number;
  width: number;
  height: number;
  children: GameNode[];
  components: { string?: unknown; camera?: Camera }[];
  toWorld(x: number, y: number): { x: number; y: number };
}

/** Finds an object that the game's modules export, by one of its members. */
const shared = (member: string): unknown =>
  [...loaded.values()]
    .flatMap(({ exports }) => Object.values(exports as object))
    .find(one => one && typeof one === 'object' && member in one);

/**
 * Finds the foremost label that contains this text, or component part with this name. Returns its position in window units, with y down.
 */
function find(wanted: string): [x: number, y: number] | null {
  const director = shared('scene') as { scene: GameNode } | undefined;
  const { width, height } = size();
  const scale = Math.min(width / 720, height / 1280);
  let found: [x: number, y: number] | null = null;
  const note = (node: GameNode, camera: Camera): void => {
    const middle = node.toWorld(node.left + node.width / 2, node.bottom + node.height / 2);
    const at = camera.worldToScreen(middle.x, middle.y);
    const [x, y] = [at.x * scale, height - at.y * scale];
    if (x >= 0 && y >= 0 && x <= width && y <= height) found = [x, y];
  };
  const visit = (node: GameNode, camera?: Camera): void => {
    if (!node.active || !node.visible) return;
    if (node.ownStage) camera = node.components.find(one => one.camera)?.camera;
    for (const one of camera ? node.components : []) {
      if (typeof one.string === 'string' && one.string.includes(wanted)) note(node, camera!);
      const part = Object.getOwnPropertyDescriptor(one, wanted)?.value;
      const held: GameNode | undefined = part?.node ?? part;
      if (held?.activeInHierarchy) note(held, camera!);
    }
    for (const child of node.children) visit(child, camera);
  };
  if (director?.scene) visit(director.scene);
  return found;
}

/** True if the last frame showed the component part with this name. */
function isDrawn(part: string): boolean {
  const { scene } = shared('scene') as { scene: GameNode };
  const isIn = ({ components, children }: GameNode): boolean =>
    components.some(one => {
      const held = Object.getOwnPropertyDescriptor(one, part)?.value;
      return (held?.node ?? held)?.view?.isFullyShown;
    }) || children.some(isIn);
  return isIn(scene);
}

// --- what happens

async function open(opening: Opening): Promise<void> {
  device = opening;
  stored = new Map(Object.entries(device.stored));
  for (const { url, range } of device.letters)
    fonts.add(new FontFace('Noto Sans SC', `url(${url})`, { unicodeRange: range, weight: '100 900' }));
  await Promise.all([...fonts].map(face => face.load()));
  removeGlobals();
  if (device.isPoor) removeNewFunctions();
  const { error } = console;
  // The client silences its console, so its errors would be lost.
  const write = (...words: unknown[]): void => {
    error(...words);
    tell({ fault: words.map(word => (word instanceof Error ? word.stack : String(word))).join(' ') });
  };
  Object.defineProperty(console, 'error', { value: write, writable: false });
  for (const name of ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] as const)
    Object.defineProperty(scope, name, { value: scope[name], writable: false });
  Object.defineProperty(scope, 'navigator', { get: () => ({}) });
  Object.assign(scope, {
    GameGlobal: scope,
    player: device.player,
    tellBeacon: (beacon: number) => tell({ beacon }),
    define: (path: string, body: Module) => void modules.set(path, body),
  });
  if (device.name === 'tt') byteDance = ofByteDance();
  else Object.assign(scope, { wx: host });
  run('package.js');
  requireFrom('', 'game.js');
}

function act(deed: Deed): void {
  if ('find' in deed) tell({ found: find(deed.find) });
  else if ('look' in deed) tell({ isWhole: !(shared('sheets') as { sheets: { isWaiting: boolean } }).sheets.isWaiting });
  else if ('touch' in deed) {
    const touch = { identifier: 0, clientX: deed.x, clientY: deed.y };
    emit(deed.touch, { touches: deed.touch === 'End' ? [] : [touch], changedTouches: [touch], timeStamp: 0 });
  } else if ('type' in deed) {
    typed = deed.type;
    emit('input', { value: typed });
    emit('confirm', { value: typed });
    hideKeyboard();
  } else if (deed.go === 'AudioInterruptionBegin') tell({ isAudible: false });
  else emit(deed.go);
}
