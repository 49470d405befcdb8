import type { pb } from '#protocol/pb';

/** Skill points gained or spent. They don't restrict the use of skills. */
export class SkillSpData {
  readonly SpType: pb.SKILL_SP_TYPE;
  SpValue: number;

  constructor(config: pb.SkillSpConfig) {
    this.SpType = config.SpType;
    this.SpValue = config.SpValue;
  }
}
