import { table } from '#content/table';
import { everyHero, talent } from '../growth';

/** Numbers of stars that unlock a talent. */
const stars = [1, 2, 3, 5, 6, 8, 10, 12, 15];

export default table(
  'HeroStarTalent',
  everyHero.flatMap(hero => stars.map((Star, n) => ({ ...talent(hero, n + 1, Math.ceil(Star / 5)), Star }))),
  { texts: { LanguageKey: 'hero_star_desc_' } },
);
