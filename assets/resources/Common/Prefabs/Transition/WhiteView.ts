import { WhiteTransitionView } from '../../../../../src/ui/popups/WhiteTransitionView';
import { attach, edges, node } from '../../../kit/node';

export default () =>
  attach(node({ pin: edges }, [node({ name: 'whiteSprite', pin: edges, bg: 'plain', opacity: 0 })]), WhiteTransitionView, {
    showAudio: false,
    hideAudio: false,
  });
