/*
 * Builds the popup in which a player looks through titles and wears one. A banner previews the
 * selected title, a row below shows the one being worn, and a list fills the sheet under them. The
 * cells and the worn row share `titleFacts`, so a title looks alike in both but for its colours.
 * Cells and preview have components of their own, and UserTitleView gets the pieces that tie them
 * together.
 */
import { theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { buttonParts, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import type { Picture } from '#kit/node';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { scenePath } from '#kit/scenes';
import { label } from '#kit/show';
import { lock } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import type { UserTitleItemData } from '#social/titles/UserTitleData';
import { UserTitleGridViewCell } from '#social/titles/UserTitleGridViewCell';
import { UserTitleSelectInfo } from '#social/titles/UserTitleSelectInfo';
import { UserTitleView } from '#social/titles/UserTitleView';
import { titleFacts } from '../titleFacts';

/**
 * Marks made here are pinned to the same place and start hidden, so only one of them should show
 * at a time in a cell.
 */
const mark = (bg: Picture, text: string) =>
  stack({ bg, pad: [3, 12], pin: { right: 16 }, hidden: true }, [label(text, { look: 'rim', size: 20 })]);

function titleCell() {
  const facts = titleFacts();
  // The keys are the names under which UserTitleGridViewCell gets the marks, and their order is
  // the order of the row's children after `facts`. The selection and the two marks from `mark`
  // start hidden; the other two get no such flag here.
  const marks = {
    selectMark: node({ bg: 'chosen', pin: edges, hidden: true }),
    usingMark: mark('tagGreen', languages.user_title_state_using),
    outOfTimeMark: mark('tagGrey', '已过期'),
    lockMark: lock({ pin: { right: 34 } }).node,
    newMark: stack({ bg: 'tagRed', pad: [0, 10], pin: { left: 8, top: 8 } }, [label('新', { look: 'rim', size: 20 })]),
  };
  const root = row({ h: 116, bg: 'card', pad: [0, 10] }, [facts, ...Object.values(marks)]);
  return attach(root, UserTitleGridViewCell, { facts, btn: clickable(root, 0.98), ...marks });
}

export default () => {
  const head = headIcon({ w: 110 });
  // One object gives both the lines of the column, from top to bottom, and the parts of
  // UserTitleSelectInfo.
  const info = {
    nameLabel: label('', { look: 'gold', size: 34 }),
    durationLabel: label('', { look: 'rim', size: 'small', colour: 'gold' }),
    descLabel: label('', { look: 'rim', size: 'small', w: 400, wrap: true }),
  };
  const selectInfo = attach(column({ gap: gap.xs, align: 'start' }, Object.values(info)), UserTitleSelectInfo, info);
  // Shares the banner with `selectInfo`, as `noTitleNode` shares the next row with `worn`. Nothing
  // here switches between them, so the view gets both halves of each pair.
  const noSelectNode = label('选一个称号，试戴看看', { look: 'rim', size: 26 }).node;
  const worn = titleFacts({ isDark: true });
  const noTitleNode = label(languages.user_title_no_title_tips, { colour: 'dim', grow: 1 }).node;
  // Takes the function rather than a cell, so the list can make as many cells as it needs.
  const titles = list<UserTitleItemData>(titleCell, { grow: 1, gap: gap.s });
  const countLabel = label('', { colour: 'sky', pin: { left: 10 } });
  // Has no text yet; the view gets the caption along with the button and can set the wording.
  const wear = buttonParts('main', '');
  const frame = popup(languages.setting_panel_user_title_default, { h: 1020 }, [
    row({ h: 200, bg: pictureAt(scenePath('banner', theme('night', '#5c3c9c', null))), pad: [0, 30], gap: 28 }, [
      column({ pad: [0, 0, 30, 0] }, [head]),
      selectInfo,
      noSelectNode,
    ]),
    row({ h: 112, bg: 'well', pad: [0, 18], gap: gap.s }, [
      label('当前\n佩戴', { look: 'bold', colour: 'gold', size: 22 }),
      worn,
      noTitleNode,
    ]),
    sheet({}, [titles]),
    stack({}, [countLabel, wear]),
  ]);
  return view(frame, UserTitleView, {
    head,
    selectInfo,
    noSelectNode,
    worn,
    noTitleNode,
    countLabel,
    list: titles,
    wearBtn: wear.button,
    wearText: wear.caption,
  });
};
