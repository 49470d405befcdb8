/*
 * Builds a full-screen button with a hidden arrow to point at a place.
 */
import { attach, edges, node } from '#kit/node';
import { sprite } from '#kit/show';
import { BlockClickTransitionView } from '#ui/popups/BlockClickTransitionView';
import { BaseButton } from '#ui/views/BaseButton';

export default () => {
  const blockSprite = node({ name: 'blockSprite', pin: edges });
  // Starts without reacting to taps; the view enables it once a click should count.
  attach(blockSprite, BaseButton, { isCloseAnim: true }).interactable = false;
  const arrow = sprite('arrowDown', 84, 84, { hidden: true }).node;
  return attach(node({ pin: edges }, [blockSprite, arrow]), BlockClickTransitionView, { arrowNode: arrow });
};
