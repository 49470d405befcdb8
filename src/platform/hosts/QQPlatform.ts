import { exitAnswers } from './MiniGamePlatform';
import { MiniProgramPlatform } from './MiniProgramPlatform';

export class QQPlatform extends MiniProgramPlatform {
  protected override readonly hostName = 'qq';

  /** QQ can't restart the game, only close it. */
  override restartMiniProgram(): void {
    this.exitMiniProgram(exitAnswers);
  }
}
