/*
 * Plays thousands of random actions on ten views with different layers and flags, and compares the
 * manager's state with a simple model fed by its open and close events. Actions aren't awaited, so
 * they overlap with loads and animations. The state is checked only after pauses, when everything
 * has come to rest. Finally two equal runs must leave the same number of nodes, listeners, asset
 * holds and scheduled items.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { Clip } from '#engine/animation/clip';
import { track } from '#engine/animation/track';
import type { Asset } from '#engine/assets/asset';
import { Prefab } from '#engine/assets/prefab';
import { Canvas } from '#engine/canvas';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { ViewForm } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';
import { BaseUIComponent } from './BaseUIComponent';
import type { GameUIManager } from './GameUIManager';
import { closeLayers, form, openLayers, pass, settle } from './screen.testing';

/**
 * Adds a listener at each showing, so that one not removed again would show up in the final count.
 */
class NoisyView extends BaseUIComponent {
  override onShow(): void {
    this.addEvent(EventEnum.UI_CURRENCY_CHANGED, () => {});
  }
}
/**
 * The keys are pairs of time and value: scale 0.5 at the start, 1 after 0.2 s.
 */
const openClip = new Clip({ name: 'coming', tracks: [track('', 'scale', [0, 0.5], [0.2, 1])] });
const closeClip = new Clip({ name: 'going', tracks: [track('', 'scale', [0, 1], [0.1, 0.5])] });

/** Random numbers from a seed, so that a failure can be repeated. */
function dice(seed: number): (sides: number) => number {
  let state = seed;
  return sides => {
    // `>>> 0` keeps the state within 0 to 2^32 - 1, so the quotient is below 1 and a roll of 20
    // gives 0 to 19.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return Math.floor((state / 2 ** 32) * sides);
  };
}
const roll = dice(20260101);

const count = (node: Node): number => 1 + node.children.reduce((sum, child) => sum + count(child), 0);

afterAll(closeLayers);

it('stays sound through 10,000 random openings, closings and moves', async () => {
  const prefabs = new Map<string, Prefab>();
  const load = async (path: string): Promise<Asset> => {
    // Takes 0, 4 or 8 promise turns, so that a view can be closed or opened again while its prefab
    // loads.
    await settle(roll(3) * 4);
    const n = prefabs.size;
    // Mixes the flags by load order: the first prefab (n = 0) is destroyed on hiding and has no
    // clips, the second (n = 1) is kept and has both.
    const flags = { destroyOnHide: n % 2 === 0, openAnimation: n % 3 ? openClip : null, closeAnimation: n % 4 ? closeClip : null };
    const made = new Prefab(() => new Node().addComponent(NoisyView, flags));
    prefabs.set(path, made);
    return made;
  };
  const manager: GameUIManager = openLayers(load);
  vi.spyOn(console, 'info').mockImplementation(() => {});

  const forms = [
    form('MenuView', { layer: ViewLayer.Menu, sibling: 0 }),
    form('TopView', { layer: ViewLayer.Menu }),
    form('MailView', { isModal: true }),
    form('ShopView', { isModal: true, isFullScreen: true }),
    form('GuildHallView', { isModal: true, sibling: 0 }),
    form('HeroDetailView', { isFullScreen: true }),
    form('MainCityView', { isFullScreen: true, layer: ViewLayer.Content }),
    form('ToastPopupView', { layer: ViewLayer.Top, forceFreshWhenIsShowing: true }),
    form('ConfirmPopupView', { isModal: true, keepPrefab: true, forceFreshWhenIsShowing: true }),
    form('UILoading', { isModal: true, layer: ViewLayer.Top }),
  ];
  const open = new Set<ViewForm>();
  EventManager.Instance.on(EventEnum.UI_OPEN, (f: ViewForm) => open.add(f));
  EventManager.Instance.on(EventEnum.UI_CLOSE, (f: ViewForm) => {
    // `delete` returns false if the form wasn't open, which catches a close event without an open
    // event before it.
    if (!open.delete(f)) throw new Error(`${f.name} closed twice`);
  });
  const layers = Object.values(ViewLayer);

  const act = (): void => {
    const which = forms[roll(forms.length)];
    // Of 20 results, 0 to 8 show a view, 9 to 16 close one, 17 moves "TopView" to another layer,
    // 18 destroys a view that isn't showing, and the rest close a whole layer. An 18 for a showing
    // view also closes a layer.
    const action = roll(20);
    if (action < 9) void manager.showView(which);
    else if (action < 17) void manager.closeView(which);
    else if (action === 17) EventManager.Instance.emit(EventEnum.SET_VIEW_LAYER, { viewForms: forms[1], viewLayer: ViewLayer.Popup });
    else if (action === 18 && !manager.isViewShowing(which)) manager.destroyView(which);
    else void manager.closeAllView(layers[roll(layers.length)]);
  };

  const check = (): void => {
    const showing = forms.filter(f => manager.isViewShowing(f));
    expect(new Set(showing)).toEqual(open);
    const modals = layers.flatMap(l => manager.getLayerChildren(l)).filter(n => n.name === 'Modal');
    // One background for each showing modal view: none left behind, none shared.
    expect(modals.length).toBe(showing.filter(f => f.isModal).length);
    const isCovered = showing.some(f => f.isFullScreen);
    // A full-screen view hides the map, so its canvas needn't be drawn.
    expect(manager.getViewLayer(ViewLayer.Map)!.need(Canvas).enabled).toBe(!isCovered);
    for (const f of forms) {
      const view = manager.getUIComponent(f);
      // A view that was closed but kept must be inactive; one that was destroyed counts as
      // inactive too.
      expect(view?.node.active ?? false).toBe(showing.includes(f));
      if (!isCovered && view) expect(view.node.visible).toBe(true);
    }
    const top = showing.filter(f => f.isFullScreen).map(f => manager.getUIComponent(f)!.node);
    // Full-screen views may hide each other, but not all of them at once.
    if (top.length) expect(top.some(n => n.visible)).toBe(true);
  };

  /** Closes all views, and counts what remains. */
  const closeAll = async (): Promise<object> => {
    await pass(0.5);
    // 0.3 s for each is enough for the closing clip of 0.1 s.
    for (const f of forms) await Promise.all([manager.closeView(f), pass(0.3)]);
    check();
    // Also removes views that were only hidden, so that the counts don't depend on which ones were
    // opened.
    for (const f of forms) manager.destroyView(f);
    return {
      nodes: count(director.scene!),
      listeners: EventManager.Instance.getEventTarget().size,
      holds: [...prefabs.values()].reduce((sum, p) => sum + p.refCount, 0),
      scheduled: [director.updating, director.scheduled].map(list => list.size),
    };
  };

  const play = async (steps: number): Promise<object> => {
    for (let i = 0; i < steps; i++) {
      act();
      if (roll(4) === 0) await settle(roll(10));
      // Shorter than the opening clip, so that some actions fall into the middle of an animation.
      if (roll(10) === 0) await pass(0.1);
      // Checks after steps 50, 100 and so on; 0.5 s lets pending loads and animations finish
      // first.
      if (i % 50 === 49) {
        await pass(0.5);
        check();
      }
    }
    return closeAll();
  };
  const first = await play(5000);
  // Compared with the first run rather than with an empty screen, since some things may rightly
  // stay after first use. Anything that piles up makes the second result larger.
  expect(await play(5000)).toEqual(first);
});
