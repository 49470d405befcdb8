import { AreaUnitConfigAry } from '#map/areas/AreaUnitConfigAry';
import type { EnemyHeroPlacement } from '#map/areas/BaseUnitSaveData';

/** Positions of the opponent's heroes on an arena map, by area. */
export class EnemyHeroPosConfigAry extends AreaUnitConfigAry<EnemyHeroPlacement> {}
