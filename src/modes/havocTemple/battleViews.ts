/*
 * Shows the fight while it goes on and its result afterwards, all from the module's shared battle
 * record. The main display draws everything once, then redraws the counts when the map manager
 * reports a kill, and the time on every tick of the game's clock. The win view opens after the
 * server has accepted the result, while the lose view sends the report itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { formatTimeToHMS } from '#framework/text/utilsTexts';
import type { Rewards } from '#items/rewards/RewardManager';
import type { EnemyAttrs } from '#modes/lobby/EnemyAttrs';
import { currentRun } from '#modes/lobby/run/RunMapManager';
import { RunLoseView, RunWinView } from '#modes/lobby/run/resultViews';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { HavocTempleMapManager } from './HavocTempleMapManager';
import { HavocTempleModule } from './HavocTempleModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTempleBattleMainView: HavocTempleBattleMainView;
    HavocTempleBattleWinView: HavocTempleBattleWinView;
    HavocTempleBattleLoseView: HavocTempleBattleLoseView;
  }
}

/**
 * Stands still once the fight is finished, so the win view shows the same duration that was
 * reported.
 */
const passTime = (): string => formatTimeToHMS(HavocTempleModule.Instance.Data.currentBattleData.getBattlePassTime());

/** The display over the temple's map: the level, the kills, and the time that the fight has taken. */
export class HavocTempleBattleMainView extends BaseUIComponent {
  levelName!: Part<Label>;
  levelDesc!: Part<Label>;
  monsterNode!: Part<Node>;
  monsterCount!: Part<Label>;
  bossNode!: Part<Node>;
  bossCount!: Part<Label>;
  timeText!: Part<Label>;
  enemyAttrs!: Part<EnemyAttrs>;
  btnExit!: Part<BaseButton>;

  /**
   * Can be kept in a field because the record is reused for every fight, not replaced.
   */
  private readonly battle = HavocTempleModule.Instance.Data.currentBattleData;

  override onLoad(): void {
    // Without a running temple map, the press does nothing.
    this.btnExit.addClick(onePress(() => currentRun(HavocTempleMapManager)?.offerExit(languages.havoc_temple_leave_desc)));
  }

  override onShow(): void {
    const { battle } = this;
    this.levelName.string = languages.havoc_temple_difficulty_name + battle.getCurrentLevelIndex();
    this.levelDesc.string = languages.havoc_temple_pass_desc;
    // A level without ordinary monsters, or without bosses, hides that counter instead of showing
    // 0/0.
    this.monsterNode.active = battle.monsterTotalCount > 0;
    this.bossNode.active = battle.bossTotalCount > 0;
    this.enemyAttrs.show(battle.currentLevelData?.enemyAttrData);
    // Drawn once by hand, since the events below only tell of later changes.
    this.showCounts();
    this.showTime();
    this.addEvent(EventEnum.HAVOC_TEMPLE_UI_DATA_CHANGED, this.showCounts);
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.showTime);
  }

  override onClose(): void {
    this.offEvent();
  }

  private showCounts(): void {
    const { battle } = this;
    // Killed out of total, for example 3/12.
    this.monsterCount.string = `${battle.currentStruckMonsterCount}/${battle.monsterTotalCount}`;
    this.bossCount.string = `${battle.currentStruckBossCount}/${battle.bossTotalCount}`;
  }

  private showTime(): void {
    // Gives the text for zero seconds until the fight's start time is set.
    this.timeText.string = passTime();
  }
}

export class HavocTempleBattleWinView extends RunWinView {
  override onShow(rewards: Rewards): void {
    void this.showWin(languages.havoc_temple_pass_time, passTime(), rewards);
  }
}

export class HavocTempleBattleLoseView extends RunLoseView {
  override onShow(): void {
    // Opening this view is what reports the loss. The call comes first and sets the end time at
    // once, while the reply is not awaited.
    currentRun(HavocTempleMapManager)?.completeHavocTemple();
    void this.showLoss();
  }
}
