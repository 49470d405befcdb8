/*
 * Contains the views that fill an item's prefab and pass user input to its config. `setConfig`
 * stores the config, lets the subclass create its data and fill its widgets through `onInitUI`,
 * and then calls the config's `start`. Handlers registered in `onLoad` read `data` only when they
 * fire, so they use the object that `onInitUI` has created. After that, `update` forwards each
 * frame to the config.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DropDown, DropDownEntry, DropDownOptions } from '#ui/widgets/dropDown/DropDown';
import type {
  IGMItemAddSubConfig,
  IGMItemConfig,
  IGMItemDropDownConfig,
  IGMItemOneInputField,
  IGMItemTextConfig,
  IGMItemTwoButtonConfig,
  IGMItemTwoToggleConfig,
} from './GMPageConfig';
import { GMAddSubFieldData, GMItemData, GMItemTextData, GMItemTwoToggleData } from './itemData';

/** Base of the items' views. Subclasses fill the view in `onInitUI`. */
export class GMItemView extends BaseComponent {
  config?: IGMItemConfig;
  data?: GMItemData;

  setConfig(config: IGMItemConfig): void {
    this.config = config;
    this.initUI();
  }
  initUI(): void {
    if (!this.config) return;
    this.onInitUI(this.config);
    // Comes after `onInitUI`, so that `start` finds the widgets filled and can override their
    // values.
    this.config.start?.(this);
  }
  override update(dt: number): void {
    this.config?.update?.(this, dt);
  }
  protected onInitUI(_config: IGMItemConfig): void {}
}

/**
 * This view and the next three fill nothing themselves and leave `data` undefined. Their items can
 * act on them through the config's `start` and `update`.
 */
export class GMOneButtonView extends GMItemView {}
export class GMTwoInputFieldView extends GMItemView {}
export class GMOneToggleView extends GMItemView {}
export class GMTextButtonView extends GMItemView {}

export class GMTextView extends GMItemView {
  richText!: Part<RichText>;

  set text(text: string) {
    // Skips equal text, so a config may set it in every frame without touching the widget each
    // time.
    if (text !== this.richText.string) this.richText.string = text;
  }
  protected override onInitUI(config: IGMItemTextConfig): void {
    this.data = new GMItemData(config);
    this.text = config.Text ?? '';
  }
}

export class GMAddSubFieldView extends GMItemView {
  title!: Part<RichText>;
  countEB!: Part<EditBox>;
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;
  /**
   * `declare` narrows the type of the inherited field without creating a second one.
   */
  declare data: GMAddSubFieldData;

  override onLoad(): void {
    this.leftBtn.addClick(() => this.setCur(this.data.curValue - 1));
    this.rightBtn.addClick(() => this.setCur(this.data.curValue + 1));
    // Typed text counts once editing ends, not at each key. An empty box gives 0.
    this.countEB.node.on(EditEvent.Ended, () => this.setCur(Number(this.countEB.string)));
  }
  /**
   * Writes through the setter and shows what it kept, so the box can't differ from the stored
   * value. If `maxValue` is 10, typing 12 shows 10.
   */
  setCur(value: number): void {
    this.data.curValue = value;
    this.countEB.string = String(this.data.curValue);
  }
  protected override onInitUI(config: IGMItemAddSubConfig): void {
    this.data = new GMAddSubFieldData(config);
    this.title.string = config.Text;
    this.setCur(config.CurValue ?? 0);
  }
}

export class GMTwoButtonView extends GMItemView {
  firstButtonText!: Part<Label>;
  secondButtonText!: Part<Label>;
  firstButtonNode!: Part<Node>;
  secondButtonNode!: Part<Node>;

  protected override onInitUI(config: IGMItemTwoButtonConfig): void {
    this.data = new GMItemData(config);
    for (const [entry, node, label] of [
      [config.FirstBtn, this.firstButtonNode, this.firstButtonText],
      [config.SecondBtn, this.secondButtonNode, this.secondButtonText],
    ] as const) {
      // A button without an entry is hidden, so an item may define just one of the two.
      node.active = !!entry;
      if (!entry) continue;
      label.string = entry.Text;
      // Added here and not in `onLoad`, because the handler needs the entry from the config.
      this.addButtonEvent(node, () => entry.Click(this));
    }
  }
}

export class GMOneInputFieldView extends GMItemView {
  title!: Part<RichText>;
  contentEB!: Part<EditBox>;
  submitNode!: Part<Node>;
  declare config: IGMItemOneInputField;
  declare data: GMItemTextData;

  override onLoad(): void {
    // `submit` reads this trimmed copy and not the box, so input of spaces alone counts as empty.
    this.contentEB.node.on(EditEvent.Ended, () => (this.data.text = this.contentEB.string.trim()));
    this.addButtonEvent(this.submitNode, this.submit);
  }
  /**
   * Sets box and data together; otherwise `submit` would still send the earlier text. Null and
   * undefined clear both, while 0 becomes "0".
   */
  updateText(value?: string | number | null): void {
    this.contentEB.string = this.data.text = String(value ?? '');
  }
  protected override onInitUI(config: IGMItemOneInputField): void {
    this.data = new GMItemTextData(config);
    this.title.string = config.Text;
    this.contentEB.placeholder = config.PlaceHolder;
  }
  private submit(): void {
    // `Click` is only called with text that isn't empty; otherwise the user gets a toast.
    if (this.data.text) this.config.Click(this.data.text, this);
    else void GameViewCtrl.Instance.showToast('请输入有效的OpenID');
  }
}

export class GMTwoToggleView extends GMItemView {
  p1Label!: Part<Label>;
  p2Label!: Part<Label>;
  p1!: Part<Toggle>;
  p2!: Part<Toggle>;
  declare data: GMItemTwoToggleData;

  protected override onInitUI(config: IGMItemTwoToggleConfig): void {
    this.data = new GMItemTwoToggleData(config);
    for (const [index, entry, toggle, label] of [
      [0, config.FirstItem, this.p1, this.p1Label],
      [1, config.SecondItem, this.p2, this.p2Label],
    ] as const) {
      // Toggle and label are separate nodes, so both must be hidden if the entry is missing.
      toggle.node.active = label.node.active = !!entry;
      if (!entry) continue;
      label.string = entry.Text;
      toggle.node.on(ToggleEvent, () => {
        // Stored before the callback runs, so `data` already has the new state by then. The
        // toggle's initial state isn't copied, and `getValue` returns undefined until the first
        // change.
        this.data.setValue(index, toggle.isOn);
        entry.ToggleFunc(toggle.isOn);
      });
    }
  }
}

export class GMDropDownView extends GMItemView {
  ddl!: Part<DropDown>;
  /**
   * The entry last reported by the list, kept for the item's callbacks. Undefined before the first
   * report.
   */
  curData?: DropDownEntry;

  override onLoad(): void {
    this.ddl.onCurSelectHandle = (_, entry) => (this.curData = entry);
  }
  /**
   * Can also be called later to replace the options. It doesn't touch `curData` itself; that
   * changes when the list reports a selection.
   */
  updateDDLList(source: DropDownOptions): void {
    this.ddl.setDropDown(source);
  }
  protected override onInitUI(config: IGMItemDropDownConfig): void {
    this.data = new GMItemData(config);
    this.updateDDLList(config.DataSource);
  }
}
