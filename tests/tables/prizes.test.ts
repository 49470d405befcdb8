/*
 * Opens each listed page in one game session, with prize strips filled up to seven entries, and
 * collects the places where prizes are missing, where `covered` names something, or where a
 * strip's neighbour leaves its row. Each page is closed before the next opens. Faults are gathered
 * instead of thrown, so a single run shows all the bad places.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { Layout } from '#engine/layout/layout';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { endGame } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { readyForBreak } from '../tour/happenings';
import { covered } from './covered';

afterEach(endGame);

const { STORE_FIRST_TYPE, ACTIVITY_TYPE } = pb;

/** Views whose prizes are the publisher's, with the arguments for their page, and what is tapped there. */
const places: readonly (readonly [ViewFormName, arg?: number, tap?: string])[] = [
  ['TasksBoardView'],
  ['TasksBoardView', undefined, '成就'],
  ['ActivityDragonBoatEntranceMainView', undefined, '龙舟七日'],
  ['ActivityEnergyForestBussinessMainView', 1],
  ['ShopView', STORE_FIRST_TYPE.STORE_FIRST_TYPE_DAILY_PICK],
  ['MultiPackageView'],
  ['WelfareCenterMainView', ACTIVITY_TYPE.ACTIVITY_TYPE_MONTH_CARD],
  ['GroupBuyPackView'],
  ['FirstPayView'],
  ['TeamLevelBreakView'],
  ['GuildBossRewardMainView'],
  ['GuildBossRewardMainView', undefined, '个人排名'],
  ['FansGroupView'],
  ['FollowAwemeView'],
  ['TowerView'],
];

/** Whether something beside the strip no longer fits into their row. */
function pushesOut({ node: { parent } }: RewardStrip): boolean {
  const { direction } = parent!.layout as Layout;
  // Leaves one pixel of slack: for a parent with `left` -100 and `width` 200 the edge is 101, so a
  // child that ends at 101 still fits.
  const edge = parent!.left + parent!.width + 1;
  return direction === 'row' && parent!.children.some(({ active, x, left, width }) => active && x + left + width > edge);
}

it('prizes never lie over words and buttons, however many there are', async () => {
  const game = await enterWithActivities({ before: readyForBreak });
  const { RewardStrip: Strip } = await import('#items/widget/RewardStrip');
  // Taken before the spy replaces it; inside the mock, `Strip.prototype.fill` would be the mock
  // itself and recurse without end.
  const { fill } = Strip.prototype;
  vi.spyOn(Strip.prototype, 'fill').mockImplementation(function (this: RewardStrip, entries, options) {
    // Three entries become 0, 1, 2, 0, 1, 2, 0. An empty or missing list stays as it is.
    return fill.call(this, entries?.length ? Array.from({ length: 7 }, (_, i) => entries[i % entries.length]) : entries, options);
  });
  const faults: unknown[] = [];
  for (const place of places) {
    const [form, arg, tap] = place;
    await game.open(form, ...((arg === undefined ? [] : [arg]) as never[]));
    if (tap) await game.tap(tap);
    await game.run(1);
    const strips = game.shown(Strip).filter(({ items }) => items.length);
    const prizes = strips.flatMap(({ items }) => items.map(({ node }) => node));
    const names = await covered(game, prizes);
    // A page without prizes counts as a fault too, or a page that showed nothing would pass.
    if (!prizes.length || names.length || strips.some(pushesOut)) faults.push([...place, names]);
    await game.close();
  }
  expect(faults).toEqual([]);
});
