/*
 * Runs the recruiting page together with two flows that can take control of it. Events start and
 * end automatic recruiting: the page moves out while a separate view is shown, then fetches its
 * board and draws it again. The tutorial asks for the recruit button and presses it through this
 * class, and `isNovice` remembers that until the page is hidden.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GamePlatform } from '#settings/GamePlatform';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { EStopReasonType } from '../PubEnum';
import { PubModule } from '../PubModule';
import type { PubBonusView } from './bonusBars';
import { PubRecruitBaseView } from './PubRecruitBaseView';

/**
 * Both tutorial methods use this check, so the step that gets the button's node is also the one
 * whose press recruits.
 */
const isRecruitStep = (point: NoviceStartPoint, step: number): boolean => point === NoviceStartPoint.NovicePub && step === 4;

/** The page of the permanent pool. Automatic recruiting and the tutorial exist only here. */
export class PubView extends PubRecruitBaseView implements NoviceTarget {
  bonusView!: Part<PubBonusView>;
  /**
   * Set when the tutorial asks for the recruit button, and cleared in `onHide`.
   */
  private isNovice = false;

  protected get clipPrefix(): string {
    return 'PubView';
  }
  override onLoad(): void {
    this.addEvent(EventEnum.PUB_START_AUTO_RECRUIT, this.onAutoRecruitStart);
    this.addEvent(EventEnum.PUB_AUTO_RECRUIT_VIEW_CLOSE, this.onAutoRecruitEnd);
    super.onLoad();
  }
  override onHide(): void {
    // Leaving the page after the tutorial's step starts the next tutorial, about upgrading a hero.
    // The flag is cleared afterwards, so hiding the page again doesn't start it twice.
    if (this.isNovice) services.NoviceModule.startUpgradeHeroNovice();
    this.isNovice = false;
  }

  protected onSetBonusView(): void {
    this.bonusView.initView(this.board.getBonusData());
  }
  protected playTips(): void {
    this.bonusView.onClickTipNode();
  }
  /** Hides the curtain at once. Only the sound of its opening plays. */
  protected onEntered(): void {
    this.screeAnimator.node.active = false;
    AudioManager.Instance.playSoundWithPath(AudioNames.CHAMBER_CURTAIN_OPEN);
  }
  protected override playClipsAnimation(delay: number): void {
    super.playClipsAnimation(delay);
    if (GamePlatform.isByteDancePlatform()) EventManager.Instance.emit(EventEnum.PUB_INIT_FINISH_EVENT);
  }
  protected override onStateMachineHeroIdle(): void {
    super.onStateMachineHeroIdle();
    // Passes the flag on at each idle state, so that the view of the new hero knows whether the
    // tutorial is running.
    this.newHeroView.isNovice = this.isNovice;
  }

  // --- automatic recruiting, which opens its own view

  override onRefreshSucc(): void {
    // During automatic recruiting the page is only redrawn, and the base class's own handling of a
    // refresh is skipped. The reply may come after the page is destroyed, hence the check of
    // `isValid`.
    if (!PubModule.Instance.IsAutoRecruiting) super.onRefreshSucc();
    else if (this.isValid) this.onRefreshView();
  }
  private async onAutoRecruitStart(): Promise<void> {
    this.pageOut();
    // Not awaited: the curtain closes while the 0.2 seconds below pass. The view opens only if
    // `after` reports that the wait was completed.
    void this.closeCurtain();
    if (await this.after(0.2)) await GameViewCtrl.Instance.showPubAutoRecruitDisplayView();
  }
  private async onAutoRecruitEnd(reason: EStopReasonType): Promise<void> {
    // Fetches the board again if a recruit has failed.
    await PubModule.Instance.onReqHeroPubInfo();
    // The page may have been destroyed during the request.
    if (!this.isValid) return;
    this.presentBoard();
    // Only a stop for the reason `MAX` leads back to the settings, 0.8 seconds after the board is
    // presented. Other reasons leave the player on the page.
    if (reason === EStopReasonType.MAX && (await this.after(0.8))) await GameViewCtrl.Instance.showPubAutoRecruitSettingView();
  }

  // --- the tutorial

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    if (!isRecruitStep(point, step)) return undefined;
    // Asking for the node has a side effect: it marks the page as part of the tutorial, which
    // `onHide` and `onStateMachineHeroIdle` rely on.
    this.isNovice = true;
    return this.recruitButtonView.recruitBtn.node;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    if (isRecruitStep(point, step)) await this.recruitButtonView.onClickRecruit(true);
  }
}
