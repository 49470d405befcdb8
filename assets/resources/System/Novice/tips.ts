/*
 * Builds the illustrated cards that explain moving and attacking, and the window that holds them.
 * Each card sets a small moving scene beside a title and a text: the movement scene runs on
 * animation tracks, the attack scene uses real unit figures. The window is returned hidden,
 * together with its button, so the caller has to show it and react to the tap.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { heroes, monsters } from '#content/world';
import { track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { buttonParts } from '#kit/buttons';
import { figure } from '#kit/figure';
import { popup } from '#kit/frames';
import { type Child, column, edges, free, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at, playerOn } from '#resources/Common/shows/show';
import { controlPicture } from '#resources/Main/Operation/pictures';
import { glovedHand } from './finger';

/** The pictures that teach the two controls. */

function card(title: string, text: string, scene: Child & object): Node {
  // The height leaves 220 − 2 × 14 = 192 inside the padding, exactly the height of the scene's
  // ground.
  return row({ h: 220, bg: 'paper', pad: 14, gap: gap.l }, [
    // The ground has the colour of grass, since the stick's rim can't be seen on a paler one.
    stack({ w: 300, h: 192, bg: 'cardOwn', tint: 'lime' }, [scene]),
    column({ grow: 1, gap: gap.m, align: 'start' }, [
      label(title, { look: 'bold', size: 32, colour: 'power' }),
      label(text, { w: 270, wrap: true, lineHeight: 34 }),
    ]),
  ]);
}

/**
 * Starts the animation on the new player and returns that same player, so it can be used directly
 * as a card's scene.
 */
const looping = (root: Node, tracks: ReturnType<typeof track>[]) =>
  Object.assign(playerOn(root, { idle: { tracks } }), { animation: 'idle' });

export function moveCard(): Node {
  // The glove is a child of the knob, so the one track on "knob" moves both together.
  const knob = free({ name: 'knob' }, [sprite(controlPicture('stickKnob'), 67), glovedHand()]);
  const scene = free({ w: 0, h: 0 }, [sprite(controlPicture('stickBase'), 160), knob]);
  // The drag goes right, holds 0.4 seconds, goes left, holds again and ends in the centre where it
  // began, so it repeats without a jump.
  const swing = track('knob', 'x', [0, 0], [0.5, 52, 'sineInOut'], [0.9, 52], [1.7, -52, 'sineInOut'], [2.1, -52], [2.6, 0, 'sineInOut']);
  return card('拖动前进', '按住屏幕任意位置，朝想去的方向拖动。', looping(scene, [swing]));
}

export function attackCard(): Node {
  const knight = figure(heroes.knight.id, 140);
  const slime = figure(monsters.islandSlime.resId, 140);
  knight.facesRight = true;
  // The knight's attack is scheduled at an interval of 1.2 seconds; the slime only stands as its
  // target.
  knight.schedule(() => knight.play(UnitAnimateName.Attack), 1.2);
  return card('松手攻击', '松开手指，英雄就会自动攻击、采集身边的目标。', free({ w: 0, h: 0 }, [at(-56, -6, knight), at(66, -6, slime)]));
}

/** A window of cards over a darkened screen; hidden at first. */
export function tipsPanel(cards: readonly Node[]) {
  const ok = buttonParts('main', '知道了', { self: 'center', w: 240 });
  const frame = popup('冒险指南', {}, [...cards, ok]);
  // With the close button off, the confirm button is the one way out that this window offers.
  frame.closeBtn.node.active = false;
  return {
    root: stack({ pin: edges, hidden: true }, [node({ pin: edges, bg: 'plain', tint: 'black', opacity: 166 }), frame]),
    button: ok.button,
  };
}
