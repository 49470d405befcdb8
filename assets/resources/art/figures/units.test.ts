import { describe, expect, it } from 'vitest';
import { heroes, materials, monsters } from '#content/world';
import '../folders/units';
import { findPicture, type Quad } from '#engine/picture';
import { members } from './cast';
import { bursts } from './effects/bursts';
import { projectiles } from './effects/projectiles';
import type { Puppet } from './puppet';
import { type UnitKind, unitBox, unitRecords } from './units';

const cast: [UnitKind, number][] = [
  ...Object.values(heroes).map(({ id }): [UnitKind, number] => ['Hero', id]),
  ...Object.values(monsters).map(({ resId }): [UnitKind, number] => ['Monster', resId]),
  ...Object.values(materials).map(({ resId }): [UnitKind, number] => ['Material', resId]),
  ['Hero', 1],
  ['Monster', 999],
];

function quadsAt(id: string): readonly Quad[] {
  const picture = findPicture(id.replace('/spriteFrame', ''));
  if (!picture || !('quads' in picture)) throw new Error(`${id} is no frame of a figure`);
  return picture.quads();
}

describe('units without a canvas', () => {
  it.each(cast)('%s %i has a picture for every moment of its records', (kind, id) => {
    const records = unitRecords(kind, id);
    expect(records.map(record => record.name)).toContain(`${kind}${id}_Idle_01`);
    for (const { text, sprites } of records) {
      // One entry with the first picture, then one for each further one.
      expect(text.split('m)').length - 1).toBe(sprites.length);
      for (const [i, sprite] of sprites.entries()) {
        const quads = quadsAt(sprite);
        // What was mined away is gone in the end.
        if (i < sprites.length - 1) expect(quads.length).toBeGreaterThan(0);
        expect(quads.every(({ corners }) => corners.length === 8 && corners.every(Number.isFinite))).toBe(true);
      }
    }
  });

  it('stand on the lower edge of their box', () => {
    const { width, height } = unitBox('Hero', heroes.knight.id);
    const body = quadsAt(unitRecords('Hero', heroes.knight.id)[0].sprites[0]).filter(quad => !quad.ground);
    const [xs, ys] = [0, 1].map(axis => body.flatMap(({ corners }) => corners.filter((_, i) => i % 2 === axis)));
    expect(Math.min(...ys)).toBeGreaterThan(-8);
    expect(Math.max(...ys)).toBeGreaterThan(height * 0.9);
    expect(Math.min(...xs)).toBeLessThan(0);
    expect(Math.max(...xs)).toBeLessThan(width * 1.5);
  });
});

/** Clips are shared, so some of these pieces are only there for some. */
const optional = ['cape', 'locks', 'plume', 'off', 'aura', 'smear', 'neck', 'head', 'body', 'root', 'shadow'];

it.each(Object.entries<Puppet>({ ...members, ...projectiles, ...bursts }))('the clips of %s move pieces that it has', (_, puppet) => {
  const names = puppet.pieces().map(piece => piece.name);
  const moved = Object.values(puppet.clips).flatMap(clip => Object.keys(clip.tracks).flatMap(track => track.split(' ')));
  const missing = moved.map(target => target.split('.')[0]).filter(name => !names.includes(name) && !optional.includes(name));
  expect([...new Set(missing)]).toEqual([]);
});
