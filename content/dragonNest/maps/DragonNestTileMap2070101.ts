import { mapOf } from '#content/map/mapOf';
import { blob } from '#content/map/plan/shapes';
import { point, stands } from '#content/map/plan/things';
import { room } from '#content/map/room';

/** The dragon lies at the upper right, since he never turns and breathes only to the left and down. */
export default mapOf(
  room(
    [11, 11],
    'cave',
    [
      point('DungeonPoint1', [5.4, 5.6]),
      point('monster1', [5.4, 4.2], 0),
      ...stands('bones', [3, 4.6], [6.8, 3.2], [3.6, 7.4], [8, 6]),
      ...stands('amethyst', [2.6, 2.6], [3.6, 1.4], [5.8, 1.2]),
      ...stands('brazier', [2.2, 4], [7.4, 2.4]),
      ...stands('clutch', [4.1, 7.3]),
      ...stands('hoard', [7.7, 5.1], [7.3, 8.6], [3.2, 5.2]),
      ...stands('fireShards', [8.4, 5.4], [3.5, 6.7], [7.8, 8.8], [6.7, 8.5]),
      ...stands('ribs', [9.2, 7]),
    ],
    { scatter: 0.25, paint: [['cinders', blob(5.6, 4.6, 3.4)]] },
  ),
);
