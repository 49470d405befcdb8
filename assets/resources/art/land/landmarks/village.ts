/*
 * Describes the village buildings in the same form: a body painted once by mason and brush, and
 * moving parts that are worked out for each moment of the loop. Small helpers such as `turret`,
 * `roses` and `target` paint into the body they are given, whereas `crystal`, `dummy`, `lantern`
 * and `egg` are pictures of their own, because they move. Walls come back from the mason as faces,
 * on which doors, windows and banners are then placed. Order in a body is depth order, and heights
 * of stacked parts have to add up.
 */
import type { Brush } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { prop } from '../prop';
import { barrel, brazier, crate, palisade } from '../scenery/belongings';
import { foliage } from '../scenery/plants';
import { shard, stone } from '../scenery/stones';
import { sign, withRuin } from './landmark';
import { at, type Bulk, building, type Mason, type Place, paint, round } from './mason';
import { burning, floating, flying, glowing, smoking, sparkling, spinning, still, swinging, whirl } from './motion';
import { statue } from './statue';

/** The buildings of the village. Each has an outline and a colour that no other has. */

export const crystal = (colour: string, size: number) =>
  prop(brush =>
    brush.at(0, 0, 0, size, () => {
      brush.fill(polygon([0, -30, 17, -4, 0, 28, -17, -4]), colour, { shade: 0, glint: 0 });
      brush.mark(polygon([0, -29, 16, -4, 0, 27, 3, 0]), '#2a1470', 0.3);
      brush.mark(polygon([0, -29, 3, 0, -16, -4]), '#ffffff', 0.6);
    }),
  );

/**
 * Stacks a wall, a collar 14 high and a roof that starts at `height + 14`. For radius 38 and
 * height 150 the collar runs from 150 to 164, and the roof adds 87.4 more. It paints at once, so
 * call it in depth order with the neighbouring walls.
 */
export function turret(mason: Mason, [x, y]: Place, radius: number, height: number, roof: string): void {
  mason.drum(round(x, y, radius + 3), height, paint.stone, 'stones', radius).window(-radius * 0.2, height * 0.55, 11, 22);
  mason.drum(round(x, y - height, radius), 14, paint.marble, 'plain', radius + 7);
  mason.cone(round(x, y - height - 14, radius + 12), radius * 2.3, roof);
}

const roses = (brush: Brush, [x, y]: Place) => {
  // The number for `chance` comes from the position, made whole and positive, so it is the same on
  // each painting. Bushes at -93 and 93 get the same number.
  foliage(brush, x, y - 12, 24, 17, '#58a548', chance(Math.abs(Math.round(x))));
  for (const [dx, dy] of [
    [-11, -14],
    [2, -21],
    [11, -10],
  ])
    brush.fill(oval(x + dx, y + dy, 4), '#ff9ec0', { shade: 1, line: 0.8 });
};

export const pub = withRuin({
  emblem: 'beer-stein',
  ground: 170,
  body: building((mason, brush) => {
    // The upper storey begins at 72, where the stone one ends, and is 14 wider and deeper, so it
    // juts out by 7 on each side.
    const upper: Bulk = [0, -4, 170, 126, 72, 140];
    const bay: Bulk = [-34, 56, 66, 30, 72, 150];
    mason.shadow(170, 130);
    const low = mason.block([0, -4, 156, 112, 0, 72], paint.stone, 'stones');
    low.left.gate(-34, 38, 58, '#ffc458').window(36, 24, 30, 30);
    low.right.window(-24, 24).window(24, 24);
    const high = mason.block(upper, paint.plaster, 'frame');
    high.left.window(42, 20);
    high.right.window(-40, 20).window(0, 20);
    mason.gable(upper, 'right', 84, paint.red).window(0, 18, 20, 28);
    mason.block([44, 12, 26, 26, 196, 250], '#b88a70', 'stones');
    mason.block(bay, paint.plaster, 'frame').left.window(0, 24, 26, 34);
    // This roof shares the bay's front edge at 71 but reaches back to 17 instead of 41, so that it
    // runs into the main roof.
    mason.gable([-34, 44, 66, 54, 72, 150], 'left', 44, paint.red);
    // The arm that carries the sign. At 124 along it the height is about 136, so the sign, hung at
    // 134, starts just under the arm.
    brush.fill(limb(...at(85, -52, 126), ...at(140, -52, 140), 3.4), '#4a4458');
    for (const place of [at(100, 6), at(104, 36), at(102, 21, 34)]) barrel(brush, place);
    roses(brush, at(30, 70));
  }),
  moving: [smoking(at(44, 12, 250)), swinging(sign('beer-stein', paint.red), at(124, -52, 134), 7)],
});

export const goddess = withRuin({
  emblem: 'angel-outfit',
  ground: 150,
  ruin: 0.62,
  body: building((mason, brush) => {
    mason.roundShadow(124);
    mason.drum(round(0, 0, 124), 11, paint.stone, 'stones');
    for (const [x, y, height] of [
      [-43, -69, 124],
      [43, -69, 124],
      [-97, -41, 98],
      [97, -41, 98],
    ]) {
      mason.column(x, y, height);
      brush.fill(oval(x, y - height - 9, 9), paint.gold);
    }
    mason.drum(round(0, -5, 90), 22, paint.marble, 'stones');
    // The water lies at -27, the top of the basin: base at -5 less a height of 22. The ripples are
    // flattened by 0.58, close to the pool's own 45 to 78.
    brush.fill(oval(0, -27, 78, 45), '#52c4ec', { shade: -7, glint: 0 });
    for (const radius of [48, 63]) brush.at(0, -25, 0, [1, 0.58], () => brush.ring(0, 0, radius, '#dcf8ff', 2.2));
    mason.drum(round(0, -25, 37), 14, paint.marble);
    mason.drum(round(0, -39, 22), 25, paint.marble, 'boards', 32);
    // Five feathers a side fan out from 28 to 96 degrees in steps of 17. Each is 13 shorter than
    // the one before, from 132 down to 80, and a little more golden; `side` mirrors both angle and
    // shape.
    for (const side of [-1, 1])
      for (let i = 0; i < 5; i++)
        brush.at(side * 12, -124, side * (28 + i * 17), [side * 0.82, 0.82], () =>
          brush.fill(soft([0, 0, 0, 0, -13, -60, 0, i * 13 - 132, 0, i * 13 - 132, 16, -56]), mix('#fffaf0', paint.gold, i * 0.09), {
            shade: 4,
          }),
        );
    for (const x of [-93, 93]) roses(brush, [x, 33]);
  }),
  moving: [glowing('#ffe9a0', [0, -165], 90), still(statue('moon-goddess', 1.65), [0, -63]), sparkling('#9fe8ff', [0, -25], 69, 98)],
});

const target = (brush: Brush, [x, y]: Place) => {
  for (const side of [-1, 1]) brush.fill(limb(x + side * 16, y, x, y - 56, 3), paint.beam);
  brush.fill(oval(x, y - 44, 23, 26), paint.thatch);
  for (const [radius, colour] of [
    [18, paint.red],
    [12, '#fff4dc'],
    [6, paint.red],
  ] as const)
    brush.mark(oval(x - 1, y - 44, radius, radius * 1.13), colour);
};
const dummy = prop(brush => {
  brush.fill(limb(0, 0, 0, -50, 3.6), paint.beam);
  brush.fill(limb(-27, -46, 27, -46, 4), paint.timber);
  brush.fill(box(-14, -58, 28, 38, 10), paint.thatch);
  brush.fill(oval(0, -69, 12), '#ecd0a0');
  brush.fill(soft([-14, -70, -14, -70, -9, -83, 9, -83, 14, -70, 14, -70]), '#9aa5b4');
  brush.fill(oval(-25, -42, 12), paint.blue);
});

export const training = withRuin({
  emblem: 'crossed-swords',
  ground: 190,
  body: building((mason, brush) => {
    const hall: Bulk = [24, -52, 130, 76, 0, 84];
    const keep: Bulk = [-60, -52, 62, 84, 0, 176];
    mason.shadow(180);
    // A low slab, 7 high, under the whole yard. The things standing on it are therefore placed at
    // heights of 4 or 6 instead of 0.
    mason.block([0, 0, 186, 186, 0, 7], '#dcb878');
    mason.block(keep, paint.stone, 'stones').left.banner(0, 160, paint.blue, 30, 76).window(0, 34, 12, 24);
    mason.battlements(keep, paint.stone);
    const { left, right } = mason.block(hall, paint.timber, 'logs');
    left.gate(0, 44, 60).window(-44, 30, 13, 20).window(44, 30, 13, 20);
    right.window(0, 32);
    mason.gable([30, -52, 118, 76, 0, 84], 'right', 58, paint.blue, paint.timber);
    palisade(brush, at(-88, 88, 4), at(-88, 4, 4), 44);
    target(brush, at(-44, 56, 6));
    for (const b of [4, 20, 36]) {
      brush.fill(limb(...at(84, b, 6), ...at(80, b, 70), 2), paint.beam);
      brush.at(...at(80, b, 70), 0, 1, () => brush.fill(polygon([-5, 0, 0, -20, 5, 0, 0, 4]), '#dfe6ee', { shade: 2 }));
    }
    // Painted after the spears, so the rail passes in front of their shafts.
    brush.fill(limb(...at(86, -4, 34), ...at(86, 44, 34), 3), paint.timber);
  }),
  moving: [
    flying(paint.blue, at(-60, -52, 178)),
    still(sign('crossed-swords', paint.blue), at(30, -6, 128)),
    swinging(dummy, at(40, 58, 6), 8),
  ],
});

const lantern = prop(brush => {
  brush.line([0, 0, 0, 12], '#4a4458', 2);
  brush.fill(box(-10, 10, 20, 26, 8), paint.lamp, { shade: 2, line: 2 });
});

export const taskBoard = withRuin({
  emblem: 'scroll-unfurled',
  ground: 90,
  ruin: 0.72,
  body: building((mason, brush) => {
    mason.shadow(110, 30);
    mason.block([-54, 0, 12, 12, 0, 140], paint.beam);
    const { left } = mason.block([0, 0, 100, 8, 38, 126], paint.timber, 'boards');
    // Each note has a centre, a lower edge and a height. Its corners are off by one unit so that
    // it hangs slightly askew.
    for (const [s, t, high] of [
      [-30, 36, 38],
      [2, 26, 46],
      [32, 42, 30],
      [-26, 6, 22],
      [30, 8, 26],
    ]) {
      left.fill(left.shape([s - 12, t, s + 13, t + 1, s + 12, t + high, s - 13, t + high - 1]), '#fff4d4');
      // Writing stops 9 short of the top to leave room for the pin: a note 38 high gets lines at
      // 6, 12, 18 and 24, one 22 high only at 6 and 12.
      for (let line = 6; line < high - 9; line += 6) left.line([s - 7, t + line, s + 7, t + line], '#a08860', 1.6);
      brush.mark(oval(...left.place(s, t + high - 4), 2.8), paint.red);
    }
    mason.block([54, 0, 12, 12, 0, 140], paint.beam);
    mason.gable([0, 0, 124, 26, 0, 148], 'right', 22, paint.green, paint.timber);
    crate(mason, -40, 30);
    roses(brush, at(58, 22));
  }),
  moving: [swinging(lantern, at(70, -18, 128), 9), glowing(paint.lamp, at(70, -18, 104), 38)],
});

const egg = prop(brush => {
  const shell = soft([0, -50, 26, -26, 36, 12, 22, 38, -22, 38, -36, 12, -26, -26]);
  brush.fill(shell, '#d8fff0', { shade: 10, glint: 3 });
  brush.inside(shell, () => {
    for (const [x, y, radius] of [
      [-14, -16, 9],
      [16, 2, 12],
      [-16, 22, 10],
      [12, -30, 6],
    ])
      brush.mark(oval(x, y, radius), '#48d0b0');
  });
});

export const guardian = withRuin({
  emblem: 'big-egg',
  ground: 150,
  body: building((mason, brush) => {
    mason.roundShadow(122);
    mason.drum(round(0, 0, 122), 14, paint.stone, 'stones');
    mason.drum(round(0, -14, 102), 14, paint.marble, 'stones');
    // The rear columns come before the pedestal and the front ones after it. The ring is painted
    // later still and covers the tops of the columns.
    for (const x of [-44, 44]) mason.column(x, -72, 150);
    mason.drum(round(0, -28, 26), 26, paint.teal, 'plain', 42);
    for (const x of [-76, 76]) mason.column(x, -6, 168);
    const ring = mason.drum(round(0, -206, 94), 18, paint.marble);
    // Asks the ring for the points, so the studs follow its curve; 9 is half of its height of 18.
    for (const s of [-90, -45, 0, 45, 90]) brush.fill(oval(...ring.place(s, 9), 4.5), paint.gold, { shade: 1 });
    mason.cone(round(0, -224, 88), 104, paint.teal, 1.05);
    for (const x of [-98, 98]) roses(brush, [x, 44]);
  }),
  moving: [glowing('#6ff0c8', [0, -92], 84), floating(egg, [0, -96], 5), sparkling('#6ff0c8', [0, -40], 52)],
});

export const summonPortal = withRuin({
  emblem: 'magic-portal',
  ground: 150,
  ruin: 0.74,
  body: building((mason, brush) => {
    mason.roundShadow(132);
    mason.drum(round(0, 0, 132), 14, paint.slate, 'stones');
    mason.drum(round(0, -14, 108), 14, '#a09cb8', 'stones');
    for (const x of [-104, 104]) stone(brush, x, -22, 26, 130, '#6f6a90', x + 110);
    for (let i = 0; i <= 12; i++) {
      // Lays the arch from the bottom up, swapping sides: 144, -144, 120, -120 and so on to 24,
      // -24. Stone 12 gets 0 and is the keystone, taller than the others and painted last, over
      // its neighbours.
      const turn = (i % 2 ? -1 : 1) * (144 - Math.floor(i / 2) * 24);
      brush.at(0, -136, turn, 1, () => {
        brush.fill(polygon([-16, -76, -24, i === 12 ? -128 : -112, 24, i === 12 ? -128 : -112, 16, -76]), '#8480a8', { shade: 5 });
        brush.line([-5, -102, 5, -97, -5, -92, 4, -86], '#f0b8ff', 2.6, true);
      });
    }
    for (const side of [-1, 1])
      for (const [x, turn, size] of [
        [92, 20, 1.1],
        [74, -6, 0.7],
      ])
        shard(brush, side * x, 14, side * turn, size, '#b878f4');
  }),
  moving: [
    spinning(whirl('#a860f8'), [0, -136], 120, { size: 1.54 }),
    glowing('#a860f8', [0, -136], 130),
    sparkling('#d8a0ff', [0, -30], 70, 150),
  ],
});

/** A ring of arches around sand. */
export const amphitheatre = (wall: string, cloth: string) =>
  building((mason, brush) => {
    mason.roundShadow(166);
    const low = mason.drum(round(0, 0, 166), 76, wall, 'stones');
    for (const s of [-190, -136, -72, 72, 136, 190]) low.gate(s, 26, 46, paint.dark, 8);
    low.gate(0, 54, 66);
    for (const s of [-16, -5, 5, 16]) low.line([s, 22, s, 60], '#9aa5b4', 2.6);
    const high = mason.drum(round(0, -76, 152), 58, wall, 'stones');
    for (const s of [-170, -88, 88, 170]) high.gate(s, 20, 34, paint.dark, 8);
    for (const s of [-128, -48, 48, 128]) high.banner(s, 54, cloth, 22, 54);
    // Three tiers of seats, each smaller and 7 lower than the last, painted inwards so that the
    // next one covers the middle. The first lies at -134, the top of the two walls (76 + 58). Only
    // the middle tier takes the cloth's colour.
    for (const [i, radius] of [134, 118, 102].entries())
      brush.fill(oval(0, -134 + i * 7, radius, radius * 0.6 - i * 0.5), mix(i === 1 ? cloth : wall, '#3a2458', 0.22), {
        shade: -5,
        glint: 0,
      });
    brush.fill(oval(0, -110, 86, 46), '#f4dc9c', { shade: -8, glint: 0 });
  });

export const arena = withRuin({
  emblem: 'laurels-trophy',
  ground: 210,
  ruin: 0.42,
  body: amphitheatre(paint.sandstone, paint.red),
  moving: [
    ...(
      [
        [-84, -206],
        [84, -206],
        [-143, -134],
        [143, -134],
      ] as const
    ).map((place, i) => flying(i % 3 ? paint.gold : paint.red, place)),
    still(sign('laurels-trophy', paint.red), [0, -46]),
  ],
});

export const tower = withRuin({
  emblem: 'white-tower',
  ground: 130,
  ruin: 0.5,
  body: building((mason, brush) => {
    mason.roundShadow(100);
    mason.drum(round(0, 0, 100), 14, paint.slate, 'stones');
    // `y` climbs with each storey by its height plus the 16 of its collar: -14, -148, -256 and
    // finally -352. The prongs use that last value, but the crystal's -410 is written out by hand
    // and has to follow if a storey changes.
    let y = -14;
    for (const [i, [radius, height]] of [
      [78, 118],
      [64, 92],
      [52, 80],
    ].entries()) {
      const front = mason.drum(round(0, y, radius), height, '#c4c8dc', 'stones', radius - 6);
      // Only the storeys above the ground get windows, spaced by a share of the radius so that
      // they move closer as the tower narrows.
      if (i) for (const s of [-0.75, 0, 0.75]) front.window(s * radius, 22, 14, 34, '#8fe4ff');
      else front.door(-6, 36, 58).banner(-66, 104, '#4a54b8').banner(58, 104, '#4a54b8');
      mason
        .drum(round(0, y - height, radius - 6), 16, '#4a54b8', 'plain', radius + 10)
        .line([-70, 13, -35, 13, 0, 13, 35, 13, 70, 13], paint.gold, 3);
      y -= height + 16;
    }
    for (const side of [-1, 1])
      brush.fill(
        soft([30, y + 10, 30, y + 10, 44, y - 34, 30, y - 78, 30, y - 78, 62, y - 40, 56, y + 4].map((v, i) => (i % 2 ? v : v * side))),
        paint.gold,
      );
  }),
  moving: [glowing('#6fd0ff', [0, -410], 80), floating(crystal('#7fdcff', 1.4), [0, -410])],
});

export const enchanting = withRuin({
  emblem: 'anvil',
  ground: 170,
  body: building((mason, brush) => {
    const body: Bulk = [-24, -14, 112, 130, 0, 96];
    mason.shadow(170, 140);
    mason.block(body, '#a8a0a0', 'stones').left.door(-22, 32, 54).window(28, 30, 20, 28, '#e0a8ff');
    mason.gable(body, 'left', 92, paint.purple);
    // The chimney starts at 80, a little under the forge's top at 84, and the forge is painted
    // after it, which covers the joint.
    mason.block([60, -30, 38, 44, 80, 236], '#b87858', 'stones');
    mason.block([60, -30, 48, 54, 236, 250], '#8a5a48');
    const forge = mason.block([62, -20, 60, 84, 0, 84], '#b87858', 'stones');
    forge.left.gate(0, 36, 44, '#5a1c14', 14);
    forge.right.window(0, 30, 22, 26, '#ff9a3c');
    const [x, y] = at(66, 72);
    mason.drum(round(x, y, 19), 22, paint.timber, 'boards');
    brush.at(x, y - 22, 0, 1, () =>
      brush.fill(polygon([-14, 2, -8, -10, -18, -15, -34, -27, 24, -27, 22, -16, 8, -10, 14, 2]), '#6a7490', { shade: 4 }),
    );
    for (const [b, size] of [
      [-30, 0.8],
      [-10, 0.55],
    ])
      shard(brush, ...at(106, b), 12, size, '#c880ff');
  }),
  moving: [
    burning(at(62, 22, 16), 0.8),
    smoking(at(60, -30, 250)),
    still(sign('anvil', paint.purple), at(-24, 54, 156)),
    sparkling('#d8a0ff', at(66, 72, 50), 18, 50),
  ],
});

export const guildGate = withRuin({
  emblem: 'griffin-symbol',
  ground: 200,
  body: building(mason => {
    const keep: Bulk = [0, -36, 110, 96, 0, 200];
    const gate: Bulk = [0, 46, 130, 56, 0, 124];
    mason.shadow(210, 170);
    const { left, right } = mason.block(keep, paint.marble, 'stones');
    left.window(-26, 156).window(26, 156);
    right.window(0, 156).banner(0, 136, paint.green, 34, 84);
    mason.hip(keep, 84, paint.green);
    // One turret is painted before the gatehouse and the other after it, so the gatehouse overlaps
    // the first and is overlapped by the second.
    turret(mason, at(-84, 56), 38, 150, paint.green);
    mason.block(gate, paint.stone, 'stones').left.door(-8, 54, 78);
    mason.battlements(gate, paint.stone);
    turret(mason, at(84, 56), 38, 150, paint.green);
    brazier(mason, at(-52, 104));
  }),
  moving: [
    flying(paint.gold, at(0, -36, 284), 1.1),
    still(sign('griffin-symbol', paint.green), at(-8, 76, 140)),
    burning(at(-52, 104, 54), 0.8),
  ],
});
