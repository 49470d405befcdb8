import { languages } from '#framework/text/languages';
import { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { column, edges, free, stack } from '#kit/node';
import { label } from '#kit/show';
import { entrance } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { view } from '#resources/Common/view';

/** Above the heads of the team, over the story's task: it hangs on the level. */
export default () => {
  const [levelTxt, descTxt] = [label('', { look: 'critical', size: 150 }), label('', { look: 'rim', size: 46 })];
  const hero = stack({ w: 260, h: 260, bg: 'discBlue' }, [levelTxt]);
  const spine = resultShow({ win: languages.common_title_congratulations, hero }, m => ({ appear: m.win, idle: m.winIdle }));
  const words = stack({ bg: 'band', pad: [8, 100] }, [descTxt]);
  const crest = column({ scale: 0.84, pin: { top: 120 } }, [spine, words]);
  entrance(crest, 'appear', [words], { delay: 0.4 }).playOnLoad = true;
  return view({ root: free({ pin: edges }, [crest]) }, TeamUpgradeView, { spine, levelTxt, descTxt });
};
