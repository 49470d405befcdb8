import type { Peer } from '#peer/Peer';
import type { Note } from './places';

/** The peer refuses what nobody handles, and the client keeps its defaults without a word. Gives what ends the watch. */
export function watchPeer(peer: Peer, note: Note): () => void {
  const { answer } = peer;
  peer.answer = (type, body, session, rule) => {
    if (!rule && !peer.handlers.byType.has(type.typeName)) note(`no handler: ${type.typeName}`);
    return answer.call(peer, type, body, session, rule);
  };
  return () => {
    peer.answer = answer;
  };
}
