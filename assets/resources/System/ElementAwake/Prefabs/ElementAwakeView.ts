/*
 * Builds the frame of the awakening screen: an empty parent for the pages and two tabs at the
 * foot.
 */
import { languages } from '#framework/text/languages';
import { ElementAwakeView } from '#heroes/growth/elementAwake/views/ElementAwakeView';
import { fullScreen } from '#kit/frames';
import { edges, free, node, shield } from '#kit/node';
import { narrowFootTabs } from '#kit/tabs';
import { view } from '#resources/Common/view';

export default () => {
  const viewParent = free({ grow: 1 });
  const choices = narrowFootTabs([languages.element_awake_feature_tittle, languages.element_awake_skill_tittle]);
  const frame = fullScreen('', { theme: 'awakening', topBar: true, untitled: true, pad: [10, 14, 98, 14] }, [viewParent, choices]);
  // Added after the frame is complete, so it lies over the pages and the tabs. While active it
  // keeps taps from reaching them; it starts hidden.
  const emptyRaycastTotalNode = frame.root.add(shield(node({ name: 'blocker', pin: edges, hidden: true })));
  return view(frame, ElementAwakeView, { viewParent, tabGroup: choices.group, emptyRaycastTotalNode });
};
