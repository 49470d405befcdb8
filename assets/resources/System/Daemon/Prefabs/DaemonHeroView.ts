/*
 * Places the team's hero collection in a full-screen window with daemon scenery and a tip at the
 * foot. The frame's bottom padding of 96 pixels leaves room for the tip band, which is 64 high and
 * pinned outside the normal flow.
 */
import { languages } from '#framework/text/languages';
import { DaemonHeroView } from '#heroes/growth/daemons/heroChoices';
import { fullScreen } from '#kit/frames';
import { free, stack } from '#kit/node';
import { rich } from '#kit/show';
import { footBar } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { heroCollection } from '#resources/System/Team/collection';
import { daemonScenery } from '../pieces';

export default () => {
  const heroCultivateView = heroCollection();
  const frame = fullScreen(languages.hero_manage_title, { theme: daemonScenery, topBar: true, double: true, pad: [90, 14, 96, 14] }, [
    free({ grow: 1 }, [heroCultivateView]),
    stack({ h: 64, bg: 'band', pin: footBar }, [rich(languages.daemon_draw_tips, { colour: 'cream' })]),
  ]);
  return view(frame, DaemonHeroView, { heroCultivateView });
};
