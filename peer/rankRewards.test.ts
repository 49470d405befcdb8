/*
 * Puts a player on the boss ranking, moves the peer's clock past the end of the race and counts
 * the prize mails. Both ways to settle are covered: a heartbeat while online, and a login after a
 * long absence.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';
import { setRankValue } from './rules/activityBoards';
import { row } from './tables';

const boss = pb.USER_RANK_TYPE.USER_RANK_TYPE_BOSS_FIRST_KILL;
const DAY = 86_400_000;

const prizes = (caller: Caller) => caller.ask(pb.GetMailInfoListReq).MailRecordInfos.filter(({ Title }) => Title === '首领冲榜奖励');

async function race(value: number) {
  const peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  const ann = new Caller(peer);
  setRankValue(ann.player, boss, value);
  return { peer, ann };
}

it('mails the winner the first prize when the race ends, once', async () => {
  const { peer, ann } = await race(9_000_000);
  ann.ask(pb.HeartBeatReq);
  // The race is still running, so a heartbeat must not send the prize yet.
  expect(prizes(ann)).toEqual([]);
  peer.controls.clockOffset += 8 * DAY;
  ann.ask(pb.HeartBeatReq);
  expect(prizes(ann).map(({ Loots }) => Loots)).toEqual([row('RushRankBossFirstKillReward').Loots]);
  ann.ask(pb.HeartBeatReq);
  // A second heartbeat and a fresh login both pass before this count, and neither may add a mail.
  expect(prizes(new Caller(peer))).toHaveLength(1);
});

it.each([
  ['who has a rank', 9_000_000, 1],
  ['who took no part', 0, 0],
])('settles at the next login for somebody long away %s', async (_, value, mails) => {
  const { peer } = await race(value);
  peer.controls.clockOffset += 60 * DAY;
  expect(prizes(new Caller(peer))).toHaveLength(mails);
});
