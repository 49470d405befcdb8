/*
 * Lets the player pick runes from lists by quality and announces a full set with
 * `RUNE_CHOOSE_COMPLETE`. All changes to the picks go through `setPicks`, which keeps the flags on
 * the records, the counter and the confirm button in step. A tap on a row's box reaches the view
 * through the list, and the row then redraws its box from the rune's flag. While runes are picked,
 * the other tabs may be locked, and leaving then needs the player's consent.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { rankedBy } from '#framework/util/rankedBy';
import { Utils } from '#framework/util/Utils';
import type { PropItemView } from '#items/widget/PropItemView';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { ANY_RUNE_QUALITY, RUNE_ICON, RUNE_QUALITIES, RuneConst } from './RuneConst';
import { RuneModule } from './RuneModule';
import type { RunePropData } from './RunePropData';
import { remind } from './remind';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RuneComposeChooseView: RuneComposeChooseView;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    /** `runes` has three runes, or none if the player has left the tab of the runes chosen before. */
    [EventEnum.RUNE_CHOOSE_COMPLETE]: [runes: readonly RunePropData[]];
  }
}

const NEEDED = RuneConst.RUNE_COMPOSE_NEED_COUNT;
const REMINDER = StorageKey.RUNE_CHOOSE_CHANGE_QUALITY_TAB_TODAY;
const isReminderDue = (): boolean => Utils.isTodayPassedByKey(REMINDER);

/**
 * The selection is part of the order, so the flags on the runes must be up to date before a list
 * is sorted.
 */
const listOrder = rankedBy<RunePropData>(
  rune => rune.getIsSelected(),
  rune => -rune.getPrimaryAttrType(),
);

/** Lets the player choose the runes to compose, all of one quality. Asks before changing the tab if some are chosen. */
export class RuneComposeChooseView extends BaseUIComponent {
  listView!: Part<ListView<RunePropData>>;
  emptyNode!: Part<Node>;
  qualityTabGroup!: Part<TabGroup>;
  selectCountText!: Part<Label>;
  confirmBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;

  private picks: readonly RunePropData[] = [];
  private areTabsLocked = false;
  /** The tab of the runes that were chosen before the view opened. Undefined after the player has left it. */
  private firstTab: number | undefined;

  override onLoad(): void {
    this.listView.setParentView(this);
    // The list is filled only by this handler, so it has to be in place before `onShow` selects a
    // tab.
    this.qualityTabGroup.onChanged = index => this.onQualityTabChange(index);
    this.cancelBtn.addClick(this.close, this);
    this.confirmBtn.addClick(() => {
      // Checks the count itself instead of relying on the button's gray look, so that no
      // incomplete set is sent from here.
      if (this.picks.length !== NEEDED) return;
      EventManager.Instance.emit(EventEnum.RUNE_CHOOSE_COMPLETE, this.picks);
      this.close();
    });
  }

  override onShow(chosen: readonly RunePropData[] = []): void {
    // Runes chosen earlier decide the tab. Otherwise it is the first quality, counted from gray
    // upwards, that has a free rune, or undefined if there is none.
    const quality = chosen.at(0)?.getQuailty() ?? ANY_RUNE_QUALITY.find(one => RuneModule.Instance.Data.getFreeRunes(one).length);
    // Gray has no tab of its own: `indexOf` gives -1, which is raised to 0, the white tab. Gold
    // gives 3.
    const tab = quality ? Math.max(0, RUNE_QUALITIES.indexOf(quality)) : 0;
    // Must be set before `SelectedIndex`, since the tab handler compares the new index with it and
    // would drop the chosen runes on a mismatch.
    this.firstTab = chosen.length ? tab : undefined;
    this.setPicks(chosen);
    this.qualityTabGroup.SelectedIndex = tab;
    this.updateTabLock();
  }

  override onClose(): void {
    // The flags sit on the player's shared records and outlive the view, so they would still mark
    // the runes as selected the next time.
    for (const rune of this.picks) rune.setIsSelected(false);
  }

  onChoosePropData(rune: RunePropData): void {
    if (this.picks.includes(rune)) this.setPicks(this.picks.filter(other => other !== rune));
    else if (this.picks.length < NEEDED) this.setPicks([...this.picks, rune]);
    else tell(languages.rune_compose_max_count_tip);
    // The first pick can lock the other tabs, and removing the last one frees them again.
    this.updateTabLock();
  }

  private setPicks(picks: readonly RunePropData[]): void {
    // Runs over the old and the new picks together. Going from A and B to B and C clears A and
    // sets B and C.
    for (const rune of [...this.picks, ...picks]) rune.setIsSelected(picks.includes(rune));
    this.picks = picks;
    this.selectCountText.string = Formatter.formatText(languages.common_selected_count_tip, picks.length, NEEDED);
    setBtnNodeGray(this.confirmBtn, picks.length !== NEEDED);
  }

  private updateTabLock(): void {
    const tabs = this.qualityTabGroup;
    // Once locked, the tabs stay locked until no rune is picked, even if the reminder stops being
    // due meanwhile.
    this.areTabsLocked = this.picks.length > 0 && (this.areTabsLocked || isReminderDue());
    if (this.areTabsLocked) tabs.setInteractableExcludeIndex(tabs.SelectedIndex, false, index => void this.onTabRefused(index));
    else tabs.setInteractableAll(true);
  }

  private async onTabRefused(index: number): Promise<void> {
    // If the reminder is no longer due, the player just gets the message and the tab stays.
    // Otherwise they are asked, and since the answer takes time, `isValid` makes sure that the
    // view still exists.
    if (!isReminderDue()) tell(languages.rune_tab_not_allow_change_tip);
    else if ((await remind(languages.rune_tab_not_allow_change_tip, REMINDER)) && this.isValid) {
      // The picks are cleared before the tab changes, so that the new list is built without them,
      // and the lock is updated last because it depends on both.
      this.setPicks([]);
      this.qualityTabGroup.SelectedIndex = index;
      this.updateTabLock();
    }
  }

  private onQualityTabChange(index: number): void {
    // Leaving the tab of the runes chosen earlier drops them and tells the listeners with an empty
    // list. Resetting `firstTab` makes this happen once per opening.
    if (this.firstTab !== undefined && index !== this.firstTab) {
      this.firstTab = undefined;
      this.setPicks([]);
      EventManager.Instance.emit(EventEnum.RUNE_CHOOSE_COMPLETE, []);
    }
    // `getFreeRunes` returns a new array, so sorting it here doesn't disturb the stored order.
    const runes = RuneModule.Instance.Data.getFreeRunes(RUNE_QUALITIES[index]).sort(listOrder);
    this.emptyNode.active = !runes.length;
    this.listView.setDataSource(runes);
  }
}

/** A rune in the list. A tap on it opens its tip; a tap on the box selects it. */
export class RuneComposeChooseItem extends BaseComponent {
  propItemView!: Part<PropItemView>;
  selectBtn!: Part<BaseButton>;
  selectNode!: Part<Node>;
  list?: ListView<RunePropData>;

  private rune: RunePropData | undefined;

  override onLoad(): void {
    this.selectBtn.addClick(() => {
      if (!this.rune) return;
      this.list?.getParentView<RuneComposeChooseView>().onChoosePropData(this.rune);
      // Reads the flag back instead of toggling the box, because a fourth rune is refused and must
      // stay unselected.
      this.selectNode.active = this.rune.getIsSelected();
    });
  }

  onBindItem(_index: number, rune: RunePropData): void {
    // The click handler reads this field, so it acts on the rune that was bound last.
    this.rune = rune;
    this.propItemView.show(rune, RUNE_ICON);
    this.selectNode.active = rune.getIsSelected();
  }
}
