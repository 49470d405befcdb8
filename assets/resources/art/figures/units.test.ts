/*
 * Checks the figures against their own data: that clips move existing pieces, and that a rescued
 * hero looks the same under both kinds of unit.
 */
import { expect, it } from 'vitest';
import { fallenHeroes } from '#content/world';
import { members } from './cast';
import type { Puppet } from './puppet';
import { unitPuppet } from './units';

/** Pieces that only some figures have. Figures share clips, so a clip may move a piece that isn't there. */
const optional = [
  'cape',
  'locks',
  'plume',
  'off',
  'aura',
  'smear',
  'neck',
  'head',
  'body',
  'root',
  'shadow',
  'nearArm',
  'farArm',
  'glory',
  'bloom',
  'nearWing',
  'farWing',
  'string',
];

it.each(Object.entries<Puppet>(members))('the clips of %s move pieces that it has', (_, puppet) => {
  const names = puppet.pieces().map(piece => piece.name);
  const moved = Object.values(puppet.clips).flatMap(clip => Object.keys(clip.tracks).flatMap(track => track.split(' ')));
  // A target such as "cape.r" counts by its part before the dot. Names in `optional` pass for
  // every figure, so a wrong use of those isn't noticed.
  const missing = moved.map(target => target.split('.')[0]).filter(name => !names.includes(name) && !optional.includes(name));
  expect([...new Set(missing)]).toEqual([]);
});

it('gives a hero who is to be rescued his own face among the monsters', () => {
  // `toBe` asks for the very same puppet, not an equal one.
  for (const { hero } of Object.values(fallenHeroes)) expect(unitPuppet('Monster', hero.id)).toBe(unitPuppet('Hero', hero.id));
});
