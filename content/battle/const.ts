/*
 * Builds the three text assets from which the client learns how units, bullets, effects and areas
 * are laid out and animated. Heroes, monsters, materials, workers and the rest are first gathered
 * into lists whose entries have an `id`, and most tracks are then made from these lists as pairs
 * of id and value. A track is known by its position alone, so unused ones stay as empty lists and
 * none may be moved. Ids and record names link the assets to each other.
 */
import { members, puppetByName } from '#art/figures/cast';
import { markers } from '#art/figures/markers';
import type { Puppet } from '#art/figures/puppet';
import { pictureCount, pictureTime, plainMotion } from '#art/figures/timing';
import { flipBookClip, unitPuppet } from '#art/figures/units';
import type { FrameAnimationConfig, SkillAnimationConfig } from '#battle/animation/animationTables';
import { type HeroPose, poseOf } from '#battle/animation/vocabulary';
import { workers } from '#content/map/looks';
import { functionAnimations, functionLayouts, staticLayouts } from '#content/map/unitLayouts';
import { heroes, materials, monsters } from '../world';
import { type Area, areas } from './looks/areas';
import { skeletalFigures } from './looks/attacks';
import { bullets } from './looks/bullets';
import { effects, plainHits } from './looks/effects';
import { bulletLayout, fighterLayout, heroLayout, standingLayout } from './looks/layouts';
import { areaRecord, effectRecord, fighterRecords, figureRecord } from './looks/records';

// The three assets hold lists of pairs in an order that the client knows, all made from the figures' drawings.

const tracks = (count: number, filled: Record<number, unknown[]>) => ({ tracks: Array.from({ length: count }, (_, i) => filled[i] ?? []) });

/** Makes [id, value] pairs. Throws if two entries share an id, since one would silently look like the other. */
function pairs<T extends { readonly id: number }>(list: readonly T[], value: (one: T) => unknown): [number, unknown][] {
  // An entry is a twin if its id already occurs earlier: with ids 7, 9, 7 the third is found at
  // index 0, which is less than 2. Only the given list is searched, so lists that are joined
  // afterwards need distinct ids of their own accord.
  const twin = list.find((one, i) => list.findIndex(other => other.id === one.id) < i);
  if (twin) throw new Error(`two looks have the id ${twin.id}`);
  return list.map(one => [one.id, value(one)]);
}

const allHeroes = Object.values(heroes);
/** One entry for each resource id, since several monsters may share it. */
const allMonsters = [...new Map(Object.values(monsters).map(({ resId, figure }) => [resId, { id: resId, figure }])).values()];
/**
 * Unlike monsters, materials aren't merged by resource id, so two that share one make `pairs`
 * throw.
 */
const allMaterials = Object.values(materials).map(({ resId }) => ({ id: resId, puppet: unitPuppet('Material', resId) }));
const allWorkers = workers.map(worker => ({ ...worker, puppet: puppetByName(worker.figure)! }));
const allEffects = [...Object.values(effects), ...plainHits];
const allBullets = Object.values(bullets);
const allAreas = Object.values(areas);

/**
 * Describes one clip as a flip-book animation. Picture count and rate are read from the clip, so
 * they follow a changed drawing. The index is 1, and a caller that needs another overwrites it.
 */
function flipBook(puppet: Puppet, animateName: string): FrameAnimationConfig {
  const clip = puppet.clips[flipBookClip(puppet, animateName)];
  return { animateName, animateIndex: 1, maxFrameCount: pictureCount(clip), animateRate: pictureTime(clip) / 60 };
}

/**
 * The sprite's box grows with the radius in which the area hurts: a radius of 130 gives 390 by
 * 520.
 */
const areaConfig = ({ layer, radius, hit }: Area): SkillAnimationConfig => ({
  layer,
  spriteWidth: 3 * radius,
  spriteHeight: 4 * radius,
  hittingEffectResIDs: [hit.id],
});

/**
 * Each pose listed here makes a record for every hero, so every hero's figure needs a clip of that
 * name.
 */
const heroPoses: readonly HeroPose[] = ['Stance', 'Cheer'];

/** A gravestone marks where a boss lies until it returns. */
const graveID = 1;
/** The gravestone's boxes. The stone stands to the left of the spot where the boss fell, so that it doesn't hide his chest. */
const graveLayout = standingLayout(markers.grave).map(entry => (entry.name === 'BlockNode' ? { ...entry, x: entry.x + 125 } : entry));
const { Idle, Appear } = markers.grave.clips;
/**
 * Used twice below: `UnitAnimationConst` lists the names under the grave's id, and
 * `AnimRecordConst` holds the records themselves. Taking both from this array keeps the names
 * equal.
 */
const graveRecords = [
  figureRecord(`InformationDisplayUnit${graveID}_Idle_01`, 'grave', plainMotion('Idle', Idle)),
  figureRecord(`InformationDisplayUnit${graveID}_Appear_01`, 'grave', plainMotion('Appear', Appear, [[Appear.hit!, 'appear']])),
];

/**
 * Track 3 of the layouts lists skeletal monsters only and leaves the others out. Workers get two
 * animations called `Idle`: index 1 is the real one, and index 2 shows the clip of their work.
 * Track 9 of the animations gives each hero and monster the ids of all areas, so a new area needs
 * no entry per unit.
 */
export default {
  'UnitPrefabConst.text': tracks(19, {
    0: pairs(allHeroes, ({ figure }) => heroLayout(figure)),
    1: pairs(allMonsters, ({ figure }) => fighterLayout(figure)),
    3: allMonsters.filter(({ figure }) => skeletalFigures.includes(figure)).map(({ id }) => [id, true]),
    4: pairs(allMaterials, ({ puppet }) => standingLayout(puppet)),
    5: [...staticLayouts, ...pairs(allWorkers, ({ puppet }) => standingLayout(puppet))],
    6: functionLayouts,
    8: pairs(allBullets, () => true),
    11: pairs(allBullets, bulletLayout),
    15: [[graveID, graveLayout]],
  }),
  'UnitAnimationConst.text': tracks(10, {
    0: pairs(allEffects, ({ config }) => config),
    1: pairs(allMaterials, ({ puppet }) => [flipBook(puppet, 'Idle'), flipBook(puppet, 'Die')]),
    2: pairs(allWorkers, ({ puppet, work }) => [
      flipBook(puppet, 'Idle'),
      { ...flipBook(puppet, work), animateName: 'Idle', animateIndex: 2 },
    ]),
    3: functionAnimations,
    6: [[graveID, graveRecords.map(([name]) => name)]],
    7: pairs(allBullets, ({ id, hit }) => [{ ...flipBook(unitPuppet('Bullet', id), 'Move'), hittingEffectConfig: { resID: hit.id } }]),
    8: pairs(allAreas, areaConfig),
    9: [...allHeroes, ...allMonsters].map(({ id }) => [id, allAreas.map(area => area.id)]),
  }),
  'AnimRecordConst.text': tracks(1, {
    0: [
      ...allHeroes.map(({ id, figure }) => fighterRecords('Hero', id, figure)),
      ...heroPoses.flatMap(pose =>
        allHeroes.map(({ id, figure }) => figureRecord(poseOf(id, pose), figure, plainMotion(pose, members[figure].clips[pose]))),
      ),
      ...allMonsters.map(({ id, figure }) => fighterRecords('Monster', id, figure)),
      ...allEffects.map(effectRecord),
      ...allAreas.map(areaRecord),
      ...graveRecords,
    ],
  }),
};
