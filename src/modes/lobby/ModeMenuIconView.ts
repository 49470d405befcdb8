/*
 * A subclass supplies only the module, and the button takes its red dot and the view it opens from
 * there.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { tell } from '#ui/helpers/tell';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { AnyEventModeModule } from './EventModeModule';

/** The menu's button for a timed mode. It works only in the town. */
export abstract class ModeMenuIconView extends ActivityMenuIconView {
  /**
   * Read in `onInit` and again at each press, so a subclass must be able to give it before the
   * button is set up.
   */
  protected abstract readonly module: AnyEventModeModule;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(this.module.mode.iconDot, this.redDotItemView);
  }

  override onBtnClicked(): void {
    if (TeamModule.Instance.getIsInTown()) this.module.open();
    else tell(languages.function_not_save);
  }
}
