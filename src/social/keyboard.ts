import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';

/**
 * Copies the text from a platform's own keyboard, which may report it only after the editing has ended. Otherwise `onComplete` is called
 * immediately.
 */
export function copyKeyboardText(box: EditBox, onComplete?: () => void): void {
  box.node.on(EditEvent.Ended, () => {
    const written = box.string;
    PlatformUtility.onKeyboardComplete(result => {
      // The game may have changed the text meanwhile, as after sending it.
      if (result?.value && box.isValid && box.string === written) box.string = result.value;
      onComplete?.();
    });
  });
}
