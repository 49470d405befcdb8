/*
 * Draws the card of one handbook entry and keeps it in step with its data. setData subscribes the
 * card to the entry's name, pictures and count, so a change to any of them redraws it, and a store
 * event updates the status before redrawing. A click on an entry that isn't new opens its details;
 * on a new one it activates all new entries of the group and then shows what was gained.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { ILLUSTRATED_NAME_QUALITY_COLOR, ILLUSTRATED_NAME_SHADOW_QUALITY_COLOR } from '#framework/lists/qualityColours';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { teamImagePath } from '#heroes/team/widgets/heroPictures';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { IllustratedClipData } from '../IllustratedClipData';
import { IllustratedModule } from '../IllustratedModule';
import { topIconScale } from '../tags';

const { PROP_QUALITY_GRAY, PROP_QUALITY_WHITE } = pb.PROP_QUALITY;
const { ILLUSTRATED_STATUS_STORED, ILLUSTRATED_STATUS_AFTER_STORED_UNLOCK } = pb.ILLUSTRATED_STATUS;

/** Merges attributes of the same type into their sum. Keeps the order in which the types first appear. */
export function sumAttributes(attributes: readonly pb.AttrInfo[]): pb.AttrInfo[] {
  // A Map keeps a key's first position when its value is replaced, which gives the order. Attack
  // 10, health 5, attack 3 becomes attack 13, health 5. Conditions are taken from the last
  // attribute of a type, and new objects are built so that the entries' own attributes stay
  // unchanged.
  const sums = new Map<pb.ATTR_TYPE, pb.AttrInfo>();
  for (const { AttrType, Value, Conditions } of attributes)
    sums.set(AttrType, new pb.AttrInfo({ AttrType, Conditions, Value: Value + (sums.get(AttrType)?.Value ?? 0) }));
  return [...sums.values()];
}

/** The card of an entry. Pop-ups use it without button, name and tip. */
export class IllustratedClipItem extends BaseComponent {
  btn?: Part<BaseButton>;
  qulityImg!: Part<Sprite>;
  content!: Part<Node>;
  propIcon!: Part<Sprite>;
  upSprite!: Part<Sprite>;
  nameTxt?: Part<Label>;
  /** The name's shadow: a second label with the same text, slightly lower. */
  nameTxtShadow?: Part<Label>;
  tipsNode?: Part<Node>;
  tipsTxt?: Part<Label>;
  private quality: pb.PROP_QUALITY = PROP_QUALITY_GRAY;
  private itemData: IllustratedClipData | undefined;

  override onLoad(): void {
    this.btn?.addClick(onePress(() => this.onItemClickHandle()));
    // All four ids must match, because the event isn't addressed to one card. The status is
    // written to the entry itself, so other readers of the same object see it too.
    this.addEvent(EventEnum.ILLUSTRATED_ITEM_STORE_CHANGE, ({ type, tag, groupId, itemId, isShow }) => {
      const item = this.itemData;
      if (!item || item.IllustratedType !== type || item.IllustratedTag !== tag) return;
      if (item.IllustratedGroupID !== groupId || item.IllustratedItemID !== itemId) return;
      item.IllustratedStatus = isShow ? ILLUSTRATED_STATUS_STORED : ILLUSTRATED_STATUS_AFTER_STORED_UNLOCK;
      this.redraw();
    });
  }
  override onDestroy(): void {
    super.onDestroy();
    // Without this the entry's properties would keep calling redraw on a destroyed card.
    this.follow(undefined);
  }

  setData(quality: pb.PROP_QUALITY, item: IllustratedClipData): void {
    this.quality = quality;
    this.follow(item);
    this.redraw();
  }

  /**
   * Moves the subscriptions from the old entry to the new one. The default parameter is evaluated
   * at each call, so the first loop sees the old entry and the second the new one; the assignment
   * has to stay between them. Passing undefined only unsubscribes.
   */
  private follow(item: IllustratedClipData | undefined): void {
    const looksOf = (one = this.itemData) => (one ? [one.PropName, one.ResPath, one.TopResPath, one.PropCount] : []);
    for (const property of looksOf()) property.removeListener(this.redraw);
    this.itemData = item;
    for (const property of looksOf()) property.addListener(this.redraw);
  }
  /**
   * An arrow function in a field, so that removeListener gets the very same function that
   * addListener got, with this bound.
   */
  private readonly redraw = (): void => {
    const item = this.itemData;
    if (!item) return;
    this.showPicture(this.propIcon, item.ResPath.Value);
    this.showPicture(this.upSprite, item.TopResPath.Value);
    this.upSprite.node.scale = topIconScale(item.IllustratedTag);
    const isMonster = item.IllustratedType === pb.ILLUSTRATED_TYPE.ILLUSTRATED_TYPE_MONSTER;
    // Frame 0 marks an inactive entry, 1 an active monster; others use their quality. An active
    // piece of quality 4 gets hero_car_04.
    const frame = item.isActive ? (isMonster ? 1 : this.quality) : 0;
    void this.setSpriteFrame(this.qulityImg, teamImagePath(`hero_car_${String(frame).padStart(2, '0')}`));
    setNodeGray(this.content, !item.isActive);
    this.showName(item, item.isActive ? (isMonster ? PROP_QUALITY_WHITE : this.quality) : PROP_QUALITY_GRAY);
    // The tip covers two cases, and activation wins when both hold.
    if (this.tipsNode) this.tipsNode.active = item.isNew || item.canStore;
    if (this.tipsTxt) this.tipsTxt.string = item.isNew ? languages.illustrated_can_active : languages.illustrated_can_store;
  };
  private showPicture(sprite: Sprite, path: string): void {
    // Without a path the sprite is hidden, so a reused card doesn't go on showing the previous
    // entry's picture.
    sprite.node.active = !!path;
    if (path) void this.setSpriteFrame(sprite, path);
  }
  private showName(item: IllustratedClipData, quality: pb.PROP_QUALITY): void {
    const { nameTxt, nameTxtShadow } = this;
    if (!nameTxt || !nameTxtShadow) return;
    // An entry that isn't collected yet keeps its name hidden behind a common text.
    nameTxt.string = nameTxtShadow.string = item.isCollected ? item.PropName.Value : languages.common_not_own_name;
    nameTxt.colour = ILLUSTRATED_NAME_QUALITY_COLOR[quality] ?? 0;
    nameTxtShadow.colour = ILLUSTRATED_NAME_SHADOW_QUALITY_COLOR[quality] ?? 0;
  }

  private async onItemClickHandle(): Promise<void> {
    const { itemData: item, quality } = this;
    if (!item) return;
    const views = GameViewCtrl.Instance;
    const module = IllustratedModule.Instance;
    const { IllustratedType: type, IllustratedTag: tag, IllustratedGroupID: groupID } = item;
    const group = module.data.getGroupDataByGroupID(type, tag, groupID);
    // Details are also the way out when the group can't be found, since activation works on a
    // whole group.
    if (!item.isNew || !group) {
      await views.showIllustratedClipAttrView(item, quality);
      return;
    }
    // This one list gives the count sent to the server, the choice of pop-up and the sum of the
    // gains.
    const { newItems } = group;
    if (!(await module.doActivateIllustratedGroup(type, tag, groupID, newItems.length))) return;
    // A single new entry must be the clicked one, so its card is shown. With several, their
    // attributes are summed by type into one list for the group.
    if (newItems.length === 1) await views.showClipActiveSuccView(quality, item);
    else
      await views.showGroupActiveSuccView(
        group,
        languages.illustrated_active_all_hero_succ,
        sumAttributes(newItems.flatMap(one => one.ActiveAttrInfos)),
      );
  }
}
