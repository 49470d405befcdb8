/** Converts heroes to the protocol's format. */
import { topHeroLevel } from '#content/formulas';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { attributesLentBy, nextAwakening, nextLevel, nextStar } from './heroSteps';
import { type Bonus, bonusesOf, sheetOf } from './strength';
import { freshHero, type Hero, Team } from './Team';

type RichHero = Plain<pb.RichHeroInfo> & { BriefHeroInfo: Plain<pb.BriefHeroInfo> & { UnitID: number; Power: number } };

/** Describes a hero without an owner, such as an opponent's or a preview. */
export function inventedHero(id: number, state: Partial<Hero> = {}, bonuses: readonly Bonus[] = []): RichHero {
  const hero = { ...freshHero(id), ...state };
  const sheet = sheetOf(hero, bonuses);
  const raised = sheetOf({ ...hero, level: hero.level + Number(hero.level < topHeroLevel) }, bonuses);
  const BriefHeroInfo: RichHero['BriefHeroInfo'] = {
    UnitID: id,
    Level: hero.level,
    Star: hero.star,
    AwakeLevel: hero.awake,
    LevelBreakIndex: hero.levelBreaks,
    StarBreakIndex: hero.starBreaks,
    Power: sheet.power,
    NextLevelConfig: {
      ...nextLevel(hero),
      AssistAttrInfos: attributesLentBy(hero),
      DeltaAtk: raised.attack - sheet.attack,
      DeltaHp: raised.hp - sheet.hp,
    },
    NextStartConfig: nextStar(hero),
    NextAwakeConfig: nextAwakening(hero),
  };
  for (const { brief } of bonuses)
    Object.assign(BriefHeroInfo, brief, { BuffIDs: [...(BriefHeroInfo.BuffIDs ?? []), ...(brief?.BuffIDs ?? [])] });
  return {
    BriefHeroInfo,
    AttrInfos: [...sheet.attributes].map(([AttrType, Value]) => ({ AttrType, Value })),
    PassiveSkillInfos: bonuses.flatMap(bonus => bonus.passiveSkills ?? []).map(SkillID => ({ SkillID })),
  };
}

/** All attribute types that the client has received for the player's heroes. */
class ToldAttributes {
  readonly types = new Set<pb.ATTR_TYPE>();
}

/** Describes one of the player's heroes, with all bonuses. */
export function richHero(player: Player, id: number): RichHero {
  const team = player.part(Team);
  const hero = team.hero(id);
  const info = inventedHero(id, hero, bonusesOf(player, hero));
  Object.assign(info.BriefHeroInfo, { AssistHeroID: team.assistantOf(id), ToAssistHeroID: team.assists.get(id) ?? 0 });

  // The client keeps the old value of an attribute that is missing, so send 0 for attributes that no longer apply.
  const values = new Map(info.AttrInfos?.map(({ AttrType = pb.ATTR_TYPE.ATTR_TYPE_INIT, Value }) => [AttrType, Value]));
  const { types } = player.part(ToldAttributes);
  for (const type of values.keys()) types.add(type);
  return { ...info, AttrInfos: [...types].map(AttrType => ({ AttrType, Value: values.get(AttrType) ?? 0 })) };
}

/** Returns the power of these heroes; by default of the world's line-up. */
export function teamPower(player: Player, ids: readonly number[] = player.part(Team).lineUp): number {
  const heroes = ids.map(id => player.part(Team).hero(id));
  return heroes.reduce((sum, hero) => sum + sheetOf(hero, bonusesOf(player, hero)).power, 0);
}

export function benchOf(player: Player): RichHero['BriefHeroInfo'][] {
  const { heroes, lineUp } = player.part(Team);
  return [...heroes.keys()].filter(id => !lineUp.includes(id)).map(id => richHero(player, id).BriefHeroInfo);
}

/** Returns the heroes' new values, for replies to requests that change their strength. Call it after the change. */
export function changeHeroInfo(player: Player): Plain<pb.ChangeHeroInfo> {
  const { lineUp, assists } = player.part(Team);
  const StartHeroInfos = lineUp.map(id => richHero(player, id));
  return {
    Power: StartHeroInfos.reduce((sum, hero) => sum + hero.BriefHeroInfo.Power, 0),
    StartHeroInfos,
    BenchHeroInfos: benchOf(player).map(({ UnitID, Power, AwakeModuleInfo }) => ({ UnitID, Power, AwakeModuleInfo })),
    AssistHeroMap: Object.fromEntries(assists),
  };
}
