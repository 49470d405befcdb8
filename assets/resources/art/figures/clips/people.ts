/*
 * Assembles the clips of a person from shared poses, skills, a chosen strike and a chosen stance.
 * Base clips such as walking, dying and gathering are built once when the module loads, and the
 * exported function combines them with the two parts that differ between people. Arm poses are
 * mostly written through helpers that turn absolute angles into offsets from the rest pose.
 */
import type { Clip, Clips } from '../puppet';
import { far, near } from './arms';
import { appear, blink, fall, flinch } from './common';
import { feats } from './feats';
import { type StanceName, stanceClip } from './stances';
import { type Strike, strikes } from './strikes';

/** The clip for felling a tree or breaking a stone. The tool replaces the weapon. */
function gather(tool: 'hatchet' | 'pick'): Clip {
  // The tool lands at frame 20, the hit. There the arm goes from -292 to 68, the same direction a
  // full turn apart, so that it needn't swing back over the head to return to -28. The off hand's
  // item is hidden throughout.
  return {
    frames: 44,
    hit: 20,
    tracks: {
      'main.face': [0, tool],
      'off.a': [0, 0],
      ...near(0, -28, 20, 13, -150, 42, 20, -292, -92, 20.01, 68, -92, 26, 60, -84, 44, -28, 20),
      'body.r': [0, 0, 13, 11, 20, -19, 25, -15, 44, 0],
      'body.y': [0, 0, 13, -2, 20, 4, 44, 0],
      'neck.r': [0, 0, 13, -6, 20, 10, 44, 0],
      'cape.r locks.r plume.r': [0, 0, 13, 8, 22, -24, 32, 10, 44, 0],
    },
  };
}

/** Width of folded wings relative to open ones. */
export const foldedWing = 0.4;
/**
 * A single key holds the width for the whole clip. Idle, Move and Cheer include it, while a stance
 * sets the same tracks to 1.
 */
const folded = { 'nearWing.sx farWing.sx': [0, foldedWing] };

/**
 * Plain arm tracks are offsets from the rest pose, but near() and far() take absolute angles: -118
 * in Cheer becomes -90, since the near arm rests at -28. In Move the root rises at 8 and 24, when
 * the legs pass each other.
 */
const person: Clips = {
  Idle: {
    frames: 72,
    loop: true,
    tracks: {
      ...blink,
      'body.y': [0, 0, 36, 1.6, 72, 0],
      'body.sy': [0, 1, 36, 0.965, 72, 1],
      'neck.r': [0, 0, 40, -2, 72, 0],
      'nearArm.r': [0, 0, 40, 6, 72, 0],
      'farArm.r': [0, 0, 34, -5, 72, 0],
      'cape.r locks.r': [0, 0, 44, 5, 72, 0],
      'plume.r': [0, 0, 44, 6, 72, 0],
      ...folded,
    },
  },
  Move: {
    frames: 32,
    loop: true,
    tracks: {
      'nearLeg.r': [0, 36, 16, -36, 32, 36],
      'farLeg.r': [0, -36, 16, 36, 32, -36],
      'nearLeg.y': [0, 0, 16, 0, 24, -5, 32, 0],
      'farLeg.y': [0, 0, 8, -5, 16, 0, 32, 0],
      'root.y': [0, 0, 8, -4.5, 16, 0, 24, -4.5, 32, 0],
      'body.r': [0, -7, 8, -4, 16, -7, 24, -4, 32, -7],
      'body.sy': [0, 0.96, 8, 1.03, 16, 0.96, 24, 1.03, 32, 0.96],
      'neck.r': [0, 5, 8, 0, 16, 5, 24, 0, 32, 5],
      'nearArm.r': [0, -20, 16, 24, 32, -20],
      'farArm.r': [0, 16, 16, -16, 32, 16],
      'cape.r locks.r plume.r': [0, -12, 8, -22, 16, -12, 24, -22, 32, -12],
      ...folded,
    },
  },
  Die: {
    frames: 36,
    tracks: {
      ...fall,
      'nearArm.r': [0, 0, 10, -70, 30, -40],
      'farArm.r': [0, 0, 10, 60, 30, 30],
      'nearLeg.r': [0, 0, 14, 30, 30, 12],
      'farLeg.r': [0, 0, 14, -10, 30, -14],
      'cape.r locks.r plume.r': [0, 0, 12, -20, 28, 14],
    },
  },
  /** Jumps for joy, with both arms up. */
  Cheer: {
    frames: 76,
    loop: true,
    tracks: {
      'head.face': [0, 'cheer'],
      ...near(0, -118, 22, 12, -106, 30, 26, -150, 14, 40, -118, 22, 58, -136, 16, 76, -118, 22),
      ...far(0, 118, 0, 12, 100, 0, 26, 150, 0, 40, 118, 0, 58, 138, 0, 76, 118, 0),
      'root.y': [0, 0, 12, 0, 26, -26, 39, 0, 76, 0],
      'shadow.sx shadow.sy': [0, 1, 12, 1, 26, 0.78, 39, 1, 76, 1],
      'body.sy': [0, 1, 12, 0.88, 20, 1.06, 38, 1, 43, 0.9, 54, 1.02, 76, 1],
      'body.y': [0, 0, 12, 2, 20, 0, 38, 0, 43, 2, 54, 0],
      'neck.r': [0, 4, 26, 9, 43, 0, 58, 6, 76, 4],
      'nearLeg.r': [0, 0, 14, 0, 26, 26, 39, 0, 76, 0],
      'farLeg.r': [0, 0, 14, 0, 26, -26, 39, 0, 76, 0],
      'cape.r locks.r plume.r': [0, 0, 16, 14, 30, -24, 44, 8, 58, -6, 76, 0],
      ...folded,
    },
  },
  Appear: appear,
  Hit: flinch,
  GatherWood: gather('hatchet'),
  GatherOre: gather('pick'),
};

/**
 * Only Attack and Stance depend on the arguments. The other clips are the same objects for each
 * person, so changing one in place would affect them all. On equal names the later entry wins.
 */
export const personClips = (strike: Strike, stance: StanceName = 'watch'): Clips => ({
  ...person,
  Attack: strikes[strike],
  ...feats,
  Stance: stanceClip(stance),
});
