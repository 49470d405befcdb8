/*
 * Tests the world map requests from the outside: a new player sends kill reports and unlock
 * requests, and the tests check the replies and the player's state. Most go through `report`,
 * which sends a single record about one unit. Kill numbers must rise within a test, since a number
 * that was already processed brings no new loot.
 */
import { beforeEach, expect, it } from 'vitest';
import { mists, monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Peer } from '../Peer';
import { RedDots } from '../rules/RedDots';
import { row } from '../tables';

const { ERR_CODE, PROP_ID, TASK_TYPE, FUNCTION_UNIT_TYPE: Type } = pb;

let ann: Caller;
// Each test gets its own peer and new player, so kill numbers start at 1 again and nothing booked
// carries over.
beforeEach(async () => {
  ann = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }), 'new');
});

/**
 * Reports the kills from number `StruckDownIndex - StruckCount + 1` to `StruckDownIndex`. `Count`
 * is the total drop of these kills, not the drop of each.
 */
function report(
  StruckCount: number,
  StruckDownIndex: number,
  Count: number,
  PropID: number = PROP_ID.PROP_ID_COIN,
  UnitID: number = monsters.slime.id,
) {
  const SyncPropInfos = [{ PropID, PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY, Count }];
  const record = { UnitID, UnitCategory: pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER, StruckCount, StruckDownIndex, SyncPropInfos };
  return ann.ask(pb.SyncWorldInfoReq, { SyncWorldInfo: { MapID: 1, SyncStruckDownInfos: [record] } });
}

it('books drops only as far as the stores hold them', () => {
  const { PROP_ID_MEAT } = PROP_ID;
  const { MaxMeat } = row('TeamLevel', { Level: 1 });
  ann.player.give({ PropID: PROP_ID_MEAT, Value: MaxMeat - 1 });
  // Only 1 of the 4 fits into the store, yet the reply confirms all 4, since the client waits for
  // the amount that it reported.
  expect(report(2, 2, 4, PROP_ID_MEAT).Rewards[0].PropInfos[0]).toMatchObject({ Count: MaxMeat, DeltaCount: 4 });
  ann.player.give({ PropID: PROP_ID_MEAT, Value: 10 });
  // A direct gift may exceed the store. The kill then adds nothing, but doesn't cut the surplus
  // either.
  expect(report(1, 3, 2, PROP_ID_MEAT).Rewards[0].PropInfos[0]).toMatchObject({ Count: MaxMeat + 10 });
});

const growthFund = () => ann.player.part(RedDots).counts.get(pb.RED_DOT_TYPE.RED_DOT_TYPE_UNIVERSAL_FUND_GROWTH);

it('lights the red dot for a level with the kill that brings the level', () => {
  ann.player.activities.startForNewcomers();
  ann.player.give({ PropID: PROP_ID.PROP_ID_EXP, Value: 1e5 });
  // Experience alone doesn't raise the level. That happens in `raiseTeam`, when the next report is
  // processed.
  expect(growthFund()).toBeFalsy();
  expect(report(1, 1, 4).TeamLevel).toBeGreaterThan(5);
  expect(growthFund()).toBe(1);
});

it('lights the red dot for levels from before the fund with the next kill', () => {
  ann.player.give({ PropID: PROP_ID.PROP_ID_EXP, Value: 1e5 });
  expect(report(1, 1, 4).TeamLevel).toBeGreaterThan(5);
  ann.player.activities.startForNewcomers();
  // This kill brings no new level, so the dot must come from the levels reached before the fund
  // began.
  report(1, 2, 4);
  expect(growthFund()).toBe(1);
});

it('books of a merged record only what is new, and confirms the whole', () => {
  const start = ann.player.count(PROP_ID.PROP_ID_COIN);
  // At 4 coins a kill: the first report books 8 and its repetition nothing. The third starts at
  // the same kill as the booked one, so only 12 - 8 = 4 are new. The last starts after kill 3 and
  // books its full 4, which makes 16.
  const replies = [report(2, 2, 8), report(2, 2, 8), report(3, 3, 12), report(1, 4, 4)];
  expect(
    replies.map(
      ({
        Rewards: [
          {
            PropInfos: [coins],
          },
        ],
      }) => [coins.Count - start, coins.DeltaCount].join(),
    ),
  ).toEqual(['8,8', '8,8', '12,12', '16,4']);
  // The reports add 2, 0, 1 and 1 kills, although their counts sum to 8.
  expect(ann.player.progress({ TaskType: TASK_TYPE.TASK_TYPE_KILL_MONSTER })).toBe(4);
});

// A drop may be at most ten times what the kills can yield, bonus loot included. For an item that
// the unit never drops this limit is 0, so even one is refused.
it.each<[string, Parameters<typeof report>]>([
  ['far more than it drops', [1, 1, 5000]],
  ['what it never drops', [1, 1, 1, PROP_ID.PROP_ID_RED_MINE]],
  ['a negative drop', [1, 1, -5]],
  ['a unit that nobody knows', [1, 1, 1, PROP_ID.PROP_ID_COIN, 42]],
])('refuses for good %s', (_, record) => {
  expect(report(...record).Head?.Code).toBe(ERR_CODE.ERR_CODE_SYNC_WORLD_DATA_INVALID_TO_CLEAR);
});

it('opens a unit once, when its task has come and its price is paid', () => {
  const open = (UnitID: number) =>
    ann.ask(pb.ExploreFunctionUnitReq, {
      MapID: 1,
      MapType: pb.MAP_TYPE.MAP_TYPE_WORLD,
      FunctionType: Type.FUNCTION_UNIT_TYPE_MISTY,
      UnitID,
    }).Head?.Code;
  // The order matters: the village opens on the third request, so that the fourth meets a unit
  // that is already open.
  expect([mists.graveyard, mists.island, mists.village, mists.village].map(({ id }) => open(id))).toEqual([
    ERR_CODE.ERR_CODE_FEATURE_LOCKED,
    ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH,
    0,
    ERR_CODE.ERR_CODE_ALREADY_CLAIMED,
  ]);
  const mistsOn = (MapID: number) =>
    ann
      .ask(pb.GetWorldInfoReq, { MapID })
      .WorldInfo?.FunctionUnitInfos.find(({ FunctionType }) => FunctionType === Type.FUNCTION_UNIT_TYPE_MISTY);
  // Bit value 16 in group 1 stands for unit 5 alone, so the two refused requests left no trace.
  // The second map has no open mists, and its entry is missing rather than empty.
  expect([mistsOn(1), mistsOn(2)]).toMatchObject([{ UnitIDGroups: [{ GroupID: 1, UnitIDBit: 16 }] }, undefined]);
  expect(ann.player.progress({ TaskType: TASK_TYPE.TASK_TYPE_CLEAN_MISTY, TaskParams: [mists.village.id] })).toBe(1);
});
