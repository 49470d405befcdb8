import { pin } from '#engine/layout/pin';
import { languages } from '#framework/text/languages';
import { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { attach, column, edges, free, stack } from '#kit/node';
import { label } from '#kit/show';
import { appearClip } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { view } from '#resources/Common/view';
import { MapCover } from '#ui/helpers/MapCover';
import { BothLooks } from '#ui/views/BothLooks';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

/** The team's new level, above the heroes' heads and over the story's task. */
export default () => {
  const levelTxt = label('', { look: 'critical', size: 150 });
  const descTxt = label('', { look: 'rim', size: 46 });
  const hero = stack({ w: 260, h: 260, bg: 'discBlue' }, [levelTxt]);
  const spine = resultShow({ win: languages.common_title_congratulations, hero }, m => ({ appear: m.win, idle: m.winIdle }));
  const words = stack({ bg: 'band', pad: [8, 100] }, [descTxt]);
  // Heroes' speech bubbles keep clear of the words.
  attach(words, MapCover, {});
  const crest = column({ scale: 0.7 }, [spine, words]);
  appearClip(crest, 'appear', [words], { delay: 0.4 }).playOnLoad = true;
  const root = attach(free({ pin: edges }, [crest]), SaveAreaComponent, {}).node;
  // On a phone the crest stands below the top bar. On wide screens the heroes' heads are higher, so the crest moves up between the bar's
  // two ends.
  attach(root, BothLooks, { arrange: isWide => pin(crest, { top: isWide ? -15 : 84 }) });
  return view({ root }, TeamUpgradeView, { crest, spine, levelTxt, descTxt });
};
