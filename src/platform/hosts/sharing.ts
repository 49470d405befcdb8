import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { timeSince } from '#framework/clock/timeSince';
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

/**
 * Sharing the game with friends. The reward is claimed if the player was away long enough to have shared. The server decides whether to
 * give it.
 */
export const sharing = {
  /** True if a share has begun and its reward hasn't been claimed. */
  isShare: false,
  /** When the player left the game (ms, device time). */
  timestamp: 0,
  /** Least time away, in milliseconds, that counts as a share. The configuration can only raise it. */
  shareDuration: 3500,
  lastShareId: 0,

  /** Returns a random scene that differs from the last one. */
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
  /** Called when the game returns from the background. */
  onShareHandle(): void {
    if (!sharing.isShare) return;
    if (GamePlatform.isByteDancePlatform()) sharing.claim();
    else sharing.claimAfterShareTime();
  },
  claimAfterShareTime(): void {
    const configured = ConfigModule.getConfigObj(ConfigTables.ServerConstConfig)?.ShareCostTimeMs;
    sharing.shareDuration = Math.max(configured ?? 0, sharing.shareDuration);
    sharing.isShare = false;
    const missing = sharing.shareDuration - timeSince(sharing.timestamp);
    if (missing <= 0) sharing.requestShareGame();
    else GameTime.delayCall(sharing.requestShareGame, missing / 1000);
  },

  /** Provides the content that the host's own menu shares. */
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
