import type { Prefab } from '#engine/assets/prefab';
import { backend } from '#engine/backend';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ResManager } from '#framework/content/ResManager';
import { DataBridge } from '#framework/DataBridge';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { LanguageUtils } from '#framework/text/LanguageUtils';
import { GameSetting } from '#framework/util/GameSetting';
import { Utility } from '#framework/util/Utility';
import type { BaseLoginModule } from '#launch/login/BaseLoginModule';
import { LaunchStep } from '#launch/view/LaunchConst';
import type { LaunchView } from '#launch/view/LaunchView';
import { GameMapManager } from '#map/GameMapManager';
import '#world/WorldMapManager';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { PropItemViewFactory } from '#items/widget/PropItemViewFactory';
import { BattlePoolMgr } from '#map/sync/BattlePoolMgr';
import { GameMapSyncPoolMgr } from '#map/sync/GameMapSyncPoolMgr';
import { GameNetService } from '#net/GameNetService';
import { AdManager } from '#platform/ads/RewardedVideos';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';
import { PlayerModule } from '#player/PlayerModule';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GamePlatform } from '#settings/GamePlatform';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { NoviceModule } from '#tasks/tutorial/NoviceModule';
import { ViewForms } from '#ui/lists/ViewForms';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { WorldPoolMgr } from '#world/areas/WorldPoolMgr';
import { fetchMainButtons } from './fetchAhead';
import { AsyncModuleList, type GameModule, ModuleList } from './ModuleList';
import { ManagerMap, ModuleMap } from './ModuleMap';
import { prepaintMainScreen } from './prepaintMainScreen';
import { prepaintViews } from './prepaintViews';

/** The objects that the launch passes to the game. */
interface Launch {
  readonly rootNode: Node;
  readonly loginModule: BaseLoginModule;
  readonly launchView: LaunchView;
  /** Resolves when the pool has its first units, and their animations are known. Without these, no unit could strike. */
  readonly unitPool: Promise<unknown>;
}

/** Maximum number of waits for a developer who is still typing the account id. */
const maxTypingWaits = 5;
/** Seconds of each wait. */
const typingWaitSeconds = 2;
/** Milliseconds after which the name of the heroes' place is shown. */
const placeNameDelay = 2000;

const report = (beacon: number): void => AnalyticsService.Instance.onEnterGameReport(beacon);

/** Calls a function for every module. Errors are only logged, so that a broken module doesn't keep the player out of the game. */
const tellModules = (tell: (module: GameModule) => void): void => {
  for (const module of ModuleList()) director.guard(module, tell, 0);
};

/**
 * Builds the game after the login: modules, pools, menus and map. Importing this file loads the code of all features, so it is loaded after
 * the launch screen.
 */
export class GameBuild {
  /** Exposed here, since the launch needs it before an instance exists. */
  static readonly prepaintMainScreen = prepaintMainScreen;

  private readonly launch: Launch;
  private _isInit = false;

  constructor(launch: Launch) {
    this.launch = launch;
  }

  setDataBridge(): void {
    DataBridge.Instance.setModule(ModuleMap);
    DataBridge.Instance.setManager(ManagerMap);
  }

  async onGameLoginSuccess(): Promise<void> {
    const { rootNode, loginModule, unitPool } = this.launch;
    report(16);
    // Otherwise the menu would be drawn over the launch screen.
    GameUIManager.Instance.MenuLayer.visible = false;
    await unitPool;
    void PropItemViewFactory.Instance.init();
    const info = loginModule.getUserGameInfo()!;
    const maps = GameMapManager.Instance;
    await maps.onLoginSuccess(info, rootNode);
    report(17);
    tellModules(module => module.onLoginSuccess?.(info));
    FeedGameSubscribeUtils.resetRecruitTimes();
    this.initPool();
    BattleSettlement.Instance.initWithConfig();
    DataBridge.Instance.safeCallManagerFunc('HeroBubbleManager', 'initWithConfig');
    AdManager.Instance.initialize();
    const topBar = GameViewCtrl.Instance.showTopView();
    MenuViewManager.Instance.initPageMenuViewCtrl();
    LanguageUtils.Instance.init();
    report(18);
    await MenuViewManager.Instance.initMainMenuView();
    await topBar;
    this.checkMainScreen();
    report(19);
    await maps.onInitGame();
    report(20);
    await this.onInitDevView();
    // The first windows of the game would cover the age rating, which then couldn't be closed.
    if (GamePlatform.isAppTTPlatform()) await Utility.waitUntil(() => !PlatformUtility.isShowAgeLabel);
    await this.onGameStart();
    report(21);
    await this.EnterGame();
    report(22);
    FeedGameSubscribeUtils.init();
    FeedGameSubscribeUtils.startCheck();
    EventManager.Instance.emit(EventEnum.ENTER_GAME);
    prepaintViews();
    void fetchMainButtons();
    FutureManager.Instance.init();
    maps.CurMapView?.resume();
    await NoviceModule.Instance.ensureNoviceNewMapMistyUnlocked();
    if (!NoviceModule.Instance.checkIsNovice()) maps.CurMapManager?.getTeamUnit()?.showPlaceName(placeNameDelay);
  }

  /**
   * Throws if the top bar or the menu is missing. The launch then fails and can be repeated, while other views that don't load are only
   * logged.
   */
  private checkMainScreen(): void {
    for (const form of [ViewForms.TopView, ViewForms.MenuView])
      if (!GameUIManager.Instance.isViewShowing(form)) throw new Error(`${form.name} is missing`);
  }

  initPool(): void {
    BattlePoolMgr.Instance.initPool();
    GameMapSyncPoolMgr.Instance.initPool();
    WorldPoolMgr.Instance.initPool();
  }

  async onInitDevView(): Promise<void> {
    if (GameSetting.Instance.isDeveloperMode()) await this.onInitDeveloperView();
  }
  async onInitDeveloperView(): Promise<void> {
    const tools = await ResManager.loadAssetByPath<Prefab>('System/Dev/Prefabs/DeveloperView');
    this.launch.rootNode.find('UIScene/UICanvas/Dev')?.add(tools.instantiate());
  }

  async onGameStart(): Promise<void> {
    tellModules(module => module.onGameStart?.());
    for (const module of AsyncModuleList()) await module.onGameStart?.();
    GameTime.onGameStart();
    GameNetService.Instance.onGameStart(GameMapManager.Instance.WorldMapManager!.getWorldSyncManager());
    TaskCenterModule.Instance.onGameStart();
  }

  /** Removes the launch screen and starts the game. */
  async EnterGame(): Promise<void> {
    if (this._isInit) return;
    const { launchView, loginModule } = this.launch;
    void AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_HOME_BGM);
    launchView.setStepProgress(LaunchStep.COMPLETE_LAUNCH);
    GameViewCtrl.Instance.setFullScreenUI(false);
    if (loginModule.isDevelop()) await this.waitDeveloperEditOpenID();
    this._isInit = true;
    this.reportRole();
    if (RUNTIME_PLATFORM !== GAME_PLATFORM.DESKTOP_BROWSER) CorvelSDK.preloadRewardVideo();
    void QuickSDKManager.reportGameEventlog('登录游戏');
    launchView.destroyRes();
    GameUIManager.Instance.MenuLayer.visible = true;
    director.scene!.find('GameLaunch')?.destroy();
    // Keeps the last frame of the launch screen visible until the map and the menus can appear together.
    backend.endLaunch();
    GameMapManager.Instance.CurMapManager?.triggerFunctionUnitButton();
  }
  async waitDeveloperEditOpenID(): Promise<void> {
    const { testEditBox } = this.launch.launchView;
    for (let i = 0; i < maxTypingWaits && testEditBox.isFocused; i++) await Utility.waitSeconds(typingWaitSeconds);
  }
  private reportRole(): void {
    const account = this.launch.loginModule.Data;
    const { ServerID, RoleID, Name, Level } = PlayerModule.Instance.Data;
    AnalyticsService.Instance.onOpenIDReport(account.openID, {
      zone_id: ServerID,
      role_id: RoleID,
      role_name: Name,
      is_gs: 0,
      user_id: account.getUID(),
      level: String(Level),
    });
  }
}
