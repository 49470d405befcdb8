/*
 * Shows the player's level, experience, power and currencies, and keeps them current through
 * events. `onLoad` connects buttons and listeners, `start` fills in the first values, and later
 * each handler updates just the parts its event concerns. The layer, the lift and the purchase
 * state decide together which parts are visible and clickable. Other code asks the bar for the
 * positions of its icons and lets it play a short effect when a collected item arrives.
 */
import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import { pin } from '#engine/layout/pin';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { nameClass } from '#framework/base/classNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { percentOf } from '#framework/util/fraction';
import { Utils } from '#framework/util/Utils';
import type { PropCount } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import type { FeatureUnlock } from '#tasks/unlock/FeatureUnlockModule';
import { RedDotEnum } from '../lists/RedDotEnum';
import { type ViewForm, ViewForms } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';
import { RedDotModule } from '../redDot/RedDotModule';
import type { BaseButton } from '../views/BaseButton';
import { BaseUIComponent } from '../views/BaseUIComponent';
import { FutureManager } from '../views/FutureManager';
import { GameUIManager } from '../views/GameUIManager';
import { GameViewCtrl } from '../views/GameViewCtrl';
import { CommonAnimationHelper, type CounterBar } from '../widgets/motion/CommonAnimationHelper';
import type { CommonHeadIcon } from '../widgets/props/CommonHeadIcon';
import type { RedDotItemView } from '../widgets/redDots/RedDotItemView';
import type { TopBarShade } from './TopBarShade';
import type { TopViewCurrencyView } from './TopViewCurrencyView';

/**
 * Merges this class into the `Views` interface, so that code using that interface knows the type
 * behind the name `TopView`.
 */
declare module '../lists/ViewFacade' {
  interface Views {
    TopView: TopView;
  }
}

/** Distance in pixels by which the hidden bar is moved up. */
const hiddenOffset = 360;
const slideSeconds = 0.5;

/** Views that must close before the level-up message is shown. */
const viewsBeforeLevelUp = [
  'PubMainView',
  'PubNewHeroView',
  'FeatureUnlockView',
  'TeamLevelBreakSuccessView',
  'RewardDisplayView',
  'RewardDisplayMoreView',
  'DungeonPassView',
];

/** The top bar, with the player's profile and currencies. */
export class TopView extends BaseUIComponent implements CounterBar {
  userBtn!: Part<BaseButton>;
  coinBtn!: Part<BaseButton>;
  diamondBtn!: Part<BaseButton>;
  diamondLabel!: Part<Label>;
  coinLabel!: Part<Label>;
  fightingLabel!: Part<Label>;
  levelLabel!: Part<Label>;
  levelPlate!: Part<Node>;
  expBar!: Part<Sprite>;
  expTxt!: Part<Label>;
  levelBreakBtn!: Part<BaseButton>;
  /** Covers the two shop buttons and blocks their clicks. */
  maskBtn?: Part<Node>;
  /**
   * May be missing; `flash` then does nothing, and only the icon itself is animated.
   */
  coinAnim?: Part<ClipAnimation>;
  coinNode!: Part<Node>;
  diamondAnim?: Part<ClipAnimation>;
  diamondNode!: Part<Node>;
  expNode!: Part<Node>;
  /** Shown in place of the experience while the team's level limit can be raised. */
  levelBreakNode!: Part<Node>;
  topCurrencyView!: Part<TopViewCurrencyView>;
  shade!: Part<TopBarShade>;
  selfCommonHeadIcon!: Part<CommonHeadIcon>;
  userTitleRed!: Part<RedDotItemView>;
  /** Danger warning. */
  jingjienode!: Part<Node>;
  /** Layer to which the shop returns the bar. */
  private viewLayer: ViewLayer | null | undefined;
  /** Whether the bar is above another view. The experience is hidden then. */
  private isLifted = false;
  /**
   * The value that `slideTo` animates: 0 when the bar is in place, `hiddenOffset` when it is
   * hidden. It is a lasting object because `stopTweens` finds a running slide by it.
   */
  private readonly slide = { lift: 0 };
  /**
   * Kept in a field because `removePropertyListener` needs the same function that was added. The
   * new power comes first here, but second in `showPowerChange`.
   */
  private readonly onPower = (power: number, former: number): void => {
    this.fightingLabel.string = String(power);
    Utils.showPowerChange(former, power);
  };

  private get team() {
    return services.TeamModule.Data;
  }

  override onLoad(): void {
    const { STORE_FIRST_TYPE_DAILY, STORE_FIRST_TYPE_GEM } = pb.STORE_FIRST_TYPE;
    this.coinBtn.addClick(() => this.openShop(STORE_FIRST_TYPE_DAILY));
    this.diamondBtn.addClick(() => this.openShop(STORE_FIRST_TYPE_GEM));
    this.userBtn.addClick(() => this.openUserCenter());
    this.selfCommonHeadIcon.setClickCallBack(() => this.openUserCenter());
    this.levelBreakBtn.addClick(() => void GameViewCtrl.Instance.showTeamLevelBreakView());
    this.listen();
    this.team.addPropertyListener(this.team.StartingPowerVal, this.onPower);
    // Needs no counterpart in `onDestroy`, since the module drops a view once its `isNull` returns
    // true.
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_USER_HEAD_TOTAL, this.userTitleRed);
    this.checkPurchase();
  }
  private listen(): void {
    this.addEvent(EventEnum.SET_VIEW_LAYER, this.onSetViewLayer);
    this.addEvent(EventEnum.SET_TOPVIEW_PURCHASE_DISENABLE, this.setButtonsDisabled);
    // Only a request: `setButtonsDisabled` ignores it while another view is still showing.
    this.addEvent(EventEnum.UI_CLOSE, () => this.setButtonsDisabled(false));
    // Only remembered here. `openShop` reads it at the moment of the click and passes it on to the
    // shop.
    this.addEvent(EventEnum.SET_TOPVIEW_LAYER, (layer?: ViewLayer | null) => (this.viewLayer = layer));
    this.addEvent(EventEnum.TOP_VIEW_ANIMATION, this.slideTo);
    // Unlocking the store can change whether purchases are possible, so the mask is checked again.
    // Other features don't affect it.
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, ({ FeatureType }: FeatureUnlock) => {
      if (FeatureType === pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE) this.checkPurchase();
    });
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, this.onPropChanged);
    this.addEvent(EventEnum.TEAM_LEVEL_CHANGED, (level: number) => {
      this.showLevel(level, this.team.getLastTeamLevel());
      // The next level needs more experience, so the bar's fraction changes.
      this.showExp(this.team.TeamExp.Value);
      this.checkLevelBreak();
    });
    this.addEvent(EventEnum.TEAM_LEVEL_BREAK_SUCCESS, this.checkLevelBreak);
    this.addEvent(EventEnum.UPDATE_USER_HEAD_ICON, this.showHead);
    this.addEvent(EventEnum.Jingjie_TS, this.warn);
  }
  override start(): void {
    super.start();
    const { team } = this;
    const { PROP_ID_COIN, PROP_ID_GEM } = pb.PROP_ID;
    this.coinLabel.string = String(services.PropModule.getConsumePropCount(PROP_ID_COIN));
    this.diamondLabel.string = String(services.PropModule.getConsumePropCount(PROP_ID_GEM));
    // Passing the same level twice fills in the label without announcing a level-up when the bar
    // opens.
    this.showLevel(team.TeamLevel.Value, team.TeamLevel.Value);
    this.fightingLabel.string = String(team.StartingPowerVal.Value);
    this.showExp(team.TeamExp.Value);
    this.showHead();
    this.checkLevelBreak();
  }
  override onDestroy(): void {
    super.onDestroy();
    // A slide still running would go on pinning a node that is destroyed.
    stopTweens(this.slide);
    this.team.removePropertyListener(this.team.StartingPowerVal, this.onPower);
  }

  // --- profile

  private showHead(): void {
    this.selfCommonHeadIcon.showWithUserData(services.PlayerModule.Data, false);
  }
  /**
   * Updates the label in any case, but announces only a rise: 12 to 13 does, 13 to 13 doesn't. The
   * message appears at once if nothing else is showing. Otherwise it is handed to `FutureManager`
   * with a condition.
   */
  private showLevel(level: number, former: number): void {
    this.levelLabel.string = Formatter.formatText(languages.team_level_txt, level);
    if (level <= former) return;
    const show = (): void => void GameViewCtrl.Instance.showTeamUpgradeView();
    const manager = GameUIManager.Instance;
    // Shown after a message about a defeated boss, which often brings the new level. Both messages use the same place.
    if (!manager.hasShowingView() && !manager.isViewShowing(ViewForms.FunctionTipsView)) show();
    else {
      // True once none of the listed views is on top of the popup layer. Other open views don't
      // count here.
      const isAlone = () => !viewsBeforeLevelUp.some(name => manager.isTopOnLayer(ViewLayer.Popup, name));
      FutureManager.Instance.addFuture({ priority: 1, action: show, predicate: isAlone });
    }
  }
  /** Shows the experience. Returns it as a fraction of what the next level needs; 1 at the maximum level. */
  private showExp(exp: number): number {
    // The result may exceed 1 while the bar stops at full: with 150 of 120 the method returns 1.25
    // and `fillRange` is 1. With nothing needed, the ratio is 1, which also avoids a division by
    // zero.
    const needed = this.team.NextTeamLevelExp;
    const ratio = needed > 0 ? exp / needed : 1;
    this.expTxt.string = `${percentOf(exp, needed, 100)}%`;
    this.expBar.fillRange = Math.min(1, ratio);
    return ratio;
  }
  /**
   * The level break and the experience are never shown together. The experience also stays hidden
   * while the bar is lifted, so both may be hidden at once.
   */
  private checkLevelBreak(): void {
    const isDue = this.team.isAbleToShowLevelBreak();
    this.levelBreakNode.active = isDue;
    this.expNode.active = !isDue && !this.isLifted;
  }
  /**
   * Shared by the user button and the head icon. The unlock is checked at each click, so a feature
   * unlocked meanwhile works without setting up the buttons again.
   */
  private openUserCenter(): void {
    if (services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SELFCENTER))
      void GameViewCtrl.Instance.showUserCenterView();
    else void GameViewCtrl.Instance.showToast(languages.common_system_unlock_tip);
  }

  // --- currencies

  private onPropChanged(prop: PropCount): void {
    if (!prop.isConsume()) return;
    const count = prop.getLocalPropCount();
    const { PROP_ID_EXP, PROP_ID_COIN, PROP_ID_GEM } = pb.PROP_ID;
    // In the last branch, `showExp` both updates the bar and supplies the condition. It runs only
    // for experience, and the level break is checked only when the bar is full: at 90 of 100 it
    // isn't, at 100 it is.
    if (prop.getPropID() === PROP_ID_COIN) this.coinLabel.string = String(count);
    else if (prop.getPropID() === PROP_ID_GEM) this.diamondLabel.string = String(count);
    else if (prop.getPropID() === PROP_ID_EXP && this.showExp(count) >= 1) this.checkLevelBreak();
  }
  private openShop(page: pb.STORE_FIRST_TYPE): void {
    if (!services.PlayerUtils.isJumpPayClose()) void GameViewCtrl.Instance.showShopView(page, this.viewLayer);
  }
  /**
   * The mask lies over both shop buttons, so it is active exactly when purchases are disabled.
   */
  private checkPurchase(): void {
    if (this.maskBtn) this.maskBtn.active = !services.PayModule.getPurchaseEnable();
  }

  // --- called by other views

  private onSetViewLayer({ viewForms, viewLayer }: { viewForms: ViewForm; viewLayer: ViewLayer }): void {
    // The event names the view it is meant for, so those for other views are ignored here.
    if (!viewForms || viewForms !== ViewForms.TopView) return;
    this.logger.info('[TopView] onSetViewLayer');
    // Lifted means on a layer other than the one listed for this view. Returning to that layer
    // ends the lift.
    this.isLifted = viewLayer !== viewForms.layer;
    this.shade.lift(this.isLifted);
    // The same rule as in `checkLevelBreak`; change both together. `levelBreakNode` doesn't depend
    // on the lift and stays as it is.
    this.expNode.active = !this.isLifted && !this.team.isAbleToShowLevelBreak();
  }
  /** Disables or enables the bar's buttons. They stay disabled while any view is open. */
  private setButtonsDisabled(disabled: boolean): void {
    // An enabling call that is dropped here isn't remembered. The buttons come back with a later
    // `UI_CLOSE`, when no view is showing.
    if (!disabled && GameUIManager.Instance.hasShowingView()) return;
    this.userBtn.enabled = !disabled;
    this.selfCommonHeadIcon.setHeadIconClickEnable(!disabled);
    this.levelBreakBtn.interactable = !disabled;
    // While purchases are disabled, the mask must stay on, so enabling the buttons doesn't touch
    // it.
    if (this.maskBtn && services.PayModule.getPurchaseEnable()) this.maskBtn.active = disabled;
  }
  /**
   * Slides the bar in from above or out again. Appearing starts from the hidden position, wherever
   * the bar is. Hiding starts from the current lift, so it continues smoothly from an interrupted
   * slide.
   */
  private slideTo(appear: boolean): void {
    const { slide } = this;
    // Two slides at once would both write `lift` and make the bar jump.
    stopTweens(slide);
    if (appear) slide.lift = hiddenOffset;
    // Set by the pin, since the layer's layout would reset the node's position.
    const place = (): void => {
      pin(this.node, { top: -slide.lift });
      // Hidden once the lift rounds to 360: 359.4 is still visible, 359.6 isn't. The easing
      // overshoots, so the lift may also pass 360, which `<` treats as hidden too.
      this.node.opacity = Math.round(slide.lift) < hiddenOffset ? 255 : 0;
    };
    // Applies the starting position now, before the first step of the tween.
    place();
    tween(slide)
      .to(slideSeconds, { lift: appear ? 0 : hiddenOffset }, { easing: 'backInOut', onStep: place })
      .start();
  }
  private warn(on: boolean): void {
    // A repeated warning in the same state must not restart the animation.
    if (this.jingjienode.active === on) return;
    this.jingjienode.active = on;
    if (!on) return;
    const animation = this.jingjienode.getComponent(ClipAnimation);
    animation?.resume();
    animation?.play();
  }

  // --- targets of collected items

  getCoinBtnPos(): Point {
    // Read at each call, so the target is right even after the bar has moved.
    return this.coinBtn.node.worldPosition;
  }
  getDiamonBtnPos(): Point {
    return this.diamondBtn.node.worldPosition;
  }
  getMeatBtnPos(): Point {
    return this.meatNode.worldPosition;
  }
  getWoodBtnPos(): Point {
    return this.woodNode.worldPosition;
  }
  getBlueOreBtnPos(): Point {
    return this.blueOreNode.worldPosition;
  }
  /** Target of collected meat: the first of three slots, which show materials while the player is on the map. */
  get meatNode(): Node {
    return this.topCurrencyView.getSlotNode(0);
  }
  get woodNode(): Node {
    return this.topCurrencyView.getSlotNode(1);
  }
  get blueOreNode(): Node {
    return this.topCurrencyView.getSlotNode(2);
  }

  /** Enlarges the level plate briefly. This takes longer than for coins, since only one icon arrives. */
  playLevelHit(): void {
    // Takes 0.37 seconds in all and ends at the normal scale.
    tween(this.levelPlate).to(0.12, { scale: 1.6 }, 'quadOut').to(0.25, { scale: 1 }, 'quadInOut').start();
  }
  playCoinHit(): void {
    flash(this.coinAnim);
    CommonAnimationHelper.iconCollectedAnimation(this.coinNode);
  }
  playDiamondHit(): void {
    flash(this.diamondAnim);
    CommonAnimationHelper.iconCollectedAnimation(this.diamondNode, 0.8);
  }
  playMeatHit(): void {
    CommonAnimationHelper.iconCollectedAnimation(this.meatNode);
  }
  playWoodHit(): void {
    CommonAnimationHelper.iconCollectedAnimation(this.woodNode);
  }
  playBlueOreHit(): void {
    CommonAnimationHelper.iconCollectedAnimation(this.blueOreNode);
  }
}
nameClass('TopView', TopView);

/**
 * Shows the effect's node just while its clip plays. A missing or destroyed animation is skipped,
 * so callers needn't check.
 */
function flash(animation: ClipAnimation | undefined): void {
  if (!animation?.isValid) return;
  const { node } = animation;
  node.active = true;
  // Registered before `play`, so the end can't be missed, and only once, so that handlers don't
  // pile up with each hit.
  animation.once(ClipAnimationEvent.Finished, () => (node.active = false));
  animation.play('Hit_idle');
}
