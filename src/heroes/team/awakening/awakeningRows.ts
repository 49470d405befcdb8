/*
 * Draws the rows of the awakening windows: a skill, one level of a stage, and one attribute gain.
 * The caller hands over the data, and the component writes it into its parts on every call, so a
 * node can be reused for other data. None of the components keeps a hero or fetches one.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { showSkillIcon } from '#heroes/team/detail/skillViews';
import type { HeroData } from '#heroes/team/HeroData';
import { STAGE_COUNT } from '#heroes/team/model/HeroConst';
import type { HeroSkillSpotData } from '#heroes/team/model/HeroSkillData';
import type { HeroAwakeTalentData } from '#heroes/team/model/talents';
import { detailPath } from '#heroes/team/widgets/heroPictures';
import { coloured, outlined, skillText, skillTitle } from '#heroes/team/widgets/heroTexts';
import { flash } from '#heroes/team/widgets/motions';
import type { AwakeningGain } from './awakening';

export interface AwakeningSkill {
  heroData: HeroData;
  awakeSkillSpotData: HeroSkillSpotData;
}

/** A skill that is unlocked by awakening. */
export class AwakeningSkillNode extends PNComponent {
  iconBg!: Part<Sprite>;
  icon!: Part<Sprite>;
  lvTxt!: Part<Label>;
  desc!: Part<RichText>;

  onBindItem(_index: number, { heroData, awakeSkillSpotData: spot }: AwakeningSkill): void {
    // Skill indices start at 1 and the picture numbers at 0, so index 1 gives hero_skill_bg_00.
    const place = spot.getSkillIndex() - 1;
    this.lvTxt.string = String(spot.getSkillLevel());
    void this.setSpriteFrame(this.iconBg, detailPath(`hero_skill_bg_0${place}`));
    showSkillIcon(this, this.icon, spot);
    this.desc.string = outlined(coloured(`${skillTitle(heroData, place, spot.getSkillLevel())}：`, '#ffff00') + skillText(heroData, spot));
  }
}

/** One awakening level of a stage. */
export class AwakeningLevelNode extends PNComponent {
  light!: Part<Node>;
  bg!: Part<Sprite>;
  icon!: Part<Sprite>;
  levelTxt!: Part<Label>;
  upgradeSpine!: Part<SkeletonPlayer>;

  setData(position: number, talent: HeroAwakeTalentData, hero: HeroData, animate: boolean): void {
    // Number of levels done in the current stage. With a STAGE_COUNT of 5 and a hero at level 7 it
    // is 2: positions 0 and 1 are lit, 2 to 4 are grey.
    const litCount = hero.AwakeLevel % STAGE_COUNT;
    void this.setSpriteFrame(this.icon, detailPath(`juexing_tubiao_${talent.ResId}`));
    void this.setSpriteFrame(this.bg, detailPath(`juexing_bgshu_${talent.CategoryResId}`));
    this.levelTxt.string = String(talent.AwakeLevel);
    this.light.active = position < litCount;
    this.bg.grey = this.icon.grey = position >= litCount;
    // Flashes just the level that was reached last: at level 7, position 1. If litCount is 0, no
    // position matches.
    if (animate && position + 1 === litCount) flash(this.upgradeSpine);
  }
}

/**
 * Both values arrive as formatted texts from nextGains: a total of 120 and a gain of 30 give the
 * texts for 120 and 150.
 */
export class AwakeningTalentItem extends PNComponent {
  nameTxt!: Part<Label>;
  valueTxt!: Part<Label>;
  nextValueTxt!: Part<Label>;

  onBindItem(_index: number, { name, preValue, currentValue }: AwakeningGain): void {
    this.nameTxt.string = name;
    this.valueTxt.string = preValue;
    this.nextValueTxt.string = currentValue;
  }
}
