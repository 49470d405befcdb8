/*
 * Decides how the collectible of a handbook entry counts as owned, goes into the handbook and
 * comes back out. `holdingOf` picks the behaviour by the entry's type, then by its tag, and falls
 * back to plain counting. Counted collectibles just change a number in the inventory, while
 * equipment and runes move as whole objects between the player's collection and the maps of
 * `Handbook`. The moves return rewards for the reply and don't touch `statuses`, so the caller has
 * to keep the entry's status in step.
 */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { Armoury, pieceInfo } from '../equipment/Armoury';
import { Reliquary, relicOfClip } from '../exclusive/Reliquary';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Blessings } from '../rules/Blessings';
import { WornDaemons } from '../rules/Daemons';
import { changeCount } from '../rules/Inventory';
import { Team } from '../rules/Team';
import { RunePouch } from '../runes/RunePouch';
import { runeInfo } from '../runes/runes';
import { row, rows } from '../tables';
import { type Entry, Handbook } from './Handbook';

const { ILLUSTRATED_TYPE: Type, ILLUSTRATED_TAG: Tag } = pb;

/** How one kind of collectible is owned, stored in the handbook and taken out again. Tasks don't count these moves. */
interface Holding {
  owns(player: Player, id: number): boolean;
  /**
   * `pid` is the id of the one piece or rune to hand over. Counted holdings ignore it.
   */
  store(player: Player, entry: Entry, pid: number): Plain<pb.Reward>[];
  takeOut(player: Player, entry: Entry): Plain<pb.Reward>[];
}

/** Collectibles that the inventory only counts, such as fragments. `owns` finds those that the player has in another form. */
const countedHolding = (owns: Holding['owns'] = () => false): Holding => ({
  owns: (player, id) => player.count(id) > 0 || owns(player, id),
  // Storing and taking out mirror each other: with a `StoreValue` of 3 the count changes by -3 and
  // later by +3.
  store: (player, { ActiveUnitID, StoreValue }) => [changeCount(player, ActiveUnitID, -StoreValue)],
  takeOut: (player, { ActiveUnitID, StoreValue }) => [changeCount(player, ActiveUnitID, StoreValue)],
});

/**
 * The check comes before the deletion, so a missing key leaves the map as it was.
 */
function removeFrom<T>(owned: Map<number, T>, key: number): T {
  const thing = owned.get(key);
  ensure(thing);
  owned.delete(key);
  return thing;
}

const heroHolding: Holding = {
  ...countedHolding(),
  // This replaces the counting `owns`, so fragments alone don't make a hero owned: the hero that
  // the clip's `ResID` names must be in the team.
  owns: (player, clip) => player.part(Team).heroes.has(row('PropList', { PropID: clip }).ResID),
};

const equipmentHolding: Holding = {
  owns: (player, kind) => [...player.part(Armoury).pieces.values()].some(piece => piece.PropID === kind),
  store(player, entry, pid) {
    const armoury = player.part(Armoury);
    const [piece] = armoury.spare([pid]);
    // Compared before `removeFrom`, so a piece of the wrong kind stays in the armoury.
    ensure(piece.PropID === entry.ActiveUnitID);
    player.part(Handbook).pieces.set(entry.IllustratedItemID, removeFrom(armoury.pieces, pid));
    return [];
  },
  takeOut(player, entry) {
    const piece = removeFrom(player.part(Handbook).pieces, entry.IllustratedItemID);
    player.part(Armoury).pieces.set(piece.id, piece);
    return [{ EquipmentPropInfos: [pieceInfo(player, piece)] }];
  },
};

const runeHolding: Holding = {
  owns: (player, kind) => [...player.part(RunePouch).runes.values()].some(rune => rune.PropID === kind),
  store(player, entry, pid) {
    const [rune] = player.part(RunePouch).useUp([pid]);
    ensure(rune.PropID === entry.ActiveUnitID);
    player.part(Handbook).runes.set(entry.IllustratedItemID, rune);
    return [];
  },
  takeOut(player, entry) {
    const rune = removeFrom(player.part(Handbook).runes, entry.IllustratedItemID);
    player.part(RunePouch).runes.set(rune.id, rune);
    return [{ RunePropInfos: [runeInfo(rune)] }];
  },
};

/** True if the player owns the daemon with any number of stars, worn or not. */
function ownsDaemon(player: Player, id: number): boolean {
  // An id of 0 ends the recursion below.
  if (!id) return false;
  const isWorn = [...player.part(WornDaemons).byHero.values()].includes(id);
  // The search goes upwards only. If daemon 1 upgrades to 2, owning 2 also counts for 1, but
  // owning 1 doesn't count for 2.
  return isWorn || player.count(id) > 0 || ownsDaemon(player, row('DaemonConfig', { DaemonID: id }).UpgradeStarID);
}

function ownsBlessing(player: Player, fragment: number): boolean {
  return rows('GoddessBlessingInfo').some(
    ({ ChipPropID, GoddessBlessingID: id }) => ChipPropID === fragment && player.part(Blessings).levels.has(id),
  );
}

/**
 * Looked up before the tags, so a hero or equipment entry keeps its holding whatever its tag is.
 */
const holdingsByType = new Map<pb.ILLUSTRATED_TYPE, Holding>([
  [Type.ILLUSTRATED_TYPE_HERO, heroHolding],
  [Type.ILLUSTRATED_TYPE_EQUIPMENT, equipmentHolding],
]);
const holdingsByTag = new Map<pb.ILLUSTRATED_TAG, Holding>([
  [Tag.ILLUSTRATED_TAG_AUXILIARY_RUNE, runeHolding],
  [Tag.ILLUSTRATED_TAG_AUXILIARY_BLESS, countedHolding(ownsBlessing)],
  [Tag.ILLUSTRATED_TAG_AUXILIARY_DAEMON, countedHolding(ownsDaemon)],
  [
    Tag.ILLUSTRATED_TAG_AUXILIARY_EXCLUSIVE_EQUIP,
    countedHolding((player, clip) => player.part(Reliquary).relics.has(relicOfClip(clip)?.id ?? 0)),
  ],
]);
const otherHolding = countedHolding();

export const holdingOf = (entry: Entry): Holding =>
  holdingsByType.get(entry.IllustratedType) ?? holdingsByTag.get(entry.IllustratedTag) ?? otherHolding;
