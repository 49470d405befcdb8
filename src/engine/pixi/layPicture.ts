import type { PictureLook } from '../backend';
import type { Drawing } from '../picture';
import { type Pictures, stretchOf } from './pictures';
import type { Box } from './pixiView';
import { Quads } from './quads';

/** Lines across a picture in one direction: where they are shown, ascending, and their place on the picture from 0 to 1. */
interface Axis {
  readonly at: number[];
  readonly part: number[];
}

interface KnownQuads {
  readonly pictures: Pictures;
  readonly box: Box;
  readonly quads: Quads;
}
/** The latest quads of each drawing. There are several, since a row may show the same plate in several sizes by turns. */
const knownQuads = new WeakMap<Drawing, KnownQuads[]>();
const maxKnownQuads = 12;

/**
 * Returns the quads that show a whole drawing in a box. Sprites with equal boxes share them, since a frame is faster the less memory it
 * reads.
 */
export function wholePicture(look: PictureLook, drawing: Drawing, pictures: Pictures): Quads {
  let known = knownQuads.get(drawing);
  if (!known) knownQuads.set(drawing, (known = []));
  for (const one of known) if (one.pictures === pictures && isSameBox(one.box, look)) return one.quads;
  const quads = new Quads();
  layPicture(quads, look, drawing, pictures);
  const { left, bottom, width, height } = look;
  if (known.unshift({ pictures, quads, box: { left, bottom, width, height } }) > maxKnownQuads) known.pop();
  return quads;
}
const isSameBox = (a: Box, b: Box): boolean => a.left === b.left && a.bottom === b.bottom && a.width === b.width && a.height === b.height;

/** Fills `quads` with a sprite's picture: simple or nine-sliced, whole or in part. */
export function layPicture(quads: Quads, look: PictureLook, drawing: Drawing, pictures: Pictures): void {
  const { left, bottom, width, height, fill } = look;
  const { inset } = drawing;
  const bleed = drawing.bleed ?? 0;
  if (fill === 'radial') {
    layRadial(quads, look, drawing, pictures);
    return;
  }
  const stretch = stretchOf(drawing, width, height);
  // The slices of shrunken borders would show where they meet.
  const sliced = inset && stretch.x === 1;
  const across = sliced ? slices(left, width, inset[3], inset[1], bleed, drawing.width) : wholeAxis(left, width, bleed * stretch.x);
  const up = sliced ? slices(bottom, height, inset[2], inset[0], bleed, drawing.height) : wholeAxis(bottom, height, bleed * stretch.y);
  const lo = Math.max(0, Math.min(look.fillStart, look.fillStart + look.fillRange));
  const hi = Math.min(1, Math.max(look.fillStart, look.fillStart + look.fillRange));
  if (fill === 'horizontal') cutAxis(across, left, width, lo, hi);
  if (fill === 'vertical') cutAxis(up, bottom, height, lo, hi);
  const spot = sliced
    ? pictures.spot(drawing)
    : inset
      ? pictures.spot(drawing, roundUpToEven(width), roundUpToEven(height))
      : pictures.spot(drawing, width, height);
  const simple = across.at.length === 2 && fill === 'whole';
  quads.reset((across.at.length - 1) * (up.at.length - 1), !simple, false);
  quads.crisp = 'together';
  for (let j = 1; j < up.at.length; j++)
    for (let i = 1; i < across.at.length; i++) {
      if (across.at[i] <= across.at[i - 1] || up.at[j] <= up.at[j - 1]) continue;
      quads.box(spot, across.at[i - 1], up.at[j - 1], across.at[i], up.at[j]);
      if (!simple) quads.part(across.part[i - 1], 1 - up.part[j], across.part[i], 1 - up.part[j - 1]);
    }
  quads.isPlain = simple && quads.count === 1;
}

const wholeAxis = (from: number, size: number, bleed: number): Axis => ({ at: [from - bleed, from + size + bleed], part: [0, 1] });

/** Rounds a size up to an even number, so that a growing bar is painted in fewer sizes. */
const roundUpToEven = (size: number): number => 2 * Math.ceil(size / 2);

/** Finds the lines of a picture with borders, which keep their width. */
function slices(from: number, size: number, near: number, far: number, bleed: number, drawn: number): Axis {
  const full = drawn + 2 * bleed;
  return {
    at: [from - bleed, from + near, from + size - far, from + size + bleed],
    part: [0, (bleed + near) / full, (bleed + drawn - far) / full, 1],
  };
}

/** Cuts an axis to the part between two fractions of the box. At the very ends, the bleed outside the box stays. */
function cutAxis(axis: Axis, from: number, size: number, lo: number, hi: number): void {
  const { at, part } = axis;
  const first = lo > 0 ? from + size * lo : at[0];
  const last = hi < 1 ? from + size * hi : at[at.length - 1];
  const firstPart = partAt(axis, first);
  const lastPart = partAt(axis, last);
  for (let i = 0; i < at.length; i++) {
    if (last <= first) at[i] = first;
    else if (at[i] < first) {
      at[i] = first;
      part[i] = firstPart;
    } else if (at[i] > last) {
      at[i] = last;
      part[i] = lastPart;
    }
  }
}

function partAt({ at, part }: Axis, x: number): number {
  let i = 1;
  while (i < at.length - 1 && at[i] < x) i++;
  const length = at[i] - at[i - 1];
  return length ? part[i - 1] + ((part[i] - part[i - 1]) * (x - at[i - 1])) / length : part[i];
}

/** Shows a part of the picture as a fan about its middle, counter-clockwise from the right. */
function layRadial(quads: Quads, look: PictureLook, drawing: Drawing, pictures: Pictures): void {
  const { left, bottom, width, height } = look;
  const from = Math.min(look.fillStart, look.fillStart + look.fillRange);
  const span = Math.min(1, Math.abs(look.fillRange));
  const spot = pictures.spot(drawing, width, height);
  const bleed = drawing.bleed ?? 0;
  const stretch = stretchOf(drawing, width, height);
  const halfX = width / 2 + bleed * stretch.x;
  const halfY = height / 2 + bleed * stretch.y;
  const turns = [from];
  const corner = Math.atan2(halfY, halfX) / (2 * Math.PI);
  for (let lap = Math.floor(from); lap <= from + span; lap++)
    for (const turn of [corner, 0.5 - corner, 0.5 + corner, 1 - corner])
      if (lap + turn > from && lap + turn < from + span) turns.push(lap + turn);
  turns.push(from + span);
  quads.reset(turns.length - 1, true, false);
  if (span === 0) return;
  const points = turns.map(turn => {
    const x = Math.cos(turn * 2 * Math.PI);
    const y = Math.sin(turn * 2 * Math.PI);
    const far = Math.min(halfX / Math.abs(x || 1e-9), halfY / Math.abs(y || 1e-9));
    return [x * far, y * far];
  });
  for (let i = 1; i < points.length; i++) {
    const at = quads.count++ * 8;
    quads.spots.push(spot);
    [[0, 0], points[i - 1], points[i], points[i]].forEach(([x, y], k) => {
      quads.corners[at + 2 * k] = left + width / 2 + x;
      quads.corners[at + 2 * k + 1] = bottom + height / 2 + y;
      quads.parts![at + 2 * k] = 0.5 + x / (2 * halfX);
      quads.parts![at + 2 * k + 1] = 0.5 - y / (2 * halfY);
    });
  }
}
