/*
 * Checks the attribute window and the flight of collected reward icons on a test stage. The window
 * is loaded by its path through `assets`, so the test covers the bundle and the prefab builder as
 * well as the view. Services are replaced by small fakes, whose undo steps are collected in `undo`
 * and run after each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { assets } from '#engine/assets/assets';
import type { Prefab } from '#engine/assets/prefab';
import { PrefabSource } from '#engine/assets/prefabFolder';
import { player } from '#engine/input/player';
import { Node } from '#engine/node';
import { replaceService } from '#framework/services';
import { openKitStage, settle } from '#kit/stage.testing';
import { pb } from '#protocol/pb';
import { CommonAttrInfoView } from '#ui/widgets/attributes/CommonAttrInfoView';
import { CommonAttrItem } from '#ui/widgets/attributes/CommonAttrItem';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import { flyingIcon } from '../Animation/flyingIcon';
import common from './bundle';

// The key `System/Common` has to match the start of the path loaded below. The source hands out
// the bundle that is already imported.
assets.defineBundle('resources').addSource(new PrefabSource({ 'System/Common': async () => common }));

let stage: Node;
const undo: (() => void)[] = [];
beforeEach(() => {
  stage = openKitStage();
});
afterEach(() => {
  // `splice(0)` empties the array as it returns the steps, so a step runs once and the next test
  // starts with an empty list.
  for (const step of undo.splice(0)) step();
});

test('the attribute window pairs what is above 0, anew at each opening', async () => {
  const { ATTR_SHOW_TYPE_ADVANCED: advanced, ATTR_SHOW_TYPE_SPECIAL: special } = pb.ATTR_SHOW_TYPE;
  const show = (AttrType: number, ShowType: pb.ATTR_SHOW_TYPE, Level = 1) => ({ AttrType, ShowType, Level, IsShow: true });
  const rows = [11, 12, 13, 14, 15].map(type => show(type, advanced));
  // Type 16 asks for level 90 while the team has 60, so it must stay out although its value is 9.
  // Type 17 is the one special attribute and has no value.
  const table = new Map([...rows, show(16, advanced, 90), show(17, special)].map(row => [row.AttrType, row]));
  const texts = { getAttrLabel: String, getAttrValueText: (_: number, value: number) => `${value}%`, getAttrShowMap: () => table };
  undo.push(
    replaceService('AttributeUtility', texts as never),
    replaceService('TeamModule', { Data: { TeamLevel: { Value: 60 } } } as never),
  );
  const prefab = await assets.load<Prefab>('System/Common/Prefabs/AttrInfoView/CommonAttrInfoView');
  const view = stage.add(prefab.instantiate()).need(CommonAttrInfoView);
  // Types 12 and 15 are missing here and count as 0, which leaves 11, 13 and 14 for the advanced
  // section. The attack of 1234.9 must appear as 1234, so the fraction is cut and not rounded up.
  const values: Readonly<Record<number, number>> = { 11: 5, 13: 7, 14: 8, 16: 9, [pb.ATTR_TYPE.ATTR_TYPE_ATK_VALUE]: 1234.9 };
  // The window is opened twice on purpose: if the rows of the first opening stayed, there would be
  // four pairs instead of two.
  for (let opening = 0; opening < 2; opening++) await view.onShow({ attributeData: { getAttrItemValue: type => values[type] ?? 0 } });
  await settle();
  const shown = view.advancedAttrParent.getComponentsInChildren(CommonAttrItem);
  // Three values make two rows: 5% beside 7%, then 8% alone. The `&&` yields `false` where the
  // right half is hidden, so a stale text there cannot pass for a value.
  expect(shown.map(r => [r.leftAttrValue.string, r.rightParent.active && r.rightAttrValue.string, r.highLightBg.active])).toEqual([
    ['5%', '7%', false],
    ['8%', false, true],
  ]);
  expect([view.baseAttackText.string, view.emptyAdvanced.active, view.emptySpecial.active]).toEqual(['1234', false, true]);
});

test('fifteen icons fly for a currency, none for anything else, and none stays', async () => {
  undo.push(replaceService('UnitPoolManager', { getCoinNode: () => flyingIcon('icon/two-coins') }));
  const parent = stage.add(new Node());
  await CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_EXP, parent);
  expect(parent.children).toHaveLength(0);
  // The call resolves while the icons are still flying, which is why all fifteen can be counted
  // right after it.
  await CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_COIN, parent, { x: 100, y: 100 });
  const icons = [...parent.children];
  expect(icons).toHaveLength(15);
  // After 1.1 the icons must all have left the parent's origin, and after another 0.7, so 1.8 in
  // total, all must be gone.
  player.wait(1.1);
  expect(icons.every(icon => Math.hypot(icon.x, icon.y) > 0)).toBe(true);
  player.wait(0.7);
  expect(parent.children).toHaveLength(0);
});
