import { logger, type ProfileAnswer, type UpdateManager } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';
import { readProfile } from './hostProfile';
import { MiniGamePlatform } from './MiniGamePlatform';
import type { SdkCallbacks } from './sdkOperations';

export class TTPlatform extends MiniGamePlatform {
  protected override readonly hostName = 'tt';

  override restartMiniProgram(): void {
    try {
      this.host?.restartMiniProgramSync?.();
    } catch (error) {
      logger.error('restartMiniProgramSync:', error);
    }
  }
  override getUpdateManager(): UpdateManager | undefined {
    return this.host?.getUpdateManager?.();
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
  override getUserInfoAsync(mayAsk: boolean): Promise<ProfileAnswer> {
    return readProfile(this.host, mayAsk, { complete: () => logger.info('getUserInfo complete') });
  }
}
