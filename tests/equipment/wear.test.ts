/*
 * Plays the equipment windows of heroes and goddess in a test game and compares the client with
 * the peer, which answers its requests and holds the state that counts. The tests enter a game of
 * their own, often shaping the player through `before`, then tap captions or call services and
 * read texts, red dots or the peer's pieces. A piece given by hand needs two steps: `player.give`
 * books it on the peer, and `RewardManager.onProcessRewards` hands the same reward to the client.
 * Rules set on `game.peer.controls` must stand before the tap or call that they are to disturb.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { goods } from '#content/items/items';
import { buildings, heroes, monsters, tasks } from '#content/world';
import { isEquipment } from '#framework/util/propKinds';
import { Armoury } from '#peer/equipment/Armoury';
import { Goddess } from '#peer/equipment/Goddess';
import { designOf, isGoddesses, positionOf } from '#peer/equipment/pieces';
import { skipTo } from '#peer/handlers/tasks';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { openHero, recordOf, setStock, stockOf, unitOf } from '#tests/heroes/play';
import { openBag, widgets } from '#tests/items/play';
import { enterWorld } from '#tests/map/world';
import { endGame, Game } from '#tests/play/Game';
import { reopened } from '#tests/play/reopened';
import { Pupil } from '#tests/tasks/Pupil';
import { tapUnit, visit } from '#tests/world/tour';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { dotOf, equipmentOf, expectInStep, goddessModule, heldBy, piecesOnPeer, tapPiece } from './play';
import { undress } from './undress';

afterEach(endGame);

const { knight } = heroes;
/**
 * The dot of a single slot has this number plus the position: `BETTER + 7` for the ring, `BETTER +
 * 1` for the weapon.
 */
const { RED_DOT_TYPE_GODDESS_HIGHER_EQUIP: BETTER } = RedDotEnum;
/**
 * Reads the peer's pieces, not the client's, so a piece that merely vanished from the window still
 * counts here.
 */
const goddessWeapons = (game: Game) => piecesOnPeer(game).filter(piece => isGoddesses(piece) && positionOf(piece) === 1);

it('adds an elite’s dropped piece to the equipment after the next sync', async () => {
  // Without the player's usual equipment the list starts empty, so that the dropped pieces can be
  // compared with the whole of it below.
  const { game, putAt, somewhereIn, monsters: foes, kill } = await enterWorld({ before: undress });
  await putAt(somewhereIn(7));
  await game.until(() => foes(monsters.chief.id).length);
  const [chief] = foes(monsters.chief.id);
  const { LootUnit } = await import('#battle/units/loot/LootUnit');
  // The spy has to be in place before the kill, or the pick-up could pass unseen.
  const pickedUp = vi.spyOn(LootUnit.prototype, 'updateUserProp');
  const kinds: number[][] = [];
  // Replacing the method keeps its own code from running, so the piece can't enter the equipment
  // through it and has to come with the sync. It is a `function`, not an arrow, because it needs
  // the loot unit as `this`.
  pickedUp.mockImplementation(function (this: InstanceType<typeof LootUnit>) {
    if (isEquipment(this.getPropType())) kinds.push([this.getPropID(), this.getPropQuality()]);
  });
  await kill(chief);
  // First the pick-up, then the arrival in the equipment. The comparison after it also covers
  // order and number, so a piece booked twice would fail.
  await game.until(() => kinds.length);
  await game.until(() => heldBy(game).length);
  expect(heldBy(game).map(piece => [piece.getPropID(), piece.getQuailty()])).toEqual(kinds);
  await expectInStep(game);
});

it('shows red dots for better pieces, which strengthen all heroes once worn', async () => {
  const game = await Game.enter({ before: undress });
  // Books a piece on the peer, tells the client of it, and returns the PID by which `tapPiece`
  // finds it in a list.
  const receive = (PropID: number, PropQuality: pb.PROP_QUALITY) => {
    const given = game.player.give({ PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT, PropID, PropQuality, Value: 1 });
    game.client.services.RewardManager.onProcessRewards([new pb.Reward(given)], { banDisplayView: true });
    return given.EquipmentPropInfos![0].PID!;
  };
  const ring = receive(604_700, 3);
  const staff = receive(605_100, 5);
  // The ring lights its slot at once. The staff, though of higher quality, leaves its slot dark
  // until it has been identified further down.
  expect([await dotOf(BETTER + 7), await dotOf(BETTER + 1)]).toEqual([1, 0]);
  // Read before anything is worn, as the measure for the comparison after the ring is put on.
  const attack = unitOf(game, knight).Attribute.getAtk();
  await game.open('GoddessMainView', 1);
  await game.tap('slot7');
  await tapPiece(game, ring);
  await game.tap('佩戴');
  // The dot without a position is out as well: the ring is worn, and the unidentified staff
  // doesn't count yet.
  expect([game.isOpen('PropEquipTipView'), await dotOf(BETTER)]).toEqual([false, 0]);
  expect(unitOf(game, knight).Attribute.getAtk()).toBeGreaterThan(attack);

  await game.tap('武器');
  await tapPiece(game, staff);
  // `texts().includes` compares whole texts, so a longer caption that contains these characters,
  // such as 一键佩戴, wouldn't count as the button.
  expect([game.sees('未鉴定的装备'), game.texts().includes('佩戴')]).toEqual([true, false]);
  await game.tap('鉴定');
  // Identifying gives the staff its name and lights the weapon's dot, but the set still stands at
  // 0/6, since a piece counts for it only once worn.
  expect([game.sees('金色·月华法杖'), game.sees('月华套装(0/6)'), await dotOf(BETTER + 1)]).toEqual([true, true, 1]);
  await game.tap('佩戴');
  await game.tap('slot1');
  await game.tap('suitHelp');
  await game.read('2件套');
  await expectInStep(game);
  expect(await reopened(game)).toEqual([]);
});

it('lights the goddess’s dots only for pieces of her own that the team may wear', async () => {
  const WEAPON = 1;
  const ARMOUR = 3;
  const RING = 7;
  // The dots are asked for afresh at each call, in the order weapon, armour, ring, which is the
  // order of the expected triples.
  const dots = () => Promise.all([WEAPON, ARMOUR, RING].map(position => dotOf(BETTER + position)));
  const game = await Game.enter({
    before(player) {
      undress(player);
      const add = (position: number, isGoddess: boolean, tier: number) =>
        player.part(Armoury).add(
          designOf({ position, isGoddess, quality: 4, tier }, () => 0),
          () => 0,
        );
      // The weapon isn't the goddess's, the armour is hers but of tier 6, and the ring is hers and
      // of tier 4. So just the ring may light a dot at first: [0, 0, 1].
      for (const [position, isGoddess, tier] of [
        [WEAPON, false, 4],
        [ARMOUR, true, 6],
        [RING, true, 4],
      ] as const)
        add(position, isGoddess, tier);
    },
  });
  await game.open('GoddessMainView', 1);
  expect(await dots()).toEqual([0, 0, 1]);
  // The weapon is the one piece here that isn't the goddess's. A hero puts it on, which must leave
  // her dots as they are.
  const sword = piecesOnPeer(game).find(piece => !isGoddesses(piece))!;
  await game.finish(equipmentOf(game).equipHeroEquipment([sword.id], knight.id));
  expect(await dots()).toEqual([0, 0, 1]);
  // Raises the level in the client alone; nothing is asked of the peer. The armour of tier 6
  // becomes wearable and its dot follows, while the weapon's stays dark.
  game.client.services.TeamModule.Data.TeamLevel.Value = 60;
  expect(await dots()).toEqual([0, 1, 1]);
});

it('the goddess keeps her new equipment when the reply to her level-up is lost', async () => {
  const game = await Game.enter();
  const goddess = await goddessModule();
  const equipment = equipmentOf(game);
  // Fetches the pieces first, because `getOneKeyEquipList` below chooses among those that the
  // client knows.
  await game.finish(equipment.reqEquipmentPropInfo());
  game.peer.controls.on(pb.GoddessUpgradeReq, { loseReply: true });
  // The promise is kept and not awaited, so that the equipping overlaps with a level-up whose
  // first reply is lost. When the level-up is answered at last, it must not bring back what the
  // goddess wore before.
  const rise = goddess.goddessUpgradeReq(goddess.LevelData.getCurrentLevel() + 1, goddess.LevelData.getCurrentStage());
  await game.finish(equipment.equipGoddessEquipment(equipment.getOneKeyEquipList()));
  await game.finish(rise);
  await game.run(1);
  await expectInStep(game);
});

it('equips a hero by one button, ignores a second press, and frees his former equipment for the others', async () => {
  const game = await Game.enter();
  const power = recordOf(game, knight).PowerVal;
  await openHero(game, knight, '装备');
  // Taken before the press, while the hero still wears it. The expectation below asks this same
  // object again, so the client has to update it and not merely put another in its slot.
  const former = equipmentOf(game).getHeroEquipWearedDataByPos(knight.id, 1)!;
  // Two seconds of delay make the second press fall into the time when the first is still
  // unanswered.
  game.peer.controls.on(pb.PickUpEquipmentReq, { delay: 2000 });
  await game.tap('一键佩戴');
  await game.tap('一键佩戴');
  // The hero's higher power is the sign that the reply has arrived and was worked in.
  await game.until(() => recordOf(game, knight).PowerVal > power);
  await game.run(1);
  expect([equipmentOf(game).getHeroEquipWearedData(knight.id).size, former.getHeroID(), former.getIsWear()]).toEqual([9, 1, false]);
  // By now the hero wears the best there is for him, so a further press finds nothing and says so.
  await game.tap('一键佩戴');
  await game.read('没有符合条件的装备');
  await expectInStep(game);
});

it('dismantles the ticked qualities after a confirmation, but no locked or worn piece', async () => {
  const game = await Game.enter();
  await openBag(game);
  await game.tap('女神装备');
  // This weapon gets locked. It is of a quality that is ticked below, so nothing but its lock can
  // spare it.
  const spared = goddessWeapons(game).find(piece => piece.quality === 4)!.id;
  await tapPiece(game, spared);
  await game.tap('lockBtn');
  // A locked piece is refused on its own too, before the dismantling in bulk is tried.
  await game.tap('分解');
  await game.read('该装备已锁定');
  await game.tapBeside();

  await game.tap('一键分解');
  // With no quality ticked, the window asks for one instead of dismantling nothing or everything.
  await game.tap('分解');
  await game.read('请先选择品质');
  // Ticks two qualities, then opens the list of positions by its present caption 全部部位 and picks
  // the weapons, and only then dismantles.
  for (const target of ['蓝色', '紫色', '全部部位', '武器', '分解']) await game.tap(target);
  await game.read('品质较高');
  await game.tap('确认');
  // The refining stones gained show that the peer has booked the dismantling; before that its
  // pieces can't be judged.
  await game.until(() => stockOf(game, goods.refineStone.id) > 600);
  // Of the goddess's weapons of qualities 3 and 4, the locked one alone is left.
  expect(goddessWeapons(game).filter(({ quality }) => quality === 3 || quality === 4)).toMatchObject([{ id: spared }]);
  // Pieces of quality 3 for other positions remain, which shows that the choice of weapons was
  // heeded.
  expect(piecesOnPeer(game).some(piece => piece.quality === 3 && isGoddesses(piece))).toBe(true);

  await game.tap('一键鉴定');
  await game.tap('一键分解');
  await game.tap('分解');
  // Nothing was ticked this time, yet the window doesn't ask for a quality as it did before: it
  // has kept the ticks, and no piece fits them any more.
  await game.read('没有符合条件的装备');
  await expectInStep(game);
});

it('removes a dismantled piece from the open bag even if all replies were lost', async () => {
  const game = await Game.enter();
  await openBag(game);
  await game.tap('女神装备');
  const gone = (await widgets(game, 'BagMainView')).map(one => one.getPropData()!.getPID())[0];
  await tapPiece(game, gone);
  // The third argument repeats the rule for three requests, which uses up the client's tries. The
  // peer dismantles the piece all the same.
  game.peer.controls.on(pb.DismantleEquipmentReq, { loseReply: true }, 3);
  await game.tap('分解');
  // Whether a confirmation comes depends on the piece that happens to be first in the bag.
  if (game.isOpen('ConfirmPopupView')) await game.tap('确认');
  await game.read('恭喜获得', 30);
  await game.run(1.5);
  await game.tapBeside();
  const left = (await widgets(game, 'BagMainView')).map(one => one.getPropData()?.getPID());
  // `areMany` keeps the test from passing merely because the bag shows nothing at all.
  expect({ areMany: left.length > 10, isListed: left.includes(gone), isOnPeer: piecesOnPeer(game).some(({ id }) => id === gone) }).toEqual({
    areMany: true,
    isListed: false,
    isOnPeer: false,
  });
});

it('the runes’ dismantling window remembers the ticked qualities', async () => {
  const game = await Game.enter();
  await game.finish(equipmentOf(game).reqEquipmentPropInfo());
  const open = () => game.open('BagOnekeyDismentView', equipmentOf(game), pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_RUNE);
  await open();
  // The tick is set and the window is then left by 取消, so even a cancelled visit has to be
  // remembered.
  for (const target of ['白色', '取消']) await game.tap(target);
  await open();
  await game.tap('分解');
  // No quality is ticked after the second opening. That the window closes and no piece of quality
  // 2 is left proves that the tick on 白色 was still there.
  expect([game.isOpen('BagOnekeyDismentView'), piecesOnPeer(game).some(({ quality }) => quality === 2)]).toEqual([false, false]);
});

it('raises the goddess into the next stage, up to the limit set by the team’s level', async () => {
  const game = await Game.enter({ before: player => (player.part(Goddess).step = 38) });
  await game.open('GoddessMainView', [1]);
  await game.tap('goddessLevel');
  game.peer.controls.on(pb.GoddessUpgradeReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  // The first press is refused by the rule above, so the same caption has to be pressed again
  // before the next stage can follow.
  for (const caption of ['升级', '升级', '升阶', '升级']) await game.tap(caption);
  expect([game.sees('5阶1级'), game.sees('队伍达到41级后可以升级')]).toEqual([true, true]);
  expect(stockOf(game, pb.PROP_ID.PROP_ID_COLOR_MINE)).toBe(140);
  await game.close();
  await expectInStep(game);
  expect(await reopened(game)).toEqual([]);
});

it('raises the goddess to her highest level; her red dot is lit only while there are enough coins', async () => {
  const COIN = pb.PROP_ID.PROP_ID_COIN;
  const game = await Game.enter({
    before(player) {
      player.part(Goddess).step = 57;
      player.part(Team).level = 60;
      // 7000 coins pay for one rise but leave too few for the next, so the dot goes out after the
      // first press. The 9000 given later light it again.
      setStock(player, COIN, 7000);
    },
  });
  const dot = () => dotOf(RedDotEnum.RED_DOT_TYPE_GODDESS_LEVEL_UP);
  await game.open('GoddessLevelMainView');
  expect(await dot()).toBe(1);
  await game.tap('levelUpBtn');
  expect(await dot()).toBe(0);
  game.client.services.RewardManager.onProcessRewards([new pb.Reward(game.player.give({ PropID: COIN, Value: 9000 }))], {
    banDisplayView: true,
  });
  expect(await dot()).toBe(1);
  await game.tap('levelUpBtn');
  await game.read('女神已达到最高等级');
  // At the highest level the dot is out and the button is gone.
  expect([await dot(), game.all('levelUpBtn')]).toEqual([0, []]);
});

it('lets a newcomer do the story’s task of raising the goddess', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.wakeGoddess) });
  // The lessons that are due at this point come first; the window is opened after them.
  await new Pupil(game).learn();
  await game.open('GoddessMainView', 1);
  expect([game.all('GoddessItemView').length, game.sees('精炼')]).toEqual([1, false]);
  await game.tap('goddessLevel');
  await game.tap('升级');
  // The peer's own count of the deed is what advances the task, so it is asked here and not the
  // client's display.
  expect(game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_GODDESS_UPGRADE_TIMES })).toBe(1);
});

it('teaches a newcomer to wear his first weapon, without waiting for the list if the client knows the weapon', async () => {
  const game = await Game.enter({ as: 'new', tutorial: true, before: player => skipTo(player, tasks.passTeleport) });
  const pupil = new Pupil(game);
  await pupil.learn();
  const { Data } = equipmentOf(game);
  await game.finish(equipmentOf(game).reqEquipmentPropInfo());
  // The client keeps the pieces just fetched but counts the list as not loaded, and the next fetch
  // takes three seconds. A lesson that waited for the list would be caught by `wasLoaded`.
  Data.setInitedEquips(false);
  game.peer.controls.on(pb.GetPropInfoReq, { delay: 3000 });
  const wasLoaded: boolean[] = [];
  // Notes at this one step whether the list had arrived; `false` means that the lesson went ahead
  // on the weapon it knew.
  pupil.look = step => step === 'NoviceHeroEquipment 6!' && wasLoaded.push(Data.getInitedEquips());
  game.client.services.NoviceModule.startHeroEquipment();
  await pupil.learn();
  expect([wasLoaded, pupil.fingersOf('NoviceHeroEquipment')]).toEqual([[false], [3, 4, 5, 6, 7, 8, 9]]);
  const [weapon] = piecesOnPeer(game);
  expect([weapon.isWorn, game.player.part(Team).heroes.has(weapon.owner)]).toEqual([true, true]);
});

it('announces only the set bonuses that the goddess has reached', async () => {
  const game = await Game.enter({ before: undress });
  await game.open('GoddessMainView', 1);
  const toasts = [];
  // Three pieces of one set are given, identified and put on one after the other, so that each can
  // bring its own announcement.
  for (const PropID of [605_100, 605_200, 605_300]) {
    const given = game.player.give({ PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT, PropID, PropQuality: 4, Value: 1 });
    game.client.services.RewardManager.onProcessRewards([new pb.Reward(given)], { banDisplayView: true });
    const pid = given.EquipmentPropInfos![0].PID!;
    await game.finish(equipmentOf(game).onEquipIdentlyReq(pid));
    await game.finish(equipmentOf(game).equipGoddessEquipment([pid]));
    // Leaves time for the announcement to appear before the texts are searched.
    await game.run(0.5);
    // Keeps just the numbers, such as "2/2", or `undefined` if no text names the set. The first
    // piece reaches no bonus; the third announces 2/2 again, as it reaches no further one.
    toasts.push(
      game
        .texts()
        .find(text => text.includes('月华套装'))
        ?.match(/\d\/\d/)?.[0],
    );
    // Lets the announcement fade, or the next round would find the text of this one.
    await game.run(4);
  }
  expect(toasts).toEqual([undefined, '2/2', '2/2']);
});

it('opens the goddess and the enchanting altar from their buildings', async () => {
  const game = await Game.enter();
  for (const [building, form] of [
    [buildings.goddess, 'GoddessMainView'],
    [buildings.enchanting, 'EquipEnchantMainView'],
  ] as const) {
    // Goes to the building in the world and taps it, so the way from the building to its window is
    // tested and not just the window.
    await tapUnit(game, await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, building.id));
    await game.until(() => game.isOpen(form));
    await game.run(1);
    await game.close();
  }
});

it("offers to recruit a hero that the player doesn't own, instead of equipping him", async () => {
  const game = await Game.enter();
  const heroData = recordOf(game, heroes.herder);
  await game.open('HeroDetailView', { heroData, params: { selectedIdx: 3 } });
  await game.run(1);
  expect(game.sees('一键佩戴')).toBe(false);
  // A hero's weapon that nobody wears, so that the missing hero is the one obstacle to putting it
  // on.
  const spare = piecesOnPeer(game).find(piece => !isGoddesses(piece) && !piece.isWorn && positionOf(piece) === 1)!;
  await tapPiece(game, spare.id);
  await game.tap('pickUpBtn');
  await game.read('尚未拥有该英雄');
  await game.tap('前往招募');
  await game.until(() => game.isOpen('PubMainView'));
});
