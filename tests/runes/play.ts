/*
 * Gives the rune tests their access to both sides of the game: the records in the client's module
 * and the runes in the peer's pouch. The comparison below reads both at the moment of the call and
 * doesn't wait, so callers must let pending replies arrive first.
 */
import { expect } from 'vitest';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { teamPower } from '#peer/rules/heroInfos';
import { RunePouch, runePages } from '#peer/runes/RunePouch';
import { kindOfRune, type Rune } from '#peer/runes/runes';
import type { Game } from '#tests/play/Game';

export const runesOf = (game: Game) => game.client.services.RuneModule;
export const heldRunes = (game: Game): RunePropData[] => [...runesOf(game).Data.getRunePropDataMap().values()];
export const runesOnPeer = (game: Game): Rune[] => [...game.player.part(RunePouch).runes.values()];

export const openRunes = (game: Game) => game.open('GoddessMainView', 3);

/** Expects the client's runes and lattices to be the peer's, and both kinds of lists to be what a recount gives. */
export function expectRunesInStep(game: Game): void {
  const { Data } = runesOf(game);
  const held = heldRunes(game);
  const onPeer = runesOnPeer(game);
  // Each rune becomes one string of id, quality, worn and locked. Both lists are sorted, as the
  // two sides may store runes in different orders.
  expect(held.map(rune => [rune.getPID(), rune.getQuailty(), rune.getIsWear(), rune.getIsLock()].join()).sort()).toEqual(
    onPeer.map(rune => [rune.id, kindOfRune(rune).quality, rune.lattice > 0, rune.isLocked].join()).sort(),
  );
  const ids = (runes: readonly RunePropData[] = []) => runes.map(rune => rune.getPID()).sort();
  for (const type of [1, 2, 3] as const) {
    const list = Data.getRunePropDatasByType(type) ?? [];
    expect(ids(list)).toEqual(ids(held.filter(rune => rune.getRuneType() === type)));
    // Packs the expected order into one number: worn runes first, then higher quality, then the
    // lower attribute type. A worn rune of quality 3 and type 2 gives 10000 + 3000 - 2 = 12998,
    // ahead of a free one of quality 6 and type 1 with 5999.
    const ranks = list.map(rune => 10_000 * Number(rune.getIsWear()) + 1000 * rune.getQuailty() - rune.getPrimaryAttrType());
    expect(ranks).toEqual(ranks.toSorted((a, b) => b - a));
  }
  for (const quality of [2, 3, 4, 5, 6] as const)
    expect(ids(Data.getRunePropDatasByQuality(quality))).toEqual(ids(held.filter(rune => rune.getQuailty() === quality)));

  const lattices = Data.getRunePageData(1)?.getRuneLatticeDatas();
  // Without a page there are no lattices to compare, and the powers below are skipped too.
  if (!lattices) return;
  // Lattices count from 1 on the peer, so index 0 of the page belongs to lattice 1. Empty ones
  // give undefined on both sides.
  expect(lattices.map(lattice => lattice.getRunePropData()?.getPID())).toEqual(
    lattices.map((_, i) => onPeer.find(rune => rune.lattice === i + 1)?.id),
  );
  expect([Data.getRunePower(), game.client.services.TeamModule.Data.StartingPowerVal.Value]).toEqual([
    runePages(game.player).RunePower,
    teamPower(game.player),
  ]);
}
