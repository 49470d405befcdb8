// Texts are written and stored in simplified Chinese. They are converted when they are sent to a player who reads traditional Chinese.
import { toTaiwan } from '#scripts/content/toTaiwan';
import type { Peer } from './Peer';
import type { Player } from './Player';

/** Names and notices that players have typed. They are never converted. */
class OwnWords {
  readonly texts = new Set<string>();
}

export function keepAsTyped(player: Player, text: string): string {
  player.part(OwnWords).texts.add(text);
  return text;
}

const isTyped = ({ players }: Peer, text: string): boolean => players.some(player => player.part(OwnWords).texts.has(text));

/** Returns a converted text, or a copy of a message with all texts converted. */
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
