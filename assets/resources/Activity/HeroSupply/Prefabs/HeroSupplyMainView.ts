/*
 * Lays out the hero supply page: a banner with the countdown above a panel that holds the instant
 * reward, the grid of days and the pay button. Parts are built first, then nested, and at the end
 * attached to HeroSupplyMainView under its field names. Labels made with empty text wait for the
 * view to fill them.
 */
import type { HeroSupplyItemData } from '#activities/packs/supply/HeroSupplyData';
import { HeroSupplyMainView } from '#activities/packs/supply/HeroSupplyMainView';
import { supplyLook } from '#art/folders/funds';
import { buttonFace, clickable, helpButton } from '#kit/buttons';
import { tallHalves } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { itemView } from '#kit/items';
import { grid } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { HelpID } from '#ui/lists/HelpID';
import dayCell from './HeroSupplyItemView';

export default () => {
  const cdTimeView = countdown();
  const buyInstantItem = itemView({ size: 84 });
  const head = banner(
    supplyLook,
    { h: 260, grow: 1, title: '英雄补给', subtitle: '每日补给，雷尊随你出征', beside: helpButton(HelpID.HERO_SUPPLY, { w: 44 }) },
    [cdTimeView],
  );
  const instant = row({ h: 108, bg: 'cardGold', gap: gap.l, justify: 'center' }, [
    label('开通立得', { look: 'gold', size: 36 }),
    buyInstantItem,
  ]);
  // The grid gets the dayCell builder rather than finished cells, and its type argument fixes the
  // data that a cell receives.
  const content = grid<HeroSupplyItemData>(dayCell, { h: 380, gap: gap.m, cellGap: 10, padStart: 8 });
  const tip = label('', { look: 'rim', size: 22, colour: 'sky' });
  const payBtnNum = priceTag({ size: 32 });
  const payBtnDesc = label('领取', { look: 'button', size: 30 }).node;
  // The price and the claim caption share one stack and so the same spot on the button. They suit
  // different states, and showing both at once would draw one across the other.
  const payBtn = clickable(stack({ w: 280, h: 80, bg: buttonFace('main'), pad: [0, 0, 6, 0], self: 'center' }, [payBtnNum, payBtnDesc]));
  const foot = column({ grow: 1, justify: 'end', gap: gap.s }, [tip, payBtn]);
  const days = column({ bg: 'well', pad: [8, 8, 16, 8], gap: gap.s, align: 'stretch' }, [instant, content, foot]);
  return attach(hubPage(tallHalves(head, days)), HeroSupplyMainView, {
    content,
    payBtn,
    payBtnNum,
    payBtnDesc,
    buyInstantItem,
    tip,
    cdTimeView,
  });
};
