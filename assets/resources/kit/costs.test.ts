/*
 * Checks a cost line, a row of stars, a chest and a portrait on a stage that is opened anew before
 * each test. Stubs stand in for three game services: item counts come from the `owned` map, icon
 * paths are built from the item's id, and the tip view is a mock. What takes the stubs out again
 * is gathered in `undo` and run after each test. Tests that look at loaded pictures await `settle`
 * first.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import { ConsumePropData } from '#items/records/ConsumePropData';
import { pb } from '#protocol/pb';
import { NOT_ENOUGH_RED_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { costLine } from './buttons';
import { headIcon } from './portraits';
import { chest } from './rewards';
import { openKitStage, settle } from './stage.testing';
import { stars } from './stars';

const undo: (() => void)[] = [];
const owned = new Map<number, number>();
const tip = vi.fn();
const isEnough = vi.fn(() => false);
let stage: Node;
beforeEach(() => {
  stage = openKitStage();
  owned.clear();
  tip.mockClear();
  isEnough.mockClear();
  // Item 5 has no small icon here, so its cost line has to fall back on the path from
  // `getPropPathById`.
  const small = (id: number): string | null => (id === 5 ? null : `System/Currency/ResourceIcon/${id}`);
  undo.push(
    replaceService('PropModule', { getConsumePropCount: id => owned.get(id) ?? 0, isEnough }),
    replaceService('PropPathManager', { getPropPathById: id => `System/Currency/${id}`, getPropCurrencyResIconPath: small }),
    replaceService('GameViewCtrl', { showPropShowTipView: tip } as never),
  );
});
afterEach(() => {
  // `splice(0)` empties the list as it hands out the steps, so no step runs again after a later
  // test.
  for (const step of undo.splice(0)) step();
});

describe('a cost', () => {
  test('is red until the player has enough', () => {
    const cost = costLine();
    stage.add(cost.node);
    // Without a price the answer is false and the service is not asked. The stub returns false as
    // well, so only its call count tells the two apart.
    expect([cost.isEnough(), isEnough.mock.calls.length]).toEqual([false, 0]);
    const look = (): [string, number] => [cost.costLabel.string, cost.costLabel.colour];
    owned.set(1, 12);
    cost.init({ PropID: 1, Value: 30 });
    expect(look()).toEqual(['12/30', NOT_ENOUGH_RED_COLOR]);
    // The count is stored before the event goes out, because the label is written from the stub's
    // count: 30 owned gives '30/30'.
    const gain = (id: number, count: number): void => {
      owned.set(id, count);
      const item = new ConsumePropData();
      item.setPropID(id);
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, item, 1);
    };
    // News of another item must leave the label alone, even with 99 of it.
    gain(2, 99);
    expect(look()).toEqual(['12/30', NOT_ENOUGH_RED_COLOR]);
    gain(1, 30);
    expect(look()).toEqual(['30/30', WHITE_COLOR]);
    // The call with id 0 must leave no trace. With `false` the next one drops the owned count,
    // hence '30' and not '30/30'.
    cost.initByPropId(0, 5);
    cost.initByPropId(1, 30, false);
    expect(look()).toEqual(['30', WHITE_COLOR]);
  });
  test.each([
    [1, 'ResourceIcon', 0.45],
    [5, 'Currency', 0.6],
  ])('of item %d takes its icon from %s', async (id, folder, scale) => {
    const cost = costLine();
    stage.add(cost.node);
    cost.initByPropId(id, 1, true, 0.45, true);
    await settle();
    // The folder is the third part from the end, as one more part follows the id in the frame's
    // path. The scale 0.45 that was passed holds for the small icon only; the fallback gets 0.6.
    expect([cost.costIcon.targetFramePath.split('/').at(-3), cost.costIcon.node.scale]).toEqual([folder, scale]);
  });
});

test.each([
  [0, 0, 1],
  [5, 5, 1],
  [6, 1, 2],
  [15, 5, 3],
])('%d stars are %d of tier %d', async (count, shown, tier) => {
  // Five stars fill a tier and the sixth begins the next: 6 is one star of tier 2, 15 is five of
  // tier 3. The row is made with a `count` of 4, yet five must light up.
  const made = stars(28, { count: 4 });
  stage.add(made.node);
  made.setStar(count);
  await settle();
  const lit = made.starContainer.children.filter(c => c.active);
  const expected = Array.from({ length: shown }, () => `star_${tier}`);
  expect(lit.map(c => c.need(Sprite).frame?.name)).toEqual(expected);
});

test('a chest is opened when it can be, and shows its rewards otherwise', () => {
  const made = chest();
  stage.add(made.node);
  const claim = vi.fn();
  const loots = [{}];
  // Only `Date` is faked, which puts a second between the two taps without a wait.
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const type of [pb.AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE, pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE]) {
    made.updateItem(type, claim, 7, loots);
    vi.advanceTimersByTime(1000);
    player.tap(made.node);
  }
  vi.useRealTimers();
  // The first tap claims with the context 7 and shows no tip. The second, on the completed chest,
  // shows the loots and does not claim again.
  expect([claim.mock.calls, tip.mock.calls]).toEqual([[[7]], [[loots, made.node, 2]]]);
  const { tickIcon, boxNormal, box } = made;
  expect({ isTicked: tickIcon.active, isPlain: boxNormal.active, isBeckoning: box.active }).toEqual({
    isTicked: true,
    isPlain: true,
    isBeckoning: false,
  });
});

test('the portrait stands in until a picture from the network has come', async () => {
  const made = headIcon();
  stage.add(made.node);
  // The second call passes 0 for the frame, and the frame '2' from the first call has to stay.
  made.showAvatar(82001, '', 2);
  made.showAvatar(82001, 'http://127.0.0.1:9/face.png', 0, 0);
  await settle();
  expect([made.headIcon.frame!.name, made.imageLoader.url]).toEqual(['82001', 'http://127.0.0.1:9/face.png']);
  expect([made.headFrame.frame!.name, made.titleInfo!.node.active]).toEqual(['2', false]);
});
