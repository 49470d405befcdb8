import type { HeroFigure } from '#battle/display/HeroFigure';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { playRollNumAnimation, setNodeGray } from '#framework/util/looks';
import { Utility } from '#framework/util/Utility';
import { qualityColour } from '#heroes/team/model/HeroConst';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroLvProgressBarView } from '#heroes/team/widgets/HeroLvProgressBarView';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { DoublePage } from '#ui/views/PageWidth';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import type { PubHeroCardData } from '../model/PubHeroCardData';
import { gradeLight } from './gradeLight';
import type { PubHeroNode } from './PubHeroNode';

const { HERO_DETAIL_PATH: DETAIL, PUB_CARD_HERO_QUALITY_TEXTURE_PATH: GRADES, PUB_TEXTURE_PATH } = ResourceConst;
const ROLL_SECONDS = 0.3;
/** Seconds for which the drawn card stays in the middle, enlarged. */
export const CENTRE_SECONDS = 1.6;
/** The scale of the drawn card. On wide screens all cards are larger already. */
const centreScale = (): number => (DoublePage.isOpen ? 1.5 : 1.8);

/** Hides a node while the drawn card is in the middle, then fades it in. */
export function fadeInAfterReveal(node: Node): void {
  node.opacity = 0;
  tween(node).delay(CENTRE_SECONDS).to(0.3, { opacity: 255 }).start();
}

/** The parts of the enlarged copy that is shown of a drawn card. */
export interface DrawnCard {
  readonly card: Sprite;
  readonly pedestal: Sprite;
  readonly figure: HeroFigure;
  readonly name: Label;
  readonly count: Label;
  readonly scoreNode: Node;
  readonly scoreSp: Sprite;
  readonly score: Label;
}

/** A card on the board with its hero, and with the animations for a drawn card. */
export class PubCardItemView extends BaseComponent {
  /** The normal look of the card. Hidden while `won` is shown. */
  face!: Part<Node>;
  heroNode!: Part<PubHeroNode>;
  heroAnimation!: Part<HeroFigure>;
  /** A picture that some cards show in place of the figure. */
  heroillustration?: Part<Sprite>;
  heroname!: Part<Label>;
  pedestal!: Part<Sprite>;
  bottomLight!: Part<Sprite>;
  pedestalMask!: Part<Node>;
  cardSp!: Part<Sprite>;
  cardNumLabel!: Part<Label>;
  /** A light in the colour of the hero's quality, hidden until `playShowLight`. */
  light!: Part<Sprite>;
  proBarView!: Part<HeroLvProgressBarView>;
  ribbonNew!: Part<ClipAnimation>;
  ribbonLight!: Part<Sprite>;
  ribbonRays!: Part<Sprite>;
  won!: Part<DrawnCard>;
  /**
   * A place above the card and its title, from which points fly to their counter. From the card's middle they would cross the hero's face.
   */
  pointsOrigin!: Part<Node>;
  tick!: Part<Node>;
  scoreNode!: Part<Node>;
  scoreLabel!: Part<Label>;
  scoreSp!: Part<Sprite>;
  surprisedImage!: Part<Sprite>;
  surprisedAnim!: Part<ClipAnimation>;
  clipsNode!: Part<Node>;
  private card: PubHeroCardData | undefined;
  /** The card's x position on the board, in pixels. */
  private boardX = 0;

  override onLoad(): void {
    this.boardX = this.node.x;
  }
  get CardData(): PubHeroCardData | undefined {
    return this.card;
  }
  /** Sets the card's data without redrawing it. */
  initData(card: PubHeroCardData): void {
    this.card = card;
  }
  initUI(card: PubHeroCardData): void {
    this.card = card;
    this.showHero(card);
    this.showQuality(card.quality);
    this.cardNumLabel.string = `x${card.chipCount}`;
    this.scoreNode.active = card.haveScore;
    this.onScoreChange();
    if (card.haveScore) void this.setSpriteFrame(this.scoreSp, card.getHeroScoreIcon());
    this.clipsNode.active = this.proBarView.node.active = !card.isRecruit;
    this.proBarView.resetUI();
    this.surprisedAnim.node.active = false;
    this.setReCruit(card.isRecruit);
  }
  private showHero(card: PubHeroCardData): void {
    const { heroillustration: picture } = this;
    this.heroname.string = card.heroName;
    this.heroname.colour = qualityColour(card.quality);
    this.heroNode.node.active = !picture;
    this.heroNode.placeFor(card.unitID);
    if (picture) void this.setSpriteFrame(picture, `${DETAIL}portrait/${card.unitID}`);
    else void this.heroAnimation.show(card.unitID).then(isShown => isShown && this.poseHero(this.tick.active));
  }
  private showQuality(quality: pb.HERO_QUALITY): void {
    const grade = String(quality).padStart(2, '0');
    void this.setSpriteFrame(this.pedestal, `${GRADES}hotel_base_${grade}`);
    void this.setSpriteFrame(this.cardSp, `${GRADES}hotel_quality_${grade}`);
    void this.setSpriteFrame(this.bottomLight, `${DETAIL}quality/hero_quality_${quality}`);
    for (const light of [this.light, this.ribbonLight]) void this.setSpriteFrame(light, `${PUB_TEXTURE_PATH}light/light_${quality}`);
    this.ribbonRays.colour = gradeLight(quality);
    this.hideLight();
  }
  /** Shows whether the hero is taken: grey and still, under a tick. */
  setReCruit(isTaken: boolean): void {
    this.pedestalMask.active = this.tick.active = isTaken;
    this.bottomLight.node.active = !isTaken;
    this.poseHero(isTaken);
    if (isTaken) this.hideLight();
  }
  private poseHero(isTaken: boolean): void {
    setNodeGray((this.heroillustration ?? this.heroNode).node, isTaken);
    if (isTaken) this.heroAnimation.animation.pause();
    else this.heroAnimation.animation.resume();
  }
  /** Clears the card while the curtain hides it. */
  clearHeroCard(): void {
    void this.heroAnimation.show(0);
    this.hideLight();
    this.tick.active = false;
  }

  playShowLight(): void {
    this.hideLight();
    tween(this.light.node).to(0.5, { opacity: 255 }).start();
  }
  hideLight(): void {
    stopTweens(this.light.node);
    this.light.node.opacity = 0;
  }
  async playClipsProgressAnimation(delay: number): Promise<void> {
    if (!(await this.after(delay)) || !this.card) return;
    const { unitID, level, curLevelCutNum, curLevelMaxNum } = this.card;
    this.proBarView.playAnimation(TeamModule.Instance.Data.getOwnHeroDataById(unitID)?.Level ?? level, curLevelCutNum, curLevelMaxNum);
  }

  // --- numbers

  onChangeBet(): void {
    void this.playBetNumRoll();
    this.onScoreChange();
  }
  private onScoreChange(): void {
    if (this.card?.haveScore) this.scoreLabel.string = `x${this.card.getHeroScore()}`;
  }
  /** Rolls the number of clips to its new value. For a drawn card that is 0, after which the card is marked as taken. */
  async playBetNumRoll(): Promise<void> {
    const { card } = this;
    if (!card) return;
    playRollNumAnimation(this.cardNumLabel, 'x{0}', card.isRecruit ? Utility.rand(16, 29) : 0, card.chipCount, ROLL_SECONDS, true);
    if (!(await this.after(ROLL_SECONDS)) || !this.card?.isRecruit) return;
    this.setReCruit(true);
    this.clipsNode.active = false;
  }

  // --- animations of a drawn card

  /** Shows the drawn card enlarged in the middle, then moves it back to its place. Resolves when the ribbon's animation ends. */
  async playRibbonAnimator(): Promise<void> {
    const { ribbonNew: ribbon, node, boardX } = this;
    this.showDrawnCard();
    node.x = 0;
    node.setScale(centreScale());
    tween(node).delay(CENTRE_SECONDS).to(0.3, { x: boardX, scale: 1 }, 'cubicInOut').start();
    fadeInAfterReveal(this.face);
    ribbon.node.active = true;
    ribbon.play('LightNode');
    await untilEvent(ribbon);
    if (!this.isValid) return;
    stopTweens(node);
    node.x = boardX;
    node.setScale(1);
    ribbon.node.active = false;
    void this.won.figure.show(0);
  }
  private showDrawnCard(): void {
    const { card, won } = this;
    if (!card) return;
    const grade = String(card.quality).padStart(2, '0');
    void this.setSpriteFrame(won.card, `${GRADES}hotel_quality_${grade}`);
    void this.setSpriteFrame(won.pedestal, `${GRADES}hotel_base_${grade}`);
    won.name.string = card.heroName;
    won.name.colour = qualityColour(card.quality);
    won.count.string = `x${card.getTotalChipCount()}`;
    won.scoreNode.active = card.isHaveScore;
    if (card.isHaveScore) {
      won.score.string = `x${card.getHeroScore()}`;
      void this.setSpriteFrame(won.scoreSp, card.getHeroScoreIcon());
    }
    void won.figure.show(card.unitID);
  }
  async playRollNumAndSurprised(): Promise<void> {
    const { card } = this;
    if (card?.isHaveScore) {
      void CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_HERO_PUB_UP_POINT, this.pointsOrigin);
      playRollNumAnimation(this.scoreLabel, 'x{0}', card.getHeroScore(), 0, ROLL_SECONDS, true);
    }
    if (card?.showSurprised) await this.playSurprisedAnim(card);
    if (this.isValid && card === this.card) await this.playBetNumRoll();
  }
  private async playSurprisedAnim(card: PubHeroCardData): Promise<void> {
    void this.setSpriteFrame(this.surprisedImage, card.getSurprisedPath());
    this.surprisedAnim.node.active = true;
    this.surprisedAnim.play('Surprised_appear');
    if (!(await this.after(0.83)) || card !== this.card) return;
    this.cardNumLabel.string = `x${card.getTotalChipCount()}`;
    tween(this.cardNumLabel.node).to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).start();
    await this.after(0.3);
  }

  /** Waits some seconds. Returns whether the card still exists. */
  private async after(seconds: number): Promise<boolean> {
    await Utility.waitSeconds(seconds);
    return this.isValid;
  }
}
