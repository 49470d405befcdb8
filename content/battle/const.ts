import { pictureTime } from '#art/figures/record';
import { type UnitKind, unitBox, unitRecords } from '#art/figures/units';
import { functionAnimations, functionLayouts, staticLayouts } from '#content/map/unitLayouts';
import { heroes, materials, monsters } from '../world';

// The three assets hold lists of pairs in an order that the client knows, all made from the figures' drawings.

const heroIds = Object.values(heroes).map(({ id }) => id);
const monsterIds = Object.values(monsters).map(({ resId }) => resId);
const materialIds = Object.values(materials).map(({ resId }) => resId);

const tracks = (count: number, filled: Record<number, unknown[]>) => ({ tracks: Array.from({ length: count }, (_, i) => filled[i] ?? []) });

/** Boxes of a unit's node, in pixels from its feet: its sprite, the ground it takes up, its body, and where hits show. */
function boxes(kind: UnitKind, id: number): [number, object[]] {
  const { width, height } = unitBox(kind, id);
  return [
    id,
    [
      { name: 'Sprite', x: 0, y: height / 2, w: width, h: height },
      { name: 'BlockNode', x: 0, y: 6, w: Math.round(width * 0.5), h: 20 },
      { name: 'CollisionNode', x: 0, y: Math.round(height * 0.45), w: Math.round(width * 0.7), h: Math.round(height * 0.9) },
      { name: 'HittingEffect', x: 0, y: Math.round(height * 0.5), w: Math.round(width * 0.4), h: Math.round(height * 0.4) },
    ],
  ];
}

/** A unit's clips: name, record, the sprite frames' ids with their number, events by frame. */
function records(kind: UnitKind, id: number): unknown[] {
  const entries = unitRecords(kind, id).map(({ name, text, sprites, events }) => {
    return [name, text, [...sprites, sprites.length], events];
  });
  return [id, ...entries];
}

/** The flip-books of a material: the same pictures, each shown as long as its record would. */
function flipBooks(id: number): [number, object[]] {
  const books = unitRecords('Material', id).map(({ name, sprites }) => {
    const [, animateName, index] = name.split('_');
    return { animateName, animateIndex: Number(index), maxFrameCount: sprites.length, animateRate: pictureTime / 60 };
  });
  return [id, books];
}

export default {
  'UnitPrefabConst.text': tracks(19, {
    0: heroIds.map(id => boxes('Hero', id)),
    1: monsterIds.map(id => boxes('Monster', id)),
    4: materialIds.map(id => boxes('Material', id)),
    5: staticLayouts,
    6: functionLayouts,
  }),
  'UnitAnimationConst.text': tracks(10, { 1: materialIds.map(flipBooks), 3: functionAnimations }),
  'AnimRecordConst.text': tracks(1, { 0: [...heroIds.map(id => records('Hero', id)), ...monsterIds.map(id => records('Monster', id))] }),
};
