import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { HeroData } from '../HeroData';

type Absent = null | undefined;
interface Condition {
  getConditionType(): pb.ATTR_COND_TYPE;
  getConditionValue(): number;
}

const { ATTR_COND_TYPE: C, FEATURE_UNLOCK_TYPE } = pb;

const conditionTests: Partial<Record<pb.ATTR_COND_TYPE, (hero: HeroData, value: number) => boolean>> = {
  [C.ATTR_COND_TYPE_HERO_UNIT_ID]: (hero, value) => hero.UnitID === value,
  [C.ATTR_COND_TYPE_HERO_STAR]: (hero, value) => hero.Star >= value,
  [C.ATTR_COND_TYPE_HERO_LEVEL]: (hero, value) => hero.Level >= value,
  [C.ATTR_COND_TYPE_HERO_QUALITY]: (hero, value) => hero.Quality >= value,
  [C.ATTR_COND_TYPE_HERO_AWAKE]: (hero, value) => hero.AwakeLevel >= value,
  [C.ATTR_COND_TYPE_HERO_ATTRIBUTE]: (hero, value) => hero.AttrType === value,
  [C.ATTR_COND_TYPE_POSITION]: (hero, value) => hero.Position === value,
  [C.ATTR_COND_TYPE_FEATURE]: (hero, value) => hero.Feature === value,
};

export const HeroUtils = {
  /** Whether the hero meets a condition. Conditions of an unknown type count as met. Without a hero, returns false. */
  isConditionEffect(type: pb.ATTR_COND_TYPE, value: number, hero: HeroData | Absent): boolean {
    return !!hero && (conditionTests[type]?.(hero, value) ?? true);
  },
  /** Whether the hero meets all conditions. Without a hero, returns true. */
  isAttrConditionsEffect(conditions: readonly (Condition | Absent)[] | Absent, hero: HeroData | Absent): boolean {
    if (!conditions || !hero) return true;
    return conditions.every(one => !one || HeroUtils.isConditionEffect(one.getConditionType(), one.getConditionValue(), hero));
  },
  /** Updates the red dot for assistants. There is one dot for all heroes, so it shows the state of the last one checked. */
  checkHeroAssistantDotCheck(hero: HeroData): void {
    const isFree = (other: HeroData) => other !== hero && other.HeroConfig.AssistSwitch > 0 && other.ToAssistHeroID <= 0;
    const isLit =
      services.FeatureUnlockModule.isFeatureUnlock(FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_HERO_ASSIST) &&
      hero.IsSelected &&
      hero.AssistHeroID <= 0 &&
      services.TeamModule.Data.OwnHeroAry.some(isFree);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_HERO_ASSIST, isLit ? 1 : 0);
  },
};
