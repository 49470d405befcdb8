/*
 * Builds the tutorial's layer: a dialogue with its speaker, darkness with a hole and a finger,
 * eight direction arrows and two panels of tips. The pictures of the darkness are drawn in code
 * and registered when the module loads, so that `mask` can ask for them by path. Each helper
 * returns a finished piece. The default export stacks the pieces and hands them to `NoviceView`.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { tapStray } from '#engine/input/touch';
import type { Node } from '#engine/node';
import { type Drawing, registerPictures } from '#engine/picture';
import { Button } from '#engine/widgets/button';
import { clickable } from '#kit/buttons';
import { attach, type Box, edges, free, node, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { at } from '#resources/Common/shows/show';
import { controlPicture } from '#resources/Main/Operation/pictures';
import { DiaglogView, speakerPlace } from '#tasks/tutorial/DiaglogView';
import { MaskAreaView } from '#tasks/tutorial/MaskAreaView';
import { NoviceView } from '#tasks/tutorial/NoviceView';
import { finger } from '../finger';
import { guide } from '../guide';
import { attackCard, moveCard, tipsPanel } from '../tips';

const DARK_OPACITY = 178;

/** Darkness with a rounded hole, or the hole's golden rim. */
const hole = (isRim: boolean): Drawing => ({
  width: 64,
  height: 64,
  inset: [28, 28, 28, 28],
  // The corners end at 4 + 22 = 26, within the inset of 28, so stretching the picture leaves their
  // roundness alone. For the darkness, the even-odd rule fills only between the outer rectangle
  // and the rounded one, which stays open as the hole.
  draw(c, width, height) {
    c.beginPath();
    c.roundRect(4, 4, width - 8, height - 8, 22);
    if (isRim) {
      c.strokeStyle = '#ffd76a';
      c.lineWidth = 4;
      c.stroke();
    } else {
      c.rect(-8, -8, width + 16, height + 16);
      c.fill('evenodd');
    }
  },
});
/** Plain darkness. It is painted beyond its box, since half covered pixels along the edge would show as a bright line. */
const black: Drawing = {
  width: 16,
  height: 16,
  inset: [4, 4, 4, 4],
  draw: (c, width, height) => c.fillRect(-8, -8, width + 16, height + 16),
};
// Any name other than `black` and `rim` gives the darkness with a hole, which is how `dark` gets
// its picture.
registerPictures('System/Novice/Hole', name => (name === 'black' ? black : hole(name === 'rim')));

/** Moves its child "arrow" to and fro. */
function nudging(arrow: Node, axis: 'x' | 'y', by: number): Node {
  // The track finds its target by this name. The node must already be at its resting place, since
  // the movement starts from the position read here: 200 with a step of 40 goes to 240 in 0.35
  // seconds and is back at 0.7.
  arrow.name = 'arrow';
  const from = arrow[axis];
  const tracks = [track('arrow', axis, [0, from], [0.35, from + by, 'sineInOut'], [0.7, from, 'sineInOut'])];
  const defaultClip = new Clip({ name: 'nudge', wrapMode: WrapMode.Loop, tracks });
  return attach(free({ w: 0, h: 0 }, [arrow]), ClipAnimation, { clips: [defaultClip], defaultClip, playOnLoad: true }).node;
}

function dialogue(): DiaglogView {
  const { x, y, nameY } = speakerPlace;
  const heroSprite = sprite(null, 176);
  const heroNode = stack({ w: 196, h: 196, bg: 'quality3' }, [heroSprite]);
  // Two figures stand on the same spot, one for idling and one for talking, and the portrait
  // `heroNode` is there as well. The view gets all three.
  const heroSpine_idle = guide();
  const heroSpine_talk = guide();
  const bgNode = free({ w: 0, h: 0 }, [
    at(0, -112, sprite('popup', 692, 212)),
    at(0, -112, sprite('paper', 660, 180)),
    at(x, nameY - 6, sprite('ribbon', 230, 62)),
  ]);
  const nameLabel = label('', { look: 'title', size: 28 });
  const contentRichText = rich('', { w: 590, wrap: true, size: 28, lineHeight: 42 });
  // The panel comes after the figures and covers their lower part. Name, text and arrow follow, so
  // they lie on the panel.
  const root = free({ w: 720, h: 460, pin: { bottom: 20 }, hidden: true }, [
    at(x, y, heroNode),
    at(x, y + 14, heroSpine_idle),
    at(x, y + 14, heroSpine_talk),
    bgNode,
    at(x, nameY, nameLabel),
    at(0, -112, contentRichText),
    at(296, -174, nudging(sprite('arrowDown', 30).node, 'y', -8)),
  ]);
  return attach(root, DiaglogView, { heroSprite, heroNode, heroSpine_idle, heroSpine_talk, bgNode, nameLabel, contentRichText });
}

function mask(): MaskAreaView {
  // The box is spread last, so a `bg` in it replaces the plain black.
  const dark = (box: Box) => node({ bg: pictureAt('System/Novice/Hole/black'), opacity: DARK_OPACITY, ...box });
  // Four plain pieces for the area around the hole. The piece with the hole has the same opacity,
  // so no seam shows between them, while the rim keeps its full brightness.
  const darkness = [dark({}), dark({}), dark({}), dark({})];
  const holeNodes = [dark({ bg: pictureAt('System/Novice/Hole/dark') }), node({ bg: pictureAt('System/Novice/Hole/rim') })];
  const maskNode = free({ w: 0, h: 0, hidden: true }, [...darkness, ...holeNodes]);
  const maskButton = attach(node({ w: 0, h: 0, hidden: true }), Button, { transition: 'none' });
  const fingerSpineNode = finger({ hidden: true }).node;
  const parts = { maskNode, darkness, holeNodes, maskButton, fingerSpineNode };
  return attach(free({ pin: edges }, [maskNode, maskButton, fingerSpineNode]), MaskAreaView, parts);
}

/** An arrow that points away from the team. The first direction is the upper right, the others follow counter-clockwise. */
function arrow(direction: number): Node {
  const made = nudging(
    at(200, 0, free({}, [sprite('glow', 280, 280, { tint: 'gold' }), sprite(controlPicture('wayArrow'), 126, 108)])),
    'x',
    40,
  );
  // Turns the outer node, so the nudge along x always leads away from the middle. Direction 0
  // gives 45 degrees, 1 gives 90, straight up, and 7 gives 360, to the right.
  made.angle = (direction + 1) * 45;
  made.active = false;
  return made;
}

export default () => {
  const diaglogButton = clickable(
    node({ pin: edges, hidden: true }, [node({ h: 620, bg: 'fadeUp', pin: { left: 0, right: 0, bottom: 0 } })]),
    1,
  );
  // A short cooldown, in milliseconds, so that fast readers needn't wait.
  diaglogButton.cdTime = 150;
  // Ignores drags, since a player who is still steering hasn't read the text yet.
  diaglogButton.slack = tapStray;
  const diaglogView = dialogue();
  const maskAreaView = mask();
  // These two cards share the attack panel and are also handed to the view one by one. The
  // movement panel makes a card of its own, since a node can have only one parent.
  const walkTip = moveCard();
  const stopTip = attackCard();
  const move = tipsPanel([moveCard()]);
  const attack = tipsPanel([walkTip, stopTip]);
  const arrowList = Array.from({ length: 8 }, (_, direction) => arrow(direction));
  // The order decides what covers what: the arrows lie under the darkness, the dialogue above its
  // full-screen button, and the tips on top of everything.
  return attach(free({ pin: edges }, [...arrowList, maskAreaView, diaglogButton, diaglogView, move, attack]), NoviceView, {
    diaglogView,
    diaglogButton,
    maskAreaView,
    arrowList,
    moveTipsView: move.root,
    moveTipsButton: move.button,
    atkTipsView: attack.root,
    atkTipsButton: attack.button,
    walkTip,
    stopTip,
  });
};
