import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { radial } from '#art/brush/pen';
import { oval, polygon, soft } from '#art/brush/shapes';
import type { Drawing } from '#engine/picture';
import { centred, flatProp, type Prop, prop } from '../prop';

/** The small pictures that grounds are made of, each in a few forms. */

export const forms = <T>(count: number, make: (random: () => number, index: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(chance(i + 1), i));

const flat = (radius: number, draw: Parameters<typeof flatProp>[0]): Prop =>
  flatProp(brush => {
    brush.at(0, 0, 0, [1, 0.75], () => brush.reach(0, 0, radius));
    draw(brush);
  });

/** Solid in the middle and gone at the edge. */
export function haze(colour: string, radius: number, alphas: readonly string[] = ['ff', 'f0', 'a0', '38', '00']): Prop {
  const stops = alphas.map(alpha => colour + alpha);
  return centred({
    width: 2 * radius,
    height: 1.2 * radius,
    draw(c) {
      c.scale(1, 0.6);
      c.fillStyle = radial(c, radius, radius, radius, stops);
      c.fillRect(0, 0, 2 * radius, 2 * radius);
    },
  });
}

/** Lobes of an edge. With `rim` they are that much larger: laid below, they are its outline. */
export const lobes = (colour: string, radius: number, rim = 0, alpha = 1): Prop[] =>
  forms(3, (_, i) =>
    flat(radius * 1.2 + rim, brush =>
      brush.mark(oval(0, 0, radius * (1 + i * 0.08) + rim, radius * (0.62 - i * 0.05) + rim), colour, alpha),
    ),
  );

/** The same with blades that stick out. */
export const turf = (colour: string, rim = 0): Prop[] =>
  forms(4, random => {
    const points = Array.from({ length: 18 }, (_, i) => {
      const angle = (i / 9) * Math.PI + random() * 0.2;
      const reach = i % 2 ? 17 : 21 + random() * 7;
      return [Math.cos(angle) * reach, Math.sin(angle) * reach * 0.68];
    }).flat();
    return flat(30 + rim * 2, brush => {
      brush.mark(polygon(points), colour);
      brush.line([...points, points[0], points[1]], colour, 2 + 2 * rim, true);
    });
  });

/** Pillars of rock or earth that hang from an edge; side by side they are a cliff. */
export const crags = (colour: string, height: number, half = 34): Prop[] =>
  forms(5, (random, index) => {
    const [ridge, foot] = [(random() - 0.5) * half * 0.7, height + random() * 8];
    const waist = [0.3 + random() * 0.2, 0.55 + random() * 0.2].map(share => share * height);
    const left = [-half * 0.55, -4, -half * (0.75 + random() * 0.2), waist[0], -half * 0.85, waist[1], -half, foot - 6];
    const right = [half, foot - 8, half * (0.75 + random() * 0.2), waist[1], half * 0.85, waist[0], half * 0.55, -4];
    const whole = polygon([...left, ridge, foot + 10, ...right]);
    const tone = mix(colour, index % 2 ? '#fff0d0' : '#2a1c40', 0.06);
    return prop(brush => {
      brush.fill(whole, tone, { shade: 0, glint: 2, line: 1.2 });
      brush.inside(whole, () => {
        brush.mark(
          polygon([ridge * 0.5, -6, ridge + 5, waist[0], ridge - 3, waist[1], ridge, foot + 12, 60, foot + 12, 60, -6]),
          '#241640',
          0.3,
        );
        for (const y of height > 50 ? waist : [waist[1] + 4]) {
          brush.line([-half, y - 4, ridge, y + 9, half, y - 3], mix(colour, '#241630', 0.55), 1.6, true);
          brush.line([-half, y - 1, ridge, y + 12], mix(colour, '#fff6d8', 0.4), 1.6, true);
        }
        brush.mark(oval(0, 6, half * 1.3, Math.min(26, height * 0.6)), '#1c1030', 0.3);
      });
    }, 0.8);
  });

/** Courses of stone or a beam, for edges that somebody built. */
export function courses(colour: string, height: number, course: number): Drawing {
  const width = 204;
  return {
    width,
    height,
    draw(c) {
      const random = chance(height);
      c.fillStyle = mix(colour, '#1c1030', 0.62);
      c.fillRect(0, 0, width, height);
      for (let y = 0, row = 0; y < height; y += course, row++)
        for (let x = -(row % 2) * 25; x < width; x += 50) {
          c.fillStyle = mix(colour, random() < 0.5 ? '#fff0d0' : '#2a1c40', random() * 0.14);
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
    const blades = Array.from({ length: 3 + (index % 3) }, (_, i) => ({ x: (i - 1 - (index % 3) / 2) * 4.5, high: 8 + random() * 8 }));
    return flat(24, brush => {
      for (const { x, high } of blades)
        brush.mark(soft([x - 2.4, 2, x - 2.4, 2, x * 1.7, -high, x * 1.7, -high, x + 2.4, 2, x + 2.4, 2]), index ? dark : light);
    });
  });

export const blossoms = (colours: readonly string[]): Prop[] =>
  forms(colours.length, (random, index) => {
    const heads = forms(3, (_, i) => [(i - 1) * 13 + random() * 5, random() * 14 - 10]);
    return flat(30, brush => {
      for (const [x, y] of heads) {
        brush.mark(oval(x + 1, y + 7, 6, 2.6), '#2f6a34', 0.55);
        for (let petal = 0; petal < 5; petal++)
          brush.mark(oval(x + Math.sin(petal * 1.257) * 3.4, y - Math.cos(petal * 1.257) * 3, 2.6), colours[index]);
        brush.mark(oval(x, y, 1.9), '#f2a82c');
      }
    });
  });

export const pebbles = (colour: string): Prop[] =>
  forms(3, (random, index) => {
    const stones = forms(index + 1, (_, i) => [i * 11 - 8, random() * 10 - 5, 3 + random() * (5 - i)]);
    return flat(26, brush => {
      for (const [x, y, size] of stones) {
        brush.mark(oval(x + 1, y + 1.8, size + 0.8, size * 0.66), mix(colour, '#241630', 0.5));
        brush.mark(oval(x, y, size, size * 0.62), colour);
        brush.mark(oval(x - size * 0.25, y - size * 0.2, size * 0.5, size * 0.25), '#ffffff', 0.35);
      }
    });
  });

export const cracks = (colour: string, core?: string): Prop[] =>
  forms(4, random => {
    const line = forms(5, (_, i) => [i * 16 - 32, (random() - 0.5) * 20]).flat();
    const twig = [line[4], line[5], line[4] + 6, line[5] + 12, line[4] + 18, line[5] + 15];
    return flat(44, brush => {
      for (const points of [line, twig]) brush.line(points, colour, core ? 5 : 2, true);
      if (core) for (const points of [line, twig]) brush.line(points, core, 1.8, true);
    });
  });

export const waves = (colour: string): Prop[] =>
  forms(3, (_, index) =>
    flat(36, brush => {
      for (let i = 0; i <= index; i++) brush.line([i * 20 - 30, 0, i * 20 - 20, 7, i * 20 - 10, 0], colour, 2.4);
    }),
  );

/** A stone of a pavement that has `count` to a tile's edge. */
export const slabs = (colour: string, count: number, round: boolean): Prop[] =>
  forms(6, (random, index) => {
    const [x, y] = [100 / count - 2.2, 60 / count - 1.4];
    const [near, far] = round ? [0.2 + random() * 0.12, 0.66] : [0.04, 0.95];
    const points = [near, -far, far, -near, far, near, near, far, -near, far, -far, near, -far, -near, -near, -far];
    const shape = (down: number) =>
      (round ? soft : polygon)(points.map((share, i) => (i % 2 ? share * y + down : share * x) * (round ? 1.14 : 1)));
    const tone = mix(colour, index % 2 ? '#fff6e0' : '#4a3a58', random() * 0.16);
    return flat(x + 3, brush => {
      brush.mark(shape(1.6), mix(colour, '#2a1c38', 0.4));
      brush.mark(shape(-0.8), mix(tone, '#ffffff', 0.3));
      brush.mark(shape(0.3), tone);
    });
  });

/** A piece of a line that runs to the lower left: joints of boards, furrows. */
export const seams = (dark: string, light: string, width: number): Prop[] => [
  flat(26, brush => {
    brush.line([14, -7.5, -11, 7.5], light, width, true);
    brush.line([12.5, -7.5 - width / 2, -12.5, 7.5 - width / 2], dark, width, true);
  }),
];
