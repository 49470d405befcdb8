/*
 * Fills a popup with the effects of the failures possible at the grid's next level, as listed by
 * `getFailedResult`, and leaves the attempt itself to the callback of whoever opens it.
 */
import type { Part } from '#engine/parts';
import type { RichText } from '#engine/widgets/richText';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RefineItemData } from './RefineData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RefineConfirmPopup: RefineConfirmPopup;
  }
}

/** Warns what a failed refinement can do, and asks the player to confirm. */
export class RefineConfirmPopup extends BaseUIComponent {
  richText!: Part<RichText>;
  confirmBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;

  override onShow(grid: RefineItemData, onConfirm: () => void): void {
    this.richText.string = Formatter.formatText(languages.refine_confirm_popup_content, grid.NextRefineData.getFailedResult());
    this.cancelBtn.addClick(this.close, this);
    // The callback runs before the popup closes. Cancelling closes the popup without calling it.
    this.confirmBtn.addClick(() => {
      onConfirm();
      this.close();
    });
  }
}
