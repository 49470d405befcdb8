import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { buttonFace, clickable, costLine, redDot } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { figure } from '#kit/figure';
import { fullScreen, halves } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { attach, type Box, type Child, column, row, stack } from '#kit/node';
import { heroIcon } from '#kit/portraits';
import type { Look } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { EnemyAttrItem, EnemyAttrs } from '#modes/lobby/EnemyAttrs';
import { at } from '#resources/Common/shows/show';

/** Pieces for modes whose levels are started from a lobby. */

/** The parts of an `AttrBadge`. */
export function attrDisc(size: number, children: readonly Child[] = []) {
  const attrBg = sprite(null, size);
  const attrIcon = sprite(null, Math.round(size * 0.62));
  return { root: stack({ w: size, h: size }, [attrBg, attrIcon, ...children]), parts: { attrBg, attrIcon } };
}

const enemyAttr = (size: number) => (): Node => {
  const { root, parts } = attrDisc(size);
  return attach(root, EnemyAttrItem, { ...parts, clickBtn: clickable(root) }).node;
};

/**
 * The enemies' bonuses on a battle display, hidden if there are none. `pattern` is the tip's text, with placeholders for name and value.
 */
export function enemyAttrs(pattern: string, box: Box = {}): EnemyAttrs {
  const enemyAttrParent = row({ gap: gap.xs });
  const caption = label(languages.three_kingdoms_enemy_add, { look: 'rim', size: 20, colour: 'rose' });
  const root = row({ h: 56, bg: 'pill', pad: [0, 8, 0, 18], gap: gap.s, ...box }, [caption, enemyAttrParent]);
  return attach(root, EnemyAttrs, { enemyAttrParent, enemyAttrPrefab: enemyAttr(46), pattern });
}

const well = (caption: Child, content: readonly Child[], box: Box = { grow: 1 }): Node =>
  column({ bg: 'well', pad: [8, 10, 10, 10], gap: gap.s, ...box }, [caption, stack({ h: 76 }, content)]);

/** A hero or monster with its feet at a point, for a `free` node on a lobby's stage. */
export function standingFigure(resID: number, x: number, y: number, size: number, facesRight = false): Node {
  return at(x, y + size * 0.44, Object.assign(figure(resID, size), { facesRight }));
}

export interface LobbyLook {
  title: string;
  theme: Look;
  /** The text of an enemy attribute's tip, with placeholders for name and value. */
  enemyTip: string;
  /** The children between the title and the bottom panel. */
  stage: readonly Child[];
  /** The children on the bottom panel, between the power and the two groups of units. */
  bottomPanel?: readonly Child[];
  /** The children below the countdown, at the left. */
  left?: readonly Child[];
  /** The children below the countdown, at the right. */
  right?: readonly Child[];
  /** The texts over the two groups of units, and on the fight button. */
  captions?: { heroes: string; enemies: string; fight: string };
  /** The text beside the title of the rewards. */
  rewardNote?: string;
}

/** The frame and parts of a `ModeLobby`: `view({ root }, YourLobby, { ...parts, …your own })`. */
export function lobby({ title, theme, enemyTip, stage, bottomPanel = [], left = [], right = [], captions, rewardNote }: LobbyLook) {
  const timeView = countdown();
  const recommandPowerText = label('', { look: 'count', size: 30 });
  const power = row({ gap: gap.s, self: 'center' }, [
    sprite('icon/crossed-swords/gold', 30),
    label(languages.common_recommand_power, { look: 'rim', size: 22, colour: 'sky' }),
    recommandPowerText,
  ]);

  const recommandHeroParent = row({ gap: gap.s });
  const enemyAttrParent = row({ gap: gap.s });
  const enemyEmptyAttrParent = label(languages.common_tip_empty_add, { colour: 'dim', size: 22, hidden: true }).node;
  const enemyWell = well(
    label(captions?.enemies ?? languages.three_kingdoms_enemy_add, { look: 'rim', size: 22, colour: 'rose' }),
    [enemyAttrParent, enemyEmptyAttrParent],
    { w: 319 },
  );
  const enemies = attach(enemyWell, EnemyAttrs, {
    enemyAttrParent,
    enemyEmptyAttrParent,
    enemyAttrPrefab: enemyAttr(68),
    pattern: enemyTip,
  });
  const heroWell = well(
    label(captions?.heroes ?? languages.three_kingdoms_up_hero_name, { look: 'rim', size: 22, colour: 'lime' }),
    [recommandHeroParent],
    {
      w: 319,
    },
  );
  const rewardBtnText = label(languages.common_reward_name, { look: 'rim', size: 22 });
  const rewards = rewardStrip({ size: 76, gap: 10, scrollAbove: 7 });

  const fightBtnText = label(captions?.fight ?? languages.common_fight_tittle, { look: 'button', size: 30 });
  const fightCost = costLine({ size: 36, h: 28 });
  const fightRedDotItem = redDot();
  const fightNode = stack({ w: 280, h: 96, bg: buttonFace('main'), pad: [0, 0, 8, 0], hidden: true }, [
    row({ gap: gap.m }, [sprite('icon/crossed-swords/silver', 48), column({}, [fightBtnText, fightCost])]),
    fightRedDotItem,
  ]);
  const teamLockText = rich('', { look: 'rim', size: 22, w: 270, wrap: true, align: 'center' });
  const teamLockNode = row({ h: 88, bg: 'well', pad: [0, 14], gap: gap.s, hidden: true }, [sprite('lock', 40), teamLockText]);
  const lineUpBtn = menuIcon('icon/three-friends/blue', '阵容', { w: 80 }).button;
  const rankBtn = menuIcon('icon/laurels-trophy/gold', '排行', { w: 80 }).button;

  const above = stack({ grow: 1 }, [
    ...stage,
    row({ pin: { top: 0 }, h: 38, bg: 'pill', pad: [0, 18, 0, 12] }, [timeView]),
    column({ pin: { left: 4, top: 0 }, gap: 26 }, left),
    column({ pin: { right: 4, top: 0 }, gap: 26 }, right),
  ]);
  const below = column({ bg: 'popup', pad: [16, 22, 22, 22], gap: 10, align: 'stretch' }, [
    power,
    ...bottomPanel,
    row({ gap: 10 }, [heroWell, enemies]),
    well(row({ gap: gap.m }, [rewardBtnText, !!rewardNote && label(rewardNote, { colour: 'dim', size: 20 })]), [rewards], {}),
    row({ gap: 30, justify: 'center' }, [lineUpBtn, stack({ w: 350, h: 100 }, [fightNode, teamLockNode]), rankBtn]),
  ]);
  const { root, closeBtn } = fullScreen(title, { theme, topBar: true, double: true, gap: gap.s }, halves(above, below));
  const parts = {
    timeView,
    recommandPowerText,
    recommandHeroParent,
    heroIconPrefab: () => heroIcon({ w: 72 }).node,
    enemyAttrs: enemies,
    rewardBtnText,
    rewards,
    fightNode,
    fightBtn: clickable(fightNode),
    fightBtnText,
    fightCost,
    teamLockNode,
    teamLockText,
    lineUpBtn,
    rankBtn,
    closeBtn,
  };
  return { root, parts, fightRedDotItem };
}
