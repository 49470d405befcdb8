/*
 * Builds the GM window: a popup with an empty column for pages, a back button at its top left
 * corner and a prefab from which GmView can create pages. Each page is a scroll list that carries
 * its own factory for rows.
 */
import { Prefab } from '#engine/assets/prefab';
import { iconButton } from '#kit/buttons';
import { popup } from '#kit/frames';
import { scroll } from '#kit/lists';
import { attach, column } from '#kit/node';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { GMChildView, GMListItemView } from '#tools/panel/GMChildView';
import { GmView } from '#tools/panel/GmView';

/**
 * A row starts as an empty column with no fixed height, so its size depends on what is put into
 * it.
 */
const cell = () => attach(column({ align: 'stretch' }), GMListItemView, {}).node;

/**
 * The scroll list serves as both the root of the page and its listView.
 */
function page(): GMChildView {
  const listView = scroll({ grow: 1, gap: gap.m, pad: 14, align: 'stretch' }, []);
  return attach(listView, GMChildView, { listView, cell });
}

export default () => {
  const panel = column({ h: 820, bg: 'well', align: 'stretch' });
  const btnBack = iconButton('arrowLeft', { w: 62, disc: 'gold', pin: { left: -10, top: -12 } });
  const { root, title, closeBtn } = popup('', {}, [panel, btnBack]);
  return view({ root }, GmView, { panel, btnBack, btnClose: closeBtn, title, childViewPrefab: new Prefab(page) });
};
