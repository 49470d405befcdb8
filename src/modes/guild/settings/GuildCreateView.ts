/*
 * Founds a guild from the settings form, after checking gems, VIP level, name and blocked words in
 * that order. The form only collects the values; `create` reads them and sends the request.
 * Success isn't handled there: the view closes when the `GUILD_JOIN` event arrives, so after a
 * failed request it stays open with the entries intact.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { whileLoading } from '#ui/helpers/whileLoading';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GuildModule } from '../GuildModule';
import type { GuildSettingsForm } from './GuildSettingsForm';
import { blockedWordsIn } from './textDialogs';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildCreateView: GuildCreateView;
  }
}

const vipDemand = (): string => Formatter.formatText(languages.guild_required_vip_level_tips, GuildModule.Instance.RequireVipLevel);

/** Founds a guild, for gems. */
export class GuildCreateView extends BaseUIComponent {
  form!: Part<GuildSettingsForm>;
  tipsText!: Part<Label>;
  propCountText!: Part<Label>;
  createBtn!: Part<BaseButton>;

  override onLoad(): void {
    this.createBtn.addClick(onePress(() => this.create()));
    // The search view below this one opens the guild on the same event.
    this.addEvent(EventEnum.GUILD_JOIN, this.close);
  }
  override onShow(): void {
    const { RequireVipLevel, CreateGuildCostCount } = GuildModule.Instance;
    // Null makes the form start empty and edit the name locally, without sending it.
    this.form.show(null);
    this.tipsText.string = vipDemand();
    // A required level of 0 means there is no demand, so the hint is hidden.
    this.tipsText.node.active = RequireVipLevel > 0;
    this.propCountText.string = String(CreateGuildCostCount);
  }

  private async create(): Promise<void> {
    const guild = GuildModule.Instance;
    const { name, settings } = this.form;
    if (!PropModule.Instance.isEnough(pb.PROP_ID.PROP_ID_GEM, guild.CreateGuildCostCount)) return;
    if (services.VipModule.Data.getVipLevel() < guild.RequireVipLevel) return tell(vipDemand());
    if (!name) return tell(languages.guild_name_empty_tips);
    // The name is checked before the notice, and the notice only if the name raised no objection,
    // so the player sees one message at a time.
    const objection =
      blockedWordsIn(name, languages.blocked_guild_name_words) ??
      blockedWordsIn(settings.guildNotice, languages.blocked_guild_notice_words);
    if (objection) return tell(objection);
    await whileLoading(() => guild.createGuild({ ...settings, guildName: name }));
  }
}
