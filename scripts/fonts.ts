/**
 * Builds the fonts of titles and numbers, as one style sheet beside the entry point. Only the letters of short texts are included. Body
 * text uses the device's own Chinese font.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import subsetFont from 'subset-font';
import { buildContent } from './content/build';
import { builtContent } from './content/built';

const require = createRequire(import.meta.url);
const folderOf = (name: string): string => dirname(require.resolve(`${name}/package.json`));
const cuts = fileURLToPath(new URL('../.cache/fonts/', import.meta.url));
const languages = ['zh_cn', 'zh_tw'];
const longestTitle = 8;

interface Slice {
  file: string;
  letters: string;
}

/** The letters of all short texts, in simplified and traditional characters. */
function titleLetters(): string {
  const texts = languages.flatMap(language => {
    const { tracks } = JSON.parse(readFileSync(join(builtContent(), `resources/Const/${language}.text.json`), 'utf8')) as {
      tracks: [Record<string, string>];
    };
    return Object.values(tracks[0]);
  });
  const letters = new Set(
    texts
      .map(t => t.replace(/\{\d+\}/g, ''))
      .filter(t => [...t].length <= longestTitle)
      .join(''),
  );
  for (const c of '0123456789·，。！？：—（）%+-/级星') letters.add(c);
  return [...letters].sort().join('');
}

/** Finds the slices of the package's font that contain the letters. Each letter is in one slice. */
function findSlices(folder: string, letters: string): Slice[] {
  const css = readFileSync(join(folder, 'index.css'), 'utf8');
  const slices: Slice[] = [];
  for (const [, file, ranges] of css.matchAll(/url\((\S+?)\)[^}]*?unicode-range:\s*([^;}]+)/g)) {
    const spans = ranges.split(',').map(r =>
      r
        .trim()
        .slice(2)
        .split('-')
        .map(h => Number.parseInt(h, 16)),
    );
    const inside = [...letters].filter(c => spans.some(([from, to = from]) => c.codePointAt(0)! >= from && c.codePointAt(0)! <= to));
    if (inside.length) slices.push({ file: join(folder, file), letters: inside.join('') });
  }
  return slices;
}

/** Cuts a slice down to the needed letters. The result is cached, since a new text changes only one of some thirty slices. */
async function cut({ file, letters }: Slice): Promise<Buffer> {
  const whole = readFileSync(file);
  const kept = join(cuts, `${createHash('md5').update(whole).update(letters).digest('hex')}.woff2`);
  if (existsSync(kept)) return readFileSync(kept);
  const font = await subsetFont(whole, letters, { targetFormat: 'woff2', variationAxes: { wght: 900 } });
  mkdirSync(cuts, { recursive: true });
  writeWhole(kept, font);
  return font;
}

/** Writes a file in one step, since others may be reading it or writing the same. */
function writeWhole(file: string, content: string | Buffer): void {
  const draft = `${file}.tmp.${process.pid}`;
  writeFileSync(draft, content);
  renameSync(draft, file);
}

const face = (family: string, weight: string, font: Buffer, range = ''): string =>
  `@font-face{font-family:"${family}";font-weight:${weight};src:url(data:font/woff2;base64,${font.toString('base64')}) format("woff2")${range && `;unicode-range:${range}`}}`;

const numbers = (): Buffer => readFileSync(join(folderOf('@fontsource/lilita-one'), 'files/lilita-one-latin-400-normal.woff2'));
/** The font of numbers in a format for hosts that can't read compressed ones. */
export const cutNumbers = (): Promise<Buffer> =>
  subsetFont(numbers(), String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i)), { targetFormat: 'truetype' });

export async function buildFonts(): Promise<void> {
  const letters = titleLetters();
  const target = fileURLToPath(new URL('../src/app/fonts.gen.css', import.meta.url));
  const mark = `/* ${createHash('sha256')
    .update(letters)
    .update(readFileSync(fileURLToPath(import.meta.url)))
    .digest('hex')} */\n`;
  if (existsSync(target) && readFileSync(target, 'utf8').startsWith(mark)) return;
  const title = await Promise.all(
    findSlices(folderOf('@fontsource-variable/noto-serif-sc'), letters).map(async slice => {
      return face('Game Title', '900', await cut(slice), [...slice.letters].map(c => `U+${c.codePointAt(0)!.toString(16)}`).join());
    }),
  );
  writeWhole(target, `${mark}${[face('Game Number', '400', numbers()), ...title].join('\n')}\n`);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  buildContent();
  await buildFonts();
}
