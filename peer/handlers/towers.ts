/*
 * Answers requests about the trial tower, number 0, and the element towers, numbered 1 to 7 by
 * weekday. The handlers decide whether a tower may be used now, then pass its number to the
 * functions of modes/towers, which deal with teams, fights, boxes and floors. Replies to a change
 * compute the tower's state after that change. Besides the handlers, the module enters a rank
 * board for each tower as soon as it is loaded, and mails a daily reward for progress in the trial
 * tower.
 */
import { dailyStages, directPassMargin, powerOfFloor, topFloor, treasureEvery } from '#content/dungeons/towers';
import { buildings } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import {
  chooseTeam,
  endTowerFight,
  floorConfig,
  floorOf,
  openTowerBox,
  passedFloors,
  passUpTo,
  powerIn,
  startTowerFight,
  teamIn,
  towerInfo,
} from '../modes/towers';
import { isClosed } from '../operator/closures';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { sendMail } from '../rules/Mailbox';
import { enterRankBoard } from '../rules/rankBoards';
import { row } from '../tables';
import { isBuilt } from '../world/Explored';

const { ERR_CODE, ELEMENT_TOWER_STATUS_TYPE: Status } = pb;
/**
 * The only tower number that is falsy. The rank boards below rely on this to tell it from the
 * element towers.
 */
const TRIAL_TOWER = 0;

function ensureTower(player: Player): void {
  ensure(isBuilt(player, buildings.tower), ERR_CODE.ERR_NOT_CONDITION);
}

/**
 * Returns the floor that the team can skip to: the first that it doesn't clearly outmatch. Returns 0 if that would skip only one floor or
 * none.
 */
function directFloor(player: Player): number {
  const from = floorOf(player, TRIAL_TOWER);
  const power = powerIn(player, TRIAL_TOWER);
  let floor = from;
  // From floor 10, a team that outmatches 10, 11 and 12 stops at 13, which is returned. If it
  // outmatches only floor 10, it stops at 11, which is no more than one floor ahead, so the result
  // is 0.
  while (floor < topFloor && powerOfFloor(TRIAL_TOWER, floor) * directPassMargin <= power) floor++;
  return floor > from + 1 ? floor : 0;
}

const trialInfo = (player: Player): Plain<pb.TrialTowerInfo> => ({
  ...towerInfo(player, TRIAL_TOWER),
  FloorConfig: floorConfig(TRIAL_TOWER, floorOf(player, TRIAL_TOWER)),
  DirectFloor: directFloor(player),
});

function enterTrialTower(handlers: Handlers): void {
  handlers.on(pb.GetTrialTowerInfoReq, (_, { player }) => ({ TrialTowerInfo: trialInfo(player) }));
  handlers.on(pb.GetTrialTowerDailyRewardInfoReq, (_, { player }) => ({
    TrialTowerDailyRewardInfo: { MaxPassFloor: passedFloors(player, TRIAL_TOWER), DailyRewardConfigs: dailyStages },
  }));
  handlers.on(pb.GetTrialTowerHeroTeamInfoReq, (_, { player }) => ({
    AttackHeroUnitIDs: teamIn(player, TRIAL_TOWER),
    Power: powerIn(player, TRIAL_TOWER),
  }));

  handlers.on(pb.SetTrialTowerHeroTeamReq, ({ AttackHeroUnitIDs }, { player }) => {
    chooseTeam(player, TRIAL_TOWER, AttackHeroUnitIDs);
    // Both values depend on the team, so they are worked out after the new one is chosen.
    return { Power: powerIn(player, TRIAL_TOWER), DirectFloor: directFloor(player) };
  });

  handlers.on(pb.ChallengeTrialTowerReq, ({ Floor }, { player }) => {
    ensureTower(player);
    const { paid, fight } = startTowerFight(player, TRIAL_TOWER, Floor);
    // Counts the start of a fight, whether or not it is won later.
    player.did(pb.TASK_TYPE.TASK_TYPE_CHALLENGE_TRIAL_TOWER);
    return { Rewards: [paid], TrialTowerFloorInfo: fight };
  });

  // The properties are evaluated in order, so the rewards are settled before the info is read, and
  // the info shows the new progress.
  handlers.on(pb.PassTrialTowerReq, ({ Floor, IsWin }, { player }) => ({
    Rewards: endTowerFight(player, TRIAL_TOWER, Floor, IsWin),
    TrialTowerInfo: trialInfo(player),
  }));
  handlers.on(pb.OpenTrialTowerRewardBoxReq, ({ Floor }, { player }) => ({
    Rewards: [openTowerBox(player, TRIAL_TOWER, Floor)],
    TrialTowerInfo: trialInfo(player),
  }));

  handlers.on(pb.DirectPassTrialTowerReq, (_, { player }) => {
    ensureTower(player);
    const floor = directFloor(player);
    // A result of 0 from directFloor means that there is nothing to skip, and is refused here.
    ensure(floor, ERR_CODE.ERR_NOT_CONDITION);
    // The team arrives at `floor` without having passed it, so only the floors below it are passed
    // and rewarded.
    return { Rewards: [passUpTo(player, TRIAL_TOWER, floor - 1)], TrialTowerInfo: trialInfo(player) };
  });
}

// --- element towers: one for each day of the week, starting on Monday

const week = [1, 2, 3, 4, 5, 6, 7] as const;
/**
 * getDay counts from Sunday as 0, so the shift by 6 moves Monday to index 0 and tower 1, and
 * Sunday to index 6 and tower 7. The day is that of the process's local time zone, and `now` is in
 * seconds.
 */
export const towerOfToday = (player: Player) => week[(new Date(player.now * 1000).getDay() + 6) % 7];
const hasElementTowers = (player: Player): boolean => floorOf(player, TRIAL_TOWER) >= row('ElementTowerConst').PreTrialTowerFloor;
/** The highest accessible floor. It rises by ten every week. */
export const highestOpen = (player: Player): number => Math.min(topFloor, treasureEvery * (1 + Math.ceil(player.server.day / 7)));
/** Start of the last five minutes of the day. No fights can start then, so that none continues past midnight. */
const truceStart = ({ now }: Player): number => midnight(now, 1) - 300;
const isInTruce = (player: Player): boolean => player.now >= truceStart(player);

function elementInfo(player: Player): Plain<pb.ElementTowerInfo> {
  // Until the trial tower has been climbed far enough, the client gets this status and nothing
  // else.
  if (!hasElementTowers(player)) return { ElementTowerStatusType: Status.ELEMENT_TOWER_STATUS_TYPE_INIT };
  const tower = towerOfToday(player);
  const limit = highestOpen(player);
  const floor = floorOf(player, tower);
  // The status time is when the current status ends: midnight during the truce, otherwise the
  // start of the truce. LimitFloor is 0 unless the player's next floor lies beyond the highest
  // open one.
  return {
    ...towerInfo(player, tower),
    ElementTowerType: tower,
    IsClose: isClosed(player, 'elements'),
    ElementTowerStatusType: isInTruce(player) ? Status.ELEMENT_TOWER_STATUS_TYPE_TRUCE : Status.ELEMENT_TOWER_STATUS_TYPE_OPEN,
    ElementTowerStatusTime: isInTruce(player) ? midnight(player.now, 1) : truceStart(player),
    FloorInfo: floorConfig(tower, floor),
    LimitFloor: floor > limit ? limit : 0,
    FloorDetailInfos: week.map(Day => ({ Day, ElementTowerType: Day, Floor: limit })),
  };
}

/**
 * Without a floor, only the unlocking and the weekday are checked. A team can thus still be lined
 * up while the element towers are closed, but fights and boxes, which name a floor, are refused.
 */
function ensureOpen(player: Player, tower: number, floor = 0): void {
  ensure(hasElementTowers(player) && tower === towerOfToday(player) && floor <= highestOpen(player), ERR_CODE.ERR_NOT_CONDITION);
  ensure(!floor || !isClosed(player, 'elements'));
}

function enterElementTowers(handlers: Handlers): void {
  handlers.on(pb.GetElementTowerInfoReq, (_, { player }) => ({ ElementTowerInfo: elementInfo(player) }));

  handlers.on(pb.SetElementTowerHeroTeamReq, ({ EffectTowerType: tower, AttackHeroUnitIDs }, { player }) => {
    ensureOpen(player, tower);
    chooseTeam(player, tower, AttackHeroUnitIDs);
    return { Power: powerIn(player, tower) };
  });

  handlers.on(pb.ChallengeElementTowerReq, ({ EffectTowerType: tower, Floor }, { player }) => {
    ensureOpen(player, tower, Floor);
    // Applies to the start of fights only; boxes can still be opened during the truce.
    ensure(!isInTruce(player), ERR_CODE.ERR_NOT_CONDITION);
    const { paid, fight } = startTowerFight(player, tower, Floor);
    return { Rewards: [paid], FloorInfo: fight };
  });

  // A fight that ends after midnight is still accepted.
  handlers.on(pb.PassElementTowerReq, ({ EffectTowerType: tower, Floor, IsWin }, { player }) => ({
    Rewards: endTowerFight(player, tower, Floor, IsWin),
    ElementTowerInfo: elementInfo(player),
  }));

  handlers.on(pb.OpenElementTowerRewardBoxReq, ({ EffectTowerType: tower, Floor }, { player }) => {
    ensureOpen(player, tower, Floor);
    return { Rewards: [openTowerBox(player, tower, Floor)], ElementTowerInfo: elementInfo(player) };
  });
}

// Runs once, when the module is loaded, and covers all eight towers.
for (const tower of [TRIAL_TOWER, ...week]) {
  // Element tower boards follow one another in the enum, so tower 3 has the base value plus 3.
  const board = tower
    ? ((pb.USER_RANK_TYPE.USER_RANK_TYPE_ELEMENT_TOWER + tower) as pb.USER_RANK_TYPE)
    : pb.USER_RANK_TYPE.USER_RANK_TYPE_INFTOWER;
  const floorsPerLevel = tower ? 0.2 : 0.4;
  // Varies a simulated player's progress between towers.
  const progressFactor = (uid: number): number => 0.8 + ((uid * (board + 6)) % 11) / 27;
  enterRankBoard(board, {
    isAcross: tower !== TRIAL_TOWER,
    scoreOfPlayer: player => passedFloors(player, tower),
    // The factor runs from 0.8 to about 1.17. At level 50 in the trial tower, 50 * 0.4 = 20 floors
    // thus become 16 to 23.
    scoreOfSimulated: ({ level, brief }) => Math.round(level * floorsPerLevel * progressFactor(Number(brief.UID))),
  });
}

/** Mails the reward for the previous day, once a day. */
function mailDailyReward(player: Player): void {
  const lastDay = player.counter('trial tower mailed');
  // Takes the last stage whose lower bound has been reached, which needs dailyStages sorted by
  // ascending Min. Without enough floors there is no stage, and no mail.
  const stage = dailyStages.findLast(({ FloorRange }) => FloorRange.Min <= passedFloors(player, TRIAL_TOWER));
  // On day 1 nothing is due, as there is no previous day. On day 2, with the counter at 0, 2 > 1
  // holds; a second call that day compares 2 with 2 and sends nothing. A player who is away from
  // day 2 to day 5 gets one mail, not three.
  const isDue = player.day > Math.max(1, lastDay.value);
  // Set even if no stage was reached, so floors passed later that day bring no mail before the
  // next day.
  lastDay.value = player.day;
  if (stage && isDue)
    sendMail(player, { title: '试炼之塔每日奖励', message: '这是按你通过的最高层数发放的奖励，请查收。', loots: stage.Loots });
}

export default (handlers: Handlers): void => {
  handlers.onTimePassed(mailDailyReward);
  enterTrialTower(handlers);
  enterElementTowers(handlers);
};
