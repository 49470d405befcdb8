/*
 * Builds the pictures of places and finds on a map, each as one look for its open and one for its
 * locked state. A look has an optional body, painted with 0, 0 at the foot, and moving parts whose
 * coordinates have to match what the body shows. Some bodies go through dormant, which recolours
 * them for the locked look and drops the motion, while others share one look for both states. As
 * prop runs a drawing function once to measure it and again for ink and colour, such a function
 * must paint the same on every run and keep no state.
 */
import type { Draw } from '#art/brush/brush';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { flatProp, painted, prop, recoloured, shade } from '../prop';
import type { Scenery } from '../scenery/scenery';
import { crystals, stone } from '../scenery/stones';
import { things } from '../things';
import { type Landmark, weathered } from './landmark';
import { building, paint, round } from './mason';
import { burning, floating, glowing, type Motion, sigil, sparkling, spinning, still } from './motion';
import { crystal } from './village';

/** Landmarks that the player finds along the way. */

/** A landmark that is faded and unlit while it is locked. */
const dormant = (body: Draw, moving: readonly Motion[]): Landmark => ({
  open: { body: prop(body), moving },
  locked: { body: prop(brush => body(recoloured(brush, weathered))) },
});
/**
 * Both states hold the same object, so the picture doesn't tell whether such a landmark is locked.
 */
const unchanging = (look: Scenery): Landmark => ({ open: look, locked: look });

const waystone = building((mason, brush) => {
  shade(brush, 8, 6, 108, 0.6);
  // The drums stack: 8 less the height 12 is -4, the foot of the next one, and -4 less 12 is -16,
  // where the blue oval lies. The sigil and the sparkles of teleport use the same -16, so a new
  // height must be carried over to them.
  mason.drum(round(0, 8, 92), 12, paint.stone, 'stones');
  mason.drum(round(0, -4, 70), 12, paint.marble, 'stones');
  brush.fill(oval(0, -16, 54, 32), '#3f78c0', { shade: -4, glint: 0 });
  // The scale [side, 1] mirrors the pillar, so its points are given once. Its tip at -26 leans
  // inwards on both sides, to 36 on the right and -36 on the left.
  for (const side of [-1, 1])
    brush.at(side * 62, -14, 0, [side, 1], () => {
      brush.fill(soft([-12, 4, -12, 4, -4, -54, -26, -118, -26, -118, 14, -84, 22, -40, 16, 4, 16, 4]), paint.marble, { shade: 6 });
      brush.fill(box(-11, -40, 33, 9, 3), paint.gold);
      brush.fill(oval(5, -62, 5, 7), '#5cc8f8');
    });
});

export const teleport: Landmark = {
  ...dormant(waystone, [
    spinning(sigil('#4cb8ff'), [0, -16], 60, { size: 0.72, squash: 0.6 }),
    glowing('#5cc8f8', [0, -92], 70),
    floating(crystal('#7fdcff', 1.25), [0, -94]),
    sparkling('#9fe8ff', [0, -16], 40),
  ]),
  platform: 64,
  arrival: 245,
  emblem: 'teleport',
};

const ringOfStones = building((mason, brush) => {
  mason.drum(round(0, 6, 112), 8, paint.slate, 'stones');
  brush.fill(oval(0, -2, 92, 55), '#40386c', { shade: -4, glint: 0 });
  // The back pair comes first, so that the nearer stones are painted over it.
  for (const [x, y, height] of [
    [-52, -54, 74],
    [52, -54, 74],
    [-102, -10, 56],
    [102, -10, 56],
  ]) {
    stone(brush, x, y, 15, height, '#a09cb8', height + x + 110);
    brush.fill(oval(x - 2, y - height * 0.55, 4, 6), '#ffd460', { shade: 0 });
  }
});

export const circle: Landmark = {
  ...dormant(ringOfStones, [
    spinning(sigil('#ffb83c'), [0, -2], 60, { size: 1.24, squash: 0.6 }),
    glowing('#ffb83c', [0, -40], 80),
    sparkling('#ffd460', [0, 0], 64, 120),
  ]),
  platform: 64,
};

/** The lamp that drives a mist away; the flame burns 128 above its foot. */
const beacon = building((mason, brush) => {
  shade(brush, 8, 4, 66);
  mason.drum(round(0, 4, 54), 12, paint.slate, 'stones');
  mason.drum(round(0, -8, 26), 92, '#b4b4c8', 'stones', 17).gate(0, 12, 26, '#5cc8f8', 30);
  mason.drum(round(0, -100, 17), 22, paint.gold, 'plain', 38);
  brush.mark(oval(0, -122, 29, 16), '#4a3040');
  // Only entries with an even index are x values, so for the left prong 30 becomes -30 while y
  // stays -112.
  for (const side of [-1, 1])
    brush.fill(soft([30, -112, 46, -136, 36, -168, 36, -168, 56, -140, 40, -104].map((v, i) => (i % 2 ? v : v * side))), paint.gold);
});

/**
 * Without dormant the lamp keeps its colours while locked. Only the motion tells the states apart:
 * a blue flame of 0.55 against one of 1.6 with sparkles.
 */
export const mist: Landmark = {
  open: { body: prop(beacon), moving: [burning([0, -120], 1.6), sparkling('#ffd460', [0, -130], 30)] },
  locked: { body: prop(beacon), moving: [burning([0, -120], 0.55, '#58b8f8')] },
};

const plea = prop(brush => {
  // The tip starts at 14, inside the bubble that ends at 18, and is painted first so that the
  // bubble hides the joint.
  brush.fill(polygon([-7, 14, 7, 14, 0, 28]), '#fffaf0', { shade: 0 });
  brush.fill(box(-22, -20, 44, 38, 14), '#fffaf0');
  brush.mark(soft([0, 12, 0, 12, -13, -2, -9, -12, 0, -6, 0, -6, 9, -12, 13, -2]), '#e8483c');
});
const lostGear = prop(brush => {
  brush.fill(limb(-62, -6, -72, -52, 3.4, 2.4), '#dfe6ee');
  brush.fill(limb(-82, -44, -60, -49, 2.6), paint.gold);
  brush.fill(oval(62, 10, 17, 10), paint.timber);
  brush.fill(oval(62, 9, 5, 3), '#9aa5b4');
});

/** The things around a fallen hero. The hero is a separate figure. */
export const fallenHero = unchanging({
  body: flatProp(brush => brush.at(0, 0, 0, [1, 0.55], () => brush.glow(0, 0, 96, '#fff0b0', 0.7))),
  moving: [still(lostGear, [0, 0]), floating(plea, [0, -92], 4)],
});

export const deposit = unchanging({
  body: prop(brush => {
    shade(brush, 8, 6, 92);
    stone(brush, 0, -4, 64, 60, '#7d7698', 2);
    brush.at(0, -26, 0, 1, () => crystals('#f8584c', 2)(brush));
    for (const x of [-54, 50]) stone(brush, x, 16, 26, 30, '#7d7698', x + 60);
  }),
  moving: [sparkling('#ff9a8a', [0, -40], 50)],
});

function chest(name: 'chestWood' | 'chestBlue' | 'chestPurple' | 'chestGold', light: string): Landmark {
  const drawing = things[name];
  // This local box hides the imported shape function of that name. It leaves room around the
  // drawing: a width of 100 gives -58 to 58.
  const box = { left: -drawing.width / 2 - 8, right: drawing.width / 2 + 8, top: -drawing.height - 8, bottom: 16 };
  const picture = painted(box, c => {
    // The origin is at the foot here, but the drawing starts at its top left corner. The shift
    // puts the middle of its lower edge on 0, 0.
    c.translate(-drawing.width / 2, -drawing.height);
    drawing.draw(c, drawing.width, drawing.height);
  });
  return unchanging({ moving: [glowing(light, [0, -30], 84), still(picture, [0, 0], { size: 1.25 }), sparkling(light, [0, -20], 44, 64)] });
}

export const plainChest = chest('chestWood', '#ffe9a0');
export const fineChest = chest('chestBlue', '#9fe8ff');
export const monsterChest = chest('chestPurple', '#d8a0ff');
export const richChest = chest('chestGold', '#ffd460');
