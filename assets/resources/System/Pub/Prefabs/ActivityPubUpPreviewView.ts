import { rateUp } from '#content/recruit/pools';
import { languages } from '#framework/text/languages';
import { ActivityPubUpPreviewView } from '#heroes/recruit/popups/ActivityPubUpPreviewView';
import { button } from '#kit/buttons';
import { figure } from '#kit/figure';
import { popup } from '#kit/frames';
import { column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap, quality } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const featured = rateUp.heroes.map(({ id, quality: grade }) =>
    column({ gap: gap.m }, [
      stack({ w: 190, h: 210 }, [sprite('glow', 260, 260, { tint: quality[grade].light, pin: {} }), figure(id, 200)]),
      label(languages[`hero_name_${id}`], { look: 'rim', size: 26, colour: quality[grade].light }),
    ]),
  );
  const timeView = countdown();
  const lock = row({ h: 66, gap: gap.m, justify: 'center' }, [label('距离开启还有', { look: 'rim' }), timeView]);
  const jumpBtn = button('main', '前往招募', { w: 260 });
  const unlock = row({ justify: 'center' }, [jumpBtn]);
  const frame = popup(languages.pub_up_recruit_title, { theme: 'rateUp', motto: '概率提升', gap: gap.l }, [
    row({ bg: 'well', pad: [24, 0], justify: 'center', gap: gap.m }, featured),
    lock,
    unlock,
  ]);
  return view(frame, ActivityPubUpPreviewView, { timeView, lock, unlock, jumpBtn });
};
