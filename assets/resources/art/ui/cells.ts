/*
 * Paints square cells for items: frames coloured by grade and empty slots. The frames are built
 * once at load, one for each entry of the `quality` table, whose shade name selects the colours.
 * The slots build on each other by spreading the former drawing, and the one with a plus also
 * calls its draw function.
 */
import type { Drawing } from '#engine/picture';
import { type Quality, quality, type Shade, shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { down, radial, roundBox, stroke, within, withShadow } from '../brush/pen';

/**
 * Shared by the ground, the tint and the edge line of a cell, which must coincide.
 */
const margin = 6;

/** The frame behind an item or a portrait, in the colours of its grade. */
function cell(grade: Shade): Drawing {
  const colours = shade[grade];
  return {
    width: 88,
    height: 88,
    inset: [20, 20, 20, 20],
    bleed: 5,
    draw(c, width, height) {
      withShadow(c, { blur: 3, drop: 1.5, alpha: 0.5 }, () => within(c, width, height, 0, 14, { fill: INK }));
      within(c, width, height, 0, 14, { fill: down(c, colours, 0, height), line: INK });
      within(c, width, height, 2.2, 12, { line: '#ffffff80', width: 1.3 });
      within(c, width, height, margin, 9, { fill: '#1b2d50' });
      // The tint lets some of the blue ground through. The alpha has to return to 1 afterwards, or
      // the closing edge line would be painted fainter too.
      c.globalAlpha = 0.75;
      // Appending d0 as alpha works only while the first colour of the shade is written as six hex
      // digits.
      within(c, width, height, margin, 9, { fill: radial(c, width / 2, height * 0.42, width * 0.68, [`${colours[0]}d0`, colours[1]]) });
      c.globalAlpha = 1;
      within(c, width, height, margin, 9, { line: '#2a1a12b0', width: 1.5 });
    },
  };
}

/** An empty place that waits for an item. */
const slot: Drawing = {
  width: 88,
  height: 88,
  inset: [20, 20, 20, 20],
  draw(c, width, height) {
    within(c, width, height, 1, 13, { fill: down(c, ['#b9a888', '#d3c4a3'], 0, height), line: '#8f7848' });
    roundBox(c, 3, 3, width - 6, 10, [11, 11, 0, 0], { fill: '#6b562e38' });
    within(c, width, height, 7, 8, { line: '#8f784860', width: 1.3 });
  },
};

/** An empty place on deep blue. */
const slotNight: Drawing = {
  ...slot,
  draw(c, width, height) {
    within(c, width, height, 1, 13, { fill: down(c, ['#101a30', '#24385f'], 0, height), line: '#0a1122' });
    within(c, width, height, 5, 9, { line: '#5577ad70', width: 1.5 });
  },
};

/** An empty place with a plus sign, where the player can add something. */
const slotAdd: Drawing = {
  ...slotNight,
  inset: undefined,
  draw(c, width, height) {
    slotNight.draw(c, width, height);
    const [x, y] = [width / 2, height / 2];
    const reach = width * 0.17;
    // The whole cross is painted in ink before any green; going bar by bar, the ink of the second
    // would cut through the green of the first. At a width of 88 the strokes are 13.2 and 7.48
    // wide, which leaves a rim of 2.86.
    for (const [colour, line] of [
      [INK, 0.15],
      ['#8fdc55', 0.085],
    ] as const) {
      stroke(c, [x - reach, y, x + reach, y], colour, width * line);
      stroke(c, [x, y - reach, x, y + reach], colour, width * line);
    }
  },
};

/** Frames by grade. */
export const qualityCell = Object.fromEntries(Object.entries(quality).map(([grade, { shade: name }]) => [grade, cell(name)])) as Record<
  Quality,
  Drawing
>;

/**
 * The grades are written out because the type checker needs literal names here, which a table
 * built from entries does not give.
 */
export const cells = {
  quality1: qualityCell[1],
  quality2: qualityCell[2],
  quality3: qualityCell[3],
  quality4: qualityCell[4],
  quality5: qualityCell[5],
  quality6: qualityCell[6],
  quality7: qualityCell[7],
  slot,
  slotNight,
  slotAdd,
} satisfies Record<string, Drawing>;
