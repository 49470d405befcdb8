import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ConstMenuIconView } from './ConstMenuIconView';

/** Placeholder for a camping feature. A tap shows a "coming soon" toast. */
export class CampingMenuIconView extends ConstMenuIconView {
  txt?: Part<Label>;

  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
  }
}
