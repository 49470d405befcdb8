import type { Point } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { getUnitID } from '#framework/util/propKinds';
import { markLate } from '#net/lateAnswers';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { CommonSeqListViewFormsManager } from '#ui/views/CommonSeqListViewFormsManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import { pieceInventories } from '../contracts';
import { MonsterModule } from '../props/MonsterModule';
import { PropModule, type StruckDownDrops } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';
import { PropConfigManager } from '../records/PropConfigManager';
import { isQuietFor, untilQuietFor } from './quietMoment';
import { type DisplayOptions, type RewardOptions, runCloseCallbacks } from './RewardOptions';
import { RewardQueue } from './RewardQueue';
import { RewardShortcuts } from './RewardShortcuts';

declare module '#framework/services' {
  interface Services {
    RewardManager: RewardManager;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    /** Sent before the rewards are booked. */
    [EventEnum.PROP_REWARDS_CHANGED]: [rewards: readonly pb.Reward[]];
  }
}

export type Rewards = readonly pb.Reward[] | null | undefined;

/** Books rewards in the inventories, and shows them to the player. */
export class RewardManager extends RewardShortcuts {
  /** For testers: treats every hero clip as a new hero, and adds no hero to the team. */
  static GMNewHeroControl = false;

  private latestRewards: readonly pb.Reward[] = [];
  private readonly queue = new RewardQueue();

  /** Books the rewards at once, and shows them. Returns true if a display opens; only then `closeCallback` is called. */
  onProcessRewards(rewards: Rewards, options: RewardOptions | null = null): boolean {
    if (!rewards?.length) return false;
    const hasShown = wereFound(rewards);
    if (!options?.banUpdatePropModule) {
      EventManager.Instance.emit(EventEnum.PROP_REWARDS_CHANGED, rewards);
      this.updatePropModuleWithRewardList(rewards);
      this.updatePropModuleWithRewardList(options?.multRewards);
    }
    if (options?.banDisplayView || hasShown) return false;
    return this.showWhenQuiet(rewards, this.getPropDataListWithRewardList(rewards), options);
  }
  /**
   * Shows gains that were found in the server's lists because their own replies were lost. `map` is where the player earned them. Only the
   * code that handles lost requests may call this, since each gain is returned only once.
   */
  showFound(map: unknown): boolean {
    const gained = new pb.Reward({ PropInfos: PropModule.Instance.takeUnannounced() });
    const pieces = [pieceInventories.equipment, pieceInventories.runes].flatMap(
      (inventory): readonly BasePropData[] => inventory?.takeUnannounced() ?? [],
    );
    const Rewards = [gained];
    const records = [...this.getPropDataListWithReward(gained), ...pieces];
    markLate({ Rewards }, map);
    return records.length > 0 && this.showWhenQuiet(Rewards, records, null);
  }
  private showWhenQuiet(rewards: readonly pb.Reward[], records: readonly BasePropData[], options: RewardOptions | null): boolean {
    const allItemViewConfig = { ...options?.allItemViewConfig, autoRecyclePropData: true };
    const basicCloseCallback = (): void => void (this.queue.hasMore || checkVipLevel());
    const completed: DisplayOptions = { ...options, allItemViewConfig, basicCloseCallback };
    const show = (): boolean => {
      this.latestRewards = rewards;
      return options?.useTopTipView ? this.onShowRewardTopTipsView(records, completed) : this.onShowRewardDisplayView(records, completed);
    };
    if (isQuietFor(rewards)) return show();
    void untilQuietFor(rewards).then(() => show() || runCloseCallbacks(completed));
    return true;
  }
  /** Books rewards in the inventories without showing them. */
  updatePropModuleWithRewardList(rewards: Rewards): void {
    if (!rewards?.length) return;
    PropModule.Instance.updatePropWithRewardList(rewards);
    this.takePieces(rewards);
    MonsterModule.Instance.updatePropWithRewardList(rewards);
    if (rewards.some(bringsExperience)) services.TeamModule.onExperienceGained();
  }
  /** Books only the equipment and runes. */
  takePieces(rewards: readonly pb.Reward[]): void {
    for (const inventory of [pieceInventories.equipment, pieceInventories.runes]) inventory?.takeRewards(rewards);
  }

  // --- displays

  /** Whether another gain waits behind the current display. */
  get hasMoreToShow(): boolean {
    return this.queue.hasMore;
  }
  /** Opens the pop-up for these records. False if none of them is a gain. */
  onShowRewardDisplayView(records: readonly BasePropData[] | null | undefined, options: DisplayOptions = {}): boolean {
    if (!records?.some(record => options.showTotalCount || isGain(record))) return false;
    let unchecked = options.banNewHeroView ? [] : this.latestRewards;
    // Called when all items have appeared, and again when the pop-up closes.
    const enlistHeroes = (): void => {
      void this.checkRewardHerosWithRewards(unchecked);
      unchecked = [];
    };
    const closeCallback = (): void => {
      enlistHeroes();
      options.closeCallback?.();
    };
    this.queue.add(records, { ...options, closeCallback, finishCall: enlistHeroes });
    return true;
  }
  /** Shows these records as passing lines at the top. False if there are none. */
  onShowRewardTopTipsView(records: readonly BasePropData[] | null | undefined, options: DisplayOptions = {}): boolean {
    if (!records?.length) return false;
    void GameViewCtrl.Instance.showRewardTopTipsView(records, options).then(view => view || runCloseCallbacks(options));
    return true;
  }

  /** Lets rewards fly to their counters. `start` is a position on the map, or on the screen if `isOnMap` is false. */
  onPlayRewardAniWithRewardList(rewards: Rewards, start: Point | null = null, apply = true, isOnMap = true): void {
    if (apply) this.updatePropModuleWithRewardList(rewards);
    for (const { PropInfos } of rewards ?? [])
      for (const { PropID } of PropInfos) void CommonAnimationHelper.PlayRewardCollectEffect(PropID, undefined, start, isOnMap);
  }
  /** Lets rewards fly to their counters without booking them. */
  playFlyEffect(rewards: Rewards): void {
    this.onPlayRewardAniWithRewardList(rewards, null, false, false);
  }

  // --- new heroes

  async checkRewardHerosWithRewards(rewards: Rewards): Promise<void> {
    for (const reward of rewards ?? []) await this.checkRewardHeros(reward);
  }
  /** Adds new heroes to the team and presents them. A hero joins with the first clip. */
  async checkRewardHeros({ PropInfos }: pb.Reward): Promise<void> {
    const heroes = PropInfos.filter(isHeroClip).map(({ PropID }) => getUnitID(PropID));
    const fresh = RewardManager.GMNewHeroControl ? heroes : [...new Set(heroes)].filter(id => services.TeamModule.addRewardHero(id));
    if (fresh.length) await GameViewCtrl.Instance.showPubNewHeroView(fresh);
  }

  // --- drops of the world map

  /** Counts a drop at once, before the server confirms it. */
  updateUnSyncProp(drop: BasePropData | null | undefined): void {
    PropModule.Instance.updateUnSyncProp(drop);
  }
  getInsertMaxPropCount(id: number, _type: pb.PROP_TYPE, count: number): number {
    return PropModule.Instance.getInsertMaxPropCount(id, count);
  }
  /** Books drops that the server has confirmed. */
  async updateWorldSyncReward(rewards: Rewards): Promise<void> {
    // Books everything before presenting heroes: code that waits for this reply may spend the rewards right away.
    for (const reward of rewards ?? []) {
      PropModule.Instance.updateWorldSyncReward(reward);
      this.takePieces([reward]);
      MonsterModule.Instance.updatePropWithReward(reward);
    }
    await this.checkRewardHerosWithRewards(rewards);
  }
  /** Removes drops that the server has refused. */
  resetWorldSyncInfo(struckDown: ReadonlyMap<unknown, StruckDownDrops>): void {
    for (const drops of struckDown.values()) PropModule.Instance.resetWorldSyncInfo(drops);
  }
}
provide('RewardManager', () => RewardManager.Instance);

/** Whether all these rewards were already shown by `showFound`, before this late reply came. */
function wereFound(rewards: readonly pb.Reward[]): boolean {
  const found = rewards.flatMap(({ PropInfos, EquipmentPropInfos, RunePropInfos, UpdateTimeMS }) => [
    ...PropInfos.filter(({ DeltaCount }) => DeltaCount > 0).map(info => PropModule.Instance.wasFound(info, UpdateTimeMS)),
    ...EquipmentPropInfos.map(({ PID }) => pieceInventories.equipment?.wasFound(PID)),
    ...RunePropInfos.map(({ PID }) => pieceInventories.runes?.wasFound(PID)),
  ]);
  return found.length > 0 && found.every(Boolean);
}

const isGain = (record: BasePropData): boolean => record.getPropDetlaCount() > 0 || record.isRune() || record.isEquipment();

const bringsExperience = ({ PropInfos }: pb.Reward): boolean =>
  PropInfos.some(({ PropID, DeltaCount }) => PropID === pb.PROP_ID.PROP_ID_EXP && DeltaCount > 0);

const isHeroClip = ({ PropID }: pb.PropInfo): boolean =>
  PropConfigManager.Instance.getPropConfig(PropID)?.PropType === pb.PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP;

/** Allows offers of limited packs again, which wait while rewards are shown. */
export function releaseLimitPackages(): void {
  services.LimitPackageModule.needWait = false;
}

/** Celebrates a new VIP level, if the rewards have brought one. Offers of limited packs wait until then. */
function checkVipLevel(): void {
  void services.VipModule.tryShowVipLevelUpgradeView(releaseLimitPackages, (former, level) =>
    CommonSeqListViewFormsManager.Instance.add({
      viewFormName: ViewForms.VipLevelUpgradeView,
      showCall: () => void GameViewCtrl.Instance.showVipLevelUpgradeView(former, level),
      endBehaviour: releaseLimitPackages,
    }),
  );
}
