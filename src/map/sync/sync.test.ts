/*
 * Drives a `BaseSyncManager` with fake units and blows, then looks at the statistics it returns
 * and the reports it sends. Services and `sendMsg` are replaced before each test and restored
 * afterwards, so nothing reaches a server. Reports are unpacked into `reports` on their way out.
 * The last two tests look past the manager, at the message pool and at the sampling function.
 */
import { gunzipSync } from 'fflate';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { replaceService } from '#framework/services';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import type { BattleResult, BattleUnit } from '../contracts';
import { BaseSyncManager } from './BaseSyncManager';
import { BattlePoolMgr } from './BattlePoolMgr';
import { sampleBatches } from './sampleBatches';

type Kind = 'hero' | 'boss' | 'plain';

/**
 * Builds just the parts of a unit that these tests need. `is` makes a predicate for the given
 * kinds. Without kinds it is always false, so no fake is an enemy hero or dead, not even after a
 * deadly blow.
 */
function unit(kind: Kind, IndexID: number, UnitID = IndexID): BattleUnit {
  const is =
    (...kinds: Kind[]) =>
    () =>
      kinds.includes(kind);
  const Attribute = { getHp: () => 100, getHeroData: () => undefined, getSaveData: () => undefined };
  const kinds = { isHero: is('hero'), isBoss: is('boss'), isMonster: is('boss', 'plain'), isEnemyHero: is(), isDeathState: is() };
  return { IndexID, UnitID, Attribute, ...kinds, isNeedTakeSample: is('hero', 'boss'), getBuffLogInfos: () => [] } as unknown as BattleUnit;
}

const hero = unit('hero', 1);
const wolf = unit('plain', 2);
/**
 * The bosses share the unit id 800 but differ in index: statistics merge them, while fights are
 * kept apart.
 */
const bosses = [105, 106, 107].map(index => unit('boss', index, 800));
let sync: BaseSyncManager;
let reports: pb.SyncBattleResultInfo[];
let undo: (() => void)[];

/**
 * Plays one blow. The order of the two calls matters, since a fight has to be opened before the
 * blow can be logged in it. Fields in `more` replace the defaults.
 */
function hit(source: BattleUnit, target: BattleUnit, Damage: number, more: Partial<BattleResult> = {}): void {
  const Skill = { getSkillID: () => 1, getSkillCastIndex: () => 1, getSkillSpotType: () => 1 };
  const result = {
    SourceUnit: source,
    TargetUnit: target,
    Skill,
    Damage,
    InitialDamage: Damage,
    Healing: 0,
    BloodSteal: 0,
    ...more,
  } as BattleResult;
  sync.onPreReceiveBattleResult(result);
  sync.onReceiveBattleResult(result);
}
const slay = (boss: BattleUnit): void => hit(hero, boss, 1, { IsStruckDown: true });
const sent = (): string[] => reports.map(({ SyncIndex, CheckUnitIndexes }) => `${SyncIndex}: ${CheckUnitIndexes}`);

beforeEach(() => {
  reports = [];
  undo = [
    replaceService('UnitConfigManager', { getUnitConstConfig: () => new pb.UnitConstRow({ BattleCheckSwitch: 1 }) }),
    replaceService('GameMapManager', { CurMapManager: null }),
    replaceService('LoginManager', { getLoginModule: () => null }),
  ];
  // Unpacks reports in the reverse order of `pack`: first gzip, then the message. Other requests
  // are answered with null and not recorded.
  vi.spyOn(GameNetService.Instance, 'sendMsg').mockImplementation(async request => {
    if (request instanceof pb.SyncWorldBattleResultReq)
      reports.push(pb.SyncBattleResultInfo.decode(gunzipSync(request.SyncBattleResultInfo)));
    return null;
  });
  // A new manager for each test makes the report numbers start at 1 again.
  sync = new BaseSyncManager();
  sync.onInit(pb.MAP_TYPE.MAP_TYPE_ARENA, 1);
});
afterEach(() => {
  for (const restore of undo) restore();
  vi.restoreAllMocks();
});

describe('statistics', () => {
  const take = () => {
    const buffer = sync.getSyncBattleInfo();
    return buffer && pb.SyncBattleInfo.decode(gunzipSync(buffer));
  };

  it('add up the fights against bosses, and no others', () => {
    hit(wolf, hero, 999);
    expect(take()).toBeUndefined();
    hit(bosses[0], hero, 500);
    hit(bosses[1], hero, 300);
    hit(hero, bosses[0], 40, { BloodSteal: 4 });
    // The hero took 500 + 300 = 800, and 500 is the hardest single blow. The 999 from the plain
    // monster appears nowhere. Both bosses fall under one entry with a count of 2.
    expect(take()).toMatchObject({
      SyncHeroBattleInfos: [{ UnitID: 1, TotalDamage: 40, TotalHealing: 4, TotalDamageTaken: 800, MaxDamageTaken: 500 }],
      SyncEnemyBattleInfos: [{ UnitID: 800, Count: 2, TotalDamage: 800, TotalDamageTaken: 40 }],
    });
  });

  it('are given again after a failure, and what came meanwhile follows once', () => {
    hit(hero, bosses[0], 10);
    // Round 0 takes 10 and fails, so round 1 gets the same 10, although another 100 has been dealt
    // meanwhile. Round 1 succeeds, round 2 delivers both later blows as 200, and round 3 finds
    // nothing left.
    const given = [false, true, true, true].map((ok, round) => {
      const damage = take()?.SyncHeroBattleInfos[0].TotalDamage;
      if (round < 2) hit(hero, bosses[0], 100);
      sync.completeSyncBattleInfo(ok);
      return damage;
    });
    expect(given).toEqual([10, 10, 200, undefined]);
  });
});

describe('the battle check', () => {
  it('reports each sampled enemy when it dies, and nothing of one that gave up', () => {
    for (const boss of bosses) hit(hero, boss, 5);
    slay(bosses[0]);
    sync.onResetUnitAttribute(bosses[1]);
    slay(bosses[2]);
    hit(hero, bosses[1], 5);
    slay(bosses[1]);
    expect(sent()).toEqual(['1: 105', '2: 107', '3: 106']);
    // The first batch holds three opening blows and the first death. The reset and the next death
    // fill one batch each, and the second report has all three because its boss fought from the
    // start. After that nobody is fighting, so the returning boss gets a new recording with two
    // entries.
    expect(reports.map(report => report.SyncBattleBatchInfos.map(({ BattleLogInfos }) => BattleLogInfos.length))).toEqual([
      [4],
      [4, 1, 1],
      [2],
    ]);
  });

  it('makes one report of a combined fight, the living included, and sends it at the settlement', () => {
    sync.setIsCombineBatchData(true);
    for (const boss of bosses) hit(hero, boss, 5);
    slay(bosses[1]);
    expect(sent()).toEqual([]);
    sync.syncBattleResultOnSettlement(true, 'rival');
    // The dead boss comes first, and the two survivors are added at the settlement under the same
    // report number.
    expect([sent(), reports[0].EnemyRoleID]).toEqual([['1: 106,105,107'], 'rival']);
  });

  it('drops the fight during which the heroes changed, and reports the next', () => {
    hit(hero, bosses[0], 5);
    sync.onAffectHeroAttrReqSend();
    for (const boss of bosses.slice(0, 2)) slay(boss);
    // The dropped report has already used number 1, so the next fight is reported as 2.
    expect(sent()).toEqual(['2: 106']);
  });

  it('fills a batch with twenty entries that hurt or heal, and logs a blow at a plain monster only when it steals life', () => {
    // These are 20 entries, but the one without damage doesn't count, which leaves 19. The blow
    // that steals life is the 20th that counts and the 21st in the list, and closes the batch.
    for (const damage of [0, ...new Array(19).fill(5)]) hit(hero, bosses[0], damage);
    for (const BloodSteal of [0, 50]) hit(hero, wolf, 5, { BloodSteal });
    slay(bosses[0]);
    const [first, second] = reports[0].SyncBattleBatchInfos;
    expect([first.BattleLogInfos.length, second.BattleLogInfos.length]).toEqual([21, 1]);
    expect(second.StartSnapshotInfo).toEqual(first.EndSnapshotInfo);
  });

  it('gives what reports share back to the pool once', () => {
    for (const boss of bosses) hit(hero, boss, 5);
    for (const boss of bosses) slay(boss);
    // Asks for more logs than the 200 created in advance, to empty the pool. A log returned twice
    // would make the set smaller, and one that wasn't reset would still have its base info.
    const logs = Array.from({ length: 300 }, () => BattlePoolMgr.Instance.getBattleLog());
    expect([new Set(logs).size, logs.some(log => log.BattleBaseLogInfo)]).toEqual([300, false]);
  });

  // Ten batches make exactly 100 entries, which is still reported in full. Of twenty, 1 to 4 and
  // 17 to 20 cover 40 entries at each end, and the sample at index 17 adds nothing new.
  it.each([
    [10, '1,2,3,4,5,6,7,8,9,10'],
    [20, '1,2,3,4,10,11,17,18,19,20'],
  ])('takes of %i batches with ten entries each: %s', (length, taken) => {
    const batches = Array.from({ length }, (_, i) => ({ index: i + 1, getValidLogCount: () => 10 }));
    expect(String(sampleBatches(batches).map(({ index }) => index))).toBe(taken);
  });
});
