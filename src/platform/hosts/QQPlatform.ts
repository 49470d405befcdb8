import type { ProfileAnswer, UpdateManager } from './BasePlatform';
import { readProfile } from './hostProfile';
import { exitAnswers, MiniGamePlatform } from './MiniGamePlatform';

export class QQPlatform extends MiniGamePlatform {
  protected override readonly hostName = 'qq';

  /** The host can only end the game. */
  override restartMiniProgram(): void {
    this.exitMiniProgram(exitAnswers);
  }
  override getUpdateManager(): UpdateManager | undefined {
    return this.host?.getUpdateManager?.();
  }
  override getUserInfoAsync(mayAsk: boolean): Promise<ProfileAnswer> {
    return readProfile(this.host, mayAsk, { lang: 'zh_CN' });
  }
}
