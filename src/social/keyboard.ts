import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';

/**
 * Copies the text from a platform's own keyboard, which reports it only after the editing has ended. Other platforms call back immediately,
 * without a text.
 */
export function copyKeyboardText(box: EditBox, onComplete?: () => void): void {
  box.node.on(EditEvent.Ended, () =>
    PlatformUtility.onKeyboardComplete(result => {
      if (result?.value && box.isValid) box.string = result.value;
      onComplete?.();
    }),
  );
}
