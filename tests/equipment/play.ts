/*
 * Gives the equipment tests their view of both sides: the client's records of the pieces and the
 * peer's own. `expectInStep` sets the two against each other and is meant for a moment when no
 * reply is outstanding, since a change that only one side knows makes it fail.
 */
import { expect } from 'vitest';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import { Armoury, pieceInfo } from '#peer/equipment/Armoury';
import { goddessPower } from '#peer/equipment/Goddess';
import { GODDESS, type Piece } from '#peer/equipment/pieces';
import { teamPower } from '#peer/rules/heroInfos';
import { widgets } from '#tests/items/play';
import type { Game } from '#tests/play/Game';

export const equipmentOf = (game: Game) => game.client.services.EquipmentModule;
export const heldBy = (game: Game): EquipPropData[] => [...equipmentOf(game).Data.getEquipPropDataMap().values()];
export const piecesOnPeer = (game: Game): Piece[] => [...game.player.part(Armoury).pieces.values()];
export const goddessModule = async () => (await import('#heroes/growth/goddess/GoddessModule')).GoddessModule.Instance;
export const dotOf = async (id: number) => (await import('#ui/redDot/RedDotModule')).RedDotModule.Instance.getRedDotCount(id);

export async function tapPiece(game: Game, pid: number): Promise<void> {
  // A piece can be shown by several widgets, and some may be covered. Takes the last one whose
  // button the player can reach.
  const view = (await widgets(game)).findLast(one => one.getPropData()?.getPID() === pid && game.client.player.reaches(one.clickBtn.node));
  if (!view) throw new Error(`piece ${pid} is not on screen`);
  await game.tap(view.clickBtn);
}

/** Expects the client to have the peer's inventory, goddess slots and powers. */
export async function expectInStep(game: Game): Promise<void> {
  const { player } = game;
  const { EquipData } = await goddessModule();
  // One string for each piece, so that two sorted lists can be compared whatever their order. The
  // fields must stand in the same order here and in `onPeer`.
  const onClient = heldBy(game).map(p => [p.getPID(), p.getHeroID(), p.getIsWear(), p.getIsLock(), p.getIsIdentify(), p.getPower()].join());
  // A power that the peer leaves out counts as 0.
  const onPeer = piecesOnPeer(game).map(p => [p.id, p.owner, p.isWorn, p.isLocked, p.isIdentified, pieceInfo(player, p).Power ?? 0].join());
  expect(onClient.sort()).toEqual(onPeer.sort());
  const worn = player.part(Armoury).wornBy(GODDESS);
  // Compares the client's own records: what the goddess wears must be the very pieces of the
  // inventory, in any order.
  expect(new Set(EquipData.getEquipWearedData().values())).toEqual(
    new Set(worn.map(({ id }) => equipmentOf(game).Data.getEquipPropData(id))),
  );
  const powers = [EquipData.getGoddessPower(), game.client.services.TeamModule.Data.StartingPowerVal.Value];
  expect(powers).toEqual([goddessPower(player), teamPower(player)]);
}
