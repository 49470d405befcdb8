/*
 * Keeps the handbook's state between requests and answers lookups in it. Server replies enter
 * through the `init` methods, which replace what was there, or through the `update` methods, which
 * change one group of a collection already stored. Lookups go from type and tag to a collection,
 * then to a group, and give undefined while that tag has no collection, so updates for it do
 * nothing. `checkReddot` reads the stored records, so it must run after them.
 */
import { BaseData } from '#framework/base/BaseData';
import { Logger } from '#framework/log/Logger';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { IllustratedCollectionData, type IllustratedGroupData } from './IllustratedCollectionData';
import { IllustratedCategory } from './progress';
import { dotOfTag, keyOf } from './tags';

const logger = new Logger('IllustratedData');

type Type = pb.ILLUSTRATED_TYPE;
type Tag = pb.ILLUSTRATED_TAG;

/** The data of the handbook: the front page, the collection of each tag, and the total of all attributes. */
export class IllustratedData extends BaseData {
  /** The collections by type and tag, such as "1_101". */
  readonly IllustratedCollectionMap = new Map<string, IllustratedCollectionData>();
  IllustratedCategoryData: IllustratedCategory | undefined;
  /** The sum of all attributes from the handbook, as last sent by the server. */
  TotalAttrInfos: readonly pb.AttrInfo[] = [];

  initCategoryData(reply: pb.GetIllustratedMainInfoRsp): void {
    this.IllustratedCategoryData = new IllustratedCategory(reply);
  }
  /**
   * Puts a new object under the key, so a holder of the former collection no longer sees changes
   * made through this class.
   */
  initCollectData(IllustratedType: Type, IllustratedTag: Tag, reply: pb.GetIllustratedCollectInfoRsp): void {
    const page = { IllustratedType, IllustratedTag };
    this.IllustratedCollectionMap.set(keyOf(page), new IllustratedCollectionData(page, reply));
  }
  initAttrInfo(totals: readonly pb.AttrInfo[]): void {
    this.TotalAttrInfos = totals;
  }

  collectionOf(IllustratedType: Type, IllustratedTag: Tag): IllustratedCollectionData | undefined {
    return this.IllustratedCollectionMap.get(keyOf({ IllustratedType, IllustratedTag }));
  }
  getGroupDataByGroupID(type: Type, tag: Tag, groupID: number): IllustratedGroupData | undefined {
    return this.collectionOf(type, tag)?.group(groupID);
  }
  updateGroupData(type: Type, tag: Tag, info: pb.IllustratedGroupInfo | null): void {
    if (info) this.getGroupDataByGroupID(type, tag, info.GroupID)?.initWithGroupInfo(info);
  }
  updateItemData(type: Type, tag: Tag, groupID: number, info: pb.IllustratedItemInfo | null): void {
    this.getGroupDataByGroupID(type, tag, groupID)?.updateIllustratedItemInfo(info);
  }

  /** Updates a tag's red dot from the tag's records. */
  checkReddot(type: Type, tag: Tag): void {
    // An undefined count means the tag has no collection here, and its dot then stays as it is. A
    // count of 0 is different: it passes the check below and clears the dot.
    const count = this.collectionOf(type, tag)?.redDotCount;
    const dot = count !== undefined && this.getReddotEnum(type, tag);
    if (!dot) return;
    if (count) RedDotModule.Instance.setRedDotCount(dot, count);
    else RedDotModule.Instance.cleanRedDot(dot);
  }
  getReddotEnum(type: Type, tag: Tag): pb.RED_DOT_TYPE | undefined {
    const dot = dotOfTag(type, tag);
    if (!dot) logger.error(`找不到对应的图鉴红点! type: ${type} tag: ${tag}`);
    return dot;
  }
}
