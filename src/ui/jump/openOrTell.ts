import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '../views/GameViewCtrl';

/** For taps: while the view that they ask for isn't built, the player is told so. */
export async function openOrTell(opening: Promise<unknown>): Promise<void> {
  if (!(await opening)) await GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
}
