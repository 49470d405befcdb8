import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { Profile, start } from './player';

const region = { RegionID: 1, RegionName: '晨曦大陆' };
const servers = ['初升之地', '林歌镇', '铁炉堡', '霜语港'].map((ServerName, i) => ({
  ServerID: i + 1,
  RegionID: region.RegionID,
  ServerIndex: i + 1,
  ServerName,
  ServerStatus: pb.SERVER_STATUS.SERVER_STATUS_SMOOTH,
}));
const day = 86_400_000;
const role = (player: Player) => ({
  Name: player.part(Profile).name,
  Level: start.TeamInfo?.Level,
  AvatarID: start.TeamInfo?.LeaderUnitID,
});

export default (handlers: Handlers): void => {
  handlers.onPost('getWechatGameInfo', pb.GetWechatGameInfoReq, ({ OpenID }, peer) => {
    if (!OpenID) return pb.ERR_CODE.ERR_CODE_SERVER_AUTH;
    const own = peer.findPlayers(OpenID);
    return {
      SessionKey: peer.admit(OpenID),
      GameServerInfo: {
        UserServerList: own.map(p => ({ ...servers[p.serverID - 1], RegionName: region.RegionName, ...role(p) })),
        RegionList: [region],
        RecommendServerList: [servers[0]],
        DefaultRecommend: servers[0],
      },
      AccountInfo: { P9UID: OpenID, UID: own[0]?.uid ?? '1' },
      GameAddressInfo: { SrvURI: [`ws://${peer.address}/game`], CdnHost: `http://${peer.address}`, ConfigURI: '/content' },
      GameResourceInfo: { ConfigMD5: peer.content.configMD5 },
      GameDevInfo: {},
    };
  });
  handlers.onPost('server/getGameServerList', pb.GetGameServerListReq, ({ RegionID }) => ({
    GameServerItemInfos: servers.filter(s => s.RegionID === RegionID),
  }));

  handlers.on(pb.GameLoginReq, ({ ServerID }, { session, peer }) => {
    const { ticket } = session;
    const player = peer.enter(ticket.openID, ServerID || 1);
    ticket.player = player;
    // A player is in the game once.
    for (const other of peer.sessions)
      if (other.ticket !== ticket && other.ticket.player === player)
        other.push(pb.BroadcastSrvCloseConnect, { DisconnectReason: pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_OTHER_LOGIN });
    const info = { ServerItemInfo: { ServerStartTime: Math.floor((peer.now() - 3 * day) / 1000) } };
    for (const fill of peer.handlers.loginParts) fill(info, player, peer);
    return { SessionID: peer.addToken(ticket), TagList: [], UserGameInfo: info };
  });
};
