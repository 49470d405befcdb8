/*
 * Builds the popup that lists the ways to get an item, with the item's head above a list of rows.
 * Loading the module also registers a picture source, so that a way's type can be turned into a
 * banner. The view fills the head and the list, and each row exposes a picture, two texts and a
 * jump button for its item class to set.
 */
import { bannerPicture } from '#art/scenes/scenes';
import { themes } from '#art/scenes/themes';
import { ways } from '#content/items/ways';
import { registerPictures } from '#engine/picture';
import type { GetWay } from '#items/getWays/CommonGetWayModule';
import { CommonGetWayItem, CommonGetWayView, WAY_ROW } from '#items/getWays/CommonGetWayView';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { closeHint, itemHead, itemNote } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, column, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

registerPictures('System/GetWay/Textures', type => {
  // The type is compared as a number, so a type given as '3' finds the way whose type is 3. If
  // there is no match, find gives undefined and the function returns that instead of a picture.
  const found = ways.find(way => way.type === Number(type));
  return found && bannerPicture(themes[found.theme]);
});

/**
 * Creates one blank row per call; the list takes the function itself as its factory.
 */
function way(): CommonGetWayItem {
  const title = label('', { look: 'bold', size: 26, align: 'left' });
  const desc = label('', { colour: 'soft', size: 'small', w: 250, align: 'left' });
  const jumpBtn = button('main', '前往', { small: true });
  const picture = sprite(null, 132, 88);
  // The height comes from WAY_ROW, which the list below also uses, so the row and the list stay in
  // step when that constant changes.
  const root = row({ h: WAY_ROW.h, bg: 'card', pad: [0, 14, 0, 8], gap: gap.m }, [
    picture,
    column({ grow: 1, gap: 2, align: 'start' }, [title, desc]),
    jumpBtn,
  ]);
  return attach(root, CommonGetWayItem, { picture, title, desc, jumpBtn });
}

export default () => {
  const descLabel = itemNote();
  const { root: head, icon, nameLabel } = itemHead([descLabel]);
  const needLabel = label('', { look: 'count', size: 24, pin: { right: 8, bottom: 3 } });
  // The label is added to the icon's own node, so its pin is measured from the corner of the icon
  // and not from the head.
  icon.node.add(needLabel.node);
  const listView = list<GetWay>(way, { h: WAY_ROW.h, gap: WAY_ROW.gap });
  const frame = popup('获取途径', { w: 650, gap: gap.l, pad: [70, 28, 28, 28] }, [head, sheet({ pad: 10 }, [listView]), closeHint()]);
  return view(frame, CommonGetWayView, { icon, nameLabel, descLabel, needLabel, listView });
};
