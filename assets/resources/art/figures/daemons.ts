/*
 * Pairs the pieces of each beast with its colours, a set of clips and a scale, and lists the
 * results in a fixed order. Place in the list is the key: picture 8, the dragon, sits at index 7,
 * so an insertion renumbers whatever follows. Pieces are wrapped in functions and built only on
 * demand. Some beasts borrow clips: the sheep moves as a hound, the ghost as a bat, the treant as
 * a golem.
 */
import { bat } from './beasts/bat';
import { dragon } from './beasts/dragon';
import { ghost } from './beasts/ghost';
import { hound } from './beasts/hound';
import { serpent } from './beasts/serpent';
import { sheep } from './beasts/sheep';
import { slime } from './beasts/slime';
import { treant } from './beasts/treant';
import { batClips } from './clips/bat';
import { serpentClips } from './clips/crawlers';
import { dragonClips } from './clips/dragon';
import { golemClips } from './clips/golem';
import { houndClips } from './clips/hound';
import { slimeClips } from './clips/slime';
import type { Member } from './member';
import type { Clips, Piece } from './puppet';

/**
 * Scales differ, from 0.32 to 1.3, while this side stays the same for every figure.
 */
export const DAEMON_BOX = 90;

/** A daemon. All of them have a box of the same size, so that one sprite can show any of them. */
const daemon = (pieces: () => readonly Piece[], clips: Clips, scale: number): Member => ({
  pieces,
  clips,
  scale,
  width: DAEMON_BOX,
  height: DAEMON_BOX,
});

/** The daemons by picture number, which starts at 1. */
export const daemonFigures: readonly Member[] = [
  daemon(() => slime('#7fe0f0'), slimeClips, 1.3),
  daemon(() => sheep('#fff0f8', '#8a7ab8'), houndClips, 1.2),
  daemon(() => bat('#f08a5c', '#a8488a'), batClips, 1),
  daemon(() => treant('#a5703c', '#ffa8cc', '#fff07a'), golemClips, 0.76),
  daemon(() => hound('#f0772c', '#fff2d8', '#5fe8e0'), houndClips, 1.2),
  daemon(() => ghost('#fff3c4', '#ff9a2c'), batClips, 1),
  daemon(() => serpent('#2f9fe0', '#e4fbff'), serpentClips, 1.1),
  daemon(() => dragon({ hide: '#f0b42c', belly: '#fff3d0', web: '#f0683c', horn: '#fffaf0', eyes: '#4fd6e8' }), dragonClips, 0.32),
];
