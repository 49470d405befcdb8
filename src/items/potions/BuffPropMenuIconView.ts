/*
 * Opens the list of active buffs on a click, or shows a toast if there are none, judged by the
 * module's data at that moment.
 */
import { languages } from '#framework/text/languages';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { BuffPropModule } from './BuffPropModule';

export class BuffPropMenuIconView extends ConstMenuIconView {
  override onBtnClicked(): unknown {
    const views = GameViewCtrl.Instance;
    return BuffPropModule.Instance.Data.getItemDatas().length
      ? views.showBuffPropDetailView()
      : views.showToast(languages.buff_prop_empty_tip);
  }
}
