/*
 * Holds the clips of an eight-legged crawler and of a legless one that moves by bending its body.
 * Each set has its own Idle, Move, Attack and Die and takes the remaining clips from those shared
 * by beasts. In both attacks the body draws back until frame 11 and lunges by frame 16, the hit
 * frame.
 */
import type { Clips } from '../puppet';
import { beastly, blink } from './common';

/**
 * Neighbouring legs on a side belong to different sets, as do near and far legs of the same
 * number. One set swings from 14 to -14 while the other swings back.
 */
const oneFour = 'near0.r near2.r far1.r far3.r';
const otherFour = 'near1.r near3.r far0.r far2.r';

export const spiderClips: Clips = {
  Idle: { frames: 60, loop: true, tracks: { ...blink, 'body.y': [0, 0, 30, 2.5, 60, 0], 'belly.r': [0, 0, 34, -5, 60, 0] } },
  Move: {
    frames: 16,
    loop: true,
    tracks: { [oneFour]: [0, 14, 8, -14, 16, 14], [otherFour]: [0, -14, 8, 14, 16, -14], 'body.y': [0, 0, 4, -2, 8, 0, 12, -2, 16, 0] },
  },
  Attack: {
    frames: 36,
    hit: 16,
    tracks: {
      'head.face': [0, '', 5, 'shout', 20, ''],
      'root.x': [0, 0, 11, 8, 16, -24, 22, -22, 36, 0],
      'body.r': [0, 0, 11, 20, 16, -10, 36, 0],
      'near0.r far0.r': [0, 0, 11, 62, 16, -6, 36, 0],
      'near1.r far1.r': [0, 0, 11, 34, 16, 0],
    },
  },
  Die: {
    frames: 30,
    tracks: {
      'head.face': [0, 'hurt'],
      'root.y': [0, 0, 8, -14, 18, 10, 22, 7, 28, 10],
      'near0.r near1.r far0.r far1.r': [0, 0, 18, 44],
      'near2.r near3.r far2.r far3.r': [0, 0, 18, -44],
    },
  },
  ...beastly,
};

/**
 * The neck turns against the body to steady the head: in Idle 6 meets -6, and in the attack -52
 * meets 44. Changing one track calls for changing the other.
 */
export const serpentClips: Clips = {
  Idle: {
    frames: 72,
    loop: true,
    tracks: {
      ...blink,
      'body.r': [0, -4, 36, 6, 72, -4],
      'neck.r': [0, 4, 36, -6, 72, 4],
      'tail.r': [0, -8, 18, 8, 36, -8, 54, 8, 72, -8],
    },
  },
  Move: {
    frames: 28,
    loop: true,
    tracks: {
      'trunk.sx': [0, 1.14, 14, 0.9, 28, 1.14],
      'body.r': [0, -20, 14, 2, 28, -20],
      'neck.r': [0, 18, 14, -2, 28, 18],
      'tail.r': [0, 34, 14, -6, 28, 34],
    },
  },
  Attack: {
    frames: 36,
    hit: 16,
    tracks: {
      'head.face': [0, '', 6, 'shout', 22, ''],
      'body.r': [0, 0, 11, 24, 16, -52, 21, -48, 36, 0],
      'body.sy': [0, 1, 11, 0.9, 16, 1.25, 36, 1],
      'neck.r': [0, 0, 11, -14, 16, 44, 21, 40, 36, 0],
      'tail.r': [0, 0, 16, -24, 36, 0],
    },
  },
  Die: {
    frames: 32,
    tracks: {
      'head.face': [0, 'hurt'],
      'body.r': [0, 0, 8, 16, 22, -104, 26, -98, 32, -104],
      'neck.r': [0, 0, 22, 84],
      'tail.r': [0, 0, 22, 60],
    },
  },
  ...beastly,
};
