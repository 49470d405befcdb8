import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Toggle } from '#engine/widgets/toggle';
import { GameTime } from '#framework/clock/GameTime';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { Utils } from '#framework/util/Utils';
import type { ItemEntry } from '#items/widget/itemEntry';
import { BaseUIComponent } from '../views/BaseUIComponent';

export interface ConfirmOptions {
  title?: string;
  content?: string;
  richContent?: string;
  fontSize?: number;
  okTxt?: string;
  /** Alias of `okTxt`. */
  okText?: string;
  cancelTxt?: string;
  /** Whether the OK button is grey and disabled. If omitted, the button isn't changed. */
  isOkGray?: boolean;
  hideOk?: boolean;
  hideCancel?: boolean;
  /** Whether to show the pop-up's own backdrop. */
  isMask?: boolean;
  /** Called after a click on the OK button. */
  callback?: () => void;
  cancelCallback?: () => void;
  destroyCall?: () => void;
  /**
   * Storage key for a "don't ask again today" toggle, which is shown if the key is set. The caller must check the key before it opens the
   * pop-up.
   */
  todayNotTipTimeKey?: string;
  /** Whether a click beside the pop-up closes it. */
  clickEmptyEnabled?: boolean;
  clickEmptyCallback?: () => void;
  /** Shown only by `ConfirmRewardPopupView`. */
  rewardList?: readonly ItemEntry[];
}

declare module '../lists/ViewFacade' {
  interface Views {
    ConfirmPopupView: ConfirmPopupView;
  }
}

/** A confirm pop-up. Any choice closes it. */
export class ConfirmPopupView extends BaseUIComponent {
  /** Always starts as false, since the previous question may have left true in the form. */
  override clickEmptyEnabled = false;
  btnOK!: Part<Node>;
  btnCancel!: Part<Node>;
  title!: Part<Label>;
  okLabel!: Part<Label>;
  cancelLabel!: Part<Label>;
  content!: Part<Label>;
  richTextContent!: Part<RichText>;
  mask!: Part<Node>;
  /** Parent of the toggle and its text. */
  todayNotTipToggleContent?: Part<Node>;
  todayNotTipToggle?: Part<Toggle>;
  maskBtnNode?: Part<Node>;
  /** Hint that a click beside the pop-up closes it. */
  closeTipsNode?: Part<Node>;

  private options: ConfirmOptions = {};
  private currentTodayNotTipTimeKey: string | undefined;
  private isAnswered = false;

  override onLoad(): void {
    this.addButtonEvent(this.btnOK, this.onClickOK);
    this.addButtonEvent(this.btnCancel, this.onClickCancel);
    if (this.todayNotTipToggle) this.addButtonEvent(this.todayNotTipToggle.node, this.onToggleClick);
  }
  override onShow(options: ConfirmOptions = {}): void {
    this.isAnswered = false;
    this.setUI(options);
  }

  setUI(options: ConfirmOptions): void {
    this.options = options;
    this.title.string = options.title ??= languages.common_tip;
    this.setText(options);
    this.okLabel.string = options.okTxt || options.okText || languages.common_confirm;
    this.cancelLabel.string = options.cancelTxt || languages.common_cancel;
    if (options.isOkGray !== undefined) Utility.setBtnNodeGray(this.btnOK.need(Button), options.isOkGray);
    this.btnOK.active = !options.hideOk;
    this.btnCancel.active = !options.hideCancel;
    this.mask.active = !!options.isMask;
    this.setToggle(options.todayNotTipTimeKey);
    if (!options.clickEmptyEnabled) return;
    this.setClickEmptyEnabled(true);
    for (const node of [this.closeTipsNode, this.maskBtnNode]) if (node) node.active = true;
  }
  private setText({ content, richContent, fontSize }: ConfirmOptions): void {
    this.content.string = content ?? '';
    this.content.node.active = !!content;
    this.richTextContent.string = richContent ? `<color=#4F5E68>${richContent}</color>` : '';
    this.richTextContent.node.active = !!richContent;
    if (fontSize) this.richTextContent.fontSize = fontSize;
  }
  private setToggle(key: string | undefined): void {
    this.currentTodayNotTipTimeKey = key;
    if (!this.todayNotTipToggle) return;
    (this.todayNotTipToggleContent ?? this.todayNotTipToggle.node).active = !!key;
    if (key) this.todayNotTipToggle.isOn = !Utils.isTodayPassedByKey(key);
  }
  /** Sets whether a click beside the pop-up closes it. This needs a modal background. */
  setClickEmptyEnabled(on: boolean): void {
    this.clickEmptyEnabled = on;
    if (on) this.modalNode?.on(NodeEvent.Click, this.onClickModal, this);
    else this.modalNode?.off(NodeEvent.Click, this.onClickModal, this);
  }

  private onClickOK(): void {
    if (!this.markAnswered()) return;
    this.close();
    this.options.callback?.();
  }
  private onClickCancel(): void {
    if (!this.markAnswered()) return;
    this.options.cancelCallback?.();
    this.close();
  }
  override onClickModal(): void {
    if (!this.clickEmptyEnabled || !this.markAnswered()) return;
    this.options.clickEmptyCallback?.();
    this.close();
  }
  /** Marks the question as answered. Returns false for a further click while the pop-up is closing. */
  private markAnswered(): boolean {
    if (this.isAnswered && this.manager) return false;
    this.isAnswered = true;
    return true;
  }
  /** Called before the toggle changes, so `isOn` still has the old value. */
  private onToggleClick(): void {
    const key = this.currentTodayNotTipTimeKey;
    if (!key) return;
    if (this.todayNotTipToggle!.isOn) StorageManager.Instance.removeWithUID(key);
    else StorageManager.Instance.setNumberWithUID(key, GameTime.getGameTimeMS());
  }

  override onDestroy(): void {
    super.onDestroy();
    const { destroyCall } = this.options;
    this.options = {};
    destroyCall?.();
  }
}
