/*
 * Lists the trees, rocks, animals and plants of the map as members. Three small helpers fix the
 * clips and the box for their kind, so that an entry there gives little more than colours; the two
 * animals call `beast` directly and move by the hound's clips.
 */
import { boar } from '../beasts/boar';
import { sheep } from '../beasts/sheep';
import { houndClips } from '../clips/hound';
import { plantClips, treeClips, veinClips } from '../clips/nature';
import { beast, type Member } from '../member';
import type { Piece } from '../puppet';
import { bush, flowers, mushrooms, wheat } from './plants';
import { rocks } from './rocks';
import { broadleaf, conifer } from './trees';

/**
 * Without `ore` the rocks have no gems. Plain stone has the scale 0.9 * 1.3 = 1.17, which makes
 * its box about 93.6 by 65.5.
 */
const vein = (stone: string, ore?: string, scale = 1): Member => beast(() => rocks(stone, ore), veinClips, 80, 56, scale * 1.3);
const plant = (pieces: () => readonly Piece[], width: number, height: number): Member => beast(pieces, plantClips, width, height);
/**
 * The 1.6 belongs together with the 1 / 1.6 by which `broadleaf` shrinks its foliage: change one
 * without the other and the leaves no longer match the woods.
 */
const tree = (pieces: () => readonly Piece[], scale = 1): Member => beast(pieces, treeClips, 70, 106, scale * 1.6);

export const nature = {
  oak: tree(() => broadleaf('#8cc83c', '#d8903c')),
  apple: tree(() => broadleaf('#6ab04a', '#e2493b')),
  autumn: tree(() => broadleaf('#e0892c')),
  blossom: tree(() => broadleaf('#f2a0c0')),
  pine: tree(() => conifer('#5cb454')),
  fir: tree(() => conifer('#2f7d52'), 1.08),
  snowfir: tree(() => conifer('#b8d8e0'), 1.04),
  stone: vein('#9a978f', undefined, 0.9),
  iron: vein('#9a978f', '#58b0f8'),
  gold: vein('#9a978f', '#ffc53a'),
  ruby: vein('#8f8078', '#f0503c'),
  crystal: vein('#8b8fa6', '#b765f0'),
  sheep: beast(() => sheep('#fff6e6', '#4a3a48'), houndClips, 70, 60, 0.95),
  boar: beast(() => boar('#8a5a40', '#d8907a'), houndClips, 70, 56),
  bush: plant(() => bush('#58a548', '#e2493b'), 58, 34),
  shrub: plant(() => bush('#3f8a4a'), 58, 34),
  flowers: plant(() => flowers(['#ffffff', '#ffe05a', '#f79ac0']), 44, 24),
  violets: plant(() => flowers(['#b48af2', '#ffffff', '#8fc4ff']), 44, 24),
  mushrooms: plant(() => mushrooms('#d8402f'), 48, 30),
  wheat: plant(wheat, 52, 44),
} satisfies Record<string, Member>;
