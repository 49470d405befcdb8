/*
 * Builds the piggy bank popup: a scene with the pig and the promised gems, a sheet that shows the
 * progress and the rate at which spending turns into savings, and the buy button. Icons and
 * amounts for the rate start empty, because PiggyBankView receives them as pairs and decides which
 * goods they show. All parts are made first, then placed in the frame and handed over by name.
 */
import { PiggyBankView } from '#activities/packs/piggyBank/PiggyBankView';
import { iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { column, row, stack } from '#kit/node';
import { priceButton } from '#kit/prices';
import { chest } from '#kit/rewards';
import { backdrop, prop } from '#kit/scenes';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { pulse } from '#resources/Common/shows/entrance';
import { view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';

const words = (text: string) => label(text, { look: 'bold' });
/**
 * Returns a fixed pair, icon first and number second, and the callers unpack it in that order. The
 * icon has no frame yet, so it shows no goods until one is set.
 */
const amount = () => [sprite(null, 42), label('', { look: 'bold', size: 28, colour: 'power' })] as const;

export default () => {
  const rewardTxt = label('', { look: 'critical', size: 54 });
  const timeTxt = label('', { look: 'rim', size: 22 });
  const promise = row({ gap: gap.s }, [
    label('存满可得', { look: 'gold', size: 40 }),
    sprite(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 56),
    rewardTxt,
  ]);
  const helpBtn = iconButton('question', { w: 52, disc: 'blue', pin: { right: 12, top: 12 } });
  const pig = prop('piggy', 230, { name: 'pig' });
  const show = stack({ name: 'show', h: 440 }, [
    backdrop('piggyBank'),
    stack({ name: 'pedestal', h: 300, pin: { bottom: 10 } }, [halo(320, 'gold'), pig]),
    prop('coins', 70, { pin: { left: 24, bottom: 20 } }),
    prop('gems', 84, { pin: { right: 30, bottom: 20 } }),
    column({ pin: { top: 18 }, gap: gap.xs }, [promise, timeTxt]),
    helpBtn,
  ]);
  // The pig breathes from the moment the popup loads, so the animation is not handed to the view.
  // The pulse is built on `show` but scales only the pig, and the halo and the other props keep
  // their size.
  pulse(show, 'breathe', pig, 1.04).playOnLoad = true;

  const progress = bar(450, { h: 34, colour: 'gold' });
  const chestNode = chest({ w: 88 });
  const [costimg, costTxt] = amount();
  const [earnimg, earnTxt] = amount();
  const [costIcon, totalCostTxt] = amount();
  const buy = priceButton({ name: 'buyBtn', w: 300, h: 84, size: 32, self: 'center' });
  const frame = popup('金猪存钱罐', {}, [
    show,
    sheet({ align: 'center', gap: gap.s }, [
      row({ h: 116, gap: gap.m }, [progress, chestNode]),
      row({ gap: gap.s }, [words('每消耗'), costimg, costTxt, sprite('arrowRight', 28), words('存入'), earnimg, earnTxt]),
      row({ gap: gap.s }, [label('累计消耗', { colour: 'soft' }), costIcon, totalCostTxt]),
    ]),
    buy,
  ]);
  // The progress bar and the buy button are composites, so their inner parts are passed one by
  // one.
  return view(frame, PiggyBankView, {
    rewardTxt,
    timeTxt,
    helpBtn,
    chestNode,
    costimg,
    costTxt,
    earnimg,
    earnTxt,
    costIcon,
    totalCostTxt,
    bar: progress.bar,
    progressTxt: progress.label,
    buyBtn: buy.button,
    priceTxt: buy.price,
  });
};
