import { attach, edges, node } from '#kit/node';
import { Backdrop } from '#ui/views/Backdrop';

/** Lies under a view and keeps touches from what is below. */
export default () => {
  // The opacity of "bg" itself is for those who fade it. Veils lie on top of each other: the game must still show through three.
  const dark = node({ pin: edges, bg: 'plain', tint: 'black', opacity: 110 });
  const root = node({ name: 'Modal', pin: edges }, [node({ name: 'bg', pin: edges }, [dark])]);
  attach(root, Backdrop, {});
  return root;
};
