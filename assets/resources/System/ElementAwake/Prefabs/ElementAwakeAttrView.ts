/*
 * Builds the window that lists what each awakening level gives, with two choices at the top for
 * the features and the skills. The list mixes lines with one entry and lines with two, each kind
 * with its own builder. When there is nothing to list, a locked note can take its place.
 */
import { languages } from '#framework/text/languages';
import type { BaseAwakeSingleLineData } from '#heroes/growth/elementAwake/BaseAwakeSingleLineData';
import {
  ElementAwakeAttrItem,
  ElementAwakeAttrListItem,
  ElementAwakeAttrView,
} from '#heroes/growth/elementAwake/views/ElementAwakeAttrView';
import { heading, popup, sheet } from '#kit/frames';
import { mixedList } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { choice, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';

/**
 * Makes one entry: a text after a sign. Lock and check lie in the same spot and both start
 * visible, so the item has to hide one.
 */
function entry(): ElementAwakeAttrItem {
  const lockedNode = sprite('lockGrey', 28).node;
  const greenRightNode = sprite('check', 28).node;
  const descText = rich('', { size: 21, w: 440, align: 'left' });
  const root = row({ h: 40, gap: gap.s }, [stack({}, [lockedNode, greenRightNode]), descText]);
  return attach(root, ElementAwakeAttrItem, { descText, lockedNode, greenRightNode });
}

/**
 * Returns a builder for lines with `count` entries, not a line. The height follows from the count,
 * 40 for each entry and 22 around them: 62 for one, 102 for two.
 */
const lineOf = (count: number) => (): ElementAwakeAttrListItem => {
  const levelText = label('', { look: 'count', size: 22 });
  const entries = Array.from({ length: count }, entry);
  const root = row({ h: 22 + 40 * count, bg: 'card', pad: [0, 12], gap: gap.m }, [
    stack({ w: 84, h: 40, bg: 'night' }, [levelText]),
    column({}, entries),
  ]);
  return attach(root, ElementAwakeAttrListItem, { levelText, entries });
};

export default () => {
  const choices = tabs([languages.element_awake_feature_tittle, languages.element_awake_skill_tittle], { make: choice });
  // The position in this array decides the kind of line: index 0 has one entry, index 1 has two.
  const listView = mixedList<BaseAwakeSingleLineData>([lineOf(1), lineOf(2)], { h: 450, gap: gap.s });
  const lockedText = label('', { look: 'bold', colour: 'soft', pin: { bottom: 70 }, hidden: true });
  // The picture of the locked crystal is a child of the text, so showing or hiding the text does
  // the same to the picture. The pin lifts it above the words.
  lockedText.node.add(
    stack({ w: 270, h: 270, bg: 'disc', pin: { bottom: 56 } }, [
      halo(250, 'sky'),
      prop('crystal', 170),
      sprite('lock', 84, 84, { pin: { right: 4, bottom: 4 } }),
    ]),
  );
  const frame = popup('', { theme: 'awakening', motto: '唤醒元素之力' }, [
    choices,
    sheet({ grow: 0 }, [heading(languages.element_awake_level_attr), listView, lockedText]),
  ]);
  return view(frame, ElementAwakeAttrView, { listView, lockedText, tittleText: frame.title, tabGroup: choices.group });
};
