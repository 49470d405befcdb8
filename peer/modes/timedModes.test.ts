/*
 * Checks the refusals of the timed modes, and the mail that a mode's board sends at its end. Each
 * test gets a new peer and player under a fixed clock. The table's functions bring a run into the
 * wrong state, and their last reply must carry the exact error code.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Peer } from '../Peer';
import { setRankValue } from '../rules/activityBoards';
import { Mailbox } from '../rules/Mailbox';
import { mailRankRewards } from '../rules/rankRewards';

const { ERR_CODE: E } = pb;
let peer: Peer;
let ann: Caller;
beforeEach(async () => {
  // Only `Date` is faked, so real timers keep running while the peer opens. The clock is set
  // first, so that the peer starts at this time.
  vi.useFakeTimers({ now: new Date(2025, 2, 8, 12), toFake: ['Date'] });
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  ann = new Caller(peer);
});
afterEach(() => void vi.useRealTimers());

/**
 * Each call starts another run with a new token, which replaces the earlier run.
 */
const enterTemple = () => ({ MapToken: ann.ask(pb.ChallengeHavocTempleReq, { LevelIndex: 1 }).HavocTempleInfo?.MapToken });
function offerOfRoundTwo(): void {
  ann.ask(pb.ChallengeThreeKingdomsReq);
  ann.ask(pb.GetThreeKingdomsBuffInfoReq, { Round: 2 });
}
/** Calls the function three times, and returns the last result. */
const thrice = <R>(ask: () => R): R => [ask(), ask(), ask()][2];

// The table is built before `beforeEach` has set `ann`, so requests are made inside functions, and
// the default `fight` starts only when the test calls them. For respawns, `thrice` passes the
// limit of 2: the calls see 0, 1 and 2 earlier respawns, and the last is refused.
test.each<[string, pb.ERR_CODE, () => { Head: pb.RspHead | null }]>([
  ['a level that is not open yet', E.ERR_NOT_CONDITION, () => ann.ask(pb.ChallengeHavocTempleReq, { LevelIndex: 2 })],
  ['a newcomer', E.ERR_CODE_ACTIVITY_NOT_OPEN, () => new Caller(peer, 'new').ask(pb.ChallengeThreeKingdomsReq)],
  [
    'bosses that the statistics lack',
    E.ERR_CODE_BATTLE_CHECK_ERROR,
    () => ann.ask(pb.CompleteHavocTempleReq, { ...enterTemple(), BossTotalCount: 3 }),
  ],
  ["an earlier fight's token", E.ERR_CODE_SERVER_BAD_PARAM, () => ann.ask(pb.CompleteHavocTempleReq, [enterTemple(), enterTemple()][0])],
  ['a further report', E.ERR_CODE_DUNGEON_COMPLETED, (fight = enterTemple()) => thrice(() => ann.ask(pb.CompleteHavocTempleReq, fight))],
  ['a third respawn', E.ERR_CODE_LIMIT_REACHED, (fight = enterTemple()) => thrice(() => ann.ask(pb.RespawnHavocTempleReq, fight))],
  [
    'a victory before the last round',
    E.ERR_CODE_BATTLE_CHECK_ERROR,
    () => {
      offerOfRoundTwo();
      return ann.ask(pb.CompleteThreeKingdomsReq, { IsWin: true });
    },
  ],
  [
    'a buff that was not offered',
    E.ERR_CODE_SERVER_BAD_PARAM,
    () => {
      offerOfRoundTwo();
      return ann.ask(pb.ChooseThreeKingdomsBuffReq, { Round: 2, BuffInfo: { BuffID: 9113 } });
    },
  ],
  [
    'a further buff of one offer',
    E.ERR_NOT_CONDITION,
    () => {
      offerOfRoundTwo();
      return thrice(() => ann.ask(pb.ChooseThreeKingdomsBuffReq, { Round: 2 }));
    },
  ],
])('the peer refuses %s', (_, code, ask) => expect(ask().Head?.Code).toBe(code));

test("a mode's board pays by mail when it ends", () => {
  setRankValue(ann.player, pb.USER_RANK_TYPE.USER_RANK_TYPE_HAVOC_TEMPLE, 30, 200);
  // Seven days on, the activity is over, which the board needs before it pays.
  vi.setSystemTime(Date.now() + 7 * 86_400_000);
  mailRankRewards(ann.player);
  // Searches the whole mailbox as text, so the position of the mail doesn't matter. The only
  // ranked player must come first.
  expect(JSON.stringify(ann.player.part(Mailbox))).toContain('神殿排行已经结束，你获得了第1名');
});
