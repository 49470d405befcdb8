/*
 * Sends the handbook's requests and spreads each reply over the client: `data`, the heroes of
 * `TeamModule`, the item inventories and the red dots. Each action waits for its reply and changes
 * nothing if there is none. Otherwise it updates the records first, then emits its event if it has
 * one, and checks the tag's red dot last where it does so, because the dot is computed from the
 * records. The actions return the reply, so a view can tell success from undefined.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { TeamModule } from '#heroes/team/TeamModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { IllustratedData } from './IllustratedData';
import type { Tagged } from './tags';

type Type = pb.ILLUSTRATED_TYPE;
type Tag = pb.ILLUSTRATED_TAG;

export interface GroupChange {
  type: Type;
  tag: Tag;
  groupId: number;
}
/**
 * Adds the payloads of both events to the shared `Events` interface, so that `emit` here and the
 * listeners in the views are checked against the same shape.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ILLUSTRATED_ITEM_ACTIVE]: [change: GroupChange & { activeCount: number }];
    /** `isShow` is true if the entry was stored, and false if it was taken out. */
    [EventEnum.ILLUSTRATED_ITEM_STORE_CHANGE]: [change: GroupChange & { itemId: number; isShow: boolean }];
  }
}

const { ILLUSTRATED_TAG_AUXILIARY_RUNE, ILLUSTRATED_TAG_AUXILIARY_DAEMON } = pb.ILLUSTRATED_TAG;
const { RED_DOT_TYPE: Dot } = pb;

/** Each parent dot with the dots that light it. The dots of equipment and auxiliary items don't light the menu's icon. */
const dotTree = new Map<pb.RED_DOT_TYPE, pb.RED_DOT_TYPE[]>([
  [
    Dot.RED_DOT_TYPE_ILLUSTRATED,
    [Dot.RED_DOT_TYPE_ILLUSTRATED_HERO, Dot.RED_DOT_TYPE_ILLUSTRATED_MONSTER, Dot.RED_DOT_TYPE_ILLUSTRATED_TOTAL_PROGRESS],
  ],
  [
    Dot.RED_DOT_TYPE_ILLUSTRATED_HERO,
    [Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_HERO_STR, Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_HERO_AGI, Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_HERO_INT],
  ],
  [
    Dot.RED_DOT_TYPE_ILLUSTRATED_MONSTER,
    [Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_MONSTER_FIRST_CHAPTER, Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_MONSTER_SECOND_CHAPTER],
  ],
  [
    Dot.RED_DOT_TYPE_ILLUSTRATED_AUXILIARY,
    [
      Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_AUXILIARY_DAEMON,
      Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_AUXILIARY_RUNE,
      Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_AUXILIARY_BLESS,
    ],
  ],
]);

/**
 * The property names are those of the request messages, so the result can be passed to them
 * directly or spread beside a group's id.
 */
const pageOf = (IllustratedType: Type, IllustratedTag: Tag) => ({ IllustratedType, IllustratedTag });

/** The handbook, in which collected things strengthen all heroes. Its data is fetched only when its windows open. */
export class IllustratedModule extends BaseModule<IllustratedModule>() {
  data = new IllustratedData();

  /**
   * Starts with an empty store, so nothing fetched under an earlier login remains. The dots are
   * linked here, before any handbook page is requested.
   */
  onLoginSuccess(): void {
    this.data = new IllustratedData();
    for (const [parent, children] of dotTree) for (const child of children) RedDotModule.Instance.registerWithChild(parent, child);
  }
  onGameStart(): void {}

  async getIllustratedMainInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetIllustratedMainInfoReq());
    if (reply) this.data.initCategoryData(reply);
  }
  /**
   * Stores a new collection object, as needed when a tab opens. For a page that is already
   * showing, use `refreshCollection`.
   */
  async getIllustratedCollectInfo(type: Type, tag: Tag): Promise<void> {
    const reply = await this.ask(new pb.GetIllustratedCollectInfoReq(pageOf(type, tag)));
    if (reply) this.data.initCollectData(type, tag, reply);
  }
  async getIllustratedAttrInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetIllustratedAttrInfoReq());
    if (reply) this.data.initAttrInfo(reply.TotalAttrInfos);
  }

  /** Refetches a tag's records. Updates them instead of replacing them, since an open page holds references to them. */
  async refreshCollection({ IllustratedType, IllustratedTag }: Tagged): Promise<void> {
    const reply = await this.ask(new pb.GetIllustratedCollectInfoReq(pageOf(IllustratedType, IllustratedTag)));
    // If the tag has no collection yet, the reply is dropped; this method doesn't create one.
    if (reply) this.data.collectionOf(IllustratedType, IllustratedTag)?.take(reply);
  }
  /**
   * Refetches the attribute totals and the tags that already have a collection, so a tag that was
   * never opened costs no request. The requests run side by side, and `progressData` serves as the
   * page because it carries the type and tag.
   */
  override async readAnew(): Promise<void> {
    const collections = [...this.data.IllustratedCollectionMap.values()];
    await Promise.all([this.getIllustratedAttrInfo(), ...collections.map(({ progressData }) => this.refreshCollection(progressData))]);
  }

  // --- rewards

  /** Claims the reward of a tag. With the invalid tag, claims the reward of the whole type. */
  async getIllustratedProgressReward(type: Type, tag: Tag): Promise<pb.GetIllustratedProgressRewardRsp | undefined> {
    const reply = await this.ask(new pb.GetIllustratedProgressRewardReq(pageOf(type, tag)));
    if (!reply) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.data.collectionOf(type, tag)?.progressData.initWithInfo(reply.IllustratedProgress);
    // The front page lists just the rows without a tag, so this finds a card when the reward of a
    // whole type was claimed. For a single tag, the line above does the work, on the same object
    // that the open page draws.
    this.data.IllustratedCategoryData?.progressOf(pageOf(type, tag))?.initWithInfo(reply.IllustratedProgress);
    this.data.checkReddot(type, tag);
    return reply;
  }
  async getIllustratedTotalProgressReward(): Promise<pb.GetIllustratedTotalProgressRewardRsp | undefined> {
    const reply = await this.ask(new pb.GetIllustratedTotalProgressRewardReq());
    if (!reply) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    const front = this.data.IllustratedCategoryData;
    // The rewards are handed out even if the front page was never fetched; there is then no total
    // to update.
    if (front) {
      front.TotalClaimLevel = reply.TotalClaimLevel;
      front.TotalProgress = reply.TotalProgress;
      // Both fields must be set before this call, which compares them. With level 3 just claimed,
      // 120 points, and level 4 requiring 150, the result is false and the dot goes out.
      RedDotModule.Instance.light(Dot.RED_DOT_TYPE_ILLUSTRATED_TOTAL_PROGRESS, front.checkIsCanGet());
    }
    return reply;
  }

  // --- activating

  /** Activates all new entries of a group. `activeCount` is the number of these entries. */
  async doActivateIllustratedGroup(
    type: Type,
    tag: Tag,
    groupId: number,
    activeCount: number,
  ): Promise<pb.ActivateIllustratedGroupRsp | undefined> {
    const reply = await this.ask(new pb.ActivateIllustratedGroupReq({ ...pageOf(type, tag), IllustratedGroupID: groupId }));
    if (!reply) return undefined;
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    // Changes the stored group in place, so `checkReddot` below counts from the new state.
    this.data.updateGroupData(type, tag, reply.IllustratedGroupInfo);
    this.data.initAttrInfo(reply.TotalAttrInfos);
    // Must come before `checkReddot`, since the page adds the points on this event.
    EventManager.Instance.emit(EventEnum.ILLUSTRATED_ITEM_ACTIVE, { type, tag, groupId, activeCount });
    this.data.checkReddot(type, tag);
    return reply;
  }
  /** Activates the bonus of a complete group. */
  async doActivateIllustratedGroupAttr(type: Type, tag: Tag, groupId: number): Promise<pb.ActivateIllustratedGroupAttrRsp | undefined> {
    const reply = await this.ask(new pb.ActivateIllustratedGroupAttrReq({ ...pageOf(type, tag), IllustratedGroupID: groupId }));
    if (!reply) return undefined;
    const group = this.data.getGroupDataByGroupID(type, tag, groupId);
    // The bonus is marked on the stored group here, since no group record is read from this reply.
    // It must happen before the red dot is checked.
    if (group) group.IsActivate = true;
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    this.data.initAttrInfo(reply.TotalAttrInfos);
    this.data.checkReddot(type, tag);
    return reply;
  }

  // --- storing

  /** Stores an entry. `PID` is the id of the rune or piece to hand over, or the entry's `ActiveUnitID` for other kinds. */
  async doStoreIllustratedItem(
    type: Type,
    tag: Tag,
    groupId: number,
    itemId: number,
    PID: number,
  ): Promise<pb.StoreIllustratedItemRsp | undefined> {
    const entry = { ...pageOf(type, tag), IllustratedGroupID: groupId, IllustratedItemID: itemId };
    const reply = await this.ask(new pb.StoreIllustratedItemReq({ ...entry, PID }));
    if (!reply) return undefined;
    // For runes and equipment, `PID` names one individual piece, which is taken out of the local
    // inventory. Other kinds are counted rather than told apart, so their change arrives through
    // the reply's rewards, with the reward display turned off.
    if (tag === ILLUSTRATED_TAG_AUXILIARY_RUNE) services.RuneModule.subRunePropData(PID);
    else if (type === pb.ILLUSTRATED_TYPE.ILLUSTRATED_TYPE_EQUIPMENT) services.EquipmentModule.subEquipment(PID);
    else RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    // Writes the entry's new state, which the red dot check after it depends on.
    this.announceStore({ type, tag, groupId }, itemId, true, reply);
    this.data.checkReddot(type, tag);
    return reply;
  }
  /**
   * Takes an entry back out. No `PID` is needed, since the entry's place in the handbook
   * identifies it. Unlike storing, this passes the rewards to `RewardManager` for runes and
   * equipment too.
   */
  async doTakeOutIllustratedItem(type: Type, tag: Tag, groupId: number, itemId: number): Promise<pb.TakeOutIllustratedItemRsp | undefined> {
    const entry = { ...pageOf(type, tag), IllustratedGroupID: groupId, IllustratedItemID: itemId };
    const reply = await this.ask(new pb.TakeOutIllustratedItemReq(entry));
    if (!reply) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    this.announceStore({ type, tag, groupId }, itemId, false, reply);
    return reply;
  }

  /**
   * The shared end of storing and taking out. The event goes last, so that its listeners find the
   * heroes, the entry and the totals already updated.
   */
  private announceStore(
    group: GroupChange,
    itemId: number,
    isShow: boolean,
    reply: pb.StoreIllustratedItemRsp | pb.TakeOutIllustratedItemRsp,
  ): void {
    // Daemons are kept by `TeamModule`, so it gets the rewards as well.
    if (group.tag === ILLUSTRATED_TAG_AUXILIARY_DAEMON) TeamModule.Instance.updateDaemond(reply.Rewards);
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    this.data.updateItemData(group.type, group.tag, group.groupId, reply.IllustratedItemInfo);
    this.data.initAttrInfo(reply.TotalAttrInfos);
    EventManager.Instance.emit(EventEnum.ILLUSTRATED_ITEM_STORE_CHANGE, { ...group, itemId, isShow });
  }
}
