import type { Rule } from '#peer/Controls';
import type { Game } from './Game';

/**
 * Breaks the connection once the server has carried out the request, and refuses new connections for some seconds. Then confirms the
 * dialogue that offers to reconnect, if it is open.
 */
const away =
  (seconds: number) =>
  (game: Game): Rule => {
    const { controls } = game.peer;
    controls.refusedConnects = Infinity;
    setTimeout(() => (controls.refusedConnects = 0), seconds * 1000);
    setTimeout(
      () => {
        for (const button of game.all('NetworkConfirmPopupView/btnOK')) game.client.player.tap(button);
      },
      seconds * 1000 + 500,
    );
    return { drop: true, loseReply: true };
  };

/** Network faults that begin when a request arrives. */
export const networkFaults = {
  'away for 8 s': away(8),
  'away for 40 s': away(40),
  'deaf for 15 s'({ peer: { controls } }: Game): Rule {
    controls.silent = true;
    setTimeout(() => (controls.silent = false), 15_000);
    return { loseReply: true };
  },
  'slow by 1.2 s'({ peer: { controls } }: Game): Rule {
    controls.latency = 600;
    return {};
  },
};
export type NetworkFault = keyof typeof networkFaults;

/**
 * Causes the network fault at the first request of each type. Returns the types that the server has carried out, and those that it has
 * carried out twice.
 */
export function causeFault(game: Game, fault: NetworkFault, kinds: readonly string[]): { done: Set<string>; twice: string[] } {
  const done = new Set<string>();
  const bodies = new Set<string>();
  const twice = [] as string[];
  const { peer } = game;
  const { take } = peer.controls;
  const { answer, controls } = peer;
  controls.take = kind => {
    const own = take.call(controls, kind);
    return own ?? (kinds.includes(kind) && !done.has(kind) ? networkFaults[fault](game) : undefined);
  };
  peer.answer = (type, body, ...rest) => {
    const request = `${type.typeName} ${body}`;
    if (kinds.includes(type.typeName)) {
      if (bodies.has(request)) twice.push(type.typeName);
      bodies.add(request);
      done.add(type.typeName);
    }
    return answer.call(peer, type, body, ...rest);
  };
  return { done, twice };
}
