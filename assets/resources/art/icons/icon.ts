import type { Ctx, Drawing } from '#engine/picture';
import { type Shade, shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { edgesOf } from '../brush/edges';
import { down } from '../brush/pen';
import common from './common.gen.json';
import type { CommonIcon, IconName } from './names';

/** The side of the square in which outlines are drawn. */
const square = 512;
/** Room around the square for the ink. */
const room = 24;

const outlines = new Map<string, string>(Object.entries(common));
const paths = new Map<string, Path2D>();

/** Adds outlines to those that exist from the start. Items, skills and menus load theirs later. */
export function addOutlines(more: Readonly<Record<string, string>>): void {
  for (const [name, outline] of Object.entries(more)) outlines.set(name, outline);
}

function pathOf(name: string): Path2D {
  let path = paths.get(name);
  if (!path) {
    path = new Path2D(outlines.get(name));
    paths.set(name, path);
  }
  return path;
}

/** Adds a bright edge at the upper left, from where everything is lit, and a dark one opposite. */
function bevel(c: Ctx, path: Path2D): void {
  const edge = edgesOf(c, path);
  edge(9, 9, '#ffffff8c');
  edge(-9, -9, '#1c104048');
}

export type IconShade = Shade | 'flat';

function paint(c: Ctx, name: string, tone: IconShade): void {
  const path = pathOf(name);
  if (tone === 'flat') {
    c.fillStyle = '#fff';
    c.fill(path);
    return;
  }
  c.lineJoin = 'round';
  c.strokeStyle = c.fillStyle = INK;
  c.lineWidth = 44;
  c.stroke(path);
  c.fillStyle = down(c, tone, 30, square - 30);
  c.fill(path);
  c.save();
  c.clip(path);
  bevel(c, path);
  c.restore();
}

const icons = new Map<string, Drawing>();

/** An outline in a metal or gem colour, with an ink rim that keeps it readable on any ground; `flat` is white, to be tinted. */
export function icon(name: CommonIcon, tone?: IconShade): Drawing;
export function icon(name: IconName, tone?: IconShade): Drawing;
export function icon(name: string, tone: IconShade = 'gold'): Drawing {
  const key = `${name}/${tone}`;
  let drawing = icons.get(key);
  if (!drawing) {
    drawing = {
      width: 64,
      height: 64,
      draw(c, width) {
        const scale = width / (square + 2 * room);
        c.scale(scale, scale);
        c.translate(room, room);
        paint(c, name, tone);
      },
    };
    icons.set(key, drawing);
  }
  return drawing;
}

/** The icon for a written name like "backpack/gold", for pictures that are reached by path. */
export function iconByName(path: string): Drawing | undefined {
  const [name, tone = 'gold'] = path.split('/');
  if (!outlines.has(name) || !(tone === 'flat' || tone in shade)) return undefined;
  return icon(name as IconName, tone as IconShade);
}
