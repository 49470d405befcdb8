import type { LabelledUnit } from '#battle/display/contracts';
import type { Point } from '#engine/node';
import { GameMapManager } from '#map/core/GameMapManager';
import { mapDelayCall } from '#map/core/MapGameTime';

/** Seconds within which those who fall have fallen together. */
const TOGETHER = 0.3;

interface Gain {
  readonly view: GameMapManager['CurMapView'];
  sum: number;
  /** Where the lowest on the screen lies: nobody stands before it. */
  x: number;
  y: number;
}
const open = new Map<string, Gain>();

/** A pack gives one sum of each kind: a number for every piece would hide who fell, and nobody adds them up. */
export function gainTogether(
  kind: string,
  { x, y }: Readonly<Point>,
  count: number,
  show: (place: LabelledUnit, sum: number) => void,
): void {
  const view = GameMapManager.Instance.CurMapView;
  let gain = open.get(kind);
  if (gain?.view !== view) {
    const begun: Gain = { view, sum: 0, x, y };
    open.set(kind, (gain = begun));
    mapDelayCall(() => {
      if (open.get(kind) === begun) open.delete(kind);
      const place = { x: begun.x, y: begun.y };
      const isHere = view === GameMapManager.Instance.CurMapView;
      if (isHere) show({ isRelease: false, getBlockCenter: () => place, getLabelEffectPos: () => [place.x, place.y] }, begun.sum);
    }, TOGETHER);
  }
  gain.sum += count;
  if (y < gain.y) [gain.x, gain.y] = [x, y];
}
