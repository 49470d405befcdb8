/*
 * Builds the screen that presents both opponents before an arena fight. Each side is made by the
 * same function, which returns the laid-out row together with the parts to fill. The shared versus
 * show moves the rows, while a clip of its own darkens the background; both take their timing from
 * SHOWN_SECONDS, so they stay in step.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { attach, column, edges, node, row, shield, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { ArenaBattleStartView } from '#modes/arena/fight/ArenaBattleStartView';
import { versusShow } from '#resources/Common/shows/stages';
import { POWER_SIGN, SCORE_SIGN, signed } from '../pieces';

/** Seconds for which both sides are visible. */
const SHOWN_SECONDS = 1.9;

/**
 * The veil darkens within 0.2 seconds, holds until 1.9 and is gone at 2.2. The track finds its
 * node by the name "veil".
 */
const appear = new Clip({
  name: 'ArenaBattleStartView_appear',
  tracks: [track('veil', 'opacity', [0, 0], [0.2, 170], [SHOWN_SECONDS, 170], [SHOWN_SECONDS + 0.3, 0])],
});

/**
 * The two sides mirror each other: the own side starts with the portrait at the left, the other
 * ends with it at the right.
 */
function side(isOwn: boolean) {
  const number = () => label('', { look: 'count', size: 40, colour: 'gold' });
  const score = number();
  const fightNum = number();
  const parts = {
    score,
    fightNum,
    headIcon: headIcon({ w: 150 }),
    name: label('', { look: 'rim', size: 38 }),
    serverName: label('', { look: 'rim', colour: 'cream' }),
    scoreNode: signed(SCORE_SIGN, score, 44),
    fightNode: signed(POWER_SIGN, fightNum, 44),
  };
  const words = column({ gap: gap.xs, align: isOwn ? 'start' : 'end' }, [parts.name, parts.serverName, parts.scoreNode, parts.fightNode]);
  const pieces = isOwn ? [parts.headIcon, words] : [words, parts.headIcon];
  return { root: row({ w: 600, gap: gap.xl, justify: isOwn ? 'start' : 'end' }, pieces), parts };
}

export default () => {
  const mine = side(true);
  const other = side(false);
  const versus = versusShow(mine, other, {}, m => ({ appear: { ...m.appear, duration: SHOWN_SECONDS }, disappear: m.disappear }));
  // The veil comes first, so that it lies behind the opponents.
  const all = stack({ pin: edges, hidden: true }, [node({ name: 'veil', pin: edges, bg: 'plain', tint: 'night' }), versus]);
  const ani = attach(all, ClipAnimation, { clips: [appear] });
  return attach(shield(node({ pin: edges }, [all])), ArenaBattleStartView, { ani, versus, mine: mine.parts, other: other.parts });
};
