/*
 * Offers heroes as wearers for a daemon, or opens the hero window so that a daemon can be chosen
 * from there. `DaemonWearHeroView` splits the heroes into line-up and bench, sorts both and fills
 * reused rows, handing the offered daemon to each row. Pressing a row opens the confirmation view
 * with that row's hero and the daemon. Both views ask `TeamModule` to check the heroes' red dot
 * again when they close.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { setNodeGray } from '#framework/util/looks';
import type { HeroData } from '#heroes/team/HeroData';
import type { HeroCultivateView } from '#heroes/team/manage/HeroCultivateView';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroItemView } from '#heroes/team/widgets/HeroItemView';
import type { HeroLvProgressBarView } from '#heroes/team/widgets/HeroLvProgressBarView';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DaemonData } from './DaemonData';
import type { DaemonNode } from './DaemonItem';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DaemonWearHeroView: DaemonWearHeroView;
    DaemonHeroView: DaemonHeroView;
  }
}

/**
 * A negative result puts `a` first, and a difference of 0 falls through to the next test. If `a`
 * can be upgraded and `b` can't, the result is 0 - 1 = -1 and `a` leads. If both can, qualities 3
 * and 5 give 5 - 3 = 2, so `b` leads; equal qualities are decided by the larger `CurChip`.
 */
const upgradeableFirst = (a: HeroData, b: HeroData): number =>
  Number(b.checkUpgradeAble()) - Number(a.checkUpgradeAble()) || b.Quality - a.Quality || b.CurChip - a.CurChip;

/** Lets the player choose the hero for a daemon. Lists the line-up first, then the bench. */
export class DaemonWearHeroView extends BaseUIComponent {
  itemPrefab!: Part<RowTemplate>;
  startingLayout!: Part<Node>;
  waitingLayout!: Part<Node>;
  startingNumTxt!: Part<Label>;
  waitingNumTxt!: Part<Label>;
  private starting!: ReusedRows<DaemonWearHeroListItem>;
  private waiting!: ReusedRows<DaemonWearHeroListItem>;

  override onLoad(): void {
    this.starting = new ReusedRows(this.startingLayout, this.itemPrefab, DaemonWearHeroListItem);
    this.waiting = new ReusedRows(this.waitingLayout, this.itemPrefab, DaemonWearHeroListItem);
    // A deployment or a new star makes the choice on this screen out of date, so either event
    // closes it. `onClose` removes the handlers.
    this.addEvent(EventEnum.DAEMON_DEPLOYED, this.close);
    this.addEvent(EventEnum.DAEMON_UPGRADE_STAR, this.close);
  }
  override onShow(daemon: DaemonData): void {
    liftTopBar(this, { hideMenu: true });
    const { Data } = TeamModule.Instance;
    // `filter` makes a new array, so sorting doesn't reorder `AllHeroAry` itself.
    const starting = Data.AllHeroAry.filter(hero => hero.IsSelected).sort(upgradeableFirst);
    const waiting = Data.AllHeroAry.filter(hero => hero.IsOwn && !hero.IsSelected).sort(upgradeableFirst);
    // The order must match the screen: the sorted line-up, then the sorted bench.
    TeamModule.Instance.setAllSortHeros([...starting, ...waiting]);
    this.waiting.fill(waiting, (item, hero) => item.init(hero, daemon));
    this.starting.fill(starting, (item, hero) => item.init(hero, daemon));
    // With 4 heroes in the line-up and a maximum of 6, this shows "4/6". The bench's text below is
    // measured against all owned heroes instead.
    this.startingNumTxt.string = `${starting.length}/${Data.StartingMax.Value}`;
    this.waitingNumTxt.string = `${Data.getWatingHeroNum()}/${Data.OwnHeroAry.length}`;
  }
  override onClose(): void {
    this.offEvent();
    TeamModule.Instance.heroManageRedDotCheck();
  }
}

export class DaemonWearHeroListItem extends BaseComponent {
  btn!: Part<BaseButton>;
  heroItem!: Part<HeroItemView>;
  proNode!: Part<HeroLvProgressBarView>;
  /** Visible if the player doesn't have the hero. */
  ungetNode!: Part<Node>;
  daemonNode!: Part<DaemonNode>;
  private hero!: HeroData;
  /**
   * The daemon being given away, as opposed to the one the hero wears now, which `daemonNode`
   * shows.
   */
  private offered!: DaemonData;

  override onLoad(): void {
    // Reads the fields at the time of the press, so a row that has been filled again opens with
    // its latest hero and daemon.
    this.btn.addClick(() => void GameViewCtrl.Instance.showDaemonSingleDeployedView(this.hero, this.offered));
  }
  /**
   * Rows are reused, so both outcomes of each condition are set here. Setting a node only when it
   * should appear would leave the previous hero's state visible.
   */
  init(hero: HeroData, offered: DaemonData): void {
    this.hero = hero;
    this.offered = offered;
    this.heroItem.setUI(hero);
    setNodeGray(this.node, !hero.IsOwn);
    this.proNode.node.active = hero.IsOwn;
    this.ungetNode.active = !hero.IsOwn;
    if (hero.IsOwn) this.proNode.setUI(hero.Level, hero.CurChip, hero.CurLvlChipMax);
    // Looks up the daemon already worn by this hero. Without one the node is hidden and gets no
    // data.
    const worn = TeamModule.Instance.getDaemonDataByID(hero.DaemonID);
    this.daemonNode.node.active = !!worn;
    if (worn) this.daemonNode.setData(worn);
  }
}

/** Lets the player choose a hero at the altar. The hero's window then offers the daemons at once. */
export class DaemonHeroView extends BaseUIComponent {
  heroCultivateView!: Part<HeroCultivateView>;

  override onShow(): void {
    liftTopBar(this, { hideMenu: true });
    // `initList` takes no arguments, so the parameters are set before it is called.
    this.heroCultivateView.params = { selectedIdx: 0, isAutoDaemon: true };
    this.heroCultivateView.initList();
  }
  override onClose(): void {
    TeamModule.Instance.heroManageRedDotCheck();
  }
}
