import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import type { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';

declare module '#framework/services' {
  interface Services {
    NoviceModule: NoviceModule;
  }
}

/** Stand-in until there is a tutorial: every player has gone through it, and no trigger starts anything. */
export class NoviceModule extends Singleton<NoviceModule>() {
  /** The boss of the island hunts the team. */
  BossChasing = false;
  /** The camera's preview of a place shows no arrow and comes back by itself. */
  ismoveforteam = true;

  async onGameStart(): Promise<void> {}

  checkIsNovice(): boolean {
    return false;
  }
  checkIsLeaveIsland(): boolean {
    return true;
  }
  isPlayingNovice(): boolean {
    return false;
  }

  /** Opens the mist over what the tutorial has shown. */
  async ensureNoviceNewMapMistyUnlocked(): Promise<void> {}
  /** Loot on the world map has been picked up. */
  onGetLootUnit(_unit: object, _prop: { getPropID(): number }): void {}
  /** A unit of the map shows its button. */
  reportNovice(): void {}
  /** Tells the server that the island was left. */
  requestReportTaskProgress(): void {}

  // --- triggers

  async startNovice(_point: NoviceStartPoint): Promise<void> {}
  async startGameNovice(): Promise<void> {}
  startAttackTipsNovice(): void {}
  startHelpHeroNovice(): void {}
  startHeroEquipment(): void {}
  startMoveOprTips(): void {}
  startNewAttackTips(): void {}
  startNoviceStartBoss(): void {}
  startNoviceForcedTeleportation(): void {}
  startUnlockMisty(): void {}
  startMainTaskNovice(): void {}
  startPubNovice(): void {}
  startTrainingNovice(): void {}
  startShouhulingNovice(): void {}
  startNewTrainingNovice(): void {}
  startGoddessNovice(): void {}
  startSaveAllHeroNovice(): void {}
  startGoNextMapNovice(): void {}
  startMorePartnerNovice(): void {}
  startAdvancedTrainingNovice(): void {}
  startHelpLastHeroNovice(): void {}
  startHelpHeroAfterNovice(): void {}
  startSelectHeroNovice(): void {}
  startMoreGameTipsNovice(): void {}
  startNewMapNovice(): void {}
  startUpgradeHeroNovice(): void {}
}
provide('NoviceModule', () => NoviceModule.Instance);
