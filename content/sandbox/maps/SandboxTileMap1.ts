import { mapOf } from '#content/map/mapOf';
import { point } from '#content/map/plan/things';
import { room } from '#content/map/room';

export default mapOf(room([16, 16], 'arena', [point('StartPoint', [8, 8])]));
