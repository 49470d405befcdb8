import { track } from '#engine/animation/track';
import { flexOf } from '#engine/layout/flex';
import { languages } from '#framework/text/languages';
import { HeroAttrNodeView, HeroBreakAttrTitleNode, HeroStarAttrNodeView } from '#heroes/team/detail/talentRows';
import type { Talent } from '#heroes/team/model/talents';
import { button, type Meaning } from '#kit/buttons';
import { heading } from '#kit/frames';
import { atkHp, heroPage } from '#kit/heroes';
import { rewardStrip } from '#kit/items';
import { mixedList } from '#kit/lists';
import { attach, type Child, edges, free, row } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { playerOn } from '#resources/Common/shows/show';
import type { BaseButton } from '#ui/views/BaseButton';
import { starMark } from './pieces';

/** Shared parts of the tabs for levels and for stars. */

/** The height of a talent and of a heading. Five of them fill the list, so that no row is cut. */
const rowHeight = 52;

function talentLine(before: Child = null) {
  const bg = sprite(null, 1, 1, { pin: edges });
  const gleam = sprite('glow', 220, 60, { name: 'gleam', tint: 'gold', opacity: 0 });
  const light = playerOn(free({ w: 1, h: 1, pin: { right: 30 } }, [gleam, sprite('spark', 26, 26, { name: 'spark' })]), {
    appear: { tracks: [track('gleam', 'x', [0, -360], [0.7, -60]), track('gleam', 'opacity', [0, 0], [0.15, 255], [0.7, 0])] },
    Idle: { tracks: [track('spark', 'scale', [0, 0], [0.5, 1.6, 'sineOut'], [1, 0, 'sineIn'], [3, 0])] },
  });
  const desc = rich('', { size: 22, colour: 'white' });
  const finishMark = sprite('check', 28).node;
  const lockMark = sprite('lockGrey', 28).node;
  // Alone in the row, the lock stands in its middle.
  const root = row({ h: rowHeight, pad: [0, 16], gap: 8, justify: 'center' }, [bg, light, before, desc, finishMark, lockMark]);
  flexOf(desc.node).grow = 1;
  desc.align = 'left';
  return { root, parts: { bg, light, desc, finishMark, lockMark } };
}
export function levelTalent(): HeroAttrNodeView {
  const { root, parts } = talentLine();
  return attach(root, HeroAttrNodeView, parts);
}
export function starTalent(): HeroStarAttrNodeView {
  const mark = starMark();
  const { root, parts } = talentLine(mark);
  return attach(root, HeroStarAttrNodeView, { ...parts, starMark: mark });
}
function breakTitle(): HeroBreakAttrTitleNode {
  const titleTxt = label('', { look: 'bold', colour: 'gold', size: 22 });
  return attach(heading(titleTxt, { h: rowHeight }), HeroBreakAttrTitleNode, { titleTxt });
}

export const largeButton = (meaning: Meaning, text: string): BaseButton => button(meaning, text, { w: 230, h: 78 });

interface Look {
  talent: () => Child & object;
  /** Text of the upgrade button. */
  step: string;
  /** Text of the button to the other tab. */
  go: string;
  /** Text at the highest level. */
  top: string;
  beside?: Child;
  /** A hero at the end of the row of buttons. In front of the costs the hero would look like one of them. */
  companion?: Child;
}

export function growthPage({ talent, step, go, top, beside, companion }: Look) {
  const upgradeProps = rewardStrip({ size: 92, gap: 22 });
  const parts = {
    atkHpView: atkHp(),
    attrListView: mixedList<Talent | string>([talent, breakTitle], { grow: 1, gap: 5 }),
    upgradeProps,
    costNode: row({}, [upgradeProps]),
    upgradeBtn: largeButton('main', step),
    breakBtn: largeButton('main', '突破'),
    getBtn: largeButton('main', languages.hero_upgrade_btn_get),
    goBtn: largeButton('main', go),
    goTips: label('', { look: 'rim', colour: 'rose' }),
    maxLevelTips: label(top, { look: 'gold', size: 34 }),
  };
  const root = heroPage(
    [
      parts.atkHpView,
      row({ grow: 1, h: 100, gap: 10, align: 'stretch' }, [
        beside,
        row({ grow: 1, bg: 'well', pad: 6, align: 'stretch' }, [parts.attrListView]),
      ]),
      row({ h: 108, gap: 24, justify: 'center' }, [
        parts.costNode,
        parts.goTips,
        parts.maxLevelTips,
        parts.upgradeBtn,
        parts.breakBtn,
        parts.getBtn,
        parts.goBtn,
        companion,
      ]),
    ],
    714,
  );
  return { root, parts };
}
