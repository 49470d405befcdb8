import { mapOf } from '#content/map/mapOf';
import { disc, road } from '#content/map/plan/shapes';
import { inRing, point, stands } from '#content/map/plan/things';
import { room } from '#content/map/room';
import { gates } from '../battlefield';

const middle = [7.5, 7.5] as const;
const ends = inRing(middle, 6, gates);
const camps = inRing(middle, 7.2, gates, 0);

/** A trampled field, with roads from the enemy's camps to the standards in its middle. */
export default mapOf(
  room(
    [15, 15],
    'highland',
    [
      point('DungeonPoint1', middle),
      ...ends.map((at, i) => point(`monster${i + 1}`, at, 1.5)),
      ...stands('redMedallion', middle),
      ...stands('blueFlag', ...inRing(middle, 2.7, 3, 0)),
      ...stands('brazier', ...inRing(middle, 2.7, 3, 0.5)),
      ...stands('redFlag', ...inRing(middle, 5, gates, 0)),
      ...camps.flatMap((at, i) => stands(i % 3 ? 'redTent' : 'watchtower', at)),
    ],
    { scatter: 0.15, roads: camps.map(camp => road(middle, camp)), paint: [['dirt', disc(...middle, 2.2)]] },
  ),
);
