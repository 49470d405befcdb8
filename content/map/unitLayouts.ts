import type { Landmark } from '#art/land/landmarks/landmark';
import { type LandmarkMotion, landing, landmarkStand, landmarks, pictureCount } from '#art/land/landmarks/landmarks';
import { nameSignSize } from '#art/land/landmarks/nameSign';
import type { Stand } from '#art/land/prop';
import { momentTime, type SceneryName, sceneryNames, sceneryOf, sceneryStand } from '#art/land/scenery/scenery';

/**
 * The unit data of things on maps, measured from their drawings. The unit's node lies where it is sorted, and its "BlockNode" on its place.
 */

export const staticId = (name: SceneryName): number => 5000001 + sceneryNames.indexOf(name);

const spriteOf = ({ width, height, below }: Stand, { platform = 0, arrival = 0 }: Partial<Landmark> = {}) => ({
  name: 'Sprite',
  x: -arrival,
  y: height / 2 - below - platform,
  w: width,
  h: height,
});

export const staticLayouts = sceneryNames.map(name => [staticId(name), [spriteOf(sceneryStand(sceneryOf(name)))]] as const);

export const functionLayouts = [...landmarks].map(([id, landmark]) => {
  const stand = landmarkStand(landmark);
  const ground = (landmark.open.solid?.[0] ?? 1.1) * 100;
  const { platform = 0, arrival = 0 } = landmark;
  const front = -Math.round(ground * 0.5);
  const mark = (name: string, x: number, y: number, w = 0, h = 0) => ({
    name,
    x: Math.round(x) - arrival,
    y: Math.round(y) - platform,
    w,
    h,
    active: true,
  });
  // Buttons stay in reach of the thumb and below the menu, however tall the building is.
  const top = Math.min(stand.height - stand.below - 20, 160);
  const entries = [
    spriteOf(stand, landmark),
    mark('BlockNode', arrival, 0, ground, ground * 0.6),
    // Halfway between the arrival point and the picture, so that both are near.
    mark('Trigger', arrival / 2, front / 2),
    mark('BuildingButton', 0, top),
    mark('LockButton', 0, top * 0.8),
    { ...mark('Bubble', ground * 0.5, top * 0.7), active: false },
    mark('Progress', 0, front + 46),
    mark('NPC', -ground * 0.7, front),
    ...(landmark.emblem ? [mark('NameSprite', 0, front, nameSignSize.width, nameSignSize.height)] : []),
  ];
  return [id, entries] as const;
});

const motions: readonly LandmarkMotion[] = ['Idle', 'Lock', 'Unlock', 'Appear'];

export const functionAnimations = [...landmarks].map(([id, landmark]) => {
  const entries = motions.map(motion => ({
    animateName: motion,
    animateIndex: 1,
    maxFrameCount: pictureCount(landmark, motion),
    animateRate: motion === 'Idle' || motion === 'Lock' ? momentTime : 0.05,
    nodeConfig: spriteOf(landmarkStand(landmark), landmark),
    ...(motion === 'Appear' && { keyFrameList: [landing] }),
  }));
  return [id, entries] as const;
});
