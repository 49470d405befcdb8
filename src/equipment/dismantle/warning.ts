import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export const isValuable = (quality: pb.PROP_QUALITY): boolean => quality >= pb.PROP_QUALITY.PROP_QUALITY_PURPLE;

/** Asks the player before it calls back. Without a warning it calls back at once. */
export function askFirst(warning: string | false, callback: () => void): void {
  if (!warning) {
    callback();
    return;
  }
  const { common_tip: title, common_confirm: okTxt, common_cancel: cancelTxt } = languages;
  void GameViewCtrl.Instance.showConfirmPopup({ title, content: warning, okTxt, cancelTxt, isMask: true, callback });
}
