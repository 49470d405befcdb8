import { mapOf } from '#content/map/mapOf';
import { point, stands } from '#content/map/plan/things';
import { room } from '#content/map/room';

/** A dragon never turns, and breathes only to the left and down: he lies at the upper right. */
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
    ],
    { scatter: 0.25 },
  ),
);
