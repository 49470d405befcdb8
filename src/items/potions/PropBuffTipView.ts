/*
 * Fills a tip from a potion's record and its config, and lets the player use the potion from
 * there. `onShow` keeps the potion in a field that `onClose` clears, and code that has waited for
 * a config checks that field again. A press runs `offer`, which goes straight to `use` or first
 * opens the replace view with `use` as its callback.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatTime_auto } from '#framework/text/utilityTexts';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { PropModule } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';
import { PropUtils } from '../records/PropUtils';
import { mayUse } from '../tips/mayUse';
import type { PropItemView } from '../widget/PropItemView';
import { BuffPropModule } from './BuffPropModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropBuffTipView: PropBuffTipView;
  }
}

/** Shows a potion's effect and duration. In the bag, the potion can be used here. */
export class PropBuffTipView extends BaseUIComponent {
  icon!: Part<PropItemView>;
  tittleText!: Part<Label>;
  countText!: Part<Label>;
  durationText!: Part<Label>;
  descText!: Part<Label>;
  clickBtn!: Part<BaseButton>;
  private potion: BasePropData | null = null;

  override onLoad(): void {
    this.clickBtn.addClick(onePress(() => this.offer()));
  }
  override async onShow(potion: BasePropData | null, canUse = false): Promise<void> {
    this.potion = potion;
    if (!potion) return;
    const id = potion.getPropID();
    this.icon.show(potion, { disableBtn: true });
    this.tittleText.string = potion.getPropName();
    this.countText.string = Formatter.formatText(languages.common_own_count, PropModule.Instance.getConsumePropCount(id));
    this.clickBtn.node.active = canUse;
    const config = await BuffPropModule.Instance.getBuffPropConfig(id);
    // The tip may have been closed during the wait. Its labels are then left alone, and no failure
    // toast appears.
    if (!this.potion) return;
    if (!config) {
      void GameViewCtrl.Instance.showToast(languages.common_operation_failed);
      return;
    }
    this.durationText.string = languages.buff_prop_time + formatTime_auto(config.getDurationTime());
    this.descText.string = Formatter.formatText(PropUtils.getPropDesc(id), config.getBuffUpLimit());
  }
  /** A reply that comes after the tip was closed must not use the potion. */
  override onClose(): void {
    this.potion = null;
  }

  private async offer(): Promise<void> {
    const module = BuffPropModule.Instance;
    // Stays empty without a potion or without its config, and the press then does nothing.
    const after = this.potion && (await module.getBuffPropConfig(this.potion.getPropID()))?.getBuffPropConfig();
    if (!after) return;
    const replaced = module.Data.getReplaced(after.BuffTypeID);
    // With no buff to give way, the potion is used without asking.
    if (!replaced) return this.use();
    const before = (await module.getBuffPropConfig(replaced.getSourceID()))?.getBuffPropConfig();
    // The view compares two configs, so it needs `before` as well. The potion is checked again
    // because the tip may have closed while that config was fetched.
    if (before && this.potion) await GameViewCtrl.Instance.showBuffPropReplaceView(() => this.use(), before, after);
  }
  private use(): void {
    // Reads the field anew, since this may run much later, from the confirmation. If the tip has
    // closed by then, the potion is null and nothing is used.
    const { potion } = this;
    if (!potion || !mayUse(potion)) return;
    const id = potion.getPropID();
    // Passes the player's whole count of this potion, not 1.
    void BuffPropModule.Instance.userBuffProp(id, PropModule.Instance.getConsumePropCount(id));
    this.close();
  }
}
