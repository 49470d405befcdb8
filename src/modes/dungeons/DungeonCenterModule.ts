import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    DungeonCenterModule: DungeonCenterModule;
  }
}

/** Stand-in until there are dungeons: the player is in none. */
export class DungeonCenterModule extends BaseModule<DungeonCenterModule>() {
  readonly curFloorInfo?: { FloorIndex: number };
  readonly scrollDungeonCfg?: { DungeonDifficulty: number; PowerValue: number; DungeonLevel: number };
  readonly summonDungeonCfg?: { DungeonDifficulty: number; PowerValue: number; DungeonLevelRange: { Max: number } | null };
  readonly scrollDungeonInfo?: { DungeonToken: string };
  readonly summonDungeonInfo?: { DungeonToken: string };

  async initSummonPortalBuildingInfo(): Promise<void> {}
}
provide('DungeonCenterModule', () => DungeonCenterModule.Instance);
