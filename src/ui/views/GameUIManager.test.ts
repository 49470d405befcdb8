/*
 * Drives a real `GameUIManager` through opening, closing, layering and touch. A test calls `start`
 * with a function that supplies the prefab for a path, opens forms with `showView`, lets time go
 * by with `pass` or `settle`, and then compares what was recorded. Two module-level arrays do the
 * recording: `shown` takes the arguments of `onShow`, and `log` takes the events on the bus. Both
 * are shared by all tests and are emptied after each one, together with the layers and the mocks.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { Clip } from '#engine/animation/clip';
import { track } from '#engine/animation/track';
import type { Asset } from '#engine/assets/asset';
import { Prefab } from '#engine/assets/prefab';
import { Camera, Canvas } from '#engine/canvas';
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import { touchInput } from '#engine/input/touch';
import { Node } from '#engine/node';
import { Button } from '#engine/widgets/button';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import type { ViewForm } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';
import { BaseUIComponent } from './BaseUIComponent';
import { FullScreenTopInfo } from './FullScreenTopInfo';
import type { GameUIManager } from './GameUIManager';
import { closeLayers, form, openLayers, pass, settle } from './screen.testing';
import { noteSteering } from './timeToRead';

const shown: unknown[][] = [];
class TestView extends BaseUIComponent {
  override onShow(...args: unknown[]): void {
    shown.push(args);
  }
}
/**
 * Fades out over 0.2 s, so a test that waits 0.1 s after closing finds the view still on its way
 * out.
 */
const closeClip = new Clip({ name: 'going', tracks: [track('', 'opacity', [0, 255], [0.2, 0])] });
const prefab = (flags: Partial<TestView> = {}): Prefab =>
  new Prefab(() => {
    const node = new Node();
    // The tap tests depend on this size: the point 360, 100 has to lie beside the view, on its
    // background.
    node.setSize(400, 300);
    return node.addComponent(TestView, { destroyOnHide: false, ...flags });
  });

const log: string[] = [];
const events = ['UI_OPEN', 'UI_CLOSE', 'UI_ALL_CLOSE', 'HIDE_MENU_VIEW', 'SHOW_MENU_VIEW'] as const;
function start(load: (path: string) => Asset | undefined | Promise<Asset | undefined> = () => prefab()): GameUIManager {
  const manager = openLayers(load);
  // An event that carries a form is logged with the form's name, such as "UI_OPEN MailView"; the
  // others are logged by their own name alone.
  for (const name of events) EventManager.Instance.on(EventEnum[name], (f?: ViewForm) => log.push(f ? `${name} ${f.name}` : name));
  return manager;
}
/**
 * Empties the log as it reads it, so each call returns only the events since the previous one.
 */
const takeEvents = (): string[] => log.splice(0);
/**
 * Counts the backgrounds on all layers. More of them than open modal views means that one wasn't
 * given back and still blocks input.
 */
const modals = (manager: GameUIManager): number =>
  Object.values(ViewLayer)
    .flatMap(layer => manager.getLayerChildren(layer))
    .filter(n => n.name === 'Modal').length;

afterEach(() => {
  closeLayers();
  // Emptied in place, because the listeners and `TestView` hold on to these same arrays.
  log.length = shown.length = 0;
  vi.restoreAllMocks();
});

describe('opening and closing', () => {
  it('tells of each view, and when the last has gone', async () => {
    const manager = start();
    const menu = form('MenuView', { layer: ViewLayer.Menu });
    const mail = form('MailView', { isModal: true });
    const shop = form('ShopView');
    for (const f of [menu, mail, shop]) await manager.showView(f);
    await manager.closeView(menu);
    await manager.closeView(mail);
    await manager.closeView(shop);
    // By now the form has left `showingViews`, so this call returns early and neither UI_CLOSE nor
    // UI_ALL_CLOSE is sent twice.
    await manager.closeView(shop);
    expect(takeEvents()).toEqual([
      'UI_OPEN MenuView',
      'UI_OPEN MailView',
      'UI_OPEN ShopView',
      'UI_CLOSE MenuView',
      'UI_CLOSE MailView',
      'UI_CLOSE ShopView',
      'UI_ALL_CLOSE',
    ]);
    expect(modals(manager)).toBe(0);
  });

  it('leaves an open view alone, and opens it anew when its form says so', async () => {
    const manager = start();
    const once = form('MailView', { isModal: true });
    const again = form('ShopView', { isModal: true, forceFreshWhenIsShowing: true });
    await manager.showView(once, 1);
    expect(await manager.showView(once, 2)).toBeUndefined();
    // The second call finds the first still loading, waits for it and then starts over, so 3 is
    // shown before 4 and neither is lost.
    await Promise.all([manager.showView(again, 3), manager.showView(again, 4)]);
    await manager.showView(again, 5);
    expect(shown).toEqual([[1], [3], [4], [5]]);
    // One background for each of the two views, though ShopView was opened three times: `showView`
    // returns the old background before it takes a new one.
    expect(modals(manager)).toBe(2);
  });

  it('opens and closes a view that was closed while it loaded, or keeps it when it is wanted again', async () => {
    let finishLoading = (_: Prefab): void => {};
    const manager = start(() => new Promise(done => (finishLoading = done)));
    const mail = form('MailView', { isModal: true });
    void manager.showView(mail, 'early');
    // There is no view to close yet. The manager only notes the path in `readyCloseViews`, and the
    // next `showView` takes that note back and replaces the arguments.
    await manager.closeView(mail);
    const second = manager.showView(mail, 'late');
    // Until the load function has run, `finishLoading` does nothing, so pending steps are given
    // time first.
    await settle();
    finishLoading(prefab());
    expect(await second).toBeInstanceOf(TestView);
    expect(takeEvents()).toEqual(['UI_OPEN MailView']);
    expect(shown).toEqual([['late']]);

    const shop = form('ShopView', { isModal: true });
    void manager.showView(shop);
    await manager.closeView(shop);
    await settle();
    finishLoading(prefab());
    await settle();
    // The view opens even though it is no longer wanted, and closes in the same step, so listeners
    // get the events in pairs. UI_ALL_CLOSE doesn't follow, since MailView is still open.
    expect(takeEvents()).toEqual(['UI_OPEN ShopView', 'UI_CLOSE ShopView']);
    expect(modals(manager)).toBe(1);
  });

  it.each([true, false])('comes in anew when it is shown while it goes out (destroyed on closing: %s)', async destroyOnHide => {
    const manager = start(() => prefab({ closeAnimation: closeClip, destroyOnHide }));
    const mail = form('MailView', { isModal: true, isFullScreen: true });
    await manager.showView(mail);
    // Not awaited, so that the view is shown again in the middle of the animation.
    const closed = manager.closeView(mail);
    await pass(0.1);
    const view = await manager.showView(mail);
    await closed;
    await pass(1);
    // Showing the view again finishes the closing at once, so UI_CLOSE comes before the second
    // UI_OPEN. When the first `closeView` resumes, its entry in `closingViews` is gone and it
    // sends nothing more.
    expect(takeEvents().filter(e => e.startsWith('UI_'))).toEqual([
      'UI_OPEN MailView',
      'UI_CLOSE MailView',
      'UI_ALL_CLOSE',
      'UI_OPEN MailView',
    ]);
    expect(view!.node.activeInHierarchy).toBe(true);
    // The clip would have ended at 0 within the second that has passed, so 255 proves that it was
    // stopped.
    expect(view!.node.opacity).toBe(255);
    expect(modals(manager)).toBe(1);
  });

  it('gives its background back when it fails to load or to close', async () => {
    // MailView gets no prefab and GuildHallView one without a `BaseUIComponent`, which covers both
    // ways in which `addView` can fail.
    const manager = start(path => (path.includes('Mail') ? undefined : path.includes('Guild') ? new Prefab(() => new Node()) : prefab()));
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(await manager.showView(form('MailView', { isModal: true }))).toBeUndefined();
    expect(await manager.showView(form('GuildHallView', { isModal: true }))).toBeUndefined();
    expect(errors.mock.lastCall?.slice(1)).toEqual(["GameUIManager: Failed to load UI 'GuildHallView' - BaseUIComponent not found."]);
    // The background is taken before loading starts, so a failure has to return it. UI_OPEN is
    // missing because `open` is never reached.
    expect([modals(manager), takeEvents(), manager.hasShowingView()]).toEqual([0, [], false]);
  });

  it('refuses to destroy an open view, and lets go of the prefab of a closed one', async () => {
    const made = prefab();
    const manager = start(() => made);
    const mail = form('MailView');
    await manager.showView(mail);
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    manager.destroyView(mail);
    expect(errors).toHaveBeenCalledOnce();
    // The refusal must come before anything is released, or the open view would lose the prefab it
    // was made from.
    expect(made.refCount).toBe(1);
    await manager.closeView(mail);
    // Closing has only deactivated this view, so it can still be found and its prefab is still
    // held until `destroyView`.
    expect(manager.getUIComponent(mail)).toBeDefined();
    manager.destroyView(mail);
    expect(manager.getUIComponent(mail)).toBeUndefined();
    expect(made.refCount).toBe(0);
  });
});

describe('layers', () => {
  const names = (manager: GameUIManager, layer: ViewLayer): string[] => manager.getLayerChildren(layer).map(n => n.name);

  it('keeps a background right under its view', async () => {
    const manager = start();
    const mail = form('MailView', { isModal: true });
    const shop = form('ShopView');
    const low = form('GuildHallView', { isModal: true, sibling: 0 });
    for (const f of [mail, shop, low]) await manager.showView(f);
    // GuildHallView asks for index 0, and its background is then moved to that index, which pushes
    // the view to 1. The pairs that were there move up together.
    expect(names(manager, ViewLayer.Popup)).toEqual(['Modal', 'GuildHallView', 'Modal', 'MailView', 'ShopView']);
    await manager.closeView(mail);
    await manager.showView(mail);
    // Without a `sibling`, a view that comes back goes on top, here above ShopView, and takes its
    // background along.
    expect(names(manager, ViewLayer.Popup)).toEqual(['Modal', 'GuildHallView', 'ShopView', 'Modal', 'MailView']);
  });

  it('lifts the top bar, which counts as no view', async () => {
    const manager = start();
    const top = form('TopView', { layer: ViewLayer.Menu });
    await manager.showView(top);
    await manager.showView(form('MailView'));
    EventManager.Instance.emit(EventEnum.SET_VIEW_LAYER, { viewForms: top, viewLayer: ViewLayer.Popup });
    // A request to return the top bar to its own layer is ignored, so it stays on the popup layer.
    EventManager.Instance.emit(EventEnum.SET_VIEW_LAYER, { viewForms: top, viewLayer: top.layer });
    expect(names(manager, ViewLayer.Popup)).toEqual(['MailView', 'TopView']);
    expect(manager.isTopOnLayer(ViewLayer.Popup, 'MailView')).toBe(true);
    await manager.closeAllView(ViewLayer.Popup);
    expect(manager.isViewShowing(top)).toBe(true);
    expect(manager.hasAnyPopupViewShowing()).toBe(false);
  });

  it('keeps the top bar above a view that asks for it, also when the view comes back', async () => {
    const shop = form('ShopView', { isFullScreen: true });
    const manager = start(path => {
      const made = prefab();
      return path === shop.assetPath ? new Prefab(() => made.instantiate().need(TestView).node.attach(new FullScreenTopInfo()).node) : made;
    });
    await manager.showView(form('TopView', { layer: ViewLayer.Menu }));
    // The second round is for a view that comes back. It must get its place before it is enabled,
    // because enabling lifts the top bar, which would otherwise end up below it.
    for (let opening = 0; opening < 2; opening++) {
      const view = await manager.showView(shop);
      expect(names(manager, ViewLayer.Popup)).toEqual(['ShopView', 'TopView']);
      expect(view!.node.parent!.children.map(n => n.visible)).toEqual([true, true]);
      await manager.closeView(shop);
    }
  });

  it('draws nothing below a view that covers the screen, in whatever order such views close', async () => {
    const manager = start();
    const under = form('MailView');
    const city = form('MainCityView', { isFullScreen: true });
    const hero = form('HeroDetailView', { isFullScreen: true });
    for (const f of [under, city, hero]) await manager.showView(f);
    const visible = (): boolean[] => manager.getLayerChildren(ViewLayer.Popup).map(n => n.visible);
    const isMapDrawn = (): boolean => manager.getViewLayer(ViewLayer.Map)!.need(Canvas).enabled;
    expect([visible(), isMapDrawn()]).toEqual([[false, false, true], false]);
    await manager.closeView(city);
    // HeroDetailView still covers the screen, so closing the page beneath it must not bring the
    // map back.
    expect([visible(), isMapDrawn()]).toEqual([[false, false, true], false]);
    await manager.closeView(hero);
    // The closed views are still children of the layer. Being visible again doesn't draw them,
    // since they are no longer active.
    expect([visible(), isMapDrawn()]).toEqual([[true, true, true], true]);
    expect(takeEvents().filter(e => e.includes('MENU'))).toEqual(['HIDE_MENU_VIEW', 'SHOW_MENU_VIEW']);
  });

  it('draws what lies below a view until that is painted, and while it fades', async () => {
    const drawn = new Map<string, { isFullyShown: boolean }>();
    const manager = start(path => {
      const made = prefab();
      return new Prefab(() => {
        const view = made.instantiate().need(TestView);
        // A copy of the node's view state whose `isFullyShown` the test can set, in place of real
        // painting.
        const picture = { ...view.node.view, isFullyShown: false };
        drawn.set(path, picture);
        Object.assign(view.node, { view: picture });
        return view;
      });
    });
    const city = form('MainCityView', { isFullScreen: true });
    const hero = form('HeroDetailView', { isFullScreen: true });
    const seen = async (of: ViewForm, isFullyShown: boolean): Promise<boolean[]> => {
      drawn.get(of.assetPath)!.isFullyShown = isFullyShown;
      // Leaves time for `lateUpdate`, in which the manager compares the flag with what it last
      // knew.
      await pass(0.05);
      // The map's canvas comes first, then the popup views from bottom to top.
      return [manager.getViewLayer(ViewLayer.Map)!.need(Canvas).enabled, ...manager.getLayerChildren(ViewLayer.Popup).map(n => n.visible)];
    };
    await manager.showView(city);
    // The menu is told to hide as soon as the page opens, even before UI_OPEN. Only the drawing
    // below waits for the page to be painted.
    expect(takeEvents()).toEqual(['HIDE_MENU_VIEW', 'UI_OPEN MainCityView']);
    expect(await seen(city, false)).toEqual([true, true]);
    expect(await seen(city, true)).toEqual([false, true]);
    await manager.showView(hero);
    // MainCityView has been painted and still covers the map, while it stays visible itself until
    // HeroDetailView covers it in turn.
    expect(await seen(hero, false)).toEqual([false, true, true]);
    expect(await seen(hero, true)).toEqual([false, false, true]);
    expect(await seen(hero, false)).toEqual([false, true, true]);
    await manager.closeView(hero);
    expect(await seen(city, false)).toEqual([true, true, true]);
  });

  it('keeps the interface drawn while the launch screen has a camera above it', async () => {
    const manager = start();
    const launch = director.scene!.add(new Node('GameLaunch'));
    const camera = launch.add(new Node()).addComponent(Camera);
    // If this camera were counted, 100 would be the highest priority, and the covered game would
    // switch off all canvases below it, including the interface.
    camera.priority = 100;
    launch.add(new Node()).addComponent(Canvas, { camera });
    await manager.showView(form('ShopView', { isFullScreen: true }));
    expect(manager.getViewLayer(ViewLayer.Popup)!.parent!.need(Canvas).enabled).toBe(true);
  });
});

it('closes on a tap beside the view only where the view allows it', async () => {
  const manager = start(path => prefab({ clickEmptyEnabled: path.includes('Mail') }));
  const mail = form('MailView', { isModal: true });
  const shop = form('ShopView', { isModal: true });
  await manager.showView(mail);
  await manager.showView(shop);
  await pass(0.1);
  player.tapAt(360, 100);
  // The topmost background gets the tap, and ShopView doesn't allow closing this way.
  expect(manager.isViewShowing(shop)).toBe(true);
  await manager.closeView(shop);
  player.tapAt(360, 100);
  expect(manager.isViewShowing(mail)).toBe(false);
});

it('stays open under a finger that came down while it was loading', async () => {
  let finishLoading = (_prefab: Prefab): void => {};
  const manager = start(() => new Promise(resolve => (finishLoading = resolve)));
  const mail = form('MailView', { isModal: true });
  const opened = manager.showView(mail);
  await pass(0.1);
  // The background is already there while the view loads, so the finger lands on it. Its release
  // after the opening must not count as a tap beside the view.
  touchInput.begin(1, 360, 100);
  finishLoading(prefab({ clickEmptyEnabled: true }));
  await opened;
  touchInput.end(1, 360, 100);
  expect(manager.isViewShowing(mail)).toBe(true);
  player.tapAt(360, 100);
  expect(manager.isViewShowing(mail)).toBe(false);
});

it('answers no touch in the second after it has opened by itself while the player steers, unless it closes', async () => {
  const restore = replaceService('NoviceModule', { isPlayingNovice: () => false });
  const manager = start(() => prefab({ clickEmptyEnabled: true }));
  const mail = form('MailView', { isModal: true });
  const openUnasked = () => {
    // Puts the last click infinitely far back, so that no click can account for the opening.
    Button.clickedAt = Number.NEGATIVE_INFINITY;
    noteSteering(false);
    return manager.showView(mail);
  };
  await openUnasked();
  // One background belongs to the view, the other comes from `giveTimeToRead` and holds off
  // touches. `isTopOnLayer` skips both.
  expect([modals(manager), manager.isTopOnLayer(ViewLayer.Popup, 'MailView')]).toEqual([2, true]);
  await manager.closeView(mail);
  expect(modals(manager)).toBe(0);

  await openUnasked();
  for (const isOpen of [true, false]) {
    player.tapAt(360, 100);
    // The first tap comes within the second and does nothing, not even count as a click. The
    // second comes after 1.1 s and closes the view.
    expect([manager.isViewShowing(mail), Button.clickedAt > 0]).toEqual([isOpen, !isOpen]);
    await pass(1.1);
  }
  expect(modals(manager)).toBe(0);
  restore();
});
