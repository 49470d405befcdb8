/*
 * Builds the celebration shown after a daemon gains a star: a crest with the daemon, its name, old
 * and new stars side by side, and a column for attribute gains. The component goes straight onto
 * the celebration's root, without the common view wrapper.
 */
import { languages } from '#framework/text/languages';
import { DaemonUpgradeSuccView } from '#heroes/growth/daemons/DaemonUpgradeSuccView';
import { daemonCell } from '#kit/daemons';
import { attach, column, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { stars } from '#kit/stars';
import { appearClip } from '#resources/Common/shows/entrance';
import { celebration, gainLine, successCrest } from '#resources/System/Team/pieces';

export default () => {
  const daemonItem = daemonCell(250);
  const nameTxt = label('', { look: 'title', size: 44 });
  const oldStarListView = stars(42);
  const newStarListView = stars(56);
  const attrContainer = column({ w: 600, bg: 'night', pad: 12, gap: 4, align: 'stretch' });
  // The same array supplies the celebration's children and the appear clip's targets, so a piece
  // added here joins both. The crest stays outside it and takes no part in this clip.
  const pieces = [nameTxt, row({ gap: 18 }, [oldStarListView, sprite('arrowRight', 30), newStarListView]), attrContainer];
  const root = celebration([successCrest(languages.hero_upgrade_succ_title, daemonItem), ...pieces]);
  const rewardAnimation = appearClip(root, 'RewardDisplayView_appear', pieces, { delay: 0.35 });
  return attach(root, DaemonUpgradeSuccView, {
    rewardAnimation,
    daemonItem,
    nameTxt,
    oldStarListView,
    newStarListView,
    attrContainer,
    attrPrefab: gainLine,
  });
};
