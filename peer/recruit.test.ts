/*
 * Deals a large number of cards from the ordinary and the rate-up pool, and compares the share of
 * each group of heroes with the odds in the help texts.
 */
import { expect, it } from 'vitest';
import { rateUp } from '#content/recruit/pools';
import texts from '#content/recruit/texts';
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';
import { RecruitPool } from './rules/RecruitPool';

const CARDS = 100_000;
/** The number of the help's row for the heroes whose rate is up. */
const FEATURED = 7;

it.each(['pub_recruit_hero_rate_', 'pub_up_help_hero_rate_'])('deals heroes by the published odds (%s)', async family => {
  const { player } = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }));
  const isRateUp = family.includes('_up_');
  const run = player.activities.get({ ActivityType: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP });
  // Schedule 0 stands for the ordinary pool; the other belongs to the running rate-up activity.
  const pool = new RecruitPool(player, isRateUp ? run.ScheduleID : 0);
  const counts = new Map<string, number>();
  for (let dealt = 0; dealt < CARDS; dealt += pool.board.cards.length) {
    pool.deal();
    for (const { id } of pool.board.cards) {
      const { quality } = Object.values<WorldHero>(heroes).find(hero => hero.id === id)!;
      // In the rate-up family a featured hero counts for the featured row instead of the row of
      // its quality, so no card is counted twice.
      const row = `${family}${isRateUp && rateUp.heroes.some(hero => hero.id === id) ? FEATURED : quality}`;
      counts.set(row, (counts.get(row) ?? 0) + 1);
    }
  }
  const published = Object.entries<string>(texts).filter(([key]) => key.startsWith(family));
  for (const [key, rate] of published) {
    // In percentage points: 2,000 cards of 100,000 are 2, which may differ from the text by less
    // than 0.5. A row without cards counts as 0.
    const difference = (100 * (counts.get(key) ?? 0)) / CARDS - Number.parseFloat(rate);
    expect(Math.abs(difference), key).toBeLessThan(0.5);
  }
});
