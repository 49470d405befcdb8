/*
 * Runs the helpers that guard a player's action (press guard, input hold, effect playback,
 * countdown request, top bar) together on real views, in layers opened by the test. Before each
 * test a fresh `manager` gets a fake asset loader and opens the shop view, which owns the holds,
 * effects and pages. Tests start work without awaiting it, move time with `pass` or let promises
 * settle with `settle`, then look at the nodes left in the layers. What is mostly at stake is the
 * unhappy path: a reply, a load or a view that ends at a bad moment must neither leave the screen
 * blocked nor lose a reward.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { Skeleton } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { Prefab } from '#engine/assets/prefab';
import { Node } from '#engine/node';
import { Latest } from '#framework/async/Latest';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { waitCallback } from '#framework/util/waits';
import { ViewLayer } from '../lists/ViewLayer';
import { TopViewCurrencyManager } from '../topBar/TopViewCurrencyManager';
import { BaseUIComponent } from '../views/BaseUIComponent';
import type { GameUIManager } from '../views/GameUIManager';
import { closeLayers, form, openLayers, pass, settle } from '../views/screen.testing';
import { playOnce, untilEvent } from './animationWaits';
import { askAtEnd } from './askAtEnd';
import { holdInput, holdingInput } from './holdInput';
import { liftTopBar } from './liftTopBar';
import { onePress, PressGuard } from './onePress';
import { PageHost } from './PageHost';

/**
 * Half of the one second lies before the event and half after it, so a test can stop in either
 * half. The clip below uses the same times.
 */
const opening = { duration: 1, events: [{ time: 0.5, name: 'open' }] };
/**
 * Keyed by the path that a test asks to load. Paths without an entry fall back to a view or a
 * plain node in the loader.
 */
const effects: Record<string, () => Node> = {
  skeleton: () => new Node().addComponent(SkeletonPlayer, { skeleton: new Skeleton({ appear: opening }) }).node,
  clip: () =>
    new Node().addComponent(ClipAnimation, { clips: [new Clip({ name: 'appear', duration: 1, events: [{ time: 0.5, func: 'open' }] })] })
      .node,
  'no event': () => new Node().addComponent(SkeletonPlayer, { skeleton: new Skeleton({ appear: { duration: 1 } }) }).node,
};

let manager: GameUIManager;
let view: BaseUIComponent;
/** Finishes loading the page "late". */
let finishLoading: () => void;

/**
 * Names come in sibling order, from the lowest node to the topmost, which is what the top bar test
 * compares.
 */
const names = (layer: ViewLayer): string[] => manager.getLayerChildren(layer).map(node => node.name);
/**
 * `holdInput` blocks by "modal" unless told otherwise, and that background goes to the Top layer.
 */
const isBlocked = (): boolean => names(ViewLayer.Top).includes('Modal');
const show = async (name: Parameters<typeof form>[0], layer: ViewLayer = ViewLayer.Popup) =>
  (await manager.showView(form(name, { layer, isModal: false })))!;
const close = (closed: BaseUIComponent) => manager.closeView(closed.getViewForm());

// The path decides how a load goes: "late" waits for `finishLoading`, "missing" yields no prefab,
// and other unknown paths give a node named after the path, so that `names` and `showing` can
// recognise it.
beforeEach(async () => {
  const [late, release] = waitCallback();
  finishLoading = release;
  manager = openLayers(async path => {
    if (path === 'late') await late;
    if (path === 'missing') return undefined;
    return new Prefab(effects[path] ?? (() => (path.startsWith('test/') ? new Node().addComponent(BaseUIComponent) : new Node(path))));
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  view = await show('ShopView');
});
afterEach(closeLayers);

// `given` counts the rewards handed out. Once the reply has confirmed the payment it must be 1,
// even if the effect is cut off, missing or has no event, because `playOnce` runs each cue at the
// latest when the effect ends or fails. Without a usable reply it is 0.
describe('a draw that pays, blocks input and plays an effect', () => {
  it.each([
    { mishap: 'none', effect: 'skeleton', given: 1 },
    { mishap: 'none', effect: 'clip', given: 1 },
    { mishap: 'a lost reply', effect: 'skeleton', given: 0 },
    { mishap: 'a reply that throws', effect: 'skeleton', given: 0 },
    { mishap: 'a close before the reply', effect: 'skeleton', given: 1, closeAt: 0 },
    { mishap: 'a close during the effect', effect: 'skeleton', given: 1, closeAt: 0.3 },
    { mishap: 'a close during the effect', effect: 'clip', given: 1, closeAt: 0.3 },
    { mishap: 'an effect without its event', effect: 'no event', given: 1 },
    { mishap: 'an effect that is missing', effect: 'missing', given: 1 },
  ])('pays once and leaves input free after $mishap ($effect)', async ({ mishap, effect, given, closeAt }) => {
    const [reply, answer] = waitCallback<boolean>();
    const pay = vi.fn(() => reply);
    const give = vi.fn();
    const guard = new PressGuard();
    const draw = async (): Promise<void> => {
      const isAnswered = await pay();
      if (mishap === 'a reply that throws') throw new Error('unreadable');
      if (isAnswered) await playOnce(view, view.node, effect, { events: { open: give } });
    };
    // Both buttons share one guard, so a press on the second is ignored while the first one's draw
    // runs.
    const [drawOne, drawTen] = [0, 1].map(() => onePress(() => holdingInput(view, draw), guard));

    // `onePress` passes the action's error on, so the case that throws would otherwise end in an
    // unhandled rejection. The two presses after it return at once, as the guard is busy.
    void drawOne().catch(() => {});
    void drawOne();
    void drawTen();
    // The block is there before anything is awaited, so there is no gap in which a further click
    // could get through.
    expect(isBlocked()).toBe(true);
    // A `closeAt` of 0 means before the reply. It is falsy, so the later check skips it and the
    // view is closed only once.
    if (closeAt === 0) await close(view);
    answer(mishap !== 'a lost reply');
    // 0.3 seconds is before the event at 0.5, so the reward can only come from the interruption.
    if (closeAt) await pass(closeAt).then(() => close(view));
    await pass(1.5);

    expect([pay.mock.calls.length, give.mock.calls.length]).toEqual([1, given]);
    expect([isBlocked(), guard.isBusy]).toEqual([false, false]);
  });

  // Checks at 0.4, 0.6 and 1.2 seconds: before the event, after it, and after the end. The single
  // inactive child after the second round shows that the node was reused, not instantiated again.
  it('acts at the event, and keeps the hidden effect for the next play', async () => {
    const open = vi.fn();
    for (const times of [1, 2]) {
      void playOnce(view, view.node, 'skeleton', { events: { open } });
      await pass(0.4);
      expect(open).toHaveBeenCalledTimes(times - 1);
      await pass(0.2);
      expect(open).toHaveBeenCalledTimes(times);
      await pass(0.6);
      expect(view.node.children.map(node => node.active)).toEqual([false]);
    }
    // Waiting on a hidden effect must resolve to false instead of staying pending.
    expect(await untilEvent(view.node.children[0].need(SkeletonPlayer), 'open')).toBe(false);
  });
});

// The count goes 1, 2, 1 and stays at 1 when `first` is called again. If a repeated release
// counted, the block would end while the second hold still needs it.
it('gives input back when the last hold has ended', () => {
  const first = holdInput(view);
  const second = holdInput(view);
  first();
  first();
  expect(isBlocked()).toBe(true);
  second();
  expect(isBlocked()).toBe(false);
});

it('cancels work that newer work replaces, or whose owner goes', async () => {
  const latest = new Latest(view);
  const older = latest.begin();
  const newer = latest.begin();
  expect([older.isCancellationRequested, newer.isCancellationRequested]).toEqual([true, false]);
  await close(view);
  expect(newer.isCancellationRequested).toBe(true);
});

describe('pages', () => {
  const host = () => new PageHost<string>(view, { container: view.node, sourceOf: key => key });
  const showing = (): string[] => view.node.children.filter(node => node.active).map(node => node.name);

  // The last choice wins, whatever order the loads finish in. A choice that fails to load still
  // replaces the page before it, so nothing is shown after "quick", "missing".
  it.each([
    { choices: ['late', 'quick'], shown: ['quick'] },
    { choices: ['late', 'quick', 'late'], shown: ['late'] },
    { choices: ['quick', 'missing'], shown: [] },
    { choices: ['missing', 'quick'], shown: ['quick'] },
  ])('show $shown after $choices', async ({ choices, shown }) => {
    const pages = host();
    for (const key of choices) {
      // Not awaited, since "late" can't finish before `finishLoading` is called below.
      void pages.choose(key);
      await settle(40);
    }
    finishLoading();
    await settle(40);
    expect(showing()).toEqual(shown);
    // Choosing "late" twice must not leave a second node that the host doesn't know about.
    expect(view.node.children.length).toBe(pages.pages.size);
  });

  it('drop a page that ended while it loaded', async () => {
    const pages = host();
    void pages.choose('late');
    pages.remove('late', 'quick');
    finishLoading();
    await settle(40);
    expect(view.node.children.map(node => node.name)).toEqual(['quick']);
  });
});

// `ask` calls `ended` while the first request is still running, which only records a wish for
// another one. The gap of 3 seconds starts at the reply: at 2.9 there is one request, at 3.2 there
// are two. The third would be due after about 6 seconds, but the timer doesn't run while the view
// is hidden.
it('asks once at the end of a countdown, and again only after the gap and while shown', async () => {
  // The server keeps returning an end time in the past.
  const ask = vi.fn(async () => ended());
  const ended = askAtEnd(view, ask);
  ended();
  await pass(2.9);
  expect(ask).toHaveBeenCalledTimes(1);
  await pass(0.3);
  expect(ask).toHaveBeenCalledTimes(2);
  view.node.active = false;
  await pass(10);
  expect(ask).toHaveBeenCalledTimes(2);
});

// The bar is lifted before it exists, so it is the opening of `TopView` that moves it to the
// pop-up layer.
it('hands the top bar back to the view that had it, and lifts a bar that is made anew', async () => {
  const told: string[] = [];
  EventManager.Instance.on(EventEnum.SHOW_MENU_VIEW, () => told.push('menu'), told);
  // Records only the enabling of the buttons. Each lift disables them again, which is of no
  // interest here.
  EventManager.Instance.on(EventEnum.SET_TOPVIEW_PURCHASE_DISENABLE, (isOff: boolean) => isOff || told.push('buttons'), told);
  liftTopBar(view, { currency: 'Arena', hideMenu: true });
  await show('TopView', ViewLayer.Menu);
  const question = await show('ConfirmPopupView');
  const mail = await show('MailView');
  liftTopBar(mail, { currency: 'PurpleGem', hideMenu: true });
  expect(names(ViewLayer.Popup)).toEqual(['ShopView', 'ConfirmPopupView', 'MailView', 'TopView']);

  await close(mail);
  // The bar returns to directly above the shop, and so below the confirm pop-up that was opened
  // over it.
  expect(names(ViewLayer.Popup)).toEqual(['ShopView', 'TopView', 'ConfirmPopupView']);
  // The shop still wants the menu hidden, so closing the mail must not bring back the menu or the
  // buttons.
  expect([TopViewCurrencyManager.Instance.lastCurrencyName, told]).toEqual(['Arena', []]);
  await close(question);
  await close(view);
  expect([TopViewCurrencyManager.Instance.lastCurrencyName, told]).toEqual(['Default', ['buttons', 'menu']]);
});
