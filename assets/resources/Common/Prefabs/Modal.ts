import { attach, edges, node } from '#kit/node';
import { Backdrop } from '#ui/views/Backdrop';

/** The veil that lies under a view and keeps touches from what is below. */
export default () => {
  // Views fade "bg" by its opacity, so the darkness is a child. It is so light that the game still shows through three veils.
  const dark = node({ pin: edges, bg: 'plain', tint: 'black', opacity: 110 });
  const root = node({ name: 'Modal', pin: edges }, [node({ name: 'bg', pin: edges }, [dark])]);
  attach(root, Backdrop, {});
  return root;
};
