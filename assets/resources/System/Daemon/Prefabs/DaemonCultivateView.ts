/*
 * Assembles the full-screen window in which one daemon gains stars. The cost strip and upgrade
 * button share `upgradeNode`, which sits beside the initially hidden maximum-star label in the
 * showroom's action row. Both go to the view class, together with the card and daemon list.
 */
import { languages } from '#framework/text/languages';
import { DaemonCultivateView } from '#heroes/growth/daemons/starViews';
import { fullScreen, halves } from '#kit/frames';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { daemonScenery, showroom, starUpParts } from '../pieces';

export default () => {
  const starUp = starUpParts();
  const upgradeNode = row({ gap: gap.xl }, [starUp.costStrip, starUp.upgradeBtn]);
  const maxTipNode = label(languages.daemon_reach_max_star_level, { look: 'gold', size: 30, hidden: true }).node;
  const { stage, panel, parts } = showroom(1, [upgradeNode, maxTipNode]);
  const frame = fullScreen(languages.daemon_cultivate_title, { theme: daemonScenery, double: true }, halves(stage, panel));
  return view(frame, DaemonCultivateView, { ...parts, ...starUp, upgradeNode, maxTipNode });
};
