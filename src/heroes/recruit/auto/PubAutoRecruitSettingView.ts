/*
 * Prepares a run of automatic recruiting. `onShow` fills the controls from the board's data, and
 * the bet picker is given the same board. `save` stores the chosen quality and checks the day's
 * remaining recruits and the cost, then `startRun` looks for a wanted hero already on the board.
 * If nothing stands in the way, it emits `PUB_START_AUTO_RECRUIT` and closes the view; the run
 * itself happens elsewhere.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { ToggleGroup } from '#engine/widgets/toggleGroup';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { HelpID } from '#ui/lists/HelpID';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroPubInfoData } from '../model/HeroPubInfoData';
import { PubModule } from '../PubModule';
import type { BetPicker } from '../pages/BetPicker';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubAutoRecruitSettingView: PubAutoRecruitSettingView;
  }
}

const Q = pb.HERO_QUALITY;
/** The qualities that the player can wait for, in the order of their toggles. */
export const wantedQualities: readonly pb.HERO_QUALITY[] = [
  Q.HERO_QUALITY_BLUE,
  Q.HERO_QUALITY_PURPLE,
  Q.HERO_QUALITY_GOLD,
  Q.HERO_QUALITY_RED,
];

/** Lets the player choose the bet for automatic recruiting, and the heroes at which it stops. */
export class PubAutoRecruitSettingView extends BaseUIComponent {
  betNode!: Part<BetPicker>;
  qualities!: Part<ToggleGroup>;
  saveBtn!: Part<Button>;
  descBtn!: Part<Button>;
  remainTimesLabel!: Part<Label>;
  totalCountLabel!: Part<Label>;
  private board!: HeroPubInfoData;
  private onClosed: (() => void) | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.saveBtn.node, this.save);
    this.addButtonEvent(this.descBtn.node, () => GameViewCtrl.Instance.showCommonHelpView(HelpID.PUB_AUTO_RECRUIT));
  }
  override onShow(onClosed?: () => void): void {
    this.onClosed = onClosed;
    this.board = PubModule.Instance.Data.getHeroPubData();
    const auto = this.board.getAutoRecruitData();
    // A quality that isn't in the list gives -1, which becomes 0 and selects blue. Gold gives 2,
    // the third toggle.
    this.qualities.selected = Math.max(0, wantedQualities.indexOf(auto.getQualityUp()));
    this.betNode.show(this.board);
    this.remainTimesLabel.string = String(auto.getTodayRemainAutoRecruitNum());
    this.remainTimesLabel.colour = auto.getTodayRecruitLabelColor();
    this.totalCountLabel.string = `/${auto.getTodayRecruitTotalNum()}`;
  }
  override onClose(): void {
    // Called on every close, whether or not a run was started.
    this.onClosed?.();
  }

  private save(): void {
    const { board } = this;
    const auto = board.getAutoRecruitData();
    // The toggle's index picks the quality, so the toggles must keep the order of
    // `wantedQualities`. It is set before the checks, so the choice stays even if no run can
    // start.
    auto.setQualityUp(wantedQualities[this.qualities.selected]);
    if (auto.getTodayRemainAutoRecruitNum() <= 0) tell(languages.pub_auto_recruit_reach_today_up);
    else if (board.getConsumeData().enough) this.startRun();
    else tell(languages.common_tip_not_enough);
  }
  private startRun(): void {
    this.board.setAutoRecruitTag(true);
    // The run would stop at once on such a board, so none is started. The view stays open, and the
    // player can choose another quality.
    if (this.board.getIsHasConformAutoRecruitHero()) {
      tell(languages.pub_recruit_exit_in_pool);
      return;
    }
    // Emitted before closing, so listeners learn of the start before `onClosed` is called.
    EventManager.Instance.emit(EventEnum.PUB_START_AUTO_RECRUIT);
    this.close();
  }
}
