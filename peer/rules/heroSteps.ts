/** What a hero's next level, star and awakening need and bring. Clients show these records, and the handlers hold requests to them. */
import * as formulas from '#content/formulas';
import { clips, currency } from '#content/heroes/growth';
import { pb } from '#protocol/pb';
import { rows } from '../tables';
import { worldHero } from './strength';
import type { Hero } from './Team';

const { PROP_ID, ATTR_TYPE } = pb;

/**
 * How far a hero may rise before the next break. At the top of that range the break's costs stand in for the next step's: clients light
 * their dots and guide to what is lacking by a step's costs.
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
    // The clips are named even when none are due: the hero's card shows their stock by this entry.
    UpgradeCost: [
      ...(breakCosts ?? [currency(PROP_ID.PROP_ID_MEAT, formulas.meatForLevelUp(level))]),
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
    currency(PROP_ID.PROP_ID_STAR_STONE, formulas.stonesForStar(star + 1)),
  ];
  return {
    ...range,
    UpgradeCost: breakCosts ?? costs.filter(cost => cost.Value),
    // No level is ever enough at the top, or the client would call the hero ready for a star.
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
    currency(PROP_ID.PROP_ID_AWAKE_STONE, formulas.stonesForAwakening(next)),
    currency(PROP_ID.PROP_ID_COIN, formulas.coinForAwakening(next)),
  ];
  return { IsMax, AwakeLevel: awake, UpgradeCost: IsMax ? [] : costs, StarLimit: IsMax ? 0 : formulas.starsForAwakening(next) };
}

/** What the hero gives to the one it assists. */
export function lentBy({ id, level, star }: Hero) {
  const { attack, hp } = formulas.heroStrength(worldHero(id), level, star);
  return [
    { AttrType: ATTR_TYPE.ATTR_TYPE_ATK_VALUE, Value: Math.round(attack * formulas.assistShare) },
    { AttrType: ATTR_TYPE.ATTR_TYPE_HP_VALUE, Value: Math.round(hp * formulas.assistShare) },
    { AttrType: ATTR_TYPE.ATTR_TYPE_DMG_INCR_RATE, Value: 20 * star },
  ];
}
