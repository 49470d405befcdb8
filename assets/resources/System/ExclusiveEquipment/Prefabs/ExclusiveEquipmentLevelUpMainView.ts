/*
 * Builds the screen where an exclusive piece is levelled or broken through, on the panel shared
 * with the line-up screen. Two steps of the same shape are passed to the panel's foot along with a
 * plain text, and the view reveals what applies.
 */
import { ExclusiveEquipmentLevelUpMainView, type Step } from '#equipment/exclusive/ExclusiveEquipmentLevelUpMainView';
import { languages } from '#framework/text/languages';
import { button, costLine, type Meaning } from '#kit/buttons';
import { closeHint } from '#kit/itemTips';
import { column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { darkPlate } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { piecePanel } from '../panel';

function step(meaning: Meaning, text: string): Step {
  const btn = button(meaning, text);
  const costItem = costLine();
  const tip = label('', { look: 'rim', size: 20, colour: 'rose' });
  // The cost and the warning share a box 38 high, so the button stays put whichever is shown. The
  // step starts hidden as a whole.
  return { btn, costItem, tip, node: column({ w: 230, gap: gap.xs, hidden: true }, [stack({ h: 38 }, [costItem, tip]), btn]) };
}

export default () => {
  const levelStep = step('main', languages.common_level_up);
  const breakStep = step('main', languages.exclusive_equip_stage_up_name);
  const btnTipText = label('', { look: 'gold', size: 34, pin: {} });
  const nextLevelText = label('', { look: 'bold', size: 22, colour: 'lime' });
  // The shared plate style is copied before hidden is added, which leaves other users of it
  // unchanged.
  const nextLevelNode = row({ ...darkPlate, hidden: true }, [sprite('arrowRight', 18), nextLevelText]);
  const { frame, parts } = piecePanel(languages.exclusive_equip_tittle_name, [levelStep.node, breakStep.node, btnTipText], nextLevelNode);
  frame.root.add(closeHint());
  // The panel's parts are passed on with the ones made here, so the view gets a single flat set.
  return view(frame, ExclusiveEquipmentLevelUpMainView, { ...parts, levelStep, breakStep, nextLevelNode, nextLevelText, btnTipText });
};
