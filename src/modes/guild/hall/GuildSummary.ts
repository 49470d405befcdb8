/*
 * Fills the head of a guild's card from a guild record: logo, name, ID, level, member count,
 * notice and experience. `show` overwrites every widget, so the same card can be given one guild
 * after another. Only the experience needed comes from elsewhere, namely the level's config row.
 */
import type { Part } from '#engine/parts';
import { joinLines } from '#engine/text/lines';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { BaseButton } from '#ui/views/BaseButton';
import { COLOR_5B6C77, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { GuildInfo } from '../core/GuildInfo';
import { GuildModule } from '../GuildModule';
import type { GuildLogoItemView } from '../logo/GuildLogoItemView';

/** More lines than these would push the page's buttons off the screen. */
const MAX_NOTICE_LINES = 5;
/**
 * A notice with four line breaks has five lines and stays as it is. One more break makes six, and
 * the text goes through `joinLines`.
 */
const noticeOf = ({ GuildNotice }: GuildInfo): string =>
  GuildNotice.split('\n').length > MAX_NOTICE_LINES ? joinLines(GuildNotice) : GuildNotice;

/** The head of a guild's card, for the player's own guild or another. */
export class GuildSummary extends BaseComponent {
  logoItemView!: Part<GuildLogoItemView>;
  guildName!: Part<Label>;
  guildIDText!: Part<Label>;
  guildLevelText!: Part<Label>;
  memberCountText!: Part<Label>;
  guildNoticeText!: Part<Label>;
  progress!: Part<ProgressBar>;
  progressText!: Part<Label>;
  maxLbl!: Part<Label>;
  copyBtn!: Part<BaseButton>;

  override onLoad(): void {
    // Copies what the label shows at the time of the tap, so the ID is that of the guild last
    // passed to `show`.
    this.copyBtn.addClick(() => PlatformUtility.copyTxt(this.guildIDText.string));
  }
  show(guild: GuildInfo): void {
    this.logoItemView.change(guild.StyleResID, guild.EmblemResID);
    this.guildName.string = guild.GuildName;
    this.guildIDText.string = guild.GuildID;
    this.guildLevelText.string = String(guild.GuildLevel);
    this.memberCountText.string = `${guild.MemberCount}/${guild.memberLimit}`;
    this.guildNoticeText.string = noticeOf(guild) || languages.guild_notice_default;
    // Chosen by the guild's own notice, not by the label's text, which is never blank when the
    // default text stands in. The default thus gets the other colour.
    this.guildNoticeText.colour = guild.GuildNotice ? WHITE_COLOR : COLOR_5B6C77;

    // A level without a config row counts as needing 0.
    const needed = GuildModule.Instance.getGuildLevelConfig(guild.GuildLevel)?.NeedExp ?? 0;
    // With full experience the bar is whole whatever the numbers say, and the label for the
    // maximum replaces a text such as "300/1200".
    this.progress.progress = guild.ExpFull ? 1 : fraction(guild.Exp, needed, 1);
    this.progressText.string = `${guild.Exp}/${needed}`;
    this.progressText.node.active = !guild.ExpFull;
    this.maxLbl.node.active = guild.ExpFull;
  }
}
