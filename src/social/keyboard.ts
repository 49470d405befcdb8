import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';

/** A host with a keyboard of its own tells the final text only after the editing has ended; the others answer at once, without one. */
export function takeKeyboardText(box: EditBox, onComplete?: () => void): void {
  box.node.on(EditEvent.Ended, () =>
    PlatformUtility.onKeyboardComplete(result => {
      if (result?.value && box.isValid) box.string = result.value;
      onComplete?.();
    }),
  );
}
