/*
 * Paints single objects and small buildings in two kinds of coordinates. Brush calls use flat
 * picture units with y growing downwards, while most mason calls take a place on the ground, a and
 * b, with heights above it; the function at turns such a place into a picture point, so that both
 * kinds can meet. The order of calls matters, since later pieces cover earlier ones. Functions
 * that are handed a brush or mason add to a drawing in progress, while the others give a complete
 * Draw that may be run several times.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { at, type Bulk, building, type Mason, type Place, paint, round } from '../landmarks/mason';
import { shade } from '../prop';
import { foliage } from './plants';
import { stone } from './stones';

/** Things that people have built or left behind. Buildings use the same pieces in their yards. */

export function barrel(brush: Brush, [x, y]: Place): void {
  brush.at(x, y, 0, 1, () => {
    brush.fill(soft([-14, -36, -14, -36, -18, -18, -14, 0, -14, 0, 0, 6, 14, 0, 14, 0, 18, -18, 14, -36, 14, -36]), paint.timber, {
      shade: 6,
    });
    // Each hoop sags by 10 in the middle, from -26 at the sides to -16, which makes the barrel
    // look round.
    for (const height of [-26, -9]) brush.line([-16.5, height, 0, height + 10, 16.5, height], '#565a6c', 3.4);
    brush.fill(oval(0, -36, 14, 7), '#d9ae72', { shade: 0 });
  });
}

export function crate(mason: Mason, a: number, b: number, z = 0, size = 28): void {
  // The battens keep 2 away from the edges of a wall. A size of 28 gives -12 to 12 across and 2 to
  // 26 upwards; the line goes once around and ends with a diagonal.
  const half = size / 2 - 2;
  for (const wall of Object.values(mason.block([a, b, size, size, z, z + size], '#c99454')))
    wall.line([-half, 2, half, 2, half, size - 2, -half, size - 2, -half, 2, half, size - 2], '#8a5a30', 3);
}

export function logs(brush: Brush, [x, y]: Place): void {
  // Steps across and rows up. Each row is listed after the one below it, and within a row the
  // right log, which lies farther back, comes first.
  for (const [across, up] of [
    [2, 0],
    [1, 0],
    [0, 0],
    [1.5, 1],
    [0.5, 1],
    [1, 2],
  ]) {
    // Moving one log across also raises it by 10, which follows the slant of the pile. For [1.5,
    // 1] the end lies at x + 25.5 and y - 43.
    const [endX, endY] = [x + across * 17, y - across * 10 - up * 18 - 10];
    brush.fill(limb(endX - 56, endY - 34, endX, endY, 11), '#8f5c34', { shade: 5 });
    brush.fill(oval(endX, endY, 10, 11), '#ecc88e', { shade: 0 });
    brush.ring(endX, endY, 4.5, '#b8864a', 1.3);
  }
}

/**
 * Needs at least two posts, because the gaps are counted as posts - 1; a single post would divide
 * zero by zero. The rails are painted first and the posts cover them.
 */
export function fence(brush: Brush, from: Place, to: Place, posts = 3, colour: string = paint.timber): void {
  for (const up of [12, 27]) brush.fill(limb(from[0], from[1] - up, to[0], to[1] - up, 3), mix(colour, '#fff0c0', 0.2), { shade: 1.5 });
  for (let i = 0; i < posts; i++) {
    // Works out x and y in one go, as axis 0 and 1. With three posts the second stands exactly
    // halfway.
    const [x, y] = [0, 1].map(axis => from[axis] + ((to[axis] - from[axis]) * i) / (posts - 1));
    brush.fill(box(x - 4.5, y - 38, 9, 40, 3), colour, { shade: 3 });
  }
}

export function palisade(brush: Brush, from: Place, to: Place, height = 76): void {
  // Only the distance in x counts. It must be at least 7.5, or the count is 0 and the division
  // below gives NaN. A run of 150 gives 10 gaps and 11 logs.
  const count = Math.round(Math.abs(to[0] - from[0]) / 15);
  for (let i = 0; i <= count; i++) {
    const [x, y] = [0, 1].map(axis => from[axis] + ((to[axis] - from[axis]) * i) / count);
    // The remainder runs 0, 1, 2 and starts again, so the logs are 0, 6 or 12 taller than the
    // given height. It looks uneven but is the same on every run.
    const top = y - height - ((i * 7) % 3) * 6;
    brush.fill(polygon([x - 8, y, x - 8, top + 16, x, top, x + 8, top + 16, x + 8, y, x, y + 4]), '#a06c3c', { shade: 5 });
    brush.mark(polygon([x - 7, top + 16, x, top + 1, x + 7, top + 16]), '#ecc88e');
  }
  // Comes last to lie across all logs, and reaches 6 past the outer ones.
  brush.line([from[0] - 6, from[1] - height * 0.45, to[0] + 6, to[1] - height * 0.45], '#5a3a20', 5);
}

/** A bowl on a foot; the fire burns 58 above it. */
export function brazier(mason: Mason, [x, y]: Place): void {
  // The foot is 40 high, so the bowl starts at y - 40; its 16 more lead to y - 56, where the dark
  // opening lies.
  mason.drum(round(x, y, 16), 40, paint.slate, 'plain', 9);
  mason.drum(round(x, y - 40, 11), 16, '#5a5068', 'plain', 23);
  mason.brush.mark(oval(x, y - 56, 17, 9), '#5a2018');
}

/** A torch that hangs on the wall behind it. */
export const torch: Draw = brush => {
  // Nothing is drawn lower than about 66 above the origin, so the torch is placed by the foot of
  // its wall and not by its own end.
  brush.fill(limb(0, -66, 0, -88, 3, 6), '#5a5068', { shade: 2 });
  brush.fill(oval(0, -88, 8, 4), '#5a2018', { shade: 0 });
};

/** Striped cloth over a counter. */
export function stall(mason: Mason, cloth: string, wares: readonly string[], a = 0, b = 0): void {
  // Places a post relative to the middle of the stall. The back posts go up before the counter and
  // the front ones after the wares, so that each covers what is behind it.
  const post = (x: number, y: number, height: number) => mason.block([a + x, b + y, 6, 6, 0, height], paint.beam);
  for (const x of [-46, 46]) post(x, -30, 112);
  mason.block([a, b + 14, 96, 36, 0, 34], paint.timber, 'boards');
  // Two rows of six, 15 apart. Neighbouring columns share a colour in pairs: with two wares the
  // pairs take the first, the second and the first again. The list must not be empty, since the
  // remainder would be NaN.
  for (let i = 0; i < 12; i++)
    mason.brush.fill(
      oval(...at(a - 38 + (i % 6) * 15, b + 8 + Math.floor(i / 6) * 14, 40), 7),
      wares[Math.floor((i % 6) / 2) % wares.length],
      { shade: 2.5 },
    );
  for (const x of [-46, 46]) post(x, 30, 92);
  // Six strips of 19 cover 114, from -57 to 57. The cloth falls from 118 at the back to 96 in
  // front, which keeps it just above the posts of 112 and 92.
  for (let i = 0; i < 6; i++) {
    const from = a - 57 + i * 19;
    const to = a - 38 + i * 19;
    const colour = i % 2 ? '#fff4dc' : cloth;
    mason.plane([at(from, b - 38, 118), at(to, b - 38, 118), at(to, b + 36, 96), at(from, b + 36, 96)], colour);
    // The hanging edge of a strip ends in a point: 87 at its sides and 81 in the middle. It is a
    // little darker than the cloth above.
    mason.plane(
      [at(from, b + 36, 96), at(to, b + 36, 96), at(to, b + 36, 87), at(from + 9.5, b + 36, 81), at(from, b + 36, 87)],
      mix(colour, '#3a2458', 0.14),
    );
  }
}

export const cottage = (roof: string, storeys = 1, bush = '#58a548'): Draw =>
  building((mason, brush) => {
    // Middle in a and b, then both widths, then lower and upper height. The walls start at 18, on
    // top of the stone base, and end at 82 for one storey or 138 for two.
    const body: Bulk = [0, 0, 124, 96, 18, 26 + storeys * 56];
    mason.shadow(130, 102);
    mason.block([0, 0, 128, 100, 0, 18], paint.stone, 'stones');
    const { left, right } = mason.block(body, paint.plaster, 'frame');
    left.door(0, 26, 42).window(-40, 20, 14, 20).window(40, 20, 14, 20);
    right.window(0, 20);
    if (storeys > 1) for (const s of [-40, 0, 40]) left.window(s, 70, 14, 20);
    mason.gable(body, 'right', 60, roof).window(0, 12, 13, 18);
    // Tied to the top of the walls, so the chimney rises with the storeys: from 122 to 166 on a
    // cottage with one.
    mason.block([-28, 14, 20, 20, body[5] + 40, body[5] + 84], '#b88a70', 'stones');
    mason.block([0, 58, 34, 16, 0, 12], paint.stone);
    // chance is called inside the drawing, so that each run starts anew with the same number and
    // measuring, ink and colour agree.
    foliage(brush, ...at(56, 62, 12), 22, 17, bush, chance(2));
    barrel(brush, at(80, -24));
  });

export const tent = (cloth: string): Draw =>
  building((mason, brush) => {
    mason.shadow(104, 100);
    const near = at(0, 56, 100);
    const far = at(0, -56, 100);
    // Only the right slope is painted, darker than the front. The shape that plane returns then
    // clips the stripes.
    const side = mason.plane([near, far, at(58, -56), at(58, 56)], mix(cloth, '#3a2458', 0.22));
    brush.inside(side, () => {
      // The last two digits of the colour make it partly transparent. With nine characters it also
      // passes through recoloured unchanged, which only alters colours of seven.
      for (const b of [-30, 0, 30]) brush.line([...at(0, b, 100), ...at(58, b)], '#fff4dc60', 9);
    });
    mason.plane([at(-58, 56), near, at(58, 56)], cloth);
    mason.plane([at(-22, 56), at(0, 56, 74), at(22, 56)], paint.dark);
    for (const way of [-1, 1]) mason.plane([at(0, 56, 74), at(way * 22, 56), at(way * 34, 58, 22)], mix(cloth, '#fff4dc', 0.5));
    for (const [x, y] of [far, near]) brush.fill(limb(x, y, x, y - 16, 3), paint.beam);
  });

export const well = building((mason, brush) => {
  shade(brush, 8, 4, 58);
  // The left post comes before the shaft, which covers its lower end. The right one follows after
  // the water and starts at 30, near the rim at 32.
  mason.block([-30, 0, 7, 7, 10, 100], paint.beam);
  mason.drum(round(0, 0, 42), 32, paint.stone, 'stones');
  brush.fill(oval(0, -32, 30, 17), '#2f6fa8', { shade: -6, glint: 0 });
  mason.block([30, 0, 7, 7, 30, 100], paint.beam);
  mason.gable([0, 0, 64, 40, 0, 100], 'right', 26, paint.red, paint.timber);
});

export const watchtower = building(mason => {
  mason.shadow(60);
  // No block is built from this. It only tells the roof its extent and that it rests at 190, where
  // the corner posts end.
  const cabin: Bulk = [0, 0, 68, 68, 120, 190];
  for (const [a, b] of [
    [-24, -24],
    [24, -24],
    [-24, 24],
    [24, 24],
  ])
    mason.block([a, b, 9, 9, 0, 120], paint.timber);
  // The braces lie at 28, just about on the outer faces of the legs, which reach 24 + 4.5. One
  // face gets a cross, the other a single brace.
  for (const [from, to] of [
    [at(-24, 28, 20), at(24, 28, 100)],
    [at(-24, 28, 100), at(24, 28, 20)],
    [at(28, 24, 20), at(28, -24, 100)],
  ])
    mason.brush.fill(limb(...from, ...to, 3), paint.beam);
  mason.block([0, 0, 68, 68, 112, 146], paint.timber, 'boards');
  // The fourth corner, -30, -30, is the farthest back and gets no post.
  for (const [a, b] of [
    [30, -30],
    [-30, 30],
    [30, 30],
  ])
    mason.block([a, b, 6, 6, 146, 190], paint.beam);
  mason.hip(cabin, 46, '#b8483a');
});

export const boat = building((_, brush) => {
  brush.at(0, 14, 0, [1, 0.36], () => brush.glow(0, 0, 150, '#eefcff', 0.8));
  brush.fill(soft([-118, -62, -118, -62, -84, 4, 0, 26, 84, 12, 108, -44, 108, -44, 0, -20]), '#96582c', { shade: 9 });
  // The foam follows the curve of the hull: it is lowest near the middle, at about 22, and rises
  // to about 9 at the left end and 12 at the right.
  for (let i = 0; i < 7; i++) brush.mark(oval(i * 26 - 76, 22 - (i - 3.2) ** 2 * 1.3, 19, 8), '#eefcff');
  brush.line([-104, -34, 0, 30, 100, -20], paint.gold, 4);
  brush.fill(soft([-118, -62, -118, -62, -10, -58, 108, -44, 108, -44, 70, -16, -40, -18]), '#dcae6c', { shade: -5 });
  brush.fill(limb(0, -34, 0, -236, 5, 3.5), paint.beam);
  const sail = soft([-58, -214, -58, -214, 62, -198, 62, -198, 50, -136, 68, -72, 68, -72, 0, -88, -62, -86, -62, -86, -80, -150]);
  brush.fill(sail, '#fff4dc', { shade: 8 });
  brush.inside(sail, () => {
    // The stripes start above the sail and run past its lower edge; the clipping cuts them to its
    // outline.
    for (const x of [-34, 20]) brush.line([x, -216, x - 28, -144, x + 2, -70], paint.blue, 22);
  });
  brush.fill(limb(-66, -216, 70, -198, 3.5), paint.beam);
  brush.fill(polygon([0, -238, 34, -230, 0, -220]), paint.red);
});

export const lamp = building((mason, brush) => {
  shade(brush, 4, 1, 20);
  mason.drum(round(0, 0, 11), 14, paint.stone);
  brush.fill(limb(0, -14, 0, -92, 3.6), '#4a4458');
  // Painted before the glass, so that the light lies behind it. A recoloured brush leaves it out.
  brush.glow(0, -104, 36, paint.lamp, 0.6);
  brush.fill(polygon([-8, -92, -11, -114, 11, -114, 8, -92]), paint.lamp, { shade: 0, line: 2 });
  brush.fill(polygon([-15, -113, 0, -127, 15, -113]), '#4a4458');
});

export const signpost: Draw = brush => {
  shade(brush, 4, 1, 22);
  brush.fill(box(-4.5, -80, 9, 82, 3), paint.timber);
  // The direction mirrors the board and also flips its turn, so both boards tilt alike towards
  // their points.
  for (const [y, way] of [
    [-64, 1],
    [-40, -1],
  ])
    brush.at(0, y, way * -6, [way, 1], () => {
      brush.fill(polygon([-22, -9, 22, -9, 33, 0, 22, 9, -22, 9]), '#dcae6c', { shade: 2 });
      brush.line([-14, 0, 16, 0], paint.beam, 2.4);
    });
};

export const hay = building((mason, brush) => {
  shade(brush, 6, 3, 52);
  brush.fill(soft([-42, 0, -38, -36, -16, -66, 0, -72, 18, -64, 38, -34, 42, 0, 0, 15]), '#ecc050', { shade: 10 });
  // The straws spread like a fan: the first leans from -24 to -32, the fifth stays at 0 and the
  // last leans from 24 to 32. The remainder spreads them over three heights.
  for (let i = 0; i < 9; i++) brush.line([i * 6 - 24, -48 + (i % 3) * 16, i * 8 - 32, -32 + (i % 3) * 16], '#b8862c', 1.6);
  mason.brush.fill(limb(0, -70, 1, -86, 2.6), paint.beam);
});

export const scarecrow: Draw = brush => {
  shade(brush, 4, 1, 24);
  brush.fill(limb(0, 0, 0, -70, 3), paint.beam);
  brush.fill(limb(-36, -60, 36, -64, 4), paint.thatch);
  brush.fill(polygon([-26, -68, 26, -70, 26, -54, 14, -54, 16, -26, 4, -32, -4, -24, -16, -28, -14, -52, -26, -52]), paint.blue);
  brush.fill(oval(0, -82, 13), '#ecd0a0');
  for (const x of [-5, 5]) brush.mark(oval(x, -81, 2), paint.dark);
  brush.fill(polygon([-24, -87, -10, -93, 0, -110, 11, -94, 24, -91]), paint.thatch);
};

export const hearth: Draw = brush => {
  brush.mark(oval(0, 0, 30, 16), '#3a2a28');
  for (const turn of [-64, 64]) brush.at(0, -3, turn, 1, () => brush.fill(limb(0, -18, 0, 18, 4.6), paint.beam));
  // Angles in radians, ordered roughly from back to front and not around the circle, so that
  // nearer stones cover those behind.
  for (const angle of [4.2, 5.2, 3.3, 6.1, 2.5, 0.7, 1.6])
    stone(brush, Math.cos(angle) * 31, Math.sin(angle) * 17 + 3, 9, 12, '#a5a09c', angle * 10);
};

export const brokenColumn = (height: number): Draw =>
  building((mason, brush) => {
    shade(brush, 10, 4, 46);
    mason.block([0, 0, 42, 42, 0, 14], paint.stone);
    // Taller than 120 makes a whole column. Up to and including 120 it is a stump, whose broken
    // top is a stone at its upper end: a height of 80 on the plinth of 14 puts it at -94.
    if (height > 120) mason.column(0, -14, height, '#dcd6c8', 18);
    else {
      mason.drum(round(0, -14, 18), height, '#dcd6c8', 'boards');
      stone(brush, -2, -14 - height, 15, 16, '#dcd6c8', height);
    }
    foliage(brush, -24, 2, 18, 13, '#58a548', chance(height));
  });

export const brokenWall = building((mason, brush) => {
  mason.shadow(140, 26);
  // The three pieces touch without a gap: -72 to -16, -16 to 28 and 28 to 70. Whoever changes one
  // width has to move its neighbours.
  mason.block([-44, 0, 56, 26, 0, 118], '#bdb8a8', 'stones').left.gate(0, 20, 40, paint.dark, 52);
  mason.block([6, 0, 44, 26, 0, 74], '#bdb8a8', 'stones');
  mason.block([49, 0, 42, 26, 0, 30], '#bdb8a8', 'stones');
  foliage(brush, ...at(-50, 4, 122), 28, 15, '#58a548', chance(3));
  stone(brush, ...at(30, 34), 15, 18, '#bdb8a8', 3);
});

export const crypt = building(mason => {
  // Starts at 12, the top of the slab below. Walls and gable share this bulk, so they stay
  // together when it changes.
  const body: Bulk = [0, 0, 96, 110, 12, 96];
  mason.shadow(112, 126);
  mason.block([0, 0, 114, 128, 0, 12], paint.slate);
  const { left, right } = mason.block(body, '#a0a4b4', 'stones');
  left.gate(0, 38, 60, '#1f4a48');
  for (const s of [-26, 26]) right.window(s, 30, 12, 30, '#7fe8c8');
  mason.gable(body, 'left', 56, '#54587a', '#a0a4b4').window(0, 10, 14, 20, '#7fe8c8');
});

/** Sharpened logs on a beam, against attackers. */
export const stakes: Draw = brush => {
  shade(brush, 6, 4, 52);
  brush.fill(limb(-46, -14, 46, -30, 5), paint.beam, { shade: 2 });
  for (const [i, x] of [-38, -13, 12, 37].entries())
    for (const way of [1, -1]) {
      // Feet and tips rise to the right at nearly the slope of the beam: the foot is at about 8
      // for x -38 and at about -4 for x 37.
      const foot = 2 - x * 0.16;
      const top = -62 - x * 0.16;
      const lean = 20 * way;
      brush.fill(limb(x - lean, foot, x + lean * 0.8, top + 12, 4.6, 4), way < 0 ? '#a06c3c' : '#8a5a34', { shade: 2 });
      // The bright tip carries on the lean of its log, and every second pair is 5 taller.
      brush.fill(polygon([x + lean * 0.8 - 5, top + 15, x + lean * 1.15, top - 4 - (i % 2) * 5, x + lean * 0.8 + 5, top + 12]), '#ecc88e', {
        shade: 1,
      });
    }
};

/** Remains of an earlier fight: a shield, a spear and arrows in the ground. */
export const arms = (cloth: string): Draw =>
  building((mason, brush) => {
    shade(brush, 2, 2, 34);
    brush.fill(limb(22, 2, 34, -62, 2.4), paint.beam, { shade: 1 });
    brush.fill(polygon([29, -60, 37, -84, 41, -58]), '#d4dce8', { shade: 1.5 });
    for (const [x, lean] of [
      [-30, -9],
      [-20, 5],
    ]) {
      brush.line([x, 0, x + lean, -30], '#7a5230', 2.4);
      brush.fill(polygon([x + lean - 5, -27, x + lean, -42, x + lean + 5, -27]), '#fff4dc', { shade: 1 });
    }
    // Three ovals on one centre, from large to small, leave a rim, the coloured field and a boss.
    mason.brush.fill(oval(-2, -14, 21, 17), paint.gold, { shade: 4 });
    brush.fill(oval(-2, -14, 16, 12.5), cloth, { shade: 3 });
    brush.fill(oval(-2, -14, 5, 4.4), '#f4e0a0', { shade: 1 });
  });

/** Three round steps. */
export const ascent = building((mason, brush) => {
  shade(brush, 6, 8, 108);
  // Each step starts where the last one ends, at 0, -14 and -28. The top is therefore at -42,
  // where the dark oval lies.
  for (const [i, radius] of [92, 70, 50].entries()) mason.drum(round(0, -14 * i, radius), 14, i % 2 ? '#b8b4c8' : '#d8d0c4', 'stones');
  brush.fill(oval(0, -42, 42, 25), '#5a5488', { shade: 0 });
});

/** A tall pole on a plinth, with a large cloth. */
export const standard = building((mason, brush) => {
  mason.shadow(70);
  mason.block([0, 0, 62, 62, 0, 12], paint.stone);
  mason.block([0, 0, 42, 42, 12, 30], '#d8d0c4', 'stones');
  brush.fill(limb(0, -26, 0, -262, 5.5, 4.5), paint.beam, { shade: 2 });
  brush.fill(limb(-50, -236, 50, -236, 4.5), paint.gold, { shade: 2 });
  for (const side of [-50, 50]) brush.fill(oval(side, -236, 7), paint.gold, { shade: 2 });
  const cloth = polygon([-44, -232, 44, -232, 44, -110, 22, -92, 0, -114, -22, -92, -44, -110]);
  brush.fill(cloth, '#d8402f', { shade: 7 });
  // Keeps the trimmings within the cloth with its notched lower edge.
  brush.inside(cloth, () => {
    brush.line([-37, -232, -37, -112], paint.gold, 5, true);
    brush.line([37, -232, 37, -112], paint.gold, 5, true);
    brush.mark(oval(0, -174, 29), '#9c2430');
    brush.ring(0, -174, 29, '#f8d470', 3.4);
    // The star is made around 0, 0, so only the y values, at odd indexes, are moved to the middle
    // of the disc. The parameter at hides the imported function here.
    brush.mark(polygon(starPoints(8, 24, 10).map((at, i) => (i % 2 ? at - 174 : at))), '#f8d470');
    brush.mark(oval(0, -174, 6), '#9c2430');
  });
  brush.fill(polygon([0, -296, 9, -272, 0, -260, -9, -272]), '#f8d470', { shade: 2 });
});

/**
 * Also sets the offset from the foot: 210 * 0.6 is 126, half the flattened height, so the far edge
 * touches y 0 and the rest lies below it.
 */
const medallionRadius = 210;

/** A medallion that is inlaid in a floor. It hangs from its foot, so that the map counts it as flat. */
export const medallion =
  (field: string, inlay: string): Draw =>
  brush =>
    brush.at(0, medallionRadius * 0.6, 0, [1, 0.6], () => {
      brush.reach(0, 0, medallionRadius);
      // Each smaller disc leaves a ring of the one before: a pale band from 203 to 176, then thin
      // lines. The order must stay from large to small.
      for (const [radius, colour] of [
        [208, '#4a4050'],
        [203, '#d8d0c4'],
        [176, '#4a4050'],
        [172, inlay],
        [165, field],
      ] as const)
        brush.mark(oval(0, 0, radius), colour);
      // A mark every 15 degrees, from 177 to 202, just inside the pale band.
      for (let i = 0; i < 24; i++) brush.at(0, 0, i * 15, 1, () => brush.line([0, -177, 0, -202], '#6a6070', 2.4));
      brush.ring(0, 0, 112, inlay, 4);
      // The odd rays are diagonal and shortened to 0.66, so they come first and the four long ones
      // cover their inner ends. They reach about 104 and stay within the ring at 112.
      for (const i of [1, 3, 5, 7, 0, 2, 4, 6])
        brush.at(0, 0, i * 45, i % 2 ? 0.66 : 1, () => {
          brush.mark(polygon([0, -158, -26, -30, 0, 0]), inlay);
          brush.mark(polygon([0, -158, 26, -30, 0, 0]), mix(inlay, field, 0.45));
        });
      brush.mark(oval(0, 0, 26), field);
      brush.ring(0, 0, 26, inlay, 5);
    });

/** A dragon's eggs in their nest. */
export const clutch: Draw = brush => {
  brush.fill(oval(0, 0, 78, 34), '#96642c', { shade: 8 });
  for (const [x, y, colour] of [
    [0, -26, '#e8583c'],
    [-34, -14, '#6fb8f0'],
    [34, -14, '#8cc848'],
  ] as const)
    brush.fill(oval(x, y, 20, 27), colour, { shade: 6, glint: 2.5 });
  // The twigs come after the eggs and hide their lower ends. Each is 32 long at steps of 20 and
  // slants the other way than the last, so neighbours cross like wickerwork.
  for (let i = 0; i < 7; i++)
    brush.fill(limb(i * 20 - 76, 8 + (i % 2) * 14, i * 20 - 44, 20 - (i % 2) * 12, 3.6), '#c08c44', { shade: 1.5 });
};
