import type { GetWay } from '#items/getWays/CommonGetWayModule';
import { CommonGetWayItem, CommonGetWayView } from '#items/getWays/CommonGetWayView';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { closeHint, itemHead, itemNote } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function way(): CommonGetWayItem {
  const title = label('', { look: 'bold', size: 26, align: 'left' });
  const desc = label('', { colour: 'soft', size: 'small', w: 360, align: 'left' });
  const jumpBtn = button('gold', '前往', { small: true });
  const root = row({ h: 92, bg: 'card', pad: [0, 16, 0, 20] }, [column({ grow: 1, gap: 2, align: 'start' }, [title, desc]), jumpBtn]);
  return attach(root, CommonGetWayItem, { title, desc, jumpBtn });
}

export default () => {
  const descLabel = itemNote();
  const { root: head, icon, nameLabel } = itemHead([descLabel]);
  const needLabel = label('', { look: 'count', size: 24, pin: { right: 8, bottom: 3 } });
  icon.node.add(needLabel.node);
  const listView = list<GetWay>(way, { h: 340, gap: 8 });
  const frame = popup('获取途径', { w: 620, gap: gap.l, pad: [70, 28, 28, 28] }, [head, sheet({ pad: 10 }, [listView]), closeHint()]);
  return view(frame, CommonGetWayView, { icon, nameLabel, descLabel, needLabel, listView });
};
