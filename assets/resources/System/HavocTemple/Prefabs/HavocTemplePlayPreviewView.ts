/*
 * Builds the mode's preview by passing its title, theme, motto and three selling points, each an
 * icon, a heading and a line, to the shared layout.
 */
import { languages } from '#framework/text/languages';
import { modePreview } from '#kit/timedModes';
import { HavocTemplePlayPreviewView } from '#modes/havocTemple/lobbyViews';

export default () =>
  modePreview(HavocTemplePlayPreviewView, {
    title: languages.havoc_temple_tittle,
    theme: 'havocTemple',
    motto: '迷雾深处',
    points: [
      ['icon/maze/gold', '十六间殿室', '击败守卫，一间一间驱散迷雾'],
      ['icon/daemon-skull/red', '三位首领', '全部击败即可通关，开启更深的一层'],
      ['icon/laurels-trophy/gold', '跨服排行', '层数越高、用时越短，排名越靠前'],
    ],
  });
