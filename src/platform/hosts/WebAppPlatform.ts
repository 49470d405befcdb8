import { page } from '#engine/host/page';
import { screen } from '#engine/screen';
import { BasePlatform, type ClipboardRequest, type HostSystemInfo, logger, type Rect } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';

/** The shell counts its notch for a design of this height. */
const designHeight = 1250;

/** The publisher's shell around the page. */
export class WebAppPlatform extends BasePlatform {
  /** What the shell has told, kept for whoever can't wait; undefined until it has answered. */
  static systemInfo: HostSystemInfo | undefined;

  override setClipboardData({ data, success, fail }: ClipboardRequest): void {
    page.copyText(data).then(
      () => success?.('复制成功！'),
      () => fail?.('暂不支持此功能！'),
    );
  }
  override exitMiniProgram(): void {
    CorvelSDK.exitGame();
  }
  override restartMiniProgram(): void {
    const log = (end: string) => () => logger.info(`restart ${end}`);
    CorvelSDK.restart({}, { success: () => {}, fail: log('fail'), cancel: log('cancel') });
  }

  override getSystemInfoSync(): Promise<HostSystemInfo | undefined> {
    return new Promise(resolve => {
      const giveUp = (end: string) => () => {
        logger.error(`getSystemInfoSync ${end}`);
        resolve(undefined);
      };
      CorvelSDK.getSystemInfo({
        success: info => {
          WebAppPlatform.systemInfo = info;
          resolve(info);
        },
        fail: giveUp('fail'),
        cancel: giveUp('cancel'),
      });
    });
  }

  override getDeviceInfo(): HostSystemInfo {
    return WebAppPlatform.systemInfo ?? {};
  }

  override getSafeAreaRect(): Rect {
    const rect = super.getSafeAreaRect();
    const notch = Number.parseInt(String(WebAppPlatform.systemInfo?.notchHeight ?? ''), 10);
    return Number.isNaN(notch) ? rect : { ...rect, y: notch / ((screen.windowHeight * screen.pixelRatio) / designHeight) };
  }
}
