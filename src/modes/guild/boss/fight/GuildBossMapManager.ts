/*
 * Runs a guild boss fight on its own map, from loading to the report and the way back to the
 * world. A heartbeat runs alongside until the timers are stopped. When a line-up is spent, the
 * fight is either settled or goes on with the next line-up behind a transition view, and the
 * boss's remaining health is carried over. Every wait in that change can outlast the fight, so the
 * code checks again afterwards whether it is over.
 */
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { type AreaRelationMap, GuildBossAreaRelationMap } from '#map/areas/AreaConst';
import { GameMapManager } from '#map/GameMapManager';
import { GuildBossTileMapPath, HOME_MAP } from '#map/MapConst';
import { until } from '#map/manager/teleports';
import { cleanMap } from '#map/mapCleaners';
import { registerMapMode } from '#map/mapModes';
import { BossMapManager, type BossMode } from '#modes/boss/BossMapManager';
import { showRunNetworkError } from '#modes/core/settleRun';
import { GuildModule } from '#modes/guild/GuildModule';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_FAE02A } from '#ui/widgets/looks/ColorConst';
import { changeToWorldMap } from '#world/teleport/travel';
import { GuildBossModule } from '../GuildBossModule';
import { FightHeartbeat } from './FightHeartbeat';
import './GuildBossAI';

/**
 * Shared with GuildBossBattleMainView, so that map and view refer to the same mode and events.
 */
export const guildBossMode: BossMode = {
  name: 'GuildBoss',
  tileMapPath: GuildBossTileMapPath,
  startEvent: EventEnum.GUILD_BOSS_START_PLAY,
  damageEvent: EventEnum.GUILD_BOSS_UI_DATA_CHANGED,
};

/** The map for a fight against the guild's boss. The player's line-ups fight one after the other; the boss isn't healed in between. */
export class GuildBossMapManager extends BossMapManager {
  /**
   * Taken once when the manager is created, and used for all rounds of this fight.
   */
  readonly battleData = GuildBossModule.Instance.Data.CurrentBattleData;
  protected readonly mode = guildBossMode;
  private readonly heartbeat = new FightHeartbeat(
    () => this.heartbeatRequest(),
    () => this.onServerLost(),
  );
  /** The running change to the next line-up; undefined during a round. */
  private roundChange: Promise<void> | undefined;

  getAreaRelationMap(): AreaRelationMap {
    return GuildBossAreaRelationMap;
  }

  protected override onCompleteInitData(): void {
    super.onCompleteInitData();
    this.heartbeat.start();
  }
  /**
   * The boss starts with what earlier fights left of it, not with its full health.
   */
  protected override onCompleteInitMapView(): void {
    super.onCompleteInitMapView();
    this._configManager.setBossHp(this.battleData.BossUnitID, GuildBossModule.Instance.Data.RemainingHp);
  }
  protected override onCompleteLoadNewMap(): void {
    super.onCompleteLoadNewMap();
    // Each hero is both source and target of the level's buffs. A level without a buff list adds
    // none.
    for (const hero of this.getAllHeroUnitList())
      for (const { BuffID } of this.battleData.CurrentLevelData?.BuffItemDataList ?? [])
        BattleSettlement.Instance.onSettleUnitBuff(hero, hero, BuffID);
  }

  // --- rounds

  override get isFighting(): boolean {
    // Between two line-ups there is no fight, even if the base class still reports one.
    return super.isFighting && !this.roundChange;
  }
  /**
   * True once the result is being settled or the player has left. After that no new round may
   * begin.
   */
  private get isOver(): boolean {
    return this.battleData.IsSettling || this.hasLeft;
  }

  protected showStartTips(): void {
    // RoundIndex counts from 0. In the first of three rounds the tip shows 1 and the sub-tip 2
    // line-ups left; Math.max keeps that number from going below 0.
    const { RoundIndex, HasHeroRoundCount } = this.battleData;
    void GameViewCtrl.Instance.showFunctionTipsView({
      tip: Formatter.formatText(languages.guild_boss_battle_tip, RoundIndex + 1),
      subTip: Formatter.formatText(languages.guild_boss_battle_sub_tip, Math.max(0, HasHeroRoundCount - RoundIndex - 1)),
      subTipColor: COLOR_FAE02A,
      duration: 2,
      place: 'aside',
    });
  }

  protected override onLineUpSpent(): void {
    // The promise is kept so that isFighting turns false and returnToWorld can wait for the change
    // to end.
    if (this.battleData.isFinishedAllRound()) this.settle();
    else this.roundChange = this._startNextRound();
  }

  /** Replaces the line-up for the next round. The fight may end or the player may leave before that is done. */
  private async _startNextRound(): Promise<void> {
    // The battle is finished and the map paused before the first wait, so nothing goes on fighting
    // while the transition view opens.
    this.battleData.finishBattle();
    this._mapView?.pause();
    const cover = await GameViewCtrl.Instance.showMapTransitionView();
    await cover?.onShowTransitionAnimation();
    // The player may have left during the opening animation, in which case no line-up is loaded.
    // The cover is still taken away below.
    if (!this.isOver) await this.loadNextLineUp();
    if (cover) await until(uncovered => cover.onHideTransitionAnimation(uncovered));
    // Cleared before the check, so that the change counts as ended even if the fight is over. The
    // map is resumed only if the fight goes on.
    this.roundChange = undefined;
    if (this.isOver) return;
    this.showStartTips();
    this.battleData.startBattle();
    this._mapView?.resume();
  }

  private async loadNextLineUp(): Promise<void> {
    const { battleData } = this;
    // Must come before getCurRoundHeroDataList, which is to return the heroes of the new round.
    battleData.increaseRound();
    // The health has to be read while the old boss unit still exists, as releaseAllUnits comes
    // next. Stored in the configuration, it carries over to the new round: a boss left with 250
    // goes on with 250.
    const boss = this._mapView?.getUnitList().find(unit => unit.isMonster() && unit.UnitID === battleData.BossUnitID);
    if (boss?.isMonster()) this._configManager.setBossHp(boss.UnitID, boss.Attribute.getHp());
    this.releaseAreaUnit(this._areaManager.AreaID);
    this.releaseAllUnits();
    cleanMap('effects');
    this._areaManager.clearAreaData();
    try {
      await this.onLoadNewMap(battleData.getCurRoundHeroDataList());
      // Waits for the units too, so the cover isn't lifted from a half-filled map.
      await GameMapManager.Instance.onWaittingLoadingUnit(this);
    } catch (error) {
      // The earlier rounds still count, so the fight is reported.
      console.error('the next line-up failed to load:', error);
      this.settle();
    }
  }

  // --- the server

  private heartbeatRequest(): pb.GuildBossHeartBeatReq {
    // Built anew for every beat. Without level data, both level fields are sent as undefined.
    const level = this.battleData.CurrentLevelData;
    const DifficultInfo = { DifficultyID: level?.DifficultID, StageID: level?.StageID };
    return new pb.GuildBossHeartBeatReq({ GuildID: GuildModule.Instance.Data.GuildID ?? '', DifficultInfo });
  }
  /**
   * Called by the heartbeat after it has stopped itself. The `hasLeft` callback lets the error
   * dialog find out that the fight has ended in the meantime.
   */
  private onServerLost(): void {
    void showRunNetworkError(languages.common_net_error, { leave: () => void this.quit(), hasLeft: () => this.isOver });
  }
  /**
   * Once stopped, the heartbeat also drops a send that was still waiting for a reconnect, because
   * it checks its timer first.
   */
  protected override stopTimers(): void {
    super.stopTimers();
    this.heartbeat.stop();
  }

  /**
   * Closes a popup that may still be open, such as the exit question, before the result appears.
   * Returns the function that opens the win view, or undefined if the server sent no reply.
   */
  protected async complete(statistics: Uint8Array | undefined) {
    void GameViewCtrl.Instance.closeConfirmPopup();
    const reply = await GuildBossModule.Instance.completeGuildBoss(statistics);
    return reply ? () => GameViewCtrl.Instance.showGuildBossBattleWinView(reply.Rewards, reply.InvalidFightEndTime) : undefined;
  }

  protected async returnToWorld(): Promise<void> {
    const guild = GuildModule.Instance;
    const views = GameViewCtrl.Instance;
    // The change of round uses the same transition view.
    await this.roundChange;
    await changeToWorldMap(HOME_MAP);
    if (guild.Data.IsJoinedGuild) await views.showGuildCityView();
    else if ((await guild.getGuildInfo()) && !guild.Data.IsJoinedGuild)
      await views.showConfirmPopup({ content: languages.guild_self_kicked, hideCancel: true });
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_GUILD_BOSS, GuildBossMapManager);
