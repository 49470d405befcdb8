/*
 * Shows the running fight: it hands the stored fight and the level's texts to the inherited battle
 * display, adds the enemy's attributes, and asks before the player leaves. It shares its mode
 * object with the map's manager.
 */
import type { Part } from '#engine/parts';
import { languages } from '#framework/text/languages';
import { BossBattleView } from '#modes/boss/BossBattleView';
import type { EnemyAttrs } from '#modes/lobby/EnemyAttrs';
import { askPlayer } from '#ui/helpers/askPlayer';
import { dragonNestMode } from './DragonNestMapManager';
import { DragonNestModule } from './DragonNestModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonNestBattleMainView: DragonNestBattleMainView;
  }
}

export class DragonNestBattleMainView extends BossBattleView {
  enemyAttrs!: Part<EnemyAttrs>;
  protected readonly mode = dragonNestMode;

  override onShow(): void {
    const data = DragonNestModule.Instance.Data;
    const level = data.currentLevelData;
    this.showBattle(data.getCurrentBattleData(), {
      name: level.getDungeonTypeName(),
      difficulty: level.getDifficultyName(),
      isEndless: level.isEndlessLevel(),
    });
    this.enemyAttrs.show(level.enemyAttrData);
  }

  /**
   * Resolves to true only for 'ok'; any other answer to the question gives false.
   */
  protected async confirmExit(): Promise<boolean> {
    return (await askPlayer({ richContent: languages.dragon_nest_leave_desc, isMask: true })) === 'ok';
  }
}
