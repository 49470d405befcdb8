import { Handle } from '#framework/async/Handle';
import { Singleton } from '#framework/base/Singleton';

/** Event hub for the opening and closing of drop-down lists. */
export class DropDownListInstance extends Singleton<DropDownListInstance>() {
  readonly onToggleDDLHandle = new Handle();
}
