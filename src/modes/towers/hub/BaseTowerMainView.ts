/*
 * Drives a tower's page from its opening to the next fight. The page loads the tower, builds its
 * list, waits for the map, and then carries out what the result views have stored: a jump to
 * another view, a climb, or a further fight. These choices lie in the tower's data and are cleared
 * once used, so that they take effect a single time. The main button leads to a box or a fight,
 * depending on the current floor. After each wait the code must reckon with a page that has been
 * closed.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import type { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { openSelectTeamView } from '#framework/util/lineUps';
import type { SelectTeamConfig, SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { PropModule } from '#items/props/PropModule';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { pause, playEntrance } from '#ui/helpers/animationWaits';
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
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { TowerModule } from '../BaseTowerModule';
import type { BaseTowerData } from '../data/BaseTowerData';
import type { TowerItemData } from '../data/TowerItemData';
import { TOWER_LOSE_JUMP_TYPE } from '../data/TrialTowerConst';
import { TowerBattleModule } from '../TowerBattleModule';
import { TowerClimb } from './TowerClimb';
import type { TowerView } from './TowerView';
import type { TrialTowerMainRewardProgressView } from './TrialTowerMainRewardProgressView';

/**
 * INIT has no entry here, so a type may be looked up only after it has been found to be set.
 */
const viewsAfterDefeat = {
  [TOWER_LOSE_JUMP_TYPE.HERO_UPGRADE]: 'showHeroManagementView',
  [TOWER_LOSE_JUMP_TYPE.PUB]: 'showPubMainView',
  [TOWER_LOSE_JUMP_TYPE.TRAINING]: 'showTrainingGroundView',
} as const;

/**
 * Compares with false on purpose: without a map view the result is undefined, which must not count
 * as running.
 */
const isMapRunning = (): boolean =>
  GameMapManager.Instance.CurMapView?.isPaused() === false && !GameUIManager.Instance.isViewShowing(ViewForms.MapTransitionView);

/** A tower's page in the hub. Starts fights, opens boxes, and carries out what the player has chosen after a fight. */
export abstract class BaseTowerMainView extends BaseComponent {
  itemScroll!: Part<ListView<TowerItemData>>;
  progressView!: Part<TrialTowerMainRewardProgressView>;
  downCloudNode!: Part<Node>;
  fightBtn!: Part<BaseButton>;
  fightBtnAnimation!: Part<ClipAnimation>;
  /** Shown on the main button for a fight. */
  fightNode!: Part<Node>;
  /** Shown on the main button for a box. */
  openBoxNode!: Part<Node>;
  fightCostItem!: Part<CommonCostItem>;
  maxFloorContent!: Part<Node>;
  mainAnimation!: Part<ClipAnimation>;
  rankBtn!: Part<BaseButton>;
  selectTeamBtn!: Part<BaseButton>;
  resumeCopupTimerView!: Part<CDTimerView>;

  protected abstract readonly module: TowerModule;
  protected abstract readonly rankType: pb.USER_RANK_TYPE;
  /**
   * Passed on to the coupon timer as its format and pattern.
   */
  protected abstract readonly couponTime: readonly [format: TimeFormatType, pattern: string];
  /**
   * Set by show, so methods that use it must not run earlier.
   */
  protected hub!: TowerView;
  protected climb!: TowerClimb;
  /**
   * Keeps onMapResume from running twice on the same page.
   */
  private mapResumeProcessComplete = false;
  /** The `floorState` for which the main button was last shown. */
  private shownFloorState = '';

  /**
   * Runs ask when the coupon timer ends. The refreshed coupon data can then start the timer for
   * the next one.
   */
  private readonly onCouponTimeComplete = askAtEnd(this, () => this.ask());

  protected get tower(): BaseTowerData {
    return this.module.Data;
  }

  /** Lets a player without a line-up choose one. */
  protected abstract chooseFirstTeam(config: SelectTeamConfig): unknown;

  override onLoad(): void {
    this.climb = new TowerClimb(this, this.tower);
    this.fightBtn.addClick(onePress(() => this.onFightBtnClick()));
    this.rankBtn.addClick(() => GameViewCtrl.Instance.showRankMainView({ rankType: this.rankType, viewLayer: ViewLayer.Popup }));
    // Here a chosen team is just stored; the main button uses the same configuration to go on to
    // the fight.
    this.selectTeamBtn.addClick(() => openSelectTeamView(this.getSelectTeamConfig(result => void this.setSelectTeam(result))));
  }

  override onEnable(): void {
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_ENTER_MAIN_VIEW);
  }

  // --- being shown

  async show(hub: TowerView): Promise<void> {
    const token = this.getCancelToken();
    this.hub = hub;
    // Stays hidden until showMainButton knows the state of the floor, so that nothing can be
    // started while data is loading.
    this.fightBtn.node.active = false;
    // Blocks input between a victory and the animation of the climb.
    const release = this.tower.lastFightIsWin ? holdInput(this, hub.emptyRaycastTotalNode) : undefined;
    // The page may be closed or shown anew during a wait, hence the token check after it and after
    // the next one.
    await this.module.initTowerData();
    if (token.isCancellationRequested) return;
    if (this.tower.currentTowerItemData) {
      this.build();
      // If the climb was interrupted, the next visit plays it. The map is already running then.
      if (!(this.tower.lastFightIsWin && isMapRunning())) await hub.mapResumeComplete;
      if (token.isCancellationRequested) return;
      this.onMapResume();
    }
    // Comes after onMapResume, which starts its own block for the climb, so input is not freed
    // between the two.
    release?.();
  }

  /** Updates the coupons. Also updates the floor if it has changed, as after a lost reply. */
  override async ask(): Promise<void> {
    await this.module.initTowerData();
    // The page may have been destroyed while the reply was under way.
    if (!this.isValid) return;
    this.refreshCoupon();
    // An empty state means that the main button has not been shown yet, for instance because a
    // climb is still to come. That path refreshes the page itself, so this one keeps out of it.
    if (!this.shownFloorState || this.shownFloorState === this.floorState) return;
    this.climb.fillList(false, 0);
    this.progressView.updateView(this.tower.currentFloor, this.tower);
    this.showMainButton();
  }
  /**
   * Joins floor and box into a comparable text. Opening the box on floor 12 without moving on
   * turns "12 true" into "12 false", which the floor number alone would not reveal.
   */
  private get floorState(): string {
    const { currentFloor, currentTowerItemData } = this.tower;
    return `${currentFloor} ${currentTowerItemData?.hasBoxToOpen}`;
  }

  /**
   * After a victory the page is first drawn as it was before it, so that the climb can be played
   * from there. Otherwise it shows the current state at once.
   */
  protected build(): void {
    const { tower } = this;
    const isWon = tower.lastFightIsWin;
    liftTopBar(this, { currency: tower.getCurrencyName() });
    this.refreshCoupon();
    this.maxFloorContent.active = false;
    // Marks the floor just won: if the tower now stands at 13, this is the item of floor 12. All
    // others are reset, as the items may keep the flag from an earlier visit.
    for (const item of tower.towerMainItemDatas) item.strightDisablePassNode = isWon && item.floor === tower.currentFloor - 1;
    this.climb.fillList(isWon, 1);
    // Shows the old floor after a victory, such as 12 when the tower stands at 13.
    this.progressView.updateView(tower.currentFloor - (isWon ? 1 : 0), tower);
    if (!isWon) this.climb.scrollToFloor(0, 0.6);
    // After a victory the button is left to continueClimb, which shows it when the climb has
    // finished. An interrupted entrance shows none either.
    void playEntrance(this.mainAnimation, 'TrialTowerMainView').then(isComplete => isComplete && !isWon && this.showMainButton());
  }

  /** Continues after a fight with the player's choice. Runs once for each page. */
  private onMapResume(): void {
    const { tower } = this;
    if (this.mapResumeProcessComplete) return;
    this.mapResumeProcessComplete = true;
    const jump = tower.lastLoseJumpType;
    // Cleared before it is acted on, so the next visit doesn't jump again.
    tower.lastLoseJumpType = TOWER_LOSE_JUMP_TYPE.INIT;
    // A victory takes precedence over a stored jump. With neither, continueClimb gets no cause and
    // just looks for a fight that was asked for.
    if (tower.lastFightIsWin || !jump) void this.whileBlocked(() => this.continueClimb(tower.lastFightIsWin && 'afterFight'));
    else {
      void GameViewCtrl.Instance[viewsAfterDefeat[jump]]();
      this.hub.close();
    }
  }

  /** Plays the climb to the next floor if there is a `cause`. Then starts the next fight, if the player has asked for one. */
  private async continueClimb(cause: 'afterFight' | 'afterBox' | false): Promise<void> {
    const { tower } = this;
    if (cause) {
      await this.climb.rise(cause === 'afterBox');
      this.showMainButton();
      // Cleared only after the climb has been played. If the page goes away earlier, the flag
      // remains and the next visit can play it.
      tower.lastFightIsWin = false;
    }
    // After a defeat the stored floor is the one just lost, after a victory the next one. If the
    // tower has moved on since, the numbers differ and no fight starts.
    const isAskedFor = tower.autoFightFloor === tower.currentFloor;
    // Cleared before the cost check, so a request that can't be paid for doesn't come back later.
    tower.autoFightFloor = 0;
    if (isAskedFor && this.mayFight()) await this.fight();
  }

  /**
   * Blocks input for as long as the given work takes, and passes its result on.
   */
  protected whileBlocked<T>(work: () => Promise<T>): Promise<T> {
    return holdingInput(this, work, this.hub.emptyRaycastTotalNode);
  }

  protected refreshCoupon(): void {
    const { CouponInfo: coupon, MaxCount = 0, NextRecoverTime = 0 } = this.tower.towerCouponData ?? {};
    const timer = this.resumeCopupTimerView;
    // Stops the old countdown first, so that none remains if the coupons are full or unknown.
    timer.stopTime();
    timer.node.active = false;
    if (!coupon) return;
    // The shared item data must have the new count before the event and the cost display below
    // make use of it.
    PropModule.Instance.updatePropDatasWithInfos([coupon]);
    EventManager.Instance.emit(EventEnum.UI_CURRENCY_REFRESH, coupon.PropID, coupon.Count);
    this.fightCostItem.updateCount();
    // A countdown makes sense only below the maximum and with a recovery still ahead. With 3 of 5
    // coupons it runs; with 5 of 5 it doesn't.
    if (coupon.Count < MaxCount && NextRecoverTime > GameTime.getGameTime())
      timer.init(NextRecoverTime, ...this.couponTime, undefined, this.onCouponTimeComplete);
  }

  // --- the main button

  /** Shows the main button for a fight or a box. At the top of the tower, shows a notice instead. */
  protected showMainButton(): void {
    const item = this.tower.currentTowerItemData;
    if (!item) return;
    // Remembered so that ask can tell whether the floor has changed since.
    this.shownFloorState = this.floorState;
    // An unopened box on the top floor still needs the button, so the notice waits until it has
    // been opened.
    const isAtTop = this.tower.isMaxFloor && !item.hasBoxToOpen;
    this.maxFloorContent.active = isAtTop;
    this.fightBtn.node.active = !isAtTop;
    this.openBoxNode.active = item.hasBoxToOpen;
    this.fightNode.active = !item.hasBoxToOpen;
    this.fightCostItem.init(item.getFightCost());
    if (!isAtTop) void playEntrance(this.fightBtnAnimation, 'fightBtn');
  }

  /**
   * The order of the checks matters: a closed tower permits neither box nor fight, a box comes
   * before the next fight, and the cost is checked before a team is asked for. A player with a
   * line-up fights at once.
   */
  async onFightBtnClick(): Promise<void> {
    const item = this.tower.currentTowerItemData;
    if (this.tower.isClose) tell(languages.three_kingdoms_cant_play_tip);
    else if (item?.hasBoxToOpen) await this.openBox(item.floor);
    else if (!this.mayFight()) return;
    else if (this.tower.currentAttackHeroUnitIDs.length) await this.fight();
    else await this.chooseFirstTeam({ ...this.getSelectTeamConfig(result => void this.fight(result)), beginsFight: true });
  }

  /** Whether the player can pay for a fight. If not, shows the reason. */
  protected mayFight(): boolean {
    // A run that is still unanswered passes without a look at the cost.
    return !!this.module.unansweredRun || !!this.tower.currentTowerItemData?.isCostEnough();
  }

  private async openBox(floor: number): Promise<void> {
    // Read before the request, since its reply may change the tower's data.
    const isTop = this.tower.isMaxFloor;
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_REWARD_CLICK);
    // The callback plays the climb after the box. The top floor has nowhere to climb to and passes
    // none.
    const isOpened = await this.whileBlocked(() => this.module.openTowerRewardBox(floor, isTop ? undefined : () => this.refreshOpenBox()));
    if (!isOpened || !this.isValid) return;
    if (isTop) {
      // Without a climb the cell and the button are updated directly; with the box opened, the
      // notice for the top takes the button's place.
      this.climb.cell()?.showBox();
      this.showMainButton();
    } else this.fightBtn.node.active = false;
  }

  /**
   * Called back by the module, possibly after the page has gone, hence the check.
   */
  private refreshOpenBox(): void {
    if (!this.isValid) return;
    void this.whileBlocked(async () => {
      // A recovered coupon may have refilled the list in the meantime.
      this.climb.fillList(true, 1);
      // Leaves the refilled list on screen for half a second before it moves.
      await pause(this, 0.5);
      await this.continueClimb('afterBox');
    });
  }

  /**
   * Stores the team, starts the fight and enters its map with input blocked throughout. Called
   * without a team, it leaves the choice of line-up to setTowerTeam. A start that yields no battle
   * ends in the popup below.
   */
  protected async fight(team?: SelectTeamResult): Promise<void> {
    if (!this.isValid) return;
    const battle = await this.whileBlocked(async () => {
      await this.setSelectTeam(team);
      const begun = await this.module.startAttackEnemy(this.tower.currentTowerItemData);
      if (!begun) return undefined;
      // Must come before the change of map, because the fight's views ask TowerBattleModule for
      // the tower through foughtTower.
      TowerBattleModule.Instance.initBattle(this.module);
      await GameMapManager.Instance.onChangeMapView(begun.fightMapID, this.tower.mapType, begun.fightSelfHeroDatas);
      return begun;
    });
    if (battle) return;
    const texts = { title: languages.common_tip, content: languages.common_net_error_close_view_tip, okTxt: languages.common_confirm };
    // Offers no cancel and ignores clicks beside it, so the player confirms and the hub closes.
    void GameViewCtrl.Instance.showConfirmPopup({
      ...texts,
      hideCancel: true,
      clickEmptyEnabled: false,
      isMask: true,
      callback: () => this.hub.close(),
    });
  }

  private async setSelectTeam(team: SelectTeamResult | undefined): Promise<void> {
    // The selection has a single attack tab, so its line-up is the first entry.
    await this.module.setTowerTeam(team?.attackStartUnits[0]);
  }

  private getSelectTeamConfig(closeCallBack: (result: SelectTeamResult) => void): SelectTeamConfig {
    const { tower } = this;
    // Shared by both ways into the team selection, which differ in their callback. Heroes favoured
    // by the current floor are passed along to be marked; without such heroes the list is
    // undefined.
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
