/*
 * Shows one hero's awakening stage with the gains and costs of the next level, and sends the
 * request to awaken. Opening the window and turning the pager both end in initUI(false), which
 * redraws from heroData; the pager fetches the hero first, and a newer turn cancels an older one.
 * A press on the button doesn't redraw anything itself: the redraw comes with
 * HERO_UPGRADE_AWAKENING, which runs initUI(true) and so adds the animations. onLoad has to run
 * before onShow, because initUI fills the cost lines made there.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { Latest } from '#framework/async/Latest';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { handleShortfall } from '#heroes/team/detail/shortfall';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroPager } from '#heroes/team/widgets/HeroPager';
import { starText } from '#heroes/team/widgets/heroTexts';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { type AwakeningGain, awakeLevelText, nextGains, stageOf } from './awakening';
import type { AwakeningLevelNode, AwakeningSkillNode } from './awakeningRows';

/**
 * Declaration merging adds the class to the Views interface for the type checker; it registers
 * nothing at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroAwakeningDetailView: HeroAwakeningDetailView;
  }
}

/** The window in which a hero is awakened. */
export class HeroAwakeningDetailView extends BaseUIComponent {
  pager!: Part<HeroPager>;
  figure!: Part<HeroFigure>;
  levelNode!: Part<readonly AwakeningLevelNode[]>;
  powerTxt!: Part<Label>;
  tipsTxt!: Part<Label>;
  maxTipsTxt!: Part<Label>;
  awakeningSkillNode!: Part<AwakeningSkillNode>;
  attrListView!: Part<CommonListView<AwakeningGain>>;
  costItemContainer!: Part<Node>;
  costItemPrefab!: Part<RowTemplate>;
  awakeingBtn!: Part<BaseButton>;
  private heroData!: HeroData;
  private closeCallBack: (() => void) | undefined;
  private costLines!: ReusedRows<CommonCostItem>;
  private readonly switches = new Latest(this);

  override onLoad(): void {
    this.costLines = new ReusedRows(this.costItemContainer, this.costItemPrefab, CommonCostItem);
    this.pager.onTurn = hero => void this.switchHero(hero);
    this.awakeingBtn.addClick(onePress(() => this.onAwakeingBtnClickHandle()));
    this.addEvent(EventEnum.HERO_UPGRADE_AWAKENING, () => this.initUI(true));
  }
  override onShow(hero: HeroData, closeCallBack?: () => void): void {
    liftTopBar(this);
    this.heroData = hero;
    this.closeCallBack = closeCallBack;
    this.pager.setHeroes(TeamModule.Instance.getAllSortHeros(), hero);
    this.initUI(false);
  }
  override onClose(): void {
    this.closeCallBack?.();
  }

  /**
   * heroData changes after the reply, so until then the window and its button still belong to the
   * previous hero.
   */
  private async switchHero(hero: HeroData): Promise<void> {
    const token = this.switches.begin();
    await TeamModule.Instance.refreshHero(hero);
    // A later turn has replaced this one; without the check, a slow reply would bring back a hero
    // whom the player has already left.
    if (token.isCancellationRequested) return;
    this.heroData = hero;
    this.initUI(false);
  }
  private initUI(animate: boolean): void {
    const { heroData } = this;
    const { IsMax, UpgradeCost } = heroData.NextAwakeConfig;
    const talents = TeamModule.Instance.getAwakeTalentByHeroData(heroData);
    const stage = stageOf(heroData, talents);
    // After an awakening the hero's figure already stands there, so it plays the attack instead of
    // being shown again.
    if (animate) this.figure.play(UnitAnimateName.Attack, 2);
    else void this.figure.show(heroData.UnitID);
    this.powerTxt.string = String(heroData.PowerVal);
    this.tipsTxt.string = awakeLevelText(heroData);
    this.attrListView.setDataSource(nextGains(heroData, talents));
    this.levelNode.forEach((level, position) => {
      // A stage can be shorter than the row of nodes; spare nodes are hidden and get no data,
      // since stage[position] would be undefined.
      level.node.active = position < stage.length;
      if (level.node.active) level.setData(position, stage[position], heroData, animate);
    });
    this.costLines.fill(UpgradeCost, (line, cost) => line.init(cost));
    // The skill shown is the one that belongs to the stage's last level: for levels 6 to 10, a
    // spot with hero level 10. Without a match the node is hidden.
    const awakeSkillSpotData = heroData.HeroAwakeSkillData.AllSkillAry.findLast(spot => spot.getHeroLevel() === stage.at(-1)?.AwakeLevel);
    this.awakeningSkillNode.node.active = !!awakeSkillSpotData;
    if (awakeSkillSpotData) this.awakeningSkillNode.onBindItem(0, { heroData, awakeSkillSpotData });
    this.awakeingBtn.node.active = this.tipsTxt.node.active = !IsMax;
    this.maxTipsTxt.node.active = IsMax;
  }

  /**
   * Checks the materials first, then the stars, then sends the request. With costs of 100 and 50
   * and a stock of 120 and 30, find returns the second cost and the guide opens for that item; a
   * stock equal to the cost suffices.
   */
  private async onAwakeingBtnClickHandle(): Promise<void> {
    const hero = this.heroData;
    const { UpgradeCost, StarLimit } = hero.NextAwakeConfig;
    const short = UpgradeCost.find(cost => PropModule.Instance.getConsumePropCount(cost.PropID) < cost.Value);
    if (short) {
      const guide = () => CommonGetWayModule.Instance.showGetWayView(short.PropType, short.PropID);
      await handleShortfall(pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_AWAKE_RESOURCE_NOT_ENOUGH, guide);
    } else if (hero.Star < StarLimit) tell(languages.hero_upgrade_reached_limit_star, starText(StarLimit));
    else if (await TeamModule.Instance.upgradeHeroAwake(hero)) AudioManager.Instance.playSoundWithPath(AudioNames.HERO_LEVEL_UP);
  }
}
