/** Requirements and effects of a hero's next level, star and awakening. Clients show them, and the handlers check requests against them. */

import * as formulas from '#content/formulas';
import { clips, item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import { rows } from '../tables';
import { worldHero } from './strength';
import type { Hero } from './Team';

const { PROP_ID, ATTR_TYPE } = pb;

/**
 * Returns how far a hero can rise before the next break. At that point, the break's costs replace those of the next step, because clients
 * derive red dots and missing items from the step's costs.
 */
function rangeOf(table: 'HeroLevelBreak' | 'HeroStarBreak', id: number, made: number, reached: number) {
  const breaks = rows(table).filter(one => one.HeroUnitID === id);
  const top = breaks[made]?.BreakRange?.Min ?? breaks.at(-1)?.BreakRange?.Max ?? Infinity;
  const IsMax = reached >= top;
  return { IsMax, BreakLimit: breaks.length, breakCosts: IsMax ? breaks[made]?.BreakCosts : undefined };
}

export function nextLevel({ id, level, levelBreaks }: Hero) {
  const { breakCosts, ...range } = rangeOf('HeroLevelBreak', id, levelBreaks, level);
  return {
    ...range,
    // Include the fragments even if none are needed, since the hero's card shows their number.
    UpgradeCost: [
      ...(breakCosts ?? [item(PROP_ID.PROP_ID_MEAT, formulas.meatForLevelUp(level))]),
      clips(worldHero(id), formulas.heroItemsForLevelUp(level)),
    ],
    StarLimit: formulas.starsForLevelUp(level),
  };
}

export function nextStar({ id, star, starBreaks }: Hero) {
  const { starRate } = formulas;
  const { breakCosts, ...range } = rangeOf('HeroStarBreak', id, starBreaks, star);
  const gain = range.IsMax ? 0 : starRate;
  const costs = [
    clips(worldHero(id), formulas.heroItemsForStar(star + 1)),
    item(PROP_ID.PROP_ID_STAR_STONE, formulas.stonesForStar(star + 1)),
  ];
  return {
    ...range,
    UpgradeCost: breakCosts ?? costs.filter(cost => cost.Value),
    // At the last star before a break, the level limit can't be reached. Otherwise the client would offer another star.
    LevelLimit: range.IsMax ? rows('TeamLevel').length * 2 : formulas.levelForStar(star + 1),
    AtkTHPercent: star * starRate,
    HpTHPercent: star * starRate,
    DeltaAtkTHPercent: gain,
    DeltaHpTHPercent: gain,
  };
}

export function nextAwakening({ id, awake }: Hero) {
  const next = awake + 1;
  const IsMax = !rows('HeroAwakeTalent').some(talent => talent.UnitID === id && talent.AwakeLevel === next);
  const costs = [
    item(PROP_ID.PROP_ID_AWAKE_STONE, formulas.stonesForAwakening(next)),
    item(PROP_ID.PROP_ID_COIN, formulas.coinForAwakening(next)),
  ];
  return { IsMax, AwakeLevel: awake, UpgradeCost: IsMax ? [] : costs, StarLimit: IsMax ? 0 : formulas.starsForAwakening(next) };
}

/** Attributes that an assistant gives to the assisted hero. */
export function attributesLentBy({ id, level, star }: Hero) {
  const { attack, hp } = formulas.heroStrength(worldHero(id), level, star);
  return [
    { AttrType: ATTR_TYPE.ATTR_TYPE_ATK_VALUE, Value: Math.round(attack * formulas.assistShare) },
    { AttrType: ATTR_TYPE.ATTR_TYPE_HP_VALUE, Value: Math.round(hp * formulas.assistShare) },
    { AttrType: ATTR_TYPE.ATTR_TYPE_DMG_INCR_RATE, Value: 20 * star },
  ];
}
