/*
 * Builds the popup that lists the player's own boss fights: a header with portrait, names and
 * power over a fixed-height list. The rows come from fight(), which puts a difficulty label into
 * the row shared with the damage ranking. The labels start empty and are handed to the view by
 * name, together with the header box and the list.
 */
import { languages } from '#framework/text/languages';
import { popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, row, space, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { watermark } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { BriefGuildBossReportInfoData } from '#modes/guild/boss/data/reports';
import { GuildBossMyselfDetailView } from '#modes/guild/boss/ranks/GuildBossMyselfDetailView';
import { GuildBossMyselfDetailItemView } from '#modes/guild/boss/ranks/reportRows';
import { view } from '#resources/Common/view';
import { nameLabel, reportRow, withPower } from './rows';

/**
 * Used by list() as its row factory, so each call has to build a new node tree with its own
 * script.
 */
function fight(): GuildBossMyselfDetailItemView {
  const diffLabel = nameLabel();
  const { root, parts } = reportRow(84, [sprite('icon/crossed-swords/gold', 36), diffLabel]);
  return attach(root, GuildBossMyselfDetailItemView, { ...parts, diffLabel });
}

export default () => {
  const small = () => label('', { colour: 'sky', size: 22 });
  const own = {
    headIcon: headIcon({ w: 96 }),
    userNameLabel: label('', { look: 'rim', size: 'big' }),
    serverNameLabel: small(),
    guildNameLabel: small(),
    powerLabel: label('', { look: 'count', size: 26, colour: 'gold' }),
  };
  // Hidden at first, so the blank labels do not show. The stack around it has a fixed height of
  // 128, so the popup keeps its layout when the box appears.
  const myselfBox = row({ self: 'stretch', pad: [0, 20], gap: gap.l, hidden: true }, [
    own.headIcon,
    column({ align: 'start', gap: gap.xs }, [own.userNameLabel, row({ gap: gap.m }, [own.serverNameLabel, own.guildNameLabel])]),
    space(),
    withPower(null, own.powerLabel),
  ]);
  const listView = list<BriefGuildBossReportInfoData>(fight, { h: 428 });
  const frame = popup(languages.guild_boss_rank_damage_title, {}, [
    stack({ h: 128, bg: 'well' }, [myselfBox]),
    sheet({ grow: 0 }, [watermark(['crystal', 'flag', 'coins'], 180), listView]),
  ]);
  return view(frame, GuildBossMyselfDetailView, { ...own, myselfBox, listView });
};
