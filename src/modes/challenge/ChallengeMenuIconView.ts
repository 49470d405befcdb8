/*
 * Opens the challenge hub from its menu icon, passing on that call's result.
 */
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export class ChallengeMenuIconView extends ConstMenuIconView {
  override onBtnClicked(): unknown {
    return GameViewCtrl.Instance.showChallengeMainView();
  }
}
