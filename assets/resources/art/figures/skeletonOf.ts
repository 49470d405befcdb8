import { Skeleton, type SkeletonAnimation, type SkeletonEvent } from '#engine/animation/skeleton';
import { type TrackKey, trackOf } from '#engine/animation/track';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { pictureOf } from './cast';
import type { Puppet } from './puppet';
import { type Motion, plainMotion, shownAt } from './timing';

/**
 * Makes an event of a skeleton. A single number becomes its `int`, other parameters are joined as its `string`, and the seconds of a charge
 * are its `float`.
 */
function eventOf([at, name, ...parameters]: Motion['events'][number]): SkeletonEvent {
  const time = at / 60;
  if (name === 'AttackStartCharge') return { time, name, float: Number(parameters[0]), string: parameters.slice(1).join(';') };
  const [first] = parameters;
  return parameters.length === 1 && typeof first === 'number' ? { time, name, int: first } : { time, name, string: parameters.join(';') };
}

/** Returns a track that flips the sprite through a motion's pictures. */
export function flipThrough(sprite: string, puppet: Puppet, { clip, frames }: Pick<Motion, 'clip' | 'frames'>) {
  const pictures = new Map<number, SpriteFrame>();
  const keys: TrackKey<SpriteFrame>[] = [];
  for (const [at, frame] of frames.entries()) {
    const time = shownAt(puppet.clips[clip], frame);
    if (!pictures.has(time))
      pictures.set(time, { name: `${time}`, id: `${clip}/${time}`, isValid: true, ...pictureOf(puppet, clip, time) });
    const picture = pictures.get(time)!;
    if (keys.at(-1)?.[1] !== picture) keys.push([at / 60, picture]);
  }
  return trackOf(Sprite, sprite, 'frame', ...keys);
}

export const animationOf = (puppet: Puppet, motion: Motion): SkeletonAnimation => ({
  duration: motion.frames.length / 60,
  tracks: [flipThrough('Figure', puppet, motion)],
  events: motion.events.map(eventOf),
});

/**
 * A skeleton for a player with a child "Figure" of the puppet's size. Without `motions` it plays the puppet's clips under their own names.
 */
export function skeletonOf(puppet: Puppet, motions?: Readonly<Record<string, Motion>>): Skeleton {
  const all = motions
    ? Object.entries(motions)
    : Object.entries(puppet.clips).map(([name, clip]) => [name, plainMotion(name, clip)] as const);
  return new Skeleton(Object.fromEntries(all.map(([name, motion]) => [name, animationOf(puppet, motion)])));
}
