/*
 * Builds a smaller popup for deploying a daemon, with the shared pairing card but no daemon list.
 * A gold line of text, empty at first, stands directly above the battle button.
 */
import { languages } from '#framework/text/languages';
import { DaemonSingleDeployedView } from '#heroes/growth/daemons/deployViews';
import { popup } from '#kit/frames';
import { column } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { pairing } from '../pieces';

export default () => {
  const parts = pairing();
  const tipsTxt = label('', { colour: 'gold', size: 22, h: 30 });
  const frame = popup(languages.daemon_deployed_title, {}, [parts.card, column({ gap: gap.s }, [tipsTxt, parts.goBattleBtn])]);
  return view(frame, DaemonSingleDeployedView, { ...parts, tipsTxt });
};
