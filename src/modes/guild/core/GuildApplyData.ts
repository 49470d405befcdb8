/*
 * Turns a join application from the server into the client's own record.
 */
import { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';

/** Somebody who asks to join the player's guild. */
export class GuildApplyData {
  RoleID = '';
  readonly UserData = new UserData();
  TeamLevel = 0;
  Power = 0;
  ApplyResult: pb.GUILD_APPLY_RESULT = pb.GUILD_APPLY_RESULT.GUILD_APPLY_RESULT_INIT;
  /** Unix seconds. */
  ApplyTime = 0;

  init(application: pb.GuildRichApplyInfo | null | undefined): this {
    if (!application) return this;
    // UserInfo and Result are taken out because they need their own handling: UserData is filled
    // in place, and Result is stored under another name. The rest is copied by equal names.
    const { UserInfo, Result, ...sameFields } = application;
    Object.assign(this, sameFields);
    this.UserData.init(UserInfo);
    this.ApplyResult = Result;
    return this;
  }
}
