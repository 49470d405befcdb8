/*
 * Fills one row of the application list and sends the officer's answer for it. `onBindItem` stores
 * the application in `Data`, and `answer` reads it from there when a button is pressed. After a
 * successful answer the row doesn't touch the list itself but emits `GUILD_APPLY_CHANGED`, on
 * which the managing view redraws it.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { GuildApplyData } from '../core/GuildApplyData';
import { GuildModule } from '../GuildModule';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * Carries no arguments; listeners read the current applications from `GuildModule`.
     */
    [EventEnum.GUILD_APPLY_CHANGED]: [];
  }
}

/** An application, with buttons to accept and refuse it. */
export class GuildApplyItemView extends BaseComponent implements ListRow<GuildApplyData> {
  headIcon!: Part<CommonHeadIcon>;
  nameLabel!: Part<Label>;
  serverLabel!: Part<Label>;
  levelLabel!: Part<Label>;
  powerLabel!: Part<Label>;
  agreeBtn!: Part<BaseButton>;
  refuseBtn!: Part<BaseButton>;
  redDot!: Part<RedDotItemView>;
  Data!: GuildApplyData;

  override onLoad(): void {
    // Both buttons go through this one wrapped function rather than one each, because accepting
    // and refusing are two answers to the same application.
    const answer = onePress((result: pb.GUILD_APPLY_RESULT) => this.answer(result));
    this.agreeBtn.addClick(() => answer(pb.GUILD_APPLY_RESULT.GUILD_APPLY_RESULT_OK));
    this.refuseBtn.addClick(() => answer(pb.GUILD_APPLY_RESULT.GUILD_APPLY_RESULT_REFUSE));
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD_APPLY, this.redDot);
  }
  onBindItem(_index: number, application: GuildApplyData): void {
    const { UserData: user, TeamLevel, Power } = application;
    // Must be kept up to date with the labels, as the buttons act on this application and not on
    // what is displayed.
    this.Data = application;
    this.headIcon.needShowTitle = true;
    this.headIcon.showWithUserData(user);
    this.headIcon.setHeadIconClickEnable(false);
    this.nameLabel.string = user.Name;
    this.serverLabel.string = user.ServerName;
    this.levelLabel.string = Formatter.formatText(languages.guild_user_level, TeamLevel);
    this.powerLabel.string = String(Power);
  }
  private async answer(result: pb.GUILD_APPLY_RESULT): Promise<void> {
    const guild = GuildModule.Instance;
    // If the approval fails, no event goes out and the list stays as it is.
    if (await guild.approveGuildApply(this.Data.RoleID, guild.Data.GuildID ?? '', result))
      EventManager.Instance.emit(EventEnum.GUILD_APPLY_CHANGED);
  }
}
