/*
 * Checks how `ChatStores` acknowledges, updates and drops messages, with ids that would be ordered
 * wrongly as JavaScript numbers or as plain text.
 */
import { expect, it } from 'vitest';
import { midplat_pb as im } from '#protocol/midplat_pb';
import { ChatStores } from './ChatStores';

const { FORWARD_TYPE_USER: USER, FORWARD_TYPE_ROOM: ROOM, FORWARD_TYPE_BROADCAST: BROADCAST } = im.FORWARD_TYPE;
const message = (FType: number, ID: string, Target = 'A', SendTime = 0) => new im.PIMChatMsg({ FType, ID, Target, SendTime, SrcUID: 'U' });
const acknowledged = (stores: ChatStores) => stores.takeAcknowledgements().map(({ FType, Src, ID }) => [FType, Src, ID]);

it('acknowledges each private message, then each room by its highest id, and nothing twice', () => {
  const stores = new ChatStores();
  // These ids are 2^53 and 2^53 + 1, which become the same value when converted to JavaScript
  // numbers.
  const high = '9007199254740992';
  const higher = '9007199254740993';
  const inRooms = [message(ROOM, high), message(ROOM, '9', 'B'), message(ROOM, higher), message(ROOM, '10', 'B'), message(ROOM, '8')];
  // The message of type 0 belongs to no store, yet it counts as added. Like the broadcast, it
  // isn't acknowledged.
  const { added } = stores.addAll([...inRooms, message(USER, '4'), message(BROADCAST, '5'), message(0, '6')]);
  expect(added.size).toBe(8);
  expect(acknowledged(stores)).toEqual([
    [USER, 'U', '4'],
    [ROOM, 'A', higher],
    [ROOM, 'B', '10'],
  ]);

  const again = stores.addAll([message(ROOM, high, 'A', 77)]);
  // A known message is updated in place, so the object from the first batch shows the new time.
  expect([again.added.size, again.updated.get(high)]).toEqual([0, inRooms[0]]);
  expect(inRooms[0].SendTime).toBe(77);
  expect(acknowledged(stores)).toEqual([]);
});

it('a full room drops its smallest id, and no other room does', () => {
  const stores = new ChatStores();
  stores.MaxMsgSize = 3;
  // In the full room '9' has to go: it is the smallest number, though it came second and '10'
  // sorts first as text.
  stores.addAll([message(ROOM, '1', 'B'), ...['10', '9', '12', '11'].map(id => message(ROOM, id))]);
  expect([...stores.roomChatList.values()].map(room => [...room.keys()])).toEqual([['1'], ['10', '12', '11']]);
});
