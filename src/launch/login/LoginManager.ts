import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BaseLoginModule } from './BaseLoginModule';
import { LoginModuleFactory } from './LoginModuleFactory';

declare module '#framework/services' {
  interface Services {
    LoginManager: LoginManager;
  }
}

/** Creates and holds the login module of this build's host. */
export class LoginManager extends Singleton<LoginManager>() {
  private _loginModule: BaseLoginModule | null = null;

  /** Null if the host has no login. */
  getLoginModule(): BaseLoginModule | null {
    if (!this._loginModule) this.initLoginModule();
    return this._loginModule;
  }
  initLoginModule(): void {
    this._loginModule = LoginModuleFactory.Instance.createLoginModule();
  }

  getLoginPackageType(): pb.PACKAGE_TYPE | undefined {
    return this._loginModule?.getPackageType();
  }
  /** True in app builds that log in through WeChat, not in the mini game. */
  isWebchatApp(): boolean {
    return this.getLoginPackageType() === pb.PACKAGE_TYPE.PACKAGE_TYPE_WECHAT_APP;
  }
  /** True if the player logs in through WeChat, in any build. */
  isWebchat(): boolean {
    return this._loginModule?.getLoginType() === pb.LOGIN_TYPE.LOGIN_TYPE_WECHAT;
  }
}
provide('LoginManager', () => LoginManager.Instance);
