import type { HeroData } from '../HeroData';

export type HeroOrder = (a: HeroData, b: HeroData) => number;

/** Higher first, true before false; the first key that differs decides. */
const descending =
  (...keys: ((hero: HeroData) => number | boolean)[]): HeroOrder =>
  (a, b) => {
    for (const key of keys) if (key(a) !== key(b)) return Number(key(b)) - Number(key(a));
    return 0;
  };

export const byPower = descending(hero => hero.PowerVal);
export const linedUpFirst = descending(hero => hero.IsSelected);
export const asInCollection = descending(
  hero => hero.IsOwn,
  hero => hero.checkUpgradeAble(),
  hero => hero.Quality,
  hero => hero.PowerVal,
);
export const asAssistants = descending(
  hero => !hero.IsSelected,
  hero => hero.ToAssistHeroID !== 0,
  hero => hero.Quality,
  hero => hero.Level,
  hero => -hero.UnitID,
);
