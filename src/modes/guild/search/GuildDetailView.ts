/*
 * Shows another guild's terms and members and lets the player join it or apply. onShow keeps the
 * guild and derives the button's look from it; join checks the same guild again at the press.
 * obstacleOf decides whether joining is possible, while captionOf only words the button. The view
 * closes on the GUILD_JOIN event, or after an application has been accepted as pending and
 * announced to the rest of the program.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { GuildInfo } from '../core/GuildInfo';
import type { GuildMemberInfo } from '../core/GuildMemberInfo';
import { GuildModule } from '../GuildModule';
import type { GuildSummary } from '../hall/GuildSummary';
import { showTerms } from './GuildItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildDetailView: GuildDetailView;
  }
}
/**
 * Declares the arguments of the event, so that the emit in join is checked for a guild ID and a
 * status.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GUILD_LIST_DATA_CHANGED]: [guildID: string, status: pb.GUILD_APPLY_STATUS];
  }
}

const { GUILD_JOIN_TYPE: Join } = pb;

/** The reason why the player can't join, if there is one. */
function obstacleOf(guild: GuildInfo): string | undefined {
  // The order sets which reason is told when several apply: a full guild that the player has
  // already applied to reports the application. undefined means that nothing stands in the way.
  if (guild.isApplied) return languages.guild_join_already_apply_tip;
  if (guild.isFull) return languages.guild_join_full_tip;
  return guild.areTermsMet ? undefined : languages.guild_join_not_meet_condition_tip;
}
/**
 * A guild that takes applications keeps the apply caption even when it is full; the full caption
 * is for the other ways of joining. The button is grey in both cases, because obstacleOf looks at
 * isFull regardless of the way.
 */
function captionOf(guild: GuildInfo): string {
  if (guild.isApplied) return languages.guild_join_already_apply;
  if (guild.JoinType === Join.GUILD_JOIN_TYPE_APPLY) return languages.guild_join_apply;
  return guild.isFull ? languages.guild_join_member_reach_max : GuildModule.Instance.getJoinSwitchDesc(Join.GUILD_JOIN_TYPE_FREE);
}

/** Another guild with its members, and the button to join it. */
export class GuildDetailView extends BaseUIComponent {
  summary!: Part<GuildSummary>;
  requireLevelText!: Part<Label>;
  requirePowerText!: Part<Label>;
  memberListView!: Part<CommonListView<GuildMemberInfo>>;
  joinCloseNode!: Part<Node>;
  joinBtn!: Part<BaseButton>;
  joinBtnText!: Part<Label>;
  joinBtnSprite!: Part<Sprite>;
  joinWithApplySprite!: Part<SpriteFrame>;
  private guild!: GuildInfo;

  override onLoad(): void {
    this.joinBtn.addClick(onePress(() => this.join()));
    // The search view below this one opens the guild on the same event.
    this.addEvent(EventEnum.GUILD_JOIN, this.close);
  }
  override onShow(guild: GuildInfo): void {
    this.guild = guild;
    this.summary.show(guild);
    showTerms(guild, this.requireLevelText, this.requirePowerText);
    this.memberListView.setDataSource(guild.Members);

    // A closed guild shows a note in place of the button, so the caption and the grey look set
    // below are not seen then.
    const isClosed = guild.JoinType === Join.GUILD_JOIN_TYPE_CLOSE;
    this.joinCloseNode.active = isClosed;
    this.joinBtn.node.active = !isClosed;
    this.joinBtnText.string = captionOf(guild);
    if (guild.JoinType === Join.GUILD_JOIN_TYPE_APPLY && !guild.isApplied) this.joinBtnSprite.frame = this.joinWithApplySprite;
    // A tap on the grey button tells the reason.
    setNodeGray(this.joinBtn.node, !!obstacleOf(guild));
  }

  private async join(): Promise<void> {
    // Worked out again at the press, because the guild's state may have changed since onShow set
    // the look.
    const obstacle = obstacleOf(this.guild);
    if (obstacle) return tell(obstacle);
    const [result] = await GuildModule.Instance.joinGuild(this.guild.GuildID);
    // Only a pending application goes on from here. Other results neither announce a status nor
    // close the view at this point.
    if (result !== pb.GUILD_APPLY_RESULT.GUILD_APPLY_RESULT_APPLYING) return;
    // Sent before the check of isValid, so listeners learn of the application even if this view
    // was closed during the wait.
    EventManager.Instance.emit(EventEnum.GUILD_LIST_DATA_CHANGED, this.guild.GuildID, pb.GUILD_APPLY_STATUS.GUILD_APPLY_STATUS_APPLIED);
    if (this.isValid) this.close();
  }
}
