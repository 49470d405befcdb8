/*
 * Leads a player from the choice of server into the game and keeps the session current. The first
 * post admits the account and lists its roles and servers; the login then enters a role and lets
 * the registered login parts fill one shared info object. The session's ticket links the steps: it
 * brings inviter and language to the login, which stores the player in it. Heartbeats do their
 * work only while that player is set.
 */
import { isTraditional } from '#framework/text/isTraditional';
import { pb } from '#protocol/pb';
import { LastLogin } from '../guild/people';
import type { Handlers } from '../Handlers';
import type { Peer } from '../Peer';
import type { Player } from '../Player';
import { Refusal } from '../refuse';
import { announcePaidOrders } from '../rules/purchases';
import { raiseTeam } from '../rules/raiseTeam';
import { groupsOf } from '../rules/staff';
import { region, servers } from '../servers';
import { inTraditional } from '../translate';
import { Invitation } from './invitations';
import { briefOf } from './player';

const { TASK_TYPE } = pb;

const listedServers = servers.map(({ id, name }) => ({
  ServerID: id,
  RegionID: region.RegionID,
  ServerIndex: id,
  ServerName: name,
  ServerStatus: pb.SERVER_STATUS.SERVER_STATUS_SMOOTH,
}));
/**
 * The id must belong to a configured server, as the assertion hides a failed search.
 */
const entryOf = (id: number) => listedServers.find(({ ServerID }) => ServerID === id)!;

function roleOf(player: Player) {
  const { Name, Avatar } = briefOf(player);
  const Level = player.progress({ TaskType: TASK_TYPE.TASK_TYPE_TEAM_LEVEL });
  return { ...entryOf(player.serverID), RegionName: region.RegionName, Name, Level, AvatarID: Avatar };
}

/** Counts the current day as a login day, even if the player has stayed in the game past midnight. */
function countDay(player: Player): void {
  const TaskType = TASK_TYPE.TASK_TYPE_LOGIN_DAY;
  // Time can pass many times in a day. The day's progress is 0 only before the first count, so the
  // later calls add nothing.
  if (!player.progress({ TaskType }, 'day')) player.did(TaskType);
}

/** Says why a login fails. Without a reason, the player would take the save for damaged and delete it. */
function reportMissing({ openID, server }: Player, missing: string): void {
  console.warn(
    `${openID} can't enter ${server.name}: its save names something that the content lacks (${missing}). The save is unchanged, and can be played again with the content that has it`,
  );
}

export default (handlers: Handlers): void => {
  // The request for a region's servers contains no language, so the language is remembered by UID. All new players share one UID: the
  // latest sets their language.
  const traditionalByUID = new Map<string, boolean>();
  // A UID with no remembered language gets the reply untranslated.
  const translatedFor = <T>(UID: string, peer: Peer, reply: T): T => (traditionalByUID.get(UID) ? inTraditional(peer, reply) : reply);

  handlers.onTimePassed(countDay);
  handlers.onPost('getWechatGameInfo', pb.GetWechatGameInfoReq, ({ OpenID, ShareRoleID, DeviceInfo, ClientLanguage }, peer) => {
    // Without an account id there is nothing to admit, so an error code is returned before
    // anything is stored.
    if (!OpenID) return pb.ERR_CODE.ERR_CODE_SERVER_AUTH;
    const own = peer.findPlayers(OpenID);
    const UID = own[0]?.uid ?? '1';
    // An empty AppLanguage also falls back to ClientLanguage.
    const readsTraditional = isTraditional(DeviceInfo?.AppLanguage || ClientLanguage);
    traditionalByUID.set(UID, readsTraditional);
    return {
      SessionKey: peer.admit(OpenID, { inviter: ShareRoleID, readsTraditional }),
      GameServerInfo: translatedFor(UID, peer, {
        // The client offers the first.
        UserServerList: own.toSorted((a, b) => b.part(LastLogin).time - a.part(LastLogin).time).map(roleOf),
        RegionList: [region],
        RecommendServerList: [entryOf(peer.recommended)],
        DefaultRecommend: entryOf(peer.recommended),
      }),
      AccountInfo: { P9UID: OpenID, UID },
      GameAddressInfo: { SrvURI: [`ws://${peer.address}/game`], CdnHost: `http://${peer.address}`, ConfigURI: '/content' },
      GameResourceInfo: { ConfigMD5: peer.content.configMD5 },
      GameDevInfo: { DevGroup: groupsOf(OpenID) },
    };
  });
  handlers.onPost('server/getGameServerList', pb.GetGameServerListReq, ({ RegionID, UID }, peer) => ({
    GameServerItemInfos: translatedFor(UID, peer, listedServers).filter(s => s.RegionID === RegionID),
  }));
  // Reports of advertising attribution are accepted, but not used.
  handlers.onPost('report/adjust', pb.ReportAdjustReq, () => ({}));

  handlers.on(pb.GameLoginReq, ({ ServerID }, { session, peer }) => {
    const { ticket } = session;
    // Read before enter gives the account its role; afterwards even a first login would find one,
    // and the inviter would be lost.
    const isNewcomer = !peer.findPlayers(ticket.openID).length;
    // A ServerID of 0 means that the client chose none.
    const player = peer.enter(ticket.openID, ServerID || peer.recommended);
    if (isNewcomer && ticket.inviter) player.part(Invitation).by = ticket.inviter;
    ticket.player = player;
    player.ticket = ticket;
    player.readsTraditional = !!ticket.readsTraditional;
    // Runs once the player holds the new ticket. Older sessions are recognised by their own
    // tickets, which still point to the same player.
    for (const other of peer.sessions) if (other.ticket.player === player && other.isOver) other.reportOtherLogin();
    const info = { ServerItemInfo: { ServerStartTime: player.server.openedAt } };
    try {
      // The order matters: elapsed time and the team's level are settled first, so that the login
      // parts describe the resulting state.
      player.catchUp();
      raiseTeam(player);
      // Each part adds its own fields to the same object, as the item handlers do with PropInfos.
      // A part that shares a field has to keep what is already there.
      for (const fill of peer.handlers.loginParts) fill(info, player, peer);
    } catch (error) {
      // Further requests of this session, such as heartbeats, would change the save.
      ticket.player = null;
      // Only refusals that name missing content are explained in the log. Every error is thrown
      // again, so the login fails in any case.
      if (error instanceof Refusal && error.missing) reportMissing(player, error.missing);
      throw error;
    }
    // The token is created last, so a login that failed above gets no SessionID.
    return { SessionID: peer.addToken(ticket), TagList: [], UserGameInfo: info };
  });
  handlers.on(pb.HeartBeatReq, (_, { session: { ticket } }) => {
    // True before a login and after a failed one. The heartbeat is still answered, but leaves the
    // save alone.
    if (!ticket.player) return {};
    // Elapsed time is applied first, so that the renewals announced next match the present moment.
    ticket.player.catchUp();
    ticket.player.activities.announceRenewals();
    announcePaidOrders(ticket.player);
    return {};
  });
};
