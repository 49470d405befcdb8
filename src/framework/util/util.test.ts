/*
 * Tests the helpers through the `Utility` and `Utils` facades rather than through the modules that
 * implement them. The pure helpers are checked with tables of inputs and results. Those that need
 * the server, the clock or config tables get fake services or spies, which are undone afterwards
 * so that no test influences the next.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openScene } from '#engine/scene';
import { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { pb } from '#protocol/pb';
import { GameTime } from '../clock/GameTime';
import { replaceService } from '../services';
import { StorageManager } from '../storage/StorageManager';
import { Utility } from './Utility';
import { Utils } from './Utils';

// Puts back the real game clock that the once-a-day tests spy on.
afterEach(() => vi.restoreAllMocks());

describe('Utility', () => {
  // Parts compare as numbers: 9 is below 10, although "9" sorts after "10" as text. Missing parts
  // count as 0, so "2" equals "2.0.0".
  it.each([
    ['1.2.10', '1.2.9', 1],
    ['1.9', '1.10', -1],
    ['2', '2.0.0', 0],
  ])('puts version %s against %s', (a, b, sign) => {
    expect(Math.sign(Utility.compareVersion(a, b))).toBe(sign);
  });

  // Each pair is a tier and the stars within it. A full tier stays at five: 5 gives [1, 5], not
  // [2, 0], and 6 starts the second tier. Only 0 has tier 0.
  it('counts stars in tiers of five', () => {
    expect([0, 5, 6, 10, 11].map(Utility.getStarInfo)).toEqual([
      [0, 0],
      [1, 5],
      [2, 1],
      [2, 5],
      [3, 1],
    ]);
  });

  it.each([
    ['a', 1],
    ['é', 2],
    ['名', 3],
    ['😀', 4],
    ['\ud83d', 3],
  ])('writes %s in %i bytes and reads them back', (text, bytes) => {
    expect(Utility.str2utf8(text).length).toBe(bytes);
    // The added "x" shows that decoding stops at the right byte: a decoder that read one byte too
    // many would swallow it.
    expect(Utility.utf82str(Utility.str2utf8(`${text}x`))).toBe(`${text}x`);
  });

  it('draws whole numbers, the ends included', () => {
    // With 500 draws from six numbers, the chance that one never turns up is negligible, so the
    // test is stable despite being random.
    const drawn = new Set(Array.from({ length: 500 }, () => Utility.rand(1, 6)));
    expect([...drawn].sort()).toEqual([1, 2, 3, 4, 5, 6]);
    expect(String(Utility.GenerateRadnomNumber(9))).toHaveLength(9);
    expect(Utility.GenerateRadnomNumber(0)).toBe(0);
  });

  it('waits until something holds, or too long', async () => {
    let asked = 0;
    await Utility.waitUntil(() => ++asked === 3, 1000);
    // Exactly 3 also proves that polling stops once the condition holds.
    expect(asked).toBe(3);
    await expect(Utility.waitUntil(() => false, 5)).rejects.toEqual({ code: 'TIMEOUT', message: 'timeout' });
  });

  it('hands over what a callback is called with', async () => {
    // No argument gives undefined, one gives the argument itself, and several give a list.
    const results = [[], ['a'], ['a', 'b']].map(args => {
      const [promise, callback] = Utility.waitCallback();
      callback(...args);
      return promise;
    });
    expect(await Promise.all(results)).toEqual([undefined, 'a', ['a', 'b']]);
  });

  it('greys pictures and texts of a whole subtree', () => {
    const root = openScene();
    const sprite = root.addComponent(Sprite);
    const label = root.addComponent(Label);
    Utility.setNodeGray(root, true);
    expect([sprite.grey, label.grey]).toEqual([true, true]);
  });
});

describe('once a day', () => {
  // Built from local time parts, so it is 23:00 in whatever time zone the test runs.
  const evening = new Date(2024, 4, 6, 23).getTime();
  const hour = 3600_000;
  beforeEach(() => openScene());

  // Half an hour later it is still the same evening. Two hours later it is 01:00 on the next day,
  // which counts as passed only when the second argument is false. After 24 hours both variants
  // agree.
  it.each([
    [0.5, [false, false]],
    [2, [false, true]],
    [24, [true, true]],
  ])('%f hours after eleven in the evening', (hours, passed) => {
    StorageManager.Instance.setNumberWithUID('tip', evening);
    vi.spyOn(GameTime, 'getGameTimeMS').mockReturnValue(evening + hours * hour);
    expect([Utils.isTodayPassedByKey('tip'), Utils.isTodayPassedByKey('tip', false)]).toEqual(passed);
  });

  it('has passed while nothing is stored', () => {
    expect([Utils.isTodayPassedByKey(undefined), Utils.isTodayPassedByKey('never')]).toEqual([true, true]);
  });
});

describe('line-ups', () => {
  const sendReq = vi.fn();
  const restore: (() => void)[] = [];
  beforeEach(() => {
    // Limits a team to two heroes, which the size test below relies on. Each call returns a
    // function that puts the former service back.
    restore.push(replaceService('GameNetService', { sendReq }), replaceService('TeamModule', { Data: { StartingMax: { Value: 2 } } }));
  });
  afterEach(() => {
    // `splice(0)` empties the list while handing it over, so no undo function runs again after a
    // later test.
    for (const undo of restore.splice(0)) undo();
    sendReq.mockReset();
  });

  it('go to the server as one list, attackers first', async () => {
    sendReq.mockResolvedValue({ Head: { Code: 0 } });
    expect(await Utils.setHeroTeam(1, [[1, 2]], [[3], [4]])).toBe(true);
    const sent = sendReq.mock.calls[0]![0] as pb.SetLineUpHeroInfoReq;
    // Indexes count separately for attack and defence, hence the first defending team has index 0
    // again.
    expect(sent.LineUpHeroes.map(({ LineUpType, LineupIndex, UnitIDs }) => [LineUpType, LineupIndex, UnitIDs])).toEqual([
      [1, 0, [1, 2]],
      [2, 0, [3]],
      [2, 1, [4]],
    ]);
  });

  it('are refused here when a team is too large, and there by a code', async () => {
    // Three heroes exceed the limit of two, and the second call has no teams at all. Neither may
    // reach the server.
    expect([await Utils.setHeroTeam(1, [[1, 2, 3]]), await Utils.setHeroTeam(1)]).toEqual([false, false]);
    expect(sendReq).not.toHaveBeenCalled();
    sendReq.mockResolvedValue({ Head: { Code: 5 } });
    expect(await Utils.setHeroTeam(1, [[1]])).toBe(false);
  });
});

it('adds up what buffs give, and leaves the tables alone', () => {
  // The three buffs below share this one row, so a sum written into it would corrupt the table.
  const row = new pb.UnitBuffAttrRow({ AttrInfo: { AttrType: 2, Value: 5 } });
  const restore = replaceService('UnitConfigManager', {
    getBuffConfig: () =>
      new pb.UnitBuffListRow({ Effects: [{ BuffEffectType: pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF, BuffEffectID: 1 }] }),
    getBuffAttrConfig: () => row,
  });
  const attributes = Utils.changeBuffToAttrs([1, 2, 3]);
  // Restores before the assertions, so a failing one can't leave the fake service behind.
  restore();
  // Equal attribute types merge into one entry: 5 + 5 + 5 = 15.
  expect(attributes?.map(({ AttrType, Value }) => [AttrType, Value])).toEqual([[2, 15]]);
  expect(row.AttrInfo?.Value).toBe(5);
});
