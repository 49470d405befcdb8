import { vi } from 'vitest';
import type { Game } from '../play/Game';

export async function openFromMore(game: Game, entry: string): Promise<void> {
  if (!game.all(entry).length) await game.tap('更多');
  await game.tap(entry);
}

export const dot = (game: Game, id: number): number => game.client.services.RedDotModule.getRedDotCount(id);

/** The names of the requests that the peer answers from now on. */
export function requestsTo({ peer }: Pick<Game, 'peer'>): string[] {
  const names: string[] = [];
  const { answer } = peer;
  peer.answer = (type, ...rest) => {
    names.push(type.typeName);
    return answer.call(peer, type, ...rest);
  };
  return names;
}

/** Installs a fake SDK of the publisher with these operations. All others do nothing. `vi.unstubAllGlobals` removes it. */
export function installSdk(operations: object = {}): void {
  vi.stubGlobal('CorvelSDK', new Proxy(operations, { get: (known, name) => Reflect.get(known, name) ?? (() => {}) }));
}
