import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ConstMenuIconView } from './ConstMenuIconView';

/** The game has no camping: a tap says so. */
export class CampingMenuIconView extends ConstMenuIconView {
  txt?: Part<Label>;

  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
  }
}
