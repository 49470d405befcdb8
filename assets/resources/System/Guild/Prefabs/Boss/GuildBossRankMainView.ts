/*
 * Builds the ranking page of the season with a board for players and one for guilds, chosen by
 * tabs at the foot. board() makes either of them from a row factory: a podium, a list and one
 * separate row for the own rank. playerRow() and guildRow() put their details into the frame from
 * rankLine(). Both boards start hidden and lie in the same space over a common head, and the main
 * view gets the tabs together with both boards.
 */
import type { ActivityRankItemData } from '#activities/core/ranks/ActivityRankItemData';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { sheet, tallHalves } from '#kit/frames';
import { belowTopBar, hubPage } from '#kit/hubs';
import { list } from '#kit/lists';
import { attach, type Child, node, row, stack } from '#kit/node';
import { podium } from '#kit/podium';
import { headIcon } from '#kit/portraits';
import { prop } from '#kit/scenes';
import { label, nameColumn, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { footTabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import type { GuildRankItemInfoData } from '#modes/guild/boss/data/GuildBossRankRspInfo';
import { GuildBossGuildRankView, GuildBossSelfRankView } from '#modes/guild/boss/ranks/boards';
import { GuildBossRankMainView } from '#modes/guild/boss/ranks/GuildBossRankMainView';
import { GuildBossGuildRankItemView, type GuildBossRankRow, GuildBossSelfRankItemView } from '#modes/guild/boss/ranks/rankRows';
import { view } from '#resources/Common/view';
import { StageHalf } from '#ui/views/Half';
import { detailButton, NAME, smallLabel, valueLabel } from './rows';

/**
 * Used for the podium area in board() and for the head behind it, so both cover the same strip. A
 * different height in one of the two would pull them apart.
 */
const BANNER_HEIGHT = 370;

/**
 * Makes the frame common to both kinds of row: rank at the left, then the details, the value and
 * the detail button. The rank and the text for an unranked entry lie in one stack and both start
 * visible, so the choice between them falls to the row script.
 */
function rankLine(details: readonly Child[], value: Child) {
  const rankSp = sprite(null, 52, 60);
  const rankLabel = label('', { look: 'place', size: 30 });
  const detailBtn = detailButton();
  const normalRank = stack({}, [rankSp, rankLabel]);
  const rankNotArriveText = label(languages.rank_not_onlist, { look: 'bold', colour: 'soft', size: 22 }).node;
  const root = row({ h: 96, bg: 'card', pad: [0, 16, 0, 8], gap: gap.m }, [
    stack({ w: 84 }, [normalRank, rankNotArriveText]),
    ...details,
    value,
    detailBtn,
  ]);
  // floorSp is the sprite on the row itself, so the card can change its picture without a floor
  // node of its own.
  return { root, parts: { floorSp: root.need(Sprite), rankSp, rankLabel, normalRank, rankNotArriveText, detailBtn } };
}

function playerRow(): GuildBossSelfRankItemView {
  const own = { headIcon: headIcon({ w: 72 }), serverNameLabel: smallLabel(), guildNameLabel: smallLabel(), powerLabel: valueLabel() };
  // nameColumn creates the name label itself, so the label is taken from the result and passed on
  // as userNameLabel.
  const names = nameColumn(NAME, [own.serverNameLabel, own.guildNameLabel]);
  const { root, parts } = rankLine([own.headIcon, names], own.powerLabel);
  return attach(root, GuildBossSelfRankItemView, { ...parts, ...own, userNameLabel: names.nameLabel });
}

/**
 * Same frame as a player row, with a flag where the portrait would be. The flag is plain
 * decoration and is not handed to the script.
 */
function guildRow(): GuildBossGuildRankItemView {
  const own = { rankValueLabel: smallLabel(), scoreLabel: valueLabel() };
  const names = nameColumn(NAME, [own.rankValueLabel]);
  const { root, parts } = rankLine([prop('flag', 68), names], own.scoreLabel);
  return attach(root, GuildBossGuildRankItemView, { ...parts, ...own, guildNameLabel: names.nameLabel });
}

/**
 * Entry ties the list data to the row script, so the compiler rejects a player row on a guild
 * board. ornament borrows its type from the second parameter of podium, which keeps the two
 * signatures in step.
 */
function board<Entry>(makeRow: () => GuildBossRankRow<Entry>, ornament?: Parameters<typeof podium>[1]) {
  const { root: steps, rankShowItems } = podium({ pin: { bottom: 10 } }, ornament);
  const rankListView = list<Entry>(makeRow, { grow: 1, gap: gap.s });
  // The own row comes from the same factory and so looks like the others, but it stands outside
  // the list and stays in place while the list scrolls.
  const selfRankItemView = makeRow();
  // Off until there is something to show, so no blank row appears under the list.
  selfRankItemView.node.active = false;
  const notArriveNode = label('本赛季还没有人挑战首领', { colour: 'soft', size: 'big', pin: {}, hidden: true }).node;
  const table = sheet({}, [rankListView, selfRankItemView, notArriveNode]);
  // Hidden at the start, because the two boards share one place and would otherwise overlap.
  const root = hubPage(tallHalves(node({ h: BANNER_HEIGHT }, [steps]), table), { hidden: true });
  return { root, parts: { rankShowItems, rankListView, selfRankItemView, notArriveNode } };
}

export default () => {
  const players = board<ActivityRankItemData>(playerRow);
  // The trophy loses 20 in size with each rank: rank 1 gives 150 and rank 2 gives 130.
  const guilds = board<GuildRankItemInfoData>(guildRow, rank => prop('trophy', 170 - 20 * rank));
  const selfView = attach(players, GuildBossSelfRankView, players.parts);
  const guildView = attach(guilds, GuildBossGuildRankView, guilds.parts);
  const titleImage = sprite(null, 300, 60, { pin: { top: 10 } });
  const cdTimerView = countdown('', { pin: { top: 72 } });
  // Pinned to the left, right and top, so it spans the page. It comes before the boards among the
  // children, which puts it behind them, and its isTall setting goes with the tallHalves used in
  // board().
  const head = node({ h: BANNER_HEIGHT, bg: 'night', pin: { left: 0, right: 0, top: 0 } }, [titleImage, cdTimerView]);
  // The head lies behind the podium, wherever that stands.
  attach(head, StageHalf, { isTall: true });
  // The tabs stand in the order players, guilds, the same as the two boards; keep both orders
  // alike.
  const choices = footTabs(['个人排行', '公会排行']);
  const frame = belowTopBar('guildBoss', 100, [node({ grow: 1 }, [head, selfView, guildView]), choices], true);
  return view(frame, GuildBossRankMainView, {
    tabs: choices.group,
    titleImage,
    topBg: head.need(Sprite),
    cdTimerView,
    selfView,
    guildView,
  });
};
