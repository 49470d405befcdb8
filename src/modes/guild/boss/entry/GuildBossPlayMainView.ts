/*
 * Draws the lobby from the shared guild boss data and leads the player to the fight or to the
 * choice of line-ups. onShow draws what is already known, while ask loads fresh data and draws
 * again; events then refresh all or some of the display. A press on the fight button passes
 * through checks for a closed boss, permission, price, short line-ups and the season's end before
 * startFight sends the request. The view can close during a wait or behind a popup, so code that
 * touches it afterwards checks isValid first.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { ScrollView } from '#engine/widgets/scrollView';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { CommonConst } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { openSelectTeamView, setHeroTeam } from '#framework/util/lineUps';
import type { SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { TeamModule } from '#heroes/team/TeamModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { GameMapManager } from '#map/GameMapManager';
import type { BossPortrait } from '#modes/boss/BossPortrait';
import { rankText, showSeasonTime } from '#modes/boss/seasonTime';
import { GuildModule } from '#modes/guild/GuildModule';
import { pb } from '#protocol/pb';
import { holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { GuildBossModule } from '../GuildBossModule';
import { GuildBossBuffAttrItem } from './buffItems';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossPlayMainView: GuildBossPlayMainView;
  }
}

const Challenge = pb.GUILD_BOSS_CHALLENGE_TYPE;
const { MAP_TYPE_GUILD_BOSS } = pb.MAP_TYPE;
/** The most buffs that fit into the row. With more, the row scrolls. */
const BUFF_COLUMNS = 6;

/**
 * The number of heroes that all line-ups hold together: 3 line-ups of 5 would give 15. It is a
 * function because the maximum per line-up is read anew at each call.
 */
const lineUpCapacity = (): number => CommonConst.GuildBossLineUpLength * TeamModule.Instance.Data.StartingMax.Value;

/** The lobby of the guild's boss. Shows his remaining health, the player's buffs and the button to fight. */
export class GuildBossPlayMainView extends BaseUIComponent {
  portrait!: Part<BossPortrait>;
  bossName!: Part<Label>;
  difficultyText!: Part<Label>;
  hpBar!: Part<ProgressBar>;
  cdTimerView!: Part<CDTimerView>;
  guildRankText!: Part<Label>;
  selfRankText!: Part<Label>;
  rankBtn!: Part<BaseButton>;
  rewardBtn!: Part<BaseButton>;
  rewards!: Part<RewardStrip>;

  heroBuffScrollView!: Part<ScrollView>;
  heroBuffItemPrefab!: Part<RowTemplate>;
  noHeroBuffNode!: Part<Node>;
  buffTipText!: Part<Label>;
  addBuffBtn!: Part<BaseButton>;

  selectTeamBtn!: Part<BaseButton>;
  heroCountText!: Part<Label>;
  fightNode!: Part<Node>;
  fightBtn!: Part<BaseButton>;
  fightBtnText!: Part<Label>;
  fightCost!: Part<CommonCostItem>;
  costBtn!: Part<BaseButton>;
  lockNode!: Part<Node>;
  lockText!: Part<Label>;

  private readonly data = GuildBossModule.Instance.Data;
  /**
   * Taken once per view, so replies have to update this record in place. If it were replaced, the
   * view would go on showing the old one.
   */
  private readonly level = this.data.CurrentLevelData;
  private buffItems!: ReusedRows<GuildBossBuffAttrItem>;
  /** Starts the fight. Input is blocked meanwhile, since a second request would be charged again. */
  private readonly startFight = onePress(() => this.isValid && holdingInput(this, () => this.challenge()));

  override onLoad(): void {
    const views = GameViewCtrl.Instance;
    this.buffItems = new ReusedRows(this.heroBuffScrollView.content, this.heroBuffItemPrefab, GuildBossBuffAttrItem);
    this.rankBtn.addClick(() => void views.showGuildBossRankMainView());
    this.rewardBtn.addClick(() => void views.showGuildBossRewardMainView());
    this.addBuffBtn.addClick(() => void views.showGuildBossAddBuffView());
    this.costBtn.addClick(
      () => void views.showPropNormalTipView({ propId: this.fightCost.currentCostPropId, propNode: this.costBtn.node }),
    );
    this.selectTeamBtn.addClick(onePress(() => this.selectTeam()));
    // Not wrapped in onePress, because this handler only checks and opens popups. Each way into
    // the fight ends in startFight, which has that guard.
    this.fightBtn.addClick(() => this.onFightBtnClick());
    // A purchase changes just the row of buffs, so the rest isn't redrawn. A change of the
    // challenge status redraws everything but the portrait and the season's timer.
    this.addEvent(EventEnum.GUILD_BOSS_BUY_BUFF_SUCCESS, this.showBuffs);
    this.addEvent(EventEnum.GUILD_BOSS_CHALLENGE_STATUS_CHANGE, this._updateView);
  }

  override onShow(): void {
    liftTopBar(this, { currency: 'GuildBoss' });
    this.build();
  }

  override async ask(): Promise<void> {
    await GuildBossModule.Instance.initGuildBossData();
    // The view may have been closed while the data was loading.
    if (this.isValid) this.build();
  }

  // --- the display

  private build(): void {
    // The callback loads the data again and so comes back to build, which hands the new season to
    // the timer.
    showSeasonTime(this.cdTimerView, this.data.season, () => void this.ask());
    void this.portrait.show(this.level.getDungeonBgPath(), this.level.getBossSpinePath());
    this._updateView();
  }

  private _updateView(): void {
    const { data, level } = this;
    // Without the check, a total of 0 before any data would give 0 / 0, which is NaN. With 450 of
    // 1000 left, the bar stands at 0.45 and the text shows 45.00%.
    const healthLeft = data.TotalHp ? data.RemainingHp / data.TotalHp : 0;
    this.bossName.string = level.getBossName();
    this.difficultyText.string = `${level.getDifficultyStr()}  ${(healthLeft * 100).toFixed(2)}%`;
    this.hpBar.progress = healthLeft;
    this.selfRankText.string = rankText(data.SelfRankIndex);
    this.guildRankText.string = rankText(data.GuildRankIndex);
    this.showHeroCount();
    this.showBuffs();
    this.showFightOrLock();
    this.rewards.show(level.Loots);
  }

  private showHeroCount(): void {
    this.heroCountText.string = `${this.data.CurLineUpHeroCount}/${lineUpCapacity()}`;
  }

  private showBuffs(): void {
    const { BuffItemDataList: buffs, DifficultID, StageID } = this.level;
    this.buffItems.fill(buffs, (item, buff) => item.init(buff));
    this.heroBuffScrollView.draggable = buffs.length > BUFF_COLUMNS;
    this.noHeroBuffNode.active = !buffs.length;
    this.buffTipText.node.active = buffs.length > 0;
    this.buffTipText.string = Formatter.formatText(languages.guild_boss_hero_up_tips, DifficultID, StageID);
  }

  private showFightOrLock(): void {
    const { data } = this;
    const isOpen = data.isInSeason && !data.IsClose;
    // Outside the season, or when the boss is closed, no reason is looked up, and both the fight
    // node and the lock stay hidden.
    const lock = isOpen ? this.fightObstacle() : undefined;
    // Buffs can be added only while the player can fight. The lock and canChallenge are both
    // tested: a cleared last level locks even if a challenge is allowed, and a status without a
    // lock text must not show the button either.
    this.fightNode.active = this.addBuffBtn.node.active = isOpen && !lock && this.canChallenge;
    this.lockNode.active = !!lock;
    this.lockText.string = lock ?? '';
    const isFree = data.RemainingAttackTimes > 0;
    this.fightBtnText.string = isFree ? languages.shop_free_desc : languages.common_enter;
    this.fightCost.setNodeActive(!isFree);
    // Filled even while hidden, since the cost button reads the prop's ID from this item, and the
    // check before the fight asks it whether the player has enough.
    this.fightCost.init(this.level.Cost);
  }

  /** True if the player can fight. That includes resuming his own fight after a lost reply. */
  private get canChallenge(): boolean {
    return !!GuildBossModule.Instance.unansweredRun || this.data.ChallengeType === Challenge.GUILD_BOSS_CHALLENGE_CAN;
  }

  /**
   * Gives the text for the lock, or undefined if there is nothing to tell. The order matters: a
   * cleared last level outranks everything, and an unanswered run is let through before the
   * switch, so that a status of a fight in progress can't lock the player out of resuming.
   */
  private fightObstacle(): string | undefined {
    if (this.level.IsMax) return languages.guild_boss_passed;
    if (this.canChallenge) return undefined;
    switch (this.data.ChallengeType) {
      case Challenge.GUILD_BOSS_CHALLENGE_CD:
        return languages.guild_boss_challenge_in_cd;
      case Challenge.GUILD_BOSS_CHALLENGE_NOT:
        return languages.guild_boss_can_not_challenge;
      case Challenge.GUILD_BOSS_CHALLENGE_IN_PROGRESS:
        // The name stays empty if the challenger isn't found among the guild's members.
        return Formatter.formatText(
          languages.guild_boss_player_challenging,
          GuildModule.Instance.Data.getMemberInfoByID(this.data.ChallengeRoleID)?.Name ?? '',
        );
      default:
        return undefined;
    }
  }

  // --- into the fight

  private onFightBtnClick(): void {
    const { IsClose, RemainingAttackTimes, CurLineUpHeroCount } = this.data;
    if (IsClose) tell(languages.three_kingdoms_cant_play_tip);
    if (IsClose || !this.canChallenge) return;
    // The price counts only if there is neither a run to resume nor a free attempt left.
    if (!GuildBossModule.Instance.unansweredRun && RemainingAttackTimes <= 0 && !this.fightCost.isEnough()) return;
    // Line-ups are short only if the player could still add a hero. With room for 15 and 12 heroes
    // owned, 11 placed bring the warning and 12 don't; with 20 owned, 15 are needed.
    if (CurLineUpHeroCount < Math.min(TeamModule.Instance.Data.OwnHeroAry.length, lineUpCapacity())) this.warnOfShortLineUps();
    else this.fightUnlessLate();
  }

  private warnOfShortLineUps(): void {
    void GameViewCtrl.Instance.showCommonTeamLessTipView({
      tip: languages.common_less_team_tip,
      changeTeamBtnText: languages.common_less_team_btn_change,
      continueBtnText: languages.common_less_team_btn_continue,
      changeCallback: () => void this.selectTeam(),
      // Continuing with short line-ups still passes the check for the season's end.
      continueCallback: () => this.fightUnlessLate(),
      disableContinueBtn: this.data.CurLineUpHeroCount === 0,
    });
  }

  private fightUnlessLate(): void {
    // Starts at once only if more than the warning time is left. Exactly that much, less, or an
    // end already past asks for confirmation first.
    if (this.data.SeasonStatusTime - GameTime.getGameTime() > GuildBossModule.Instance.ChallengeWarningTime) void this.startFight();
    else
      void GameViewCtrl.Instance.showConfirmPopup({
        richContent: languages.peak_arena_near_settle_tip,
        okTxt: languages.peak_arena_continue_name,
        cancelTxt: languages.team_defeat_view_giveup,
        isMask: true,
        // The view may be gone by the time the player confirms; startFight checks that itself.
        callback: () => void this.startFight(),
      });
  }

  private async challenge(): Promise<void> {
    const [isStarted, fight] = await GuildBossModule.Instance.challengeGuildBoss();
    // Without a fight there is nothing to enter or to redraw.
    if (!fight) return;
    // A started fight changes the map even if this view has closed meanwhile. The wait keeps this
    // method pending until the change is done. If the fight didn't start, the display is refreshed
    // instead.
    if (isStarted) await GameMapManager.Instance.onChangeMapView(fight.MapID, MAP_TYPE_GUILD_BOSS, fight.getCurRoundHeroDataList());
    else if (this.isValid) this._updateView();
  }

  // --- the line-ups

  private async selectTeam(): Promise<void> {
    if (!this.data.isInSeason) return tell(languages.guild_boss_not_select_team);
    // Counts from 1 for the tab names: a length of 3 gives 1, 2, 3. Tabs and line-up types both
    // come from this array, so their numbers match.
    const numbers = Array.from({ length: CommonConst.GuildBossLineUpLength }, (_, i) => i + 1);
    await openSelectTeamView({
      mapType: MAP_TYPE_GUILD_BOSS,
      tittleName: languages.guild_boss_select_team_tittle,
      tabNames: numbers.map(number => Formatter.formatText(languages.guild_boss_select_team, number)),
      lineUpTypes: numbers.map(() => pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK),
      closeCallBack: result => void this.saveLineUps(result),
      showFirstTabOnOpen: true,
      onlySelectedInOne: true,
      showPower: true,
    });
  }

  private async saveLineUps({ attackStartUnits }: SelectTeamResult): Promise<void> {
    // If saving fails, the old count stays and no success is reported.
    if (!(await setHeroTeam(MAP_TYPE_GUILD_BOSS, attackStartUnits))) return;
    // There is one array per line-up, so line-ups of 5, 5 and 2 heroes give 12. The count is
    // stored even if the view has closed, because the label and the warning about short line-ups
    // rely on it.
    this.data.CurLineUpHeroCount = attackStartUnits.flat().length;
    if (this.isValid) this.showHeroCount();
    tell(languages.common_team_set_success);
  }
}
