/*
 * Lets the player rescue a fallen hero for a price and keeps his figure on the map until then. A
 * tap goes to the inherited unlock. Its success blocks the button, runs the white screen, adds the
 * hero to the team, reveals him if he counts as new and finally removes the unit. For two hero ids
 * the same path also drives the tutorial. The controller takes the ids from the unit to show the
 * right figure and name.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { HeroFigure } from '#battle/display/HeroFigure';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { NOVICE_FIRST_HELP_HERO_UNITID, NOVICE_SECOND_HELP_HERO_UNITID, NOVICE_START_TASKID } from '#tasks/core/NoviceConfig';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { announce, behindWhite } from '../functions/ceremony';
import { FunctionController } from '../functions/FunctionController';
import { FunctionUnit, takeQuietly, type UnlockReply } from '../functions/FunctionUnit';

/** A wounded hero, who joins the team when the player feeds him. */
export class FunctionDeathHeroUnit extends FunctionUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_DEATH_HERO;
  private _heroUnitID = 0;
  private _heroResID = 0;
  /** True once a tap on the hero has advanced the tutorial. */
  private _isGoNext = false;

  get HeroResID(): number {
    return this._heroResID;
  }
  protected override initCustomConfig(): void {
    const tables = UnitConfigManager.Instance;
    // A missing row turns into hero id 0. If no hero is configured under the id, setup stops with
    // the error below, so the later methods can rely on both ids being set.
    const hero = tables.getHeroConfig(tables.getFunctionDeathHeroConfig(this._unitID, this.MapID)?.HeroUnitID ?? 0);
    if (!hero) throw new Error(`fallen hero ${this._unitID} of map ${this.MapID} is nobody`);
    this._heroUnitID = hero.UnitID;
    this._heroResID = hero.ResID;
  }

  override unitButtonOnClick(): void {
    this.tryUnlockFunction();
    // Each tap tries the unlock again, but the tutorial moves on at the first tap only, whatever
    // the attempt led to.
    if (this._isGoNext) return;
    this._isGoNext = true;
    this.advanceTutorial();
  }
  /** Rescues the hero if the player can pay. Doesn't check where the team is or whether it is fighting. */
  unlockHeroInNovice(): void {
    if (!this._isUnlocking && this.unlockIfAffordable()) this.dismissButton(true);
  }
  /** Shows the button, unless the hero has been rescued. */
  override showButton(onShown?: () => void): boolean {
    return !this._unlock && super.showButton(onShown);
  }

  protected override _unlockSuccess({ Rewards }: UnlockReply): void {
    // Set before the ceremony, which takes a while: from here on showButton refuses, so the button
    // can't come back while the hero is still on the map.
    this._unlock = true;
    void this.rescue(Rewards);
  }
  private async rescue(rewards: Rewards): Promise<void> {
    announce(languages.function_deathHero_unlock_tip);
    await behindWhite(1);
    const isNew = this.checkIsNewHero(this._heroUnitID);
    this.markUnlocked();
    const welcome = (): void => this.welcome(rewards);
    const reveal = isNew && GameViewCtrl.Instance.showPubNewHeroView([this._heroUnitID], welcome, () => this.advanceTutorial());
    // Called last: a feature that this unlocks must not show its pop-up before the hero's.
    TaskCenterModule.Instance.updateHelpHero(this._unitID);
    // A hero the player already had gets no reveal, so the rewards are taken without selecting him
    // or starting a tutorial step. For a new hero, the reveal is given welcome as a callback. Only
    // if the reveal resolves to a falsy value is welcome called here instead. The await also keeps
    // the unit on the map until the reveal has settled.
    if (!reveal) takeQuietly(rewards);
    else if (!(await reveal)) welcome();
    this._removeFromWorld();
    this.resumeMap();
  }
  /** Whether the hero is new to the player. Always true for the tutorial's two heroes, since the tutorial relies on their reveal. */
  private checkIsNewHero(id: number): boolean {
    // addRewardHero has to stay first. If the ids were compared before it, the short circuit would
    // skip the call for the tutorial's two heroes.
    return services.TeamModule.addRewardHero(id) || id === NOVICE_FIRST_HELP_HERO_UNITID || id === NOVICE_SECOND_HELP_HERO_UNITID;
  }
  private welcome(rewards: Rewards): void {
    takeQuietly(rewards);
    const hero = services.TeamModule.getHeroDataById(this._heroUnitID);
    if (hero) void services.TeamModule.setSelectHero(hero, true);
    this._checkNovice();
  }

  private advanceTutorial(): void {
    // Does nothing for other heroes, so the tap and the reveal can both call it without checking.
    if (this._heroUnitID === NOVICE_FIRST_HELP_HERO_UNITID) EventManager.Instance.emit(EventEnum.NOVICE_GO_NEXT_STEP_EVENT);
  }
  private _checkNovice(): void {
    if (this._heroUnitID === NOVICE_FIRST_HELP_HERO_UNITID && services.MainTaskModule.getCurMainTaskID() === NOVICE_START_TASKID)
      services.NoviceModule.startHelpHeroAfterNovice();
    if (this._heroUnitID !== NOVICE_SECOND_HELP_HERO_UNITID) return;
    GameTime.delayCall(() => {
      this.map.forceEndOperationTouch();
      services.NoviceModule.startHelpLastHeroNovice();
    }, 0.5);
  }
}

export class FunctionDeathHeroController extends FunctionController {
  declare protected readonly _unit: FunctionDeathHeroUnit;

  /**
   * Replaces the inherited loading, since super isn't called, and so sets _animFrameLoaded itself.
   * If the prefab yields no node, the name and figure are skipped, but the flag is still set.
   */
  override async onLoadRes(): Promise<void> {
    const { MapID, UnitID, HeroResID } = this._unit;
    const made = await this.addCustomNode('Main/Unit/Prefabs/DeathHero/DeathHeroNode', this._spriteNode);
    const name = made?.child('NameLabel')?.need(Label);
    if (name) name.string = languages[`hurtting_hero_name_${MapID}_${UnitID}`];
    await made?.child('Node')?.need(HeroFigure).show(HeroResID, { motion: UnitAnimateName.Die });
    this._animFrameLoaded = true;
  }
  override setAnimationFrame(): void {}
}
