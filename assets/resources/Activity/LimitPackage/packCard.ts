/*
 * Builds the limited pack card used by both the single popup and the paged one. The card stacks a
 * banner, a goods panel and a foot with timer and buy button, then gets its clips and its
 * LimitPackageItemView. Texts, pictures and rewards start empty for that view to fill.
 */
import { cardClips, LimitPackageItemView } from '#activities/packs/limited/LimitPackageItemView';
import { buttonFace, clickable } from '#kit/buttons';
import { rewardStrip } from '#kit/items';
import { attach, column, row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { appearClip, pulse } from '#resources/Common/shows/entrance';

/**
 * Shared by the card's root and by the pager that shows it, so a change here resizes both.
 */
export const cardSize = { w: 628, h: 690 };

export function packCard(): LimitPackageItemView {
  const wordSpirte = sprite(null, 280, 76);
  const dialogTxt = label('', { look: 'rim', size: 24, w: 250, wrap: true });
  const discountTxt = label('', { look: 'gold', size: 44 });
  const worth = row({ bg: 'tagRed', pad: [4, 20], gap: gap.s }, [label('超值', { look: 'rim', size: 26 }), discountTxt]);
  const head = banner('packs', { h: 340 }, [wordSpirte, dialogTxt, worth]);
  // The banner has a title of its own, but this card's heading is the wordSpirte picture, so the
  // title node is switched off.
  head.title.node.active = false;

  const rewardDescTxt = label('', { look: 'rim', size: 26 });
  const rewardNode = rewardStrip({ size: 96, gap: gap.m, scrollAbove: 5 });
  const goods = column({ h: 196, bg: 'well', gap: gap.s, justify: 'center' }, [rewardDescTxt, rewardNode]);
  const timeDescTxt = label('', { look: 'rim' });
  const timeTxt = label('', { look: 'rim', colour: 'gold' });
  const buyBtnTxt = priceTag({ size: 32 });
  const buyBtn = clickable(stack({ w: 280, h: 84, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [buyBtnTxt]));
  const foot = column({ gap: gap.s }, [row({ gap: gap.xs }, [sprite('icon/hourglass', 26), timeDescTxt, timeTxt]), buyBtn]);

  const root = column({ ...cardSize, gap: gap.m, align: 'stretch' }, [head, goods, foot]);
  // The clip names come from the module that declares the view, which keeps builder and view in
  // step. The entrance covers the word picture, worth tag, goods and foot; the idle pulse touches
  // just the worth tag, at up to 1.05 times its size.
  const nodeAnimation = appearClip(root, cardClips.appear, [wordSpirte, worth, goods, foot]);
  pulse(root, cardClips.idle, worth, 1.05);
  const texts = { dialogTxt, discountTxt, rewardDescTxt, buyBtnTxt, timeDescTxt, timeTxt };
  return attach(root, LimitPackageItemView, { ...texts, bgSprite: head.picture, wordSpirte, rewardNode, buyBtn, nodeAnimation });
}
