import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { ComponentType } from '#engine/component';
import type { Node } from '#engine/node';
import { StarMark } from '#heroes/team/detail/talentRows';
import type { TeamLevelBreakAttrItem } from '#heroes/team/teamLevel/TeamLevelBreakAttrItem';
import { HeroPager } from '#heroes/team/widgets/HeroPager';
import { attributeGain } from '#kit/attributes';
import { iconButton } from '#kit/buttons';
import { attach, type Box, type Child, column, edges, free, node, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import type { Colour } from '#kit/theme';
import { closeLine, darkBackdrop, triumphDrop, triumphHeight } from '#kit/triumphs';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { aura, auraTurnTracks, blast, blastTracks, playerOn } from '#resources/Common/shows/show';
import { largeWindow } from '#resources/Common/view';

/** Shared parts of the windows about heroes and the team. */

/** Light that breaks out once, by the animation "appear". Its event "flash" marks the brightest moment. It is hidden at first. */
export function sparkle(across: number, box: Box = {}): SkeletonPlayer {
  const appear = { tracks: blastTracks(0.06, across), events: [{ name: 'flash', time: 0.1 }] };
  return playerOn(
    free({ w: 1, h: 1, hidden: true, ...box }, () => blast(across, 'gold')),
    { appear },
  );
}

/** Rays that turn for ever. */
export function halo(across: number, tint: Colour, box: Box = {}): SkeletonPlayer {
  const player = playerOn(
    free({ w: 1, h: 1, ...box }, () => aura(across, tint)),
    { idle: { tracks: auraTurnTracks } },
  );
  player.animation = 'idle';
  return player;
}

/** A speech bubble with clips to come in and to draw the eye. It hangs by its middle. */
export function bubble(text: string, box: Box = {}): ClipAnimation {
  const face = stack({ name: 'face', bg: 'tipCard', pad: [10, 16] }, [
    label(text, { look: 'rim', size: 20, colour: 'gold' }),
    sprite('tipArrow', 24, 14, { pin: { bottom: -11 }, scale: -1 }),
  ]);
  const root = stack({ hidden: true, ...box }, [face]);
  appearClip(root, 'Tips_appear', [face]);
  return pulse(root, 'Tips_idle', face, 1.05);
}

/** Arrows at both edges of their parent. */
export function heroPager(box: Box = {}): HeroPager {
  const leftBtn = iconButton('arrowLeft', { w: 64, disc: 'blue' });
  const rightBtn = iconButton('arrowRight', { w: 64, disc: 'blue' });
  leftBtn.isCD = rightBtn.isCD = false;
  return attach(row({ h: 64, pin: { left: 0, right: 0 }, ...box }, [leftBtn, space(), rightBtn]), HeroPager, { leftBtn, rightBtn });
}

export function starMark(): StarMark {
  const sign = sprite(null, 30);
  const countTxt = label('', { look: 'count', size: 22 });
  return attach(row({ w: 66, gap: 2 }, [sign, countTxt]), StarMark, { icon: sign, countTxt });
}

/**
 * A celebration, which has no frame and closes by a tap anywhere. The crest's height is fixed, since the change of power shows below the
 * crest. Only a celebration that shows the power itself may set another height `h`.
 */
export const celebration = ([crest, ...children]: readonly Child[], { h = triumphHeight, drop = triumphDrop } = {}): Node =>
  largeWindow(
    stack({ h }, [
      column({ w: 660, h: 912, gap: 14, pin: { y: -drop } }, [darkBackdrop(), crest, node({ h: 32 }), ...children, closeLine()]),
    ]),
  );

/** The crest of a celebration, with `hero` above the ribbon. Its entrance plays by itself. */
export function successCrest(title: string, hero: Child & object): SkeletonPlayer {
  const crest = resultShow({ win: title, hero });
  crest.setAnimation(0, 'win_appaer');
  crest.addAnimation(0, 'win_idle', true);
  return crest;
}

/** The old and the new value of an attribute, on dark ground. */
export function gainLine(): Node {
  const line = attributeGain();
  line.bg.opacity = 24;
  return line.node;
}

export function breakLine(Type: ComponentType<TeamLevelBreakAttrItem>, size = 24): Node {
  const bg = node({ bg: 'plain', opacity: 16, pin: edges });
  const otherBg = node({ bg: 'plain', tint: 'gold', opacity: 34, pin: edges });
  const nameTxt = label('', { colour: 'sky', size: size - 2 });
  const currentTxt = label('', { look: 'rim', size, w: 120 });
  const afterTxt = label('', { look: 'rim', size, colour: 'lime', w: 120 });
  const arrow = sprite('arrowRight', 22).node;
  const root = row({ h: size * 1.75, pad: [0, 18], gap: 10 }, [bg, otherBg, nameTxt, space(), currentTxt, arrow, afterTxt]);
  return attach(root, Type, { bg, otherBg, nameTxt, currentTxt, afterTxt, arrow }).node;
}
