/*
 * Connects the server's equipment messages with the local records, the red dots and the event bus.
 * A request method sends its message and writes to the shared `Data` once a usable reply is there;
 * red dot checks, events and toasts follow where the action has them. That order matters, because
 * those checks look at the records that the reply has just changed. Putting pieces on is also
 * guarded by a flag, so that one such request runs at a time. At the end the module is registered
 * as a service and as the inventory for equipment.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { TeamModule } from '#heroes/team/TeamModule';
import { registerPieceInventory } from '#items/contracts';
import { PropUtils } from '#items/records/PropUtils';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DismantleSource } from '../dismantle/DismantleView';
import { BetterPieces, isLimitWearEquip } from './BetterPieces';
import { EquipmentData } from './EquipmentData';
import type { EquipPropData } from './EquipPropData';
import { GODDESS } from './positions';
import { largestOf, suitState } from './suits';

/**
 * This only extends the type of the service list. The value behind the key comes from the
 * `provide` call near the end, so the two names must stay the same.
 */
declare module '#framework/services' {
  interface Services {
    EquipmentModule: EquipmentModule;
  }
}

/**
 * Each event maps to the tuple of arguments that goes with it; an empty tuple means that it is
 * emitted without any.
 */
declare module '#framework/bus/Events' {
  interface Events {
    /** Pieces were put on the goddess or a hero. */
    [EventEnum.EQUIPMENT_PICK_UP_SUCCESS]: [pids: readonly number[]];
    [EventEnum.GODDESS_EQUIPMENT_EQUIP_SUCCESS]: [pids: readonly number[]];
    /**
     * Carries the wearer as well as the pieces, since it can be any hero. The goddess's event
     * needs only the pieces.
     */
    [EventEnum.HERO_EQUIPMENT_EQUIP_SUCCESS]: [worn: { heroID: number; pidList: readonly number[] }];
    [EventEnum.EQUIPMENT_PLAY_GODDESS_EFFECT]: [];
    /** `pid` is undefined if all pieces were identified at once. */
    [EventEnum.EQUIPMENT_IDENTIFY_SUCCESS]: [pid?: number];
    [EventEnum.EQUIPMENT_DISMANTLE_SUCCESS]: [pid: number];
    [EventEnum.EQUIPMENT_ONE_KEY_DISMANTLE_SUCCESS]: [pids: readonly number[]];
    [EventEnum.EQUIPMENT_LOCK]: [pid: number];
  }
}

const logger = new Logger('EquipmentModule');
/**
 * Formats the quality into the key, so that each quality keeps a stored toggle of its own.
 */
const toggleKey = (quality: number): string => Formatter.formatText(StorageKey.EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_TOGGLE, quality);

/** The player's equipment. Sends the requests to load, wear, identify, dismantle and lock it. */
export class EquipmentModule extends BaseModule<EquipmentModule>() implements DismantleSource {
  readonly Data = new EquipmentData();
  readonly isLimitWearEquip = isLimitWearEquip;
  /**
   * Field initialisers run from top to bottom, so `Data` has to stay above this line; otherwise
   * `BetterPieces` would be given undefined.
   */
  private readonly better = new BetterPieces(this.Data);
  /**
   * True from just before a wear request is sent until its reply has been applied or it has
   * failed.
   */
  private isWearPending = false;

  onLoginSuccess(): void {
    this.Data.init();
  }
  onGameStart(): void {
    // Only a rise counts: from 10 to 11 the red dots are worked out again, while an equal or lower
    // level does nothing.
    TeamModule.Instance.Data.TeamLevel.addListener((level, former) => level > former && this.better.initEquipRedPoint());
  }

  // --- loading

  /** Fetches all pieces if they are outdated. Returns false if that fails. */
  async reqEquipmentPropInfo(): Promise<boolean> {
    const PropCategory = pb.PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    const PropType = pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT;
    // The request goes out only if `getInitedEquips` returns something falsy. Callers that need
    // fresh data regardless use `getEquipmentMap`.
    return this.Data.getInitedEquips() || this.load(() => new pb.GetPropInfoReq({ PropCategory, PropType }));
  }
  async getEquipData(type: pb.PROP_TYPE): Promise<readonly EquipPropData[] | undefined> {
    // Undefined means that loading failed, so callers can tell that apart from a list without
    // pieces.
    return (await this.reqEquipmentPropInfo()) ? this.Data.getEquipDatasByPropType(type) : undefined;
  }
  /** Fetches all pieces, even if they are up to date. */
  async getEquipmentMap(): Promise<ReadonlyMap<number, EquipPropData> | undefined> {
    const isLoaded = await this.load(() => new pb.GetBagPagePropInfoReq({ BagPageType: pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_EQUIPMENT }));
    return isLoaded ? this.Data.getEquipPropDataMap() : undefined;
  }
  takeAll(infos: readonly pb.EquipmentPropInfo[]): void {
    // The records come first, because the red dots are then worked out from the pieces that have
    // just been stored.
    this.Data.initEquipmentPropDataMap(infos);
    this.better.initTotalRedPoints();
  }
  /** Adds the pieces of rewards. Lights the red dot if one of them is better than the goddess's. */
  takeRewards(rewards: readonly pb.Reward[]): void {
    // The filter keeps the pieces that are meant for the goddess. Pieces for heroes are stored
    // too, but don't take part in this comparison.
    this.better.markIfBetter(this.Data.updateEquipWithRewardList(rewards).filter(piece => piece.getHeroID() === GODDESS));
  }
  /** Removes a piece that another request has used up. */
  subEquipment(pid: number): void {
    this.Data.deleteEquipPropData(pid);
  }
  /**
   * Shared by both ways of loading: their replies differ in type, but both carry
   * `EquipmentPropInfos`. The request is passed as a function, so it is built only when the fetch
   * actually runs. Without a reply the fetch yields undefined instead of a list.
   */
  private load(request: () => Request<pb.GetPropInfoRsp | pb.GetBagPagePropInfoRsp>): Promise<boolean> {
    const fetch = async () => (await this.ask(request()))?.EquipmentPropInfos;
    return this.Data.records.load(fetch, infos => this.takeAll(infos));
  }
  /**
   * Uses `getEquipmentMap`, because `reqEquipmentPropInfo` would skip the request while the
   * records count as loaded. Both requests run side by side, and the promise resolves when both
   * are done.
   */
  override async readAnew(): Promise<void> {
    // The goddess's own data also contains the pieces that she wears.
    await Promise.all([this.getEquipmentMap(), GoddessModule.Instance.getGoddessInfo()]);
  }

  // --- wearing

  /** The ids of the pieces to wear: for each slot the strongest one, if it is stronger than the worn piece. */
  getOneKeyEquipList(heroID = GODDESS): number[] {
    return this.better.getOneKeyEquipList(heroID);
  }
  getHeroEquipWearedData(heroID: number): Map<pb.EQUIPMENT_POS, EquipPropData> {
    return this.Data.getHeroEquipWearedData(heroID);
  }
  getGoddessEquipWearedData(): Map<pb.EQUIPMENT_POS, EquipPropData> {
    return this.Data.getGoddessEquipWearedData();
  }
  getHeroEquipWearedDataByPos(heroID: number, position: pb.EQUIPMENT_POS): EquipPropData | undefined {
    return this.Data.getHeroEquipWearedDataByPos(heroID, position);
  }
  equipGoddessEquipment(pids: readonly number[]): Promise<boolean> {
    return this.onEquipPickUpReq(pids, GODDESS);
  }
  async equipHeroEquipment(pids: readonly number[], heroID: number): Promise<boolean> {
    // Zero stands for the goddess, so it is refused here along with negative ids. A wrong id can't
    // put a hero's pieces on her by this path.
    if (heroID > 0) return this.onEquipPickUpReq(pids, heroID);
    logger.error(`equipment can't go to the hero ${heroID}`);
    return false;
  }
  /** Puts pieces on the goddess or a hero. Returns false if that fails. */
  async onEquipPickUpReq(pids: readonly number[], heroID = GODDESS): Promise<boolean> {
    // The input checks come before the test for a pending request, so bad input gets its toast
    // even while another request is running.
    if (!pids.length) return failed('请选择要穿戴的装备');
    if (heroID < 0) return failed('无效的英雄ID');
    // The goddess isn't a hero of the team, so the ownership test is skipped for her.
    if (heroID !== GODDESS && !TeamModule.Instance.Data.isOwnHero(heroID)) {
      tell(languages.daemon_no_own_hero);
      return false;
    }
    // A second call during a running request is dropped without a toast and isn't queued. Callers
    // get the same false as for a failure.
    if (this.isWearPending) return false;
    this.isWearPending = true;
    try {
      // The first entry names the wearer, the others are pieces.
      const reply = await this.sendReq(new pb.PickUpEquipmentReq({ PIDList: [heroID, ...pids] }));
      // Without a reply there is no message to show, so this returns quietly. A reply that reports
      // an error goes through `failed` below.
      if (!reply) return false;
      // The `||` also replaces an empty message, so the toast always has some text.
      if (!this.isValidRsp(reply)) return failed(reply.Head?.Msg || '装备穿戴失败');
      this.onWorn(reply, pids, heroID);
      return true;
    } catch (error) {
      return failed('网络错误，请重试', error);
    } finally {
      // Runs on every way out of the block, including the early returns. If the flag stayed set,
      // no piece could be put on any more.
      this.isWearPending = false;
    }
  }
  /** Marks pieces as worn by the goddess or a hero. */
  updateEquipmentHeroID(pids: readonly number[], heroID: number): void {
    // Builds the same kind of change that the server sends, so both go through `change`. No
    // position is given, so the pieces keep theirs.
    for (const PID of pids) this.change(new pb.EquipmentChange({ PID, HeroID: heroID, IsEquipped: true }));
  }
  /**
   * Applies one change to the local records. An id that isn't held is logged and otherwise
   * skipped, so the remaining changes of a reply are still applied.
   */
  private change({ PID, HeroID, IsEquipped, Position }: pb.EquipmentChange): void {
    const piece = this.Data.getEquipPropData(PID);
    if (!piece) logger.warn(`the piece ${PID} has changed, but isn't held`);
    piece?.setHeroID(HeroID);
    piece?.setIsWear(IsEquipped);
    // A missing position and zero both count as "not given" and leave the old position in place.
    // Real positions start at 1.
    if (Position) piece?.setPosition(Position);
    this.Data.records.touch();
  }
  private onWorn(
    { EquipmentChanges, ChangeHeroInfo, GoddessBuildingInfo }: pb.PickUpEquipmentRsp,
    pids: readonly number[],
    heroID: number,
  ) {
    const bus = EventManager.Instance;
    const goddess = GoddessModule.Instance.EquipData;
    // The server's own list of changes takes precedence, as it can also name pieces that weren't
    // requested. Only if it is empty are the requested pieces marked as worn by the requested
    // wearer.
    for (const change of EquipmentChanges) this.change(change);
    if (!EquipmentChanges.length) this.updateEquipmentHeroID(pids, heroID);
    TeamModule.Instance.updateHeroInfo(ChangeHeroInfo);
    if (GoddessBuildingInfo) {
      // The gain has to be computed before `init` takes over the new info, since it compares
      // against the power held so far. From 1000 to 1200 it is 200 and the effect plays; at 0 a
      // toast appears instead; a loss shows neither.
      const gain = GoddessBuildingInfo.Power - goddess.getGoddessPower();
      if (heroID === GODDESS) goddess.init(GoddessBuildingInfo);
      if (gain > 0) bus.emit(EventEnum.EQUIPMENT_PLAY_GODDESS_EFFECT);
      if (gain === 0) tell(languages.common_tip_pick_success);
    }
    this.better.equipWearCheckRedPoint(pids);
    // Sent for every wearer, followed by one event that is specific to the goddess or to heroes.
    // The records are already updated at this point, so listeners can read them.
    bus.emit(EventEnum.EQUIPMENT_PICK_UP_SUCCESS, pids);
    if (heroID === GODDESS) bus.emit(EventEnum.GODDESS_EQUIPMENT_EQUIP_SUCCESS, pids);
    else bus.emit(EventEnum.HERO_EQUIPMENT_EQUIP_SUCCESS, { heroID, pidList: pids });
    // Has to stay behind `goddess.init`, because the set counts are read from the goddess's data.
    this.checkEquipSuit(pids);
  }
  private checkEquipSuit(pids: readonly number[]): void {
    // The Set makes sure that a set is announced once, even if several of the new pieces belong to
    // it. Pieces that aren't held add nothing.
    const sets = new Set(pids.flatMap(pid => this.Data.getEquipPropData(pid)?.getEquipmentSetIDs() ?? []));
    // Keeps the highest tier reached for each set. With tiers at 2, 4 and 6 pieces and 5 worn, the
    // tiers 2 and 4 are reached, so `count` is 4 and the toast ends in "(4/4)". A set without a
    // reached tier gives 0 and is filtered out.
    const active = [...sets].map(id => ({ id, count: largestOf(suitState(id, true)?.reached ?? []) })).filter(({ count }) => count);
    for (const { id, count } of active) tell(languages.equip_suit_active_tip, `${PropUtils.getEquipSuitName(id)}(${count}/${count})`);
    // One effect is enough, however many sets were announced.
    if (active.length) EventManager.Instance.emit(EventEnum.EQUIPMENT_PLAY_GODDESS_EFFECT);
  }

  // --- identifying and locking

  async onEquipIdentlyReq(PID: number): Promise<void> {
    const reply = await this.ask(new pb.IdentifyEquipmentReq({ PID }));
    if (!reply) return;
    const piece = this.Data.updateEquipmentPropData(reply.EquipmentPropInfo);
    // The comparison needs the identified version of the piece, so it uses what the update
    // returned and not an earlier record.
    if (piece) this.better.markIfBetter([piece]);
    EventManager.Instance.emit(EventEnum.EQUIPMENT_IDENTIFY_SUCCESS, PID);
  }
  async onEquipOneKeyIdentlyReq(): Promise<void> {
    const reply = await this.ask(new pb.BatchIdentifyEquipmentReq({ IsAll: true }));
    // No reply and a reply without pieces both give an empty list, and both end in the tip below.
    const pieces = reply ? this.Data.updateEquipmentPropDatas(reply.EquipmentPropInfos) : [];
    this.better.markIfBetter(pieces);
    if (pieces.length) EventManager.Instance.emit(EventEnum.EQUIPMENT_IDENTIFY_SUCCESS);
    else tell(languages.equip_cant_identity_tip);
  }
  async onEquipLockReq(PID: number, IsLock: boolean): Promise<void> {
    // The lock changes locally only after the server has answered. Without a reply the old state
    // stays and no event is sent.
    if (!(await this.ask(new pb.LockEquipmentReq({ PID, IsLock })))) return;
    this.Data.setLockState(PID, IsLock);
    // The goddess's module keeps lock states of its own, so both have to be set before listeners
    // hear of the change.
    GoddessModule.Instance.setLockState(PID, IsLock);
    EventManager.Instance.emit(EventEnum.EQUIPMENT_LOCK, PID);
    tell(IsLock ? languages.common_tip_lock_success : languages.common_tip_unlock_success);
  }

  // --- dismantling

  async onEquipDecomposeReq(pid: number): Promise<void> {
    if (await this.dismantle([pid])) EventManager.Instance.emit(EventEnum.EQUIPMENT_DISMANTLE_SUCCESS, pid);
  }
  async onOneKeyDecomposeReq(pids: readonly number[]): Promise<void> {
    if (await this.dismantle(pids)) EventManager.Instance.emit(EventEnum.EQUIPMENT_ONE_KEY_DISMANTLE_SUCCESS, pids);
  }
  /**
   * The shared part of dismantling one or many pieces. It sends no event of its own: the callers
   * do that after a result of true, each with its own event.
   */
  private async dismantle(pids: readonly number[]): Promise<boolean> {
    const reply = await this.ask(new pb.DismantleEquipmentReq({ PIDs: [...pids] }));
    if (!reply) return false;
    TaskCenterModule.Instance.updateDismantleEquipNum(pids.length);
    RewardManager.Instance.onProcessRewards(reply.Rewards, { useTopTipView: true });
    // The positions have to be collected before the pieces are deleted, since the lookup finds
    // nothing afterwards. Two pieces for position 3 lead to a single entry.
    const positions = new Set(pids.flatMap(pid => this.Data.getEquipPropData(pid)?.getPosition() ?? []));
    for (const pid of pids) this.Data.deleteEquipPropData(pid);
    this.better.equipDismatleCheckRedPoint(positions);
    return true;
  }
  getDatasByQualitys(qualities: readonly pb.PROP_QUALITY[]): number[] {
    return this.Data.getEquipsByQualitys(qualities);
  }
  getDecomposeTip(): string {
    return languages.equip_tip_decompose;
  }
  onOneKeyNotExistTip(): void {
    tell(languages.equip_onekey_not_exist_tip);
  }
  onSelectQualityTabTip(): void {
    tell(languages.equip_select_quality_tab_tip);
  }

  // --- the last selection in the window that dismantles many pieces

  isSelectedLast(quality: pb.PROP_QUALITY): boolean {
    return StorageManager.Instance.getBooleanWithUID(toggleKey(quality));
  }
  setIsSelectedLastQuality(isSelected: boolean, quality: pb.PROP_QUALITY): void {
    StorageManager.Instance.setBooleanWithUID(toggleKey(quality), isSelected);
  }
  /** Index of the last selection in the list of positions. */
  isSelectedLastEquipPos(): number {
    // If nothing has been stored yet, this falls back to 0, the first entry of the list.
    return StorageManager.Instance.getNumberWithUID(StorageKey.EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_POS) ?? 0;
  }
  setSelectedLastEquipPos(index: number): void {
    StorageManager.Instance.setNumberWithUID(StorageKey.EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_POS, index);
  }
  /** Index of the last selection in the list of levels. */
  isSelectedLastEquipLevel(): number {
    return StorageManager.Instance.getNumberWithUID(StorageKey.EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_LEVEL) ?? 0;
  }
  setSelectedLastEquipLevel(index: number): void {
    StorageManager.Instance.setNumberWithUID(StorageKey.EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_LEVEL, index);
  }
}
// Passes a function and not the instance, so this statement doesn't access `Instance` itself while
// the file loads.
provide('EquipmentModule', () => EquipmentModule.Instance);

registerPieceInventory('equipment', {
  // A getter, so that each access asks for the current map. A plain property would keep the one
  // from the time of registration.
  get records() {
    return EquipmentModule.Instance.Data.getEquipPropDataMap();
  },
  takeRewards: rewards => EquipmentModule.Instance.takeRewards(rewards),
  takeUnannounced: () => EquipmentModule.Instance.Data.records.takeUnannounced(),
  wasFound: pid => EquipmentModule.Instance.Data.records.wasFound(pid),
  // Pages fetched elsewhere take the same path as the module's own loading, so the red dots are
  // worked out again for them too.
  takePage: reply => EquipmentModule.Instance.takeAll(reply.EquipmentPropInfos),
  showDismantle: isGoddess =>
    void GameViewCtrl.Instance.showBagOnekeyEquipDismentView(EquipmentModule.Instance, pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_EQUIPMENT, isGoddess),
  identifyAll: () => EquipmentModule.Instance.onEquipOneKeyIdentlyReq(),
});

/**
 * Logs the cause, shows the toast and returns false, so that a caller can report and leave in one
 * statement. Without a separate cause the toast's text is logged.
 */
function failed(toast: string, cause: unknown = toast): false {
  logger.error('equipment was not put on:', cause);
  tell(toast);
  return false;
}
