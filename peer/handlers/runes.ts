/*
 * Manages the runes in the player's RunePouch: wearing them in lattices, locking them, merging
 * three into one and dismantling them. It also registers the attributes that runes add, and the
 * way rune loot turns into runes, so that rewards of these types end in makeRune. Merging and
 * dismantling first remove the given runes with useUp and then give something that depends on
 * their quality.
 */
import { composeRates, runeAttributes, runeScrap } from '#content/runes/runes';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import { clampQuality } from '../equipment/pieces';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { enterBagPage } from '../rules/Bag';
import { changeHeroInfo } from '../rules/heroInfos';
import { give } from '../rules/Inventory';
import { Team } from '../rules/Team';
import { attributesOfRunes, RunePouch, runePages } from '../runes/RunePouch';
import { itemTypeOf, kindFor, kindOfRune, runeInfo, runePreview } from '../runes/runes';
import { row } from '../tables';
import { ensureFeature } from './tasks';

const { PROP_TYPE, TASK_TYPE, ERR_CODE, FEATURE_UNLOCK_TYPE } = pb;
const RUNES_FOR_ONE = 3;

// Registered as soon as the module loads, outside the exported function.
enterBagPage(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_RUNE, player => ({ RunePropInfos: [...player.part(RunePouch).runes.values()].map(runeInfo) }));

function placeRune(player: Player, { PageID, LatticeIndex, PID, IsPickUp }: pb.GoddessPickUpRuneInfo): void {
  const pouch = player.part(RunePouch);
  const rune = pouch.rune(PID);
  const lattice = row('GoddessRuneLattice', { PageID, LatticeIndex });
  // A lattice of 0 means that the rune isn't worn. Putting on needs an unworn rune, and taking off
  // needs the rune to be in the lattice named. To move a worn rune, the client has to take it off
  // first.
  ensure(rune.lattice === (IsPickUp ? 0 : LatticeIndex), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  // Serves both directions: when putting on, it frees the lattice from the rune worn there before;
  // when taking off, it frees the rune itself, and nothing more is to be done.
  for (const former of pouch.worn) if (former.lattice === LatticeIndex) former.lattice = 0;
  if (!IsPickUp) return;
  ensure(kindOfRune(rune).runeType === lattice.RuneType && player.part(Team).level >= lattice.LatticeUnlockTeamLevel);
  rune.lattice = LatticeIndex;
  player.did(TASK_TYPE.TASK_TYPE_EQUIP_RUNE_COUNT);
}

function makeRune(loot: Plain<pb.Loot>, player: Player): Plain<pb.GoddessRunePropInfo> {
  const pouch = player.part(RunePouch);
  // The same random source first picks the kind and then goes to the pouch for the rune itself, so
  // the order of these draws affects the result.
  const random = luckOf(player, 'rune', pouch.lastID);
  return runeInfo(pouch.add(kindFor(loot, random), random));
}

export default (handlers: Handlers): void => {
  handlers.strengthen(player => ({ attributes: attributesOfRunes(player) }));

  handlers.onGive(
    [PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE, ...runeAttributes.map(({ runeType }) => itemTypeOf(runeType))],
    (loot, reward, player) => {
      // Each unit becomes a rune of its own: a Value of 3 makes three, and a missing Value none.
      // Runes from earlier loot in the same reward are kept.
      reward.RunePropInfos = [...(reward.RunePropInfos ?? []), ...Array.from({ length: loot.Value ?? 0 }, () => makeRune(loot, player))];
      return undefined;
    },
    (loot, player) => (loot.PropID ? { RunePropInfos: [runePreview(kindFor(loot, luckOf(player, 'preview')))] } : undefined),
  );

  handlers.on(pb.GetGoddessRuneInfoReq, (_, { player }) => ({ RuneInfo: runePages(player) }));

  handlers.on(pb.PickUpGoddessRuneReq, ({ PickUpRuneInfos }, { player }) => {
    ensureFeature(player, FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GODDESS_RUNE);
    // The entries take effect in their order, so one request can take a rune off and then put it
    // on in another lattice.
    for (const entry of PickUpRuneInfos) placeRune(player, entry);
    return { ChangeHeroInfo: changeHeroInfo(player), GoddessRuneInfo: runePages(player) };
  });

  handlers.on(pb.LockGoddessRuneReq, ({ PID, IsLock }, { player }) => {
    player.part(RunePouch).rune(PID).isLocked = IsLock;
    return {};
  });

  handlers.on(pb.SynthesisGoddessRuneReq, ({ PIDs }, { player }) => {
    ensureFeature(player, FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GODDESS_RUNE);
    ensure(PIDs.length === RUNES_FOR_ONE, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    const pouch = player.part(RunePouch);
    // The set keeps each quality once. Three runes of equal quality leave `others` empty, while
    // mixed ones leave something in it and are refused below.
    const [quality, ...others] = new Set(pouch.useUp(PIDs).map(rune => kindOfRune(rune).quality));
    ensure(!others.length);

    // The rate is in ten-thousandths: at a rate of 3000, a draw of 0.25 gives 2500 and succeeds,
    // while 0.3 gives 3000 and fails. A quality without a rate counts as 0.
    const SynthesisSuccess = luckOf(player, 'compose', pouch.lastID)() * 10_000 < (composeRates.get(quality) ?? 0);
    // A failure isn't a total loss: three runes still give one of the same quality. Success asks
    // for one quality higher, within the bounds of clampQuality.
    const PropQuality = clampQuality(SynthesisSuccess ? quality + 1 : quality);
    // `player.give` would mail it while the page is over-full, although three runes have made room for one.
    return { SynthesisSuccess, Rewards: [give(player, [{ PropType: PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE, PropQuality, Value: 1 }])] };
  });

  // The scrap of all the runes is joined into one list, so the answer has a single reward.
  handlers.on(pb.DismantleGoddessRuneReq, ({ PIDs }, { player }) => ({
    Rewards: [
      player.give(
        player
          .part(RunePouch)
          .useUp(PIDs)
          .flatMap(rune => runeScrap(kindOfRune(rune).quality)),
      ),
    ],
  }));
};
