import { AreaUnitConfigAry } from '#map/areas/AreaUnitConfigAry';
import type { EnemyHeroPlacement } from '#map/areas/BaseUnitSaveData';

/** Where the opponent's heroes stand on one arena map, by area. */
export class EnemyHeroPosConfigAry extends AreaUnitConfigAry<EnemyHeroPlacement> {}
