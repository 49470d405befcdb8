import { PictureFrame } from '#engine/assets/picture';
import { backend } from '#engine/backend';
import type { Listener } from '#engine/emitter';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Button } from '#engine/widgets/button';
import type { EditBox } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { findService, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import type { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { isOverseas } from '#settings/runtime';
import { forgetLosses } from '../fetchChunk';
import type { BaseLoginModule } from '../login/BaseLoginModule';
import type { LabelToast } from './LabelToast';
import { LaunchFailedReason, type LaunchStep } from './LaunchConst';
import type { LaunchHost } from './LaunchHost';
import type { LaunchPopups } from './LaunchPopups';
import type { LoadingSign } from './LoadingSign';
import { isDeveloperLogin, launchSettings, policyText } from './launchSettings';
import type { Reveal } from './Reveal';
import { StepProgress } from './StepProgress';

const AGREE_FIRST = '请先同意用户协议和隐私协议';

/**
 * The number of frames to wait for the game's name to be painted. After that, the scripts run even if the device had no room for the name.
 */
const maxTitleFrames = 10;

/** Events that open a pop-up, each with its method of `LaunchPopups`. */
const QUESTIONS = [
  [EventEnum.APP_HOT_UPDATE_CONFIRM, 'onAppHotUpdateComfirm'],
  [EventEnum.APP_HOT_UPDATE_RETRY, 'onAppHotUpdateRetry'],
  [EventEnum.APP_HOT_UPDATE_SUCCESS, 'onAppHotUpdateSuccess'],
  [EventEnum.APP_UPDATE_SUCCESS, 'onAppUpdateSuccess'],
  [EventEnum.APP_UPDATE_FAILED, 'onAppUpdateFailed'],
  [EventEnum.USER_CANCEL_LOGIN_CONFIRM, 'onCancelLoginConfirm'],
  [EventEnum.Show_NewnoticePopup, 'ShownewnoticePopup'],
] as const satisfies readonly (readonly [number, keyof LaunchPopups])[];

/** The first screen: agreement, server and start button, then the progress bar. The root component decides what happens when. */
export class LaunchView extends BaseComponent {
  /** The progress bar and its text, shown once the player has pressed start. */
  progressNode!: Part<Node>;
  progressBar!: Part<Sprite>;
  progressLabel!: Part<Label>;
  policyLabel!: Part<Label>;
  /** The line for players who can't enter. Contains the links to clear the cache and to call the support. */
  helpTips!: Part<Node>;
  cacheButton!: Part<Button>;
  customerButton!: Part<Button>;
  /** The sign with the age rating. */
  ageSprite!: Part<Node>;
  ageLabelBtn!: Part<Button>;
  /** Link to the game's licence record. */
  beianwang!: Part<Node>;
  /** Link to the user agreement. */
  yonghuxieyi!: Part<Node>;
  /** Link to the privacy policy. */
  yinsixieyi!: Part<Node>;
  /** The agreement's tick box with its text. */
  tongyixieyi!: Part<Button>;
  /** The tick in the box. Active if the player agrees. */
  Checkmark!: Part<Node>;
  /** The start button. */
  denglubtn!: Part<Node>;
  serverInfo!: Part<Node>;
  serverName!: Part<Label>;
  serverStatus!: Part<Sprite>;
  /** The pictures by server state, beginning with state 1. */
  serverStatusSprites!: Part<readonly SpriteFrame[]>;
  /** The box to type an id into, in developers' builds. */
  devNode!: Part<Node>;
  testEditBox!: Part<EditBox>;
  saveButton!: Part<Button>;
  envLabel!: Part<Label>;
  LabelToastItem!: Part<LabelToast>;
  /** The game's name. */
  title!: Part<Node>;
  loadingSign!: Part<LoadingSign>;
  /** QuickSDK's login button, hidden in builds without it. */
  launchlogin!: Part<Button>;
  reveal!: Part<Reveal>;
  /** Loads the parts that need login, SDK and settings. */
  makeHost!: Part<(view: LaunchView, login?: BaseLoginModule | null) => Promise<LaunchHost>>;
  /** Loads the pop-ups, which the first picture doesn't need. `isNeeded` tells whether the player waits for one. */
  makePopups!: Part<(isNeeded: () => boolean) => Promise<LaunchPopups>>;

  /**
   * Resolves when the game's layers are ready, which the server list needs. False if they failed to load; the player has been told then.
   * The root component sets it.
   */
  gameLayers = Promise.resolve(true);

  private progress!: StepProgress;
  private pendingPopups: Promise<LaunchPopups> | undefined;
  private isPopupAwaited = false;
  private serverList: Promise<void> | undefined;
  private host!: Promise<LaunchHost>;
  /** The login module, if it was loaded before this view. */
  private login: BaseLoginModule | null | undefined;
  /** True while the game is being entered. False again when the player has to choose a server or log in. */
  private isStarted = false;
  /** True once the player has a button or a pop-up to press. */
  private canAct = false;

  override onLoad(): void {
    this.progress = new StepProgress(this.progressBar, this.progressLabel);
    this.login = findService('LoginManager')?.getLoginModule();
    this.devNode.active = this.login?.isDevelop() ?? isDeveloperLogin;
    if (!isOverseas()) this.policyLabel.string = policyText();
    this.helpTips.active = !GamePlatform.isOVHPlatform() && !isOverseas();
    this.ageSprite.active = !isOverseas();
    for (const { node } of [this.LabelToastItem, this.launchlogin]) node.active = false;
    for (const node of [this.denglubtn, this.serverInfo, this.progressNode]) node.active = false;
    this.Checkmark.active = StorageManager.Instance.getBoolean(StorageKey.Is_Xieyi_isChecked);
    this.progress.set(0);
    this.bindEvents();
    this.bindControls();
    // Leaves time to paint the first frame and to handle a first tap.
    this.host = new Promise<void>(resolve => this.scheduleOnce(() => resolve(), 0.3)).then(() => this.makeHost(this, this.login));
    // Loaded early: when the connection is lost, the question about it can no longer be loaded.
    this.host.then(() => this.fetchPopups()).catch(error => this.logger.warn(error));
  }
  override onDestroy(): void {
    super.onDestroy();
    this.progress.stop();
    forgetLosses();
  }

  private bindEvents(): void {
    // This view may load before the root component, which registers the events otherwise.
    const bus = EventManager.Instance;
    if (!bus._isValidEventName(EventEnum.START_GAME)) bus.setEventEnum(EventEnum);
    for (const [type, question] of QUESTIONS) {
      this.addEvent(type, (...details) => {
        void this.popups().then(popups => (popups[question] as Listener).apply(popups, details));
      });
    }
    this.addEvent(EventEnum.Login_END, () => this.login_end());
    this.addEvent(EventEnum.START_GAME, () => {
      this.isStarted = true;
    });
  }
  private bindControls(): void {
    const { links } = launchSettings;
    this.addButtonEvent(this.denglubtn, this.denglubtnClick);
    this.addButtonEvent(this.tongyixieyi.node, this.tongyixieyiClick);
    this.addButtonEvent(this.serverInfo, this.serverinfo_click);
    this.addButtonEvent(this.saveButton.node, this.onSaveClick);
    this.addButtonEvent(this.cacheButton.node, () => void this.withHost(host => host.clearCache()));
    this.addButtonEvent(
      this.customerButton.node,
      () => void this.withHost(host => host.callCustomerService(line => this.LabelToastItem.show(line))),
    );
    this.addButtonEvent(this.ageLabelBtn.node, async () => {
      await this.untilTextsAreLoaded();
      await this.showAgeLabelDetailView(languages.age_label_detail_desc, false);
    });
    this.addButtonEvent(this.beianwang, () => this.openLink(links.licence));
    this.addButtonEvent(this.yonghuxieyi, () => this.openAgreement(links.userAgreement, 'setting_panel_user_agreement'));
    this.addButtonEvent(this.yinsixieyi, () => this.openAgreement(links.privacyPolicy, 'setting_panel_privacy_policy'));
  }

  // --- what the player does

  /** Calls `act` once login, SDK and settings are loaded. If that takes long, a sign turns meanwhile. */
  private withHost<T>(act: (host: LaunchHost) => T | Promise<T>): Promise<T> {
    return this.loadingSign.follow(this.host.then(act));
  }
  private openLink(address: string): void {
    void this.withHost(host => host.openLink(address));
  }
  /** Opens the publisher's page, or the game's own text in builds that name none. */
  private async openAgreement(address: string, titleKey: string): Promise<void> {
    if (address) {
      this.openLink(address);
      return;
    }
    await this.untilTextsAreLoaded();
    await this.showPrivacyDetailView(languages[titleKey], false);
  }
  private untilTextsAreLoaded(): Promise<void> {
    return this.loadingSign.follow(this.waitUntil(() => 'common_click_empty_tips' in languages, 0));
  }
  private denglubtnClick(): void {
    if (!this.requireConsent()) return;
    this.denglubtn.active = false;
    EventManager.Instance.emit(EventEnum.START_GAME);
  }
  private tongyixieyiClick(): void {
    if (this.denglubtn.active) this.Checkmark.active = !this.Checkmark.active;
  }
  private serverinfo_click(): void {
    if (this.denglubtn.active && this.requireConsent()) void this.openServerList();
  }
  /** Returns whether the player agrees to the documents. If not, tells the player to. */
  private requireConsent(): boolean {
    const { active } = this.Checkmark;
    if (active) StorageManager.Instance.setBoolean(StorageKey.Is_Xieyi_isChecked, true);
    else this.LabelToastItem.show(AGREE_FIRST);
    return active;
  }
  /** Logs in with the typed id. Without an id the player is told so, and the button stays usable. */
  private async onSaveClick(): Promise<void> {
    const { loginModule } = await this.loadingSign.follow(this.host);
    loginModule?.saveOpenID();
    if (!this.saveButton.interactable) return;
    if (!loginModule?.getOpenID()) {
      // The retry does nothing without an id. Otherwise the same question would come back at once, and the player couldn't reach the text
      // box.
      this.onLaunchFailed(LaunchFailedReason.CORVEL_LOGIN_FAILED, () => void (this.testEditBox.string && this.onSaveClick()));
      return;
    }
    setBtnNodeGray(this.saveButton, true);
    // Waits until the root component listens to the events.
    await this.loadingSign.follow(this.waitUntil(() => EventManager.Instance.getEventTarget().has(EventEnum.GetGameInfo), 0));
    EventManager.Instance.emit(EventEnum.Login_END);
  }

  /** Handles `Login_END`, which is sent when the login can begin. */
  private login_end(): void {
    this.isStarted = false;
    this.denglubtn.active = true;
    this.canAct = true;
    // Shows the rest of the screen at once, since the player can act now.
    this.reveal.finish();
    EventManager.Instance.emit(EventEnum.GetGameInfo);
    void services.ResManager.loadNewNotice(launchSettings.configCentre)
      .then(() => this.fetchPopups())
      .then(popups => popups.ShownewnoticePopup())
      .catch(error => this.logger.warn('no notice:', error));
  }

  /** Shows the game's name and the loading sign, then runs the scripts. A slow device paints nothing while they run. */
  async introduce(runScripts: () => Promise<void>): Promise<void> {
    const { title, loadingSign } = this;
    const isDrawn = (): boolean => title.view.isFullyShown && loadingSign.node.view.isFullyShown;
    // The sky is painted in the first two frames.
    await this.nextFrames(2);
    title.visible = true;
    const drawn = async (): Promise<void> => {
      for (let frame = 0; frame < maxTitleFrames && !isDrawn(); frame++) await this.nextFrames(1);
    };
    const untilPlayerCanAct = (): Promise<void> => this.waitUntil(() => this.canAct, 0);
    await loadingSign.follow(drawn().then(runScripts).then(untilPlayerCanAct), true);
  }

  // --- called by the root component

  showEnv(): void {
    void this.host.then(host => {
      this.envLabel.string = host.envName;
    });
  }
  /** Resolves when the publisher's SDK can be asked to log in. */
  async untilSdkStarted(): Promise<void> {
    await (await this.host).sdkStarted;
  }
  showServerInfo(): void {
    const server = services.ServerListModule.Data.SelectedServer;
    if (!server) return;
    this.serverInfo.active = true;
    this.serverName.string = services.ServerListModule.getServerName(server);
    this.serverStatus.frame = this.serverStatusSprites[server.ServerStatus - 1] ?? this.serverStatusSprites[0];
    // Paints the server in one go, since a slow phone may still be painting the heroes.
    backend.hurry();
  }
  openServerList(): Promise<void> {
    this.isStarted = false;
    this.serverList ??= this.showServerList().finally(() => {
      this.serverList = undefined;
    });
    return this.serverList;
  }
  /** Opens the server list. The start button stays until the list is there, and returns if the player closes the list without a choice. */
  private async showServerList(): Promise<void> {
    const [isFetched, hasLayers] = await this.loadingSign.follow(
      Promise.all([this.withHost(host => host.fetchServerList()), this.gameLayers]),
    );
    if (this.isStarted) return;
    if (isFetched && hasLayers) {
      await services.GameViewCtrl.showServerListView();
      this.denglubtn.active = false;
      await this.waitUntil(() => !services.GameUIManager.isViewShowing(services.ViewForms.ServerListView), 0);
    } else this.LabelToastItem.show(languages.common_net_error);
    if (!this.isStarted) this.denglubtn.active = true;
  }

  onStartGame(): void {
    this.isStarted = true;
    this.isPopupAwaited = false;
    this.progress.begin();
    this.progressNode.active = true;
  }
  setStepProgress(step: LaunchStep): void {
    this.progress.enter(step);
  }
  setStepProgressDirectly(step: LaunchStep, ratio: number, format?: string): void {
    this.progress.enterAt(step, ratio, format);
  }
  setProgress(share: number, format?: string): void {
    this.progress.set(share, format);
  }

  /** Tells the player that the launch failed. `message` replaces the general text. */
  onLaunchFailed(reason: LaunchFailedReason, retry: () => void, message?: string): void {
    void this.popups().then(popups => popups.onLaunchFailed(reason, retry, message));
  }
  onAccountBan(retry: () => void, hideOk: boolean, text: string): void {
    void this.popups().then(popups => popups.onAccountBan(retry, hideOk, text));
  }
  async showNoticePopup(notices: pb.GameNoticeInfo[], block?: boolean): Promise<void> {
    await (await this.popups()).showNoticePopup(notices, block);
  }
  async showPrivacyPolicyView(block?: boolean): Promise<void> {
    await (await this.popups()).showPrivacyPolicyView(block);
  }
  async showPrivacyDetailView(title: string, block?: boolean): Promise<void> {
    await (await this.popups()).showPrivacyDetailView(title, block);
  }
  async showAgeLabelDetailView(text: string, block?: boolean): Promise<void> {
    await (await this.popups()).showAgeLabelDetailView(text, block);
  }
  async showLoginButton(block?: boolean): Promise<void> {
    const { loginModule } = await this.host;
    await (await this.popups()).showLoginButton(loginModule?.Data.openID ?? '', block);
  }
  async showVersionTips(content: string, isForce: boolean): Promise<void> {
    await (await this.popups()).showVersionTips(content, isForce);
  }
  async showAPPUpdateTips(content: string, storeAddress: string, isForce: boolean): Promise<void> {
    await (await this.popups()).showAPPUpdateTips(content, storeAddress, isForce);
  }

  /** Releases this screen's pictures, which aren't needed again. */
  destroyRes(): void {
    const frames = new Set<SpriteFrame | null>([
      ...this.serverStatusSprites,
      ...this.node.getComponentsInChildren(Sprite).map(s => s.frame),
    ]);
    for (const frame of frames) if (frame instanceof PictureFrame) frame.release();
  }

  // --- for the questions

  /** Hides and resets the progress bar while a pop-up is open. */
  hideProgress(): void {
    this.progressNode.active = false;
    this.progress.stop();
    this.progress.set(0);
  }
  showProgress(): void {
    this.progressNode.active = true;
  }
  waitUntilHidden(node: Node): Promise<void> {
    return this.waitUntil(() => !node.isValid || !node.activeInHierarchy, 1);
  }
  private async nextFrames(count: number): Promise<void> {
    for (let frame = 0; frame < count; frame++) await this.waitUntil(() => true, 0);
  }
  private waitUntil(condition: () => boolean, interval: number): Promise<void> {
    return new Promise(resolve => {
      const check = (): void => {
        if (!condition()) return;
        this.unschedule(check);
        resolve();
      };
      this.schedule(check, interval);
    });
  }
  private popups(): Promise<LaunchPopups> {
    this.canAct = true;
    this.isPopupAwaited = true;
    return this.loadingSign.follow(this.fetchPopups());
  }
  private fetchPopups(): Promise<LaunchPopups> {
    if (!this.pendingPopups) {
      this.pendingPopups = this.makePopups(() => this.isPopupAwaited && this.isValid).then(popups => {
        // Below the toast, which may answer a press in a pop-up.
        this.node.add(popups.node, this.LabelToastItem.node.siblingIndex);
        popups.launchView = this;
        return popups;
      });
      // After a failure, the next call tries again.
      this.pendingPopups.catch(() => {
        this.pendingPopups = undefined;
      });
    }
    return this.pendingPopups;
  }
}
nameClass('LaunchView', LaunchView);
