/*
 * Keeps the player's runes and pages in step with the server and answers questions about them.
 * Wearing, locking, composing and dismantling share one order: send the request, stop if there is
 * no reply, change Data, and emit an event last, so that listeners find the new state. Runes are
 * loaded before pages, because pages refer to them by id. The end of the code offers the same data
 * to the bag as the inventory named 'runes'.
 */
import { EventManager } from '#framework/bus/EventManager';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { provide } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { BagModule } from '#items/bag/BagModule';
import { registerPieceInventory } from '#items/contracts';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DismantleSource } from '../dismantle/DismantleView';
import { RuneConst } from './RuneConst';
import { RuneData } from './RuneData';
import { latticeDot, lowestOf, type RuneLatticeData, type RunePageData } from './RunePageData';
import { type RunePropData, runeName } from './RunePropData';

declare module '#framework/services' {
  interface Services {
    RuneModule: RuneModule;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    /** Runes were put into lattices or taken out. */
    [EventEnum.RUNE_PICK_UP_SUCCESS]: [entries: readonly pb.GoddessPickUpRuneInfo[]];
    /**
     * Sent for locking and unlocking alike, so a listener has to read the new state from the rune.
     */
    [EventEnum.RUNE_LOCK]: [pid: number];
    /**
     * Also sent for a composition that failed, with false. Without a reply from the server it
     * isn't sent.
     */
    [EventEnum.RUNE_COMPOSE_SUCCESS]: [isSuccess: boolean];
    [EventEnum.RUNE_DISMANTLE_SUCCESS]: [pid: number];
    [EventEnum.RUNE_ONE_KEY_DISMANTLE_SUCCESS]: [pids: readonly number[]];
  }
}

/** A plate's bonus. `attrs` is undefined if the table has no row for the quality. */
export type PlateBonus = readonly [attrs: readonly pb.AttrInfo[] | undefined, quality: pb.PROP_QUALITY];

const { BAG_PAGE_TYPE_RUNE } = pb.BAG_PAGE_TYPE;
/**
 * Gives each quality its own key, so the toggles are remembered separately.
 */
const toggleKey = (quality: number): string => Formatter.formatText(StorageKey.RUNE_DISMENT_LAST_SELECTED_ONE_KEY_TOGGLE, quality);

/** The player's runes. Sends the requests to load, wear, lock, compose and dismantle them. */
export class RuneModule extends BaseModule<RuneModule>() implements DismantleSource {
  readonly Data = new RuneData();
  /** Ids of runes that a pending request puts into a lattice or takes out. */
  private readonly pendingRunes = new Set<number>();

  /**
   * Sets up the data, then registers the dots of the three tabs and of the lattices under the dot
   * of the rune tab. Lattice indexes start at 1, hence `i + 1`.
   */
  onLoginSuccess(): void {
    this.Data.init();
    const dots = [
      RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_PANEL_TAB_1,
      RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_PANEL_TAB_2,
      RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_PANEL_TAB_3,
      ...Array.from({ length: RuneConst.RUNE_TOTAL_PLATE_LATTICE_COUNT }, (_, i) => latticeDot(i + 1)),
    ];
    for (const dot of dots) RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_TAB, dot);
  }

  // --- loading

  /** Fetches all runes, even if they are up to date. */
  async getRuneMap(): Promise<ReadonlyMap<number, RunePropData> | undefined> {
    // A missing reply becomes undefined here. If the load doesn't succeed, the caller gets
    // undefined rather than the old map.
    const fetch = async () => (await BagModule.Instance.getPropInfoReq(BAG_PAGE_TYPE_RUNE))?.RunePropInfos;
    return (await this.Data.records.load(fetch, infos => this.initRuneInfo(infos))) ? this.Data.getRunePropDataMap() : undefined;
  }

  /** Fetches all pages, and returns one of them. */
  async getRunePageData(pageId: number): Promise<RunePageData | undefined> {
    // The runes have to be there before the pages, whose lattices name them by id.
    await BagModule.Instance.getDataByType(BAG_PAGE_TYPE_RUNE);
    const reply = await this.ask(new pb.GetGoddessRuneInfoReq());
    if (!reply) return undefined;
    this.Data.initRunePageInfo(reply.RuneInfo);
    return this.Data.getRunePageData(pageId);
  }

  initRuneInfo(infos: readonly pb.GoddessRunePropInfo[]): void {
    this.Data.initRunePropDataMap(infos);
  }

  /** Removes a rune that another request has used up. */
  subRunePropData(pid: number): void {
    this.Data.deleteRunePropData(pid);
  }

  // --- wearing, locking and composing

  /** Puts runes into lattices, or takes them out where `IsPickUp` is false. */
  async pickUpRuneInfo(countsForTasks: boolean, entries: readonly pb.GoddessPickUpRuneInfo[]): Promise<void> {
    // An empty list sends no request and emits no event.
    if (!entries.length) return;
    // While the request is pending, getCandidates leaves these runes out, so they can't be chosen
    // for a second lattice.
    for (const { PID } of entries) this.pendingRunes.add(PID);
    const reply = await this.ask(new pb.PickUpGoddessRuneReq({ PickUpRuneInfos: [...entries] }));
    // Comes before the check of the reply, so that a failed request also makes the runes available
    // again.
    for (const { PID } of entries) this.pendingRunes.delete(PID);
    if (!reply) return;

    if (countsForTasks) TaskCenterModule.Instance.updateEquipRuneCount();
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    // Places all entries before sorting begins, so the sort meets the final worn flags. Entries
    // whose lattice isn't found add no type.
    this.Data.sortWithRuneTypeAry(entries.flatMap(entry => this.place(entry) ?? []));
    this.Data.records.touch();
    this.Data.initRunePageInfo(reply.GoddessRuneInfo);
    EventManager.Instance.emit(EventEnum.RUNE_PICK_UP_SUCCESS, entries);
  }

  /** Applies a change to a lattice. Returns the type of the rune, whose list has to be sorted again. */
  private place({ PageID, LatticeIndex, PID, IsPickUp }: pb.GoddessPickUpRuneInfo): pb.RUNE_TYPE | undefined {
    const lattice = this.Data.getRunePageData(PageID)?.getRuneLatticeDataWitIndex(LatticeIndex);
    // The former rune has to be released before the new one is marked. If lattice 3 holds rune 11
    // and gets 12, then 11 becomes unworn, 12 worn, and the lattice holds 12. If it gets 11 again,
    // the flag goes to false and back to true; the other order would leave a worn rune marked as
    // unworn.
    lattice?.getRunePropData()?.setIsWear(false);
    this.Data.getRunePropData(PID)?.setIsWear(IsPickUp);
    // An id of 0 empties the lattice.
    lattice?.setPropData(IsPickUp ? PID : 0);
    return lattice?.getRuneType();
  }

  async lockRune(PID: number, IsLock: boolean): Promise<void> {
    // Without a reply the lock state stays as it was, and there is neither an event nor a message.
    if (!(await this.ask(new pb.LockGoddessRuneReq({ PID, IsLock })))) return;
    this.Data.setLockState(PID, IsLock);
    EventManager.Instance.emit(EventEnum.RUNE_LOCK, PID);
    tell(IsLock ? languages.common_tip_lock_success : languages.common_tip_unlock_success);
  }

  /** Composes runes. The player gets a rune even if it fails. */
  async composeRune(pids: readonly number[]): Promise<void> {
    if (!pids.length) return;
    const reply = await this.ask(new pb.SynthesisGoddessRuneReq({ PIDs: [...pids] }));
    if (!reply) return;

    // The runes put in are used up whether or not the composition succeeded.
    for (const pid of pids) this.Data.deleteRunePropData(pid);
    // The rewards are booked without their usual display, because the view opened next presents
    // the result.
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    void GameViewCtrl.Instance.showRuneComposeSuccessView(reply);
    EventManager.Instance.emit(EventEnum.RUNE_COMPOSE_SUCCESS, reply.SynthesisSuccess);
  }

  /**
   * Loads the runes before the pages that refer to them. The event goes out with an empty list
   * even if a request got no reply.
   */
  override async readAnew(): Promise<void> {
    await this.getRuneMap();
    const reply = await this.ask(new pb.GetGoddessRuneInfoReq());
    if (reply) this.Data.initRunePageInfo(reply.RuneInfo);
    EventManager.Instance.emit(EventEnum.RUNE_CHOOSE_COMPLETE, []);
  }
  async dismantleRune(pid: number): Promise<void> {
    if (await this.dismantle([pid])) EventManager.Instance.emit(EventEnum.RUNE_DISMANTLE_SUCCESS, pid);
  }

  async onOneKeyDecomposeReq(pids: readonly number[]): Promise<void> {
    if (await this.dismantle(pids)) EventManager.Instance.emit(EventEnum.RUNE_ONE_KEY_DISMANTLE_SUCCESS, pids);
  }

  /**
   * Shared by the single and the bulk dismantling. It returns whether the server replied, so that
   * each caller can emit its own event, by which time the runes are gone from Data.
   */
  private async dismantle(pids: readonly number[]): Promise<boolean> {
    const reply = await this.ask(new pb.DismantleGoddessRuneReq({ PIDs: [...pids] }));
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { useTopTipView: true });
    for (const pid of pids) this.Data.deleteRunePropData(pid);
    return true;
  }

  // --- queries

  /** The bonus of a plate whose runes all have the same main attribute; undefined otherwise. The lowest quality of its runes counts. */
  getRunePlateAttrInfos(pageId: number, plateId: number): PlateBonus | undefined {
    // An unknown page or plate gives an empty list and so no bonus.
    const lattices = this.Data.getRunePageData(pageId)?.getLatticeDatasWithPlateId(plateId) ?? [];
    const runes = lattices.flatMap(lattice => lattice.getRunePropData() ?? []);
    const attrType = runes.at(0)?.getPrimaryAttrType();
    // A gap also rules out the bonus: 2 runes in 3 lattices give 2 < 3. An empty plate has no
    // attribute type and ends here too, so lowestOf gets at least one rune. With qualities 5, 3
    // and 4, the bonus is that of quality 3.
    if (!attrType || runes.length < lattices.length || runes.some(rune => rune.getPrimaryAttrType() !== attrType)) return undefined;
    const quality = lowestOf(runes.map(rune => rune.getQuailty()));
    return [this.Data.getRuneAdaptPlateAttrInfos(plateId, quality, attrType), quality];
  }

  /** The runes to choose from for a lattice: its own rune, and unworn ones of the same type. */
  getCandidates(lattice: RuneLatticeData): RunePropData[] {
    const runes = this.getRunePropDatasByRuneType(lattice.getRuneType()) ?? [];
    // Compares the objects themselves, so the lattice and the list must share the same rune
    // instance. Say rune 1 is worn in this lattice, 2 in another, 3 is free and 4 is in a pending
    // request: the result is 1 and 3.
    return runes.filter(rune => !this.pendingRunes.has(rune.getPID()) && (!rune.getIsWear() || rune === lattice.getRunePropData()));
  }

  /**
   * A page or plate that isn't found counts as unlocked.
   */
  isRunePlateLatticeUnlocked(pageId: number, plateId: number): boolean {
    return (
      this.Data.getRunePageData(pageId)
        ?.getLatticeDatasWithPlateId(plateId)
        ?.every(lattice => lattice.isOpen) ?? true
    );
  }

  getRuneTotalAttrConfigs(pageId: number): readonly ConfigRow<'GoddessRunePageAttr'>[] {
    return this.Data.getRuneTotalAttrConfigs(pageId);
  }
  getRunePropDatasByRuneType(type: pb.RUNE_TYPE): readonly RunePropData[] | undefined {
    return this.Data.getRunePropDatasByType(type);
  }
  getRuneNameByAttrType(attrType: pb.ATTR_TYPE): string {
    return runeName(attrType);
  }
  resetRedPoints(): void {
    this.Data.resetRedPoints();
  }

  // --- dismantling many runes at once

  isSelectedLast(quality: pb.PROP_QUALITY): boolean {
    return StorageManager.Instance.getBooleanWithUID(toggleKey(quality));
  }
  setIsSelectedLastQuality(isSelected: boolean, quality: pb.PROP_QUALITY): void {
    StorageManager.Instance.setBooleanWithUID(toggleKey(quality), isSelected);
  }
  getDatasByQualitys(qualities: readonly pb.PROP_QUALITY[]): number[] {
    return this.Data.getRunesByQualitys(qualities);
  }
  getDecomposeTip(): string {
    return languages.rune_tip_decompose;
  }
  onSelectQualityTabTip(): void {
    tell(languages.equip_select_quality_tab_tip);
  }
  onOneKeyNotExistTip(): void {
    tell(languages.equip_onekey_not_exist_tip);
  }
}
// The instance is looked up when the service is asked for, not when this code loads.
provide('RuneModule', () => RuneModule.Instance);

registerPieceInventory('runes', {
  // A getter, so each access reads the current map rather than the one at registration.
  get records() {
    return RuneModule.Instance.Data.getRunePropDataMap();
  },
  takeRewards: rewards => RuneModule.Instance.Data.updateRuneWithRewardList(rewards),
  takeUnannounced: () => RuneModule.Instance.Data.records.takeUnannounced(),
  wasFound: pid => RuneModule.Instance.Data.records.wasFound(pid),
  takePage: reply => RuneModule.Instance.initRuneInfo(reply.RunePropInfos),
  // Hands over the module itself as the DismantleSource, through which the view reaches the rune
  // queries, tips and requests.
  showDismantle: () => void GameViewCtrl.Instance.showBagOnekeyDismentView(RuneModule.Instance, BAG_PAGE_TYPE_RUNE),
});
