/*
 * Holds the clips of a heavy walker that strikes with both arms and falls to pieces when it dies.
 * Idle and Move return to their first values so that they loop, while Die leaves the parts shifted
 * away from the body. The clips shared by beasts complete the set.
 */
import type { Clips } from '../puppet';
import { beastly } from './common';

/**
 * In Move a leg is lifted while it swings forward, the far one at 12 and the near one at 36. In
 * Attack the arms jump by a full turn right after the hit, from -296 to 64 and from -302 to 58.
 * The pose stays the same, but the arms can then return to 0 without circling back.
 */
export const golemClips: Clips = {
  Idle: {
    frames: 90,
    loop: true,
    tracks: {
      'head.face': [0, '', 70, 'blink', 76, ''],
      'body.y': [0, 0, 45, 2.4, 90, 0],
      'neck.y': [0, 0, 50, 2, 90, 0],
      'nearArm.r': [0, 0, 45, -4, 90, 0],
      'farArm.r': [0, 0, 45, 4, 90, 0],
    },
  },
  Move: {
    frames: 48,
    loop: true,
    tracks: {
      'nearLeg.r': [0, 24, 24, -24, 48, 24],
      'farLeg.r': [0, -24, 24, 24, 48, -24],
      'nearLeg.y': [0, 0, 24, 0, 36, -6, 48, 0],
      'farLeg.y': [0, 0, 12, -6, 24, 0, 48, 0],
      'root.y': [0, 2, 12, -3, 24, 2, 36, -3, 48, 2],
      'body.r': [0, -5, 24, 3, 48, -5],
      'nearArm.r': [0, -24, 24, 24, 48, -24],
      'farArm.r': [0, 24, 24, -24, 48, 24],
    },
  },
  Attack: {
    frames: 54,
    ready: 20,
    hit: 26,
    tracks: {
      'head.face': [0, '', 8, 'shout', 34, ''],
      'nearArm.r': [0, 0, 18, -168, 21, -172, 26, -296, 26.01, 64, 34, 58, 54, 0],
      'farArm.r': [0, 0, 18, -200, 21, -205, 26, -302, 26.01, 58, 34, 54, 54, 0],
      'body.r': [0, 0, 20, 12, 26, -18, 34, -16, 54, 0],
      'body.y': [0, 0, 20, -4, 26, 7, 34, 6, 54, 0],
      'root.x': [0, 0, 20, 6, 26, -12, 54, 0],
    },
  },
  Die: {
    frames: 40,
    tracks: {
      'head.face': [0, 'hurt'],
      'body.y': [0, 0, 12, -4, 26, 20, 30, 17, 36, 20],
      'neck.x': [0, 0, 12, 0, 28, -22],
      'neck.y': [0, 0, 12, -4, 28, 46],
      'neck.r': [0, 0, 28, -40],
      'nearArm.x': [0, 0, 28, 14],
      'nearArm.y': [0, 0, 28, 18],
      'nearArm.r': [0, 0, 28, -46],
      'farArm.x': [0, 0, 28, -10],
      'farArm.y': [0, 0, 28, 16],
      'farArm.r': [0, 0, 28, 40],
      'nearLeg.r': [0, 0, 26, -60],
      'farLeg.r': [0, 0, 26, 60],
      'crystal.y': [0, 0, 28, 8],
    },
  },
  ...beastly,
};
