import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { stopTweens, tween } from '#engine/animation/tween';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import type { HeroData } from '#heroes/team/HeroData';
import { qualityColour } from '#heroes/team/model/HeroConst';
import { detailPath, showSigns, signWords, typePath } from '#heroes/team/widgets/heroPictures';
import { flashOnce } from '#ui/helpers/animationWaits';
import { gradeLight } from '../cards/gradeLight';

/** The stage on which a new hero is presented, either on a page of the hall or in a view of its own. The owner's clips animate it. */
export class HeroStage extends BaseComponent {
  bigHeroImg!: Part<Sprite>;
  heroNameTxt!: Part<Label>;
  heroType!: Part<Sprite>;
  heroQuality!: Part<Sprite>;
  heroPosition!: Part<Sprite>;
  heroFeature!: Part<Sprite>;
  /** The words below the three signs. */
  signTxts!: Part<readonly Label[]>;
  /** The landscape of the hero's element. */
  scenery!: Part<Sprite>;
  pedestal!: Part<Sprite>;
  /** The light behind the hero, in the colour of his quality. */
  light!: Part<Sprite>;
  rays!: Part<Sprite>;
  /** The effect of the hero's element at the start. Its animations are named by the element's number. */
  burst!: Part<SkeletonPlayer>;
  /** The effect of the hero's element that stays at the hero's feet. Its animations have the same names as those of `burst`. */
  haze!: Part<SkeletonPlayer>;
  heroAnimation!: Part<HeroFigure>;
  emptyTipsTxt!: Part<Node>;
  private feature = 0;

  /** Loads the hero's figure. Resolves even if that fails, so that the hero is presented without it. */
  async loadFigure(unitID: number): Promise<void> {
    await this.heroAnimation.show(unitID, { motion: UnitAnimateName.Move }).catch(error => this.logger.error(error));
  }
  fill(hero: HeroData): void {
    const { HeroName, Quality, ResID, Feature } = hero;
    this.feature = Feature;
    this.burst.node.active = this.haze.node.active = false;
    this.heroNameTxt.string = HeroName;
    this.heroNameTxt.colour = qualityColour(Quality);
    this.rays.colour = gradeLight(Quality);
    showSigns(this, hero, this.heroPosition, this.heroFeature);
    for (const [i, word] of signWords(hero).entries()) this.signTxts[i].string = word;
    void this.setSpriteFrame(this.heroType, typePath(hero));
    void this.showPortrait(ResID);
    void this.setSpriteFrame(this.heroQuality, detailPath(`quality/hero_quality_${Quality}`));
    void this.setSpriteFrame(this.pedestal, detailPath(`pedestal/element${Feature}`));
    void this.setSpriteFrame(this.scenery, detailPath(`scenery/${Feature}`));
    void this.setSpriteFrame(this.light, `${ResourceConst.PUB_TEXTURE_PATH}light/light_${Quality}`);
  }
  private async showPortrait(resID: number): Promise<void> {
    const picture = this.bigHeroImg;
    if (!(await this.setSpriteFrame(picture, detailPath(`portrait/${resID}`)))) return;
    fixSize(picture.node, picture.frame!.width, picture.frame!.height);
  }
  clear(): void {
    void this.heroAnimation.show(0);
    this.heroNameTxt.string = '';
    for (const picture of [this.bigHeroImg, this.heroType, this.heroQuality, this.heroPosition, this.heroFeature, this.light])
      picture.frame = null;
  }
  walk(): void {
    this.heroAnimation.play(UnitAnimateName.Move);
  }
  /** Lets the hero stand still, with his element around him. */
  idle(): void {
    this.heroAnimation.play(UnitAnimateName.Idle);
    if (!this.feature) return;
    const element = String(this.feature);
    void flashOnce(this.burst, element);
    this.haze.node.active = true;
    this.haze.setAnimation(0, element, true);
  }

  /** Shows the words that a tap continues. */
  showHint(): void {
    const hint = this.emptyTipsTxt;
    hint.active = true;
    hint.setScale(0);
    tween(hint).to(0.4, { scale: 1 }, 'backOut').start();
  }
  hideHint(): void {
    stopTweens(this.emptyTipsTxt);
    this.emptyTipsTxt.active = false;
  }
}
