/*
 * Runs automatic recruiting as one asynchronous loop, which `onShow` starts. Each pass of `cycle`
 * recruits once, shows the item, replaces the board if needed and returns a reason, where `NONE`
 * means another pass. `onStopAutoRecruit` records the first other reason, which ends the loop, and
 * `showStop` then presents the result. Closing the view doesn't cancel a pass that is waiting, so
 * the steps check `isOpen` after their waits. The player's stop is likewise noticed between
 * passes.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { Utils } from '#framework/util/Utils';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { tell } from '#ui/helpers/tell';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroPubInfoData } from '../model/HeroPubInfoData';
import { PUB_PERMANENT_SCHEDULE_ID as PERMANENT, EStopReasonType as Stop } from '../PubEnum';
import { PubModule } from '../PubModule';
import type { PubAutoRecruitDisplayPropItemView } from './PubAutoRecruitDisplayPropItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubAutoRecruitDisplayView: PubAutoRecruitDisplayView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    /**
     * The reason is `NONE` if the view closes before the run has stopped.
     */
    [EventEnum.PUB_AUTO_RECRUIT_VIEW_CLOSE]: [reason: Stop];
  }
}

/**
 * Must match the columns of the list, because `showNewest` uses it to work out when a new row
 * begins.
 */
export const ITEMS_IN_ROW = 5;
/** Number of rows that are visible without scrolling. */
const ROWS = 4;

/**
 * Recruits heroes and replaces boards automatically, and lists the collected items. Stops at a board with a wanted hero, whom the player
 * may then recruit.
 */
export class PubAutoRecruitDisplayView extends BaseUIComponent {
  listView!: Part<ListView<BasePropData>>;
  stopReasonLabel!: Part<Label>;
  coinNoEnough!: Part<Node>;
  autoRecruitLabel!: Part<ClipAnimation>;
  /** Stops the run. After that, `closeArea` receives the taps. */
  fullScreenBtn!: Part<Button>;
  closeArea!: Part<Button>;
  bgAnim!: Part<ClipAnimation>;
  tipLabel!: Part<Label>;
  private board!: HeroPubInfoData;
  private reason: Stop = Stop.NONE;
  /**
   * True while the player is asked whether to stop. It holds back the next pass but doesn't
   * interrupt the present one.
   */
  private isPaused = false;
  private isOpen = false;
  private onClosed: (() => void) | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.fullScreenBtn.node, this.askToStop);
    this.addButtonEvent(this.closeArea.node, this.close);
  }
  override onShow(onClosed?: () => void): void {
    this.onClosed = onClosed;
    this.board = PubModule.Instance.Data.getHeroPubData();
    this.isOpen = true;
    this.bgAnim.play();
    void this.run();
  }
  override onClose(): void {
    // Comes first, so that a pass still waiting finds the view closed and shows nothing more.
    this.isOpen = false;
    // Called before the list is cleared, so the callback can still read the collected items.
    this.onClosed?.();
    this.board.getAutoRecruitData().clearAllDisplayPropDataList();
    this.board.setAutoRecruitTag(false);
    EventManager.Instance.emit(EventEnum.PUB_AUTO_RECRUIT_VIEW_CLOSE, this.reason);
  }
  /** Waits some seconds. Returns whether the view is still open. */
  private async after(seconds: number): Promise<boolean> {
    await Utility.waitSeconds(seconds);
    return this.isOpen;
  }

  // --- the run

  private async run(): Promise<void> {
    const { autoRecruitLabel: banner } = this;
    this.board.getAutoRecruitData().clearAllDisplayPropDataList();
    if (!(await this.after(0.33))) return;
    banner.node.active = true;
    banner.play('AutoRecruitingLabel_appear');
    // Not awaited, so recruiting starts while the banner is still appearing. The idle animation
    // follows only if the appearance was completed.
    void untilEvent(banner).then(hasAppeared => hasAppeared && banner.play('AutoRecruitingLabel_idle'));
    tween(this.tipLabel.node).to(0.2, { opacity: 255 }).start();
    while (this.isOpen && this.reason === Stop.NONE) {
      // Checks twice a second whether the question has been answered.
      if (this.isPaused) await this.after(0.5);
      else this.onStopAutoRecruit(await this.cycle());
    }
    if (this.isOpen) this.showStop();
  }
  /** Recruits once, and shows the result. This is completed even if the player stops the run in the meantime. */
  private async cycle(): Promise<Stop> {
    const { board } = this;
    const auto = board.getAutoRecruitData();
    // These three checks come before the request, so a run that can't go on costs nothing. The
    // last one also catches a wanted hero who was on the board from the start.
    if (auto.getTodayRemainAutoRecruitNum() <= 0) return Stop.REACH_TODAY_MAX;
    if (!board.getConsumeData().enough) return refuse(languages.common_tip_not_enough, Stop.ASSET);
    if (board.getIsHasConformAutoRecruitHero()) return refuse(languages.pub_recruit_exit_in_pool, Stop.REACH);

    // Must be set before the call, since `startRecruitHero` reads it at its start, sends it to the
    // server and uses it to decide whether the rewards join the run's list.
    PubModule.Instance.IsAutoRecruiting = true;
    const result = await PubModule.Instance.startRecruitHero(PERMANENT);
    if (!result) {
      board.ChangeTime = 0;
      return Stop.NET;
    }
    if (this.isOpen) await this.showNewest();
    if (result.isNew && (await this.after(0.5))) await reveal(result.unitID);
    // The recruit itself is already applied here. `NONE` records no reason, and the loop ends
    // because the view is closed. The board isn't replaced in that case.
    if (!this.isOpen) return Stop.NONE;
    // A recruit may already have brought a new round. Otherwise the rest of the board is given up,
    // and a failed request ends the run.
    if (!board.IsNewRound && !(await giveUp())) return Stop.NET;
    // Looks at the new board before the run's limit, so a wanted hero is reported even if this
    // pass was also the last one allowed.
    if (board.getIsHasConformAutoRecruitHero()) return Stop.REACH;
    return auto.getIsReachCurRroundMax() ? Stop.MAX : Stop.NONE;
  }
  private async showNewest(): Promise<void> {
    const { listView: list } = this;
    const items = this.board.getAutoRecruitData().getWaitDisplayHeroList(false);
    const last = items.length - 1;
    const newest = () => list.getItemByListId<PubAutoRecruitDisplayPropItemView>(last);
    // Must be set before the data, because a row reads it when it is bound and hides the item at
    // that index until its animation.
    list.dataEx = last;
    list.setDataSource([...items]);
    // Scrolls if the row doesn't exist yet or the item starts a row below the visible ones. With 4
    // rows of 5, index 20 scrolls, index 21 shares its row and doesn't, and index 15 still fits.
    if (!newest() || (last >= ROWS * ITEMS_IN_ROW && last % ITEMS_IN_ROW === 0)) {
      list.scrollTo(last, 0.3);
      if (!(await this.after(0.3))) return;
    }
    // Cleared so that rows bound again later don't hide this item.
    list.dataEx = null;
    const item = newest();
    // Without a row to animate, the run ends as if the player had stopped it.
    if (!item) return this.onStopAutoRecruit(Stop.MANUAL);
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_REWARD_CLAIM);
    await item.playPubItemAppear();
  }

  // --- stopping

  /** Stops the run. Only the first reason counts. */
  private onStopAutoRecruit(reason: Stop): void {
    // `cycle` passes `NONE` to go on, which must not count as a stop. If the player stops during a
    // pass that then returns `MAX`, the reason stays `MANUAL`.
    if (this.reason !== Stop.NONE || reason === Stop.NONE) return;
    this.reason = reason;
    this.board.setAutoRecruitTag(false);
  }
  private askToStop(): void {
    // The popup gets the same storage key, which decides here between asking first and stopping at
    // once.
    if (Utils.isTodayPassedByKey(StorageKey.PUB_EXIT_AUTO_RECRUIT_TODAY_TIP)) this.confirmStop();
    else this.onStopAutoRecruit(Stop.MANUAL);
  }
  private confirmStop(): void {
    this.isPaused = true;
    // Also runs when the popup is destroyed, so that the run can't stay paused. After a confirmed
    // stop this has no effect, as the recorded reason ends the loop.
    const goOn = (): void => {
      this.isPaused = false;
    };
    void GameViewCtrl.Instance.showSystemConfirmPopup({
      title: languages.pub_recruit_auto_mode,
      content: languages.pub_recruit_auto_exit_tip,
      todayNotTipTimeKey: StorageKey.PUB_EXIT_AUTO_RECRUIT_TODAY_TIP,
      callback: () => this.onStopAutoRecruit(Stop.MANUAL),
      cancelCallback: goOn,
      destroyCall: goOn,
    });
  }
  private showStop(): void {
    const { reason, listView: list } = this;
    if (reason === Stop.REACH_TODAY_MAX) this.stopReasonLabel.string = languages.pub_auto_recruit_reach_today_up;
    if (reason === Stop.REACH)
      void GameViewCtrl.Instance.showConfirmPopup({
        content: languages.pub_auto_recruit_reach_popup_tip,
        okTxt: languages.pub_auto_recruit_button_name,
        hideCancel: true,
        callback: () => this.close(),
      });
    // From here on a tap closes the view instead of stopping the run.
    this.fullScreenBtn.node.active = this.autoRecruitLabel.node.active = false;
    this.closeArea.node.active = true;
    this.tipLabel.string = languages.common_click_empty_tips;
    // Of the reasons for the label, only the daily limit sets a text. The others show the text
    // that the label already has.
    const sign = reason === Stop.ASSET ? this.coinNoEnough : this.stopReasonLabel.node;
    sign.active = true;
    sign.setScale(0);
    tween(sign).to(0.4, { scale: 1 }, 'backOut').start();
    list.dataEx = null;
    list.setDataSource(this.board.getAutoRecruitData().getWaitDisplayHeroList());
  }
}

/**
 * Resolves to undefined if the request fails, which `cycle` treats as a network stop.
 */
const giveUp = () => PubModule.Instance.refreshPub(pb.HERO_PUB_REFRESH_TYPE.HERO_PUB_REFRESH_TYPE_QUIT, PERMANENT);
function refuse(why: string, reason: Stop): Stop {
  tell(why);
  return reason;
}
/** Presents a new hero. Resolves when the player has closed the presentation. */
const reveal = (unitID: number): Promise<void> =>
  new Promise(seen => void GameViewCtrl.Instance.showPubNewHeroView([unitID], seen).then(view => view ?? seen()));
