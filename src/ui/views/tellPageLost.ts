import { findService, services } from '#framework/services';
import { languages } from '#framework/text/languages';

/**
 * Asks the player to restart if a page's script can't be loaded. Either the connection failed, or the web server has a new version, which
 * needs a restart. If several pages fail, only one message is shown.
 */
export function tellPageLost(): void {
  void findService('GameViewCtrl')?.showSystemConfirmPopup({
    content: languages.common_page_lost,
    okTxt: languages.common_restart,
    callback: () => services.PlatformUtility.restartGame(),
  });
}
