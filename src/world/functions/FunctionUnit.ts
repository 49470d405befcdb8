import { UnitCollisionManager } from '#battle/units/collision/UnitCollisionManager';
import { BaseUnit } from '#battle/units/core/BaseUnit';
import { currentMap } from '#battle/units/core/currentMap';
import { UnitState } from '#battle/units/core/UnitConst';
import type { TeamUnit } from '#battle/units/hero/TeamUnit';
import type { Point } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager, type Rewards } from '#items/rewards/RewardManager';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import type { BaseMapManager } from '#map/BaseMapManager';
import type { BaseMapView } from '#map/BaseMapView';
import { pb } from '#protocol/pb';
import { NOVICE_ATK_TIPS_FUNCTION_UNITID, NOVICE_NEED_MEAT_COUNT } from '#tasks/core/NoviceConfig';
import { tell } from '#ui/helpers/tell';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { MapButtonStyle } from '#ui/lists/MapButtonStyle';
import type { FunctionAttribute, FunctionRow } from './FunctionAttribute';
import type { FunctionController } from './FunctionController';
import { throwPrice } from './payment';

const HERO_REACH = 250;
const MONSTER_REACH = 400;
/** Seconds after which `buttonShown` resolves, even if the button has been removed before it appeared. */
const BUTTON_TIMEOUT = 1;

export type UnlockReply = pb.ExploreFunctionUnitRsp;

export const takeQuietly = (rewards: Rewards): boolean => RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
const isDone = (taskID: number): boolean => taskID <= 0 || services.MainTaskModule.isCompleteTaskId(taskID);

/**
 * A unit on the map that the player unlocks or uses by a button, like a building, a mist or a teleport. The button is visible while the
 * team is near. The map is paused from the payment until the reply has been handled.
 */
export class FunctionUnit extends BaseUnit {
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION;
  declare protected _attribute: FunctionAttribute;
  declare protected _controller: FunctionController;
  protected _unlock = false;
  /** The last known value of `canUnlock()`, by which `refreshMapButton` notices a change. */
  protected _canUnlock = false;
  /** Set at the payment, so that no second unlock can start. Cleared if the server refuses. */
  protected _isUnlocking = false;
  /** The map on which the unit was created. A reply may come after the team has left it. */
  protected map!: BaseMapManager;
  private view: BaseMapView | null = null;
  private _mapID = 0;
  private _teamUnit: TeamUnit | null = null;

  get MapID(): number {
    return this._mapID;
  }
  get Unlock(): boolean {
    return this._unlock;
  }
  override getUnitController(): FunctionController {
    return this._controller;
  }

  override initUnitData(record: BaseUnitSaveData, row: FunctionRow): void {
    this._initWithSaveData(record);
    this._mapID = row.MapID;
    this._unitType = row.FunctionType;
    this.map = currentMap();
    this.view = this.map.MapView;
    this.initCustomConfig();
    this._attribute.initAttributeData(record, row);
    this.checkUnlock();
  }
  /** Called before the attributes are initialised. */
  protected initCustomConfig(): void {}
  /** Stores the team's unit, from which distances are measured. */
  initActiviyBuilding(): void {
    this._teamUnit = this.map.getTeamUnit();
  }
  getTeamUnit(): TeamUnit | null {
    return this._teamUnit;
  }

  // --- terms

  getPropCostList(): readonly BasePropData[] {
    return this._attribute.PropCostList;
  }
  getUnlockTeamLevel(): number {
    return this._attribute.UnlockTeamLevel;
  }
  getMainTaskID(): number {
    return this._attribute.mainTaskID;
  }
  /** The number of tasks still to complete, including the one that the unit waits for. */
  getTaskCount(): number {
    const story = services.MainTaskModule;
    return story.getTaskCount(story.getCurMainTaskID(), this.getMainTaskID()) + 1;
  }
  /** Updates `_canUnlock` and `_unlock`. */
  checkUnlock(): void {
    this._canUnlock = this.canUnlock();
    this._unlock = this.map.isFunctionUnlock(this._unitType, this._unitID);
  }
  /** Whether all conditions except the price are met. */
  canUnlock(): boolean {
    return isDone(this._attribute.mainTaskID);
  }
  /** Whether the unit shows its button while it is locked. */
  canShowUnlock(): boolean {
    return isDone(this._attribute.showMainTaskID);
  }
  getLockDesc(tasksLeft = 0): string {
    return Formatter.formatText(languages.function_unlock_btn_desc, tasksLeft || this.getTaskCount());
  }
  getLockClickTip(): string {
    return Formatter.formatText(languages.function_unlock_need_task_tip, this.getTaskCount());
  }

  // --- the button

  mapButtonStyle(): MapButtonStyle {
    if (this._unlock) return MapButtonStyle.MARK;
    return this.canUnlock() ? MapButtonStyle.CONSUME : MapButtonStyle.LOCK;
  }
  refreshMapButton(): void {
    if (this._canUnlock === this.canUnlock()) return;
    this._canUnlock = !this._canUnlock;
    this.dismissButton(true);
    this.showButton();
  }
  showButton(onShown?: () => void): boolean {
    if (this._isRelease || (!this._unlock && !this.canShowUnlock())) return false;
    if (!this._unlock && this.canUnlock()) this.hintAtFirstRescue();
    services.NoviceModule.reportNovice();
    return this.map.addMapButton(this, onShown);
  }
  /** Shows the button. Resolves when the button has appeared, or if it can't be shown. */
  protected buttonShown(): Promise<void> {
    return new Promise(shown => {
      if (this.showButton(shown)) setTimeout(shown, BUTTON_TIMEOUT * 1000);
      else shown();
    });
  }
  dismissButton(immediate = false): void {
    this.map.removeMapButton(this, immediate);
  }
  /** Checks the team's distance again, and shows or removes the button. */
  triggerFunctionButton(): void {
    this._controller.triggerFunctionButton();
  }
  unitButtonOnClick(): unknown {
    return undefined;
  }
  private hintAtFirstRescue(): void {
    if (this._unitID !== NOVICE_ATK_TIPS_FUNCTION_UNITID || this._unitType !== pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_DEATH_HERO) return;
    this.scheduleOnce(() => {
      if (PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_MEAT) >= NOVICE_NEED_MEAT_COUNT)
        services.NoviceModule.startHelpHeroNovice();
      else services.NoviceModule.startAttackTipsNovice();
    }, 0.1);
  }

  // --- places

  getButtonWorldPos(): Point {
    return this._controller.getButtonWorldPos();
  }
  getLockButtonWorldPos(): Point {
    return this._controller.getLockButtonWorldPos();
  }
  getSpriteCenterWorldPos(): Point {
    return this._controller.getSpriteCenterWorldPos();
  }
  override getLootThrowPos(): Point {
    return this._controller.getLootThrowPos();
  }
  getDistanceFromTeam(): [x: number, y: number] {
    const own = this.getBlockCenter();
    const team = this._teamUnit?.getBlockCenter() ?? own;
    return [Math.abs(own.x - team.x), Math.abs(own.y - team.y)];
  }

  // --- the team

  /** Whether a monster is near the unit, in the same misty area. */
  onCheckNearestMonster(): boolean {
    const { x, y } = this._controller.getFunctionUnitCollisionPos();
    const near = this.getSkillRangeUnitListByPos(x, y, pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER, MONSTER_REACH);
    return !!near?.some(({ MistyAreaID }) => MistyAreaID === this._mistyAreaID);
  }
  /** Returns the team's state: fighting or controlled if any hero is, dead if no hero is alive, otherwise idle. */
  onCheckCombatState(): UnitState {
    if (this.map.isTeamDefeated()) return UnitState.DEATH;
    const heroes = this.map.getAllHeroUnitList();
    const busy = heroes.find(hero => hero.isCombatState() || hero.isControlledState());
    return busy?.getUnitState() ?? (heroes.every(hero => hero.isDeathState()) ? UnitState.DEATH : UnitState.IDLE);
  }
  /** Whether a hero is near the team's centre. The position of this unit doesn't matter. */
  onCheckNearestHero(): boolean {
    return !!UnitCollisionManager.instance?.getNearestHero(HERO_REACH);
  }
  /** Whether the team is idle. During a fight, also shows a message. */
  protected isTeamAtLeisure(state = this.onCheckCombatState()): boolean {
    if (state === UnitState.COMBAT) tell(languages.feature_unlock_failed_with_combat);
    return state === UnitState.IDLE;
  }

  // --- unlocking

  /** Starts to unlock the unit if its conditions are met and the player can pay. Returns whether the unlock has started. */
  tryUnlockFunction(): boolean {
    if (this._isUnlocking) return false;
    const state = this.onCheckCombatState();
    if (state === UnitState.DEATH) this.map.onTeamDefeated();
    if (!this.isTeamAtLeisure(state)) return false;
    if (!this.onCheckNearestHero()) tell(languages.function_unlock_near_tips);
    else if (!this.canUnlock()) tell(this.getLockClickTip());
    else return this.unlockIfAffordable();
    return false;
  }
  protected unlockIfAffordable(): boolean {
    const short = this.getPropCostList().find(cost => PropModule.Instance.getConsumePropCount(cost.getPropID()) < cost.getPropCount());
    if (short && !this.map.isUnlockUnanswered(this._unitType, this._unitID)) {
      this._insufficientCost(short);
      tell(languages.common_tip_not_enough);
      tell(languages.common_tip_prop_not_enough, short.getPropName());
      return false;
    }
    this._isUnlocking = true;
    this._unlockFunction();
    this.view?.pause();
    return true;
  }
  protected _insufficientCost(_cost: BasePropData): void {}
  protected _unlockFunction(): void {
    this._playUnlockAnimation(() => {
      this.dismissButton(true);
      void this.sendUnlockReq();
    });
  }
  protected _playUnlockAnimation(done: () => void): void {
    throwPrice(this, this.getPropCostList(), seconds => this.map.MapButtonView?.tweenCount(this, seconds), done);
  }
  /** Requests the unlock. The map, paused until then, resumes early if the reply is late. */
  protected async askUnlock(): Promise<UnlockReply | null> {
    const resume = (): void => this.resumeMap();
    EventManager.Instance.on(EventEnum.ANSWER_LATE, resume);
    try {
      return await this.map.sendUnlockFunctionReq(this._unitType, this._unitID);
    } finally {
      EventManager.Instance.off(EventEnum.ANSWER_LATE, resume);
    }
  }
  protected async sendUnlockReq(): Promise<void> {
    const reply = await this.askUnlock();
    try {
      if (reply && !reply.Head?.Code) return this._unlockSuccess(reply);
      this._isUnlocking = false;
      this.showButton();
      tellRefusal(reply);
    } finally {
      this.resumeMap();
    }
  }
  protected _unlockSuccess({ Rewards }: UnlockReply): void {
    takeQuietly(Rewards);
    this.markUnlocked();
    if (this._isRelease) return;
    this.dismissButton(true);
    this.showButton();
    this._controller.setAnimationFrame();
  }
  /** False if the team is on another world map by now, where the unit id means another unit. */
  protected get isOnItsMap(): boolean {
    return this.map.MapID === this._mapID;
  }
  protected markUnlocked(): void {
    if (this.isOnItsMap) this.map.setFunctionUnlock(this._unitType, this._unitID);
    this._unlock = true;
  }
  protected resumeMap(): void {
    if (this.view?.isValid && !this.map.isCameraMove) this.view.resume();
  }
  protected _removeFromWorld(): void {
    this.map.removeUnitAtAll(this);
  }
}
