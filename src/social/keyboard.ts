import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';

/**
 * Takes over the text of a platform's own keyboard, which comes only after the editing has ended. Other platforms answer at once, without a
 * text.
 */
export function takeKeyboardText(box: EditBox, onComplete?: () => void): void {
  box.node.on(EditEvent.Ended, () =>
    PlatformUtility.onKeyboardComplete(result => {
      if (result?.value && box.isValid) box.string = result.value;
      onComplete?.();
    }),
  );
}
