/*
 * Gives HeroGrowthTab the star-specific state, talents, texts and requests, in the same shape as
 * the level tab. Attack and health appear as percentages from the row in NextStartConfig, with the
 * gain beside them. An update redraws these attributes, while the effect on the info panel is
 * played by requestStep itself.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { Talent } from '#heroes/team/model/talents';
import type { HeroUpdate } from '#heroes/team/TeamGrowth';
import { TeamModule } from '#heroes/team/TeamModule';
import type { AtkHpTexts } from '#heroes/team/widgets/HeroAtkHpView';
import { pb } from '#protocol/pb';
import { type Growth, HeroGrowthTab } from './HeroGrowthTab';

const percent = (rate: number): string => AttributeUtility.getAttrValueIntText(pb.ATTR_TYPE.ATTR_TYPE_ATK_PERCENT, rate);
/**
 * A gain of 0 gives an empty text, so that no "+" stands beside an attribute that doesn't grow.
 */
const gainText = (rate: number): string => (rate > 0 ? `+${percent(rate)}` : '');

/** The star tab of a hero's window. */
export class HeroUpgradeStarView extends HeroGrowthTab {
  protected readonly shortTrigger = pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_STAR_UP_RESOURCE_NOT_ENOUGH;

  protected override onUpdateUIHandle(update: HeroUpdate): void {
    super.onUpdateUIHandle(update);
    this.atkHpView.setData(this.heroData, this.createAtkHpData());
  }

  /**
   * A star requires a hero level, just as a level can require stars. With a LevelLimit of 30, a
   * hero of level 29 gets the hint that names 30, and one of level 30 gets an empty string.
   */
  protected growth(): Growth {
    const hero = this.heroData;
    const { IsMax, LevelLimit } = hero.NextStartConfig;
    return {
      isMax: IsMax,
      lacking: hero.Level < LevelLimit ? Formatter.formatText(languages.hero_upgrade_star_level_not_enough, LevelLimit) : '',
      canStep: hero.checkUpgradeStarAble(),
      stepCosts: hero.getStarUpgradeConsume(),
      isBreakDue: hero.isMeetStarBreakCondition(),
      teamAllowsBreak: hero.checkStarIsMeetTeamCondition(),
      canBreak: hero.checkStarBreakAble(),
      breakCosts: hero.getStarBreakConsume(),
    };
  }
  protected talents(): readonly Talent[] {
    return TeamModule.Instance.getStarTalentByHeroData(this.heroData);
  }
  protected breakTitle(isDue: boolean): string {
    return isDue ? languages.hero_star_break_attr_title_lock : languages.hero_star_break_attr_title_unlock;
  }
  /**
   * For a hero without stars, Star && rate yields 0 whatever the row holds, so both values are
   * shown as zero percent. From one star on it yields the row's rate.
   */
  protected createAtkHpData(): AtkHpTexts {
    const { Star, NextStartConfig: next } = this.heroData;
    return {
      atk: percent(Star && next.AtkTHPercent),
      hp: percent(Star && next.HpTHPercent),
      atkExt: gainText(next.DeltaAtkTHPercent),
      hpExt: gainText(next.DeltaHpTHPercent),
    };
  }
  /**
   * The tab may have been destroyed while the request ran, so the info panel is touched only if
   * the tab is still valid. The caller gets the result either way.
   */
  protected async requestStep(): Promise<boolean> {
    const hasGrown = await TeamModule.Instance.upgradeHeroStar(this.heroData);
    if (hasGrown && this.isValid) this.heroInfoView.upgradeEffect();
    return hasGrown;
  }
  protected requestBreak(): Promise<boolean> {
    return TeamModule.Instance.doHeroStarBreak(this.heroData);
  }
  protected onGoBtnClickHandle(): void {
    this.parent.onJumpUpgradeLevelHandle();
  }
}
