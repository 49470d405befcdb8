/*
 * Adapts the shared mini program platform to WeChat. Restarting and customer service use the
 * inherited `host`, while the share menus and the check of the player's list go through
 * `WeiXinSDK.host`, which is undefined unless the platform is WeChat.
 */
import { APP_WECHAT_ID, CUSTOMER_SERVICE_WECHAT_ID } from '#settings/platformNames';
import { type CustomerInfo, logger, type MenuShare } from './BasePlatform';
import { MiniProgramPlatform } from './MiniProgramPlatform';
import { WeiXinSDK } from './WeiXinSDK';

export class WXPlatform extends MiniProgramPlatform {
  protected override readonly hostName = 'wx';

  /** Older versions of WeChat can't restart the game, only close it. */
  override restartMiniProgram(): void {
    const { host } = this;
    if (host?.restartMiniProgram) host.restartMiniProgram();
    else host?.exitMiniProgram?.();
  }
  override onMenuShare(menu: MenuShare, share: () => { sceneId: string }): void {
    // The value of `menu` serves as the name of the host's operation, so the two must match
    // exactly.
    WeiXinSDK.host?.[menu]?.(share);
  }
  override checkIsAddedToMyMiniProgram(callback: (isAdded: boolean) => void): void {
    // A failed query, or an answer without a result, counts as not added.
    WeiXinSDK.host?.checkIsAddedToMyMiniProgram?.({ success: result => callback(!!result?.added), fail: () => callback(false) });
  }

  /** Opens the customer service's mini program. `onCancel` runs after every attempt, whatever its result. */
  override callCustomService(info: CustomerInfo, onSuccess?: () => void, onFail?: () => void, onCancel?: () => void): void {
    const { game_openid, level, check_point, zone_id, role_id, name } = info;
    // The line is logged before the handler runs, so the log shows the outcome even when the
    // caller passed no handler.
    const then = (line: string, handler?: () => void) => () => {
      logger.info(line);
      handler?.();
    };
    this.host?.navigateToMiniProgram?.({
      appId: CUSTOMER_SERVICE_WECHAT_ID,
      path: 'pages/index/index',
      extraData: { game_appid: APP_WECHAT_ID, game_openid, level, check_point, zone_id, role_id, name },
      success: then('客服小程序打开成功', onSuccess),
      fail: then('客服小程序打开失败', onFail),
      complete: then('客服小程序调用结束', onCancel),
    });
  }
}
