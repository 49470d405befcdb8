/*
 * Draws the talent rows of the growth tabs, the heading for break talents and the talent rows of
 * the star celebration. TalentLine holds the shared binding: it chooses the background, marks and
 * animation from the talent's lock flags, and its subclasses supply the wording and one
 * background. A row also remembers the talent it last showed as locked, so that an unlock that
 * happens on screen can be told from one that was there before.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import type { HeroStarTalentData, HeroTalentData, Talent } from '#heroes/team/model/talents';
import { detailPath } from '#heroes/team/widgets/heroPictures';
import { coloured, outlined } from '#heroes/team/widgets/heroTexts';

const LOCKED_COLOUR = '#898989';

/** Shows a number of stars as the sign of their tier with a count. */
export class StarMark extends PNComponent {
  icon!: Part<Sprite>;
  countTxt!: Part<Label>;

  setStar(star: number): void {
    // The star number splits into a tier, which picks the picture, and a count, which is written
    // beside it; a count of 3 reads "x3".
    const [tier, count] = Utility.getStarInfo(star);
    void this.setSpriteFrame(this.icon, detailPath(`star/star_${tier}`));
    this.countTxt.string = `x${count}`;
  }
}

abstract class TalentLine<T extends Talent> extends BaseComponent {
  bg!: Part<Sprite>;
  light!: Part<SkeletonPlayer>;
  desc!: Part<RichText>;
  finishMark!: Part<Node>;
  lockMark!: Part<Node>;
  /** The row of the talent that was last shown as locked. If it is unlocked the next time, an effect plays. */
  private lastLockedTalent: object | undefined;

  /**
   * Subclasses supply the background for an unlocked talent that isn't a break talent; the other
   * two backgrounds are the same for all rows.
   */
  protected abstract readonly unlockedGround: string;
  protected abstract describe(talent: T): string;

  override onDisable(): void {
    super.onDisable();
    // Forgetting the talent here means that one unlocked while the row was disabled appears in its
    // idle state, without the effect.
    this.lastLockedTalent = undefined;
  }
  onBindItem(_index: number, talent: T): void {
    const { IsUnlock, IsFullLock } = talent;
    // The lock is tested first, so a locked break talent gets the locked background and not the
    // break one.
    const ground = !IsUnlock ? 'panel_text_bg_04' : talent.IsBreakTalent ? 'panel_text_bg_05' : this.unlockedGround;
    void this.setSpriteFrame(this.bg, ResourceConst.COMMON_POPUP_TEXTURE_PATH + ground);
    this.light.node.active = this.finishMark.active = IsUnlock;
    this.lockMark.active = !IsUnlock;
    // A fully locked talent hides its description, while one that is merely locked still shows it
    // in the locked colour.
    this.desc.node.active = !IsFullLock;
    this.desc.string = outlined(this.describe(talent));
    // The comparison uses the Cfg object, so it holds even if the talent has been wrapped anew
    // since the last binding. A row that is reused for another talent doesn't match and goes
    // straight to the idle loop.
    if (IsUnlock && this.lastLockedTalent === talent.Cfg) {
      this.light.setAnimation(0, 'appear');
      // This is queued behind the appear animation, so the light goes on looping once that has
      // played.
      this.light.addAnimation(0, 'Idle', true);
    } else if (IsUnlock) this.light.setAnimation(0, 'Idle', true);
    this.lastLockedTalent = IsUnlock ? undefined : talent.Cfg;
  }
}

export class HeroAttrNodeView extends TalentLine<HeroTalentData> {
  protected readonly unlockedGround = 'panel_text_bg_03';

  protected describe({ IsUnlock, UnlockLevel, LevelTalentDescription: text }: HeroTalentData): string {
    const from = languages.level_txt + UnlockLevel;
    // When unlocked, only the level in front is coloured and the text keeps the label's own
    // colour. When locked, one colour covers both.
    return IsUnlock ? `${coloured(from, '#ffff00')} ${text}` : coloured(`${from} ${text}`, LOCKED_COLOUR);
  }
}

export class HeroStarAttrNodeView extends TalentLine<HeroStarTalentData> {
  starMark!: Part<StarMark>;
  protected readonly unlockedGround = 'hero_jindu_bg_03';

  /**
   * The base hides the description of a fully locked talent; the star mark is hidden with it, so
   * the row doesn't give away the star.
   */
  override onBindItem(index: number, talent: HeroStarTalentData): void {
    super.onBindItem(index, talent);
    this.starMark.node.active = !talent.IsFullLock;
    this.starMark.setStar(talent.Star);
  }
  protected describe(talent: HeroStarTalentData): string {
    return coloured(talent.StarTalentDescription, talent.IsUnlock ? '#ffffff' : LOCKED_COLOUR);
  }
}

/** The heading above the talents that require a break. */
export class HeroBreakAttrTitleNode extends PNComponent {
  titleTxt!: Part<Label>;

  onBindItem(_index: number, text: string): void {
    this.titleTxt.string = text;
  }
}

/** A talent that the hero has gained with a new star. */
export class HeroStarTalentAttrNode extends PNComponent {
  starMark!: Part<StarMark>;
  desc!: Part<RichText>;

  /**
   * The text uses the unlocked colour without a check, so callers should pass only talents that
   * the hero has gained.
   */
  setData(talent: HeroStarTalentData): void {
    this.starMark.setStar(talent.Star);
    this.desc.string = outlined(coloured(talent.StarTalentDescription, '#ffffff'));
  }
}
