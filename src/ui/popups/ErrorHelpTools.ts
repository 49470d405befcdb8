import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { APP_ENV } from '#settings/APP_ENV';
import { RUNTIME_ENV } from '#settings/runtime';
import { GameViewCtrl } from '../views/GameViewCtrl';

const logger = new Logger('ErrorHelpTools');

/** Mistakes in the content, for developers and testers. */
export class ErrorHelpTools extends Singleton<ErrorHelpTools>() {
  /** It goes by what the build was made for, not by the environment chosen since: players never see it. */
  showToast(text: string): void {
    if (RUNTIME_ENV === APP_ENV.RELEASE) return;
    void GameViewCtrl.Instance.showToast(text);
    logger.error(text);
  }
}
