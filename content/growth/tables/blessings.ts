/*
 * Turns the list of blessings into their table, linking each to its fragment item and name text,
 * and sets the prices of praying.
 */
import { item } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { everyBlessing, fragmentOf } from '../blessings';

/**
 * Ten prayers at once cost 9 stones, one less than ten single ones.
 */
const summon = (Count: number, stones: number) => ({ Count, Costs: [item(pb.PROP_ID.PROP_ID_BLESSING_STONE, stones)] });

export default [
  table(
    'GoddessBlessingInfo',
    everyBlessing.map(one => ({ GoddessBlessingID: one.id, Quality: one.quality, ResID: one.id, ChipPropID: fragmentOf(one) })),
    { unique: 'GoddessBlessingID', texts: { GoddessBlessingID: 'goddess_bless_name_' }, refs: { ChipPropID: 'PropList.PropID' } },
  ),
  table('GoddessBlessingSummonCost', [summon(1, 1), summon(10, 9)]),
];
