/*
 * Provides the temple's screens outside the fight: the menu icon, the preview and the lobby. The
 * first two only hand their module to a shared base class. The lobby's base class asks for a level
 * through `fetchLevel`, draws it through `showLevel` and `showRewards`, and takes its data and
 * team from `traits`. The arrows replace the shown level without fetching the whole state again.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { StorageKey } from '#framework/lists/StorageKey';
import { languages } from '#framework/text/languages';
import { EventLobby } from '#modes/lobby/EventLobby';
import type { LobbyTraits } from '#modes/lobby/ModeLobby';
import { ModeMenuIconView } from '#modes/lobby/ModeMenuIconView';
import { ModePreviewView } from '#modes/lobby/ModePreviewView';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { COLOR_FAE02A, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { HavocTempleLevelData } from './HavocTempleActivityData';
import { HavocTempleModule } from './HavocTempleModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTemplePlayMainView: HavocTemplePlayMainView;
  }
}

export class HavocTempleMenuIconView extends ModeMenuIconView {
  protected readonly module = HavocTempleModule.Instance;
}

export class HavocTemplePlayPreviewView extends ModePreviewView {
  protected readonly module = HavocTempleModule.Instance;
}

/** The temple's lobby. Arrows lead through the levels that are open. */
export class HavocTemplePlayMainView extends EventLobby<HavocTempleLevelData> {
  currentLevelIndexText!: Part<Label>;
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;

  protected readonly module = HavocTempleModule.Instance;
  /**
   * The entries below that read from the module are functions, so the base class gets the present
   * values even after the team or the fight has changed.
   */
  protected readonly traits: LobbyTraits = {
    mapType: pb.MAP_TYPE.MAP_TYPE_HAVOC_TEMPLE,
    teamTitle: languages.havoc_temple_select_team_tittle,
    powerTip: languages.havoc_temple_fight_power_tip,
    heroTipKey: StorageKey.HAVOC_TEMPLE_PLAY_HERO_TIP_DAY,
    power: () => this.module.Data.currentPowerValue,
    lineUp: () => this.module.Data.currentAttackHeroUnitIDs,
    saveLineUp: unitIDs => this.module.setHavocTempleHeroTeam(unitIDs),
    battle: () => this.module.Data.currentBattleData,
  };

  override onLoad(): void {
    super.onLoad();
    // Opening the lobby is enough to clear the dot for a new highest level, whether or not the
    // player goes to that level.
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_PLAY_MAX_LEVEL);
    // Both arrows share one wrapped handler, rather than one each.
    const turn = onePress((step: number) => this.turn(step));
    this.leftBtn.addClick(() => turn(-1));
    this.rightBtn.addClick(() => turn(1));
  }

  protected async fetchLevel(): Promise<HavocTempleLevelData | undefined> {
    const { Data } = this.module;
    // On undefined, the base class closes the lobby if the activity is over, and otherwise leaves
    // it as it is.
    if (!(await this.module.initHavocTempleActivityInfo())) return undefined;
    // Stays on the level shown before, but not above the highest open one. With level 3 shown, a
    // highest level of 5 keeps 3, while a highest level of 1 gives 1. On the first visit the data
    // chooses the level.
    return Data.getLevelDataWithIndex(Math.min(this.currentLevelData?.levelIndex ?? Data.getLobbyLevelIndex(), Data.maxLevelIndex));
  }

  private async turn(step: number): Promise<void> {
    const level = this.currentLevelData && (await this.module.getHavocTempleLevelData(this.currentLevelData.levelIndex + step));
    // The view may have been closed while the level was being fetched, so it is checked again
    // before drawing. A failed fetch leaves the old level in place.
    if (level && this.isValid) this.showLevel(level);
  }

  protected override showLevel(level: HavocTempleLevelData): void {
    super.showLevel(level);
    const { Data } = this.module;
    this.currentLevelIndexText.string = String(level.levelIndex);
    // The arrows keep `turn` within the open levels. With 4 open, level 1 has only the right
    // arrow, level 4 only the left, and level 2 both. After the activity's end both are gone.
    this.leftBtn.node.active = !Data.isComplete() && level.levelIndex > 1;
    this.rightBtn.node.active = !Data.isComplete() && level.levelIndex < Data.maxLevelIndex;
  }

  protected showRewards(level: HavocTempleLevelData): void {
    // A level not yet won gets the label and colour for first rewards. The loot itself comes from
    // the level's data, which is read again after a first win.
    const isCrossed = this.module.Data.isCrossedLevel(level.levelIndex);
    this.rewardBtnText.string = isCrossed ? languages.common_reward_name : languages.havoc_temple_first_name;
    this.rewardBtnText.colour = isCrossed ? WHITE_COLOR : COLOR_FAE02A;
    this.rewards.show(level.loots);
  }

  protected challenge(level: HavocTempleLevelData) {
    // Gives undefined if the server doesn't start the fight, and otherwise the shared battle
    // record, already filled.
    return this.module.challengeHavocTemple(level.levelIndex, level.bossTotalCount, level.monsterTotalCount);
  }
}
