import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** An item's id and an amount, as in the tables' costs and loot. */
export interface Amount {
  readonly PropID: number;
  readonly Value: number;
}

export function tellMissing(name: string): void {
  void GameViewCtrl.Instance.showToast(Formatter.formatText(languages.common_tip_prop_not_enough, name));
}
