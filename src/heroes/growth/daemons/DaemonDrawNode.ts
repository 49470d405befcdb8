/*
 * Shows the altar's egg, points, countdown and draw buttons, and plays a draw from the press to
 * the next egg. `initView` renders the state that `DaemonDrawModule` holds. A draw sends the
 * request, breaks the egg, stores the new state, shows the rewards and dismisses the egg, then
 * emits an event whose listener in the view calls `initView` again. The end of a timed level takes
 * a shorter path to the same event. Draws and the points exchange share one `PressGuard`, which
 * the level's end checks so that it doesn't replace an egg in the middle of a draw.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { PNContext } from '#framework/async/PNContext';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { GameSetting } from '#framework/util/GameSetting';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { claimVideoReward } from '#platform/ads/claimVideoReward';
import { VideoOffer } from '#platform/ads/VideoOffer';
import { pb } from '#protocol/pb';
import { APP_ENV } from '#settings/APP_ENV';
import { untilEvent } from '#ui/helpers/animationWaits';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { type DaemonDrawButton, DRAW_DISCOUNT } from './DaemonDrawButton';
import type { DaemonDrawData } from './DaemonDrawData';
import { DaemonDrawModule } from './DaemonDrawModule';
import { type EggLook, eggLookOf } from './eggLooks';
import type { Hatchlings } from './Hatchlings';

const SCENE = pb.AD_SCENE.AD_SCENE_DAEMON_DRAW;
/** Distance in pixels by which the panel slides up when it appears. */
const PANEL_RISE = 260;

const sound = (path: string): void => void AudioManager.Instance.playSoundWithPath(path);

/**
 * The module's flag counts only in the develop and test environments; in others the egg's
 * animation plays even if the flag is set.
 */
function skipsAnimation(): boolean {
  const env = GameSetting.Instance.getEnv();
  return DaemonDrawModule.Instance.isJumpAnimation && (env === APP_ENV.DEVELOP || env === APP_ENV.TEST);
}

/** The egg of the present level, the points, and the buttons to draw. */
export class DaemonDrawNode extends BaseComponent {
  levelTitle!: Part<Label>;
  /** The remaining time of the summon level. Hidden if the level doesn't end. */
  topTxtNode!: Part<Node>;
  cdTimerView!: Part<CDTimerView>;
  rewardNode!: Part<Node>;
  rewardContainer!: Part<RewardStrip>;
  progress!: Part<ProgressBar>;
  progressTxt!: Part<Label>;
  descTxt!: Part<Label>;
  rewardBtn!: Part<BaseButton>;
  /** Visible while there are enough points for a reward. */
  rewardDot!: Part<Node>;
  detailBtn!: Part<BaseButton>;
  helpBtn!: Part<BaseButton>;
  adBtn!: Part<BaseButton>;
  tipNode!: Part<ClipAnimation>;
  /** The animated background. */
  leftSpine!: Part<SkeletonPlayer>;
  eggSpine!: Part<SkeletonPlayer>;
  hatchlings!: Part<Hatchlings>;
  /** The panel with the buttons. No layout positions it, since it slides in. */
  bottomView!: Part<Node>;
  nodeAnimation!: Part<ClipAnimation>;
  btnList!: Part<readonly DaemonDrawButton[]>;

  private readonly busy = new PressGuard();
  private readonly onDraw = onePress((count: number, isTicket: boolean) => this.draw(count, isTicket), this.busy);
  private readonly video = new VideoOffer(SCENE);
  private hasLevelEnded = false;

  private get data(): DaemonDrawData | undefined {
    return DaemonDrawModule.Instance.daemonDrawData;
  }

  override onLoad(): void {
    this.rewardBtn.addClick(onePress(() => this.exchange(), this.busy));
    this.adBtn.addClick(() => void this.watchVideo());
    // The help view fills itself from the stored state, so it opens only once that state exists.
    this.helpBtn.addClick(() => this.data && void GameViewCtrl.Instance.showDaemonDrawHelpView());
    this.detailBtn.addClick(() => {
      this.tipNode.node.active = true;
      if (!this.tipNode.isPlaying('TipNode_idle')) this.tipNode.play('TipNode_idle');
    });
    this.leftSpine.setAnimation(0, 'BG', true);
    this.eggSpine.on('appear_UI', () => this.nodeAnimation.play('DaemonDrawView_appear'), this);
    this.addEvent(EventEnum.PRIVILEGE_CHANGE, types => types.includes(DRAW_DISCOUNT) && this.showButtons());
  }

  initView(): void {
    const { data } = this;
    if (!data) return;
    const look = eggLookOf(data.SummonLevel);
    const isLimited = data.SummonLevel > 1;
    this.levelTitle.string = languages[`daemon_draw_summon_level_${data.SummonLevel}`];
    this.levelTitle.colour = look.colour;
    this.descTxt.string = Formatter.formatText(languages.daemon_draw_desc, data.LimitScore);
    this.showTerms();
    this.topTxtNode.active = isLimited;
    // A level above 1 counts down to `EndTime`. Level 1 stops the timer, because an earlier call
    // with a higher level may have left it running.
    if (isLimited) this.cdTimerView.init(data.EndTime, TimeFormatType.HHMMSS, null, look, ended => void this.onLevelEnd(ended));
    else this.cdTimerView.stopTime();
    this.rewardNode.active = data.Reward.length > 0;
    this.rewardContainer.show(data.Reward, { disableCountNum: true });
    this.eggSpine.node.active = true;
    this.eggSpine.setAnimation(0, look.appear);
    this.eggSpine.addAnimation(0, look.idle, true);
    sound(AudioNames.DAEMON_EGG_SHOW);
    this.raisePanel();
    this.adBtn.node.active = this.video.tryOffer();
  }
  /**
   * Updates the points and the buttons but leaves the egg alone, so it can run after a refetch
   * without replaying the entrance.
   */
  showTerms(): void {
    if (this.data) this.showPoints(this.data);
    this.showButtons();
  }
  private showPoints({ Score, LimitScore }: DaemonDrawData): void {
    this.progress.progress = fraction(Score, LimitScore, 0);
    this.progressTxt.string = `${Score}/${LimitScore}`;
    // The same condition guards `exchange`. With 120 of 100 points the text reads 120/100 and the
    // dot shows; with 99 the dot is hidden and the button does nothing.
    this.rewardDot.active = Score >= LimitScore;
  }
  private showButtons(): void {
    this.btnList.forEach((button, i) => {
      // Buttons and offers pair up by position. With offers for 1 and 10 eggs, a third button
      // would be hidden; without a state all are.
      const offer = this.data?.DrawCostList.at(i);
      button.node.active = !!offer;
      if (offer) button.setData(offer, this.onDraw);
    });
  }
  private raisePanel(): void {
    const panel = this.bottomView;
    // A panel that is already active stays put, so later redraws don't slide it again. With a
    // resting `y` of 40 it starts at -220 and returns to 40.
    if (panel.active) return;
    const { y } = panel;
    panel.active = true;
    panel.y = y - PANEL_RISE;
    tween(panel).to(0.3, { y }, { easing: 'cubicOut' }).start();
  }

  private async draw(count: number, isTicket: boolean): Promise<void> {
    const module = DaemonDrawModule.Instance;
    const token = this.getCancelToken();
    // Level at the press. The request and the egg's looks use it to the end, even if a fetch
    // changes the stored level meanwhile.
    const level = this.data?.SummonLevel ?? 0;
    const reply = await holdingInput(this, () => module.doDaemonDraw(level, count, isTicket));
    if (!reply) return EventManager.Instance.emit(EventEnum.REFRESH_DAEMON_DRAW_DATA);
    const look = skipsAnimation() ? undefined : eggLookOf(level);
    if (look && !token.isCancellationRequested) await this.breakEgg(look, reply.Rewards);
    // Runs even if the view has been closed, since the server has already made the draw. The store
    // keeps the old points until the egg has broken.
    module.updateDaemonDrawData(reply.DaemonSummonInfo);
    // Shows the rewards even if the player has left the altar.
    await new Promise<void>(closeCallback => RewardManager.Instance.onProcessRewards(reply.Rewards, { closeCallback }) || closeCallback());
    if (token.isCancellationRequested) return;
    if (look) sound(AudioNames.DAEMON_EGG_DOWN);
    if (look) await this.dismissEgg(look);
    EventManager.Instance.emit(EventEnum.DAEMON_DRAW_VIEW_CHANGE);
  }
  private breakEgg(look: EggLook, rewards: readonly pb.Reward[]): Promise<boolean> {
    // Filled before the animation starts, since that animation brings the hatchlings into view.
    this.hatchlings.setData(rewards);
    this.eggSpine.setAnimation(0, look.draw);
    this.nodeAnimation.play('DaemonDrawView_disappear');
    sound(AudioNames.DAEMON_EGG_BREAK);
    return untilEvent(this.eggSpine, 'disappear_UI');
  }
  private dismissEgg(look: EggLook): Promise<boolean> {
    this.eggSpine.setAnimation(0, look.leave);
    return untilEvent(this.eggSpine);
  }

  /**
   * `look` belongs to the level that has ended. It has to be passed in, because the fetch stores
   * the new level before the old egg is dismissed.
   */
  private async onLevelEnd(look: EggLook): Promise<void> {
    if (this.hasLevelEnded) return;
    this.hasLevelEnded = true;
    const token = this.getCancelToken();
    await PNContext.Instance.waitSeconds(1);
    // A view closed during the wait sends no request: `reply` is then `false`, and the next line
    // returns.
    const reply = !token.isCancellationRequested && (await DaemonDrawModule.Instance.getDaemonDrawInfo());
    if (!reply || token.isCancellationRequested) return;
    // The running draw shows the next egg. If that egg still has the ended level, this handler has to run again.
    if (this.busy.isBusy) this.hasLevelEnded = false;
    else if (await this.dismissEgg(look)) EventManager.Instance.emit(EventEnum.DAEMON_DRAW_VIEW_CHANGE);
  }

  private async exchange(): Promise<void> {
    const { data } = this;
    if (!data || data.Score < data.LimitScore) return;
    await DaemonDrawModule.Instance.getDaemonScoreExchange();
    // `data` already holds the new points, because the module's update fills the same object
    // instead of replacing it.
    if (this.isValid) this.showPoints(data);
  }
  private async watchVideo(): Promise<void> {
    // Hidden at once against a second press. Only a later `initView` with an open offer shows it
    // again.
    this.adBtn.node.active = false;
    if (await this.video.watch()) await claimVideoReward(SCENE, () => this.isValid && this.showButtons());
  }
}
