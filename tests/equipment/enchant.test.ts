/*
 * Plays the enchanting of one piece: choosing materials, reading the result, and deciding between
 * the old affix and the new one. `atTheAltar` sets the scene for each test, `enchant` makes one
 * attempt and leaves its result on screen, and `fillUp` repeats that until both slots are taken.
 * From then on a result waits on the peer until the player keeps or replaces. Refusals, delays and
 * lost replies are set on the peer before the press they should hit, and most tests close by
 * comparing client and peer.
 */
import { afterEach, expect, it } from 'vitest';
import { Enchanting } from '#peer/handlers/enchanting';
import { pb } from '#protocol/pb';
import { endGame, Game } from '#tests/play/Game';
import { equipmentOf, expectInStep, piecesOnPeer } from './play';

afterEach(endGame);

/** Opens the enchanting, with the goddess's golden staff in the middle. The staff has two enchant slots. */
async function atTheAltar() {
  // `values` and `materials` are functions because the affixes and slots change during a test, and
  // each call reads them anew. An empty material slot gives undefined.
  const game = await Game.enter();
  const view = await game.open('EquipEnchantMainView');
  await game.tap('piece');
  await game.tap('pickItem', 0);
  await game.tap('确定');
  const piece = view.enchantEquipItem.data!;
  const values = () => piece.getEnchantAffixAttributeDatas().map(affix => `${affix.getAttrType()} ${affix.getValue()}`);
  return { game, view, piece, values, materials: () => view.enchantEquipMaterialItems.map(slot => slot.data?.getPID()) };
}
async function enchant(game: Game): Promise<void> {
  for (const target of ['快速添加', '确定', 'enchantBtn']) await game.tap(target);
  await game.read('附魔成功');
  // The result stays open, since the caller decides what to do with it. The extra second lets it
  // settle before the next tap.
  await game.run(1);
}
async function fillUp(game: Game): Promise<void> {
  for (let slot = 0; slot < 2; slot++) {
    await enchant(game);
    // While a slot is free the new affix needs no decision, so a tap beside the result is enough
    // to go on.
    await game.tapBeside();
  }
}

it('enchants until the piece is full, then keeps the old affix once and replaces it once', async () => {
  const { game, values } = await atTheAltar();
  await fillUp(game);
  const full = values();
  expect([full.length, game.sees('附魔属性已满')]).toEqual([2, true]);
  // Both slots are taken now, so this result has to be decided on. Keeping must leave the two
  // affixes as they were.
  await enchant(game);
  for (const target of ['保留', '确认']) await game.tap(target);
  expect(values()).toEqual(full);

  await enchant(game);
  // Read from the peer before the choice is made: it says which slot is at stake and what would go
  // into it.
  const { index, affix } = game.player.part(Enchanting).waiting!;
  // Cancelling the question must not use up the choice, so replacing is pressed a second time and
  // then confirmed.
  for (const target of ['替换', '取消', '替换', '确认']) await game.tap(target);
  // Only the affix at `index` differs from the full list before. The other one keeps its place.
  expect(values()).toEqual(full.with(index, `${affix.AttrInfo.AttrType} ${affix.AttrInfo.Value}`));
  await expectInStep(game);
});

it('finds a waiting result again after the client was killed', async () => {
  const { game, piece } = await atTheAltar();
  await fillUp(game);
  await enchant(game);
  // A second client starts on the same peer and storage, and the first one had no chance to finish
  // its choice.
  const again = await Game.enter({ peer: game.peer, storage: game.storage });
  const view = await again.open('EquipEnchantMainView');
  // The result appears by opening the screen alone, without another attempt.
  await again.read('附魔成功');
  await again.run(1);
  for (const target of ['替换', '确认']) await again.tap(target);
  // The right piece is back in the middle, and after the choice the peer has nothing waiting.
  expect([view.enchantEquipItem.data?.getPID(), again.player.part(Enchanting).waiting]).toEqual([piece.getPID(), null]);
  await expectInStep(again);
});

it('fills free slots from the end of the choice, and says what is missing', async () => {
  const { game, piece, materials } = await atTheAltar();
  const { EquipEnchantModule } = await import('#equipment/enchant/EquipEnchantModule');
  const [a, b, c] = (await game.finish(EquipEnchantModule.Instance.getMaterials(piece, []))).map(one => one.getPID());
  await game.tap('material1');
  for (const nth of [0, 1, 2]) await game.tap('pickItem', nth);
  await game.close();
  // The pieces are picked in the order a, b, c, and the last pick lands in the first slot. Two of
  // the five slots stay free, so the attempt below is refused.
  expect(materials()).toEqual([c, b, a, undefined, undefined]);
  await game.tap('enchantBtn');
  await game.read('附魔材料不足');
  await game.tap('material5');
  // Three are in place already, so two of these picks fill the slots and one is too many, which
  // brings the notice.
  for (const nth of [0, 1, 2]) await game.tap('pickItem', nth);
  await game.read('选择的材料已经足够了');
  await game.tapBeside();
  await game.tap('属性一览');
  await game.read('25.50%~34.50%');
  await game.close();
  await game.tap('piece/deleteBtn');
  // Taking the piece away also clears the materials, which were chosen for it.
  expect(materials().filter(Boolean)).toEqual([]);
  for (const target of ['helpBtn', '特殊属性']) await game.tap(target);
  await game.read('格挡反击');
});

it("the quick choice takes only materials with the chosen affixes, and ignores each piece's first affix", async () => {
  const { game, view } = await atTheAltar();
  for (const target of ['快速添加', 'leftArrowBtn', '确定']) await game.tap(target);
  await game.read('没有符合条件的材料');
  // The filter holds three attributes. The fourth tap is refused and leaves attack, health and
  // critical rate chosen.
  for (const target of ['rightArrowBtn', '攻击加成', '生命加成', '暴击率', '命中率']) await game.tap(target);
  await game.read('最多选择3种属性');
  // Leaves only attack in the filter. It is every weapon's first affix, which the filter ignores, so nothing fits.
  for (const target of ['生命加成', '暴击率', '确定']) await game.tap(target);
  // With nothing that fits, the filter stays open to be changed.
  expect(game.isOpen('EnchantEquipAttrFilterView')).toBe(true);
  // Attack is switched off and critical rate on, so critical rate is the only one left.
  for (const target of ['攻击加成', '暴击率', '确定']) await game.tap(target);
  const chosen = view.enchantEquipMaterialItems.flatMap(slot => slot.data ?? []);
  // Without this, the loop below would also pass on an empty choice.
  expect(chosen.length).toBeGreaterThan(0);
  for (const one of chosen)
    expect(one.getAffixAttributeDatas().map(affix => affix.getAttrType())).toContain(pb.ATTR_TYPE.ATTR_TYPE_CRIT_RATE);
});

it('loses nothing to a refusal, a second press, or a screen that is closed before the reply', async () => {
  const { game, view, values, materials } = await atTheAltar();
  const count = piecesOnPeer(game).length;
  game.peer.controls.on(pb.EquipEnchantReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  for (const target of ['快速添加', '确定', 'enchantBtn']) await game.tap(target);
  // A refused attempt leaves the five materials in their slots, so the next press can use them
  // again.
  expect(materials().filter(Boolean)).toHaveLength(5);
  game.peer.controls.on(pb.EquipEnchantReq, { delay: 3000 });
  for (const target of ['enchantBtn', 'enchantBtn', 'closeBtn']) await game.tap(target);
  // While the reply is under way, neither the second press nor the close button has an effect.
  expect(game.isOpen('EquipEnchantMainView')).toBe(true);
  // Closes the screen from code instead, before the 3 seconds of delay are over.
  view.close();
  await game.run(5);
  // One affix and five pieces fewer: the attempt counted once, and its late result opens no view
  // over the screen that is gone.
  expect([values().length, piecesOnPeer(game).length, game.isOpen('EquipEnchantSuccessView')]).toEqual([1, count - 5, false]);
  await expectInStep(game);
});

it('removes materials from the altar that were used up though all replies were lost', async () => {
  const { game, piece, materials } = await atTheAltar();
  game.peer.controls.on(pb.EquipEnchantReq, { loseReply: true }, 3);
  for (const target of ['快速添加', '确定', 'enchantBtn']) await game.tap(target);
  // No reply tells the client of the success, so the slots can empty only by what it learns about
  // its inventory later.
  await game.until(() => !materials().some(Boolean));
  // The client also knows that the piece was enchanted, and holds as many pieces as the peer.
  expect([piece.hasEnchanted(), equipmentOf(game).Data.getEquipPropDataMap().size]).toEqual([true, piecesOnPeer(game).length]);
});
