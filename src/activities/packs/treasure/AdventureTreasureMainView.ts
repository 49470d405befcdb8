/*
 * Shows the level pass from the activity module's data and passes the player's taps on to that
 * module or to other views. `show` draws what is already known, waits for `ask` to fetch the
 * details and draw again, and then scrolls the list. `updateView` redraws the level, the
 * experience and the countdown and ends with `showLevels`, which claims trigger alone. The page
 * keeps no copy of the numbers: each redraw reads `module.Data` anew.
 */
import type { WelfareCenterPage } from '#activities/centre/WelfareCenterMainView';
import type { Rung } from '#activities/common/Ladder';
import { type LadderPage, LadderRow } from '#activities/common/LadderRow';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { AdventureTreasureActivityModule, TREASURE } from './AdventureTreasureActivityModule';

const PAGE_ID = 2;

/** Sprites by the file names of their pictures. */
type Art = Readonly<Record<string, Sprite>>;

/**
 * The keys of `art` double as file names, so renaming a part also changes the picture that it
 * loads. The folder follows the current resource ID. The loads aren't awaited, so the pictures may
 * appear one after another.
 */
function paint(owner: BaseComponent, art: Art): void {
  const folder = `Activity/AdventureTreasure/Textures/${AdventureTreasureActivityModule.Instance.getResID()}`;
  for (const [name, sprite] of Object.entries(art)) void owner.setSpriteFrame(sprite, `${folder}/${name}`);
}

export class AdventureTreasureItemView extends LadderRow {
  art!: Part<Art>;

  /**
   * Paints on each bind, so that a row bound again after a change of the resource ID takes its
   * pictures from the new folder.
   */
  override onBindItem(index: number, rung: Rung): void {
    super.onBindItem(index, rung);
    paint(this, this.art);
  }
}

/** The welfare centre's page for the level pass. */
export class AdventureTreasureMainView extends BaseComponent implements WelfareCenterPage, LadderPage {
  listView!: Part<CommonListView<Rung>>;
  art!: Part<Art>;
  claimAllBtn!: Part<BaseButton>;
  payBtn!: Part<BaseButton>;
  payimage!: Part<Node>;
  taskBtn!: Part<BaseButton>;
  buyLevelBtn!: Part<BaseButton>;
  cdTimeView!: Part<CDTimerView>;
  levelLabel!: Part<Label>;
  expLabel!: Part<Label>;
  expBar!: Part<ProgressBar>;
  private readonly module = AdventureTreasureActivityModule.Instance;

  override onLoad(): void {
    this.listView.setParentView(this);
    this.claimAllBtn.addClick(this.onOneKeyGetRewardBtnClick, this);
    this.payBtn.addClick(this.onPayBtnClick, this);
    this.buyLevelBtn.addClick(() => GameViewCtrl.Instance.showAdventureTreasureBuyLevelView());
    this.taskBtn.addClick(() => GameViewCtrl.Instance.showTasksBoardView());
    // A claim changes neither level nor experience, so the list and the buttons are enough. A
    // payment runs the whole `show`, which fetches the details again.
    this.addEvent(EventEnum.ADVENTURE_TREASURE_GET_REWARD_REFRESH, this.showLevels);
    this.addEvent(EventEnum.ADVENTURE_TREASURE_PAY_COMPLETE_REFRESH, this.show);
    // Updates the level while the task board is open above this page, since tasks give experience.
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, item => {
      if (item.getPropID() === this.module.Data.activityExpInfo?.PropID) this.scheduleOnce(() => this.updateView());
    });
  }
  async show(): Promise<void> {
    paint(this, this.art);
    this.updateView();
    await this.ask();
    // Scrolls to the previous level, so that the progress towards the current one is visible.
    if (this.isValid) this.listView.scrollTo(this.module.Data.ladder.scrollIndex - 1);
  }
  /**
   * The page may be destroyed during the request, hence the check before any sprite or label is
   * touched. `show` needs its own check, because this method returns normally in that case.
   */
  override async ask(): Promise<void> {
    await this.module.getActivityDetail();
    if (!this.isValid) return;
    paint(this, this.art);
    this.updateView();
  }
  /**
   * The button can be visible with nothing to claim, so such a tap gets a toast instead of a
   * request.
   */
  onOneKeyGetRewardBtnClick(): void {
    if (this.module.Data.ladder.hasClaimable) void this.module.oneKeyGetReward();
    else tell(languages.error_code_10001);
  }

  private onPayBtnClick(): void {
    AnalyticsService.Instance.onClickActivityReport(TREASURE, PAGE_ID, 0);
    AnalyticsService.Instance.onUserClickActivityPayReport(TREASURE);
    void GameViewCtrl.Instance.showAdventureTreasurePayView();
  }
  private updateView(): void {
    const { currentLevel, maxLevel, currentExp, constLevelUpExp, closeTime } = this.module.Data;
    const isTop = currentLevel >= maxLevel;
    // At the top level the bar is shown as full: with 100 experience per level, the label reads
    // "100/100" whatever `currentExp` is.
    const exp = isTop ? constLevelUpExp : currentExp;
    // Shows the level that the player is working towards: 5 at level 4 of 30, but 30 at level 30.
    this.levelLabel.string = String(Math.min(currentLevel + 1, maxLevel));
    this.expLabel.string = `${exp}/${constLevelUpExp}`;
    // Avoids a division by zero, which would give NaN, when no experience per level is set.
    this.expBar.progress = constLevelUpExp ? exp / constLevelUpExp : 0;
    this.buyLevelBtn.node.active = !isTop;
    this.cdTimeView.init(closeTime, TimeFormatType.AUTO_THIRD);
    this.showLevels();
  }
  private showLevels(): void {
    const { ladder, currentLevel, maxLevel } = this.module.Data;
    this.listView.setDataSource(ladder.rungs);
    // Hidden only if the top level is reached, the pass is paid and nothing is left to claim. At
    // level 30 of 30 without payment it stays.
    this.claimAllBtn.node.active = currentLevel !== maxLevel || !ladder.isPay || ladder.claimable.size > 0;
    this.payBtn.node.active = !ladder.isPay;
    this.payimage.active = ladder.isPay;
  }
}
