/*
 * Keyframe tables for the normal attacks of fighters, as flat lists that pair a frame with a
 * value; near and far take a frame and two values at a time. Shared lists are spread in first, so
 * a later track of the same name in an attack replaces the shared one. The body tracks written
 * here end on their starting value, which brings the fighter back to rest. Where the near arm
 * swings far round, its angle jumps by 360 within a hundredth of a frame, as from -290 to 70 in
 * slash: the pose stays, but the arm need not unwind.
 */
import type { Clips, Keys } from '../puppet';
import { draws, far, near } from './arms';

/**
 * The body draws back until frame 10 and is thrown forward by frame 14: root.x goes from 7 to -17
 * and body.r from 13 to -21. Slash and thrust hit at 14, on that extreme, so the two must move
 * together. A key with several names drives all of them with one list.
 */
const lunge = {
  'nearArm.x': [0, 0, 10, 4, 14, -13, 21, -12, 34, 0],
  'nearArm.y': [0, 0, 10, -2, 14, 3, 34, 0],
  'root.x': [0, 0, 10, 7, 14, -17, 20, -18, 34, 0],
  'body.r': [0, 0, 10, 13, 14, -21, 20, -17, 34, 0],
  'body.sy': [0, 1, 10, 0.91, 13, 1.07, 18, 0.96, 34, 1],
  'neck.r': [0, 0, 10, -8, 14, 12, 34, 0],
  'farLeg.r': [0, 0, 10, -8, 14, 42, 22, 40, 34, 0],
  'nearLeg.r': [0, 0, 10, -12, 14, -36, 22, -32, 34, 0],
  'head.face': [0, '', 7, 'shout', 22, ''],
  'cape.r locks.r plume.r': [0, 0, 10, 10, 16, -34, 24, 12, 34, 0],
} satisfies Record<string, Keys>;
/**
 * The key at 11.9 holds alpha at 0 until the leap to 0.95 at 12; without it the smear would fade
 * in during the wind-up. Size and angle need no way back, since alpha is 0 again at 21.
 */
const smear = {
  'smear.a': [0, 0, 11.9, 0, 12, 0.95, 15, 1, 21, 0],
  'smear.r': [0, 30, 12, 24, 15, -6, 21, -22],
  'smear.sx smear.sy': [0, 0.8, 12, 0.92, 16, 1.06, 21, 1.12],
} satisfies Record<string, Keys>;
/** How each kind of fighter strikes: wind up, strike, follow through, recover. */
export const strikes = {
  slash: {
    frames: 34,
    hit: 14,
    tracks: {
      ...lunge,
      ...smear,
      ...near(0, -28, 34, 10, -148, 48, 14, -290, -104, 14.01, 70, -104, 20, 58, -118, 34, -28, 34),
      'farArm.r': [0, 0, 10, 22, 14, -30, 22, -22, 34, 0],
    },
  },
  twin: {
    frames: 30,
    hit: 12,
    tracks: {
      ...lunge,
      ...smear,
      ...near(0, -28, 34, 8, -120, 60, 12, -280, -96, 12.01, 80, -96, 17, 66, -110, 30, -28, 34),
      ...far(0, 42, 0, 8, 20, 40, 13, 100, -56, 18, 88, -52, 30, 42, 0),
    },
  },
  shoot: {
    frames: 40,
    hit: 22,
    tracks: {
      ...draws(5, 22),
      ...far(0, 42, 0, 8, 84, 26, 22, 86, 26, 25, 80, 10, 40, 42, 0),
      'nearArm.r': [0, 0, 6, 104, 18, 78, 22, 74, 24, 20, 40, 0],
      'body.r': [0, 0, 18, 7, 22, 8, 25, -5, 40, 0],
      'neck.r': [0, 0, 18, -6, 25, 3, 40, 0],
      'root.x': [0, 0, 20, 2, 24, 6, 40, 0],
      'nearLeg.r': [0, 0, 18, -16, 28, -12, 40, 0],
      'farLeg.r': [0, 0, 18, 14, 28, 10, 40, 0],
      'cape.r locks.r': [0, 0, 18, -4, 25, 20, 40, 0],
    },
  },
  cast: {
    frames: 44,
    hit: 24,
    tracks: {
      ...near(0, -28, 34, 14, -44, 12, 20, -52, 8, 24, 78, -48, 30, 74, -44, 44, -28, 34),
      ...far(0, 42, 0, 14, 96, 6, 24, 110, -4, 44, 42, 0),
      'aura.a': [0, 0, 16, 0.9, 24, 1, 32, 0],
      'aura.sx aura.sy': [0, 0.3, 22, 1, 26, 1.5, 32, 1.7],
      'root.y': [0, 0, 16, -7, 22, -8, 25, 0, 44, 0],
      'body.r': [0, 0, 18, 9, 25, -14, 32, -10, 44, 0],
      'neck.r': [0, 0, 18, -6, 25, 8, 44, 0],
      'head.face': [0, '', 12, 'shout', 30, ''],
      'cape.r locks.r': [0, 0, 16, 12, 27, -24, 36, 8, 44, 0],
    },
  },
  /** Throws from over the shoulder. */
  throw: {
    frames: 36,
    hit: 16,
    tracks: {
      ...near(0, -28, 34, 11, -140, 70, 16, -262, -70, 16.01, 98, -70, 22, 70, -100, 36, -28, 34),
      'farArm.r': [0, 0, 11, 44, 17, -24, 36, 0],
      'root.x': [0, 0, 11, 6, 17, -8, 36, 0],
      'body.r': [0, 0, 11, 15, 17, -15, 36, 0],
      'neck.r': [0, 0, 11, -9, 17, 9, 36, 0],
      'farLeg.r': [0, 0, 11, 34, 17, 18, 36, 0],
      'nearLeg.r': [0, 0, 17, -26, 36, 0],
      'cape.r locks.r': [0, 0, 11, 10, 19, -28, 28, 8, 36, 0],
    },
  },
  thrust: {
    frames: 34,
    hit: 14,
    tracks: {
      ...lunge,
      ...near(0, -28, 34, 9, -64, -84, 14, 78, -92, 21, 74, -92, 34, -28, 34),
      'farArm.r': [0, 0, 10, 26, 14, -34, 22, -26, 34, 0],
    },
  },
} satisfies Clips;

/** The name of a fighter's normal attack. */
export type Strike = keyof typeof strikes;
