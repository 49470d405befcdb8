/*
 * Applies random changes to runes and exclusive pieces through the client's modules, and regularly
 * compares the client with the peer. Each step gets a random rune and either returns a promise or
 * declines with false, in which case another one is drawn. Reloads are started without waiting, so
 * their old answers can arrive after newer changes. At the end the test also checks that records
 * kept their identity and that every kind of step had its share.
 */
import { afterEach, expect, it } from 'vitest';
import { chance, pick } from '#art/brush/chance';
import { heroes } from '#content/world';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { Reliquary } from '#peer/exclusive/Reliquary';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { expectPiecesInStep } from '#tests/exclusive/play';
import { recordOf } from '#tests/heroes/play';
import { gift } from '#tests/items/play';
import { endGame, Game } from '#tests/play/Game';
import { expectRunesInStep, heldRunes, openRunes, runesOf } from './play';

afterEach(endGame);

it('stays in step with the peer through 600 changes of runes and exclusive pieces, while reloads come late', {
  timeout: patience(3),
}, async () => {
  const game = await Game.enter();
  const { ExclusiveEquipmentModule: exclusive, RewardManager, GameUIManager, ViewForms } = game.client.services;
  const runes = runesOf(game);
  // All choices draw from this one source, so an added or removed draw shifts every later choice.
  const random = chance(32);
  const wearers = [heroes.knight, heroes.mage, heroes.archer, heroes.rogue, heroes.stormSage].map(hero => recordOf(game, hero));
  // Toasts pile up beyond the screen, since nobody taps as fast as this test.
  game.expectFault(/off screen: .* in (ToastPopupView|RewardTopTipsView)/);
  await openRunes(game);
  await game.open('ExclusiveEquipmentLineUpMainView', wearers[0]);
  // These records are taken once and used throughout, so the exchange step works on them even
  // after a reload. The end of the test compares their ids and order.
  const pieces = exclusive.Data.getEquipmnetPropDatas()!.filter(piece => piece !== null);
  const pieceIDs = pieces.map(piece => piece.getUnitID());
  const lattices = runes.Data.getRunePageData(1)!.getRuneLatticeDatas();

  const steps: Record<string, (rune: RunePropData) => Promise<unknown> | false> = {
    // Any lattice of the rune's type may be picked, also an occupied one, so this step covers
    // replacing as well.
    wear: rune =>
      !rune.getIsWear() &&
      runes.pickUpRuneInfo(true, [
        pick(
          lattices.filter(one => one.getRuneType() === rune.getRuneType()),
          random,
        ).entryFor(rune, true),
      ]),
    // Finds the lattice by the identity of the record. It would throw if a reload had put a
    // different object for the same rune into the page.
    takeOff: rune =>
      rune.getIsWear() && runes.pickUpRuneInfo(false, [lattices.find(one => one.getRunePropData() === rune)!.entryFor(rune, false)]),
    // Locks in about one case of five and unlocks in the others, so locked runes don't pile up.
    lock: rune => runes.lockRune(rune.getPID(), random() < 0.2),
    dismantle: rune => rune.isFree && runes.dismantleRune(rune.getPID()),
    compose(rune) {
      // Composing takes three runes of one quality. With fewer, the step declines.
      const pids = runes.getDatasByQualitys([rune.getQuailty()]).slice(0, 3);
      return pids.length === 3 && runes.composeRune(pids).then(() => GameUIManager.closeView(ViewForms.RuneComposeSuccessView));
    },
    async receive() {
      RewardManager.onProcessRewards(gift(game, { PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE, Value: 2 }), { banDisplayView: true });
    },
    // Declines if the hero can't wear the piece or wears it already. The piece may come from
    // another hero, whose id goes along as the present wearer.
    exchange() {
      const piece = pick(pieces, random);
      const hero = pick(wearers, random);
      const wearer = piece.getEquipedHeroUnitID();
      return piece.checkCanEquiped(hero) && wearer !== hero.UnitID && exclusive.equipExclusiveEquipment(piece, hero, wearer);
    },
    // The reply isn't awaited, so that the next steps overtake it.
    async reload() {
      // Each reload draws new delays below 300, so the two answers may come in either order.
      for (const type of [pb.GetBagPagePropInfoReq, pb.GetExclusiveEquipmentBagInfoReq])
        game.peer.controls.on(type, { delay: Math.floor(random() * 300) });
      void runes.getRuneMap();
      void exclusive.initEquipmentBagData();
    },
  };

  // The rune's id of each record that a view held. A record must never come to name another rune.
  const seen = new Map<RunePropData, number>();
  const done = new Map<string, number>();
  // The header doesn't advance the count: a declined step is no change, and 600 counts finished
  // ones only.
  for (let count = 0; count < 600; ) {
    for (const rune of heldRunes(game)) if (!seen.has(rune)) seen.set(rune, rune.getPID());
    const name = pick(Object.keys(steps), random);
    const work = steps[name](pick(heldRunes(game), random));
    if (!work) continue;
    await game.finish(work);
    done.set(name, (done.get(name) ?? 0) + 1);
    // Lets only every thirtieth change through to the comparisons, which makes 20 rounds.
    if (++count % 30 > 0) continue;
    expectPiecesInStep(game);
    // Gives late replies time to arrive before the runes are compared.
    await game.run(1);
    expectRunesInStep(game);
  }
  expect([...seen].filter(([rune, pid]) => rune.getPID() !== pid)).toEqual([]);
  expect([pieces.map(piece => piece.getUnitID()), [...game.player.part(Reliquary).relics.keys()]]).toEqual([pieceIDs, pieceIDs]);
  // Guards against a soak that hardly tests something: a step done fewer than 10 times is named
  // here, and one never done counts as 0.
  expect(Object.keys(steps).filter(name => (done.get(name) ?? 0) < 10)).toEqual([]);
});
