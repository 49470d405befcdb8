/*
 * Holds the runes for composing in three slots and starts the composition. Runes come from the
 * view for choosing, by event, or from the button that fills all slots at once. Every change
 * passes through `setPicks`, which redraws the slots, both buttons and the chance of success.
 * `compose` only sends the ids, and the slots are emptied when the success event arrives.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { Utils } from '#framework/util/Utils';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ANY_RUNE_QUALITY, RUNE_ICON, RuneConst } from './RuneConst';
import { RuneModule } from './RuneModule';
import type { RunePropData } from './RunePropData';
import { remind } from './remind';
import { attributeText, bestAffixesFirst, writeInQuality } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RuneComposeView: RuneComposeView;
  }
}

const NEEDED = RuneConst.RUNE_COMPOSE_NEED_COUNT;
const SLOT_EFFECT = 'Common/Prefabs/Effect/effectSquareEffect';

/** Composes three runes into one. */
export class RuneComposeView extends BaseUIComponent {
  runeComposeItems!: Part<readonly RuneComposeItem[]>;
  composeBtn!: Part<BaseButton>;
  oneKeyBtn!: Part<BaseButton>;
  /** The look of `oneKeyBtn` while it fills the slots. */
  oneKeyUp!: Part<Node>;
  /** The look of `oneKeyBtn` while it clears the slots. */
  oneKeyDown!: Part<Node>;
  successPercentText!: Part<Label>;
  /** The label and background of the chance. */
  successNode!: Part<Node>;

  /** The chosen runes: either none or three. */
  private picks: readonly RunePropData[] = [];

  override onLoad(): void {
    // One guard is shared by both buttons and all slots, so their presses are guarded together and
    // not each on its own.
    const guard = new PressGuard();
    this.composeBtn.addClick(onePress(() => this.compose(), guard));
    this.oneKeyBtn.addClick(onePress(() => this.fillOrClear(), guard));
    // The picks are read at the time of the press, so the view for choosing opens with the runes
    // that are in the slots now.
    for (const slot of this.runeComposeItems)
      slot.onClick = onePress(() => GameViewCtrl.Instance.showRuneComposeChooseView(this.picks), guard);
    // Copies the list, so that the slots don't share an array with the sender. An empty list
    // clears the slots.
    this.addEvent(EventEnum.RUNE_CHOOSE_COMPLETE, runes => this.setPicks([...runes]));
    this.addEvent(EventEnum.RUNE_COMPOSE_SUCCESS, () => this.setPicks([]));
  }

  override onShow(): void {
    // Picks from an earlier opening are dropped, as those runes may have been used or locked
    // since.
    this.setPicks([]);
  }

  private setPicks(picks: readonly RunePropData[]): void {
    this.picks = picks;
    const isFull = picks.length === NEEDED;
    this.oneKeyUp.active = !isFull;
    this.oneKeyDown.active = isFull;
    setBtnNodeGray(this.composeBtn, !isFull);
    // `at` gives undefined beyond the end of the picks, which empties the slot.
    for (const [i, slot] of this.runeComposeItems.entries()) slot.refreshPropItem(picks.at(i));
    // The first rune stands for all three, and it is read only if the slots are full. If the table
    // has no rate for the quality, the text stays empty and the next line hides the whole label.
    this.successPercentText.string = (isFull && RuneModule.Instance.Data.getRuneQualityWeightByQuality(picks[0].getQuailty())) || '';
    this.successNode.active = this.successPercentText.string !== '';
  }

  /** Clears full slots. Otherwise, fills them with the first runes of the lowest quality that has enough. */
  private fillOrClear(): void {
    // Qualities are tried from gray upwards. With two free gray runes and five white ones, the
    // first three white ones are taken.
    const enough = ANY_RUNE_QUALITY.map(quality => RuneModule.Instance.Data.getFreeRunes(quality)).find(runes => runes.length >= NEEDED);
    if (this.picks.length === NEEDED) this.setPicks([]);
    else if (enough) this.setPicks(enough.slice(0, NEEDED));
    else tell(languages.rune_not_enough_count_tip);
  }

  private async compose(): Promise<void> {
    // Keeps the runes that the player is asked about, so that the ids sent are the same even if
    // the slots change during the question.
    const { picks } = this;
    const key = StorageKey.RUNE_COMPOSE_NOT_TIP_PURPLE_QUALITY;
    // Asks only if a rune is red or better and the reminder for this key is due.
    const mustConfirm = picks.some(rune => rune.getQuailty() >= pb.PROP_QUALITY.PROP_QUALITY_RED) && Utils.isTodayPassedByKey(key);
    // A refusal ends here with the slots still filled.
    if (!mustConfirm || (await remind(languages.rune_compose_purple_quality_tip, key)))
      await RuneModule.Instance.composeRune(picks.map(rune => rune.getPID()));
  }
}

/** One of the three slots for runes. */
export class RuneComposeItem extends BaseComponent {
  runeItemBtn!: Part<BaseButton>;
  propItemView!: Part<PropItemView>;
  effectParent!: Part<Node>;
  runeComposeItemAttrView!: Part<RuneComposeItemAttrView>;

  /**
   * Assigned by the parent view. It is looked up on each click, so the parent may set it after
   * this slot has loaded.
   */
  onClick: (() => unknown) | null = null;

  override onLoad(): void {
    this.runeItemBtn.addClick(() => this.onClick?.());
    // The widget takes taps of its own when it shows a rune, so it forwards them to the same
    // handler as the button.
    this.propItemView.setClickCallBack(() => this.onClick?.(), true);
  }

  refreshPropItem(rune: RunePropData | undefined): void {
    this.effectParent.active = !!rune;
    this.propItemView.setNodeActive(!!rune);
    this.propItemView.show(rune, RUNE_ICON);
    this.runeComposeItemAttrView.refreshAttr(rune);
    // Plays on each refresh with a rune, even if the slot already held the same one.
    if (rune) void playOnce(this, this.effectParent, SLOT_EFFECT);
  }
}

/** The name and affixes of a slot's rune. Hidden if the rune has no affixes. */
export class RuneComposeItemAttrView extends BaseComponent {
  runeName!: Part<Label>;
  attrLabels!: Part<readonly Label[]>;

  refreshAttr(rune: RunePropData | undefined): void {
    const affixes = rune ? bestAffixesFirst(rune) : [];
    this.node.active = affixes.length > 0;
    this.runeName.string = rune?.getPropName() ?? '';
    // Goes by the labels and not by the affixes: labels left over are hidden, and affixes beyond
    // the last label aren't shown. As the best come first, the weakest are the ones left out.
    for (const [i, label] of this.attrLabels.entries()) {
      const affix = affixes.at(i);
      if (affix) writeInQuality(label, attributeText(affix.getAttrType(), '  ', affix.getValue()), affix.getQuality());
      else label.node.active = false;
    }
  }
}
