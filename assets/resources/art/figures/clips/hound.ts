/*
 * Holds the clips of a four-legged runner: a breathing idle, a gallop, a leaping bite and a fall.
 * Front and hind legs have separate tracks and mostly swing against each other. The clips shared
 * by beasts complete the set.
 */
import type { Clips } from '../puppet';
import { beastly, blink } from './common';

/**
 * In Move the far legs reach their extremes four frames after the near ones, at 4 and 17 instead
 * of 0 and 13, so they start and end between extremes, at 30 and -26. In Attack the leap peaks at
 * 12 and lands at 16, exactly on the hit.
 */
export const houndClips: Clips = {
  Idle: {
    frames: 64,
    loop: true,
    tracks: { ...blink, 'body.y': [0, 0, 32, 1.5, 64, 0], 'neck.r': [0, 0, 30, 4, 64, 0], 'tail.r': [0, -6, 32, 12, 64, -6] },
  },
  Move: {
    frames: 26,
    loop: true,
    tracks: {
      'nearLeg.r': [0, 44, 13, -40, 26, 44],
      'farLeg.r': [0, 30, 4, 44, 17, -40, 26, 30],
      'nearLeg2.r': [0, -40, 13, 40, 26, -40],
      'farLeg2.r': [0, -26, 4, -40, 17, 40, 26, -26],
      'root.y': [0, 0, 7, -9, 15, 0, 26, 0],
      'body.r': [0, -5, 7, 4, 15, 6, 26, -5],
      'neck.r': [0, 6, 13, -6, 26, 6],
      'tail.r': [0, -24, 13, -6, 26, -24],
    },
  },
  Attack: {
    frames: 34,
    hit: 16,
    tracks: {
      'head.face': [0, '', 5, 'shout', 15, ''],
      'root.x': [0, 0, 9, 10, 15, -28, 20, -26, 34, 0],
      'root.y': [0, 0, 9, 2, 12, -13, 16, 0, 34, 0],
      'body.r': [0, 0, 9, -9, 12, 13, 16, -8, 34, 0],
      'neck.r': [0, 0, 9, 20, 14, -14, 18, 6, 34, 0],
      'nearLeg.r': [0, 0, 9, -16, 13, 62, 17, 12, 34, 0],
      'farLeg.r': [0, 0, 9, -8, 13, 52, 17, 8, 34, 0],
      'nearLeg2.r farLeg2.r': [0, 0, 9, 16, 13, -46, 18, -16, 34, 0],
      'tail.r': [0, 0, 9, 18, 15, -34, 34, 0],
    },
  },
  Die: {
    frames: 34,
    tracks: {
      'head.face': [0, 'hurt'],
      'root.x': [0, 0, 20, 16],
      'root.y': [0, 0, 8, -12, 20, 14, 24, 10, 30, 14],
      'body.r': [0, 0, 10, 16, 22, 4],
      'neck.r': [0, 0, 10, 24, 24, -14],
      'nearLeg.r farLeg.r': [0, 0, 20, 76],
      'nearLeg2.r farLeg2.r': [0, 0, 20, -70],
      'shadow.y': [0, 0],
      'tail.r': [0, 0, 20, 30],
    },
  },
  ...beastly,
};
