import { slotDotOf } from '#heroes/growth/goddess/GoddessEquipData';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { EquipmentData } from './EquipmentData';
import type { EquipPropData } from './EquipPropData';
import { teamLevel } from './order';
import { ANY_HERO, GODDESS, POSITIONS } from './positions';

const goddessPowerAt = (position: pb.EQUIPMENT_POS): number =>
  GoddessModule.Instance.EquipData.getEquipWearedDataByPos(position)?.getPower() ?? 0;

export function isLimitWearEquip(piece: EquipPropData, level = teamLevel()): boolean {
  const opening = GoddessModule.Instance.EquipData.getEquipLimitLevel(piece.getPosition()) ?? 0;
  return level < Math.max(opening, piece.getRequiredLevel());
}

/**
 * Finds the pieces that are better than the worn ones: marks them, lights the red dots of the goddess's slots, and names the best for each
 * slot. A mark is for any wearer; a dot is lit only for a piece that the goddess could put on now, even if it isn't identified yet.
 */
export class BetterPieces {
  private readonly data: EquipmentData;

  constructor(data: EquipmentData) {
    this.data = data;
  }

  /** The strongest piece for each slot that beats the worn one. */
  getOneKeyEquipList(heroID: number): number[] {
    const worn = this.data.getHeroEquipWearedData(heroID);
    const owners = heroID === GODDESS ? [GODDESS] : [heroID, ANY_HERO];
    return POSITIONS.flatMap(position => {
      let power = heroID === GODDESS ? goddessPowerAt(position) : (worn.get(position)?.getPower() ?? 0);
      let best: EquipPropData | undefined;
      for (const piece of this.piecesAt(position))
        if (owners.includes(piece.getHeroID()) && this.beats(piece, power)) [best, power] = [piece, piece.getPower()];
      return best?.getPID() ?? [];
    });
  }

  initTotalRedPoints(): void {
    for (const position of POSITIONS) {
      this.setEquipDatasLevelUp(this.piecesAt(position), goddessPowerAt(position));
      this.checkSingleRedPoint(position);
    }
  }
  /** Marks the pieces above this power, and returns whether there are any. */
  setEquipDatasLevelUp(pieces: readonly EquipPropData[], power: number): boolean {
    const better = pieces.filter(piece => this.beats(piece, power));
    for (const piece of better) piece.setIsLevelUp(true);
    return better.length > 0;
  }
  initEquipRedPoint(): void {
    this.equipDismatleCheckRedPoint(POSITIONS);
  }
  checkSingleRedPoint(position: pb.EQUIPMENT_POS): void {
    const power = goddessPowerAt(position);
    const isAnyBetter = this.piecesAt(position).some(piece => piece.getHeroID() === GODDESS && this.beats(piece, power));
    RedDotModule.Instance.setRedDotCount(slotDotOf(position), Number(isAnyBetter));
  }
  equipDismatleCheckRedPoint(positions: Iterable<pb.EQUIPMENT_POS>): void {
    for (const position of positions) this.equipDismatleCheckPos(position);
  }
  equipDismatleCheckPos(position: pb.EQUIPMENT_POS): void {
    this.checkSingleRedPoint(position);
  }
  /** Compares the other pieces with those that were just put on. */
  equipWearCheckRedPoint(pids: readonly number[]): void {
    for (const worn of pids.flatMap(pid => this.data.getEquipPropData(pid) ?? [])) {
      for (const piece of this.piecesAt(worn.getPosition())) {
        if (piece.getPower() <= worn.getPower()) piece.setIsLevelUp(false);
        else if (piece.getIsIdentify() && !isLimitWearEquip(piece)) piece.setIsLevelUp(true);
      }
      this.checkSingleRedPoint(worn.getPosition());
    }
  }
  /** Marks pieces whose power has only now become known. */
  markIfBetter(pieces: readonly EquipPropData[]): void {
    for (const piece of pieces)
      if (this.setEquipDatasLevelUp([piece], goddessPowerAt(piece.getPosition()))) this.checkSingleRedPoint(piece.getPosition());
  }

  private piecesAt(position: pb.EQUIPMENT_POS): readonly EquipPropData[] {
    return this.data.getEquipDatasByPropPos(position) ?? [];
  }
  private beats(piece: EquipPropData, power: number): boolean {
    return piece.getPower() > power && !isLimitWearEquip(piece);
  }
}
