import type { Prefab } from '#engine/assets/prefab';
import { backend } from '#engine/backend';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import { BaseButton } from '../views/BaseButton';
import type { BaseMenuIconView } from './BaseMenuIconView';
import { MenuIcons } from './MenuIcons';
import type { MenuItemData } from './MenuItemData';

/** Base class of icon lists, which may fold away surplus icons behind a button. */
export class BaseMenuIconListView extends BaseComponent {
  moreBtnPrefab!: Part<Prefab>;
  content!: Part<Node>;
  /** Number of icons that remain visible in the folded list. */
  minCount = 5;
  moreBtn: BaseButton | null = null;
  moreNode: Node | null = null;
  /** True while the list is folded. */
  protected isFloder = true;
  protected icons!: MenuIcons;
  /** All entries, in the order in which they were added. */
  protected readonly iconDataList: MenuItemData[] = [];
  /** Entries whose icon hasn't been created yet. */
  private readonly tempIconDataList: MenuItemData[] = [];
  /** True while icons are being created. */
  private isCreateIcon = false;
  private hasIcons = false;

  override onLoad(): void {
    this.icons = new MenuIcons(this.content);
  }

  getMenuIconView(menuID: MenuIDEnum | undefined): BaseMenuIconView | undefined {
    return this.icons.find(menuID);
  }

  /** Adds an entry. Its icon is created after those of earlier entries. */
  async addMenuIconViewData(item: MenuItemData): Promise<void> {
    if (this.iconDataList.some(data => data.getMenuID() === item.getMenuID())) return;
    this.iconDataList.push(item);
    this.tempIconDataList.push(item);
    if (!this.isCreateIcon) await this.createMenuIconView();
  }
  private async createMenuIconView(): Promise<void> {
    this.isCreateIcon = true;
    for (let item = this.tempIconDataList.shift(); item; item = this.tempIconDataList.shift()) {
      try {
        await this.icons.make(item);
      } catch (error) {
        // Continues with the next icon.
        this.logger.error('createMenuIconView:', error);
      }
    }
    this.isCreateIcon = false;
    if (!this.isValid) return;
    this.onIconsMade();
    // Paints the first icons at once, after login. For later ones this would interrupt a walking player.
    if (!this.hasIcons) backend.hurry();
    this.hasIcons = true;
  }
  protected onIconsMade(): void {
    this.menuIconVisibleHandle();
  }

  onRemoveMenuIcon(menuID: MenuIDEnum | undefined): void {
    for (const list of [this.iconDataList, this.tempIconDataList]) {
      const at = list.findIndex(data => data.getMenuID() === menuID);
      if (at >= 0) list.splice(at, 1);
    }
    this.icons.drop(menuID)?.removeSelf();
    this.menuIconVisibleHandle();
  }
  removeAll(): void {
    this.iconDataList.length = this.tempIconDataList.length = 0;
    this.icons.clear();
  }

  isVisible(place: number): boolean {
    return !this.isFloder || place < this.minCount;
  }
  menuIconVisibleHandle(): void {
    for (const [place, icon] of this.icons.list.entries()) icon.setSelfActive(this.isVisible(place));
  }

  createMoreButton(): void {
    if (this.moreNode) return;
    const node = this.moreBtnPrefab.instantiate();
    this.moreNode = node;
    this.moreBtn = node.need(BaseButton);
    this.node.add(node, Math.min(this.iconDataList.length, this.node.children.length));
    this.moreBtn.addClick(() => this.onMoreBtnClickHandle());
  }
  onMoreBtnClickHandle(): void {}
}
