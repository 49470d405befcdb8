import { mapOf } from '#content/map/mapOf';
import { disc } from '#content/map/plan/shapes';
import { inRing, point, stands } from '#content/map/plan/things';
import { room } from '#content/map/room';

/** The titan at the head of a ring of fires, with room for his pools on both sides. */
export default mapOf(
  room(
    [12, 12],
    'lava',
    [
      point('DungeonPoint1', [6.3, 6.3]),
      point('monster1', [5.4, 5.4], 0),
      ...stands('redMedallion', [6, 6]),
      ...stands('brazier', ...inRing([6, 6], 4.6, 10)),
      ...stands('menhir', ...inRing([6, 6], 3.9, 8)),
    ],
    { scatter: 0.2, paint: [['oldPaving', disc(6, 6, 3.2)]] },
  ),
);
