/*
 * Checks that invalid requests about runes and exclusive equipment are refused with an error code
 * and leave the pouch unchanged. Each case opens its own peer, so no case sees another's changes.
 */
import { expect, it } from 'vitest';
import { relics } from '#content/exclusive/relics';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Peer } from '../Peer';
import { RunePouch } from './RunePouch';

/**
 * Creates a request to wear a rune. Of the settled player's runes, 1 is worn, 5 and 6 are gold and of the first two types, 11, 14 and 17
 * are white, and 29 is locked.
 */
const put = (PID: number, LatticeIndex: number, IsPickUp = true) => ({ PickUpRuneInfos: [{ PageID: 1, LatticeIndex, PID, IsPickUp }] });

// The ids come from the order in which the pouch is filled. Rune 5 is in the pouch, but lattice 1
// holds rune 1, so there is nothing to take off. In the dismantling cases the acceptable rune 11
// comes first, so a refusal must also spare runes listed before the bad one.
it.each<[string, (ann: Caller) => { Head: pb.RspHead | null }]>([
  ['a rune in a lattice of another type', ann => ann.ask(pb.PickUpGoddessRuneReq, put(6, 3))],
  ['a rune in two lattices', ann => ann.ask(pb.PickUpGoddessRuneReq, put(1, 3))],
  ['taking off what is not there', ann => ann.ask(pb.PickUpGoddessRuneReq, put(5, 1, false))],
  ['composing one rune three times', ann => ann.ask(pb.SynthesisGoddessRuneReq, { PIDs: [11, 11, 11] })],
  ['composing mixed qualities', ann => ann.ask(pb.SynthesisGoddessRuneReq, { PIDs: [11, 14, 5] })],
  ['dismantling a worn rune', ann => ann.ask(pb.DismantleGoddessRuneReq, { PIDs: [11, 1] })],
  ['dismantling a locked rune', ann => ann.ask(pb.DismantleGoddessRuneReq, { PIDs: [11, 29] })],
  ["another hero's piece", ann => ann.ask(pb.EquipExclusiveEquipmentReq, { UnitID: relics.sword.id, HeroUnitID: heroes.mage.id })],
  ['a level beyond the stage', ann => ann.ask(pb.UpgradeExclusiveEquipmentLevelReq, { UnitID: relics.tome.id, Level: 11 })],
  ['a break before its level', ann => ann.ask(pb.SurmountExclusiveEquipmentReq, { UnitID: relics.sword.id, Stage: 1 })],
  ['opening a chest that is not activated', ann => ann.ask(pb.OpenExclusiveEquipmentUpgradeChestReq, { ChestLevel: 1 })],
])('refuses %s', async (_, ask) => {
  const ann = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }));
  // A copy is needed, since `runes` is the live map and would equal itself after any change.
  const before = structuredClone(ann.player.part(RunePouch).runes);
  // A reply without a head fails too, since undefined isn't greater than 0.
  expect(ask(ann).Head?.Code).toBeGreaterThan(0);
  expect(ann.player.part(RunePouch).runes).toEqual(before);
});
