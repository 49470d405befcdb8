/** The peer writes and keeps its texts in the simplified script. They change on their way out, to who reads the traditional one. */
import { toTaiwan } from '#scripts/content/toTaiwan';
import type { Peer } from './Peer';
import type { Player } from './Player';

/** Names and notices that a player has typed: everybody gets them as they are. */
class OwnWords {
  readonly texts = new Set<string>();
}

export function keepAsTyped(player: Player, text: string): string {
  player.part(OwnWords).texts.add(text);
  return text;
}

const isTyped = ({ players }: Peer, text: string): boolean => players.some(player => player.part(OwnWords).texts.has(text));

/** A text, or a copy of a message with all its texts changed. */
export function inTraditional<T>(peer: Peer, message: T): T {
  function change(value: unknown): unknown {
    if (typeof value === 'string') return /\p{Script=Han}/u.test(value) && !isTyped(peer, value) ? toTaiwan(value) : value;
    if (typeof value !== 'object' || value === null || value instanceof Uint8Array) return value;
    return Array.isArray(value) ? value.map(change) : Object.fromEntries(Object.entries(value).map(([key, part]) => [key, change(part)]));
  }
  return change(message) as T;
}

export const asReadBy = <T>(player: Player | null | undefined, message: T): T =>
  player?.readsTraditional ? inTraditional(player.server.peer, message) : message;
