import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { currentMap } from '#battle/units/core/currentMap';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import type { BasePropData } from '#items/records/BasePropData';

const PIECES_PER_COST = 15;
/** Seconds between two pieces. */
const PIECE_INTERVAL = 0.05;

/**
 * Animates the price flying from the heroes to the unit; doesn't book anything. `countDown` is called when the first piece lands, with the
 * remaining seconds.
 */
export function throwPrice(unit: BaseUnit, costs: readonly BasePropData[], countDown: (seconds: number) => void, done: () => void): void {
  const streams = costs.map(cost => piecesOf(unit, cost));
  const total = streams.flat().length;
  let landed = 0;
  const land = (): void => {
    if (landed++ === 0) {
      countDown(PIECE_INTERVAL * (total - 5));
      AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_ITEM_COLLECT_01);
    }
    if (landed === total) done();
  };
  if (total === 0) done();
  for (const stream of streams) for (const [i, piece] of stream.entries()) piece.startThrowAction(PIECE_INTERVAL * i, land);
}

function piecesOf(unit: BaseUnit, cost: BasePropData) {
  const pieces = Array.from({ length: PIECES_PER_COST }, () => UnitFactory.Instance.createLootUnit(unit, cost) ?? []).flat();
  for (const piece of pieces) {
    currentMap().addLootUnit(piece);
    piece.setOpacity(0);
  }
  return pieces;
}
