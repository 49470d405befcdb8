/*
 * Copies text and restarts the game in a page or in the app around it, with `system.isNative`
 * choosing the path; every other operation keeps the base class's behaviour.
 */
import { page } from '#engine/host/page';
import { system } from '#engine/host/system';
import { BasePlatform, type ClipboardRequest } from './BasePlatform';
import { hostObject } from './MiniGamePlatform';
import { restartNative } from './restartNative';

/** A browser page. The same build also runs inside the Android app. */
export class BrowserPlatform extends BasePlatform {
  override setClipboardData({ data, success, fail }: ClipboardRequest): void {
    if (system.isNative && system.os !== 'Android') return;
    page.copyText(data).then(
      () => success?.('复制成功！'),
      () => fail?.(system.isNative ? '复制失败！' : '暂不支持此功能！'),
    );
  }

  /**
   * Restart comes before exit, and a page reload is the last resort when `wx` offers neither.
   * Native systems other than Android do nothing.
   */
  override restartMiniProgram(): void {
    const wx = hostObject('wx');
    if (system.isNative) {
      if (system.os === 'Android') restartNative();
    } else if (wx?.restartMiniProgram) wx.restartMiniProgram();
    else if (wx?.exitMiniProgram) wx.exitMiniProgram();
    else page.reload();
  }
}
