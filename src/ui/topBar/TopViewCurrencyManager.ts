import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

/** Chooses which currencies the top bar shows. Screens put the former ones back when they close. The last call wins. */
export class TopViewCurrencyManager extends Singleton<TopViewCurrencyManager>() {
  lastCurrencyName: string | null = null;

  /** Shows a profile of currencies. A name that `TOP_CURRENCY` doesn't have leaves the places empty. */
  showCurrency(name: string): void {
    EventManager.Instance.emit(EventEnum.UI_CURRENCY_CHANGED, name);
    this.lastCurrencyName = name;
  }
  resetCurrency(name: string | null = null): void {
    this.showCurrency(name || 'Default');
  }
}
