/*
 * Follows exclusive pieces, the relics, from wearing and raising to their skill in a fight, and
 * checks the client against the peer's `Reliquary`. Most tests begin with `openPieces`, choose a
 * piece with `tapRelic`, press a button, and compare both sides by `onPeer` or
 * `expectPiecesInStep`. The peer's `wearer` is a hero's id, or 0 for a piece that nobody wears.
 * Replies are refused, delayed or lost to show that a piece is paid for once and that a late
 * answer doesn't act on another piece.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { clipOfRelic, relics } from '#content/exclusive/relics';
import { levelsOfPower } from '#content/skills/kits/relics';
import { heroes, monsters, type WorldHero } from '#content/world';
import { Reliquary } from '#peer/exclusive/Reliquary';
import { pb } from '#protocol/pb';
import { dotOf } from '#tests/equipment/play';
import { openHero, recordOf, setStock, unitOf } from '#tests/heroes/play';
import { gift, tapItem } from '#tests/items/play';
import { enterWorld } from '#tests/map/world';
import { endGame, Game } from '#tests/play/Game';
import { requestsTo } from '#tests/social/play';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { exclusiveOf, expectPiecesInStep, onPeer, tapRelic } from './play';

afterEach(endGame);

const { knight, mage, archer, rogue, frostQueen } = heroes;
const { RED_DOT_TYPE_EXCLUSIVE_EQUIPMENT: DOT } = RedDotEnum;

/**
 * The slot exists only for a hero that the player owns, so this can't be used for one still to be
 * recruited.
 */
async function openPieces(game: Game, hero: WorldHero): Promise<void> {
  await openHero(game, hero, '专属');
  await game.tap('exclusiveSlot');
}

it('puts a piece on, raises it over a stage, and its skill strikes in a fight', async () => {
  const { game, putAt, somewhereIn, monsters: foes } = await enterWorld();
  await openPieces(game, knight);
  // The dot is lit because a fitting piece lies unworn; putting it on puts the dot out.
  expect([await dotOf(DOT), game.texts('equipNameText')]).toEqual([1, [relics.sword.name]]);
  await game.tap('佩戴');
  expect(await dotOf(DOT)).toBe(0);

  await game.tap('强化');
  expect(game.texts('btnLayoutTrans')).toContain('等级达到5后可突破');
  expect(game.texts('attrItemParent')).toContain('+25');
  await game.tap('btnLayoutTrans/升级');
  await game.tap('btnLayoutTrans/升级');
  // The two upgrades end at level 5, the limit of this stage, so the stage has to be raised before
  // a further level.
  expect(game.texts('btnLayoutTrans')).toContain('突破至1级后可升级');
  await game.tap('突破');
  await game.tap('detailBtn');
  expect([game.all('greenRightNode').length, game.all('ExclusiveEquipSkillView/lockedNode').length]).toEqual([2, 3]);
  await game.close();
  await game.close();
  expect(game.texts('equipLevelText')).toEqual(['Lv.5']);
  await game.close();
  // An attribute that needs six stars is left out.
  expect(game.texts('attrListView')).toEqual(['攻击', '25', '生命', '250', '伤害减免', '2.50%']);
  expectPiecesInStep(game);
  await game.close();
  await game.close();

  const { BattleSettlement } = await import('#battle/skills/settlement/BattleSettlement');
  const cast = vi.spyOn(BattleSettlement.Instance, 'castEffect');
  // Skills that differ only in their last two digits count as one skill at different levels: 1203
  // and 1201 both give 12.
  const ofThunder = (skillID: number) => Math.floor(skillID / 100) === Math.floor(levelsOfPower('thunder')[1].id / 100);
  // Goes into the area first, as the foe has to be there before its position can be asked for.
  await putAt(somewhereIn(12));
  await game.until(() => foes(monsters.stoneKing.id).length);
  await putAt(foes(monsters.stoneKing.id)[0].getRealPosition());
  // Waits for a cast by the knight's own unit with the relic's skill, since the spy sees the casts
  // of others as well.
  await game.until(() => cast.mock.calls.some(([caster, , skill]) => caster === unitOf(game, knight) && ofThunder(skill.getSkillID())));
});

// The boots come from the archer. The cloak suits him, so he gets it in exchange; the tome
// doesn't, so it is left unworn with wearer 0.
it.each([
  { hero: mage, former: relics.tome, formerGoesTo: 0 },
  { hero: rogue, former: relics.cloak, formerGoesTo: archer.id },
])(
  'takes a piece from another hero after a question, who gets the old one if it suits: $hero.figure',
  async ({ hero, former, formerGoesTo }) => {
    const game = await Game.enter({ before: player => void (player.part(Reliquary).relic(former.id).wearer = hero.id) });
    await openPieces(game, hero);
    expect(game.texts('equipNameText')).toEqual([former.name]);
    // This piece belongs to another hero, so a note on who may wear it stands where the buttons
    // would be.
    await tapRelic(game, relics.crown);
    expect(game.texts('btnLayoutTrans')).toEqual([expect.stringMatching(/凛雪.*可佩戴/)]);

    await tapRelic(game, relics.boots);
    await game.tap('更换');
    await game.read(archer.name);
    await game.tap('取消');
    // Cancelling the question must leave the boots with their wearer.
    expect(onPeer(game, relics.boots).wearer).toBe(archer.id);
    // Fetches the bag anew while the window is open; the exchange has to work after that too.
    await game.finish(exclusiveOf(game).initEquipmentBagData());
    await game.tap('更换');
    await game.tap('确认');
    expect([onPeer(game, relics.boots).wearer, onPeer(game, former).wearer]).toEqual([hero.id, formerGoesTo]);
    expectPiecesInStep(game);
  },
);

it('raises only the chosen piece, and pays once whatever becomes of the replies', async () => {
  const game = await Game.enter({ before: player => setStock(player, clipOfRelic(relics.tome), 3) });
  await openPieces(game, mage);
  await game.tap('强化');
  // Gathers the names of the requests from here on, so the refused try for lack of clips is
  // covered by the check below as well.
  const requests = requestsTo(game);
  const coin = game.player.count(pb.PROP_ID.PROP_ID_COIN);
  await game.tap('突破');
  await game.read('不足');
  await game.close();

  // The details of the cloak take 2.5 seconds. Meanwhile its stage button is pressed and the charm
  // chosen, so the late reply meets another piece: it must neither change the charm's display nor
  // raise anything.
  game.peer.controls.on(pb.GetExclusiveEquipmentUpgradeInfoReq, { delay: 2500 });
  await tapRelic(game, relics.cloak);
  await game.tap('突破');
  await tapRelic(game, relics.charm);
  await game.run(3);
  expect(game.texts('btnLayoutTrans')).toEqual(['已满级']);
  expect(requests).not.toContain('SurmountExclusiveEquipmentReq');

  await tapRelic(game, relics.cloak);
  game.peer.controls.on(pb.UpgradeExclusiveEquipmentLevelReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('btnLayoutTrans/升级');
  // The first press was refused and costs nothing; this one is booked but its reply is lost. Level
  // 2 for 250 coins shows that the repeated request wasn't charged again.
  game.peer.controls.on(pb.UpgradeExclusiveEquipmentLevelReq, { loseReply: true });
  await game.tap('btnLayoutTrans/升级');
  await game.read('升级成功');
  expect([onPeer(game, relics.cloak).level, coin - game.player.count(pb.PROP_ID.PROP_ID_COIN)]).toEqual([2, 250]);
  expectPiecesInStep(game);
});

it('shows the new level when the replies to all tries were lost', async () => {
  const game = await Game.enter();
  await openPieces(game, mage);
  await game.tap('强化');
  await tapRelic(game, relics.cloak);
  // Holds for three requests, all the tries there are. The minute that follows leaves time for
  // them to run out and for the client to catch up.
  game.peer.controls.on(pb.UpgradeExclusiveEquipmentLevelReq, { loseReply: true }, 3);
  await game.tap('btnLayoutTrans/升级');
  await game.run(60);
  expect(onPeer(game, relics.cloak).level).toBe(2);
  expectPiecesInStep(game);
});

it('has nothing to offer until a clip brings the first piece, whose tip tells what it is', async () => {
  const game = await Game.enter({ before: player => player.part(Reliquary).relics.clear() });
  await openPieces(game, knight);
  await game.read('还没有专属装备');
  // A clip of a relic that the player lacks brings the relic itself, at level 1.
  game.client.services.RewardManager.onProcessRewards(gift(game, clipOfRelic(relics.bulwark)));
  await game.run(1.5);
  await tapItem(game, clipOfRelic(relics.bulwark));
  expect(game.texts('PropExclusiveEquipTipView')).toEqual(expect.arrayContaining([relics.bulwark.name, 'Lv.1/5', '45']));
  await game.close();
  await game.close();
  await game.tap('exclusiveSlot');
  await game.tap('佩戴');
  await game.finish(exclusiveOf(game).unEquipExclusiveEquipment(recordOf(game, knight)));
  // The spread adds one entry for each mark of a worn piece, so the expected [0] means both unworn
  // on the peer and no mark on the screen.
  expect([onPeer(game, relics.bulwark).wearer, ...game.all('wornItem')]).toEqual([0]);
});

it('leads to recruitment from a hero that the player lacks', async () => {
  const game = await Game.enter();
  await game.open('HeroDetailView', { heroData: recordOf(game, frostQueen), params: { selectedIdx: 0 } });
  // Without the hero there is no slot, just the hint that leads to recruitment.
  expect([game.all('exclusiveSlot').length, game.all('emptyTips').length]).toEqual([0, 1]);
  await game.tap('前往招募');
  expect(game.isOpen('PubMainView')).toBe(true);
});
