/*
 * Adapts the shared mini program platform to the host object `tt`. Restarting goes straight to the
 * host, while the two Aweme operations hand their callbacks on to `CorvelSDK`, which gives the
 * answer.
 */
import { type KeyboardListener, textInput } from '#engine/widgets/textInput';
import { logger } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';
import { MiniProgramPlatform } from './MiniProgramPlatform';
import type { SdkCallbacks } from './sdkOperations';

export class TTPlatform extends MiniProgramPlatform {
  protected override readonly hostName = 'tt';
  protected override readonly profileDetails = { complete: () => logger.info('getUserInfo complete') };

  override restartMiniProgram(): void {
    // Without a host, or on one that lacks this operation, the call does nothing.
    this.host?.restartMiniProgramSync?.();
  }
  /** Passes the callback to the text input, which knows whether the host still has to report the text. */
  override onKeyboardComplete(callback: KeyboardListener): void {
    // Only one of the two ways gets the callback, so a finished text isn't reported twice.
    if (textInput.onComplete) textInput.onComplete(callback);
    else super.onKeyboardComplete(callback);
  }
  override openAwemeUserProfile(callbacks: SdkCallbacks): void {
    CorvelSDK.openAwemeUserProfile(callbacks);
  }
  override checkFollowAwemeState(callbacks: SdkCallbacks): void {
    CorvelSDK.checkFollowAwemeState(callbacks);
  }
}
