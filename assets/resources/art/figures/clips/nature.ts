/*
 * Holds the clips of things that are harvested: they sway or stand still, and then fall, break or
 * shrink away.
 */
import type { Clips } from '../puppet';

/**
 * Higher parts sway further and later, peaking at 80, 88 and 96. The felled trunk bounces from -88
 * to -80 and settles at 41, before it starts to fade at 42.
 */
export const treeClips: Clips = {
  Idle: {
    frames: 160,
    loop: true,
    tracks: { 'low.r': [0, -0.8, 80, 0.8, 160, -0.8], 'mid.r': [0, -1.2, 88, 1.2, 160, -1.2], 'top.r': [0, -1.6, 96, 1.8, 160, -1.6] },
  },
  Die: {
    frames: 50,
    tracks: {
      'trunk.r': [0, 0, 8, 4, 30, -88, 35, -80, 41, -88],
      'trunk.a': [0, 1, 42, 1, 50, 0],
      'shadow.sx shadow.sy': [0, 1, 30, 0.4],
      'mid.r': [0, 0, 22, 9, 31, -8, 38, 0],
      'top.r': [0, 0, 22, 12, 31, -12, 38, 0],
    },
  },
};

/**
 * The pieces come to rest by frame 14 and stay visible until 24, then fade with the shadow.
 */
export const veinClips: Clips = {
  Idle: { frames: 1, loop: true, tracks: {} },
  Die: {
    frames: 36,
    tracks: {
      'back.y': [0, -6, 14, 8],
      'back.sy': [0, 1, 14, 0.3],
      'left.x': [0, 0, 12, -14],
      'left.r': [0, 0, 12, -40],
      'right.x': [0, 0, 12, 12],
      'right.r': [0, 0, 12, 36],
      'back.a left.a right.a shadow.a': [0, 1, 24, 1, 36, 0],
    },
  },
};

/** Clips of plants, which don't move until they are picked. */
export const plantClips: Clips = {
  Idle: { frames: 1, loop: true, tracks: {} },
  Die: { frames: 20, tracks: { 'plant.sy': [0, 1, 20, 0.2], 'plant.a shadow.a': [0, 1, 10, 1, 20, 0] } },
};
