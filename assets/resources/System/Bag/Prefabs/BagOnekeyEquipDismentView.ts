/*
 * Fills the shared dismantling window with two drop-downs, one for the equipment's position and
 * one for its level.
 */
import { BagOneKeyEquipDismentView, type Choice } from '#equipment/dismantle/BagOneKeyEquipDismentView';
import { dropDown } from '#kit/dropDowns';
import { row, space } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { dismantleWindow } from '../dismantling';

const choices = <T>() => dropDown<Choice<T>>(({ text }) => text, { w: 210 });

export default () => {
  const partDDL = choices<pb.EQUIPMENT_POS>();
  const levelDDL = choices<number>();
  const [part, level] = ['部位', '等级'].map(text => label(text, { look: 'bold' }));
  // The row takes the parent of each drop-down's node, because the component sits inside a larger
  // piece that has to be placed as a whole.
  const { frame, parts } = dismantleWindow(6, [
    row({ gap: gap.m, pad: [0, 10] }, [part, partDDL.node.parent, space(), level, levelDDL.node.parent]),
  ]);
  return view(frame, BagOneKeyEquipDismentView, { ...parts, partDDL, levelDDL });
};
