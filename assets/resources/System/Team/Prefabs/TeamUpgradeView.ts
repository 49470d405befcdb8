import { languages } from '#framework/text/languages';
import { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { column, edges, free, stack } from '#kit/node';
import { label } from '#kit/show';
import { entrance } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { view } from '#resources/Common/view';

/** High up, so that the team and the story's task stay in sight. */
export default () => {
  const spine = resultShow({ win: languages.common_title_congratulations }, m => ({ appear: m.win, idle: m.winIdle }));
  const [levelTxt, descTxt] = [label('', { look: 'critical', size: 64 }), label('', { look: 'rim', size: 36 })];
  const level = stack({ w: 104, h: 104, bg: 'discBlue', pin: { top: 72 } }, [levelTxt]);
  const words = stack({ bg: 'band', pad: [8, 100] }, [descTxt]);
  const crest = column({ scale: 0.62, pin: { top: 82 } }, [spine, level, words]);
  entrance(crest, 'appear', [level, words], { delay: 0.4 }).playOnLoad = true;
  return view({ root: free({ pin: edges }, [crest]) }, TeamUpgradeView, { spine, levelTxt, descTxt });
};
