/*
 * Keeps the goddess's level, equipment and blessings in step with the server. A method that sends
 * a request awaits `ask`, leaves everything as it was if no reply comes, and otherwise passes the
 * reply to the data objects, the team or the rewards before it emits an event, so listeners read
 * the new state. Login registers the red dots and sends the first requests. Blessings need two
 * replies: the configurations first, then the player's own state.
 */
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GoddessBlessData } from './GoddessBlessData';
import type { GoddessBlessItemData } from './GoddessBlessItemData';
import { GODDESS_TYPE } from './GoddessConst';
import { GoddessEquipData } from './GoddessEquipData';
import { GoddessLevelData } from './GoddessLevelData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GODDNESS_LEVEL_UP_SUCCESS]: [];
    /**
     * Sent for an activation as well as for an upgrade; `blessID` is the blessing concerned.
     */
    [EventEnum.GODDNESS_BLESS_UPGRADE_SUCCESS]: [blessID: number];
    [EventEnum.GODDNESS_BLESS_RECRUIT_SUCCESS]: [];
    [EventEnum.GODDNESS_BLESS_EQUIP_SUCCESS]: [];
  }
}

const viewPaths: Partial<Record<number, string>> = {
  [GODDESS_TYPE.GODDESS_TYPE_EQUIPMENT]: 'System/Equipment/Prefabs/EquipMainView',
  [GODDESS_TYPE.GODDESS_TYPE_BLESS]: 'System/Goddess/Prefabs/Bless/GoddessBlessMainView',
  [GODDESS_TYPE.GODDESS_TYPE_RUNE]: 'System/Rune/Prefabs/RuneMainView',
};
const childDots = [
  RedDotEnum.RED_DOT_TYPE_GODDESS_LEVEL_UP,
  RedDotEnum.RED_DOT_TYPE_GODDESS_HIGHER_EQUIP,
  RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_TAB,
  RedDotEnum.RED_DOT_TYPE_GODDESS_BLESS,
  RedDotEnum.RED_DOT_TYPE_REFINE_EQUIPMENT,
];

/** The goddess, who strengthens all heroes by her level, her equipment and her blessings. */
export class GoddessModule extends BaseModule<GoddessModule>() {
  readonly EquipData = new GoddessEquipData();
  readonly LevelData = new GoddessLevelData();
  readonly BlessData = new GoddessBlessData();
  /**
   * Becomes true when the red dot is raised for an unvisited page, and stays true. It lets
   * clearBlessRedPoint return early if the dot was never raised, for example while the feature is
   * locked.
   */
  private isBlessDotRaised = false;

  onLoginSuccess(): void {
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_REFINE_EQUIPMENT);
    for (const dot of childDots) RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_GODDESS, dot);
    this.EquipData.initRedPoint();
    this.EquipData.initEquipLimitLevel();
    this.LevelData.initStageMap();
    // Neither request is awaited, so login goes on at once and the data fills in when the replies
    // arrive.
    void this.getGoddessInfo();
    void this.getUserGoddessBlessingConfReq();
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropChanged, this);
  }
  onGameStart(): void {}

  getViewPath(type: number): string | undefined {
    return viewPaths[type];
  }
  /** The row of the active resonance. Only the first condition of each row is checked. */
  getCurrentActiveResonceConfig(): ConfigRow<'GoddessResonance'> | undefined {
    const counts = this.EquipData.getResonceDataMap();
    // A quality that is missing from the map counts as -1, so it fails even a condition whose
    // Count is 0. A row without conditions is never met.
    const isMet = (condition?: pb.GoddessResonanceCondition) => !!condition && (counts.get(condition.PropQuality) ?? -1) >= condition.Count;
    // The first match in table order wins. If rows for one quality ask for 6, 4 and 2 in that
    // order and the player has 5, the row for 4 is returned; in the reverse order, the row for 2
    // would hide it.
    return ConfigModule.getConfigAry('GoddessResonance')?.find(row => isMet(row.Conditions.at(0)));
  }
  setLockState(pid: number, isLock: boolean): void {
    this.EquipData.setLockState(pid, isLock);
  }

  // --- level and equipment

  async getGoddessInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetGoddessBuildingInfoReq());
    if (!reply) return;
    this.take(reply.GoddessBuildingInfo);
    this.checkRedPoint();
  }
  async goddessUpgradeReq(GoddessLevel: number, GoddessStage: number): Promise<void> {
    const reply = await this.ask(new pb.GoddessUpgradeReq({ GoddessLevel, GoddessStage }));
    if (!reply) return;
    TaskCenterModule.Instance.upgradeGoddessTimes();
    // Must be read before `take`, which gives LevelData the new power.
    const power = this.LevelData.getPower();
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    this.take(reply.GoddessBuildingInfo);
    services.TeamModule.updateHeroInfo(reply.ChangeHeroInfo);
    EventManager.Instance.emit(EventEnum.GODDNESS_LEVEL_UP_SUCCESS);
    // The message appears only if the power stayed the same: 1200 before and after shows it, 1200
    // and then 1260 does not. A reply without building info shows none either.
    if (power === reply.GoddessBuildingInfo?.Power) tell(languages.common_level_up_success);
    this.LevelData.checkRedPoint();
  }
  private take(info: pb.GoddessBuildingInfo | null): void {
    // Missing info is passed on as no level info and a power of 0, while EquipData receives the
    // null itself.
    this.LevelData.init(info?.GoddessLevelInfo, info?.Power ?? 0);
    this.EquipData.init(info);
  }
  private onPropChanged(prop: BasePropData): void {
    this.LevelData.onConsumeChanged(prop.getPropID());
  }

  // --- blessings

  /** Fetches the level, attributes and costs of each blessing. */
  async getUserGoddessBlessingConfReq(): Promise<void> {
    const reply = await this.ask(new pb.GetUserGoddessBlessingConfigReq());
    if (reply) this.BlessData.initConfigs(reply.Configs);
  }
  /** Fetches which blessings are active and which one is equipped. */
  async getGoddessBlessingInfoReq(): Promise<void> {
    // The request at login may have failed.
    if (!this.BlessData.getTotalBlessCount()) await this.getUserGoddessBlessingConfReq();
    // Sent even if the configurations are still absent, because the fetch above ends quietly when
    // it gets no reply.
    const reply = await this.ask(new pb.GetGoddessBlessingInfoReq());
    if (reply) this.BlessData.init(reply.GoddessBlessingInfo);
  }
  /**
   * Waits for a refresh first. If that request fails, the result is what BlessData already holds,
   * which may be out of date.
   */
  async getGoddessBlessingMap(): Promise<ReadonlyMap<number, GoddessBlessItemData> | undefined> {
    await this.getGoddessBlessingInfoReq();
    return this.BlessData.getBlessMaps();
  }
  async goddessBlessSummonReq(Count: number): Promise<void> {
    const reply = await this.ask(new pb.GoddessBlessingSummonReq({ Count }));
    if (!reply) return;
    TaskCenterModule.Instance.updateGoddessBlessingSummon();
    // No blessing data is written here: the fragments go through RewardManager, and listeners get
    // an event without a payload.
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    EventManager.Instance.emit(EventEnum.GODDNESS_BLESS_RECRUIT_SUCCESS);
  }
  async goddessBlessUpgradeReq(isActivation: boolean, GoddessBlessID: number): Promise<void> {
    const reply = await this.ask(new pb.GoddessBlessingUpgradeReq({ GoddessBlessID }));
    if (!reply) return;
    const { BlessData } = this;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    services.TeamModule.updateHeroInfo(reply.ChangeHeroInfo);
    // The caller decides between the two cases. An activation needs the id beside the
    // configuration, while an update takes the configuration alone.
    if (isActivation) BlessData.activeBlessData(GoddessBlessID, reply.Config);
    else BlessData.updateBlessData(reply.Config);
    BlessData.setBlessPower(reply.Power);
    EventManager.Instance.emit(EventEnum.GODDNESS_BLESS_UPGRADE_SUCCESS, GoddessBlessID);
    // Comes after activeBlessData, so that the success window is given the blessing in its
    // activated state.
    if (isActivation) void GameViewCtrl.Instance.showGoddessBlessActiveSuccessView(BlessData.getBlessItemData(GoddessBlessID));
  }
  /** Equips a blessing; 0 removes the equipped one. */
  async goddessBlessEquipReq(GoddessBlessID: number): Promise<void> {
    const reply = await this.ask(new pb.GoddessBlessingEquipReq({ GoddessBlessID }));
    if (!reply) return;
    const { BlessData } = this;
    // Compares the old power with the new one, so it has to stand before setBlessPower; afterwards
    // the two would be equal each time.
    if (BlessData.getBlessPower() === reply.Power)
      tell(GoddessBlessID ? languages.common_tip_pick_success : languages.common_tip_pick_down_success);
    BlessData.setBlessPower(reply.Power);
    BlessData.setEquipBlessID(GoddessBlessID);
    services.TeamModule.updateHeroInfo(reply.ChangeHeroInfo);
    EventManager.Instance.emit(EventEnum.GODDNESS_BLESS_EQUIP_SUCCESS);
  }

  override async readAnew(): Promise<void> {
    // Remembered before the requests, because getGoddessInfo refills LevelData.
    const { title } = this.LevelData;
    await Promise.all([this.getGoddessInfo(), this.getUserGoddessBlessingConfReq()]);
    // Waits for the configurations above; started beside them, it could find no blessings yet and
    // request the configurations a second time.
    await this.getGoddessBlessingInfoReq();
    if (title !== this.LevelData.title) EventManager.Instance.emit(EventEnum.GODDNESS_LEVEL_UP_SUCCESS);
    // All windows of blessings redraw on this event.
    EventManager.Instance.emit(EventEnum.GODDNESS_BLESS_RECRUIT_SUCCESS);
  }

  // --- red dots

  checkRedPoint(): void {
    this.LevelData.checkRedPoint();
    this.initBlessRedPoint();
  }
  /** Lights the red dot until the player has visited the page of blessings once. */
  initBlessRedPoint(): void {
    // While the feature is locked, neither the dot nor the flag is touched, so this has to run
    // again after the unlock for the dot to appear.
    if (!services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GODDESS_BLESS)) return;
    // A stored 0 or no number means that the page is new, which becomes a count of 1. After
    // clearBlessRedPoint has stored 1, the count is 0.
    const isNew = !StorageManager.Instance.getNumberWithUID(StorageKey.GODDESS_BLESS_TIP);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_GODDESS_BLESS, Number(isNew));
    this.isBlessDotRaised ||= isNew;
  }
  clearBlessRedPoint(): void {
    if (!this.isBlessDotRaised) return;
    StorageManager.Instance.setNumberWithUID(StorageKey.GODDESS_BLESS_TIP, 1);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_GODDESS_BLESS, 0);
  }
}
