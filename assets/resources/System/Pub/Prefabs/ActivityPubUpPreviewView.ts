/*
 * Builds the popup that announces heroes with raised chances. Below the heroes come two rows, one
 * with a countdown to the opening and one with a button that leads to the recruitment; each is
 * handed over as a whole, so the view can switch between them.
 */
import { languages } from '#framework/text/languages';
import { ActivityPubUpPreviewView, FeaturedHero } from '#heroes/recruit/popups/ActivityPubUpPreviewView';
import { button } from '#kit/buttons';
import { figure } from '#kit/figure';
import { popup } from '#kit/frames';
import { attach, column, row, stack, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function featuredHero() {
  // The glow is 70 wider and 50 taller than the box it stands in, so it spills out behind the
  // hero.
  const glow = sprite('glow', 260, 260, { pin: {} });
  const hero = figure(0, 200);
  const nameTxt = label('', { look: 'rim', size: 26 });
  const root = column({ gap: gap.m }, [stack({ w: 190, h: 210 }, [glow, hero]), nameTxt]);
  return attach(root, FeaturedHero, { glow, hero, nameTxt });
}

export default () => {
  const heroes = wrap({ bg: 'well', pad: [24, 0], justify: 'center', gap: gap.m, lineGap: gap.xl });
  const timeView = countdown();
  const lock = row({ h: 66, gap: gap.m, justify: 'center' }, [label('距离开启还有', { look: 'rim' }), timeView]);
  const jumpBtn = button('main', '前往招募', { w: 260 });
  const unlock = row({ justify: 'center' }, [jumpBtn]);
  const frame = popup(languages.pub_up_recruit_title, { theme: 'rateUp', motto: '概率提升', gap: gap.l }, [heroes, lock, unlock]);
  // The row is passed as a function, and each call makes a separate hero with its own component.
  return view(frame, ActivityPubUpPreviewView, { heroes, heroRow: () => featuredHero().node, timeView, lock, unlock, jumpBtn });
};
