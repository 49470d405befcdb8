/*
 * Plays through the recruiting hall with a whole game, the client together with its peer. Most
 * tests stack known boards on the peer before the hall opens, tap through the page, and then
 * compare the client's stock with the peer's. Replies are delayed, lost or refused on purpose to
 * see that nothing is paid twice and no hero goes unseen. The rest cover the rate-up pool,
 * automatic recruiting and the view that presents new heroes. Time passes only as the tests run
 * the game, so the waits between steps are part of each case.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { coinForRecruit } from '#content/formulas';
import { clipOf, goods } from '#content/items/items';
import { heroes } from '#content/world';
import { Privileges } from '#peer/handlers/privileges';
import type { Player } from '#peer/Player';
import { RecruitBoard, RecruitPool } from '#peer/rules/RecruitPool';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { setStock } from '#tests/heroes/play';
import { owned } from '#tests/items/play';
import { endGame, Game } from '#tests/play/Game';
import { closeRewards } from '#tests/shop/play';
import { enterTown } from '#tests/world/tour';

afterEach(endGame);

const { PROP_ID_COIN: COIN, PROP_ID_GEM: GEM, PROP_ID_HERO_PUB_UP_TICKET: TICKET, PROP_ID_HERO_PUB_UP_POINT: POINT } = pb.PROP_ID;
const { herder, knight, mage, priest, dragonKing, moonGoddess, stormSage } = heroes;
/**
 * A board is three hero IDs. With the same hero three times, the outcome is known whichever card
 * is drawn.
 */
const thrice = ({ id }: { id: number }) => [id, id, id];

/** Opens the hall at the permanent pool, which deals these boards first. */
async function inHall(boards: number[][], before?: (player: Player) => void): Promise<Game> {
  const game = await Game.enter({
    before(player) {
      // Enough for 100 single recruits, the number from which spent() counts down.
      setStock(player, COIN, 100 * coinForRecruit);
      player.part(RecruitBoard, 0).stacked.push(...boards);
      // Runs last, so a test can replace the stock of coins set above.
      before?.(player);
    },
  });
  await game.open('PubMainView', null, null, 0);
  await game.run(2);
  return game;
}
/** Recruits, and waits through the whole show until the page is back. */
async function recruit(game: Game, isNew = false): Promise<void> {
  await game.tap('recruitBtn');
  if (isNew) {
    // The hint appears on the view of a new hero, and a tap beside it closes the view. Without
    // that tap, the view would stay over the page.
    await game.until(() => game.all('emptyTipsTxt').length, 'a new hero', 15);
    await game.run(0.5);
    await game.tapBeside();
  }
  await game.run(10);
}
const board = (game: Game) => game.client.services.PubModule.Data.getHeroPubData();
/**
 * Coins spent, in prices of a single recruit, first as the client has it and then as the peer
 * does. With 98 prices left, both give 2. It holds only for a game that began with 100.
 */
const spent = (game: Game) => [owned(game, COIN), game.player.count(COIN)].map(left => 100 - left / coinForRecruit);

describe('the permanent pool', () => {
  it('gives a whole board away at rising prices, presents a new hero, and deals anew', async () => {
    const game = await inHall([thrice(herder), thrice(knight)], player => setStock(player, goods.pubTicket.id, 5));
    await game.tap('addBtn');
    await game.read('2倍招募');
    // Only this first draw brings someone new. The herder is in the team afterwards, so the other
    // two draws give no view to dismiss.
    await recruit(game, true);
    expect(spent(game)).toEqual([2, 2]);
    expect(game.player.part(Team).heroes.has(herder.id)).toBe(true);
    await recruit(game);
    await recruit(game);
    // All three draws together have cost coins for 5 single recruits and 2 of the 5 tickets.
    expect([...spent(game), owned(game, goods.pubTicket.id)]).toEqual([5, 5, 3]);
    expect(owned(game, clipOf(herder))).toBe(game.player.count(clipOf(herder)));
    // The third draw empties the first board, so the second one, with the knights, has taken its
    // place.
    expect([game.sees(knight.name), game.sees(herder.name)]).toEqual([true, false]);
  });

  it('offers the higher bet as soon as the team has its level, though the board stays', async () => {
    const game = await inHall([thrice(herder)], player => void (player.part(Team).level = 14));
    await game.tap('maxBtn');
    await game.read('2倍招募');
    // The level changes on the peer and is then passed to the client by hand. Both need it: the
    // client to offer the bet, the peer to judge the same team.
    game.player.part(Team).level = 15;
    game.client.services.TeamModule.syncTeamLevel(15);
    await game.tap('maxBtn');
    await game.read('5倍招募');
    await recruit(game, true);
    expect(spent(game)).toEqual([5, 5]);
  });

  it('shows the drawn hero in the middle with what he brings, and then as taken in his place', async () => {
    const game = await inHall([thrice(knight)]);
    const cards = game.all('pubCardViewList');
    const places = cards.map(card => card.x);
    // Read before the draw, to find the same amount on the enlarged card later.
    const brought = game.texts(cards[0]).find(text => /^x\d/.test(text))!;
    await game.tap('recruitBtn');
    await game.read('招募成功', 8);
    await game.run(1.3);
    // The drawn card is the one that is enlarged, which is how the tests tell it from the others.
    const drawn = cards.find(card => card.scaleX > 1)!;
    expect([drawn.x, game.texts(drawn)]).toEqual([0, expect.arrayContaining([brought])]);
    // The other cards would shine through the light of the drawn one.
    expect(cards.filter(card => card !== drawn).map(card => card.parent!.opacity)).toEqual([0, 0]);
    await game.run(6);
    // Back in the row, the card no longer shows the amount, the word for shards or an x0 left over
    // from them.
    expect([cards.map(card => card.x), game.texts(drawn).filter(text => [brought, '碎片', 'x0'].includes(text))]).toEqual([places, []]);
  });

  it('has the cards beside the controls on a wide screen, and in the middle while one is drawn', async () => {
    const game = await inHall([thrice(knight)]);
    const { screen } = game.client;
    screen.resize(1440, 810);
    await game.run(0.1);
    // The distance of the cards from the middle of the screen: on a width of 1440, a container at
    // 1000 gives 280, and 0 means centred.
    const fromMiddle = () => Math.round(game.all('heroCardContainer')[0].worldPosition.x - screen.width / 2);
    const aside = fromMiddle();
    expect(aside).toBeGreaterThan(screen.width / 8);
    const [head] = game.all('head');
    await game.tap('recruitBtn');
    await game.read('招募成功', 8);
    expect(fromMiddle()).toBe(0);
    // The controls would show through the cards that are on their way back.
    const { areaOf } = await import('#ui/helpers/areaOf');
    const overlaps: number[] = [];
    // Follows the way back in steps of a thirtieth of a second, since an overlap may last only a
    // few frames. It ends when the cards stand where they were before the draw.
    while (fromMiddle() < aside) {
      await game.run(1 / 30);
      const isSeen = head.visible && head.opacity * head.parent!.opacity > 0;
      // Positive where the controls reach into the first card: a right edge at 500 and a left edge
      // at 497 give 3, which is still within the limit of 5.
      if (isSeen) overlaps.push(areaOf(head).right - areaOf(game.all('pubCardViewList')[0]).left);
    }
    // If the controls stay hidden until the cards are back, the list is empty and its maximum is
    // -Infinity, which passes as well.
    expect(Math.max(...overlaps)).toBeLessThan(5);
  });

  it('brings a new hero even if all replies were lost', async () => {
    const game = await inHall([thrice(herder)]);
    game.peer.controls.on(pb.RecruitPubHeroReq, { loseReply: true }, 3);
    await game.tap('recruitBtn');
    await game.until(() => game.all('emptyTipsTxt').length, 'the new hero', 40);
    // Asks the client's own data, since the peer could know of the hero while the client had
    // missed him.
    expect(game.client.services.TeamModule.Data.isOwnHero(herder.id)).toBe(true);
  });

  // The reply is held back for 7 seconds. After 6 seconds and the half second that follows the
  // closing, it is still on its way, so the hall is gone before it comes.
  const beforeReply = (game: Game) => game.run(6);
  // The client's coins drop when it takes in the reply, so this stops at the moment between the
  // reply and the show.
  const atReply = (game: Game) => game.until(() => spent(game)[0] > 0);
  it.each([
    ['a new hero', 'before the reply', beforeReply, herder, 'PubNewHeroView', herder.name],
    ["another's shards", 'before the reply', beforeReply, knight, 'RewardDisplayView', `${knight.name}碎片`],
    ['a new hero', 'at the reply', atReply, herder, 'PubNewHeroView', herder.name],
    ["another's shards", 'at the reply', atReply, knight, 'RewardDisplayView', `${knight.name}碎片`],
  ] as const)('shows %s also to a player who has left %s', async (_what, _when, moment, hero, form, name) => {
    const game = await inHall([thrice(hero)]);
    game.peer.controls.on(pb.RecruitPubHeroReq, { delay: 7000 });
    await game.press('recruitBtn');
    await moment(game);
    await game.close();
    await game.run(0.5);
    expect(game.isOpen('PubMainView')).toBe(false);
    await game.until(() => game.isOpen(form), 'what was recruited', 5);
    await game.run(3);
    expect(game.texts(form)).toContain(name);
  });

  it('shows a recruit once to a player who looks at the other pool at the reply, and lets him recruit on', async () => {
    const game = await inHall([thrice(knight)]);
    const [own, other] = game.all('tabContainer')[0].children;
    await game.press('recruitBtn');
    await atReply(game);
    await game.press(other);
    await closeRewards(game);
    await game.press(own);
    await game.run(3);
    expect(game.sees('招募成功')).toBe(false);
    await recruit(game);
    // The first card costs 1 and the second of the same board 1.5, together 2.5. A recruit that
    // had been counted twice would show here.
    expect(spent(game)).toEqual([2.5, 2.5]);
  });

  it("recruits no hero whom the player hasn't seen: once the board has expired, the first press deals anew", async () => {
    const game = await inHall([thrice(herder), thrice(knight)]);
    // Sets the same end for the board on the peer and in the client, 2 seconds from now. Setting
    // just one would leave the two sides at odds about whether it has expired.
    game.player.part(RecruitBoard, 0).changeTime = board(game).ChangeTime = game.player.now + 2;
    await game.run(4);
    await recruit(game);
    // The press has only replaced the board: nothing is paid, and the knights are on show. The
    // next press recruits from them at the price of 1.
    expect([spent(game), game.sees(knight.name), game.sees(herder.name)]).toEqual([[0, 0], true, false]);
    await recruit(game);
    expect(spent(game)).toEqual([1, 1]);
  });

  it('deals anew for a video, which costs no gems', async () => {
    const game = await inHall([thrice(herder), thrice(knight)]);
    const gems = owned(game, GEM);
    await game.tap('reFreshBtn');
    await game.tap('看视频刷新');
    await game.read(knight.name, 10);
    expect([owned(game, GEM), game.player.count(GEM)]).toEqual([gems, gems]);
  });

  it('warns before a great hero is given up, and deals anew for gems', async () => {
    const game = await inHall([thrice(dragonKing), thrice(herder), thrice(knight)]);
    await recruit(game);
    expect(game.all('betNode')).toEqual([]);
    await game.tap('放弃');
    await game.read('还有金色或更好的英雄在座');
    await game.tap('确认');
    await game.read(herder.name, 5);
    await game.run(2);
    const gems = owned(game, GEM);
    await game.tap('reFreshBtn');
    // The peer carries out the request but its reply is lost, so the client has to ask again. The
    // price of 30 may still be taken only once.
    game.peer.controls.on(pb.RefreshHeroPubInfoReq, { loseReply: true });
    expect(game.texts('ticketNumTxt')).toEqual(['30']);
    await game.tap('ticketNode');
    await game.read(knight.name);
    expect([gems - owned(game, GEM), gems - game.player.count(GEM)]).toEqual([30, 30]);
  });

  // Each case lets the board expire at a different moment between the question and the peer's
  // answer. The board has 4 seconds left when the question opens.
  it.each<[when: string, pass: (game: Game) => unknown]>([
    ['while the question is open', game => game.run(5)],
    [
      'a moment before the press',
      async game => {
        // Waits for the last second on the client and then moves the peer's clock a second ahead,
        // so the peer takes the board as expired while the client still counts.
        await game.until(() => board(game).LeftTime === 1);
        // The client's clock may be a second behind.
        game.peer.controls.clockOffset += 1000;
      },
    ],
    ['before the lost request is sent again', ({ peer }) => peer.controls.on(pb.RefreshHeroPubInfoReq, { mute: true })],
  ])('takes nothing for new heroes if they come for free %s, and shows them', async (_when, pass) => {
    const game = await inHall([thrice(herder), thrice(knight), thrice(mage)]);
    game.player.part(RecruitBoard, 0).changeTime = board(game).ChangeTime = game.player.now + 4;
    const gems = owned(game, GEM);
    await game.tap('reFreshBtn');
    // A price is on show, so a charge would be visible in the gems compared at the end.
    expect(game.texts('ticketNumTxt')).toEqual(['5']);
    await pass(game);
    await game.tap('ticketNode');
    await game.read(knight.name, 15);
    expect([owned(game, GEM), game.player.count(GEM)]).toEqual([gems, gems]);
  });

  it("takes nothing, and tells of the bad line, if it can't ask whether new heroes have come for free", async () => {
    const game = await inHall([thrice(herder), thrice(knight), thrice(mage)]);
    game.player.part(RecruitBoard, 0).changeTime = board(game).ChangeTime = game.player.now + 4;
    const gems = owned(game, GEM);
    await game.tap('reFreshBtn');
    // Keeps the request for the board unanswered. The 5 seconds that follow outlast the board, so
    // the client can't learn what has replaced it when the player taps.
    game.peer.controls.on(pb.GetHeroPubInfoReq, { mute: true }, 50);
    await game.run(5);
    await game.tap('ticketNode');
    await game.read('网络不稳', 60);
    expect([owned(game, GEM), game.player.count(GEM)]).toEqual([gems, gems]);
  });

  it('takes the price at most once after a refusal, a lost reply, a second tap and a visit cut short', async () => {
    const game = await inHall([thrice(knight)]);
    game.peer.controls.on(pb.RecruitPubHeroReq, { code: pb.ERR_CODE.ERR_CODE_FEATURE_LOCKED });
    await recruit(game);
    expect(spent(game)).toEqual([0, 0]);

    game.peer.controls.on(pb.RecruitPubHeroReq, { loseReply: true }, 3);
    await recruit(game);
    // Two cards left means that the client has learnt of the one draw whose reply was lost.
    await game.until(() => board(game).getUnRecruitCards().length === 2, 'the board as the server has it');
    await closeRewards(game);
    expect(spent(game)).toEqual([1, 1]);

    game.peer.controls.on(pb.RecruitPubHeroReq, { delay: 900 });
    await game.tap('recruitBtn');
    // A second tap while the reply is still held back for 900 milliseconds. It must not start
    // another recruit.
    game.client.player.tapAt(360, 198);
    await game.run(1);
    const { GameUIManager, ViewForms } = game.client.services;
    GameUIManager.closeView(ViewForms.PubMainView);
    await game.run(10);
    // 1 for the first card and 1.5 for the second. The refusal, the second tap and the closed hall
    // have added nothing.
    expect(spent(game)).toEqual([2.5, 2.5]);
  });
});

it('deals a newcomer the mage and then the priest', async () => {
  const { player } = await Game.enter({ as: 'new' });
  const pool = new RecruitPool(player, 0);
  for (const hero of [mage, priest]) {
    expect(pool.take(1).hero).toBe(hero);
    // Hands over the hero's clip before the next draw, so that the priest is drawn for a player
    // who already has the mage's.
    player.give([{ PropID: clipOf(hero), Value: 1 }]);
  }
});

/** Opens the hall at the rate-up pool, with three knights on the board. */
async function enterRateUp() {
  const game = await Game.enter({ before: player => setStock(player, TICKET, 30) });
  await enterTown(game);
  await game.tap('zhaomubtn');
  await game.read('幸运值');
  await game.run(4);
  // The rate-up pool is the last tab, and its ID also names the board on the peer.
  const { ScheduleID } = game.client.services.PubModule.Data.getViewTabDataList().at(-1)!;
  const dealt = game.player.part(RecruitBoard, ScheduleID);
  // Replaces the cards that were dealt at random, so that the draws bring nobody new and need no
  // extra tap.
  dealt.cards = thrice(knight).map(id => ({ id, isTaken: false }));
  return { game, dealt };
}

it('the rate-up pool takes tickets, gives points, and brings the wished hero when luck is full', async () => {
  const { game, dealt } = await enterRateUp();

  await game.tap('bonusImg');
  await game.tap(`PubUpHeroSelectView/${moonGoddess.name}`);
  await game.tap('sureBtn');
  expect(dealt.wished).toBe(moonGoddess.id);

  const points = owned(game, POINT);
  await game.tap('maxBtn');
  for (let card = 0; card < 3; card++) await recruit(game);
  // Three draws at the highest bet use up all 30 tickets and give 150 points, 5 for each ticket.
  expect([owned(game, TICKET), owned(game, POINT) - points]).toEqual([0, 150]);
  // The three draws have emptied the board, so the wished hero is seen on the one dealt after it.
  expect(game.sees(moonGoddess.name)).toBe(true);
  await game.tap('entries/targetNode');
  expect(game.isOpen('BlackMarketView')).toBe(true);
  await game.close();
  await game.run(1);
  expect(game.texts('TopView')).toContain(String(points + 150));
});

it('the stars that fly from a drawn hero stay clear of his card', async () => {
  const { game } = await enterRateUp();
  const cards = game.all('pubCardViewList');
  await game.tap('recruitBtn');
  await game.read('招募成功', 8);
  const drawn = cards.find(card => card.scaleX > 1)!;
  let seen = 0;
  for (let t = 0; t < 1.5; t += 0.05) {
    await game.run(0.05);
    for (const star of game.all('Points')) {
      const tail = star.child('Tail');
      // A star counts only while its tail is there and clearly visible; one that has nearly faded
      // may be anywhere.
      if (!tail?.active || tail.opacity < 40) continue;
      const { x, y } = star.worldPosition;
      const place = drawn.toLocal(x, y);
      // The place is measured from the middle of the card and in its own scale. A star is on the
      // card only if it is within half the width and half the height: beside a card 200 wide, x =
      // 120 is clear at any height.
      expect(Math.abs(place.x) < drawn.width / 2 && Math.abs(place.y) < drawn.height / 2).toBe(false);
      seen++;
    }
  }
  // Without enough visible stars, the loop would have checked next to nothing and passed.
  expect(seen).toBeGreaterThan(5);
});

it('a hall that is opened right after the login shows the rate-up pool as soon as that has come', async () => {
  const game = await Game.enter();
  const { ActivityModule } = game.client.services;
  const rateUp = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP;
  await game.until(() => ActivityModule.Data.getActivityDataByActivityType(rateUp), 'the pool');
  const { scheduleID } = ActivityModule.Data.getActivityDataByActivityType(rateUp)!;
  const info = ActivityModule.Data.activityInfoMap.get(scheduleID)!;
  // Takes the pool away again but keeps its data, which recreates the moment after a login when
  // the hall opens before the pool has come.
  ActivityModule.removeActivityData(scheduleID);
  await game.open('PubMainView', null, null, scheduleID);
  const tabs = () => game.all('PubMainView/tabContainer')[0].children.length;
  expect(tabs()).toBe(1);
  await ActivityModule.addActivity(info);
  expect(tabs()).toBe(2);
  await game.read('幸运值');
});

it('the announcement of the rate-up pool shows the heroes that its table names', async () => {
  async function prepare(): Promise<void> {
    const { ConfigModule } = await import('#framework/config/ConfigModule');
    const rowsOf = ConfigModule.getConfigAry.bind(ConfigModule);
    const BonusItems = [new pb.HeroPubUpBonusItem({ HeroID: knight.id })];
    // Only the rows of this one table change, and as copies, so the rows that the client holds
    // stay as they were. Other tables pass through the bound original.
    ConfigModule.getConfigAry = key => {
      const rows = rowsOf(key);
      return key === 'HeroPubUpBonus' ? (rows?.map(row => Object.assign(new pb.HeroPubUpBonusRow(), row, { BonusItems })) as never) : rows;
    };
  }
  const game = await Game.enter({ prepare });
  const { ActivityModule } = game.client.services;
  await game.until(() => ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP), 'the pool');
  await game.open('ActivityPubUpPreviewView');
  const isNamed = ({ name }: { name: string }) => game.texts('ActivityPubUpPreviewView').includes(name);
  // Goes through every hero, so a name on the page that the table doesn't give fails just as a
  // missing one does.
  expect(Object.values(heroes).filter(isNamed)).toEqual([knight]);
});

describe('automatic recruiting', () => {
  async function start(boards: number[][], aDay: number, before?: (player: Player) => void): Promise<Game> {
    const game = await inHall(boards, player => {
      // Grants the number of automatic recruits a day through a privilege, under a source of its
      // own.
      player
        .part(Privileges)
        .bySource.set('test', { items: [{ PrivilegeType: pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, Value: aDay }] });
      before?.(player);
    });
    await game.tap('recruitSettingBtn');
    await game.tap('金色英雄');
    // Saving the settings also starts the run, so the game that is returned is already recruiting.
    await game.tap('saveBtn');
    return game;
  }
  const plain = (count: number) => Array.from({ length: count }, () => thrice(knight));

  it('leaves the first board with a wanted hero to the player', async () => {
    const game = await start([thrice(herder), thrice(knight), thrice(stormSage)], 100);
    await game.until(() => game.all('PubNewHeroView/emptyTipsTxt').length, 'a new hero');
    await game.tapBeside();
    await game.read('你想要的英雄来了');
    await game.tap('去看看');
    await game.run(3);
    // One card each from the boards of the herder and the knight makes 2. The board with the
    // wanted hero is untouched, and the third recruit is the player's own.
    expect([...spent(game), game.sees(stormSage.name)]).toEqual([2, 2, true]);
    await recruit(game);
    expect(spent(game)).toEqual([3, 3]);
  });

  it.each([
    ['the recruits of the day are used', 2, 100, '今日的自动招募次数已用完'],
    ['the coins are gone', 100, 2, 'coinNoEnough'],
  ])('stops when %s', async (_, aDay, recruitsOwned, sign) => {
    const game = await start(plain(5), aDay, player => setStock(player, COIN, recruitsOwned * coinForRecruit));
    await game.until(() => game.all(sign).length, sign);
    // Either limit stops the run after two recruits: 98 are left of 100, or none of 2.
    expect(game.player.count(COIN) / coinForRecruit).toBe(recruitsOwned - 2);
  });

  it('stops after a failure, and when the player says so', async () => {
    const game = await start(plain(20), 100);
    game.peer.controls.on(pb.RecruitPubHeroReq, { loseReply: true }, 3);
    await game.until(() => game.all('closeArea').length, 'the end of the run');
    await closeRewards(game);
    await game.tapBeside();
    await game.run(3);
    // After the lost replies, the client must have caught up with what the peer has really taken.
    expect(owned(game, COIN)).toBe(game.player.count(COIN));

    await game.tap('reFreshBtn');
    // Deals a fresh board for gems before the second run is started from the settings.
    await game.tap('ticketNode');
    await game.run(4);
    await game.tap('recruitSettingBtn');
    await game.tap('saveBtn');
    await game.run(3);
    await game.tapBeside();
    await game.read('要停止自动招募吗', 1);
    await game.tap('确认');
    await game.until(() => game.all('closeArea').length, 'the end of the run', 5);
  });

  it('rests when its list is full, and offers to go on', async () => {
    const game = await start(plain(40), 100);
    await game.until(() => game.all('closeArea').length, 'the end of the run', 120);
    // The run ends after 30 recruits although 40 boards were stacked. The total of 30 shows that
    // each cost the price of a first card, so it takes one card from a board and moves on.
    expect(spent(game)).toEqual([30, 30]);
    await game.run(0.5);
    await game.tapBeside();
    await game.until(() => game.isOpen('PubAutoRecruitSettingView'), 'the settings', 3);
  });
});

it('presents new heroes one after the other, also one who comes meanwhile', async () => {
  const game = await Game.enter();
  await game.open('PubNewHeroView', [mage.id, priest.id]);
  const { HeroFigure } = await import('#battle/display/HeroFigure');
  const figure = () => game.all('PubNewHeroView/figure')[0];
  const motion = () => figure().need(HeroFigure).animation.currName;
  expect(motion()).toBe(`Hero${mage.id}_Move_01`);
  expect(figure().scaleX, 'he comes from afar').toBeLessThan(1);
  // Opens the same view again while the mage is still arriving. The knight has to join the end of
  // the row rather than replace anyone.
  await game.open('PubNewHeroView', [knight.id]);
  for (const { id, name } of [mage, priest, knight]) {
    await game.until(() => game.all('emptyTipsTxt').length, 'the hint', 5);
    expect(game.texts('PubNewHeroView')).toContain(name);
    // By the time the hint shows, the walk has given way to the standing pose, and the figure is
    // in the middle at full size.
    expect(motion()).toBe(`Hero${id}_Stance_01`);
    expect(figure()).toMatchObject({ x: 0, scaleX: 1 });
    await game.tapBeside();
  }
  // The tap after the last of the three closes the view, so nobody is left waiting and none is
  // shown twice.
  expect(game.isOpen('PubNewHeroView')).toBe(false);
});
