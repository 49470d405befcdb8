/** What the peer does for the tour: all that a settled player meets only by luck, on another day, or after weeks of play. */

import { everyBlessing, fragmentOf } from '#content/growth/blessings';
import { clipOf } from '#content/items/items';
import { lotteries } from '#content/lotteries/prizes';
import { runeKinds } from '#content/runes/runes';
import { heroes, monsters } from '#content/world';
import { Forge } from '#peer/equipment/Armoury';
import { guildsOf } from '#peer/guild/Guilds';
import { Handbook } from '#peer/handbook/Handbook';
import { TempleProgress } from '#peer/handlers/havocTemple';
import { stockOf as turntableStockOf } from '#peer/handlers/lotteryTurntable';
import { Privileges } from '#peer/handlers/privileges';
import { nextOutcome } from '#peer/handlers/refining';
import { highestOpen, towerOfToday } from '#peer/handlers/towers';
import { LotteryDice } from '#peer/lotteries/draws';
import { WishRound } from '#peer/lotteries/WishRound';
import { FieldVisit } from '#peer/modes/battlefield';
import { Climbs } from '#peer/modes/towers';
import type { Peer } from '#peer/Peer';
import type { Player } from '#peer/Player';
import { sendMail } from '#peer/rules/Mailbox';
import { RecruitBoard } from '#peer/rules/RecruitPool';

import { Team } from '#peer/rules/Team';
import { serverFor } from '#peer/servers';
import { row } from '#peer/tables';
import { pb } from '#protocol/pb';
import { levelIsNear, setStock } from '#tests/heroes/play';

const { REFINE_RESULT_TYPE: Refined, ACTIVITY_TYPE: Activity, GUILD_MEM_TITLE: Title, PROP_ID } = pb;

/**
 * packForTour() and arrange() both get their player here, under the same name and server, so what
 * is packed before the login and what happens later concern one player.
 */
const playerOf = (peer: Peer): Player => peer.enter('Ann', serverFor.settled.id);

/**
 * Makes a happening that raises the Forge's attempts until nextOutcome() gives the wanted result.
 * If the third look is the first to match, attempts has grown by 2. After 1000 raises the loop
 * ends without an error, whatever comes next.
 */
function refining(outcome: pb.REFINE_RESULT_TYPE) {
  return (player: Player): void => {
    for (let tries = 0; tries < 1000 && nextOutcome(player, 1) !== outcome; tries++) player.part(Forge).attempts++;
  };
}

/**
 * `satisfies` checks each signature but keeps the literal keys, from which Happening is derived,
 * so a step that names an unknown happening doesn't compile.
 */
const happenings = {
  refiningSucceeds: refining(Refined.REFINE_RESULT_TYPE_SUCCESS),
  refiningFails: refining(Refined.REFINE_RESULT_TYPE_RELEGATION),
  // Leaves the player alone and fixes the reply to one request instead. FightStartTime is computed
  // once, from the time of this call, and doesn't move with later requests.
  peakSeasonIsNear({ now }, { controls }) {
    const SeasonInfo = { SeasonStatus: pb.PEAK_ARENA_STATUS_TYPE.PEAK_ARENA_STATUS_PREPARING, FightStartTime: now + 7200 };
    controls.on(pb.GetPeakArenaInfoReq, { reply: { SeasonInfo } });
  },

  handbookIsUnread(player) {
    const { statuses, activeGroups } = player.part(Handbook);
    statuses.clear();
    activeGroups.clear();
  },
  // LuckyIndex is lowered by 1 to give the draw, so an index of 3 queues ten 2s. Ten match the
  // single press of 抽10次 that follows in the festivals leg.
  wishesAreLucky(player) {
    const lucky = WishRound.at(player.server, player.now).row.LuckyIndex - 1;
    player.part(LotteryDice, lotteries.wishes.type).rigged.push(...Array(10).fill(lucky));
  },
  battleIsShort(player) {
    const round = (second: number, hasOffer: boolean) => ({ waves: [{ second, count: 3, monster: monsters.slime, gate: 1 }], hasOffer });
    player.part(FieldVisit).plan = [round(4, true), round(14, false)];
  },
  // fill() returns the same array, so a stock of [5, 3, 2] becomes [1, 0, 0] in place.
  turntableIsNearlyEmpty(player) {
    const { left } = turntableStockOf(player);
    left.fill(0)[0] = 1;
  },
  // `passed` is keyed by tower: 0 here, and today's tower in the next entry. Setting it replaces
  // the recorded number, even a higher one.
  trialTowerIsEasy: player => player.part(Climbs).passed.set(0, 11),
  elementTowerIsClimbed: player => player.part(Climbs).passed.set(towerOfToday(player), highestOpen(player)),
  // The president's seat must be copied before his title changes, or the player would return as a
  // plain member. Without that guild or a president this throws.
  guildTakesHimBack(player) {
    const { seats } = guildsOf(player.server).find(({ name }) => name === '炉火同盟')!;
    const president = seats.find(({ title }) => title === Title.GUILD_MEM_TITLE_PRESIDENT)!;
    seats.unshift({ ...president, roleID: player.roleID });
    president.title = Title.GUILD_MEM_TITLE_MEMBER;
  },
  hostOffersEntries({ activities, now }) {
    for (const type of [Activity.ACTIVITY_TYPE_ADD_TO_DESKTOP, Activity.ACTIVITY_TYPE_ADD_TO_GAMELIST])
      activities.start(type, { ResID: 1, EndTime: now + 20, CloseTime: now + 20 });
  },
  levelIsNear,
  // One draw for each of the three climbs that the festivals leg presses afterwards.
  towerIsClimbed: player => player.part(LotteryDice, lotteries.tower.type).rigged.push(4, 4, 4),
  // Refusal is set before the sessions close, since a client that reconnects at once would
  // otherwise get through. The sessions of the whole peer are closed, and lineIsBack() lifts the
  // refusal.
  lineBreaks(_, peer) {
    peer.controls.refusedConnects = 100;
    for (const session of peer.sessions) session.close();
  },
  lineIsBack: (_, { controls }) => (controls.refusedConnects = 0),
} satisfies Record<string, (player: Player, peer: Peer) => unknown>;
export type Happening = keyof typeof happenings;

export function arrange(peer: Peer, happening: Happening): void {
  const happen: (player: Player, peer: Peer) => unknown = happenings[happening];
  happen(playerOf(peer), peer);
}

/** Gives the player what the tour needs. To be called before the login. */
export function packForTour(peer: Peer): void {
  const player = playerOf(peer);
  const autoRecruit = { PrivilegeType: pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, Value: 50 };
  player.part(Privileges).bySource.set('tour', { items: [autoRecruit] });
  setStock(player, PROP_ID.PROP_ID_GEM, 100_000);
  setStock(player, PROP_ID.PROP_ID_REFINE_LUCKY_STONE, 200);

  // If a wish costs one ticket, 12 pay for one draw of ten, and the 2 left are too few for the
  // second press of 抽10次, where the festivals leg expects PackQuickView.
  setStock(player, lotteries.wishes.ticket, 12);
  const plainBoard = [heroes.herder.id, heroes.knight.id, heroes.miner.id];
  // The callback returns plainBoard itself, so the ten entries are one shared array, and a change
  // to one would show in all.
  player.part(RecruitBoard, 0).stacked.push(...Array.from({ length: 10 }, () => plainBoard));

  for (const blessing of everyBlessing) setStock(player, fragmentOf(blessing), 60);
  player.give(runeKinds.map(({ PropID }) => ({ PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE, PropID, Value: 1 })));
  sendMail(player, { title: '北境来客', message: '她想加入你的队伍。', loots: [{ PropID: clipOf(heroes.frostQueen), Value: 30 }] });
  // Progress is kept per schedule, so the activity is looked up first for its ScheduleID.
  const temple = player.activities.get({ ActivityType: Activity.ACTIVITY_TYPE_HAVOC_TEMPLE });
  player.part(TempleProgress, temple.ScheduleID).passed = 11;
  readyForBreak(player);
}

/** Puts the team at a level that ends with a breakthrough, and meets the conditions for it. */
export function readyForBreak(player: Player): void {
  const level = 45;
  const team = Object.assign(player.part(Team), { level });
  // Only heroes in the line-up are changed. Stars are raised to 6 but not lowered: 4 becomes 6,
  // and 8 stays 8.
  for (const id of team.lineUp) Object.assign(team.hero(id), { level, star: Math.max(6, team.hero(id).star) });
  setStock(player, PROP_ID.PROP_ID_EXP, row('TeamLevel', { Level: level }).Exp);
  player.did(pb.TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER, { id: monsters.chief.id, amount: 2 });
}
