import type { ClipboardRequest, LaunchOptions, Rect } from './BasePlatform';
import { exitAnswers, MiniGamePlatform } from './MiniGamePlatform';

/** Base of the adapters for phone makers' hosts. They all name their object `qg`, but its operations differ. */
abstract class QuickGamePlatform extends MiniGamePlatform {
  protected override readonly hostName = 'qg';
  protected override readonly exitName = 'exitApplication';
}

export class HuaweiPlatform extends QuickGamePlatform {
  /** Unlike other hosts, this one gives the query as JSON text. */
  override getLaunchOptionsSync(): LaunchOptions | undefined {
    const options = super.getLaunchOptionsSync();
    const query: unknown = options?.query;
    return typeof query === 'string' ? { ...options, query: parseQuery(query) } : options;
  }
  override restartMiniProgram(): void {
    this.exitMiniProgram(exitAnswers);
  }
}

/** Returns nothing if the text can't be parsed. It is empty if the game wasn't started by a link. */
function parseQuery(text: string): LaunchOptions['query'] {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export class OppoPlatform extends QuickGamePlatform {
  override getLaunchOptionsSync(): LaunchOptions | undefined {
    return this.host?.getEnterOptionsSync?.();
  }
  override restartMiniProgram(): void {
    this.host?.getUpdateManager?.()?.applyUpdate();
  }
  override getSafeAreaRect(): Rect {
    const info = this.getSystemInfoSync();
    if (!info) return super.getSafeAreaRect();
    const { screenWidth = 0, screenHeight = 0, windowWidth = 0, statusBarHeight = 0 } = info;
    return { x: screenWidth - windowWidth, y: statusBarHeight, width: windowWidth, height: screenHeight - statusBarHeight };
  }
}

export class VivoPlatform extends QuickGamePlatform {
  /** This host reads the text from another field than the others. */
  override setClipboardData(request: ClipboardRequest): void {
    super.setClipboardData(Object.assign({ text: request.data }, request));
  }
  override restartMiniProgram(): void {
    this.host?.applyUpdate?.();
  }
  /** The safe part of the screen. The host gives the right and lower edges instead of width and height; callers use only `y`. */
  override getSafeAreaRect(): Rect {
    const area = this.getSystemInfoSync()?.safeArea;
    return area ? { x: area.left, y: area.top, width: area.right, height: area.bottom } : super.getSafeAreaRect();
  }
}
