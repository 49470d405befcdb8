import type { TextStyle } from '../backend';

/** The typefaces with which devices write Chinese, the finest first. */
const device = [
  'PingFang SC',
  'HarmonyOS Sans SC',
  'MiSans',
  'Source Han Sans SC',
  'Noto Sans CJK SC',
  'Noto Sans SC',
  'Microsoft YaHei',
  'Noto Sans SC Variable',
];
const quote = (names: readonly string[]): string => names.map(n => `"${n}"`).join(', ');

export const family: Record<TextStyle['face'], string> = {
  body: `${quote(device)}, sans-serif`,
  title: `${quote(['Game Title', 'Noto Serif SC Variable', 'Songti SC', 'Noto Serif CJK SC', 'Source Han Serif SC'])}, ${quote(device)}, serif`,
  number: `${quote(['Game Number', 'Lilita One'])}, ${quote(device)}, sans-serif`,
};

/** Loads the bundled typefaces. Their figures and Latin letters have widths of their own, so they are needed before texts are laid out. */
export async function loadFaces(): Promise<void> {
  const css = [`900 24px ${family.title}`, `400 24px ${family.number}`];
  await Promise.all(css.map(font => globalThis.document?.fonts?.load(font, 'A0'))).catch(() => {});
}

/** Whether a letter in a text of that face is drawn with one of certain typefaces. */
export type Writes = (letter: string, face: TextStyle['face']) => boolean;

/** Returns a test for the letters that these typefaces draw. A typeface may come in parts, each for some letters. */
export function writtenBy(faces: readonly FontFace[]): Writes {
  const parts = faces.map(({ family, unicodeRange }) => ({
    name: family.replace(/"/g, ''),
    ranges: unicodeRange.split(',').map(range => {
      const [from, to = from] = range.trim().slice(2).split('-');
      return [Number.parseInt(from.replace(/\?/g, '0'), 16), Number.parseInt(to.replace(/\?/g, 'f'), 16)];
    }),
  }));
  return (letter, face) => {
    const code = letter.codePointAt(0)!;
    return parts.some(({ name, ranges }) => family[face].includes(`"${name}"`) && ranges.some(([from, to]) => code >= from && code <= to));
  };
}
