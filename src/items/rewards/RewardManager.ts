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
import { keepers } from '../contracts';
import { MonsterModule } from '../props/MonsterModule';
import { PropModule, type StruckDownDrops } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';
import { PropConfigManager } from '../records/PropConfigManager';
import { DisplaysInTurn } from './DisplaysInTurn';
import { isQuietFor, untilQuietFor } from './quietMoment';
import { type DisplayOptions, type RewardOptions, tellClosed } from './RewardOptions';
import { RewardShortcuts } from './RewardShortcuts';

declare module '#framework/services' {
  interface Services {
    RewardManager: RewardManager;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    /** Sent before the rewards are taken. */
    [EventEnum.PROP_REWARDS_CHANGED]: [rewards: readonly pb.Reward[]];
  }
}

export type Rewards = readonly pb.Reward[] | null | undefined;

/** Takes rewards into the inventories and shows them. All that the server gives and takes comes through here. */
export class RewardManager extends RewardShortcuts {
  /** For testers: every hero counts as new, and none is enlisted. */
  static GMNewHeroControl = false;

  private latest: readonly pb.Reward[] = [];
  private readonly displays = new DisplaysInTurn();

  /** Takes the rewards at once, and shows them. True when a display opens: then, and only then, `closeCallback` will be called. */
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
   * Shows the gains since the last time that are in the server's lists, but of which no answer has told. `map` is where the player earned
   * them. Only the code that follows up lost requests calls this; whoever else reads those lists leaves it to that.
   */
  showFound(map: unknown): boolean {
    const gained = new pb.Reward({ PropInfos: PropModule.Instance.takeUntold() });
    const pieces = [keepers.equipment, keepers.runes].flatMap((keeper): readonly BasePropData[] => keeper?.takeUntold() ?? []);
    const Rewards = [gained];
    const records = [...this.getPropDataListWithReward(gained), ...pieces];
    markLate({ Rewards }, map);
    return records.length > 0 && this.showWhenQuiet(Rewards, records, null);
  }
  private showWhenQuiet(rewards: readonly pb.Reward[], records: readonly BasePropData[], options: RewardOptions | null): boolean {
    const allItemViewConfig = { ...options?.allItemViewConfig, autoRecyclePropData: true };
    const basicCloseCallback = (): void => void (this.displays.hasMore || checkVipLevel());
    const completed: DisplayOptions = { ...options, allItemViewConfig, basicCloseCallback };
    const show = (): boolean => {
      this.latest = rewards;
      return options?.useTopTipView ? this.onShowRewardTopTipsView(records, completed) : this.onShowRewardDisplayView(records, completed);
    };
    if (isQuietFor(rewards)) return show();
    void untilQuietFor(rewards).then(() => show() || tellClosed(completed));
    return true;
  }
  updatePropModuleWithRewardList(rewards: Rewards): void {
    if (!rewards?.length) return;
    PropModule.Instance.updatePropWithRewardList(rewards);
    for (const keeper of [keepers.equipment, keepers.runes]) keeper?.takeRewards(rewards);
    MonsterModule.Instance.updatePropWithRewardList(rewards);
  }

  // --- displays

  /** True when another gain follows the one on display. */
  get hasMoreToShow(): boolean {
    return this.displays.hasMore;
  }
  /** Shows the records. False when nothing was gained. */
  onShowRewardDisplayView(records: readonly BasePropData[] | null | undefined, options: DisplayOptions = {}): boolean {
    if (!records?.some(record => options.showTotalCount || isGain(record))) return false;
    let unchecked = options.banNewHeroView ? [] : this.latest;
    // Called when the pop-up has shown all it has, or closes.
    const enlistHeroes = (): void => {
      void this.checkRewardHerosWithRewards(unchecked);
      unchecked = [];
    };
    const closeCallback = (): void => {
      enlistHeroes();
      options.closeCallback?.();
    };
    this.displays.add(records, { ...options, closeCallback, finishCall: enlistHeroes });
    return true;
  }
  onShowRewardTopTipsView(records: readonly BasePropData[] | null | undefined, options: DisplayOptions = {}): boolean {
    if (!records?.length) return false;
    void GameViewCtrl.Instance.showRewardTopTipsView(records, options).then(view => view || tellClosed(options));
    return true;
  }

  /** Lets rewards fly to their counters. `start` is a place on the map, or without `isOnMap` one of the interface. */
  onPlayRewardAniWithRewardList(rewards: Rewards, start: Point | null = null, apply = true, isOnMap = true): void {
    if (apply) this.updatePropModuleWithRewardList(rewards);
    for (const { PropInfos } of rewards ?? [])
      for (const { PropID } of PropInfos) void CommonAnimationHelper.PlayRewardCollectEffect(PropID, undefined, start, isOnMap);
  }
  playFlyEffect(rewards: Rewards): void {
    this.onPlayRewardAniWithRewardList(rewards, null, false, false);
  }

  // --- new heroes

  async checkRewardHerosWithRewards(rewards: Rewards): Promise<void> {
    for (const reward of rewards ?? []) await this.checkRewardHeros(reward);
  }
  /** Reveals new heroes. The first clip of a hero brings the hero. */
  async checkRewardHeros({ PropInfos }: pb.Reward): Promise<void> {
    const heroes = PropInfos.filter(isHeroClip).map(({ PropID }) => getUnitID(PropID));
    const fresh = RewardManager.GMNewHeroControl ? heroes : [...new Set(heroes)].filter(id => services.TeamModule.addRewardHero(id));
    if (fresh.length) await GameViewCtrl.Instance.showPubNewHeroView(fresh);
  }

  // --- drops of the world map

  updateUnSyncProp(drop: BasePropData | null | undefined): void {
    PropModule.Instance.updateUnSyncProp(drop);
  }
  getInsertMaxPropCount(id: number, _type: pb.PROP_TYPE, count: number): number {
    return PropModule.Instance.getInsertMaxPropCount(id, count);
  }
  async updateWorldSyncReward(rewards: Rewards): Promise<void> {
    // All are booked before any hero is revealed: the request that waited for this reply may spend them right away.
    for (const reward of rewards ?? []) {
      PropModule.Instance.updateWorldSyncReward(reward);
      keepers.equipment?.takeRewards([reward]);
      keepers.runes?.takeRewards([reward]);
      MonsterModule.Instance.updatePropWithReward(reward);
    }
    await this.checkRewardHerosWithRewards(rewards);
  }
  resetWorldSyncInfo(struckDown: ReadonlyMap<unknown, StruckDownDrops>): void {
    for (const drops of struckDown.values()) PropModule.Instance.resetWorldSyncInfo(drops);
  }
}
provide('RewardManager', () => RewardManager.Instance);

/** Whether these rewards were found in the server's lists and shown then. This is their own answer, which comes late. */
function wereFound(rewards: readonly pb.Reward[]): boolean {
  const found = rewards.flatMap(({ PropInfos, EquipmentPropInfos, RunePropInfos, UpdateTimeMS }) => [
    ...PropInfos.filter(({ DeltaCount }) => DeltaCount > 0).map(info => PropModule.Instance.wasFound(info, UpdateTimeMS)),
    ...EquipmentPropInfos.map(({ PID }) => keepers.equipment?.wasFound(PID)),
    ...RunePropInfos.map(({ PID }) => keepers.runes?.wasFound(PID)),
  ]);
  return found.length > 0 && found.every(Boolean);
}

const isGain = (record: BasePropData): boolean => record.getPropDetlaCount() > 0 || record.isRune() || record.isEquipment();

const isHeroClip = ({ PropID }: pb.PropInfo): boolean =>
  PropConfigManager.Instance.getPropConfig(PropID)?.PropType === pb.PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP;

/** Lets offers of limited packs come, which wait while rewards are shown. */
export function releaseLimitPackages(): void {
  services.LimitPackageModule.needWait = false;
}

/** Celebrates a higher rank as a noble, if the rewards have brought one. Offers wait until then. */
function checkVipLevel(): void {
  void services.VipModule.tryShowVipLevelUpgradeView(releaseLimitPackages, (former, level) =>
    CommonSeqListViewFormsManager.Instance.add({
      viewFormName: ViewForms.VipLevelUpgradeView,
      showCall: () => void GameViewCtrl.Instance.showVipLevelUpgradeView(former, level),
      endBehaviour: releaseLimitPackages,
    }),
  );
}
