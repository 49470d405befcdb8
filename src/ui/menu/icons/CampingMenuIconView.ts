import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ConstMenuIconView } from './ConstMenuIconView';

/** The entry for camping, which the game doesn't have: a tap says that it comes later. */
export class CampingMenuIconView extends ConstMenuIconView {
  txt?: Part<Label>;

  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
  }
}
