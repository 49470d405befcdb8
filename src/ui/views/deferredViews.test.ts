/*
 * Drives two ways of showing views one after another, a queue of deferred actions and a chain of
 * views, against a real view manager on empty layers. Both advance when a view closes, so the
 * tests open and close views and then let promises or game time run on before they look.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Prefab } from '#engine/assets/prefab';
import { Node } from '#engine/node';
import type { ViewForm, ViewFormName } from '../lists/ViewForms';
import { BaseUIComponent } from './BaseUIComponent';
import { CommonSeqListViewFormsManager } from './CommonSeqListViewFormsManager';
import { FutureManager } from './FutureManager';
import type { GameUIManager } from './GameUIManager';
import { closeLayers, form, openLayers, pass, settle } from './screen.testing';

let manager: GameUIManager;
beforeEach(() => {
  manager = openLayers(() => new Prefab(() => new Node().addComponent(BaseUIComponent)));
});
afterEach(closeLayers);

const visit = async (view: ViewForm): Promise<void> => {
  await manager.showView(view);
  await manager.closeView(view);
};
const showing = (): ViewFormName[] => [...manager.showingViews.values()].map(f => f.name);

it('gives deferred views their turn, one after each close, the most urgent first', async () => {
  const queue = FutureManager.Instance;
  queue.init();
  const ran: unknown[][] = [];
  const action = (...args: unknown[]): number => ran.push(args);
  const mayRun = vi.fn(() => false);
  // Added out of order: the two entries of priority 1 must come before the one of priority 5, and
  // keep their own order.
  queue.addFuture({ priority: 5, action, params: 'last' });
  queue.addFuture({ priority: 1, action, params: 'first', predicate: mayRun });
  queue.addFuture({ priority: 1, action, params: 0 });
  const shop = form('ShopView');

  await visit(shop);
  // The predicate still refuses the head of the queue, and the entries behind it must not overtake
  // it.
  await pass(0.2);
  expect(ran).toEqual([]);
  mayRun.mockReturnValue(true);
  await visit(shop);
  // A turn comes a little after the close: nothing has run after 0.05 s, but the first action has
  // after 0.2 s more.
  await pass(0.05);
  expect(ran).toEqual([]);
  for (let i = 0; i < 3; i++) {
    await pass(0.2);
    await visit(shop);
  }
  await pass(0.2);
  // `params: 0` arrives as no argument at all, hence the empty list in the middle.
  expect(ran).toEqual([['first'], [], ['last']]);
});

describe('a chain of views', () => {
  const chain = CommonSeqListViewFormsManager.Instance;
  // The chain is one shared instance, so entries left over would reach the next test.
  afterEach(() => chain.clear());

  it('shows the next when the one before has closed', async () => {
    const reward = form('RewardDisplayView');
    const vip = form('VipLevelUpgradeView');
    const shop = form('ShopView');
    const ended = vi.fn();
    chain.add({ viewFormName: reward, endBehaviour: ended });
    chain.add({ viewFormName: vip });
    await settle();
    // Closing a view from outside the chain must not move it on.
    await visit(shop);
    expect([showing(), ended.mock.calls.length]).toEqual([['RewardDisplayView'], 0]);
    await manager.closeView(reward);
    await settle();
    expect([showing(), ended.mock.calls.length]).toEqual([['VipLevelUpgradeView'], 1]);
  });

  it.each([true, false])('ends with a view that returns after another one (%s: after the right one)', async isRight => {
    const welfare = form('WelfareCenterMainView');
    const activities = form('NewServerActivitesView');
    const shop = form('ShopView');
    chain.add({ viewFormName: welfare });
    // With `shop` as the target, closing `welfare` is the wrong cue, so `activities` is dropped
    // and nothing shows.
    chain.add({ viewFormName: activities, targetViewFormName: isRight ? welfare : shop });
    await settle();
    await manager.closeView(welfare);
    await settle();
    expect(showing()).toEqual(isRight ? ['NewServerActivitesView'] : []);
    await manager.closeView(activities);
    await settle();
    expect(showing()).toEqual([]);
  });
});
