/*
 * Provides base views for a themed festival, which take their data from the shell that a subclass
 * supplies. Before the start, a click on the menu icon leads to the preview, whose card leads on
 * to the entrance through the shell's callbacks.
 */
import { BusinessView } from '#activities/business/BusinessView';
import type { EntranceList } from '#activities/collection/EntranceList';
import type { PreviewCard } from '#activities/collection/PreviewCard';
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { Part } from '#engine/parts';
import { GameTime } from '#framework/clock/GameTime';
import { languages } from '#framework/text/languages';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { ThemedShell } from './ThemedShell';

export abstract class ThemedEntranceView extends BaseUIComponent {
  protected abstract readonly shell: ThemedShell;
  list!: Part<EntranceList>;

  override onShow(): void {
    liftTopBar(this, { currency: this.shell.festival.currency, hideMenu: true });
    void this.list.show(this.shell.banners);
  }
}

export abstract class ThemedBusinessView extends BusinessView {
  protected abstract readonly shell: ThemedShell;

  override onShow(tabIndex = -1): void {
    this.open(this.shell.business, tabIndex);
  }
}

export abstract class ThemedPreviewView extends BaseUIComponent {
  protected abstract readonly shell: ThemedShell;
  card!: Part<PreviewCard>;
  private _closeCallback: (() => void) | undefined;

  override onShow(closeCallback?: () => void): void {
    // Each show replaces the callback, even with undefined, so one from an earlier show can't run
    // at the next close.
    this._closeCallback = closeCallback;
    this.card.show(this.shell.store, () => {
      // The entrance is requested before this view closes, so on this path the close callback runs
      // after that request.
      this.shell.showEntrance();
      this.close();
    });
  }
  override onClose(): void {
    this._closeCallback?.();
  }
}

export abstract class ThemedMenuIconView extends ActivityMenuIconView {
  protected abstract readonly shell: ThemedShell;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(this.shell.festival.dots.icon, this.redDotItemView);
  }
  override onBtnClicked(): void {
    const { store } = this.shell;
    const now = GameTime.getGameTime();
    // Both comparisons are strict: with a start of 100 and an end of 200, time 99 shows the
    // preview, 100 to 200 the entrance, and 201 the offline message. Without a store, the entrance
    // opens.
    if (store && now < store.starTime) this.shell.showPreview();
    else if (store && now > store.closeTime) tell(languages.common_activity_offline);
    else this.shell.showEntrance();
  }
}
