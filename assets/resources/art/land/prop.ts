import type { Ctx, Drawing, Quad } from '#engine/picture';
import type { Brush, Draw } from '../brush/brush';
import { apply, cornersOf, identity, within } from '../brush/matrix';
import { InkPainter, inkWidth, Painter, RoughPainter, SmallPainter } from '../brush/painter';
import { type Box, measure } from '../brush/ruler';
import { oval } from '../brush/shapes';
import { boundsOf, paintQuads } from '../figures/flatten';

/** A picture that is painted once and placed any number of times. 0, 0 is its foot, y grows downwards. */
export interface Prop {
  readonly box: Box;
  readonly drawing: Drawing;
}

/** A prop that is made when first used, since a map uses few of all there are. */
export function lazily(make: () => Prop): Prop {
  let made: Prop | undefined;
  return {
    get box() {
      return (made ??= make()).box;
    },
    get drawing() {
      return (made ??= make()).drawing;
    },
  };
}

/** A prop from a function that paints it with 0, 0 at its foot. */
export function painted(box: Box, paint: (c: Ctx, enlarged?: number) => void): Prop {
  const draw: Drawing['draw'] = (c, _width, _height, enlarged) => {
    c.translate(-box.left, -box.top);
    paint(c, enlarged);
  };
  return { box, drawing: { width: box.right - box.left, height: box.bottom - box.top, draw } };
}

/** The height above which a prop doesn't fit on one canvas and is painted in bands. */
const maxCanvasHeight = 160;
/** Scale below which a prop is painted without ink and shades, which nobody would see. */
const minInkScale = 0.2;
/** Pixels for a unit below which the edges of shapes are too thin to be seen. */
const minEdgeResolution = 0.3;

export const prop = (draw: Draw, ink = inkWidth): Prop =>
  lazily(() => {
    const box = measure(draw, ink + 1);
    const inBands = box.bottom - box.top > maxCanvasHeight;
    return painted(box, (c, enlarged = 1) => {
      if (enlarged < minInkScale) return draw(new RoughPainter(c));
      if (ink) draw(new InkPainter(c, ink, inBands));
      const { a, b } = c.getTransform();
      draw(Math.hypot(a, b) < minEdgeResolution ? new SmallPainter(c) : new Painter(c, false, inBands));
    });
  });

/** A prop that shows several quads as one picture. */
export const joined = (quads: () => readonly Quad[]): Prop => lazily(() => painted(boundsOf(quads()), c => paintQuads(c, quads())));

/** A prop without ink, for light and what lies on the ground. */
export const flatProp = (draw: Draw): Prop => prop(draw, 0);

/** A prop that shows any picture, with 0, 0 in its middle. */
export function centred(drawing: Drawing): Prop {
  const [x, y] = [drawing.width / 2, drawing.height / 2];
  return { drawing, box: { left: -x, top: -y, right: x, bottom: y } };
}

export interface Placing {
  size?: number;
  /** Scales the width once more; a negative number mirrors. */
  wide?: number;
  /** In degrees. */
  turn?: number;
  /** Flattens the prop after the rotation, for things that lie on the ground. */
  squash?: number;
  alpha?: number;
  light?: boolean;
}

export function put({ box, drawing }: Prop, x = 0, y = 0, { size = 1, wide = 1, turn = 0, squash = 1, alpha, light }: Placing = {}): Quad {
  const matrix = within(within(identity, x, y, 0, wide, squash), 0, 0, turn, size, size);
  return { drawing, corners: cornersOf(box, (cornerX, cornerY) => apply(matrix, cornerX, cornerY)), alpha, light };
}

export const lifted = (quads: readonly Quad[], by: number): Quad[] =>
  quads.map(quad => ({ ...quad, corners: quad.corners.map((value, i) => (i % 2 ? value + by : value)) }));

/** The box of a sprite that shows something standing. The foot is in its middle, so that it can be mirrored. */
export interface Stand {
  width: number;
  height: number;
  /** How far the picture reaches below the foot. */
  below: number;
}

export function standOf(quads: readonly Quad[]): Stand {
  const xs = quads.flatMap(({ corners }) => corners.filter((_, i) => i % 2 === 0).map(Math.abs));
  const ys = quads.flatMap(({ corners }) => corners.filter((_, i) => i % 2 === 1));
  const even = (value: number) => 2 * Math.ceil(value / 2);
  const below = even(-Math.min(...ys));
  return { width: even(2 * Math.max(...xs)), height: even(Math.max(...ys)) + below, below };
}

export const framed = ({ width, height, below }: Stand, quads: () => readonly Quad[]) => ({
  width,
  height,
  quads: () => lifted(quads(), below),
});

/** A shadow that suits snow as well as grass. */
export function shade(brush: Brush, x: number, y: number, radius: number, flat = 0.46): void {
  brush.at(x, y, 0, [1, flat], () => {
    brush.reach(0, 0, radius);
    brush.mark(oval(0, 0, radius), '#141c38', 0.26);
  });
}

/** A brush that changes all colours, for statues and ruins. It paints no light. */
export function recoloured(brush: Brush, paint: (colour: string) => string): Brush {
  const change = (colour: string) => (colour.length === 7 ? paint(colour) : colour);
  return {
    fill: (shape, colour, look) => brush.fill(shape, change(colour), look),
    mark: (shape, colour, alpha) => brush.mark(shape, change(colour), alpha),
    line: (points, colour, width, straight) => brush.line(points, change(colour), width, straight),
    inside: (shape, draw) => brush.inside(shape, draw),
    ground: () => {},
    glow: () => {},
    ring: () => {},
    fine: draw => brush.fine(draw),
    reach: (x, y, radius) => brush.reach(x, y, radius),
    at: (x, y, turn, scale, draw) => brush.at(x, y, turn, scale, draw),
  };
}
