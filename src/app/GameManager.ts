import { initUnitAnimationConst } from '#battle/animation/animationTables';
import { AnimRecordInit } from '#battle/animation/recordTables';
import { initUnitPrefabConst } from '#battle/display/layoutTables';
import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import type { Prefab } from '#engine/assets/prefab';
import { Camera } from '#engine/canvas';
import { director } from '#engine/director';
import { system } from '#engine/host/system';
import type { Node } from '#engine/node';
import { nameClass } from '#framework/base/classNames';
import { PNComponent } from '#framework/base/PNComponent';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { ResManager } from '#framework/content/ResManager';
import { Framework, FrameworkConfig } from '#framework/Framework';
import { EventEnum } from '#framework/lists/EventEnum';
import { initMultMat } from '#framework/memory/initMultMat';
import { provide, services } from '#framework/services';
import { initLanguages } from '#framework/text/initLanguages';
import { languages } from '#framework/text/languages';
import { GameSetting } from '#framework/util/GameSetting';
import { Utility } from '#framework/util/Utility';
import { fetchChunk } from '#launch/fetchChunk';
import type { BaseLoginModule } from '#launch/login/BaseLoginModule';
import { banNotice } from '#launch/login/banNotice';
import { LoginManager } from '#launch/login/LoginManager';
import { isQuickSdkInApp, loadQuickSDKDynamically } from '#launch/quickSdk/quickSdkStart';
import { fetchServerList } from '#launch/servers/fetchServerList';
import { ServerListModule } from '#launch/servers/ServerListModule';
import { HotUpdateManager } from '#launch/update/HotUpdateManager';
import { LaunchFailedReason, LaunchStep } from '#launch/view/LaunchConst';
import { LaunchView } from '#launch/view/LaunchView';
import { BlockedWords } from '#launch/words/BlockedWords';
import { MapGameTime } from '#map/MapGameTime';
import { BroadcastService } from '#net/BroadcastService';
import { GameNetService } from '#net/GameNetService';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GamePlatform } from '#settings/GamePlatform';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { initViewForms } from '#ui/lists/initViewForms';
import { followBackground } from './background';
import { fetchMainScreen } from './fetchAhead';
import { hotUpdate } from './hotUpdateStage';
import { needsConsent } from './needsConsent';
import { silenceConsole } from './silenceConsole';
import { withTimeLimit } from './withTimeLimit';

declare module '#framework/services' {
  interface Services {
    GameManager: typeof GameManager;
  }
}

/** Seconds to wait for the publisher's SDK in apps that need it first. After that, the game starts without its services. */
const sdkTimeLimit = 10;

/** Reports a step of the launch to analytics. `GameManager` reports 1 to 15, `GameBuild` 16 to 22. */
const report = (beacon: number): void => AnalyticsService.Instance.onEnterGameReport(beacon);

/**
 * The program's root component. Runs the launch in stages: launch, root, account, server. The last one also builds the game.
 * The component has a node of its own, since the launch screen is removed when the player enters the game.
 */
export class GameManager extends PNComponent {
  // Checks texts for blocked words; see `BlockedWords`.
  static readonly getBlockedWords = BlockedWords.getBlockedWords;
  static readonly isBlockedWordsReady = BlockedWords.isBlockedWordsReady;
  static readonly matchBlockedWords = BlockedWords.matchBlockedWords;
  static readonly getBlockedWordsAsync = BlockedWords.getBlockedWordsAsync;

  private _uiCamera: Camera | null = null;
  private _launchCameraPriority = 0;
  private _rootNode!: Node;
  private _launchView: LaunchView | null = null;
  private _loginModule: BaseLoginModule | null = null;
  private _unitPoolPromise: Promise<unknown> = Promise.resolve();
  private _hotUpdateManager!: HotUpdateManager;

  /** Resolves when the launch screen is ready for a login and the player has accepted the privacy policy. False if it fails. */
  private launchStage!: Promise<boolean>;
  /** Resolves when the game's layers have also been created. False if it fails. */
  private rootStage!: Promise<boolean>;
  /** The running stage; null for none. */
  private runningStage: 'account' | 'server' | null = null;
  private hasServers = false;
  /** True if the player has pressed start before the servers were known. */
  private isStartWanted = false;
  /** True after a failure with the tables. They may have been replaced, and only the account service names the new ones. */
  private areTablesInDoubt = false;
  private gameBuild: Promise<typeof import('./GameBuild')> | undefined;

  // --- load and start

  override onLoad(): void {
    GameTime.init();
    GameSetting.Instance.init();
    if (system.isNative && system.os === 'Android') QuickSDKManager.init();
    report(1);
    EventManager.Instance.setEventEnum(EventEnum);
    MapGameTime.init();
    ResManager.setSupportFileSystem(system.isNative);
    this._hotUpdateManager = this.getOrAddComponent(HotUpdateManager);
  }
  override start(): void {
    const succeeds = (stage: Promise<void>): Promise<boolean> =>
      stage.then(
        () => true,
        error => this.onStartFailed(error),
      );
    this.launchStage = succeeds(this.runLaunchStage());
    this.rootStage = this.launchStage.then(isReady => isReady && succeeds(this.runRootStage()));
  }
  private onStartFailed(error: unknown): false {
    this.logger.error('start failed:', error);
    // The failure may have kept the texts from loading.
    Object.assign(languages, { common_warm_tip: '温馨提示', common_confirm: '确认', common_cancel: '取消', ...languages });
    const message = '资源加载失败，请检查网络后重试';
    this._launchView?.onLaunchFailed(LaunchFailedReason.CHECK_LATES_CONFIG_FAILED, () => PlatformUtility.restartGame(), message);
    return false;
  }

  private async runLaunchStage(): Promise<void> {
    report(2);
    silenceConsole();
    this.listen();
    if (RUNTIME_PLATFORM === GAME_PLATFORM.WECHAT_GAME_APP)
      await Promise.race([PlatformUtility.getSystemInfo(), Utility.waitSeconds(sdkTimeLimit)]).catch(error => this.logger.warn(error));
    this.initForLaunch();
    await this.initLaunchView();
    if (GamePlatform.isAppTTPlatform()) await Utility.waitUntil(() => PlatformUtility.isInit, sdkTimeLimit * 1000).catch(() => {});
    if (this.checkIsShowPrivacyPolicy()) await this.showPrivacyPolicyView(true);
  }
  /** Loads the game's layers and the server list, and starts the login. Everything else waits, so that it doesn't delay them. */
  private async runRootStage(): Promise<void> {
    const essentials = Promise.all([this.onInitRoot(), fetchServerList()]);
    this.beginLogin();
    await essentials;
    this.preLoadRes().catch(() => {});
    void BlockedWords.load();
    loadQuickSDKDynamically(this._launchView?.launchlogin).catch(error => this.logger.warn(error));
    // Starts loading the game's code before the player presses start.
    this.loadGameBuild().catch(() => {});
  }
  private listen(): void {
    followBackground();
    const bus = EventManager.Instance;
    bus.on(EventEnum.START_GAME, this.onStartGame, this);
    bus.on(EventEnum.GetGameInfo, this.getGameInfo, this);
    bus.on(EventEnum.CHANGE_LAUNCH_CAMERA_PRIORITY, this.onChangeCameraPriority, this);
  }
  initForLaunch(): void {
    report(3);
    GameNetService.Instance.onStart();
    BroadcastService.Instance.init();
    AnalyticsService.Instance.init();
    this._loginModule = LoginManager.Instance.getLoginModule();
    ConfigModule.bindRequiredConfig();
  }
  async initLaunchView(): Promise<void> {
    report(4);
    const launch = director.scene!.find('GameLaunch');
    this._launchView = launch?.find('Canvas/LaunchView')?.getComponent(LaunchView) ?? null;
    await ResManager.loadBundle('resources');
    await Promise.all([initLanguages(), initUnitPrefabConst(), initUnitAnimationConst(), initViewForms()]);
    report(5);
    initMultMat();
    report(6);
    if (this._launchView) this._launchView.gameLayers = this.rootStage;
    this._launchView?.showEnv();
    this._uiCamera = launch?.find('Camera')?.getComponent(Camera) ?? null;
    this._launchCameraPriority = this._uiCamera?.priority ?? 0;
  }
  /** Loads what units need to fight. If this fails while the player is on the launch screen, the start of the game tries again. */
  preLoadRes(): Promise<unknown> {
    this._unitPoolPromise = Promise.all([UnitPoolManager.Instance.createCacheNode(), AnimRecordInit()]);
    return this._unitPoolPromise;
  }
  checkIsShowPrivacyPolicy(): boolean {
    return needsConsent();
  }
  async showPrivacyPolicyView(block: boolean): Promise<void> {
    await this._launchView?.showPrivacyPolicyView(block);
  }
  async onInitRoot(): Promise<void> {
    report(7);
    const [root] = await Promise.all([
      ResManager.loadAssetByPath<Prefab>('Common/Prefabs/Root'),
      fetchChunk(() => import('#ui/views/GameViewCtrl')),
    ]);
    this._rootNode = root.instantiate();
    director.scene!.add(this._rootNode);
  }
  /** Starts the login automatically, except where the player starts it: by a typed id in developers' builds, or by QuickSDK's button. */
  private beginLogin(): void {
    if (!this._loginModule) this.onGetGameInfoFailed(LaunchFailedReason.CORVEL_LOGIN_FAILED);
    else if (!this._loginModule.isDevelop() && !isQuickSdkInApp()) EventManager.Instance.emit(EventEnum.Login_END);
  }

  // --- account stage

  /** Logs in and fetches the servers. The launch screen's buttons work early, so this may be called before the launch stage has ended. */
  async getGameInfo(): Promise<void> {
    const stage = this.launchStage.then(async isReady => {
      if (isReady) await this.runStage('account', () => this.runAccountStage());
    });
    await (this._launchView?.loadingSign.follow(stage) ?? stage);
    if (this.isStartWanted) void this.onStartGame();
  }
  private async runAccountStage(): Promise<void> {
    const failure = await this.askAccount();
    if (failure !== null) {
      this.onGetGameInfoFailed(failure);
      return;
    }
    this.preloadMainScreen().catch(error => this.logger.warn(error));
    ServerListModule.Instance.onGetGameInfoRsp(this._loginModule!.Data.getGameInfo()!);
    this.hasServers = true;
    if (ServerListModule.Instance.isNeedShowOnStartGame) {
      this.isStartWanted = false;
      if (this._launchView) this._launchView.denglubtn.active = false;
      void this.openServerList();
    } else this.showServerInfo();
  }
  /** Opens the server list. When the list closes, the launch screen shows the selected server, even if the player has changed nothing. */
  private async openServerList(): Promise<void> {
    await this._launchView?.openServerList();
    this.showServerInfo();
  }
  private async askAccount(): Promise<LaunchFailedReason | null> {
    report(8);
    const login = this._loginModule;
    await this._launchView?.untilSdkStarted();
    const [loggedIn, callback] = Utility.waitCallback<string | undefined>();
    if (login) login.startCorvelLogin(callback);
    if (!login || !(await loggedIn)) return LaunchFailedReason.CORVEL_LOGIN_FAILED;
    report(9);
    if (!(await withTimeLimit(login.onGetGameInfoReq()))) return LaunchFailedReason.GET_GAME_INFO_FAILED;
    report(10);
    this.areTablesInDoubt = false;
    return null;
  }
  onGetGameInfoFailed(reason: LaunchFailedReason): void {
    this.isStartWanted = false;
    if (!this._launchView) return;
    this._launchView.denglubtn.active = this._loginModule !== null;
    this._launchView.onLaunchFailed(reason, () => void this.getGameInfo());
  }
  showServerInfo(): void {
    this._launchView?.showServerInfo();
  }

  // --- server stage

  async onStartGame(): Promise<void> {
    this.isStartWanted = !this.hasServers || this.runningStage === 'account';
    if (this.isStartWanted) return;
    // No server is selected if all recommended ones are full.
    if (!ServerListModule.Instance.Data.SelectedServer) return this.openServerList();
    await this.runStage('server', async () => {
      this.showServerInfo();
      this._launchView?.onStartGame();
      report(11);
      if (!(await this._onCheckGameInfo()) || !(await this.rootStage)) return;
      if (await this._onHotUpdate()) {
        PlatformUtility.restartGame();
        return;
      }
      report(12);
      if (!(await this._onInitPNFramework())) return;
      report(13);
      if (!(await this._onConnectGameServer())) return;
      report(14);
      if (!(await this._onGameLoginReq())) return;
      report(15);
      if (!(await this._onCheckLatesGameRes())) return;
      // The connection may have closed while the tables were loading. The modules need it immediately.
      if (!GameNetService.Instance.isOpen() && !(await this.connect())) return;
      await this.buildGame();
    });
  }
  async _onCheckGameInfo(): Promise<boolean> {
    this.setLaunchProgress(LaunchStep.CHECK_GAME_VERSION);
    const failure = this.areTablesInDoubt ? await this.askAccount() : null;
    return failure === null || this.onStartGameFailed(failure);
  }
  /** Updates the files of a native build. Returns true if the game has to restart. */
  async _onHotUpdate(): Promise<boolean> {
    if (!system.isNative) return false;
    return hotUpdate({
      manager: this._hotUpdateManager,
      info: this._loginModule?.getGameInfo()?.ClientHotInfo,
      cdnRoot: GameSetting.Instance.getEnvInfo()?.cdnRoot,
      logger: this.logger,
      showRatio: ratio => this._launchView?.setStepProgressDirectly(LaunchStep.HOT_UPDATE, ratio, '{0}'),
    });
  }
  async _onInitPNFramework(): Promise<boolean> {
    this.setLaunchProgress(LaunchStep.INIT_PN_FRAMEWORK);
    const { Data } = this._loginModule!;
    try {
      await Framework.Instance.initialize(new FrameworkConfig(Data.getCDNRoot(), Data.getConfigMD5()));
      return true;
    } catch (error) {
      this.logger.error('content server:', error);
      return this.onStartGameFailed(LaunchFailedReason.CHECK_LATES_CONFIG_FAILED);
    }
  }
  async _onConnectGameServer(): Promise<boolean> {
    this.setLaunchProgress(LaunchStep.CONNECT_GAME_SERVER);
    GameNetService.Instance.onInit(this._loginModule!.Data.getWsUrl());
    return this.connect();
  }
  private async connect(): Promise<boolean> {
    const isOpen = await withTimeLimit(GameNetService.Instance.onStartConnectGameSrv());
    return isOpen || this.onStartGameFailed(LaunchFailedReason.CONNECT_GAME_SERVER_FAILED);
  }
  async _onGameLoginReq(): Promise<boolean> {
    this.setLaunchProgress(LaunchStep.GAME_LOGIN_REQ);
    const [code, message, notices] = await this._loginModule!.startGameLogin();
    if (code === pb.ERR_CODE.ERR_NONE) return !this.checkBan();
    if (code === pb.ERR_CODE.ERR_CODE_LOGIN_FAILED_WHITE_NOTICE && message && notices?.length) {
      void this.showNoticePopup(notices, false);
      return false;
    }
    return this.onStartGameFailed(LaunchFailedReason.GAME_LOGIN_REQ_FAILED, message);
  }
  /** Tells a banned player the reason. Returns false if the player isn't banned. */
  private checkBan(): boolean {
    const ban = banNotice(this._loginModule!.getUserGameInfo()?.RichUserInfo?.BanAccountInfo);
    if (!ban) return false;
    if (ban.isRole) ServerListModule.Instance.isNeedShowOnStartGame = true;
    this._launchView?.onAccountBan(() => void this.onStartGame(), true, ban.text);
    return true;
  }
  /** Shows the notices with which the server refused the login, then tries again. */
  async showNoticePopup(notices: pb.GameNoticeInfo[], block: boolean): Promise<void> {
    ServerListModule.Instance.isNeedShowOnStartGame = true;
    await this._launchView?.showNoticePopup(notices, block);
    void this.onStartGame();
  }
  async _onCheckLatesGameRes(): Promise<boolean> {
    for (const { BytesName, TargetName } of this._loginModule!.getTagList() ?? []) ResManager.updateABTestMapItem(BytesName, TargetName);
    this.setLaunchProgress(LaunchStep.CHECK_LATES_CONFIG);
    return (await ConfigModule.loadZipConfig()) || this.onStartGameFailed(LaunchFailedReason.CHECK_LATES_CONFIG_FAILED);
  }

  /** Shows why the start has failed. Always returns false, as the result of the failed step. */
  onStartGameFailed(reason: LaunchFailedReason, message?: string): false {
    this.areTablesInDoubt ||= reason === LaunchFailedReason.CHECK_LATES_CONFIG_FAILED;
    ServerListModule.Instance.isNeedShowOnStartGame = true;
    this._launchView?.onLaunchFailed(reason, () => void this.onStartGame(), message);
    return false;
  }
  setLaunchProgress(step: LaunchStep): void {
    this._launchView?.setStepProgress(step);
  }
  /** Runs a stage unless another one is running. Some platforms report a login twice. */
  private async runStage(stage: 'account' | 'server', run: () => Promise<void>): Promise<void> {
    if (this.runningStage) return;
    this.runningStage = stage;
    await run().finally(() => (this.runningStage = null));
  }

  // --- game

  private async buildGame(): Promise<void> {
    this.setLaunchProgress(LaunchStep.INIT_GAME_VIEW);
    try {
      const { GameBuild } = await this.loadGameBuild();
      const build = new GameBuild({
        rootNode: this._rootNode,
        loginModule: this._loginModule!,
        launchView: this._launchView!,
        unitPool: this._unitPoolPromise.catch(() => this.preLoadRes()),
      });
      build.setDataBridge();
      const finished = build.onGameLoginSuccess();
      this._hotUpdateManager.clearOldWritePath();
      await finished;
      this._launchView = null;
    } catch (error) {
      this.onBuildFailed(error);
    }
  }
  /** Loads the code of all features, once. After a failure, the next call tries again. */
  private loadGameBuild(): Promise<typeof import('./GameBuild')> {
    if (!this.gameBuild) {
      this.gameBuild = fetchChunk(() => import('./GameBuild'));
      this.gameBuild.catch(() => (this.gameBuild = undefined));
    }
    return this.gameBuild;
  }
  /** Loads and paints the main screen ahead of time, while the player is still on the launch screen. */
  private async preloadMainScreen(): Promise<void> {
    if (!(await this.rootStage)) return;
    const { Data } = this._loginModule!;
    ResManager.readAhead(Data.getCDNRoot(), Data.getConfigMD5());
    const { GameBuild } = await this.loadGameBuild();
    await fetchMainScreen();
    await GameBuild.prepaintMainScreen(() => this._launchView !== null && this.runningStage !== 'server');
  }
  /**
   * Offers to restart the program. Trying again without a restart would fail: most browsers never ask again for a script that was lost, and
   * some modules may already have been started.
   */
  private onBuildFailed(error: unknown): void {
    this.logger.error('game failed to start:', error);
    if (this._launchView?.isValid) {
      this._launchView.onLaunchFailed(LaunchFailedReason.CHECK_LATES_CONFIG_FAILED, () => PlatformUtility.restartGame());
    }
  }

  /** Moves the launch screen behind the server list while the list is open. */
  onChangeCameraPriority(isListShown: boolean): void {
    if (!this._uiCamera?.isValid) return;
    this._uiCamera.priority = isListShown ? 0 : this._launchCameraPriority;
    // Full-screen mode would hide the game's lower layers.
    services.GameViewCtrl.setFullScreenUI(false);
  }
}
nameClass('GameManager', GameManager);
provide('GameManager', () => GameManager);
