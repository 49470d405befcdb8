import type { ConfirmOptions } from '../popups/ConfirmPopupView';
import { GameViewCtrl } from '../views/GameViewCtrl';

export type Choice = 'ok' | 'cancel' | 'none';

/** Asks the player with the confirm pop-up. It always answers: with "none" when the pop-up goes in any other way, or can't open. */
export function askPlayer(options: ConfirmOptions): Promise<Choice> {
  return new Promise(resolve => {
    const none = (): void => resolve('none');
    const answers = { callback: () => resolve('ok'), cancelCallback: () => resolve('cancel'), clickEmptyCallback: none, destroyCall: none };
    void GameViewCtrl.Instance.showConfirmPopup({ ...options, ...answers }).then(view => view ?? none());
  });
}
