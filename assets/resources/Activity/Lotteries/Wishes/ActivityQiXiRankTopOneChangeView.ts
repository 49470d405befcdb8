/*
 * Builds the full window that announces a new lucky star: a ribbon over a player card, a text and
 * the rewards, in front of a dark backdrop with turning rays. One clip on the body brings in the
 * ribbon and the content, and the view gets that clip with the widgets it fills.
 */
import { ActivityQiXiRankTopOneChangeView } from '#activities/lotteries/wishes/ActivityQiXiRankTopOneChangeView';
import { track } from '#engine/animation/track';
import { languages } from '#framework/text/languages';
import { rewardStrip } from '#kit/items';
import { column, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { darkBackdrop, prizeGlow } from '#kit/triumphs';
import { appearClip } from '#resources/Common/shows/entrance';
import { largeWindow, view } from '#resources/Common/view';
import { restless } from '../motions';
import { hint } from '../pieces';
import { wisher } from './wishers';

export default () => {
  const rays = restless(sprite('rays', 640, 640, { pin: { top: -110 } }), track('', 'angle', [0, 0], [5, 60]));
  const ribbon = stack({ w: 480, h: 90, bg: 'ribbonRed', pad: [0, 0, 14, 0] }, [label('幸运之星', { look: 'title', size: 44 })]);
  const card = wisher(150, { isUpright: true });
  const bonuses = rewardStrip({ size: 96, gap: gap.m, scrollAbove: 5, h: 120 });
  const titleTipsRt = rich('', { look: 'rim', size: 26, w: 620, wrap: true, align: 'center', lineHeight: 38 });
  const contentNode = column({ gap: gap.l }, [
    card,
    column({ w: 700, bg: 'night', pad: 18, gap: gap.m }, [titleTipsRt, bonuses]),
    hint(languages.common_click_empty_tips),
  ]);
  const body = column({ gap: gap.l }, [darkBackdrop(), prizeGlow(), rays, ribbon, contentNode]);
  // The ribbon comes before the content, with a step of 0.2 between them; the backdrop, glow and
  // rays aren't in the list. `startShowItem` fires at 1, so the clip must keep that event for
  // whatever waits on it.
  const rewardAnimation = appearClip(body, 'RewardDisplayView_appear', [ribbon, contentNode], { step: 0.2, events: { startShowItem: 1 } });
  return view({ root: largeWindow(body) }, ActivityQiXiRankTopOneChangeView, {
    rewardAnimation,
    contentNode,
    card,
    titleTipsRt,
    bonuses,
  });
};
