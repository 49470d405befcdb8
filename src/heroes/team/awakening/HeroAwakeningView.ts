/*
 * Fills the awakening tab and decides which of its buttons and texts fit the hero. setData stores
 * the hero and draws everything; the events then redraw parts for that same hero. initAwakeBtn is
 * the centre: it settles ownership, stars and last level at once, and at the last level starts
 * updateAwakeBtns, which may replace the result with the element's awakening once its data has
 * arrived. Because replies can come after the tab has moved on to another hero, both asynchronous
 * handlers check this before they draw the reply.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Latest } from '#framework/async/Latest';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { ElementFeatureAwakeSingleFeatureData } from '#heroes/growth/elementAwake/ElementFeatureAwakeData';
import { ElementFeatureAwakeModule } from '#heroes/growth/elementAwake/ElementFeatureAwakeModule';
import type { HeroPage } from '#heroes/team/detail/HeroDetailView';
import { goRecruit } from '#heroes/team/detail/shortfall';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { atkHpOf, type HeroAtkHpView } from '#heroes/team/widgets/HeroAtkHpView';
import { type AttrRow, AttrRowType, attrRows } from '#heroes/team/widgets/HeroAttrItem';
import { starText } from '#heroes/team/widgets/heroTexts';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { awakeLevelText, awakeningTotals } from './awakening';

/** The awakening tab of a hero's window: attributes gained so far, and the button to the next awakening. */
export class HeroAwakeningView extends BaseComponent implements HeroPage {
  atkHpView!: Part<HeroAtkHpView>;
  levelTxt!: Part<Label>;
  attrListView!: Part<CommonListView<AttrRow>>;
  emptyTxt!: Part<Node>;
  tipsTxt!: Part<Label>;
  /** Visible when the hero is ready for the next awakening. */
  awakeBtnNode!: Part<Node>;
  /** Opens the window in which the hero is awakened. */
  goBtn!: Part<BaseButton>;
  /** Leads to the recruitment hall, for a hero whom the player doesn't have. */
  getBtn!: Part<BaseButton>;
  elementBtn!: Part<BaseButton>;
  private heroData: HeroData | undefined;
  /**
   * Kept from the last successful fetch, even after a change of hero. The button whose handler
   * reads it stays hidden until a fetch for the new hero has succeeded.
   */
  private currentElementAwakeData: ElementFeatureAwakeSingleFeatureData | undefined;
  private readonly fetches = new Latest(this);

  override onLoad(): void {
    // Looks up the hero at the time of the call, so the handlers follow later setData calls and do
    // nothing before the first one. Event arguments are dropped.
    const withHero = (act: (hero: HeroData) => unknown) => () => this.heroData && act(this.heroData);
    this.goBtn.addClick(withHero(hero => this.onGoBtnClickHandle(hero)));
    this.getBtn.addClick(goRecruit);
    this.elementBtn.addClick(withHero(hero => this.onElementBtnClick(hero)));
    this.addEvent(
      EventEnum.UPDATE_HERO_UI,
      withHero(hero => void this.onUpdateUIHandle(hero)),
    );
    this.addEvent(
      EventEnum.HERO_UPGRADE_AWAKENING,
      withHero(hero => this.onUpgradeAwakeningHandle(hero)),
    );
    this.addEvent(
      EventEnum.ELEMENT_AWAKE_FEATURE_UN_LOCK_EVENT,
      withHero(hero => this.initAwakeBtn(hero)),
    );
  }

  setData(hero: HeroData): void {
    this.heroData = hero;
    const totals = attrRows(awakeningTotals(hero), AttrRowType.Advanced, 3);
    this.attrListView.setDataSource(totals);
    this.emptyTxt.active = totals.length === 0;
    this.initAwakeBtn(hero);
    this.atkHpView.setData(hero, atkHpOf(hero));
  }
  /**
   * sortHerosWithLineUp gets a copy, so OwnHeroAry keeps its order. The list has to be replaced
   * before the window opens, since the window reads it in onShow.
   */
  private onGoBtnClickHandle(hero: HeroData): void {
    const team = TeamModule.Instance;
    // The detail window's arrows go through this list, so it has to include the hero.
    if (!team.getAllSortHeros().includes(hero)) team.setAllSortHeros(team.sortHerosWithLineUp([...team.Data.OwnHeroAry]));
    void GameViewCtrl.Instance.showHeroAwakeningDetailView(hero);
  }
  private async onUpdateUIHandle(hero: HeroData): Promise<void> {
    this.initAwakeBtn(hero);
    // For a hero on the bench, the reply to a lit node contains only the power.
    if (hero.IsRichInfoDirty) await TeamModule.Instance.refreshHero(hero);
    // The fetch can outlast the tab or its hero; the old hero's values must not land in the view
    // then.
    if (this.isValid && this.heroData === hero) await this.atkHpView.onUpdateUIHandle(hero, atkHpOf(hero));
  }
  private onUpgradeAwakeningHandle(hero: HeroData): void {
    this.setData(hero);
    void TeamModule.Instance.refreshHero(hero);
  }

  /**
   * An owned hero with 4 stars and a StarLimit of 5 gets the tip with the conditions; with 5
   * stars, goBtn appears instead. A hero who isn't owned gets getBtn and no tip. At the last level
   * goBtn and getBtn are both hidden, and the tip says that the maximum is reached.
   */
  private initAwakeBtn(hero: HeroData): void {
    const { IsMax, StarLimit, AwakeLevel } = hero.NextAwakeConfig;
    const isReady = hero.IsOwn && hero.Star >= StarLimit;
    const stars = StarLimit > 0 ? Formatter.formatText(languages.awake_start_desc, starText(StarLimit)) : '';
    const stage = AwakeLevel > 0 ? Formatter.formatText(languages.awake_start_stage_desc, AwakeLevel + 1) : '';
    // A fetch begun for the previous state could otherwise still bring up elementBtn after this
    // redraw.
    this.fetches.cancel();
    this.levelTxt.string = awakeLevelText(hero);
    this.awakeBtnNode.active = isReady;
    this.goBtn.node.active = isReady && !IsMax;
    this.getBtn.node.active = !hero.IsOwn && !IsMax;
    this.elementBtn.node.active = false;
    this.tipsTxt.node.active = IsMax || (hero.IsOwn && !isReady);
    this.tipsTxt.string = IsMax ? languages.common_max_awake_level : stars + stage;
    if (IsMax) void this.updateAwakeBtns(hero);
  }
  /** After the hero's last awakening, offers the awakening of the hero's element. */
  private async updateAwakeBtns(hero: HeroData): Promise<void> {
    const elements = ElementFeatureAwakeModule.Instance;
    if (!hero.HeroConfig.ElementAwakeSwitch || !elements.isElementFeatureAwakeSystemOpen()) return;
    const token = this.fetches.begin();
    const state = await elements.getElementFeatureAwakeData(hero.Feature);
    // Without data, the tab keeps the tip for the last level that initAwakeBtn has set.
    if (token.isCancellationRequested || !this.isValid || !state) return;
    this.currentElementAwakeData = state;
    this.elementBtn.node.active = true;
    this.tipsTxt.node.active = false;
    this.levelTxt.string = state.getFeatureAwakeLevelText();
  }
  private onElementBtnClick(hero: HeroData): void {
    const state = this.currentElementAwakeData;
    if (!state || hero.HeroConfig.ElementAwakeSwitch !== 1) return;
    // Falls back to the "coming soon" text if there is no condition; an empty condition text
    // passes the ?? and then the player is told nothing.
    const why = state.getLockItemData()?.getUnLockConditionStr() ?? languages.hero_manager_coming_soon;
    if (state.getIsUnLock()) void GameViewCtrl.Instance.showElementAwakeView(hero);
    else if (why) tell(why);
  }
}
