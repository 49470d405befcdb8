/*
 * Hosts the summon and scroll pages behind a tab group. The group reports a change to
 * onPageChangeCallback, which activates the page with that index, hides the others and rewrites
 * the title. The title is also rewritten when the portal's data changes, because on the summon tab
 * it carries the building level.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonCenterView: DungeonCenterView;
  }
}

/**
 * These are positions in both the tab group and pageList, so the two must keep the same order.
 */
const SUMMON = 0;
const SCROLL = 1;

export class DungeonCenterView extends BaseUIComponent {
  title!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  /** The pages, hidden at first. Each is built when it is first shown. */
  pageList!: Part<Node[]>;

  override onLoad(): void {
    this.tabGroup.onChanged = index => this.onPageChangeCallback(index);
  }

  /** Opens a page. A jump from elsewhere passes its arguments as a list. */
  override onShow(page?: number | readonly unknown[]): void {
    liftTopBar(this, { hideMenu: true });
    this.addEvent(EventEnum.SUMMON_PORTAL_DATA_UPDATE, this.updateTitle);
    // Flattening accepts 1, [1] and [[1]] alike. Anything that does not come out as 1, including
    // no argument at all, opens the summon page.
    this.tabGroup.SelectedIndex = Number([page].flat(2)[0]) === SCROLL ? SCROLL : SUMMON;
  }

  override ask(): unknown {
    return DungeonCenterModule.Instance.initSummonPortalBuildingInfo();
  }

  onPageChangeCallback(index: number): void {
    for (const [i, page] of this.pageList.entries()) page.active = i === index;
    this.updateTitle();
  }

  private updateTitle(): void {
    const level = DungeonCenterModule.Instance.Data.buildingLevel;
    this.title.string =
      this.tabGroup.SelectedIndex === SCROLL ? languages.scroll_dungeon_title : `Lv.${level}${languages.summon_dungeon_title}`;
  }
}
