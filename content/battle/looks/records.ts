import { boxOf, figureOf, members, picturePath, puppetByName } from '#art/figures/cast';
import type { Puppet } from '#art/figures/puppet';
import { framesBetween, type Motion, plainMotion, shownAt } from '#art/figures/timing';
import { getEventList, type RecordData, type UnitRecordData } from '#battle/animation/recordTables';
import { Code, entriesOf, FRAME_RATE, type RecordEntry, writeRecord } from '#battle/animation/recordText';
import { WrapMode } from '#engine/animation/clip';
import { frameSuffix } from '#engine/assets/asset';
import type { Area } from './areas';
import type { Effect } from './effects';
import { motionsOf } from './motions';

/** Makes records that play the pictures of a sprite, which is a record's second node. A fighter's third node is the muzzle. */

/** The values of a node's properties, by `Code`. */
type Values = Readonly<Record<number, number>>;
const entry = (frame: number, values: Values): RecordEntry => Object.assign([frame], values);

interface Recording {
  readonly name: string;
  readonly figure: string;
  readonly motion: Motion;
  readonly loops: boolean;
  /** The sprite's properties at a frame, except for its picture. */
  readonly sprite: (frame: number) => Values;
  readonly muzzle?: Values;
}

function record({ name, figure, motion, loops, sprite, muzzle }: Recording): RecordData {
  const clip = puppetByName(figure)!.clips[motion.clip];
  const shown = motion.frames.map(frame => shownAt(clip, frame));
  const pictures = [...new Set(shown)];
  const samples = shown.map((time, frame) => entry(frame, { ...sprite(frame), [Code.Frame]: pictures.indexOf(time) + 1 }));
  const props = [[], entriesOf(samples, true), ...(muzzle ? [[entry(0, muzzle)]] : [])];
  const text = writeRecord({ props, count: shown.length - 1, wrapMode: loops ? WrapMode.Loop : WrapMode.Once });
  const events = getEventList(motion.events.map(([at, func, ...params]) => ({ time: at / FRAME_RATE, func, params })));
  return [name, text, [...pictures.map(time => picturePath(figure, motion.clip, time) + frameSuffix), pictures.length], events ?? {}];
}

function sizeOf(puppet: Puppet, scale = 1): Values {
  const { width, height } = boxOf(puppet);
  return { [Code.Width]: width * scale, [Code.Height]: height * scale };
}

/** The place from which shots leave when the clip hits. */
export function muzzleOf(puppet: Puppet, clip: string): { x: number; y: number } {
  return figureOf(puppet).locate('muzzle', clip, puppet.clips[clip].hit ?? 0) ?? { x: -puppet.width * 0.35, y: puppet.height * 0.55 };
}

/** The record of a figure that stands on the ground. */
export function figureRecord(name: string, figure: string, motion: Motion): RecordData {
  const puppet = members[figure];
  const { x, y } = muzzleOf(puppet, motion.clip);
  const standing = { ...sizeOf(puppet), [Code.Y]: boxOf(puppet).height / 2 };
  const loops = puppet.clips[motion.clip].loop ?? false;
  return record({ name, figure, motion, loops, sprite: () => standing, muzzle: { [Code.X]: x, [Code.Y]: y } });
}

export const fighterRecords = (prefix: string, resID: number, figure: string): UnitRecordData => [
  resID,
  ...Object.entries(motionsOf(resID, figure)).map(([name, motion]) => figureRecord(`${prefix}${resID}_${name}`, motion.figure, motion)),
];

/** The record of an effect. Every effect that ends also emits when it strikes, so that any can serve a trigger skill. */
export function effectRecord({ id, picture, scale, opacity, sound, hits = [] }: Effect): RecordData {
  const puppet = puppetByName(picture)!;
  const clip = puppet.clips.Play;
  const events: Motion['events'] = [
    ...(sound ? [[clip.hit ?? 0, 'PlayAudio', sound] as const] : []),
    ...(clip.loop ? [] : [[clip.hit ?? 0, 'AttackHitting', ...hits.map(hit => hit.id)] as const]),
  ];
  const motion = plainMotion('Play', clip, events);
  return record({
    name: `AdditionalEffect_${id}`,
    figure: picture,
    motion,
    loops: clip.loop ?? false,
    sprite: () => ({ ...sizeOf(puppet, scale), [Code.Opacity]: opacity }),
  });
}

/** Frames that an area takes to spread, and again to fade. */
const SPREAD_FRAMES = 12;
/** The opacity of an area, up to 255. Areas lie for seconds where heroes fight, so they must not hide them. */
const AREA_OPACITY = 150;

/** The record of a damage area. The area spreads, repeats its pictures for as long as it lasts, and fades. */
export function areaRecord({ id, picture, radius, sound }: Area): RecordData {
  const puppet = puppetByName(picture)!;
  const { frames: round } = puppet.clips.Play;
  const loopEnd = SPREAD_FRAMES + round;
  const motion: Motion = {
    clip: 'Play',
    frames: framesBetween(0, loopEnd + SPREAD_FRAMES).map(frame => frame % round),
    events: [
      [0, 'PlayAudio', sound],
      [SPREAD_FRAMES, 'Loop'],
      [loopEnd, 'LoopEnd'],
    ],
  };
  const sprite = (frame: number): Values => {
    const spread = 1 - 0.7 * (1 - Math.min(1, frame / SPREAD_FRAMES)) ** 2;
    const opacity = AREA_OPACITY * Math.min(1, (2 * frame) / SPREAD_FRAMES, (loopEnd + SPREAD_FRAMES - frame) / SPREAD_FRAMES);
    return { ...sizeOf(puppet, radius / 100), [Code.ScaleX]: spread, [Code.ScaleY]: spread, [Code.Opacity]: opacity };
  };
  return record({ name: `SkillAnimation_${id}`, figure: picture, motion, loops: false, sprite });
}
