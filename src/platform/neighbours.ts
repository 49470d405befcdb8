import { findService } from '#framework/services';

/** A running battle of the modes that are played level by level. */
export interface ModeBattle {
  getCurrentLevelIndex(): number;
  getMapToken(): string;
  getCurrentLevelData(): { getPowerValue(): number } | undefined;
}
interface DungeonRow {
  DungeonDifficulty: number;
  PowerValue: number;
  /** Summoned dungeons have a range. */
  DungeonLevel?: number;
  DungeonLevelRange?: { Max: number } | null;
}

/** What the platform services read of rooms that are still stand-ins. When the real one comes, `findService` with its type does. */
interface Neighbours {
  ChatManager: { Close(): void };
  DungeonCenterModule: {
    readonly curFloorInfo?: { FloorIndex: number };
    readonly scrollDungeonCfg?: DungeonRow;
    readonly summonDungeonCfg?: DungeonRow;
    readonly scrollDungeonInfo?: { DungeonToken: string };
    readonly summonDungeonInfo?: { DungeonToken: string };
  };
  HavocTempleModule: { readonly Data: { getCurrentBattleData(): ModeBattle | undefined; getCurrentPowerValue(): number } };
  ThreeKingDomsModule: { readonly Data: { getCurrentBattleData(): ModeBattle | undefined; getCurrentPowerValue(): number } };
  DragonNestModule: {
    readonly Data: { getCurrentBattleData(): ModeBattle | undefined; getCurrentPower(): number; getSeasonID(): number };
  };
  GuildBossModule: {
    readonly Data: { readonly CurrentBattleData?: { CurrentLevelData?: { DifficultID: number; StageID: number }; MapToken: string } };
  };
}

/** Nothing while the room isn't loaded: launch and reports begin before most of the game is there. */
export function neighbour<K extends keyof Neighbours>(name: K): Neighbours[K] | undefined {
  return findService(name as never) as Neighbours[K] | undefined;
}
