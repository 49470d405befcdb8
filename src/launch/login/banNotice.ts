import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';

/** The text for a banned player; null for all others. With `isRole`, only this role is banned, and the player may enter with another. */
export function banNotice(ban: pb.BanAccountInfo | null | undefined): { isRole: boolean; text: string } | null {
  const { BAN_ACC_REASON_TYPE_BANNED, BAN_ACC_REASON_TYPE_BANNED_ROLE } = pb.BAN_ACC_REASON_TYPE;
  const isRole = ban?.BanAccType === BAN_ACC_REASON_TYPE_BANNED_ROLE;
  if (!ban || !(isRole || ban.BanAccType === BAN_ACC_REASON_TYPE_BANNED)) return null;
  const end = Utility.formatTime(Number(ban.BanLoginTime) * 1000, 'YYYY年MM月DD日 HH:mm:ss');
  return { isRole, text: Formatter.formatText(isRole ? languages.common_ban_role_tips : languages.common_ban_account_tips, end) };
}
