/*
 * Completes a dungeon report with data read from the game's modules at the moment of the call.
 * `fillDungeon` writes the team's level and power, then picks a filler by map type. Scroll and
 * summon dungeons go through `fillCenter`, the three level-based modes through `fillMode`, and the
 * guild boss writes its fields directly. The functions change the record they are given; they
 * neither reset nor send it.
 */
import { findService, services } from '#framework/services';
import { pb } from '#protocol/pb';
import { DUNGEON_TYPE } from './AnalyticsServiceEnum';
import type { AnalyticsServiceDungeon } from './records';

type DungeonRecord = InstanceType<typeof AnalyticsServiceDungeon>;

/** Properties of a running battle that all level-based modes share. */
interface ModeBattle {
  getCurrentLevelIndex(): number;
  getMapToken(): string;
  getCurrentLevelData(): { getPowerValue(): number } | undefined;
}

const M = pb.MAP_TYPE;
/**
 * Keyed by map type. A map without an entry gets the team's fields and nothing else.
 */
const fillers: { readonly [map: number]: (record: DungeonRecord) => void } = {
  [M.MAP_TYPE_SCROLL_DUNGEON]: record => {
    // The `?? {}` lets the destructuring work when the module isn't found; `row` and `info` are
    // then undefined.
    const { scrollDungeonCfg: row, scrollDungeonInfo: info } = findService('DungeonCenterModule') ?? {};
    fillCenter(record, DUNGEON_TYPE.DUNGEON_TYPE_2, row, row?.DungeonLevel, info?.DungeonToken);
  },
  [M.MAP_TYPE_SUMMON_DUNGEON]: record => {
    const { summonDungeonCfg: row, summonDungeonInfo: info } = findService('DungeonCenterModule') ?? {};
    // A summon dungeon's row has a range of levels, and the upper end is reported.
    fillCenter(record, DUNGEON_TYPE.DUNGEON_TYPE_1, row, row?.DungeonLevelRange?.Max, info?.DungeonToken);
  },
  [M.MAP_TYPE_HAVOC_TEMPLE]: record => {
    const data = services.HavocTempleModule.Data;
    fillMode(record, DUNGEON_TYPE.DUNGEON_TYPE_3, data.getCurrentBattleData(), data.getCurrentPowerValue());
  },
  [M.MAP_TYPE_THREE_KING_DOMS]: record => {
    const data = services.ThreeKingDomsModule.Data;
    fillMode(record, DUNGEON_TYPE.DUNGEON_TYPE_4, data.getCurrentBattleData(), data.getCurrentPowerValue());
  },
  [M.MAP_TYPE_DRAGON_NEST]: record => {
    const data = services.DragonNestModule.Data;
    fillMode(record, DUNGEON_TYPE.DUNGEON_TYPE_5, data.getCurrentBattleData(), data.getCurrentPower());
    // The other modes don't touch the season, so it stays at the 0 that the record's reset gives
    // it.
    record.season_id = data.getSeasonID();
  },
  [M.MAP_TYPE_GUILD_BOSS]: record => {
    const battle = services.GuildBossModule.Data.CurrentBattleData;
    const level = battle?.CurrentLevelData;
    record.dungeon_type = DUNGEON_TYPE.DUNGEON_TYPE_6;
    // Without a running battle these values become undefined, which drops the fields from the JSON
    // instead of reporting 0.
    record.dungeon_diff = record.curr_gear = level?.DifficultID;
    record.dungeon_lvl = level?.StageID;
    record.dungeon_id = battle?.MapToken;
    // Turns null into undefined, because JSON would write a null but leaves out an undefined
    // field.
    record.family_id = services.GuildModule.Data.GuildID ?? undefined;
  },
};

/** Fills in the team and, inside a dungeon, the dungeon's fields. */
export function fillDungeon(record: DungeonRecord, mapType: number): void {
  const team = findService('TeamModule')?.Data;
  if (team) {
    record.team_lvl = team.TeamLevel.Value;
    record.combat_power = team.StartingPowerVal.Value;
  }
  // Must come after the team's fields: `fillMode` replaces `combat_power` with the mode's own
  // power, which the team's value would otherwise overwrite.
  fillers[mapType]?.(record);
}

interface Row {
  DungeonDifficulty: number;
  PowerValue: number;
}
function fillCenter(record: DungeonRecord, type: number, row: Row | undefined, level: number | undefined, token: string | undefined): void {
  record.dungeon_type = type;
  const center = findService('DungeonCenterModule');
  if (center) record.curr_gear = center.curFloorInfo?.FloorIndex;
  // Without a row the type and the floor are still reported, and the remaining fields keep the
  // values they had.
  if (!row) return;
  record.dungeon_diff = row.DungeonDifficulty;
  record.dungeon_lvl = level;
  record.combat_power_suggest = row.PowerValue;
  record.dungeon_id = token;
}

function fillMode(record: DungeonRecord, type: number, battle: ModeBattle, power: number): void {
  record.dungeon_type = type;
  // These modes have one number for both fields: at level index 12, `dungeon_lvl` and `curr_gear`
  // are both 12.
  record.dungeon_lvl = record.curr_gear = battle.getCurrentLevelIndex();
  record.dungeon_id = battle.getMapToken();
  record.combat_power_suggest = battle.getCurrentLevelData()?.getPowerValue();
  record.combat_power = power;
}
