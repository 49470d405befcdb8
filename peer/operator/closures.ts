import type { Player } from '../Player';

/** Modes whose protocol has a field for being closed. */
export const closableModes = ['elements', 'nest', 'titan', 'kingdoms'] as const;
export type Closable = (typeof closableModes)[number];

/** Modes that an operator has closed on a server. No new fights can start, but running ones still count. */
export class Closures {
  readonly modes = new Set<Closable>();
}

export const isClosed = ({ server }: Player, mode: Closable): boolean => server.part(Closures).modes.has(mode);
