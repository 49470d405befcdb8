import type { ClipAnimation, ClipEventHandlers } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Utility } from '#framework/util/Utility';
import { TeamModule } from '#heroes/team/TeamModule';
import { play, untilEvent } from '#ui/helpers/animationWaits';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { fadeInAfterReveal, type PubCardItemView } from '../cards/PubCardItemView';
import type { HeroPubInfoData } from '../model/HeroPubInfoData';
import { PubModule, type RecruitResult } from '../PubModule';
import type { PubNewHero } from '../reveal/PubNewHero';
import { type PubRecruitButtonView, showAfterLeaving } from './PubRecruitButtonView';
import type { PubTimerView } from './PubTimerView';

/** The part of the hall that its pages use. The hall's bars move in and out together with a page's controls. */
export interface PubPageHost {
  playBottomAppear(): void;
  playBottomDisappear(): void;
}

/** The part of a page that the hall uses. */
export interface IPubChildView {
  parentView: PubPageHost | null;
  onShow(scheduleID: number): Promise<void>;
  onHide(): void;
}

/** The indices of the cards, in the order in which they appear. */
const APPEAR_ORDER = [1, 0, 2];
const sound = (name: string): void => void AudioManager.Instance.playSoundWithPath(name);

/**
 * Shows the board of a pool, and plays the animations that change it. Each animation checks after every wait whether the page still exists.
 */
export abstract class PubRecruitBaseView extends BaseComponent implements IPubChildView, ClipEventHandlers {
  /** Holds the cards. */
  heroCardContainer!: Part<Node>;
  /** Holds the drawn card above the mask. It has the same position as `heroCardContainer`. */
  upCardLay!: Part<Node>;
  /** The animation of the shuffled cards. */
  getHeroSpine!: Part<SkeletonPlayer>;
  /** The light behind the shuffled cards, in the colour of the drawn hero's quality. */
  lightNode!: Part<Sprite>;
  /** The curtain that covers the cards while they change. */
  screeAnimator!: Part<SkeletonPlayer>;
  /** Darkens the page and blocks touches. */
  maskNode!: Part<Node>;
  newHeroTitle!: Part<ClipAnimation>;
  timerView!: Part<PubTimerView>;
  recruitButtonView!: Part<PubRecruitButtonView>;
  newHeroView!: Part<PubNewHero>;
  pubCardViewList!: Part<PubCardItemView[]>;
  pubAnimation!: Part<ClipAnimation>;
  helpBtn!: Part<Button>;
  skipBtn!: Part<Button>;
  skipTxt!: Part<Node>;
  parentView: PubPageHost | null = null;
  /** True while a recruit's animation plays. */
  IsAniming = false;
  /** The module's record of the board. The cards may still show older data. */
  protected board!: HeroPubInfoData;
  private isFirstEnter = true;
  /** The recruit whose result the page is about to show. */
  private unseen: RecruitResult | undefined;

  readonly clipEvents = {
    playClipsAnimation: (delay = 0) => this.playClipsAnimation(delay),
    onStateMachinePlayBounsTip: () => {
      if (this.isFirstEnter) this.playTips();
      this.isFirstEnter = false;
    },
    onStateMachineAppearComplete: () => this.recruitButtonView.onStateMachineAppearComplete(),
    onStateMachineDisappearComplete: () => this.recruitButtonView.onRefresh(),
    onStateMachineHeroIdle: () => this.onStateMachineHeroIdle(),
    onStateMachineCloseNewHero: () => this.newHeroView.onStateMachineCloseNewHero(),
  };

  /** The start of the page's clip names, which end with "_appear", "_disappear" and "_newhero". */
  protected abstract get clipPrefix(): string;
  protected abstract onSetBonusView(): void;
  /** Plays the animation of the page's tips. Called once, when the page first appears. */
  protected abstract playTips(): void;
  /** Called when the board has been drawn, before the page appears. */
  protected abstract onEntered(): void;
  onHide(): void {}
  onRecruitAfter(): void {}
  onGiveUpAfter(): void {}

  override onLoad(): void {
    this.addButtonEvent(this.skipBtn.node, this.onSkipBtnHandle);
    this.addButtonEvent(this.helpBtn.node, () => GameViewCtrl.Instance.showPubHelpView(this.board.scheduleID));
  }
  override onDisable(): void {
    super.onDisable();
    if (!this.unseen) return;
    void showAfterLeaving(this.unseen);
    this.unseen = undefined;
    // If the player has only changed to another pool, the page returns without the show.
    this.IsAniming = this.maskNode.active = false;
  }
  onShow(scheduleID: number): Promise<void> {
    this.board = PubModule.Instance.Data.getHeroPubData(scheduleID);
    return this.initView();
  }
  /** Refetches the day's counts and, if the server has replaced it, the board. */
  override async ask(): Promise<void> {
    const { board } = this;
    const pub = PubModule.Instance;
    const info = board && (await pub.reqPubInfo(board.scheduleID));
    // A running recruit updates the board itself.
    if (!info || !this.isRunning || this.IsAniming || pub.IsAutoRecruiting) return;
    const isSameBoard = info.Index === board.Index;
    board.initWithMsg(info);
    if (!isSameBoard) return this.onRefreshView();
    this.onSetBonusView();
    this.onRefreshHeroData();
    this.timerView.initView(this, board);
    this.recruitButtonView.initWithParams(this, board);
  }
  async initView(): Promise<void> {
    await PubModule.Instance.onReqHeroPubInfo(this.board.scheduleID);
    if (!this.isValid || !this.node.active) return;
    this.onRefreshView();
    this.onEntered();
    this.playOwn('appear');
    this.parentView?.playBottomAppear();
  }

  // --- drawing

  protected onRefreshView(): void {
    const { board } = this;
    this.onSetBonusView();
    this.heroCardContainer.active = board.RandomHeroDatas.length > 0;
    for (const [i, card] of board.RandomHeroDatas.entries()) this.pubCardViewList[i]?.initUI(card);
    this.timerView.initView(this, board);
    this.recruitButtonView.initWithParams(this, board);
  }
  /**
   * Whether the cards show the present board. When the time is over, the record gets a new board, but the cards keep the old one until the
   * next redraw.
   */
  get isUpToDate(): boolean {
    return this.board.RandomHeroDatas.every(({ unitID, oriChipCount }, i) => {
      const shown = this.pubCardViewList[i]?.CardData;
      return shown?.unitID === unitID && shown.oriChipCount === oriChipCount;
    });
  }
  private onRefreshHeroData(): void {
    for (const [i, card] of this.board.RandomHeroDatas.entries()) this.pubCardViewList[i]?.initData(card);
  }
  onChangeBet(): void {
    for (const card of this.pubCardViewList) card.onChangeBet();
  }
  protected playClipsAnimation(delay: number): void {
    for (const [turn, i] of APPEAR_ORDER.entries()) void this.pubCardViewList[i]?.playClipsProgressAnimation(0.2 * turn + delay);
  }
  protected onStateMachineHeroIdle(): void {
    this.newHeroView.onStateMachineHeroIdle();
  }

  // --- steps of the animations

  private playOwn(clip: 'appear' | 'disappear' | 'newhero'): void {
    this.pubAnimation.play(`${this.clipPrefix}_${clip}`);
  }
  protected async after(seconds: number): Promise<boolean> {
    await Utility.waitSeconds(seconds);
    return this.isValid;
  }
  protected pageOut(): void {
    this.playOwn('disappear');
    this.parentView?.playBottomDisappear();
  }
  protected pageIn(): void {
    if (PubModule.Instance.IsAutoRecruiting) return;
    this.playOwn('appear');
    this.parentView?.playBottomAppear();
  }
  private maskIn(): Promise<boolean> {
    const { maskNode: mask } = this;
    mask.active = true;
    mask.opacity = 0;
    tween(mask).to(0.3, { opacity: 255 }).start();
    return this.after(0.3);
  }
  /** Closes the curtain, and clears the cards behind it. Returns false if the page was closed. */
  protected async closeCurtain(): Promise<boolean> {
    this.drawCurtain('appear', AudioNames.CHAMBER_CURTAIN_CLOSE);
    await untilEvent(this.screeAnimator);
    if (this.isValid) for (const card of this.pubCardViewList) card.clearHeroCard();
    return this.isValid;
  }
  protected openCurtain(): void {
    this.drawCurtain('disappear', AudioNames.CHAMBER_CURTAIN_OPEN);
    void untilEvent(this.screeAnimator).then(isOpen => {
      if (isOpen) this.screeAnimator.node.active = false;
    });
  }
  private drawCurtain(motion: string, soundName: string): void {
    this.screeAnimator.node.active = true;
    play(this.screeAnimator, motion);
    sound(soundName);
  }
  protected presentBoard(): void {
    this.onRefreshView();
    this.openCurtain();
    this.pageIn();
  }
  private async changeBoard(delay: number): Promise<void> {
    if ((await this.after(delay)) && (await this.closeCurtain())) this.presentBoard();
  }

  /** Plays the shuffle, at the end of which one card is drawn. Resolves at its end, or when the player skips it. */
  private async shuffle(): Promise<void> {
    const { getHeroSpine: spine, skipTxt, skipBtn } = this;
    spine.node.active = skipBtn.node.active = true;
    play(spine, 'idle');
    skipTxt.setScale(0.5);
    tween(skipTxt).to(0.4, { scale: 1 }, 'backOut').start();
    await untilEvent(spine);
    stopTweens(skipTxt);
    if (this.isValid) spine.node.active = skipBtn.node.active = false;
  }
  private onSkipBtnHandle(): void {
    this.getHeroSpine.node.active = false;
    PubModule.Instance.Data.addSkipAnimNum();
  }
  /**
   * Shows the drawn card under the title. The page's controls return afterwards, unless a new hero or a new board has to be shown first.
   */
  private async celebrate(card: PubCardItemView, isNew: boolean): Promise<void> {
    const isLast = !isNew && !this.board.IsNewRound;
    this.unseen = undefined;
    sound(AudioNames.CHAMBER_HERO_SELECTED);
    this.newHeroTitle.node.active = true;
    this.newHeroTitle.play('NewHero_appear');
    this.upCardLay.add(card.node);
    fadeInAfterReveal(this.heroCardContainer);
    this.maskNode.active = false;
    await card.playRibbonAnimator();
    if (!this.isValid) return;
    this.heroCardContainer.add(card.node);
    this.newHeroTitle.play('NewHero_disappear');
    if ((await this.after(0.3)) && isLast) this.pageIn();
  }
  private async reveal(unitID: number): Promise<boolean> {
    await this.newHeroView.showNewHero(unitID, () => this.playOwn('newhero'));
    if (this.isValid && PubModule.Instance.IsAutoRecruiting) await this.recruitButtonView.onGiveUp();
    return this.isValid;
  }
  private async settle(card: PubCardItemView, isNew: boolean): Promise<void> {
    if (this.board.IsNewRound) return this.changeBoard(1.5);
    const mark = (): Promise<void> => {
      card.setReCruit(true);
      return card.playRollNumAndSurprised();
    };
    if (!isNew) return void mark();
    this.pageIn();
    for (const other of this.pubCardViewList) if (!other.CardData?.isRecruit) other.playShowLight();
    const marked = this.after(1).then(isShown => (isShown && card.CardData?.isRecruit ? mark() : undefined));
    // The tutorial continues after this and darkens the page, so the surprise has to be over.
    if (card.CardData?.showSurprised) await marked;
  }

  // --- the animations; the board's record already has its new state when they start

  /** Plays a recruit. Resolves when the shuffle has started; `done` is called when everything has been shown. */
  async playRecruitHeroEntry(result: RecruitResult, done?: () => void): Promise<void> {
    if (!(await this.beginRecruit(result))) return;
    void this.shuffleAndShow(result, done);
    if (this.board.IsNewRound) return;
    this.onSetBonusView();
    this.onRefreshHeroData();
  }
  private async beginRecruit(result: RecruitResult): Promise<boolean> {
    const { unitID, isNew } = result;
    this.unseen = result;
    this.IsAniming = true;
    const quality = TeamModule.Instance.getHeroDataById(unitID)?.Quality ?? 1;
    void this.setSpriteFrame(this.lightNode, `${ResourceConst.PUB_TEXTURE_PATH}light/light_${quality}`);
    if (isNew) this.newHeroView.onLoadHeroAnimation(unitID);
    this.pageOut();
    return (await this.maskIn()) && !!this.unseen;
  }
  private async shuffleAndShow({ unitID, isNew, index }: RecruitResult, done?: () => void): Promise<void> {
    await this.shuffle();
    if (!this.isValid) return;
    const card = this.pubCardViewList[index];
    void this.celebrate(card, isNew);
    // Leaves the card visible for a moment before the new hero is presented.
    if (isNew && !((await this.after(0.7)) && (await this.reveal(unitID)))) return;
    if (this.board.IsNewRound) this.onSetBonusView();
    this.IsAniming = false;
    await this.settle(card, isNew);
    if (this.isValid) done?.();
  }

  /** Plays a recruit without the shuffle. The next recruit may start while a new hero is still being presented. */
  async onSkipAnimationHandle(result: RecruitResult, done?: () => void): Promise<void> {
    const { unitID, isNew, index } = result;
    const card = this.pubCardViewList[index];
    const finish = (): void => {
      done?.();
      this.IsAniming = false;
    };
    this.onSetBonusView();
    if (!(await this.beginRecruit(result))) return;
    await Promise.all([this.celebrate(card, isNew), !isNew && !this.board.IsNewRound && this.after(3)]);
    if (!this.isValid) return;
    if (isNew) finish();
    if (isNew && !(await this.reveal(unitID))) return;
    this.onRefreshHeroData();
    await this.settle(card, isNew);
    if (!isNew && this.isValid) finish();
  }

  /** Redraws the board after a refresh or after giving it up, even if the server refused the request. */
  onRefreshSucc(): void {
    if (!this.isValid) return;
    this.maskNode.active = false;
    this.pageOut();
    void this.changeBoard(0.2);
  }
}
