/*
 * Turns the relics and the chest's settings into client tables.
 */
import { storyTeamLevel } from '#content/formulas';
import { table } from '#content/table';
import { allRelics, chest, clipOfRelic } from '../relics';

/**
 * A relic's id serves as unit and icon alike, while its clip id is derived: 9101 gives 459101,
 * which must exist in the item list. Pool levels count from 1, so level 1 takes 6 experience.
 */
export default [
  table(
    'ExclusiveEquipmentList',
    allRelics.map(relic => ({ UnitID: relic.id, PropChipID: clipOfRelic(relic), ResID: relic.id })),
    {
      unique: 'UnitID',
      refs: { PropChipID: 'PropList.PropID' },
      texts: { UnitID: 'exclusive_prop_name_' },
    },
  ),
  table('ExEquipUpgradeChestConst', [{ GuildLevel: 3, TeamLevel: storyTeamLevel }]),
  table(
    'ExEquipUpgradeChestPoolLevel',
    chest.poolExp.map((Exp, i) => ({ PoolLevel: i + 1, Exp })),
  ),
];
