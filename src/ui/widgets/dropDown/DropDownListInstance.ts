import { Handle } from '#framework/async/Handle';
import { Singleton } from '#framework/base/Singleton';

/** Hears of every drop-down list that opens or closes. */
export class DropDownListInstance extends Singleton<DropDownListInstance>() {
  readonly onToggleDDLHandle = new Handle();
}
