import { EventManager } from '#framework/bus/EventManager';
import { timeSince } from '#framework/clock/timeSince';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { BroadcastService } from '#net/BroadcastService';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { PLATFORM_NAME, PLATFORM_NAME_DICT } from '#settings/platformNames';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { whenUnlocked } from '../whenUnlocked';
import { ChatChannel } from './ChatChannel';
import { type ChannelKey, ChatConst, ChatType } from './ChatConst';
import type { ChatData } from './ChatData';
import { ChatManager } from './ChatManager';
import type { Messages } from './ChatStores';

declare module '#framework/services' {
  interface Services {
    ChatModule: ChatModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.CHAT_RECEIVE]: [];
  }
}

const logger = new Logger('ChatModule');
/** Seconds between two messages of the player in the same channel. */
const COOL_DOWN = 10;
/** Milliseconds between the login and entering the rooms. The service needs them to complete the login. */
const ENTER_DELAY = 500;

const isBanned = (): boolean => PlayerModule.Instance.Data.isBanStandalone();

/** Connects the chat, enters the player's rooms, and distributes messages to the three channels. */
export class ChatModule extends BaseModule<ChatModule>() {
  /** The channel that was last shown. */
  chatType: ChatType = ChatType.World;
  readonly channels: Readonly<Record<ChannelKey, ChatChannel>> = {
    cross: new ChatChannel(ChatType.Cross),
    world: new ChatChannel(ChatType.World),
    guild: new ChatChannel(ChatType.Guild),
  };
  /** Day since the server's start on which the cross-server channel opens. */
  crossChatOpenDay = 99;
  private hasWorldMessage = false;
  private hasConnected = false;

  onLoginSuccess(): void {
    this.crossChatOpenDay = ConfigModule.getConfigAry('FeatureUnlockSpecialConfig')?.[0]?.SrvStartDays ?? this.crossChatOpenDay;
  }
  onGameStart(): void {
    EventManager.Instance.on(EventEnum.BAN_STANDALONE, this.onBanStandalone, this);
    whenUnlocked(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_CHAT_VIEW, () => {
      if (!isBanned()) this.initilize();
    });
  }

  isCrossChatOpen(): boolean {
    return services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_CHAT_CROSS_SRV);
  }
  getChatTypeString(type: ChatType): string {
    if (type === ChatType.Cross) return languages.common_chat_type_cross;
    return type === ChatType.Guild ? languages.common_chat_type_guild : languages.common_chat_type_world;
  }
  getChatUserInfo(line: ChatData): Promise<pb.GetChatUserInfoRsp | null> {
    return this.sendReq(new pb.GetChatUserInfoReq({ UID: line.getUid(), ServerID: Number(line.getServerID()) || 0 }));
  }

  /** Starts the pause after the player's own message. */
  setSenMsgTime(key: ChannelKey): void {
    this.channels[key].sentAt = Date.now() / 1000;
  }
  /** The time until the player can send the next message, such as "7s"; empty if the player can send now. */
  getRemainTime(key: ChannelKey): string {
    const { sentAt = -Infinity } = this.channels[key];
    const left = Math.ceil(COOL_DOWN - timeSince(sentAt, Date.now() / 1000));
    return left > 0 ? `${left}s` : '';
  }

  /** The newest message without masked words. If several have the same time, the guild's channel comes first, then the world's. */
  getFirstValidMessage(): ChatData | null {
    const newest = [this.getFirstValidMessageOfGuild(), this.getFirstValidMessageOfWorld(), this.getFirstValidMessageOfCross()];
    return newest.reduce((choice, line) => (line && (!choice || line.SendTime > choice.SendTime) ? line : choice));
  }
  getFirstValidMessageOfWorld(): ChatData | null {
    return this.channels.world.newestValid;
  }
  getFirstValidMessageOfCross(): ChatData | null {
    return this.channels.cross.newestValid;
  }
  getFirstValidMessageOfGuild(): ChatData | null {
    return this.channels.guild.newestValid;
  }

  private initilize(): void {
    const manager = ChatManager.Instance;
    // The player may have been banned while the socket was still connecting.
    manager.OnConnect = () => {
      if (isBanned()) manager.Close();
      else setTimeout(() => this.enterRooms(), ENTER_DELAY);
    };
    manager.OnRecvMsg = batch => this.receive(batch);
    void this.connectChatServer();
    const bus = EventManager.Instance;
    BroadcastService.Instance.askAfterOpening(this, () => this.connectChatServer());
    for (const event of [EventEnum.GUILD_JOIN, EventEnum.GUILD_MEMBER_INFO_CHANGED]) bus.on(event, this.onJoinGuild, this);
    bus.on(EventEnum.GUILD_SELF_KICKED, this.onQuitGuild, this);
    bus.on(EventEnum.GUILD_QUIT, this.onQuitGuild, this);
  }

  /**
   * Connects the chat. Called at the start and whenever the connection to the game server has reopened, since the chat's own attempts end
   * after a few seconds.
   */
  private async connectChatServer(): Promise<void> {
    if (isBanned()) return;
    const { ServerID, SvrGroupID, UID } = PlayerModule.Instance.Data;
    const { world, cross } = this.channels;
    world.roomID ||= ChatConst.WORLD_CHAT_ROOM_PREFIX + ServerID;
    cross.roomID ||= ChatConst.CROSS_CHAT_ROOM_PREFIX + SvrGroupID;
    this.nameGuildRoom();
    const reply = await this.ask(new pb.GetIMInfoReq());
    if (!reply?.ChatInfo) return;
    const { ChatURI, Token, WorldGroup, ChatRoomID, CrossGroup } = reply.ChatInfo;
    const prefixOf = (group: string): string => (group && group !== '0' ? `${group}_` : '');
    world.roomID = ChatConst.WORLD_CHAT_ROOM_PREFIX + prefixOf(WorldGroup) + ServerID;
    if (ChatRoomID) cross.roomID = ChatConst.CROSS_CHAT_ROOM_PREFIX_V2 + prefixOf(CrossGroup) + ChatRoomID;
    if (this.hasConnected) ChatManager.Instance.Reconnect(ChatURI, Token);
    else ChatManager.Instance.Connect(PLATFORM_NAME_DICT[RUNTIME_PLATFORM] ?? PLATFORM_NAME, ChatURI, Token, UID);
    this.hasConnected = true;
  }

  /** The ids of the channels' rooms, in the order in which they are entered. */
  private get roomIDs(): string[] {
    const { cross, world, guild } = this.channels;
    return [cross, world, guild].flatMap(({ roomID }) => roomID || []);
  }
  private enterRooms(): void {
    if (isBanned()) ChatManager.Instance.Close();
    else for (const id of this.roomIDs) ChatManager.Instance.EnterRoom(id);
  }
  private onBanStandalone(): void {
    for (const id of this.roomIDs) ChatManager.Instance.LeaveRoom(id);
    ChatManager.Instance.Close();
  }

  private receive(batch: Messages): void {
    logger.info('received chat msg len:', batch.size, Date.now());
    const channels = Object.values(this.channels);
    for (const message of batch.values()) channels.find(({ roomID }) => roomID && roomID === message.Target)?.add(message);
    EventManager.Instance.emit(EventEnum.CHAT_RECEIVE);
    if (this.hasWorldMessage || !this.getFirstValidMessageOfWorld()) return;
    this.hasWorldMessage = true;
    void services.MenuViewManager.getMenuViewCtrlWithPageEnum()?.updateFuncMenu();
  }

  private nameGuildRoom(): string {
    const { IsJoinedGuild, GuildID } = services.GuildModule.Data;
    return (this.channels.guild.roomID = IsJoinedGuild ? ChatConst.GUILD_CHAT_ROOM_PREFIX + GuildID : '');
  }
  /** Enters the guild's room if it has changed. On a slow connection, the guild may be known only after the chat has connected. */
  private onJoinGuild(): void {
    const former = this.channels.guild.roomID;
    const id = this.nameGuildRoom();
    if (id === former) return;
    if (former) ChatManager.Instance.LeaveRoom(former);
    if (id) ChatManager.Instance.EnterRoom(id);
  }
  private onQuitGuild(): void {
    const { guild } = this.channels;
    if (guild.roomID) ChatManager.Instance.LeaveRoom(guild.roomID);
    guild.roomID = '';
  }
}
provide('ChatModule', () => ChatModule.Instance);
