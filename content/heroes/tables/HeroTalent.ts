/*
 * Gives each hero twelve talents by level. Every four talents the multiplier rises, so the fifth,
 * at level 30, counts double.
 */
import { table } from '#content/table';
import { everyHero, talent } from '../growth';

/** Hero levels that unlock a talent. */
const levels = [4, 8, 15, 22, 30, 36, 42, 50, 60, 75, 85, 100];

export default table(
  'HeroTalent',
  everyHero.flatMap(hero => levels.map((Level, n) => ({ ...talent(hero, n, 1 + Math.floor(n / 4)), Level }))),
  { texts: { LanguageKey: 'hero_level_desc_' } },
);
