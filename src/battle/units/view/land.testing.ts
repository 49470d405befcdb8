import { Node, type Point } from '#engine/node';
import { isInPoly } from '#map/tiles/blockPolygons';
import { type BlockResult, type Ground, UnitStepper } from './UnitStepper';

type XY = readonly [x: number, y: number];

/** Returns open land with one obstacle: a tile or a polygon. */
function landWith(isTileTriple: boolean, ...outline: XY[]): Ground {
  const points = outline.map(([x, y]) => ({ x, y }));
  const hit = { isBlock: false, tilePosHit: { x: 0, y: 0 }, isTileTriple };
  const checkBlockAtLocalPos = ({ x, y }: Readonly<Point>): boolean => isInPoly(x, y, points);
  const checkHeroBlockAtLocalPos = (at: Readonly<Point>): BlockResult => {
    hit.isBlock = checkBlockAtLocalPos(at);
    return hit;
  };
  return { _blockPoly: [{ id: 1, points }], checkBlockAtLocalPos, checkHeroBlockAtLocalPos };
}
export const lands = {
  tile: landWith(false, [0, 60], [100, 0], [0, -60], [-100, 0]),
  house: landWith(true, [-100, 100], [100, 100], [100, -100], [-100, -100]),
  /** A slope that is gentle at first, then steep. */
  hill: landWith(true, [-100, -100], [0, -80], [100, 120], [100, -200], [-100, -200]),
  /** An arch, open at the bottom, with an almost flat roof. */
  vault: landWith(true, [-100, 0], [0, 10], [100, 0], [100, 100], [-100, 100]),
  /** A yard with a gap in its left wall. */
  yard: landWith(true, [-100, 200], [100, 200], [100, -200], [-100, -200], [-100, -150], [50, -150], [50, 150], [-100, 150]),
};

/** Returns feet of 40 × 20 pixels with steps of five pixels. */
export function feetOn(land: keyof typeof lands | Ground, [x, y]: XY): { feet: UnitStepper; go(direction: Readonly<Point>): void } {
  const node = new Node();
  node.setPosition(x, y);
  const feet = new UnitStepper({ node, isBarred: () => false, onStep() {} });
  feet.ground = typeof land === 'string' ? lands[land] : land;
  feet.stride = 5;
  feet.setFootBox(20, 10);
  const go = (direction: Readonly<Point>): void => {
    const hit = feet.step(direction);
    if (hit.isBlock) feet.slideOn(direction, hit);
  };
  return { feet, go };
}
