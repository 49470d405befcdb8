import { AreaUnitConfigAry } from '#map/core/areas/AreaUnitConfigAry';
import type { EnemyHeroPlacement } from '#map/core/areas/BaseUnitSaveData';

/** Where the opponent's heroes stand on one arena map, by area. */
export class EnemyHeroPosConfigAry extends AreaUnitConfigAry<EnemyHeroPlacement> {}
