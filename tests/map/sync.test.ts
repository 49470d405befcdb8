/*
 * Plays kills and rewards against a peer that takes the server's part, and checks that client and
 * peer end with the same counts even if requests or replies go missing. A test enters a world,
 * often sets a fault for a type of request, acts through `hunt`, `kill` or `giveExperience`, and
 * then compares both sides, in many cases with `ledger`. `overhear` wraps the handler that it
 * finds, so it has to come after a handler that the test puts in itself. Limits given to `until`
 * are in seconds.
 */
import { gunzipSync } from 'fflate';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { item } from '#content/items/loots';
import { monsters as kinds, materials } from '#content/world';
import type { Rule } from '#peer/Controls';
import { mailsOf, sendMail } from '#peer/rules/Mailbox';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { contentsOf, gift, widgets } from '#tests/items/play';
import { endGame } from '../play/Game';
import { enterWorld, type World } from './world';

afterEach(endGame);

const { PROP_ID_COIN: COIN, PROP_ID_EXP: EXP } = pb.PROP_ID;
const { ERR_CODE } = pb;

/** Kills one monster in the fields, a slime if there is one, and goes home. */
async function hunt({ monsters, kill, putAt, team, somewhereIn }: World): Promise<void> {
  const home = team();
  await putAt(somewhereIn(4));
  // Looked up after the move, since an area's units appear as the team comes near. Slimes stand
  // first in the joined list, so `find` falls back on other kinds only if no slime lives. At least
  // one living monster is needed.
  await kill([...monsters(kinds.slime.id), ...monsters()].find(monster => !monster.isDeathState())!);
  await putAt(home);
}
/**
 * Pairs each count of the client with the peer's, in this order. The kills are those of the
 * slime's kind, and the lookup needs a slime in the world, dead or alive.
 */
function ledger({ game, services, world, monsters }: World) {
  const [slime] = monsters(kinds.slime.id);
  return {
    coins: [services.PropModule.getConsumePropCount(COIN), game.player.count(COIN)],
    kills: [
      world.getWorldSyncManager().getStruckCount(slime),
      game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER, TaskParams: [slime.UnitID] }),
    ],
  };
}
/** Collects the requests of a kind that the peer carries out. */
function overhear<Q extends object>({ game }: World, type: { typeName: string; new (): Q }): Q[] {
  // Returned empty, the array grows with each request that gets through to the handler. The
  // wrapper passes the request on, so the peer still answers as before.
  const heard: Q[] = [];
  const { byType } = game.peer.handlers;
  const handle = byType.get(type.typeName)!;
  byType.set(type.typeName, (request, call) => {
    heard.push(request as Q);
    return handle(request, call);
  });
  return heard;
}

describe('the world sync', () => {
  // The faults differ in what each side knows. After a lost request neither has booked anything.
  // After a lost reply the peer has booked and the client doesn't know it, so a plain repeat would
  // count twice.
  it.each<[string, Rule]>([
    ['no fault', {}],
    ['a request that is lost', { mute: true }],
    ['a reply that is lost', { loseReply: true }],
    ['a refusal', { code: ERR_CODE.ERR_CODE_SERVER_BUSY }],
    ['a socket that is cut after the booking', { loseReply: true, drop: true }],
  ])('books every kill once after %s', async (_, fault) => {
    const play = await enterWorld();
    const { game, world } = play;
    const sync = world.getWorldSyncManager();
    const before = game.player.count(COIN);
    const booked = overhear(play, pb.SyncWorldInfoReq);
    game.peer.controls.on(pb.SyncWorldInfoReq, fault);
    await hunt(play);
    // Waits until the first report is under way, booked or refused, so that the second hunt comes
    // on top of a sync already begun.
    await game.until(() => sync.isSyncingWorld() || booked.length || game.sees('繁忙'));
    await hunt(play);
    // A sync that rests may also have just failed, so success is asked for, too. The 120 s leave
    // room for repeats.
    await game.until(() => !sync.getSyncStatus() && sync.isLastSyncSuccess(), 'a good sync', 120);
    const { coins, kills } = ledger(play);
    // More than one kill shows that both hunts are in the count. The equality below then fails on
    // a kill that was lost as well as on one booked twice.
    expect(kills[0]).toBeGreaterThan(1);
    expect([coins[0], kills[0]]).toEqual([coins[1], kills[1]]);
    // Rules out that both sides agree merely because no coins came.
    expect(coins[0]).toBeGreaterThan(before);
  });

  it('counts drops at once, and takes them back when the server refuses them for good', async () => {
    const play = await enterWorld();
    const before = ledger(play).coins;
    play.game.peer.controls.on(pb.SyncWorldInfoReq, { code: ERR_CODE.ERR_CODE_SYNC_WORLD_DATA_INVALID_TO_CLEAR }, 9);
    await hunt(play);
    expect(ledger(play).coins[0]).toBeGreaterThan(before[0]);
    await play.game.until(() => !play.world.getWorldSyncManager().getSyncStatus());
    // `before` holds both sides, so the client has to give the coins back and the peer mustn't
    // have booked them.
    expect(ledger(play).coins).toEqual(before);
  });
});

it('reports all kills when the game is hidden, also those made during a report, since phones end hidden pages', async () => {
  const play = await enterWorld();
  const { game, world } = play;
  const { application } = game.client;
  // Keeps the first report open for 4 s, so that the second hunt falls into it.
  game.peer.controls.on(pb.SyncWorldInfoReq, { delay: 4000 });
  await hunt(play);
  application.hide();
  application.show();
  await hunt(play);
  // Checks the premise: if the first report were already answered, the second hide would be no
  // different from the first.
  expect(world.getWorldSyncManager().isSyncingWorld()).toBe(true);
  application.hide();
  // Frames stand still, but not the line.
  await vi.advanceTimersByTimeAsync(5000);
  application.show();
  // Read without running the game on, so the kills must have been booked while it was hidden.
  const { coins, kills } = ledger(play);
  expect(kills[0]).toBeGreaterThan(1);
  expect([coins[0], kills[0]]).toEqual([coins[1], kills[1]]);
});

describe('the new level that a reward allows', () => {
  /** Gives the team so many times the experience for its next level, as the reply to a claim does. */
  function giveExperience({ game, services }: World, times = 1): void {
    // The threshold is read at each call. Until the client has its new level, a second call still
    // reckons with the old one.
    const Value = times * services.TeamModule.Data.NextTeamLevelExp;
    services.RewardManager.onProcessRewards(gift(game, { PropID: EXP, Value }), { banDisplayView: true });
  }
  const levelOf = ({ services }: World): number => services.TeamModule.Data.TeamLevel.Value;

  // The last column is the time allowed: half a second proves that the level doesn't wait for a
  // tick, and 16 s leave time for one.
  it.each<[string, Rule, number]>([
    ['comes at once', {}, 0.5],
    ['comes with the next tick if the request is lost', { mute: true }, 16],
    ['comes with the next tick if the reply is lost', { loseReply: true }, 16],
  ])('%s', async (_, fault, seconds) => {
    const play = await enterWorld();
    const before = levelOf(play);
    play.game.peer.controls.on(pb.SyncWorldInfoReq, fault);
    giveExperience(play);
    await play.game.until(() => levelOf(play) > before, 'the new level', seconds);
    // Exactly one level on both sides: after a lost reply, the repeat mustn't raise the team a
    // second time.
    expect([levelOf(play), play.game.player.part(Team).level]).toEqual([before + 1, before + 1]);
    expect(play.services.PropModule.getConsumePropCount(EXP)).toBe(play.game.player.count(EXP));
  });

  it("comes even if the next reward's reply already has the experience that the level left", async () => {
    const play = await enterWorld();
    const before = levelOf(play);
    // The peer raises the team and takes the experience, but the client doesn't hear of it. The
    // small second reward then brings a count from which the level's price is already gone, so the
    // count alone no longer shows that a level is due.
    play.game.peer.controls.on(pb.SyncWorldInfoReq, { loseReply: true });
    giveExperience(play);
    await play.game.run(1);
    giveExperience(play, 0.1);
    await play.game.until(() => levelOf(play) > before, 'the new level', 16);
  });

  it.each([
    ['never raises the team', 0],
    ['refuses', ERR_CODE.ERR_CODE_SERVER_BUSY],
  ])('is requested once from a server that %s, and the player reads nothing of it', async (_, code) => {
    const play = await enterWorld();
    const { game } = play;
    const TeamLevel = levelOf(play);
    // A code of 0 is falsy, so the answer is then an unchanged level and one more experience. The
    // other code is returned as it is and refuses the request.
    game.peer.handlers.on(pb.SyncWorldInfoReq, () => code || { TeamLevel, Rewards: [game.player.give({ PropID: EXP, Value: 1 })] });
    const requests = overhear(play, pb.SyncWorldInfoReq);
    giveExperience(play);
    // Looks once a second, so that a message that soon vanishes isn't missed. 40 s are more than
    // twice the 16 s allowed for a repeat above, so a second request would show.
    for (let i = 0; i < 40; i++) {
      await game.run(1);
      expect(game.sees('繁忙')).toBe(false);
    }
    expect([requests.length, levelOf(play)]).toEqual([1, TeamLevel]);
  });

  it('holds up no other request while its own is lost', async () => {
    const play = await enterWorld();
    const asked = overhear(play, pb.GetMainTaskInfoReq);
    await hunt(play);
    play.game.peer.controls.on(pb.SyncWorldInfoReq, { mute: true });
    giveExperience(play);
    // Not awaited: what counts is whether its request reaches the peer within half a second while
    // the sync gets no answer.
    void play.services.MainTaskModule.data.checkTaskFinish();
    await play.game.run(0.5);
    expect(asked).toHaveLength(1);
  });

  it("isn't taken back by the late reply to an earlier request", async () => {
    const play = await enterWorld();
    const before = levelOf(play);
    // The first request's reply is due after 3 s and knows only of the first reward. The second
    // reward comes at 1 s, and the level is read at 2 s and at 5 s, once on each side of the late
    // reply.
    play.game.peer.controls.on(pb.SyncWorldInfoReq, { delay: 3000 });
    giveExperience(play);
    await play.game.run(1);
    giveExperience(play, 2);
    await play.game.run(1);
    expect(levelOf(play)).toBe(before + 2);
    await play.game.run(3);
    expect(levelOf(play)).toBe(before + 2);
  });
});

it('shows a gain whose replies were lost in full, though reports of kills bring the same count', async () => {
  const play = await enterWorld();
  const { game } = play;
  const { MailModule } = await import('#social/mail/MailModule');
  sendMail(game.player, { title: 'coins', message: '', loots: [item(COIN, 1000)] });
  game.peer.controls.on(pb.ClaimMailRewardReq, { loseReply: true }, 3);
  // Not awaited, since its replies get lost. The hunt goes on meanwhile, and its sync brings a
  // coin count that already includes the 1000 from the mail.
  void MailModule.Instance.claimMailReward([mailsOf(game.player).find(mail => mail.Title === 'coins')!.MailID]);
  await hunt(play);
  await game.read('恭喜获得', 40);
  await game.run(2);
  // A gain worked out as the difference between the old and the new count would be wrong by now.
  // The window has to show the full 1000.
  expect(contentsOf(await widgets(game, 'RewardDisplayView'))).toEqual([[COIN, 1000]]);
});

describe('an elite', () => {
  it('is reported at once, stays dead over a change of maps, and comes back when the server says', async () => {
    const play = await enterWorld();
    const { game, monsters, putAt, somewhereIn, team } = play;
    const home = team();
    const syncs = overhear(play, pb.SyncWorldInfoReq);
    // Looked up at each call, since the chief may be another object after a change of maps.
    const chief = () => monsters(kinds.chief.id)[0];
    const countdowns = () => play.world.getAreaUnitAry(7, pb.UNIT_CATEGORY.UNIT_CATEGORY_INFORMATION_DISPLAY) ?? [];
    // The area comes first, so that the chief is there to be asked for its position.
    await putAt(somewhereIn(7));
    await putAt(chief().getRealPosition());
    await game.until(() => chief().isCombatState());
    await play.kill(chief());
    // The wait is this short because a report left for some later sync would have to be missing
    // here.
    await game.run(0.3);
    const record = syncs.at(-1)?.SyncWorldInfo?.SyncStruckDownInfos.find(({ UnitID }) => UnitID === kinds.chief.id);
    expect(record).toMatchObject({ StruckCount: 1, StruckDownIndex: 1, RichStruckDownInfos: [{ AreaID: 7 }] });

    await game.run(3);
    expect(countdowns()).toHaveLength(1);

    await putAt(home);
    await play.changeMap(1);
    await putAt(somewhereIn(7));
    await putAt(chief().getRealPosition());
    await game.run(2);
    // Still dead after the map was entered again, and with one countdown, not two.
    expect([chief().isDeathState(), countdowns().length]).toEqual([true, 1]);
    await game.until(() => !chief().isDeathState(), 'its return', 180);
    // Otherwise the team would fell the chief again at once.
    play.maps.pauseMapView();
    await game.run(3);
    expect(countdowns()).toEqual([]);
  });

  it('leaves a piece of gear, which reaches the bag even if the reply to the report is late', async () => {
    const play = await enterWorld();
    const { game, monsters, putAt, somewhereIn } = play;
    const { pieceInventories } = await import('#items/contracts');
    const { EquipmentModule } = await import('#equipment/gear/EquipmentModule');
    // Loads the gear first. Otherwise pieces that come with the loading would be taken for loot.
    await game.finish(EquipmentModule.Instance.getEquipmentMap());
    const before = pieceInventories.equipment!.records.size;
    // The reply takes 6 s and the wait below 8 s, so the bag is counted after it has come.
    game.peer.controls.on(pb.SyncWorldInfoReq, { delay: 6000 });
    await putAt(somewhereIn(7));
    await play.kill(monsters(kinds.chief.id)[0]);
    await game.run(8);
    expect(pieceInventories.equipment!.records.size).toBe(before + 1);
  });
});

it("sends a boss's fight to be checked, and its statistics with the sync", async () => {
  const play = await enterWorld();
  const { game, monsters } = play;
  const syncs = overhear(play, pb.SyncWorldInfoReq);
  const reports = overhear(play, pb.SyncWorldBattleResultReq);
  await play.putAt(play.somewhereIn(12));
  const [boss] = monsters(kinds.stoneKing.id);
  await game.until(() => !boss.isDeathState());
  // Read once the boss is alive and before the fight, as the measure for both reports.
  const health = boss.Attribute.getHp();
  await play.kill(boss);
  await game.run(0.5);

  // The request carries a gzipped message, which has to be unpacked before it can be decoded.
  const report = reports.map(one => pb.SyncBattleResultInfo.decode(gunzipSync(one.SyncBattleResultInfo))).at(-1)!;
  const batches = report.SyncBattleBatchInfos;
  expect(report).toMatchObject({ MapID: 1, CheckUnitIndexes: [boss.IndexID] });
  expect(batches[0].StartSnapshotInfo?.MonsterSnapshotInfos).toContainEqual(
    expect.objectContaining({ IsStartCombat: true, CurHp: health }),
  );
  expect(batches.at(-1)?.BattleLogInfos.at(-1)?.BattleFeatureLogInfo?.IsStruckDown).toBe(true);
  const statistics = pb.SyncBattleInfo.decode(gunzipSync(syncs.at(-1)!.SyncWorldInfo!.SyncBattleInfoBuf));
  // The last blow can take more than was left, so the damage is at least the health and needn't
  // equal it.
  expect(statistics.SyncEnemyBattleInfos[0].TotalDamageTaken).toBeGreaterThanOrEqual(health);
  expect(statistics.SyncEnemyStruckDowns).toMatchObject([{ UnitID: boss.UnitID, StruckCount: 1 }]);
});

it('places wanderers where the server says, and brings none back that was killed', async () => {
  const play = await enterWorld();
  const { game, monsters, world } = play;
  const wanderers = () => monsters(kinds.wanderer.id).filter(monster => !monster.isDeathState());
  // Tries one area after another until a wanderer is found, and then stays there. The half second
  // gives units time to appear.
  for (const areaID of [4, 6, 8, 11]) {
    if (wanderers().length) break;
    await play.putAt(play.somewhereIn(areaID));
    await game.run(0.5);
  }
  const [wanderer] = wanderers();
  // This peer ignores reports of kills, so it goes on listing the wanderer.
  game.peer.handlers.on(pb.SyncWorldInfoReq, () => ({}));
  await play.kill(wanderer);
  await game.run(70);
  // Compared by `Guid`, as other wanderers of the same kind may be alive.
  expect(wanderers().map(({ Guid }) => Guid)).not.toContain(wanderer.Guid);

  const others = wanderers();
  // Puts the peer's clock an hour ahead (3,600,000 ms). The wanderers that were left then have to
  // be released, and their kind has to be gone from the area's list.
  game.peer.controls.clockOffset += 3_600_000;
  await game.run(70);
  expect([others.every(one => one.isRelease), world.getCurAreaData()?.monsterUnitIDList.includes(kinds.wanderer.id)]).toEqual([
    true,
    false,
  ]);
});

it('reports a vein that the server placed as soon as it is dug out, and it stays away', async () => {
  const play = await enterWorld();
  const { game, services } = play;
  const syncs = overhear(play, pb.SyncWorldInfoReq);
  const all = () => play.view().getUnitList();
  // `flatMap` filters and narrows the type in one go: a unit that fails the test becomes an empty
  // array, which vanishes in the result.
  const veins = () =>
    all().flatMap(unit => (unit.isMaterial() && unit.UnitID === materials.goldVein.id && !unit.isDeathState() ? unit : []));
  for (const areaID of [4, 6, 8, 11]) {
    if (veins().length) break;
    await play.putAt(play.somewhereIn(areaID));
    await game.run(0.5);
  }
  const [vein] = veins();
  // With nothing else left to fight or dig, the last sync tells of this vein. `filter` makes a new
  // array, so removing units doesn't disturb the loop.
  for (const unit of all().filter(one => one !== vein && (one.isMonster() || one.isMaterial()))) play.world.removeUnitAtAll(unit);
  await play.kill(vein);
  await game.run(0.5);
  const record = syncs.at(-1)?.SyncWorldInfo?.SyncStruckDownInfos.find(({ UnitID }) => UnitID === vein.UnitID);
  // The record has to name the vein by its own `guid`, since the kind alone wouldn't say which one
  // is gone.
  expect(record).toMatchObject({ StruckCount: 1, RichStruckDownInfos: [{ GUIDs: [vein.guid] }] });
  expect(services.PropModule.getConsumePropCount(COIN)).toBe(game.player.count(COIN));
  await game.run(70);
  expect(veins().map(({ guid }) => guid)).not.toContain(vein.guid);
});
