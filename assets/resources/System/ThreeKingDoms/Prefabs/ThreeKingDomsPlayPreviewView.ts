/*
 * Describes the mode for its preview page; `modePreview` builds the page from a title, a motto and
 * three points, each an icon, a heading and a sentence.
 */
import { languages } from '#framework/text/languages';
import { modePreview } from '#kit/timedModes';
import { ThreeKingDomsPlayPreviewView } from '#modes/threeKingdoms/lobbyViews';

export default () =>
  modePreview(ThreeKingDomsPlayPreviewView, {
    title: languages.three_kingdoms_level_name,
    theme: 'threeKingdoms',
    motto: '兵临城下',
    points: [
      ['icon/crossed-swords/steel', '坚守阵地', '敌军一轮轮来袭，别让他们站满战场'],
      ['icon/card-random/gold', '临阵强化', '三选一，搭配出属于你的战法'],
      ['icon/laurels-trophy/gold', '跨服排行', '派出优势英雄，拿下更高的积分'],
    ],
  });
