/*
 * Connects the battlefield to the menu icon, the preview and the lobby that game modes share.
 * Nothing here calls the lobby's hooks, so their order is up to the base classes. The hooks take
 * the level as a parameter, while line-up, rank and best score are read from the module's shared
 * data. Loading, saving the line-up and starting the fight also go through the module.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { rankText } from '#modes/boss/seasonTime';
import { EventLobby } from '#modes/lobby/EventLobby';
import type { LobbyTraits } from '#modes/lobby/ModeLobby';
import { ModeMenuIconView } from '#modes/lobby/ModeMenuIconView';
import { ModePreviewView } from '#modes/lobby/ModePreviewView';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { ThreeKingDomsLevelData } from './ThreeKingDomsLevelData';
import { ThreeKingDomsModule } from './ThreeKingDomsModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ThreeKingDomsPlayMainView: ThreeKingDomsPlayMainView;
  }
}

/**
 * `onLoad` binds this dot and `mayFight` clears it, so both must use the same type.
 */
const PLAY_DOT = RedDotEnum.RED_DOT_TYPE_THREE_KINGDOMS;

export class ThreeKingdomsMenuIconView extends ModeMenuIconView {
  protected readonly module = ThreeKingDomsModule.Instance;
}

export class ThreeKingDomsPlayPreviewView extends ModePreviewView {
  protected readonly module = ThreeKingDomsModule.Instance;
}

/** The battlefield's lobby: the level that is fought next, its score, and the player's rank. */
export class ThreeKingDomsPlayMainView extends EventLobby<ThreeKingDomsLevelData> {
  currentLevelIndexText!: Part<Label>;
  currentLevelScoreTitle!: Part<Label>;
  /** Holds the score and the line-up's bonus. */
  scoreNode!: Part<Node>;
  currentLevelScoreText!: Part<Label>;
  currentAddRateScoreText!: Part<Label>;
  currentHistoryScoreText!: Part<Label>;
  currentRankText!: Part<Label>;
  fightRedDotItem!: Part<RedDotItemView>;
  multGiftBtn!: Part<BaseButton>;
  testTagNode!: Part<Node>;

  protected readonly module = ThreeKingDomsModule.Instance;
  protected readonly traits: LobbyTraits = {
    mapType: pb.MAP_TYPE.MAP_TYPE_THREE_KING_DOMS,
    teamTitle: languages.three_kingdoms_select_team_tittle,
    powerTip: languages.three_kingdoms_fight_power_tip,
    heroTipKey: StorageKey.THREE_KING_DOMS_PLAY_HERO_TIP_DAY,
    // These are functions so that each call reads the module's present data. Plain values would be
    // fixed when the view is created, before its `fetchLevel` has run.
    power: () => this.module.Data.currentPowerValue,
    lineUp: () => this.module.Data.currentAttackHeroUnitIDs,
    saveLineUp: unitIDs => this.module.setThreeKingdomsTeam(unitIDs),
    battle: () => this.module.Data.currentBattleData,
  };

  override onLoad(): void {
    super.onLoad();
    const { Data } = this.module;
    // Decided once, on loading: with `isComplete` true, the fight button gets no dot.
    if (!Data.isComplete()) RedDotModule.Instance.bindingWithRedDotItemView(PLAY_DOT, this.fightRedDotItem);
    this.testTagNode.active = Data.testTag !== 0;
    // Both conditions must hold for the button to appear.
    this.multGiftBtn.node.active = !services.MultiPackageModule.Data.isEnd && !PlayerUtils.isJumpPayClose();
    this.multGiftBtn.addClick(() => GameUIManager.Instance.showView(ViewForms.MultiPackageView));
  }

  /**
   * Gives undefined if the module's call doesn't succeed. The level is read after the wait, so it
   * reflects the data as it stands then.
   */
  protected async fetchLevel(): Promise<ThreeKingDomsLevelData | undefined> {
    return (await this.module.initThreeKingdomsActivityInfo()) ? this.module.Data.currentLevelData : undefined;
  }

  protected override showLevel(level: ThreeKingDomsLevelData): void {
    super.showLevel(level);
    const { isRepeating, currentHistoryMaxScore, currentRank } = this.module.Data;
    this.currentLevelIndexText.string = String(level.levelIndex);
    // A repeated fight has no score, so the title says instead that all difficulties are cleared.
    this.scoreNode.active = !isRepeating;
    this.currentLevelScoreTitle.string = isRepeating ? '已通关所有难度' : languages.three_kingdoms_level_score_text;
    this.currentLevelScoreText.string = String(level.baseScore);
    this.currentHistoryScoreText.string = String(currentHistoryMaxScore);
    this.currentRankText.string = rankText(currentRank);
  }

  protected override showTeam(level: ThreeKingDomsLevelData): void {
    super.showTeam(level);
    // An id without hero data adds nothing, since `flatMap` flattens the empty array away. Of
    // three ids with one unknown, `scoreBonus` gets two heroes.
    const bonus = level.scoreBonus(this.traits.lineUp().flatMap(id => TeamModule.Instance.getHeroDataById(id) ?? []));
    // The fraction is cut off, so a bonus of 186.9 is shown as (+186). The empty text also removes
    // the bonus of a former line-up.
    this.currentAddRateScoreText.string = bonus > 0 ? `(+${Math.floor(bonus)})` : '';
  }

  protected showRewards(level: ThreeKingDomsLevelData): void {
    this.rewardBtnText.string = level.isRepeatFight ? languages.three_kingdoms_repeat_reward_tittle : languages.common_reward_first_name;
    // One list holds both kinds of rewards, those for a win first.
    this.rewards.show([...level.winLoots, ...level.loseLoots]);
  }

  /**
   * Once the highest level is crossed, only a repeated fight gets as far as the base class's own
   * checks.
   */
  protected override lockOf(level: ThreeKingDomsLevelData): string | undefined {
    return this.module.Data.isCrossedMaxLevel && !level.isRepeatFight
      ? languages.three_kingdoms_crossed_max_level_name
      : super.lockOf(level);
  }

  protected override refusal(): string | undefined {
    // The base class's reason takes precedence. The closed event is named only if there is no
    // other.
    return super.refusal() ?? (this.module.Data.isClose ? languages.three_kingdoms_cant_play_tip : undefined);
  }

  protected override mayFight(): boolean {
    // Comes before the base class's answer, so an attempt that it refuses clears the dot too.
    RedDotModule.Instance.cleanRedDot(PLAY_DOT);
    return super.mayFight();
  }

  protected challenge() {
    return this.module.challengeThreeKingdoms();
  }
}
