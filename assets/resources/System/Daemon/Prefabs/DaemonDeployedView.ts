/*
 * Builds the popup that pairs a daemon with a hero and offers the daemon list below for another
 * choice. The shared pairing card comes first, then the list, then two buttons. The captionless
 * battle button's text part also reaches the view, through `parts`.
 */
import { languages } from '#framework/text/languages';
import { DaemonDeployedView } from '#heroes/growth/daemons/deployViews';
import { button } from '#kit/buttons';
import { popup } from '#kit/frames';
import { row } from '#kit/node';
import { view } from '#resources/Common/view';
import { daemonListPanel, pairing } from '../pieces';

export default () => {
  const parts = pairing();
  const daemonList = daemonListPanel({ h: 256 });
  const cultivateBtn = button('other', languages.daemon_cultivate_btn, { w: 230, h: 74 });
  const frame = popup(languages.daemon_deployed_title, {}, [
    parts.card,
    daemonList.root,
    row({ justify: 'center', gap: 40 }, [cultivateBtn, parts.goBattleBtn]),
  ]);
  return view(frame, DaemonDeployedView, { ...parts, cultivateBtn, daemonListView: daemonList.list });
};
