/*
 * Turns solids given in ground units into flat shapes on a brush. `building` hands a fresh `Mason`
 * to a drawing function; its blocks and drums fill their faces and give back `Wall` objects, on
 * which doors, windows and banners are placed by their distance along the wall and above its foot.
 * Nothing is sorted by depth: what is drawn later covers what came before, so callers go from back
 * to front and put roofs on after the walls.
 */
import type { Brush } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { oval, type Points, polygon, Shape, soft } from '#art/brush/shapes';
import { shade } from '../prop';

/** Building in the map's own view: `a` runs to the lower right, `b` to the lower left, `z` up. A tile measures 100 by 100. */

export const paint = {
  plaster: '#f4e4c0',
  stone: '#c9c0ae',
  marble: '#eee8dc',
  slate: '#8a8ca4',
  sandstone: '#e2bc80',
  timber: '#b07c46',
  beam: '#6f4526',
  thatch: '#e0b04c',
  red: '#d4503a',
  blue: '#4084d0',
  teal: '#35a49c',
  green: '#58a44c',
  purple: '#8a58cc',
  gold: '#f4c040',
  dark: '#33222a',
  lamp: '#ffdc84',
} as const;

export type Place = readonly [x: number, y: number];
/**
 * The sum of `a` and `b` moves a place down the screen, their difference sideways; height is taken
 * off, since y grows downwards. `at(100, 45, 130)` is [55, -43], the upper front corner of the
 * guild hall.
 */
export const at = (a: number, b: number, z = 0): Place => [a - b, (a + b) * 0.6 - z];

const even = { shade: 0, glint: 0.9, line: 1.3 };
const lit = (colour: string) => mix(colour, '#fff6d8', 0.1);
const shaded = (colour: string) => mix(colour, '#3a2458', 0.3);
const between = (from: Place, to: Place, share: number): Place => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
];

export type Skin = 'plain' | 'stones' | 'boards' | 'logs' | 'frame';

/** A wall to put things on: `s` runs from its middle to the right, `t` up from its foot. */
export class Wall {
  private readonly brush: Brush;
  readonly place: (s: number, t: number) => Place;
  private readonly tone: (colour: string) => string;

  constructor(brush: Brush, place: Wall['place'], tone: Wall['tone']) {
    this.brush = brush;
    this.place = place;
    this.tone = tone;
  }

  private points(flat: Points): number[] {
    const points: number[] = [];
    for (let i = 0; i < flat.length; i += 2) points.push(...this.place(flat[i], flat[i + 1]));
    return points;
  }
  shape(flat: Points): Shape {
    return polygon(this.points(flat));
  }
  private rect(s: number, t: number, width: number, height: number): Shape {
    return this.shape([s - width / 2, t, s + width / 2, t, s + width / 2, t + height, s - width / 2, t + height]);
  }
  /**
   * The round top is half a circle of eleven points, from right to left. With a width of 20 and a
   * height of 48 it springs 38 above `t`; a height below half the width would put its start under
   * the foot.
   */
  arch(s: number, t: number, width: number, height: number): Shape {
    const half = width / 2;
    const outline = [s - half, t, s + half, t];
    for (let i = 0; i < 11; i++) outline.push(s + Math.cos(i * 0.314) * half, t + height - half + Math.sin(i * 0.314) * half);
    return this.shape(outline);
  }
  line(flat: Points, colour: string, width: number): void {
    this.brush.line(this.points(flat), this.tone(colour), width, true);
  }
  fill(shape: Shape, colour: string): void {
    this.brush.fill(shape, this.tone(colour), even);
  }

  dress(skin: Skin, width: number, height: number, colour: string): void {
    const half = width / 2;
    const joint = mix(colour, '#2a1a20', 0.36);
    // The seed comes from the size alone. A ruin draws its body once in ink and again in colour,
    // and both passes have to make the same choices.
    const random = chance(Math.round(width + height));
    if (skin === 'stones') {
      // Whole rows and columns fill the wall exactly: 200 by 130 gives 9 rows of about 14.4 and 9
      // stones of about 22.2. At least one of each keeps the divisions below from dividing by
      // zero.
      const [rows, columns] = [Math.max(1, Math.round(height / 15)), Math.max(1, Math.round(width / 22))];
      const high = height / rows;
      const long = width / columns;
      for (let row = 0; row < rows; row++)
        for (let s = -half - ((row % 2) * long) / 2; s < half - 1; s += long) {
          // Odd rows start half a stone further left, so the stones at both ends are cut to the
          // wall.
          const from = Math.max(-half, s);
          const to = Math.min(half, s + long);
          const t = row * high;
          this.brush.mark(this.rect((from + to) / 2, t, to - from, high), random() < 0.5 ? '#ffffff' : '#30204a', random() * 0.17);
          this.line([from, t + high, from, t, to, t], joint, 1);
        }
    } else if (skin === 'boards') for (let s = 11 - half; s < half; s += 11) this.line([s, 1, s, height - 1], joint, 1.2);
    else if (skin === 'logs')
      for (let t = 0; t < height - 4; t += 12) {
        this.line([-half, t, half, t], joint, 2);
        this.line([1 - half, t + 8, half - 1, t + 8], mix(colour, '#fff0c0', 0.3), 2.4);
      }
    else if (skin === 'frame') {
      const bays = Math.max(2, Math.round(width / 38));
      // A width of 140 makes 4 bays, with posts at -67.5, -33.75, 0, 33.75 and 67.5. The array of
      // two serves only for its indices, which give the foot and the top of a post.
      for (let i = 0; i <= bays; i++)
        this.line(
          [2, 2].flatMap((_, end) => [(width - 5) * (i / bays - 0.5), 2 + end * (height - 4)]),
          paint.beam,
          4.5,
        );
      for (const t of [2.5, height - 2.5]) this.line([2 - half, t, half - 2, t], paint.beam, 4.5);
      for (const side of [-1, 1]) this.line([side * (half - 3), height * 0.45, side * (half - 16), 3], paint.beam, 3.4);
    }
  }

  window(s: number, t: number, width = 17, height = 25, glass: string = paint.lamp): this {
    // The frame is 3 wider on either side and goes first, so that the glass leaves a rim. The
    // glass skips the wall's tone and looks alike on lit and shaded walls.
    this.fill(this.arch(s, t - 2.5, width + 6, height + 5.5), paint.beam);
    this.brush.mark(this.arch(s, t, width, height), glass);
    this.line([s, t, s, t + height], paint.beam, 1.8);
    this.line([s - width / 2, t + height * 0.45, s + width / 2, t + height * 0.45], paint.beam, 1.8);
    return this;
  }
  /** An opening with a rim of stone. */
  gate(s: number, width: number, height: number, inner: string = paint.dark, t = 0): this {
    this.fill(this.arch(s, t, width + 10, height + 5), '#ded4c0');
    this.brush.fill(this.arch(s, t, width, height), inner, { ...even, glint: 0 });
    return this;
  }
  door(s: number, width = 30, height = 48): this {
    this.gate(s, width, height, '#96582c');
    for (const share of [-0.25, 0, 0.25]) this.line([s + width * share, 1, s + width * share, height - 5], '#5a3018', 1.2);
    for (const share of [0.2, 0.6]) this.line([s - width / 2 + 1, height * share, s + width / 2 - 1, height * share], '#44384a', 2.6);
    return this;
  }
  banner(s: number, top: number, colour: string, width = 20, length = 48): this {
    const left = s - width / 2;
    const right = s + width / 2;
    const low = top - length;
    this.fill(this.shape([left, top, right, top, right, low + 9, s, low, left, low + 9]), colour);
    this.line([left + 3, low + 14, s, low + 7, right - 3, low + 14], paint.gold, 2);
    this.brush.mark(this.shape([s, top - 11, s + 5, top - 19, s, top - 27, s - 5, top - 19]), paint.gold);
    this.line([left - 2, top, right + 2, top], paint.gold, 3.4);
    return this;
  }
}

/** A block: its middle on the ground, its lengths along a and b, and the heights of its foot and its top. */
export type Bulk = readonly [a: number, b: number, alongA: number, alongB: number, from: number, to: number];
/**
 * Unlike a `Bulk`, this is in screen units: x and y are the middle of the foot as it appears, so a
 * part on top of another gets a smaller y.
 */
export interface Round {
  x: number;
  y: number;
  radius: number;
}

export class Mason {
  readonly brush: Brush;

  constructor(brush: Brush) {
    this.brush = brush;
  }

  plane(corners: readonly Place[], colour: string): Shape {
    const shape = polygon(corners.flat());
    this.brush.fill(shape, colour, even);
    return shape;
  }

  /** The shadow of something that stands on `alongA` by `alongB`. */
  shadow(alongA: number, alongB = alongA): void {
    // The shadow is 10 larger on all sides and another 16 towards growing `a`, so it falls to the
    // lower right.
    const a = alongA / 2 + 10;
    const b = alongB / 2 + 10;
    const corners = [at(-a, -b), at(a + 16, -b), at(a + 16, b), at(-a, b)];
    for (const corner of corners) this.brush.reach(...corner, 2);
    const cut = corners.flatMap((corner, i) => [0.1, 0.5, 0.9].flatMap(share => between(corner, corners[(i + 1) % 4], share)));
    this.brush.mark(soft(cut), '#141c38', 0.26);
  }

  roundShadow(radius: number): void {
    shade(this.brush, 14, 6, radius + 10, 0.6);
  }

  /**
   * Draws the three faces that can be seen: the top and the walls at the greatest `b` and the
   * greatest `a`. On the right wall `s` runs against `b`, because a smaller `b` lies further right
   * on the screen. Heights on both walls count from the block's own foot.
   */
  block([a, b, alongA, alongB, from, to]: Bulk, colour: string, skin: Skin = 'plain'): { left: Wall; right: Wall } {
    const a0 = a - alongA / 2;
    const a1 = a + alongA / 2;
    const b0 = b - alongB / 2;
    const b1 = b + alongB / 2;
    const left = new Wall(this.brush, (s, t) => at(a + s, b1, from + t), lit);
    const right = new Wall(this.brush, (s, t) => at(a1, b - s, from + t), shaded);
    this.plane([at(a0, b0, to), at(a1, b0, to), at(a1, b1, to), at(a0, b1, to)], mix(colour, '#fffbe8', 0.3));
    for (const [wall, width] of [
      [left, alongA],
      [right, alongB],
    ] as const) {
      wall.fill(wall.shape([-width / 2, 0, width / 2, 0, width / 2, to - from, -width / 2, to - from]), colour);
      wall.dress(skin, width, to - from, colour);
    }
    return { left, right };
  }

  /** A slope of a roof, from its eaves up to its ridge. */
  slope(eaves: readonly [Place, Place], ridge: readonly [Place, Place], colour: string): void {
    const { brush } = this;
    // A place by its share of the way along the roof and up it. The ridge may be shorter than the
    // eaves, or a single point; the tiles then narrow towards it.
    const on = (along: number, up: number) => between(between(...eaves, along), between(...ridge, along), up);
    const far = (p: Place, q: Place) => Math.hypot(p[0] - q[0], p[1] - q[1]);
    const [rows, columns] = [Math.round(far(on(0.5, 0), on(0.5, 1)) / 15) + 1, Math.round(far(...eaves) / 20) + 1];
    const random = chance(rows * columns);
    const joint = mix(colour, '#2a1430', 0.45);
    this.plane([...eaves, [eaves[1][0], eaves[1][1] + 6], [eaves[0][0], eaves[0][1] + 6]], mix(colour, '#2a1430', 0.5));
    const whole = this.plane([...eaves, ridge[1], ridge[0]], mix(colour, '#2a1430', 0.3));
    brush.inside(whole, () => {
      // Rows go up from the eaves. A tile reaches 0.2 of a row beyond its own, so that the next
      // row overlaps it; at the ridge the share is held at 1.
      for (let row = 0; row < rows; row++)
        for (let column = -(row % 2) / 2; column < columns; column++) {
          const corner = (along: number, up: number) => on((column + along) / columns, Math.min(1, (row + up) / rows));
          const tile = [
            corner(0.03, 1.2),
            corner(0.03, 0.3),
            corner(0.25, 0),
            corner(0.75, 0),
            corner(0.97, 0.3),
            corner(0.97, 1.2),
          ].flat();
          brush.mark(polygon(tile), mix(colour, random() < 0.6 ? '#fff0c0' : '#2a1440', random() * 0.15 + (row / rows) * 0.05));
          brush.line(tile.slice(0, 10), joint, 1.3, true);
        }
    });
    brush.line([...ridge[0], ...ridge[1]], mix(colour, '#2a1430', 0.55), 7, true);
    brush.line([ridge[0][0], ridge[0][1] - 1, ridge[1][0], ridge[1][1] - 1], mix(colour, '#fff0c0', 0.3), 3.6, true);
  }

  /** Puts a roof on a block, with its gable above the left or the right wall. Returns the gable. */
  gable([a, b, alongA, alongB, , z]: Bulk, side: 'left' | 'right', rise: number, colour: string, wall: string = paint.plaster): Wall {
    const [long, half] = side === 'right' ? [alongA / 2, alongB / 2] : [alongB / 2, alongA / 2];
    const on = (along: number, across: number, up: number) =>
      side === 'right' ? at(a + along, b + across, z + up) : at(a + across, b + along, z + up);
    const end = long + 10;
    const out = half + 11;
    // The eaves carry the slope on for 11 past the wall, and so lie below its top. For the guild
    // hall, with a rise of 78 over half a width of 65, that is -13.2.
    const low = (-11 * rise) / half;
    // The turned sign keeps `s` running to the right on the screen, as on a block's walls; `t`
    // counts from the top of the block.
    const face = new Wall(this.brush, (s, t) => on(long, side === 'right' ? -s : s, t), side === 'right' ? shaded : lit);
    // From back to front: far slope, gable, near slope, then the boards along the roof's edges,
    // which stand 10 in front of the gable.
    this.plane([on(-end, 0, rise), on(end, 0, rise), on(end, -out, low), on(-end, -out, low)], mix(colour, '#2a1430', 0.42));
    face.fill(face.shape([-half, 0, half, 0, 0, rise]), wall);
    face.line([-half, 0, half, 0], paint.beam, 4);
    this.slope(
      [on(-end, out, low), on(end, out, low)],
      [on(-end, 0, rise), on(end, 0, rise)],
      side === 'right' ? colour : mix(colour, '#3a2458', 0.16),
    );
    for (const edge of [-out, out])
      this.plane([on(end, edge, low), on(end, 0, rise), on(end, 0, rise - 10), on(end, edge, low - 8)], '#8a5830');
    return face;
  }

  /** A roof that slopes to all sides. */
  hip([a, b, alongA, alongB, , z]: Bulk, rise: number, colour: string): void {
    const [x, y] = [alongA / 2 + 12, alongB / 2 + 12];
    // Half the ridge. For the shop, 140 by 84, x is 82 and y is 54, which leaves 28 to either
    // side. A block at least as long along `b` as along `a` gets 0, and its roof ends in a point.
    const ridge = Math.max(0, x - y);
    const left = at(a - x, b + y, z - 4);
    const front = at(a + x, b + y, z - 4);
    const right = at(a + x, b - y, z - 4);
    const ridgeLeft = at(a - ridge, b, z + rise);
    const ridgeRight = at(a + ridge, b, z + rise);
    this.slope([left, front], [ridgeLeft, ridgeRight], colour);
    this.slope([front, right], [ridgeRight, ridgeRight], shaded(colour));
    this.brush.line([...front, ...ridgeRight], mix(colour, '#fff0c0', 0.35), 3, true);
  }

  /** Teeth on top of a block. */
  battlements([a, b, alongA, alongB, , z]: Bulk, colour: string): void {
    const steps = (length: number) => {
      const count = Math.max(1, Math.round(length / 30));
      // The outer teeth end flush with the block: a length of 130 puts them at -58, -29, 0, 29 and
      // 58, and each is 14 wide.
      return Array.from({ length: count + 1 }, (_, i) => (length - 14) * (i / count - 0.5));
    };
    const as = steps(alongA);
    const bs = steps(alongB);
    // Teeth away from the rim are skipped. There are at least two steps each way, so the remainder
    // is never taken by 0, and the growing order draws nearer teeth over farther ones.
    for (const [i, x] of as.entries())
      for (const [j, y] of bs.entries())
        if (i % (as.length - 1) === 0 || j % (bs.length - 1) === 0) this.block([a + x, b + y, 14, 14, z, z + 14], colour);
  }

  /** Builds something round that stands on x, y; it may narrow to `top`. Returns its front. */
  drum({ x, y, radius }: Round, height: number, colour: string, skin: Skin = 'plain', top = radius): Wall {
    const { brush } = this;
    const side = new Shape(x - Math.max(radius, top), y - height, x + Math.max(radius, top), y + radius * 0.6, path => {
      path.ellipse(x, y, radius, radius * 0.6, 0, 0, Math.PI);
      path.lineTo(x - top, y - height);
      path.lineTo(x + top, y - height);
      path.closePath();
    });
    const place = (s: number, t: number): Place => {
      // `s` is a length round the foot, so `s / radius` is the angle from the front. With a radius
      // of 110 the visible half ends at about 173 to either side; what is placed beyond lies at
      // the back but is painted all the same.
      const reach = radius + ((top - radius) * t) / height;
      return [x + Math.sin(s / radius) * reach, y + Math.cos(s / radius) * reach * 0.6 - t];
    };
    const front = new Wall(brush, place, tone => tone);
    brush.fill(side, colour, even);
    brush.inside(side, () => {
      front.dress(skin, radius * Math.PI, height, colour);
      // Two overlapping bands darken the right side in steps. They begin 60 below the foot,
      // because a straight line between two of its points would miss the curve that bulges
      // beneath.
      for (const from of [0.3, 0.8])
        brush.mark(front.shape([radius * from, -60, radius * 1.57, -60, radius * 1.57, height, radius * from, height]), '#3a2458', 0.17);
    });
    brush.fill(oval(x, y - height, top, top * 0.6), mix(colour, '#fffbe8', 0.3), even);
    return front;
  }

  /** A pointed roof, or with `bulge` a dome. */
  cone({ x, y, radius }: Round, rise: number, colour: string, bulge = 0): void {
    const { brush } = this;
    // The point towards which the sides bend. Without a bulge it is inside the straight line to
    // the tip, so they curve in; with a `bulge` near 1 it is far outside, and they swell.
    const [pullX, pullY] = bulge ? [radius * bulge, rise * 0.8] : [radius * 0.34, rise * 0.42];
    const whole = new Shape(x - radius, y - rise, x + radius, y + radius * 0.6, path => {
      path.ellipse(x, y, radius, radius * 0.6, 0, 0, Math.PI);
      path.quadraticCurveTo(x - pullX, y - pullY, x, y - rise);
      path.quadraticCurveTo(x + pullX, y - pullY, x + radius, y);
    });
    brush.fill(whole, colour, { shade: 0, glint: 2.4 });
    brush.inside(whole, () => {
      const joint = mix(colour, '#2a1430', 0.4);
      if (bulge)
        for (const share of [-0.75, -0.28, 0.28, 0.75])
          brush.line([x, y - rise, x + radius * share * 1.1, y - rise * 0.6, x + radius * share, y + radius * 0.6], joint, 1.6);
      else
        for (let up = 12; up < rise; up += 15) {
          const reach = radius * (1 - up / rise);
          brush.line([x - reach, y - up, x, y - up + reach * 1.15, x + reach, y - up], joint, 1.5);
        }
      brush.mark(
        polygon([x, y - rise, x + radius * 0.3, y + radius, x + radius * 1.2, y + radius, x + radius * 1.2, y - rise]),
        '#2a1450',
        0.26,
      );
    });
    brush.fill(oval(x, y - rise, 5), paint.gold, { shade: 1.5 });
  }

  /**
   * Three drums on top of one another: a foot of 9, the shaft and a head of 9, together `height`.
   * That has to be more than 18, or no shaft is left.
   */
  column(x: number, y: number, height: number, colour: string = paint.marble, radius = 11): void {
    this.drum({ x, y, radius: radius + 5 }, 9, colour);
    this.drum({ x, y: y - 9, radius }, height - 18, colour, 'boards');
    this.drum({ x, y: y - height + 9, radius: radius + 1 }, 9, colour, 'plain', radius + 6);
  }
}

/**
 * Each run gets its own `Mason`, so one drawing can be measured, inked and painted with different
 * brushes.
 */
export const building = (build: (mason: Mason, brush: Brush) => void) => (brush: Brush) => build(new Mason(brush), brush);
export const round = (x: number, y: number, radius: number): Round => ({ x, y, radius });
