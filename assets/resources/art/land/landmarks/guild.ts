/*
 * Describes buildings as plans for `withRuin`: a still body, drawn with a mason and a brush, and
 * moving parts laid over it. Order within a body is depth: what stands further back is drawn
 * first, and later parts cover it. Moving parts have places of their own, by `at` or straight in
 * screen units, so they do not follow when a body changes. The locked look uses the body without
 * them. The exports are spread into a table in landmarks.ts, where their names serve as keys.
 */
import { limb, oval } from '#art/brush/shapes';
import { prop } from '../prop';
import { barrel, brazier, crate, logs, stall, tent } from '../scenery/belongings';
import { sign, withRuin } from './landmark';
import { at, type Bulk, building, paint, round } from './mason';
import { burning, floating, flying, glowing, smoking, sparkling, spinning, still, swinging } from './motion';
import { statue } from './statue';
import { amphitheatre, crystal, turret } from './village';

/** The buildings of a guild's own town. */

export const guildHall = withRuin({
  emblem: 'crown',
  ground: 230,
  body: building(mason => {
    // Reaches from -100 to 100 along `a` and from -85 to 45 along `b`. The porch begins at a `b`
    // of 2, inside the hall, and comes out of its left wall as far as 78.
    const hall: Bulk = [0, -20, 200, 130, 0, 130];
    const porch: Bulk = [0, 40, 92, 76, 0, 150];
    mason.shadow(230, 190);
    // The tall turret is behind the hall and has to come before it; the one at 104, 50 stands in
    // front and comes last.
    turret(mason, at(-30, -70), 44, 270, paint.blue);
    const { left, right } = mason.block(hall, paint.marble, 'stones');
    for (const s of [-72, 72]) left.window(s, 50, 20, 48);
    right.window(-34, 50, 20, 48).window(34, 50, 20, 48);
    mason.gable(hall, 'right', 78, paint.blue, paint.marble);
    turret(mason, at(-104, 50), 30, 150, paint.blue);
    mason.block(porch, paint.stone, 'stones').left.door(0, 50, 80);
    mason.gable(porch, 'left', 60, paint.blue, paint.stone);
    turret(mason, at(104, 50), 30, 150, paint.blue);
  }),
  moving: [flying(paint.gold, at(-30, -70, 386)), still(sign('crown', paint.red), at(0, 80, 160))],
});

export const guildStorage = withRuin({
  emblem: 'locked-chest',
  ground: 170,
  body: building((mason, brush) => {
    const body: Bulk = [0, -10, 130, 150, 0, 100];
    mason.shadow(150, 170);
    const { left, right } = mason.block(body, paint.timber, 'boards');
    left.door(0, 66, 78);
    right.window(-40, 50).window(40, 50);
    mason.gable(body, 'left', 70, paint.slate, paint.timber);
    // Two crates on the ground and a third 28 up, midway between them, which comes last because it
    // rests on both.
    for (const [b, z] of [
      [-10, 0],
      [22, 0],
      [6, 28],
    ])
      crate(mason, 86, b, z);
    barrel(brush, at(84, 60));
  }),
  moving: [swinging(sign('locked-chest', paint.blue), at(0, 70, 152), 5)],
});

export const guildShop = withRuin({
  emblem: 'shop',
  ground: 160,
  body: building((mason, brush) => {
    const body: Bulk = [0, -34, 140, 84, 0, 130];
    mason.shadow(150);
    mason.block(body, paint.plaster, 'frame').right.window(0, 70).door(0, 26, 46);
    mason.hip(body, 70, '#e8902c');
    stall(mason, paint.green, [paint.gold, '#62b4f8', '#e8483c'], 0, 46);
    barrel(brush, at(76, 54));
  }),
  moving: [flying(paint.green, at(0, -34, 200))],
});

export const guildResearch = withRuin({
  emblem: 'spell-book',
  ground: 150,
  body: building((mason, brush) => {
    mason.shadow(140);
    // Places count along the curve of the drum: both windows are 76 from the door's middle at -20.
    mason
      .drum(round(0, 0, 104), 130, '#c4c8dc', 'stones', 94)
      .door(-20, 36, 60)
      .window(56, 50, 18, 40, '#8fe4ff')
      .window(-96, 50, 18, 40, '#8fe4ff');
    mason.drum(round(0, -130, 94), 14, paint.gold, 'plain', 104);
    mason.cone(round(0, -144, 92), 110, '#4a54b8', 1.05);
    brush.fill(limb(24, -180, 112, -250, 11, 17), paint.gold, { shade: 6 });
    brush.fill(oval(116, -253, 10, 16, -0.7), '#8fe4ff');
  }),
  moving: [floating(crystal('#c880ff', 0.9), [0, -300]), sparkling('#8fe4ff', [110, -250], 20, 50)],
});

export const guildTask = withRuin({
  emblem: 'scroll-quill',
  ground: 160,
  body: building((mason, brush) => {
    mason.shadow(150);
    mason
      .drum(round(0, 0, 110), 84, '#fff0d0', 'boards')
      .gate(-16, 56, 74)
      .banner(-100, 78, paint.red)
      .banner(66, 78, paint.red);
    // The roof is 16 wider than the drum and its front edge hangs lower than the wall's, so it
    // covers the tops of the banners and must follow them.
    mason.cone(round(0, -84, 126), 140, paint.red);
    brush.at(112, 48, 0, 0.55, () => tent(paint.blue)(brush));
  }),
  moving: [flying(paint.gold, [0, -226]), still(sign('scroll-quill', paint.blue), [-14, -86])],
});

export const guildPray = withRuin({
  emblem: 'holy-symbol',
  ground: 160,
  ruin: 0.8,
  body: building(mason => {
    mason.shadow(160);
    // Each step starts where the last one ends, at 0, 16 and 32, so the top is at 48, where the
    // statue stands.
    for (const [i, side] of [160, 126, 92].entries())
      mason.block([0, 0, side, side, i * 16, i * 16 + 16], i % 2 ? paint.marble : paint.stone, 'stones');
    // The lowest step reaches out to 80 and the next one to 63, so 66 is on the free ledge, 16 up.
    for (const [a, b] of [
      [-66, 66],
      [66, -66],
    ])
      brazier(mason, at(a, b, 16));
  }),
  moving: [glowing('#ffe9a0', [0, -140], 100), still(statue('priest', 1.9), [0, -48]), burning(at(-66, 66, 70)), burning(at(66, -66, 70))],
});

const coin = prop(brush => {
  brush.fill(oval(0, 0, 24), paint.gold, { shade: 4 });
  brush.fill(oval(0, 0, 15), '#ffdf7a', { shade: 0 });
});

export const guildAuction = withRuin({
  emblem: 'two-coins',
  ground: 170,
  body: building(mason => {
    const roof: Bulk = [0, 0, 136, 150, 126, 142];
    mason.shadow(170);
    mason.block([0, 0, 166, 176, 0, 16], paint.stone, 'stones');
    const { left, right } = mason.block([0, -18, 124, 108, 16, 126], paint.marble, 'stones');
    left.door(0, 40, 66);
    right.window(-26, 40, 18, 40).window(26, 40, 18, 40);
    // From a foot at 16 and with a height of 110, the columns end at 126, just where the roof
    // begins.
    for (const a of [-56, -20, 20, 56]) mason.column(...at(a, 64, 16), 110, paint.marble, 9);
    mason.block(roof, paint.marble);
    mason.gable(roof, 'left', 50, paint.gold, paint.marble);
  }),
  moving: [floating(coin, at(0, 60, 232))],
});

export const guildCooking = withRuin({
  emblem: 'cook',
  ground: 160,
  body: building((mason, brush) => {
    const body: Bulk = [-14, -30, 130, 96, 0, 86];
    const [x, y] = at(48, 62);
    mason.shadow(160);
    mason.block(body, '#d89870', 'stones').left.door(-30).window(24, 30, 30, 28);
    mason.gable(body, 'right', 66, paint.teal);
    // The chimney starts at 116, near the height of the roof at its front edge, instead of at the
    // ground. Drawn before the gable, it would be covered by the slope.
    mason.block([-44, -16, 30, 30, 116, 190], '#b87858', 'stones');
    logs(brush, at(100, -34));
    brush.fill(oval(x, y - 36, 40, 30), '#4a4860', { shade: 9 });
    brush.fill(oval(x, y - 54, 33, 15), '#f0a040', { shade: -4, line: 4 });
  }),
  moving: [burning(at(52, 66), 0.6), smoking(at(48, 62, 56)), smoking(at(-44, -16, 190))],
});

const star = prop(brush => {
  // Four bars through the middle, each turned by another 45 degrees, make eight points.
  for (let i = 0; i < 4; i++) brush.at(0, 0, i * 45, 1, () => brush.fill(limb(0, -34, 0, 34, 4), paint.gold, { shade: 0 }));
  brush.fill(oval(0, 0, 17), '#ff7a3c');
});

export const guildGame = withRuin({
  emblem: 'daemon-skull',
  ground: 210,
  ruin: 0.42,
  body: amphitheatre('#9490ac', paint.purple),
  moving: [burning([-143, -134]), burning([143, -134]), spinning(star, [0, -160], 45), still(sign('daemon-skull', paint.purple), [0, -46])],
});
