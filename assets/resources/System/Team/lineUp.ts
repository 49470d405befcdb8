/*
 * Builds the pieces from which a line-up screen is put together: the board with its places, the
 * figures that stand on it, and the bench of cards below. The board takes a function that makes
 * figures, so a screen chooses between the plain figure and the one with a leader's crown. The
 * candidate card and the bench come back as a root with parts and no view attached, which leaves
 * the caller to attach its own.
 */
import type { Node } from '#engine/node';
import { DeployedDot } from '#heroes/team/lineUp/DeployedDot';
import { PositionBoard } from '#heroes/team/lineUp/PositionBoard';
import { BaseSelectHeroNodeView, SelectHeroNodeView } from '#heroes/team/lineUp/SelectHeroNodeView';
import { button, clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { bobbing, heroTile, tileSize } from '#kit/heroes';
import { grid } from '#kit/lists';
import { attach, type Child, column, free, node, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { appearClip } from '#resources/Common/shows/entrance';
import { at } from '#resources/Common/shows/show';
import { halo } from './pieces';

/** Shared parts of the line-ups: the world's and those of the modes. */

const FIGURE_SIZE = 150;

/**
 * One place on the board. The pictures and the lock text start empty, and the turning halo with
 * the bobbing plus sits under one node, so that DeployedDot can switch the whole hint at once.
 */
function deploySpot(x: number, y: number): DeployedDot {
  const dot = sprite(null, 132, 50);
  const statusIcon = sprite(null, 38);
  const lockText = label('', { look: 'rim', size: 20, colour: 'gold' });
  const freeEffect = free({ w: 1, h: 1 }, [halo(130, 'sky'), bobbing(sprite('plus', 38).node)]);
  const root = free({ w: 120, h: 90 }, [dot, at(0, 22, statusIcon), at(0, 58, lockText), at(0, 44, freeEffect)]);
  return attach(at(x, y, root), DeployedDot, { dot, statusIcon, lockText, freeEffect, clickBtn: clickable(root, 1) });
}

/**
 * The base of both figures. The root is only a point of 1 by 1 at the place, and the body is
 * raised by 150 * 0.47 = 70.5 from it. The entrance moves the body alone and plays on load, so the
 * root's own position stays free for the board.
 */
function standing() {
  const hero = figure(0, FIGURE_SIZE);
  const body = free({ name: 'body', w: 104, h: FIGURE_SIZE - 20 }, [hero]);
  const root = free({ w: 1, h: 1 }, [at(0, FIGURE_SIZE * 0.47, body)]);
  appearClip(root, 'appear', [body]).playOnLoad = true;
  return { root, parts: { hero, clickHero: clickable(body, 0.95) } };
}
export function plainFigure(): Node {
  const { root, parts } = standing();
  return attach(root, BaseSelectHeroNodeView, parts).node;
}
export function leadingFigure(): Node {
  const { root, parts } = standing();
  const leaderNode = stack({ name: 'crown', w: 48, h: 48, bg: 'discRed' }, [sprite('icon/crown/gold', 32)]);
  // The crown hangs on the root and not on the body, so the entrance leaves it still and its
  // button stays apart from the hero's.
  root.add(at(-42, 4, leaderNode));
  return attach(root, SelectHeroNodeView, { ...parts, leaderNode, clickLeader: clickable(leaderNode) }).node;
}

/** The places of a line-up: two rows that fill from the middle, the front one first. */
export function positionBoard(heroNodePrefab: () => Node): PositionBoard {
  const line = (y: number, xs: readonly number[]) => xs.map(x => deploySpot(x, y));
  // The order of the array is the order of filling: the middle of the front row, then its left and
  // right, then the two of the back row.
  const fiveDots = [...line(-200, [0, -220, 220]), ...line(-70, [-110, 110])];
  const tenDots = [...line(-204, [-14, 118, -146, 250, -278]), ...line(-56, [40, -92, 166, -224, 290])];
  // The children go in reversed, so the places of the front row come last among them. The copy
  // matters, since `reverse` works in place and the board also receives `fiveDots` and `tenDots`
  // in filling order.
  const [fivePosContainer, tenPosContainer] = [fiveDots, tenDots].map(dots => free({ w: 1, h: 1 }, [...dots].reverse()));
  const root = free({ h: 480 }, [fivePosContainer, tenPosContainer]);
  return attach(root, PositionBoard, { fivePosContainer, tenPosContainer, fiveDots, tenDots, heroNodePrefab });
}

/** A card of the list below the board; `mark` lies over it. */
export function candidate(mark: Child) {
  const hero = heroTile();
  const powerVal = label('', { look: 'count', size: 22, colour: 'gold' });
  const selectedNode = stack({ ...tileSize, pin: {} }, [
    node({ bg: 'veil', opacity: 130, pin: { left: 5, right: 5, top: 5, bottom: 5 } }),
    sprite('chosen', tileSize.w, tileSize.h),
    stack({ w: 46, h: 46, bg: 'discGreen', pin: { right: -2, top: -2 } }, [sprite('check', 32)]),
  ]);
  const power = row({ gap: 4, pin: { bottom: 10 } }, [sprite('icon/crossed-swords/gold', 22), powerVal]);
  // The power comes after the veil of the selected state, so it is not dimmed with the hero, and
  // `mark` comes last.
  const root = stack(tileSize, [hero, selectedNode, power, mark]);
  return { root, parts: { hero, powerVal, selectedNode, clickBtn: clickable(root, 0.96) } };
}

/** The count, the automatic line-up and the heroes to choose from. */
export function bench<T>(cell: () => Child & object) {
  const deployedNumTxt = label('', { look: 'rim', size: 26 });
  const autoLineBtn = button('main', '一键上阵', { w: 180, h: 60 });
  const heroListView = grid<T>(cell, { grow: 1, h: 200, gap: 8, cellGap: 2 });
  const head = row({ pad: [0, 8], gap: 8 }, [sprite('icon/three-friends/gold', 36), deployedNumTxt, space(), autoLineBtn]);
  const root = column({ grow: 1, bg: 'popup', pad: [18, 16, 16, 16], gap: 6, align: 'stretch' }, [head, heroListView]);
  return { root, parts: { deployedNumTxt, autoLineBtn, heroListView } };
}
