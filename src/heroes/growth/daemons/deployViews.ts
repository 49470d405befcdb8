/*
 * Puts a daemon on a hero, from a view where the player picks the daemon or from one that confirms
 * a pair already chosen. Both views keep the hero given to `onShow` and the daemon last passed to
 * `showDaemon`, and the button acts on that pair. The press is checked first, may lead to a
 * confirmation popup, and ends in `deploy`, which calls `onDeployed` on success. Subclasses change
 * the result by overriding `showDaemon` and `onDeployed`.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { DaemonCard } from './DaemonCard';
import type { DaemonData } from './DaemonData';
import type { DaemonHeroItem } from './DaemonItem';
import { deployDaemon } from './daemonRules';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DaemonDeployedView: DaemonDeployedView;
    DaemonSingleDeployedView: DaemonSingleDeployedView;
  }
}

/** Shows a hero and a daemon, with a button that puts the daemon on the hero. */
abstract class BaseDaemonDeployView extends BaseUIComponent {
  card!: Part<DaemonCard>;
  heroItem!: Part<DaemonHeroItem>;
  goBattleBtn!: Part<BaseButton>;
  goBattleTxt!: Part<Label>;
  private hero!: HeroData;
  private daemon!: DaemonData;

  /**
   * Callers don't wait for the result, so errors are caught and logged here. `isValid` is read
   * after the await because the view may have gone while the request ran.
   */
  private readonly deploy = onePress(async () => {
    try {
      if ((await deployDaemon(this.hero, this.daemon)) && this.isValid) this.onDeployed();
    } catch (error) {
      this.logger.error('equipDaemonHandle err:', error);
    }
  });

  override onLoad(): void {
    this.goBattleBtn.addClick(() => this.onGoBattle());
  }
  override onShow(hero: HeroData, daemon: DaemonData): void {
    this.hero = hero;
    this.heroItem.setData(hero);
    this.showDaemon(daemon);
  }

  /**
   * Every change of daemon must pass through here, so that the card, the button's text and the
   * daemon that gets deployed stay the same one.
   */
  protected showDaemon(daemon: DaemonData): void {
    this.daemon = daemon;
    this.card.show(daemon);
    this.goBattleTxt.string = daemon.heroData ? languages.daemon_exchange_btn : languages.daemon_deployed_btn;
  }
  protected onDeployed(): void {
    this.close();
  }
  /**
   * Ownership is tested first, so a hero the player lacks leads to neither popup nor request. A
   * daemon that already has a wearer is deployed from the popup's callback; a free one goes
   * straight to `deploy`.
   */
  private onGoBattle(): void {
    const { Name, heroData } = this.daemon;
    if (!this.hero.IsOwn) tell(languages.daemon_no_own_hero);
    else if (heroData) void GameViewCtrl.Instance.showChangeConfirmPopupView({ Name, heroData }, () => void this.deploy());
    else void this.deploy();
  }
}

/** Lets the player choose a daemon for a hero. */
export class DaemonDeployedView extends BaseDaemonDeployView {
  daemonListView!: Part<CommonListView<DaemonData>>;
  cultivateBtn!: Part<BaseButton>;

  override onLoad(): void {
    super.onLoad();
    this.daemonListView.setParentView(this);
    this.cultivateBtn.addClick(() => {
      void GameViewCtrl.Instance.showDaemonCultivateView();
      this.scheduleOnce(() => this.close(), 0.05);
    });
  }
  override onShow(hero: HeroData, daemon: DaemonData): void {
    super.onShow(hero, daemon);
    this.daemonListView.setDataSource(TeamModule.Instance.Data.daemonList);
    this.daemonListView.selectedId = 0;
  }
  onSelectItemHandle(_cell: unknown, index: number): void {
    const daemon = this.daemonListView.getDataByIndex(index);
    // An index without data leaves the present daemon in place.
    if (daemon) this.showDaemon(daemon);
  }
}

/** Confirms that a chosen hero gets a chosen daemon, then returns to the daemons' own screen. */
export class DaemonSingleDeployedView extends BaseDaemonDeployView {
  tipsTxt!: Part<Label>;

  protected override showDaemon(daemon: DaemonData): void {
    super.showDaemon(daemon);
    const wearer = daemon.heroData;
    // The text is emptied for a daemon without a wearer, so a tip about an earlier one can't
    // remain.
    this.tipsTxt.string = wearer ? Formatter.formatText(languages.daemon_change_tips, daemon.Name, wearer.HeroName) : '';
  }
  protected override onDeployed(): void {
    super.onDeployed();
    void GameViewCtrl.Instance.showDaemonWearView();
  }
}
