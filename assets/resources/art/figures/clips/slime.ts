/*
 * Holds the clips of a soft, legless body that moves by squashing and stretching. Width and height
 * scales mostly change in opposite directions, which makes the body seem to keep its volume, and
 * the crown swings after it. The clips shared by beasts complete the set.
 */
import type { Clips } from '../puppet';
import { beastly } from './common';

/**
 * Move starts and ends squashed at 1.2 by 0.72, so the loop closes on the ground; the hop leaves
 * after 5 and lands at 26, just before the deepest squash at 29.
 */
export const slimeClips: Clips = {
  Idle: {
    frames: 60,
    loop: true,
    tracks: {
      'body.face': [0, '', 44, 'blink', 49, ''],
      'body.sx': [0, 1, 30, 1.07, 60, 1],
      'body.sy': [0, 1, 30, 0.9, 60, 1],
      'crown.r': [0, -5, 36, 7, 60, -5],
    },
  },
  Move: {
    frames: 36,
    loop: true,
    tracks: {
      'body.sx': [0, 1.2, 6, 0.86, 16, 0.94, 24, 0.9, 29, 1.22, 36, 1.2],
      'body.sy': [0, 0.72, 6, 1.22, 16, 1.04, 24, 1.14, 29, 0.74, 36, 0.72],
      'root.y': [0, 0, 5, 0, 15, -20, 26, 0, 36, 0],
      'shadow.y': [0, 0],
      'shadow.sx shadow.sy': [0, 1, 15, 0.75, 26, 1],
      'crown.r': [0, 0, 8, -14, 20, 14, 30, -10, 36, 0],
    },
  },
  Attack: {
    frames: 36,
    hit: 16,
    tracks: {
      'body.face': [0, '', 4, 'shout', 22, ''],
      'root.x': [0, 0, 9, 7, 16, -26, 21, -24, 36, 0],
      'root.y': [0, 0, 9, 0, 13, -15, 17, 0, 26, -8, 34, 0],
      'body.sx': [0, 1, 9, 1.24, 13, 0.9, 17, 1.22, 24, 0.95, 36, 1],
      'body.sy': [0, 1, 9, 0.68, 13, 1.2, 17, 0.76, 24, 1.08, 36, 1],
      'body.r': [0, 0, 9, 8, 14, -22, 18, -6, 36, 0],
      'crown.r': [0, 0, 9, -12, 17, 22, 26, -10, 36, 0],
    },
  },
  Die: {
    frames: 30,
    tracks: {
      'body.face': [0, 'hurt'],
      'body.sx': [0, 1, 6, 0.8, 16, 1.5, 30, 1.62],
      'body.sy': [0, 1, 6, 1.3, 16, 0.34, 30, 0.2],
      'root.x': [0, 0, 14, 8],
      'crown.r': [0, 0, 6, -20, 16, 50],
      'crown.y': [0, 0, 6, -12, 16, 4],
    },
  },
  ...beastly,
};
