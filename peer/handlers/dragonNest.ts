/*
 * Runs a seasonal boss mode in which a player climbs levels by dealing damage. Starting a fight
 * stores it as open, and completing it checks the reported damage, records the best fight of the
 * level and gives loot. The best damage unlocks chests, and the next level opens once all chests
 * of the current one are taken. Level, opened chests and best fights live in the player's
 * `NestSeason`, which the ranking also scores. When a season has ended, the rank reward and the
 * unopened chests are sent by mail.
 */
import { dragons, nestLevels, nestRules } from '#content/dragonNest/levels';
import { buildings, modeMaps } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { inventHeroReports, readFight } from '../bosses/fights';
import { dragonOf, kindOf, type NestFight, type NestSeason, nestOf, rankParam, scoreOf, seasonID, simulatedProgress } from '../bosses/Nest';
import { endOfFights, mailLeftovers, mailSeasonReward, noteFought, seasonOf, startOfDay, takeEndedSeason } from '../bosses/seasons';
import type { Handlers } from '../Handlers';
import { modeMonster, placement } from '../modes/monsters';
import { recover } from '../modes/recovery';
import { setTeam } from '../modes/timedModes';
import { isClosed } from '../operator/closures';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { richHero, teamPower } from '../rules/heroInfos';
import { enterRankBoard, type RankBoard, rankingOf } from '../rules/rankBoards';
import { simulatePlayers } from '../rules/simulatedPlayers';
import { lineUpIn, Team } from '../rules/Team';
import { servers } from '../servers';
import { rows } from '../tables';
import { isBuilt } from '../world/Explored';

const { AVAILABLE_TYPE: Chest, ERR_CODE } = pb;
const { MAP_TYPE_DRAGON_NEST } = pb.MAP_TYPE;
const { USER_RANK_TYPE_DRAGON_NEST } = pb.USER_RANK_TYPE;
const { RED_DOT_TYPE_DRAGON_NEST } = pb.RED_DOT_TYPE;
/**
 * Fights are noted and ended seasons are taken under this same key, so both uses must agree.
 */
const MODE = 'dragon nest';

/** The running fight, which hasn't been reported yet. */
class OpenNestFight {
  /**
   * Season, level and heroes are fixed at the start, so a fight is judged by them even if the
   * player has since changed the team or entered the next level. Null means that there is nothing
   * to complete.
   */
  fight: { season: number; level: number; heroes: number[] } | null = null;
}

/**
 * Counts all fights started today, paid ones included.
 */
const freeFights = (player: Player) => player.counter('dragon nest fights', 'day');
const teamOf = (player: Player): number[] => lineUpIn(player, MAP_TYPE_DRAGON_NEST);
const bestDamage = (nest: NestSeason): number => nest.best[nest.level]?.damage ?? 0;
/**
 * The result serves as an index into the chests, so they must be sorted by ascending damage. With
 * chests at 100, 200 and 300, a best damage of 250 gives 2.
 */
const reachedChests = (nest: NestSeason): number => nestLevels[nest.level].chests.filter(({ damage }) => damage <= bestDamage(nest)).length;

/** Returns a season's ranking; by default that of the current season. */
const boardOf = (season?: number): RankBoard => ({
  isAcross: true,
  // Without a fixed season, the number is looked up on each call, so the board registered once
  // below moves on to each new season by itself.
  scoreOfPlayer(player) {
    const number = season ?? seasonOf(player.server).number;
    return scoreOf(nestOf(player, number).best.at(-1), number);
  },
  scoreOfSimulated(simulated, server) {
    const number = season ?? seasonOf(server).number;
    return scoreOf(simulatedProgress(simulated, number), number);
  },
});
enterRankBoard(USER_RANK_TYPE_DRAGON_NEST, boardOf());

/**
 * Returns 0 if the player is not in the ranking.
 */
const rankOf = ({ server, roleID }: Player, season?: number): number =>
  rankingOf(server, USER_RANK_TYPE_DRAGON_NEST, boardOf(season)).find(({ BriefUserInfo }) => BriefUserInfo.RoleID === roleID)?.Rank ?? 0;

/** Opens all chests that the player has reached, and returns their contents. */
function openChests(nest: NestSeason): Plain<pb.Loot>[] {
  // With one chest opened and three reached, this takes the second and the third. Raising
  // `openedChests` afterwards makes a repeated call return nothing.
  const due = nestLevels[nest.level].chests.slice(nest.openedChests, reachedChests(nest));
  nest.openedChests += due.length;
  return due.flatMap(({ loots }) => loots);
}

function chestsOf(nest: NestSeason): Plain<pb.DragonNestStageRewardInfo>[] {
  const { chests, hp, isEndless } = nestLevels[nest.level];
  return chests.map(({ damage, loots }, i) => {
    const statusIfClosed = i < reachedChests(nest) ? Chest.AVAILABLE_TYPE_ABLE : Chest.AVAILABLE_TYPE_UNABLE;
    // The percentage is in hundredths of a percent, so a chest at a quarter of the dragon's health
    // gives 2500. Endless levels show the plain damage instead.
    const target = isEndless ? { Damage: damage } : { HPPercent: Math.floor((10_000 * damage) / hp) };
    return {
      StageID: i + 1,
      Loots: loots,
      RewardStatus: i < nest.openedChests ? Chest.AVAILABLE_TYPE_COMPLETE : statusIfClosed,
      ...target,
    };
  });
}

function levelInfo(player: Player): Plain<pb.DragonNestLevelInfo> {
  const nest = nestOf(player);
  const { number } = seasonOf(player.server);
  const level = nestLevels[nest.level];
  return {
    ...kindOf(level, number),
    PowerValue: level.power,
    TeamLevel: level.teamLevel,
    EnemyUpBuffs: level.enemyBuffs,
    UpHeroInfos: dragons[dragonOf(level, number)].favoured.map(({ id }) => ({ UnitID: id, Buffs: level.heroBuffs })),
    Loots: level.loots,
    Cost: nestRules.price,
    FreeAttack: freeFights(player).left(nestRules.freeFights),
    StageRewardInfos: chestsOf(nest),
    StagePercent: Math.floor((10_000 * bestDamage(nest)) / level.hp),
    CurDamage: bestDamage(nest),
  };
}

function nestInfo(player: Player): Plain<pb.DragonNestInfo> {
  const { number, phase, phaseEndsAt, isFighting } = seasonOf(player.server);
  // `best` is indexed by level, so its last entry is the fight on the highest level with a counted
  // result, not the one with the most damage. It is undefined before the first such fight.
  const best = nestOf(player).best.at(-1);
  // The history of a settled player counts as fought, since the lobby promises a prize for its rank.
  if (best && isFighting) noteFought(player, MODE, number);
  // The phase name must match the ending of an enum member, as the status is looked up by its
  // composed name.
  const Status = pb.DRAGON_NEST_STATUS_TYPE[`DRAGON_NEST_STATUS_${phase}`];
  return {
    SeasonInfo: { SeasonID: seasonID(number), SeasonRewardRoundID: 1, Status, StatusTime: phaseEndsAt },
    IsClose: isClosed(player, 'nest'),
    LeveLInfo: levelInfo(player),
    AttackHeroUnitIDs: teamOf(player),
    CurrentPower: teamPower(player, teamOf(player)),
    SelfRankInfo: best ? { RankIndex: rankOf(player), RankParam: rankParam(best, number) } : {},
  };
}

function startNestFight(player: Player): Plain<pb.ChallengeDragonNestRsp> {
  const nest = nestOf(player);
  const season = seasonOf(player.server);
  const heroes = teamOf(player);
  const free = freeFights(player);
  const level = nestLevels[nest.level];
  // All conditions are checked before a fight is counted or a price is taken.
  ensure(isBuilt(player, buildings.dragonNest) && season.isFighting && player.part(Team).level >= level.teamLevel);
  ensure(!isClosed(player, 'nest'));
  recover(player, nestRules.tokens);
  // The count is compared before it is raised. With two free fights, the counts 0 and 1 cost
  // nothing, and the third fight finds 2 and pays.
  const Rewards = free.value++ < nestRules.freeFights ? [] : [player.pay(nestRules.price)];
  // The heroes are copied, so the open fight doesn't share its list with the team. A fight that is
  // still open is replaced.
  player.part(OpenNestFight).fight = { season: season.number, level: nest.level, heroes: [...heroes] };
  const { monster } = dragons[dragonOf(level, season.number)];
  const DragonNestInfo = {
    MapID: modeMaps.dragonNest.id,
    MapStartPointID: 1,
    BattleTime: nestRules.seconds,
    MonsterArea: [placement(monster, 1)],
    MonsterAttr: [modeMonster(monster, level.monsterLevel, { Hp: level.hp, ...level.bars })],
    SelfHeroInfos: heroes.map(id => richHero(player, id)),
  };
  return { DragonNestInfo, Rewards };
}

/** Completes a fight. The damage in the request must match the battle statistics. */
function completeNestFight(
  player: Player,
  { SyncBattleInfoBuf, Damage, BattleTime }: pb.CompleteDragonNestReq,
): Plain<pb.CompleteDragonNestRsp> {
  const open = player.part(OpenNestFight);
  const { season, level, heroes } = open.fight ?? refuse(ERR_CODE.ERR_NOT_CONDITION);
  const { hp, loots } = nestLevels[level];
  const { damage, lines } = readFight(player, SyncBattleInfoBuf, heroes, {
    id: dragons[dragonOf(nestLevels[level], season)].monster.id,
    hp,
  });
  // The client may report more damage than the dragon has health. With 1000 health, a report of
  // 1200 is capped and matches statistics of 1000.
  ensure(damage === Math.min(Damage, hp), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  // Closed only after the checks, so a mismatched report leaves the fight open, while a repeated
  // successful one is refused above.
  open.fight = null;
  const { best } = nestOf(player, season);
  const fight = { level, damage, lines, seconds: Math.max(0, Math.min(BattleTime, nestRules.seconds)), time: player.now };
  // A fight completed after the season's last fighting time doesn't count for the ranking or the
  // chests, but its damage still earns the level's loot below.
  if (damage && player.now < endOfFights(player.server, season)) {
    // Equal damage keeps the earlier fight and its time.
    if (damage > (best[level]?.damage ?? 0)) best[level] = fight;
    noteFought(player, MODE, season);
  }
  return {
    Rewards: damage ? [player.give(loots)] : [],
    CurrentDamage: { RankParam: rankParam(fight, season) },
    MaxDamage: { RankParam: rankParam(best.at(-1) ?? fight, season) },
  };
}

/** The best fight on each level, for any player in the ranking. */
function fightsOf({ server }: Player, roleID: string): readonly NestFight[] {
  const { number } = seasonOf(server);
  const role = server.peer.players.find(one => one.roleID === roleID);
  if (role) return nestOf(role).best;
  const simulated =
    servers.flatMap(simulatePlayers).find(({ brief }) => brief.RoleID === roleID) ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  const reach = simulatedProgress(simulated, number);
  // Simulated players have no stored fights, so one is made up for each level up to the one they
  // reached, in the same order as a real player's.
  return nestLevels.slice(0, reach.level + 1).map(({ hp }, level) => {
    const damage = Math.min(hp, reach.damage);
    // The time is scaled by the share of the damage: a level with half of `reach.damage` as its
    // health takes half of the full time.
    const seconds = Math.round((nestRules.seconds * damage) / reach.damage);
    return { level, damage, seconds, time: startOfDay(server, number, 0) + 300 * (level + 1), lines: inventHeroReports(simulated, damage) };
  });
}

/**
 * Passes undefined through, since a player may have fewer than two fights to show.
 */
const reportOf = (fight: NestFight | undefined): Plain<pb.DragonNestReportInfo> | undefined => {
  if (!fight) return undefined;
  const { LevelIndex, LevelType } = kindOf(nestLevels[fight.level], 0);
  return {
    LevelIndex,
    LevelType,
    BattleTime: fight.seconds,
    ReportTime: fight.time,
    IsWin: fight.damage >= nestLevels[fight.level].hp,
    HeroInfos: fight.lines,
  };
};

export default (handlers: Handlers): void => {
  handlers.onLogin((_, player) => {
    if (isBuilt(player, buildings.dragonNest)) recover(player, nestRules.tokens);
  });
  handlers.onEachDay(player => {
    // The dot shows that no fight has been started today, not that free fights are left.
    const waits = isBuilt(player, buildings.dragonNest) && seasonOf(player.server).isFighting && !freeFights(player).value;
    player.setRedDot(RED_DOT_TYPE_DRAGON_NEST, Number(waits));
  });
  handlers.onTimePassed(player => {
    const season = takeEndedSeason(player, MODE);
    // Compared with undefined, so that a season with the number 0 would not be skipped.
    if (season === undefined) return;
    const tiers = rows('DragonNestSeasonRankReward').filter(({ SeasonID }) => SeasonID === seasonID(season));
    // The rank is taken from the ended season's own board, since the registered one already
    // follows the current season.
    mailSeasonReward(player, '龙巢排名', rankOf(player, season), tiers);
    // Only the last level can have unopened chests, as entering the next one requires all to be
    // opened.
    mailLeftovers(player, '龙巢宝箱', openChests(nestOf(player, season)));
  });

  handlers.on(pb.GetDragonNestInfoReq, (_, { player }) => ({
    DragonNestInfo: nestInfo(player),
    PropInfos: isBuilt(player, buildings.dragonNest) ? [recover(player, nestRules.tokens).CouponInfo] : [],
  }));
  handlers.on(pb.ChallengeDragonNestReq, (_, { player }) => startNestFight(player));
  handlers.on(pb.CompleteDragonNestReq, (request, { player }) => completeNestFight(player, request));

  handlers.on(pb.SetDragonNestTeamReq, ({ AttackHeroUnitIDs }, { player }) => setTeam(player, MAP_TYPE_DRAGON_NEST, AttackHeroUnitIDs));

  handlers.on(pb.GetDragonNestStageRewardReq, (_, { player }) => {
    const nest = nestOf(player);
    const loots = openChests(nest);
    // The list is also empty if no further chest has been reached yet, which gets the same error.
    ensure(loots.length, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    return { Rewards: [player.give(loots)], StageRewardInfos: chestsOf(nest) };
  });

  handlers.on(pb.EnterNextDragonNestReq, (_, { player }) => {
    const nest = nestOf(player);
    const { isEndless, chests } = nestLevels[nest.level];
    ensure(!isEndless && nest.openedChests === chests.length && seasonOf(player.server).isFighting);
    nest.level++;
    // `openedChests` counts within the current level, so it has to restart along with it.
    nest.openedChests = 0;
    return { LevelInfo: levelInfo(player) };
  });

  handlers.on(pb.GetDragonNestRichReportInfoReq, ({ RoleID }, { player }) => {
    const fights = fightsOf(player, RoleID);
    // Fights are ordered by level, so these are the highest level and the one below it.
    return { CurReportInfo: reportOf(fights.at(-1)), PreReportInfo: reportOf(fights.at(-2)) };
  });
};
