/*
 * Changes a member's title through a pop-up that offers one or two choices. Opening the view puts
 * the titles on offer into the prepared items and keeps the pending choice, with the member's role
 * ID and a callback, in a single object. A tapped item reports to the view, which stores its title
 * and moves the tick. OK takes the object out of the view, closes the view and then waits for the
 * guild module's answer.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { escapeMarkup } from '#engine/text/markup';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GuildModule } from '../GuildModule';
import type { ChosenMember } from './GuildMemberActions';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildAppointView: GuildAppointView;
  }
}

const { GUILD_MEM_TITLE: Title } = pb;

/** One title to choose. */
export class GuildAppointItemView extends BaseComponent {
  titleIcon!: Part<Sprite>;
  titleLabel!: Part<Label>;
  tick!: Part<Node>;
  fullMark!: Part<Node>;
  button!: Part<BaseButton>;
  Title: pb.GUILD_MEM_TITLE = Title.GUILD_MEM_TITLE_INIT;
  private isFull = false;
  private parentView: GuildAppointView | undefined;

  override onLoad(): void {
    // Does nothing until `setData` has set the parent, since the handler is registered once but
    // reads the field at each tap.
    this.button.addClick(() => this.parentView?.onItemChecked(this));
  }
  setData(title: pb.GUILD_MEM_TITLE, member: ChosenMember, parentView: GuildAppointView): void {
    const guild = GuildModule.Instance;
    this.Title = title;
    this.parentView = parentView;
    // Only the vice president's title can be full. A member who already holds it takes no further
    // place, so his own item stays normal even when the limit is reached.
    this.isFull = title === Title.GUILD_MEM_TITLE_VICE_PRESIDENT && member.Title !== title && guild.Data.isVicePresidentReachMax();
    this.fullMark.active = this.isFull;
    this.titleLabel.string = guild.Data.getMemberTitleText(title);
    void this.setSpriteFrame(this.titleIcon, guild.getTitleIconPath(title));
    setNodeGray(this.node, this.isFull);
    // Must come after `isFull` is set, because `setChecked` reads it. The president's title is
    // offered only for a transfer, where it is the sole choice, so it is ticked although the
    // member doesn't hold it yet.
    this.setChecked(title === member.Title || title === Title.GUILD_MEM_TITLE_PRESIDENT);
  }
  setChecked(isChecked: boolean): void {
    this.tick.active = isChecked && !this.isFull;
    // The ticked item can't be pressed again, so a choice can be moved to another item but not
    // cleared. A full item can be neither ticked nor pressed.
    this.button.interactable = !isChecked && !this.isFull;
  }
}

/** Gives a member another title, or makes him president. Nothing is sent until the player presses the OK button. */
export class GuildAppointView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  descText!: Part<RichText>;
  /** The titles to choose from. Unused items are hidden. */
  items!: Part<readonly GuildAppointItemView[]>;
  okBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;
  /** The current choice; null once it has been sent. */
  private appointment: { roleID: string; title: pb.GUILD_MEM_TITLE; onAppointed?(): void } | null = null;

  override onLoad(): void {
    this.okBtn.addClick(() => this.send());
    this.cancelBtn.addClick(() => this.close());
  }
  override onShow(member: ChosenMember, isTransfer: boolean, onAppointed?: () => void): void {
    const offered = isTransfer ? [Title.GUILD_MEM_TITLE_PRESIDENT] : [Title.GUILD_MEM_TITLE_VICE_PRESIDENT, Title.GUILD_MEM_TITLE_MEMBER];
    // The stored title matches the item that `setData` ticks below, so the choice and the tick
    // agree before the first tap.
    this.appointment = { roleID: member.RoleID, title: isTransfer ? Title.GUILD_MEM_TITLE_PRESIDENT : member.Title, onAppointed };
    this.titleLabel.string = isTransfer ? languages.guild_transger : languages.guild_appoint;
    this.descText.string = Formatter.formatText(languages.guild_appoint_desc, escapeMarkup(member.Name));
    for (const [i, item] of this.items.entries()) {
      item.node.active = i < offered.length;
      if (item.node.active) item.setData(offered[i], member, this);
    }
  }
  override onClose(): void {
    this.appointment = null;
  }
  onItemChecked(checked: GuildAppointItemView): void {
    if (this.appointment) this.appointment.title = checked.Title;
    // Hidden items are updated too. That has no lasting effect, as `setData` sets them again
    // before they are next shown.
    for (const item of this.items) item.setChecked(item === checked);
  }

  private async send(): Promise<void> {
    const { appointment } = this;
    // Taken out before `close`, because `onClose` clears the field as well. The local copy
    // outlives the view during the wait, and a second press finds null and sends nothing.
    this.appointment = null;
    this.close();
    // A refused appointment ends here, with neither the success message nor the callback.
    if (!appointment || !(await GuildModule.Instance.appointMember(appointment.roleID, appointment.title))) return;
    tell(languages.guild_appoint_success);
    appointment.onAppointed?.();
  }
}
