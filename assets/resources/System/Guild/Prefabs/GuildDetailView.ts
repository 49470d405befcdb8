/*
 * Builds the popup with the details of one guild: its summary, the required level and power, the
 * members and, at the foot, the way to join. A join button and a notice that the guild takes no
 * members share the same place there. The view receives both, together with the labels it needs.
 */
import { Sprite } from '#engine/widgets/sprite';
import { buttonParts } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { frameOf, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import type { GuildMemberInfo } from '#modes/guild/core/GuildMemberInfo';
import { GuildDetailView } from '#modes/guild/search/GuildDetailView';
import { view } from '#resources/Common/view';
import { guildSummary, memberRow } from '../pieces';

export default () => {
  const summary = guildSummary();
  const level = fact('icon/flying-flag/blue', '');
  const power = fact('icon/crossed-swords/red', '');
  // The arrow fixes the argument of memberRow to false for the rows of this list.
  const memberListView = list<GuildMemberInfo>(() => memberRow(false), { grow: 1, gap: gap.s });
  const join = buttonParts('main', '', { w: 260 });
  // Built visible like the join button that shares its stack, so the view has to choose between
  // the two.
  const joinCloseNode = row({ gap: gap.s }, [sprite('lock', 36), label('该公会暂不招人', { look: 'rim' })]);
  const frame = popup('公会详情', { h: 1060, wide: true }, [
    sheet({}, [summary, row({ justify: 'center', gap: 48 }, [level, power]), memberListView]),
    stack({ h: 66 }, [join, joinCloseNode]),
  ]);
  // joinBtnSprite is the button's own background and joinWithApplySprite a spare gold frame. With
  // these and the caption, one button can serve both ways of joining.
  return view(frame, GuildDetailView, {
    summary,
    requireLevelText: level.value,
    requirePowerText: power.value,
    memberListView,
    joinCloseNode,
    joinBtn: join.button,
    joinBtnText: join.caption,
    joinBtnSprite: join.root.need(Sprite),
    joinWithApplySprite: frameOf('buttonGold'),
  });
};
