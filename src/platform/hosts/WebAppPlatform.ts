import { page } from '#engine/host/page';
import { screen } from '#engine/screen';
import { BasePlatform, type ClipboardRequest, type HostSystemInfo, logger, type Rect } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';

/** Screen height, in design pixels, that the shell's notch height refers to. */
const designHeight = 1250;

/** Adapter for the publisher's shell, which shows the game in a web view. */
export class WebAppPlatform extends BasePlatform {
  /** Device information from the shell; undefined until it has arrived. */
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
