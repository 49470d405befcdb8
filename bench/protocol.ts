/*
 * Times our encoder and decoder against protobufjs on messages of different shapes. Each sample
 * becomes two measures, and both sides work on the same bytes or on messages decoded from them.
 * The first comparison sets up the library and runs every message type through our code; later
 * ones reuse that state.
 */
import protobuf from 'protobufjs';
import type { MessageClass } from '#protocol/message';
import { gameProtocol, pb } from '#protocol/pb';
import { type Measure, timeRatio } from './measure';
import { parseSchema } from './parseSchema';

/** The same messages in protobufjs: functions generated for each type, and 64-bit numbers as plain numbers. */
function theirProtocol(): protobuf.Root {
  // Without `Long`, protobufjs reads 64-bit fields as plain numbers. `configure` makes its readers
  // take up the change, so both steps come before the schema is parsed.
  Object.assign(protobuf.util, { Long: undefined });
  protobuf.configure();
  return parseSchema();
}

/**
 * Only every third item has an expiry: 1 and 2 get 0, while 3 gets 1,766,000,003. `Count` grows
 * with the index, so the encoded numbers differ in length.
 */
const prop = (i: number) => ({ PropID: 1000 + i, Count: i * 371, DeltaCount: i % 7, Expiretime: i % 3 ? 0 : 1_766_000_000 + i });
const attr = (i: number) => ({ AttrType: 10 + (i % 90), Value: 25 * i, Conditions: i % 4 ? [] : [{ ConditionType: 3, Value: i }] });
const equipment = (i: number) => ({
  PID: 500_000 + i,
  PropID: 30_000 + i,
  Position: 1 + (i % 9),
  PropQuality: 1 + (i % 7),
  ResID: 30_000 + (i % 50),
  RequiredLevel: i % 100,
  EquipmentSetIDs: [1, 2, 300],
  Power: 1200 + i,
  IsIdentify: true,
  BaseAttrInfos: [attr(i), attr(i + 1)],
  AffixAttrInfos: [{ AttrInfo: attr(i + 2), AffixQuality: 4 }],
});
/**
 * `LogSrvTime` exceeds 32 bits, so the report also exercises large integers.
 */
const log = (i: number) => ({
  BattleBaseLogInfo: {
    LogIndex: i,
    LogSrvTime: 1_766_000_000_000 + i,
    LogTime: i * 16,
    SourceUnitIndex: 3,
    TargetUnitIndex: 7,
    RandomSeed: i % 10_000,
  },
  BattleValueLogInfo: { InitialDamage: 900 + i, Damage: 800 + i },
});

/**
 * Each entry holds the label, the message type's name in `pb` and the record to encode. The name
 * must also exist in the schema's `gameserver.kx.proto` package.
 */
const samples: [string, keyof typeof pb & string, object][] = [
  ['small message', 'SetLineUpHeroInfoReq', { MapType: 1, LineUpHeroes: [{ LineUpType: 1, UnitIDs: [81001, 82001, 83001] }] }],
  ['bag of 1,000 items', 'GetBagPagePropInfoRsp', { Head: { Code: 0 }, PropInfos: Array.from({ length: 1000 }, (_, i) => prop(i)) }],
  ['bag of 300 pieces of equipment', 'GetBagPagePropInfoRsp', { EquipmentPropInfos: Array.from({ length: 300 }, (_, i) => equipment(i)) }],
  [
    'battle report',
    'SyncBattleResultInfo',
    { ClientConfigMD5: 'a'.repeat(32), SyncBattleBatchInfos: [{ BattleLogInfos: Array.from({ length: 200 }, (_, i) => log(i)) }] },
  ],
  [
    'Chinese texts',
    'BroadcastNoticeBarMsg',
    { NoticeBarMsgs: Array.from({ length: 200 }, (_, i) => ({ BarScene: 1, Content: `恭喜玩家第${i}位获得了传说英雄` })) },
  ],
];

export const protocolMeasures: Measure[] = samples.flatMap(([what, type, record]) => [
  { name: `decode ${what}, against protobufjs`, goal: 1, better: 'lower' as const, run: () => compare(type, record, 'decode') },
  { name: `encode ${what}, against protobufjs`, goal: 1, better: 'lower' as const, run: () => compare(type, record, 'encode') },
]);

/**
 * Stays undefined until the first comparison, so loading the module parses no schema.
 */
let theirs: protobuf.Root | undefined;

function compare(typeName: string, record: object, way: 'encode' | 'decode'): number {
  if (!theirs) {
    theirs = theirProtocol();
    useAllMessages();
  }
  const ours = (pb as unknown as Record<string, MessageClass>)[typeName]!;
  const other = theirs.lookupType(`gameserver.kx.proto.${typeName}`);
  // Our encoder makes the bytes for both decoders, so a sample that protobufjs can't read throws
  // here, before any timing.
  const bytes = ours.encode(record).finish();
  // Encoding starts from decoded messages, not from the plain record. So each side gets an
  // instance of its own class.
  const message = ours.decode(bytes);
  const otherMessage = other.decode(bytes);
  return way === 'decode'
    ? timeRatio(
        () => void ours.decode(bytes),
        () => void other.decode(bytes),
      )
    : timeRatio(
        () => void ours.encode(message).finish(),
        () => void other.encode(otherMessage).finish(),
      );
}

/** Uses all message types once. The game has hundreds of them, and our single encoder and decoder would seem too fast with only one. */
function useAllMessages(): void {
  for (const name of gameProtocol.messageNames) {
    const { Class, fields } = gameProtocol.type(name);
    // Sets just the single fields with a type below 4, each to 1. Repeated fields and other types
    // stay unset, so no nested records have to be made up.
    const record = Object.fromEntries(fields.filter(field => field.type < 4 && !field.repeated).map(field => [field.name, 1]));
    for (let i = 0; i < 3; i++) Class.decode(Class.encode(record).finish());
  }
}
