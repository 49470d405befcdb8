import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { JumpUtils } from '#ui/jump/JumpUtils';
import { CorvelSDK } from '../hosts/CorvelSDK';
import { PlatformUtility } from '../hosts/PlatformUtility';
import { markToday } from '../today';
import { hideHeroBubble, showHeroBubble } from './heroBubble';
import { recruitCount } from './recruitCount';

const { FEED_GAME_SCENE: Feed, HERO_BUBBLE_SCENE: Bubble } = pb;

interface Card {
  /** Storage key for the day on which the card was last offered. */
  readonly mark: StorageKey;
  /** What a hero says when the player has followed the card. Without it, the recruit hall opens instead. */
  readonly bubble?: pb.HERO_BUBBLE_SCENE;
}
const cards = new Map<pb.FEED_GAME_SCENE, Card>([
  [
    Feed.FEED_GAME_SCENE_CHALLENGE_TOWER,
    { mark: StorageKey.NO_CHALLENGE_VOUCHERS, bubble: Bubble.HERO_BUBBLE_SCENE_TOWOER_TICKETS_RECOVER },
  ],
  [
    Feed.FEED_GAME_SCENE_CHALLENGE_ARENA,
    { mark: StorageKey.NO_FREE_CHALLENGE_ATTEMPTS, bubble: Bubble.HERO_BUBBLE_SCENE_FREE_ARENA_CHALLENGE },
  ],
  [Feed.FEED_GAME_SCENE_HERO_PUB_HERO_RARE, { mark: StorageKey.PUB_RECRUIT_REACH_TIMES }],
  [Feed.FEED_GAME_SCENE_HERO_PUB_HERO, { mark: StorageKey.PUB_RECRUIT_REACH_TIMES }],
  [Feed.FEED_GAME_SCENE_MAIL_REWARD, { mark: StorageKey.GET_MAIL_REWARD, bubble: Bubble.HERO_BUBBLE_SCENE_EMAIL_REWARDS }],
  [Feed.FEED_GAME_SCENE_CITY_RES_REWARD, { mark: StorageKey.CLAIM_RESOURCES, bubble: Bubble.HERO_BUBBLE_SCENE_RESOURCE_COLLECTION }],
  [Feed.FEED_GAME_SCENE_WORLD_BOX_REFRESH, { mark: StorageKey.CHEST_CLAIM_REACH_TIMES, bubble: Bubble.HERO_BUBBLE_SCENE_REFRESH_OF_CHEST }],
  [Feed.FEED_GAME_SCENE_WORLD_BOX_LIMIT, { mark: StorageKey.CHEST_CLAIM_LIMIT_REFRESH, bubble: Bubble.HERO_BUBBLE_SCENE_REFRESH_OF_CHEST }],
]);
const boxClaimSceneList: readonly pb.FEED_GAME_SCENE[] = [Feed.FEED_GAME_SCENE_WORLD_BOX_REFRESH, Feed.FEED_GAME_SCENE_WORLD_BOX_LIMIT];

/** Number of heroes recruited in a day from which the recruit hall's card is offered. */
const recruitsToOffer = 3;
const sceneToReport = { sceneId: 7001, costTime: 0 };

const logger = new Logger('FeedGameSubscribeUtils');
const log = (line: string) => () => logger.info(line);

/**
 * Cards in the feed of the ByteDance host, which remind the player of the game. Each is offered at most once a day. If a card started the
 * game, the player is led to its subject. Other hosts have no such feed.
 */
export class FeedGameSubscribeUtils {
  /** Called once, when the game is entered. */
  static init(): void {
    if (GamePlatform.isByteDancePlatform()) this.listen('on');
  }
  static destroy(): void {
    if (GamePlatform.isByteDancePlatform()) this.listen('off');
  }
  private static listen(change: 'on' | 'off'): void {
    const bus = EventManager.Instance;
    bus[change](EventEnum.PUB_RECRUIT_FINISH, this.onPubRecruitHandle, this);
    bus[change](EventEnum.PUB_AUTO_RECRUIT_FINISH, this.onPubRecruitHandle, this);
    bus[change](EventEnum.HIDE_HERO_BUBBLE_EVENT, hideHeroBubble, this);
    bus[change](EventEnum.PUB_INIT_FINISH_EVENT, this.reportScene, this);
  }

  /** Offers the scene's card. It does so at most once a day, even if the host refuses. */
  static showSubscribeView(scene: pb.FEED_GAME_SCENE): void {
    const card = cards.get(scene);
    if (card && GamePlatform.isByteDancePlatform() && !this.isSameDay(card.mark)) this.subscribe(scene);
  }
  /** Sets the mark to today. Returns true if it was set already. */
  static isSameDay(mark: StorageKey): boolean {
    return markToday(mark);
  }
  static subscribe(scene: pb.FEED_GAME_SCENE): void {
    const row = this.getFeedGameCfgByScene(scene);
    if (!row) return;
    const rare = scene === Feed.FEED_GAME_SCENE_HERO_PUB_HERO && this.getFeedGameCfgByScene(Feed.FEED_GAME_SCENE_HERO_PUB_HERO_RARE);
    const contents = rare ? [row.ContentID, rare.ContentID] : [row.ContentID];
    CorvelSDK.getSubscribeStatusByID(
      { subscribeTmplIds: [row.MainScene] },
      {
        success: isSubscribed => {
          if (isSubscribed === false) PlatformUtility.feedGameSubscribe(row.MainScene, contents);
        },
        fail: (code, message) => logger.warn('getSubscribeStatusByID fail', code, message),
        cancel: () => logger.warn('getSubscribeStatusByID cancel'),
      },
    );
  }
  static getFeedGameCfgByScene(scene: pb.FEED_GAME_SCENE): ConfigRow<'TTFeedGameScene'> | undefined {
    return ConfigModule.getConfigAry('TTFeedGameScene')?.find(({ Scene }) => Scene === scene);
  }
  /** Returns the scene whose card is due after this number of chests in a day; `FEED_GAME_SCENE_INIT` if there is none. */
  static getWroldBoxClaimSceneByTimes(times: number): pb.FEED_GAME_SCENE {
    const rows = ConfigModule.getConfigAry('TTFeedGameScene');
    const row = rows?.find(({ Scene, Times }) => boxClaimSceneList.includes(Scene) && Times === times);
    return row?.Scene ?? Feed.FEED_GAME_SCENE_INIT;
  }

  static onPubRecruit(): void {
    if (GamePlatform.isByteDancePlatform()) recruitCount.write(recruitCount.read() + 1);
  }
  /** Clears the count if it is from an earlier day. */
  static resetRecruitTimes(): void {
    if (GamePlatform.isByteDancePlatform()) recruitCount.write(recruitCount.read());
  }
  static onPubRecruitHandle(): void {
    if (recruitCount.read() >= recruitsToOffer) this.showSubscribeView(Feed.FEED_GAME_SCENE_HERO_PUB_HERO);
  }

  /** If a card started the game, leads the player to its subject. */
  static startCheck(): void {
    if (!GamePlatform.isByteDancePlatform()) return;
    const [kind, scene] = PlatformUtility.getLaunchID();
    const card = kind === UserSourceEnum.FeedGame ? cards.get(scene as pb.FEED_GAME_SCENE) : undefined;
    if (!card) return;
    if (card.bubble === undefined) void JumpUtils.jumpTo(pb.JUMP_TYPE.JUMP_TYPE_PUB, () => {});
    else this.showHeroBubble(card.bubble);
  }
  static showHeroBubble(scene: pb.HERO_BUBBLE_SCENE): void {
    this.reportScene();
    void services.GameViewCtrl.showToast('reportScene');
    showHeroBubble(scene);
  }
  static reportScene(): void {
    CorvelSDK.reportScene(sceneToReport, {
      success: log('reportScene succ'),
      fail: log('reportScene fail'),
      cancel: log('reportScene cancel'),
    });
  }
}
