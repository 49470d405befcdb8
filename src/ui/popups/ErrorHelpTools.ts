import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { APP_ENV } from '#settings/APP_ENV';
import { RUNTIME_ENV } from '#settings/runtime';
import { GameViewCtrl } from '../views/GameViewCtrl';

const logger = new Logger('ErrorHelpTools');

/** Shows mistakes in the content to developers and testers. */
export class ErrorHelpTools extends Singleton<ErrorHelpTools>() {
  /** Does nothing in a build for players, whatever environment was chosen since. */
  showToast(text: string): void {
    if (RUNTIME_ENV === APP_ENV.RELEASE) return;
    void GameViewCtrl.Instance.showToast(text);
    logger.error(text);
  }
}
