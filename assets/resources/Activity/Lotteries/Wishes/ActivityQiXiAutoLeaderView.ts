/*
 * Builds the popup that celebrates the lucky star: a crowned player card in a reveal animation,
 * then a text, the big reward and a bottom row with the skip toggle and the like button. The card
 * is nested in the animation, yet goes to the view directly so that it can be filled.
 */
import { ActivityQiXiAutoLeaderView } from '#activities/lotteries/wishes/ActivityQiXiAutoLeaderView';
import { popup } from '#kit/frames';
import { itemView } from '#kit/items';
import { column, row, space, stack } from '#kit/node';
import { rich, sprite } from '#kit/show';
import { revealShow } from '#resources/Common/shows/openings';
import { cued } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { skipToggle } from '../pieces';
import { likeButton, wisher } from './wishers';

export default () => {
  const card = wisher(170, { isUpright: true });
  // The negative gap lets the crown overlap the card by 14 units.
  const crownedCard = column({ gap: -14 }, [sprite('icon/crown/gold', 96), card]);
  // The `Reward` cue belongs to the appear clip alone, so the idle clip doesn't give it again.
  const spAnimation = revealShow(crownedCard, 5, { h: 360 }, m => ({
    Challenge_appear: cued(m.appear(), 'Reward'),
    Challenge_idle: m.idle(),
  }));
  const tipsRT = rich('', { look: 'rim', wrap: true, align: 'center', lineHeight: 36 });
  const bigReward = itemView({ size: 110 });
  const like = likeButton({ w: 170, h: 64 });
  const isSkipAnimationToggle = skipToggle();
  const frame = popup('幸运之星', { w: 620 }, [
    stack({}, [spAnimation]),
    tipsRT,
    stack({}, [bigReward]),
    row({ pad: [8, 12, 0, 12] }, [isSkipAnimationToggle, space(), like]),
  ]);
  return view(frame, ActivityQiXiAutoLeaderView, { card, spAnimation, tipsRT, bigReward, like, isSkipAnimationToggle });
};
