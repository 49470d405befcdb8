/*
 * Lists the player's daemons and raises the selected one by a star. `showList` fills the list and
 * sets the selection; the list reports a selected item to `onSelectItemHandle`, which passes the
 * daemon to `showDaemon`. The daemon stored there is the one that the upgrade button and the wear
 * button use. After a successful upgrade the raised daemon is shown, announced by an event and
 * selected in the list. Subclasses decide through `canGainStar` whether a further star is
 * possible.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroNode } from '#heroes/team/widgets/HeroNode';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { DaemonCard } from './DaemonCard';
import type { DaemonData } from './DaemonData';
import { canPayStarUp, materialFor, meetsStarUpConditions, nextStarOf } from './daemonRules';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DaemonCultivateView: DaemonCultivateView;
    DaemonWearView: DaemonWearView;
  }
}

/** Lists the daemons, and shows the selected one with the price of its next star. */
abstract class BaseDaemonStarView extends BaseUIComponent {
  card!: Part<DaemonCard>;
  daemonListView!: Part<CommonListView<DaemonData>>;
  costStrip!: Part<RewardStrip>;
  upgradeBtn!: Part<BaseButton>;
  protected daemon: DaemonData | undefined;

  protected abstract canGainStar(daemon: DaemonData): boolean;

  override onLoad(): void {
    this.daemonListView.setParentView(this);
    // Does nothing until a daemon has been selected.
    this.upgradeBtn.addClick(onePress(() => this.daemon && this.upgrade(this.daemon)));
  }
  onSelectItemHandle(_cell: unknown, index: number): void {
    const daemon = this.daemonListView.getDataByIndex(index);
    if (daemon) this.showDaemon(daemon);
  }

  /**
   * Selects a daemon, or the first one if none is given or it isn't in the list: `indexOf` then
   * returns -1, which becomes 0. The search compares objects, so a copy with the same id isn't
   * found.
   */
  protected showList(selected?: DaemonData): void {
    const { daemonList } = TeamModule.Instance.Data;
    const index = Math.max(0, selected ? daemonList.indexOf(selected) : 0);
    // Must be read before `selectedId` is overwritten below. The list scrolls only if the
    // selection moves, so refreshing the same index keeps the player's position.
    const isOther = index !== this.daemonListView.selectedId;
    this.daemonListView.setDataSource(daemonList);
    this.daemonListView.selectedId = index;
    if (isOther) this.daemonListView.scrollTo(index, 0, 'auto');
  }
  protected showDaemon(daemon: DaemonData): void {
    this.daemon = daemon;
    this.card.show(daemon, nextStarOf(daemon));
    // Costs paid in hero clips are left out of the strip.
    const costs = daemon.UpgradeCost.filter(cost => cost.getPropType() !== pb.PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP);
    this.costStrip.show(costs, {
      disableCountNum: true,
      each: (view, cost) => void view.setNumSilder(materialFor(daemon, cost.getPropID()), cost.getPropCount()),
    });
    setNodeGray(this.upgradeBtn.node, !canPayStarUp(daemon));
  }

  /**
   * Checks the price, then the star limit, before asking the server. For example, daemon 101 with
   * `UpgradeStarID` 102, worn by hero 7, is upgraded as (101, 7) and then looked up as (102, 7). A
   * daemon without a wearer uses 0 as the hero's id.
   */
  private async upgrade(daemon: DaemonData): Promise<void> {
    if (!canPayStarUp(daemon)) {
      tell(languages.common_tip_not_enough);
      return CommonGetWayModule.Instance.showGetWayByBasePropData(daemon);
    }
    if (!this.canGainStar(daemon)) return tell(languages.daemon_reach_max_star_level);
    const team = TeamModule.Instance;
    const wearerID = daemon.heroData?.UnitID ?? 0;
    if (!(await team.upgradeDaemonStar(daemon.DaemonID, wearerID))) return;
    const raised = team.getDaemonData(daemon.UpgradeStarID, wearerID);
    if (!raised) return this.logger.error(`can't find daemonUpgradeID:${daemon.UpgradeStarID},heroUnitID:${wearerID}`);
    // Fills in the old expiry time only where the new record has none: 0 becomes the old 500,
    // while 700 stays 700.
    raised.Expiretime ||= daemon.Expiretime;
    await GameViewCtrl.Instance.showDaemonUpgradeSuccView(daemon, raised, () => {
      // The event goes out even if this view has gone meanwhile, since other views listen for it;
      // only the list needs a valid view.
      EventManager.Instance.emit(EventEnum.DAEMON_UPGRADE_STAR, raised);
      if (this.isValid) this.showList(raised);
    });
  }
}

/** The list of daemons that opens from a hero's window. The upgrade is shown only if its conditions are met. */
export class DaemonCultivateView extends BaseDaemonStarView {
  upgradeNode!: Part<Node>;
  maxTipNode!: Part<Node>;

  override onShow(): void {
    this.showList();
  }
  /**
   * Also decides which of the two nodes `showDaemon` displays, so the upgrade is hidden by the
   * same rule that would refuse it.
   */
  protected canGainStar(daemon: DaemonData): boolean {
    return !!nextStarOf(daemon) && meetsStarUpConditions(daemon);
  }
  protected override showDaemon(daemon: DaemonData): void {
    super.showDaemon(daemon);
    this.upgradeNode.active = this.canGainStar(daemon);
    this.maxTipNode.active = !this.upgradeNode.active;
  }
}

/** The daemons' own screen, opened from the menu. */
export class DaemonWearView extends BaseDaemonStarView {
  wearBtn!: Part<BaseButton>;
  tipsTxt!: Part<Label>;
  heroNode!: Part<HeroNode>;
  /** The nodes that are hidden while the player has no daemon. `emptyNode` is shown instead. */
  filledNodes!: Part<readonly Node[]>;
  emptyNode!: Part<Node>;

  override onLoad(): void {
    super.onLoad();
    this.wearBtn.addClick(() => {
      // With no daemon selected there is nothing to offer, so the screen stays open.
      if (!this.daemon) return;
      void GameViewCtrl.Instance.showDaemonWearHeroView(this.daemon);
      this.close();
    });
  }
  override async ask(): Promise<void> {
    await TeamModule.Instance.getDaemonInfo();
    // The view may have closed while the daemons were being fetched.
    if (!this.isValid) return;
    const { daemonList } = TeamModule.Instance.Data;
    this.emptyNode.active = daemonList.length === 0;
    for (const node of this.filledNodes) node.active = !this.emptyNode.active;
    // On the first opening no daemon is stored, so both values are undefined, the search finds
    // nothing and `showList` selects the first entry. Later the previous choice is found again. A
    // daemon without a wearer is matched by id among unworn ones only, so a worn daemon with the
    // same id isn't taken for it.
    const { DaemonID, heroData: wearer } = this.daemon ?? {};
    // Finds a worn daemon by its wearer: its id changes with a new star, whose reply may have been lost.
    this.showList(daemonList.find(one => (wearer ? one.heroData?.UnitID === wearer.UnitID : !one.heroData && one.DaemonID === DaemonID)));
  }
  protected canGainStar(daemon: DaemonData): boolean {
    // An `UpgradeStarID` of 0 means that there is no further star.
    return daemon.UpgradeStarID !== 0;
  }
  protected override showDaemon(daemon: DaemonData): void {
    super.showDaemon(daemon);
    const wearer = daemon.heroData;
    this.tipsTxt.string = wearer ? languages.daemon_cultivate_tips2 : languages.daemon_cultivate_tips1;
    this.heroNode.node.active = !!wearer;
    // `setData` is skipped without a wearer; the node is already hidden then.
    if (wearer) this.heroNode.setData(wearer);
  }
}
