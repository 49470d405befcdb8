/*
 * Plays each battle mode from its entrance back to the world map while the connection fails at
 * each of the mode's chosen requests. An entry of `runs` says how to enter, which requests are
 * struck and what the player does; the test at the end combines it with a kind of fault. The fault
 * is armed after entering and before playing, so the entrance itself is undisturbed. In the end
 * every chosen request must have been handled, none of them twice, and client and peer must agree
 * on what the player owns.
 */
import { afterEach, expect, test } from 'vitest';
import type { RoundPlan } from '#content/eventModes/battlefield';
import { heroes, monsters } from '#content/world';
import { FieldVisit } from '#peer/modes/battlefield';
import { Climbs } from '#peer/modes/towers';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { leaveTitanWith, lineUp } from '../bosses/play';
import { demote } from '../guild/seats';
import { endGame, type Game } from '../play/Game';
import { causeFault, type NetworkFault, networkFaults } from '../play/networkFaults';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import { enterForModes, type ModesGame } from './play';
import { enterFor, field, temple } from './timed';

afterEach(endGame);

const { MAP_TYPE } = pb;

/** One playthrough of a mode, from entering it to the return to the world map. The network fault strikes at each of `requests`. */
interface Run {
  enter(): Promise<ModesGame>;
  /**
   * Each of these has to be sent at some point in `play`. One that is never sent is missing from
   * the handled kinds, and the test fails.
   */
  requests: MessageClass[];
  play(game: ModesGame): Promise<void>;
}

/** Waits until the connection is back and the missing replies have come. */
async function waitForConnection(game: Game): Promise<void> {
  // A fault needs a moment to show. Without this pause the condition below could be true at once,
  // before the connection has broken.
  await game.run(2);
  // Back means two things: the peer answers again, and one of its sessions belongs to a player who
  // has logged in, not merely to an open connection.
  const isBack = () => !game.peer.controls.silent && [...game.peer.sessions].some(({ ticket }) => ticket.player);
  await game.until(() => isBack() && !game.isOpen('NetworkConfirmPopupView'), 'the connection');
  await game.run(3);
}
/** Lets the team fall in a dungeon, up to the window that offers to revive it. */
async function fall({ game, weaken, fightUntil, foes }: ModesGame): Promise<void> {
  // The condition does work of its own. Each time `fightUntil` asks, it puts the heroes at 1 point
  // of health and the foes back at full health, so the fight can't be won before the team falls.
  await fightUntil(() => {
    weaken('heroes');
    for (const foe of foes()) foe.Attribute.setFullHp();
    return game.isOpen('DungeonRespawnView');
  });
  await game.run(1);
}
async function winBoss({ game, playing, foes }: ModesGame, map: pb.MAP_TYPE): Promise<void> {
  await game.tap('fightBtn');
  // Which questions come up depends on the team and the boss, so each is answered only if its
  // button is there.
  for (const question of ['continueBtn', 'btnOK']) if (game.all(question).length) await game.tap(question);
  await playing(map);
  // Only after `playing` are the map's bosses there to be found. With 1 point of health left, the
  // next hit wins.
  for (const boss of foes()) boss.Attribute.setHp(1);
  await game.read('返回');
  await game.run(2.1);
  await game.tap('返回');
}

const runs: Record<string, Run> = {
  tower: {
    // Four passed levels make the fifth the next one, and its name is read before the fight.
    enter: () => enterForModes({ before: player => void player.part(Climbs).passed.set(0, 4) }),
    requests: [pb.ChallengeTrialTowerReq, pb.PassTrialTowerReq],
    async play({ game, playing, weaken }) {
      await game.tap('挑战');
      await game.tap('challengeBtn', 1);
      await game.read('第5层');
      await game.tap('fightBtn');
      // This offer doesn't always come. Declining it keeps the run on the same path whether it
      // appears or not.
      if (game.sees('要直达吗')) await game.tap('取消');
      await playing(MAP_TYPE.MAP_TYPE_TOWER);
      weaken('foes');
      await game.until(() => game.isOpen('TrialTowerBattleWinView'));
      await game.run(1);
      await game.tap('confirmBtn');
    },
  },
  dungeon: {
    enter: enterForModes,
    requests: [pb.EnterSummonDungeonReq, pb.RespawnSummonDungeonReq, pb.EnterSummonDungeonNextFloorReq, pb.CompleteSummonDungeonReq],
    async play(play) {
      const { game, playing, foes } = play;
      await game.open('DungeonCenterView');
      await game.tap('进入副本');
      await playing(MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON);
      await fall(play);
      await game.tap('respawnBtn');
      await playing(MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON);
      // Added only after the fall and the respawn. From then on it acts on every frame, so foes
      // that appear on later floors are brought down to 1 point as well. Those still loading are
      // left for a later frame.
      game.onFrame.push(() => {
        for (const foe of foes()) if (foe.isLoad()) foe.Attribute.setHp(1);
      });
      await play.fightUntil(() => game.sees('通关用时'));
      await game.run(1);
      await game.tap('returnBtn');
    },
  },
  titan: {
    enter: () =>
      enterForModes({
        before(player) {
          demote(player, pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_MEMBER);
          leaveTitanWith(player, 1000);
          lineUp(player, MAP_TYPE.MAP_TYPE_GUILD_BOSS, [heroes.knight, heroes.archer, heroes.mage]);
        },
      }),
    requests: [pb.GuildBossChallengeReq, pb.GuildBossCompleteReq],
    async play(play) {
      await play.game.open('GuildBossPlayMainView');
      await winBoss(play, MAP_TYPE.MAP_TYPE_GUILD_BOSS);
    },
  },
  dragon: {
    enter: enterForModes,
    requests: [pb.ChallengeDragonNestReq, pb.CompleteDragonNestReq],
    async play(play) {
      await play.game.open('DragonNestPlayMainView');
      await play.game.tapBeside();
      await winBoss(play, MAP_TYPE.MAP_TYPE_DRAGON_NEST);
    },
  },
  battlefield: {
    enter() {
      const round = (second: number, hasOffer = false): RoundPlan => ({
        waves: [{ second, count: 2, monster: monsters.slime, gate: 1 }],
        hasOffer,
      });
      // Two rounds of two slimes, at seconds 2 and 4. Only the first has an offer, so the run
      // makes exactly one choice of a buff.
      return enterFor(field, { before: player => void (player.part(FieldVisit).plan = [round(2, true), round(4)]) });
    },
    requests: [
      pb.ChallengeThreeKingdomsReq,
      pb.RefreshThreeKingdomsBuffReq,
      pb.ChooseThreeKingdomsBuffReq,
      pb.RespawnThreeKingdomsReq,
      pb.CompleteThreeKingdomsReq,
    ],
    async play(play) {
      // `Run.play` is typed for the plain game of modes, but `enter` above returns what `enterFor`
      // gives, with `start`, `fall` and `result` besides. The cast holds only as long as the two
      // go together.
      const { game, start, fall, playing, result } = play as Awaited<ReturnType<typeof enterFor>>;
      await start();
      await game.read('选择一项强化');
      await game.run(1);
      await game.tap('refreshBtn');
      // The fault strikes at the refresh too. The choice is a struck request of its own and has to
      // wait until the refresh has been settled.
      await waitForConnection(game);
      await game.tap('cards', 0);
      await game.read('Lv.1');
      await fall();
      await game.tap('respawnBtn');
      await playing(field.map);
      await play.fightUntil(() => game.isOpen('ThreeKingDomsBattleWinView'));
      await result('Win');
      await game.tap('returnBtn');
    },
  },
  temple: {
    enter: () => enterFor(temple),
    requests: [pb.ChallengeHavocTempleReq, pb.RespawnHavocTempleReq, pb.CompleteHavocTempleReq],
    async play(play) {
      const { game, start, fall, playing, result } = play as Awaited<ReturnType<typeof enterFor>>;
      await start();
      await fall();
      await game.tap('respawnBtn');
      await playing(temple.map);
      // Leaves on purpose after the respawn, so the completion is reported as a defeat and no room
      // has to be cleared.
      await game.tap('btnExit');
      await game.tap('确认');
      await result('Lose', 90);
      await game.tap('returnBtn');
    },
  },
};

/**
 * The position of a run in `runs` picks its fault, modulo the number of faults. A run inserted in
 * the middle therefore shifts the faults of those after it.
 */
const faults = Object.keys(networkFaults) as NetworkFault[];
// The network faults take turns, one for each run. With `FAULTS=all` every run meets every fault.
const cases = Object.keys(runs).flatMap((name, i) =>
  (process.env.FAULTS === 'all' ? faults : [faults[i % faults.length]]).map(fault => [name, fault] as const),
);

test.each(cases)(
  '%s: nothing is lost or paid twice when the connection is %s after each request',
  async (name, fault) => {
    const { enter, requests, play } = runs[name];
    const modes = await enter();
    const { game } = modes;
    // Kept before `game.until` is replaced, or the new function would call itself. `playing` and
    // `fightUntil` look the method up on `game` at each call, so they get the longer limits too: a
    // wait of 1 s becomes 61 s, the default 60 s becomes 120 s.
    const { until } = game;
    // Allows 60 s more for each wait, since the fault delays replies.
    game.until = (isTrue, what, limit = 60) => until.call(game, isTrue, what, limit + 60);
    game.expectFault(/time ?out|closed|network/i);
    const kinds = requests.map(({ typeName }) => typeName);
    // Fills its result while the game is played, which is why the value is compared only at the
    // end.
    const handled = causeFault(game, fault, kinds);
    await play(modes);
    await modes.playing(MAP_TYPE.MAP_TYPE_WORLD);
    // The last request is struck as well. Its reply has to arrive before the possessions of the
    // two sides can be compared.
    await waitForConnection(game);
    expect(handled).toEqual({ done: new Set(kinds), twice: [] });
    expect(await asClientHasIt(game)).toEqual(asPeerHasIt(game));
  },
  patience(5),
);
