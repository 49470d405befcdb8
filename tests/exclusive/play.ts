/*
 * Gives the tests of exclusive equipment their access to both sides: the client's module, the
 * peer's relics, a tap on a relic in the list, and a comparison of the two.
 */
import { expect } from 'vitest';
import type { Relic } from '#content/exclusive/relics';
import { Reliquary } from '#peer/exclusive/Reliquary';
import type { Game } from '#tests/play/Game';

export const exclusiveOf = (game: Game) => game.client.services.ExclusiveEquipmentModule;
export const onPeer = (game: Game, { id }: Relic) => game.player.part(Reliquary).relic(id);

/** Taps a relic in the foremost grid. */
export async function tapRelic(game: Game, { id }: Relic): Promise<void> {
  const { ListView } = await import('#engine/widgets/listView');
  const grid = game.all('iconListView').at(-1)!.need(ListView);
  // `indexOf` compares by identity, so the entry has to be the client's own object from `Data`,
  // not one built from the id.
  const index = grid.DataSource.indexOf(exclusiveOf(game).Data.getEquipmentPropData(id));
  // Brings the entry into view and waits a moment, so that there is a node to tap.
  grid.scrollTo(index);
  await game.run(0.1);
  await game.tap(grid.getNode(index)!);
}

/** Expects the client's bag and every hero's record to be the peer's. */
export function expectPiecesInStep(game: Game): void {
  const reliquary = game.player.part(Reliquary);
  const bag = exclusiveOf(game)
    .Data.getEquipmnetPropDatas()
    ?.filter(piece => piece !== null);
  // The order counts as well as the values.
  expect(
    bag?.map(piece => ({ id: piece.getUnitID(), level: piece.getLevel(), stage: piece.getStage(), wearer: piece.getEquipedHeroUnitID() })),
  ).toEqual([...reliquary.relics.values()]);
  const heroes = game.client.services.TeamModule.Data.OwnHeroAry;
  // `|| undefined` turns an empty id into what `wornBy` yields for a hero without a piece.
  expect(heroes.map(hero => hero.getBaseExclusiveEquipmentData()?.getUnitID() || undefined)).toEqual(
    heroes.map(hero => reliquary.wornBy(hero.UnitID)?.id),
  );
}
