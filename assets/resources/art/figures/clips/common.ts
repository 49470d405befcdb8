import type { Clip, Keys } from '../puppet';

/** Timing is in sixtieths of a second, angles are clockwise. Figures face left, so a lean forward is negative. */

type Tracks = Readonly<Record<string, Keys>>;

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

/** Jumps and crashes down. It moves the body as a whole, so that any beast can do it. */
const pounce: Clip = {
  frames: 52,
  ready: 14,
  hit: 30,
  tracks: {
    'head.face body.face': [0, '', 6, 'shout', 40, ''],
    'root.y': [0, 0, 14, 2, 23, -46, 30, 0],
    'root.x': [0, 0, 14, 8, 30, -16, 52, 0],
    'root.r': [0, 0, 14, 4, 22, 10, 30, -7, 44, 0],
    'root.sx': [0, 1, 14, 1.14, 20, 0.92, 29, 0.96, 33, 1.2, 44, 0.98, 52, 1],
    'root.sy': [0, 1, 14, 0.82, 20, 1.14, 29, 1.06, 33, 0.8, 44, 1.03, 52, 1],
    'shadow.sx shadow.sy': [0, 1, 14, 1.05, 23, 0.72, 30, 1.1, 52, 1],
  },
};
/** Rears up and roars. Any beast can do it, too. */
const roar: Clip = {
  frames: 54,
  ready: 14,
  hit: 22,
  tracks: {
    'head.face body.face': [0, '', 16, 'shout', 44, ''],
    'root.r': [0, 0, 14, -4, 22, 9, 26, 6, 30, 9, 34, 6, 38, 9, 54, 0],
    'root.sy': [0, 1, 14, 0.88, 22, 1.12, 40, 1.08, 54, 1],
    'root.sx': [0, 1, 14, 1.08, 22, 0.97, 54, 1],
    'neck.r': [0, 0, 14, -10, 22, 26, 40, 22, 54, 0],
    'nearArm.r': [0, 0, 14, 20, 22, -120, 40, -112, 54, 0],
    'farArm.r': [0, 0, 14, -16, 22, 130, 40, 122, 54, 0],
  },
};

/** The clips that all beasts share. */
export const beastly = { Leap: pounce, Rally: roar, Appear: appear, Hit: flinch };
