/*
 * Fills in what HeroGrowthTab leaves open for levels: the state of the next step, the talents, the
 * texts and the requests. It adds the skill nodes and a second figure, which setData fills after
 * the base has taken the hero. Growth comes back through onUpdateUIHandle, which redraws the
 * skills and attributes and may play the effect on the info panel. The novice guide reaches the
 * same upgrade button through the last two methods.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { Talent } from '#heroes/team/model/talents';
import type { HeroUpdate } from '#heroes/team/TeamGrowth';
import { TeamModule } from '#heroes/team/TeamModule';
import { type AtkHpTexts, atkHpOf } from '#heroes/team/widgets/HeroAtkHpView';
import { starText } from '#heroes/team/widgets/heroTexts';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { HeroDetailView } from './HeroDetailView';
import { type Growth, HeroGrowthTab } from './HeroGrowthTab';
import type { HeroInfoView } from './HeroInfoView';
import { goRecruit } from './shortfall';
import type { HeroSkillNodeView } from './skillViews';

/**
 * Both novice methods share this test, so the node that is pointed out and the click that is
 * carried out belong to the same step.
 */
const isUpgradeStep = (point: NoviceStartPoint, step: number): boolean => point === NoviceStartPoint.NoviceUpgradeHero && step === 5;

/** The level tab of a hero's window, with the hero's skills. */
export class HeroUpgradeLevelView extends HeroGrowthTab implements NoviceTarget {
  skillNodes!: Part<readonly HeroSkillNodeView[]>;
  /** The figure beside the button. Hidden when the hero can't gain a level. */
  HeroNode!: Part<HeroFigure>;
  protected readonly shortTrigger = pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_HERO_LEVEL_UP_RESOURCE_NOT_ENOUGH;

  override setData(hero: HeroData, info: HeroInfoView, host: HeroDetailView): void {
    super.setData(hero, info, host);
    this.showSkills();
    void this.HeroNode.show(hero.UnitID);
  }
  /**
   * The effect depends on upgradeLevel in the update, not on the result of requestStep, so other
   * updates redraw the tab without playing it.
   */
  protected override onUpdateUIHandle(update: HeroUpdate): void {
    super.onUpdateUIHandle(update);
    this.showSkills();
    void this.atkHpView.onUpdateUIHandle(this.heroData, this.createAtkHpData());
    if (update.upgradeLevel) this.heroInfoView.upgradeEffect();
  }
  /**
   * The order matters. The figure copies the button's state as the base left it, and only then is
   * the button forced on while the maximum-level tips are shown. With the steps swapped, the
   * figure would appear there too.
   */
  protected override updateBtn(growth: Growth): void {
    super.updateBtn(growth);
    this.HeroNode.node.active = this.upgradeBtn.node.active;
    if (this.maxLevelTips.node.active) this.upgradeBtn.node.active = true;
  }
  private showSkills(): void {
    // The nodes count from 0 but the skills from 1, so the first node shows skill 1.
    for (const [i, skill] of this.skillNodes.entries()) skill.setUI(this.heroData, i + 1);
  }

  /**
   * An empty lacking means that the star requirement is met. With a StarLimit of 3, a hero of 2
   * stars gets the text that names 3 stars, and a hero of 3 stars gets an empty string.
   */
  protected growth(): Growth {
    const hero = this.heroData;
    const { IsMax, StarLimit } = hero.NextLevelConfig;
    return {
      isMax: IsMax,
      lacking: hero.Star < StarLimit ? Formatter.formatText(languages.hero_upgrade_reached_limit_star, starText(StarLimit)) : '',
      canStep: hero.checkUpgradeLevelAble(),
      stepCosts: hero.getLevelUpgradeConsume(),
      isBreakDue: hero.isMeetLevelBreakCondition(),
      teamAllowsBreak: hero.checkLevelIsMeetTeamCondition(),
      canBreak: hero.checkLevelBreakAble(),
      breakCosts: hero.getLevelBreakConsume(),
    };
  }
  /**
   * The base's reason wins. The cap text is used only if the base has none and the hero isn't
   * below the cap. It names the team's next useful level if there is one; a result of 0 or
   * undefined falls back to the plain maximum-level text.
   */
  protected override refusal(): string {
    const next = TeamModule.Instance.Data.getNextCanUpgradeTeamLevel();
    const capText = next ? Formatter.formatText(languages.hero_upgrade_reached_max_tips, next) : languages.common_max_level;
    return super.refusal() || (this.isBelowCap() ? '' : capText);
  }
  protected talents(): readonly Talent[] {
    return TeamModule.Instance.getTalentByHeroData(this.heroData);
  }
  protected breakTitle(isDue: boolean): string {
    return isDue ? languages.hero_level_break_attr_title_lock : languages.hero_level_break_attr_title_unlock;
  }
  protected createAtkHpData(): AtkHpTexts {
    const { DeltaAtk, DeltaHp } = this.heroData.NextLevelConfig;
    return { ...atkHpOf(this.heroData), atkExt: `+${DeltaAtk}`, hpExt: `+${DeltaHp}` };
  }
  protected requestStep(): Promise<boolean> {
    return TeamModule.Instance.upgradeHero(this.heroData);
  }
  protected requestBreak(): Promise<boolean> {
    return TeamModule.Instance.doHeroLevelBreak(this.heroData);
  }
  /**
   * What can be lacking on this tab is stars, so the button leads to the star tab, whose own
   * button leads back here.
   */
  protected onGoBtnClickHandle(): void {
    this.parent.onJumpUpgradeStarHandle();
  }
  /**
   * The removal events go out only once the hall has opened, so a refused or failed jump leaves
   * the hero windows in place.
   */
  protected override async onGetBtnClickHandle(): Promise<void> {
    if (!(await goRecruit())) return;
    EventManager.Instance.emit(EventEnum.REMOVE_HERO_DETAIL_VIEW);
    EventManager.Instance.emit(EventEnum.REMOVE_HERO_MANAGER_VIEW);
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return isUpgradeStep(point, step) ? this.upgradeBtn.node : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    if (isUpgradeStep(point, step)) await this.onClickUpgrade();
  }
}
