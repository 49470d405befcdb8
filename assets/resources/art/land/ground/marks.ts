/*
 * Makes the small pictures that the coats of a ground lay out, mostly as families of props that
 * differ in shape, size or tone. `forms` gives each member its own random numbers, seeded by its
 * index, so the same call yields the same shapes again. Outlines and fills that are made by two
 * calls match for that reason, as long as the order of the `random()` calls stays the same. Shapes
 * are worked out once, when the family is made, and the callbacks then draw them around the
 * origin, which is the point that a coat places.
 */
import type { Brush } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { radial } from '#art/brush/pen';
import { oval, polygon, soft } from '#art/brush/shapes';
import type { Drawing } from '#engine/picture';
import { centred, flatProp, type Prop, prop } from '../prop';

/** The small pictures that grounds are made of, each in a few forms. */

export const forms = <T>(count: number, make: (random: () => number, index: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(chance(i + 1), i));

/**
 * The radius should hold all that `draw` paints. `lobes` passes 1.2 times its radius plus the rim,
 * while its widest form takes up 1.16 times plus the rim.
 */
const flat = (radius: number, draw: Parameters<typeof flatProp>[0]): Prop =>
  flatProp(brush => {
    brush.at(0, 0, 0, [1, 0.75], () => brush.reach(0, 0, radius));
    draw(brush);
  });

/** A patch that is solid in the middle and gone at the edge. */
export function haze(colour: string, radius: number, alphas: readonly string[] = ['ff', 'f0', 'a0', '38', '00']): Prop {
  // The alphas are two hex digits each, so the colour has to be plain `#rrggbb`: `#8cc653` and
  // `a0` make `#8cc653a0`.
  const stops = alphas.map(alpha => colour + alpha);
  return centred({
    width: 2 * radius,
    height: 1.2 * radius,
    draw(c) {
      // Squeezes the round gradient into an ellipse. The square of twice the radius then fills the
      // picture exactly, as 2 × 0.6 is its height of 1.2 radii.
      c.scale(1, 0.6);
      c.fillStyle = radial(c, radius, radius, radius, stops);
      c.fillRect(0, 0, 2 * radius, 2 * radius);
    },
  });
}

/** The lobes of an edge. Lobes that are larger by `rim`, laid below the others, form the outline. */
export const lobes = (colour: string, radius: number, rim = 0, alpha = 1): Prop[] =>
  forms(3, (_, i) =>
    flat(radius * 1.2 + rim, brush =>
      brush.mark(oval(0, 0, radius * (1 + i * 0.08) + rim, radius * (0.62 - i * 0.05) + rim), colour, alpha),
    ),
  );

/** The lobes of an edge of grass, with blades that stick out. */
export const turf = (colour: string, rim = 0): Prop[] =>
  forms(4, random => {
    // Eighteen points go round once, 20 degrees apart. Even ones are the tips of blades, 21 to 28
    // out, and odd ones the notches at 17. The jitter of 0.2 radians is less than the 0.35 between
    // points, so they stay in order.
    const points = Array.from({ length: 18 }, (_, i) => {
      const angle = (i / 9) * Math.PI + random() * 0.2;
      const reach = i % 2 ? 17 : 21 + random() * 7;
      return [Math.cos(angle) * reach, Math.sin(angle) * reach * 0.68];
    }).flat();
    return flat(30 + rim * 2, brush => {
      brush.mark(polygon(points), colour);
      // Repeats the first point to close the line. Half of its width lies outside the polygon: 1
      // without a rim, 3 with a rim of 2, so the outline stands out by just the rim.
      brush.line([...points, points[0], points[1]], colour, 2 + 2 * rim, true);
    });
  });

/** Pillars of rock or earth that hang from an edge; side by side they are a cliff. */
export const crags = (colour: string, height: number, half: number): Prop[] =>
  forms(5, (random, index) => {
    const ridge = (random() - 0.5) * half * 0.7;
    const foot = height + random() * 8;
    // The ranges don't meet, so the first waist stays above the second: for a height of 114 they
    // lie at 34 to 57 and at 63 to 86.
    const waist = [0.3 + random() * 0.2, 0.55 + random() * 0.2].map(share => share * height);
    const left = [-half * 0.55, -4, -half * (0.75 + random() * 0.2), waist[0], -half * 0.85, waist[1], -half, foot - 6];
    // Runs from the foot up, while `left` runs down, so that both join with the tip between them
    // into one closed outline.
    const right = [half, foot - 8, half * (0.75 + random() * 0.2), waist[1], half * 0.85, waist[0], half * 0.55, -4];
    const whole = polygon([...left, ridge, foot + 10, ...right]);
    const tone = mix(colour, index % 2 ? '#fff0d0' : '#2a1c40', 0.06);
    return prop(brush => {
      brush.fill(whole, tone, { shade: 0, glint: 2, line: 1.2 });
      // The shaded side reaches to x = 60, beyond the pillar's own edge, so it has to be drawn
      // inside the outline.
      brush.inside(whole, () => {
        brush.mark(
          polygon([ridge * 0.5, -6, ridge + 5, waist[0], ridge - 3, waist[1], ridge, foot + 12, 60, foot + 12, 60, -6]),
          '#241640',
          0.3,
        );
        for (const y of waist) {
          brush.line([-half, y - 4, ridge, y + 9, half, y - 3], mix(colour, '#241630', 0.55), 1.6, true);
          // The light line lies 3 below the dark one and stops at the ridge, since the side to the
          // right is in shade.
          brush.line([-half, y - 1, ridge, y + 12], mix(colour, '#fff6d8', 0.4), 1.6, true);
        }
        brush.mark(oval(0, 6, half * 1.3, Math.min(26, height * 0.6)), '#1c1030', 0.3);
      });
    }, 0.8);
  });

/** Courses of stone or a beam, for edges that somebody built. */
export function courses(colour: string, height: number, course: number): Drawing {
  // `facing` divides a border's length by this width to choose its cut, so stones keep their size
  // on borders up to about 198 long.
  const width = 204;
  return {
    width,
    height,
    draw(c) {
      // The seed is the height, so each drawing repeats its tones, and the lit and shaded faces of
      // one wall have the same pattern.
      const random = chance(height);
      c.fillStyle = mix(colour, '#1c1030', 0.62);
      c.fillRect(0, 0, width, height);
      // Odd rows start at -25, half a stone to the left, so that the joints don't line up.
      for (let y = 0, row = 0; y < height; y += course, row++)
        for (let x = -(row % 2) * 25; x < width; x += 50) {
          c.fillStyle = mix(colour, random() < 0.5 ? '#fff0d0' : '#2a1c40', random() * 0.14);
          // Leaves 2 between stones and 2.5 between rows, where the dark fill shows. A course
          // higher than the picture, like 40 in 12, runs off the bottom and has no lower joint.
          c.fillRect(x + 1, y + 1, 48, course - 2.5);
          c.fillStyle = '#ffffff30';
          c.fillRect(x + 1, y + 1, 48, 2);
        }
    },
  };
}

export const mottles = (light: string, dark: string): Prop[] => [light, dark].map(colour => haze(colour, 70, ['78', '60', '28', '00']));

export const tufts = (dark: string, light: string): Prop[] =>
  forms(4, (random, index) => {
    // Forms have 3, 4, 5 and 3 blades, centred on 0: three stand at -4.5, 0 and 4.5. The tips lie
    // at 1.7 times that, so the outer blades lean outwards.
    const blades = Array.from({ length: 3 + (index % 3) }, (_, i) => ({ x: (i - 1 - (index % 3) / 2) * 4.5, high: 8 + random() * 8 }));
    return flat(24, brush => {
      for (const { x, high } of blades)
        brush.mark(soft([x - 2.4, 2, x - 2.4, 2, x * 1.7, -high, x * 1.7, -high, x + 2.4, 2, x + 2.4, 2]), index ? dark : light);
    });
  });

/**
 * Each colour gets one form, so a colour that is listed twice is picked twice as often.
 */
export const blossoms = (colours: readonly string[]): Prop[] =>
  forms(colours.length, (random, index) => {
    const heads = forms(3, (_, i) => [(i - 1) * 13 + random() * 5, random() * 14 - 10]);
    return flat(30, brush => {
      for (const [x, y] of heads) {
        brush.mark(oval(x + 1, y + 7, 6, 2.6), '#2f6a34', 0.55);
        // 1.257 is a fifth of a full turn in radians, so five petals close the ring.
        for (let petal = 0; petal < 5; petal++)
          brush.mark(oval(x + Math.sin(petal * 1.257) * 3.4, y - Math.cos(petal * 1.257) * 3, 2.6), colours[index]);
        brush.mark(oval(x, y, 1.9), '#f2a82c');
      }
    });
  });

export const pebbles = (colour: string): Prop[] =>
  forms(3, (random, index) => {
    // Forms hold one, two or three stones. The largest possible size falls with `i`: 8, 7, then 6.
    const stones = forms(index + 1, (_, i) => [i * 11 - 8, random() * 10 - 5, 3 + random() * (5 - i)]);
    return flat(26, brush => {
      for (const [x, y, size] of stones) {
        brush.mark(oval(x + 1, y + 1.8, size + 0.8, size * 0.66), mix(colour, '#241630', 0.5));
        brush.mark(oval(x, y, size, size * 0.62), colour);
        brush.mark(oval(x - size * 0.25, y - size * 0.2, size * 0.5, size * 0.25), '#ffffff', 0.35);
      }
    });
  });

/** Cracks, from long ones that branch to a small star. With a `core` they glow. */
export const cracks = (colour: string, core?: string): Prop[] =>
  forms(5, (random, index) => {
    const length = [9, 8, 5, 4, 2][index];
    const trend = random() * 6;
    // Returns x and y in turn, one point more than `pieces`. The turns alternate between the two
    // sides of `angle`, so the line zigzags but keeps its course.
    const arm = (x: number, y: number, angle: number, pieces: number) => {
      const line = [x, y];
      for (let i = 0; i < pieces; i++) {
        const turned = angle + (i % 2 ? 1 : -1) * (0.2 + random() * 0.6);
        const reach = 10 + random() * 8;
        line.push(line[i * 2] + Math.cos(turned) * reach, line[i * 2 + 1] + Math.sin(turned) * reach * 0.6);
      }
      return line;
    };
    // A piece is 14 long on average, so starting 7 per piece behind the origin roughly centres the
    // crack. The -4 is the same step, flattened.
    const main = arm(Math.cos(trend) * length * -7, Math.sin(trend) * length * -4, trend, length);
    // Twigs leave from points 1, 4 and 7 of the main line, to alternate sides. With a third as
    // many twigs as pieces, rounded up, the last one still starts on the line.
    const twigs = Array.from({ length: Math.ceil(length / 3) }, (_, i) =>
      arm(main[i * 6 + 2], main[i * 6 + 3], trend + (i % 2 ? -1.1 : 1.1), 3),
    );
    const stroke = (brush: Brush, tone: string, width: number) => {
      for (const line of [main, ...twigs]) {
        brush.line(line, tone, width * 0.5, true);
        // Goes over all but the last point at greater width, so the crack thins out at its end.
        brush.line(line.slice(0, -2), tone, width * (line === main ? 1 : 0.7), true);
      }
    };
    const radius = 26 + length * 6;
    return flat(radius, brush => {
      if (core) brush.at(0, 0, 0, [1, 0.6], () => brush.glow(0, 0, radius, '#ff5a1e', 0.36));
      // The dark stroke of 8 comes first and the core of 3.4 on top, which leaves a dark margin on
      // both sides.
      stroke(brush, colour, core ? 8 : 2.4);
      if (core) stroke(brush, core, 3.4);
    });
  });

export const waves = (colour: string): Prop[] =>
  forms(3, (_, index) =>
    flat(36, brush => {
      for (let i = 0; i <= index; i++) brush.line([i * 20 - 30, 0, i * 20 - 20, 7, i * 20 - 10, 0], colour, 2.4);
    }),
  );

/** Round stones, four to a tile's edge. */
export const cobbles = (colour: string): Prop[] =>
  forms(8, (random, index) => {
    const [wide, high] = [17.5 + random() * 2, 10.2 + random() * 1.2];
    const points = forms(8, (_, i) => {
      // Pulls in every other point, which brings the oval nearer to a diamond.
      const reach = (i % 2 ? 0.84 : 1) + random() * 0.08;
      return [Math.cos((i * Math.PI) / 4) * wide * reach, Math.sin((i * Math.PI) / 4) * high * reach];
    }).flat();
    const tone = mix(colour, ['#fff8e4', '#b89878', '#a8a8b0', '#fff0d0'][index % 4], 0.3);
    // Odd places in the flat list are y values, so each point moves as a whole.
    const moved = (x: number, y: number) => soft(points.map((value, i) => value + (i % 2 ? y : x)));
    return flat(26, brush => {
      brush.mark(moved(0.5, 2), mix(colour, '#4a3430', 0.42));
      brush.mark(moved(-0.5, -1), mix(tone, '#ffffff', 0.4));
      brush.mark(moved(0.3, 0.3), tone);
    });
  });

/** Square stones, three to a tile's edge unless they are larger; some are chipped or cracked. */
export const slabs = (colour: string, size = 1): Prop[] =>
  forms(16, (random, index) => {
    // Half the width and height, less a little for the joint. The size should be 3 divided by the
    // stones to a tile's edge: two to an edge need 1.5.
    const [x, y] = [32.3 * size - 1.8, 19.4 * size - 1.1];
    const corners = [
      [0, -y],
      [x, 0],
      [0, y],
      [-x, 0],
    ];
    const points = corners.flatMap(([cornerX, cornerY], i) => {
      const chip = random() < 0.2 ? 0.24 : 0.07;
      // Replaces each corner by two points, towards the previous and then the next corner, which
      // keeps the outline in order. A chipped top corner at (0, -18.3) starts at about (-7.3,
      // -13.9).
      return [3, 1].flatMap(step => corners[(i + step) % 4].map((value, axis) => value * chip + (axis ? cornerY : cornerX) * (1 - chip)));
    });
    const shape = (down: number) => polygon(points.map((value, i) => value + (i % 2) * down));
    const tone = mix(colour, index % 2 ? '#fff6e0' : '#5a4a68', random() * 0.17);
    return flat(x + 3, brush => {
      brush.mark(shape(2), mix(colour, '#2a1c38', 0.45));
      brush.mark(shape(-1), mix(tone, '#ffffff', 0.38));
      brush.mark(shape(0.4), tone);
      if (index === 4) brush.line([-14, -8, -4, -2, -6, 4, 8, 10], mix(colour, '#2a1c38', 0.4), 1.4, true);
    });
  });

/** Clods of earth or stones that hang from a low edge. */
export const clods = (colour: string, height: number): Prop[] =>
  forms(5, (random, index) => {
    const left = -27 - random() * 6;
    const right = 27 + random() * 6;
    const whole = soft([
      left + 10,
      -4,
      right - 10,
      -4,
      right,
      height * 0.5,
      right - 6,
      height,
      random() * 10 - 5,
      height + 7,
      left + 5,
      height,
      left,
      height * 0.5,
    ]);
    const spot = oval(random() * 24 - 14, height * 0.72, 5, 3);
    return prop(brush => {
      brush.fill(whole, mix(colour, index % 2 ? '#fff0d0' : '#2a1c40', 0.07), { shade: 8, glint: 1.4, line: 0.8 });
      brush.inside(whole, () => brush.mark(oval(0, 4, 44, height * 0.5), '#1c1030', 0.28));
      // Three of the five forms have a spot, but its random numbers are drawn for all of them.
      if (index < 3) brush.mark(spot, mix(colour, '#fff0d0', 0.35));
    }, 0.6);
  });

/** Light on ice. */
export const glints: Prop[] = forms(3, (_, index) =>
  flat(50, brush => {
    brush.line([-30, 18, 10 + index * 10, -6 - index * 6], '#ffffff70', 7 - index * 2);
    brush.line([-4, 16, 20, 2], '#ffffff60', 2.4);
  }),
);

export const lilyPads: Prop[] = forms(2, (_, index) =>
  flat(30, brush => {
    for (const [x, y, size] of [
      [-9, -2, 14],
      [14, 6, 9],
    ]) {
      brush.mark(oval(x + 1, y + 2, size + 1, size * 0.6), '#24544c');
      brush.mark(oval(x, y, size, size * 0.58), '#7cc05c');
      brush.line([x, y, x + size * 0.8, y + 3], '#24544c', 2);
    }
    if (index) brush.mark(oval(-10, -6, 5, 4), '#ffc0dc');
  }),
);

/** A piece of a line that runs to the lower left: joints of boards, furrows. */
export const seams = (dark: string, light: string, width: number): Prop[] => [
  flat(26, brush => {
    brush.line([14, -7.5, -11, 7.5], light, width, true);
    // Covers the upper part of the light line, so that a lit edge remains below the dark joint.
    brush.line([12.5, -7.5 - width / 2, -12.5, 7.5 - width / 2], dark, width, true);
  }),
];
