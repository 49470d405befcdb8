/*
 * Builds the clips of a flying beast. A helper generates mirrored wing keys, which Idle, Move and
 * Attack spread into their tracks beside hand-set body keys; Die sets the wings itself. The clips
 * shared by beasts are added last.
 */
import type { Clips, Keys } from '../puppet';
import { beastly } from './common';

/** Wings go up and down, each beat `speed` frames long. */
function flap(frames: number, speed: number): Record<string, Keys> {
  const far: number[] = [];
  const near: number[] = [];
  for (let frame = 0; frame <= frames; frame += speed) {
    // An even number of beats ends on the starting angle, so the loop closes without a jump:
    // flap(48, 12) gives the far wing 26, -34, 26, -34, 26.
    const angle = (frame / speed) % 2 ? -34 : 26;
    far.push(frame, angle);
    near.push(frame, -angle);
  }
  return { 'farWing.r': far, 'nearWing.r': near };
}

/**
 * In Idle and Move the body's keys fall on the wing beats, so a new beat length means moving them
 * too.
 */
export const batClips: Clips = {
  Idle: {
    frames: 48,
    loop: true,
    tracks: { ...flap(48, 12), 'body.y': [0, 0, 12, -6, 24, 0, 36, -6, 48, 0], 'head.face': [0, '', 40, 'blink', 45, ''] },
  },
  Move: { frames: 32, loop: true, tracks: { ...flap(32, 8), 'body.y': [0, 0, 8, -7, 16, 0, 24, -7, 32, 0], 'body.r': [0, -12] } },
  Attack: {
    frames: 36,
    hit: 16,
    tracks: {
      ...flap(36, 6),
      'head.face': [0, '', 6, 'shout', 22, ''],
      'root.x': [0, 0, 9, 12, 16, -30, 22, -24, 36, 0],
      'body.y': [0, 0, 9, -14, 16, 22, 24, 6, 36, 0],
      'body.r': [0, 0, 9, 18, 16, -28, 36, 0],
    },
  },
  Die: {
    frames: 30,
    tracks: {
      'head.face': [0, 'hurt'],
      'farWing.r': [0, 0, 10, 50, 24, 62],
      'nearWing.r': [0, 0, 10, -50, 24, -62],
      'body.y': [0, 0, 6, -8, 18, 44, 22, 36, 27, 44],
      'body.r': [0, 0, 18, 160, 27, 180],
    },
  },
  ...beastly,
};
