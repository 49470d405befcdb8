/*
 * Paints headgear in the coordinates of the head, where the neck is 0, 0 and the brow lies around
 * y -30. Each entry builds up from back to front: parts that stick out first, then the body or
 * band that covers their roots, then fine details for large pictures. Cloth, trim and magic
 * colours come from the look, and where an entry uses magic it has a fallback. The entries share
 * no state, but mask borrows the hood.
 */
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { box, oval, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, steel } from './look';
import { studs } from './studs';

/** What sits on the head, drawn over the hair. */
export const hats = {
  none: () => {},
  helm(brush) {
    // The outline turns back at 8, 1 and climbs to 8, -22, which leaves the face open while the
    // cheek and the back of the head are covered.
    const dome = soft([
      -22, -21, -22, -21, -22, -34, -12, -45, 3, -48, 18, -43, 26, -28, 25, -9, 18, 3, 18, 3, 8, 1, 8, 1, 10, -12, 8, -22, 8, -22, -6, -27,
    ]);
    brush.fill(dome, steel, { shade: 4 });
    // The gold rim is wide and starts outside the dome, so without the clip it would stick out
    // over the edge.
    brush.inside(dome, () => {
      brush.line([-23, -21, -6, -28, 9, -23], gold, 5);
      brush.line([8, -24, 11, -12, 8, 2], gold, 4.5);
      brush.line([-24, -18.6, -6, -25.2, 7, -20], '#7a4a14', 1.1);
    });
    brush.fill(soft([-2, -50, 3, -49, 8, -48, 12, -46, 12, -46, 8, -42, -4, -44, -4, -44]), gold, { shade: 2 });
    brush.mark(oval(17, -18, 2), gold);
    brush.mark(oval(-4, -39, 7, 3, -0.5), '#fff', 0.55);
    brush.fine(() => {
      for (const way of [
        [-14, -42, -5, -36, 4, -27],
        [18, -42, 21, -32, 17, -22],
      ])
        brush.line(way, '#6f7c90', 0.8);
      // The numbers are x, y pairs: four studs would need eight, and these twelve make six along
      // the rim.
      studs(brush, '#fff3c0', 0.8, [-18, -23.4, -11, -25.6, -3, -25.6, 9.6, -17, 10.4, -8, 9, -1.6]);
      brush.line([22, -30, 23.4, -18, 19, -4], '#6f7c90', 0.6);
      brush.mark(oval(17, -18, 1), '#6a3c14');
      // Gives five slits, at y -14, -11, -8, -5 and -2.
      for (let y = -14; y < -1; y += 3) brush.line([15, y, 20, y + 0.8], '#5a667c', 0.9, true);
    });
  },
  hood(brush, look) {
    // The far point at 42, -20 is the tip that hangs behind the head; the second half of the
    // outline runs along the opening for the face.
    const hood = soft([
      -20, -7, -20, -7, -24.5, -20, -21, -36, -8, -48, 8, -50, 21, -44, 31, -32, 42, -20, 42, -20, 31, -21, 26, -12, 22, 1, 10, 6, 10, 6,
      12, -8, 9, -22, -2, -29, -13, -26, -19, -17,
    ]);
    brush.fill(hood, look.cloth, { shade: 4 });
    // This seam and the next follow the opening, one down the cheek and one across the brow. They
    // have to move with the outline.
    brush.line([9, 4, 11.5, -8, 8.5, -21], mix(look.cloth, '#fff2c0', 0.5), 1.6);
    brush.line([-2, -30.5, -13, -28, -19, -18], mix(look.cloth, '#fff2c0', 0.5), 1.6);
    const dark = mix(look.cloth, '#1c1040', 0.42);
    const light = mix(look.cloth, '#fff6d8', 0.35);
    brush.fine(() =>
      brush.inside(hood, () => {
        // The first four folds get a light edge 1.2 to the left, so one from 9, -49 is lit from
        // 7.8, -49. The last one stays dark only.
        for (const [i, way] of [
          [9, -49, 16, -36, 13, -20],
          [20, -43, 24, -32, 18, -18],
          [31, -32, 27, -26, 20, -12],
          [-6, -47, -14, -40, -19, -28],
          [2, -47, 4, -40, 3, -31],
        ].entries()) {
          brush.line(way, dark, 1);
          if (i < 4) brush.line([way[0] - 1.2, way[1], way[2] - 1.2, way[3], way[4] - 1.2, way[5]], light, 0.7);
        }
      }),
    );
  },
  wizard(brush, look) {
    brush.fill(
      soft([-20, -31, -12, -45, -4, -60, 6, -74, 20, -80, 34, -76, 34, -76, 24, -70, 20, -58, 24, -34, 24, -34, 2, -27]),
      look.cloth,
      { shade: 5 },
    );
    // The brim covers the open lower end of the cone, and the band then hides where the two meet.
    brush.fill(soft([-34, -25, -22, -33, 2, -36, 24, -35, 36, -27, 36, -27, 24, -23, 2, -22, -20, -21]), look.cloth, { shade: 3 });
    const band = soft([-18, -33, -18, -33, 2, -38, 23, -37, 23, -37, 23.5, -31, 23.5, -31, 2, -31, -20, -27, -20, -27]);
    brush.fill(band, look.trim, { shade: 1.5 });
    brush.fill(box(-9, -37.5, 9, 9, 1.5), gold, { shade: 1.5, line: 1.2 });
    brush.mark(oval(2, -50, 2), look.trim);
    brush.mark(oval(13, -60, 1.6), look.trim);
    const dark = mix(look.cloth, '#1c1040', 0.42);
    const light = mix(look.cloth, '#fff6d8', 0.4);
    brush.fine(() => {
      for (const way of [
        [-14, -43, -2, -45, 8, -42],
        [-5, -58, 4, -60, 15, -56],
        [8, -72, 14, -70, 20, -62],
        [22, -78, 20, -74, 22, -69],
      ]) {
        brush.line(way, dark, 1);
        // The light line sits 1.3 below the fold at first and ends 3 further left, so the two
        // drift apart.
        brush.line([way[0], way[1] + 1.3, way[2], way[3] + 1.3, way[4] - 3, way[5] + 1], light, 0.6);
      }
      brush.line([-30, -25.4, -14, -30, 2, -31.4], light, 1);
      // Star points come as a flat list around 0, 0. Adding 13 at even places and -50 at odd ones
      // moves the middle to 13, -50.
      brush.mark(polygon(starPoints(5, 2.6, 1.1).map((value, i) => value + (i % 2 ? -50 : 13))), look.trim);
      // Leaves a gold frame 2 wide: the buckle is 9 across, and this square starts 2 further in
      // and measures 5. The stone is centred in it at -4.5, -33.
      brush.mark(box(-7, -35.5, 5, 5, 0.8), '#6a3c14');
      brush.mark(oval(-4.5, -33, 1.5), look.magic ?? gold);
    });
  },
  horns(brush) {
    const pair = [
      soft([-17, -34, -17, -34, -30, -38, -36, -52, -36, -52, -24, -49, -11, -42, -11, -42]),
      soft([13, -42, 13, -42, 28, -46, 36, -62, 36, -62, 40, -44, 22, -32, 22, -32]),
    ];
    // Rings for both horns in one list: x, y and a tilt in radians. The first three belong to the
    // left horn, the others to the right.
    const rings = [
      [-20, -37, 0.3],
      [-24, -41, 0.5],
      [-28.4, -45, 0.7],
      [21, -40, -0.4],
      [27, -45, -0.7],
      [32, -51, -0.9],
    ];
    // Every horn tries all six rings, and its clip keeps just those that lie on it. The horns come
    // before the cap, which covers their roots.
    for (const horn of pair) {
      brush.fill(horn, '#f3e6c8', { shade: 3 });
      brush.fine(() =>
        brush.inside(horn, () => {
          // The tilt moves the ends of a ring sideways in opposite directions: at 0.7 by about
          // 1.9, at 0.3 by about 0.9. The middle is pushed 1 to the right for a rounded look.
          for (const [x, y, turn] of rings)
            brush.line([x - 3 * Math.sin(turn), y - 3.4, x + 1, y, x + 3 * Math.sin(turn), y + 3.4], '#b99a6a', 0.8);
        }),
      );
    }
    const cap = soft([-23, -25, -23, -25, -20, -40, -4, -48, 14, -46, 25, -32, 25, -20, 25, -20, 8, -27, -8, -29]);
    brush.fill(cap, '#8f97a5', { shade: 4 });
    // The band is 6 wide and runs past both sides, so the clip trims its ends to the cap.
    brush.inside(cap, () => {
      brush.line([-24, -24, -6, -31, 26, -21], '#c98a3a', 6);
      studs(brush, '#fff0b8', 1.2, [-14, -27.5, -1, -29.5, 12, -27.5]);
    });
    brush.line([-3, -47, 0, -38, 1, -31], '#5f6674', 2.2);
    brush.fine(() => {
      brush.line([8, -46, 14, -38, 14, -30], '#6a7382', 0.8);
      brush.line([-13, -43, -12, -36, -9, -31], '#6a7382', 0.8);
      brush.mark(oval(-9, -39.6, 2.6, 1.3, -0.5), '#ffffff', 0.7);
      brush.line([17, -44, 15, -40, 17, -37], '#4a5262', 0.9, true);
    });
  },
  /** Curved horns that grow out of the brow. */
  fiend(brush) {
    // One outline serves both horns, as a side of -1 mirrors it. The extra -1 puts them at x -13
    // and 11, a little towards the side the face looks to.
    for (const side of [-1, 1])
      brush.at(side * 12 - 1, -35, 0, [side, 1], () =>
        brush.fill(soft([-6, 2, -6, 2, 2, -9, 4, -18, -1, -28, -1, -28, 11, -19, 12, -6, 6, 5, 6, 5]), '#3a2a3a', { shade: 2.5 }),
      );
  },
  circlet(brush, look) {
    // The same path twice: 4.6 dark under 2.8 gold leaves a rim of 0.9 on either side. Dragon and
    // moon lay their bands on this path too.
    brush.line([-21.5, -27, -6, -33, 23, -29], '#7a4a14', 4.6);
    brush.line([-21.5, -27, -6, -33, 23, -29], gold, 2.8);
    // The stone is centred at -9, -30 over the band, and takes the magic colour if there is one.
    brush.fill(polygon([-9, -37, -5, -30, -9, -24, -13, -30]), look.magic ?? '#58c7f2', { shade: 1.5, line: 1.2 });
    brush.fine(() => {
      brush.line([-21, -27.6, -6, -33.8, 22, -29.8], '#fff3c0', 0.7);
      brush.mark(polygon([-9, -35, -9, -30, -11.6, -30]), '#ffffff', 0.75);
      for (const [x, y] of [
        [2, -31],
        [9, -30.6],
        [16, -29.8],
      ])
        brush.mark(polygon([x, y - 1.3, x + 1.2, y, x, y + 1.3, x - 1.2, y]), look.magic ?? '#58c7f2');
    });
  },
  band(brush, look) {
    const cloth = soft([-22, -27, -22, -27, -8, -32, 10, -31, 24, -26, 24, -26, 24, -20, 24, -20, 8, -25, -8, -26, -22, -21, -22, -21]);
    brush.fill(cloth, look.trim, { shade: 1.5 });
    // The metal plate spans x -13 to -2, so it sits over the nose and not in the middle of the
    // head.
    brush.fill(box(-13, -32, 11, 7.5, 2), steel, { shade: 1.5 });
  },
  mask(brush, look) {
    // Spans the face from about y -12 down to 3: nose tip and mouth vanish, while the eyes around
    // -15.6 stay free.
    const cloth = soft([-20.5, -12, -20.5, -12, -8, -10.5, 8, -11, 20, -15, 20, -15, 18, -5, 8, 2, -6, 3, -17, -2]);
    brush.fill(cloth, look.trim, { shade: 3 });
    // The hood comes second so that its edges overlap the sides of the cloth. A change to the hood
    // changes the mask as well.
    hats.hood(brush, look);
  },
  crown(brush) {
    brush.fill(
      soft([-20, -33, -20, -33, -23, -47, -23, -47, -12, -42, -5, -55, -5, -55, 4, -44, 17, -52, 17, -52, 21, -34, 21, -34, 0, -39]),
      gold,
      { shade: 2.5 },
    );
    // The const assertion keeps every entry a tuple, so x and y stay numbers and the jewel a
    // string.
    for (const [x, y, jewel] of [
      [-12, -38, '#e2493b'],
      [-1, -41.5, '#4fa5e0'],
      [12, -40, '#e2493b'],
    ] as const)
      brush.fill(oval(x, y, 2.5), jewel, { shade: 0.8, line: 1 });
  },
  cap(brush, look) {
    // The feather goes first, since the cap has to cover the end of its quill.
    brush.fill(soft([4, -44, 4, -44, 22, -62, 42, -66, 42, -66, 36, -50, 14, -38, 14, -38]), '#f4f0e2', { shade: 3 });
    brush.line([9, -42, 24, -52, 38, -63], '#b8a98a', 1.3);
    brush.fill(soft([-26, -27, -16, -44, 4, -50, 20, -43, 27, -28, 27, -28, 8, -31, -8, -30, -34, -21, -34, -21]), look.cloth, {
      shade: 3.5,
    });
  },
  /** Tall and pointed, in white and blue. */
  mitre(brush, look) {
    const crown = soft([-21, -30, -21, -30, -26, -50, -14, -66, -2, -80, -2, -80, 14, -68, 27, -51, 23, -30, 23, -30, 2, -35]);
    brush.fill(crown, look.cloth, { shade: 5 });
    // Both trims are longer than the hat, the upright one from y -84 although the tip is at -80,
    // and are cut to its outline here.
    brush.inside(crown, () => {
      brush.line([-24, -31, 0, -37, 26, -31], look.trim, 9);
      brush.line([-3, -84, -3, -34], look.trim, 6);
      // Follows the upper edge of the trim: that is 9 wide, so its edge lies about 4.5 above the
      // middle line, from -31 to around -35.5.
      brush.line([-25, -35.6, 0, -41.6, 27, -35.6], gold, 1.8);
      brush.fine(() => {
        // The upright trim covers x -6 to 0, and these lines run 0.8 outside it on either side.
        for (const x of [-6.8, 0.8]) brush.line([x, -82, x, -40], gold, 0.8, true);
        brush.line([12, -64, 19, -52, 18, -40], mix(look.cloth, '#1c1040', 0.3), 0.8);
        brush.line([-20, -52, -12, -64], '#ffffff', 1.6);
      });
    });
    brush.fill(polygon([-3, -62, 3.4, -54, -3, -46, -9.4, -54]), look.magic ?? gold, { shade: 1.6 });
    brush.mark(polygon([-3, -59, -3, -54, -7, -54]), '#ffffff', 0.8);
  },
  fox(brush, look) {
    // Both ears are one outline, turned outwards by opposite angles. They take the colour of the
    // hair, so this entry needs a hairColour.
    for (const [x, y, turn] of [
      [-13, -40, -18],
      [13, -41, 20],
    ])
      brush.at(x, y, turn, 1, () => {
        brush.fill(soft([-9, 6, -9, 6, -7, -10, 0, -22, 0, -22, 8, -9, 9, 6, 9, 6]), look.hairColour!, { shade: 2.5 });
        brush.mark(soft([-4, 2, -3, -7, 0, -13, 4, -6, 4, 2]), '#ffe6dc');
      });
  },
  /** A straw hat for the fields. */
  straw(brush) {
    const brim = soft([-38, -26, -20, -35, 4, -38, 28, -35, 40, -26, 40, -26, 24, -21, 0, -20, -22, -20]);
    // The crown of the hat goes before the brim, which covers its lower edge; the ribbon then
    // hides the seam.
    brush.fill(soft([-18, -31, -15, -46, 2, -52, 19, -47, 23, -31, 23, -31, 2, -27]), '#eec45c', { shade: 4 });
    brush.fill(brim, '#f2cd6a', { shade: 3 });
    brush.line([-17, -33, 2, -37.5, 22, -33], '#c23b3b', 4.2);
    for (const x of [-24, -10, 6, 20]) brush.line([x, -30, x - 3, -24], '#b9873a', 1.1);
    brush.fine(() => {
      for (let x = -30; x < 36; x += 4.4) brush.line([x, -27.6 - (x % 3) * 0.4, x - 2.4, -23.6], x % 8.8 ? '#fff0b0' : '#c9983f', 0.6);
      // The tops follow the dome, as x * x * 0.02 lowers them away from the middle: at x -1 a
      // straw starts near -46, at x -13 near -42.6.
      for (let x = -13; x < 20; x += 4) {
        brush.line([x, -46 + x * x * 0.02, x - 1, -42, x, -39], '#c9983f', 0.6);
        brush.line([x + 1.6, -46 + x * x * 0.02, x + 0.8, -42, x + 1.6, -39], '#fff0b0', 0.5);
      }
      brush.mark(oval(13, -38, 2.6), '#fffdf4');
      brush.mark(oval(13, -38, 1), '#f0b93c');
    });
  },
  /** A helmet with a lamp on the brow. */
  miner(brush) {
    const dome = soft([-24, -25, -24, -25, -21, -41, -4, -49, 14, -47, 26, -33, 26, -20, 26, -20, 8, -27, -8, -29]);
    brush.fill(dome, '#e8a53a', { shade: 4 });
    brush.line([2, -48, 4, -38, 4, -29], '#a8691c', 2.4);
    brush.fill(soft([-34, -24, -20, -30, 0, -32, 26, -27, 26, -27, 10, -23, -14, -21]), '#c9822a', { shade: 2 });
    // Housing, glass and bright spot get smaller and move a little up and left each time, so the
    // lamp seems to point where the face looks.
    brush.fill(oval(-9, -36, 6.4), '#8f97a5', { shade: 1.6 });
    brush.mark(oval(-10, -36.5, 4.2), '#fff6b8');
    brush.mark(oval(-11, -37.5, 1.8), '#ffffff');
    brush.fine(() => {
      brush.line([-18, -38, -8, -45, 2, -46], '#fff0b8', 1.1);
      brush.line([14, -45, 19, -37, 19, -27], '#a8691c', 0.8);
      brush.line([-30, -24.6, -16, -28, 2, -29.4], '#ffd98a', 0.8);
      studs(brush, '#8a5216', 0.9, [10, -42, 20, -33, 12, -31]);
      brush.ring(-9, -36, 5.3, '#5a6474', 0.7);
      brush.line([16, -40, 20, -39, 22, -36], '#a8691c', 0.6, true);
    });
  },
  /** Spikes of ice or of gold, in the colour of the magic. */
  spikes(brush, look) {
    // The last number stretches a spike along its own axis: a tip at -22 reaches -26.4 for 1.2 but
    // only -17.6 for 0.8.
    for (const [x, y, turn, length] of [
      [-14, -38, -22, 0.8],
      [15, -40, 26, 0.9],
      [-6, -42, -8, 1.05],
      [7, -43, 10, 1.2],
    ] as const)
      brush.at(x, y, turn, [1, length], () => {
        brush.fill(polygon([-5, 6, -4, -12, 0, -22, 4, -12, 5, 6]), look.magic ?? gold, { shade: 0 });
        brush.mark(polygon([-3, 4, -2.6, -11, 0, -17, 0, 4]), '#ffffff', 0.6);
      });
    // Comes after the spikes so that it lies across their feet. The dark stroke is 2 wider than
    // the trim and shows 1 on each side.
    brush.line([-21, -28, -5, -35, 24, -30], '#5b3410', 5.4);
    brush.line([-21, -28, -5, -35, 24, -30], look.trim, 3.4);
    brush.fine(() => {
      const magic = look.magic ?? gold;
      brush.line([-20.6, -29, -5, -36, 23.4, -31], '#ffffff', 0.8);
      for (const [x, y] of [
        [-13, -31.2],
        [-4.5, -32.4],
        [5, -32.4],
        [14, -31.2],
      ])
        brush.mark(polygon([x, y - 1.7, x + 1.4, y, x, y + 1.7, x - 1.4, y]), magic);
      // The same four placements as for the spikes themselves. Both lists must stay equal, or
      // facets and cracks would slip off the ice.
      for (const [x, y, turn, high] of [
        [-14, -38, -22, 0.8],
        [15, -40, 26, 0.9],
        [-6, -42, -8, 1.05],
        [7, -43, 10, 1.2],
      ] as const)
        brush.at(x, y, turn, [1, high], () => {
          // Tints the right side of a spike, which makes it look like a cut facet.
          brush.mark(polygon([1, 5, 4.4, 5, 3.6, -11.6, 1, -19]), mix(magic, '#2a50b0', 0.4), 0.7);
          brush.line([0.4, 5, 0.6, -19], '#ffffff', 0.45, true);
          brush.line([-3.4, -3, 0.6, -7, 3.4, -4], '#ffffff', 0.45, true);
        });
    });
  },
  /** The antlers of a dragon's child. */
  dragon(brush, look) {
    // Side mirrors the antler and also flips its turn, so the pair leans apart. The band drawn
    // afterwards crosses near the roots.
    for (const [x, side] of [
      [-12, -1],
      [14, 1],
    ] as const)
      brush.at(x, -40, side * 22, [side, 1], () => {
        brush.fill(
          soft([-4, 5, -4, 5, -5, -12, 2, -28, 12, -37, 12, -37, 8, -24, 7, -16, 15, -21, 15, -21, 10, -9, 5, 5, 5, 5]),
          look.trim,
          { shade: 2.5 },
        );
      });
    brush.line([-21.5, -27, -6, -33, 23, -29], '#5b3410', 5);
    brush.line([-21.5, -27, -6, -33, 23, -29], gold, 3);
    brush.fill(oval(-5, -31, 4.6), look.magic ?? '#ff6a2c', { shade: 1.6 });
    brush.fine(() => {
      brush.line([-21, -27.8, -6, -33.8, 22, -29.8], '#fff3c0', 0.7);
      brush.mark(oval(-6.4, -32.6, 1.5, 1), '#ffffff', 0.9);
      // Repeats the placement of the antlers, so their rings and highlights only fit while both
      // lists agree.
      for (const [x, side] of [
        [-12, -1],
        [14, 1],
      ] as const)
        brush.at(x, -40, side * 22, [side, 1], () => {
          // Five ridges, 4 apart, from the root at 1.6 up to -14.4, below the fork of the antler.
          for (const y of [1.6, -2.4, -6.4, -10.4, -14.4]) brush.line([-4.4, y, 0.6, y + 1.5, 5.4, y - 0.6], '#a06a1c', 0.8);
          brush.line([3, -26, 7, -32, 11, -35.4], '#fff3c0', 0.9);
          brush.line([-3, -4, -3, -13, 2, -24], '#fff3c0', 0.9);
        });
    });
  },
  /** A crescent above the brow. */
  moon(brush, look) {
    brush.line([-21.5, -27, -6, -33, 23, -29], '#7a4a14', 4.2);
    brush.line([-21.5, -27, -6, -33, 23, -29], '#f4f7ff', 2.6);
    // The horns of the crescent point up at y -49 and -50, and the pearl hangs between them.
    brush.fill(soft([-17, -49, -17, -49, -15, -36, -4, -31, 7, -37, 8, -50, 8, -50, 3, -41, -4, -39, -12, -42]), '#fff3c0', { shade: 2 });
    brush.mark(oval(-4.5, -47, 2.2), '#ffffff');
    brush.fine(() => {
      // Shares its middle with the pearl, so the two have to be moved together.
      brush.glow(-4.5, -47, 7, look.magic ?? '#ffffff', 0.8);
      brush.line([-14.6, -44, -12.6, -37.6, -5, -33], '#ffffff', 0.8);
      // Size sets both radii of a star: 1.5 gives 2.25 for the points and 0.825 for the notches.
      // The odd and even places then take y and x as offsets.
      for (const [x, y, size] of [
        [6, -30.8, 1.5],
        [13, -30.2, 1.2],
        [-15, -29.6, 1.2],
      ])
        brush.mark(polygon(starPoints(4, size * 1.5, size * 0.55).map((value, i) => value + (i % 2 ? y : x))), '#b48af2');
      // A short string of beads that hangs from the front end of the band beside the face.
      for (const [x, y] of [
        [-20, -23],
        [-19.4, -18.6],
        [-18.8, -14.6],
      ])
        brush.mark(oval(x, y, 0.9, 1.2), '#ffffff');
    });
  },
} satisfies Record<string, DrawLook>;
