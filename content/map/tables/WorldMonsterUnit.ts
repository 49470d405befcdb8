/*
 * Fills the table of placed monsters from the 'monster' placement rows.
 */
import { table } from '#content/table';
import { placementRows } from '../world/placements';

export default table('WorldMonsterUnit', placementRows('monster'), { refs: { UnitID: 'monsters' } });
