import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { CorvelSDK } from './CorvelSDK';
import { ShareParamsMap } from './ShareConst';
import type { ShareRecord } from './sdkOperations';

const logger = new Logger('Sharing');

/** A share is rewarded when the player stayed away long enough to have carried it out. The server decides on the reward. */
export const sharing = {
  /** True if a share has begun and its reward wasn't claimed yet. */
  isShare: false,
  /** When the player went away, by the device's clock (ms). */
  timestamp: 0,
  /** Milliseconds away that count as a share; the configuration can only raise it. */
  shareDuration: 3500,
  lastShareId: 0,

  /** Draws a scene, never the same one twice in a row. */
  getRandomShareId(): number {
    const count = ShareParamsMap.size;
    let id = Math.floor(Math.random() * count) + 1;
    if (id === sharing.lastShareId) id = (id % count) + 1;
    sharing.lastShareId = id;
    return id;
  },

  shareAppMessage(): void {
    sharing.isShare = true;
    sharing.recordTimestamp();
    const sceneid = ShareParamsMap.get(sharing.getRandomShareId())!.sceneid;
    const record: ShareRecord = { sceneId: GamePlatform.isWXPlatform() ? sceneid : 'shareFriend' };
    const roleId = StorageManager.Instance.get('roleId');
    if (roleId) record.query = `ShareRoleID=${roleId}`;
    CorvelSDK.shareAppMessage(record, {
      success: () => {
        sharing.isShare = true;
        logger.info('分享成功:');
        if (GamePlatform.isByteDancePlatform()) sharing.claim();
      },
      fail: (code, message) => logger.info(`分享失败: code:${code} msg:${message}`),
      cancel: () => logger.info('分享取消'),
    });
  },

  /** Called when the game goes to the background. */
  recordTimestamp(): void {
    sharing.timestamp = Date.now();
  },
  /** Called when the game is back. */
  onShareHandle(): void {
    if (!sharing.isShare) return;
    if (GamePlatform.isByteDancePlatform()) sharing.claim();
    else sharing.claimAfterShareTime();
  },
  claimAfterShareTime(): void {
    const configured = ConfigModule.getConfigObj(ConfigTables.ServerConstConfig)?.ShareCostTimeMs;
    sharing.shareDuration = Math.max(configured ?? 0, sharing.shareDuration);
    sharing.isShare = false;
    const missing = sharing.shareDuration - (Date.now() - sharing.timestamp);
    if (missing <= 0) sharing.requestShareGame();
    else GameTime.delayCall(sharing.requestShareGame, missing / 1000);
  },

  /** Gives the host's own menu what it shares. */
  onHostShare(): { sceneId: string } {
    sharing.isShare = true;
    return { sceneId: ShareParamsMap.get(sharing.getRandomShareId())!.sceneid };
  },

  claim(): void {
    sharing.requestShareGame();
    sharing.isShare = false;
  },
  requestShareGame(): void {
    void GameNetService.Instance.sendReq(new pb.ShareGameReq(), { isQuiet: true }).then(reply => {
      if (reply?.Head?.Code === 0) EventManager.Instance.emit(EventEnum.SHARE_COMPLETE_EVENT);
    });
  },
};
