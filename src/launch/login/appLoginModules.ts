/*
 * Adapts the login flow of `BaseLoginModule` to apps. The abstract class overrides two hooks of
 * `startCorvelLogin`, one for a successful login and one for a failed one, and the concrete
 * classes add the channel and package for the account service.
 */
import type { SdkAccount } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import { BaseLoginModule } from './BaseLoginModule';

const { CHANNEL_TYPE: Channel, PACKAGE_TYPE: Package } = pb;

/** The login of apps: takes the player's name and picture, and asks the player before it gives up. */
export abstract class AppLoginModule extends BaseLoginModule {
  protected override applyAccount(account: SdkAccount): void {
    super.applyAccount(account);
    // A missing name or picture becomes "", so nothing of an earlier account stays.
    this.Data.nickName = account.nickName ?? '';
    this.Data.avatarUrl = account.avatarUrl ?? '';
  }
  protected override get asksBeforeGivingUp(): boolean {
    return true;
  }
}

export class NativeTTLoginModule extends AppLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_APPTT;
  protected override packageType = Package.PACKAGE_TYPE_APPTT;
}
export class NativeWXLoginModule extends AppLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_WECHAT;
  protected override packageType = Package.PACKAGE_TYPE_WECHAT_APP;
}
export class NativeTapTapLoginModule extends AppLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_TAPTAP;
  protected override packageType = Package.PACKAGE_TYPE_TAPTAP;
}
