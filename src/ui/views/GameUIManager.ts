import type { Prefab } from '#engine/assets/prefab';
import { backend } from '#engine/backend';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Button } from '#engine/widgets/button';
import { ReleaseAllAssets } from '#framework/base/AutoReleaseAssets';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ConsoleEx } from '#framework/log/ConsoleEx';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { provide, services } from '#framework/services';
import { type ViewForm, type ViewFormName, ViewForms } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';
import { BaseUIComponent } from './BaseUIComponent';
import { FullScreenViews, showFrom } from './FullScreenViews';
import { ModalManager } from './ModalManager';
import { tellPageLost } from './tellPageLost';

declare module '#framework/services' {
  interface Services {
    GameUIManager: GameUIManager;
    ViewForms: typeof ViewForms;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.UI_OPEN]: [form: ViewForm];
    [EventEnum.UI_CLOSE]: [form: ViewForm];
    [EventEnum.UI_ALL_CLOSE]: [];
    [EventEnum.SET_VIEW_LAYER]: [move: { viewForms: ViewForm; viewLayer: ViewLayer }];
  }
}

type Wanted = ViewForm | null | undefined;
type Opened = Promise<BaseUIComponent | undefined>;

/** A view on its way in: a later call may change its arguments. */
interface Loading {
  args: unknown[];
  opened: Opened;
}
/** A view on its way out. */
interface Closing {
  readonly form: ViewForm;
  readonly view: BaseUIComponent;
}

const restingLayers: readonly ViewLayer[] = [ViewLayer.Menu, ViewLayer.Top, ViewLayer.Novice];

/** Opens, closes and destroys all views. The maps are keyed by the path of the view's prefab. */
export class GameUIManager extends SingletonComponent<GameUIManager>('GameUIManager') {
  MapLayer!: Part<Node>;
  GameOperationLayer!: Part<Node>;
  MenuLayer!: Part<Node>;
  ContentLayer!: Part<Node>;
  PopupLayer!: Part<Node>;
  NoviceLayer!: Part<Node>;
  TransitionLayer!: Part<Node>;
  TopLayer!: Part<Node>;
  DevLayer!: Part<Node>;

  /** Every view that exists, open or not. */
  readonly views = new Map<string, BaseUIComponent>();
  /** Open, or being loaded. */
  readonly showingViews = new Map<string, ViewForm>();
  /** What `closeAllView` leaves open. */
  readonly excludeArr: readonly string[] = ['TopView'];

  /** When the player clicked for the view that was loaded last, as if it had come at once (ms). */
  clickedAt = Number.NEGATIVE_INFINITY;

  private readonly viewLayerMap = new Map<ViewLayer, Node>();
  private readonly loadingViews = new Map<string, Loading>();
  private readonly loadedPrefabs = new Map<string, Prefab>();
  /** Closed while they were loading. */
  private readonly readyCloseViews = new Set<string>();
  private readonly closingViews = new Map<string, Closing>();
  private fullScreen!: FullScreenViews;

  override onLoad(): void {
    this.fullScreen = new FullScreenViews(this.node);
    this.viewLayerMap
      .set(ViewLayer.Map, this.MapLayer)
      .set(ViewLayer.GameOperation, this.GameOperationLayer)
      .set(ViewLayer.Menu, this.MenuLayer)
      .set(ViewLayer.Content, this.ContentLayer)
      .set(ViewLayer.Popup, this.PopupLayer)
      .set(ViewLayer.Novice, this.NoviceLayer)
      .set(ViewLayer.Transition, this.TransitionLayer)
      .set(ViewLayer.Top, this.TopLayer)
      .set(ViewLayer.Dev, this.DevLayer);
    ModalManager.Instance.setGameUIManager(this);
    MemoryUtility.pushReleaseFunc(ReleaseAllAssets);
    const bus = EventManager.Instance;
    bus.on(EventEnum.SET_VIEW_LAYER, this.onSetViewLayerHandle, this);
    bus.on(EventEnum.DAY_RENEWED, this.askAgain, this);
  }
  override onDestroy(): void {
    const bus: EventManager | null = EventManager.Instance;
    bus?.off(EventEnum.SET_VIEW_LAYER, this.onSetViewLayerHandle, this);
    bus?.off(EventEnum.DAY_RENEWED, this.askAgain, this);
    // Who waits for the end of an animation finds nothing left to do.
    this.closingViews.clear();
    super.onDestroy();
  }

  override lateUpdate(): void {
    this.fullScreen.update();
  }

  // --- open

  /** Gives the view before its opening animation ends; nothing when it is open already or can't be loaded. */
  async showView(form: Wanted, ...args: unknown[]): Opened {
    if (!form) return undefined;
    const path = form.assetPath;
    const loading = this.loadingViews.get(path);
    if (loading && this.readyCloseViews.delete(path)) {
      // Closed while it was loading, and wanted again.
      this.showingViews.set(path, form);
      loading.args = args;
      return loading.opened;
    }
    if (this.isViewShowing(form) && !form.forceFreshWhenIsShowing) return undefined;
    if (loading) {
      await loading.opened;
      return this.showView(form, ...args);
    }
    // Shown again while it goes out: it is gone at once, and comes in anew.
    this.finishClosing(this.closingViews.get(path));

    ConsoleEx.colorfulLog('showView', form.name);
    const view = this.liveView(path);
    if (!view) return this.loadView(form, args);
    returnModal(view);
    const modal = this.takeModal(form);
    // First its place: what the view lifts above itself when it is enabled stays there.
    view.node.siblingIndex = placeOf(form);
    view.node.active = true;
    view.node.visible = true;
    return this.open(form, view, modal, args);
  }

  private loadView(form: ViewForm, args: unknown[]): Opened {
    const path = form.assetPath;
    const layer = this.getViewLayer(form.layer);
    if (!layer) {
      this.logger.error(`GameUIManager: Failed to load UI '${form.layer}' - layer not found.`);
      return Promise.resolve(undefined);
    }
    // It keeps input from what lies below already while the view loads.
    const modal = this.takeModal(form);
    const loading: Loading = { args, opened: Promise.resolve(undefined) };
    this.loadingViews.set(path, loading);
    this.showingViews.set(path, form);
    const sinceClick = Date.now() - Button.clickedAt;
    // The view is opened as soon as it is there: in between nobody can close or destroy it.
    loading.opened = this.loadPrefab(form).then(prefab => {
      this.loadingViews.delete(path);
      if (!this.isValid) return undefined;
      this.clickedAt = Math.max(this.clickedAt, Date.now() - sinceClick);
      const view = this.addView(form, prefab, layer);
      if (view) return this.open(form, view, modal, loading.args);
      this.showingViews.delete(path);
      ModalManager.Instance.hide(modal);
      const isWanted = !this.readyCloseViews.delete(path);
      // The menus' layer is hidden while the game starts, which says by itself what it lacks.
      if (isWanted && !prefab && layer.visible && form !== ViewForms.SystemConfirmPopupView) tellPageLost();
      return undefined;
    });
    return loading.opened;
  }

  private addView(form: ViewForm, prefab: Prefab | undefined, layer: Node): BaseUIComponent | undefined {
    const path = form.assetPath;
    const node = prefab && this.instantiate(prefab);
    const view = node?.getComponent(BaseUIComponent);
    if (!prefab || !node || !view) {
      const [what, part] = prefab ? [form.name, 'BaseUIComponent'] : [path, 'prefab'];
      this.logger.error(`GameUIManager: Failed to load UI '${what}' - ${part} not found.`);
      node?.destroy();
      if (prefab) this.releaseAsset(prefab);
      return undefined;
    }
    node.name = form.name;
    view.manager = this;
    this.loadedPrefabs.set(path, prefab);
    this.views.set(path, view);
    layer.add(node, placeOf(form));
    return view;
  }
  private instantiate(prefab: Prefab): Node | undefined {
    try {
      return prefab.instantiate();
    } catch (error) {
      director.report(error);
      return undefined;
    }
  }
  private async loadPrefab({ assetPath, keepPrefab }: ViewForm): Promise<Prefab | undefined> {
    try {
      return await (keepPrefab ? services.ResManager.loadAssetByPath<Prefab>(assetPath) : this.loadAssetByPath<Prefab>(assetPath));
    } catch (error) {
      this.logger.error(error);
      return undefined;
    }
  }

  private open(form: ViewForm, view: BaseUIComponent, modal: Node | null, args: unknown[]): BaseUIComponent {
    if (modal) putUnder(modal, view.node);
    this.showingViews.set(form.assetPath, form);
    view.onUIOpen(form, modal, ...args).catch(director.report);
    if (form.isFullScreen) this.fullScreen.add(view);
    if (form.isFullScreen || form.layer === ViewLayer.Transition) backend.openPage();
    EventManager.Instance.emit(EventEnum.UI_OPEN, form);
    if (this.readyCloseViews.delete(form.assetPath)) void this.closeView(form);
    return view;
  }
  private takeModal(form: ViewForm): Node | null {
    return form.isModal ? ModalManager.Instance.show(form.layer) : null;
  }

  // --- close

  /** Settles when the view is gone. */
  async closeView(form: Wanted): Promise<void> {
    if (!form || !this.isViewShowing(form)) return;
    const path = form.assetPath;
    if (this.loadingViews.has(path)) this.readyCloseViews.add(path);
    this.showingViews.delete(path);
    const view = this.liveView(path);
    if (!view) return;
    ConsoleEx.colorfulLog('closeView', form.name);
    const closing: Closing = { form, view };
    this.closingViews.set(path, closing);
    try {
      await view.onUIClose();
    } catch (error) {
      // The view goes all the same: its background would block the screen for good.
      director.report(error);
    }
    this.finishClosing(closing);
  }

  private finishClosing(closing: Closing | undefined): void {
    if (!closing) return;
    const { form, view } = closing;
    if (this.closingViews.get(form.assetPath) !== closing) return;
    this.closingViews.delete(form.assetPath);
    if (form.isFullScreen) this.fullScreen.remove(view);
    returnModal(view);
    if (form.destroyOnHide) this.destroyView(form);
    else if (view.isValid) {
      view.stopAnimation();
      view.node.active = false;
    }
    EventManager.Instance.emit(EventEnum.UI_CLOSE, form);
    if (!this.hasShowingView()) this.onUIViewAllClose();
  }
  onUIViewAllClose(): void {
    EventManager.Instance.emit(EventEnum.UI_ALL_CLOSE);
  }

  /** From the top down, one after the other. */
  async closeAllView(layer: ViewLayer): Promise<void> {
    for (const { name } of [...this.getLayerChildren(layer)].reverse())
      if (Object.hasOwn(ViewForms, name) && !this.excludeArr.includes(name)) await this.closeView(ViewForms[name as ViewFormName]);
  }

  destroyView(form: ViewForm): void {
    const path = form.assetPath;
    if (this.isViewShowing(form)) {
      this.logger.error(`View[${form.name}] is showing, cannot destroy.`);
      return;
    }
    this.finishClosing(this.closingViews.get(path));
    const view = this.views.get(path);
    if (!view) return;
    if (view.isValid) view.onUIDestroy();
    this.forget(path);
    view.node.destroy();
  }
  private forget(path: string): void {
    this.views.delete(path);
    const prefab = this.loadedPrefabs.get(path);
    this.loadedPrefabs.delete(path);
    // One that is kept was never counted here.
    if (prefab) this.releaseAsset(prefab);
    if (!this.hasShowingView()) setTimeout(() => MemoryUtility.tryReleaseMemory(), 0);
  }
  /** Somebody may have destroyed the view's node, or one above it. */
  private liveView(path: string): BaseUIComponent | undefined {
    const view = this.views.get(path);
    if (!view || view.isValid) return view;
    this.forget(path);
    return undefined;
  }

  /** What the open views and their shown pages know of the server may be old. */
  async askAgain(): Promise<void> {
    const parts = [...this.showingViews.keys()].flatMap(path => this.liveView(path)?.node.getComponentsInChildren(BaseComponent) ?? []);
    const ask = async (part: BaseComponent): Promise<void> => void (await part.ask());
    await Promise.all(parts.filter(part => part.isRunning).map(part => ask(part).catch(director.report)));
  }

  // --- ask

  /** Also while it loads. */
  isViewShowing(form: Wanted): boolean {
    return !!form && this.showingViews.has(form.assetPath);
  }
  /** Whether anything is open but what always is, and the one that is passed over. */
  hasShowingView(passedOver?: ViewForm): boolean {
    for (const form of this.showingViews.values()) if (form !== passedOver && !restingLayers.includes(form.layer)) return true;
    return false;
  }
  hasAnyPopupViewShowing(): boolean {
    const names = new Set<string>([...this.showingViews.values()].map(form => form.name));
    const children = this.getLayerChildren(ViewLayer.Popup);
    if (!children.length) return false;
    if (children.some(child => !isPassedOver(child) && names.has(child.name))) return true;
    return Object.values(ViewForms).some(form => form.layer === ViewLayer.Popup && this.loadingViews.has(form.assetPath));
  }
  /** The top bar and modal backgrounds don't count. */
  isTopOnLayer(layer: ViewLayer, name: string): boolean {
    const top = [...this.getLayerChildren(layer)].reverse().find(child => !isPassedOver(child));
    return top?.name === name;
  }
  /** The view, open or not. */
  getUIComponent(form: Wanted): BaseUIComponent | undefined {
    return form ? this.views.get(form.assetPath) : undefined;
  }
  getShowingView(form: Wanted): BaseUIComponent | undefined {
    return this.getUIComponent(form);
  }
  getPrefab(assetPath: string): Prefab | undefined {
    return this.loadedPrefabs.get(assetPath);
  }

  /** Pages without the top bar lie over it. */
  isTopBarInSight(): boolean {
    const bar = this.liveView(ViewForms.TopView.assetPath)?.node;
    const page = this.fullScreen.last;
    if (!bar || !this.isViewShowing(ViewForms.TopView)) return false;
    if (!page) return true;
    return bar.parent === page.parent ? bar.siblingIndex > page.siblingIndex : bar.parent!.siblingIndex > page.parent!.siblingIndex;
  }

  // --- layers

  getViewLayer(layer: ViewLayer): Node | undefined {
    return this.viewLayerMap.get(layer);
  }
  getLayerChildren(layer: ViewLayer): readonly Node[] {
    return this.getViewLayer(layer)?.children ?? [];
  }
  getLayerChildrenCount(layer: ViewLayer): number {
    return this.getLayerChildren(layer).length;
  }
  /** On top of that layer. */
  setViewLayer(form: Wanted, layer: ViewLayer): void {
    const node = form && this.liveView(form.assetPath)?.node;
    const target = this.getViewLayer(layer);
    if (!node || !target) return;
    if (node.parent === target) node.siblingIndex = -1;
    else target.add(node);
  }
  private onSetViewLayerHandle({ viewForms, viewLayer }: { viewForms: Wanted; viewLayer: ViewLayer }): void {
    // Once lifted the top bar stays where it is: the next window that wants it lifts it above itself.
    if (viewForms && viewForms === ViewForms.TopView && viewLayer === viewForms.layer) return;
    this.setViewLayer(viewForms, viewLayer);
  }

  setFullScreenUI(on: boolean): void {
    this.fullScreen.switchTo(on);
  }
  setFullScreenView(view: BaseUIComponent, from = 0): void {
    showFrom(view.node, from);
  }
}
nameClass('GameUIManager', GameUIManager);

/** On top unless the form says otherwise. */
const placeOf = ({ sibling = -1 }: ViewForm): number => (sibling >= 0 ? sibling : Number.POSITIVE_INFINITY);
const isPassedOver = ({ name }: Node): boolean => name === 'TopView' || name === 'Modal';

/** The view forgets it: by its next opening another view may have it. */
function returnModal(view: BaseUIComponent): void {
  ModalManager.Instance.hide(view.getModalNode());
  view.initModal(null);
}

/** Right under the view, with nothing in between. */
function putUnder(modal: Node, view: Node): void {
  const at = view.siblingIndex;
  modal.siblingIndex = modal.siblingIndex < at ? at - 1 : at;
}

provide('GameUIManager', () => GameUIManager.Instance);
provide('ViewForms', () => ViewForms);
