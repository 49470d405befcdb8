/*
 * Works out how each moved piece of a figure stands at one time of a clip. Tracks are split into
 * piece and channel, sampled, and gathered by piece.
 */
import type { Clip, Keys, Pose } from './puppet';

function sample(keys: Keys, time: number): number | string {
  let i = 0;
  // Stops at the last key not after `time`, so frames must ascend.
  while (i + 2 < keys.length && (keys[i + 2] as number) <= time) i += 2;
  const value = keys[i + 1];
  // Outside the keys the first or last value holds.
  if (typeof value === 'string' || i + 2 >= keys.length || time <= (keys[i] as number)) return value;
  const from = keys[i] as number;
  const share = (time - from) / ((keys[i + 2] as number) - from);
  // Eases in and out: a quarter of the way in time gives 0.156 of the change.
  return value + ((keys[i + 3] as number) - value) * share * share * (3 - 2 * share);
}

type Track = readonly [piece: string, channel: string, keys: Keys];
/**
 * Keyed by the clip object, so later changes to its tracks go unnoticed.
 */
const tracksOf = new WeakMap<Clip, readonly Track[]>();

/** Returns a clip's tracks. Their names are parsed only once for each clip. */
function tracks(clip: Clip): readonly Track[] {
  let found = tracksOf.get(clip);
  if (!found) {
    found = Object.entries(clip.tracks).flatMap(([targets, keys]) =>
      targets.split(' ').map((target): Track => {
        const [piece, channel] = target.split('.');
        return [piece, channel, keys];
      }),
    );
    tracksOf.set(clip, found);
  }
  return found;
}

/** Poses by the names of the pieces. */
export function poseAt(clip: Clip, time: number): Map<string, Pose> {
  const poses = new Map<string, Record<string, number | string>>();
  for (const [piece, channel, keys] of tracks(clip)) {
    let pose = poses.get(piece);
    if (!pose) {
      pose = {};
      poses.set(piece, pose);
    }
    pose[channel] = sample(keys, time);
  }
  return poses as Map<string, Pose>;
}
