import { BlockClickTransitionView } from '../../../../../src/ui/popups/BlockClickTransitionView';
import { BaseButton } from '../../../../../src/ui/views/BaseButton';
import { attach, node } from '../../../kit/node';
import { sprite } from '../../../kit/show';

const edges = { left: 0, right: 0, top: 0, bottom: 0 };

export default () => {
  const blockSprite = node({ name: 'blockSprite', pin: edges });
  attach(blockSprite, BaseButton, { isCloseAnim: true }).interactable = false;
  const arrow = sprite('arrowDown', 84, 84, { hidden: true }).node;
  return attach(node({ pin: edges }, [blockSprite, arrow]), BlockClickTransitionView, {
    arrowNode: arrow,
    showAudio: false,
    hideAudio: false,
  });
};
