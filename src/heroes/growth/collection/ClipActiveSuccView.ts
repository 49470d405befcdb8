/*
 * Fills a pop-up with the name, pictures and attributes of one handbook entry. The row pool is
 * created once on load, and each showing then overwrites the texts, colours, pictures and rows
 * from its arguments. Monsters ignore the quality passed in and get a fixed look. Pictures load
 * without being awaited, so the texts don't wait for them.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { ILLUSTRATED_NAME_QUALITY_COLOR, ILLUSTRATED_NAME_SHADOW_QUALITY_COLOR } from '#framework/lists/qualityColours';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { topIconScale } from '../handbook/tags';
import { ActiveSuccViewAttrItem } from './ActiveSuccViewAttrItem';

/**
 * Merges the view into the `Views` interface, so that typed code can refer to it by name.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ClipActiveSuccView: ClipActiveSuccView;
  }
}

const { ILLUSTRATED_TYPE: Type, ILLUSTRATED_TAG: Tag, PROP_QUALITY } = pb;
/**
 * Only auxiliary entries with one of these tags have a second picture on top of the icon. The type
 * `number[]` lets `includes` take the plain number from the entry.
 */
const layeredTags: readonly number[] = [Tag.ILLUSTRATED_TAG_AUXILIARY_RUNE, Tag.ILLUSTRATED_TAG_AUXILIARY_BLESS];

/** The fields of a handbook entry that the pop-up shows. */
export interface ActivatedClip {
  readonly PropName: { readonly Value: string };
  readonly ResPath: { readonly Value: string };
  readonly TopResPath: { readonly Value: string };
  readonly IllustratedType: number;
  readonly IllustratedTag: number;
  readonly ActiveAttrInfos: readonly Pick<pb.AttrInfo, 'AttrType' | 'Value'>[];
}

/** Announces that an entry of the handbook has been activated. */
export class ClipActiveSuccView extends BaseUIComponent {
  qualityImg!: Part<Sprite>;
  icon!: Part<Sprite>;
  topIcon!: Part<Sprite>;
  nameTxt!: Part<Label>;
  nameShadowTxt!: Part<Label>;
  attrContainer!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;
  private rows!: ReusedRows<ActiveSuccViewAttrItem>;

  override onLoad(): void {
    this.rows = new ReusedRows(this.attrContainer, this.attrPrefab, ActiveSuccViewAttrItem);
  }
  override onShow(quality: number, clip: ActivatedClip): void {
    const isMonster = clip.IllustratedType === Type.ILLUSTRATED_TYPE_MONSTER;
    // Affects the two name colours only; the card picture makes its own choice for monsters below.
    const tone = isMonster ? PROP_QUALITY.PROP_QUALITY_WHITE : quality;
    this.nameTxt.string = this.nameShadowTxt.string = clip.PropName.Value;
    // A quality missing from the table leaves the label's present colour, which may stem from the
    // previous showing.
    this.nameTxt.colour = ILLUSTRATED_NAME_QUALITY_COLOR[tone] ?? this.nameTxt.colour;
    this.nameShadowTxt.colour = ILLUSTRATED_NAME_SHADOW_QUALITY_COLOR[tone] ?? this.nameShadowTxt.colour;
    // The number is padded to two digits: quality 3 loads `hero_car_03`, and a monster loads
    // `hero_car_01`.
    void this.setSpriteFrame(
      this.qualityImg,
      `${ResourceConst.TEAM_TEXTURE_PATH}imgs/hero_car_${Utility.padLeft(isMonster ? 1 : quality, 2)}`,
    );
    void this.setSpriteFrame(this.icon, clip.ResPath.Value);
    this.topIcon.node.active = clip.IllustratedType === Type.ILLUSTRATED_TYPE_AUXILIARY && layeredTags.includes(clip.IllustratedTag);
    this.topIcon.node.scale = topIconScale(clip.IllustratedTag);
    // Reads the flag set above, so the order matters. Entries without a top picture don't request
    // one.
    if (this.topIcon.node.active) void this.setSpriteFrame(this.topIcon, clip.TopResPath.Value);
    // The row ignores the quality it is given. With no additional value it hides the part for the
    // next value and shows just the gain, with a plus sign.
    this.rows.fill(clip.ActiveAttrInfos, (row, { AttrType, Value }, index) =>
      row.init(PROP_QUALITY.PROP_QUALITY_GOLD, index, AttrType, Value),
    );
  }
}
