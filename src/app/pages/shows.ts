/*
 * Offers two pages that replay effects in a loop on an otherwise empty canvas. Each page has a
 * factory, which `play` calls only when the page is opened; it lays the players out over a
 * backdrop and restarts them all together. Every player must therefore know the animations "first"
 * and "next".
 */
import '#art/folders/all';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { edges, node, wrap } from '#kit/node';
import { backdrop, banner, prop } from '#kit/scenes';
import { label } from '#kit/show';
import { chestShow, eggShow, revealShow, unlockShow } from '#resources/Common/shows/openings';
import { resultShow } from '#resources/Common/shows/result';
import { curtainShow, versusShow, wheelShow } from '#resources/Common/shows/stages';
import { openEmptyCanvas } from './scene';

const prizes = ['coins', 'gems', 'egg', 'gifts', 'potion', 'scroll', 'ticket', 'crystal'] as const;

/** Small effects. Each plays "first" once, then repeats "next". */
const small = (): SkeletonPlayer[] => [
  resultShow({}, m => ({ first: m.win, next: m.winIdle })),
  chestShow(5, {}, m => ({ first: m.open(), next: m.opened() })),
  eggShow(4, {}, m => ({ first: m.open(), next: m.opened() })),
  revealShow(prop('trophy', 200), 6, { w: 380, h: 300 }, m => ({ first: m.appear(), next: m.idle() })),
  unlockShow({}, m => ({ first: m.unlock, next: m.opened })),
  resultShow({ h: 260 }, m => ({ first: m.lose, next: m.loseIdle })),
];
const large = (): SkeletonPlayer[] => [
  versusShow(banner('heroes', { w: 600, title: '我方' }), label('对手', { look: 'gold', size: 60 }), {}, m => ({
    first: m.appear,
    next: m.idle,
  })),
  wheelShow(
    prizes.map(name => prop(name, 56)),
    { w: 520 },
    m => ({ first: m.won, next: m.idle }),
  ),
  curtainShow({}, m => ({ first: m.change, next: { duration: 1 } })),
];

function play(make: () => SkeletonPlayer[]): void {
  const players = make();
  openEmptyCanvas().add(node({ pin: edges }, [backdrop('goddess'), wrap({ pin: edges, pad: [30, 0] }, players)]));
  const begin = (): void => {
    for (const player of players) {
      // Replaces the looping "next" of the previous round, which wouldn't end by itself.
      player.setAnimation(0, 'first');
      player.addAnimation(0, 'next', true);
    }
  };
  begin();
  // One player's timer restarts all of them, which keeps them in step. A "first" longer than 2.4
  // seconds would be cut off.
  players[0].schedule(begin, 2.4);
}

export const shows = { shows: () => play(small), stages: () => play(large) };
