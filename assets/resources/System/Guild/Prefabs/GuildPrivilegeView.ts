/*
 * Builds the popup that lists the guild's privileges level by level, under a banner with the
 * guild's name and level. The list deals in plain numbers, so `GuildPrivilegeItemView` has to work
 * out a row's text and state from one number.
 */
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, row, space, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { GuildPrivilegeItemView, GuildPrivilegeView } from '#modes/guild/levels/GuildPrivilegeView';
import { view } from '#resources/Common/view';

function levelRow(): GuildPrivilegeItemView {
  const levelLabel = label('', { look: 'count', size: 26 });
  const descLabel = rich('', { wrap: true, w: 416, size: 21, lineHeight: 30 });
  const lockImage = sprite('lock', 40).node;
  const tickImage = sprite('check', 40).node;
  // Lock and tick share one stack, so they take the same spot and the text does not move when one
  // replaces the other. Both are built visible; the item picks.
  const root = row({ bg: 'card', pad: [14, 16], gap: 16 }, [
    stack({ w: 76, h: 76, bg: 'disc' }, [levelLabel]),
    descLabel,
    space(),
    stack({}, [lockImage, tickImage]),
  ]);
  return attach(root, GuildPrivilegeItemView, { levelLabel, descLabel, lockImage, tickImage });
}

export default () => {
  const levelLabel = label('', { look: 'count', size: 34 });
  // The banner is given no title here; its `title` label goes to the view as `guildLabel`.
  const head = banner('guild', { h: 170 }, [levelLabel]);
  const privilegeList = list<number>(levelRow, { grow: 1, gap: gap.s });
  const frame = popup('公会特权', { h: 1020, wide: true }, [head, sheet({}, [privilegeList]), closeHint()]);
  return view(frame, GuildPrivilegeView, { guildLabel: head.title, levelLabel, privilegeList });
};
