import type { Ctx, Drawing } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { clipped, down, gem, roundBox, within, withShadow } from '../brush/pen';

type More = (c: Ctx, width: number, height: number) => void;

/** The inset of a sliced drawing with the same width on all sides. */
export const even = (inset: number) => [inset, inset, inset, inset] as const;

/** Gold scrollwork that fills a corner; painted for the upper left one. */
function scroll(c: Ctx): void {
  for (const [colour, width] of [
    [INK, 7],
    ['#f3c04f', 4],
    ['#fff0b8', 1.4],
  ] as const) {
    c.strokeStyle = colour;
    c.lineWidth = width;
    c.lineCap = 'round';
    c.beginPath();
    c.moveTo(56, 13);
    c.bezierCurveTo(42, 13, 38, 24, 28, 24);
    c.quadraticCurveTo(24, 24, 24, 28);
    c.bezierCurveTo(24, 38, 13, 42, 13, 56);
    c.stroke();
  }
}

function corners(c: Ctx, width: number, height: number): void {
  for (const [right, bottom] of [
    [0, 0],
    [1, 0],
    [0, 1],
    [1, 1],
  ]) {
    c.save();
    c.translate(right * width, bottom * height);
    c.scale(right ? -1 : 1, bottom ? -1 : 1);
    scroll(c);
    c.restore();
    gem(c, right ? width - 14 : 14, bottom ? height - 14 : 14, 6, 'red');
  }
}

/** Paints the ground of windows and pop-ups: a gold rim around `body`. */
function goldRim(c: Ctx, width: number, height: number, corner: number, body: Shade): void {
  withShadow(c, { blur: 12, drop: 5, alpha: 0.6 }, () => within(c, width, height, 0, corner, { fill: INK }));
  within(c, width, height, 1, corner - 1, { fill: down(c, 'gold', 0, height), line: INK });
  within(c, width, height, 6, corner - 5, { fill: down(c, body, 0, height), line: '#5b3410' });
  within(c, width, height, 8.5, corner - 7, { line: '#ffffff2e', width: 1.5 });
}

const window: Drawing = {
  width: 180,
  height: 180,
  inset: even(64),
  bleed: 18,
  draw(c, width, height) {
    goldRim(c, width, height, 24, 'navy');
    within(c, width, height, 14, 12, { line: '#f3c04f59', width: 1.5 });
    corners(c, width, height);
  },
};

/** The frame of small pop-ups, whose rim has no scrollwork. */
const popup: Drawing = {
  width: 80,
  height: 80,
  inset: even(28),
  bleed: 18,
  draw: (c, width, height) => goldRim(c, width, height, 20, 'navy'),
};

/** A raised sheet with a lit inner edge. */
export function panel(body: Shade | readonly string[], line: string, corner = 12, more?: More): Drawing {
  return {
    width: 64,
    height: 64,
    inset: even(corner + 8),
    bleed: 5,
    draw(c, width, height) {
      withShadow(c, { blur: 3, drop: 2, alpha: 0.35 }, () => within(c, width, height, 1, corner, { fill: line }));
      within(c, width, height, 1, corner, { fill: down(c, body, 0, height), line });
      within(c, width, height, 3.2, corner - 2, { line: '#ffffff66', width: 1.4 });
      more?.(c, width, height);
    },
  };
}

/** A sunken area: dark at the upper edge, lit at the lower one. */
const well: Drawing = {
  width: 56,
  height: 56,
  inset: even(18),
  draw(c, width, height) {
    roundBox(c, 0, 0, width, height, 12, { fill: '#ffffff26' });
    roundBox(c, 0, 0, width, height - 1.5, 12, { fill: down(c, 'well', 0, height), line: '#0e1830' });
    c.beginPath();
    c.roundRect(1, 1, width - 2, height - 3, 11);
    clipped(c, () =>
      withShadow(c, { blur: 6, drop: 2, alpha: 0.8 }, () => roundBox(c, -1, -1, width + 2, height + 6, 12, { line: '#0b1428', width: 3 })),
    );
  },
};

const flat = (fill: string, corner: number, line?: string): Drawing => ({
  width: 40,
  height: 40,
  inset: even(corner + 3),
  draw: (c, width, height) => within(c, width, height, line ? 1 : 0, corner, { fill, line, width: 1.5 }),
});

/** A ring of light around what is chosen; the middle stays free. */
const chosen: Drawing = {
  width: 72,
  height: 72,
  inset: even(26),
  bleed: 12,
  draw(c, width, height) {
    withShadow(c, { blur: 12, drop: 0, alpha: 0 }, () => {
      c.shadowColor = '#ffd95a';
      within(c, width, height, 0, 14, { line: '#ffe27a', width: 5 });
    });
    within(c, width, height, -2.5, 16, { line: INK, width: 1.5 });
    within(c, width, height, 0, 14, { line: '#fff6cf', width: 2 });
  },
};

const paperEdge: More = (c, width, height) => within(c, width, height, 7, 8, { line: '#c9a76a80', width: 1.3 });

export const frames = {
  window,
  popup,
  paper: { ...panel('paper', '#a87f45', 14, paperEdge), inset: even(24) },
  card: panel('card', '#c7a468'),
  cardOwn: panel('cardOwn', '#7fa85a'),
  cardGold: panel('cardGold', '#c98a2a'),
  cardSilver: panel('cardSilver', '#8496ae'),
  cardBronze: panel('cardBronze', '#b8763c'),
  cardGrey: panel('cardGrey', '#a39b8a'),
  night: panel('night', '#0e1830'),
  well,
  /** Dark glass for toasts, tips and what lies over the map. */
  glass: flat('#0b1226c8', 12, '#e8b64c80'),
  veil: flat('#0b1226a0', 10),
  chosen,
} satisfies Record<string, Drawing>;
