import { pick } from '#art/brush/chance';
import type { Drawing, Quad } from '#engine/picture';
import { type Prop, put } from '../prop';
import { covers, type Outline, onScreen, type Spot } from './outline';

/**
 * One layer of a ground. Each coat covers the whole map before the next one begins. It consists of a few shared props, so that no outline
 * needs a picture of its own, and neighbouring tiles join without a seam.
 */
export interface Coat {
  /** `border`: only where the ground ends. `cover`: everywhere, hiding what is below. `pattern`: everywhere. `inner`: on whole tiles. */
  readonly kind: 'border' | 'cover' | 'pattern' | 'inner';
  /** The colour of a `cover`. */
  readonly colour?: string;
  readonly isPaved?: boolean;
  lay(outline: Outline, random: () => number): Quad[];
}

interface Row {
  /** Distance between two props. */
  step: number;
  down?: number;
  /** How much the sizes of the props differ. */
  uneven?: number;
  /** `down` where the border faces away from the player. */
  behind?: number;
  /** True for props that lie only where the border faces the player. */
  front?: boolean;
}

/** Props in a row along the border. */
export function along(props: readonly Prop[], { step, down = 0, behind = down, uneven = 0.3, front = false }: Row): Coat {
  const lay: Coat['lay'] = ({ borders }, random) =>
    borders.flatMap(border => {
      const [[x, y], [endX, endY]] = border.map(onScreen);
      // The front of a border that runs towards the player isn't seen, and that of a steep one only a little.
      if (front && endX - x > -20) return [];
      const rise = front ? Math.min(Math.abs(endY - y), (x - endX) * 0.6) : endY - y;
      const count = Math.max(1, Math.round(Math.hypot(endX - x, rise * 1.5) / step));
      const away = (1 + (endX - x) / Math.hypot(endX - x, endY - y)) / 2;
      const lower = down + (behind - down) * away;
      const places = Array.from({ length: count }, (_, i) => {
        const share = (i + 0.35 + random() * 0.3) / count;
        return { x: x + (endX - x) * share, y: y + (endY - y) * share + lower, size: 1 + (random() - 0.5) * uneven, which: random() };
      });
      return places.sort((a, b) => a.y - b.y).map(at => put(props[Math.floor(at.which * props.length)], at.x, at.y, { size: at.size }));
    });
  return { kind: 'border', lay };
}

/** A picture stretched along the borders that face the player, hanging down from them. */
export function facing(left: Drawing, right: Drawing): Coat {
  const lay: Coat['lay'] = ({ borders }) =>
    borders.flatMap(border => {
      const [[x, y], [endX, endY]] = border.map(onScreen);
      if (endX >= x) return [];
      const drawing = endY < y ? left : right;
      const { width, height } = drawing;
      const share = Math.min(0.97, (x - endX) / width);
      return { drawing, cut: [0.015, 0, 0.015 + share, 1], corners: [endX, -endY, x, -y, x, -y - height, endX, -endY - height] };
    });
  return { kind: 'border', lay };
}

/** A picture stretched along all borders, lying on them, with mitred corners. */
export function laidAlong(drawing: Drawing): Coat {
  const lay: Coat['lay'] = ({ borders, bend }) =>
    borders.map(([from, to]) => {
      const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
      const [u, v] = [((to[0] - from[0]) / length) * 0.11, ((to[1] - from[1]) / length) * 0.11];
      const corner = (end: Spot, aside: number) => {
        // The picture is a little too long, or gaps would show at slight turns.
        const beyond = end !== bend?.at ? 0.4 : bend.isHollow ? aside : -aside;
        const ahead = end === to ? beyond : -beyond;
        return onScreen([end[0] + u * ahead - v * aside, end[1] + v * ahead + u * aside]);
      };
      const corners = [corner(from, 1.6), corner(to, 1.6), corner(to, -0.4), corner(from, -0.4)];
      return { drawing, cut: [0.01, 0, Math.min(0.99, length * 0.68), 1], corners: corners.flatMap(([x, y]) => [x, -y]) };
    });
  return { kind: 'border', lay };
}

/** A plain colour, with a row of props that hides its straight edge. */
export function cover(colour: string, edge?: Coat): Coat {
  const drawing: Drawing = {
    width: 8,
    height: 8,
    draw(c) {
      c.fillStyle = colour;
      c.fillRect(0, 0, 8, 8);
    },
  };
  const lay: Coat['lay'] = (outline, random) => {
    // The row is laid first, so that it gets the same random numbers as the row that outlines it.
    const row = edge?.lay(outline, random) ?? [];
    // The colour reaches a hair too far, or rounding would let the ground below sparkle through.
    const points = outline.polygon.map(onScreen).map(([x, y]) => [x * 1.012, -y * 1.012]);
    const quads: Quad[] = [];
    for (let i = 1; i < points.length - 1; i += 2)
      quads.push({ drawing, cut: [0.4, 0.4, 0.6, 0.6], corners: [points[0], points[i], points[i + 1], points[i + 2] ?? points[0]].flat() });
    return [...quads, ...row];
  };
  return { kind: 'cover', colour, lay };
}

type Group = readonly [count: number, props: readonly Prop[]];

/** Scatters props over a tile. Each group has its count; a fraction is the chance of one more. */
export function scattered(...groups: Group[]): Coat {
  const lay: Coat['lay'] = (outline, random) =>
    groups.flatMap(([count, props]) =>
      Array.from({ length: Math.floor(count + random()) }).flatMap(() => {
        const spot: Spot = [0.08 + random() * 0.84, 0.08 + random() * 0.84];
        return covers(outline, spot) ? put(pick(props, random), ...onScreen(spot), { size: 0.75 + random() * 0.45 }) : [];
      }),
    );
  return { kind: 'pattern', lay };
}

/** Scatters props on whole tiles only: for large props, and for grounds that have enough of those. */
export const strewn = (...groups: Group[]): Coat => ({ ...scattered(...groups), kind: 'inner' });

/** Lays stones, boards or furrows, `count` to a tile's edge. */
export function paved(props: readonly Prop[], count: number, jitter = 0): Coat {
  const lay: Coat['lay'] = (outline, random) => {
    const quads: Quad[] = [];
    for (let i = 0; i < count * count; i++) {
      const spot: Spot = [(i % count) / count, Math.floor(i / count) / count];
      const [x, y] = onScreen(spot).map(value => value + (random() - 0.5) * jitter);
      if (covers(outline, spot)) quads.push(put(pick(props, random), x, y));
    }
    return quads;
  };
  return { kind: 'pattern', isPaved: true, lay };
}

/** Lays only a share of a coat's props. */
export const thinned = (coat: Coat, share: number): Coat => ({
  ...coat,
  lay: (outline, random) => coat.lay(outline, random).filter(() => random() < share),
});
