import { members, puppetByName } from '#art/figures/cast';
import type { Clip } from '#art/figures/puppet';
import { framesBetween, type Motion, plainMotion } from '#art/figures/timing';
import { SpecialSkillConfig } from '#battle/animation/animationTables';
import { firstMonster } from '#battle/animation/recordTables';
import { twoDigits } from '#battle/animation/vocabulary';
import { type Attack, attacks, plainAttacks, stages } from './attacks';
import { type Effect, effects, type Sound } from './effects';

/** Turns the table of attacks into what a fighter plays, frame by frame. */

export interface UnitMotion extends Motion {
  /** The figure that plays the motion: the fighter's own, or that of one of its stages. */
  readonly figure: string;
  readonly attack?: Attack;
}
type Events = Motion['events'];

/**
 * The least number of frames between two events that must not coincide. One slow frame on the screen can play eleven frames of a record.
 */
const eventGap = 12;
/** Frames between two hits of a breath that sweeps. */
const breathGap = 7;
/** Frames that any breath lasts at least. */
const shortestBreath = 42;

const ids = (list: readonly Effect[] = []): number[] => list.map(({ id }) => id);
const effectEvents = (at: number, name: string, list?: readonly Effect[]): Events => (list?.length ? [[at, name, ...ids(list)]] : []);
const soundEvents = (at: number, sound?: Sound): Events => (sound ? [[Math.max(0, at), 'PlayAudio', sound]] : []);
const heldFrames = (frame: number, count: number): number[] => Array.from({ length: count }, () => frame);
const tremblingFrames = (frame: number): number[] => Array.from({ length: 2 * eventGap }, (_, i) => frame - (i % 8 < 4 ? 0 : 2));

/**
 * The events of a blow that lands. Its effects start early enough to strike together with the blow, since the target may be gone
 * afterwards.
 */
const hitEvents = (at: number, { sound, cast = [], hit, trigger, special }: Attack): Events => [
  ...soundEvents(at - 4, sound),
  ...cast.flatMap(effect =>
    effectEvents(Math.max(0, at - (puppetByName(effect.picture)!.clips.Play.hit ?? 0)), 'AttackCastEffect', [effect]),
  ),
  special ? [at, 'AttackHittingSP', 0] : trigger ? [at, 'AttackTriggerSkill', ...ids(trigger)] : [at, 'AttackHitting', ...ids(hit)],
];

type Timing = (clip: Clip, hit: number, attack: Attack) => Pick<Motion, 'frames' | 'events'>;

const plain: Timing = (clip, hit, attack) => ({ frames: framesBetween(0, clip.frames), events: hitEvents(hit, attack) });

/** The length of a hero's basic attack, in frames. The attack has no cool-down, so its length makes the hero strike once a second. */
const heroPace = 55;

/** Plays the recovery after the hit slowly enough to fill `heroPace`. */
const heroAttack: Timing = (clip, hit, attack) => ({
  frames: framesBetween(0, heroPace).map(at => (at <= hit ? at : Math.round(hit + ((at - hit) * (clip.frames - hit)) / (heroPace - hit)))),
  events: hitEvents(hit, attack),
});

/** A charge. Its warning lasts from the clip's start to the hit, including the wait. */
const charged: Timing = (clip, hit, attack) => {
  const ready = clip.ready ?? hit - 4;
  const waited = [...framesBetween(0, ready), ...tremblingFrames(ready)];
  const toHit = Math.max(eventGap, hit - ready);
  const extraSeconds = Math.round(((ready + toHit) / 60) * 100) / 100;
  return {
    frames: [...waited, ...heldFrames(ready, toHit - (hit - ready)), ...framesBetween(ready + 1, clip.frames)],
    events: [
      [0, 'AttackStartCharge', extraSeconds, ...ids(attack.cast)],
      [ready, 'Loop'],
      [waited.length - 1, 'LoopEnd'],
      ...hitEvents(waited.length - 1 + toHit, { ...attack, cast: [] }),
    ],
  };
};

const channelled: Timing = (clip, hit, attack) => {
  const [from, to] = clip.repeat ?? [hit + 4, hit + 4];
  const repeated = [...framesBetween(0, from), ...(clip.repeat ? framesBetween(from + 1, to) : tremblingFrames(from))];
  const rest = framesBetween(to + 1, clip.frames);
  return {
    frames: [...repeated, ...heldFrames(to, Math.max(0, eventGap - rest.length)), ...rest],
    events: [...hitEvents(hit, attack), [from, 'Loop'], [repeated.length - 1, 'LoopEnd']],
  };
};

/** The frame of each hit of a breath, and the frame at which it ends. */
export function breathTimes(clip: Clip, points: number): { hits: number[]; end: number } {
  const start = clip.hit!;
  const hits = Array.from({ length: points }, (_, i) => start + breathGap * (i + 1));
  return { hits, end: start + Math.max(shortestBreath, breathGap * (points + 1)) };
}

const breathing =
  (points: number): Timing =>
  (clip, hit, { sound }) => {
    const [from, to] = clip.repeat!;
    const { hits, end } = breathTimes(clip, points);
    const breathFrames = framesBetween(hit + 1, end).map(at => Math.round(from + ((to - from) * (at - hit)) / (end - hit)));
    return {
      frames: [...framesBetween(0, hit), ...breathFrames, ...framesBetween(to + 1, clip.frames)],
      events: [...soundEvents(hit, sound), ...hits.map((at, i) => [at, 'AttackHittingSP', i] as const)],
    };
  };

function attackMotion(figure: string, attack: Attack, points: number, usual: Timing): UnitMotion {
  const name = attack.clip ?? 'Attack';
  const clip: Clip | undefined = members[figure].clips[name];
  if (clip?.hit === undefined) throw new Error(`the figure "${figure}" has no clip "${name}" with a hit`);
  const timing = attack.breath ? breathing(points) : attack.charge ? charged : attack.channel ? channelled : usual;
  const { frames, events } = timing(clip, clip.hit, attack);
  return {
    figure,
    attack,
    clip: name,
    frames,
    events: [...effectEvents(0, 'PlayEffect', attack.windUp), ...events].sort((a, b) => a[0] - b[0]),
  };
}

function deathSound(resID: number, figure: string): Sound {
  if (resID < firstMonster) return members[figure].look?.brow === 'bold' ? 'HERO_DIE_01' : 'HERO_DIE_02';
  // The larger the monster, the deeper its cry.
  const { height } = members[figure];
  return height > 150 ? 'MONSTER_DIE_05' : height > 90 ? 'MONSTER_DIE_03' : height > 70 ? 'MONSTER_DIE_01' : 'MONSTER_DIE_04';
}

function stageMotions(resID: number, figure: string, stage: number): [string, UnitMotion][] {
  if (!members[figure]) throw new Error(`unit ${resID} is played by "${figure}", whom nobody has drawn`);
  const { clips } = members[figure];
  const name = (motion: string, index = 1) => `${motion}_${twoDigits(index + 10 * stage)}`;
  const as = (motion: string, index: number, clip: string, events?: Events): [string, UnitMotion] => [
    name(motion, index),
    { ...plainMotion(clip, clips[clip], events), figure },
  ];
  const gather = (index: number, clip: string, debris: Effect) =>
    as('Gather', index, clip, [...effectEvents(clips[clip].hit!, 'PlayEffect', [debris]), [clips[clip].hit!, 'GatherHitting']]);
  return [
    as('Idle', 1, 'Idle'),
    as('Move', 1, 'Move'),
    as('Die', 1, 'Die', soundEvents(0, deathSound(resID, figure))),
    ...(resID < firstMonster
      ? [gather(1, 'GatherWood', effects.splinters), gather(2, 'GatherOre', effects.shards)]
      : [as('Appear', 1, 'Appear')]),
    ...Object.entries({ ...plainAttacks, ...attacks[figure] }).map(([index, attack]): [string, UnitMotion] => [
      name('Attack', Number(index)),
      attackMotion(
        figure,
        attack,
        SpecialSkillConfig.get(resID)?.get(Number(index))?.length ?? 0,
        resID < firstMonster && index === '1' ? heroAttack : plain,
      ),
    ]),
  ];
}

/** All that a hero or monster plays, by names such as "Attack_02". */
export function motionsOf(resID: number, figure: string): Record<string, UnitMotion> {
  return Object.fromEntries([figure, ...(stages[figure] ?? [])].flatMap((one, stage) => stageMotions(resID, one, stage)));
}
