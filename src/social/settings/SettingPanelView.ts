/*
 * Runs the settings window, which has a page of buttons and a page for a long text. On load, the
 * switches take their saved values and the buttons get their actions. A change of a switch goes
 * through setSwitch, which saves it and applies it where needed. turnTo swaps the two pages, and
 * the close button acts according to the page that is active.
 */
import type { TextAsset } from '#engine/assets/dataAsset';
import { page } from '#engine/host/page';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { ScrollView } from '#engine/widgets/scrollView';
import { AudioManager } from '#framework/audio/AudioManager';
import { ResManager } from '#framework/content/ResManager';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GameSetting } from '#framework/util/GameSetting';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { APP_VERSION, isOverseas } from '#settings/runtime';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { OverGameView } from '#ui/views/OverGameView';
import { AutoCropComp } from '#ui/widgets/looks/AutoCropComp';
import type { SwitchButton } from '#ui/widgets/switches/SwitchButton';
import { socialSettings } from '../socialSettings';
import { askToChangeServer } from './askToChangeServer';
import type { GiftCodeBox } from './GiftCodeBox';
import { SettingPanelModule } from './SettingPanelModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    SettingPanelView: SettingPanelView;
  }
}

const { FEATURE_UNLOCK_TYPE_GAME_NOTICE } = pb.FEATURE_UNLOCK_TYPE;
/**
 * Each name is a key of both the saved settings and the switches part, which lets one loop connect
 * them. A new name needs a property in SettingPanelData and a SwitchButton in the window.
 */
const switchNames = ['isMusicOn', 'isSoundOn', 'isVibrateOn', 'isShowDamageOn', 'isJoystickOn', 'IsSkipPubAnimOn'] as const;
type SwitchName = (typeof switchNames)[number];

/**
 * Paths for the builds that open a document in the browser. The keys matter as well: showDocument
 * makes the asset's path and the title's text key from them.
 */
const documents = {
  user_agreement: { onSite: '/en/terms-condition', onHost: '/html/agreement/agreement.html' },
  privacy_policy: { onSite: '/policy', onHost: '/html/agreement/privacyPolicy.html' },
};

const comingSoon = (): void => tell(languages.common_tip_coming_soon);

export class SettingPanelView extends OverGameView {
  title!: Part<Label>;
  closeBtn!: Part<BaseButton>;
  buttonPage!: Part<Node>;
  switches!: Part<Record<SwitchName, SwitchButton>>;
  skipPubAnimRow!: Part<Node>;
  giftCode!: Part<GiftCodeBox>;
  accountBtn!: Part<BaseButton>;
  accountText!: Part<Label>;
  strategyBtn!: Part<BaseButton>;
  noticeBtn!: Part<BaseButton>;
  agreementBtn!: Part<BaseButton>;
  privacyBtn!: Part<BaseButton>;
  changeServerBtn!: Part<BaseButton>;
  version!: Part<Label>;
  textPage!: Part<ScrollView>;
  text!: Part<RichText>;

  override onLoad(): void {
    const module = SettingPanelModule.Instance;
    for (const name of switchNames) {
      this.switches[name].isCheck = module.Data[name];
      this.switches[name].setSwitchButtonClick(isOn => this.setSwitch(name, isOn));
    }
    this.skipPubAnimRow.active = services.PubModule.Data.getIsShowSkipAnim();
    this.giftCode.node.active = module.isExchangeEnabled;

    if (isOverseas()) this.accountText.string = languages.setting_panel_account;
    // Internal platforms only get the "coming soon" message; the others show the SDK's floating
    // window.
    this.accountBtn.addClick(() => (GamePlatform.isInternalPlatform() ? comingSoon() : CorvelSDK.setFloatingWindowEnable(true)));
    this.strategyBtn.addClick(comingSoon);
    this.noticeBtn.addClick(showNotice);
    this.agreementBtn.addClick(() => void this.showDocument('user_agreement'));
    this.privacyBtn.addClick(() => void this.showDocument('privacy_policy'));
    this.changeServerBtn.addClick(askToChangeServer);
    // One button serves both pages. On the button page it closes the window; on the text page it
    // goes back and restores the window's title.
    this.closeBtn.addClick(() => (this.buttonPage.active ? this.close() : this.turnTo('buttons', languages.setting_panel_title)));

    // Overseas and internal builds append the app's version after a bar: game version 1.2.3 with
    // app version 4.5 would read 1.2.3|4.5.
    const appVersion = isOverseas() || GamePlatform.isInternalPlatform() ? `|${APP_VERSION}` : '';
    this.version.string = Formatter.formatText(languages.setting_panel_version, GameSetting.Instance.getVersion() + appVersion);
  }
  override onShow(giftCode?: string): void {
    super.onShow();
    // Only fills in the code; the player still has to press the exchange button. Without a code,
    // the box keeps its text.
    if (giftCode) this.giftCode.box.string = giftCode;
  }

  /**
   * Saves the setting first, then applies it. The damage and skip switches need no more than
   * saving here, and the joystick's setter announces the change itself.
   */
  private setSwitch(name: SwitchName, isOn: boolean): void {
    const { Data } = SettingPanelModule.Instance;
    Data[name] = isOn;
    // The sound's switch also turns the music on or off.
    if (name === 'isSoundOn') AudioManager.Instance.soundOn = Data.isMusicOn = this.switches.isMusicOn.isCheck = isOn;
    // Runs for the sound's switch too, so the music follows it in the saved setting, the switch
    // and the audio. The reverse doesn't hold: the music's switch leaves the sound as it is, so
    // music can be on while sound is off.
    if (name === 'isSoundOn' || name === 'isMusicOn') AudioManager.Instance.musicOn = isOn;
    if (name === 'isVibrateOn') PlatformUtility.isVibrateOn = isOn;
  }

  /**
   * Overseas builds open the site, internal ones the agreement host, and the rest load the text
   * and show it inside the window. Overseas is tested first, so it wins if both conditions hold.
   */
  private async showDocument(name: keyof typeof documents): Promise<void> {
    const { site, agreementHost, productID } = socialSettings;
    if (isOverseas()) return void page.openUrl(site + documents[name].onSite);
    if (GamePlatform.isInternalPlatform()) return void page.openUrl(`${agreementHost}${documents[name].onHost}?id=${productID}`);
    const { text } = await ResManager.loadAssetByPath<TextAsset>(`Const/${name}.text`);
    // The window may have been destroyed while the text was loading, and its parts mustn't be
    // touched then.
    if (!this.isValid) return;
    this.text.string = GamePlatform.isOVHPlatform() || GamePlatform.isByteDancePlatform() ? `<color=#5B6C77>${text}</color>` : text;
    this.turnTo('text', languages[`setting_panel_${name}`]);
    // Both documents share this scroll view. Without the reset, the second could open at the place
    // where the first was left.
    this.textPage.scrollToHead();
    AutoCropComp.attachScrollView(this.textPage.node, null, false);
  }
  /**
   * Sets both pages each time, so exactly one is active afterwards. The close button relies on
   * this.
   */
  private turnTo(shown: 'buttons' | 'text', title: string): void {
    this.title.string = title;
    this.buttonPage.active = shown === 'buttons';
    this.textPage.node.active = shown === 'text';
  }
}

/**
 * The feature lock is tested first: while it is locked, the player sees "coming soon" even if a
 * notice has been loaded. A missing notice and one with empty content both lead to the "empty"
 * message.
 */
function showNotice(): void {
  const content = ResManager.newNotice?.content;
  if (!services.FeatureUnlockModule.isFeatureUnlock(FEATURE_UNLOCK_TYPE_GAME_NOTICE)) comingSoon();
  else if (content) void GameViewCtrl.Instance.showNoticePopup(content);
  else tell(languages.notice_empty);
}
