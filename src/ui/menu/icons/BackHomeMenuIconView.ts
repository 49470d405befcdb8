import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ConstMenuIconView } from './ConstMenuIconView';

/** Stand-in until there is a city to go home to: only its words change. */
export class BackHomeMenuIconView extends ConstMenuIconView {
  txt!: Part<Label>;

  IsCallBack(isAway: boolean): void {
    this.txt.string = isAway ? '回城' : '出城';
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
  }
}
