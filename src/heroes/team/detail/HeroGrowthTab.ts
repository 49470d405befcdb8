import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Utility } from '#framework/util/Utility';
import { type Costs, type HeroData, isShort } from '#heroes/team/HeroData';
import type { Talent } from '#heroes/team/model/talents';
import type { HeroUpdate } from '#heroes/team/TeamGrowth';
import { TeamModule } from '#heroes/team/TeamModule';
import type { AtkHpTexts, HeroAtkHpView } from '#heroes/team/widgets/HeroAtkHpView';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { pb } from '#protocol/pb';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { VirtualListView } from '#ui/widgets/lists/VirtualListView';
import type { HeroDetailView, HeroPage } from './HeroDetailView';
import type { HeroInfoView } from './HeroInfoView';
import { goRecruit, handleShortfall } from './shortfall';

/** A hero's progress in levels or in stars. */
export interface Growth {
  /** True at the last level or star before the next break. */
  isMax: boolean;
  /** The missing condition, as a text for the player; empty if there is none. */
  lacking: string;
  canStep: boolean;
  stepCosts: Costs;
  isBreakDue: boolean;
  teamAllowsBreak: boolean;
  canBreak: boolean;
  breakCosts: Costs;
}

/** Number of unlocked talents that stay visible above the next one. */
const VISIBLE_UNLOCKED_TALENTS = 2;

/** Base of the tabs for levels and for stars. Shows the talents, the costs, and either the upgrade button or the break button. */
export abstract class HeroGrowthTab extends BaseComponent implements HeroPage {
  atkHpView!: Part<HeroAtkHpView>;
  attrListView!: Part<VirtualListView<Talent | string>>;
  costNode!: Part<Node>;
  upgradeProps!: Part<RewardStrip>;
  upgradeBtn!: Part<BaseButton>;
  breakBtn!: Part<BaseButton>;
  /** Leads to the recruitment hall, for a hero whom the player doesn't have. */
  getBtn!: Part<BaseButton>;
  /** Leads to the tab on which the missing condition can be met. */
  goBtn!: Part<BaseButton>;
  goTips!: Part<Label>;
  maxLevelTips!: Part<Label>;
  protected heroData!: HeroData;
  protected heroInfoView!: HeroInfoView;
  protected parent!: HeroDetailView;
  private readonly guard = new PressGuard();

  protected abstract readonly shortTrigger: pb.ACT_MANUAL_TRIGGER_EVENT;
  protected abstract growth(): Growth;
  protected abstract talents(): readonly Talent[];
  protected abstract breakTitle(isDue: boolean): string;
  protected abstract createAtkHpData(): AtkHpTexts;
  protected abstract requestStep(): Promise<boolean>;
  protected abstract requestBreak(): Promise<boolean>;
  protected abstract onGoBtnClickHandle(): void;
  /** The reason why no upgrade is possible, whatever the player can pay; empty if there is none. */
  protected refusal(): string {
    return this.growth().lacking;
  }

  readonly onClickUpgrade = onePress(async () => {
    if (!this.heroData.IsOwn) return goRecruit();
    const refusal = this.refusal();
    if (refusal) return tell(refusal);
    if (!this.growth().canStep) return this.commonUnAbleHandler();
    await this.celebrate(this.requestStep());
    return GameUIManager.Instance.getShowingView(ViewForms.HeroManagementView)?.onShow({ defaultIndex: 0 });
  }, this.guard);

  readonly onBreakBtnClick = onePress(() => {
    const { teamAllowsBreak, canBreak } = this.growth();
    if (!teamAllowsBreak) return this.parent.showGoToTeamLevelBreakConfirmView();
    return canBreak ? this.celebrate(this.requestBreak()) : this.commonUnAbleHandler();
  }, this.guard);

  override onLoad(): void {
    this.attrListView.setGetPrefabIndex(entry => (typeof entry === 'string' ? 1 : 0));
    this.upgradeBtn.addClick(() => void this.onClickUpgrade());
    this.breakBtn.addClick(() => void this.onBreakBtnClick());
    this.getBtn.addClick(() => void this.onGetBtnClickHandle());
    this.goBtn.addClick(() => this.onGoBtnClickHandle());
  }
  override onEnable(): void {
    this.addEvent(EventEnum.UPDATE_HERO_UI, update => this.heroData && this.onUpdateUIHandle(update ?? {}));
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, () => this.heroData && this.greyButtons(this.growth()));
    screen.on('resize', this.keepNextInSight, this);
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
    screen.off('resize', this.keepNextInSight, this);
    this.unschedule(this.glideToNext);
  }

  setData(hero: HeroData, info: HeroInfoView, host: HeroDetailView): void {
    this.heroData = hero;
    this.heroInfoView = info;
    this.parent = host;
    const growth = this.growth();
    this.showTalents(growth, true);
    this.updateBtn(growth);
    this.atkHpView.setData(hero, this.createAtkHpData());
  }
  protected onUpdateUIHandle({ upgradeLevel, upgradeStar, levelBreak, starBreak }: HeroUpdate): void {
    const growth = this.growth();
    const hasReachedBreak = (upgradeLevel || upgradeStar) && growth.isBreakDue && this.isBelowCap();
    this.showTalents(growth, !!(hasReachedBreak || levelBreak || starBreak));
    this.updateBtn(growth);
  }
  protected async onGetBtnClickHandle(): Promise<void> {
    await goRecruit();
  }
  protected isBelowCap(): boolean {
    return this.heroData.Level < TeamModule.Instance.Data.MaxHeroLevel;
  }

  protected updateBtn(growth: Growth): void {
    const { IsOwn } = this.heroData;
    const { isMax, lacking, isBreakDue, stepCosts, breakCosts } = growth;
    const isStepping = !isMax && IsOwn && !lacking;
    this.upgradeBtn.node.active = isStepping;
    this.breakBtn.node.active = isBreakDue;
    this.costNode.active = isStepping || isBreakDue;
    this.getBtn.node.active = !isMax && !IsOwn;
    this.goBtn.node.active = this.goTips.node.active = !isMax && IsOwn && !!lacking;
    this.goTips.string = lacking;
    this.maxLevelTips.node.active = isMax && !isBreakDue;
    this.upgradeProps.showCosts((isBreakDue ? breakCosts : stepCosts).filter(cost => cost.getPropCount() > 0));
    this.greyButtons(growth);
  }
  /** Greys the buttons that can't be used. They stay clickable, and then tell the player what is missing. */
  private greyButtons({ canStep, canBreak }: Growth): void {
    Utility.setNodeGray(this.upgradeBtn.node, !canStep);
    Utility.setNodeGray(this.breakBtn.node, !canBreak);
  }

  /**
   * Lists the talents. With `jump`, scrolls to the next one immediately. Otherwise waits a second, so that the player sees the new one
   * light up.
   */
  private showTalents({ isBreakDue }: Growth, jump: boolean): void {
    const talents = this.talents();
    const firstBeyond = talents.find(talent => talent.IsBreakTalent);
    const title = this.breakTitle(isBreakDue);
    const { offsetY } = this.attrListView;
    this.attrListView.setDataSource(talents.flatMap(talent => (talent === firstBeyond ? [title, talent] : [talent])));
    this.unschedule(this.glideToNext);
    if (jump) this.attrListView.scrollTo(this.getFirstLockIndex());
    else {
      this.attrListView.scrollToOffset(0, offsetY);
      this.scheduleOnce(this.glideToNext, 1);
    }
  }
  private readonly glideToNext = (): void => this.attrListView.scrollTo(this.getFirstLockIndex(), 0.3);
  /** Scrolls to the next talent after a short delay, when the list has its new height. */
  private keepNextInSight(): void {
    this.unschedule(this.glideToNext);
    this.scheduleOnce(this.glideToNext, 0.1);
  }
  private getFirstLockIndex(): number {
    const entries = this.attrListView.DataSource;
    const locked = entries.findIndex(entry => typeof entry !== 'string' && !entry.IsUnlock);
    return Math.max(0, (locked < 0 ? entries.length : locked) - VISIBLE_UNLOCKED_TALENTS);
  }

  private async celebrate(request: Promise<boolean>): Promise<void> {
    const token = this.getCancelToken();
    if ((await request) && !token.isCancellationRequested) AudioManager.Instance.playSoundWithPath(AudioNames.HERO_LEVEL_UP);
  }
  /** Shows the player where to get what the next upgrade lacks, even if the break button was pressed. */
  private commonUnAbleHandler(): Promise<void> {
    const short = this.growth().stepCosts.find(isShort);
    return handleShortfall(this.shortTrigger, () => short && CommonGetWayModule.Instance.showGetWayByBasePropData(short));
  }
}
