/*
 * Builds orders for lists of heroes, each from one or more keys.
 */
import { rankedBy } from '#framework/util/rankedBy';
import type { HeroData } from '../HeroData';

export const byPower = rankedBy<HeroData>(hero => hero.PowerVal);
export const linedUpFirst = rankedBy<HeroData>(hero => hero.IsSelected);
export const collectionOrder = rankedBy<HeroData>(
  hero => hero.IsOwn,
  hero => hero.checkUpgradeAble(),
  hero => hero.Quality,
  hero => hero.PowerVal,
);
/**
 * Negating `IsSelected` and `UnitID` turns these two keys round, against the direction of the
 * plain ones.
 */
export const assistantOrder = rankedBy<HeroData>(
  hero => !hero.IsSelected,
  hero => hero.ToAssistHeroID !== 0,
  hero => hero.Quality,
  hero => hero.Level,
  hero => -hero.UnitID,
);
