import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { HeroFigure } from '#battle/display/HeroFigure';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import type { HeroData } from '#heroes/team/HeroData';
import { heroNameColour } from '../cards/heroNameColour';

const { HERO_DETAIL_PATH: DETAIL, HERO_TYPE_ICON_TEXTURE_PATH: TYPE_ICON, PUB_TEXTURE_PATH } = ResourceConst;

/** Where a new hero is presented: on a page of the hall, or in a view of its own. Their clips move it. */
export class HeroStage extends BaseComponent {
  bigHeroImg!: Part<Sprite>;
  heroNameTxt!: Part<Label>;
  heroType!: Part<Sprite>;
  heroQuality!: Part<Sprite>;
  heroPosition!: Part<Sprite>;
  heroFeature!: Part<Sprite>;
  /** Behind him, in the colour of his quality. */
  light!: Part<Sprite>;
  heroAnimation!: Part<HeroFigure>;
  emptyTipsTxt!: Part<Node>;

  /** Settles also for one who has no figure: he is presented without. */
  async loadFigure(unitID: number): Promise<void> {
    await this.heroAnimation.show(unitID, { motion: UnitAnimateName.Move }).catch(error => this.logger.error(error));
  }
  fill({ HeroName, Quality, AttrType, ResID, Position, Feature }: HeroData): void {
    this.heroNameTxt.string = HeroName;
    this.heroNameTxt.colour = heroNameColour(Quality);
    this.heroPosition.node.active = Position !== 0;
    this.heroFeature.node.active = Feature !== 0;
    void this.setSpriteFrame(this.heroType, TYPE_ICON + AttrType);
    void this.setSpriteFrame(this.bigHeroImg, `${DETAIL}portrait/${ResID}`);
    void this.setSpriteFrame(this.heroQuality, `${DETAIL}quality/hero_quality_${Quality}`);
    void this.setSpriteFrame(this.light, `${PUB_TEXTURE_PATH}light/light_${Quality}`);
    if (Position) void this.setSpriteFrame(this.heroPosition, `${DETAIL}position/${Position}`);
    if (Feature) void this.setSpriteFrame(this.heroFeature, `${DETAIL}feature/${Feature}`);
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
  idle(): void {
    this.heroAnimation.play(UnitAnimateName.Idle);
  }

  /** That a tap goes on. */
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
