import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Prefab } from '#engine/assets/prefab';
import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { PNComponent } from '#framework/base/PNComponent';
import { whileShown } from '#framework/base/whileShown';

export type AnimationPlayer = ClipAnimation | SkeletonPlayer;

/** Resolves after some seconds. Never resolves if the owner is destroyed before, so the calling function ends there. */
export const pause = (owner: Component, seconds: number): Promise<unknown> => new Promise(resolve => owner.scheduleOnce(resolve, seconds));

/**
 * Waits for an event of the current animation, or for its end if `name` is omitted. Resolves to true when that comes, and to false if the
 * animation ends without it, is stopped or hidden, or doesn't play.
 */
export function untilEvent(player: AnimationPlayer | null | undefined, name?: string): Promise<boolean> {
  if (!player) return Promise.resolve(false);
  return new Promise(resolve => {
    let hasOccurred = false;
    const finish = (occurred: boolean): void => {
      hasOccurred = occurred;
      end();
    };
    const onEvent = (): void => finish(true);
    const onEnd = (isComplete: boolean): void => finish(isComplete && name === undefined);
    const stopWatching = player instanceof ClipAnimation ? watchClip(player, onEnd) : watchSkeleton(player, onEnd);
    if (name !== undefined) player.on(name, onEvent);
    const end = whileShown(player, () => {
      stopWatching?.();
      if (name !== undefined) player.off(name, onEvent);
      resolve(hasOccurred);
    });
    if (!stopWatching) end();
  });
}

/** Calls `onEnd` when the current clip ends or is stopped. Returns a function that stops watching, or null if nothing plays. */
function watchClip(player: ClipAnimation, onEnd: (isComplete: boolean) => void): (() => void) | null {
  if (!player.isPlaying()) return null;
  player.on(ClipAnimationEvent.LastFrame, () => onEnd(true), onEnd);
  player.on(ClipAnimationEvent.Stop, () => onEnd(false), onEnd);
  return () => player.offTarget(onEnd);
}

/** Like `watchClip`, for skeletons. Checks every frame, since the player has a single end callback, which belongs to its owner. */
function watchSkeleton(player: SkeletonPlayer, onEnd: (isComplete: boolean) => void): (() => void) | null {
  const entry = player.getCurrent(0);
  if (!entry) return null;
  const check = (): void => {
    if (entry.isComplete || player.getCurrent(0) !== entry) onEnd(entry.isComplete);
  };
  player.schedule(check);
  return () => player.unschedule(check);
}

/** Plays an animation once, from its beginning. */
export function play(player: AnimationPlayer, animation: string): void {
  if (player instanceof ClipAnimation) player.play(animation);
  else player.setAnimation(0, animation);
}

/** Plays the clip "<name>_appear", then "<name>_idle". Resolves to false if the first one was stopped. */
export async function playEntrance(player: ClipAnimation, name: string): Promise<boolean> {
  player.play(`${name}_appear`);
  const isComplete = await untilEvent(player);
  if (isComplete) player.play(`${name}_idle`);
  return isComplete;
}

/** Shows a node's effect, plays it once and hides it. */
export async function flashOnce(player: AnimationPlayer, animation: string): Promise<void> {
  player.node.active = true;
  play(player, animation);
  const isComplete = await untilEvent(player);
  // If it was interrupted while visible, another call has restarted the effect, and will hide it.
  if (player.isValid && (isComplete || !player.node.activeInHierarchy)) player.node.active = false;
}

export interface PlayOnceOptions {
  animation?: string;
  /** Animation to loop afterwards. Without one, the effect is hidden. */
  idle?: string;
  /** Functions to call at the animation's events, by event name. Each is called once, at the latest when the effect ends or fails. */
  events?: Readonly<Record<string, () => void>>;
}

const effects = new WeakMap<Node, Map<string, Promise<AnimationPlayer | null>>>();

/**
 * Plays an effect from a prefab. The prefab is instantiated below `place` at its first use, and reused later. Resolves when the effect has
 * ended or failed.
 */
export async function playOnce(owner: PNComponent, place: Node, path: string, options: PlayOnceOptions = {}): Promise<void> {
  const { animation = 'appear', idle, events = {} } = options;
  const players = effects.get(place) ?? new Map<string, Promise<AnimationPlayer | null>>();
  effects.set(place, players);
  if (!players.has(path)) players.set(path, makeEffect(owner, place, path));
  const player = await players.get(path);
  if (!player?.isValid) players.delete(path);
  else {
    player.node.active = true;
    play(player, animation);
  }
  const cues = Object.entries(events).map(([name, act]) => untilEvent(player, name).then(act));
  const [isComplete] = await Promise.all([untilEvent(player), ...cues]);
  if (!player?.isValid) return;
  // If it was interrupted while visible, another call has restarted the effect, and will end it.
  if (!isComplete && player.node.activeInHierarchy) return;
  if (idle === undefined) player.node.active = false;
  else if (player instanceof ClipAnimation) player.play(idle);
  else player.setAnimation(0, idle, true);
}

async function makeEffect(owner: PNComponent, place: Node, path: string): Promise<AnimationPlayer | null> {
  try {
    const prefab = await owner.loadAssetByPath<Prefab>(path);
    if (!place.isValid) return null;
    const node = place.add(prefab.instantiate());
    return node.getComponent(SkeletonPlayer) ?? node.need(ClipAnimation);
  } catch (error) {
    owner.logger.error(`the effect "${path}" can't be played:`, error);
    return null;
  }
}
