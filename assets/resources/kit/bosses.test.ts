/*
 * Checks how the boss's health bars play back hits, by advancing `update` by hand instead of
 * waiting for real frames. Every test starts with three bars of 100 and compares the places where
 * the front bar pauses.
 */
import { expect, it } from 'vitest';
import { bossHealth } from './bosses';
import { openKitStage } from './stage.testing';

const FRAME = 1 / 120;

function threeBars() {
  const health = bossHealth(600);
  openKitStage().add(health.node);
  health.show([100, 100, 100]);
  const look = (): string =>
    `${health.hpBarCountText.node.active ? health.hpBarCountText.string : 'last'} ${Math.round(100 * health.fastProgressBar.progress)}`;
  /** The positions at which the front bar comes to rest, in order. */
  function restPositions(): string[] {
    const looks = Array.from({ length: 300 }, () => {
      health.update(FRAME);
      return look();
    });
    // A look counts as rest if it is the same two frames later. The last two frames have nothing
    // to compare with and drop out, and the set removes repeats but keeps the order.
    return [...new Set(looks.filter((one, i) => one === looks[i + 2]))];
  }
  return { health, restPositions };
}

it('drains each bar that a hit crosses, and gives the last one a trail of its own colour', () => {
  const { health, restPositions } = threeBars();
  health.addHit(50, 250);
  expect(restPositions()).toEqual(['x3 0', 'x2 100', 'x2 0', 'last 100', 'last 50']);
  const { fastProgressBar: front, slowProgressBar: trail, barBg } = health;
  expect([trail.progress, trail.bar.colour, trail.node.opacity, barBg.node.active]).toEqual([0.5, front.bar.colour, 128, false]);
});

it('drops the oldest of four hits that wait', () => {
  const { health, restPositions } = threeBars();
  // The first of these five hits plays at once and four wait. The one from 10 to 20 is dropped, so
  // the bar goes from 90 straight to 70.
  for (let damage = 0; damage < 50; damage += 10) health.addHit(damage, damage + 10);
  expect(restPositions()).toEqual(['x3 90', 'x3 70', 'x3 60', 'x3 50']);
});
