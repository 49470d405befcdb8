/*
 * Builds the popup in which a player chooses the rewards of a custom package: a row for the slots,
 * a grid of four columns for the candidates, and two buttons. Both areas start empty, and the view
 * gets factories for the cells that belong in them.
 */
import { CustomSelectPackageDetailView } from '#activities/packs/custom/CustomSelectPackageDetailView';
import { button } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { row, wrap } from '#kit/node';
import { gap } from '#kit/theme';
import { candidateCell, slotCell } from '#resources/Activity/CustomSelectPackage/choiceCells';
import { view } from '#resources/Common/view';

export default () => {
  const slotArea = row({ h: 156, gap: gap.xl, justify: 'center' });
  const candidateArea = wrap({ columns: 4, gap: 10 });
  const cancelBtn = button('other', '取消');
  const confirmBtn = button('main', '确定');
  const frame = popup('自选奖励', {}, [
    slotArea,
    sheet({ grow: 0, pad: [16, 8, 22, 8], align: 'center' }, [heading('为这一格选一件'), candidateArea]),
    row({ justify: 'center', gap: 40, pad: [8, 0, 0, 0] }, [cancelBtn, confirmBtn]),
  ]);
  // Both entries are functions, so a new cell can be made for each use. slotPrefab fixes the slot
  // size at 112, while candidatePrefab is the factory itself and receives whatever its caller
  // passes.
  const templates = { slotPrefab: () => slotCell(112), candidatePrefab: candidateCell };
  return view(frame, CustomSelectPackageDetailView, { slotArea, candidateArea, cancelBtn, confirmBtn, ...templates });
};
