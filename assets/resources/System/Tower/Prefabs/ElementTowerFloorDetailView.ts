/*
 * Builds the popup with the timetable of the towers. The sheet holds fixed headings and an empty
 * column; the view gets that column and scheduleRow as its factory, so rows are made when there is
 * data.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { popup, sheet } from '#kit/frames';
import { attach, column, edges, node, row } from '#kit/node';
import { label } from '#kit/show';
import { type Colour, gap } from '#kit/theme';
import { ElementTowerFloorDetailItem, ElementTowerFloorDetailView } from '#modes/towers/popups/ElementTowerFloorDetailView';
import { view } from '#resources/Common/view';

/**
 * The fixed width of 180 makes three cells 540 wide in the headings and in the rows alike. Both
 * are centred, so their columns line up.
 */
const cells = (texts: readonly string[], colour: Colour): Label[] => texts.map(text => label(text, { look: 'bold', colour, w: 180 }));

function scheduleRow(): Node {
  // Comes first in the row so that it lies behind the texts.
  const highLight = node({ bg: 'card', pin: edges });
  const [dayText, towerNameText, towerFloorText] = cells(['', '', ''], 'text');
  const root = row({ h: 54, justify: 'center' }, [highLight, dayText, towerNameText, towerFloorText]);
  return attach(root, ElementTowerFloorDetailItem, { highLight, dayText, towerNameText, towerFloorText }).node;
}

export default () => {
  const itemParent = column({ align: 'stretch' });
  const frame = popup('开放安排', { theme: 'elementTower', motto: '七塔轮转' }, [
    sheet({ gap: gap.s }, [row({ justify: 'center' }, cells(['时间', '元素塔', '层数'], 'soft')), itemParent]),
    label('爬塔可以使自己变得更加强大， 获得更强的战斗力哦', { colour: 'sky', size: 22 }),
  ]);
  return view(frame, ElementTowerFloorDetailView, { itemParent, itemPrefab: scheduleRow });
};
