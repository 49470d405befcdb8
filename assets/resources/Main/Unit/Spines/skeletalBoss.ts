/*
 * Assembles a boss from a drawn figure and a separate breath sprite, with one skeleton animation
 * for each motion of the figure. Motions with a breath, for which the special skill table has
 * hitting points, get extra tracks that move, turn, stretch and fade the breath. Those tracks
 * address the sprite by the name "Breath", so the node and the tracks must keep the same name.
 */
import { boxOf, figureOf, members, puppetByName } from '#art/figures/cast';
import type { Puppet } from '#art/figures/puppet';
import { animationOf, flipThrough } from '#art/figures/skeletonOf';
import { framesBetween } from '#art/figures/timing';
import { type SpecialHittingPoint, SpecialSkillConfig } from '#battle/animation/animationTables';
import { breathTimes, motionsOf, type UnitMotion } from '#content/battle/looks/motions';
import { Skeleton, type SkeletonAnimation } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import { attach, node } from '#kit/node';
import { sprite } from '#kit/show';

/** Pixels from a hitting point to the end of its breath. */
const breathReach = 780;
/** Length of the unscaled breath, in pixels. */
const drawnReach = 300;
const breathBox = 120;
/**
 * A breath with a single hit is swung across a wide fan: `aside` degrees to either side, but no steeper than `steepest`, so that it clears
 * the body.
 */
const swing = { aside: 45, steepest: 100 };

/** Keeps the breath at the boss's mouth, and aims it at the far end of each hit. */
function breathTracks(puppet: Puppet, motion: UnitMotion, points: readonly SpecialHittingPoint[]): Track[] {
  // The hits and the end are counted in frames, 60 to the second, hence the divisions by 60 below.
  const clip = puppet.clips[motion.clip];
  const { hits, end } = breathTimes(clip, points.length);
  const aims = points.map(({ x, y, rotation }, i) => {
    const mouth = figureOf(puppet).locate('muzzle', motion.clip, motion.frames[hits[i]])!;
    const turn = (rotation * Math.PI) / 180;
    // The far end of a hit lies breathReach from its point, to the left at rotation 0. A mouth
    // exactly on the point then gives back 780 and up 0, so angle 0 and scale 780 / 300 = 2.6.
    const back = mouth.x - x + Math.cos(turn) * breathReach;
    const up = mouth.y - y + Math.sin(turn) * breathReach;
    return { time: hits[i] / 60, ...mouth, angle: (Math.atan2(up, back) * 180) / Math.PI, scale: Math.hypot(back, up) / drawnReach };
  });
  const keys = (property: 'x' | 'y' | 'angle' | 'scale') => aims.map((aim): TrackKey<number> => [aim.time, aim[property]]);
  const from = clip.hit! / 60;
  const to = end / 60;
  const flames = puppetByName(`breath.${motion.attack!.breath}`)!;
  // At least one hitting point is needed, as taking the first aim of an empty list throws.
  const [{ time, angle }] = aims;
  // An angle of 70 swings from 100 (115 is capped) down to 25, and one of 30 from 75 to 0.
  const swung: TrackKey<number>[] = [
    [time, Math.min(swing.steepest, angle + swing.aside)],
    [to, Math.max(0, angle - swing.aside)],
  ];
  return [
    ...(['x', 'y'] as const).map(property => track('Breath', property, ...keys(property))),
    track('Breath', 'angle', ...(aims.length > 1 ? keys('angle') : swung)),
    track('Breath', 'scale', [from, 0.2], ...keys('scale')),
    track('Breath', 'opacity', [from, 0], [from + 0.05, 255], [to - 0.12, 255], [to, 0]),
    flipThrough('Breath', flames, { clip: 'Play', frames: framesBetween(0, end).map(frame => frame % flames.clips.Play.frames) }),
  ];
}

export function skeletalBoss(resID: number, figure: string): SkeletonPlayer {
  const puppet = members[figure];
  const animations: Record<string, SkeletonAnimation> = {};
  for (const [name, motion] of Object.entries(motionsOf(resID, figure))) {
    const { tracks = [], ...animation } = animationOf(puppet, motion);
    // The number after the first underscore of the animation's name is the key in the skill table,
    // so "Idle_01" would look up 1. A motion without a breath skips the lookup.
    const points = motion.attack?.breath && SpecialSkillConfig.get(resID)?.get(Number(name.split('_')[1]));
    animations[name] = { ...animation, tracks: points ? [...tracks, ...breathTracks(puppet, motion, points)] : tracks };
  }
  const { width, height } = boxOf(puppet);
  const body = sprite(null, width, height, { name: 'Figure' });
  body.node.setAnchor(0.5, 0);
  // The breath starts out transparent, so it stays unseen until an animation raises its opacity.
  const root = node({}, [body, sprite(null, breathBox, breathBox, { name: 'Breath', opacity: 0 })]);
  return attach(root, SkeletonPlayer, { skeleton: new Skeleton(animations), animation: 'Idle_01' });
}
