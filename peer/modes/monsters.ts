import { monsterRow } from '#content/battle/monsters';
import type { WorldMonster } from '#content/world';
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';

/** A monster of a mode: it drops nothing of its own, and stays dead. */
export const modeMonster = (
  monster: WorldMonster,
  level: number,
  own: Plain<pb.MonsterAttributeRow> = {},
): Plain<pb.MonsterAttributeRow> => ({
  ...monsterRow(monster, level),
  ...{ Loot: [], RespawnCD: -1, IsSrvRefresh: false, IsShowReviveTime: false },
  ...own,
});

/** At the point "monster<point>" of a map of one area. */
export const placed = ({ id }: { id: number }, point: number, Count = 1): Plain<pb.UnitAreaConfig> => ({
  AreaID: 1,
  AreaPointID: point,
  UnitID: id,
  Count,
});
