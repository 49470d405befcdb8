/*
 * Puts two kinds of dungeon behind one interface, so that the code that runs a floor needs no
 * branches of its own. Each constant joins fixed data with functions that forward to the matching
 * methods of DungeonCenterModule. The objects hold no state: the config row and the run stay in
 * that module.
 */
import { languages } from '#framework/text/languages';
import { getScrollDungeonName } from '#framework/text/utilsTexts';
import { type AreaRelationMap, ScrollDungeonAreaRelationMap, SummonDungeonAreaRelationMap } from '#map/areas/AreaConst';
import { ScrollDungeonTileMapPath, SummonDungeonTileMapPath } from '#map/MapConst';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import type { pb } from '#protocol/pb';
import type { DungeonRow } from '../DungeonCenterData';

type Run = pb.DungeonRunInfo;
type Statistics = Uint8Array | undefined;

/** The differences between the two kinds of dungeon. */
export interface DungeonKind {
  /** Prefix of the log lines. */
  readonly logPrefix: string;
  /** The name in error messages. */
  readonly errorName: string;
  readonly tileMapPath: string;
  readonly areas: AreaRelationMap;
  /**
   * Looks both up at the moment of the call. Either can be undefined, so a caller has to check
   * them.
   */
  current(): { row: DungeonRow | undefined; run: Run | undefined };
  nameOf(dungeonID: number): string;
  nextFloor(run: Run, index: number, statistics: Statistics): Promise<pb.EnterScrollDungeonNextFloorRsp | null>;
  /**
   * The fields of the summon reply are optional here, since a scroll dungeon's reply lacks them.
   */
  complete(run: Run, statistics: Statistics): Promise<(pb.CompleteScrollDungeonRsp & Partial<pb.CompleteSummonDungeonRsp>) | null>;
  respawn(run: Run, times: number): Promise<pb.RespawnScrollDungeonRsp | null>;
}

/**
 * A function, so that the instance is looked up at each call and not while the modules are
 * loading.
 */
const centre = () => DungeonCenterModule.Instance;

export const scrollDungeon: DungeonKind = {
  logPrefix: 'scroll',
  errorName: 'ScrollDungeon',
  tileMapPath: ScrollDungeonTileMapPath,
  areas: ScrollDungeonAreaRelationMap,
  current: () => ({ row: centre().scrollDungeonCfg, run: centre().scrollDungeonInfo }),
  nameOf: getScrollDungeonName,
  // Called on the instance through an arrow function, since a bare method reference would lose its
  // `this`.
  nextFloor: (...args) => centre().enterScrollDungeonNextFloor(...args),
  complete: (...args) => centre().completeScrollDungeon(...args),
  respawn: (...args) => centre().respawnScrollDungeon(...args),
};

export const summonDungeon: DungeonKind = {
  logPrefix: 'summon',
  errorName: 'summonDungeon',
  tileMapPath: SummonDungeonTileMapPath,
  areas: SummonDungeonAreaRelationMap,
  current: () => ({ row: centre().summonDungeonCfg, run: centre().summonDungeonInfo }),
  // All summon dungeons share one name, so the id is ignored.
  nameOf: () => languages.summon_dungeon_name,
  nextFloor: (...args) => centre().enterSummonDungeonNextFloor(...args),
  complete: (...args) => centre().completeSummonDungeon(...args),
  respawn: (...args) => centre().respawnSummonDungeon(...args),
};
