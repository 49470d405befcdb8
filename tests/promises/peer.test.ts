/*
 * Checks the peer's answers and boards without starting a client. Each test opens a peer of its
 * own, and a Caller gives it a player and puts requests to it. The tests change the player's state
 * directly, and then compare what the peer replies or ranks with that state.
 */
import { expect, it } from 'vitest';
import { festivals } from '#activities/collection/festivals';
import { elementTracks } from '#content/growth/awakening';
import { elements, taskIDs } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from '../../peer/Caller';
import { Story } from '../../peer/handlers/tasks';
import { Climbs } from '../../peer/modes/towers';
import { Peer } from '../../peer/Peer';
import { activityBoard } from '../../peer/rules/activityBoards';
import { rankingOf } from '../../peer/rules/rankBoards';
import { rows } from '../../peer/tables';

const openPeer = () => Peer.open({ trafficKey: '0123456789abcdef' });

it("the tower's fund counts floors passed, not attempts", async () => {
  const ann = new Caller(await openPeer());
  const reached = () => ann.ask(pb.GetUniversalFundInfoReq, { ActivityID: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FUND_TOWER }).CurCompleteLevel;
  // Records 50 attempts while no floor is passed, so a fund that counted attempts would show
  // progress in the next line.
  ann.player.did(pb.TASK_TYPE.TASK_TYPE_CHALLENGE_TRIAL_TOWER, { amount: 50 });
  expect(reached()).toBe(0);
  ann.player.part(Climbs).passed.set(0, 70);
  expect(reached()).toBe(2);
});

it('the fund of the story numbers its tasks as the ranking does, and pays for the stages that this shows as reached', async () => {
  const ann = new Caller(await openPeer());
  const ActivityID = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FUND_CHAPTER;
  // Folds chapter and stage into one number that sorts by chapter first: chapter 3, stage 5
  // becomes 30005.
  const asRanked = ([chapter, stage]: readonly number[]) => 10_000 * chapter + stage;
  const levels = rows('UniversalFund').filter(row => row.ActivityID === ActivityID && row.Round === 1);
  for (const taskID of taskIDs.slice(1)) {
    // Moves the story on directly. The fund and the ranking are then read from the same state, so
    // they have to agree after every step.
    ann.player.part(Story).taskID = taskID;
    const { LevelProgress, CurCompleteLevel } = ann.ask(pb.GetUniversalFundInfoReq, { ActivityID });
    const ranking = rankingOf(ann.player.server, pb.USER_RANK_TYPE.USER_RANK_TYPE_CAMPAGIN);
    const { RankValue } = ranking.find(({ BriefUserInfo }) => BriefUserInfo.RoleID === ann.player.roleID)!;
    const shown = levels.filter(({ LevelParams }) => asRanked(LevelParams) <= RankValue).length;
    expect([asRanked(LevelProgress), CurCompleteLevel], `before task ${taskID}`).toEqual([RankValue, shown]);
  }
});

it('a ranking of servers lists each server once, with the score of all its roles', async () => {
  const peer = await openPeer();
  const { score, ranks } = festivals.dragonBoat;
  // Both players live on the same peer, so their scores belong to one server: 30 + 40 = 70 for the
  // server, but 30 for Ann alone.
  const [ann, bob] = ['Ann', 'Bob'].map(name => new Caller(peer, 'settled', name).player);
  ann.give({ PropID: score, Value: 30 });
  bob.give({ PropID: score, Value: 40 });
  const { self, entries } = activityBoard(ann, ranks.serverRank);
  // Entries without a server's name are ignored. The one that remains must equal the player's own
  // entry, so a second row for the same server would fail.
  expect(entries.filter(({ BriefUserInfo }) => BriefUserInfo?.ServerName)).toEqual([self]);
  expect([self.RankValue, activityBoard(ann, ranks.selfRank).self.RankValue]).toEqual([70, 30]);
});

it('a node of awakening shows points as numbers and rates as percentages', async () => {
  const [{ ConfList }] = new Caller(await openPeer()).ask(pb.GetElementAwakeInfoReq, { Features: [elements.dark.id] }).List;
  const textOf = (type: pb.ATTR_TYPE) => ConfList.find(({ LangKeyID }) => LangKeyID === type)?.LangKeyValue;
  // The two texts stand for the two formats: a flat value has no unit, a rate ends in a percent
  // sign. An attribute missing from the list gives undefined and fails.
  expect([textOf(elementTracks.dark.elementAttribute[0]), textOf(pb.ATTR_TYPE.ATTR_TYPE_CRIT_RATE)]).toEqual(['+30', '+1.5%']);
});
