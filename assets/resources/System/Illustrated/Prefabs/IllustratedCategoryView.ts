/*
 * Builds the screen of one category: a strip of tabs over a container that takes a page for each
 * tab. A page holds a scrolling list of groups, a watermark and a goal for collection progress;
 * each group row has a title band and a grid for entry cells. The pieces nest as factories: the
 * screen is given `page`, the page's list is given `group`, and a group is given the maker of
 * cells.
 */
import { type Node, NodeEvent } from '#engine/node';
import type { IllustratedGroupData } from '#heroes/growth/handbook/IllustratedCollectionData';
import { IllustratedCategoryPageView, IllustratedCategoryView } from '#heroes/growth/handbook/views/IllustratedCategoryView';
import { groupRow, IllustratedClipListItem } from '#heroes/growth/handbook/views/IllustratedClipListItem';
import { button } from '#kit/buttons';
import { fullScreen, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, row, space, stack, wrap } from '#kit/node';
import { watermark } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { tabStrip } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { entryCell, rewardGoal } from '../pieces';

function group(): IllustratedClipListItem {
  const title = label('', { look: 'rim', size: 26 });
  const LeftTxt = label('', { look: 'rim', size: 20 });
  const titleBg = sprite(null, 0, 0, { pin: edges });
  const operationBtn = button('main', '激活', { small: true });
  // 156 is the width of an entry cell, 148 for the card plus 8, so exactly `cellsInLine` cells fit
  // on a line. Change it together with `entryCell`.
  const content = wrap({ w: groupRow.cellsInLine * 156, self: 'center' });
  // The top padding of 6, the title row of `band - 16` and the gap of 10 add up to `band`, which
  // leaves `line` for one line of cells.
  const root = column({ h: groupRow.band + groupRow.line, align: 'stretch', gap: 10, pad: [6, 0, 0, 0] }, [
    row({ h: groupRow.band - 16, pad: [0, 8, 0, 20], gap: gap.m }, [
      titleBg,
      title,
      space(),
      stack({ bg: 'tag', pad: [3, 12] }, [LeftTxt]),
      operationBtn,
    ]),
    content,
  ]);
  return attach(root, IllustratedClipListItem, { title, titleBg, LeftTxt, operationBtn, content, clipItemPrefab: () => entryCell().node });
}

const WATERMARK_HEIGHT = 130;

function page(): Node {
  const listView = list<IllustratedGroupData>(group, { cellGap: gap.m, pin: edges });
  const watermarkNode = watermark(['scroll', 'book', 'crystal'], WATERMARK_HEIGHT);
  const progressNode = rewardGoal(380, { h: 80 }, [label('收录进度', { look: 'bold' })]);
  const listArea = stack({ grow: 1 }, [watermarkNode, listView]);
  // Shows the watermark only while it fits below the last group. In an area 900 high, content of
  // 700 leaves it visible (830 < 900), while content of 770 hides it, because equal heights do not
  // pass.
  const showWatermarkIfFree = (): void => {
    watermarkNode.visible = listView.content.height + WATERMARK_HEIGHT < listArea.height;
  };
  // Both heights enter the comparison, so a change of either must repeat it. Nothing calls the
  // check directly; it first runs on a size change.
  for (const node of [listArea, listView.content]) node.on(NodeEvent.SizeChanged, showWatermarkIfFree);
  const root = column({ pin: edges, align: 'stretch' }, [listArea, progressNode]);
  return attach(root, IllustratedCategoryPageView, { listView, progressNode }).node;
}

export default () => {
  const tabs = tabStrip();
  const tabPageContainer = stack({ grow: 1 });
  const frame = fullScreen('', { theme: 'handbook', topBar: true, double: true, gap: 0 }, [tabs, sheet({}, [tabPageContainer])]);
  return view(frame, IllustratedCategoryView, { title: frame.title, tabs, tabPageContainer, tabPagePrefab: page });
};
