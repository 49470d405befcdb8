/*
 * Holds a player's runes and derives what the worn ones give. The `lattice` on each rune is the
 * pouch's only record of where it is worn, so the worn list, plate bonuses and page bonus are
 * computed from it on demand. attributesOfRunes gathers these bonuses, and runePages sums them for
 * the client. A settled player starts with a filled pouch.
 */
import { chance } from '#art/brush/chance';
import { PAGE_ID, type RuneKind, runeAttributes, runeKinds } from '#content/runes/runes';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { type AttributeValue, powerOfAttributes, type Random } from '../equipment/pieces';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { rows } from '../tables';
import { attributesOfRune, kindOfRune, type Rune, rollRune, runeInfo } from './runes';

/** A player's runes. */
export class RunePouch {
  readonly runes = new Map<number, Rune>();
  /**
   * The last id given out. It only grows here, so the id of a used-up rune isn't given to a new
   * one.
   */
  lastID = 0;

  constructor({ isSettled }: Player) {
    // The field initializers have run by now, so the map and `lastID` are ready for fillPouch.
    if (isSettled) fillPouch(this);
  }

  get worn(): Rune[] {
    return [...this.runes.values()].filter(rune => rune.lattice);
  }

  add(kind: RuneKind, random: Random): Rune {
    const rune = rollRune(++this.lastID, kind, random);
    this.runes.set(rune.id, rune);
    return rune;
  }

  /** Returns a rune by id. Refuses the request if the player doesn't have it. */
  rune(id: number): Rune {
    return this.runes.get(id) ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  }

  /** Removes and returns runes. Refuses the request if any of them is worn or locked. */
  useUp(ids: readonly number[]): Rune[] {
    ensure(ids.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    return ids.map(id => {
      const rune = this.rune(id);
      ensure(!rune.lattice && !rune.isLocked);
      // Deleting inside the loop makes a repeated id fail: its second lookup finds nothing and
      // refuses.
      this.runes.delete(id);
      return rune;
    });
  }
}

const lowestQuality = (runes: readonly Rune[]): number => Math.min(...runes.map(rune => kindOfRune(rune).quality));

function plateAttributes(plateID: number, worn: readonly Rune[]): AttributeValue[] {
  const lattices = rows('GoddessRuneLattice').filter(({ PlateID }) => PlateID === plateID);
  const runes = worn.filter(rune => lattices.some(({ LatticeIndex }) => LatticeIndex === rune.lattice));
  // A single main attribute leaves `others` empty. A second one, or an unfilled lattice, costs the
  // plate its bonus.
  const [type, ...others] = new Set(runes.map(rune => rune.main.AttrType));
  if (runes.length < lattices.length || others.length) return [];
  // The weakest rune sets the bonus: qualities 5, 5 and 4 select the row for 4.
  const fits = ({ PlateID, PlateItems }: pb.GoddessRunePlateRow) =>
    PlateID === plateID && PlateItems?.RuneQuality === lowestQuality(runes) && PlateItems.AttrType.includes(type);
  return rows('GoddessRunePlate').find(fits)?.AttrInfos ?? [];
}

/** Attributes that all heroes get from worn runes, completed plates and a full page. */
export function attributesOfRunes(player: Player): AttributeValue[] {
  const { worn } = player.part(RunePouch);
  const lattices = rows('GoddessRuneLattice');
  const plates = [...new Set(lattices.map(({ PlateID }) => PlateID))];
  // 0 marks a page that still has empty lattices.
  const pageQuality = worn.length === lattices.length ? lowestQuality(worn) : 0;
  const pageAttributes = rows('GoddessRunePageAttr').find(({ PropQuality }) => PropQuality === pageQuality)?.AttrInfos ?? [];
  return [...worn.flatMap(attributesOfRune), ...plates.flatMap(id => plateAttributes(id, worn)), ...pageAttributes];
}

export function runePages(player: Player): Plain<pb.GoddessRuneInfo> {
  const attributes = attributesOfRunes(player);
  // Several sources can give the same attribute: 30 from a rune and 12 from a plate are listed as
  // one entry of 42.
  const totals = new Map<pb.ATTR_TYPE, number>();
  for (const { AttrType, Value } of attributes) totals.set(AttrType, (totals.get(AttrType) ?? 0) + Value);
  const page = {
    PageID: PAGE_ID,
    TotalAttrInfos: [...totals].map(([AttrType, Value]) => ({ AttrType, Value })),
    LatticeInfos: player.part(RunePouch).worn.map(rune => ({ LatticeIndex: rune.lattice, GoddessRunePropInfo: runeInfo(rune) })),
  };
  return { RunePower: powerOfAttributes(attributes), GoddessRunePageInfos: [page] };
}

/**
 * Fills a settled player's pouch. The first plate lacks one gold rune, which the pouch contains. There are enough runes to fill the page
 * and to compose every quality.
 */
function fillPouch(pouch: RunePouch): void {
  const random = chance(22);
  const add = (attribute: number, quality: number): Rune =>
    pouch.add(runeKinds.find(kind => kind.type === runeAttributes[attribute].type && kind.quality === quality)!, random);

  // Ids follow the order of these calls, and the tests refer to them: the four worn runes get 1 to
  // 4, the next six 5 to 10, and the locked one comes last. Reordering would change which rune an
  // id means.
  add(0, 5).lattice = 1;
  add(0, 5).lattice = 2;
  add(2, 4).lattice = 4;
  add(4, 4).lattice = 7;
  for (const attribute of [0, 2, 4]) add(attribute, 5);
  for (const attribute of [2, 3, 5]) add(attribute, 6);
  for (const attribute of runeAttributes.keys()) for (const quality of [2, 3, 4]) add(attribute, quality);
  add(1, 4).isLocked = true;
}
