import { recoverStock } from '#items/bag/recoverStock';
import type { HeroPubInfoData } from './model/HeroPubInfoData';

/** A request of the pub has failed: an automatic run ends. */
export function recoverFromFailure(board: HeroPubInfoData): Promise<void> {
  board.setAutoRecruitTag(false);
  return recoverStock();
}
