import { WhiteTransitionView } from '../../../../../src/ui/popups/WhiteTransitionView';
import { attach, node } from '../../../kit/node';

const edges = { left: 0, right: 0, top: 0, bottom: 0 };

export default () =>
  attach(node({ pin: edges }, [node({ name: 'whiteSprite', pin: edges, bg: 'plain', opacity: 0 })]), WhiteTransitionView, {
    showAudio: false,
    hideAudio: false,
  });
