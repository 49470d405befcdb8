/*
 * Builds the full-screen guild hall: a summary card over three tabbed pages for the members, the
 * history and the guild level. Small builders each make one page or row, attach the class that
 * runs it and hand over its parts by name. The default export joins them in one frame and lays the
 * member actions over the whole screen. The pages start hidden, so a page is seen only once other
 * code turns it on. Tabs, pages and the red dot's index all rely on the same order.
 */
import { theme } from '#art/scenes/themes';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { button, buttonParts, helpButton, iconButton, type Meaning } from '#kit/buttons';
import { checkBox } from '#kit/controls';
import { fullScreen, heading, headingText, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { type Area, attach, type Child, column, edges, free, node, row, shield, stack } from '#kit/node';
import { type Banner, banner } from '#kit/scenes';
import { label, rich } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import type { GuildMemberInfo } from '#modes/guild/core/GuildMemberInfo';
import type { GuildTrendRow } from '#modes/guild/core/trends';
import { GuildHallView } from '#modes/guild/hall/GuildHallView';
import { GuildHistoryItemView, GuildHistoryView } from '#modes/guild/hall/GuildHistoryView';
import { GuildMemberActions } from '#modes/guild/hall/GuildMemberActions';
import { GuildLevelView } from '#modes/guild/levels/GuildLevelView';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { BaseButton } from '#ui/views/BaseButton';
import { OpenView } from '#ui/views/OpenView';
import { PageCover } from '#ui/views/PageWidth';
import { SideBySide } from '#ui/views/SideBySide';
import { guildSummary, memberRow, privilegeRow } from '../pieces';

const page = (children: readonly Child[]): Node => column({ grow: 1, gap: gap.m, align: 'stretch', hidden: true }, children);
/** A page with a banner. The children stand below it on a phone, and beside it on a wide screen. */
const bannerPage = (head: Banner, children: readonly Child[], area: Area = {}): Node =>
  attach(page([head, column({ gap: gap.m, align: 'stretch', ...area }, children)]), SideBySide, {}).node;
/**
 * Attaches the opener to the button's own node, so these buttons need no field in `GuildHallView`:
 * the name of the view to open is fixed here.
 */
const opens = (opener: BaseButton, viewName: ViewFormName): OpenView => attach(opener, OpenView, { viewName });

/**
 * Each row carries its own day heading above the entry. `dayBox` and `descBox` are handed over as
 * well as their labels, so the item can show or hide either box as a whole.
 */
function historyRow(): GuildHistoryItemView {
  const dayLabel = headingText('');
  const timeLabel = label('', { colour: 'soft', size: 'small', w: 64 });
  const tipLabel = rich('', { wrap: true, w: 520, size: 23, lineHeight: 30 });
  const dayBox = heading(dayLabel, { h: 46 });
  const descBox = row({ bg: 'card', pad: [11, 16], gap: gap.m }, [timeLabel, tipLabel]);
  return attach(column({ align: 'stretch' }, [dayBox, descBox]), GuildHistoryItemView, { dayBox, dayLabel, descBox, timeLabel, tipLabel });
}
function historyPage(): GuildHistoryView {
  // The infinite breadth keeps the history in one column on every screen.
  const historyList = list<GuildTrendRow>(historyRow, { grow: 1, gap: gap.xs, minBreadth: Number.POSITIVE_INFINITY });
  const hideDonateToggle = checkBox(languages.guild_history_hide_donate, { self: 'end' });
  const head = banner('guild', { h: 170, title: '公会纪事', subtitle: '每一份付出都有人记得' });
  // `grow` goes to the column below the banner, so the history list inside it has spare height to
  // fill. `levelPage` does the reverse: its banner grows and its column keeps its natural height.
  const root = bannerPage(head, [historyList, hideDonateToggle], { grow: 1 });
  return attach(root, GuildHistoryView, { historyList, hideDonateToggle });
}

function levelPage(): GuildLevelView {
  const leftBtn = iconButton('arrowLeft', { disc: 'blue' });
  const rightBtn = iconButton('arrowRight', { disc: 'blue' });
  const titleLbl = label('', { look: 'count', size: 40, colour: 'gold', w: 150 });
  // An icon of 48 gives a row padding of 12 above and below, so a row with one line of text is 72
  // high. Three of them take 216 of the 236, which leaves 20 for the two gaps.
  const privilegeList = list<pb.GuildPrivilege>(() => privilegeRow(48), { h: 236, gap: gap.s });
  const upgrade = buttonParts('main', languages.guild_level_upgrade, { w: 260, self: 'center' });
  const head = banner(theme('meadow', '#e8843c', 'miner', 'anvil', 'flag'), {
    grow: 1,
    title: '众人拾柴',
    subtitle: '完成公会任务积累经验\n经验满后捐献物资升级',
  });
  // The arrows sit in boxes of fixed size, so the level title between them stays in place even if
  // one arrow is hidden.
  const root = bannerPage(head, [
    row({ justify: 'center', gap: gap.m }, [stack({ w: 56, h: 56 }, [leftBtn]), titleLbl, stack({ w: 56, h: 56 }, [rightBtn])]),
    heading(languages.guild_level_title_desc),
    privilegeList,
    upgrade,
  ]);
  // `upgrade` as a whole is placed in the page, while the view gets its button and its dot as
  // separate parts.
  return attach(root, GuildLevelView, { titleLbl, leftBtn, rightBtn, privilegeList, upgradeBtn: upgrade.button, redDot: upgrade.dot });
}

/**
 * The bubble with the three actions for one member. It is built once and starts hidden; the
 * member's name is an empty label, to be filled for the member in question.
 */
function memberActions(): GuildMemberActions {
  const action = (meaning: Meaning, text: string) => button(meaning, text, { small: true, w: 150, h: 56 });
  const transferBtn = action('main', languages.guild_transger);
  const appointBtn = action('other', languages.guild_appoint);
  const kickBtn = action('lose', languages.guild_kick);
  const nameLabel = label('', { look: 'rim' });
  const bubble = shield(
    column({ bg: 'popup', pad: [16, 22, 20, 22], gap: gap.s }, [nameLabel, row({ gap: gap.m }, [transferBtn, appointBtn, kickBtn])]),
  );
  // Fills the whole area and has no background of its own, so it is an unseen button around the
  // bubble. It must come before the bubble in `root`, or it would lie on top and take the taps
  // meant for the three actions.
  const backdropBtn = attach(node({ pin: edges }), BaseButton, { transition: 'none' });
  const root = free({ pin: edges, hidden: true }, [backdropBtn, bubble]);
  attach(root, PageCover, {});
  return attach(root, GuildMemberActions, { bubble, nameLabel, backdropBtn, transferBtn, appointBtn, kickBtn });
}

export default () => {
  const strip = tabs([languages.guild_hall, languages.guild_history_title, languages.guild_level_tab]);
  const infoBtn = opens(iconButton('info', { name: 'infoBtn', w: 46, disc: 'blue' }), 'GuildPrivilegeView');
  const summary = guildSummary([infoBtn, helpButton(HelpID.GUILD, { w: 46 })]);
  // `memberRow(true)` asks for the row of the player's own guild, with the donation figure and the
  // manage mark.
  const memberListView = list<GuildMemberInfo>(() => memberRow(true), { grow: 1, gap: gap.s });
  const quitBtn = button('lose', languages.guild_quit);
  const manage = buttonParts('main', languages.guild_manage);
  const members = page([
    memberListView,
    row({ justify: 'center', gap: gap.l }, [quitBtn, opens(button('other', '成员详情'), 'GuildHallMemberView'), manage]),
  ]);
  const levelView = levelPage();
  const actions = memberActions();
  // The order must match the titles given to `tabs`: hall, history, level. The history's class is
  // reached only through its node here, while `levelView` is also handed to the view itself.
  const pages = [members, historyPage().node, levelView.node];
  const frame = fullScreen('', { theme: 'guild', double: true }, [tabbed(strip, {}, [summary, ...pages])]);
  // Added after the frame's content, so the actions are drawn over the pages. As a child of the
  // frame and not of the members page, the overlay can also cover the summary and the tabs.
  frame.root.add(actions.node);
  // `upgradeRedDot` is the dot of the third tab, at index 2, the level page. A tab put in before
  // it would shift that index. `applyRedDot` is the dot on the manage button, not on a tab.
  return view(frame, GuildHallView, {
    titleLabel: frame.title,
    tabGroup: strip.group,
    pages,
    summary,
    memberListView,
    memberActions: actions,
    levelView,
    quitBtn,
    manageBtn: manage.button,
    applyRedDot: manage.dot,
    upgradeRedDot: strip.tabs[2].dot,
  });
};
