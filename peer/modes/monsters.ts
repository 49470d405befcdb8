import { monsterRow } from '#content/battle/monsters';
import { minionsOf } from '#content/skills/kits';
import { monsters, type WorldMonster } from '#content/world';
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';

/** Creates a monster's row for a mode. It drops nothing and doesn't respawn. */
export const modeMonster = (
  monster: WorldMonster,
  level: number,
  own: Plain<pb.MonsterAttributeRow> = {},
): Plain<pb.MonsterAttributeRow> => ({
  ...monsterRow(monster, level),
  Loot: [],
  RespawnCD: -1,
  IsSrvRefresh: false,
  IsShowReviveTime: false,
  ...own,
});

/** Adds the rows of monsters that others summon. A mode's map knows only the monsters that it receives. */
export function withMinions(rows: Plain<pb.MonsterAttributeRow>[], level: number): Plain<pb.MonsterAttributeRow>[] {
  const present = rows.map(row => row.UnitID ?? 0);
  const summoned = present.flatMap(minionsOf);
  const lacking = Object.values(monsters).filter(({ id }) => summoned.includes(id) && !present.includes(id));
  return [...rows, ...lacking.map(minion => modeMonster(minion, level))];
}

/** Places units at the point "monster<point>" or "material<point>" of a map with a single area. */
export const placement = ({ id }: { id: number }, point: number, Count = 1): Plain<pb.UnitAreaConfig> => ({
  AreaID: 1,
  AreaPointID: point,
  UnitID: id,
  Count,
});
