/*
 * Builds the random store page: a banner with a refresh button and a timer above a grid of goods
 * cards. The card layout comes from the shop's common `goodsCard`, and this page adds a corner
 * mark for the type of the goods.
 */
import { theme } from '#art/scenes/themes';
import { Sprite } from '#engine/widgets/sprite';
import { button } from '#kit/buttons';
import { hubPage } from '#kit/hubs';
import { attach, row, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { cardGrid, goodsCard, goodsPanel } from '#resources/System/Shop/goodsCards';
import type { RandomStoreItemData } from '#shop/randomStore/RandomStoreData';
import { RandomStoreMainItem } from '#shop/randomStore/RandomStoreMainItem';
import { RandomStoreMainView } from '#shop/randomStore/RandomStoreMainView';

function card(): RandomStoreMainItem {
  const typeName = label('', { look: 'bold', size: 20 });
  const mark = stack({ bg: 'tagGold', pad: [2, 10], pin: { right: 6, top: 46 } }, [typeName]);
  const { root, parts } = goodsCard(null, mark);
  // `typeImg` is the mark's own background sprite, so the view can recolour or replace it behind
  // the name.
  return attach(root, RandomStoreMainItem, { ...parts, typeName, typeImg: mark.need(Sprite) });
}

export default () => {
  const leftTimeTxt = countdown('', { hidden: true });
  const listView = cardGrid<RandomStoreItemData>(card);
  // Starts hidden like the timer beside it, so neither shows before the view has its data.
  const refreshBtn = button('other', '换一批', { small: true, hidden: true });
  const look = theme('cavern', '#8c5ce0', 'rogue', 'potion', 'lantern');
  const head = banner(look, { title: '神秘商人', subtitle: ' ', h: 210 }, [row({ gap: gap.m, h: 46 }, [refreshBtn, leftTimeTxt])]);
  // The banner's subtitle, a single space at first, becomes the text that the view sets as
  // `dialogText`.
  return attach(hubPage([head, goodsPanel(listView)], {}, { isLong: true }), RandomStoreMainView, {
    leftTimeTxt,
    listView,
    refreshBtn,
    dialogText: head.subtitle,
  });
};
