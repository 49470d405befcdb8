/*
 * Tells a client how to reach the chat and shows it the profile of another user. The chat token
 * comes from the peer's chat service, while profiles are looked up on the server named in the
 * request.
 */
import { pb } from '#protocol/pb';
import { CHAT_PATH } from '../chat/ChatService';
import { withClan } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import { refuse } from '../refuse';
import { isOperator } from '../rules/staff';
import { briefOf } from './player';
import { paymentInfoOf } from './purchases';

export default (handlers: Handlers): void => {
  handlers.on(pb.GetIMInfoReq, (_, { player, peer }) => ({
    ChatInfo: { ChatURI: `ws://${peer.address}${CHAT_PATH}`, Token: peer.chat.admit(player) },
  }));

  handlers.on(pb.GetChatUserInfoReq, ({ UID, ServerID }, { player, peer }) => {
    const { players, simulatedPlayers } = peer.server(ServerID);
    const other = players.find(({ uid }) => uid === UID);
    const simulated = simulatedPlayers.find(({ brief }) => brief.UID === UID);
    // Real players come first, then simulated ones; an unknown UID is refused.
    const BriefUserInfo = other
      ? briefOf(other)
      : withClan(peer.server(ServerID), simulated?.brief ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND));
    return { RichUserInfo: { BriefUserInfo, UserPaymentInfo: other && isOperator(player) ? paymentInfoOf(other) : undefined } };
  });
};
