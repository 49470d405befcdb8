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
  /** The profile of currencies that the bar shows. */
  currency?: string;
  hideMenu?: boolean;
  /** The bar's own buttons stay as they are. */
  keepButtons?: boolean;
}
interface Holder extends TopBarOptions {
  readonly owner: Component;
}

/** The last one has the bar. */
const holders: Holder[] = [];

/**
 * Puts the top bar above the owner's view, its buttons off, until that leaves the screen or the returned function is called. Then the
 * view that had the bar before gets it back as it was. Called again, it changes what the owner asked for.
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

/** Right over the view that holds the node: a question that is open above that view stays above the bar. */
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

/** A change of map makes the bar anew. */
function onViewOpened(form: ViewForm): void {
  if (form === ViewForms.TopView) apply();
}
