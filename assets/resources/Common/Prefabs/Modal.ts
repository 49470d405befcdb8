import { attach, edges, node } from '#kit/node';
import { Backdrop } from '#ui/views/Backdrop';

/** The dark veil under a view, which blocks touches on everything below. */
export default () => {
  // Views fade the node "bg", so the darkness is its child with an opacity of its own: light enough to see the game through three veils.
  const dark = node({ pin: edges, bg: 'plain', tint: 'black', opacity: 110 });
  const root = node({ name: 'Modal', pin: edges }, [node({ name: 'bg', pin: edges }, [dark])]);
  attach(root, Backdrop, {});
  return root;
};
