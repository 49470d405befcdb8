import type { Clip, Keys } from '../puppet';

/** Timing is in sixtieths of a second, angles are clockwise. Figures face left, so a lean forward is negative. */

type Tracks = Readonly<Record<string, Keys>>;

/** The moment at which a blow lands. */
export const hit = (frame: number): Clip['events'] => ({ [frame]: ['AttackHitting'] });

export const blink: Tracks = { 'head.face': [0, '', 52, 'blink', 58, ''] };

/** Thrown off the feet and onto the back. */
export const fall: Tracks = {
  'head.face': [0, 'hurt'],
  'root.x': [0, 0, 8, 9, 26, 20],
  'root.y': [0, 0, 9, -14, 20, -5, 25, -9, 30, -6],
  'root.r': [0, 0, 8, 14, 20, 84, 25, 78, 30, 86],
  'shadow.x': [0, 0, 26, 14],
  'body.r': [0, 0, 8, 12, 22, -6, 30, 0],
};

/** Springs out of the ground. */
export const appear: Clip = {
  frames: 24,
  tracks: {
    'root.sx': [0, 0.2, 10, 0.84, 15, 1.1, 20, 0.97, 24, 1],
    'root.sy': [0, 0.1, 10, 1.24, 15, 0.88, 20, 1.05, 24, 1],
    'shadow.sx shadow.sy': [0, 0.2, 12, 1],
  },
};

/** Thrown back by a blow; short, because the next may follow at once. */
export const flinch: Clip = {
  frames: 16,
  tracks: {
    'head.face': [0, 'hurt', 13, ''],
    'root.x': [0, 0, 4, 7, 16, 0],
    'body.r': [0, 0, 4, 10, 16, 0],
    'neck.r': [0, 0, 5, 8, 16, 0],
  },
};
