/*
 * Builds the first recharge popup with three tiers, each with a tab, a title picture and a page of
 * contents. The first tier lists its rewards by day through `days`, the other two show one set
 * through `gift`. The three pages lie in one stack and start hidden, so the view has to show the
 * chosen one and set its title picture and price.
 */
import { FirstPayView } from '#activities/packs/firstPay/FirstPayView';
import { FirstPayGreatItem, FirstPayNormalItem, FirstPayNormalListItem } from '#activities/packs/firstPay/tierContents';
import { buttonFace, clickable } from '#kit/buttons';
import { heading, popup } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { attach, column, row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { choice, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function dayRow(): FirstPayNormalListItem {
  const statusTxt = label('', { look: 'bold', size: 28, w: 150 });
  const rewardContainer = rewardStrip({ size: 88, gap: gap.l, room: 442 });
  const root = row({ h: 112, bg: 'card', pad: [0, 12], gap: gap.m }, [statusTxt, rewardContainer]);
  return attach(root, FirstPayNormalListItem, { statusTxt, rewardContainer });
}

function days(): FirstPayNormalItem {
  // The number of rows is fixed at three and they are reused, so the view fills these rows and
  // creates none.
  const items = [dayRow(), dayRow(), dayRow()];
  return attach(column({ gap: gap.s, align: 'stretch', self: 'stretch', hidden: true }, items), FirstPayNormalItem, { items });
}

function gift(): FirstPayGreatItem {
  // Up to five rewards stand on a line before the strip starts another.
  const rewards = rewardStrip({ size: 104, gap: gap.m, columns: 5 });
  const root = column({ bg: 'cardGold', gap: gap.m, justify: 'center', self: 'stretch', hidden: true }, [heading('全部免费领取'), rewards]);
  return attach(root, FirstPayGreatItem, { rewards });
}

export default () => {
  // One title picture per tier, all without an image at first and each with its own size to suit
  // its lettering.
  const tittles = [sprite(null, 280, 76), sprite(null, 270, 50), sprite(null, 192, 36)];
  const head = banner('packs', { h: 300 }, tittles);
  // The banner brings a text title of its own. It is switched off because the title here is a
  // picture.
  head.title.node.active = false;
  const strip = tabs(['首充', '超值', '豪华'], { make: (text, box) => choice(text, { ...box, h: 56 }) });
  // Same order as the tab texts and title pictures: position 0 is the first tier, 1 and 2 the
  // others. A new tier needs an entry in each of these arrays.
  const contents = [days(), gift(), gift()];
  const btnLabel = priceTag({ size: 32 });
  const buyBtn = clickable(stack({ w: 280, h: 84, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [btnLabel]));
  const rechargeLabel = label('', { look: 'rim', colour: 'gold', hidden: true });
  const tipsLabel = label('', { size: 'small', colour: 'dim' });
  // The foot has a fixed height, so the popup does not change size when the hidden recharge label
  // above the button appears.
  const foot = column({ h: 122, gap: gap.s, justify: 'center' }, [rechargeLabel, buyBtn]);
  // The stack's 348 holds the tallest page: three day rows of 112 make 336, and the rest is for
  // the gaps. Because the height is fixed, changing tabs does not move the button below.
  const frame = popup('首充礼包', {}, [head, strip, stack({ h: 348 }, contents), foot, tipsLabel]);
  // Collects the red dots in tab order, so that a dot's index is that of its tier.
  const tabDots = strip.tabs.map(tab => tab.dot);
  return view(frame, FirstPayView, {
    buyBtn,
    btnLabel,
    rechargeLabel,
    tipsLabel,
    tabGroup: strip.group,
    tabDots,
    contents,
    bg: head.picture,
    tittles,
  });
};
