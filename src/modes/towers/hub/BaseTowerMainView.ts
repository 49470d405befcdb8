import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import type { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { openSelectTeamView } from '#framework/util/lineUps';
import type { SelectTeamConfig, SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { PropModule } from '#items/props/PropModule';
import { GameMapManager } from '#map/core/GameMapManager';
import { pb } from '#protocol/pb';
import { playEntrance } from '#ui/helpers/animationWaits';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { holdInput, holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { TOWER_LOSE_JUMP_TYPE } from '../data/TrialTowerConst';
import { TowerBattleModule } from '../TowerBattleModule';
import { TowerPage } from './TowerPage';
import type { TowerView } from './TowerView';

const loseJumps = {
  [TOWER_LOSE_JUMP_TYPE.HERO_UPGRADE]: 'showHeroManagementView',
  [TOWER_LOSE_JUMP_TYPE.PUB]: 'showPubMainView',
  [TOWER_LOSE_JUMP_TYPE.TRAINING]: 'showTrainingGroundView',
} as const;

/** A tower's page in the hub: it fights the current floor, opens boxes, and follows what the player chose after a fight. */
export abstract class BaseTowerMainView extends TowerPage {
  rankBtn!: Part<BaseButton>;
  selectTeamBtn!: Part<BaseButton>;
  resumeCopupTimerView!: Part<CDTimerView>;

  protected abstract readonly rankType: pb.USER_RANK_TYPE;
  protected abstract readonly couponTime: readonly [format: TimeFormatType, pattern: string];
  protected hub!: TowerView;
  private isBuilt = false;
  private mapResumeProcessComplete = false;
  /** Ends the hold that keeps the player out between a victory and its climb. */
  private releaseBeforeClimb: (() => void) | undefined;

  private readonly onCouponTimeComplete = askAtEnd(this, () => this.ask());

  /** For a fight without a line-up. */
  protected abstract chooseFirstTeam(config: SelectTeamConfig): unknown;

  override onLoad(): void {
    this.fightBtn.addClick(onePress(() => this.onFightBtnClick()));
    this.rankBtn.addClick(() => GameViewCtrl.Instance.showRankMainView({ rankType: this.rankType, viewLayer: ViewLayer.Popup }));
    this.selectTeamBtn.addClick(() => openSelectTeamView(this.getSelectTeamConfig(result => void this.setSelectTeam(result))));
  }

  override onEnable(): void {
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_ENTER_MAIN_VIEW);
  }

  // --- being shown

  async show(hub: TowerView): Promise<void> {
    const token = this.getCancelToken();
    this.hub = hub;
    this.isBuilt = this.fightBtn.node.active = false;
    if (this.tower.lastFightIsWin) this.releaseBeforeClimb = holdInput(this, hub.emptyRaycastTotalNode);
    await this.module.initTowerData();
    if (token.isCancellationRequested) return;
    if (!this.tower.currentTowerItemData) return this.releaseBeforeClimb?.();
    this.build();
    this.isBuilt = true;
    // A climb that was cut short is played at the next visit, when no map is about to resume.
    const isOverdue =
      this.tower.lastFightIsWin &&
      GameMapManager.Instance.CurMapView?.isPaused() === false &&
      !GameUIManager.Instance.isViewShowing(ViewForms.MapTransitionView);
    if (hub.mapResumeComplete || isOverdue) this.onMapResume();
  }

  /** Only the coupons change while the page is open. */
  override async ask(): Promise<void> {
    await this.module.initTowerData();
    if (this.isValid && this.isBuilt) this.refreshCoupon();
  }

  protected build(): void {
    const { tower } = this;
    const isWon = tower.lastFightIsWin;
    liftTopBar(this, { currency: tower.getCurrencyName() });
    this.refreshCoupon();
    this.maxFloorContent.active = false;
    for (const item of tower.towerMainItemDatas) item.strightDisablePassNode = isWon && item.floor === tower.currentFloor - 1;
    this.fillList(isWon, 1);
    this.progressView.updateView(tower.currentFloor - (isWon ? 1 : 0), tower);
    if (!isWon) this.scrollToFloor(0, 0.6);
    void playEntrance(this.mainAnimation, 'TrialTowerMainView').then(isComplete => isComplete && !isWon && this.showMainButton());
  }

  /** Once for each page, when it is built and the map has resumed, whichever comes last. */
  onMapResume(): void {
    const { tower } = this;
    if (!this.isBuilt || this.mapResumeProcessComplete) return;
    this.mapResumeProcessComplete = true;
    const jump = tower.lastLoseJumpType;
    tower.lastLoseJumpType = TOWER_LOSE_JUMP_TYPE.INIT;
    if (tower.lastFightIsWin || !jump) void this.blocked(() => this.climb(tower.lastFightIsWin && 'afterFight'));
    else {
      void GameViewCtrl.Instance[loseJumps[jump]]();
      this.hub.close();
    }
    this.releaseBeforeClimb?.();
  }

  /** Then the fight that the player has asked for, if any. */
  private async climb(cause: 'afterFight' | 'afterBox' | false): Promise<void> {
    const { tower } = this;
    if (cause) await this.playNextItemEffect(cause === 'afterBox');
    const isAskedFor = tower.autoFightFloor === tower.currentFloor;
    tower.autoFightFloor = 0;
    if (isAskedFor && this.mayFight()) await this.fight();
  }

  protected blocked<T>(work: () => Promise<T>): Promise<T> {
    return holdingInput(this, work, this.hub.emptyRaycastTotalNode);
  }

  protected refreshCoupon(): void {
    const { CouponInfo: coupon, MaxCount = 0, NextRecoverTime = 0 } = this.tower.towerCouponData ?? {};
    const timer = this.resumeCopupTimerView;
    timer.stopTime();
    timer.node.active = false;
    if (!coupon) return;
    PropModule.Instance.updatePropDatasWithInfos([coupon]);
    EventManager.Instance.emit(EventEnum.UI_CURRENCY_REFRESH, coupon.PropID, coupon.Count);
    this.fightCostItem.updateCount();
    if (coupon.Count < MaxCount && NextRecoverTime > GameTime.getGameTime())
      timer.init(NextRecoverTime, ...this.couponTime, undefined, this.onCouponTimeComplete);
  }

  // --- the main button

  async onFightBtnClick(): Promise<void> {
    const item = this.tower.currentTowerItemData;
    if (this.tower.isClose) tell(languages.three_kingdoms_cant_play_tip);
    else if (item?.hasBoxToOpen) await this.openBox(item.floor);
    else if (!this.mayFight()) return;
    else if (this.tower.currentAttackHeroUnitIDs.length) await this.fight();
    else await this.chooseFirstTeam(this.getSelectTeamConfig(result => void this.fight(result)));
  }

  /** Says why not. */
  protected mayFight(): boolean {
    return !!this.module.unheardRun || !!this.tower.currentTowerItemData?.isCostEnough();
  }

  private async openBox(floor: number): Promise<void> {
    const isTop = this.tower.isMaxFloor;
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_REWARD_CLICK);
    const isOpened = await this.blocked(() => this.module.openTowerRewardBox(floor, isTop ? undefined : () => this.refreshOpenBox()));
    if (!isOpened || !this.isValid) return;
    if (isTop) {
      this.cell()?.showBox();
      this.showMainButton();
    } else this.fightBtn.node.active = false;
  }

  private refreshOpenBox(): void {
    if (!this.isValid) return;
    void this.hub.offerElementTower();
    void this.blocked(async () => {
      // The list may have been made anew meanwhile, by a coupon that came back.
      this.fillList(true, 1);
      await this.pause(0.5);
      await this.climb('afterBox');
    });
  }

  protected async fight(team?: SelectTeamResult): Promise<void> {
    if (!this.isValid) return;
    const battle = await this.blocked(async () => {
      await this.setSelectTeam(team);
      const begun = await this.module.startAttackEnemy(this.tower.currentTowerItemData);
      if (!begun) return undefined;
      TowerBattleModule.Instance.initBattle(this.module);
      await GameMapManager.Instance.onChangeMapView(begun.fightMapID, this.tower.mapType, begun.fightSelfHeroDatas);
      return begun;
    });
    if (battle) return;
    const texts = { title: languages.common_tip, content: languages.common_net_error_close_view_tip, okTxt: languages.common_confirm };
    void GameViewCtrl.Instance.showConfirmPopup({
      ...texts,
      hideCancel: true,
      clickEmptyEnabled: false,
      isMask: true,
      callback: () => this.hub.close(),
    });
  }

  private async setSelectTeam(team: SelectTeamResult | undefined): Promise<void> {
    await this.module.setTowerTeam(team?.attackStartUnits[0]);
  }

  private getSelectTeamConfig(closeCallBack: (result: SelectTeamResult) => void): SelectTeamConfig {
    const { tower } = this;
    return {
      mapType: tower.mapType,
      tittleName: tower.getTowerSetTeamTittleName(),
      tabNames: [languages.common_atk_select_team_name],
      lineUpTypes: [pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK],
      showPower: true,
      redConfig: { showRedPath: 'Common/Textures/UI/youshi_01', showRedUnits: tower.currentTowerItemData?.config.UpHeroInfo?.HeroUnitIDs },
      closeCallBack,
    };
  }
}
