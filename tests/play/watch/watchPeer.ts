import type { Peer } from '#peer/Peer';
import { replyType } from '#peer/Session';
import { noteAnswered } from './answered';
import type { Note } from './places';

/**
 * Notes requests without a handler: the peer refuses them, and the client silently keeps its defaults. Also records which types of request
 * succeed. Returns a function that ends the watch.
 */
export function watchPeer(peer: Peer, note: Note): () => void {
  const { answer } = peer;
  const noted = new Set<string>();
  peer.answer = (type, body, session, rule) => {
    if (!rule && !peer.handlers.byType.has(type.typeName)) note(`no handler: ${type.typeName}`);
    const reply = answer.call(peer, type, body, session, rule);
    const isSound = Object.keys(rule ?? {}).every(change => change === 'delay');
    if (isSound && !noted.has(type.typeName)) {
      const { Head } = replyType(type).decode(reply) as { Head?: { Code: number } };
      if (Head?.Code === 0) {
        noted.add(type.typeName);
        noteAnswered(type.typeName);
      }
    }
    return reply;
  };
  return () => {
    peer.answer = answer;
  };
}
