/*
 * Builds the rows of everything that can be gathered, pairing each material of the world with the
 * columns of its kind. All take the same number of hits; kinds differ in tool, return time and
 * loot.
 */
import { gathering } from '#content/formulas';
import { itemsIn, table } from '#content/table';
import { materials } from '#content/world';
import { pb } from '#protocol/pb';
import { type Drops, lootOf } from '../loot';

const { MATERIAL_UNIT_TYPE: Type, MATERIAL_GATHER_ANIM_TYPE: Tool } = pb;
const { pieces, hits } = gathering;

/** The columns of a kind of material. `RespawnCD` is in seconds. */
const kind = (UnitType: number, GatherAnimType: number, RespawnCD: number, drops: Drops) => ({
  UnitType,
  GatherAnimType,
  RespawnCD,
  Loot: lootOf(drops),
});
/**
 * Oak and pine share this one object, `Loot` array included, so a change to it reaches both.
 */
const tree = kind(Type.MATERIAL_UNIT_TYPE_WOOD, Tool.MATERIAL_GATHER_ANIM_TYPE_AXE, 45, { wood: pieces });
const animal = kind(Type.MATERIAL_UNIT_TYPE_MEAT, Tool.MATERIAL_GATHER_ANIM_TYPE_AXE, 60, { meat: pieces });
const vein = (RespawnCD: number, drops: Drops) =>
  kind(Type.MATERIAL_UNIT_TYPE_MINE, Tool.MATERIAL_GATHER_ANIM_TYPE_PICKAXE, RespawnCD, drops);

/**
 * `own` is spread last, so a kind may override the common columns. The gold vein adds two of its
 * own and yields 12 coins for each of the usual `pieces`.
 */
export default table(
  'MaterialAttribute',
  (
    [
      [materials.oak, tree],
      [materials.pine, tree],
      [materials.ironOre, vein(60, { ore: pieces })],
      [materials.redOre, vein(180, { redOre: pieces })],
      [materials.colorOre, vein(600, { colorOre: pieces })],
      [materials.goldVein, { ...vein(1800, { coin: 12 * pieces }), IsSrvRefresh: true, RefreshConditionGroupID: 2 }],
      [materials.sheep, animal],
      [materials.boar, animal],
    ] as const
  ).map(([{ id, resId }, own]) => ({ UnitID: id, ResID: resId, Hp: hits, ...own })),
  { unique: 'UnitID', refs: itemsIn('Loot') },
);
