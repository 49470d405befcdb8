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
import { timeSince } from '#framework/clock/timeSince';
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
import { giveTimeToRead, opensByItself } from './timeToRead';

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

type MaybeForm = ViewForm | null | undefined;
type Opened = Promise<BaseUIComponent | undefined>;

/** A view that is being loaded. If it is closed and shown again meanwhile, `args` are replaced. */
interface Loading {
  args: unknown[];
  opened: Opened;
}
/** A view whose closing animation is playing. */
interface Closing {
  readonly form: ViewForm;
  readonly view: BaseUIComponent;
}

const ignoredLayers: readonly ViewLayer[] = [ViewLayer.Menu, ViewLayer.Top, ViewLayer.Novice];

/** Opens, closes and destroys all views. The maps are keyed by prefab path. */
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

  /** All existing views, open or not. */
  readonly views = new Map<string, BaseUIComponent>();
  /** Forms of the views that are open or being loaded. */
  readonly showingViews = new Map<string, ViewForm>();
  /** Names of views that `closeAllView` doesn't close. */
  readonly excludeArr: readonly string[] = ['TopView'];

  /** Time (ms) of the click that opened the view loaded last, plus the loading time. */
  clickedAt = Number.NEGATIVE_INFINITY;

  private readonly viewLayerMap = new Map<ViewLayer, Node>();
  private readonly loadingViews = new Map<string, Loading>();
  private readonly loadedPrefabs = new Map<string, Prefab>();
  /** Paths of views that were closed while they were being loaded. */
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
    // Makes `finishClosing` do nothing for animations that are still playing.
    this.closingViews.clear();
    super.onDestroy();
  }

  override lateUpdate(): void {
    this.fullScreen.update();
  }

  // --- open

  /** Opens a view. Resolves to the view before its opening animation ends, or to undefined if it is already open or can't be loaded. */
  async showView(form: MaybeForm, ...args: unknown[]): Opened {
    if (!form) return undefined;
    const path = form.assetPath;
    const loading = this.loadingViews.get(path);
    if (loading && this.readyCloseViews.delete(path)) {
      // Closed while it was being loaded, and now shown again.
      this.showingViews.set(path, form);
      loading.args = args;
      return loading.opened;
    }
    if (this.isViewShowing(form) && !form.forceFreshWhenIsShowing) return undefined;
    if (loading) {
      await loading.opened;
      return this.showView(form, ...args);
    }
    // If the view is closing, the animation is skipped and the view opens anew.
    this.finishClosing(this.closingViews.get(path));

    ConsoleEx.colorfulLog('showView', form.name);
    const view = this.liveView(path);
    if (!view) return this.loadView(form, args);
    returnModal(view);
    const modal = this.takeModal(form);
    // Positioned before it is enabled, so that other views lifted by `onEnable` stay above it.
    view.node.siblingIndex = placeOf(form);
    view.node.active = true;
    view.node.visible = true;
    return this.open(form, view, modal, args, isUnexpected(form));
  }

  private loadView(form: ViewForm, args: unknown[]): Opened {
    const path = form.assetPath;
    const layer = this.getViewLayer(form.layer);
    if (!layer) {
      this.logger.error(`GameUIManager: Failed to load UI '${form.layer}' - layer not found.`);
      return Promise.resolve(undefined);
    }
    // The background is added first, so that it blocks input while the view is loading.
    const modal = this.takeModal(form);
    const loading: Loading = { args, opened: Promise.resolve(undefined) };
    this.loadingViews.set(path, loading);
    this.showingViews.set(path, form);
    const sinceClick = timeSince(Button.clickedAt);
    // Decided now, since the player may have stopped or clicked something else by the time the view is loaded.
    const needsTime = isUnexpected(form);
    // Opened in the same step in which it is created, so that no other code can close or destroy it in between.
    loading.opened = this.loadPrefab(form).then(prefab => {
      this.loadingViews.delete(path);
      if (!this.isValid) return undefined;
      if (sinceClick < timeSince(this.clickedAt)) this.clickedAt = Date.now() - sinceClick;
      const view = this.addView(form, prefab, layer);
      if (view) return this.open(form, view, modal, loading.args, needsTime);
      this.showingViews.delete(path);
      ModalManager.Instance.hide(modal);
      const isWanted = !this.readyCloseViews.delete(path);
      // No message while the game starts, when the menu layer is hidden: the launch reports missing files itself.
      if (isWanted && !prefab && layer.visible && form !== ViewForms.SystemConfirmPopupView) tellPageLost();
      return undefined;
    });
    return loading.opened;
  }

  /** Creates a view and adds it to its layer. Returns undefined if that fails. */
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

  /** Opens a loaded view. If it was closed while it was loading, it closes again at once. */
  private open(form: ViewForm, view: BaseUIComponent, modal: Node | null, args: unknown[], needsTime: boolean): BaseUIComponent {
    if (modal) putUnder(modal, view.node);
    this.showingViews.set(form.assetPath, form);
    view.onUIOpen(form, modal, ...args).catch(director.report);
    if (needsTime) giveTimeToRead(view);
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

  /** Closes a view. Resolves when it is gone. */
  async closeView(form: MaybeForm): Promise<void> {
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
      // Continues despite the error, since the view's background would block the screen permanently.
      director.report(error);
    }
    this.finishClosing(closing);
  }

  /** Removes a closed view from the screen. Does nothing if that has already happened. */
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

  /** Closes a layer's views one after the other, from top to bottom. */
  async closeAllView(layer: ViewLayer): Promise<void> {
    for (const { name } of [...this.getLayerChildren(layer)].reverse())
      if (Object.hasOwn(ViewForms, name) && !this.excludeArr.includes(name)) await this.closeView(ViewForms[name as ViewFormName]);
  }

  /** Destroys a view that isn't open. */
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
    // No effect for prefabs loaded with `keepPrefab`, which have no reference here.
    if (prefab) this.releaseAsset(prefab);
    if (!this.hasShowingView()) setTimeout(() => MemoryUtility.tryReleaseMemory(), 0);
  }
  /** The view if its node still exists. Other code may have destroyed it. */
  private liveView(path: string): BaseUIComponent | undefined {
    const view = this.views.get(path);
    if (!view || view.isValid) return view;
    this.forget(path);
    return undefined;
  }

  /** Calls `ask` on all open views and their visible components, since their data may be outdated. */
  async askAgain(): Promise<void> {
    const parts = [...this.showingViews.keys()].flatMap(path => this.liveView(path)?.node.getComponentsInChildren(BaseComponent) ?? []);
    const ask = async (part: BaseComponent): Promise<void> => void (await part.ask());
    await Promise.all(parts.filter(part => part.isRunning).map(part => ask(part).catch(director.report)));
  }

  // --- queries

  /** Whether the view is open or being loaded. */
  isViewShowing(form: MaybeForm): boolean {
    return !!form && this.showingViews.has(form.assetPath);
  }
  /** Whether any view is open. Ignores `ignoredForm` and the views on `ignoredLayers`. */
  hasShowingView(ignoredForm?: ViewForm): boolean {
    for (const form of this.showingViews.values()) if (form !== ignoredForm && !ignoredLayers.includes(form.layer)) return true;
    return false;
  }
  hasAnyPopupViewShowing(): boolean {
    const names = new Set<string>([...this.showingViews.values()].map(form => form.name));
    const children = this.getLayerChildren(ViewLayer.Popup);
    if (!children.length) return false;
    if (children.some(child => !isIgnored(child) && names.has(child.name))) return true;
    return Object.values(ViewForms).some(form => form.layer === ViewLayer.Popup && this.loadingViews.has(form.assetPath));
  }
  /** Whether the view is the topmost of its layer, ignoring the top bar and modal backgrounds. */
  isTopOnLayer(layer: ViewLayer, name: string): boolean {
    const top = [...this.getLayerChildren(layer)].reverse().find(child => !isIgnored(child));
    return top?.name === name;
  }
  /** The view, open or not. */
  getUIComponent(form: MaybeForm): BaseUIComponent | undefined {
    return form ? this.views.get(form.assetPath) : undefined;
  }
  /** The same as `getUIComponent`: the view may be closed. */
  getShowingView(form: MaybeForm): BaseUIComponent | undefined {
    return this.getUIComponent(form);
  }
  getPrefab(assetPath: string): Prefab | undefined {
    return this.loadedPrefabs.get(assetPath);
  }

  /** Whether the top bar is visible, and not covered by a full-screen view. */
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
  /** Moves a view to the top of a layer. */
  setViewLayer(form: MaybeForm, layer: ViewLayer): void {
    const node = form && this.liveView(form.assetPath)?.node;
    const target = this.getViewLayer(layer);
    if (!node || !target) return;
    if (node.parent === target) node.siblingIndex = -1;
    else target.add(node);
  }
  private onSetViewLayerHandle({ viewForms, viewLayer }: { viewForms: MaybeForm; viewLayer: ViewLayer }): void {
    // The lifted top bar stays on its layer. The next window moves it again.
    if (viewForms && viewForms === ViewForms.TopView && viewLayer === viewForms.layer) return;
    this.setViewLayer(viewForms, viewLayer);
  }

  /** Hides map and menu, as a full-screen view does, or shows them again. */
  setFullScreenUI(on: boolean): void {
    this.fullScreen.switchTo(on);
  }
  /** Shows the views on this view's layer from index `from` on, and hides those below. */
  setFullScreenView(view: BaseUIComponent, from = 0): void {
    showFrom(view.node, from);
  }
}
nameClass('GameUIManager', GameUIManager);

/** Index of a view within its layer. By default the view goes on top. */
const placeOf = ({ sibling = -1 }: ViewForm): number => (sibling >= 0 ? sibling : Number.POSITIVE_INFINITY);
const isIgnored = ({ name }: Node): boolean => name === 'TopView' || name === 'Modal';

/**
 * Whether a window or page opens under a thumb that steers. Leaves out lessons, which lead the player themselves, and the announcement of a
 * new feature, under which he may steer on.
 */
const isUnexpected = ({ name, layer, isModal, isFullScreen }: ViewForm): boolean =>
  (isModal || isFullScreen) &&
  layer !== ViewLayer.Novice &&
  name !== 'FeatureUnlockView' &&
  opensByItself() &&
  !services.NoviceModule.isPlayingNovice();

/** Returns a view's modal background to the pool. */
function returnModal(view: BaseUIComponent): void {
  ModalManager.Instance.hide(view.getModalNode());
  view.initModal(null);
}

/** Moves a background directly below its view. */
function putUnder(modal: Node, view: Node): void {
  const at = view.siblingIndex;
  modal.siblingIndex = modal.siblingIndex < at ? at - 1 : at;
}

provide('GameUIManager', () => GameUIManager.Instance);
provide('ViewForms', () => ViewForms);
