import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum, PNEventType } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { keepFightInSight } from '#map/keepFightInSight';
import { keepHeroesInSight } from '#map/keepHeroesInSight';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { registerMapMode } from '#map/mapModes';
import { showResultInTurn } from '#modes/core/showResultInTurn';
import type { RespawnReply } from '#modes/lobby/EventModeModule';
import { threeKingdoms } from '#modes/lobby/eventModes';
import { showStartTips } from '#modes/lobby/startTips';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { ThreeKingDomsChooseBuffView } from '../battle/ThreeKingDomsChooseBuffView';
import { OverLimitWatch } from './OverLimitWatch';
import type { Round } from './ThreeKingDomsBattleData';
import { WaveField } from './WaveField';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.THREE_KINGDOMS_START_PLAY]: [];
    [EventEnum.THREE_KINGDOMS_SHOW_MONSTER_HINT]: [];
    [EventEnum.THREE_KINGDOMS_ROUND_CHANGED]: [];
    [EventEnum.THREE_KINGDOMS_SHOW_WARNING]: [isShown: boolean, text?: string];
  }
}

/** Seconds from a round's announcement to its beginning. */
export const HINT_LEAD = 5;
/** Seconds between the last wave's arrival and the earliest possible victory. */
const END_MARGIN = 5;
/** Map pixels to either side of each hero that must stay visible, since enemies come from all sides. */
const HERO_MARGIN = 230;

/**
 * The map for one run on the battlefield. A clock of whole seconds triggers rounds, offers and waves. The run is won once all monsters are
 * dead, and lost if too many are alive.
 */
export class ThreeKingDomsMapManager extends WaveField {
  protected readonly mode = threeKingdoms;
  private readonly watch = new OverLimitWatch();
  private loop: number | null = null;
  private isWarning = false;
  private isAskingForRounds = false;
  /** The view of the offers. It stays hidden between two offers. */
  private buffView: ThreeKingDomsChooseBuffView | undefined;
  /** For each hero, the indices of the chosen buffs, as needed to remove them. */
  private readonly buffIndices = new Map<HeroUnit, number[]>();
  /** When the game went into the background, in milliseconds of real time. */
  private hiddenAt: number | undefined;

  override onStartPlaying(): void {
    if (this.isOver) return;
    keepHeroesInSight(this, HERO_MARGIN);
    keepFightInSight(this);
    const { three_kingdoms_level_name: name, three_kingdoms_pass_desc: rule } = languages;
    showStartTips(this.battleData.currentLevelData, name, rule, 'showThreeKingDomsBattleTipsView');
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_TAOYUAN_BGM);
    EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_START_PLAY);
    this.listen(PNEventType.PN_GAME_EVENT_HIDE, this.onGameHide);
    this.listen(PNEventType.PN_GAME_EVENT_SHOW, this.onGameShow);
    this.loop = mapLoopCall(() => this._gameLoopChecker(), 1);
  }

  // --- every second

  private _gameLoopChecker(): void {
    if (this.isGameTimeStop) return;
    const battle = this.battleData;
    this.warn(this.watch.check(battle.aliveMonsterCount, battle.overLimit));
    if (this.watch.isLost) {
      this.lose();
      return;
    }
    battle.currentGameTime++;
    if (this.isCleared()) this.win();
    else if (this.beginDueRound()?.info.HasBuff) void this._requestBuffInfo();
    else this._tryLoadMonsterUnit();
  }

  /** Announces the next round, or begins and returns it. If the round's data comes late, the round begins late. */
  private beginDueRound(): Round | undefined {
    const { nextRound, currentGameTime: now } = this.battleData;
    const start = nextRound?.bornTimes[0] ?? Infinity;
    if (!nextRound) void this._checkBoundInfo();
    if (now === start - HINT_LEAD) EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_SHOW_MONSTER_HINT);
    if (now < start) return undefined;
    this.battleData.beginNextRound();
    EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_ROUND_CHANGED);
    void this._checkBoundInfo();
    return nextRound;
  }

  private warn(text: string | undefined): void {
    if (text) EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_SHOW_WARNING, true, text);
    else if (this.isWarning) EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_SHOW_WARNING, false);
    this.isWarning = !!text;
  }

  private isCleared(): boolean {
    const { isLastRound, round, currentGameTime, aliveMonsterCount } = this.battleData;
    return isLastRound && aliveMonsterCount <= 0 && currentGameTime > (round?.bornTimes.at(-1) ?? Infinity) + END_MARGIN;
  }

  /** Fetches the rounds that are missing in the next round's block, one request at a time. */
  private async _checkBoundInfo(): Promise<void> {
    const missing = this.battleData.missingRounds();
    if (!missing.length || this.isAskingForRounds) return;
    this.isAskingForRounds = true;
    await this.module.getThreeKingdomsRoundInfos(missing);
    this.isAskingForRounds = false;
    EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_ROUND_CHANGED);
  }

  // --- offers

  private async _requestBuffInfo(): Promise<void> {
    this.pauseGame('offer');
    const offer = await this.module.getThreeKingdomsBuffInfo(this.battleData.currentRound, this._syncManager.getSyncBattleInfo());
    this._syncManager.completeSyncBattleInfoNoCache();
    if (this.isOver) return;
    if (!offer?.buffItemDatas.length) return this.resumeAfterOffer();
    const views = GameViewCtrl.Instance;
    void views.closeCommonTipView();
    void views.closeConfirmPopup();
    const onEnd = (): void => this.onChooseBuffViewCloseCallBack();
    if (this.buffView?.isValid) return this.buffView.onShow(offer, onEnd);
    this.buffView = await views.showThreeKingDomsChooseBuffView(offer, onEnd);
    if (!this.buffView) this.resumeAfterOffer();
  }

  /** Applies all chosen buffs anew, so that a raised buff replaces its former level. */
  private onChooseBuffViewCloseCallBack(): void {
    if (this.isOver) return;
    const buffIDs = this.battleData.currentBuffDatas.map(({ buffID }) => buffID);
    for (const hero of this.getAllHeroUnitList()) {
      for (const index of this.buffIndices.get(hero) ?? []) hero.removeBuff(index);
      this.buffIndices.set(hero, BattleSettlement.Instance.settleOwnBuffs(hero, buffIDs));
    }
    this.resumeAfterOffer();
  }

  /** Resumes the run after an offer, with the wave that was held back. */
  private resumeAfterOffer(): void {
    this.resumeGame('offer');
    this._tryLoadMonsterUnit();
  }

  // --- the background

  private onGameHide(): void {
    if (!this.isGameTimeStop) this.hiddenAt ??= Date.now();
  }

  private onGameShow(): void {
    const away = this.hiddenAt === undefined ? 0 : Date.now() - this.hiddenAt;
    this.hiddenAt = undefined;
    if (this.isGameTimeStop || (away >= 0 && away <= this.battleData.pauseTime * 1000)) return;
    this.end();
    this.showQuitPopup(languages.three_kingdoms_pause_over_time_tip);
  }

  // --- the ends

  /** Asks whether to give up. The run is paused until the player has answered. */
  override async offerExit(question: string): Promise<void> {
    if (this.isOver) return;
    this.pauseGame('exit');
    await super.offerExit(question);
    this.resumeGame('exit');
  }

  requestRespawn(): Promise<RespawnReply | null> {
    return this.module.respawnThreeKingdoms();
  }

  protected override end(): void {
    super.end();
    this.loop = stopMapTimer(this.loop);
    void GameViewCtrl.Instance.closeThreeKingDomsChooseBuffView();
  }

  /** Reports a lost run. */
  completePlay(): Promise<pb.CompleteThreeKingdomsRsp | null> {
    return this.module.completePlay(false, this._syncManager.getSyncBattleInfo());
  }

  protected async reqComplete(statistics: Uint8Array | undefined): Promise<boolean> {
    const reply = await this.module.completePlay(true, statistics);
    if (reply?.Head?.Code === pb.ERR_CODE.ERR_CODE_BATTLE_CHECK_ERROR) this.showQuitPopup(languages.three_kingdoms_battle_error);
    else if (reply) showResultInTurn(this, () => GameViewCtrl.Instance.showThreeKingDomsBattleWinView(reply.Rewards, reply.CurLevelScore));
    return !!reply;
  }

  /** Tells the player why the run ends. However the pop-up closes, the player then leaves the map. */
  private showQuitPopup(content: string): void {
    const leave = (): void => {
      void this.closeRespawnView();
      void this.quitMap();
    };
    const texts = { title: languages.common_tip, content, okTxt: languages.common_confirm };
    void GameViewCtrl.Instance.showConfirmPopup({ ...texts, isMask: true, hideCancel: true, callback: leave, destroyCall: leave });
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_THREE_KING_DOMS, ThreeKingDomsMapManager);
