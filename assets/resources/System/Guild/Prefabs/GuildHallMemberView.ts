/*
 * Builds the popup that sets out the guild members' progress in two columns, today's tasks and the
 * boss challenge. The default export puts a row of heads over a list, and `memberCell` makes the
 * list's rows. The labels start empty and are handed by name to the cell and view classes, which
 * hold the data side.
 */
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, row, space, stack } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { GuildHallMemberView } from '#modes/guild/hall/GuildHallMemberView';
import { GuildHallMemberGridViewCell } from '#modes/guild/hall/memberRows';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { memberCard } from '../pieces';

/**
 * Shared by the heads and the cells below them, so the figures stay under their titles.
 */
const COLUMN_WIDTH = 104;

function progressCell() {
  const progress = label('', { look: 'bold', size: 26 });
  const status = label('', { colour: 'soft', size: 'small' });
  return { root: stack({ w: COLUMN_WIDTH }, [progress, status]), progress, status };
}
function memberCell(): GuildHallMemberGridViewCell {
  const timeLabel = label('', { size: 'small' });
  const tasks = progressCell();
  const boss = progressCell();
  const { root, parts } = memberCard(null, timeLabel, [row({}, [tasks, boss])]);
  const cells = { taskProgress: tasks.progress, taskStatus: tasks.status, bossProgress: boss.progress, bossStatus: boss.status };
  return attach(root, GuildHallMemberGridViewCell, { ...parts, ...cells, timeLabel });
}

export default () => {
  const listView = list<pb.GuildMemberProgress>(memberCell, { grow: 1, gap: gap.s });
  const head = (text: string) => label(text, { look: 'rim', size: 22, w: COLUMN_WIDTH });
  // The side padding of 18 equals that of the card in `personCard`, and neither row puts a gap
  // between its two columns, so heads and figures end at the same edge.
  const heads = row({ h: 48, bg: 'night', pad: [0, 18] }, [head('成员'), space(), head('今日任务'), head('首领挑战')]);
  return view(popup('成员详情', { h: 1020, wide: true }, [sheet({ gap: gap.s }, [heads, listView]), closeHint()]), GuildHallMemberView, {
    listView,
  });
};
