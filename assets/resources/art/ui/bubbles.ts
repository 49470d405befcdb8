import type { Ctx, Drawing } from '#engine/picture';
import { INK } from '../brush/colours';
import { down, finish, stroke, within, withShadow } from '../brush/pen';

/** Room that the tail takes at its side. */
const tailLength = 12;
/** Radius of the corners. */
const corner = 14;

type Side = 'left' | 'right' | 'bottom' | 'none';

/** A rounded box whose outline runs out into a tail at one side. */
function outline(c: Ctx, width: number, height: number, side: Side): void {
  const left = side === 'left' ? tailLength : 1;
  const right = width - (side === 'right' ? tailLength : 1);
  const bottom = height - (side === 'bottom' ? tailLength : 1);
  c.beginPath();
  c.moveTo(left + corner, 1);
  c.arcTo(right, 1, right, bottom, corner);
  if (side === 'right') tail(c, [right, 18, width - 1, 20, right, 30]);
  c.arcTo(right, bottom, left, bottom, corner);
  if (side === 'bottom') tail(c, [width / 2 + 9, bottom, width / 2, height - 1, width / 2 - 9, bottom]);
  c.arcTo(left, bottom, left, 1, corner);
  if (side === 'left') tail(c, [left, 30, 1, 20, left, 18]);
  c.arcTo(left, 1, right, 1, corner);
  c.closePath();
}
const tail = (c: Ctx, points: readonly number[]) => {
  for (let i = 0; i < points.length; i += 2) c.lineTo(points[i], points[i + 1]);
};

function bubble(side: Side, body: readonly string[], line: string): Drawing {
  const inset = side === 'bottom' ? ([20, 30, 26, 30] as const) : ([34, 30, 18, 30] as const);
  return {
    width: 72,
    height: 56,
    inset,
    bleed: 5,
    draw(c, width, height) {
      outline(c, width, height, side);
      withShadow(c, { blur: 4, drop: 2, alpha: 0.4 }, () => finish(c, { fill: INK }));
      finish(c, { fill: down(c, body, 0, height), line, width: 2 });
    },
  };
}

const paper = ['#fffdf4', '#f6e7c6'];
const own = ['#e9f8d8', '#c5e3a8'];
const night = ['#22365cf5', '#101a30f5'];

const tipGround = '#16233f';
const tipLine = '#e8b64c';

/** A tip whose arrow is a picture of its own, to stand anywhere on its edge. */
const tipCard: Drawing = {
  width: 56,
  height: 56,
  inset: [20, 20, 20, 20],
  bleed: 8,
  draw(c, width, height) {
    withShadow(c, { blur: 6, drop: 2, alpha: 0.55 }, () => within(c, width, height, 1, 14, { fill: INK }));
    within(c, width, height, 1, 14, { fill: tipGround, line: tipLine, width: 2 });
  },
};
const tipArrow: Drawing = {
  width: 28,
  height: 16,
  bleed: 2,
  draw(c, width, height) {
    c.beginPath();
    tail(c, [0, height, width / 2, 1, width, height]);
    finish(c, { fill: tipGround });
    stroke(c, [2, height - 2, width / 2, 1, width - 2, height - 2], tipLine, 2);
  },
};

const speechTail: Drawing = {
  width: 24,
  height: 40,
  bleed: 2,
  draw(c, width, height) {
    c.beginPath();
    tail(c, [1, 0, width / 2, height - 1, width - 1, 0]);
    finish(c, { fill: paper[1] });
    stroke(c, [1, 0, width / 2, height - 1, width - 1, 0], '#7a5a34', 2);
  },
};

export const bubbles = {
  tipCard,
  tipArrow,
  /** The speech bubble of a hero on the map. Its tail is a separate picture, so that it can point at the hero from anywhere. */
  speech: bubble('none', paper, '#7a5a34'),
  speechTail,
  /** Lines of a talk: others at the left, the player at the right. */
  talkLeft: bubble('left', paper, '#a87f45'),
  talkRight: bubble('right', own, '#6f9a4c'),
  /** A tip that points at the thing it explains. */
  tip: bubble('bottom', night, '#e8b64c'),
} satisfies Record<string, Drawing>;
