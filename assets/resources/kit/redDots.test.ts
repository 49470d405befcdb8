/*
 * Tests red-dot badges and two kinds of switch on a fresh stage for each test. Counts are set
 * through the shared `RedDotModule`, and the tests then read which nodes are active. The group in
 * the middle joins two badges with `MultiRedDotView`, gives each a target that can hide it for a
 * time, and checks which badge shows. The last two tests check when switches call their listeners.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { player } from '#engine/input/player';
import { Node } from '#engine/node';
import { ConfigModule } from '#framework/config/ConfigModule';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { AutoHideNode } from '#ui/widgets/redDots/AutoHideNode';
import { AutoRecheck } from '#ui/widgets/redDots/AutoRecheck';
import { type CustomRedBind, MultiRedDotView } from '#ui/widgets/redDots/MultiRedDotView';
import { MultiSwitch } from '#ui/widgets/switches/MultiSwitch';
import { clickable, countDot } from './buttons';
import { onOff } from './controls';
import { node } from './node';
import { openKitStage } from './stage.testing';

let stage: Node;
beforeEach(() => {
  stage = openKitStage();
});

test('a badge follows its count', () => {
  const badge = countDot();
  stage.add(badge.node);
  const id = RedDotEnum.RED_DOT_TYPE_ACHIEVEMENT_TASK;
  // The type is registered before a view is bound to it and before its count is set.
  RedDotModule.Instance.registerReddot(id);
  RedDotModule.Instance.bindingWithRedDotItemView(id, badge);
  RedDotModule.Instance.setRedDotCount(id, 3);
  expect([badge.node.active, badge.countLabel!.string]).toEqual([true, '3']);
  RedDotModule.Instance.setRedDotCount(id, 0);
  expect(badge.node.active).toBe(false);
});

describe('two badges of which the first has priority', () => {
  const names = ['RED_DOT_TYPE_ACTIVITY_CENTER_ICON', 'RED_DOT_TYPE_ACTIVITY_COMMUNITY'] as const;
  let binds: CustomRedBind[];
  let targets: Node[];
  // Reads the wrapper round each badge, not the badge itself: a badge's own node follows its
  // count, as the test above shows, while the wrapper tells what the group has decided.
  const shown = (): boolean[] => binds.map(b => b.redView.node.parent!.active);
  const count = (i: number, value: number): void => RedDotModule.Instance.setRedDotCount(RedDotEnum[names[i]], value);

  beforeEach(() => {
    // Fixed times in place of the game's config: 5 for hiding and 10 for coming back. `keys` below
    // names the two entries, so the names must agree.
    vi.spyOn(ConfigModule, 'getConfigObj').mockReturnValue({ SelectHeroMenuDisableTime: 5, SelectHeroMenuReActiveTime: 10 } as never);
    targets = [];
    binds = names.map(redType => {
      RedDotModule.Instance.registerReddot(RedDotEnum[redType]);
      const target = stage.add(node({ w: 50, h: 50 }));
      // The targets stand at x = 0 and 100 and are 50 wide, so they don't overlap and a tap hits
      // just one.
      target.x = targets.length * 100;
      clickable(target);
      targets.push(target);
      const redView = countDot();
      stage.add(new Node()).add(redView.node);
      const keys = { configKey: 'SelectHeroMenuDisableTime', recheckKey: 'SelectHeroMenuReActiveTime' };
      const hideNode = target.addComponent(AutoHideNode, { targetNode: target, redType, ...keys });
      target.addComponent(AutoRecheck, { autoHide: hideNode });
      // `toggleFunc` starts as null and is set by the time the view below has been added; calling
      // it earlier would throw.
      return { redView, hideNode, bubbleNode: { toggleFunc: null } };
    });
    stage.add(new Node()).addComponent(MultiRedDotView, { itemList: binds });
    for (const bind of binds) bind.bubbleNode.toggleFunc!(true);
    // The second badge gets its count first, so the first one has to take the place of a badge
    // that already has something to show.
    count(1, 1);
    count(0, 1);
  });

  test('show one at a time', () => {
    expect(shown()).toEqual([true, false]);
    count(0, 0);
    expect(shown()).toEqual([false, true]);
    // The first badge has a count again, but its bubble is switched off right after, so the second
    // one keeps the place.
    count(0, 2);
    binds[0].bubbleNode.toggleFunc!(false);
    expect(shown()).toEqual([false, true]);
  });
  test('rest after their time or a tap, and come back', () => {
    // Just past the hiding time of 5, both wrappers are off. Another 10 goes beyond the recheck
    // time, and the first badge is back until its target is tapped.
    player.wait(5.1);
    expect(shown()).toEqual([false, false]);
    player.wait(10);
    expect(shown()[0]).toBe(true);
    player.tap(targets[0]);
    expect(shown()[0]).toBe(false);
  });
});

test('a switch of many keys is on when all are', () => {
  const item = new MultiSwitch('x');
  const keys = vi.fn();
  const values = vi.fn();
  item.onKeyValueChange = keys;
  item.onValueChange = () => values(item.value);
  // Key by key: a on gives 1, a again changes nothing, b off gives 0, c on leaves it at 0 because
  // b is still off, and b on gives 1. That makes four key changes and the values 1, 0, 1.
  const steps: [string, boolean][] = [
    ['a', true],
    ['a', true],
    ['b', false],
    ['c', true],
    ['b', true],
  ];
  for (const [key, flag] of steps) item.addKey(key, flag);
  expect([keys.mock.calls.length, values.mock.calls.flat()]).toEqual([4, [1, 0, 1]]);
});

test('a switch tells of taps, not of code', () => {
  const made = onOff();
  stage.add(made.node);
  const heard = vi.fn();
  made.setSwitchButtonClick(heard);
  // Setting the state from code moves the dot to the left without calling the listener. The tap
  // then moves it to the right and reports `true` once.
  made.isCheck = false;
  expect([made.dot.x, made.check.active, heard.mock.calls.length]).toEqual([-made.dotOffsetX, false, 0]);
  player.tap(made.node);
  expect([made.dot.x, heard.mock.calls]).toEqual([made.dotOffsetX, [[true]]]);
});
