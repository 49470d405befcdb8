import type { TextStyle } from '#engine/backend';

/** Colours, sizes, gaps and letters of the whole game. Prefabs and components use these names instead of numbers. */

/** Colours for texts and tints. */
export const colour = {
  white: 0xffffff,
  ink: 0x2a1a12,
  /** Text on paper. */
  text: 0x4b3524,
  soft: 0x46545e,
  good: 0x24703a,
  bad: 0xec4c48,
  power: 0xa42f22,
  /** Text on deep blue. */
  cream: 0xfff3d6,
  sky: 0xbfe0ff,
  gold: 0xffd76a,
  lime: 0x8fdc55,
  rose: 0xff8a78,
  dim: 0xa8b8d0,
  night: 0x0b1226,
  black: 0x000000,
} as const;
export type Colour = keyof typeof colour;

/** Colours for painted surfaces: two or three gradient stops from top to bottom. */
export const shade = {
  navy: ['#3f5f93', '#2b4470', '#1b2d50'],
  night: ['#22365c', '#16233f'],
  well: ['#1a2a49', '#24385f'],
  paper: ['#fcf3dd', '#efdcb2'],
  card: ['#fffaf0', '#f6e7c6'],
  cardOwn: ['#f0fbe6', '#cfe9b9'],
  cardGold: ['#fff6cf', '#ffdf8a'],
  cardSilver: ['#f6faff', '#d3e0f0'],
  cardBronze: ['#ffeedd', '#f3c9a0'],
  cardGrey: ['#e6e2da', '#cbc5b8'],
  gold: ['#fff0b8', '#f3c04f', '#b06f1c'],
  goldDeep: ['#d9982f', '#8a5214'],
  silver: ['#ffffff', '#c3cedb', '#7d8b9d'],
  bronze: ['#ffdcb6', '#cf8a4c', '#7d4520'],
  steel: ['#eef3f8', '#a9b7c7', '#65748a'],
  wood: ['#d9a067', '#9a6536', '#5f3a1c'],
  buttonGold: ['#ffe27a', '#f6b02e', '#d9801a'],
  buttonBlue: ['#86c8f7', '#3f8ed8', '#2a64ad'],
  buttonGreen: ['#b9ea7c', '#62b53a', '#37862a'],
  buttonRed: ['#f79a84', '#d95540', '#a8322a'],
  buttonGrey: ['#c9cdd2', '#98a0a9', '#747d88'],
  gray: ['#c4cbd3', '#7c8794'],
  white: ['#d9f0c9', '#5aa05c'],
  blue: ['#94ccff', '#2f78d0'],
  purple: ['#dba4ff', '#8a3fd0'],
  amber: ['#ffd48a', '#e07f1c'],
  red: ['#ffa294', '#cf3326'],
  platinum: ['#fffdf0', '#ffc9ec', '#8fd6ff'],
} as const;
export type Shade = keyof typeof shade;

/** The seven grades of heroes and items, by the number that the protocol gives them. */
export const quality = {
  1: { shade: 'gray', text: 0x56626e, light: 0xc4cbd3 },
  2: { shade: 'white', text: 0x2b7434, light: 0xbfe8a8 },
  3: { shade: 'blue', text: 0x2460b0, light: 0x94ccff },
  4: { shade: 'purple', text: 0x8336c8, light: 0xdba4ff },
  5: { shade: 'amber', text: 0x9c4c08, light: 0xffd07a },
  6: { shade: 'red', text: 0xc52e22, light: 0xff9c8c },
  7: { shade: 'platinum', text: 0xa43a80, light: 0xffd9f2 },
} as const satisfies Record<number, { shade: Shade; text: number; light: number }>;
export type Quality = keyof typeof quality;

/** Converts any number to a quality. Unknown ones become the nearest. */
export const toQuality = (grade: number): Quality => Math.min(7, Math.max(1, Math.round(grade) || 1)) as Quality;

/** The font sizes. Smaller letters than 20 can't be read on a phone. */
export const size = { small: 20, text: 24, big: 28, title: 36, huge: 48 } as const;
export type Size = keyof typeof size;

export const gap = { xs: 4, s: 6, m: 12, l: 20, xl: 32 } as const;

/** The look of letters, without their size. */
export type LetterStyle = Omit<TextStyle, 'size'>;

const ink = '#22140c';

/** The numbers of a fight. Dozens are shown at once, so they are narrow, and their outline is just wide enough for any ground. */
const fightNumber = { face: 'number', weight: 400, widthRatio: 0.82, rim: { colour: ink, width: 4.5 } } as const;

/** The looks of letters, by the names that labels use. */
export const letters = {
  plain: { face: 'body', weight: 500 },
  bold: { face: 'body', weight: 700 },
  rim: { face: 'body', weight: 700, rim: { colour: ink, width: 5 } },
  /** For texts in the colours of qualities, on any ground. Blue, purple and red letters get a light outline as well. */
  graded: { face: 'body', weight: 800, rim: { colour: '#000000', width: 3 }, lining: { colour: '#ffffff', width: 3.5 } },
  button: { face: 'body', weight: 800, rim: { colour: ink, width: 5 }, shadow: { colour: '#22140c90', x: 0, y: 1.5 } },
  title: {
    face: 'title',
    weight: 900,
    rim: { colour: '#5e2f0b', width: 6 },
    fill: ['#ffffff', '#fff0c4'],
    shadow: { colour: '#3a1a0680', x: 0, y: 2 },
  },
  gold: { face: 'title', weight: 900, rim: { colour: '#3a1f0c', width: 6 }, fill: ['#fffbe0', '#ffd45e', '#e59a22'] },
  count: { face: 'number', weight: 400, rim: { colour: ink, width: 5 } },
  /** For a digit on paper, where white letters with an outline are hard to read on a small phone. */
  place: { face: 'number', weight: 400 },
  /** Light digits, since red ones can't be read over red fighters and fire. */
  damage: { ...fightNumber, rim: { colour: '#b3160e', width: 6 }, fill: ['#ffffff', '#ffffff', '#ffe6da'], burst: 'A' },
  critical: { ...fightNumber, fill: ['#fffac8', '#ffd02e', '#f58a0c'] },
  mighty: { ...fightNumber, fill: ['#ffe9ff', '#d479ff', '#8a2fe6'], burst: 'A' },
  /** Light digits, since green ones look like dark specks on grass. */
  healing: { ...fightNumber, rim: { colour: '#0f6b2a', width: 6 }, fill: ['#ffffff', '#f4ffe0', '#c2f98a'] },
  /** For a value's increase, or a sufficient amount. */
  more: { ...fightNumber, fill: ['#f2ffc8', '#8fe84a', '#34a52c'] },
  gain: { ...fightNumber, fill: ['#ffffff', '#ffffff', '#e4eefa'] },
  miss: { ...fightNumber, fill: ['#ffffff', '#c3d3e6', '#8298b5'] },
  /** For numbers that burst and fade. An ink outline would become a dark smear. */
  flare: { face: 'number', weight: 400, widthRatio: fightNumber.widthRatio },
} as const satisfies Record<string, LetterStyle>;
export type Letters = keyof typeof letters;
