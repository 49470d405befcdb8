/*
 * Hosts the altar's screen, and the help view that lists the odds. The screen fetches the altar's
 * state and the bag's items, then has its `DaemonDrawNode` draw the altar. That node reports back
 * through two events, one to redraw from the stored state and one to fetch first. Both views read
 * the state from `DaemonDrawModule`, and the help view sends no request of its own.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { PNComponent } from '#framework/base/PNComponent';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { NamedValue } from '#heroes/team/widgets/HeroAttrItem';
import { BagModule } from '#items/bag/BagModule';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { DaemonDrawModule } from './DaemonDrawModule';
import type { DaemonDrawNode } from './DaemonDrawNode';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DaemonDrawView: DaemonDrawView;
    DaemonDrawHelpView: DaemonDrawHelpView;
  }
}

/** The altar at which the player draws daemons. */
export class DaemonDrawView extends BaseUIComponent {
  drawNode!: Part<DaemonDrawNode>;
  goEquipBtn!: Part<BaseButton>;
  /**
   * Whether an egg has been shown since `onShow`. It decides if `ask` plays the entrance or only
   * updates the points and buttons.
   */
  private isDrawn = false;

  override onLoad(): void {
    this.goEquipBtn.addClick(() => void GameViewCtrl.Instance.showDaemonHeroView());
    this.addEvent(EventEnum.DAEMON_DRAW_VIEW_CHANGE, () => this.drawNode.initView());
    this.addEvent(EventEnum.REFRESH_DAEMON_DRAW_DATA, () => void this.fetch());
  }
  override onShow(..._ignored: unknown[]): void {
    // The button needs an explicit 1, so a missing config hides it.
    this.goEquipBtn.node.active = ConfigModule.getConfigObj('ClientConstConfig')?.ShowDaemonEquipBtn === 1;
    liftTopBar(this, { currency: 'Daemon' });
    this.isDrawn = false;
  }
  override onClose(): void {
    this.offEvent();
  }

  /** Reloads the altar's state. The egg's entrance plays only the first time, since a draw shows the next egg itself. */
  override async ask(): Promise<void> {
    if (!this.isDrawn) return this.fetch();
    const token = this.getCancelToken();
    await DaemonDrawModule.Instance.getDaemonDrawInfo();
    if (!token.isCancellationRequested) this.drawNode.showTerms();
  }
  private async fetch(): Promise<void> {
    const token = this.getCancelToken();
    await DaemonDrawModule.Instance.getDaemonDrawInfo();
    await BagModule.Instance.getDataByType(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP);
    // The view may have closed during either request.
    if (token.isCancellationRequested) return;
    // Stays false if no state could be stored, so the next `ask` makes the full fetch again.
    this.isDrawn = !!DaemonDrawModule.Instance.daemonDrawData;
    this.drawNode.initView();
  }
}

const QUALITIES = [3, 4, 5, 6];

/** Shows the odds of the present level. */
export class DaemonDrawHelpView extends BaseUIComponent {
  subTitleTxt!: Part<Label>;
  bottomTxt!: Part<Label>;
  listView!: Part<CommonListView<NamedValue>>;

  override onShow(): void {
    const data = DaemonDrawModule.Instance.daemonDrawData;
    if (!data) return;
    const level = data.SummonLevel;
    this.subTitleTxt.string = languages[`daemon_draw_summon_level_${level}`];
    this.bottomTxt.string = Formatter.formatText(languages.daemon_draw_help_bottom_tip, data.LimitScore);
    // One row per quality. Quality 5 at level 2 takes its odds from the text
    // `daemon_draw_summon_rate_2_5`, so a new level or quality needs its own texts.
    this.listView.setDataSource(
      QUALITIES.map(quality => [languages[`daemon_draw_quality_${quality}`], languages[`daemon_draw_summon_rate_${level}_${quality}`]]),
    );
  }
}

export class DaemonDrawHelpItem extends PNComponent {
  bg!: Part<Node>;
  nameTxt!: Part<RichText>;
  rateTxt!: Part<Label>;

  onBindItem(index: number, [name, rate]: NamedValue): void {
    // Of the four rows, the first and third get the background.
    this.bg.active = index % 2 === 0;
    this.nameTxt.string = name;
    this.rateTxt.string = rate;
  }
}
