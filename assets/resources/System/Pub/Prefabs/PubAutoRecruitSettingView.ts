/*
 * Builds the popup that sets up automatic recruitment: the quality to stop at, the bet, and the
 * tries left today. The radios are made from the list of qualities in the view's module and keep
 * its order, so a toggle's index is also an index into that list.
 */
import { ToggleGroup } from '#engine/widgets/toggleGroup';
import { languages } from '#framework/text/languages';
import { PubAutoRecruitSettingView, wantedQualities } from '#heroes/recruit/auto/PubAutoRecruitSettingView';
import { button, iconButton } from '#kit/buttons';
import { radio } from '#kit/controls';
import { heading, popup, sheet } from '#kit/frames';
import { attach, row, space, wrap } from '#kit/node';
import { label } from '#kit/show';
import { gap, quality, toQuality } from '#kit/theme';
import { view } from '#resources/Common/view';
import { betPicker } from '../controls';

export default () => {
  const toggles = wantedQualities.map(grade => {
    const toggle = radio('', { w: 280, h: 60, bg: 'card' });
    // A grade needs both a text under this key and a quality that gives its colour. The radio
    // itself is made without text, since the coloured label is added to it as a child.
    toggle.node.add(label(languages[`pub_recruit_hero_${grade}`], { look: 'bold', colour: quality[toQuality(grade)].text }).node);
    return toggle;
  });
  const choices = wrap({ columns: 2, gap: gap.m, lineGap: gap.m }, toggles);
  // The group sits on the container and gets all the radios, which makes them exclude one another.
  const qualities = attach(choices, ToggleGroup, { toggles });
  const betNode = betPicker();
  const remainTimesLabel = label('', { look: 'count' });
  const totalCountLabel = label('', { look: 'count' });
  const descBtn = iconButton('question', { disc: 'blue', w: 48 });
  const saveBtn = button('main', '开始招募', { self: 'center', w: 260 });
  const frame = popup(languages.pub_recruit_auto_mode, { theme: 'recruit', motto: '交给掌柜' }, [
    sheet({ pad: 20, gap: gap.l }, [heading('遇到此品质或更好时停下'), choices, betNode]),
    row({ pad: [0, 8] }, [label('今日剩余次数：', { colour: 'cream' }), remainTimesLabel, totalCountLabel, space(), descBtn]),
    saveBtn,
  ]);
  return view(frame, PubAutoRecruitSettingView, { qualities, betNode, remainTimesLabel, totalCountLabel, descBtn, saveBtn });
};
