/*
 * Paints the troughs and fillings of progress and life bars as separate pictures, so that a
 * filling can change its length over a trough that stays. The life bar pictures share one size and
 * inset through `thin`, and their fillings differ only in colours.
 */
import type { Drawing } from '#engine/picture';
import { INK } from '../brush/colours';
import { down, roundBox, within } from '../brush/pen';

/** The trough of a progress bar. */
const barBack: Drawing = {
  width: 40,
  height: 20,
  inset: [9, 12, 9, 12],
  draw: (c, width, height) => within(c, width, height, 1, 9, { fill: down(c, ['#0c1428', '#22335a'], 0, height), line: '#0a1020' }),
};

/** White, to be tinted: one filling serves all colours. */
const bar: Drawing = {
  width: 40,
  height: 20,
  inset: [9, 10, 9, 10],
  draw(c, width, height) {
    within(c, width, height, 3, 7, { fill: down(c, ['#ffffff', '#e6e6e6', '#b8b8b8'], 0, height) });
    roundBox(c, 5, 4.4, width - 10, 4, 2, { fill: '#ffffffc0' });
  },
};

const thin = { width: 24, height: 10, inset: [4, 6, 4, 6] } as const;

/** The trough of the life bar above a unit's head. */
const lifeBack: Drawing = {
  ...thin,
  draw(c, width, height) {
    within(c, width, height, 0, height / 2, { fill: INK });
    // The margin of 1.6 leaves an ink rim and equals that of the fillings, so a full bar covers
    // this brown ground.
    within(c, width, height, 1.6, height / 2, { fill: '#54403a' });
  },
};
const life = (colours: readonly string[]): Drawing => ({
  ...thin,
  // At a height of 10 the gradient runs from 1.6 to 8.4, just the painted part.
  draw: (c, width, height) => within(c, width, height, 1.6, height / 2, { fill: down(c, colours, 1.6, height - 1.6) }),
});

export const bars = {
  barBack,
  bar,
  lifeBack,
  lifeOurs: life(['#c8f58a', '#5fc23a', '#2f8a2a']),
  lifeLow: life(['#fff3b0', '#ffb21f', '#d2691a']),
  lifeTheirs: life(['#ffb59a', '#e8452f', '#a3201c']),
  lifeShield: life(['#ffffff', '#cfe6ff', '#8fb6e0']),
  lifeMana: life(['#bfeaff', '#45a5ee', '#1c62b0']),
} satisfies Record<string, Drawing>;
