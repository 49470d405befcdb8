import { pb } from '#protocol/pb';

/** A type of unit that an effect creates, and how many of them. */
export class SkillCreatureData {
  readonly CreatureUnitID: number;
  readonly CreatureType: pb.CREATURE_UNIT_TYPE;
  readonly Count: number;

  constructor(config: pb.SkillCreatureConfig) {
    this.CreatureUnitID = config.CreatureUnitID;
    this.CreatureType = config.CreatureType;
    this.Count = config.Count || 1;
  }
}

export const isDamageArea = (creature: { CreatureType: pb.CREATURE_UNIT_TYPE }): boolean =>
  creature.CreatureType === pb.CREATURE_UNIT_TYPE.CREATURE_UNIT_TYPE_DAM_AREA;
