import type { pb } from '#protocol/pb';

const CHECKS: readonly (readonly [hasField: (info: pb.GetWechatGameInfoRsp) => unknown, error: string])[] = [
  [info => info.SessionKey, 'Invalid SessionKey'],
  // The server lists inside may be empty, as for a new account.
  [info => info.GameServerInfo, 'Invalid Game Server Info'],
  [({ AccountInfo: account }) => account?.P9UID && account.UID, 'Invalid Account Info'],
  [({ GameAddressInfo: address }) => address?.SrvURI.length && address.CdnHost && address.ConfigURI, 'Invalid Address Info'],
  [info => info.GameResourceInfo?.ConfigMD5, 'Invalid Resource Info'],
];

/** Checks the account service's reply. Returns an error for the first missing part, or "" if the game can start. */
export function checkGameInfo(info: pb.GetWechatGameInfoRsp | null): string {
  if (!info) return 'Invalid Rsp';
  if (info.Head?.Code) return `Code : ${info.Head.Code}`;
  return CHECKS.find(([hasField]) => !hasField(info))?.[1] ?? '';
}
