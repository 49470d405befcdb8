/*
 * Builds the popup for running a guild, with one tab for the settings and one for applications to
 * join. The settings page wraps the form from `settingsForm` and adds a confirm button; the other
 * page holds a list whose rows come from `application`. `GuildManageView` gets both pages, the tab
 * group and the parts to fill.
 */
import { languages } from '#framework/text/languages';
import { button, helpButton, redDot } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, column, row, space } from '#kit/node';
import { banner, watermark } from '#kit/scenes';
import { label } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import type { GuildApplyData } from '#modes/guild/core/GuildApplyData';
import { GuildApplyItemView } from '#modes/guild/settings/GuildApplyItemView';
import { GuildManageView } from '#modes/guild/settings/GuildManageView';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';
import { nothingHere, personCard, powerFact, serverName } from '../pieces';
import { settingsForm } from '../settingsForm';

/**
 * Uses `personCard` and not `memberCard`, since an applicant needs neither a title badge nor the
 * background for the player's own row. The dot goes in as a mark on the head, at the upper layer
 * of the portrait.
 */
function application(): GuildApplyItemView {
  const serverLabel = serverName();
  const power = powerFact();
  const dot = redDot();
  const agreeBtn = button('main', '同意', { small: true });
  const refuseBtn = button('lose', '拒绝', { small: true });
  const { root, parts } = personCard(serverLabel, power, [column({ gap: gap.s }, [agreeBtn, refuseBtn])], [dot]);
  return attach(root, GuildApplyItemView, { ...parts, serverLabel, powerLabel: power.value, agreeBtn, refuseBtn, redDot: dot });
}

export default () => {
  const strip = tabs([languages.guild_manage_title, languages.guild_apply_title]);
  const form = settingsForm();
  const confirmBtn = button('main', '确定', { w: 240, self: 'center' });
  // The space between form and button takes up the spare height and so pushes the button to the
  // bottom.
  const settingsPage = column({ grow: 1, gap: gap.m, align: 'stretch' }, [form, space(), confirmBtn]);
  const applyListView = list<GuildApplyData>(application, { grow: 1, gap: gap.s });
  const applyCountText = label('', { look: 'bold' });
  // Starts hidden and is pinned, so it takes no room from the list. The view must turn it on when
  // there are no applications.
  const emptyNode = nothingHere('暂时没有人申请加入');
  const applyPage = column({ grow: 1, gap: gap.s, align: 'stretch' }, [
    watermark(['tankard', 'flag', 'scroll']),
    banner('guild', { h: 150, title: '招贤纳士' }),
    row({ pad: [0, 8] }, [applyCountText, space(), helpButton(HelpID.GUILD_APPLY, { w: 46 })]),
    applyListView,
    emptyNode,
  ]);
  const frame = popup('', { h: 950 }, [tabbed(strip, {}, [settingsPage, applyPage]), closeHint()]);
  // Tab 1 is the applications tab, so its dot and the order of the pages both depend on the order
  // of the titles in `strip`.
  return view(frame, GuildManageView, {
    titleLabel: frame.title,
    tabGroup: strip.group,
    applyRedDot: strip.tabs[1].dot,
    settingsPage,
    form,
    confirmBtn,
    applyPage,
    applyListView,
    applyCountText,
    emptyNode,
  });
};
