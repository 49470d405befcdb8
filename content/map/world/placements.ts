import type { Row } from '#content/table';
import { worldMaps } from './worldMaps';

/** The rows that put monsters or materials on their points. */
export const placementRows = (wanted: 'monster' | 'material'): Row<'WorldMonsterUnit'>[] =>
  worldMaps.flatMap(({ id, placements }) =>
    placements
      .filter(({ kind }) => kind === wanted)
      .map(({ area, point, unit, count }) => ({
        MapID: id,
        AreaID: area,
        AreaPointID: point,
        UnitID: unit,
        CountRange: { Min: count, Max: count },
      })),
  );
