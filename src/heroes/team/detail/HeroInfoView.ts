/*
 * Paints a hero's pictures, texts and rank, and keeps the rank and power current while the hero
 * grows. setData stores the hero and fills the whole panel; the two bus events lead to onGrown,
 * which refreshes only the rank and the power of that stored hero. Both paths share showRank, so
 * level, stars and element awakening are set in a single place. The growth tabs call upgradeEffect
 * when a level or a star has been gained.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { AttrMode } from '#heroes/growth/elementAwake/AttrMode';
import { ElementFeatureAwakeModule } from '#heroes/growth/elementAwake/ElementFeatureAwakeModule';
import type { HeroData } from '#heroes/team/HeroData';
import { qualityColour } from '#heroes/team/model/HeroConst';
import { detailPath, showSigns, signWords, typePath } from '#heroes/team/widgets/heroPictures';
import { flash, rollTo } from '#heroes/team/widgets/motions';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { StarListView } from '#ui/widgets/props/StarListView';

/** Shows the hero on the stage, with name, rank and power. */
export class HeroInfoView extends BaseComponent {
  /** Holds everything but the stage and the figure. */
  frontView!: Part<Node>;
  scenery!: Part<Sprite>;
  pedestal!: Part<Sprite>;
  figure!: Part<HeroFigure>;
  figureBtn!: Part<BaseButton>;
  portrait!: Part<Sprite>;
  qualityImg!: Part<Sprite>;
  typeImg!: Part<Sprite>;
  positionImg!: Part<Sprite>;
  featureImg!: Part<Sprite>;
  /** The words below the three signs. */
  signTxts!: Part<readonly Label[]>;
  nameTxt!: Part<Label>;
  levelTxt!: Part<Label>;
  statusTxt!: Part<Label>;
  powerNode!: Part<Node>;
  powerTxt!: Part<Label>;
  ungetTxt!: Part<Label>;
  starListView!: Part<StarListView>;
  upgradeSpine!: Part<SkeletonPlayer>;
  elementBtn!: Part<BaseButton>;
  elementLevelTxt!: Part<Label>;
  private hero: HeroData | undefined;
  private figureTaps = 0;

  override onLoad(): void {
    this.addEvent(EventEnum.UPDATE_HERO_UI, this.onGrown);
    this.addEvent(EventEnum.HERO_UPGRADE_AWAKENING, this.onGrown);
    // The counter is read before it is raised, so successive taps pass 1, 2, 3 and then 1 again. A
    // new hero doesn't reset it.
    this.figureBtn.addClick(() => this.figure.play(UnitAnimateName.Attack, (this.figureTaps++ % 3) + 1));
    // The hero is looked up at the moment of the click, so the button follows later setData calls.
    this.elementBtn.addClick(() => void GameViewCtrl.Instance.showElementAwakeAttrView(AttrMode.Feature, 0, this.hero?.Feature));
  }

  setData(hero: HeroData): void {
    // This must compare before the field is overwritten below. A repeated call with the same hero
    // object refreshes the texts and pictures but doesn't ask for the figure again.
    if (hero !== this.hero) void this.figure.show(hero.UnitID);
    this.hero = hero;
    this.nameTxt.string = hero.HeroName;
    this.nameTxt.colour = qualityColour(hero.Quality);
    this.statusTxt.string = hero.IsSelected ? languages.hero_is_selected_txt : '';
    this.powerNode.active = hero.IsOwn;
    this.ungetTxt.node.active = !hero.IsOwn;
    this.powerTxt.string = String(hero.PowerVal);
    void this.setSpriteFrame(this.typeImg, typePath(hero));
    void this.setSpriteFrame(this.portrait, detailPath(`portrait/${hero.ResID}`));
    void this.setSpriteFrame(this.qualityImg, detailPath(`quality/hero_quality_${hero.Quality}`));
    void this.setSpriteFrame(this.pedestal, detailPath(`pedestal/${hero.Quality}`));
    void this.setSpriteFrame(this.scenery, detailPath(`scenery/${hero.Feature}`));
    showSigns(this, hero, this.positionImg, this.featureImg);
    // Each word needs a label at the same index, so signTxts must be at least as long as the list
    // from signWords.
    for (const [i, word] of signWords(hero).entries()) this.signTxts[i].string = word;
    this.showRank(hero);
  }
  upgradeEffect(): void {
    flash(this.upgradeSpine);
    this.figure.play(UnitAnimateName.Attack);
  }

  /**
   * An event that comes before the first setData is ignored. The rank changes at once, while the
   * final power text waits for the roll to end. By then the component may have been destroyed,
   * hence the isValid check.
   */
  private async onGrown(): Promise<void> {
    const { hero } = this;
    if (!hero) return;
    this.showRank(hero);
    await rollTo(this.powerTxt, hero.PowerVal, hero.PowerVal);
    // Another hero may have been selected in the meantime.
    if (this.isValid) this.powerTxt.string = String(this.hero?.PowerVal);
  }
  private showRank(hero: HeroData): void {
    this.levelTxt.string = String(hero.Level);
    this.starListView.setStar(hero.Star);
    this.elementBtn.node.active =
      hero.HeroConfig.ElementAwakeSwitch === 1 && ElementFeatureAwakeModule.Instance.isElementFeatureAwakeSystemOpen();
    // A level of 0 is shown as 0, because ?? puts the empty text only in place of a missing record
    // or level.
    this.elementLevelTxt.string = String(hero.getHeroElementAwakeData()?.getElementAwakeLevel() ?? '');
  }
}
