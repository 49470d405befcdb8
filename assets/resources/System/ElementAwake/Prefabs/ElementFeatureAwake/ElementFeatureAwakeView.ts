/*
 * Builds the awakening page for features: the common ladder page with its own row type and help
 * text, and two arrows.
 */
import { ElementFeatureAwakeListItem } from '#heroes/growth/elementAwake/views/BaseElementAwakeListItem';
import { ElementFeatureAwakeView } from '#heroes/growth/elementAwake/views/pages';
import { iconButton } from '#kit/buttons';
import { attach } from '#kit/node';
import { ladderPage } from '#resources/System/ElementAwake/ladder';
import { HelpID } from '#ui/lists/HelpID';

export default () => {
  const leftBtn = iconButton('arrowLeft', { disc: 'blue' });
  const rightBtn = iconButton('arrowRight', { disc: 'blue' });
  // The order counts: the first arrow goes left of the title, the second right. The view gets the
  // same two buttons.
  const { root, parts } = ladderPage(ElementFeatureAwakeListItem, HelpID.ELEMENT_AWAKE_FEATURE, [leftBtn, rightBtn]);
  return attach(root, ElementFeatureAwakeView, { ...parts, leftBtn, rightBtn });
};
