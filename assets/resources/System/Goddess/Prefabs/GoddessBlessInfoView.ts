/*
 * Builds the detail popup of one blessing: a banner with the item, its name, level and progress,
 * then the two attribute sections, then the action area. Alternatives for different states are all
 * built at once and share the same place. GoddessBlessInfoView gets each of them and decides which
 * to show.
 */
import { theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { GoddessBlessInfoView } from '#heroes/growth/goddess/GoddessBlessInfoView';
import { button, buttonParts } from '#kit/buttons';
import { bar } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { column, row, stack } from '#kit/node';
import { scenePath } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { attrSection, COLLECTED_TITLE, summonPanel, WORN_TITLE } from '../blessings';

export default () => {
  const propView = itemView({ size: 128 });
  // The bar brings its own label, so the view receives the two separately: one for the fill and
  // one for the numbers.
  const clips = bar(250, { h: 28 });
  const blessName = label('', { look: 'graded', size: 34 });
  const blessLevel = label('', { look: 'rim', colour: 'cream' });
  // This button and the next one are stacked in the same spot and both start visible, so the view
  // must hide the one that doesn't apply.
  const pickUpBtn = button('main', '佩戴', { w: 140 });
  const pickDownBtn = button('other', '卸下', { w: 140 });
  const lineUpAttrs = attrSection(WORN_TITLE, 'paper');
  const collectAttrs = attrSection(COLLECTED_TITLE, 'paper');
  // The caption is left empty and passed on as levelUpBtnText, because the view sets the wording.
  const levelUp = buttonParts('main', '', { w: 260, h: 76 });
  const recruitParent = summonPanel();
  const maxTip = label(languages.common_max_level, { look: 'gold', size: 32 }).node;
  // The last stack puts the level-up button, the summon panel and the maximum tip on top of each
  // other within a height of 84. All three start visible, so showing more than one makes them
  // overlap.
  const frame = popup('女神祝福', {}, [
    row({ h: 176, bg: pictureAt(scenePath('banner', theme('night', '#6c8cf0', null))), pad: [0, 22], gap: gap.l }, [
      propView,
      column({ grow: 1, align: 'start', gap: gap.s }, [blessName, blessLevel, clips]),
      stack({}, [pickUpBtn, pickDownBtn]),
    ]),
    sheet({ grow: 0 }, [lineUpAttrs, collectAttrs]),
    stack({ h: 84 }, [levelUp, recruitParent, maxTip]),
  ]);
  return view(frame, GoddessBlessInfoView, {
    propView,
    progressImg: clips.bar,
    progressNumText: clips.label,
    blessName,
    blessLevel,
    pickUpBtn,
    pickDownBtn,
    lineUpAttrs,
    collectAttrs,
    recruitParent,
    levelUpBtn: levelUp.button,
    levelUpBtnText: levelUp.caption,
    maxTip,
  });
};
