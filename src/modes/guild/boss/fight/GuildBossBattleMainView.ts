/*
 * Shows the running guild boss fight and asks before the player leaves it. The battle and level
 * come from the guild boss module's data, and the base view does the drawing.
 */
import { languages } from '#framework/text/languages';
import { BossBattleView } from '#modes/boss/BossBattleView';
import { askPlayer } from '#ui/helpers/askPlayer';
import { GuildBossModule } from '../GuildBossModule';
import { guildBossMode } from './GuildBossMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossBattleMainView: GuildBossBattleMainView;
  }
}

export class GuildBossBattleMainView extends BossBattleView {
  protected readonly mode = guildBossMode;

  override onShow(): void {
    // Damage dealt before this fight is passed separately: with TotalHp 1000 and RemainingHp 400,
    // priorDamage is 600.
    const { CurrentBattleData, CurrentLevelData: level, TotalHp, RemainingHp } = GuildBossModule.Instance.Data;
    this.showBattle(CurrentBattleData, {
      name: level.getBossName(),
      difficulty: level.getDifficultyStr(),
      priorDamage: TotalHp - RemainingHp,
    });
  }

  /**
   * Leaving is the cancel button and continuing is the OK button, so any answer other than
   * 'cancel' keeps the player in the fight.
   */
  protected async confirmExit(): Promise<boolean> {
    const question = { content: languages.guild_boss_exit_desc, okTxt: languages.dungeon_continue, cancelTxt: languages.guild_boss_exit };
    return (await askPlayer(question)) === 'cancel';
  }
}
