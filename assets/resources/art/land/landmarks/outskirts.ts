/*
 * Describes the country buildings, each as a painted body plus a list of moving parts, and hands
 * both to `withRuin`. A body is painted from back to front, because later shapes cover earlier
 * ones. Solid parts are given in plan coordinates, which `at` turns into picture points, while
 * some round or organic shapes use picture points directly. Moving parts carry their own
 * coordinates, so shifting a chimney or a mast in a body means shifting its smoke or flag as well.
 */
import { chance } from '#art/brush/chance';
import { starPoints } from '#art/brush/pen';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { prop } from '../prop';
import { barrel, clutch, crate, fence, hay, logs, tent } from '../scenery/belongings';
import { foliage, stump, toadstools } from '../scenery/plants';
import { shard, stone } from '../scenery/stones';
import { sign, withRuin } from './landmark';
import { at, type Bulk, building, paint, round } from './mason';
import { floating, flying, glowing, smoking, sparkling, spinning, still } from './motion';

/** The buildings that stand out in the country. */

const sails = prop(brush => {
  // Four equal sails stand 90 degrees apart. The ranch therefore spins them by 90 per loop: each
  // ends where its neighbour began, and the restart can't be seen.
  for (let i = 0; i < 4; i++)
    brush.at(0, 0, i * 90, 1, () => {
      brush.fill(polygon([2, -22, 2, -104, 32, -104, 26, -22]), '#fff4dc', { shade: 2 });
      for (const y of [-42, -62, -82]) brush.line([2, y, 28, y], paint.timber, 1.8);
      brush.fill(limb(0, 0, 0, -108, 3.6), paint.beam);
    });
  brush.fill(oval(0, 0, 10), paint.red);
});

export const ranch = withRuin({
  emblem: 'meat',
  ground: 190,
  ruin: 0.5,
  body: building((mason, brush) => {
    const barn: Bulk = [44, -30, 96, 116, 0, 76];
    const [x, y] = at(-56, -20);
    mason.shadow(190, 160);
    mason
      .drum(round(x, y, 58), 170, paint.plaster, 'stones', 40)
      .door(-16, 24, 42)
      .window(-12, 84, 13, 20);
    // The roof is raised by 170, the height of the drum below it; change both numbers together or
    // the roof floats or sinks.
    mason.cone(round(x, y - 170, 52), 68, paint.thatch);
    const { left, right } = mason.block(barn, '#c8503c', 'boards');
    left.fill(left.shape([-28, 0, 28, 0, 28, 58, -28, 58]), '#a03c30');
    // A single stroke draws the sides and top of the door frame and both diagonals. It goes down
    // the left side a second time to reach the start of the second diagonal.
    left.line([-28, 1, -28, 58, 28, 58, 28, 1, -28, 58, -28, 1, 28, 58], '#fff4dc', 4);
    right.window(-26, 28).window(26, 28);
    mason.gable(barn, 'left', 56, paint.thatch, '#c8503c').window(0, 10, 16, 22);
    brush.at(...at(-50, 62), 0, 0.75, () => hay(brush));
    fence(brush, at(-92, 90), at(4, 90), 4, '#f4e8d0');
    barrel(brush, at(104, 10));
  }),
  moving: [spinning(sails, [-50, -190], 90, { wide: 0.9 })],
});

const blade = prop(brush => {
  brush.fill(polygon(starPoints(12, 40, 31)), '#dfe6ee', { shade: 0 });
  // The 12 teeth would repeat every 30 degrees, but these four holes repeat only every 90. The
  // saw's 270 per loop is three such steps, so it runs fast and still closes.
  for (let i = 0; i < 4; i++) brush.at(0, 0, i * 90, 1, () => brush.mark(oval(0, -19, 4.4), '#7a8498'));
  brush.fill(oval(0, 0, 8), '#7a8498');
});

export const loggingCamp = withRuin({
  emblem: 'log',
  ground: 180,
  body: building((mason, brush) => {
    const cabin: Bulk = [-24, -38, 132, 100, 0, 88];
    mason.shadow(180, 170);
    const { left, right } = mason.block(cabin, '#a86c3c', 'logs');
    left.door(-28, 32, 54).window(28, 32, 24, 26);
    right.window(0, 32);
    mason.gable(cabin, 'right', 74, '#6f9a48', '#a86c3c');
    // The chimney ends at height 188, and the smoke below starts from the same plan point and
    // height.
    mason.block([-56, -24, 22, 22, 136, 188], paint.stone, 'stones');
    logs(brush, at(96, -10));
    for (const a of [-20, 62]) mason.block([a, 66, 10, 30, 0, 26], paint.beam);
    mason.block([20, 66, 116, 36, 26, 34], '#dcae6c');
    brush.fill(limb(...at(-44, 66, 46), ...at(8, 66, 46), 13), '#8f5c34', { shade: 6 });
    brush.at(...at(-74, 62), 0, 1, () => stump(brush));
  }),
  moving: [
    smoking(at(-56, -24, 188)),
    spinning(blade, at(38, 68, 52), 270, { wide: 0.8, size: 0.9 }),
    still(sign('log', paint.green), at(44, -38, 140)),
  ],
});

const winch = prop(brush => {
  // Each beam passes through the centre and makes two spokes, so three beams give six spokes 60
  // degrees apart. That is why the mine can turn the winch by just 60 per loop.
  for (let i = 0; i < 3; i++) brush.at(0, 0, i * 60, 1, () => brush.fill(limb(0, -36, 0, 36, 3), paint.timber, { shade: 0 }));
  brush.ring(0, 0, 30, '#2a1a12', 10);
  brush.ring(0, 0, 30, '#c8503c', 6);
  brush.fill(oval(0, 0, 7), '#6a7490');
});

export const mine = withRuin({
  emblem: 'mining',
  ground: 180,
  ruin: 0.86,
  body: building((mason, brush) => {
    mason.roundShadow(146);
    // The two legs start 32 to either side and meet at (74, -218), the point where the winch is
    // put.
    for (const side of [-1, 1]) brush.fill(limb(74 + side * 32, -70, 74, -218, 5), paint.timber);
    stone(brush, -10, -26, 112, 190, '#a09a98', 3, '#7fb84c');
    stone(brush, 92, 0, 58, 104, '#948e94', 6);
    stone(brush, -112, 2, 42, 76, '#948e94', 2);
    for (const [x, y, turn, size] of [
      [40, -130, 20, 0.9],
      [58, -116, 48, 0.6],
      [104, -54, 24, 0.8],
      [-108, -50, -20, 0.6],
    ])
      shard(brush, x, y, turn, size, '#62b4f8');
    mason.block([-2, 30, 76, 4, 0, 84], paint.dark);
    for (const a of [-42, 38]) mason.block([a, 36, 13, 16, 0, 84], paint.timber);
    mason.block([-2, 36, 112, 20, 84, 100], paint.timber);
    // Five sleepers, at 46, 62, 78, 94 and 110. The rails come next so that they lie on top, then
    // the cart that hides part of them.
    for (let b = 46; b < 120; b += 16) brush.fill(limb(...at(-24, b), ...at(20, b), 3), paint.beam, { shade: 0 });
    for (const a of [-15, 11]) brush.line([...at(a, 36, 2), ...at(a, 122, 2)], '#c4ccd8', 3.4);
    mason.block([-2, 92, 38, 46, 10, 40], '#6a7490');
    for (const [b, turn] of [
      [82, 16],
      [100, -22],
      [92, 0],
    ])
      shard(brush, ...at(-2, b, 34), turn, 0.55, '#62b4f8');
    for (const b of [80, 104]) brush.fill(oval(...at(19, b, 9), 8, 10), '#3f4458');
  }),
  moving: [spinning(winch, [74, -218], 60), still(sign('mining', paint.blue), at(-2, 48, 150))],
});

export const forestShop = withRuin({
  emblem: 'shop',
  ground: 140,
  ruin: 0.7,
  body: building((mason, brush) => {
    const cap = soft([-146, -132, -116, -206, -40, -262, 40, -262, 116, -206, 146, -132, 84, -100, 0, -92, -84, -100]);
    mason.shadow(150);
    mason
      .drum(round(0, 0, 88), 130, paint.plaster, 'plain', 66)
      .door(-26, 38, 62)
      .window(46, 36, 28, 32)
      .window(-92, 40, 18, 24);
    brush.fill(cap, '#e0483c', { shade: 18, glint: 4 });
    // Reuses the cap's outline to hold the spots inside it, so a spot near the rim can't spill
    // over the edge.
    brush.inside(cap, () => {
      for (const [x, y, radius] of [
        [-84, -180, 24],
        [-10, -226, 28],
        [10, -146, 22],
        [84, -186, 20],
        [-120, -128, 14],
        [108, -128, 14],
        [-52, -122, 11],
      ])
        brush.mark(oval(x, y, radius, radius * 0.72), '#fff4dc');
    });
    brush.fill(box(52, -280, 22, 50, 4), '#b88a70');
    foliage(brush, -88, 14, 30, 22, '#58a548', chance(5));
    brush.at(92, 36, 0, 1, () => toadstools('#f0a030', 1.5)(brush));
  }),
  moving: [smoking([63, -280]), sparkling('#c8ff8a', [0, 10], 120, 70)],
});

const balloon = prop(brush => {
  const skin = soft([0, -206, 62, -186, 84, -134, 58, -78, 22, -46, 22, -46, -22, -46, -22, -46, -58, -78, -84, -134, -62, -186]);
  // The ropes are painted first: the skin hides their upper ends, from -48 to -46, and the
  // basket's rim at -18 hides the lower ones.
  for (const x of [-20, 20]) brush.fill(limb(x, -48, x, -10, 1), paint.beam, { line: 0 });
  brush.fill(skin, '#fff0d0', { shade: 12 });
  brush.inside(skin, () => {
    // With `x` at 0 the middle stripe is straight; the outer two swing out to 116 at the widest
    // part and draw together again at both ends.
    for (const x of [-1, 0, 1]) brush.line([x * 14, -210, x * 116, -140, x * 16, -44], '#e8583c', 26);
    brush.mark(oval(66, -104, 44, 100, 0.4), '#3a2458', 0.2);
  });
  brush.fill(box(-25, -14, 50, 32, [3, 3, 10, 10]), paint.timber, { shade: 6 });
  brush.fill(box(-28, -18, 56, 9, 4), '#dcae6c');
});

export const expedition = withRuin({
  emblem: 'compass',
  ground: 180,
  ruin: 0.75,
  body: building((mason, brush) => {
    mason.shadow(180, 150);
    // Three posts reach height 60, where the platform begins. The corner at (8, -66) has no post.
    for (const [a, b] of [
      [76, -66],
      [8, 6],
      [76, 6],
    ])
      mason.block([a, b, 11, 11, 0, 60], paint.beam);
    mason.block([42, -30, 92, 96, 60, 72], '#cf9c5c', 'boards');
    brush.at(...at(-54, 30), 0, 0.95, () => tent(paint.teal)(brush));
    // Heights run 56, 42, 28, 14 as the steps come forward by 14 each. Every step stands on the
    // ground, and the nearer, lower one is painted over the one behind it.
    for (let step = 0; step < 4; step++) mason.block([50, 26 + step * 14, 40, 14, 0, 56 - step * 14], paint.timber);
    crate(mason, 96, 40);
    barrel(brush, at(92, 72));
  }),
  moving: [floating(balloon, at(42, -30, 104)), flying(paint.teal, at(-54, -22, 100))],
});

export const dragonNest = withRuin({
  emblem: 'dragon-head',
  ground: 210,
  ruin: 0.9,
  body: building((mason, brush) => {
    mason.roundShadow(160);
    for (const [x, y, half, height] of [
      [-84, -30, 62, 200],
      [88, -30, 62, 226],
      [0, -24, 104, 270],
    ])
      stone(brush, x, y, half, height, '#6a505a', half + x + 90);
    // A side of -1 flips the horn through a negative horizontal scale, so one outline serves both
    // sides.
    for (const side of [-1, 1])
      brush.at(side * 62, -150, 0, [side, 1], () =>
        brush.fill(soft([-10, 16, 40, -20, 62, -76, 44, -136, 44, -136, 92, -78, 76, -6, 16, 46]), '#f0e4c8', { shade: 9 }),
      );
    brush.fill(soft([-62, 0, -62, 0, -56, -84, 0, -128, 56, -84, 62, 0, 62, 0]), '#7a1c14', { shade: -12, glint: 0 });
    // Outer fangs hang lower and are longer, following the arch of the mouth: at 16 from the
    // middle the length is 30.8, at 42 it is 38.6.
    for (const x of [-42, -16, 16, 42])
      brush.at(x, -122 + Math.abs(x) * 0.55, 0, 1, () => brush.fill(polygon([-10, -4, 10, -4, 0, 26 + Math.abs(x) * 0.3]), '#f0e4c8'));
    for (const side of [-1, 1]) brush.fill(polygon([side * 20, -158, side * 58, -182, side * 50, -154]), '#ffc83c', { shade: 0 });
    brush.at(0, 34, 0, 1, () => clutch(brush));
    for (const x of [-128, 126]) stone(brush, x, 20, 34, 60, '#5c4850', x + 130);
  }),
  moving: [glowing('#ff6a1e', [0, -50], 96), sparkling('#ff9a3c', [0, -20], 60, 130), smoking([16, -286])],
});
