/*
 * Opens the windows that interrupt a launch and turns the player's answers into calls. Questions
 * share one dialog, which askPlayer shows and updateQuestion rewrites in place, so a new question
 * takes the place of the one before. Agreements, age rating, login button and the server's notices
 * have windows of their own, and their methods resolve when the window is hidden, so a caller can
 * await them. Progress display and that waiting go through launchView, which must be set before a
 * window opens. A host update takes two stages: showVersionTips asks and registers for the result,
 * then onAppUpdateSuccess or onAppUpdateFailed rewrites the open dialog.
 */
import type { TextAsset } from '#engine/assets/dataAsset';
import { backend } from '#engine/backend';
import { page } from '#engine/host/page';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import type { ConfirmOptions, ConfirmPopupView } from '#ui/popups/ConfirmPopupView';
import type { LoginBtnView } from '../login/LoginBtnView';
import type { AgeLabelDetailView } from '../notices/AgeLabelDetailView';
import type { NoticeView } from '../notices/NoticeView';
import type { PrivacyDetailView } from '../notices/PrivacyDetailView';
import type { PrivacyPolicyView } from '../notices/PrivacyPolicyView';
import { callCustomerService } from './customerService';
import type { LaunchFailedReason } from './LaunchConst';
import type { LaunchView } from './LaunchView';

/** The payload of `USER_CANCEL_LOGIN_CONFIRM`. `cancal` is the event's own spelling. */
interface LoginChoice {
  /**
   * Nothing waits for this call: the game exits right after it returns, so its work has to be done
   * by then.
   */
  confirm(): void;
  cancal(): void;
}

/** All pop-ups of the launch screen: one dialog for every question, notices, agreements and the age rating. */
export class LaunchPopups extends BaseComponent {
  confirmPopupView!: Part<ConfirmPopupView>;
  /** The notices with which the game server refuses a login. */
  noticePopup!: Part<NoticeView>;
  privacyPolicyView!: Part<PrivacyPolicyView>;
  privacyDetailView!: Part<PrivacyDetailView>;
  ageLabelDetailView!: Part<AgeLabelDetailView>;
  loginBtnView!: Part<LoginBtnView>;
  /** The notice that the configuration centre publishes, shown when the login begins. */
  newnoticePopup!: Part<Node>;
  newnoticePopupcontent!: Part<RichText>;
  newnoticePopupmaskBtn!: Part<Button>;

  launchView!: LaunchView;
  /** Whether the host's last update was announced as forced. */
  private isForced = false;

  override onLoad(): void {
    this.addButtonEvent(this.newnoticePopupmaskBtn.node, this.close_newnoticePopup);
  }

  // --- questions, which stay until an answer hides them

  private askPlayer(options: ConfirmOptions): void {
    this.confirmPopupView.node.active = true;
    // The caller's options come last and so win over the defaults. That is how showVersionTips
    // gets its grey OK button.
    this.confirmPopupView.onShow({ isMask: true, isOkGray: false, ...options });
  }
  /** Changes the question in the dialog, without showing the dialog. */
  private updateQuestion(options: ConfirmOptions): void {
    this.confirmPopupView.setUI({ isMask: true, isOkGray: false, ...options });
  }
  private readonly hide = (): void => {
    this.confirmPopupView.node.active = false;
  };
  /**
   * Hides the dialog before the action runs, not after. A retry that fails at once may ask the
   * next question in the same dialog, and hiding afterwards would close that new question.
   */
  private hideAnd(action: () => void): () => void {
    return () => {
      this.hide();
      action();
    };
  }
  /**
   * Reads launchView only when the player answers, so it can be built before launchView is set.
   */
  private readonly continueLaunch = this.hideAnd(() => this.launchView.showProgress());

  onLaunchFailed(reason: LaunchFailedReason, retry: () => void, message?: string): void {
    this.launchView.hideProgress();
    // An empty message counts as none. Reason 3, for example, then gives the general text with
    // "(Error Code:3)" below it; with a message, the number isn't added.
    const content = message || `${languages.common_login_failed}\n(Error Code:${reason})`;
    this.askPlayer({ title: languages.common_warm_tip, content, callback: this.hideAnd(retry), hideCancel: true });
  }
  /** Tells the player about a ban. With `hideOk`, there is no button to try again. */
  onAccountBan(retry: () => void, hideOk: boolean, text: string): void {
    this.launchView.hideProgress();
    this.askPlayer({
      title: languages.common_warm_tip,
      richContent: text,
      hideOk,
      callback: this.hideAnd(retry),
      cancelTxt: languages.common_connect_customer_service,
      // Not wrapped in hideAnd, so asking for help doesn't dismiss the ban. Lines from the
      // customer service call appear as a toast.
      cancelCallback: () => callCustomerService(line => this.launchView.LabelToastItem.show(line)),
    });
  }

  /**
   * Neither the question nor its answers touch the progress here; that is left to accept and
   * decline. A forced update hides the cancel button, which leaves accept as the only answer.
   */
  onAppHotUpdateComfirm(size: string, isForce: boolean, accept: () => void, decline: () => void): void {
    this.askPlayer({
      title: languages.hotupdate_tile,
      content: Formatter.formatText(languages.promptUpdateResources, size),
      okTxt: languages.common_sure,
      callback: this.hideAnd(accept),
      hideCancel: isForce,
      cancelCallback: this.hideAnd(decline),
    });
  }
  onAppHotUpdateRetry(retry: () => void): void {
    const { updateTitle: title, hotupdate_failed: content, hotupdate_retry: okTxt } = languages;
    this.askPlayer({ title, content, okTxt, callback: this.hideAnd(retry), hideCancel: true });
  }
  onAppHotUpdateSuccess(accept: () => void): void {
    const { common_warm_tip: title, promptRestartForNewVersion: content, common_sure: okTxt } = languages;
    this.askPlayer({ title, content, okTxt, callback: this.hideAnd(accept), hideCancel: true });
  }

  /** Tells the player that the host is downloading a new version of the game. Resolves when the dialog is hidden. */
  async showVersionTips(content: string, isForce: boolean): Promise<void> {
    // Kept because onAppUpdateSuccess needs it later, when it decides whether the finished update
    // may be skipped.
    this.isForced = isForce;
    this.launchView.hideProgress();
    // OK is grey and has no callback while the download runs. Skipping is ruled out only if the
    // update is forced and the host is a mini-game platform; elsewhere even a forced one can be
    // skipped at this stage.
    this.askPlayer({
      title: languages.common_warm_tip,
      content,
      okTxt: '更新中...',
      isOkGray: true,
      cancelTxt: '跳过',
      cancelCallback: this.continueLaunch,
      hideCancel: isForce && GamePlatform.isMiniGamePlatform(),
    });
    // Comes after the question, since the handlers of the result only rewrite the dialog and don't
    // show it.
    this._onDealWithVersionUpdate();
    await this.launchView.waitUntilHidden(this.confirmPopupView.node);
  }
  private _onDealWithVersionUpdate(): void {
    PlatformUtility.getUpdateManager({
      // The check's result is only logged. The dialog depends on the two events below, which tell
      // whether the download is ready or has failed.
      onCheckForUpdate: result => this.logger.info('host update:', result.hasUpdate),
      onUpdateReady: () => EventManager.Instance.emit(EventEnum.APP_UPDATE_SUCCESS),
      onUpdateFailed: () => EventManager.Instance.emit(EventEnum.APP_UPDATE_FAILED),
    });
  }
  /**
   * If the player has already skipped and the dialog is hidden, this doesn't bring it back.
   */
  onAppUpdateSuccess(): void {
    this.updateQuestion({
      title: languages.common_warm_tip,
      content: languages.promptRestartForNewVersion,
      okTxt: languages.common_sure,
      // Leaves the dialog open, so showVersionTips goes on waiting. Without an update manager, the
      // click does nothing.
      callback: () => PlatformUtility.updateManager?.applyUpdate(),
      cancelTxt: languages.skipAction,
      cancelCallback: this.continueLaunch,
      hideCancel: this.isForced,
    });
  }
  onAppUpdateFailed(): void {
    this.updateQuestion({
      title: languages.common_warm_tip,
      content: languages.updateFailedRestartRequired,
      okTxt: languages.hotupdate_retry,
      callback: () => PlatformUtility.restartGame(),
      hideCancel: true,
    });
  }
  /** Offers an update of the app. Resolves only when the player skips it, so a forced update stops the launch. */
  showAPPUpdateTips(content: string, storeAddress: string, isForce: boolean): Promise<void> {
    this.launchView.hideProgress();
    return new Promise(resolve => {
      this.askPlayer({
        title: languages.updateTitle,
        content,
        okTxt: languages.updateAction,
        // Opening the store neither hides the question nor resolves the promise, so the launch
        // stays stopped when the player returns from there.
        callback: () => page.openUrl(storeAddress),
        cancelTxt: languages.skipAction,
        hideCancel: isForce,
        cancelCallback: () => {
          this.continueLaunch();
          resolve();
        },
      });
    });
  }

  onCancelLoginConfirm(choice: LoginChoice): void {
    this.askPlayer({
      title: '温馨提示',
      content: '您确认取消登录，取消登录会直接退出游戏！',
      okTxt: '确认',
      callback: () => {
        choice.confirm();
        PlatformUtility.exitGame();
      },
      cancelTxt: '取消',
      cancelCallback: () => {
        // The dialog is hidden and the progress back before the login hears of the answer, so a
        // question that it asks in turn stays visible.
        this.continueLaunch();
        choice.cancal();
      },
    });
  }
  /**
   * Cancelling hides just this question and leaves the policy window as it is. It is a field with
   * an arrow function because it is handed over as a bare callback.
   */
  private readonly refusePrivacy = (): void => {
    this.askPlayer({
      title: languages.privacy_policy_view_title,
      content: languages.privacy_policy_reject_confirm_tips,
      okTxt: languages.common_sure,
      callback: this.hideAnd(() => PlatformUtility.exitGame()),
      cancelTxt: languages.common_cancel,
      cancelCallback: this.hide,
    });
  };

  // --- texts. Agreements and age rating may be read while the game loads, so they leave the progress alone.

  async showNoticePopup(notices: pb.GameNoticeInfo[], block?: boolean): Promise<void> {
    this.open(this.noticePopup.node);
    this.noticePopup.showView(notices, block);
    await this.launchView.waitUntilHidden(this.noticePopup.node);
  }
  async showPrivacyPolicyView(block?: boolean): Promise<void> {
    this.open(this.privacyPolicyView.node);
    // Makes a callback for each title. The detail window opens without being awaited, so the
    // policy window doesn't depend on when it closes.
    const show = (title?: string) => () => void this.showPrivacyDetailView(title ?? '', false);
    const option = {
      privacyCallback: show(languages.setting_panel_privacy_policy),
      agreementCallback: show(languages.setting_panel_user_agreement),
      rejectCallback: this.refusePrivacy,
    };
    this.privacyPolicyView.showView(option, block);
    // Paints the window in one go, without waiting for the unfinished screen behind it.
    backend.hurry();
    await this.launchView.waitUntilHidden(this.privacyPolicyView.node);
  }
  async showPrivacyDetailView(title: string, block?: boolean): Promise<void> {
    const view = this.privacyDetailView;
    view.node.active = true;
    // The translated title selects the file, so callers must pass the same language entry. Any
    // other title, even an empty one, loads the user agreement.
    const file = title === languages.setting_panel_privacy_policy ? 'privacy_policy' : 'user_agreement';
    const asset = await view.loadAssetByPath<TextAsset>(`Const/${file}.text`);
    // The window is already open while the text loads. If it was hidden meanwhile, the late text
    // must not be shown.
    if (!view.node.activeInHierarchy) return;
    // A text that can't be found leaves the window open with its title and an empty body.
    view.showView(title, asset?.text ?? '', block);
    await this.launchView.waitUntilHidden(view.node);
  }
  /** Shows the age rating. One app waits with entering the game until `isShowAgeLabel` is false again. */
  async showAgeLabelDetailView(text: string, block?: boolean): Promise<void> {
    // Set before the window opens and reset only once it is hidden, so the flag covers the whole
    // time of reading.
    PlatformUtility.isShowAgeLabel = true;
    this.ageLabelDetailView.node.active = true;
    this.ageLabelDetailView.showView(text, block);
    await this.launchView.waitUntilHidden(this.ageLabelDetailView.node);
    PlatformUtility.isShowAgeLabel = false;
  }
  async showLoginButton(openID: string, block?: boolean): Promise<void> {
    this.open(this.loginBtnView.node);
    this.loginBtnView.showView(openID, block);
    await this.launchView.waitUntilHidden(this.loginBtnView.node);
  }
  /**
   * For windows that take the place of the progress. The agreement's details and the age rating
   * activate their nodes themselves and so keep it visible.
   */
  private open(node: Node): void {
    this.launchView.hideProgress();
    node.active = true;
  }

  /** Shows the new notice, if it is marked as a pop-up. */
  ShownewnoticePopup(): void {
    const notice = services.ResManager.newNotice;
    if (!notice?.isprpup) return;
    // A notice without content still opens, with an empty text. Nothing is awaited here, so the
    // caller goes on while the notice is on screen.
    this.newnoticePopupcontent.string = notice.content ?? '';
    this.newnoticePopup.active = true;
  }
  private close_newnoticePopup(): void {
    this.newnoticePopup.active = false;
  }
}
nameClass('LaunchPopups', LaunchPopups);
