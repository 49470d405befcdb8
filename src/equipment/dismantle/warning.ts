import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export const isValuable = (quality: pb.PROP_QUALITY): boolean => quality >= pb.PROP_QUALITY.PROP_QUALITY_PURPLE;

/** Shows a warning, and calls back when the player confirms it. Without a warning, calls back immediately. */
export function confirmWarning(warning: string | false, callback: () => void): void {
  if (!warning) {
    callback();
    return;
  }
  const { common_tip: title, common_confirm: okTxt, common_cancel: cancelTxt } = languages;
  void GameViewCtrl.Instance.showConfirmPopup({ title, content: warning, okTxt, cancelTxt, isMask: true, callback });
}
