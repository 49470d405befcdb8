/*
 * Represents a town building that opens a feature, from its locked state to its first opening.
 * Tables and modules supply the terms, which canUnlock() combines with those of the base class,
 * while waitText() turns an unmet one into text for the player. A tap either tries to unlock the
 * building or runs its entry in buildingActions. An accepted unlock is recorded on the map before
 * the opening plays, and for some types a lesson follows. The shared field _unlock steers both the
 * tap and the end of the opening, so it has to be set before either reads it.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { onePress } from '#ui/helpers/onePress';
import { bounceOpen, lightUp, showAsOpen } from '../functions/ceremony';
import { FunctionUnit, takeQuietly, type UnlockReply } from '../functions/FunctionUnit';
import { buildingActions } from './buildingActions';

/**
 * Each tuple lists the arguments that go with an event: BUILDING_UNIT_CLICK carries the building's
 * type, while MainCityBtnUnlock carries nothing.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.BUILDING_UNIT_CLICK]: [type: pb.FUNCTION_BUILDING_TYPE];
    [EventEnum.MainCityBtnUnlock]: [];
  }
}

const B = pb.FUNCTION_BUILDING_TYPE;
const PUB_OPENED_STEP = 2025;

/** Buildings with a shortcut in the town. They can be unlocked from afar, so the price isn't shown flying to them. */
const typesWithShortcut: readonly pb.FUNCTION_BUILDING_TYPE[] = [
  B.FUNCTION_BUILDING_TYPE_GUILD,
  B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL,
  B.FUNCTION_BUILDING_TYPE_TRAINING,
  B.FUNCTION_BUILDING_TYPE_GUARDIAN,
  B.FUNCTION_BUILDING_TYPE_PUB,
  B.FUNCTION_BUILDING_TYPE_GODDESS,
  B.FUNCTION_BUILDING_TYPE_ARENA,
  B.FUNCTION_BUILDING_TYPE_TRIAL_POWER,
  B.FUNCTION_BUILDING_TYPE_EQUIP_ENCHANT,
];
/**
 * The arrows put off reading services until a lesson starts. A type without an entry ends
 * _checkNovice() at once, without its pause.
 */
const lessons: Readonly<Partial<Record<pb.FUNCTION_BUILDING_TYPE, () => unknown>>> = {
  [B.FUNCTION_BUILDING_TYPE_PUB]: () => services.NoviceModule.startPubNovice(),
  [B.FUNCTION_BUILDING_TYPE_TRAINING]: () => services.NoviceModule.startTrainingNovice(),
  [B.FUNCTION_BUILDING_TYPE_GUARDIAN]: () => services.NoviceModule.startShouhulingNovice(),
};

/** A building that opens a feature. It is shown as a ruin until it is unlocked. */
export class FunctionBuildingUnit extends FunctionUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING;

  /** The building's type. It comes from the tables, so it is known even before the building has loaded. */
  get BuildType(): pb.FUNCTION_BUILDING_TYPE {
    // INIT stands in when the tables have no row for this unit, so callers can compare the type
    // without a null check.
    return this.row?.BuildingType ?? B.FUNCTION_BUILDING_TYPE_INIT;
  }
  get npcResID(): number {
    return this.row?.NPCResID ?? 0;
  }
  /** Whether the worker is also shown while the building is locked. */
  get isNpcShow(): boolean {
    return this.row?.IsNPCShow ?? false;
  }
  /**
   * Looked up anew by unit id on each access, and the getters above supply a fallback for a
   * missing row.
   */
  private get row() {
    return UnitConfigManager.Instance.getFunctionBuildingConfig(this._unitID);
  }

  // --- terms

  private get isGateClosed(): boolean {
    // Only the guild building has this gate. While it is closed, the building counts as locked
    // even if the map already lists it as unlocked, see checkUnlock().
    return this.BuildType === B.FUNCTION_BUILDING_TYPE_GUILD && !services.GuildModule.IsOpen;
  }
  /** Days until the building's feature opens on this server. */
  getOpenLeftDay(): number {
    // Day 1 is assumed while there is no login module. With an opening day of 8 and today being
    // day 5, the result is 3; on day 8 it is 0, which canUnlock() accepts.
    const today = services.LoginManager.getLoginModule()?.getServerOpenDay() ?? 1;
    if (this.BuildType === B.FUNCTION_BUILDING_TYPE_DRAGON_NEST) return services.DragonNestModule.OpenDay - today;
    // Types without an opening day count from 0, so on day 5 they get -5 and never wait for days.
    return (this.BuildType === B.FUNCTION_BUILDING_TYPE_GUILD ? services.GuildModule.OpenDay : 0) - today;
  }
  /** The guild level that is needed to unlock the building; 0 if it is reached or none is needed. */
  private get missingGuildLevel(): number {
    // This is a range test on the enum's numbers, so it relies on the guild buildings' types lying
    // between GUILD_HALL and GUILD_RESEARCH.
    if (this.BuildType < B.FUNCTION_BUILDING_TYPE_GUILD_HALL || this.BuildType > B.FUNCTION_BUILDING_TYPE_GUILD_RESEARCH) return 0;
    const guild = services.GuildModule;
    const needed = guild.getFunctionAttrConfig(this._unitType, this._unitID)?.GuildLevel ?? 0;
    // Returns the level needed, not the difference: with level 3 needed and a guild at level 2,
    // the result is 3, which waitText() puts into its text. A player without guild data counts as
    // level 0.
    return (guild.Data.GuildInfo?.GuildLevel ?? 0) < needed ? needed : 0;
  }
  override canUnlock(): boolean {
    return !this.isGateClosed && this.getOpenLeftDay() <= 0 && !this.missingGuildLevel && super.canUnlock();
  }
  /**
   * Days and guild level are left out here on purpose of display: they block canUnlock(), but
   * getLockDesc() has its own texts for them.
   */
  override canShowUnlock(): boolean {
    return !this.isGateClosed && super.canShowUnlock();
  }
  /**
   * Stores both states in fields. A tap reads _unlock rather than asking the map again, so a
   * change of the gate reaches it only through another call.
   */
  override checkUnlock(): void {
    this._canUnlock = this.canUnlock();
    this._unlock = this.map.isBuildingUnlock(this._unitID) && !this.isGateClosed;
  }
  override getLockDesc(tasksLeft?: number): string {
    const own = this.waitText(languages.function_dragon_nest_unlock_btn_desc, languages.function_guild_building_unlock_btn_desc);
    return own ?? super.getLockDesc(tasksLeft);
  }
  override getLockClickTip(): string {
    // The closed gate comes first, since waitText() would otherwise answer with the days or the
    // guild level.
    if (this.isGateClosed) return languages.common_tip_coming_soon;
    const own = this.waitText(languages.function_dragon_nest_unlock_need_task_tip, languages.function_guild_building_unlock_tip);
    return own ?? super.getLockClickTip();
  }
  /**
   * Days win over the guild level if both are unmet. Undefined means that neither applies, and the
   * callers then fall back to the base class's text.
   */
  private waitText(forDays: string, forGuildLevel: string): string | undefined {
    const days = this.getOpenLeftDay();
    const level = this.missingGuildLevel;
    if (days > 0) return Formatter.formatText(forDays, days);
    return level ? Formatter.formatText(forGuildLevel, level) : undefined;
  }

  // --- a tap

  override unitButtonOnClick(): Promise<void> {
    return this.click();
  }
  private readonly click = onePress(async () => {
    if (!this._unlock) return this.tryUnlockFunction();
    // The event goes out only after the action has finished. A type without an action still emits
    // it, and MainCityView refreshes its locks on it.
    await buildingActions[this.BuildType]?.(this._unitID);
    return EventManager.Instance.emit(EventEnum.BUILDING_UNIT_CLICK, this.BuildType);
  });

  // --- unlocking

  protected override _unlockFunction(): void {
    // For a shortcut type the event comes first, so that the lock on the shortcut starts its
    // animation while the request is under way. Other types send the request from the callback of
    // _playUnlockAnimation().
    if (typesWithShortcut.includes(this.BuildType)) {
      EventManager.Instance.emit(EventEnum.MainCityBtnUnlock);
      void this._unlockBuilding(true);
    } else this._playUnlockAnimation(() => void this._unlockBuilding(this.BuildType === B.FUNCTION_BUILDING_TYPE_DRAGON_NEST));
  }
  /** Sends the request and plays the opening. After a refusal the opening plays, too, and then the locked button returns. */
  private async _unlockBuilding(isQuick: boolean): Promise<void> {
    const reply = await this.askUnlock();
    try {
      this.dismissButton();
      // A missing reply counts as a refusal, just like a code other than 0: _unlock stays false,
      // and _afterUnlock() brings the button back.
      if (reply?.Head?.Code === 0) this._finishUnlock(reply);
      if (this.BuildType !== B.FUNCTION_BUILDING_TYPE_DRAGON_NEST) this._controller.playUnlockAnimation();
      await lightUp(this, this.map.MapElementView);
      // The unit may have been released while lightUp() was awaited, so its button and controller
      // are then left alone.
      if (!this._isRelease) await this._afterUnlock(isQuick);
    } finally {
      // Runs even if a step of the opening throws, so that the map doesn't stay paused and the
      // building doesn't stay marked as unlocking.
      this._isUnlocking = false;
      this.resumeMap();
    }
  }
  private _finishUnlock({ Rewards }: UnlockReply): void {
    takeQuietly(Rewards);
    this.map.setBuildingLevel(this._unitID, 1);
    TaskCenterModule.Instance.updateUnlockBuilding(this._unitID);
    // Set directly, so that _afterUnlock() and the next tap see the open building without waiting
    // for checkUnlock().
    this._unlock = true;
    if (this.BuildType === B.FUNCTION_BUILDING_TYPE_PUB) AnalyticsService.Instance.onNoviceStepReport(PUB_OPENED_STEP);
  }
  private async _afterUnlock(isQuick: boolean): Promise<void> {
    if (!this._unlock) {
      this._controller.setAnimationFrame();
      // The button's price has been counted down, so the button is created anew.
      this.dismissButton(true);
      this.showButton();
      return;
    }
    // Not awaited, so the opening goes on while the portal's data is being fetched.
    if (this.BuildType === B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL) void services.DungeonCenterModule.initSummonPortalBuildingInfo();
    if (isQuick) showAsOpen(this);
    else await bounceOpen(this);
    // The lesson waits until the button is shown.
    await this.buttonShown();
    await this._checkNovice();
  }
  private async _checkNovice(): Promise<void> {
    const startLesson = lessons[this.BuildType];
    if (!startLesson) return;
    await Utility.waitSeconds(0.5);
    // Checked again because the building can be released during the half second, and the lesson
    // would then start for a building that is gone.
    if (this._isRelease) return;
    // Ends a touch still in progress on the map before the lesson takes over.
    this.map.forceEndOperationTouch();
    startLesson();
  }
}
