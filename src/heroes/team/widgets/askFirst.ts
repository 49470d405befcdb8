import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Asks the player to confirm, and calls `callback` after a yes. `richContent` may have markup. A tap outside the window counts as no. */
export function askFirst(title: string, richContent: string, callback: () => void): void {
  const okTxt = languages.common_confirm;
  const cancelTxt = languages.common_cancel;
  void GameViewCtrl.Instance.showConfirmPopup({ title, richContent, okTxt, cancelTxt, clickEmptyEnabled: true, callback });
}
