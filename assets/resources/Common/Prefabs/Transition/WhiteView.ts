/*
 * Covers the screen with a sheet that starts fully transparent, for `WhiteTransitionView` to fade.
 */
import { attach, edges, node } from '#kit/node';
import { WhiteTransitionView } from '#ui/popups/WhiteTransitionView';

export default () =>
  attach(node({ pin: edges }, [node({ name: 'whiteSprite', pin: edges, bg: 'plain', opacity: 0 })]), WhiteTransitionView, {});
