/*
 * Asks the player to confirm a change of server. The change and the game's restart start only from
 * the popup's callback.
 */
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export function askToChangeServer(): void {
  void GameViewCtrl.Instance.showConfirmPopup({
    title: languages.common_tip,
    content: languages.server_change_confirm,
    okTxt: languages.common_confirm,
    callback: () => services.ServerListModule.changeServerAndRestartGame(),
  });
}
