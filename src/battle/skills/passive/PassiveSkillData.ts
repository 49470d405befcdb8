/*
 * Holds a skill's ID, level and conditions from a table row and builds its display texts from
 * them. Until init is called, the numbers are 0 and the conditions empty.
 */
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

interface Row {
  readonly SkillID: number;
  readonly SkillLevel: number;
  readonly Conditions: readonly pb.AttrConditionInfo[];
}

/** Texts and values of exclusive equipment's passive skill, for the views. */
export class PassiveSkillData {
  private skillID = 0;
  private skillLevel = 0;
  private conditions: Row['Conditions'] = [];

  init(row: Row): void {
    this.skillID = row.SkillID;
    this.skillLevel = row.SkillLevel;
    // Keeps the row's own list instead of a copy.
    this.conditions = row.Conditions;
  }

  getSkillID(): number {
    return this.skillID;
  }
  getSkillLevel(): number {
    return this.skillLevel;
  }
  getConditions(): Row['Conditions'] {
    return this.conditions;
  }
  getSkillLevelText(): string {
    return Formatter.formatText(languages.skill_level_txt, this.skillLevel);
  }
  getSkillDesc(): string {
    // Skill ID 12, for example, reads the text exclusive_equip_skill_desc_12.
    return languages[`exclusive_equip_skill_desc_${this.skillID}`];
  }
}
