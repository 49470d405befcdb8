import { base_pb } from '#protocol/base_pb';
import type { MessageClass, Plain } from '#protocol/message';
import { midplat_pb as im } from '#protocol/midplat_pb';
import { ChatClose, ChatCMD } from '#social/chat/ChatCMD';
import { isRoomOpenTo } from '../guild/chatRoom';
import { maySpeak } from '../operator/bans';
import { runCommand } from '../operator/orders';
import type { Player } from '../Player';
import { isOperator } from '../rules/staff';
import type { Link } from '../Session';
import { asReadBy } from '../translate';
import type { ChatService } from './ChatService';

type Message = Plain<im.PIMChatMsg>;

/** The largest sizes of a message's text and of its sender's card. */
const maxBytes = { text: 600, card: 2000 };
const okHead = { Code: 0 };
const refusedHead = { Code: im.InnerServiceErrorCode.InnerServiceErrorCodeForbidden };
const toText = (bytes?: Uint8Array): string => new TextDecoder().decode(bytes);
export const toBytes = (text: string): Uint8Array => new TextEncoder().encode(text);

/** A client's connection to the chat service. */
export class ChatConnection {
  readonly rooms = new Set<string>();
  private readonly service: ChatService;
  private readonly link: Link;
  private holder: Player | undefined;

  constructor(service: ChatService, link: Link) {
    this.service = service;
    this.link = link;
  }

  receive(frame: Uint8Array): void {
    let packet: base_pb.Packet;
    let token: string | undefined;
    try {
      packet = base_pb.Packet.decode(frame);
      // The token is in the first field of every request, so the login's class can decode it.
      token = im.PIMLoginReq.decode(packet.Body).Base?.AccessToken;
    } catch {
      return;
    }
    const player = (this.holder = this.service.holderOf(token));
    if (player) this.answer(packet.Head?.Cmd, packet.Body, player);
    else this.close(ChatClose.ForGood);
  }
  /** True if this connection receives the room's messages. Membership may have ended since the room was entered. */
  receivesFrom(roomID: string): boolean {
    return this.rooms.has(roomID) && !!this.holder && isRoomOpenTo(this.holder, roomID);
  }
  deliver(message: Message): void {
    this.send(ChatCMD.PimCmdRecvMsgPacket, im.PIMRecvMsgPacket, { Head: okHead, MsgList: [this.converted(message)] });
  }
  close(code: number): void {
    this.service.connections.delete(this);
    this.link.close(code);
  }

  private answer(command: number | undefined, body: Uint8Array, player: Player): void {
    const { service, rooms } = this;
    switch (command) {
      case ChatCMD.PimCmdLoginReq:
        this.send(ChatCMD.PimCmdLoginRsp, im.PIMLoginRsp, { Head: okHead });
        break;
      case ChatCMD.PimCmdHeartbeatReq:
        for (const room of rooms) service.postDueMessages(room, player);
        this.send(ChatCMD.PimCmdHeartbeatRsp, im.PIMHeartBeatRsp, { Head: okHead });
        break;
      case ChatCMD.PimCmdReconnectReq:
        // The sender receives these messages with the rooms' histories.
        for (const message of im.PIMReConnReq.decode(body).MsgList) this.post(message, player);
        break;
      case ChatCMD.PimCmdEnterRoomReq: {
        const { RID } = im.PIMEnterRoomReq.decode(body);
        if (!isRoomOpenTo(player, RID)) {
          this.send(ChatCMD.PimCmdEnterRoomRsp, im.PIMEnterRoomRsp, { Head: refusedHead, RID });
          break;
        }
        service.postDueMessages(RID, player);
        rooms.add(RID);
        this.send(ChatCMD.PimCmdEnterRoomRsp, im.PIMEnterRoomRsp, {
          Head: okHead,
          RID,
          MsgList: service.historyOf(RID).map(this.converted, this),
        });
        break;
      }
      case ChatCMD.PimCmdLeaveRoomReq: {
        const { RID } = im.PIMLeaveRoomReq.decode(body);
        rooms.delete(RID);
        this.send(ChatCMD.PimCmdLeaveRoomRsp, im.PIMLeaveRoomRsp, { Head: okHead, RID });
        break;
      }
      case ChatCMD.PimCmdSendMsgReq: {
        const Msg = this.post(im.PIMSendMsgReq.decode(body).Msg, player);
        this.send(ChatCMD.PimCmdSendMsgRsp, im.PIMSendMsgRsp, { Head: Msg ? okHead : refusedHead, Msg });
        break;
      }
    }
  }

  /** Posts a message in the name of the token's owner, whatever sender it contains. Returns undefined if it is refused. */
  private post(message: im.PIMChatMsg | null, player: Player): Message | undefined {
    const { uid } = player;
    if (message?.FType !== im.FORWARD_TYPE.FORWARD_TYPE_ROOM || !maySpeak(player)) return undefined;
    const { Target, Content, Ext } = message;
    if (Content.length > maxBytes.text || Ext.length > maxBytes.card || !isRoomOpenTo(player, Target)) return undefined;
    const fields = { Target, Content, Ext, SrcUID: uid };
    const text = toText(Content);
    if (!text.startsWith('/') || !isOperator(player)) return this.service.post(fields, this);
    // A command isn't posted. Only the sender gets its result.
    return this.service.stamp({ ...fields, Content: toBytes(asReadBy(player, runCommand(player.server, text))) });
  }
  /** Converts a simulated player's message to the listener's script. Other messages stay the same. */
  private converted(message: Message): Message {
    const { holder } = this;
    if (!holder?.readsTraditional || holder.server.peer.players.some(({ uid }) => uid === message.SrcUID)) return message;
    const [Content, Ext] = [message.Content, message.Ext].map(bytes => toBytes(asReadBy(holder, toText(bytes))));
    return { ...message, Content, Ext };
  }
  private send<T extends object>(Cmd: number, type: MessageClass<T>, message: Plain<T>): void {
    this.link.send(base_pb.Packet.encode({ Head: { Cmd }, Body: type.encode(message).finish() }).finish());
  }
}
