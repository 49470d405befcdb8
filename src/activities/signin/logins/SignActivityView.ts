/*
 * Shows a sign-in activity as a list of day cells with a sign button, a title, pictures and a
 * countdown. `show` picks the module for the type, draws what it already holds, then fetches fresh
 * details and draws again. Each list entry carries its row, the module and the shared claim
 * handler, so a cell can work out its state and claim without knowing the page. A successful claim
 * comes back as an event that redraws the button and list.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { Utility } from '#framework/util/Utility';
import type { PropItemView } from '#items/widget/PropItemView';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import type { HelpBtn } from '#ui/popups/HelpBtn';
import type { BaseButton } from '#ui/views/BaseButton';
import { FOREVER } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { SignActivityState } from './SignActivityData';
import { type LoginSignIn, loginSignInOf, type SignRow } from './SignActivityModules';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/**
 * Language keys for the sign button, by state. `redraw` looks them up in `languages` each time.
 */
const captions = {
  [SignActivityState.CAN_SIGN]: 'sign_activity_sign',
  [SignActivityState.TOMORROW]: 'sign_activity_tomorrow',
  [SignActivityState.FINISH]: 'sign_activity_finish',
};

export interface SignDay {
  readonly row: SignRow;
  readonly module: LoginSignIn;
  /**
   * Claims all open days and not just this one, since the request names no day.
   */
  claim(): unknown;
}

/** The activity centre's page for the coin sign-in or the hero sign-in. */
export class SignActivityView extends BaseComponent {
  itemList!: Part<CommonListView<SignDay>>;
  topBg!: Part<Sprite>;
  bottomBg!: Part<Sprite>;
  title_0_sp!: Part<Label>;
  title_1_sp!: Part<Label>;
  leftTimeLabel!: Part<Label>;
  helpBtn!: Part<HelpBtn>;
  signNode!: Part<BaseButton>;
  signTitle!: Part<Label>;
  private module!: LoginSignIn;
  /**
   * Shared by the sign button and the cells. The module checks the state itself, so a press
   * outside `CAN_SIGN` sends nothing.
   */
  private readonly claim = onePress(() => this.module.getSignRewardActRewardReq());

  override onLoad(): void {
    this.signNode.addClick(this.claim);
  }
  show(type: pb.ACTIVITY_TYPE): void {
    const module = (this.module = loginSignInOf(type));
    const { scene_id, page_id, help_id } = module.configInfo;
    this.redraw();
    // Scheduled after `redraw` has filled the list. The index is worked out when the callback
    // runs, from the progress held then.
    this.scheduleOnce(() => this.itemList.scrollTo(module.getCanClaimIndex()));
    void this.setSpriteFrame(this.bottomBg, `${module.GetPath()}bg_01_2`);
    void this.setSpriteFrame(this.topBg, `${module.GetPath()}bg_01`);
    this.title_0_sp.string = languages[`SignActivityTitle1_${type}`];
    this.title_1_sp.string = languages[`SignActivityTitle2_${type}`];
    this.helpBtn.setHelpId(help_id);
    const action = USER_ACTION_TYPE.USER_ACTION_TYPE_5;
    const time = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1;
    AnalyticsService.Instance.onUserBehaviorReport(scene_id, page_id, action, time);
    this.addEvent(EventEnum.SIGN_ACTIVITY_HAS_CLAIM, this.redraw);
    // The timer is scheduled before the direct call, so that `showTime` can already stop it if
    // there is nothing to count down. The direct call fills the label without waiting for the
    // first tick.
    this.schedule(this.showTime, 1);
    this.showTime();
    void this.ask();
  }
  override async ask(): Promise<void> {
    // Taken before the wait, so that a reply arriving after cancellation doesn't redraw the page.
    const token = this.getCancelToken();
    await this.module.getActivityDetail();
    if (!token.isCancellationRequested) this.redraw();
  }
  /**
   * Undoes what `show` set up: the claim event, the countdown and a scroll that is still pending.
   */
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
    this.unscheduleAll();
  }

  private redraw(): void {
    const { module, claim } = this;
    this.signTitle.string = languages[captions[module.Data.state]];
    setBtnNodeGray(this.signNode, module.Data.state !== SignActivityState.CAN_SIGN);
    this.itemList.setDataSource(module.GetSignItemList().map(row => ({ row, module, claim })));
  }
  /**
   * An arrow function in a field, so that `schedule` and `unschedule` get the same reference. An
   * end time of 1000 at game time 400 leaves 600; at 1200 it is held at 0 and the timer stops. An
   * `endTime` of 0 or `FOREVER` empties the label and stops the timer too.
   */
  private readonly showTime = (): void => {
    const { endTime } = this.module.Data;
    const hasEnd = !!endTime && endTime !== FOREVER;
    const left = hasEnd ? Math.max(0, endTime - GameTime.getGameTime()) : 0;
    this.leftTimeLabel.string = hasEnd ? languages.fund_left_time + Utility.formatTime_day(left) : '';
    if (!left) this.unschedule(this.showTime);
  };
}

export class SignActivityGridViewCell extends BaseComponent implements ListRow<SignDay> {
  titleLabel!: Part<Label>;
  bgSp!: Part<Sprite>;
  propItemView!: Part<PropItemView>;
  claimNode!: Part<BaseButton>;
  canClaimNode!: Part<Node>;
  hasClaimMask!: Part<Node>;
  hasClaimNode!: Part<Node>;
  /**
   * The entry shown at the moment. The click handlers are set once in `onLoad`, so they read the
   * day from here and follow each new binding.
   */
  private day: SignDay | undefined;

  override onLoad(): void {
    this.claimNode.addClick(this.press, this);
    this.propItemView.setClickCallBack(() => this.press(), true);
  }
  onBindItem(_index: number, day: SignDay): void {
    this.day = day;
    const { row, module } = day;
    const state = module.getState(row.Day);
    this.titleLabel.string = Formatter.formatText(languages.sign_activity_title, row.Day);
    // Shows just the first reward of the row.
    this.propItemView.show(row.Rewards[0]);
    void this.setSpriteFrame(this.bgSp, `${module.GetPath()}bg_03`);
    this.canClaimNode.active = state === AVAILABLE_TYPE_ABLE;
    this.hasClaimMask.active = this.hasClaimNode.active = state === AVAILABLE_TYPE_COMPLETE;
  }
  private press(): void {
    const { day } = this;
    // The state is worked out anew at the press, since a claim may have changed it after binding.
    // A day that can't be claimed shows the details of its item instead.
    if (day && day.module.getState(day.row.Day) === AVAILABLE_TYPE_ABLE) day.claim();
    else this.propItemView.showDetailPanel();
  }
}
