/*
 * Plays runs of the battlefield mode through the real client screens and checks what the client
 * shows against what the peer counted. Most tests go through begin, which puts a round plan on the
 * player's visit before the run starts, then returns the play helpers together with the client's
 * live battle data. From there a test taps, lets game time pass or makes the peer answer badly,
 * and at last compares the reports sent with the screens or the player's belongings. The table
 * near the end shares one closing check, so its cases differ only in plan, course and expected
 * outcome.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type RoundPlan, topFieldLevel } from '#content/eventModes/battlefield';
import { monsters, type WorldMonster } from '#content/world';
import { FieldProgress, FieldVisit } from '#peer/modes/battlefield';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endGame } from '../play/Game';
import { enterFor, field, type TimedGame } from './timed';

// Each test enters a game of its own. The hook also runs after a failed test, so a broken run
// doesn't reach into the next one.
afterEach(endGame);

const { PROP_ID_GEM: GEM, PROP_ID_THREE_KINGDOMS_MAGATAMA: TICKET, PROP_ID_MEAT: MEAT } = pb.PROP_ID;
const { CompleteThreeKingdomsReq: Complete, ERR_CODE } = pb;
/**
 * The gate follows from the second and lies between 1 and 6: second 10 gives 1 + 4 = 5, second 14
 * gives 1 + 2 = 3. Waves of the same second therefore share a gate.
 */
const wave = (second: number, count = 3, monster: WorldMonster = monsters.slime) => ({ second, count, monster, gate: 1 + (second % 6) });
const round = (...waves: RoundPlan['waves']): RoundPlan => ({ waves, hasOffer: false });
/**
 * The offer opens when the round's first wave is due, and that wave waits until a card is chosen.
 */
const offering = (...waves: RoundPlan['waves']): RoundPlan => ({ waves, hasOffer: true });
/**
 * Progress belongs to one schedule of the activity, so it has to be looked up with the schedule ID
 * the player has now.
 */
const progressOf = (player: Player) =>
  player.part(FieldProgress, player.activities.get({ ActivityType: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_THREE_KINGDOMS }).ScheduleID);

/**
 * The plan has to be in place before start. With null the level keeps its own rounds. The battle
 * data is read once, after the start, and the tests go on reading that same object as the run
 * changes it.
 */
async function begin(plan: RoundPlan[] | null) {
  const play = await enterFor(field, { before: player => void (player.part(FieldVisit).plan = plan) });
  await play.start();
  return { ...play, run: play.services.ThreeKingDomsModule.Data.currentBattleData };
}
type Play = Awaited<ReturnType<typeof begin>>;

const untilOffer = async ({ game }: TimedGame): Promise<void> => {
  await game.read('选择一项强化', 60);
  await game.run(1);
};
/**
 * No living monster isn't enough, since that also happens between two waves. Only in the last
 * round, with the map paused as well, is the run won. The victory view may still be closed then,
 * which leaves tests room to step in before it.
 */
const untilWon = (play: Play) => play.fightUntil(() => play.run.isLastRound && play.maps.isMapPaused() && !play.run.aliveMonsterCount);

test('five rounds with an offer and a boss come at their seconds, and are reported once', async () => {
  // The boss is counted apart from the others: four rounds of 6 and the 2 + 3 here make 29
  // monsters, plus 1 boss.
  const last = round(wave(90, 2), wave(90, 1, monsters.stoneKing), wave(94));
  const play = await begin([
    round(wave(10), wave(14)),
    offering(wave(30), wave(34)),
    round(wave(50), wave(54)),
    round(wave(70), wave(74)),
    last,
  ]);
  const { game, run, requests } = play;
  const { EventManager } = await import('#framework/bus/EventManager');
  const { EventEnum } = await import('#framework/lists/EventEnum');
  const hints: number[] = [];
  EventManager.Instance.on(EventEnum.THREE_KINGDOMS_SHOW_MONSTER_HINT, () => hints.push(run.currentGameTime), hints);
  // The ticket count has to agree on both sides, the peer's and the client's.
  expect([game.sees('0/5'), game.player.count(TICKET), play.services.PropModule.getConsumePropCount(TICKET)]).toEqual([true, 49, 49]);

  await untilOffer(play);
  // Eight seconds pass under the open offer, yet the clock stays at 30 and the wave of that second
  // holds back.
  await game.run(8);
  expect([run.currentGameTime, run.aliveMonsterCount]).toEqual([30, 0]);
  await game.tap('cards', 0);
  expect(run.aliveMonsterCount).toBe(3);
  // This level makes its enemies a fifth stronger.
  expect(play.foes()[0].Attribute.getAtk()).toBeCloseTo(1.2 * run.round!.info.MonsterAttr[0].Atk, -0.5);

  await game.read('Lv.1');
  await untilWon(play);
  expect(run.currentGameTime).toBeGreaterThanOrEqual(100);
  // The exit does nothing once the run is won.
  await game.tap('btnExit');
  // The report hasn't gone out at this moment either. It is there once the victory view is open.
  expect([game.isOpen('ConfirmPopupView'), requests(Complete)]).toEqual([false, []]);
  await play.result('Win');
  // A hint comes five seconds before the first wave of a round: 10, 30, 50, 70 and 90 give these
  // numbers.
  expect(hints).toEqual([5, 25, 45, 65, 85]);
  expect(requests(Complete)).toMatchObject([{ IsWin: true, MonsterTotalCount: 29, BossTotalCount: 1, Round: 5 }]);
  expect(game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_KILL_THREE_KINGDOMS_MONSTER })).toBe(29);
  expect(game.texts('ThreeKingDomsBattleWinView')).toEqual(expect.arrayContaining(['通关积分', '1015', '200']));

  await game.tap('returnBtn');
  await play.expectLobby();
  expect(game.texts('ThreeKingDomsPlayMainView')).toEqual(expect.arrayContaining(['2', '1015', expect.stringMatching(/^第\d+名$/)]));
});

test('the countdown to a round covers no hero, in portrait and in landscape', async () => {
  const play = await begin([round(wave(12)), round(wave(200))]);
  const { game } = play;
  const [{ areaOf }, { MapCover }, { WaveCountdown }] = await Promise.all([
    import('#ui/helpers/areaOf'),
    import('#ui/helpers/MapCover'),
    import('#modes/threeKingdoms/battle/WaveCountdown'),
  ]);
  // The wave is due at second 12 and is announced five seconds ahead, so 20 leaves enough time.
  await game.until(() => game.shown(WaveCountdown).length > 0, 'the countdown', 20);
  const { x, y } = play.maps.CurMapManager!.getTeamUnit()!.getRealPosition();
  // Moves one hero away from the team's middle, towards where the countdown could cover it.
  play.heroes()[0].teleportToLocalPos(x, y + 90);
  for (const [width, height] of [
    [1440, 810],
    [390, 844],
    [1024, 768],
  ]) {
    game.client.screen.resize(width, height);
    await game.run(0.1);
    const area = areaOf(game.shown(WaveCountdown)[0].node);
    expect([area.right <= game.client.screen.width, MapCover.hidesHero(area)]).toEqual([true, false]);
  }
});

test('when heroes stand far apart, the camera shows the one who fights', async () => {
  const play = await begin([round(wave(200))]);
  const { nodeToScreen } = await import('#engine/input/touch');
  const { x, y } = play.maps.CurMapManager!.getTeamUnit()!.getRealPosition();
  const [fighter, ...others] = play.heroes();
  // The only wave is far off, so the fight is pretended. Just this hero counts as fighting.
  vi.spyOn(fighter, 'isCombatState').mockReturnValue(true);
  // The places are set anew every tenth of a second, for 1.5 seconds in all, so that the heroes
  // stay 400 apart while the camera moves.
  for (let i = 0; i < 15; i++) {
    fighter.teleportToLocalPos(x - 200, y);
    for (const hero of others) hero.teleportToLocalPos(x + 200, y);
    await play.game.run(0.1);
  }
  expect(nodeToScreen(fighter.node, 0, 0).x).toBeGreaterThan(210);
});

test("the settled player's team wins the first level as it is written, without a choice of the player's", async () => {
  const play = await begin(null);
  await play.game.read('敌方加成', 3);
  await play.fightUntil(() => play.game.isOpen('ThreeKingDomsBattleWinView'));
  expect(play.requests(pb.GetThreeKingdomsMonsterRoundInfoReq)).toMatchObject([{ Round: [6, 7, 8, 9, 10] }]);
  // Levels are added up because a repeated buff is raised, not listed twice: one buff at level 3
  // and one at level 2 make 5, just like five buffs at level 1.
  expect(play.run.currentBuffDatas.reduce((levels, { buffLevel }) => levels + buffLevel, 0)).toBe(5);
});

test('an offer is refreshed for free, then for gems; a raised buff replaces its lower level on every hero', async () => {
  const play = await begin([offering(wave(2, 1)), offering(wave(5, 1)), round(wave(200))]);
  const { game, run, requests } = play;
  const gems = game.player.count(GEM);
  await untilOffer(play);
  await game.tap('免费');
  // The answer to the paid refresh takes two seconds. The tap on a card falls into that wait and
  // must not send a choice for cards about to be replaced.
  game.peer.controls.on(pb.RefreshThreeKingdomsBuffReq, { delay: 2000 });
  await game.run(1);
  await game.tap('refreshBtn');
  await game.tap('cards', 0);
  await game.run(3);
  // Only the second refresh is paid for, so two refreshes cost 10 gems together.
  expect([requests(pb.ChooseThreeKingdomsBuffReq), game.sees('刷新'), game.player.count(GEM)]).toEqual([[], false, gems - 10]);

  const attack = () => play.heroes().map(hero => hero.Attribute.getAtk());
  const strengths = [attack()];
  for (const BuffLevel of [1, 2]) {
    if (BuffLevel > 1) await untilOffer(play);
    // The peer's own pick is overruled, so that both choices bring the same group, first at level
    // 1 and then at level 2.
    game.peer.controls.on(pb.ChooseThreeKingdomsBuffReq, { reply: { BuffItem: { GroupID: 1, BuffLevel, BuffID: 9110 + BuffLevel } } });
    await game.tap('cards', 1);
    await game.read(`Lv.${BuffLevel}`);
    strengths.push(attack());
  }
  const [bare, once, twice] = strengths;
  // Replacing gives twice the gain of level 1. If level 2 were added on top of level 1, the gain
  // would be 1 + 2 = 3 times as large.
  for (const i of bare.keys()) expect((twice[i] - bare[i]) / (once[i] - bare[i])).toBeCloseTo(2, 1);
  expect(run.currentBuffDatas).toHaveLength(1);

  // The buff's picture stands where a thumb steers, so a drag on it moves the team.
  const { ThreeKingDomsBattleBuffItem } = await import('#modes/threeKingdoms/battle/BuffSlots');
  const teamX = () => play.maps.CurMapView!.getTeamUnitPos()!.x;
  const x = teamX();
  await game.drag(game.shown(ThreeKingDomsBattleBuffItem)[0].clickBtn, -200, 0);
  expect(teamX()).toBeLessThan(x - 5);
});

test('the run goes on when an offer is refused, when the exit is cancelled over one, and when rounds come late', async () => {
  // The client asks for rounds after the fifth during the run, so a sixth round is needed for that
  // request to be made and refused.
  const early = [offering(wave(2, 1)), offering(wave(4, 1)), round(wave(6, 1)), round(wave(7, 1)), round(wave(8, 1))];
  const play = await begin([...early, round(wave(10, 1), wave(11, 1))]);
  const { game, run } = play;
  // Answers are used up in order: the first offer is refused, and the second arrives four seconds
  // late.
  game.peer.controls.on(pb.GetThreeKingdomsBuffInfoReq, { code: ERR_CODE.ERR_NOT_CONDITION });
  game.peer.controls.on(pb.GetThreeKingdomsBuffInfoReq, { delay: 4000 });
  game.peer.controls.on(pb.GetThreeKingdomsMonsterRoundInfoReq, { code: ERR_CODE.ERR_NOT_CONDITION }, 6);
  await game.until(() => run.currentRound === 2);
  // The exit is tapped while the second offer is still on its way, so the popup and the offer
  // meet.
  await game.tap('btnExit');
  await game.tap('取消');
  await untilOffer(play);
  // The second round's wave is due at 4, and neither the popup nor the late offer let the clock
  // run past it.
  expect(run.currentGameTime).toBe(4);
  await game.tap('cards', 2);
  await untilWon(play);
  await play.result('Win');
  expect(play.requests(Complete)).toMatchObject([{ MonsterTotalCount: 7 }]);
});

test('two waves of sixty, a second apart, all come and all die, and are cleared away', async () => {
  const play = await begin([round(wave(2, 60), wave(3, 60)), round(wave(300, 1))]);
  const { game, run, maps } = play;
  // Without higher limits, 120 living monsters would lose the run, as the case with 40 enemies
  // below shows.
  run.overLimit = new pb.OverLimitInfo({ OverLimitCountMid: 200, OverLimitCountHigh: 300 });
  await game.until(() => run.aliveMonsterCount > 100);
  await play.fightUntil(() => {
    // Weakened again at each check, so that monsters which came later are reached too.
    play.weaken('foes');
    return !run.aliveMonsterCount;
  });
  // The fallen stay on the map for a while before they are removed. The next round is at 300, so
  // the run is still going on.
  await game.run(11);
  expect([run.currentStruckMonsterCount, maps.CurMapView?.getUnitList().filter(unit => unit.isMonster())]).toEqual([120, []]);
});

const quick = [round(wave(2))];
const tough = [round(wave(2, 1, monsters.stoneKing))];
const leaveBy = async (play: Play, kind: 'Win' | 'Lose'): Promise<void> => {
  await play.result(kind, 90);
  await play.game.tap('returnBtn');
};
async function background({ game }: Play, seconds: number): Promise<void> {
  const { application } = await import('#engine/host/application');
  application.hide();
  // Only the date jumps ahead. No frames are played in between, as with a game that is really
  // hidden.
  vi.setSystemTime(Date.now() + seconds * 1000);
  application.show();
  await game.run(1);
}

// In the expectations, wins holds the IsWin of the reports the peer recorded, in order: a refused
// report is among them, a muted one isn't. Passed levels and gems are 0 unless given, and gems is
// the net change since the start of the run.
test.each<[string, RoundPlan[], (play: Play) => Promise<void>, { wins: boolean[]; passed?: number; gems?: number }]>([
  [
    'too many stay alive',
    [round(wave(2, 70, monsters.golem))],
    async play => {
      await play.game.until(() => play.foes().length);
      // Keeps both sides alive in each frame, so the number of enemies stays above the limit until
      // the countdown is over. It is popped afterwards and so must still be the last callback.
      play.game.onFrame.push(() => {
        for (const foe of play.foes()) foe.Attribute.setHp(1e9);
        for (const hero of play.heroes()) hero.Attribute.setFullHp();
      });
      await play.game.read('敌人不少于40名，0秒后失守！', 30);
      play.game.onFrame.pop();
      await leaveBy(play, 'Lose');
    },
    { wins: [false] },
  ],
  [
    'the team falls and stays down',
    tough,
    async play => {
      await play.fall();
      await play.game.tap('放弃');
      await leaveBy(play, 'Lose');
    },
    { wins: [false] },
  ],
  [
    'the team rises twice and wins',
    tough,
    async play => {
      // The first respawn is carried out but its answer is lost. The gems must still go down by 20
      // + 30 = 50 only, not by a second 20.
      play.game.peer.controls.on(pb.RespawnThreeKingdomsReq, { loseReply: true });
      for (const price of ['20', '30']) {
        await play.fall();
        expect(play.game.texts('respawnBtn')).toContain(price);
        await play.game.tap('respawnBtn');
        await play.playing(field.map);
      }
      await untilWon(play);
      await leaveBy(play, 'Win');
    },
    { wins: [true], passed: 1, gems: 200 - 50 },
  ],
  [
    'the player gives up',
    [round(wave(60))],
    async play => {
      await play.game.tap('btnExit');
      const clock = play.run.currentGameTime;
      await play.game.run(5);
      expect(play.run.currentGameTime).toBe(clock);
      await play.game.tap('确认');
      await leaveBy(play, 'Lose');
    },
    { wins: [false] },
  ],
  [
    'the game stays in the background',
    [round(wave(60))],
    async play => {
      // A short absence is forgiven, and the map plays on. A minute and a second ends the run
      // without a report.
      await background(play, 5);
      expect(play.maps.isMapPaused()).toBe(false);
      await background(play, 61);
      await play.game.read('离开游戏的时间过长，本次挑战已经结束。');
      await play.game.tap('确认');
    },
    { wins: [] },
  ],
  [
    'the server finds more kills than there were monsters',
    quick,
    async play => {
      // One kill too many for the three monsters of the plan. The win is reported, but brings
      // neither progress nor gems.
      play.run.currentStruckMonsterCount++;
      await untilWon(play);
      await play.game.read('战斗数据校验失败，本次挑战无效。');
      await play.game.tap('确认');
    },
    { wins: [true] },
  ],
  [
    'the report is refused twice',
    quick,
    async play => {
      play.game.peer.controls.on(Complete, { code: ERR_CODE.ERR_NOT_CONDITION }, 2);
      await untilWon(play);
      await play.game.read('网络不稳，请稍后再试');
      await play.game.tap('NetworkConfirmPopupView/btnOK');
    },
    { wins: [true, true] },
  ],
  [
    'the report is never answered',
    quick,
    async play => {
      // Enough silent answers to outlast the client's repeated attempts, which is why the message
      // may take up to 120 seconds.
      play.game.peer.controls.on(Complete, { mute: true }, 6);
      await untilWon(play);
      await play.game.read('网络不稳，请稍后再试', 120);
      await play.game.tap('NetworkConfirmPopupView/btnOK');
    },
    { wins: [] },
  ],
  [
    'the victory has to wait for a tip to be closed',
    quick,
    async play => {
      await untilWon(play);
      await play.game.tap('enemyAttrParent');
      await play.game.run(6);
      // The report doesn't wait for the tip, only the view does.
      expect([play.requests(Complete).length, play.game.isOpen('ThreeKingDomsBattleWinView')]).toEqual([1, false]);
      await play.game.tapBeside();
      await leaveBy(play, 'Win');
    },
    { wins: [true], passed: 1, gems: 200 },
  ],
  [
    'the socket stays closed for more than a minute',
    quick,
    async play => {
      const { game } = play;
      await untilWon(play);
      game.peer.controls.on(Complete, { drop: true });
      // More refusals than the client can use up in the 130 seconds. They have to end before the
      // button is tapped, or the new attempt would fail as well.
      game.peer.controls.refusedConnects = 1000;
      await game.run(130);
      game.peer.controls.refusedConnects = 0;
      await game.tap('NetworkConfirmPopupView/btnOK');
      await leaveBy(play, 'Win');
    },
    { wins: [true], passed: 1, gems: 200 },
  ],
  [
    'the connection breaks with the report',
    quick,
    async play => {
      // The peer has taken the report, but the client can't know. One recorded report and 200 gems
      // show that the reward is paid once.
      play.game.peer.controls.on(Complete, { loseReply: true, drop: true });
      await untilWon(play);
      await leaveBy(play, 'Win');
    },
    { wins: [true], passed: 1, gems: 200 },
  ],
])('a run ends in the lobby when %s', async (_, plan, playOut, { wins, passed = 0, gems = 0 }) => {
  const play = await begin(plan);
  const { player } = play.game;
  // Counted after the start, so only what the run itself gives or takes is compared.
  const before = player.count(GEM);
  await playOut(play);
  await play.expectLobby();
  expect(play.requests(Complete).map(({ IsWin }) => IsWin)).toEqual(wins);
  // Gems are compared on the peer and in the client, which catches a reward that only one side has
  // booked.
  expect([progressOf(player).passed, player.count(GEM), play.services.PropModule.getConsumePropCount(GEM)]).toEqual([
    passed,
    before + gems,
    before + gems,
  ]);
});

test('after the last level a fight is repeated for its loot, and even a loss pays', async () => {
  // With the top level passed, the lobby offers the repeated fight instead of a new level.
  const play = await enterFor(field, { before: player => void (progressOf(player).passed = topFieldLevel) });
  const { game } = play;
  const meat = game.player.count(MEAT);
  await play.openLobby();
  expect(game.texts()).toEqual(expect.arrayContaining(['已通关所有难度', '重复挑战奖励']));
  await game.tap('fightBtn');
  await game.tap('确认');
  await play.playing(field.map);
  await game.tap('btnExit');
  await game.tap('确认');
  await play.result('Lose');
  // The loot shown must equal what the peer added: a rise from 100 to 130 would have to read 30.
  expect(game.texts()).toEqual(expect.arrayContaining(['战斗用时', String(game.player.count(MEAT) - meat)]));
  await game.tap('英雄升级');
  await game.until(() => game.isOpen('HeroManagementView'));
});
