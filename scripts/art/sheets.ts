/** What the contact sheets show. */
import { icon } from '../../assets/resources/art/icons/icon';
import { commonIcons } from '../../assets/resources/art/icons/names';
import { ui } from '../../assets/resources/art/ui/ui';
import type { Drawing } from '../../src/engine/picture';

export interface Entry {
  name: string;
  drawing: Drawing;
  width?: number;
  height?: number;
}
export interface Sheet {
  name: string;
  entries: Entry[];
  ground?: string;
  /** Without names below the pictures. */
  bare?: boolean;
}

const named = (drawings: Readonly<Record<string, Drawing>>): Entry[] => Object.entries(drawings).map(([name, drawing]) => ({ name, drawing }));

/** Sliced pictures are shown larger, as windows use them. */
const stretched = (entries: Entry[]): Entry[] =>
  entries.map(entry => (entry.drawing.inset ? { ...entry, width: entry.drawing.width * 1.6, height: entry.drawing.height * 1.15 } : entry));

const tones = ['gold', 'silver', 'red', 'blue', 'buttonGreen', 'purple', 'paper'] as const;

export const sheets: Record<string, () => Sheet> = {
  ui: () => ({ name: 'ui', entries: stretched(named(ui)) }),
  icons: () => ({ name: 'icons', entries: commonIcons.map((name, i) => ({ name, drawing: icon(name, tones[i % tones.length]) })) }),
};
