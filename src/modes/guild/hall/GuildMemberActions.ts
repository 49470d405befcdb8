import { nodeToScreen, screenToNode } from '#engine/input/touch';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { escapeMarkup } from '#engine/text/markup';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { askPlayer } from '#ui/helpers/askPlayer';
import { whileLoading } from '#ui/helpers/whileLoading';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { GuildMemberInfo } from '../core/GuildMemberInfo';
import { GuildModule } from '../GuildModule';
import type { GuildMemberItemView } from './memberRows';

/** Pixels from the middle of a row to the bubble, which must not cover the member's face. */
const BUBBLE_OFFSET = 56;

/** The member whose row was tapped. A copy, since the guild's records are refilled with other members. */
export type ChosenMember = Readonly<Pick<GuildMemberInfo, 'RoleID' | 'Name' | 'Title'>>;

/**
 * An officer's actions on a member, in a bubble beside the member's row. The component's own node is the backdrop, hidden while the bubble
 * is closed.
 */
export class GuildMemberActions extends BaseComponent {
  bubble!: Part<Node>;
  nameLabel!: Part<Label>;
  backdropBtn!: Part<BaseButton>;
  transferBtn!: Part<BaseButton>;
  appointBtn!: Part<BaseButton>;
  kickBtn!: Part<BaseButton>;
  private member: ChosenMember | undefined;

  override onLoad(): void {
    const views = GameViewCtrl.Instance;
    this.backdropBtn.addClick(() => this.hide());
    this.transferBtn.addClick(() => this.act(member => views.showGuildAppointView(member, true)));
    this.appointBtn.addClick(() => this.act(member => views.showGuildAppointView(member, false)));
    this.kickBtn.addClick(() => this.act(kick));
  }
  override onEnable(): void {
    // Resizing moves the row away from the bubble.
    screen.on('resize', this.hide, this);
  }
  override onDisable(): void {
    super.onDisable();
    screen.off('resize', this.hide, this);
  }
  open(row: GuildMemberItemView): void {
    const { RoleID, Name, Title } = row.Data;
    this.member = { RoleID, Name, Title };
    this.node.active = true;
    this.nameLabel.string = Name;
    this.transferBtn.node.active = this.appointBtn.node.active = GuildModule.Instance.Data.isPresident();
    const onScreen = nodeToScreen(row.node, 0, 0);
    const { x, y } = screenToNode(this.node, onScreen.x, onScreen.y);
    this.bubble.setPosition(x + BUBBLE_OFFSET, y);
  }
  private hide(): void {
    this.node.active = false;
  }
  private act(action: (member: ChosenMember) => unknown): void {
    this.hide();
    if (this.member) action(this.member);
  }
}

async function kick({ RoleID, Name }: ChosenMember): Promise<void> {
  const richContent = Formatter.formatText(languages.guild_kick_tips, escapeMarkup(Name));
  if ((await askPlayer({ richContent, clickEmptyEnabled: true })) === 'ok')
    await whileLoading(() => GuildModule.Instance.kickGuildMember(RoleID));
}
