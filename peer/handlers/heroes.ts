/*
 * Raises single heroes in level, star and awakening, lets one hero assist another, and reports
 * hero figures to the tasks. The growth handlers share one order: read the next step, check its
 * limits, raise the hero, then let growthReply take the cost and describe the result. All of them
 * change the hero objects and the assists map in the player's Team part, which the measures read
 * too.
 */
import { everyHero } from '#content/heroes/growth';
import { clipOf } from '#content/items/items';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { changeHeroInfo, inventedHero, richHero } from '../rules/heroInfos';
import { attributesLentBy, nextAwakening, nextLevel, nextStar } from '../rules/heroSteps';
import type { Amounts } from '../rules/Inventory';
import { type Hero, Team } from '../rules/Team';
import { row } from '../tables';
import { ensureFeature } from './tasks';

const { TASK_TYPE: T, FEATURE_UNLOCK_TYPE: F, ERR_CODE } = pb;

/**
 * Finds the hero to enlist when a clip is gained; other items have no entry.
 */
const heroOfClip = new Map(everyHero.map(hero => [clipOf(hero), hero.id]));

/** Creates the reply for a hero that has grown. */
function growthReply(player: Player, { id }: Hero, costs: Amounts) {
  // Callers raise the hero first and pass costs read before that, so the player pays for the step
  // just made while both infos show the hero after it.
  return { Rewards: [player.pay(costs)], UpgradeHeroInfo: richHero(player, id), ChangeHeroInfo: changeHeroInfo(player) };
}

function enterMeasures(handlers: Handlers): void {
  const all = (player: Player) => [...player.part(Team).heroes.values()];
  // Each row holds a hero field and its tasks: for one hero, for a number of heroes, and for the
  // best hero. Awakening has no task of the last kind.
  const kinds = [
    ['level', T.TASK_TYPE_HERO_UPGRADE_LEVEL, T.TASK_TYPE_HERO_LEVEL_X_COUNT, T.TASK_TYPE_HERO_LEVEL],
    ['star', T.TASK_TYPE_HERO_UPGRADE_STAR, T.TASK_TYPE_HERO_STAR_X_COUNT, T.TASK_TYPE_HERO_STAR],
    ['awake', T.TASK_TYPE_HERO_AWAKE, T.TASK_TYPE_HERO_WAKE_LEVEL],
  ] as const;
  for (const [field, taskOfHero, taskOfCount, taskOfBest] of kinds) {
    // Without an id, or with 0, every hero counts. With heroes at levels 12 and 30, the first
    // one's id gives 12 and no id gives 30. The leading 0 keeps Math.max from returning -Infinity
    // for a player without heroes.
    const highest = (player: Player, id = 0) => Math.max(0, ...all(player).map(hero => (!id || hero.id === id ? hero[field] : 0)));
    handlers.measure(taskOfHero, (player, [id]) => highest(player, id));
    // The parameter is the least value a hero needs, 1 if absent. It is not a hero id, as in the
    // measure above.
    handlers.measure(taskOfCount, (player, [least = 1]) => all(player).filter(hero => hero[field] >= least).length);
    if (taskOfBest) handlers.measure(taskOfBest, player => highest(player));
  }
  handlers.measure(T.TASK_TYPE_OWN_HERO_COUNT, player => all(player).length);
  handlers.measure(T.TASK_TYPE_OWN_HERO, (player, ids) => all(player).filter(hero => ids.includes(hero.id)).length);
}

function enterAssistants(handlers: Handlers): void {
  handlers.strengthen((player, { id }) => {
    const team = player.part(Team);
    const assistant = team.heroes.get(team.assistantOf(id));
    // A hero without an assistant gets undefined, so nothing is lent.
    return assistant && { attributes: attributesLentBy(assistant) };
  });
  handlers.on(pb.AssistHeroReq, ({ UnitID, AssistUnitID }, { player }) => {
    ensureFeature(player, F.FEATURE_UNLOCK_TYPE_HERO_ASSIST);
    const team = player.part(Team);
    // A hero can't assist itself, and one in the line-up can't assist at all.
    ensure(team.hero(UnitID) !== team.hero(AssistUnitID) && !team.lineUp.includes(AssistUnitID));
    ensure(row('HeroList', { UnitID: AssistUnitID }).AssistSwitch > 0);
    // The map goes from assistant to assisted hero. Deleting the old assistant leaves each hero at
    // most one, and set moves an assistant that served another hero. If 7 assists 1, choosing 9
    // for 1 removes 7 and adds 9.
    team.assists.delete(team.assistantOf(UnitID));
    team.assists.set(AssistUnitID, UnitID);
    return { ChangeHeroInfo: changeHeroInfo(player) };
  });
  handlers.on(pb.UnAssistHeroReq, ({ UnitID, AssistUnitID }, { player }) => {
    const { assists } = player.part(Team);
    // The pair must match, so an outdated request can't end an assistance that has since moved to
    // another hero.
    ensure(assists.get(AssistUnitID) === UnitID);
    assists.delete(AssistUnitID);
    return { ChangeHeroInfo: changeHeroInfo(player) };
  });
}

/** Requests about single heroes: unlocking, growth and assistance. */
export default (handlers: Handlers): void => {
  enterMeasures(handlers);
  enterAssistants(handlers);

  handlers.onDeed(({ type, id }, player) => {
    const hero = type === T.TASK_TYPE_GAIN_PROP_COUNT && heroOfClip.get(id);
    if (hero) player.part(Team).enlist(hero);
  });
  // A hero the player doesn't own is shown as an invented one at the requested level, raised to at
  // least 1.
  handlers.on(pb.GetRichHeroInfoReq, ({ UnitID, Level }, { player }) => ({
    HeroInfo: player.part(Team).heroes.has(UnitID) ? richHero(player, UnitID) : inventedHero(UnitID, { level: Math.max(1, Level) }),
  }));

  handlers.on(pb.HeroUpgradeLevelReq, ({ UnitID }, { player }) => {
    const team = player.part(Team);
    const hero = team.hero(UnitID);
    // Has to be read before the level rises, since limits and cost belong to the step from the
    // current level.
    const { IsMax, StarLimit, UpgradeCost } = nextLevel(hero);
    // The team's level sets a second ceiling: with a MaxHeroLevel of 40, a hero at 39 can rise and
    // one at 40 can't.
    ensure(!IsMax && hero.level < row('TeamLevel', { Level: team.level }).MaxHeroLevel, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    ensure(hero.star >= StarLimit, ERR_CODE.ERR_NOT_CONDITION);
    hero.level++;
    player.did(T.TASK_TYPE_UPGRADE_HERO_TIMES, { id: UnitID });
    return growthReply(player, hero, UpgradeCost);
  });
  handlers.on(pb.HeroUpgradeStarReq, ({ UnitID }, { player }) => {
    ensureFeature(player, F.FEATURE_UNLOCK_TYPE_HERO_UPGRADE_STAR);
    const hero = player.part(Team).hero(UnitID);
    const { IsMax, LevelLimit, UpgradeCost } = nextStar(hero);
    ensure(!IsMax, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    ensure(hero.level >= LevelLimit, ERR_CODE.ERR_NOT_CONDITION);
    hero.star++;
    return growthReply(player, hero, UpgradeCost);
  });
  handlers.on(pb.HeroUpgradeAwakeReq, ({ UnitID }, { player }) => {
    ensureFeature(player, F.FEATURE_UNLOCK_TYPE_HERO_AWAKE);
    const hero = player.part(Team).hero(UnitID);
    const { IsMax, StarLimit, UpgradeCost } = nextAwakening(hero);
    ensure(!IsMax, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    ensure(hero.star >= StarLimit, ERR_CODE.ERR_NOT_CONDITION);
    hero.awake++;
    return growthReply(player, hero, UpgradeCost);
  });

  // Both kinds of break follow the same rules; they differ in the table, the counter on the hero
  // and the step that has to be exhausted.
  for (const [request, table, made, next] of [
    [pb.HeroLevelBreakReq, 'HeroLevelBreak', 'levelBreaks', nextLevel],
    [pb.HeroStarBreakReq, 'HeroStarBreak', 'starBreaks', nextStar],
  ] as const)
    handlers.on<pb.HeroLevelBreakReq | pb.HeroStarBreakReq>(request, ({ UnitID, BreakIndex }, { player }) => {
      const team = player.part(Team);
      const hero = team.hero(UnitID);
      // Requests count breaks from 0, the table from 1: the first break sends 0 and reads row 1.
      const { BreakCosts, TeamLevelBreakLimit } = row(table, { HeroUnitID: UnitID, BreakIndex: BreakIndex + 1 });
      // The index must equal the number of breaks made, so repeating a request fails once the
      // counter has risen. The hero must also have reached its present maximum.
      ensure(BreakIndex === hero[made] && next(hero).IsMax && team.breaks >= TeamLevelBreakLimit, ERR_CODE.ERR_NOT_CONDITION);
      hero[made]++;
      return growthReply(player, hero, BreakCosts);
    });
};
