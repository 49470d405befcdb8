/*
 * Shows the leaders of finished rounds in one popup after another. The control takes the first
 * entry from the module's `infoList` and opens the popup; when the popup is destroyed, its event
 * makes the control go on with the next entry until the list is empty. Both classes read the
 * static skip flag, which leaves out the animation and also drops the entries still waiting.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { escapeMarkup } from '#engine/text/markup';
import type { RichText } from '#engine/widgets/richText';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { ActivityQiXiHelpTool } from './ActivityQiXiHelpTool';
import { ActivityQiXiModule } from './ActivityQiXiModule';
import { type LeaderLike, localTime, type WisherCard } from './leaders';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityQiXiAutoLeaderView: ActivityQiXiAutoLeaderView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.QIXI_LEADER_CLOSE]: [];
  }
}

/** Announces the leader of a finished round. */
export class ActivityQiXiAutoLeaderView extends BaseUIComponent {
  /**
   * Static, so the choice outlives the popup and applies to the next one.
   */
  static SkipAnim = false;
  card!: Part<WisherCard>;
  tipsRT!: Part<RichText>;
  like!: Part<LeaderLike>;
  bigReward!: Part<PropItemView>;
  /** The animation of the leader in a beam of light. */
  spAnimation!: Part<SkeletonPlayer>;
  isSkipAnimationToggle!: Part<Toggle>;

  override onLoad(): void {
    const toggle = this.isSkipAnimationToggle;
    toggle.node.on(ToggleEvent, () => (ActivityQiXiAutoLeaderView.SkipAnim = toggle.isOn));
    this.spAnimation.on('Reward', () => {
      // The animation decides when the reward appears. `onShow` has hidden it before that.
      this.bigReward.node.visible = true;
      this.bigReward.playAppearAnimation();
    });
  }
  override onShow(entry: pb.WishLotteryRankItem): void {
    const { SkipAnim } = ActivityQiXiAutoLeaderView;
    const day = Formatter.formatText(languages.qixi_wish_time_range, ...localTime(entry.Time));
    // `Round` is one higher than the index the help tool takes: round 3 is looked up as 2, here
    // and for the reward below.
    const when = `${day} ${ActivityQiXiHelpTool.hoursOf(entry.Round - 1)}`;
    this.card.show(entry.User);
    // The name goes into rich text, so its markup characters are escaped and shown as plain
    // characters. Without a user it is empty.
    this.tipsRT.string = Formatter.formatText(languages.qixi_wish_last_leader_tips, escapeMarkup(entry.User?.Name ?? ''), when);
    this.bigReward.show(ActivityQiXiHelpTool.GetBestReward(entry.Round - 1));
    this.like.show(entry);
    // When the animation is skipped, its 'Reward' event doesn't come, so the reward has to be
    // visible from the start.
    this.isSkipAnimationToggle.isOn = this.bigReward.node.visible = SkipAnim;
    if (!SkipAnim) this.spAnimation.setAnimation(0, 'Challenge_appear');
    // Queued behind the appearance if that is playing. Otherwise the idle loop starts directly.
    this.spAnimation.addAnimation(0, 'Challenge_idle', true);
  }
  /** Tells the controller that the view is closed. Only now can the view be opened for the next leader. */
  override onUIDestroy(): void {
    super.onUIDestroy();
    EventManager.Instance.emit(EventEnum.QIXI_LEADER_CLOSE);
  }
}

/** Announces the leaders in `infoList` one after another, once the wheel's data has been loaded. */
export class ActivityAutoLeaderControl extends BaseComponent {
  maskNode!: Part<Node>;
  private hasTrigger = false;

  override onLoad(): void {
    this.addEvent(EventEnum.QIXI_DATA_FRESH, () => {
      // Only the first data event starts the chain. A later one would open a second popup while
      // the first is still showing.
      if (!this.hasTrigger) void this.showNext();
      this.hasTrigger = true;
    });
    this.addEvent(EventEnum.QIXI_LEADER_CLOSE, () => {
      // Empties the module's own array in place, so the `showNext` that follows finds no entry and
      // removes the mask.
      if (ActivityQiXiAutoLeaderView.SkipAnim) ActivityQiXiModule.Instance.infoList.length = 0;
      this.scheduleOnce(() => void this.showNext(), 0.02);
    });
  }
  private async showNext(): Promise<void> {
    // Taking the entry out of the list ensures that it isn't announced again. An empty list gives
    // undefined, which ends the chain.
    const entry = ActivityQiXiModule.Instance.infoList.shift();
    this.maskNode.active = !!entry;
    const view = entry && (await GameUIManager.Instance.showView(ViewForms.ActivityQiXiAutoLeaderView, entry));
    // If the popup didn't open, no close event will follow, so the mask has to be removed here.
    // The component itself may have been destroyed during the wait.
    if (!view && this.isValid) this.maskNode.active = false;
  }
}
