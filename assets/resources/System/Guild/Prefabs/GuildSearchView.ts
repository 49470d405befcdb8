/*
 * Builds the full-screen search for a guild to join: a text field with its options, a list of
 * guilds, and buttons to fetch another batch or found a guild. `guildRow` makes the rows and gives
 * their empty parts to `GuildItemView`. The search parts go to `GuildSearchView`, along with a
 * timer that runs on the refresh button's own label.
 */
import { button, buttonParts, helpButton } from '#kit/buttons';
import { checkBox, input } from '#kit/controls';
import { fullScreen, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, row, space, stack } from '#kit/node';
import { label } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import type { GuildInfo } from '#modes/guild/core/GuildInfo';
import { GuildItemView } from '#modes/guild/search/GuildItemView';
import { GuildSearchView } from '#modes/guild/search/GuildSearchView';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';
import { CDTimerView } from '#ui/widgets/CDTimerView';
import { rankedLogo } from '../pieces';

/**
 * The logo helper returns a root and its parts: the object itself is placed in the row, and
 * `logo.parts` is spread into the item's fields, so `GuildItemView` must name them as `rankedLogo`
 * does.
 */
function guildRow(): GuildItemView {
  const logo = rankedLogo(84);
  const guildName = label('', { look: 'bold', size: 28 });
  // Makes two separate labels of one look; the numbers only set the count.
  const [requireLevelText, requirePowerText] = [0, 1].map(() => label('', { colour: 'soft', size: 'small' }));
  const members = fact('icon/three-friends/blue', '');
  // The tag for a guild already applied to. It is hidden until the item shows it, and being last
  // in the name's row it moves nothing when it appears.
  const applyNode = stack({ bg: 'tagGreen', pad: [2, 12], hidden: true }, [label('已申请', { look: 'rim', size: 20 })]);
  const viewBtn = button('other', '查看', { small: true, h: 52 });
  const root = row({ h: 128, bg: 'card', pad: [0, 18], gap: gap.l }, [
    logo,
    column({ grow: 1, gap: 2, align: 'start' }, [row({ gap: gap.m }, [guildName, applyNode]), requireLevelText, requirePowerText]),
    column({ gap: gap.s }, [members, viewBtn]),
  ]);
  const parts = { guildName, requireLevelText, requirePowerText, memberCountText: members.value, applyNode, viewBtn };
  return attach(root, GuildItemView, { ...logo.parts, ...parts });
}

export default () => {
  // One field serves both ways of searching, by name and by number, as the toggle below decides.
  // It takes at most 16 characters.
  const nameEditBox = input('', { grow: 1, h: 56, maxLength: 16 });
  const searchBtn = button('other', '查找', { small: true, h: 56, w: 130, icon: 'magnifier' });
  const searchByIDToggle = checkBox('按编号查找');
  const filterToggle = checkBox('只看可加入');
  const guildListView = list<GuildInfo>(guildRow, { grow: 1, gap: gap.s });
  const refresh = buttonParts('other', '换一批', { w: 240 });
  const createBtn = button('main', '创建公会', { w: 240 });
  const timeLabel = label('', { look: 'rim', size: 'small', colour: 'gold' });
  // Put inside the button's root, so the countdown moves with the button and needs no place in the
  // row.
  refresh.root.add(timeLabel.node);
  const frame = fullScreen('寻找公会', { theme: 'guild', double: true }, [
    sheet({}, [
      row({ gap: gap.m }, [nameEditBox, searchBtn]),
      row({ gap: gap.xl, pad: [0, 6] }, [searchByIDToggle, filterToggle, space(), helpButton(HelpID.GUILD, { w: 46 })]),
      guildListView,
    ]),
    row({ pin: { right: 24, bottom: 16 }, gap: gap.l }, [refresh, createBtn]),
  ]);
  // The timer class is attached to the label's own node and also told to write to that label. The
  // view gets the timer, not the label.
  return view(frame, GuildSearchView, {
    nameEditBox,
    searchBtn,
    searchByIDToggle,
    filterToggle,
    guildListView,
    refreshBtn: refresh.button,
    createBtn,
    cdTimerView: attach(timeLabel, CDTimerView, { timeLabel }),
  });
};
