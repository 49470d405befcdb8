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

/** Whether the team's level is too low to wear the piece. */
export function isLimitWearEquip(piece: EquipPropData, level = teamLevel()): boolean {
  const opening = GoddessModule.Instance.EquipData.getEquipLimitLevel(piece.getPosition()) ?? 0;
  return level < Math.max(opening, piece.getRequiredLevel());
}

/**
 * Finds pieces that are better than the worn ones. Marks them, lights the red dots of the goddess's slots, and finds the best piece for
 * each slot. Heroes' pieces can be marked too, but only the goddess's own pieces light a dot, even if they aren't identified yet.
 */
export class BetterPieces {
  private readonly data: EquipmentData;

  constructor(data: EquipmentData) {
    this.data = data;
  }

  /** The ids of the pieces to wear: for each slot the strongest one, if it is stronger than the worn piece. */
  getOneKeyEquipList(heroID: number): number[] {
    const worn = this.data.getHeroEquipWearedData(heroID);
    const owners = heroID === GODDESS ? [GODDESS] : [heroID, ANY_HERO];
    return POSITIONS.flatMap(position => {
      let power = heroID === GODDESS ? goddessPowerAt(position) : (worn.get(position)?.getPower() ?? 0);
      let best: EquipPropData | undefined;
      for (const piece of this.piecesAt(position))
        if (owners.includes(piece.getHeroID()) && this.isBetter(piece, power)) [best, power] = [piece, piece.getPower()];
      return best?.getPID() ?? [];
    });
  }

  /** Marks the pieces that are better than the goddess's, and updates her red dots. */
  initTotalRedPoints(): void {
    for (const position of POSITIONS) {
      this.setEquipDatasLevelUp(this.piecesAt(position), goddessPowerAt(position));
      this.checkSingleRedPoint(position);
    }
  }
  /** Marks the pieces that are stronger than `power`. Returns whether there are any. */
  setEquipDatasLevelUp(pieces: readonly EquipPropData[], power: number): boolean {
    const better = pieces.filter(piece => this.isBetter(piece, power));
    for (const piece of better) piece.setIsLevelUp(true);
    return better.length > 0;
  }
  /** Updates the red dots of all slots, but not the marks of pieces. */
  initEquipRedPoint(): void {
    this.equipDismatleCheckRedPoint(POSITIONS);
  }
  checkSingleRedPoint(position: pb.EQUIPMENT_POS): void {
    const power = goddessPowerAt(position);
    const isAnyBetter = this.piecesAt(position).some(piece => piece.getHeroID() === GODDESS && this.isBetter(piece, power));
    RedDotModule.Instance.setRedDotCount(slotDotOf(position), Number(isAnyBetter));
  }
  equipDismatleCheckRedPoint(positions: Iterable<pb.EQUIPMENT_POS>): void {
    for (const position of positions) this.equipDismatleCheckPos(position);
  }
  equipDismatleCheckPos(position: pb.EQUIPMENT_POS): void {
    this.checkSingleRedPoint(position);
  }
  /** Updates the marks of all pieces in the slots of newly worn pieces. */
  equipWearCheckRedPoint(pids: readonly number[]): void {
    for (const worn of pids.flatMap(pid => this.data.getEquipPropData(pid) ?? [])) {
      for (const piece of this.piecesAt(worn.getPosition())) {
        if (piece.getPower() <= worn.getPower()) piece.setIsLevelUp(false);
        else if (piece.getIsIdentify() && !isLimitWearEquip(piece)) piece.setIsLevelUp(true);
      }
      this.checkSingleRedPoint(worn.getPosition());
    }
  }
  /** Marks pieces that are better than the worn ones. Called when their power becomes known. */
  markIfBetter(pieces: readonly EquipPropData[]): void {
    for (const piece of pieces)
      if (this.setEquipDatasLevelUp([piece], goddessPowerAt(piece.getPosition()))) this.checkSingleRedPoint(piece.getPosition());
  }

  private piecesAt(position: pb.EQUIPMENT_POS): readonly EquipPropData[] {
    return this.data.getEquipDatasByPropPos(position) ?? [];
  }
  private isBetter(piece: EquipPropData, power: number): boolean {
    return piece.getPower() > power && !isLimitWearEquip(piece);
  }
}
