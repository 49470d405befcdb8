/*
 * Holds the building blocks that the guild's views share: the logo with its level, the summary
 * card, the cards of players and members, and the row of a privilege. The cards build on each
 * other: `memberRow` calls `memberCard`, which calls `personCard`. The helpers that return `{
 * root, parts }` attach no class of their own; the caller adds its parts and attaches one to the
 * root. The finished pieces return the attached class instead.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { clickable, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { attach, type Child, column, edges, frameOf, node, nodeOf, row, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { prop } from '#kit/scenes';
import { goodsFrame, label, rich, sprite } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { GuildSummary } from '#modes/guild/hall/GuildSummary';
import { GuildMemberItemView } from '#modes/guild/hall/memberRows';
import { GuildLevelPrivilegeItem } from '#modes/guild/levels/GuildLevelView';
import { pb } from '#protocol/pb';
import { guildLogo } from './logo';

/**
 * Read when the module loads, which is why `pb` is imported here as a value and not only as a
 * type.
 */
export const GUILD_COIN = goodsFrame(pb.PROP_ID.PROP_ID_GUILD_COIN);
export const GEM = goodsFrame(pb.PROP_ID.PROP_ID_GEM);

/** The logo with the guild's level at its point. */
export function rankedLogo(w: number) {
  const logoItemView = guildLogo(w);
  // The text grows with the logo: a width of 124 gives 29 (28.52 rounded), a width of 84 gives 19.
  const guildLevelText = label('', { look: 'count', size: Math.round(w * 0.23) });
  // The level tag is pinned 8 below the lower edge, so it overhangs the logo without making the
  // stack any larger.
  const root = stack({}, [logoItemView, stack({ bg: 'tag', pad: [0, 16], pin: { bottom: -8 } }, [guildLevelText])]);
  return { root, parts: { logoItemView, guildLevelText } };
}

/** The card of a guild: logo, name, members and notice. `corner` stands at the upper right. */
export function guildSummary(corner: readonly Child[] = []): GuildSummary {
  const logo = rankedLogo(124);
  const guildName = label('', { look: 'gold', size: 32 });
  const guildIDText = label('', { look: 'rim' });
  const memberCountText = label('', { look: 'rim' });
  const copyBtn = iconButton('icon/papers/silver', { w: 38, disc: 'blue' });
  // One line of the card: a sky-blue name, then whatever is to follow it, here a value and at
  // times a button.
  const line = (name: string, ...values: Child[]) => row({ h: 34, gap: gap.m }, [label(name, { colour: 'sky', size: 22 }), ...values]);
  const exp = bar(330, { colour: 'gold' });
  const maxLbl = label(languages.guild_level_max, { look: 'rim', size: 20 });
  // Lies on the bar itself, in the same place as the progress text. `GuildSummary` gets both
  // labels and has to decide which one is seen.
  exp.root.add(maxLbl.node);
  const guildNoticeText = label('', { size: 21, wrap: true, lineHeight: 28 });
  // The corner row is pinned, so it takes no room in the column even though it comes last.
  const root = column({ bg: 'night', pad: [16, 20], gap: gap.m, align: 'stretch' }, [
    row({ gap: gap.l }, [
      logo,
      column({ gap: 2, align: 'start' }, [
        guildName,
        line(languages.common_uid, guildIDText, copyBtn),
        line(languages.common_member, memberCountText),
        exp,
      ]),
    ]),
    node({ h: 6, bg: 'lineLight' }),
    guildNoticeText,
    row({ pin: { right: 14, top: 14 }, gap: gap.s }, corner),
  ]);
  return attach(root, GuildSummary, {
    ...logo.parts,
    guildName,
    guildIDText,
    memberCountText,
    copyBtn,
    guildNoticeText,
    progress: exp.bar,
    progressText: exp.label,
    maxLbl,
  });
}

/** A player's card: head, name and level in two lines. `beside` follows the name, `below` the level, and `right` stands at the far end. */
export function personCard(beside: Child, below: Child, right: readonly Child[], onHead: readonly Child[] = [], behind?: Child) {
  const head = headIcon({ w: 80 });
  // A caller may pass `false` for a mark it does not want, as `memberRow` does, so empty entries
  // are skipped. Later marks are drawn over earlier ones.
  for (const mark of onHead) if (mark) head.node.add(nodeOf(mark));
  const nameLabel = label('', { look: 'bold', size: 25 });
  // The fixed width lets `below` start at the same point in every row, whatever the level.
  const levelLabel = label('', { colour: 'soft', size: 'small', w: 84, align: 'left' });
  // `behind` must stay the first child, so that all else is drawn over it. It should be pinned, as
  // `ownBg` is, or it would take a place in the row.
  const root = row({ h: 120, bg: 'card', pad: [0, 18], gap: 16 }, [
    behind,
    stack({ pad: [0, 0, 14, 0] }, [head]),
    column({ grow: 1, gap: gap.s, align: 'start' }, [row({ gap: gap.s }, [nameLabel, beside]), row({ gap: gap.s }, [levelLabel, below])]),
    ...right,
  ]);
  // The keys become fields of the class the caller attaches, so renaming one affects every card
  // built on this.
  return { root, parts: { headIcon: head, nameLabel, levelLabel } };
}
export const serverName = (): Label => label('', { colour: 'soft', size: 20 });
/**
 * Can be placed in a layout as it stands, because the layout takes an object with a `root`; the
 * caller keeps `value` to write the number.
 */
export function powerFact(): { root: Node; value: Label } {
  const value = label('', { look: 'bold', colour: 'power' });
  return { root: row({ gap: gap.xs }, [sprite('icon/crossed-swords/red', 26), value]), value };
}

/** The card of a guild's member, which also bears the badge of his title. */
export function memberCard(beside: Child, below: Child, right: readonly Child[], onHead: readonly Child[] = []) {
  const titleIcon = sprite(null, 38, 38, { pin: { left: -12, top: -8 } });
  // Marks the player's own row. Hidden until the item turns it on, and pinned to all edges so that
  // it covers the card's normal background.
  const ownBg = node({ pin: edges, bg: 'cardOwn', hidden: true });
  // The title badge goes on the head before the caller's marks, at the upper left. The manage mark
  // of `memberRow` takes the upper right, so the two do not meet.
  const { root, parts } = personCard(beside, below, right, [titleIcon, ...onHead], ownBg);
  return { root, parts: { ...parts, titleIcon, ownBg } };
}

/** The row of a guild member, in the player's own guild or in another one. */
export function memberRow(isOwnGuild: boolean): GuildMemberItemView {
  const serverLabel = serverName();
  const power = powerFact();
  const timeLabel = label('', { size: 'small' });
  const donated = fact(GUILD_COIN, '');
  const manageMark = stack({ w: 30, h: 30, bg: 'discGold', pin: { right: -8, top: -6 } }, [sprite('more', 20)]);
  // For another guild this entry is `false`, and only the time is shown.
  const right = column({ gap: gap.s, align: 'end' }, [timeLabel, isOwnGuild && donated]);
  const { root, parts } = memberCard(serverLabel, power, [right], [isOwnGuild && manageMark]);
  // Without the own guild these three fields are not set at all, so `GuildMemberItemView` must not
  // count on them. The whole donation figure acts as the button.
  const own = isOwnGuild ? { donateLabel: donated.value, donateBtn: clickable(donated), manageMark } : {};
  // `enableClick` follows the same flag, so only rows of the player's own guild are marked as open
  // to a click.
  return attach(root, GuildMemberItemView, { ...parts, ...own, serverLabel, powerLabel: power.value, timeLabel, enableClick: isOwnGuild });
}

/**
 * The item receives the frames in this order, so moving an entry changes which picture a given
 * index yields.
 */
const privilegeIcons = ['icon/three-friends/blue', 'icon/castle/amber', 'icon/present/red'] as const;
/**
 * The padding follows the icon, a quarter of its size above and below: 48 gives 12, 36 gives 9.
 * The icon starts without a picture, and the item sets one from `icons`.
 */
export function privilegeRow(iconSize: number): GuildLevelPrivilegeItem {
  const icon = sprite(null, iconSize);
  const descTxt = rich('', { wrap: true, w: 460, look: 'bold', lineHeight: 32 });
  const root = row({ bg: 'card', pad: [Math.round(iconSize / 4), 18], gap: 16 }, [icon, descTxt]);
  return attach(root, GuildLevelPrivilegeItem, { icon, descTxt, icons: privilegeIcons.map(frameOf) });
}

/** Words in the place of a list that has nothing to show. */
export const nothingHere = (text: string): Node =>
  column({ pin: {}, gap: gap.m, hidden: true }, [prop('scroll', 130), label(text, { look: 'bold', colour: 'soft' })]);
