import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { currentMap } from '#battle/units/core/currentMap';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import type { BasePropData } from '#items/records/BasePropData';

const PIECES_PER_COST = 15;
/** Seconds from one piece to the next. */
const PACE = 0.05;

/**
 * Shows how the price flies from the heroes into the unit; nothing is paid by it. `countDown` is called when the first piece lands, with
 * the seconds to go.
 */
export function throwPrice(unit: BaseUnit, costs: readonly BasePropData[], countDown: (seconds: number) => void, done: () => void): void {
  const streams = costs.map(cost => piecesOf(unit, cost));
  const total = streams.flat().length;
  let landed = 0;
  const land = (): void => {
    if (landed++ === 0) {
      countDown(PACE * (total - 5));
      AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_ITEM_COLLECT_01);
    }
    if (landed === total) done();
  };
  if (total === 0) done();
  for (const stream of streams) for (const [i, piece] of stream.entries()) piece.startThrowAction(PACE * i, land);
}

function piecesOf(unit: BaseUnit, cost: BasePropData) {
  const pieces = Array.from({ length: PIECES_PER_COST }, () => UnitFactory.Instance.createLootUnit(unit, cost) ?? []).flat();
  for (const piece of pieces) {
    currentMap().addLootUnit(piece);
    piece.setOpacity(0);
  }
  return pieces;
}
