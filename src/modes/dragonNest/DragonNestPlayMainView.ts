/*
 * Shows the lobby of the dragon's nest and decides what its main button does. The ask method
 * fetches the state, then redraw fills the whole view from the module's Data, and showBottom sets
 * only the lock, the button and its price. The same button fights or moves on to the next level,
 * and mayFight chooses between the two when it is pressed. The view keeps no copy of the season or
 * level, so after a change in Data it has to be redrawn.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { StorageKey } from '#framework/lists/StorageKey';
import { languages } from '#framework/text/languages';
import type { BossPortrait } from '#modes/boss/BossPortrait';
import { showSeasonTime } from '#modes/boss/seasonTime';
import { type LobbyTraits, ModeLobby } from '#modes/lobby/ModeLobby';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DragonNestBattleData } from './DragonNestBattleData';
import type { DragonNestLevelData } from './DragonNestLevelData';
import { DragonNestModule } from './DragonNestModule';
import type { DragonNestPlayProgressView } from './DragonNestPlayProgressView';
import type { DragonNestRecord } from './DragonNestRecord';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonNestPlayMainView: DragonNestPlayMainView;
  }
}

/**
 * The lobby of the dragon's nest: the season, the level with its dragon and chests, and the buttons to fight or to enter the next level.
 */
export class DragonNestPlayMainView extends ModeLobby<DragonNestLevelData, DragonNestBattleData> {
  portrait!: Part<BossPortrait>;
  tittleText!: Part<Label>;
  diffText!: Part<Label>;
  rankText!: Part<Label>;
  record!: Part<DragonNestRecord>;
  emptyRecordContent!: Part<Node>;
  stageView!: Part<DragonNestPlayProgressView>;
  rewardBtn!: Part<BaseButton>;
  enterNextSpineParent!: Part<Node>;

  private readonly data = DragonNestModule.Instance.Data;
  /** True until the first reply has been shown. */
  private isNew = true;
  /**
   * The values that change are given as functions, so that each call reads the current Data and
   * not the state at the time the view was built.
   */
  protected readonly traits: LobbyTraits = {
    mapType: pb.MAP_TYPE.MAP_TYPE_DRAGON_NEST,
    teamTitle: languages.dragon_nest_select_team_tittle,
    powerTip: languages.three_kingdoms_fight_power_tip,
    heroTipKey: StorageKey.DRAGON_NEST_PLAY_HERO_TIP_DAY,
    power: () => this.data.currentPower,
    lineUp: () => this.data.currentAttackHeroUnitIDs,
    saveLineUp: unitIDs => DragonNestModule.Instance.setDragonNestTeam(unitIDs),
    battle: () => this.data.getCurrentBattleData(),
  };

  override onLoad(): void {
    super.onLoad();
    this.rewardBtn.addClick(() => this.showSeasonRewards());
    // Once the last chest is claimed, only the bottom has to change: the chests have already
    // updated themselves.
    this.stageView.claimCompleteCall = () => this.showBottom();
  }

  override onShow(): void {
    // Reset on each showing, because the same view object can be shown again and should then offer
    // the hero tip anew.
    this.isNew = true;
    liftTopBar(this, { currency: 'DragonNest' });
    RedDotModule.Instance.setRedDotWithTime(RedDotEnum.RED_DOT_TYPE_ACTIVITY_DRAGON_NEST_PLAY_DAY, 0, StorageKey.DRAGON_NEST_PLAY_DAY);
  }
  /** Fetches the season's state. Also called when the countdown ends. */
  override async ask(): Promise<void> {
    // The view may have been closed during the wait, so isValid is checked before any node is
    // touched. On failure the old content stays and isNew remains true.
    if (!(await DragonNestModule.Instance.initDragonNestData()) || !this.isValid) return;
    // When the countdown ends, the state is fetched again, which also starts the countdown for the
    // new state.
    showSeasonTime(this.timeView, this.data.season, () => void this.ask());
    this.redraw();
    // The icon must be laid out before the tip can point to it.
    if (this.isNew) this.scheduleOnce(() => this.showDailyHeroTip());
    // Cleared after the first successful reply, so that a refresh by the countdown doesn't bring
    // the tip up again.
    this.isNew = false;
  }

  private redraw(): void {
    const { currentLevelData: level, currentRankParamData: best, currentRankIndex: rank } = this.data;
    void this.portrait.show(level.getDungeonBgPath(), level.getDungeonBgSpinePath());
    this.tittleText.string = level.getDungeonTypeName();
    this.diffText.string = level.getDifficultyName();
    this.emptyRecordContent.active = !best;
    this.record.node.active = !!best;
    // Without a best fight this writes a damage of 0 into the hidden record. The badge needs a
    // rank above 0, as 0 stands for unranked.
    this.record.show(best, rank > 0);
    this.rankText.string = this.data.getCurrentRankStr();
    this.stageView.updateView(this.data.getSeasonID(), level);
    this.showLevel(level);
    this.showBottom();
    this.rewards.show(level.loots);
  }

  private showBottom(): void {
    const { currentLevelData: level, isClose, isInSeason } = this.data;
    // An ordinary level is passed once all its chest targets are reached, even if chests are still
    // unclaimed. The endless level is never passed, as no level follows it here.
    const isPassed = !level.isEndlessLevel() && level.stageRewardData.hasClaimRewards();
    const isFree = level.freeAttackTimes > 0;
    // A passed level shows no lock, since the button then leads onwards and starts no fight.
    this.showLock(isPassed ? undefined : this.teamLevelLock(level));
    // Must come after showLock, which deals with the same lock display. Outside the season neither
    // the button nor the lock may remain visible.
    if (isClose || !isInSeason) this.fightNode.active = this.teamLockNode.active = false;
    // Passing outranks a free attempt: a passed level with 1 free attempt left still offers the
    // next level. If it isn't passed, that attempt gives the free text and hides the price.
    this.fightBtnText.string = isPassed
      ? languages.dragon_nest_next_level
      : isFree
        ? languages.shop_free_desc
        : languages.three_kingdoms_fight_btn_name;
    this.fightCost.setNodeActive(!isPassed && !isFree);
    this.fightCost.init(level.cost);
  }

  /**
   * Returns true only if a fight should start now. On a passed level the press is used up here, by
   * entering the next level or by a hint to claim the chests, and the result is false.
   */
  protected async mayFight(): Promise<boolean> {
    const { currentLevelData: level, isClose, isInSeason } = this.data;
    const stages = level.isEndlessLevel() ? undefined : level.stageRewardData;
    // Runs before the checks, so a press clears the dot even if no fight follows.
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_DRAGON_NEST);
    if (isClose) tell(languages.three_kingdoms_cant_play_tip);
    if (isClose || !isInSeason) return false;
    // This test has to come before hasClaimRewards, which is also true when everything is claimed.
    // In the other order the next level could not be entered. On the endless level stages is
    // undefined, so both tests fail and the press goes on to the fight.
    if (stages?.isAllClaimed()) await this.enterNextLevel();
    else if (stages?.hasClaimRewards()) tell(languages.dragon_nest_can_claim_reward);
    else return !!DragonNestModule.Instance.unansweredRun || level.freeAttackTimes > 0 || this.fightCost.isEnough();
    return false;
  }

  private async enterNextLevel(): Promise<void> {
    if (!(await DragonNestModule.Instance.enterNextDragonNest()) || !this.isValid) return;
    // Not awaited, so that the new level is drawn while the effect is still playing.
    void playOnce(this, this.enterNextSpineParent, 'Common/Prefabs/Effect/effectHeroUpgradeSpine');
    this.redraw();
  }

  protected challenge(): Promise<DragonNestBattleData | undefined> {
    return DragonNestModule.Instance.challengeDragonNest();
  }

  protected onRankBtnClick() {
    return GameViewCtrl.Instance.showRankMainView({
      rankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_DRAGON_NEST,
      rankSvrType: pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_COSSVR,
    });
  }

  private showSeasonRewards(): void {
    const selfRankIndex = this.data.currentRankIndex;
    const season = { tabName: languages.common_season_reward_name, tip: languages.dragon_nest_season_reward_tip };
    // A rank index of 0 means that the player isn't ranked, and the reward view then shows its
    // content for players who haven't played.
    void GameViewCtrl.Instance.showCommonRankRewardView({
      title: languages.common_reward_name,
      items: [{ ...season, rewardDatas: this.data.getSeasonRewardDatas(), showNotPlayContent: !selfRankIndex, selfRankIndex }],
    });
  }
}
