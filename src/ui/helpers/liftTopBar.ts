import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import { whileShown } from '#framework/base/whileShown';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { type ViewForm, ViewForms } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';
import { TopViewCurrencyManager } from '../topBar/TopViewCurrencyManager';
import { GameUIManager } from '../views/GameUIManager';

export interface TopBarOptions {
  /** The profile of currencies that the bar shows, a key of `TOP_CURRENCY`. */
  currency?: string;
  hideMenu?: boolean;
  /** Leaves the bar's own buttons on. */
  keepButtons?: boolean;
}
interface Holder extends TopBarOptions {
  readonly owner: Component;
}

/** The views that want the bar. The last one has it. */
const holders: Holder[] = [];

/**
 * Puts the top bar above the owner's view and switches its buttons off, until the view leaves the screen or the returned function is
 * called. Then the view that had the bar before gets it back as it was. A second call changes what the owner asked for.
 */
export function liftTopBar(owner: Component, options: TopBarOptions = {}): () => void {
  const holder: Holder = { ...options, owner };
  const replaced = holders.findIndex(other => other.owner === owner);
  if (holders.length === 0) EventManager.Instance.on(EventEnum.UI_OPEN, onViewOpened, holders);
  holders[replaced < 0 ? holders.length : replaced] = holder;
  apply();
  if (holder.hideMenu) EventManager.Instance.emit(EventEnum.HIDE_MENU_VIEW);
  return whileShown(owner, () => release(holder));
}

function apply(): void {
  const bus = EventManager.Instance;
  bus.emit(EventEnum.SET_VIEW_LAYER, { viewForms: ViewForms.TopView, viewLayer: ViewLayer.Popup });
  putBarOver(holders.at(-1)!.owner.node);
  if (holders.some(holder => !holder.keepButtons)) bus.emit(EventEnum.SET_TOPVIEW_PURCHASE_DISENABLE, true);
  const currency = holders.findLast(holder => holder.currency)?.currency;
  if (currency) TopViewCurrencyManager.Instance.showCurrency(currency);
}

/** Puts the bar right above the view that holds the node. A question that is open above that view stays above the bar. */
function putBarOver(node: Node): void {
  const bar = GameUIManager.Instance?.getUIComponent(ViewForms.TopView)?.node;
  let view: Node | null = node;
  while (view && view.parent !== bar?.parent) view = view.parent;
  if (bar && view) bar.siblingIndex = view.siblingIndex + 1;
}

function release(holder: Holder): void {
  const at = holders.indexOf(holder);
  if (at < 0) return;
  holders.splice(at, 1);
  // The bus is gone when a whole scene ends.
  const bus: EventManager | null = EventManager.Instance;
  if (!bus) return;
  if (holder.currency && !holders.some(other => other.currency)) TopViewCurrencyManager.Instance.resetCurrency();
  if (holders.length > 0) apply();
  else {
    bus.off(EventEnum.UI_OPEN, onViewOpened, holders);
    bus.emit(EventEnum.SET_VIEW_LAYER, { viewForms: ViewForms.TopView, viewLayer: ViewForms.TopView?.layer });
    bus.emit(EventEnum.SET_TOPVIEW_PURCHASE_DISENABLE, false);
  }
  if (holder.hideMenu && !holders.some(other => other.hideMenu)) bus.emit(EventEnum.SHOW_MENU_VIEW);
}

/** Lifts the bar again when it was made anew, as a change of map does. */
function onViewOpened(form: ViewForm): void {
  if (form === ViewForms.TopView) apply();
}
