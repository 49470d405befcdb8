/*
 * Shows both sides' health, the time left and the quit button while an arena fight runs. It holds
 * no fight state of its own: the numbers come from the events that `ArenaMapManager` emits and
 * from the module's `currentBattleData`. The start event must come first, since it reveals the
 * content and gives the bars their names and powers. Quitting goes back to the map manager as a
 * lost fight.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { formatterTime } from '#framework/text/utilsTexts';
import { GameMapManager } from '#map/GameMapManager';
import type { SideHealth } from '#modes/core/SideHealth';
import { PlayerModule } from '#player/PlayerModule';
import { askPlayer } from '#ui/helpers/askPlayer';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { ArenaBattleModule } from '../ArenaBattleModule';
import { ArenaMapManager } from './ArenaMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaBattleDetailView: ArenaBattleDetailView;
  }
}

/** The display over the fights of both arenas. */
export class ArenaBattleDetailView extends BaseUIComponent {
  /** Hidden while the map loads. */
  content!: Part<Node>;
  mineBattleItem!: Part<SideHealth>;
  otherBattleItem!: Part<SideHealth>;
  battleTime!: Part<Label>;
  quitBattleBtn!: Part<BaseButton>;

  override onLoad(): void {
    const barOf = (isOwnSide: boolean): SideHealth => (isOwnSide ? this.mineBattleItem : this.otherBattleItem);
    this.quitBattleBtn.addClick(onePress(() => this.onQuitBattleBtnClick()));
    this.addEvent(EventEnum.ARENA_START_PLAYING, this.startPlay);
    this.addEvent(EventEnum.ARENA_RECEIVE_BATTLE_CUT_DOWN, this.updateTime);
    this.addEvent(EventEnum.ARENA_RECEIVE_BATTLE_RESULT, (isOwnSide, hp, maxHp) => barOf(isOwnSide).refreshHp(hp, maxHp));
    // Empties the loser's bar: a win picks `barOf(false)`, the opponent's. After a timeout the
    // player's own bar drops to 0 although heroes may still be standing.
    this.addEvent(EventEnum.ARENA_BATTLE_FIGHT_COMPLETE, isWin => barOf(!isWin).refreshHp(0, 0));
  }

  private startPlay(): void {
    const battle = ArenaBattleModule.Instance.currentBattleData;
    this.content.active = true;
    if (!battle) return;
    this.mineBattleItem.init(PlayerModule.Instance.Data.Name, battle.currentMinePower);
    if (battle.currentTargetUserData) this.otherBattleItem.init(battle.currentTargetUserData.Name, battle.currentTargetPower);
    // Shows the full time at once; the first countdown event comes only after the fight has begun.
    this.updateTime();
  }

  private updateTime(): void {
    this.battleTime.string = formatterTime(ArenaBattleModule.Instance.currentBattleData?.currentLeaveBattleTime ?? 0);
  }

  private async onQuitBattleBtnClick(): Promise<void> {
    const map = GameMapManager.Instance.CurMapManager;
    // While a result is being reported or is already accepted, the button does nothing.
    if (!(map instanceof ArenaMapManager) || !map.mayQuit) return;
    const isPeak = ArenaBattleModule.Instance.currentModule?.Data.isPeak;
    const content = isPeak ? languages.peak_arena_quait_battle_tip : languages.arena_quait_battle_tip;
    const texts = { title: languages.common_tip, content, okTxt: languages.common_confirm, cancelTxt: languages.common_cancel };
    // The fight may end while the question is open. `battleEnd` therefore checks the phase again,
    // and a result that is already fixed stays as it is, even though false is passed here.
    if ((await askPlayer({ ...texts, isMask: true })) === 'ok') await map.battleEnd(false);
  }
}
