import type { pb } from '#protocol/pb';

const CHECKS: readonly (readonly [isThere: (info: pb.GetWechatGameInfoRsp) => unknown, error: string])[] = [
  [info => info.SessionKey, 'Invalid SessionKey'],
  // A new account has no servers of its own.
  [info => info.GameServerInfo, 'Invalid Game Server Info'],
  [({ AccountInfo: account }) => account?.P9UID && account.UID, 'Invalid Account Info'],
  [({ GameAddressInfo: address }) => address?.SrvURI.length && address.CdnHost && address.ConfigURI, 'Invalid Address Info'],
  [info => info.GameResourceInfo?.ConfigMD5, 'Invalid Resource Info'],
];

/** Names the first thing that the account service's answer lacks; "" when the game can start with it. */
export function checkGameInfo(info: pb.GetWechatGameInfoRsp | null): string {
  if (!info) return 'Invalid Rsp';
  if (info.Head?.Code) return `Code : ${info.Head.Code}`;
  return CHECKS.find(([isThere]) => !isThere(info))?.[1] ?? '';
}
