/*
 * Builds a map from a single 28 by 28 arena room with one start point.
 */
import { mapOf } from '#content/map/mapOf';
import { point } from '#content/map/plan/things';
import { room } from '#content/map/room';

export default mapOf(room([28, 28], 'arena', [point('StartPoint', [10, 10])], { scatter: 0.1 }));
