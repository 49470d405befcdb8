import { midplat_pb as im } from '#protocol/midplat_pb';

/** Messages by id, in order of arrival. */
export type Messages = Map<string, im.PIMChatMsg>;

const { FORWARD_TYPE_USER, FORWARD_TYPE_ROOM, FORWARD_TYPE_BROADCAST } = im.FORWARD_TYPE;

/** Compares ids, which are 64-bit numbers in decimal notation. */
const isBefore = (a: string, b: string): boolean => (a.length === b.length ? a < b : a.length < b.length);

/** Stores received messages, and those that still have to be acknowledged. */
export class ChatStores {
  /** The maximum number of messages in each store. */
  MaxMsgSize = 1000;
  readonly privateChatList: Messages = new Map();
  readonly roomChatList = new Map<string, Messages>();
  readonly broadcastChatList: Messages = new Map();
  /** Messages to acknowledge with the next heartbeat. */
  private readonly atkChatList: im.PIMChatMsg[] = [];

  clear(): void {
    for (const store of [this.privateChatList, this.roomChatList, this.broadcastChatList]) store.clear();
    this.atkChatList.length = 0;
  }

  addAll(batch: readonly im.PIMChatMsg[]): { added: Messages; updated: Messages } {
    const added: Messages = new Map();
    const updated: Messages = new Map();
    for (const message of batch) {
      const store = this.storeOf(message);
      const known = store?.get(message.ID);
      if (known) {
        const { Ext, SrcUID, Target, SendTime, Type, Content, FType, UpdateTime } = message;
        updated.set(message.ID, Object.assign(known, { Ext, SrcUID, Target, SendTime, Type, Content, FType, UpdateTime }));
        continue;
      }
      if (store) this.checkMsgSize(store.set(message.ID, message));
      added.set(message.ID, message);
      this.atkChatList.push(message);
    }
    return { added, updated };
  }

  /** Returns and clears the pending acknowledgements: one for each private message, and one for the highest message id of each room. */
  takeAcknowledgements(): im.PIMMsgAck[] {
    const ofUsers: im.PIMMsgAck[] = [];
    const ofRooms = new Map<string, im.PIMMsgAck>();
    for (const { FType, ID, SrcUID, Target } of this.atkChatList.splice(0)) {
      if (FType === FORWARD_TYPE_USER) ofUsers.push(new im.PIMMsgAck({ FType, ID, Src: SrcUID }));
      else if (FType === FORWARD_TYPE_ROOM && isBefore(ofRooms.get(Target)?.ID ?? '', ID))
        ofRooms.set(Target, new im.PIMMsgAck({ FType, ID, Src: Target }));
    }
    return [...ofUsers, ...ofRooms.values()];
  }

  private storeOf({ FType, Target }: im.PIMChatMsg): Messages | undefined {
    if (FType === FORWARD_TYPE_USER) return this.privateChatList;
    if (FType === FORWARD_TYPE_BROADCAST) return this.broadcastChatList;
    if (FType !== FORWARD_TYPE_ROOM) return undefined;
    if (!this.roomChatList.has(Target)) this.roomChatList.set(Target, new Map());
    return this.roomChatList.get(Target);
  }
  /** Deletes the oldest message of a store that is too full. */
  private checkMsgSize(store: Messages): void {
    if (store.size <= this.MaxMsgSize) return;
    let oldest: string | undefined;
    for (const id of store.keys()) if (oldest === undefined || isBefore(id, oldest)) oldest = id;
    store.delete(oldest!);
  }
}
