/*
 * Builds the awakening page for skills from the common ladder page. It passes no arrows, so the
 * title stands alone and `parts` is complete as it is.
 */
import { ElementSkillAwakeListItem } from '#heroes/growth/elementAwake/views/BaseElementAwakeListItem';
import { ElementSkillAwakeView } from '#heroes/growth/elementAwake/views/pages';
import { attach } from '#kit/node';
import { ladderPage } from '#resources/System/ElementAwake/ladder';
import { HelpID } from '#ui/lists/HelpID';

export default () => {
  const { root, parts } = ladderPage(ElementSkillAwakeListItem, HelpID.ELEMENT_AWAKE_SKILL);
  return attach(root, ElementSkillAwakeView, parts);
};
