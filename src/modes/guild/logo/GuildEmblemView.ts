/*
 * Offers shields and emblems in two lists and shows the chosen pair in a preview. The preview's
 * two IDs are the actual state: onShow sets them, a selection in either list rewrites them, and
 * the button passes them to the callback. Both lists are filled at once, and the tabs decide which
 * one is visible. IDs count from 1 and list positions from 0, so each step between them adds or
 * subtracts 1.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListOwner, ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { EGuildLogoType, GUILD_EMBLEM_RES_COUNT, GUILD_STYLE_RES_COUNT } from '../core/GuildConst';
import { GuildModule } from '../GuildModule';
import type { GuildLogoItemView } from './GuildLogoItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildEmblemView: GuildEmblemView;
  }
}

export type LogoChosen = (style: number, emblem: number) => void;

/** One shield or one emblem to choose. */
export interface IGuildLogoItemData {
  readonly LogoType: EGuildLogoType;
  readonly id: number;
}

/**
 * A count of 3 gives the IDs 1, 2 and 3. Position i must hold ID i + 1, because offer and
 * onSelectItemHandle convert between the two without looking at the items.
 */
const choices = (LogoType: EGuildLogoType, count: number): IGuildLogoItemData[] =>
  Array.from({ length: count }, (_, i) => ({ LogoType, id: i + 1 }));
/**
 * The index is the tab, in the same order as the two lists in showTab: 0 goes with styleListView
 * and 1 with emblemListView.
 */
const titles = ['guild_fix_emblem_title', 'guild_fix_style_title'];

/** Lets the player choose a shield and an emblem, and passes both to a callback. */
export class GuildEmblemView extends BaseUIComponent implements ListOwner {
  titleLabel!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  styleListView!: Part<ListView<IGuildLogoItemData>>;
  emblemListView!: Part<ListView<IGuildLogoItemData>>;
  logoItemView!: Part<GuildLogoItemView>;
  fixBtn!: Part<BaseButton>;
  private onChosen: LogoChosen | undefined;

  override onLoad(): void {
    this.tabGroup.onChanged = tab => this.showTab(tab);
    this.fixBtn.addClick(() => {
      // Comes before close, because onClose drops the callback and the choice could no longer be
      // passed on.
      this.onChosen?.(this.logoItemView.StyleResID, this.logoItemView.EmblemResID);
      this.close();
    });
  }
  override onShow(onChosen?: LogoChosen, style = 0, emblem = 0): void {
    const own = GuildModule.Instance.Data.GuildInfo;
    this.onChosen = onChosen;
    // A 0 falls through to the next source: first the caller's ID, then the guild's own, then 1. A
    // caller's 0 with a guild that has 4 gives 4, and without a guild it gives 1.
    this.logoItemView.change(style || own?.StyleResID || 1, emblem || own?.EmblemResID || 1);
    this.offer(this.styleListView, choices(EGuildLogoType.Style, GUILD_STYLE_RES_COUNT), this.logoItemView.StyleResID);
    this.offer(this.emblemListView, choices(EGuildLogoType.Emblem, GUILD_EMBLEM_RES_COUNT), this.logoItemView.EmblemResID);
    this.tabGroup.SelectedIndex = 0;
  }
  override onClose(): void {
    this.onChosen = undefined;
  }
  onSelectItemHandle(): void {
    // Reads both lists, so a tap in one keeps the choice made in the other. Positions 2 and 6 give
    // shield 3 and emblem 7.
    this.logoItemView.change(this.styleListView.selectedId + 1, this.emblemListView.selectedId + 1);
  }

  /**
   * The parent comes first, because the items read the preview from it when they are bound. The
   * selection comes last, because it is a position in the new items: ID 5 selects position 4.
   */
  private offer(list: ListView<IGuildLogoItemData>, items: readonly IGuildLogoItemData[], chosenID: number): void {
    list.setParentView(this);
    list.setDataSource(items);
    list.selectedId = chosenID - 1;
  }
  private showTab(tab: number): void {
    this.titleLabel.string = languages[titles[tab]];
    for (const [i, list] of [this.styleListView, this.emblemListView].entries()) {
      list.node.active = i === tab;
      // Each item also shows the choice in the other list, which may have changed.
      if (i === tab) list.updateAll();
    }
  }
}

export class GuildEmblemItemView extends BaseComponent implements ListRow<IGuildLogoItemData> {
  logoItemView!: Part<GuildLogoItemView>;
  selectFrame!: Part<Node>;
  /** Marks the shield and the emblem that the player's guild has now. */
  tickNode!: Part<Node>;
  list?: ListView<IGuildLogoItemData>;

  onBindItem(_index: number, { LogoType, id }: IGuildLogoItemData): void {
    const isStyle = LogoType === EGuildLogoType.Style;
    const preview = this.list?.getParentView<GuildEmblemView>().logoItemView;
    const own = GuildModule.Instance.Data.GuildInfo;
    // Draws the item's own half with the other half from the preview. With shield 2 and emblem 7
    // in the preview, the item for shield 3 shows 3 with 7, and the item for emblem 5 shows 2 with
    // 5.
    if (preview) this.logoItemView.change(isStyle ? id : preview.StyleResID, isStyle ? preview.EmblemResID : id);
    // Without a guild the right side is undefined, which no ID equals, so no item has the tick.
    this.tickNode.active = id === (isStyle ? own?.StyleResID : own?.EmblemResID);
  }
  onSelectItem(isSelected: boolean): void {
    this.selectFrame.active = isSelected;
  }
}
