import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

/** Screens choose here which currencies the top bar shows, and put the former ones back when they close. The last call wins. */
export class TopViewCurrencyManager extends Singleton<TopViewCurrencyManager>() {
  lastCurrencyName: string | null = null;

  /** Names outside the table of profiles leave the places empty. */
  showCurrency(name: string): void {
    EventManager.Instance.emit(EventEnum.UI_CURRENCY_CHANGED, name);
    this.lastCurrencyName = name;
  }
  resetCurrency(name: string | null = null): void {
    this.showCurrency(name || 'Default');
  }
}
