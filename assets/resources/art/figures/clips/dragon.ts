/*
 * Holds the clips of a huge beast whose neck and tail are chains of separately turned pieces.
 * Standing and moving share one clip object, so a change to it shows in both. The attack reports
 * its hits through three timed events instead of a single hit frame. Only the appearing and
 * flinching clips come from the common ones.
 */
import type { Clip, Clips } from '../puppet';
import { appear, flinch } from './common';

/**
 * The middle keys come later along each chain, at 64, 70, 76 and 80 from neck to skull and at 60
 * to 90 along the tail, so the motion runs through it like a wave. First and last values match,
 * which closes the loop.
 */
const idle: Clip = {
  frames: 120,
  loop: true,
  tracks: {
    'head.face': [0, '', 96, 'blink', 104, ''],
    'body.sy': [0, 1, 60, 1.025, 120, 1],
    'neck1.r': [0, 0, 64, 4, 120, 0],
    'neck2.r': [0, 0, 70, -5, 120, 0],
    'neck3.r': [0, 0, 76, -4, 120, 0],
    'skull.r': [0, 0, 80, 5, 120, 0],
    'jaw.r': [0, 0, 60, -3, 120, 0],
    'nearWing.r': [0, 0, 60, 9, 120, 0],
    'farWing.r': [0, 0, 60, -9, 120, 0],
    'tail1.r': [0, 0, 60, 5, 120, 0],
    'tail2.r': [0, 0, 70, 8, 120, 0],
    'tail3.r': [0, -4, 80, 12, 120, -4],
    'tail4.r': [0, -6, 90, 14, 120, -6],
  },
};

/**
 * The first event falls on frame 42, where neck and body reach their forward pose, two frames
 * after the jaw is fully open. Retiming the pose means moving the events as well.
 */
export const dragonClips: Clips = {
  Idle: idle,
  /** Too heavy to walk. */
  Move: idle,
  /** Breath of fire: draws back until 34, roars from 40; flames leave the mouth from 42 to 78. */
  Attack: {
    frames: 110,
    events: { 42: ['AttackHitting', 0], 54: ['AttackHitting', 1], 66: ['AttackHitting', 2] },
    tracks: {
      'head.face': [0, '', 34, 'shout', 80, ''],
      'body.r': [0, 0, 32, 6, 42, -7, 78, -6, 110, 0],
      'body.sy': [0, 1, 32, 1.05, 42, 0.97, 110, 1],
      'neck1.r': [0, 0, 32, 22, 42, -20, 78, -18, 110, 0],
      'neck2.r': [0, 0, 32, 18, 42, -20, 60, -12, 78, -18, 110, 0],
      'neck3.r': [0, 0, 32, -14, 42, 2, 60, 8, 78, 2, 110, 0],
      'skull.r': [0, 0, 32, -26, 42, 22, 60, 12, 78, 20, 110, 0],
      'jaw.r': [0, 0, 32, -6, 40, -38, 76, -36, 92, 0],
      'nearWing.r': [0, 0, 32, -22, 42, 26, 60, 14, 78, 24, 110, 0],
      'farWing.r': [0, 0, 32, 20, 42, -22, 60, -12, 78, -20, 110, 0],
      'tail1.r tail2.r': [0, 0, 32, -10, 44, 12, 110, 0],
      'tail3.r tail4.r': [0, 0, 32, -14, 46, 22, 110, 0],
    },
  },
  Die: {
    frames: 80,
    tracks: {
      'head.face': [0, 'hurt'],
      'neck1.r': [0, 0, 20, 26, 56, -62, 62, -56, 70, -60],
      'neck2.r': [0, 0, 20, 12, 56, -36],
      'neck3.r': [0, 0, 20, -30, 56, 4],
      'skull.r': [0, 0, 20, -20, 56, 74],
      'jaw.r': [0, 0, 16, -34, 56, -12],
      'body.y': [0, 0, 20, -6, 56, 34],
      'body.r': [0, 0, 20, 8, 56, -12],
      'nearWing.r': [0, 0, 20, -30, 56, 60],
      'farWing.r': [0, 0, 20, 30, 56, -50],
      'tail1.r': [0, 0, 56, -16],
      'tail2.r tail3.r': [0, 0, 56, 14],
    },
  },
  Appear: appear,
  Hit: flinch,
};
