import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** An amount of an item: an entry of costs or of loot. */
export interface Amount {
  readonly PropID: number;
  readonly Value: number;
}

export function tellLack(name: string): void {
  void GameViewCtrl.Instance.showToast(Formatter.formatText(languages.common_tip_prop_not_enough, name));
}
