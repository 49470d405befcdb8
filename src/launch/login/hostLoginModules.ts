/*
 * Provides the modules of hosts that use the login flow of `BaseLoginModule` unchanged. A function
 * builds a base class from a channel and a package, and each exported class extends one such
 * result.
 */
import { pb } from '#protocol/pb';
import { BaseLoginModule } from './BaseLoginModule';

const { CHANNEL_TYPE: Channel, PACKAGE_TYPE: Package } = pb;

/** Makes a login module that only sets the channel and package reported to the account service. */
const loginModuleFor = (channel: pb.CHANNEL_TYPE, packType: pb.PACKAGE_TYPE) =>
  class extends BaseLoginModule {
    protected override channelType = channel;
    protected override packageType = packType;
  };

/**
 * `DeveloperLoginModule` extends this class, so a change of channel or package here also changes
 * what developers' logins report.
 */
export class WechatLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_WECHAT, Package.PACKAGE_TYPE_WECHAT) {}
export class ByteDanceLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_TT, Package.PACKAGE_TYPE_TT) {}
export class HuaweiLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_HUAWEI, Package.PACKAGE_TYPE_HUAWEI) {}
export class OppoLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_OPPO, Package.PACKAGE_TYPE_OPPO) {}
export class VivoLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_VIVO, Package.PACKAGE_TYPE_VIVO) {}
export class QQLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_QQ, Package.PACKAGE_TYPE_QQ) {}
/**
 * This package makes `LoginManager.isWebchatApp()` true; the class below has the same channel, but
 * its package doesn't.
 */
export class WebAppLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_WECHAT, Package.PACKAGE_TYPE_WECHAT_APP) {}
export class IosH5AppLoginModule extends loginModuleFor(Channel.CHANNEL_TYPE_WECHAT, Package.PACKAGE_TYPE_WECHAT_H5) {}
