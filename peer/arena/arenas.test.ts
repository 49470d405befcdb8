/*
 * Drives both arenas end to end, through the same requests that a client sends. Before each test a
 * new `Peer` opens at a fixed noon, and a `Caller` asks for targets, starts a fight and completes
 * it with a forged battle record. Time passes only where a test raises `peer.controls.clockOffset`
 * or calls `nextDay`. The heartbeat after that runs the daily catch-up, whose effects are then
 * read from mails, red dots and season info.
 */
import { gzipSync } from 'fflate';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { defenderPlaces } from '#content/arena/arenas';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Peer } from '../Peer';
import { RedDots } from '../rules/RedDots';
import { Team } from '../rules/Team';

const { ERR_CODE } = pb;
/**
 * In milliseconds, the unit of `clockOffset`, while `player.now` and the protocol's times are in
 * seconds.
 */
const DAY = 86_400_000;
let peer: Peer;

beforeEach(async () => {
  // Only `Date` is faked, so real timers still run while `Peer.open` is awaited. The date is a
  // Monday, and the expected mails below rely on its distance from the season's end.
  vi.useFakeTimers({ now: new Date(2025, 2, 3, 12), toFake: ['Date'] });
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
});
afterEach(() => vi.useRealTimers());

/**
 * Builds the completion fields of a win in which exactly the given heroes fell. `endFight` looks
 * for every defender's `UnitID` in this record, so a shortened list makes a false victory.
 */
function victoryOver({ TargetHeroInfos }: { TargetHeroInfos: pb.RichHeroInfo[] }) {
  const SyncEnemyStruckDowns = TargetHeroInfos.map(hero => ({ UnitID: hero.BriefHeroInfo!.UnitID }));
  return { IsWin: true, SyncBattleInfoBuf: gzipSync(pb.SyncBattleInfo.encode({ SyncEnemyStruckDowns }).finish()) };
}
const season = (caller: Caller) => caller.ask(pb.GetArenaInfoReq).ArenaSeasonInfo!;
const peak = (caller: Caller) => caller.ask(pb.GetPeakArenaInfoReq).SeasonInfo!;
/**
 * Picks the first rival on offer, the one about 1.2 times as strong as the caller. It asks anew at
 * each call, so after a season change it returns the new season's id.
 */
const firstTarget = (caller: Caller) => ({
  SeasonID: season(caller).SeasonID,
  TargetRoleID: season(caller).ArenaTargetInfos[0].BriefUserInfo!.RoleID,
});
/**
 * Keeps the order of the reply, which the tests expect to be newest first. The ladder's titles
 * contain the same word, so mails of both arenas pass.
 */
const mails = (caller: Caller) =>
  caller.ask(pb.GetMailInfoListReq).MailRecordInfos.flatMap(({ Title }) => (Title.includes('竞技场') ? Title : []));

it('the map has a place for every hero of the longest line-up', () => {
  const team = new Caller(peer).player.part(Team);
  team.training.advanced = Number.POSITIVE_INFINITY;
  expect(team.places).toBeLessThanOrEqual(defenderPlaces.length);
});

it('offers rivals from a fifth weaker to a fifth stronger, and fights them with the power that it showed', () => {
  const ann = new Caller(peer);
  const { ArenaTargetInfos, SelfArenaRankInfo } = season(ann);
  expect(ArenaTargetInfos.map(({ Power }) => (Power / SelfArenaRankInfo!.Power).toFixed(1))).toEqual(['1.2', '1.1', '0.9', '0.8']);
  const { TargetHeroInfos } = ann.ask(pb.StartAttackArenaTargetReq, firstTarget(ann));
  // The sum must match exactly, although the rivals' heroes are scaled to the shown power by a
  // rounded bonus.
  expect(TargetHeroInfos.reduce((sum, hero) => sum + hero.BriefHeroInfo!.Power, 0)).toBe(ArenaTargetInfos[0].Power);
});

it.each<[string, Plain<pb.StartAttackArenaTargetReq>, pb.ERR_CODE]>([
  ['somebody who was not offered', { TargetRoleID: '2900059' }, ERR_CODE.ERR_CODE_DATA_NOT_FOUND],
  ['another season', { SeasonID: 1 }, ERR_CODE.ERR_NOT_CONDITION],
  ['a sixth free try', { IsFree: true }, ERR_CODE.ERR_CODE_LIMIT_REACHED],
])('refuses an attack on %s', (_, change, code) => {
  const ann = new Caller(peer);
  // Uses up the five free tries. None of these fights is completed, since each start simply
  // replaces the open one. The first two cases send no `IsFree`, so they meet their own refusal
  // and not the limit.
  for (let i = 0; i < 5; i++) ann.ask(pb.StartAttackArenaTargetReq, { ...firstTarget(ann), IsFree: true });
  expect(ann.ask(pb.StartAttackArenaTargetReq, { ...firstTarget(ann), ...change }).Head!.Code).toBe(code);
});

it('takes a victory only with all opponents struck down, and only once', () => {
  const ann = new Caller(peer);
  const target = firstTarget(ann);
  const start = ann.ask(pb.StartAttackArenaTargetReq, target);
  const code = (end: Plain<pb.CompleteAttackArenaTargetReq>) => ann.ask(pb.CompleteAttackArenaTargetReq, { ...target, ...end }).Head!.Code;
  // The order matters. `endFight` clears the open fight before it checks the record, so the third
  // call succeeds only because a refusal undoes that change. The fourth finds no fight, as the
  // third one's change was kept.
  expect([
    code(victoryOver({ TargetHeroInfos: start.TargetHeroInfos.slice(1) })),
    code({ SyncBattleInfoBuf: new Uint8Array([1, 2, 3]) }),
    code(victoryOver(start)),
    code(victoryOver(start)),
  ]).toEqual([
    ERR_CODE.ERR_CODE_BATTLE_CHECK_ERROR,
    ERR_CODE.ERR_CODE_SERVER_DECODE,
    0,
    ERR_CODE.ERR_CODE_ARENA_COMPLETE_ATTACK_TARGET_NOT_FOUND,
  ]);
});

it("mails the day's prize for a day with a fight and the season's at its end, once each, and then begins anew", () => {
  const ann = new Caller(peer);
  const target = firstTarget(ann);
  const start = ann.ask(pb.StartAttackArenaTargetReq, target);
  const { RankIndex, RankPoint } = ann.ask(pb.CompleteAttackArenaTargetReq, { ...target, ...victoryOver(start) }).ArenaUserRankInfo!;
  expect(RankIndex).toBe(ann.ask(pb.GetUserRankListReq, { RankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA }).SelfRankIItemInfo!.Rank);
  // Steps add up: 0, 1, 1, 5 and 7 days lead to days 0, 1, 2, 7 and 14. The heartbeat must come
  // before the mails are read, because it sends the prizes.
  const after = (days: number): string[] => {
    peer.controls.clockOffset += days * DAY;
    ann.ask(pb.HeartBeatReq);
    return mails(ann);
  };
  // The mailed prize must match what the first visit's pop-up shows for the previous season.
  const past = '竞技场赛季奖励';
  // Monday's fight pays on Tuesday. Wednesday adds nothing, since Tuesday had no fight.
  expect([after(0), after(1), after(1)]).toEqual([[past], ['竞技场每日奖励', past], ['竞技场每日奖励', past]]);
  expect(after(5)).toEqual(['竞技场赛季奖励', '竞技场每日奖励', past]);
  expect(season(ann)).toMatchObject({
    SelfArenaRankInfo: { RankPoint: 1000, RankIndex: 0 },
    LastSeasonResultInfo: { LastSeasonID: target.SeasonID, RankIndex, RankPoint },
  });
  // The second season passes without a fight, so it brings no prize.
  expect(after(7)).toHaveLength(3);
});

it("a fight that is reported after the season's end doesn't bring its prizes again", () => {
  const ann = new Caller(peer);
  // The second fight starts in one season and is reported a week later with the old `SeasonID`. It
  // is still accepted, because `endFight` compares the id with the one stored at the start.
  const fights = [0, 7].map(days => {
    const target = firstTarget(ann);
    const start = ann.ask(pb.StartAttackArenaTargetReq, target);
    peer.controls.clockOffset += days * DAY;
    ann.ask(pb.HeartBeatReq);
    return ann.ask(pb.CompleteAttackArenaTargetReq, { ...target, ...victoryOver(start) }).Head!.Code;
  });
  peer.nextDay();
  ann.ask(pb.HeartBeatReq);
  expect([fights, mails(ann)]).toEqual([
    [0, 0],
    ['竞技场赛季奖励', '竞技场每日奖励', '竞技场赛季奖励'],
  ]);
});

it('on the ladder a fight locks its target for all, and who falls may take revenge', () => {
  const [ann, bob, cid] = ['Ann', 'Bob', 'Cid'].map(name => new Caller(peer, 'settled', name));
  // Neighbours on the ladder can challenge each other at any rank.
  const [top, middle, low] = [ann, bob, cid].map(caller => peak(caller).SelfRankInfo!.RankIndex);
  // Rank 1 is the best, so a larger number stands lower. The fights below need these three to be
  // direct neighbours.
  expect([middle, low]).toEqual([top + 1, top + 2]);
  const target = { SeasonID: peak(bob).SeasonID, TargetRoleID: bob.player.roleID };
  const start = cid.ask(pb.StartAttackPeakArenaTargetReq, { ...target, TargetRank: middle, SelfRank: low });
  expect(ann.pushes(pb.BroadcastPeakArenaTargetStatusChange)).toMatchObject([{ RoleID: bob.player.roleID, ChangeType: 2 }]);
  // Cid's fight is still open here, so Ann's attack on the same target must be refused even though
  // her ranks are right.
  const second = ann.ask(pb.StartAttackPeakArenaTargetReq, { ...target, TargetRank: middle, SelfRank: top });
  expect(second.Head!.Code).toBe(ERR_CODE.ERR_CODE_PEAK_ARENA_IS_LOCK);

  // Winner and loser swap places: Cid rises to `middle` and Bob falls to `low`.
  expect(cid.ask(pb.CompleteAttackPeakArenaTargetReq, { ...target, ...victoryOver(start) }).SelfUserRankInfo!.RankIndex).toBe(middle);
  const { SelfRankInfo, BeFightedInfos, TargetRankInfos } = peak(bob);
  expect([SelfRankInfo!.RankIndex, SelfRankInfo!.FightStatus]).toEqual([low, 1]);
  expect(BeFightedInfos[0]).toMatchObject({ RankIndex: low, BeFightedBriefUserInfo: { RoleID: cid.player.roleID } });
  expect(TargetRankInfos.find(entry => entry.RankIndex === middle)!.IsRevenge).toBe(true);
  const [report] = bob.ask(pb.GetPeakArenaBriefReportListInfoReq).BriefArenaReportInfos;
  // Bob reads the mirrored report, so the attacker's win is his defeat and the ranks are his own.
  expect(report).toMatchObject({ IsWin: false, PreRankIndex: middle, AfterRankIndex: low });
});

it("mails the ladder's prizes: the day's after a fight, the season's at the settlement; red dots go out with what they lead to", () => {
  const ann = new Caller(peer);
  const { SeasonID, SeasonStatusTime, SelfRankInfo, TargetRankInfos } = peak(ann);
  const SelfRank = SelfRankInfo!.RankIndex;
  // Ranks in sight are sorted upwards from 1, so the first entry is the leader, which is why
  // `TargetRank` is 1 below.
  const TargetRoleID = TargetRankInfos[0].BriefUserInfo!.RoleID;
  const start = ann.ask(pb.StartAttackPeakArenaTargetReq, { SeasonID, TargetRoleID, SelfRank, TargetRank: 1 });
  ann.ask(pb.CompleteAttackPeakArenaTargetReq, { SeasonID, TargetRoleID, ...victoryOver(start) });
  // Moves the clock to an absolute time in seconds, unlike `after` above, which takes steps in
  // days.
  const mailsAt = (time: number): string[] => {
    peer.controls.clockOffset += (time - ann.player.now) * 1000;
    ann.ask(pb.HeartBeatReq);
    return mails(ann);
  };
  const past = '巅峰竞技场赛季奖励';
  const { RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT, RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON } = pb.RED_DOT_TYPE;
  const dots = () =>
    [RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT, RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON].map(
      type => ann.player.part(RedDots).counts.get(type) ?? 0,
    );
  // One second before the settlement only the day's prize has come. `mailsAt` stands first in the
  // array because its heartbeat also updates the dots that are read next.
  expect([mailsAt(SeasonStatusTime - 1), dots()]).toEqual([
    ['巅峰竞技场每日奖励', past],
    [1, 1],
  ]);
  // At the exact second of the settlement the season's prize arrives and the dot for fighting goes
  // out, while the one for reports stays until the next season status ends.
  expect([mailsAt(SeasonStatusTime), dots()]).toEqual([
    ['巅峰竞技场赛季奖励', '巅峰竞技场每日奖励', past],
    [0, 1],
  ]);
  // Another heartbeat an hour later must not send the prize again.
  expect(mailsAt(SeasonStatusTime + 3600)).toHaveLength(3);
  expect(peak(ann).LastSeasonResultInfo).toMatchObject({ LastSeasonID: SeasonID, RankIndex: 1 });
  expect([mailsAt(peak(ann).SeasonStatusTime), dots()]).toEqual([expect.anything(), [0, 0]]);
});
