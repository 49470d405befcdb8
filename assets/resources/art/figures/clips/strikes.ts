import type { Clips, Keys } from '../puppet';
import { far, near } from './arms';
import { hit } from './common';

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
const smear = {
  'smear.a': [0, 0, 11.9, 0, 12, 0.95, 15, 1, 21, 0],
  'smear.r': [0, 30, 12, 24, 15, -6, 21, -22],
  'smear.sx smear.sy': [0, 0.8, 12, 0.92, 16, 1.06, 21, 1.12],
} satisfies Record<string, Keys>;
/** How each kind of fighter strikes: wind up, strike, follow through, recover. */
export const strikes = {
  slash: {
    frames: 34,
    events: hit(14),
    tracks: {
      ...lunge,
      ...smear,
      ...near(0, -28, 34, 10, -148, 48, 14, -290, -104, 14.01, 70, -104, 20, 58, -118, 34, -28, 34),
      'farArm.r': [0, 0, 10, 22, 14, -30, 22, -22, 34, 0],
    },
  },
  twin: {
    frames: 30,
    events: hit(12),
    tracks: {
      ...lunge,
      ...smear,
      ...near(0, -28, 34, 8, -120, 60, 12, -280, -96, 12.01, 80, -96, 17, 66, -110, 30, -28, 34),
      ...far(0, 42, 0, 8, 20, 40, 13, 100, -56, 18, 88, -52, 30, 42, 0),
    },
  },
  shoot: {
    frames: 40,
    events: hit(22),
    tracks: {
      'off.face': [0, '', 5, 'drawn', 22, ''],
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
    events: hit(24),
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
  /** Jumps high and comes down with the weapon: the second skill of everybody. */
  leap: {
    frames: 44,
    events: hit(24),
    tracks: {
      ...near(0, -28, 34, 12, -150, 46, 20, -165, 30, 24, -292, -104, 24.01, 68, -104, 32, 56, -118, 44, -28, 34),
      'root.y': [0, 0, 8, 4, 18, -44, 24, 0, 44, 0],
      'root.x': [0, 0, 8, 6, 24, -20, 34, -18, 44, 0],
      'shadow.sx shadow.sy': [0, 1, 8, 1, 18, 0.7, 24, 1],
      'shadow.x': [0, 0, 24, -18, 34, -16, 44, 0],
      'body.r': [0, 0, 8, 8, 18, 14, 24, -22, 32, -16, 44, 0],
      'body.sy': [0, 1, 8, 0.88, 16, 1.06, 24, 0.92, 30, 1.02, 44, 1],
      'nearLeg.r': [0, 0, 18, 34, 24, -26, 44, 0],
      'farLeg.r': [0, 0, 18, -20, 24, 34, 44, 0],
      'smear.a': [0, 0, 21.9, 0, 22, 0.95, 26, 1, 32, 0],
      'smear.r': [0, 30, 22, 26, 26, -6, 32, -24],
      'smear.sx smear.sy': [0, 1, 22, 1, 27, 1.2, 32, 1.28],
      'head.face': [0, '', 8, 'shout', 32, ''],
      'cape.r locks.r plume.r': [0, 0, 12, -16, 20, 30, 28, -20, 44, 0],
    },
  },
  /** Calls for strength with the weapon raised: the third skill. */
  rally: {
    frames: 50,
    events: hit(26),
    tracks: {
      ...near(0, -28, 34, 14, -160, 4, 20, -182, 0, 36, -180, 2, 50, -28, 34),
      'farArm.r': [0, 0, 18, 26, 36, 24, 50, 0],
      'root.y': [0, 0, 10, 3, 18, -8, 26, 0, 50, 0],
      'body.sy': [0, 1, 10, 0.9, 20, 1.07, 30, 1, 50, 1],
      'body.r': [0, 0, 20, 7, 36, 6, 50, 0],
      'neck.r': [0, 0, 20, 8, 36, 7, 50, 0],
      'aura.a': [0, 0, 16, 0.8, 28, 1, 44, 0],
      'aura.sx aura.sy': [0, 0.4, 26, 1.6, 44, 1.9],
      'head.face': [0, '', 16, 'shout', 38, ''],
      'cape.r locks.r plume.r': [0, 0, 18, -14, 30, 12, 50, 0],
    },
  },
} satisfies Clips;

/** How somebody strikes by habit. */
export type Strike = 'slash' | 'twin' | 'shoot' | 'cast';
