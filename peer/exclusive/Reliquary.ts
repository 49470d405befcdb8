/*
 * Tracks a player's exclusive pieces with their level, stage and wearer, and builds the protocol
 * form of a piece. A piece stores just its own progress. Quality, rates and powers are looked up
 * by id through relicOf whenever attributes or skills are computed, so an id without a relic makes
 * those calls refuse the request.
 */
import { allRelics, clipOfRelic, levelsPerStage, type Relic, relics, starsForSecret, topStage } from '#content/exclusive/relics';
import { levelsOfPower } from '#content/skills/kits/relics';
import { heroes } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { refuse, refuseMissing } from '../refuse';

const { ATTR_TYPE: A, ATTR_COND_TYPE, ERR_CODE } = pb;

/** A player's exclusive equipment piece. */
export interface OwnRelic {
  readonly id: number;
  level: number;
  stage: number;
  /** Id of the hero that wears it; 0 for none. */
  wearer: number;
}

export const freshRelic = (id: number): OwnRelic => ({ id, level: 1, stage: 0, wearer: 0 });
export const relicOf = (id: number): Relic => allRelics.find(relic => relic.id === id) ?? refuseMissing('exclusive equipment', id);
export const relicOfClip = (clip: number): Relic | undefined => allRelics.find(relic => clipOfRelic(relic) === clip);
/**
 * Level and stage limit each other. Stage 0 allows levelsPerStage levels, and each further stage
 * allows as many again.
 */
export const topLevelAt = (stage: number): number => levelsPerStage * (stage + 1);
/**
 * Rounds down, so the next stage opens only when the level reaches the limit of the present one.
 */
export const topStageAt = (level: number): number => Math.min(topStage, Math.floor(level / levelsPerStage));

/** The pieces that a settled player starts with. */
const settledRelics: readonly OwnRelic[] = [
  { ...freshRelic(relics.charm.id), level: 25, stage: 4 },
  { ...freshRelic(relics.boots.id), level: 7, stage: 1, wearer: heroes.archer.id },
  { ...freshRelic(relics.tome.id), level: 10, stage: 1, wearer: heroes.mage.id },
  { ...freshRelic(relics.sword.id), level: 3 },
  freshRelic(relics.cloak.id),
  freshRelic(relics.crown.id),
];
/** Fragment items of the settled player's pieces. The first stock contains some of each. */
export const settledRelicClips: readonly number[] = settledRelics.map(({ id }) => clipOfRelic(relicOf(id)));

/** A player's exclusive equipment. */
export class Reliquary {
  readonly relics: Map<number, OwnRelic>;

  constructor({ isSettled }: Player) {
    // Copies each piece, since settledRelics is shared by all players. Without the copy, one
    // player's upgrade would show up for everybody.
    this.relics = new Map((isSettled ? settledRelics : []).map(own => [own.id, { ...own }]));
  }

  /** Returns a piece by id. Refuses the request if the player doesn't have it. */
  relic(id: number): OwnRelic {
    return this.relics.get(id) ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  }

  /**
   * Pass a real hero id: 0 would match the first piece that nobody wears.
   */
  wornBy(heroID: number): OwnRelic | undefined {
    return [...this.relics.values()].find(({ wearer }) => wearer === heroID);
  }
}

export function attributesOfRelic({ id, level, stage }: OwnRelic): Plain<pb.AttrInfo>[] {
  const { quality, rates } = relicOf(id);
  // A piece at level 7 and stage 1 has 7 + 3 + 2 = 12 steps, which gives 6 * quality attack and 60
  // * quality health. A fresh one has 3 steps.
  const steps = level + 3 * stage + 2;
  // The first rate applies at once; the later ones need this number of hero stars.
  const secret = [{ ConditionType: ATTR_COND_TYPE.ATTR_COND_TYPE_HERO_STAR, Value: starsForSecret }];
  return [
    { AttrType: A.ATTR_TYPE_ATK_VALUE, Value: Math.round((quality * steps) / 2) },
    { AttrType: A.ATTR_TYPE_HP_VALUE, Value: 5 * quality * steps },
    ...rates.map((AttrType, i) => ({ AttrType, Value: 5 * quality * steps, Conditions: i ? secret : [] })),
  ];
}

/**
 * The stage is the index into a power's levels, so each power needs an entry for every stage,
 * including 0.
 */
export const skillsOfRelic = ({ id, stage }: OwnRelic): number[] => relicOf(id).powers.map(power => levelsOfPower(power)[stage].id);

export function relicInfo(own: OwnRelic): Plain<pb.ExclusiveEquipmentPropInfo> {
  const relic = relicOf(own.id);
  return {
    UnitID: own.id,
    ResID: own.id,
    PropChipID: clipOfRelic(relic),
    PropQuality: relic.quality,
    Level: own.level,
    Stage: own.stage,
    MaxLevel: topLevelAt(own.stage),
    MaxStage: topStageAt(own.level),
    HeroUnitID: own.wearer,
    AttrInfos: attributesOfRelic(own),
    AttrConditionInfos: [relic.wearer],
    PassiveSkillInfos: skillsOfRelic(own).map(SkillID => ({ SkillID, SkillLevel: own.stage + 1 })),
  };
}
