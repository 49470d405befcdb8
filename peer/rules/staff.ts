import { pb } from '#protocol/pb';

const { DEV_GROUP_DEVELOPER, DEV_GROUP_GS } = pb.DEV_GROUP;

/** Returns an account's groups. Accounts named "gm", "gm-2" and so on belong to developers, who are also operators. */
export const groupsOf = (openID: string): pb.DEV_GROUP[] => (/^gm(-|$)/.test(openID) ? [DEV_GROUP_DEVELOPER, DEV_GROUP_GS] : []);

export const isDeveloper = ({ openID }: { openID: string }): boolean => groupsOf(openID).includes(DEV_GROUP_DEVELOPER);
/** True if the account can enter commands in the chat and see other players' payments. */
export const isOperator = ({ openID }: { openID: string }): boolean => groupsOf(openID).includes(DEV_GROUP_GS);
