import { pb } from '#protocol/pb';
import { BaseLoginModule } from './BaseLoginModule';

const { CHANNEL_TYPE: Channel, PACKAGE_TYPE: Package } = pb;

/** Makes the login of a host that differs from others only in how the account service counts it. */
const countedAs = (channel: pb.CHANNEL_TYPE, packType: pb.PACKAGE_TYPE) =>
  class extends BaseLoginModule {
    protected override channelType = channel;
    protected override packageType = packType;
  };

export class WechatLoginModule extends countedAs(Channel.CHANNEL_TYPE_WECHAT, Package.PACKAGE_TYPE_WECHAT) {}
export class ByteDanceLoginModule extends countedAs(Channel.CHANNEL_TYPE_TT, Package.PACKAGE_TYPE_TT) {}
export class HuaweiLoginModule extends countedAs(Channel.CHANNEL_TYPE_HUAWEI, Package.PACKAGE_TYPE_HUAWEI) {}
export class OppoLoginModule extends countedAs(Channel.CHANNEL_TYPE_OPPO, Package.PACKAGE_TYPE_OPPO) {}
export class VivoLoginModule extends countedAs(Channel.CHANNEL_TYPE_VIVO, Package.PACKAGE_TYPE_VIVO) {}
export class QQLoginModule extends countedAs(Channel.CHANNEL_TYPE_QQ, Package.PACKAGE_TYPE_QQ) {}
export class WebAppLoginModule extends countedAs(Channel.CHANNEL_TYPE_WECHAT, Package.PACKAGE_TYPE_WECHAT_APP) {}
export class IosH5AppLoginModule extends countedAs(Channel.CHANNEL_TYPE_WECHAT, Package.PACKAGE_TYPE_WECHAT_H5) {}
