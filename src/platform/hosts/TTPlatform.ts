import { logger } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';
import { MiniProgramPlatform } from './MiniProgramPlatform';
import type { SdkCallbacks } from './sdkOperations';

export class TTPlatform extends MiniProgramPlatform {
  protected override readonly hostName = 'tt';
  protected override readonly profileDetails = { complete: () => logger.info('getUserInfo complete') };

  override restartMiniProgram(): void {
    this.host?.restartMiniProgramSync?.();
  }
  override onKeyboardComplete(callback: (result?: { value: string }) => void): void {
    this.host?.onKeyboardComplete?.(callback);
  }
  override openAwemeUserProfile(callbacks: SdkCallbacks): void {
    CorvelSDK.openAwemeUserProfile(callbacks);
  }
  override checkFollowAwemeState(callbacks: SdkCallbacks): void {
    CorvelSDK.checkFollowAwemeState(callbacks);
  }
}
