/*
 * Builds the popup for raising the guild's level: the privileges of the level on top, and below
 * them the list of goods to collect. `taskRow` makes one row for each kind of goods, with its
 * progress and a button to donate. The rows and the view start without data and get their parts by
 * name.
 */
import { languages } from '#framework/text/languages';
import { buttonParts } from '#kit/buttons';
import { bar } from '#kit/controls';
import { heading, headingText, popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { GuildUpTask } from '#modes/guild/core/GuildUpTaskInfo';
import { GuildUpgradeTaskItem, GuildUpgradeTaskView } from '#modes/guild/levels/GuildUpgradeTaskView';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { privilegeRow } from '../pieces';

function taskRow(): GuildUpgradeTaskItem {
  const propItem = itemView({ size: 84 });
  const targetTxt = label('', { look: 'bold' });
  const progress = bar(300);
  const donate = buttonParts('main', '', { small: true, w: 130, h: 56 });
  // Shares a stack with the donate button, so a finished task can show this mark in the very place
  // of the button. Neither is hidden here; the item must choose.
  const completeNode = column({}, [sprite('check', 44), label('已筹齐', { look: 'bold', colour: 'good', size: 'small' })]);
  const mask = node({ pin: edges, bg: 'cardGrey', opacity: 130 });
  // The order of the children matters. The mask is pinned to the edges and comes after the item
  // and the progress, so it greys them, but before the last stack, which stays bright on top of
  // it.
  const root = row({ h: 112, bg: 'card', pad: [0, 16], gap: 16 }, [
    propItem,
    column({ grow: 1, gap: gap.m, align: 'start' }, [targetTxt, progress]),
    mask,
    stack({ w: 130 }, [donate, completeNode]),
  ]);
  // `bar` and `buttonParts` return bundles: the bundles are placed in the row, while the item gets
  // the bar, the caption and the button out of them.
  const parts = { propItem, targetTxt, progress: progress.bar, progressTxt: progress.label, completeNode, mask };
  return attach(root, GuildUpgradeTaskItem, { ...parts, donateBtn: donate.button, donateTxt: donate.caption });
}

export default () => {
  const privilegeTitleLbl = headingText('');
  const tipLbl = label('', { look: 'rim', size: 22 });
  // A smaller icon than on the hall's level page: 36 gives a padding of 9, so a row with one line
  // is 54 high and three rows take 162 of the 184.
  const privilegeList = list<pb.GuildPrivilege>(() => privilegeRow(36), { h: 184, gap: gap.xs });
  const taskList = list<GuildUpTask>(taskRow, { h: 360, gap: gap.s });
  const frame = popup(languages.guild_level_upgrade, { theme: 'guild', motto: '齐心协力' }, [
    sheet({ gap: gap.s }, [heading(privilegeTitleLbl), privilegeList, heading('筹集物资'), taskList]),
    tipLbl,
    closeHint(),
  ]);
  return view(frame, GuildUpgradeTaskView, { privilegeTitleLbl, privilegeList, taskList, tipLbl });
};
