import { findService, services } from '#framework/services';
import { languages } from '#framework/text/languages';

/**
 * Asks the player to restart when a page's script doesn't come. It got lost on a bad line, or went with a new version on the web server,
 * which only a restart brings. However many pages fail, this asks once.
 */
export function tellPageLost(): void {
  void findService('GameViewCtrl')?.showSystemConfirmPopup({
    content: languages.common_page_lost,
    okTxt: languages.common_restart,
    callback: () => services.PlatformUtility.restartGame(),
  });
}
