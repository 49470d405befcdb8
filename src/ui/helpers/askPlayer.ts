import type { ConfirmOptions } from '../popups/ConfirmPopupView';
import { GameViewCtrl } from '../views/GameViewCtrl';

export type Choice = 'ok' | 'cancel' | 'none';

/** Shows a confirm pop-up and resolves to the player's choice: "none" if the pop-up is closed without a choice, or can't open. */
export function askPlayer(options: ConfirmOptions): Promise<Choice> {
  return new Promise(resolve => {
    const none = (): void => resolve('none');
    const answers = { callback: () => resolve('ok'), cancelCallback: () => resolve('cancel'), clickEmptyCallback: none, destroyCall: none };
    void GameViewCtrl.Instance.showConfirmPopup({ ...options, ...answers }).then(view => view ?? none());
  });
}
