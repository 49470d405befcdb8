/*
 * Builds the damage ranking popup: a drop-down for the difficulty and a tip line over a
 * fixed-height list of reports. The rows come from fight(), which adds a portrait, names and a ban
 * tag to the row shared with the player's own report list. The view receives the drop-down, the
 * tip and the list.
 */
import { dropDown } from '#kit/dropDowns';
import { popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, row, space, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { watermark } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import type { GuildBossDifficultInfoData } from '#modes/guild/boss/data/GuildBossDifficultInfoData';
import type { BriefGuildBossReportInfoData } from '#modes/guild/boss/data/reports';
import { GuildBossRankDamageView } from '#modes/guild/boss/ranks/GuildBossRankDamageView';
import { GuildBossRankDamageItemView } from '#modes/guild/boss/ranks/reportRows';
import { view } from '#resources/Common/view';
import { nameLabel, reportRow, smallLabel, withPower } from './rows';

function fight(): GuildBossRankDamageItemView {
  // Built visible, so whether a row shows the tag is up to the row script, which gets it as
  // banImage.
  const banImage = stack({ bg: 'tag', pad: [1, 8] }, [label('已封禁', { look: 'rim', size: 'small', colour: 'rose' })]);
  // One object serves twice: its members are placed in the layout below and then handed to the row
  // script under the same names.
  const own = {
    headIcon: headIcon({ w: 72 }),
    userNameLabel: nameLabel(),
    serverNameLabel: smallLabel(),
    powerLabel: smallLabel(),
    banImage,
  };
  const names = column({ align: 'start' }, [
    row({ gap: gap.s }, [own.userNameLabel, banImage]),
    withPower(own.serverNameLabel, own.powerLabel),
  ]);
  const { root, parts } = reportRow(96, [own.headIcon, names]);
  return attach(root, GuildBossRankDamageItemView, { ...parts, ...own });
}

export default () => {
  const diffDropDown = dropDown<GuildBossDifficultInfoData>(level => level.content, { w: 260 });
  const killTipLabel = label('', { look: 'rim', size: 22, colour: 'lime' });
  const listView = list<BriefGuildBossReportInfoData>(fight, { h: 584 });
  // diffDropDown is a script whose node sits inside a wrapper. The layout has to place that
  // parent, since placing the node itself would leave the wrapper behind.
  const frame = popup('伤害排行', { theme: 'guildBoss', motto: '讨伐记录' }, [
    row({}, [diffDropDown.node.parent, space(), killTipLabel]),
    sheet({ grow: 0 }, [watermark(['crystal', 'trophy', 'coins']), listView]),
  ]);
  return view(frame, GuildBossRankDamageView, { diffDropDown, killTipLabel, listView });
};
