/*
 * Turns events of the game into triggers for the bubble scenes. `initWithConfig` has to run first:
 * it builds the scenes from the config, hands them their remarks and finds out whether the
 * unlocking task is done. After that, the handlers of game events fetch their scene through
 * `scene`, which yields nothing while the feature is locked, and pass on the speaker or the ids of
 * the event. Whether a bubble appears is then up to the limits and remarks of that scene.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { GatherResult } from '#battle/skills/settlement/GatherResult';
import { isFightOn } from '#battle/units/core/isFightOn';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { HeroBubbleItem } from './HeroBubbleItem';
import { HeroBubbleScene } from './HeroBubbleScene';

declare module '#framework/services' {
  interface Services {
    HeroBubbleManager: HeroBubbleManager;
  }
}

const S = pb.HERO_BUBBLE_SCENE;

/** Shows remarks of the heroes in speech bubbles. Unlocked by a task of the story. */
export class HeroBubbleManager extends Singleton<HeroBubbleManager>() {
  readonly SceneMap = new Map<pb.HERO_BUBBLE_SCENE, HeroBubbleScene>();
  private unlockTaskID = 0;
  private isUnlocked = false;
  private hasMoved = false;

  /** Today's date for the storage. The month counts from 0. */
  get TodayDateText(): string {
    const now = GameTime.getGameTimeDate();
    // Month and day aren't padded with zeros. The scenes compare this text with a stored one, so
    // after a change of format the counts stored before it would be read as 0.
    return `${now.getFullYear()}_${now.getMonth()}_${now.getDate()}`;
  }

  initWithConfig(): void {
    for (const row of ConfigModule.getConfigAry('HeroBubbleScene') ?? [])
      if (row.Switch) this.SceneMap.set(row.Scene, new HeroBubbleScene(row, () => this.TodayDateText));
    // The scenes have to exist by now. A remark whose scene is missing or switched off is dropped.
    for (const row of ConfigModule.getConfigAry('HeroBubble') ?? [])
      if (row.Switch) this.SceneMap.get(row.Scene)?.addItem(new HeroBubbleItem(row));
    EventManager.Instance.on(EventEnum.SERVER_TIME_ON_CROSS_DAY, this.onNewDay, this);
    this.unlockTaskID = ConfigModule.getConfigObj('ClientConstConfig')?.HeroBubbleUnlockTaskID ?? 0;
    this.isUnlocked = services.MainTaskModule.isCompleteTaskId(this.unlockTaskID);
    // Listens just while the task is still open; `onMainTaskComplete` removes the listener after
    // the unlock.
    if (!this.isUnlocked) EventManager.Instance.on(EventEnum.MAIN_TASK_COMPLETE, this.onMainTaskComplete, this);
  }
  onNewDay(): void {
    for (const scene of this.SceneMap.values()) scene.onNewDay();
  }
  onMainTaskComplete(taskID: number): void {
    // Any other task leaves the flag false and the listener in place.
    this.isUnlocked = taskID === this.unlockTaskID;
    if (this.isUnlocked) EventManager.Instance.off(EventEnum.MAIN_TASK_COMPLETE, this.onMainTaskComplete, this);
  }
  hideAllBubble(): void {
    for (const hero of services.GameMapManager.CurMapView?.getHeroUnitList() ?? []) hero.getUnitController().hideBubble();
  }

  private scene(scene: pb.HERO_BUBBLE_SCENE): HeroBubbleScene | undefined {
    return this.isUnlocked ? this.SceneMap.get(scene) : undefined;
  }
  /** Shows a remark on the first move since the login. Moves during a fight don't count. */
  onMoveWithJoyStick(): void {
    // These returns come before `hasMoved` is set, so a player who moves while the feature is
    // locked still gets the remark on a later move.
    if (this.hasMoved || !this.isUnlocked || isFightOn()) return;
    // Set before the trigger, so the chance is used up even if the scene shows nothing.
    this.hasMoved = true;
    this.scene(S.HERO_BUBBLE_SCENE_MOVE)?.trigger();
  }
  /** Called when the team has teleported back to the town. */
  onBack(): void {
    this.scene(S.HERO_BUBBLE_SCENE_BACK)?.trigger();
  }
  onTeamDefeatBack(): void {
    this.scene(S.HERO_BUBBLE_SCENE_DEFEAT_BACK)?.trigger();
  }
  onTeleport(mapID: number, unitID: number): void {
    this.scene(S.HERO_BUBBLE_SCENE_TELEPORT)?.trigger(undefined, mapID, unitID);
  }
  onHeroBeKill({ TargetUnit }: BattleResult, killer: { readonly UnitID: number; readonly SkillID: number } | null | undefined): void {
    // Without a killer both ids are undefined, and `trigger` turns them into 0. A remark that asks
    // for a certain killer or skill then doesn't match.
    if (TargetUnit.isHero()) this.scene(S.HERO_BUBBLE_SCENE_BE_KILL)?.trigger(TargetUnit, killer?.UnitID, killer?.SkillID);
  }
  onMonsterSkill(unitID: number, skillID: number): void {
    this.scene(S.HERO_BUBBLE_SCENE_MONSTER_SKILL)?.trigger(undefined, unitID, skillID);
  }
  onMonsterCharge(unitID: number, skillID: number): void {
    this.scene(S.HERO_BUBBLE_SCENE_MONSTER_CHARGE)?.trigger(undefined, unitID, skillID);
  }
  onReceiveGatherResult({ IsStruckDown, TargetUnit: material, Unit: hero }: GatherResult): void {
    if (!IsStruckDown) return;
    // The gatherer is passed as the speaker, so no other hero steps in if this one already has a
    // bubble.
    if (material.isWood() && PropModule.Instance.isWoodFull()) this.scene(S.HERO_BUBBLE_SCENE_WOOD_FULL)?.trigger(hero);
    if (material.isMine() && PropModule.Instance.isMineFull()) this.scene(S.HERO_BUBBLE_SCENE_MINE_FULL)?.trigger(hero);
  }
}
provide('HeroBubbleManager', () => HeroBubbleManager.Instance);
