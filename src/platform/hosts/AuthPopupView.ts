import { nameClass } from '#framework/base/classNames';
import { Logger } from '#framework/log/Logger';
import { languages } from '#framework/text/languages';
import { GamePlatform } from '#settings/GamePlatform';
import { type ConfirmOptions, ConfirmPopupView } from '#ui/popups/ConfirmPopupView';
import { hostButtonOver } from './hostButtonOver';
import { hostObject, type UserInfoButton } from './MiniGamePlatform';

interface AuthOptions extends ConfirmOptions {
  authCallback?: (isAuthorised: boolean, profile?: unknown) => void;
}

declare module '#ui/lists/ViewFacade' {
  interface Views {
    AuthPopupView: AuthPopupView;
  }
}

const logger = new Logger('AuthPopupView');

/**
 * Asks for permission to read the player's name and picture. WeChat and QQ grant it only for a tap on their own button, so an invisible one
 * is placed over OK.
 */
export class AuthPopupView extends ConfirmPopupView {
  private hostButton: UserInfoButton | undefined;
  private authCallback: AuthOptions['authCallback'] | undefined;

  /** Replaces the dialog's own click handlers, since OK alone must not close it. */
  override onLoad(): void {
    this.addButtonEvent(this.btnOK, this.onAgree);
    this.addButtonEvent(this.btnCancel, () => this.settle(false));
  }
  override onShow(options: AuthOptions = {}): void {
    super.onShow({ content: languages.auth_popup_content, ...options });
    this.authCallback = options.authCallback;
    if (!this.hostButton) this.placeHostButton();
    this.hostButton?.show();
  }
  override onDestroy(): void {
    this.hostButton?.destroy();
    this.hostButton = undefined;
    // If the dialog was closed without a choice, the caller continues without a profile.
    this.runCallback(false);
    super.onDestroy();
  }

  private onAgree(): void {
    if (!GamePlatform.isByteDancePlatform()) return;
    hostObject('tt')?.getUserInfo?.({
      withCredentials: true,
      success: profile => this.settle(true, profile),
      fail: error => this.settle(false, error),
      complete: () => logger.info('getUserInfo complete'),
    });
  }
  private settle(isAuthorised: boolean, profile?: unknown): void {
    this.runCallback(isAuthorised, profile);
    this.close();
  }
  /** Runs the callback, at most once. Later clicks, while the dialog fades out, are ignored. */
  private runCallback(isAuthorised: boolean, profile?: unknown): void {
    const { authCallback } = this;
    this.authCallback = undefined;
    authCallback?.(isAuthorised, profile);
  }

  private placeHostButton(): void {
    const host = GamePlatform.isWXPlatform() ? hostObject('wx') : GamePlatform.isQQPlatform() ? hostObject('qq') : undefined;
    const info = host?.getSystemInfoSync?.();
    if (!info || !host?.createUserInfoButton) return;
    this.hostButton = host.createUserInfoButton(hostButtonOver(this.btnOK, this.node, info));
    this.hostButton.onTap(result => {
      logger.info('on auth button clicked');
      this.settle(true, result);
    });
  }
}
nameClass('AuthPopupView', AuthPopupView);
