/*
 * Gives BaseSkill the gathering AI type and a cd of 0.
 */
import { pb } from '#protocol/pb';
import { BaseSkill } from './BaseSkill';

export class GatherSkill extends BaseSkill {
  readonly cd = 0;
  protected override aiType = pb.SKILL_AI_TYPE.SKILL_AI_TYPE_GATHER;
}
