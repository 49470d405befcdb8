import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { APP_ENV } from '#settings/APP_ENV';
import { RUNTIME_ENV } from '#settings/runtime';
import { GameViewCtrl } from '../views/GameViewCtrl';

const logger = new Logger('ErrorHelpTools');

/** Shows errors in the game's content to developers and testers. */
export class ErrorHelpTools extends Singleton<ErrorHelpTools>() {
  /** Shows and logs an error. Does nothing in release builds. */
  showToast(text: string): void {
    if (RUNTIME_ENV === APP_ENV.RELEASE) return;
    void GameViewCtrl.Instance.showToast(text);
    logger.error(text);
  }
}
