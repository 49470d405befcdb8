/*
 * Builds the full-screen page of the guild boss. The upper half shows the boss with its name,
 * health, timer and ranks; the lower half holds hero buffs, challenge rewards and the start
 * controls. buffs() and fight() each return a root for the layout and parts for the view, so the
 * page places the one and spreads the other into a single object. The portrait comes last, since
 * it needs both the anchor in the stage and the root of the finished frame.
 */
import type { Node } from '#engine/node';
import { bossPortrait } from '#kit/bosses';
import { button, buttonFace, clickable, costLine, helpButton } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { bar } from '#kit/controls';
import { fullScreen, halves } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { scroll } from '#kit/lists';
import { attrDisc } from '#kit/lobby';
import { attach, type Child, column, free, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { GuildBossBuffAttrItem } from '#modes/guild/boss/entry/buffItems';
import { GuildBossPlayMainView } from '#modes/guild/boss/entry/GuildBossPlayMainView';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';

/**
 * Makes one buff icon with its level pinned at the lower edge. The button is made from the root,
 * so it belongs to the disc as a whole and not to a child of it. The result is the node, not the
 * script.
 */
function buffIcon(): Node {
  const levelText = label('', { look: 'rim', size: 20, pin: { bottom: -8 } });
  const { root, parts } = attrDisc(68, [levelText]);
  return attach(root, GuildBossBuffAttrItem, { ...parts, levelText, clickBtn: clickable(root) }).node;
}

/**
 * A panel of two rows, captions over content. The content row is fixed at 88, the height of the
 * buff scroll view, so the panel does not shrink when there is little to show.
 */
const well = (head: readonly Child[], content: readonly Child[]): Node =>
  column({ bg: 'well', pad: [8, 16], gap: gap.xs, align: 'stretch' }, [row({ gap: gap.m }, head), row({ h: 88, gap: gap.m }, content)]);
const caption = (text: string) => label(text, { look: 'rim', size: 22, colour: 'gold' });

function buffs() {
  // heroBuffItemPrefab holds the function itself, not a finished icon, so an icon comes into being
  // only when the function is called. The scroll view therefore starts empty.
  const parts = {
    heroBuffScrollView: scroll({ horizontal: true, w: 480, h: 88, gap: gap.m }, []),
    heroBuffItemPrefab: buffIcon,
    noHeroBuffNode: label('还没有加成，添加后全体英雄都会变强', { colour: 'dim', size: 22, pin: { left: 0 } }).node,
    buffTipText: label('', { colour: 'dim', size: 'small' }),
    addBuffBtn: button('other', '加成', { small: true, icon: 'plus' }),
  };
  const { heroBuffScrollView, noHeroBuffNode, buffTipText, addBuffBtn } = parts;
  return { root: well([caption('英雄加成'), buffTipText], [heroBuffScrollView, noHeroBuffNode, space(), addBuffBtn]), parts };
}

/**
 * Makes the start controls in two versions that share one place: the button with its cost, and a
 * lock with a text. The lock starts hidden.
 */
function fight() {
  const fightBtnText = label('', { look: 'button', size: 30 });
  const fightCost = costLine({ size: 36, h: 28 });
  const fightNode = row({ w: 280, h: 96, bg: buttonFace('main'), pad: [0, 0, 8, 0], gap: gap.m, justify: 'center' }, [
    sprite('icon/crossed-swords/silver', 48),
    fightBtnText,
  ]);
  const lockText = label('', { look: 'rim', size: 22, w: 290, wrap: true, align: 'center' });
  const lockNode = row({ h: 88, bg: 'well', pad: [0, 14], gap: gap.s, hidden: true }, [sprite('lock', 40), lockText]);
  // Button and cost stand in one row, so that they can be shown or hidden together.
  const priced = row({ gap: gap.m }, [fightNode, fightCost]);
  // The key fightNode holds the row priced, not the local fightNode, which is the button face
  // alone. Switching the part off therefore takes the cost away too. The button face and the cost
  // line are separate click targets.
  const parts = {
    fightBtnText,
    fightCost,
    fightNode: priced,
    fightBtn: clickable(fightNode),
    costBtn: clickable(fightCost),
    lockText,
    lockNode,
  };
  // grow lets the controls take the width left beside the team button and the hero count; the
  // height of 100 holds whichever version is showing.
  return { root: stack({ grow: 1, h: 100 }, [priced, lockNode]), parts };
}

export default () => {
  const bossName = label('', { look: 'gold', size: 40 });
  const difficultyText = label('', { look: 'rim', size: 22 });
  const health = bar(520, { h: 34, colour: 'bad' });
  const cdTimerView = countdown();
  const guildRankText = label('', { look: 'rim', size: 22, colour: 'lime' });
  const selfRankText = label('', { look: 'rim', size: 22, colour: 'lime' });
  const rank = (name: string, value: Child) => column({}, [label(name, { look: 'rim', size: 20, colour: 'sky' }), value]);
  const rankBtn = menuIcon('icon/laurels-trophy/gold', '排行').button;
  const rewardBtn = menuIcon('icon/present/gold', '奖励').button;
  // An anchor of 1 by 1, placed 84 above the lower edge of the stage. It has no picture of its own
  // and is handed to bossPortrait below.
  const boss = free({ w: 1, h: 1, pin: { bottom: 84 } });
  // The anchor is the first child, so the timer, the ranks and the health bar are drawn over the
  // boss. The other groups are pinned to the edges and leave the middle free.
  const stage = stack({ grow: 1 }, [
    boss,
    row({ pin: { top: 0 }, h: 38, bg: 'pill', pad: [0, 18, 0, 12] }, [cdTimerView]),
    column({ pin: { left: 4, top: 0 }, gap: gap.m, align: 'start' }, [
      helpButton(HelpID.GUILD_BOSS),
      column({ w: 124, bg: 'glass', pad: 10, gap: gap.s }, [rank('公会排名', guildRankText), rank('个人排名', selfRankText)]),
    ]),
    column({ pin: { right: 4, top: 0 }, gap: 26 }, [rankBtn, rewardBtn]),
    column({ pin: { bottom: 4 } }, [bossName, stack({}, [health, difficultyText])]),
  ]);

  // Both results are kept whole, because the panel takes them as children by their root while the
  // view call needs their parts.
  const held = buffs();
  const start = fight();
  const rewards = rewardStrip({ size: 76, gap: 10, scrollAbove: 7 });
  const heroCountText = label('', { look: 'count', size: 24 });
  const selectTeamBtn = menuIcon('icon/three-friends/blue', '阵容', { w: 80 }).button;
  const bottomPanel = column({ bg: 'popup', pad: [20, 22, 22, 22], gap: 10, align: 'stretch' }, [
    held,
    well([caption('挑战奖励')], [rewards]),
    row({ gap: gap.s, pad: [0, 0, 0, 10] }, [selectTeamBtn, heroCountText, start]),
  ]);
  const frame = fullScreen('公会首领', { theme: 'guildBoss', topBar: true, double: true, gap: gap.s }, halves(stage, bottomPanel));
  // The spread parts share one object with the keys written out here, and a later key replaces an
  // earlier one of the same name. Names in buffs() and fight() must therefore stay distinct from
  // those of the page.
  return view(frame, GuildBossPlayMainView, {
    bossName,
    difficultyText,
    hpBar: health.bar,
    cdTimerView,
    guildRankText,
    selfRankText,
    rankBtn,
    rewardBtn,
    rewards,
    ...held.parts,
    ...start.parts,
    heroCountText,
    selectTeamBtn,
    portrait: bossPortrait(boss, frame.root),
  });
};
