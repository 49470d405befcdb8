import { base_pb } from '#protocol/base_pb';
import type { MessageClass, Plain } from '#protocol/message';
import { midplat_pb as im } from '#protocol/midplat_pb';
import { ChatClose, ChatCMD } from '#social/chat/ChatCMD';
import { isRoomOpenTo } from '../guild/chatRoom';
import { maySpeak } from '../operator/bans';
import { obey } from '../operator/orders';
import type { Player } from '../Player';
import { isOperator } from '../rules/staff';
import type { Link } from '../Session';
import { asReadBy } from '../translate';
import type { ChatService } from './ChatService';

type Message = Plain<im.PIMChatMsg>;

/** The most bytes of a message's text and of its card. */
const longest = { text: 600, card: 2000 };
const fine = { Code: 0 };
const refused = { Code: im.InnerServiceErrorCode.InnerServiceErrorCodeForbidden };
const toText = (bytes?: Uint8Array): string => new TextDecoder().decode(bytes);
export const toBytes = (text: string): Uint8Array => new TextEncoder().encode(text);

/** One socket of the chat service. */
export class ChatLine {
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
      // Every request begins with the same field as the login, which holds the token.
      token = im.PIMLoginReq.decode(packet.Body).Base?.AccessToken;
    } catch {
      return;
    }
    const player = (this.holder = this.service.holderOf(token));
    if (player) this.answer(packet.Head?.Cmd, packet.Body, player);
    else this.close(ChatClose.ForGood);
  }
  /** True if messages of the room reach this line. A room that was entered may have closed to its listener since. */
  hears(roomID: string): boolean {
    return this.rooms.has(roomID) && !!this.holder && isRoomOpenTo(this.holder, roomID);
  }
  deliver(message: Message): void {
    this.send(ChatCMD.PimCmdRecvMsgPacket, im.PIMRecvMsgPacket, { Head: fine, MsgList: [this.worded(message)] });
  }
  close(code: number): void {
    this.service.lines.delete(this);
    this.link.close(code);
  }

  private answer(command: number | undefined, body: Uint8Array, player: Player): void {
    const { service, rooms } = this;
    switch (command) {
      case ChatCMD.PimCmdLoginReq:
        this.send(ChatCMD.PimCmdLoginRsp, im.PIMLoginRsp, { Head: fine });
        break;
      case ChatCMD.PimCmdHeartbeatReq:
        for (const room of rooms) service.enliven(room, player);
        this.send(ChatCMD.PimCmdHeartbeatRsp, im.PIMHeartBeatRsp, { Head: fine });
        break;
      case ChatCMD.PimCmdReconnectReq:
        // The sender gets these messages back with the rooms' histories, in their order.
        for (const message of im.PIMReConnReq.decode(body).MsgList) this.post(message, player);
        break;
      case ChatCMD.PimCmdEnterRoomReq: {
        const { RID } = im.PIMEnterRoomReq.decode(body);
        if (!isRoomOpenTo(player, RID)) {
          this.send(ChatCMD.PimCmdEnterRoomRsp, im.PIMEnterRoomRsp, { Head: refused, RID });
          break;
        }
        service.enliven(RID, player);
        rooms.add(RID);
        this.send(ChatCMD.PimCmdEnterRoomRsp, im.PIMEnterRoomRsp, {
          Head: fine,
          RID,
          MsgList: service.historyOf(RID).map(this.worded, this),
        });
        break;
      }
      case ChatCMD.PimCmdLeaveRoomReq: {
        const { RID } = im.PIMLeaveRoomReq.decode(body);
        rooms.delete(RID);
        this.send(ChatCMD.PimCmdLeaveRoomRsp, im.PIMLeaveRoomRsp, { Head: fine, RID });
        break;
      }
      case ChatCMD.PimCmdSendMsgReq: {
        const Msg = this.post(im.PIMSendMsgReq.decode(body).Msg, player);
        this.send(ChatCMD.PimCmdSendMsgRsp, im.PIMSendMsgRsp, { Head: Msg ? fine : refused, Msg });
        break;
      }
    }
  }

  /** Posts a message under the name of the token's holder, whatever sender it names. Undefined if it is refused. */
  private post(message: im.PIMChatMsg | null, player: Player): Message | undefined {
    const { uid } = player;
    if (message?.FType !== im.FORWARD_TYPE.FORWARD_TYPE_ROOM || !maySpeak(player)) return undefined;
    const { Target, Content, Ext } = message;
    if (Content.length > longest.text || Ext.length > longest.card || !isRoomOpenTo(player, Target)) return undefined;
    const line = { Target, Content, Ext, SrcUID: uid };
    const text = toText(Content);
    if (!text.startsWith('/') || !isOperator(player)) return this.service.post(line, this);
    // Nobody else sees an order: its answer comes back in its place.
    return this.service.stamp({ ...line, Content: toBytes(asReadBy(player, obey(player.server, text))) });
  }
  /** A message in the listener's script. Only what invented players say is changed. */
  private worded(message: Message): Message {
    const { holder } = this;
    if (!holder?.readsTraditional || holder.server.peer.players.some(({ uid }) => uid === message.SrcUID)) return message;
    const [Content, Ext] = [message.Content, message.Ext].map(bytes => toBytes(asReadBy(holder, toText(bytes))));
    return { ...message, Content, Ext };
  }
  private send<T extends object>(Cmd: number, type: MessageClass<T>, message: Plain<T>): void {
    this.link.send(base_pb.Packet.encode({ Head: { Cmd }, Body: type.encode(message).finish() }).finish());
  }
}
