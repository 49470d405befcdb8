/*
 * Shows a hero's skills, first as a node for a single skill and then as a window that lists the
 * skill's levels. Both take their entries from TeamModule by skill number, and both the nodes and
 * the rows decide through isReached what the hero has attained. A node remembers the hero, number
 * and level it last showed: its click needs them to open the window, and its effect needs them to
 * notice a rise.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import type { HeroData } from '#heroes/team/HeroData';
import type { HeroSkillSpotData } from '#heroes/team/model/HeroSkillData';
import { type SkillEntry, TeamModule } from '#heroes/team/TeamModule';
import { detailPath, showSigns } from '#heroes/team/widgets/heroPictures';
import { coloured, skillText, skillTitle } from '#heroes/team/widgets/heroTexts';
import { flash } from '#heroes/team/widgets/motions';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroSkillDetailView: HeroSkillDetailView;
  }
}

/**
 * Entries marked isHeroSkill are measured by the hero's level, the others by its awakening level.
 * Ownership isn't tested here, so code that shows a skill as learned must check IsOwn as well.
 */
const isReached = ({ heroData, skillSpotData, isHeroSkill }: SkillEntry): boolean =>
  skillSpotData.isValidSkill(isHeroSkill ? heroData.Level : heroData.AwakeLevel);
/**
 * Relies on the entries running from the lowest level to the highest. If the first two of five are
 * reached, the second one gives the level. If none is reached or the list is empty, the result is
 * 0.
 */
const levelOf = (entries: readonly SkillEntry[]): number => entries.findLast(isReached)?.skillSpotData.getSkillLevel() ?? 0;

/** Shows a skill's icon. Keeps the old one if the skill has no table row. */
export function showSkillIcon(owner: PNComponent, sign: Sprite, spot: HeroSkillSpotData | undefined): void {
  // A missing spot, as when a skill has no entries, skips the lookup and also leaves the icon
  // alone.
  const skill = spot && UnitConfigManager.Instance.getSkillConfig(spot.getSkillID());
  if (skill) void owner.setSpriteFrame(sign, ResourceConst.HERO_SKILL_ICON_TEXTURE_PATH + skill.SkillIconID);
}

/** One of a hero's skills, with its level. */
export class HeroSkillNodeView extends BaseComponent {
  btn!: Part<BaseButton>;
  icon!: Part<Sprite>;
  nameTxt!: Part<Label>;
  levelTxt!: Part<Label>;
  upgradeSpine!: Part<SkeletonPlayer>;
  private shown: { hero: HeroData; index: number; level: number } | undefined;

  override onLoad(): void {
    // A click before the first setUI does nothing, as there is no hero to open the window for.
    this.btn.addClick(() => this.shown && GameViewCtrl.Instance.showHeroSkillDetailView(this.shown.hero, this.shown.index));
  }
  /** `index` is the skill's number from 1. */
  setUI(hero: HeroData, index: number): void {
    const level = levelOf(TeamModule.Instance.getHeroSkillItemData(index, hero));
    // A hero that the player doesn't own can reach a level by its data, yet its skills stay grey
    // and without a level text.
    const isLearned = level > 0 && hero.IsOwn;
    // The parts are joined as text, not added up: unit 12 and skill 3 give the name 612103.
    void this.setSpriteFrame(this.icon, `${ResourceConst.HERO_SKILL_ICON_TEXTURE_PATH}6${hero.UnitID}10${index}`);
    this.nameTxt.string = skillTitle(hero, index, level);
    this.levelTxt.string = Formatter.formatText(languages.skill_level_txt, level);
    this.levelTxt.node.active = isLearned;
    Utility.setNodeGray(this.node, !isLearned);
    // This must run before shown is replaced below. The first display and a switch to another hero
    // don't flash; the same hero going from level 1 to level 2 does.
    if (this.shown?.hero === hero && level > this.shown.level) flash(this.upgradeSpine);
    this.shown = { hero, index, level };
  }
}

/** Lists every level of a skill. */
export class HeroSkillDetailView extends BaseUIComponent {
  iconBg!: Part<Sprite>;
  icon!: Part<Sprite>;
  titleTxt!: Part<Label>;
  positionImg!: Part<Sprite>;
  featureImg!: Part<Sprite>;
  listView!: Part<CommonListView<SkillEntry>>;

  override onShow(hero: HeroData, index: number): void {
    const entries = TeamModule.Instance.getHeroSkillItemData(index, hero);
    void this.setSpriteFrame(this.iconBg, detailPath(`hero_skill_bg_0${index}`));
    showSigns(this, hero, this.positionImg, this.featureImg);
    this.titleTxt.string = skillTitle(hero, index, levelOf(entries));
    showSkillIcon(this, this.icon, entries[0]?.skillSpotData);
    this.listView.setDataSource(entries);
  }
}

/**
 * A row for one level of a skill. Each binding sets the text, both pictures and both marks, so
 * nothing remains from an entry that the row showed before.
 */
export class HeroSkillDetailItem extends PNComponent {
  bg!: Part<Sprite>;
  levelImg!: Part<Sprite>;
  desc!: Part<RichText>;
  unlockMark!: Part<Node>;
  lockMark!: Part<Node>;
  /** The text on the lock, with the condition for this level of the skill. */
  needTxt!: Part<Label>;

  onBindItem(_index: number, entry: SkillEntry): void {
    const { heroData, skillSpotData: spot } = entry;
    const isLit = heroData.IsOwn && isReached(entry);
    // The h goes at the end of the background's name but in front of the level's: level 3 loads
    // "3" when lit and "h3" when locked.
    const lockedSuffix = isLit ? '' : 'h';
    this.desc.string = `<b>${coloured(skillText(heroData, spot), '#4F5E68')}</b>`;
    void this.setSpriteFrame(this.levelImg, `Common/Textures/UI/heroskilllevel/${lockedSuffix}${spot.getSkillLevel()}`);
    void this.setSpriteFrame(this.bg, detailPath(`hero_jineng_02${lockedSuffix}`));
    this.unlockMark.active = isLit;
    this.lockMark.active = !isLit;
    // The wording follows the same flag as isReached, so the number is presented as the kind of
    // level that is really compared.
    const need = entry.isHeroSkill ? languages.hero_skill_need_level : languages.hero_skill_need_awakening;
    this.needTxt.string = Formatter.formatText(need, spot.getHeroLevel());
  }
}
