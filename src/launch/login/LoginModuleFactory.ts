/*
 * Turns the platform of the running build into a login module that is ready for use. A table pairs
 * platforms with a module class and a login type; the factory looks up the platform, takes the
 * class's `Instance` and hands it the type through `onInit`. A platform without an entry yields
 * null, which callers have to handle.
 */
import { Singleton } from '#framework/base/Singleton';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM as P } from '#settings/GAME_PLATFORM';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { NativeTapTapLoginModule, NativeTTLoginModule, NativeWXLoginModule } from './appLoginModules';
import type { BaseLoginModule } from './BaseLoginModule';
import { DeveloperLoginModule } from './DeveloperLoginModule';
import * as hosts from './hostLoginModules';
import { NativeLoginModule, NativeQVLoginModule } from './NativeLoginModule';

type LoginModuleType = { readonly Instance: BaseLoginModule };
const T = pb.LOGIN_TYPE;

/** The login module and login type of each host. Builds for other hosts have no login. */
const HOSTS: Readonly<Partial<Record<P, readonly [LoginModuleType, pb.LOGIN_TYPE]>>> = {
  [P.DESKTOP_BROWSER]: [DeveloperLoginModule, T.LOGIN_TYPE_DEVELOPER],
  [P.WECHAT_GAME]: [hosts.WechatLoginModule, T.LOGIN_TYPE_WECHAT],
  [P.BYTEDANCE_MINI_GAME]: [hosts.ByteDanceLoginModule, T.LOGIN_TYPE_TT],
  [P.HUAWEI_QUICK_GAME]: [hosts.HuaweiLoginModule, T.LOGIN_TYPE_HW],
  [P.OPPO_MINI_GAME]: [hosts.OppoLoginModule, T.LOGIN_TYPE_OPPO],
  [P.VIVO_MINI_GAME]: [hosts.VivoLoginModule, T.LOGIN_TYPE_VIVO],
  [P.QQ_PLAY_GAME]: [hosts.QQLoginModule, T.LOGIN_TYPE_QQ],
  [P.WECHAT_GAME_APP]: [hosts.WebAppLoginModule, T.LOGIN_TYPE_WECHAT],
  [P.WECHAT_GAME_IOS_H5]: [hosts.IosH5AppLoginModule, T.LOGIN_TYPE_WECHAT],
  [P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP]: [DeveloperLoginModule, T.LOGIN_TYPE_DEVELOPER],
  [P.NATIVE_ANDROID_GOOGLE_PLAY]: [NativeLoginModule, T.LOGIN_TYPE_GOOGLE],
  [P.NATIVE_IOS_APP_STORE]: [NativeLoginModule, T.LOGIN_TYPE_GOOGLE],
  [P.NATIVE_ANDROID_QV]: [NativeQVLoginModule, T.LOGIN_TYPE_GOOGLE],
  [P.NATIVE_ANDROID_TT]: [NativeTTLoginModule, T.LOGIN_TYPE_APPTT],
  [P.NATIVE_ANDROID_WX]: [NativeWXLoginModule, T.LOGIN_TYPE_WECHAT],
  [P.NATIVE_ANDROID_TAP_TAP]: [NativeTapTapLoginModule, T.LOGIN_TYPE_TAPTAP],
};

export class LoginModuleFactory extends Singleton<LoginModuleFactory>() {
  createLoginModule(): BaseLoginModule | null {
    const host = HOSTS[RUNTIME_PLATFORM];
    if (!host) return null;
    // For `NativeLoginModule` and its subclass the type is only a start value: `applyAccount`
    // replaces it with the player's kind of account, so kind 6 turns `LOGIN_TYPE_GOOGLE` into
    // `LOGIN_TYPE_FB`.
    const [Type, loginType] = host;
    const module = Type.Instance;
    // `onInit` gives the module a new `LoginAppData` with just the stored open id, so running it
    // on a module in use drops the session key and game info.
    module.onInit(loginType);
    return module;
  }
}
