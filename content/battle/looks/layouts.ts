import { boxOf, figureOf, members, puppetByName } from '#art/figures/cast';
import { Figure } from '#art/figures/figure';
import { boundsOf } from '#art/figures/flatten';
import { buildOf, neckOf } from '#art/figures/people/builds';
import type { Piece, Puppet } from '#art/figures/puppet';
import type { LayoutEntry } from '#battle/display/layoutTables';
import { skeletalFigures, stages } from './attacks';
import type { Bullet } from './bullets';
import { muzzleOf } from './records';

/** The boxes of units' nodes, in pixels from their feet, measured on their figures. */

const entry = (name: string, ...numbers: [x: number, y: number, w: number, h: number]): LayoutEntry => {
  const [x, y, w, h] = numbers.map(Math.round);
  return { name, x, y, w, h };
};

/** The box around all movements of a figure, facing either way. The unit is drawn while this box is on the screen. */
function reachBox(puppet: Puppet): LayoutEntry {
  const moments = Object.entries(puppet.clips).flatMap(([name, clip]) =>
    [0, clip.hit ?? clip.frames].map(at => figureOf(puppet).quads(name, at)),
  );
  const { left, top, right, bottom } = boundsOf(moments.flat());
  return entry('Sprite', 0, -(top + bottom) / 2, 2 * Math.max(-left, right), bottom - top);
}

/** The height of a figure's head, hat included. Raised weapons don't count. */
function headHeight(puppet: Puppet): number {
  const counts = ({ name, kind }: Piece) => !kind && !/main|off|Wing/.test(name);
  const pieces = () => puppet.pieces().map(piece => (counts(piece) ? piece : { ...piece, draw: undefined }));
  return -boundsOf(new Figure({ ...puppet, pieces }).quads('Idle', 0)).top;
}

/** The box of the eyes and mouth, by which the player recognises a unit, while the figure faces left. */
function faceBox(figure: string, suffix = ''): LayoutEntry {
  const { look, scale, ...puppet } = members[figure];
  if (look) {
    const build = buildOf(look);
    const size = build.head * scale;
    return entry(`Face${suffix}`, 0, neckOf(build) * scale + 13 * size, 30 * size, 34 * size);
  }
  // Only the piece with the eyes counts. A beast's head also has ears or horns, and some figures have their eyes on the body.
  const pieces = () => puppet.pieces().map(piece => (piece.faces?.blink ? piece : { ...piece, draw: undefined }));
  const { left, top, right, bottom } = boundsOf(new Figure({ ...puppet, scale, pieces }).quads('Idle', 0));
  return entry(`Face${suffix}`, (left + right) / 2, -(top + bottom) / 2, (right - left) * 0.6, (bottom - top) * 0.6);
}

/**
 * The height at which damage numbers rise from a giant, in pixels above the feet. From the chest, two rows of numbers end below the eyes.
 * Higher ones would lie under the mode's display.
 */
const GIANTS_TOP = 112;

/**
 * The box by which heroes push each other apart, in pixels, so that each can be seen. If width and height added up to more than 180, there
 * would be hardly any push.
 */
const HERO_BOX = { w: 96, h: 84 };

function bodyBoxes(
  puppet: Puppet,
  suffix: string,
  top: number,
  { w, h } = { w: puppet.width * 0.7, h: puppet.height * 0.9 },
): LayoutEntry[] {
  const { width, height } = puppet;
  // Hit effects stay below the face, by which the player recognises the unit.
  return [
    entry(`CollisionNode${suffix}`, 0, h / 2, w, h),
    entry(`HittingEffect${suffix}`, 0, height * 0.3, width * 0.5, height * 0.2),
    entry(`Top${suffix}`, 0, top, 0, 0),
  ];
}

/** The box of a unit's feet. Beyond 96 pixels it would need paths of its own. */
const footBox = ({ width }: Puppet): LayoutEntry => entry('BlockNode', 0, 0, Math.min(96, width * 0.5), 20);

/** Where dragons' shots start. These don't follow the drawings, since they decide who is hit and when. */
const dragonMuzzles: Readonly<Record<string, { x: number; y: number } | undefined>> = {
  dragon: { x: -182, y: 73 },
  'dragon-frost': { x: -184, y: 108 },
  'dragon-venom': { x: -164, y: 29 },
};

export const heroLayout = (figure: string): LayoutEntry[] => fighterLayout(figure, HERO_BOX);
export function fighterLayout(figure: string, box?: typeof HERO_BOX): LayoutEntry[] {
  const puppet = puppetByName(figure)!;
  const later = (stages[figure] ?? []).map(stage => puppetByName(stage)!);
  const top = (one: Puppet): number => headHeight(one) - 6;
  const muzzle = dragonMuzzles[figure] ?? muzzleOf(puppet, 'Attack');
  return [
    reachBox(later.at(-1) ?? puppet),
    footBox(puppet),
    ...bodyBoxes(puppet, '', skeletalFigures.includes(figure) ? GIANTS_TOP : top(puppet), box),
    ...later.flatMap((stage, i) => bodyBoxes(stage, `_${i + 1}`, top(stage), box)),
    ...[figure, ...(stages[figure] ?? [])].map((stage, i) => faceBox(stage, i ? `_${i}` : '')),
    entry('BulletNode', muzzle.x, muzzle.y, 0, 0),
  ];
}

/** The boxes of something that stands on the ground. A material is reached at its foot, however tall it is. */
export function standingLayout(puppet: Puppet): LayoutEntry[] {
  const { width, height } = boxOf(puppet);
  const low = Math.min(80, height);
  return [
    { name: 'Sprite', x: 0, y: height / 2, w: width, h: height },
    footBox(puppet),
    entry('CollisionNode', 0, low / 2, Math.min(70, width * 0.7), low),
  ];
}

export function bulletLayout({ picture, scale, tail }: Bullet): LayoutEntry[] {
  const { width, height } = boxOf(puppetByName(picture)!);
  return [
    entry('Sprite', 0, 0, width * scale, height * scale),
    entry('BlockNode', 0, 0, 0, 0),
    entry('CollisionNode', 0, 0, 36 * scale, 36 * scale),
    ...(tail ? [{ ...entry('Tail', 0, 0, 0, 0), active: true, color: tail }] : []),
  ];
}
