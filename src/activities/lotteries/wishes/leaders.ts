/*
 * Provides what the leader views share: a player's card, a local time and a like button. A like
 * goes from the button to the module and comes back as an event, on which each `LeaderLike`
 * compares the request with its own entry. A press alone doesn't change the button's look; the
 * reply does.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { twoDigits } from '#framework/text/duration';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { ActivityQiXiModule } from './ActivityQiXiModule';

/**
 * Limited to the fields used here, so the player's own data fits as well as a user from a message.
 */
type Wisher = Pick<pb.BriefUserInfo, 'Name' | 'Avatar' | 'AvatarUrl' | 'RegionName' | 'ServerIndex'>;

export const serverOf = ({ RegionName, ServerIndex }: Wisher): string => RegionName + ServerIndex + languages.qixi_wish_user_server_name;

/** Month, day, hour and minute in the device's time zone, with two digits each. */
export function localTime(seconds: number): string[] {
  // `Date` expects milliseconds.
  const date = new Date(seconds * 1000);
  // `getMonth` counts from 0, hence the 1. The 7th of March at 9:05 gives 03, 07, 09, 05.
  return [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()].map(twoDigits);
}

/** A player's avatar, name and server. */
export class WisherCard extends BaseComponent {
  headIcon!: Part<CommonHeadIcon>;
  nameLabel!: Part<Label>;
  serverNameLabel!: Part<Label>;

  /** Shows a player. Null or undefined marks the place as vacant. */
  show(user: Wisher | null | undefined): void {
    // The vacant text stands in only for null or undefined, so an empty name stays empty.
    this.nameLabel.string = user?.Name ?? languages.qixi_wish_top_one_empty;
    this.serverNameLabel.string = user ? serverOf(user) : '';
    this.headIcon.setHeadIconClickEnable(false);
    // A vacant place loads no new avatar, so the icon is hidden to keep the previous player's
    // picture from showing.
    this.headIcon.headIcon.node.active = !!user;
    if (user) this.headIcon.showAvatar(user.Avatar, user.AvatarUrl, 0);
  }
}

/** A button to like a leader, once per player. Also updates after a like by another button for the same entry. */
export class LeaderLike extends BaseComponent {
  likeNode!: Part<Node>;
  likeSp!: Part<Sprite>;
  likeSps!: Part<readonly [notLiked: SpriteFrame, liked: SpriteFrame]>;
  likeLabel!: Part<Label>;
  /**
   * The caller's own object, which `onLiked` changes in place. While it is null, a press does
   * nothing.
   */
  private entry: pb.WishLotteryRankItem | null = null;

  override onLoad(): void {
    this.addButtonEvent(
      this.likeNode,
      onePress(() => this.like()),
    );
    this.addEvent(EventEnum.QIXI_LIKE_FRESH, this.onLiked);
  }
  show(entry: pb.WishLotteryRankItem): void {
    this.entry = entry;
    // False picks index 0 and true index 1, which matches the order of the tuple.
    this.likeSp.frame = this.likeSps[Number(entry.IsLiked)];
    this.likeLabel.string = String(entry.BeLikedNum);
  }

  private async like(): Promise<void> {
    // An entry that is already liked leads to a message and no request.
    if (this.entry?.IsLiked) tell(languages.qixi_wish_liked);
    else if (this.entry) await ActivityQiXiModule.Instance.requestWishLotteryLike(this.entry);
  }
  private onLiked({ LikeNum }: pb.WishLotteryLikeRsp, request: pb.WishLotteryLikeReq): void {
    const { entry } = this;
    // All three must match, because the same player may lead several rounds or days.
    if (entry?.User?.RoleID !== request.RoleID || entry.Date !== request.Date || entry.Round !== request.Round) return;
    // The total comes from the reply rather than from adding 1 to the old number, which may be out
    // of date.
    entry.BeLikedNum = LikeNum;
    entry.IsLiked = true;
    this.show(entry);
  }
}
