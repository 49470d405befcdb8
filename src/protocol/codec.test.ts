/*
 * Pins down the wire format from both sides: records are encoded and compared with bytes written
 * out in hex, and such bytes are decoded and compared with the expected fields. Besides the game's
 * own messages, small ones are built from schema texts through `Namespace`, to reach types and
 * nestings at will. The scalar types are also exchanged with protobufjs in both directions, so
 * that a mistake shared by this encoder and decoder still shows.
 */
import protobuf from 'protobufjs';
import { describe, expect, test } from 'vitest';
import { base_pb } from './base_pb';
import { SCALARS } from './fields';
import type { MessageClass } from './message';
import { midplat_pb } from './midplat_pb';
import { Namespace } from './namespace';
import { pb } from './pb';

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');
const bytes = (text: string) => new Uint8Array(Buffer.from(text.replaceAll(' ', ''), 'hex'));

const { PacketHead, RspHead } = base_pb;
const small = new Namespace(['Lists Name:4,Texts@3*4,Numbers*1,Inner*Lists']);
const Lists = small.members['Lists'] as MessageClass<{ Name: string; Texts: string[]; Numbers: number[]; Inner: object[] }>;

describe('encoding', () => {
  // The map's tag b2 01 is 178, that is field 22 with a length; its 6 bytes hold key 'k' as field
  // 1 and value 'v' as field 2. In the packed list 300 takes two bytes, ac 02. -1 is extended to
  // 64 bits, hence ten bytes.
  test.each<[string, MessageClass, object, string]>([
    ['fields in order', PacketHead, { Seq: 1, Cmd: 7 }, '08 07 10 01'],
    ['a default that was set', RspHead, { Code: 0, Msg: '' }, '08 00 12 00'],
    ['nothing for null, empty lists and maps', PacketHead, { Cmd: null, MetaData: {} }, ''],
    ['texts of a list one by one', Lists, { Texts: ['a', 'bc'] }, '1a 01 61 1a 02 62 63'],
    ['numbers of a list in one run', Lists, { Numbers: [1, 2, 300] }, '22 04 01 02 ac 02'],
    ['a map', PacketHead, { MetaData: { k: 'v' } }, 'b2 01 06 0a 01 6b 12 01 76'],
    ['a negative number in ten bytes', RspHead, { Code: -1 }, '08 ff ff ff ff ff ff ff ff ff 01'],
    ['nothing of what the message lacks', RspHead, { Code: 5, Reason: 'x' }, '08 05'],
  ])('writes %s', (_, type, record, expected) => {
    expect(hex(type.encode(record).finish())).toBe(expected.replaceAll(' ', ''));
    // A message instance must give the same bytes as the plain record: its unset fields are not
    // written, but a default that was assigned is.
    const message = Object.assign(new type(), record);
    expect(hex(type.encode(message).finish())).toBe(expected.replaceAll(' ', ''));
  });

  test('a new message is empty, and what was filled in any order is written by declaration', () => {
    const request = new pb.SetLineUpHeroInfoReq();
    expect(pb.SetLineUpHeroInfoReq.encode(request).finish()).toHaveLength(0);
    request.LineUpHeroes.push({ LineUpType: 1, LineupIndex: 0, UnitIDs: [5] });
    request.MapType = 2;
    // `MapType` comes first although it was set last. The inner message takes 7 bytes: type 1, the
    // index 0, written because it was set, and the packed unit 5.
    expect(hex(pb.SetLineUpHeroInfoReq.encode(request).finish())).toBe('0802' + '1207' + '08011000' + '1a0105');
  });

  test('messages of two writers at once stay apart', () => {
    // The first writer is left unfinished while the second runs, so the two must not share a
    // buffer that the second would overwrite.
    const outer = RspHead.encode({ Msg: 'outer' });
    expect(hex(RspHead.encode({ Code: 1 }).finish())).toBe('0801');
    expect(RspHead.decode(outer.finish()).Msg).toBe('outer');
  });
});

describe('decoding', () => {
  test('what was not sent reads as its default, and is not written again', () => {
    // 0a00 is a `Head` that is present but empty. Its `Code` reads 0 without counting as set, so
    // encoding again yields the same two bytes.
    const reply = pb.GetRedDotInfoListRsp.decode(bytes('0a00'));
    expect(reply.Head?.Code).toBe(0);
    expect(reply.RedDotInfos).toEqual([]);
    expect(pb.GameLoginRsp.decode(new Uint8Array()).UserGameInfo).toBeNull();
    expect(hex(pb.GetRedDotInfoListRsp.encode(reply).finish())).toBe('0a00');
  });

  test('lists come packed or not, in pieces, between other fields and with unknown ones', () => {
    // `Numbers` comes as a packed run, a single tagged number and another run. The unknown field 9
    // (48 01) splits `Texts`, whose second piece must be appended, not replace the first.
    const message = Lists.decode(bytes('22 02 01 02' + '20 03' + '0a 01 78' + '22 01 04' + '1a 01 61' + '48 01' + '1a 01 62'));
    expect(message).toMatchObject({ Name: 'x', Numbers: [1, 2, 3, 4], Texts: ['a', 'b'], Inner: [] });
  });

  test('a message that comes in pieces counts as one', () => {
    const pieces = [{ Head: { Cmd: 1, Seq: 2, MetaData: { a: '1' } } }, { Head: { Seq: 0, MetaData: { b: '2' } } }].map(piece =>
      hex(base_pb.Packet.encode(piece).finish()),
    );
    // The second `Head` is merged into the first: `Cmd` stays 1 because it was not sent again,
    // `Seq` becomes the 0 that was sent, and the maps are joined.
    expect(base_pb.Packet.decode(bytes(pieces.join(''))).Head).toMatchObject({ Cmd: 1, Seq: 0, MetaData: { a: '1', b: '2' } });
    const Nest = new Namespace(['Nest Numbers*1,Inner:Nest']).members['Nest'] as MessageClass;
    const deep = (n: number) => hex(Nest.encode({ Inner: { Numbers: [n], Inner: { Numbers: [n] } } }).finish());
    expect(Nest.decode(bytes(deep(1) + deep(2)))).toMatchObject({ Inner: { Numbers: [1, 2], Inner: { Numbers: [1, 2] } } });
  });

  test('the packet of received chat messages reads as a chat login', () => {
    const packet = midplat_pb.PIMRecvMsgPacket.encode({ Head: { Code: 3 }, MsgList: [{ SrcUID: '7' }] }).finish();
    const login = midplat_pb.PIMLoginRsp.decode(packet);
    expect([login.Head?.Code, login.MsgList[0]?.SrcUID, login.Mute]).toEqual([3, '7', null]);
  });

  test('a map takes any key', () => {
    // `JSON.parse` creates a real key named `__proto__`; in an object literal it would address the
    // prototype instead. The decoder's maps have no prototype, so the key stays an ordinary one.
    const { MetaData } = PacketHead.decode(PacketHead.encode({ MetaData: JSON.parse('{"__proto__":"a"}') }).finish());
    expect(Object.entries(MetaData)).toEqual([['__proto__', 'a']]);
  });
});

test('every scalar type passes between this codec and another one', () => {
  // Without `Long`, protobufjs reads 64-bit values as plain numbers, which compare directly with
  // these records. `configure` must follow for its readers to adopt the change.
  Object.assign(protobuf.util, { Long: undefined });
  protobuf.configure();
  const wide = [0, 1, 127, 128, 300, 2 ** 31 - 1, 2 ** 32 + 5, Number.MAX_SAFE_INTEGER];
  const narrow = [0, 1, 127, 128, 16384, 2 ** 21, 2 ** 28, 2 ** 31 - 1];
  const values: Record<string, unknown[]> = {
    int32: [...narrow, -1, -(2 ** 31)],
    uint32: [...narrow, 2 ** 32 - 1],
    bool: [true, false],
    string: ['', 'plain', '恭喜发财', 'é€😀 mixed', 'x'.repeat(300), '\u0000'],
    int64: [...wide, -1, -(2 ** 40), Number.MIN_SAFE_INTEGER],
    uint64: wide,
    bytes: [new Uint8Array([1, 2, 255])],
    double: [0.1, -1e300, 5],
    float: [0.5, -3],
    sint32: [...narrow, -1, -(2 ** 31)],
    fixed32: [...narrow, 2 ** 32 - 1],
    sfixed32: [...narrow, -1, -(2 ** 31)],
    sint64: [...wide, -1, -(2 ** 40), Number.MIN_SAFE_INTEGER],
    fixed64: wide,
    sfixed64: [...wide, -1, -(2 ** 40)],
  };
  const scalars = SCALARS.slice(1);
  // Both schemas must number the fields alike: the type at `i` gets 2i + 1 and 2i + 2 here, which
  // is what counting by declaration gives in the text below.
  const schema = scalars.map((type, i) => `${type} One_${type} = ${2 * i + 1}; repeated ${type} All_${type} = ${2 * i + 2};`);
  const other = protobuf.parse(`syntax = "proto3"; message Each { ${schema.join('')} }`, { keepCase: true }).root.lookupType('Each');
  const text = `Each ${scalars.map((type, i) => `One_${type}:${i + 1},All_${type}*${i + 1}`).join()}`;
  const Each = new Namespace([text]).members['Each'] as MessageClass<Record<string, unknown>>;

  for (const type of scalars) {
    for (const value of values[type]!) {
      const record = { [`One_${type}`]: value, [`All_${type}`]: values[type] };
      expect(other.decode(Each.encode(record).finish()), `${type} ${value}`).toMatchObject(record);
      expect(Each.decode(new Uint8Array(other.encode(record).finish())), `${type} ${value}`).toMatchObject(record);
    }
  }
});

describe('64 bits', () => {
  // The values lie at or beyond the limits of exact numbers: 9007199254740993 is 2^53 + 1, which a
  // number would round. Identifiers are therefore texts.
  test.each<[MessageClass, string, string, string]>([
    [PacketHead, 'FlowID', '18446744073709551615', '88 01 ff ff ff ff ff ff ff ff ff 01'],
    [midplat_pb.PIMUpdateInfo, 'MsgID', '9007199254740993', '28 81 80 80 80 80 80 80 10'],
    [pb.BriefUserInfo, 'ClanID', '9223372036854775807', '70 ff ff ff ff ff ff ff ff 7f'],
    [pb.BriefUserInfo, 'ClanID', '-9223372036854775808', '70 80 80 80 80 80 80 80 80 80 01'],
    [pb.BriefUserInfo, 'ClanID', '7', '70 07'],
  ])('identifiers keep every digit: %#', (type, field, id, wire) => {
    const message = type.decode(bytes(wire));
    expect([message, type.encode(message).finish()]).toMatchObject([{ [field]: id }, bytes(wire)]);
  });

  test('an identifier that does not fit is refused', () => {
    expect(() => PacketHead.encode({ FlowID: '-1' })).toThrow(RangeError);
  });

  test.each(['int64', 'sint64', 'sfixed64', 'uint64', 'fixed64'] as const)('no %s changes its sign', type => {
    const One = new Namespace([`One N:${SCALARS.indexOf(type)}`]).members['One'] as MessageClass<{ N: number }>;
    const passed = (N: number) => Math.sign(One.decode(One.encode({ N }).finish()).N);
    // Unsigned types turn negative numbers into 0, signed ones keep them negative. 2 ** 63 is one
    // more than a signed 64-bit number holds and must not wrap round to a negative one.
    const lowest = /^[uf]/.test(type) ? 0 : -1;
    expect([2 ** 63, 2 ** 64, 1e30, -(2 ** 63), -1e30].map(passed)).toEqual([1, 1, 1, lowest, lowest]);
  });
});

test('makes a message of its fields: plain sub-messages become whole ones, and what is undefined stays unset', () => {
  const reward = new pb.Reward({ PropInfos: [{ PropID: 3, Count: undefined }] });
  expect(reward.PropInfos[0]).toBeInstanceOf(pb.PropInfo);
  // `Count: undefined` must not become an own key, since the decoded copy lacks it and own keys
  // are what gets written.
  expect(Object.keys(reward.PropInfos[0])).toEqual(['PropID']);
  expect(pb.Reward.decode(pb.Reward.encode(reward).finish())).toEqual(reward);
});
