import type { Drawing, Quad } from '#engine/picture';
import type { Box } from '../brush/ruler';
import { Figure } from './figure';
import { boundsOf, paintQuads } from './flatten';
import type { Member } from './member';
import { buildOf, neckOf } from './people/builds';

/** The pieces of a person that a portrait shows. Weapons and arms would only cover the face. */
const bust = ['locks', 'cape', 'trunk', 'plume', 'head'];

/** The part of a person that fills the picture, from the neck: face, shoulders and most hats. */
const faceBox: Box = { left: -37, top: -57, right: 38, bottom: 18 };

function resting(member: Member, shown: (name: string) => boolean): readonly Quad[] {
  const pieces = () =>
    member.pieces().map(piece => (shown(piece.name) && !piece.kind && !piece.hidden ? piece : { ...piece, draw: undefined }));
  return new Figure({ ...member, pieces }).quads('Idle', 0);
}

/** The square that a portrait shows, measured from the figure's foot. */
function focus(member: Member, quads: readonly Quad[]): Box {
  if (member.look) {
    const build = buildOf(member.look);
    const neck = neckOf(build) * member.scale;
    const size = build.head * member.scale;
    const { left, top, right, bottom } = faceBox;
    return { left: left * size, top: top * size - neck, right: right * size, bottom: bottom * size - neck };
  }
  const head = resting(member, name => name === 'head');
  return squareAbout(head.length ? head : quads, 1.16);
}
function squareAbout(quads: readonly Quad[], room: number): Box {
  const { left, top, right, bottom } = boundsOf(quads);
  const half = (Math.max(right - left, bottom - top) * room) / 2;
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  return { left: x - half, top: y - half, right: x + half, bottom: y + half };
}

type View = { quads: readonly Quad[]; box: Box };

function square(look: () => View): Drawing {
  let seen: View | undefined;
  return {
    width: 88,
    height: 88,
    draw(c, width, height) {
      const { quads, box } = (seen ??= look());
      c.beginPath();
      c.roundRect(0, 0, width, height, width * 0.1);
      c.clip();
      c.scale(width / (box.right - box.left), height / (box.bottom - box.top));
      c.translate(-box.left, -box.top);
      paintQuads(c, quads);
    },
  };
}

/** Somebody's face for cards and lists, from the drawing that fights on the map. */
export const portrait = (member: Member): Drawing =>
  square(() => {
    const quads = resting(member, name => !member.look || bust.includes(name));
    return { quads, box: focus(member, quads) };
  });

/** A portrait with all of hat and hair, for places where no frame cuts them off. */
export const bustOf = (member: Member): Drawing =>
  square(() => {
    const quads = resting(member, name => bust.includes(name));
    const { bottom } = focus(member, quads);
    const { left, top, right } = boundsOf(resting(member, name => bust.includes(name) && name !== 'cape'));
    const half = Math.max(right - left, bottom - top) / 2;
    const x = (left + right) / 2;
    return { quads, box: { left: x - half, top: bottom - 2 * half, right: x + half, bottom } };
  });

/** A portrait of a whole small being, whose wings or back would otherwise be cut off. */
export const likeness = (member: Member): Drawing =>
  square(() => {
    const quads = resting(member, name => name !== 'shadow');
    return { quads, box: squareAbout(quads, 1.02) };
  });
