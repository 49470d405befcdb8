/*
 * Fills the table of placed materials from the 'material' placement rows.
 */
import { table } from '#content/table';
import { placementRows } from '../world/placements';

export default table('WorldMaterialUnit', placementRows('material'), { refs: { UnitID: 'materials' } });
