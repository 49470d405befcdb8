/*
 * Builds the page that sells two cards side by side, monthlyCard and superCard. Both panels come
 * from one builder, which lays out the widgets and wires them into a MouthlyCardItemView, so they
 * differ only in node name, ribbon and treasure. Names, prices and rewards start empty and the
 * discount, timer and old-price parts start hidden, ready for the item views to fill. The page
 * then adds the banner and the animations and hands both item views to MouthlyCardMainView.
 */
import { MouthlyCardItemView } from '#activities/packs/cards/MouthlyCardItemView';
import { MouthlyCardMainView } from '#activities/packs/cards/MouthlyCardMainView';
import type { PropName } from '#art/scenes/props';
import { languages } from '#framework/text/languages';
import { iconButton } from '#kit/buttons';
import { sheet } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { itemView, rewardStrip } from '#kit/items';
import { attach, column, node, row, stack } from '#kit/node';
import { discountTag, priceButton } from '#kit/prices';
import { banner, prop } from '#kit/scenes';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { halo } from '#resources/System/Team/pieces';

const caption = (text: string) => label(text, { look: 'bold', size: 22 });

function panel(name: string, ribbon: 'ribbonBlue' | 'ribbonRed', treasure: PropName) {
  const nameLabel = label('', { look: 'title', size: 32, w: 220 });
  const discountTagLabel = label('', { look: 'rim', size: 20 });
  // This tag and the timer below it start hidden, so a card shows no discount until one is turned
  // on.
  const discountTipsNode = stack({ bg: 'tagRed', pad: [2, 12], pin: { left: 0, top: 0 }, hidden: true }, [discountTagLabel]);
  const discountLeftTimer = countdown('', { pin: { bottom: 0 }, hidden: true });
  // The treasure has a node of its own so that it can be returned and pulsed alone, while the halo
  // and the discount tag around it keep still.
  const picture = stack({ name: 'treasure' }, [prop(treasure, 116)]);
  const show = stack({ name: 'show', h: 176 }, [halo(190, 'gold'), picture, discountTipsNode, discountLeftTimer]);

  const instantReward = itemView({ size: 80 });
  const dayRewards = rewardStrip({ size: 80, justify: 'center', room: 280 });
  const rewards = sheet({ pad: 10, gap: gap.s, align: 'center', justify: 'center' }, [
    caption(languages.permanent_card_purchase_reward),
    instantReward,
    caption(languages.monthcard_day_tittle),
    dayRewards,
  ]);

  const notActive = label(languages.user_title_state_none, { look: 'rim', size: 22, colour: 'dim' });
  const cdTimeView = countdown('', { hidden: true });
  const originalPriceLabel = label('', { look: 'rim', size: 22 });
  // The line through the price is a child of the same node, so the two show and hide together.
  // Pinned at -14 on both sides, it runs 14 past the text at each end, however long the price is.
  const originalPriceNode = stack({ hidden: true }, [
    originalPriceLabel,
    node({ h: 10, bg: 'lineLight', tint: 'bad', pin: { left: -14, right: -14 } }),
  ]);
  const pay = priceButton({ name: 'payBtn', self: 'center' });
  const tag = discountTag({ right: -14, top: -12 });
  // Sits hidden in the same button as the price, so the button first shows only the price.
  const continuePay = pay.root.add(label(languages.common_continue_price, { look: 'button', size: 28, hidden: true }).node);
  pay.root.add(tag.root);

  // At the base width of 300 the side padding of 18 leaves 264, so the 296-wide ribbon is centred
  // instead of stretched and reaches over the padding.
  const root = column({ name, w: 300, grow: 1, bg: 'window', pad: [16, 18, 22, 18], gap: gap.s, align: 'stretch' }, [
    stack({ w: 296, h: 66, bg: ribbon, pad: [0, 0, 10, 0], self: 'center' }, [nameLabel]),
    show,
    rewards,
    row({ h: 36, gap: gap.l, justify: 'center' }, [notActive, cdTimeView, originalPriceNode]),
    pay,
  ]);
  const view = attach(root, MouthlyCardItemView, {
    nameLabel,
    instantReward,
    dayRewards,
    cdTimeView,
    continuePay,
    originalPriceNode,
    originalPriceLabel,
    discountTipsNode,
    discountTagLabel,
    discountLeftTimer,
    disCount: tag.root,
    disCountLabel: tag.text,
    payBtn: pay.button,
    payBtnPrice: pay.price,
    notActiveDesc: notActive.node,
  });
  return { view, picture };
}

export default () => {
  const monthly = panel('monthlyCard', 'ribbonBlue', 'gems');
  const supreme = panel('superCard', 'ribbonRed', 'gifts');
  const helpBtnNode = iconButton('question', { w: 44, disc: 'blue' }).node;
  const head = banner('cards', { title: languages.monthcard_tittle_name, subtitle: languages.monthcard_desc, beside: helpBtnNode });
  const root = hubPage([
    head,
    row({ name: 'cards', grow: 1, gap: gap.s, align: 'stretch' }, [monthly.view, supreme.view]),
    label(languages.monthcard_mail_desc, { look: 'rim', size: 'small' }),
  ]);
  const animation = appearClip(root, 'MouthlyCardMainView_appear', [monthly.view, supreme.view]);
  // Only the superCard treasure gets the idle pulse, which is why `panel` returns the picture
  // beside the view.
  pulse(root, 'MouthlyCardMainView_idle', supreme.picture);
  return attach(root, MouthlyCardMainView, { mouthlyCardItemView: monthly.view, superCardItemView: supreme.view, animation, helpBtnNode });
};
