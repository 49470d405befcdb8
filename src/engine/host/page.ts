import { native } from './native';
import { system } from './system';

const hasPage = typeof document !== 'undefined';
let wakeLock: Promise<{ release(): Promise<void> }> | null = null;

let openAddress = (address: string): void => {
  if (hasPage) window.open(address, '_blank', 'noopener');
};
/** Sets how links are opened on hosts that can't open web addresses. */
export function useLinks(open: typeof openAddress): void {
  openAddress = open;
}

function parse(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

/** Copies a text as players do. Plain http has no clipboard, and the frames of many portals may not use it. */
function copyFromField(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  // Without it, phones would open their keyboard.
  field.readOnly = true;
  field.style.cssText = 'position: fixed; top: 0; left: 0; opacity: 0; user-select: text; -webkit-user-select: text';
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (!isCopied) throw new Error('the browser refused to copy');
}

/** Functions of the page around the game. Without a page they do nothing, or fail if they have a result. */
export const page = {
  /** Resolves when the script has run. */
  addScript(url: string): Promise<void> {
    if (!hasPage) return Promise.reject(new Error(`no page to add the script ${url} to`));
    return new Promise((done, fail) => {
      const script = document.createElement('script');
      script.src = url;
      script.onload = () => done();
      script.onerror = () => fail(new Error(`script ${url} didn't load`));
      document.head.append(script);
    });
  },

  reload(): void {
    if (hasPage) location.reload();
  },

  async copyText(text: string): Promise<void> {
    if (system.isNative) return native.copyText(text);
    if (!hasPage) throw new Error('this host has no clipboard');
    try {
      await navigator.clipboard.writeText(text);
    } catch {
      copyFromField(text);
    }
  },

  /**
   * Opens a web address and returns whether it is one. Other addresses are refused, so that texts of servers and players can't run scripts
   * or reach into the device.
   */
  openUrl(address: string): boolean {
    const url = parse(address);
    if (url?.protocol !== 'http:' && url?.protocol !== 'https:') return false;
    if (system.isNative) native.openUrl(url.href);
    else openAddress(url.href);
    return true;
  },

  keepScreenOn(on: boolean): void {
    if (system.isNative) native.keepScreenOn(on);
    else if (hasPage && 'wakeLock' in navigator) {
      void wakeLock?.then(lock => lock.release()).catch(() => {});
      wakeLock = on ? navigator.wakeLock.request('screen') : null;
      // Browsers refuse it when the battery is low. The game runs on without it.
      wakeLock?.catch(() => {});
    }
  },
};
