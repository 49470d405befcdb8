import { SingletonComponent } from '#framework/base/SingletonComponent';
import { provide } from '#framework/services';
import { base_pb } from '#protocol/base_pb';
import type { MessageClass, Plain } from '#protocol/message';
import { midplat_pb as im } from '#protocol/midplat_pb';
import { ChatCMD } from './ChatCMD';
import { ChatSocket } from './ChatSocket';
import { ChatStores, type Messages } from './ChatStores';

declare module '#framework/services' {
  interface Services {
    ChatManager: ChatManager;
  }
}

type BatchListener = (batch: Messages, privateMessages: Messages, rooms: Map<string, Messages>, broadcasts: Messages) => void;
interface Reply {
  Head: base_pb.RspHead | null;
  MsgList?: im.PIMChatMsg[];
  Msg?: im.PIMChatMsg | null;
  RID?: string;
}

/** Seconds between heartbeats. */
const HEARTBEAT = 5;

const replies = new Map<number | undefined, { decode(body: Uint8Array): Reply }>([
  [ChatCMD.PimCmdLoginRsp, im.PIMLoginRsp],
  [ChatCMD.PimCmdEnterRoomRsp, im.PIMEnterRoomRsp],
  [ChatCMD.PimCmdLeaveRoomRsp, im.PIMLeaveRoomRsp],
  [ChatCMD.PimCmdHeartbeatRsp, im.PIMHeartBeatRsp],
  [ChatCMD.PimCmdSendMsgRsp, im.PIMSendMsgRsp],
  [ChatCMD.PimCmdRecvMsgPacket, im.PIMRecvMsgPacket],
]);

/** The client of the chat service. It is independent of the game's rooms, players and views, and doesn't wait for replies. */
export class ChatManager extends SingletonComponent<ChatManager>('pn.ChatManager') {
  Platform = '';
  /** The player's id. Stored for callers, and never sent. */
  UID = '';
  /** Called each time the connection opens, before the login. */
  OnConnect?: () => void;
  OnDisConnect?: () => void;
  OnRecvMsg?: BatchListener;
  OnUpdateMsg?: BatchListener;
  OnEnter?: (roomID: string) => void;
  OnLeave?: (roomID: string) => void;

  private accessToken = '';
  private readonly stores = new ChatStores();
  private readonly socket = new ChatSocket({
    onOpen: () => this.logIn(),
    onFrame: bytes => this.receiveMessage(bytes),
    onEnd: () => this.OnDisConnect?.(),
  });
  // Queues of requests, messages and updates to send when the connection opens again.
  private packetList: Uint8Array[] = [];
  private sendFailList: Plain<im.PIMChatMsg>[] = [];
  private updateFailList: Plain<im.PIMReConnUpdatePair>[] = [];

  /** The number of attempts to reconnect. */
  set MAX_RECONNECT_TIME(tries: number) {
    this.socket.MaxReconnetCount = tries;
  }
  set RECONNECT_DELAY(seconds: readonly number[]) {
    this.socket.ReconnetDelay = seconds;
  }
  set MAX_MSG_COUNT(count: number) {
    this.stores.MaxMsgSize = count;
  }
  set ACCESS_TOKEN(token: string) {
    this.accessToken = token;
  }

  /** Connects, and drops all messages and queues of earlier connections. */
  Connect(platform: string, address: string, token: string, uid: string): void {
    this.Platform = platform;
    this.accessToken = token;
    this.UID = uid;
    this.packetList = [];
    this.sendFailList = [];
    this.updateFailList = [];
    this.stores.clear();
    this.socket.connect(address);
  }
  /** Connects with a new token. Keeps received messages, and messages and updates that wait to be sent. */
  Reconnect(address: string, token: string): void {
    this.accessToken = token;
    // Queued requests contain the old token. The caller enters its rooms again when the connection opens.
    this.packetList = [];
    this.socket.connect(address);
  }
  Close(): void {
    this.socket.close();
  }
  override onDestroy(): void {
    this.socket.drop();
    super.onDestroy();
  }

  // The following methods return whether the request was sent immediately. If not, it is sent when the connection opens again.
  EnterRoom(RID: string): boolean {
    return this.sendPacket(ChatCMD.PimCmdEnterRoomReq, im.PIMEnterRoomReq, { Base: this.getBaseReq(), RID }, true);
  }
  LeaveRoom(RID: string): boolean {
    return this.sendPacket(ChatCMD.PimCmdLeaveRoomReq, im.PIMLeaveRoomReq, { Base: this.getBaseReq(), RID }, true);
  }
  SendRoomMessage(roomID: string, content?: Uint8Array, ext?: Uint8Array): boolean {
    return this.sendText(im.FORWARD_TYPE.FORWARD_TYPE_ROOM, roomID, content, ext);
  }
  SendPrivateMessage(uid: string, content?: Uint8Array, ext?: Uint8Array): boolean {
    return this.sendText(im.FORWARD_TYPE.FORWARD_TYPE_USER, uid, content, ext);
  }
  UpdateMessage(Update: Plain<im.PIMUpdateInfo>, Content: Plain<im.PIMUpdateContent>): boolean {
    const isSent = this.sendPacket(ChatCMD.PimCmdCliUpdateMsgReq, im.PIMUpdateMsgReq, { Base: this.getBaseReq(), Update, Content });
    if (!isSent) this.updateFailList.push({ Update, Content });
    return isSent;
  }

  GetPrivateChatList(uid?: string): Messages {
    const all = this.stores.privateChatList;
    return uid ? new Map([...all].filter(([, { Target, SrcUID }]) => Target === uid || SrcUID === uid)) : all;
  }
  GetRoomChatList(roomID: string): Messages {
    return this.stores.roomChatList.get(roomID) ?? new Map();
  }

  private getBaseReq(): Plain<im.PIMReqBase> {
    return { Platform: this.Platform, AccessToken: this.accessToken };
  }
  private get roomIDs(): string[] {
    return [...this.stores.roomChatList.keys()];
  }
  private sendText(FType: number, Target: string, Content?: Uint8Array, ext?: Uint8Array): boolean {
    if (!Content) return false;
    const Msg = { Content, FType, Type: im.MSG_TYPE.MSG_TYPE_TXT, Target, Ext: ext?.slice() };
    const isSent = this.sendPacket(ChatCMD.PimCmdSendMsgReq, im.PIMSendMsgReq, { Base: this.getBaseReq(), Msg });
    if (!isSent) this.sendFailList.push(Msg);
    return isSent;
  }
  private sendPacket<T extends object>(Cmd: number, type: MessageClass<T>, request: Plain<T>, canQueue = false): boolean {
    const frame = base_pb.Packet.encode({ Head: { Cmd }, Body: type.encode(request).finish() })
      .finish()
      .slice();
    const isSent = this.socket.send(frame);
    if (!isSent && canQueue) this.packetList.push(frame);
    return isSent;
  }

  private logIn(): void {
    this.OnConnect?.();
    this.sendPacket(ChatCMD.PimCmdLoginReq, im.PIMLoginReq, { Base: this.getBaseReq() }, true);
    this.onReconnet();
    this.unschedule(this.sendHeartBeat);
    this.schedule(this.sendHeartBeat, HEARTBEAT);
  }
  /** Sends everything that was queued while the connection was closed. */
  private onReconnet(): void {
    const request = { Base: this.getBaseReq(), MsgList: this.sendFailList, UpdateList: this.updateFailList, RoomList: this.roomIDs };
    if (!this.sendPacket(ChatCMD.PimCmdReconnectReq, im.PIMReConnReq, request)) return;
    this.sendFailList = [];
    this.updateFailList = [];
    this.packetList = this.packetList.filter(frame => !this.socket.send(frame));
  }
  private readonly sendHeartBeat = (): void => {
    if (!this.socket.isOpen) return;
    const request = { Base: this.getBaseReq(), AckList: this.stores.takeAcknowledgements(), RoomList: this.roomIDs };
    this.sendPacket(ChatCMD.PimCmdHeartbeatReq, im.PIMHeartBeatReq, request);
  };

  private receiveMessage(frame: Uint8Array): void {
    const [command, reply] = decode(frame);
    if (!reply || (reply.Head?.Code ?? 0) > 0) return;
    const { MsgList, Msg, RID = '' } = reply;
    this.OnRecvMessage(MsgList ?? (Msg ? [Msg] : []));
    if (command === ChatCMD.PimCmdEnterRoomRsp) this.OnEnter?.(RID);
    if (command !== ChatCMD.PimCmdLeaveRoomRsp) return;
    this.OnLeave?.(RID);
    this.stores.roomChatList.delete(RID);
  }
  private OnRecvMessage(batch: readonly im.PIMChatMsg[]): void {
    const { added, updated } = this.stores.addAll(batch);
    const { privateChatList, roomChatList, broadcastChatList } = this.stores;
    if (added.size) this.OnRecvMsg?.(added, privateChatList, roomChatList, broadcastChatList);
    if (updated.size) this.OnUpdateMsg?.(updated, privateChatList, roomChatList, broadcastChatList);
  }
}
provide('ChatManager', () => ChatManager.Instance);

/** Decodes a frame into its command and reply. Returns nothing for a broken frame, and only the command if clients don't use its reply. */
function decode(frame: Uint8Array): [command?: number, reply?: Reply] {
  try {
    const { Head, Body } = base_pb.Packet.decode(frame);
    return [Head?.Cmd, replies.get(Head?.Cmd)?.decode(Body)];
  } catch {
    return [];
  }
}
