import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';
import type { DefeatedUnit } from './BaseTaskData';
import type { TaskModule } from './BaseTaskModule';

const logger = new Logger('TaskCenterModule');

/** Reports the player's actions to all task modules. Tasks finished by a report have run their `onTaskFinish` when the call returns. */
export class TaskCenterModule extends Singleton<TaskCenterModule>() {
  readonly TaskMouleAry: TaskModule[] = [];

  onGameStart(): void {
    EventManager.Instance.on(EventEnum.BATTLE_TEAM_DEFEATED, this.updateTeamDefeat, this);
    const first = [services.MainTaskModule, services.FeatureUnlockModule];
    for (const module of first) this.remove(module);
    this.TaskMouleAry.unshift(...first);
  }
  /** Adds a module that receives reports, after all others. */
  updateTaskModuleAry(module: TaskModule): void {
    this.remove(module);
    this.TaskMouleAry.push(module);
    logger.info('TaskMouleAry length:', this.TaskMouleAry.length);
  }
  private remove(module: TaskModule): void {
    const at = this.TaskMouleAry.indexOf(module);
    if (at >= 0) this.TaskMouleAry.splice(at, 1);
  }

  // --- reports

  updateKillUnitTask(unit: DefeatedUnit): void {
    for (const module of this.TaskMouleAry) module.updateKillUnitTask(unit);
  }
  updatePubRecruit(heroID: number): void {
    for (const module of this.TaskMouleAry) module.updatePubRecruit(heroID);
  }
  updateGetHeroClipCount(heroID: number, count = 1): void {
    for (const module of this.TaskMouleAry) module.updateGetHeroClipCount(heroID, count);
  }
  /** Call this before the team's data gets the new level, since unlocks compare both. The same holds for `updateUpgradeHeroStar`. */
  updateUpgradeHero(hero: pb.BriefHeroInfo): void {
    for (const module of this.TaskMouleAry) module.updateUpgradeHero(hero);
  }
  updateUpgradeHeroAwake(hero: pb.BriefHeroInfo): void {
    for (const module of this.TaskMouleAry) module.updateUpgradeHeroAwake(hero);
  }
  updateUpgradeHeroStar(hero: pb.BriefHeroInfo): void {
    for (const module of this.TaskMouleAry) module.updateUpgradeHeroStar(hero);
  }
  /** Reports a training level reached earlier. This doesn't count as a new training. */
  updateUpgradeTrainingProgress(index: number, isAdvanced: boolean): void {
    for (const module of this.TaskMouleAry) module.updateUpgradeTrainingProgress(index, isAdvanced);
  }
  updateUpgradeTraining(index: number, isAdvanced: boolean): void {
    for (const module of this.TaskMouleAry) module.updateUpgradeTraining(index, isAdvanced);
  }
  updateNewHero(): void {
    for (const module of this.TaskMouleAry) module.updateNewHero();
  }
  /** Call this once for each daemon drawn. */
  updateDaemonDraw(): void {
    for (const module of this.TaskMouleAry) module.updateDaemonDraw();
  }
  updateDeployDaemon(): void {
    for (const module of this.TaskMouleAry) module.updateDeployDaemon();
  }
  updateArenaTimes(): void {
    for (const module of this.TaskMouleAry) module.updateArenaTimes();
  }
  updateTrialTowerTimes(): void {
    for (const module of this.TaskMouleAry) module.updateTrialTimes();
  }
  /** Does nothing, since no type of task counts elemental towers. */
  updateElementTowerTimes(_towerType: number): void {}
  updateDungeonTimes(): void {
    for (const module of this.TaskMouleAry) module.updateDungeonTimes();
  }
  unlockTeleportationCircle(unitID: number): void {
    for (const module of this.TaskMouleAry) module.unlockTeleportationCircle(unitID);
  }
  upgradeGoddessTimes(): void {
    for (const module of this.TaskMouleAry) module.upgradeGoddessTimes();
  }
  updateEquipRuneCount(): void {
    for (const module of this.TaskMouleAry) module.updateEquipRuneCount();
  }
  updateGoddessBlessingSummon(): void {
    for (const module of this.TaskMouleAry) module.updateGoddessBlessingSummon();
  }
  /** Call this when a fallen hero on the map has been rescued. */
  updateHelpHero(unitID: number): void {
    for (const module of this.TaskMouleAry) module.updateHelpHero(unitID);
  }
  updateCleanMisty(unitID: number): void {
    for (const module of this.TaskMouleAry) module.updateCleanMisty(unitID);
  }
  updateBuildTelePortation(unitID: number): void {
    for (const module of this.TaskMouleAry) module.updateBuildTelePortation(unitID);
  }
  updateLeaveIsland(unitID: number): void {
    for (const module of this.TaskMouleAry) module.updateLeaveIsland(unitID);
  }
  updateUnlockBuilding(unitID: number): void {
    for (const module of this.TaskMouleAry) module.updateUnlockBuilding(unitID);
  }
  /** Reports that the whole team has fallen. */
  updateTeamDefeat(): void {
    for (const module of this.TaskMouleAry) module.updateTeamDefeat();
  }
  updateEquipGridRefineTimes(): void {
    for (const module of this.TaskMouleAry) module.updateEquipGridRefineTimes();
  }
  /** Call this when the story task has reached its target, before it is claimed. */
  updateMainTask(taskID: number): void {
    for (const module of this.TaskMouleAry) module.updateMainTask(taskID);
  }
  updateEnchantEquipTimes(): void {
    for (const module of this.TaskMouleAry) module.updateEnchantEquipTimes();
  }
  updateDismantleEquipNum(count: number): void {
    for (const module of this.TaskMouleAry) module.updateDismantleEquipNum(count);
  }
}
