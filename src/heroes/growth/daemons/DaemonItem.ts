import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { HeroNode } from '#heroes/team/widgets/HeroNode';
import type { StarListView } from '#ui/widgets/props/StarListView';
import type { DaemonData } from './DaemonData';
import type { AttrGrowth } from './daemonRules';

/** A daemon's icon in the frame of its quality. */
export class DaemonNode extends PNComponent {
  qualityImg!: Part<Sprite>;
  icon!: Part<Sprite>;

  setData(daemon: DaemonData): void {
    void this.setSpriteFrame(this.icon, ResourceConst.DAEMON_ICON_TEXTURE_PATH + daemon.getResID());
    void this.setSpriteFrame(this.qualityImg, ResourceConst.QUALITY_TEXTURE_PATH + daemon.getQuailty());
  }
}

/** A daemon with its stars and its wearer, in a list or on its own. */
export class DaemonItem extends PNComponent {
  face!: Part<DaemonNode>;
  starListView!: Part<StarListView>;
  selectedNode!: Part<Node>;
  /** A dark layer with a tick, shown over a worn daemon. */
  maskNode!: Part<Node>;
  countTxt!: Part<Label>;
  heroNode!: Part<HeroNode>;
  /** Shows the number of copies, and the dark layer over worn daemons. */
  isShowMask = true;
  /** Subtracts the selected copy from the count, for views that also show it elsewhere. */
  isModifyCount = false;
  list?: ListView<DaemonData>;
  private count = 0;

  onBindItem(index: number, daemon: DaemonData): void {
    const wearer = daemon.heroData;
    this.count = daemon.getPropCount();
    this.face.setData(daemon);
    this.starListView.setStar(daemon.Star);
    this.maskNode.active = this.isShowMask && !!wearer;
    this.countTxt.node.active = this.isShowMask;
    this.heroNode.node.active = !!wearer;
    if (wearer) this.heroNode.setData(wearer);
    this.onSelectItem(this.list?.selectedId === index);
  }
  onSelectItem(isSelected: boolean): void {
    this.selectedNode.active = isSelected;
    this.countTxt.string = String(this.count - Number(isSelected && this.isModifyCount));
  }
}

/** The hero that is to wear a daemon. */
export class DaemonHeroItem extends PNComponent {
  heroNode!: Part<HeroNode>;
  statusTxt!: Part<Label>;
  starListView!: Part<StarListView>;

  setData(hero: HeroData): void {
    this.heroNode.setData(hero);
    this.statusTxt.string = hero.IsSelected ? languages.hero_is_selected_txt : '';
    this.starListView.setStar(hero.Star);
  }
}

/** A row with one or two attributes, each with its increase at the next star. */
export class DaemonCultivateAttrItem extends PNComponent {
  bg!: Part<Node>;
  cells!: Part<readonly (readonly [name: Label, value: Label, increase: Label])[]>;

  setData(index: number, attributes: readonly AttrGrowth[]): void {
    this.bg.active = index % 2 === 1;
    this.cells.forEach(([name, value, increase], place) => {
      const shown = attributes.at(place);
      name.string = shown ? AttributeUtility.getAttrLabel(shown.type) : '';
      value.string = shown ? AttributeUtility.getAttrValueText(shown.type, shown.value) : '';
      increase.string = shown && shown.increase > 0 ? `+${AttributeUtility.getAttrValueText(shown.type, shown.increase)}` : '';
    });
  }
}
