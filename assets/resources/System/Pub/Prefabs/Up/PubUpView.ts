/*
 * Builds the page of the recruitment with raised chances. It makes the lucky bar, the banner with
 * its countdown and the panel of featured heroes, then lets the shared page function set them
 * above the common controls. The parts returned from there are merged with its own for the view.
 */
import { languages } from '#framework/text/languages';
import { PubUpHeroLuckyView } from '#heroes/recruit/pages/bonusBars';
import { PubUpView } from '#heroes/recruit/pages/PubUpView';
import { button } from '#kit/buttons';
import { rewardStrip } from '#kit/items';
import { attach, column, row, space } from '#kit/node';
import { backdrop, banner } from '#kit/scenes';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { fundEntry } from '#resources/Activity/Fund/pieces';
import { bonusBar, passing } from '#resources/System/Pub/controls';
import { page } from '#resources/System/Pub/page';
import { storeButton } from '#resources/System/Shop/storeButton';

export default () => {
  const bonus = bonusBar(languages.common_lucky_value, languages.pub_up_recruit_lucky_tip, 220);
  const bonusView = attach(bonus.root, PubUpHeroLuckyView, bonus.parts);
  const cdTimerView = countdown();
  const heroUpPopupBtn = button('other', '本期英雄', { small: true, w: 140 });
  const heroUpContainer = rewardStrip({ size: 64, gap: gap.s });
  // Heroes with a raised chance, between the banner's title and its heroine. On a wide screen they stand beside her crown.
  const popup = column({ bg: 'tipCard', pad: [10, 12, 14, 12], gap: gap.s, pin: { left: 246, top: 25 } }, [
    label('出现概率提升', { look: 'rim', size: 22, colour: 'gold' }),
    heroUpContainer,
  ]);
  const head = banner('rateUp', { h: 170, title: languages.pub_up_recruit_title }, [cdTimerView, heroUpPopupBtn]);
  // Added to the banner's root and not to its list of children, so the panel's pinned position
  // counts from the banner's corner.
  head.root.add(popup);
  const bgSprite = backdrop('rateUp');
  const entries = row({ name: 'entries', gap: gap.m, pad: [0, gap.m] }, [
    fundEntry('ACTIVITY_TYPE_FUND_PUBUP'),
    storeButton(pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_PUBUP),
  ]);
  const { root, parts } = page({
    prefix: 'PubUpView',
    ground: bgSprite,
    hasPictures: true,
    // The inner head is the banner made above. The help button is the page's own and goes last,
    // after the space that pushes it and the entries to the right.
    head: helpBtn => [head, row({ h: 68, pad: [0, 6] }, [bonusView, space(), entries, helpBtn])],
  });
  // The panel itself is already in the banner; this gives the view a handle to show it with its
  // appearing animation.
  const heroUpPopup = passing(popup, 'HeroUpPopup_appear');
  // The background and the banner's picture are handed over too, so the view can reach the art as
  // well as the controls.
  return attach(root, PubUpView, {
    ...parts,
    bonusView,
    cdTimerView,
    heroUpPopupBtn,
    heroUpContainer,
    heroUpPopup,
    bgSprite,
    adornSp: head.picture,
  });
};
