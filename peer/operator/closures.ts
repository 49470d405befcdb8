import type { Player } from '../Player';

/** The modes whose news can say that they are closed. */
export const closable = ['elements', 'nest', 'titan', 'kingdoms'] as const;
export type Closable = (typeof closable)[number];

/** What an operator has closed on a server. No fight begins there; one that has begun still counts. */
export class Closures {
  readonly modes = new Set<Closable>();
}

export const isClosed = ({ server }: Player, mode: Closable): boolean => server.part(Closures).modes.has(mode);
