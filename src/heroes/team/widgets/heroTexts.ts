import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import type { HeroData } from '#heroes/team/HeroData';
import type { HeroSkillSpotData } from '#heroes/team/model/HeroSkillData';

/** A number of stars as text. For example, seven stars are two of the second tier. Empty for no stars. */
export function starText(star: number): string {
  const [tier, count] = Utility.getStarInfo(star);
  return tier ? Formatter.formatText(languages[`star_desc_${tier}`], count) : '';
}

export const outlined = (markup: string): string => `<b><outline color=#000000 width=2>${markup}</outline></b>`;
export const coloured = (text: string, colour: string): string => `<color=${colour}>${text}</color>`;

/** A skill's name, which changes at the skill's fourth level. */
export const skillTitle = (hero: HeroData, node: number, level: number): string =>
  languages[`hero_skill_title_${hero.UnitID}_${node}_${level > 3 ? 4 : 1}`];
export const skillText = (hero: HeroData, spot: HeroSkillSpotData): string =>
  languages[`hero_skill_desc_${hero.UnitID}_${spot.getSkillIndex() - 1}_${spot.getSkillLevel()}`];
