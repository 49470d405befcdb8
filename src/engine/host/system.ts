/** Facts about the device. Hosts and tests may set them before the game starts. */
export interface SystemFacts {
  os: 'Android' | 'iOS' | 'Windows' | 'OS X' | 'Linux' | 'Unknown';
  /** The language's code from the host, such as "zh-Hans-CN". */
  language: string | undefined;
  /** True for an app of its own, false for a page. */
  isNative: boolean;
  platform: string;
  /** Whether an editor shows the scene, which is never the case here. */
  readonly isEditorPreview: boolean;
}

const agents = [
  [/android/i, 'Android'],
  [/iphone|ipad|ipod/i, 'iOS'],
  [/windows/i, 'Windows'],
  [/mac os|macintosh/i, 'OS X'],
  [/linux/i, 'Linux'],
] as const;

/** Returns the operating system. Apple's tablets call themselves Macintosh, and only their fingers tell them apart. */
export function osOf(agent: string, fingers = 0): SystemFacts['os'] {
  if (fingers > 1 && /macintosh/i.test(agent)) return 'iOS';
  return agents.find(([pattern]) => pattern.test(agent))?.[1] ?? 'Unknown';
}

const browser = typeof window === 'undefined' ? undefined : window.navigator;

export const system: SystemFacts = {
  os: browser ? osOf(browser.userAgent, browser.maxTouchPoints) : 'Linux',
  language: browser?.language,
  isNative: false,
  platform: !browser ? 'headless' : /mobi|android|iphone|ipad/i.test(browser.userAgent) ? 'mobile browser' : 'desktop browser',
  isEditorPreview: false,
};

/** Calls the listener for unhandled promise rejections. Returns a function that stops this. */
export function onUnhandledRejection(listener: (reason: unknown) => void): () => void {
  if (typeof window !== 'undefined') {
    const heard = (e: PromiseRejectionEvent): void => listener(e.reason);
    window.addEventListener('unhandledrejection', heard);
    return () => window.removeEventListener('unhandledrejection', heard);
  }
  if (typeof process === 'undefined') return () => {};
  process.on('unhandledRejection', listener);
  return () => process.off('unhandledRejection', listener);
}
