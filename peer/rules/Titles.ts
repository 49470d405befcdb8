import type { Player } from '../Player';

export const NO_END = -1;

export class Titles {
  readonly gained = new Map<number, { endTime: number; isNew: boolean }>();
  /** Id of the chosen title. It is kept even after the title has expired. */
  chosen = 0;
}

export function ownsTitle(player: Player, id: number): boolean {
  const title = player.part(Titles).gained.get(id);
  return !!title && (title.endTime === NO_END || player.now < title.endTime);
}

/** Id of the title that others see; 0 for none. */
export function wornTitle(player: Player): number {
  const { chosen } = player.part(Titles);
  return ownsTitle(player, chosen) ? chosen : 0;
}
