import { WrapMode } from '#engine/animation/clip';

/**
 * A record is a clip sampled 60 times a second, in one line: "@3c(x#Y2)n4x)(" loops (@) up to frame 60 (3c); its first node starts at
 * x 255 (#) and y −2 (a large letter), and after four idle frames (n4) moves by 1; its second node rests.
 */

export const FRAME_RATE = 60;

/** Codes of the properties that a record can change. */
export const Code = {
  X: 1,
  Y: 2,
  Width: 3,
  Height: 4,
  RotationZ: 5,
  RotationW: 6,
  ScaleX: 7,
  ScaleY: 8,
  AnchorX: 9,
  AnchorY: 10,
  Active: 11,
  Red: 12,
  Green: 13,
  Blue: 14,
  Alpha: 15,
  Frame: 16,
  Opacity: 17,
  Angle: 18,
} as const;

/** The letters that stand for the codes, by the code's number. */
const letters = ' xywhzusljkvrgpqmoi';
/** Factor by which a value is stored: quaternions, scales and anchors are stored in hundredths. */
export const scaleOf = (code: number): number => (code >= Code.RotationZ && code <= Code.AnchorY ? 100 : 1);

/**
 * One frame of a node: the frame's number, followed by values at the indices of their codes. The first entry holds start values, the others
 * differences.
 */
export type RecordEntry = (number | undefined)[];

export interface ParsedRecord {
  /** Entries by node; undefined for a node that never changes. */
  readonly props: readonly (readonly RecordEntry[] | undefined)[];
  /** Changes by frame, as a flat list of node, code and value. */
  readonly frames: readonly (readonly number[] | undefined)[];
  /** Number of the last frame. */
  readonly count: number;
  readonly wrapMode: number;
}

const toNumber = (digits: string): number => (digits === '' ? 1 : digits === '#' ? 255 : Number.parseInt(digits, 16));
const toDigits = (value: number): string => (value === 1 ? '' : value === 255 ? '#' : value.toString(16));

function readEntries(section: string): RecordEntry[] {
  const entries: RecordEntry[] = [];
  let frame = 0;
  for (const text of section.split(')').slice(0, -1)) {
    let entry: RecordEntry | undefined;
    for (const [, letter, digits] of text.matchAll(/([g-zG-Z])(#|[0-9a-f]*)/g)) {
      if (letter === 'n') {
        frame += toNumber(digits);
        continue;
      }
      const code = letters.indexOf(letter.toLowerCase());
      if (code < 0) throw new Error(`a record has the unknown property "${letter}"`);
      if (!entry) entries.push((entry = [frame]));
      entry[code] = ((letter === letters[code] ? 1 : -1) * toNumber(digits)) / scaleOf(code);
    }
    frame++;
  }
  return entries;
}

export function parseRecord(text: string): ParsedRecord {
  const loops = text.startsWith('@');
  const [count, ...sections] = text.slice(loops ? 1 : 0).split('(');
  const props = sections.map(section => (section ? readEntries(section) : undefined));
  const frames: number[][] = [];
  for (const [node, entries = []] of props.entries())
    for (const entry of entries) {
      const changes = (frames[entry[0]!] ??= []);
      for (const [code, value] of entry.entries()) if (code > 0 && value !== undefined) changes.push(node, code, value);
    }
  return { props, frames, count: toNumber(count), wrapMode: loops ? WrapMode.Loop : WrapMode.Once };
}

function writeEntry(entry: RecordEntry, previousFrame: number): string {
  const skip = entry[0]! - previousFrame - 1;
  let text = skip > 0 ? `n${toDigits(skip)}` : '';
  for (const [code, value] of entry.entries()) {
    if (code === 0 || value === undefined) continue;
    const stored = Math.round(value * scaleOf(code));
    text += (stored < 0 ? letters[code].toUpperCase() : letters[code]) + toDigits(Math.abs(stored));
  }
  return `${text})`;
}

export function writeRecord({ props, count, wrapMode }: Omit<ParsedRecord, 'frames'>): string {
  const sections = props.map((entries = []) => `(${entries.map((entry, i) => writeEntry(entry, i ? entries[i - 1][0]! : -1)).join('')}`);
  return `${wrapMode === WrapMode.Once ? '' : '@'}${count.toString(16)}${sections.join('')}`;
}

/**
 * Turns samples into differences from one to the next. Each rounding error is corrected in the next difference, so that errors don't add
 * up.
 */
export function entriesOf(samples: readonly RecordEntry[], keepsConstants = false): RecordEntry[] {
  const [first] = samples;
  const start: RecordEntry = keepsConstants ? [...first] : [0];
  const reached = first.map((value, code) => Math.round(value! * scaleOf(code)) / scaleOf(code));
  const entries = [start];
  for (const sample of samples.slice(1)) {
    const entry: RecordEntry = [sample[0]];
    for (const [code, value] of sample.entries()) {
      if (code === 0 || value === undefined) continue;
      const change = Math.round((value - reached[code]) * scaleOf(code)) / scaleOf(code);
      if (change === 0) continue;
      reached[code] += change;
      entry[code] = change;
      start[code] = first[code];
    }
    if (entry.length > 1) entries.push(entry);
  }
  return start.length > 1 ? entries : [];
}
