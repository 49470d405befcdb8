import type { Clips } from '../puppet';
import { draws, far, near } from './arms';
import { strikes } from './strikes';

/**
 * Keys for the horizontal scale of a figure that spins. After each half turn the figure is mirrored; in between it narrows, but never to a
 * line. `frames` is the length of a full turn.
 */
const spin = (from: number, turns: number, frames: number): number[] =>
  Array.from({ length: turns * 2 + 1 }, (_, half) => {
    const at = from + (half * frames) / 2;
    const side = half % 2 ? -1 : 1;
    const edge = at + frames / 4;
    return half < turns * 2 ? [at, side, edge, 0.6 * side, edge + 0.01, -0.6 * side] : [at, side];
  }).flat();

/** Clips of people's skills, which work with any weapon. */
export const feats = {
  Slash: strikes.slash,
  Cast: strikes.cast,
  Throw: strikes.throw,
  Thrust: strikes.thrust,
  /** Jumps high and comes down with the weapon. */
  Leap: {
    frames: 44,
    ready: 8,
    hit: 24,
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
  /** Calls for strength with the weapon raised. */
  Rally: {
    frames: 50,
    ready: 20,
    hit: 26,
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
  /** Once round, with the weapon held out. */
  Sweep: {
    frames: 42,
    ready: 10,
    hit: 18,
    tracks: {
      ...near(0, -28, 34, 10, -84, 88, 16, 84, -90, 30, 84, -94, 42, -28, 34),
      'root.sx': [0, 1, ...spin(14, 1, 16)],
      'root.y': [0, 0, 10, 3, 20, -8, 30, 0],
      'body.r': [0, 0, 10, 12, 16, -8, 30, -8, 42, 0],
      'farLeg.r': [0, 0, 14, 24, 32, 24, 42, 0],
      'nearLeg.r': [0, 0, 14, -24, 32, -24, 42, 0],
      'head.face': [0, '', 8, 'shout', 32, ''],
      'cape.r locks.r plume.r': [0, 0, 14, -50, 30, -50, 42, 0],
    },
  },
  /** Spins with the weapon held out. The repeated frames last as long as the skill. */
  Whirl: {
    frames: 60,
    ready: 8,
    hit: 14,
    repeat: [16, 32],
    tracks: {
      ...near(0, -28, 34, 8, -84, 88, 14, 86, -90, 48, 86, -90, 60, -28, 34),
      'root.sx': [0, 1, ...spin(16, 2, 16)],
      'farArm.r': [0, 0, 14, -110, 48, -110, 60, 0],
      'farLeg.r': [0, 0, 14, 20, 48, 20, 60, 0],
      'nearLeg.r': [0, 0, 14, -20, 48, -20, 60, 0],
      'head.face': [0, '', 6, 'shout', 50, ''],
      'cape.r locks.r plume.r': [0, 0, 14, -56, 48, -56, 60, 0],
    },
  },
  /** Rams with the shoulder, behind what the far hand holds. */
  Bash: {
    frames: 40,
    ready: 12,
    hit: 18,
    tracks: {
      ...far(0, 42, 0, 12, 20, 0, 18, 92, -6, 26, 88, -4, 40, 42, 0),
      'nearArm.r': [0, 0, 12, -30, 18, -54, 40, 0],
      'off.sx off.sy': [0, 1, 12, 1, 18, 1.3, 26, 1.25, 40, 1],
      'root.x': [0, 0, 12, 12, 18, -28, 26, -26, 40, 0],
      'body.r': [0, 0, 12, 12, 18, -20, 26, -16, 40, 0],
      'farLeg.r': [0, 0, 12, -10, 18, 44, 28, 40, 40, 0],
      'nearLeg.r': [0, 0, 12, -12, 18, -40, 28, -34, 40, 0],
      'head.face': [0, '', 10, 'shout', 28, ''],
      'cape.r locks.r plume.r': [0, 0, 12, 12, 20, -44, 30, 10, 40, 0],
    },
  },
  /** Ducks, is gone, and strikes from right in front of the enemy. */
  Dash: {
    frames: 46,
    ready: 10,
    hit: 20,
    tracks: {
      ...near(0, -28, 34, 10, -100, 100, 18, -130, 60, 21, -280, -96, 21.01, 80, -96, 30, 66, -110, 46, -28, 34),
      ...far(0, 42, 0, 10, -20, 60, 21, 100, -56, 30, 88, -52, 46, 42, 0),
      'root.x shadow.x': [0, 0, 10, 10, 18, -56, 32, -60, 40, 0],
      'root.a': [0, 1, 10, 1, 14, 0.1, 18, 1, 32, 1, 36, 0.1, 41, 1],
      'body.y': [0, 0, 10, 5, 32, 4, 46, 0],
      'body.r': [0, 0, 10, -20, 32, -22, 46, 0],
      'farLeg.r': [0, 0, 10, 40, 32, 44, 46, 0],
      'nearLeg.r': [0, 0, 10, -40, 32, -44, 46, 0],
      'cape.r locks.r': [0, 0, 16, -60, 30, -10, 46, 0],
    },
  },
  /** Draws the bow to the ear and holds it. */
  Aim: {
    frames: 54,
    ready: 26,
    hit: 32,
    tracks: {
      ...draws(5, 32),
      ...far(0, 42, 0, 8, 86, 26, 32, 88, 26, 36, 74, 4, 54, 42, 0),
      'off.sx off.sy': [0, 1, 26, 1.2, 34, 1.2, 54, 1],
      'nearArm.r': [0, 0, 6, 104, 24, 70, 32, 68, 34, 6, 54, 0],
      'body.r': [0, 0, 24, 12, 32, 13, 36, -8, 54, 0],
      'body.y': [0, 0, 24, 4, 36, 3, 54, 0],
      'neck.r': [0, 0, 24, -11, 36, 4, 54, 0],
      'root.x': [0, 0, 30, 2, 36, 14, 54, 0],
      'nearLeg.r': [0, 0, 20, -34, 40, -28, 54, 0],
      'farLeg.r': [0, 0, 20, 30, 40, 24, 54, 0],
      'cape.r locks.r': [0, 0, 24, -14, 36, 28, 54, 0],
    },
  },
  /** Floats up with both arms raised, and calls the spell down. */
  Invoke: {
    frames: 62,
    ready: 24,
    hit: 32,
    tracks: {
      ...near(0, -28, 34, 18, -132, 14, 28, -140, 10, 34, -110, 24, 46, -110, 24, 62, -28, 34),
      ...far(0, 42, 0, 18, 128, -6, 46, 120, -6, 62, 42, 0),
      'root.y': [0, 0, 6, 2, 26, -24, 34, -18, 46, -20, 60, 0],
      'shadow.sx shadow.sy': [0, 1, 26, 0.75, 46, 0.78, 60, 1],
      'nearLeg.r': [0, 0, 24, -14, 46, -14, 62, 0],
      'neck.r': [0, 0, 24, 9, 34, -4, 62, 0],
      'aura.a': [0, 0, 16, 0.9, 34, 1, 50, 0],
      'aura.sx aura.sy': [0, 0.3, 28, 1.4, 34, 2.1, 50, 2.2],
      'head.face': [0, '', 8, 'blink', 30, 'shout', 48, ''],
      'cape.r locks.r': [0, 0, 16, 10, 28, -34, 38, -22, 46, -34, 62, 0],
    },
  },
} satisfies Clips;
