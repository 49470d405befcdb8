import { exitAnswers } from './MiniGamePlatform';
import { MiniProgramPlatform } from './MiniProgramPlatform';

export class QQPlatform extends MiniProgramPlatform {
  protected override readonly hostName = 'qq';

  /** The host can only end the game. */
  override restartMiniProgram(): void {
    this.exitMiniProgram(exitAnswers);
  }
}
