/*
 * Builds the full-screen window for viewing, upgrading and deploying a daemon, with attributes two
 * abreast and the wearer's face on the stage. A separate message tells the player to hatch a
 * daemon when there is none. The two contents lie in the same frame, and the view class receives
 * both so that it can switch between them.
 */
import { languages } from '#framework/text/languages';
import { DaemonWearView } from '#heroes/growth/daemons/starViews';
import { button } from '#kit/buttons';
import { fullScreen, halves } from '#kit/frames';
import { heroFace } from '#kit/heroes';
import { column } from '#kit/node';
import { prop } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { daemonScenery, showroom, starUpParts } from '../pieces';

export default () => {
  const starUp = starUpParts();
  const wearBtn = button('main', languages.daemon_deployed_btn, { w: 210, h: 74 });
  const tipsTxt = label('', { look: 'rim', size: 22 });
  const heroNode = heroFace(88);
  const wearer = column({ pin: { right: 20, bottom: 8 }, gap: gap.xs }, [heroNode, tipsTxt]);
  const { stage, panel, parts } = showroom(2, [starUp.costStrip, starUp.upgradeBtn, wearBtn], [wearer]);
  const emptyNode = column({ pin: {}, gap: gap.l, hidden: true }, [
    prop('egg', 220),
    label(languages.daemon_no_beast, { look: 'title', size: 34 }),
    label('到主城的守护灵祭坛孵化一只吧', { look: 'rim' }),
  ]);
  // Stage and panel start inactive and the empty message starts hidden, so neither content flashes
  // up before the view has chosen. Both halves go over as `filledNodes` and have to be switched
  // together, since the card spans them.
  stage.active = panel.active = false;
  const frame = fullScreen(languages.daemon_cultivate_title, { theme: daemonScenery, double: true }, [...halves(stage, panel), emptyNode]);
  return view(frame, DaemonWearView, { ...parts, ...starUp, wearBtn, tipsTxt, heroNode, emptyNode, filledNodes: [stage, panel] });
};
