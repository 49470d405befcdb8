/*
 * Keeps whether the account has a phone number, and passes requests for a code and for binding to
 * the SDK. The status is fetched at game start, and the red dot is registered only after that
 * answer. Successful replies reach the open view through two handles, which the view fills when
 * shown and empties with `clear` when closed.
 */
import { Handle } from '#framework/async/Handle';
import { ConfigModule } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { CorvelSDK } from '../hosts/CorvelSDK';
import { markToday } from '../today';

const { RED_DOT_TYPE_BIND_TELEPHONE, RED_DOT_TYPE_USER_HEAD_TOTAL } = RedDotEnum;

/** Binds a phone number to the publisher's account. A red dot reminds the player once a day. */
export class BindTelephoneModule extends BaseModule<BindTelephoneModule>() {
  hasBindTele = false;
  /** Runs after the SDK has sent a code to the phone. */
  readonly onSendCodeHandle = new Handle();
  readonly onBindSuccessHandle = new Handle();

  /**
   * Needs both the unlock and the configured switch, and is false on internal and web app
   * platforms. A missing configuration counts as switched off.
   */
  get featureIsOpen(): boolean {
    const isUnlocked = services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_BIND_TELEPHONE);
    const isSwitchedOn = !!ConfigModule.getConfigObj('ClientConstConfig')?.BindTelephone;
    return isUnlocked && isSwitchedOn && !GamePlatform.isInternalPlatform() && !GamePlatform.isWebAppPlatform();
  }

  onLoginSuccess(): void {}
  onGameStart(): void {
    CorvelSDK.getBindStatus({
      success: isBound => {
        // Stored before the check, so the flag is right even while the feature is closed.
        this.hasBindTele = isBound;
        if (!this.featureIsOpen) return;
        RedDotModule.Instance.registerWithChild(RED_DOT_TYPE_USER_HEAD_TOTAL, RED_DOT_TYPE_BIND_TELEPHONE);
        this.checkRedDot();
      },
    });
  }

  /**
   * The stored flag means that the dot has been dismissed today. If the player opens the view on
   * Monday, `clearRedDot` sets the flag and later checks that day return early. On Tuesday the
   * flag is reset and the dot shows again, unless a number is bound.
   */
  checkRedDot(): void {
    if (this.hasBindTele) {
      RedDotModule.Instance.setRedDotCount(RED_DOT_TYPE_BIND_TELEPHONE, 0);
      return;
    }
    const storage = StorageManager.Instance;
    const isSameDay = markToday(StorageKey.BIND_TELEPHONE_TIME);
    if (isSameDay && storage.getBooleanWithUID(StorageKey.BIND_TELEPHONE)) return;
    if (!isSameDay) storage.setBooleanWithUID(StorageKey.BIND_TELEPHONE, false);
    RedDotModule.Instance.setRedDotCount(RED_DOT_TYPE_BIND_TELEPHONE, 1);
  }
  clearRedDot(): void {
    StorageManager.Instance.setBooleanWithUID(StorageKey.BIND_TELEPHONE, true);
    RedDotModule.Instance.setRedDotCount(RED_DOT_TYPE_BIND_TELEPHONE, 0);
  }

  sendVCode(tel: number): void {
    CorvelSDK.sendCode({ tel }, { success: () => this.onSendCodeHandle.excute() });
  }
  bindTelephone(tel: number, code: string): void {
    CorvelSDK.checkCode(
      { tel, code },
      {
        success: () => {
          tell(languages.bind_success);
          // Set before the handle runs, so that its callbacks already see the number as bound.
          this.hasBindTele = true;
          this.onBindSuccessHandle.excute();
        },
        fail: () => tell(languages.bind_fail),
      },
    );
  }
  /**
   * A binding reply that arrives later still updates `hasBindTele`, but no longer reaches the
   * closed view.
   */
  clear(): void {
    this.onSendCodeHandle.clearAllCallBack();
    this.onBindSuccessHandle.clearAllCallBack();
  }
}
