import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

/** Sets which currencies the top bar shows. Views call `resetCurrency` when they close. */
export class TopViewCurrencyManager extends Singleton<TopViewCurrencyManager>() {
  /** Name of the profile that is shown now. */
  lastCurrencyName: string | null = null;

  /** Shows a profile of `TOP_CURRENCY`. An unknown name shows none. */
  showCurrency(name: string): void {
    EventManager.Instance.emit(EventEnum.UI_CURRENCY_CHANGED, name);
    this.lastCurrencyName = name;
  }
  /** Shows the default profile, or the given one. */
  resetCurrency(name: string | null = null): void {
    this.showCurrency(name || 'Default');
  }
}
