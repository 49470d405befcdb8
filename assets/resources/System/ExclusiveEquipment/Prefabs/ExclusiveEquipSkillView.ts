/*
 * Builds the tip card that shows an exclusive piece, its skill and what the skill gives at each
 * level. The list creates its rows through the level factory, and the view gets the piece, the
 * name and the list to fill.
 */
import type { PassiveSkillData } from '#battle/skills/passive/PassiveSkillData';
import { ExclusiveEquipSkillItem, ExclusiveEquipSkillView } from '#equipment/exclusive/ExclusiveEquipSkillView';
import { pieceFace } from '#kit/exclusive';
import { sheet } from '#kit/frames';
import { tipCard } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function level(): ExclusiveEquipSkillItem {
  const levelText = label('', { look: 'bold', w: 56 });
  // Wrapping at 380 with a line height of 28 lets two lines, 56 in all, fit the row of 86.
  const descText = rich('', { size: 21, w: 380, wrap: true, lineHeight: 28 });
  const lockedNode = sprite('lock', 36).node;
  const greenRightNode = sprite('check', 36).node;
  // The lock and the tick share one stack, so they occupy the same spot at the row's end.
  const root = row({ h: 86, bg: 'card', pad: [0, 16], gap: gap.m }, [
    levelText,
    descText,
    stack({ grow: 1 }, [lockedNode, greenRightNode]),
  ]);
  return attach(root, ExclusiveEquipSkillItem, { levelText, descText, lockedNode, greenRightNode });
}

export default () => {
  const propItem = pieceFace(112);
  const skillNameText = label('', { look: 'gold', size: 34 });
  // Five rows take 430 of the 462, which leaves 32 for the gaps between them.
  const listView = list<PassiveSkillData>(level, { h: 462, gap: gap.s });
  const words = column({ gap: gap.xs, align: 'start' }, [
    skillNameText,
    label('装备每突破一次，技能提升一级', { colour: 'sky', size: 22 }),
  ]);
  return view(
    tipCard({ w: 620 }, [row({ gap: 18 }, [propItem, words]), sheet({ grow: 0, pad: 10 }, [listView])]),
    ExclusiveEquipSkillView,
    { propItem, skillNameText, listView },
  );
};
