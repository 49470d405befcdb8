import { Singleton } from '#framework/base/Singleton';
import { MultiSwitch } from './MultiSwitch';

/** Shared switches by name. They are created at their first use. */
export class MultiSwitchInstance extends Singleton<MultiSwitchInstance>() {
  private readonly _multiDic = new Map<string, MultiSwitch>();

  getMultiItem(name: string): MultiSwitch {
    let item = this._multiDic.get(name);
    if (!item) this._multiDic.set(name, (item = new MultiSwitch(name)));
    return item;
  }
}
