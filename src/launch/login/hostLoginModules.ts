import { pb } from '../../protocol/pb';
import { BaseLoginModule } from './BaseLoginModule';

const { CHANNEL_TYPE: Channel, PACKAGE_TYPE: Package } = pb;

/** Hosts whose login differs in nothing but how the account service counts them. */
export class WechatLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_WECHAT;
  protected override packageType = Package.PACKAGE_TYPE_WECHAT;
}
export class ByteDanceLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_TT;
  protected override packageType = Package.PACKAGE_TYPE_TT;
}
export class HuaweiLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_HUAWEI;
  protected override packageType = Package.PACKAGE_TYPE_HUAWEI;
}
export class OppoLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_OPPO;
  protected override packageType = Package.PACKAGE_TYPE_OPPO;
}
export class VivoLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_VIVO;
  protected override packageType = Package.PACKAGE_TYPE_VIVO;
}
export class QQLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_QQ;
  protected override packageType = Package.PACKAGE_TYPE_QQ;
}
export class WebAppLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_WECHAT;
  protected override packageType = Package.PACKAGE_TYPE_WECHAT_APP;
}
export class IosH5AppLoginModule extends BaseLoginModule {
  protected override channelType = Channel.CHANNEL_TYPE_WECHAT;
  protected override packageType = Package.PACKAGE_TYPE_WECHAT_H5;
}
