/*
 * Fills a row of the guild search and opens the guild's details on a press. The row keeps only the
 * guild's ID; showDetail asks GuildModule for the guild with that ID and passes the answer on.
 * showTerms is also used by the detail view, so both word the terms in the same way.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { GuildInfo } from '../core/GuildInfo';
import { GuildModule } from '../GuildModule';
import type { GuildLogoItemView } from '../logo/GuildLogoItemView';

/** Writes the terms on which a guild takes new members, in two lines. */
export function showTerms(guild: GuildInfo, level: Label, power: Label): void {
  level.string = Formatter.formatText(languages.guild_required_level, guild.getRequireLevelText());
  power.string = Formatter.formatText(languages.guild_required_power, guild.getRequirePowerText());
}

/** A guild in the list of the search. */
export class GuildItemView extends BaseComponent implements ListRow<GuildInfo> {
  logoItemView!: Part<GuildLogoItemView>;
  guildName!: Part<Label>;
  guildLevelText!: Part<Label>;
  memberCountText!: Part<Label>;
  requireLevelText!: Part<Label>;
  requirePowerText!: Part<Label>;
  applyNode!: Part<Node>;
  viewBtn!: Part<BaseButton>;
  private guildID = '';

  override onLoad(): void {
    this.viewBtn.addClick(onePress(() => this.showDetail()));
  }
  onBindItem(_index: number, guild: GuildInfo): void {
    // Has to be set at each bind, or a row that is used again would open its former guild.
    this.guildID = guild.GuildID;
    this.logoItemView.change(guild.StyleResID, guild.EmblemResID);
    this.guildName.string = guild.GuildName;
    this.guildLevelText.string = String(guild.GuildLevel);
    this.memberCountText.string = `${guild.MemberCount}/${guild.memberLimit}`;
    showTerms(guild, this.requireLevelText, this.requirePowerText);
    this.applyNode.active = guild.isApplied;
  }
  private async showDetail(): Promise<void> {
    // The ID is read before the wait, so binding the row to another guild meanwhile doesn't change
    // which one opens.
    const guild = await GuildModule.Instance.getGuildInfoByID(this.guildID);
    // Nothing opens if no guild was found or if the row has gone during the wait.
    if (guild && this.isValid) await GameViewCtrl.Instance.showGuildDetailView(guild);
  }
}
