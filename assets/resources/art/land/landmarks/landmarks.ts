import { looks } from '#content/map/looks';
import { buildings } from '#content/world';
import type { Quad } from '#engine/picture';
import { lifted, type Stand, standOf } from '../prop';
import { moments, sceneryQuads } from '../scenery/scenery';
import * as guild from './guild';
import type { Landmark } from './landmark';
import * as outskirts from './outskirts';
import * as village from './village';
import * as wayside from './wayside';

const byName: Record<keyof typeof buildings | keyof typeof looks, Landmark> = {
  ...village,
  ...outskirts,
  ...guild,
  ...wayside,
  templeMist: wayside.mist,
};

/** Landmarks by resource id, which for a building is its unit id. */
export const landmarks: ReadonlyMap<number, Landmark> = new Map(
  Object.entries({ ...buildings, ...looks }).map(([name, { id }]) => [id, byName[name as keyof typeof byName]]),
);

export type LandmarkMotion = 'Idle' | 'Lock' | 'Unlock' | 'Appear';

/** The height above the ground of something that is dropped, picture by picture. */
const fall = [240, 200, 140, 70, 0, 22, 30, 22, 0, 8, 0];
/** The picture at which it lands. */
export const landing = fall.indexOf(0);
const shake = [0, 5, 0, 7, 0, 4];

export function pictureCount({ open, locked }: Landmark, motion: LandmarkMotion): number {
  const counts = { Idle: open.moving ? moments : 1, Lock: locked.moving ? moments : 1, Unlock: shake.length, Appear: fall.length };
  return counts[motion];
}

export function landmarkQuads({ open, locked }: Landmark, motion: LandmarkMotion, picture: number): Quad[] {
  const quads = sceneryQuads(motion === 'Lock' || motion === 'Unlock' ? locked : open, picture);
  return lifted(quads, (motion === 'Appear' ? fall[picture] : motion === 'Unlock' ? shake[picture] : 0) ?? 0);
}

const stands = new Map<Landmark, Stand>();

/** The box of a landmark's sprite. It holds all looks, so that the sprite never changes its size. */
export function landmarkStand(landmark: Landmark): Stand {
  const at = (moment: number) => [...sceneryQuads(landmark.open, moment), ...sceneryQuads(landmark.locked, moment)];
  if (!stands.has(landmark)) stands.set(landmark, standOf(Array.from({ length: moments }, (_, moment) => at(moment)).flat()));
  return stands.get(landmark)!;
}
