/*
 * Drives the client's equipment modules with a long run of random steps while the peer's replies
 * come late and overtake one another. Each round picks a step and a piece, sets new delays, and
 * counts only if the step could be done. Every 50 counted steps the run pauses until the replies
 * are in, and `expectInStep` compares both sides. At the end it checks that no record changed its
 * piece and that each kind of step had its share.
 */
import { afterEach, expect, it } from 'vitest';
import { chance, pick } from '#art/brush/chance';
import { goods } from '#content/items/items';
import { heroes } from '#content/world';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { setStock } from '#tests/heroes/play';
import { endGame, Game } from '#tests/play/Game';
import { equipmentOf, expectInStep, heldBy } from './play';

afterEach(endGame);

it('stays in step with the peer through 1,000 changes, while reloads and other replies come late', { timeout: patience(3) }, async () => {
  const game = await Game.enter({
    before(player) {
      // Plenty of both, so that steps don't drop out for want of them.
      for (const id of [pb.PROP_ID.PROP_ID_COIN, goods.enchantDust.id]) setStock(player, id, 900_000);
    },
  });
  const { EquipEnchantModule, changeOf } = await import('#equipment/enchant/EquipEnchantModule');
  const { isSpare } = await import('#items/contracts');
  const equipment = equipmentOf(game);
  const enchanting = EquipEnchantModule.Instance;
  // A fixed seed gives the same sequence of numbers in each run. Steps and delays draw from it
  // alike, so one more draw anywhere shifts the choices after it.
  const random = chance(21);
  await game.open('GoddessMainView', 1);

  const late = (type: Parameters<typeof game.peer.controls.on>[0]) => game.peer.controls.on(type, { delay: Math.floor(random() * 300) });
  const done = new Map<string, number>();
  // A step gives false when the piece isn't fit for it, and a promise when it has begun.
  const steps: Record<string, (piece: EquipPropData) => Promise<unknown> | false> = {
    wear: piece =>
      piece.getIsIdentify() &&
      !piece.getIsWear() &&
      !equipment.isLimitWearEquip(piece) &&
      equipment.onEquipPickUpReq([piece.getPID()], piece.getHeroID() && pick([heroes.knight.id, heroes.mage.id], random)),
    lock: piece => equipment.onEquipLockReq(piece.getPID(), random() < 0.2),
    identify: piece => !piece.getIsIdentify() && equipment.onEquipIdentlyReq(piece.getPID()),
    dismantle: piece => isSpare(piece) && equipment.onEquipDecomposeReq(piece.getPID()),
    enchant(piece) {
      const materials = heldBy(game).filter(
        one => one.getPosition() === piece.getPosition() && enchanting.canBeEnchantMaterial(piece, [], one),
      );
      // Gives false with fewer than five materials. Otherwise it uses the first five that fit.
      return enchanting.isAbleToEnchant(piece) && materials.length >= 5 && enchant(piece, materials.slice(0, 5));
    },
    // The reply isn't awaited, so that the next steps overtake it.
    async reload() {
      late(pb.GetBagPagePropInfoReq);
      void equipment.getEquipmentMap();
    },
    receive() {
      const loot = { PropType: 200, PropID: pick([0, 605_100, 606_100], random), PropQuality: 4, Value: 3 } as const;
      // New pieces come only while fewer than 110 are held, which keeps the inventory from growing
      // without end.
      const rewards = heldBy(game).length < 110 && [new pb.Reward(game.player.give(loot))];
      return rewards && Promise.resolve(game.client.services.RewardManager.onProcessRewards(rewards, { banDisplayView: true }));
    },
  };
  async function enchant(piece: EquipPropData, materials: EquipPropData[]): Promise<void> {
    const [reply] = (await enchanting.reqEquipEnchant(piece.getPID(), equipment.Data.convertToIDS(materials)))!;
    const replace = random() < 0.5;
    // With `Replace` set in the reply the affix is already applied. Otherwise a result is waiting,
    // and it has to be answered either way, or it would stay open on the peer.
    const applied = reply.Replace ? reply : await enchanting.submitEquipEnchant(piece.getPID(), replace);
    // When the old affix was kept, the client has no change to take over.
    if (reply.Replace || replace) enchanting.handleEquipEnchantSuccess(changeOf(applied!, reply.Index));
  }

  // The piece's id of each record that a view held. A record must never come to name another piece.
  const seen = new Map<EquipPropData, number>();
  // The count goes up only for steps that were done, so the 1,000 leaves out the rounds that found
  // nothing to do.
  for (let count = 0; count < 1000; ) {
    for (const piece of heldBy(game)) if (!seen.has(piece)) seen.set(piece, piece.getPID());
    const name = pick(Object.keys(steps), random);
    // Takes back the delays of the round before, since those that no request used up would add to
    // the new ones.
    game.peer.controls.reset();
    for (const type of [pb.GetPropInfoReq, pb.PickUpEquipmentReq, pb.LockEquipmentReq, pb.DismantleEquipmentReq, pb.EquipEnchantReq])
      late(type);
    const work = steps[name](pick(heldBy(game), random));
    if (!work) continue;
    await game.finish(work);
    done.set(name, (done.get(name) ?? 0) + 1);
    if (++count % 50 > 0) continue;
    // A second is longer than the longest delay of 300 ms, so reloads that nobody awaited have
    // arrived before the comparison.
    await game.run(1);
    await expectInStep(game);
  }
  expect([...seen].filter(([piece, pid]) => piece.getPID() !== pid)).toEqual([]);
  // Names the steps done fewer than five times. A step that hardly ever fits would otherwise go
  // untested unnoticed.
  expect(Object.keys(steps).filter(name => (done.get(name) ?? 0) < 5)).toEqual([]);
});
