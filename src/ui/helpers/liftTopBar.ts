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
  /** Currencies to show, as a key of `TOP_CURRENCY`. */
  currency?: string;
  hideMenu?: boolean;
  /** Keeps the bar's buttons enabled. */
  keepButtons?: boolean;
}
interface Holder extends TopBarOptions {
  readonly owner: Component;
}

/** Views that have lifted the top bar. The last one determines its position. */
const holders: Holder[] = [];

/**
 * Moves the top bar above the owner's view and disables its buttons. This ends when the owner is hidden or the returned function is called;
 * the previous view then gets the bar back. A second call with the same owner replaces its options.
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

/** Moves the bar directly above the view that contains the node. Confirm pop-ups above that view stay above the bar. */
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
  // The bus is null while a whole scene is being destroyed.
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

/** Lifts the bar again if it was recreated, for example by a change of map. */
function onViewOpened(form: ViewForm): void {
  if (form === ViewForms.TopView) apply();
}
