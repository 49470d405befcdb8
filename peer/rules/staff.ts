import { pb } from '#protocol/pb';

const { DEV_GROUP_DEVELOPER, DEV_GROUP_GS } = pb.DEV_GROUP;

/** The account service's groups. Whoever logs in as "gm", "gm-2" and so on is a developer and an operator. */
export const groupsOf = (openID: string): pb.DEV_GROUP[] => (/^gm(-|$)/.test(openID) ? [DEV_GROUP_DEVELOPER, DEV_GROUP_GS] : []);

export const isDeveloper = ({ openID }: { openID: string }): boolean => groupsOf(openID).includes(DEV_GROUP_DEVELOPER);
/** True for who may give orders in the chat, and see what other players have paid. */
export const isOperator = ({ openID }: { openID: string }): boolean => groupsOf(openID).includes(DEV_GROUP_GS);
