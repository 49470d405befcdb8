import type { Player } from '../Player';

export const NO_END = -1;

export class Titles {
  readonly gained = new Map<number, { endTime: number; isNew: boolean }>();
  /** The title that the player has chosen. It stays here after its time is over. */
  chosen = 0;
}

export function ownsTitle(player: Player, id: number): boolean {
  const title = player.part(Titles).gained.get(id);
  return !!title && (title.endTime === NO_END || player.now < title.endTime);
}

/** The title that others see; 0 for none. */
export function wornTitle(player: Player): number {
  const { chosen } = player.part(Titles);
  return ownsTitle(player, chosen) ? chosen : 0;
}
