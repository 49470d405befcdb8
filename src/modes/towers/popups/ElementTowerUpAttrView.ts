/*
 * Fills a popup with two tabs from one floor's config: the favoured heroes with their bonuses, and
 * the bonuses of the enemies. `onShow` builds the icons of both sides up front and collects what
 * differs between the tabs in an array. Changing the tab then only switches which icons are
 * visible and refills the shared title, list and empty markers from that array.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow, RowTemplate } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { changeBuffToAttrs, getAttrBgPath, getEnemyAttrIconPath } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { CommonHeroIcon } from '#ui/widgets/props/CommonHeroIcon';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { TowerItemData } from '../data/TowerItemData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ElementTowerUpAttrView: ElementTowerUpAttrView;
  }
}

export class ElementTowerUpAttrItem extends BaseComponent implements ListRow<string> {
  highLight!: Part<Node>;
  attrText!: Part<RichText>;

  /**
   * The index counts from 0, so the second and fourth rows (1 and 3) get the highlight. The text
   * arrives fully formatted from the view's tab handler.
   */
  onBindItem(index: number, text: string): void {
    this.highLight.active = index % 2 === 1;
    this.attrText.string = text;
  }
}

export class ElementTowerUpEnemyItem extends BaseComponent {
  attrBg!: Part<Sprite>;
  attrIcon!: Part<Sprite>;
  attrNameText!: Part<Label>;

  updateItem({ AttrType }: pb.AttrInfo): void {
    void this.setSpriteFrame(this.attrBg, getAttrBgPath(AttrType));
    void this.setSpriteFrame(this.attrIcon, getEnemyAttrIconPath(AttrType));
    this.attrNameText.string = AttributeUtility.getAttrLabel(AttrType);
  }
}

/** Shows the heroes whom a floor favours, and the attributes that it gives its enemies. */
export class ElementTowerUpAttrView extends BaseUIComponent {
  tabGroup!: Part<TabGroup>;
  tittleText!: Part<Label>;
  upHeroParent!: Part<Node>;
  upEnemyParent!: Part<Node>;
  heroIconPrefab!: Part<RowTemplate>;
  enemyItemPrefab!: Part<RowTemplate>;
  attrListView!: Part<CommonListView<string>>;
  emptyFacesNode!: Part<Node>;
  emptyAttrNode!: Part<Node>;

  override onShow({ config }: TowerItemData): void {
    // IDs of 0 are dropped, so that they get no icon and don't count in `faces`: [7, 0, 9] gives
    // two heroes. A floor without `UpHeroInfo` gives an empty list.
    const heroes = config.UpHeroInfo?.HeroUnitIDs.filter(Boolean) ?? [];
    // Both sides fall back to an empty array, because `length` and `map` are used on them below
    // without a check.
    const [heroBonuses, enemyBonuses] = [config.UpHeroInfo?.Buffs, config.EnemyUpBuffs].map(buffs => changeBuffToAttrs(buffs) ?? []);
    new ReusedRows(this.upHeroParent, this.heroIconPrefab, CommonHeroIcon).fill(heroes, (face, id) =>
      face.showWithConfig(UnitConfigManager.Instance.getHeroConfig(id)),
    );
    new ReusedRows(this.upEnemyParent, this.enemyItemPrefab, ElementTowerUpEnemyItem).fill(enemyBonuses, (badge, bonus) =>
      badge.updateItem(bonus),
    );
    // The keys of the two texts are swapped: each has the other side's text.
    const tabs = [
      {
        title: languages.havoc_temple_up_hero_name,
        faces: heroes.length,
        bonuses: heroBonuses,
        line: languages.element_tower_enemy_attr_tip,
      },
      {
        title: languages.havoc_temple_enemy_add,
        faces: enemyBonuses.length,
        bonuses: enemyBonuses,
        line: languages.element_tower_hero_attr_tip,
      },
    ];
    // Index 0 is the heroes and 1 the enemies, as in `tabs`; the two `active` lines below rely on
    // that order. Each show assigns a new handler, since the old one still holds the previous
    // floor's arrays.
    this.tabGroup.onChanged = index => {
      const { title, faces, bonuses, line } = tabs[index];
      this.upHeroParent.active = index === 0;
      this.upEnemyParent.active = index === 1;
      this.tittleText.string = title;
      // The two markers are independent on the hero tab: a floor can favour heroes without giving
      // them bonuses. On the enemy tab both follow the same array, so they appear together.
      this.emptyFacesNode.active = !faces;
      this.emptyAttrNode.active = !bonuses.length;
      this.attrListView.setDataSource(
        bonuses.map(({ AttrType, Value }) =>
          Formatter.formatText(line, AttributeUtility.getAttrLabel(AttrType), AttributeUtility.getAttrValueText(AttrType, Value)),
        ),
      );
    };
    // This comes last because the handler and its data must be in place: nothing else here fills
    // the title, list and markers for the first tab.
    this.tabGroup.SelectedIndex = 0;
  }
}
