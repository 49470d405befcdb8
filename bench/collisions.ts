/*
 * Compares the crowd's own search for contacts and targets with two spatial index libraries, and
 * measures what its frames and steps allocate. `gather` supplies the moving units. `against` lets
 * the crowd and an index work on the same frames in turn and returns the ratio of their times, so
 * a value below 1 means that the crowd is faster.
 */
import Quadtree from '@timohausmann/quadtree-js';
import Flatbush from 'flatbush';
import { type Body, Crowd } from '#battle/units/collision/crowd.testing';
import { MAX_CONTACTS } from '#battle/units/collision/UnitCollision';
import { feetOn } from '#battle/units/view/land.testing';
import { drawFrom } from '#tests/network/chance';
import { bytesOf, type Measure, median } from './measure';

export const collisionMeasures: Measure[] = [
  { name: 'contacts and targets of 1,000 moving units, against quadtree-js', goal: 0.17, better: 'lower', run: () => against(quadtree) },
  { name: 'contacts and targets of 1,000 moving units, against flatbush', goal: 0.33, better: 'lower', run: () => against(flatbush) },
  { name: 'bytes allocated by a frame of a unit that moves and collides', goal: 0.1, better: 'lower', run: bytesOfFrame },
  { name: 'bytes allocated by a step along a wall', goal: 0.1, better: 'lower', run: bytesOfStep },
];

/**
 * The field is centred on the origin, so coordinates run from -2000 to 2000.
 */
const SIDE = 4000;
const SEARCH_RANGE = 400;
/** Frames of a round: six for contacts and one for targets. */
const ROUND = 7;

/**
 * A body as the libraries see it: `x` and `y` are the corner with the smallest coordinates, while
 * the body's node marks the centre.
 */
interface Box extends Quadtree.Rect {
  body: Body;
  contacts: number;
  target: Box | null;
  distance: number;
}
/**
 * Builds an index for one frame, since both libraries must be rebuilt when things move. Returns its search function, which may find more
 * boxes than asked for.
 */
type Index = (boxes: readonly Box[]) => (area: Quadtree.Rect) => readonly Box[];

/**
 * One tree serves all frames, so it must be cleared before each filling, or old boxes would be
 * found again.
 */
const tree = new Quadtree({ x: -SIDE / 2, y: -SIDE / 2, width: SIDE, height: SIDE });
const quadtree: Index = boxes => {
  tree.clear();
  for (const box of boxes) tree.insert(box);
  return area => tree.retrieve<Box>(area);
};
/**
 * Flatbush returns positions in the order of adding, which is why they can be looked up in
 * `boxes`. It needs the exact number of boxes in advance, and `finish` before the first search.
 */
const flatbush: Index = boxes => {
  const index = new Flatbush(boxes.length);
  for (const { x, y, width, height } of boxes) index.add(x, y, x + width, y + height);
  index.finish();
  return ({ x, y, width, height }) => index.search(x, y, x + width, y + height).map(i => boxes[i]);
};

/** Ten heroes and 990 monsters. All of them search for targets, and walk in circles at 5 pixels a frame. */
function gather(): { crowd: Crowd; walk(): void } {
  const draw = drawFrom(1);
  const crowd = new Crowd(SIDE, SIDE, true);
  for (let i = 0; i < 1000; i++) {
    const far = i < 10 ? 200 : 1800;
    crowd.add(i < 10 ? 'hero' : 'monster', draw(-far, far), draw(-far, far)).search(SEARCH_RANGE);
  }
  const headings = Float64Array.from(crowd.bodies, () => draw(0, 628) / 100);
  function walk(): void {
    for (let i = 0; i < headings.length; i++) {
      const body = crowd.bodies[i];
      // Turning 0.04 radians for every 5 pixels gives a circle with a radius of 5 / 0.04 = 125
      // pixels, closed after about 157 frames. So walking doesn't scatter the units, however many
      // rounds run.
      headings[i] += 0.04;
      body.place(body.node.x + Math.cos(headings[i]) * 5, body.node.y + Math.sin(headings[i]) * 5);
    }
  }
  return { crowd, walk };
}

function bytesOfFrame(): number {
  const { crowd, walk } = gather();
  const frames = 10 * ROUND;
  const grown = (): number => {
    const before = process.memoryUsage().heapUsed;
    for (let i = 0; i < frames; i++) {
      walk();
      crowd.step();
    }
    // A garbage collection can make the difference negative. As an absolute value it becomes an
    // outlier, which the median drops.
    return Math.abs(process.memoryUsage().heapUsed - before) / (frames * crowd.bodies.length);
  };
  // These samples are thrown away, so that compiling and growing buffers don't count.
  for (let i = 0; i < 30; i++) grown();
  return median(Array.from({ length: 15 }, grown));
}

/** Bytes allocated by a hero's step along a house. He walks back and forth, so that he never leaves the house. */
function bytesOfStep(): number {
  const { go } = feetOn('house', [-125, 0]);
  const ways = [
    { x: 0.8, y: 0.6 },
    { x: 0.8, y: -0.6 },
  ];
  let step = 0;
  // The shift changes the direction every 16 steps: 0 to 15 use the first way, 16 to 31 the
  // second, 32 the first again. Only `y` flips, so the push along `x` stays.
  return bytesOf(() => go(ways[(step++ >> 4) & 1]), 100_000);
}

/** The time of our search as a multiple of the index's. Walking isn't timed. */
function against(index: Index): number {
  const { crowd, walk } = gather();
  const boxes = crowd.bodies.map(
    (body): Box => ({ x: 0, y: 0, width: body.box.w, height: body.box.h, body, contacts: 0, target: null, distance: 0 }),
  );
  // Relies on `gather` adding the ten heroes first.
  const heroes = boxes.slice(0, 10);
  crowd.step();

  const round = (): number => {
    let ours = 0;
    let theirs = 0;
    for (let frame = 1; frame <= ROUND; frame++) {
      walk();
      const start = performance.now();
      crowd.step();
      const between = performance.now();
      // Copying the positions and rebuilding the index count towards the library's time.
      for (const box of boxes) {
        box.x = box.body.node.x - box.width / 2;
        box.y = box.body.node.y - box.height / 2;
      }
      if (frame < ROUND) findContacts(boxes, index(boxes));
      else findTargets(boxes, heroes, index(boxes));
      ours += between - start;
      theirs += performance.now() - between;
    }
    // The boxes' contacts date from the sixth frame, as the seventh only looks for targets. The
    // check therefore needs the crowd's seventh step to leave its contact counts alone.
    if (boxes.some(box => box.contacts !== box.body.contactCount)) throw new Error('the two sides find different contacts');
    return ours / theirs;
  };
  for (let i = 0; i < 60; i++) round();
  return median(Array.from({ length: 101 }, round));
}

/**
 * The index may return too much, so each pair is tested exactly. Touching edges count as contact,
 * a box never touches itself, and the count stops at the crowd's own limit.
 */
function findContacts(boxes: readonly Box[], near: ReturnType<Index>): void {
  for (const a of boxes) {
    a.contacts = 0;
    for (const b of near(a)) {
      const overlaps = b.x <= a.x + a.width && a.x <= b.x + b.width && b.y <= a.y + a.height && a.y <= b.y + b.height;
      if (overlaps && a !== b && a.contacts < MAX_CONTACTS) a.contacts++;
    }
  }
}

/** Finds the nearest targets of heroes and monsters, with one query for each hero. */
function findTargets(boxes: readonly Box[], heroes: readonly Box[], near: ReturnType<Index>): void {
  for (const box of boxes) {
    box.target = null;
    // An offer must be nearer than this, so a target at exactly 400 is refused. Among equally near
    // ones the first stays.
    box.distance = SEARCH_RANGE;
  }
  const offer = (box: Box, target: Box, distance: number): void => {
    if (distance >= box.distance) return;
    box.target = target;
    box.distance = distance;
  };
  for (const hero of heroes) {
    const { x, y } = hero.body.node;
    // The square's corners are about 566 pixels away, so the distance still decides. One distance
    // serves both sides, which spares the monsters a query.
    for (const other of near({ x: x - SEARCH_RANGE, y: y - SEARCH_RANGE, width: SEARCH_RANGE * 2, height: SEARCH_RANGE * 2 })) {
      if (other.body.box.isHero) continue;
      const distance = other.body.box.distanceFrom(x, y, SEARCH_RANGE);
      offer(hero, other, distance);
      offer(other, hero, distance);
    }
  }
}
