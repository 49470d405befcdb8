import { Button } from '../../../../src/engine/widgets/button';
import { attach, node } from '../../kit/node';

const edges = { left: 0, right: 0, top: 0, bottom: 0 };

/** Lies under a view and keeps touches from what is below. */
export default () => {
  // The opacity of "bg" itself is for those who fade it.
  const dark = node({ pin: edges, bg: 'plain', tint: 'black', opacity: 166 });
  const root = node({ name: 'Modal', pin: edges }, [node({ name: 'bg', pin: edges }, [dark])]);
  attach(root, Button, { transition: 'none' });
  return root;
};
