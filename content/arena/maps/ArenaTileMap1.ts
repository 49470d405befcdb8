import { mapOf } from '#content/map/mapOf';
import { point } from '#content/map/plan/things';
import { room } from '#content/map/room';
import { defenderPlaces } from '../arenas';

/** Both sides face each other across the middle. */
export default mapOf(
  room([12, 12], 'arena', [point('StartPoint', [7, 7]), ...defenderPlaces.map((at, i) => point(`monster${i + 1}`, at))]),
);
