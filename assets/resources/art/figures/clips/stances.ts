import type { Clip, Keys } from '../puppet';
import { far, near } from './arms';
import { blink } from './common';

/** A person's pose in large pictures. The angles of arms and tools are those of `arms.ts`. */
interface Stance {
  readonly near: readonly [arm: number, tool: number];
  readonly far: readonly [arm: number, tool: number];
  /** Degrees that the trunk leans back; negative is forward. */
  readonly lean?: number;
  readonly nod?: number;
  /** How far the feet are set apart. */
  readonly step?: number;
  /** How far the trunk sinks into the knees. */
  readonly low?: number;
  /** The height of the feet over the ground. */
  readonly floats?: number;
  readonly face?: 'shout' | 'blink';
  /** True if the person draws a bow. */
  readonly draws?: boolean;
  /** True if the person's element hovers over the open far hand. */
  readonly bloom?: boolean;
  /** How far hair and cape blow. */
  readonly wind?: number;
}

export const stances = {
  watch: { near: [-52, 8], far: [58, 0], lean: 2, step: 2 },
  wave: { near: [-50, 22], far: [112, 0], lean: 5, nod: 5, step: 1, wind: 8 },
  /** Sword on high behind the shield. */
  pledge: { near: [-152, 16], far: [66, 0], lean: 4, nod: -3, step: 4, wind: 14 },
  aim: { near: [78, 0], far: [86, 26], lean: 6, nod: -5, step: 5, draws: true, wind: 10 },
  /** The tool over the shoulder after a day's work. */
  shoulder: { near: [-74, 14], far: [36, 0], lean: 7, nod: -5, step: 3 },
  kindle: { near: [-112, 16], far: [80, 8], lean: 6, nod: -4, wind: 16 },
  bless: { near: [-66, 10], far: [72, -6], lean: -2, nod: -4, floats: 4, wind: 10 },
  prowl: { near: [-76, 96], far: [88, -52], lean: -16, nod: 10, step: 9, low: 5, wind: 22 },
  rage: { near: [-132, 2], far: [112, 0], lean: 9, nod: 5, step: 6, low: 2, face: 'shout', wind: 10 },
  reign: { near: [-74, 8], far: [104, 0], lean: 4, nod: -2, bloom: true, wind: 20 },
  thunder: { near: [-134, 18], far: [74, 0], lean: 4, nod: -4, floats: 9, wind: 18 },
  command: { near: [-122, 2], far: [98, 0], lean: 5, nod: -4, step: 5, bloom: true, wind: 26 },
  ascend: { near: [-84, 12], far: [124, 0], lean: 5, nod: 3, floats: 13, bloom: true, wind: 24 },
} satisfies Record<string, Stance>;

export type StanceName = keyof typeof stances;

const length = 112;
const half = length / 2;
const breath = (at: number, depth: number): Keys => [0, at, half, at + depth, length, at];

/** The clip of a stance: a loop in which the figure stands and breathes. */
export function stanceClip(name: StanceName): Clip {
  const { near: hand, far: other, lean = 0, nod = 0, step = 0, low = 0, floats = 0, face, draws, bloom, wind = 0 }: Stance = stances[name];
  const nearTool = hand[1];
  const farTool = other[1];
  return {
    frames: length,
    loop: true,
    tracks: {
      ...(face ? { 'head.face': [0, face] } : blink),
      ...(draws && { 'off.face': [0, 'drawn'], 'string.a': [0, 1] }),
      ...near(0, hand[0], nearTool, half, hand[0] + 4, nearTool + 2, length, hand[0], nearTool),
      ...far(0, other[0], farTool, half - 6, other[0] - 5, farTool, length, other[0], farTool),
      'body.r': breath(lean, 0.8),
      'body.y': breath(low, 1.5),
      'body.sy': breath(1, -0.025),
      'neck.r': breath(nod, -2),
      'root.y': floats ? breath(-floats, -4) : [0, 0],
      'nearLeg.x': [0, step],
      'farLeg.x': [0, -step],
      'nearLeg.r': breath(floats ? -10 : -step * 1.4, floats && 6),
      'farLeg.r': breath(floats ? -4 : step * 1.4, floats && -5),
      'bloom.a': [0, bloom ? 1 : 0],
      'nearWing.sx farWing.sx': [0, 1],
      'cape.r locks.r plume.r': [0, -wind, 28, -wind - 5, half, -wind + 3, 84, -wind - 4, length, -wind],
    },
  };
}
