/*
 * Builds the page of packs whose contents the player chooses. The list receives `cell` as a
 * factory and makes its tiles from it; every tile in turn carries a factory for its choice slots.
 * The page view gets just the list and the timer, so what a tile shows is up to its own component.
 */
import type { CustomSelectPackageItemData } from '#activities/packs/custom/CustomSelectPackageItemData';
import { CustomSelectPackageGridViewCell, CustomSelectPackageView } from '#activities/packs/custom/CustomSelectPackageView';
import { theme } from '#art/scenes/themes';
import { hubPage } from '#kit/hubs';
import { list } from '#kit/lists';
import { attach, row } from '#kit/node';
import { offerLook, offerTile } from '#kit/offers';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { SELL_OUT_BROWN_COLOR, SELL_OUT_DARK_RED_COLOR } from '#ui/widgets/looks/ColorConst';
import { slotCell } from '../choiceCells';

const folder = 'Activity/CustomSelectPackage/Textures';
/**
 * Both looks are made once at load and shared by the cells. Each pairs a tile texture with a tab
 * title and its matching sold-out colour, so the three should be changed together.
 */
const freeLook = offerLook(folder, 'GR2_mrjx_tap_01', 'shop_tab_title_01', SELL_OUT_BROWN_COLOR);
const paidLook = offerLook(folder, 'GR2_mrjx_tap_07', 'shop_tab_title_04', SELL_OUT_DARK_RED_COLOR);

function cell(): CustomSelectPackageGridViewCell {
  const addNode = label('+', { look: 'bold', size: 40 }).node;
  const slotArea = row({ gap: gap.s, pad: [0, 3] });
  // Tiles are built in the paid look. The free look travels to the component as a part, so that a
  // tile can change to it once its data is known.
  const { root, parts } = offerTile(paidLook, { more: [addNode, slotArea] });
  // `slotArea` starts empty, and the component fills it by calling `slotPrefab` for each slot it
  // needs. A slot is 92 wide and high.
  return attach(root, CustomSelectPackageGridViewCell, { ...parts, freeLook, addNode, slotArea, slotPrefab: () => slotCell(92) });
}

export default () => {
  const listView = list<CustomSelectPackageItemData>(cell, { grow: 1, gap: gap.m });
  const timerView = countdown();
  const look = theme('snow', '#3c84dc', 'frost-queen', 'gifts', 'potion');
  const head = banner(look, { title: '自选礼包', subtitle: '点击空格，装进你想要的奖励', h: 250 }, [timerView]);
  return attach(hubPage([head, listView]), CustomSelectPackageView, { listView, timerView });
};
