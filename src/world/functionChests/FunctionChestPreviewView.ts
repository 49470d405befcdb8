import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { GameMapManager } from '#map/GameMapManager';
import { AdManager } from '#platform/ads/RewardedVideos';
import { VideoOffer } from '#platform/ads/VideoOffer';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { type ChestInfo, FunctionChestModule, type OpenedChest } from './FunctionChestModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FunctionChestPreviewView: FunctionChestPreviewView;
  }
}

const { ACTIVITY_TYPE_PERMANENT_CARD } = pb.ACTIVITY_TYPE;
const { PRIVILEGE_TYPE_NO_AD } = pb.PRIVILEGE_TYPE;
const MAX_IN_ROW = 3;
const MAX_IN_FLIGHT = 5;
/** Seconds for which the rewards fly out of the chest. */
const FLIGHT_SECONDS = 0.35;
/** Pixels above the chest at which the rewards stop. */
const RISE = 150;
/** Speed of the opening animation. It is faster than for other chests, since the player sees it many times a day. */
const OPENING_SPEED = 1.5;

/** Shows the contents of a chest. The player can open it at once, or watch a video for twice the rewards. */
export class FunctionChestPreviewView extends BaseUIComponent {
  /** Shows the contents if there are too many for `hLayout`. */
  content!: Part<RewardStrip>;
  hLayout!: Part<RewardStrip>;
  /** Shown if there is no video. Otherwise `btnDirectClaim` and `btnWatchAd` take its place. */
  btnClaim!: Part<Button>;
  btnDirectClaim!: Part<Button>;
  btnWatchAd!: Part<Button>;
  activateNoAdBtn!: Part<Button>;
  leftCountTxt!: Part<Label>;
  itemAnimation!: Part<ClipAnimation>;
  spine!: Part<SkeletonPlayer>;
  title!: Part<Label>;
  card!: Part<Node>;
  /** The rewards that fly out of the opened chest. */
  prizes!: Part<RewardStrip>;
  flight!: Part<Node>;
  private chest!: ChestInfo;
  private onOpened: (() => void) | undefined;
  private video!: VideoOffer;

  override onLoad(): void {
    for (const { node } of [this.btnClaim, this.btnDirectClaim]) this.addButtonEvent(node, this._onBtnClaimClick);
    this.addButtonEvent(this.btnWatchAd.node, this._onBtnWatchAdClick);
    this.addButtonEvent(this.activateNoAdBtn.node, () => GameViewCtrl.Instance.showWelfareCenterMainView(ACTIVITY_TYPE_PERMANENT_CARD));
    this.addEvent(EventEnum.PRIVILEGE_CHANGE, types => types.includes(PRIVILEGE_TYPE_NO_AD) && this.setButtons());
    this.addEvent(EventEnum.PERMANENT_CARD_PAY_COMPLETE_REFRESH, this.setButtons);
  }
  override onShow(chest: ChestInfo, onOpened?: () => void): void {
    const { leftChestCount, maxChestCount } = FunctionChestModule.Instance;
    // The title needs the space of the task's card. The counters stay visible, since the rewards fly to them.
    liftTopBar(this, { hideMenu: true, keepButtons: true });
    this.chest = chest;
    this.onOpened = onOpened;
    this.video = new VideoOffer(pb.AD_SCENE.AD_SCENE_FUNCTION_CHEST_DOUBLE);
    this.itemAnimation.play('FunctionChestPreviewView_appear');
    void untilEvent(this.itemAnimation).then(isOver => isOver && this.itemAnimation.play('FunctionChestPreviewView_idle'));
    this.spine.setAnimation(0, this.animationName('idle'), true);
    this.leftCountTxt.string = `${leftChestCount}/${maxChestCount}`;
    const strip = chest.loots.length > MAX_IN_ROW ? this.content : this.hLayout;
    for (const { node } of [this.content, this.hLayout]) node.active = node === strip.node;
    strip.show(chest.loots, { disableCountNum: true, appear: true });
    this.setButtons();
  }

  setButtons(): void {
    const hasChoice = this.video.tryOffer(!FunctionChestModule.Instance.isChestRunOut());
    this.btnDirectClaim.node.active = this.btnWatchAd.node.active = hasChoice;
    this.btnClaim.node.active = !hasChoice;
    const card =
      services.ActivityModule.Data.getActivityInfoByActivityType(ACTIVITY_TYPE_PERMANENT_CARD) && services.PermanentCardModule.Data;
    this.activateNoAdBtn.node.active = !!card && !card.isActivate && card.isShowExtraEntry;
  }
  private _disableButtons(): void {
    for (const button of [this.btnClaim, this.btnDirectClaim, this.btnWatchAd, this.activateNoAdBtn]) button.interactable = false;
  }

  private async _onBtnClaimClick(): Promise<void> {
    this._disableButtons();
    if (!FunctionChestModule.Instance.isChestRunOut()) return this.showOpened(await this._claimRewards(false));
    tell(languages.function_chest_reach_max);
    this.close();
  }
  private async _onBtnWatchAdClick(): Promise<void> {
    this._disableButtons();
    GameMapManager.Instance.pauseMapView();
    void GameViewCtrl.Instance.showLoading();
    let reply: OpenedChest | undefined;
    try {
      reply = await this._claimRewards(await this.video.watch());
    } finally {
      void GameViewCtrl.Instance.hideLoading();
      GameMapManager.Instance.resumeMapView();
    }
    await this.showOpened(reply);
  }
  private async _claimRewards(isAD: boolean): Promise<OpenedChest | undefined> {
    const { sourceID, chestID, isMonsterChest } = this.chest;
    const module = FunctionChestModule.Instance;
    const reply = await (isMonsterChest ? module.openMonsterChest(sourceID, chestID, isAD) : module.openChest(sourceID, chestID, isAD));
    if (reply) {
      AdManager.Instance.updateAdInfo(reply.AdInfo);
      if (reply.Head?.Code && !reply.Rewards.length && !reply.ADRewards.length) tell(languages.function_chest_already_claimed);
      this.onOpened?.();
    }
    return reply;
  }
  /** The name of an animation. Some kinds of chests have their own. */
  private animationName(name: 'idle' | 'open'): string {
    const own = name + this.chest.unitID;
    return this.spine.skeleton?.animations[own] ? own : name;
  }
  private async flyOut(): Promise<void> {
    const { flight, prizes } = this;
    Object.assign(flight, { y: 0, scale: 0.2 });
    prizes.show(this.chest.loots.slice(0, MAX_IN_FLIGHT), { disableCountNum: true });
    tween(flight).to(FLIGHT_SECONDS, { y: RISE, scale: 1 }, 'backOut').start();
    await Utility.waitSeconds(FLIGHT_SECONDS + 0.3);
  }
  /** Plays the opening, then shows the rewards. If the view is closed by then, shows only the rewards. */
  private async showOpened(reply: OpenedChest | undefined): Promise<void> {
    if (reply && this.isValid && (reply.Rewards.length || reply.ADRewards.length)) {
      this.spine.setAnimation(0, this.animationName('open')).timeScale = OPENING_SPEED;
      for (const node of [this.title.node, this.card]) tween(node).to(0.2, { opacity: 0 }).start();
      if (await untilEvent(this.spine, 'burst')) await this.flyOut();
    }
    if (this.isValid) this.close();
    if (reply) showRewards(reply);
  }
}

/** Books all rewards at once. Then shows those for the video first, and the chest's own after them. */
function showRewards({ Rewards, ADRewards }: OpenedChest): void {
  const rewards = RewardManager.Instance;
  rewards.onProcessRewards([...Rewards, ...ADRewards], { banDisplayView: true });
  const shownOnly = { banUpdatePropModule: true, banNewHeroView: true };
  const showPlain = () => rewards.onProcessRewards(Rewards, shownOnly);
  const closeCallback = () => void Utility.waitSeconds(0.5).then(showPlain);
  if (!rewards.onProcessRewards(ADRewards, { ...shownOnly, title: languages.function_chest_ad_reward_title, closeCallback })) showPlain();
}
