import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { services } from '#framework/services';
import type { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';

function hasHeroes(feature: pb.HERO_FEATURE, count: number, fits: (hero: HeroData) => boolean): boolean {
  return services.TeamModule.Data.getOwnHeroAry().filter(hero => hero.Feature === feature && fits(hero)).length >= count;
}

/** Checks nodes' conditions against the player's heroes of an element. */
export const ElementAwakeUtils = {
  /**
   * Whether enough heroes have reached `awakeLevel` and enough heroes have reached `skillLevel`; these may be different heroes. Always true
   * without a required level or number of awakened heroes, whatever the skills.
   */
  isElementAwakeMetCondition(feature: pb.HERO_FEATURE, awakeLevel = 0, heroCount = 0, skillLevel = 0, skillHeroCount = 0): boolean {
    if (awakeLevel <= 0 || heroCount <= 0) return true;
    return (
      hasHeroes(feature, heroCount, hero => hero.AwakeLevel >= awakeLevel) &&
      hasHeroes(feature, skillHeroCount, hero => (hero.getHeroElementAwakeData()?.getSkillAwakeLevel() ?? -1) >= skillLevel)
    );
  },
  /** Whether enough heroes have reached `elementLevel` in the awakening of their element. */
  isSkillAwakeMetCondtion(feature: pb.HERO_FEATURE, elementLevel = 0, heroCount = 0): boolean {
    return (
      elementLevel <= 0 ||
      hasHeroes(feature, heroCount, hero => (hero.getHeroElementAwakeData()?.getElementAwakeLevel() ?? 0) >= elementLevel)
    );
  },
  /** Whether enough heroes who can awaken the element have reached `awakeLevel`. */
  isBeyondFeatureAwakeLevel(feature: pb.HERO_FEATURE, awakeLevel: number, heroCount: number): boolean {
    return !!feature && hasHeroes(feature, heroCount, hero => hero.HeroConfig.ElementAwakeSwitch === 1 && hero.AwakeLevel >= awakeLevel);
  },
};

export const featureOfHero = (unitID: number): pb.HERO_FEATURE =>
  UnitConfigManager.Instance.getHeroConfig(unitID)?.FeatureType.at(0) ?? pb.HERO_FEATURE.HERO_FEATURE_INIT;
