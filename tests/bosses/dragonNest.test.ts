/*
 * Plays the dragon nest from its lobby through fights to the result, and compares what the client
 * shows and sends with what the server's player holds. `enterNest` logs in with a prepared player,
 * opens the lobby and returns the steps `startFight`, `untilResult` and `goBack`, to be used in
 * that order. `completions` collects the fight reports sent meanwhile. Other tests change the
 * server's counters or its day and look at the lobby or the red dot again. `endGame` closes the
 * game after each test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { nestLevels, nestRules } from '#content/dragonNest/levels';
import { modeBuffs } from '#content/dungeons/dungeons';
import { goods } from '#content/items/items';
import { buildings, heroes } from '#content/world';
import { nestOf } from '#peer/bosses/Nest';
import { seasonOf } from '#peer/bosses/seasons';
import { statisticsOf } from '#peer/modes/reports';
import type { Player } from '#peer/Player';
import { Inventory } from '#peer/rules/Inventory';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { overlap } from '../play/overlap';
import { tapUnit, visit } from '../world/tour';
import { enterForBosses, hasBuff, heard, lineUp } from './play';

afterEach(endGame);

const { MAP_TYPE_DRAGON_NEST } = pb.MAP_TYPE;
const { PROP_ID_DRAGON_NEST } = pb.PROP_ID;
const [LOBBY, WIN_VIEW] = ['DragonNestPlayMainView', 'DragonNestBattleWinView'] as const;

/** Lets the player face the dragon of this level, with all dragons before it defeated. */
function standAt(player: Player, level: number): void {
  const nest = nestOf(player);
  nest.level = level;
  // Replaces the first nine records in place. Level 4 yields records for levels 0 to 3, each with
  // damage equal to the dragon's health, which counts as defeated. Level 0 still gets one record,
  // but with damage 1, so that its dragon is yet to be beaten.
  nest.best.splice(
    0,
    9,
    ...nestLevels.slice(0, Math.max(1, level)).map(({ hp }, i) => ({ level: i, damage: level ? hp : 1, seconds: 9, time: 9, lines: [] })),
  );
}

async function enterNest(before?: (player: Player) => void) {
  const world = await enterForBosses({ before });
  const { game, playing, map, expectLeft } = world;
  await game.open(LOBBY);
  // Closes the day's tip about a favoured hero.
  await game.tapBeside();
  async function startFight(): Promise<void> {
    await game.tap('fightBtn');
    // Each question is answered just when it is on screen, as not every fight raises them; tapping
    // a missing button would not do.
    for (const question of ['continueBtn', 'btnOK']) if (game.all(question).length) await game.tap(question);
    await playing(MAP_TYPE_DRAGON_NEST);
  }
  // The limit of 200 seconds leaves room for a fight that uses up its 180 seconds.
  const untilResult = () => game.until(() => game.isOpen(WIN_VIEW), 'the result', 200);
  async function goBack(): Promise<void> {
    // The map has to be remembered before the tap, because `map()` is about the current one and
    // `expectLeft` needs the one that was left.
    const left = map();
    await game.run(1);
    await game.tap('返回');
    await expectLeft(left);
    expect([game.isOpen(LOBBY), game.isOpen(WIN_VIEW)]).toEqual([true, false]);
  }
  // `heard` starts listening after the lobby has opened. The list keeps growing, so tests can read
  // it after the fight.
  return { ...world, startFight, untilResult, goBack, completions: heard(game, pb.CompleteDragonNestReq) };
}
type Nest = Awaited<ReturnType<typeof enterNest>>;

it('leads from the building through a fight and its chests to the next dragon', async () => {
  const world = await enterForBosses();
  const { game, foes, fielded, text, playing } = world;
  const { CommonChestIcon } = await import('#ui/widgets/props/CommonChestIcon');
  const completions = heard(game, pb.CompleteDragonNestReq);
  await tapUnit(game, await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.dragonNest.id));
  await game.read('在龙巢中获得');
  await game.tapBeside();
  expect(game.texts('stageView')).toEqual(['30%', '60%', '100%', '最佳进度 45.0%']);
  // The chests stand in proportion to their marks, at 5.51 units per percent: from 30% to 60% it
  // is 165.3 units, from 60% to 100% it is 220.4.
  expect(game.shown(CommonChestIcon).map(({ node }) => node.x)).toEqual([-85.7, 79.6, 300].map(x => expect.closeTo(x)));

  await game.tap('免费');
  await playing(MAP_TYPE_DRAGON_NEST);
  const favoured = fielded().filter(hero => hasBuff(hero, modeBuffs.favouredAttack));
  // Sorted, because the order in the field does not matter; the expected ids must therefore be
  // listed in sorted order too.
  expect(favoured.map(({ UnitID }) => UnitID).sort()).toEqual([heroes.archer.id, heroes.knight.id]);
  expect(hasBuff(foes()[0], modeBuffs.enemyEvasion)).toBe(true);
  await game.until(() => game.isOpen(WIN_VIEW), 'the result', 200);
  // `toMatchObject` also compares the length of an array, so a second report of the same victory
  // would fail here.
  expect(completions).toMatchObject([{ IsWin: true, MapID: 2070101, BattleTime: world.map().battleData.clock.passed }]);
  await game.run(1);
  // Levels count from 0 in the data and from 1 on screen: the dragon at index 3 is shown as 4, and
  // the next one below as 5.
  expect([text('title'), text('progressText'), ...game.texts('bestRecord')]).toEqual(['击败巨龙', '0%', '4', String(nestLevels[3].hp)]);
  for (const { name } of [goods.dragonScale, goods.dragonFang]) await game.read(name);
  await game.tap('返回');

  await game.read('最佳进度 100.0%');
  // The lobby's text can be read while the map transition is still open, so the tap has to wait
  // until that view is gone.
  await game.until(() => !game.isOpen('MapTransitionView'));
  await game.tap('下一难度');
  // The first attempt to move on is turned down until a chest has been collected. Then the same
  // button works.
  await game.read('请先领取');
  await game.tap(game.shown(CommonChestIcon)[0]);
  await game.run(2);
  await game.tapBeside();
  await game.tap('下一难度');
  await game.read('冰霜巨龙');
  // A single child in the portrait shows that the new dragon has replaced the old one instead of
  // being added to it.
  expect([text('diffText'), text('fightBtnText'), game.all('portrait')[0].children.length]).toEqual(['难度5', '免费', 1]);
});

describe('a fight is reported once with the damage that was done', () => {
  // One way for a fight to end without victory. `end` brings the end about after the fight has
  // begun, and the shared test body then waits for the result.
  interface Ending {
    level: number;
    team?: { id: number }[];
    end(nest: Nest): Promise<unknown>;
    seconds?: number;
    /** How often the server refuses the report before it takes it. */
    refusals?: number;
  }
  const endings: Record<string, Ending> = {
    'when the time is up': {
      level: 4,
      seconds: 180,
      // Leaves the exit question open for 175 seconds after the first 8. That makes 183, so the
      // limit of 180 passes before the question is cancelled.
      async end({ game }) {
        await game.run(8);
        await game.tap('btnExit');
        await game.run(175);
        await game.tap('btnCancel');
      },
    },
    'when the team has fallen': { level: 5, team: [heroes.militia, heroes.miner], end: async () => {} },
    'when the player leaves an endless level': {
      level: 6,
      async end({ game }) {
        await game.run(8);
        // An endless level has no health bar, which is also why the shared body skips the check of
        // the bars for it.
        expect(game.all('healthGroup')).toEqual([]);
        await game.tap('btnExit');
        await game.tap('btnOK');
      },
    },
    'when the socket is cut for five seconds': {
      level: 3,
      async end({ game }) {
        await game.run(8);
        await game.tap('btnExit');
        // The rules are set before the tap on `btnOK`, which is what sends the report. The report
        // meets a cut socket, and then two attempts to connect are refused.
        game.peer.controls.on(pb.CompleteDragonNestReq, { drop: true });
        game.peer.controls.refusedConnects = 2;
        await game.tap('btnOK');
      },
    },
    'when the server is too busy at first': {
      level: 3,
      refusals: 4,
      async end({ game }) {
        await game.run(8);
        await game.tap('btnExit');
        // The last argument says how often the refusal applies. It must agree with `refusals`,
        // from which the number of expected reports is worked out.
        game.peer.controls.on(pb.CompleteDragonNestReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_INTERNAL_UNKNOWN }, 4);
        await game.tap('btnOK');
      },
    },
  };

  it.each(Object.entries(endings))('%s', async (_, { level, team, end, seconds, refusals = 0 }) => {
    const nest = await enterNest(player => {
      standAt(player, level);
      // High enough for the levels in the table. The endless level asks for 43, as the test about
      // tokens shows.
      player.part(Team).level = 45;
      if (team) lineUp(player, MAP_TYPE_DRAGON_NEST, team);
    });
    const { game, foes, text, completions } = nest;
    const { hp, isEndless } = nestLevels[level];
    await nest.startFight();
    await end(nest);
    await nest.untilResult();
    expect(text('title')).toBe('挑战结束');
    // Takes the damage from the health the dragon has left. The report, the statistics and the
    // server's record are all measured against this one number.
    const Damage = hp - foes()[0].Attribute.getHp();
    // Each refused report is sent again unchanged, so four refusals make five equal reports.
    // Without `seconds` the spread adds nothing and the time is not compared.
    expect(completions).toMatchObject(Array(1 + refusals).fill({ IsWin: false, Damage, ...(seconds && { BattleTime: seconds }) }));
    const [dragon] = statisticsOf(completions[0].SyncBattleInfoBuf).SyncEnemyBattleInfos;
    // `standAt` made records just for the levels below this one, so the record at `level` comes
    // from this fight.
    expect([dragon.TotalDamageTaken, dragon.TotalDamage > 0, nestOf(game.player).best[level].damage]).toEqual([Damage, true, Damage]);
    // The percentage left is rounded up, so a living dragon does not show 0%: with 995 of 1000
    // health taken, 0.5 becomes 1%.
    if (!isEndless)
      expect([nest.shareInBars(), text('progressText')]).toEqual([
        expect.closeTo(1 - Damage / hp, 5),
        `${Math.ceil(100 - (100 * Damage) / hp)}%`,
      ]);
    await nest.goBack();
  });
});

it('the tips at the start of a fight cover nobody, in portrait and in landscape', async () => {
  const world = await enterNest(player => standAt(player, 4));
  const { game, fielded, foes } = world;
  await world.startFight();
  const { areaOf } = await import('#ui/helpers/areaOf');
  const { BattleTipsView } = await import('#battle/display/BattleTipsView');
  await game.until(() => game.shown(BattleTipsView).length > 0, 'the start tips', 5);
  // The same card is resized during one fight, so it must find a new place while it is open, not
  // just when it appears.
  for (const [width, height] of [
    [390, 844],
    [844, 390],
    [720, 1280],
  ]) {
    game.client.screen.resize(width, height);
    await game.run(0.6);
    const [{ tipOpacity }] = game.shown(BattleTipsView);
    const card = areaOf(tipOpacity);
    expect(card.left).toBeGreaterThanOrEqual(0);
    // Every unit is taken as a box 60 wide and 100 high, apart from the dragon, which gets a
    // height of 300.
    const hidden = [...fielded(), ...foes()].filter(({ node }) =>
      overlap(card, areaOf(node, { left: -30, right: 30, bottom: 0, top: node === foes()[0].node ? 300 : 100 })),
    );
    // Compares ids instead of a count, so a failure tells who was covered.
    expect(hidden.map(({ UnitID }) => UnitID)).toEqual([]);
  }
});

it('takes a token once the free fights are used up, and locks out a team of too low a level', async () => {
  const { game, services, text, startFight } = await enterNest(player => {
    standAt(player, 6);
    player.counter('dragon nest fights', 'day').value = 3;
  });
  expect([game.all('fightBtn'), game.sees('43级')]).toEqual([[], true]);
  // Moves the player back to a level his team may enter. The lobby is closed and opened again
  // below so that it takes up the change.
  standAt(game.player, 2);
  await game.tap('closeBtn');
  await game.open(LOBBY);
  expect([text('fightBtnText'), text('fightCost')]).toEqual(['挑战', '50/1']);
  await startFight();
  // One of the 50 tokens is gone both in the client's bag and in the server's, so neither side has
  // counted on its own.
  expect([services.PropModule.getConsumePropCount(PROP_ID_DRAGON_NEST), game.player.count(PROP_ID_DRAGON_NEST)]).toEqual([49, 49]);
});

it('shows the tokens that have come back since the login', async () => {
  const { game, text } = await enterNest(player => {
    player.counter('dragon nest fights', 'day').value = 3;
    player.part(Inventory).add(PROP_ID_DRAGON_NEST, -50);
    // Starts the recovery at the present moment, so that no token is due yet and the lobby begins
    // at 0.
    player.counter(`recovery of ${PROP_ID_DRAGON_NEST}`).value = player.now;
  });
  expect(text('fightCost')).toBe('0/1');
  await game.tap('closeBtn');
  // Moving the start back by two periods has the effect of waiting that long. Two tokens are due,
  // and reopening the lobby without a new login must show 2.
  game.player.counter(`recovery of ${PROP_ID_DRAGON_NEST}`).value -= 2 * nestRules.tokens.seconds;
  await game.open(LOBBY);
  expect(text('fightCost')).toBe('2/1');
});

it('the open lobby shows each state of the season in turn, with one dragon in it', async () => {
  const game = await Game.enter();
  for (let days = 0; days < 4; days++) game.peer.nextDay(-1);
  // The pairs form a ring: the state that ends one pass begins the next, and the third pair leads
  // back to the first state.
  for (const [before, after] of [
    ['后结算', '公示中'],
    ['公示中', '后开启'],
    ['后开启', '后结算'],
  ]) {
    game.peer.nextDay(8);
    await game.open(LOBBY);
    await game.read(before);
    await game.read(after);
    // The fight button may be there just in the state in which fights run, and the change of state
    // must not leave a second dragon in the portrait.
    expect([game.all('fightBtn').length, game.all('portrait')[0].children.length]).toEqual([Number(after === '后结算'), 1]);
    await game.finish(game.client.services.GameViewCtrl.closeDragonNestPlayMainView());
  }
});

it('the red dot is lit on each day of fights and on no other, also without a new login', async () => {
  const game = await Game.enter();
  const days: [number, boolean][] = [];
  for (let day = 0; day < 9; day++) {
    game.peer.nextDay(2);
    await game.run(15);
    const count = game.client.services.RedDotModule.getRedDotCount(pb.RED_DOT_TYPE.RED_DOT_TYPE_DRAGON_NEST);
    // The server's season is noted beside the client's count on the same day, so the expected days
    // need no list of their own.
    days.push([count, seasonOf(game.player.server).isFighting]);
  }
  expect(days.map(([count]) => count)).toEqual(days.map(([, isFighting]) => Number(isFighting)));
  // Two dark days among the nine make sure that both cases were met; a dot that is lit all the
  // time would fail.
  expect(days.filter(([count]) => !count)).toHaveLength(2);
});

// The columns after the name are the server's rule, how often it applies, and how many requests
// `asked` holds after the first call.
it.each([
  ['an answer without a season', { reply: { DragonNestInfo: { SeasonInfo: {} } } }, 1, 1],
  ['a refusal', { code: pb.ERR_CODE.ERR_NOT_CONDITION }, 1, 1],
  ['silence', { mute: true }, 3, 0],
])('after %s the client asks for the season once a minute, until it has the answer', async (_, rule, times, answered) => {
  const game = await Game.enter();
  const nest = game.client.services.DragonNestModule;
  const asked = heard(game, pb.GetDragonNestInfoReq);
  game.peer.controls.on(pb.GetDragonNestInfoReq, rule, times);
  const answers: [boolean, number][] = [];
  // The waits add up to 0, 30, 61 and 161 seconds. At 30 the minute is not over and no new request
  // goes out, at 61 one does and succeeds, and at 161 the answer is known and nothing more is
  // asked.
  for (const seconds of [0, 30, 31, 100]) {
    await game.run(seconds);
    answers.push([await game.finish(nest.dragonNestIsStart()), asked.length]);
  }
  expect(answers).toEqual([
    [false, answered],
    [false, answered],
    [true, answered + 1],
    [true, answered + 1],
  ]);
});
