/*
 * Drives a whole peer through requests and checks the replies, the pushes and the player's state
 * afterwards. Before each test, a fresh peer is opened under a fixed clock and `ann` joins as a
 * new player, so no test sees another's changes. Tests either register a small handler and ask for
 * it through `ann`, or act on `ann.player` directly. Days pass through `peer.nextDay`, and
 * `HeartBeatReq` stands for a client that is still there after them.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { storyTeamLevel } from '#content/formulas';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import * as settings from '#settings/runtime';
import { Caller } from './Caller';
import { skipTo } from './handlers/tasks';
import { Peer } from './Peer';
import type { Player } from './Player';
import { refuse } from './refuse';
import { withPower } from './rules/simulatedPlayers';
import { Team } from './rules/Team';
import { row } from './tables';

const { PROP_ID, PROP_TYPE, ERR_CODE, TASK_TYPE, ACTIVITY_TYPE, FEATURE_UNLOCK_TYPE, RED_DOT_TYPE } = pb;
const coins = (Value: number) => ({ PropID: PROP_ID.PROP_ID_COIN, Value });
const wood = (Value: number) => ({ PropID: PROP_ID.PROP_ID_WOOD, Value });

let peer: Peer;
let ann: Caller;
beforeEach(async () => {
  // This day is a Saturday.
  vi.useFakeTimers({ now: new Date(2025, 2, 8, 12), toFake: ['Date'] });
  // The clock is faked before this line, so that the peer and `ann` begin on the fixed day. Only
  // `Date` is replaced; real timers keep running, and awaiting the peer doesn't hang.
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  ann = new Caller(peer, 'new');
});
afterEach(() => void vi.useRealTimers());

/** Runs `work` as a request's handler, and returns the reply's code. */
function handle(work: (player: Player) => unknown): number {
  // Each call registers its own handler for the same request type, so a test can run several
  // different pieces of work in turn.
  peer.handlers.on(pb.ShareGameReq, (_, { player }) => {
    const result = work(player);
    // A number is passed on as the reply's code. Other results are dropped, so that a helper's
    // return value doesn't end up as fields of the reply.
    return typeof result === 'number' ? result : {};
  });
  return ann.ask(pb.ShareGameReq).Head!.Code;
}

describe('a sale', () => {
  beforeEach(() =>
    peer.handlers.on(pb.PackQuickExchangeReq, ({ Num }, { player }) => {
      // The limit is counted before the price is taken. With `Num` 4, the counter has already
      // risen to 4 when the payment of 400 fails, so the counter's later value of 0 shows that it
      // was rolled back.
      player.counter('wood', 'day').take(5, Num);
      // The payment comes first in the array and is therefore evaluated and stamped first. Both
      // coin entries have the same id and merge into one change.
      return { Rewards: [player.pay([coins(60), coins(40)], Num), player.give(wood(7), Num)] };
    }),
  );
  const stock = () => [ann.player.count(PROP_ID.PROP_ID_COIN), ann.player.count(PROP_ID.PROP_ID_WOOD)];

  it('reports price and goods in records that rise in time, and is booked once however often it is repeated', () => {
    const reply = ann.ask(pb.PackQuickExchangeReq, { Num: 2 });
    // Two sales cost 2 × (60 + 40) = 200 of the 300 coins and bring 2 × 7 = 14 wood.
    expect(reply.Rewards).toMatchObject([
      { PropInfos: [{ Count: 100, DeltaCount: -200 }] },
      { PropInfos: [{ Count: 14, DeltaCount: 14 }] },
    ]);
    // Both records can fall into the same millisecond. They still differ, because a stamp is at
    // least one more than the player's last.
    expect(reply.Rewards[1].UpdateTimeMS).toBeGreaterThan(reply.Rewards[0].UpdateTimeMS);
    expect(ann.askAgain(pb.PackQuickExchangeReq, { Num: 2 })).toEqual(reply);
    // The stock is unchanged by the repetition: a second booking would have left no coins and 28
    // wood.
    expect(stock()).toEqual([100, 14]);
  });

  it.each([
    [4, ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH],
    [6, ERR_CODE.ERR_CODE_LIMIT_REACHED],
    [0, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM],
    [-1, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM],
  ])('of %i is refused and leaves no trace', (Num, code) => {
    // Only 4 gets past the limit of 5 and fails at the price. 6 fails at the limit, while 0 and -1
    // fail the check for a positive count before the limit is compared.
    expect(ann.ask(pb.PackQuickExchangeReq, { Num }).Head!.Code).toBe(code);
    expect([...stock(), ann.player.counter('wood', 'day').value]).toEqual([300, 0, 0]);
  });
});

/**
 * A part with an object inside an array, so that undoing has to reach nested values and not just
 * the part's own fields.
 */
class Guild {
  members = [{ name: 'Bo' }];
}

it.each<[string, () => unknown]>([
  ['a refusal', () => refuse()],
  ['a code', () => ERR_CODE.ERR_CODE_NOT_ALLOWED],
  ['a missing row', () => row('TeamLevel', { Level: -1 })],
])('%s undoes all that the request did, also to the server, and no push goes out', (_, end) => {
  // The three kinds of change are made first and the request ends last, so there is something of
  // each kind to undo.
  const code = handle(player => {
    player.give(wood(5));
    player.server.part(Guild).members[0].name = 'Cy';
    player.setRedDot(RED_DOT_TYPE.RED_DOT_TYPE_ILLUSTRATED, 1);
    return end();
  });
  expect(code).not.toBe(0);
  // Giving wood also counts as a gathering deed. Its progress must vanish together with the wood.
  expect(ann.player.progress({ TaskType: TASK_TYPE.TASK_TYPE_GATHER_WOOD_MATERIAL })).toBe(0);
  expect(ann.player.server.part(Guild).members).toEqual([{ name: 'Bo' }]);
  // A later request that succeeds sends its own red dot. Had the first request's push merely been
  // held back, it would show up here with a count of 1.
  handle(player => player.setRedDot(RED_DOT_TYPE.RED_DOT_TYPE_ILLUSTRATED, 2));
  const dots = ann.pushes(pb.BroadcastRedDotInfo).flatMap(push => push.RedDotInfos);
  expect(dots.filter(dot => dot.RedDotType === RED_DOT_TYPE.RED_DOT_TYPE_ILLUSTRATED)).toMatchObject([{ Count: 2 }]);
});

it('names the field of a part that could not be saved', () => {
  class Clingy {
    held = [ann.player];
  }
  // The error leaves `handle` as an exception instead of becoming a reply code, and it names both
  // the class and the field.
  expect(() => handle(player => player.part(Clingy))).toThrow('Clingy.held holds a Player');
});

it('begins days at midnight and weeks on Monday', () => {
  // The postfix increment returns the value from before this call, so 0 means that the counter was
  // reset since the last one.
  const values = () => (['day', 'week', 'ever'] as const).map(period => ann.player.counter('tries', period).value++);
  values();
  peer.nextDay(1);
  // It is still Saturday here, so nothing is reset. The next step reaches Sunday and resets only
  // the day; the one after reaches Monday and resets the week too.
  expect(values()).toEqual([1, 1, 1]);
  peer.nextDay();
  expect(values()).toEqual([0, 2, 2]);
  peer.nextDay();
  expect(values()).toEqual([0, 0, 3]);
  expect([ann.player.day, ann.player.server.day]).toEqual([3, 3]);
});

it('counts deeds by type and id, in a period or since a moment; what is measured stands as it is', () => {
  const { player } = ann;
  const TaskType = TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER;
  player.did(TaskType, { id: 1, amount: 3 });
  // The total at this moment, 3, serves as a starting point: later progress since it is 4 - 3 = 1.
  const since = player.progress({ TaskType });
  peer.nextDay();
  player.did(TaskType, { id: 2 });
  // Two heartbeats on the same day add one login day, not two. With the first day that makes 2.
  ann.ask(pb.HeartBeatReq);
  ann.ask(pb.HeartBeatReq);
  expect(player.progress({ TaskType })).toBe(4);
  expect(player.progress({ TaskType, TaskParams: [1] })).toBe(3);
  expect(player.progress({ TaskType }, 'day')).toBe(1);
  expect(player.progress({ TaskType }, since)).toBe(1);
  expect(player.progress({ TaskType: TASK_TYPE.TASK_TYPE_LOGIN_DAY })).toBe(2);
  // The coins owned are a state and not a sum of deeds, so asking for the day still gives the full
  // 300.
  expect(player.progress({ TaskType: TASK_TYPE.TASK_TYPE_OWN_PROP_COUNT, TaskParams: [PROP_ID.PROP_ID_COIN] }, 'day')).toBe(300);
});

it('opens the features of overseas builds with the welfare centre, and keeps them out of domestic builds', () => {
  const overseas = vi.spyOn(settings, 'isOverseas').mockReturnValue(true);
  // Logs in anew for each check, because the unlocked features arrive with the login reply.
  const hasCommunity = () =>
    new Caller(peer, 'new').login.FeatureUnlockInfo?.UnlockFeatures.includes(FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_NATIVE_COMMUNITY);
  expect(hasCommunity()).toBe(false);
  skipTo(ann.player, tasks.beatChief);
  expect(hasCommunity()).toBe(true);
  overseas.mockRestore();
  expect(hasCommunity()).toBe(false);
});

it('hands loot that is no mere count to who makes it', () => {
  const PropType = PROP_TYPE.PROP_TYPE_ATTRIBUTE_TITLE;
  // A maker writes what it creates into the reward itself, and returns whatever should be counted
  // as ordinary items.
  peer.handlers.onGive([PropType], ({ Value = 0 }, reward) => {
    reward.RunePropInfos = [{}];
    return [coins(Value)];
  });
  // Amounts are multiplied before the maker sees them: 2 × 3 = 6 coins from the title and 1 × 3 =
  // 3 direct ones make 9.
  expect(ann.player.give([{ PropType, PropID: 77, Value: 2 }, coins(1)], 3)).toMatchObject({
    RunePropInfos: [{}],
    PropInfos: [{ PropID: PROP_ID.PROP_ID_COIN, Count: 309, DeltaCount: 9 }],
  });
});

describe('activities', () => {
  const { ACTIVITY_TYPE_VIP: permanent, ACTIVITY_TYPE_HOT_SALE: event, ACTIVITY_TYPE_LIMIT_PACKAGE: triggered } = ACTIVITY_TYPE;
  const { ACTIVITY_TYPE_NEWER_PACK: newcomer } = ACTIVITY_TYPE;
  const typesOf = (caller: Caller) => caller.ask(pb.GetActivityInfoListReq).ActivityInfos.map(({ ActivityType }) => ActivityType);
  beforeEach(() => {
    // Removes the activities registered so far, so that the lists below can be compared exactly.
    peer.handlers.activities.clear();
    peer.handlers.activity(permanent, { runs: 'permanent' });
    peer.handlers.activity(newcomer, { runs: 'newcomer', days: 2 });
    peer.handlers.activity(event, { runs: 'event' });
    peer.handlers.activity(triggered, { runs: 'triggered', startsOn: ({ Params }) => Params[0] === 1 });
  });

  it('run by the kind of player, until their days are over', () => {
    expect(typesOf(new Caller(peer, 'settled'))).toEqual([permanent, newcomer, event]);
    expect(typesOf(ann)).toEqual([permanent]);
    // The newcomer activity needs this deed. The current day counts as the first of its two, so it
    // is listed tomorrow and gone the day after.
    ann.player.did(TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP);
    peer.nextDay();
    expect(typesOf(ann)).toEqual([permanent, newcomer]);
    peer.nextDay();
    expect(typesOf(ann)).toEqual([permanent]);
    // `get` refuses the request if the activity isn't running, where `find` returns undefined.
    expect(handle(player => player.activities.get({ ActivityType: newcomer }))).toBe(ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
  });

  it('that are events come round every fortnight, also for a new player who has grown', () => {
    const bob = new Caller(peer, 'settled');
    const runOf = ({ player }: Caller) => player.activities.find({ ActivityType: event })?.ScheduleID;
    function pass(days: number): void {
      for (let day = 0; day < days; day++) peer.nextDay();
      // The heartbeats come once after all the days, not daily, so a caller may skip whole runs.
      for (const caller of [ann, bob]) caller.ask(pb.HeartBeatReq);
    }
    const first = runOf(bob);
    typesOf(bob);
    pass(12);
    expect(runOf(bob)).toBeUndefined();
    pass(1);
    const second = runOf(bob);
    // Checks in one go that a second run exists and that its id isn't the first one's.
    expect([first, undefined]).not.toContain(second);
    pass(1);
    expect([runOf(ann), runOf(bob)]).toEqual([undefined, second]);
    expect(bob.pushes(pb.BroadcastActivityInfo)).toMatchObject([{ ActivityInfos: [{ ScheduleID: second }] }]);
    ann.player.part(Team).level = storyTeamLevel;
    // A whole number of fortnights later, the event is at the same point of its cycle and must be
    // running again, under an id not used before.
    pass(28 * 14);
    expect(typesOf(ann)).toEqual([permanent, event]);
    expect([first, second, undefined]).not.toContain(runOf(bob));
  });

  it('that belong to different festivals begin days apart', () => {
    const first = ACTIVITY_TYPE.ACTIVITY_TYPE_DRAGON_BOAT_SIGN;
    const last = ACTIVITY_TYPE.ACTIVITY_TYPE_QIXI_SIGN;
    for (const type of [first, last]) peer.handlers.activity(type, { runs: 'event', days: 10 });
    ann.player.part(Team).level = storyTeamLevel;
    const begun = new Map<number, number>();
    for (let day = 1; day <= 20; day++) {
      peer.nextDay();
      // Keeps only the first day on which each type is listed.
      for (const type of typesOf(ann)) if (!begun.has(type)) begun.set(type, day);
    }
    expect([begun.get(first), begun.get(last)]).toEqual([14, 18]);
  });

  it('start once on their occasion', () => {
    const trigger = (param: number) => ann.ask(pb.TriggerActivityReq, { ActivityType: triggered, Params: [param] }).ActivityInfos.length;
    // The first parameter fails `startsOn`, the second starts the activity, and the third finds it
    // started already.
    expect([0, 1, 1].map(trigger)).toEqual([0, 1, 0]);
  });

  it('can be started and ended, each run under a number of its own', () => {
    const first = ann.player.activities.start(event).ScheduleID;
    ann.player.activities.end(event, 0);
    expect(typesOf(ann)).not.toContain(event);
    expect(ann.player.activities.start(event).ScheduleID).not.toBe(first);
    // One push for each start and one for the end between them.
    expect(ann.pushes(pb.BroadcastActivityInfo)).toHaveLength(3);
  });
});

it('invents players who differ, and can match one to a power', () => {
  const { simulatedPlayers } = peer.server(2);
  expect(new Set(simulatedPlayers.map(({ brief }) => brief.Name)).size).toBe(60);
  expect(simulatedPlayers.every(({ team }) => new Set(team.map(({ hero }) => hero)).size === 5)).toBe(true);
  // One digit of precision accepts a ratio within 0.05 of 1, which is a power less than 250 away
  // from 5000.
  expect(withPower(simulatedPlayers[0], 5000).barePower / 5000).toBeCloseTo(1, 1);
});
