import { boar } from '../beasts/boar';
import { sheep } from '../beasts/sheep';
import { houndClips } from '../clips/hound';
import { treeClips, veinClips } from '../clips/tree';
import { beast, type Member } from '../member';
import type { Piece } from '../puppet';
import { bush, flowers, mushrooms, wheat } from './plants';
import { rocks } from './rocks';
import { broadleaf, conifer } from './trees';

const still = (pieces: () => readonly Piece[], width: number, height: number, scale = 1): Member =>
  beast(pieces, veinClips, width, height, scale);
const tree = (pieces: () => readonly Piece[], scale = 1): Member => beast(pieces, treeClips, 70, 106, scale);

export const nature = {
  oak: tree(() => broadleaf('#5faa46')),
  apple: tree(() => broadleaf('#6ab04a', '#e2493b')),
  autumn: tree(() => broadleaf('#e0892c')),
  blossom: tree(() => broadleaf('#f2a0c0')),
  pine: tree(() => conifer('#4b9a4e')),
  fir: tree(() => conifer('#2f7d52'), 1.08),
  snowfir: tree(() => conifer('#b8d8e0'), 1.04),
  stone: still(() => rocks('#9a978f'), 80, 56, 0.9),
  iron: still(() => rocks('#9a978f', '#7fb0e0'), 80, 56),
  gold: still(() => rocks('#9a978f', '#ffc53a'), 80, 56),
  ruby: still(() => rocks('#8f8078', '#f0503c'), 80, 56),
  crystal: still(() => rocks('#8b8fa6', '#b765f0'), 80, 56),
  sheep: beast(() => sheep('#fff6e6', '#4a3a48'), houndClips, 70, 60, 0.95),
  boar: beast(() => boar('#8a5a40', '#d8907a'), houndClips, 70, 56),
  bush: still(() => bush('#58a548', '#e2493b'), 58, 34),
  shrub: still(() => bush('#3f8a4a'), 58, 34),
  flowers: still(() => flowers(['#ffffff', '#ffe05a', '#f79ac0']), 44, 24),
  violets: still(() => flowers(['#b48af2', '#ffffff', '#8fc4ff']), 44, 24),
  mushrooms: still(() => mushrooms('#d8402f'), 48, 30),
  wheat: still(wheat, 52, 44),
} satisfies Record<string, Member>;
