/*
 * Hosts the five tabs for strengthening a hero and keeps them in step with the pager. onShow draws
 * what is known already, then initUI fetches the hero and redraws; a turn of the pager goes
 * through initUI as well. Both a newly selected tab and a fetched hero end in showTab, which gets
 * the tab's page from the page host and hands it heroData. So heroData has to be set before a tab
 * is selected. Pages can call back through the public jump methods, and the novice guide asks by
 * step number for a node or for its action.
 */
import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Latest } from '#framework/async/Latest';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { AttrMode } from '#heroes/growth/elementAwake/AttrMode';
import { GODDESS_TYPE } from '#heroes/growth/goddess/GoddessConst';
import type { HeroData } from '#heroes/team/HeroData';
import type { DetailParams, HeroItem } from '#heroes/team/manage/HeroListItemView';
import { HeroUtils } from '#heroes/team/model/HeroUtils';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroPager } from '#heroes/team/widgets/HeroPager';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { HeroInfoView } from './HeroInfoView';
import { HeroUpgradeLevelView } from './HeroUpgradeLevelView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroDetailView: HeroDetailView;
  }
}

/** Indices of the tabs. */
export const HeroTab = { Exclusive: 0, Awakening: 1, Star: 2, Equipment: 3, Level: 4 } as const;

/** A tab's page: the component on its prefab's root. The equipment tab has a `HeroEquipmentPage`, all others a `HeroPage`. */
export interface HeroPage extends Component {
  /**
   * Called on each showTab, also for a hero who is already shown, so it has to be repeatable.
   */
  setData(hero: HeroData, info: HeroInfoView, host: HeroDetailView): void;
}
export interface HeroEquipmentPage extends Component, Partial<NoviceTarget> {
  show(type: GODDESS_TYPE, unitID: number, hero: HeroData): void;
}
/**
 * Tells a page by a member's name, so its class needn't be imported here. The first component on
 * the root that has the member is taken.
 */
const isHeroPage = (component: Component): component is HeroPage => 'setData' in component;
const isEquipmentPage = (component: Component): component is HeroEquipmentPage => 'show' in component;

const F = pb.FEATURE_UNLOCK_TYPE;
/** The tabs' pages, by index. If a tab has `gates`, at least one of these features has to be unlocked. */
const TABS: readonly { path: string; currency: string; gates?: readonly pb.FEATURE_UNLOCK_TYPE[] }[] = [
  {
    path: 'System/Team/Prefabs/Exclusive/ExclusiveView',
    currency: 'Default',
    gates: [F.FEATURE_UNLOCK_TYPE_HERO_EXCLUSIVE, F.FEATURE_UNLOCK_TYPE_HERO_ASSIST],
  },
  { path: 'System/Team/Prefabs/Awakening/HeroAwakeningView', currency: 'HeroAwaking', gates: [F.FEATURE_UNLOCK_TYPE_HERO_AWAKE] },
  {
    path: 'System/Team/Prefabs/UpgradeStar/HeroUpgradeStarView',
    currency: 'HeroUpgradeStar',
    gates: [F.FEATURE_UNLOCK_TYPE_HERO_UPGRADE_STAR],
  },
  { path: 'System/Equipment/Prefabs/HeroEquipMainView', currency: 'HeroEquipMainView' },
  { path: 'System/Team/Prefabs/UpgradeLevel/HeroUpgradeLevelView', currency: 'HeroUpgradeLevel' },
];
/**
 * An index outside TABS, such as -1, counts as closed. A tab without gates is open; with two
 * gates, as on the exclusive tab, one unlocked feature is enough.
 */
const isTabOpen = (index: number): boolean =>
  !!TABS[index] && (TABS[index].gates?.some(gate => services.FeatureUnlockModule.isFeatureUnlock(gate)) ?? true);

/** A hero's window, with a tab for each of the five ways to strengthen the hero. */
export class HeroDetailView extends BaseUIComponent implements NoviceTarget {
  closeBtn!: Part<BaseButton>;
  heroInfoView!: Part<HeroInfoView>;
  pager!: Part<HeroPager>;
  tabGroup!: Part<TabGroup>;
  /** Holds the tabs' pages. It also covers the stage, but most pages use only its lower part. */
  panel!: Part<Node>;
  exclusiveRedDot!: Part<RedDotItemView>;
  awakeingInfoBtn!: Part<BaseButton>;
  awakeingInfoTxt!: Part<Label>;
  skillAwakeInfoBtn!: Part<BaseButton>;
  skillAwakeInfoText!: Part<Label>;

  heroData!: HeroData;
  /**
   * Kept while the window is open, so a requested tab also applies to heroes reached with the
   * pager.
   */
  private params: DetailParams | null | undefined;
  private closeCallBack: (() => void) | undefined;
  private host!: PageHost<number>;
  /**
   * Created without an owner, so onClose has to cancel it; otherwise a late reply could go on to
   * redraw a closed window.
   */
  private readonly refreshes = new Latest();

  /**
   * Undefined while the host holds no page for the tab; callers have to allow for that.
   */
  get upgradeLevelView(): HeroUpgradeLevelView | undefined {
    return this.host.pages.get(HeroTab.Level)?.need(HeroUpgradeLevelView);
  }
  get heroEquipMainView(): HeroEquipmentPage | undefined {
    return this.host.pages.get(HeroTab.Equipment)?.components.find(isEquipmentPage);
  }

  override onLoad(): void {
    this.host = new PageHost<number>(this, { container: this.panel, sourceOf: index => TABS[index].path });
    this.tabGroup.onChanged = () => void this.showTab();
    this.pager.onTurn = hero => void this.initUI(hero);
    this.awakeingInfoBtn.addClick(() => void GameViewCtrl.Instance.showHeroAwakeningInfoView(this.heroData));
    this.skillAwakeInfoBtn.addClick(
      () => void GameViewCtrl.Instance.showElementAwakeAttrView(AttrMode.Both, this.heroData.UnitID, this.heroData.Feature),
    );
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_HERO_EXCLUSIVE, this.exclusiveRedDot);
    this.addEvent(EventEnum.REMOVE_HERO_DETAIL_VIEW, this.close);
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, this.applyGates);
    this.addEvent(EventEnum.HERO_UPGRADE_AWAKENING, this.showAwakening);
  }
  /**
   * Draws the hero's known data before the fetch, so the window isn't empty meanwhile. heroData
   * and params come first because showTab and wantedTab read them, and the gates are applied
   * before a tab is selected. The level tab is the fallback since it has no gate.
   */
  override async onShow({ heroData, params }: HeroItem, closeCallBack?: () => void): Promise<void> {
    this.heroData = heroData;
    this.params = params;
    this.closeCallBack = closeCallBack;
    liftTopBar(this);
    this.pager.setHeroes(TeamModule.Instance.getSortHeroList(), heroData);
    this.applyGates();
    this.heroInfoView.setData(heroData);
    this.tabGroup.SelectedIndex = this.wantedTab() ?? HeroTab.Level;
    await this.initUI(heroData);
    if (params?.isAutoDaemon) await this.offerDaemon();
  }
  override onClose(): void {
    this.refreshes.cancel();
    this.closeCallBack?.();
  }

  /**
   * Unlike the jumps to the level and equipment tabs, this one has to ask isTabOpen, because the
   * star tab has a gate.
   */
  onJumpUpgradeStarHandle(): void {
    if (isTabOpen(HeroTab.Star)) this.tabGroup.SelectedIndex = HeroTab.Star;
  }
  onJumpUpgradeLevelHandle(): void {
    this.tabGroup.SelectedIndex = HeroTab.Level;
  }
  selectHeroEquipMainView(): void {
    this.tabGroup.SelectedIndex = HeroTab.Equipment;
  }
  showGoToTeamLevelBreakConfirmView(): void {
    void GameViewCtrl.Instance.showConfirmPopup({
      title: languages.common_warm_tip,
      content: languages.hero_break_reached_max_tips,
      isMask: true,
      okTxt: languages.common_btn_go,
      cancelTxt: languages.common_cancel,
      callback: async () => {
        await GameUIManager.Instance.closeAllView(ViewLayer.Popup);
        await GameViewCtrl.Instance.showTeamLevelBreakView();
      },
    });
  }

  /** Fetches and shows a hero. Only the last call takes effect. If the request fails, a hero of the player isn't shown. */
  private async initUI(hero: HeroData): Promise<void> {
    const token = this.refreshes.begin();
    const isFresh = await TeamModule.Instance.refreshHero(hero);
    // A hero whom the player doesn't have is shown even without a fresh reply. After a return here
    // heroData is unchanged, so the tabs keep the hero they had.
    if (token.isCancellationRequested || !this.isValid || (hero.IsOwn && !isFresh)) return;
    this.heroData = hero;
    HeroUtils.checkHeroAssistantDotCheck(hero);
    void services.ExclusiveEquipmentModule.checkExclusiveRedDot(hero);
    this.heroInfoView.setData(hero);
    const wanted = this.wantedTab() ?? this.tabGroup.SelectedIndex;
    // Assigning a different index reaches showTab through onChanged. If the index stays the same,
    // for example 4 on the level tab, showTab is called directly, so that the page still gets the
    // new hero.
    if (wanted === this.tabGroup.SelectedIndex) await this.showTab();
    else this.tabGroup.SelectedIndex = wanted;
  }
  private wantedTab(): number | undefined {
    const index = this.params?.selectedIdx ?? -1;
    return isTabOpen(index) ? index : undefined;
  }
  private applyGates(): void {
    for (const index of TABS.keys()) this.tabGroup.activeButtons(isTabOpen(index), index);
  }

  private async showTab(): Promise<void> {
    const index = this.tabGroup.SelectedIndex;
    liftTopBar(this, { currency: TABS[index].currency });
    this.heroInfoView.frontView.active = index !== HeroTab.Equipment;
    this.showAwakening();
    const page = await this.host.choose(index);
    if (!page) return;
    // Read after the await: if the pager has turned while the page was loading, the page gets the
    // newer hero.
    const hero = this.heroData;
    if (index === HeroTab.Equipment) this.heroEquipMainView?.show(GODDESS_TYPE.GODDESS_TYPE_EQUIPMENT, hero.UnitID, hero);
    else page.components.find(isHeroPage)?.setData(hero, this.heroInfoView, this);
  }
  private showAwakening(): void {
    const hero = this.heroData;
    const isShown = this.tabGroup.SelectedIndex === HeroTab.Awakening;
    // The element's skill level counts at the last awakening level alone; before it, or without
    // data, the value is 0. On the awakening tab, 0 shows awakeingInfoBtn and 3, for example,
    // shows skillAwakeInfoBtn, so the two never appear together.
    const skillLevel = hero.NextAwakeConfig.IsMax ? (hero.getHeroElementAwakeData()?.getSkillAwakeLevel() ?? 0) : 0;
    this.awakeingInfoBtn.node.active = isShown && !skillLevel;
    this.skillAwakeInfoBtn.node.active = isShown && skillLevel > 0;
    this.awakeingInfoTxt.string = String(hero.AwakeLevel);
    this.skillAwakeInfoText.string = String(skillLevel);
  }
  private async offerDaemon(): Promise<void> {
    await TeamModule.Instance.getDaemonInfo();
    if (!this.isValid) return;
    // An empty list leaves first undefined, and the player gets a message instead of the window.
    const [first] = TeamModule.Instance.Data.daemonList;
    if (first) void GameViewCtrl.Instance.showDaemonDeployedView(this.heroData, first);
    else tell(languages.daemon_no_beast);
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return this.noviceStep(point, step)?.node;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    this.noviceStep(point, step)?.act();
  }
  /**
   * Maps a step of the guide to a node and the act that a press on it stands for; both public
   * methods use it, so they can't disagree. In NoviceUpgradeHero, step 6 closes the window; in
   * NoviceHeroEquipment, step 5 selects the equipment tab and step 8 closes the window. Other
   * steps give undefined, and then a click does nothing.
   */
  private noviceStep(point: NoviceStartPoint, step: number): { node: Node; act(): void } | undefined {
    const closing = { node: this.closeBtn.node, act: () => this.close() };
    if (point === NoviceStartPoint.NoviceUpgradeHero) return step === 6 ? closing : undefined;
    if (point !== NoviceStartPoint.NoviceHeroEquipment) return undefined;
    if (step === 5) return { node: this.tabGroup.getButtons()[HeroTab.Equipment].node, act: () => this.selectHeroEquipMainView() };
    return step === 8 ? closing : undefined;
  }
}
