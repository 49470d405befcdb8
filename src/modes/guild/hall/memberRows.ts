/*
 * Draws the rows of two member lists: the guild's members, and what each of them has done today.
 * Both kinds share `showMember`, which fills the face, name, title, level and online state from a
 * member record. The first kind is bound to that record directly and announces a tap on the face
 * as an event that carries the row itself. The second gets only a role ID with progress details,
 * and looks the record up in the player's own guild.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { relativeTime } from '#framework/text/utilityTexts';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_5B6C77, COLOR_349147 } from '#ui/widgets/looks/ColorConst';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { GuildMemberInfo } from '../core/GuildMemberInfo';
import { GuildModule } from '../GuildModule';

/**
 * Gives the event its payload type. The whole row is sent because the receiver needs its node to
 * place the bubble, as well as its member.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GUILD_MEMBER_SELECTED]: [row: GuildMemberItemView];
  }
}

const { GUILD_MEMBER_INFO_TYPE: InfoType, GUILD_MEMBER_INFO_STATUS: Status } = pb;

/** Shows a member, and when he was last online. */
abstract class MemberRow extends BaseComponent {
  ownBg!: Part<Node>;
  headIcon!: Part<CommonHeadIcon>;
  titleIcon!: Part<Sprite>;
  nameLabel!: Part<Label>;
  levelLabel!: Part<Label>;
  timeLabel!: Part<Label>;

  protected showMember(member: GuildMemberInfo): void {
    this.ownBg.active = member.isSelf;
    this.nameLabel.string = member.Name;
    this.levelLabel.string = Formatter.formatText(languages.guild_user_level, member.Level);
    void this.setSpriteFrame(this.titleIcon, member.getTitleResPath());
    this.headIcon.needShowTitle = true;
    this.headIcon.showWithConfig({
      avatarId: member.Avatar,
      avatarURL: member.AvatarUrl,
      avatarFrameId: member.AvatarFrameID,
      titleId: member.UserTitleID,
      level: 0,
    });
    this.timeLabel.colour = member.IsOnline ? COLOR_349147 : COLOR_5B6C77;
    // `LastLoginTime` is in seconds, while `relativeTime` is given milliseconds.
    this.timeLabel.string = member.IsOnline ? languages.common_online : relativeTime(member.LastLoginTime * 1000);
  }
}

/**
 * A row of a guild's member list. The optional parts may be absent from a layout, so each use of
 * them is guarded.
 */
export class GuildMemberItemView extends MemberRow implements ListRow<GuildMemberInfo> {
  serverLabel!: Part<Label>;
  powerLabel!: Part<Label>;
  donateLabel?: Part<Label>;
  donateBtn?: Part<BaseButton>;
  /** Marks a face that can be tapped. */
  manageMark?: Part<Node>;
  /** False in the list of another guild, whose members can't be managed. */
  enableClick = true;
  /**
   * Unset until the first `onBindItem`, and replaced at each later one. Whoever receives the row
   * should copy what he needs instead of keeping the row.
   */
  Data!: GuildMemberInfo;

  override onLoad(): void {
    // Registered once and sends the row, not a member, so after a rebind the tap refers to the
    // member now shown.
    this.headIcon.setClickCallBack(() => EventManager.Instance.emit(EventEnum.GUILD_MEMBER_SELECTED, this));
    this.donateBtn?.addClick(() =>
      GameViewCtrl.Instance.showCommonTipView({ desc: languages.guild_donate_text, clickNode: this.donateBtn?.node }),
    );
  }
  onBindItem(_index: number, member: GuildMemberInfo): void {
    this.Data = member;
    this.showMember(member);
    const viewer = GuildModule.Instance.Data;
    // All four conditions must hold: the list allows taps, the row isn't the player's own, he may
    // manage members, and his title ranks above this member's. An officer therefore can't act on
    // somebody of his own rank.
    const mayManage = this.enableClick && !member.isSelf && viewer.hasManagePermission() && viewer.isPermissionHigherThan(member.Title);
    this.headIcon.setHeadIconClickEnable(mayManage);
    if (this.manageMark) this.manageMark.active = mayManage;
    // Hidden for another guild, and for an offline member whose last login lies in the future by
    // the game's clock. At game time 1,600 a login at 1,000 is shown, while one at 2,000 is not.
    this.timeLabel.node.active = this.enableClick && (member.IsOnline || member.LastLoginTime <= GameTime.getGameTime());
    this.serverLabel.string = member.ServerName;
    this.powerLabel.string = String(member.Power);
    if (this.donateLabel) this.donateLabel.string = `${member.TodayDonate}/${member.HistoryDonate}`;
  }
}

/**
 * The unlocked status has no entry, because `showDetail` shows the progress instead of a text
 * then. The key type admits undefined so that a missing detail can be looked up too.
 */
const statusTexts = new Map<number | undefined, string>([
  [Status.GUILD_MEMBER_INFO_STATUS_LOCK, 'guild_member_info_status_lock'],
  [Status.GUILD_MEMBER_INFO_STATUS_UNABLE, 'guild_member_info_status_unable'],
]);

/**
 * Shows either the progress or the status, never both. An unlocked detail with a progress of 3, 5
 * and 9 reads "3/5", as only the first two values are used. A missing detail hides the progress
 * and leaves the status blank.
 */
function showDetail(detail: pb.GuildMemberDetail | undefined, progress: Label, status: Label): void {
  const takesPart = detail?.InfoStatus === Status.GUILD_MEMBER_INFO_STATUS_UNLOCK;
  const key = statusTexts.get(detail?.InfoStatus);
  progress.node.active = takesPart;
  progress.string = detail?.Progress.slice(0, 2).join('/') ?? '';
  status.node.active = !takesPart;
  status.string = key ? languages[key] : '';
}

/** The progress of a member today, in the daily tasks and against the boss. */
export class GuildHallMemberGridViewCell extends MemberRow implements ListRow<pb.GuildMemberProgress> {
  taskProgress!: Part<Label>;
  taskStatus!: Part<Label>;
  bossProgress!: Part<Label>;
  bossStatus!: Part<Label>;

  onBindItem(_index: number, { RoleID, MemberDetailInfo }: pb.GuildMemberProgress): void {
    const member = GuildModule.Instance.Data.getMemberInfoByID(RoleID);
    // The member may have joined after the guild was last fetched.
    this.headIcon.node.active = this.levelLabel.node.active = this.timeLabel.node.active = !!member;
    // Without a record the name and the mark of the player's own row are reset, so nothing of
    // these remains from a member bound to this row before.
    if (member) this.showMember(member);
    else {
      this.nameLabel.string = '';
      this.ownBg.active = false;
    }
    this.headIcon.setHeadIconClickEnable(false);
    // If several details have the same type, the last one counts. With none, `showDetail` receives
    // undefined.
    const detailOf = (type: pb.GUILD_MEMBER_INFO_TYPE) => MemberDetailInfo.findLast(detail => detail.InfoType === type);
    showDetail(detailOf(InfoType.GUILD_MEMBER_INFO_TYPE_DAILY_TASK), this.taskProgress, this.taskStatus);
    showDetail(detailOf(InfoType.GUILD_MEMBER_INFO_TYPE_BOSS), this.bossProgress, this.bossStatus);
  }
}
