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
import type { BaseLoginModule } from '../login/BaseLoginModule';
import type { ComingSign } from './ComingSign';
import type { LabelToast } from './LabelToast';
import { LaunchFailedReason, type LaunchStep } from './LaunchConst';
import type { LaunchHost } from './LaunchHost';
import type { LaunchPopups } from './LaunchPopups';
import { isDeveloperLogin, launchSettings, policyText } from './launchSettings';
import type { Reveal } from './Reveal';
import { StepProgress } from './StepProgress';

const AGREE_FIRST = '请先同意用户协议和隐私协议';

/** How many frames the game's name may take to appear. A device without room for it enters the game without it. */
const mostFrames = 10;

/** Events that bring up a question, and who asks it. */
const QUESTIONS = [
  [EventEnum.APP_HOT_UPDATE_CONFIRM, 'onAppHotUpdateComfirm'],
  [EventEnum.APP_HOT_UPDATE_RETRY, 'onAppHotUpdateRetry'],
  [EventEnum.APP_HOT_UPDATE_SUCCESS, 'onAppHotUpdateSuccess'],
  [EventEnum.APP_UPDATE_SUCCESS, 'onAppUpdateSuccess'],
  [EventEnum.APP_UPDATE_FAILED, 'onAppUpdateFailed'],
  [EventEnum.USER_CANCEL_LOGIN_CONFIRM, 'onCancelLoginConfirm'],
  [EventEnum.Show_NewnoticePopup, 'ShownewnoticePopup'],
] as const satisfies readonly (readonly [number, keyof LaunchPopups])[];

/**
 * The first screen: agreement, server and start button, then the progress until the game is entered. It asks and tells nothing of
 * itself: what happens on the way is decided by the root component.
 */
export class LaunchView extends BaseComponent {
  progressNode!: Part<Node>;
  progressBar!: Part<Sprite>;
  progressLabel!: Part<Label>;
  policyLabel!: Part<Label>;
  helpTips!: Part<Node>;
  cacheButton!: Part<Button>;
  customerButton!: Part<Button>;
  ageSprite!: Part<Node>;
  ageLabelBtn!: Part<Button>;
  beianwang!: Part<Node>;
  yonghuxieyi!: Part<Node>;
  yinsixieyi!: Part<Node>;
  tongyixieyi!: Part<Button>;
  Checkmark!: Part<Node>;
  denglubtn!: Part<Node>;
  serverInfo!: Part<Node>;
  serverName!: Part<Label>;
  serverStatus!: Part<Sprite>;
  /** The pictures of the server's states, in their order. */
  serverStatusSprites!: Part<readonly SpriteFrame[]>;
  devNode!: Part<Node>;
  testEditBox!: Part<EditBox>;
  saveButton!: Part<Button>;
  envLabel!: Part<Label>;
  LabelToastItem!: Part<LabelToast>;
  /** The game's name. */
  title!: Part<Node>;
  coming!: Part<ComingSign>;
  /** Shown and bound by the host's login where there is one. */
  launchlogin!: Part<Button>;
  reveal!: Part<Reveal>;
  /** Loads what the screen needs of login, SDK and settings. */
  makeHost!: Part<(view: LaunchView, login?: BaseLoginModule | null) => Promise<LaunchHost>>;
  /** Brings the questions and texts that may come up; they aren't needed to show the screen. */
  makePopups!: Part<() => Promise<LaunchPopups>>;

  /**
   * The layers of the game, on which the list of servers lies. The root component sets them. False when they can't be had; the player has
   * been told then.
   */
  gameLayers = Promise.resolve(true);

  private progress!: StepProgress;
  private popupsComing: Promise<LaunchPopups> | undefined;
  private serverList: Promise<void> | undefined;
  private host!: Promise<LaunchHost>;
  /** The login module, if the root component came before this view. */
  private login: BaseLoginModule | null | undefined;
  /** True once the way into the game has begun, until the player has to choose or to press again. */
  private isStarted = false;
  /** True once there was a button or a question to press. */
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
    // Leaves time for the first picture, and for a first tap.
    this.host = new Promise<void>(resolve => this.scheduleOnce(() => resolve(), 0.3)).then(() => this.makeHost(this, this.login));
    // Fetched in good time, since a question about a lost connection can't come over it.
    this.host.then(() => this.fetchPopups()).catch(error => this.logger.warn(error));
  }
  override onDestroy(): void {
    super.onDestroy();
    this.progress.stop();
  }

  private bindEvents(): void {
    // This screen may be there before the root component.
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
    this.addButtonEvent(this.cacheButton.node, () => void this.atHost(host => host.clearCache()));
    this.addButtonEvent(this.customerButton.node, () => void this.atHost(host => host.callCustomerService()));
    this.addButtonEvent(this.ageLabelBtn.node, () => void this.showAgeLabelDetailView(languages.age_label_detail_desc, false));
    this.addButtonEvent(this.beianwang, () => this.openLink(links.licence));
    this.addButtonEvent(this.yonghuxieyi, () => this.openLink(links.userAgreement));
    this.addButtonEvent(this.yinsixieyi, () => this.openLink(links.privacyPolicy));
  }

  // --- what the player does

  /** Acts once login, SDK and settings are there. On a slow line they may still be on their way. */
  private atHost<T>(act: (host: LaunchHost) => T | Promise<T>): Promise<T> {
    return this.coming.follow(this.host.then(act));
  }
  private openLink(address: string): void {
    void this.atHost(host => host.openLink(address));
  }
  private denglubtnClick(): void {
    if (!this.agreed()) return;
    this.denglubtn.active = false;
    EventManager.Instance.emit(EventEnum.START_GAME);
  }
  private tongyixieyiClick(): void {
    if (this.denglubtn.active) this.Checkmark.active = !this.Checkmark.active;
  }
  private serverinfo_click(): void {
    if (this.denglubtn.active && this.agreed()) void this.openServerList();
  }
  private agreed(): boolean {
    const { active } = this.Checkmark;
    if (active) StorageManager.Instance.setBoolean(StorageKey.Is_Xieyi_isChecked, true);
    else this.LabelToastItem.show(AGREE_FIRST);
    return active;
  }
  /** Logs in with the typed id. Without one there is nobody to log in, and the button stays for another try. */
  private async onSaveClick(): Promise<void> {
    const { loginModule } = await this.coming.follow(this.host);
    loginModule?.saveOpenID();
    if (!this.saveButton.interactable) return;
    if (!loginModule?.getOpenID()) {
      // With nothing typed, another try would only bring the question back, and it would never let go of the screen.
      this.onLaunchFailed(LaunchFailedReason.CORVEL_LOGIN_FAILED, () => void (this.testEditBox.string && this.onSaveClick()));
      return;
    }
    setBtnNodeGray(this.saveButton, true);
    // The root component may still be on its way.
    await this.coming.follow(this.waitUntil(() => EventManager.Instance.getEventTarget().has(EventEnum.GetGameInfo), 0));
    EventManager.Instance.emit(EventEnum.Login_END);
  }

  private login_end(): void {
    this.isStarted = false;
    this.denglubtn.active = true;
    this.canAct = true;
    // A player with a button to press doesn't wait for the landscape.
    this.reveal.finish();
    EventManager.Instance.emit(EventEnum.GetGameInfo);
    void services.ResManager.loadNewNotice(launchSettings.configCentre)
      .then(() => this.fetchPopups())
      .then(popups => popups.ShownewnoticePopup())
      .catch(error => this.logger.warn('no notice:', error));
  }

  /** A slow device draws nothing while the other scripts run. So before they do, it shows the game's name, and that something is coming. */
  async introduce(runScripts: () => Promise<void>): Promise<void> {
    const { title, coming } = this;
    const isDrawn = (): boolean => title.view.isFullyShown && coming.node.view.isFullyShown;
    // The sky is painted first.
    await this.nextFrames(2);
    title.visible = true;
    const drawn = async (): Promise<void> => {
      for (let frame = 0; frame < mostFrames && !isDrawn(); frame++) await this.nextFrames(1);
    };
    const isAnswered = (): Promise<void> => this.waitUntil(() => this.canAct, 0);
    await coming.follow(drawn().then(runScripts).then(isAnswered), true);
  }

  // --- called by the root component

  showEnv(): void {
    void this.host.then(host => {
      this.envLabel.string = host.envName;
    });
  }
  showServerInfo(): void {
    const server = services.ServerListModule.Data.SelectedServer;
    if (!server) return;
    this.serverInfo.active = true;
    this.serverName.string = services.ServerListModule.getServerName(server);
    this.serverStatus.frame = this.serverStatusSprites[server.ServerStatus - 1] ?? this.serverStatusSprites[0];
    // Painted at once, since a slow phone is still busy with the heroes.
    backend.hurry();
  }
  openServerList(): Promise<void> {
    this.isStarted = false;
    this.serverList ??= this.showServerList().finally(() => {
      this.serverList = undefined;
    });
    return this.serverList;
  }
  /** The start button stays until the list is there, and is back as soon as a player closes that without a choice. */
  private async showServerList(): Promise<void> {
    const [isFetched, hasLayers] = await this.coming.follow(Promise.all([this.atHost(host => host.fetchServerList()), this.gameLayers]));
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

  /** Tells that the launch has failed. `message` takes the place of the general one. */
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

  /** Releases the pictures before the launch scene goes, since they won't be seen again. */
  destroyRes(): void {
    const frames = new Set<SpriteFrame | null>([
      ...this.serverStatusSprites,
      ...this.node.getComponentsInChildren(Sprite).map(s => s.frame),
    ]);
    for (const frame of frames) if (frame instanceof PictureFrame) frame.release();
  }

  // --- for the questions

  /** Hides the progress while the screen is busy with something else than the way into the game. */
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
  private waitUntil(isSo: () => boolean, everySeconds: number): Promise<void> {
    return new Promise(resolve => {
      const look = (): void => {
        if (!isSo()) return;
        this.unschedule(look);
        resolve();
      };
      this.schedule(look, everySeconds);
    });
  }
  private popups(): Promise<LaunchPopups> {
    this.canAct = true;
    return this.coming.follow(this.fetchPopups());
  }
  private fetchPopups(): Promise<LaunchPopups> {
    if (!this.popupsComing) {
      this.popupsComing = this.makePopups().then(popups => {
        this.node.add(popups.node);
        popups.launchView = this;
        return popups;
      });
      // What didn't arrive is asked for again next time.
      this.popupsComing.catch(() => {
        this.popupsComing = undefined;
      });
    }
    return this.popupsComing;
  }
}
nameClass('LaunchView', LaunchView);
