import type { LaunchOptions, Rect } from './BasePlatform';
import { exitAnswers, MiniGamePlatform } from './MiniGamePlatform';

/** Base of the adapters for phone makers' hosts. They all name their object `qg`, but its operations differ. */
abstract class QuickGamePlatform extends MiniGamePlatform {
  protected override readonly hostName = 'qg';
  protected override readonly exitName = 'exitApplication';
}

export class HuaweiPlatform extends QuickGamePlatform {
  override restartMiniProgram(): void {
    this.exitMiniProgram(exitAnswers);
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
  override restartMiniProgram(): void {
    this.host?.applyUpdate?.();
  }
  /** The safe part of the screen. The host gives the right and lower edges instead of width and height; callers use only `y`. */
  override getSafeAreaRect(): Rect {
    const area = this.getSystemInfoSync()?.safeArea;
    return area ? { x: area.left, y: area.top, width: area.right, height: area.bottom } : super.getSafeAreaRect();
  }
}
