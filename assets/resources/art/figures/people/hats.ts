import { mix } from '#art/brush/colours';
import { box, oval, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, steel } from './look';

/** What sits on the head, drawn over the hair. */
export const hats = {
  none: () => {},
  helm(brush) {
    const dome = soft([
      -22, -21, -22, -21, -22, -34, -12, -45, 3, -48, 18, -43, 26, -28, 25, -9, 18, 3, 18, 3, 8, 1, 8, 1, 10, -12, 8, -22, 8, -22, -6, -27,
    ]);
    brush.fill(dome, steel, { shade: 4 });
    brush.inside(dome, () => {
      brush.line([-23, -21, -6, -28, 9, -23], gold, 5);
      brush.line([8, -24, 11, -12, 8, 2], gold, 4.5);
      brush.line([-24, -18.6, -6, -25.2, 7, -20], '#7a4a14', 1.1);
    });
    brush.fill(soft([-2, -50, 3, -49, 8, -48, 12, -46, 12, -46, 8, -42, -4, -44, -4, -44]), gold, { shade: 2 });
    brush.mark(oval(17, -18, 2), gold);
    brush.mark(oval(-4, -39, 7, 3, -0.5), '#fff', 0.55);
  },
  hood(brush, look) {
    const hood = soft([
      -20, -7, -20, -7, -24.5, -20, -21, -36, -8, -48, 8, -50, 21, -44, 31, -32, 42, -20, 42, -20, 31, -21, 26, -12, 22, 1, 10, 6, 10, 6,
      12, -8, 9, -22, -2, -29, -13, -26, -19, -17,
    ]);
    brush.fill(hood, look.cloth, { shade: 4 });
    brush.line([9, 4, 11.5, -8, 8.5, -21], mix(look.cloth, '#fff2c0', 0.5), 1.6);
    brush.line([-2, -30.5, -13, -28, -19, -18], mix(look.cloth, '#fff2c0', 0.5), 1.6);
  },
  wizard(brush, look) {
    brush.fill(
      soft([-20, -31, -12, -45, -4, -60, 6, -74, 20, -80, 34, -76, 34, -76, 24, -70, 20, -58, 24, -34, 24, -34, 2, -27]),
      look.cloth,
      { shade: 5 },
    );
    brush.fill(soft([-34, -25, -22, -33, 2, -36, 24, -35, 36, -27, 36, -27, 24, -23, 2, -22, -20, -21]), look.cloth, { shade: 3 });
    const band = soft([-18, -33, -18, -33, 2, -38, 23, -37, 23, -37, 23.5, -31, 23.5, -31, 2, -31, -20, -27, -20, -27]);
    brush.fill(band, look.trim, { shade: 1.5 });
    brush.fill(box(-9, -37.5, 9, 9, 1.5), gold, { shade: 1.5, line: 1.2 });
    brush.mark(oval(2, -50, 2), look.trim);
    brush.mark(oval(13, -60, 1.6), look.trim);
  },
  horns(brush) {
    for (const side of [-1, 1])
      brush.fill(
        side < 0
          ? soft([-17, -34, -17, -34, -30, -38, -36, -52, -36, -52, -24, -49, -11, -42, -11, -42])
          : soft([13, -42, 13, -42, 28, -46, 36, -62, 36, -62, 40, -44, 22, -32, 22, -32]),
        '#f3e6c8',
        { shade: 3 },
      );
    const cap = soft([-23, -25, -23, -25, -20, -40, -4, -48, 14, -46, 25, -32, 25, -20, 25, -20, 8, -27, -8, -29]);
    brush.fill(cap, '#8f97a5', { shade: 4 });
    brush.inside(cap, () => {
      brush.line([-24, -24, -6, -31, 26, -21], '#c98a3a', 6);
      for (const [x, y] of [
        [-14, -27.5],
        [-1, -29.5],
        [12, -27.5],
      ])
        brush.mark(oval(x, y, 1.2), '#fff0b8');
    });
    brush.line([-3, -47, 0, -38, 1, -31], '#5f6674', 2.2);
  },
  /** Curved horns that grow out of the brow. */
  fiend(brush) {
    for (const side of [-1, 1])
      brush.at(side * 12 - 1, -35, 0, [side, 1], () =>
        brush.fill(soft([-6, 2, -6, 2, 2, -9, 4, -18, -1, -28, -1, -28, 11, -19, 12, -6, 6, 5, 6, 5]), '#3a2a3a', { shade: 2.5 }),
      );
  },
  circlet(brush, look) {
    brush.line([-21.5, -27, -6, -33, 23, -29], '#7a4a14', 4.6);
    brush.line([-21.5, -27, -6, -33, 23, -29], gold, 2.8);
    brush.fill(polygon([-9, -37, -5, -30, -9, -24, -13, -30]), look.magic ?? '#58c7f2', { shade: 1.5, line: 1.2 });
  },
  band(brush, look) {
    const cloth = soft([-22, -27, -22, -27, -8, -32, 10, -31, 24, -26, 24, -26, 24, -20, 24, -20, 8, -25, -8, -26, -22, -21, -22, -21]);
    brush.fill(cloth, look.trim, { shade: 1.5 });
    brush.fill(box(-13, -32, 11, 7.5, 2), steel, { shade: 1.5 });
  },
  mask(brush, look) {
    const cloth = soft([-20.5, -12, -20.5, -12, -8, -10.5, 8, -11, 20, -15, 20, -15, 18, -5, 8, 2, -6, 3, -17, -2]);
    brush.fill(cloth, look.trim, { shade: 3 });
    hats.hood(brush, look);
  },
  crown(brush) {
    brush.fill(
      soft([-20, -33, -20, -33, -23, -47, -23, -47, -12, -42, -5, -55, -5, -55, 4, -44, 17, -52, 17, -52, 21, -34, 21, -34, 0, -39]),
      gold,
      { shade: 2.5 },
    );
    for (const [x, y, jewel] of [
      [-12, -38, '#e2493b'],
      [-1, -41.5, '#4fa5e0'],
      [12, -40, '#e2493b'],
    ] as const)
      brush.fill(oval(x, y, 2.5), jewel, { shade: 0.8, line: 1 });
  },
  cap(brush, look) {
    brush.fill(soft([4, -44, 4, -44, 22, -62, 42, -66, 42, -66, 36, -50, 14, -38, 14, -38]), '#f4f0e2', { shade: 3 });
    brush.line([9, -42, 24, -52, 38, -63], '#b8a98a', 1.3);
    brush.fill(soft([-26, -27, -16, -44, 4, -50, 20, -43, 27, -28, 27, -28, 8, -31, -8, -30, -34, -21, -34, -21]), look.trim, {
      shade: 3.5,
    });
  },
  fox(brush, look) {
    for (const [x, y, turn] of [
      [-13, -40, -18],
      [13, -41, 20],
    ])
      brush.at(x, y, turn, 1, () => {
        brush.fill(soft([-9, 6, -9, 6, -7, -10, 0, -22, 0, -22, 8, -9, 9, 6, 9, 6]), look.hairColour!, { shade: 2.5 });
        brush.mark(soft([-4, 2, -3, -7, 0, -13, 4, -6, 4, 2]), '#ffe6dc');
      });
  },
  /** Straw, for the fields. */
  straw(brush) {
    const brim = soft([-38, -26, -20, -35, 4, -38, 28, -35, 40, -26, 40, -26, 24, -21, 0, -20, -22, -20]);
    brush.fill(soft([-18, -31, -15, -46, 2, -52, 19, -47, 23, -31, 23, -31, 2, -27]), '#eec45c', { shade: 4 });
    brush.fill(brim, '#f2cd6a', { shade: 3 });
    brush.line([-17, -33, 2, -37.5, 22, -33], '#c23b3b', 4.2);
    for (const x of [-24, -10, 6, 20]) brush.line([x, -30, x - 3, -24], '#b9873a', 1.1);
  },
  /** With a lamp on the brow. */
  miner(brush) {
    const dome = soft([-24, -25, -24, -25, -21, -41, -4, -49, 14, -47, 26, -33, 26, -20, 26, -20, 8, -27, -8, -29]);
    brush.fill(dome, '#e8a53a', { shade: 4 });
    brush.line([2, -48, 4, -38, 4, -29], '#a8691c', 2.4);
    brush.fill(soft([-34, -24, -20, -30, 0, -32, 26, -27, 26, -27, 10, -23, -14, -21]), '#c9822a', { shade: 2 });
    brush.fill(oval(-9, -36, 6.4), '#8f97a5', { shade: 1.6 });
    brush.mark(oval(-10, -36.5, 4.2), '#fff6b8');
    brush.mark(oval(-11, -37.5, 1.8), '#ffffff');
  },
  /** Spikes of ice or of gold, in the colour of the magic. */
  spikes(brush, look) {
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
    brush.line([-21, -28, -5, -35, 24, -30], '#5b3410', 5.4);
    brush.line([-21, -28, -5, -35, 24, -30], look.trim, 3.4);
  },
  /** The antlers of a dragon's child. */
  dragon(brush, look) {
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
  },
  /** A crescent above the brow. */
  moon(brush) {
    brush.line([-21.5, -27, -6, -33, 23, -29], '#7a4a14', 4.2);
    brush.line([-21.5, -27, -6, -33, 23, -29], '#f4f7ff', 2.6);
    brush.fill(soft([-17, -49, -17, -49, -15, -36, -4, -31, 7, -37, 8, -50, 8, -50, 3, -41, -4, -39, -12, -42]), '#fff3c0', { shade: 2 });
    brush.mark(oval(-4.5, -47, 2.2), '#ffffff');
  },
} satisfies Record<string, DrawLook>;
