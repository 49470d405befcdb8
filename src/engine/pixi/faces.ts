import type { TextStyle } from '../backend';

/** What every device writes Chinese with, the finest first. */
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

/** Figures and Latin letters of the bundled typefaces have widths of their own, so they have to be there before texts are laid out. */
export async function loadFaces(): Promise<void> {
  const css = [`900 24px ${family.title}`, `400 24px ${family.number}`];
  await Promise.all(css.map(font => globalThis.document?.fonts?.load(font, 'A0'))).catch(() => {});
}
