/*
 * Builds the list items of the ladder: podium places for the first three ranks and plain cards for
 * those below. Both kinds take their contents from `playerParts` and are driven by the same
 * component, `PeakArenaMainItem`. The podium is made of ordinary list items whose bodies hang out
 * of their own bounds, so the sizes of the three depend on each other.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { attach, column, free, node, type Picture, row, stack } from '#kit/node';
import { titleBadge } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { PeakArenaMainItem } from '#modes/arena/peak/PeakArenaMainItem';
import { at } from '#resources/Common/shows/show';
import { POWER_SIGN, podiumGrounds, signed } from './pieces';

/** The parts that all ranks share: the hero with the state of the fight, the player's details, and the action. */
function playerParts(height: number, align: 'center' | 'left') {
  const face = (bg: Picture, text: string) => stack({ w: 150, h: 50, bg, pad: [0, 0, 5, 0] }, [label(text, { look: 'button', size: 22 })]);
  const normalFace = face('smallGold', languages.common_fight_tittle);
  const revengeFace = face('smallRed', languages.peak_arena_revenge_name);
  const beFightedTimer = countdown();
  // The whole object is spread into `PeakArenaMainItem` by both kinds of item, so its keys are the
  // component's field names. Some parts are also nested in others: the two faces sit inside
  // `fightBtn`, and `beFightedTimer` inside `beFightedContent`.
  const parts = {
    normalFace,
    revengeFace,
    beFightedTimer,
    heroAnimation: figure(0, height),
    title: titleBadge({ w: 100, h: 36, pin: { bottom: -14 } }),
    userName: label('', { look: 'bold', w: 190, align }),
    serverName: label('', { size: 20, colour: 'soft' }),
    powerText: label('', { look: 'bold', size: 22, colour: 'power' }),
    fightBtn: clickable(stack({}, [normalFace, revengeFace])),
    selfMark: stack({ w: 150, h: 38, bg: 'tagGreen' }, [label(languages.peak_arena_self_rank, { look: 'rim', size: 22 })]),
    beFightedContent: column({ bg: 'glass', pad: [6, 8], pin: {} }, [
      signed('icon/crossed-swords/red', label(languages.common_fighting, { look: 'rim', size: 22, colour: 'rose' })),
      beFightedTimer,
    ]),
    protectionTimer: countdown('', { bg: 'glass', pin: {} }),
    rankUpSlot: free({ pin: {} }),
    rankDownSlot: free({ pin: {} }),
  };
  const { heroAnimation, title, beFightedContent, protectionTimer, rankUpSlot, rankDownSlot } = parts;
  // The order is the drawing order. The slot for the light of a risen rank comes first, behind the
  // hero, and the slot for the sparks comes last, in front of everything.
  const hero = stack({}, [rankDownSlot, heroAnimation, title, beFightedContent, protectionTimer, rankUpSlot]);
  const facts = row({ gap: gap.s }, [parts.serverName, signed(POWER_SIGN, parts.powerText, 24)]);
  // The button and the mark for the player's own rank occupy the same place, so one has to be
  // hidden when the other shows.
  return { parts, hero, facts, action: stack({}, [parts.fightBtn, parts.selfMark]) };
}

/**
 * Layout of the first three list items, which together form the podium. Each hangs from its own item, `x` pixels from the middle. `room` is
 * the item's height; the third item makes room for all three.
 */
const podiumPlaces = [
  { x: 0, room: 60, height: 170 },
  { x: -232, room: 30, height: 150 },
  { x: 232, room: 360, height: 150 },
];

/**
 * Returns a maker rather than a node, so that a list can call it when it needs the item. Ranks
 * count from 1, hence the `rank - 1` in the lookups.
 */
export const podiumItem = (rank: 1 | 2 | 3) => (): Node => {
  const { x, room, height } = podiumPlaces[rank - 1];
  const { parts, hero, facts, action } = playerParts(height, 'center');
  const step = (lines: Node[]) =>
    column({ w: 224, h: 164, bg: podiumGrounds[rank - 1], pad: [26, 0, 10, 0], gap: 2, justify: 'center' }, [
      ...lines,
      sprite(`medal${rank}`, 46, 54, { pin: { left: -4, top: -20 } }),
    ]);
  // The step is listed first so that the hero is drawn over it, and `reverse` still puts it at the
  // bottom. The gap of -10 lets the hero overlap the step by 10 pixels.
  const availableContent = column({ gap: -10, reverse: true }, [step([parts.userName.node, facts, action]), hero]);
  // Takes the same step and the same height for the figure as the filled place, so a place without
  // a player keeps its position on the podium.
  const emptyContent = column({ gap: -10, reverse: true }, [
    step([label(languages.peak_arena_empty_tip, { look: 'bold', colour: 'soft', size: 'big' }).node]),
    stack({ h: height }, [sprite('icon/crown/gray', 110)]),
  ]);
  // Only the first place has rays. For the others this is `false`, which the stack accepts as no
  // child.
  const shine = rank === 1 && sprite('rays', 300, 300, { pin: { top: -50 }, opacity: 170 });
  // The anchor is the top edge, set 24 pixels below the top of the item: a `room` of 60 gives y =
  // 6, 30 gives -9 and 360 gives 156. As the items follow each other, and not counting any gap in
  // the list, the second body starts 60 pixels below the first and the third 90 below it. Changing
  // one `room` therefore moves the places after it.
  const body = at(x, room / 2 - 24, stack({}, [shine, availableContent, emptyContent]), [0.5, 1]);
  return attach(free({ w: 690, h: room }, [body]), PeakArenaMainItem, { ...parts, body, availableContent, emptyContent }).node;
};

/** The list item of a rank below the podium. `shield` is the picture behind the rank's number. */
export const rungItem = (shield: Picture) => (): Node => {
  const { parts, hero, facts, action } = playerParts(128, 'left');
  const rankNum = label('', { look: 'count', size: 28, w: 54 });
  const availableContent = row({ w: 404, h: 160, bg: 'card', pad: [0, 10, 0, 34], gap: gap.l }, [
    stack({ w: 130 }, [hero]),
    column({ gap: gap.xs, align: 'start' }, [parts.userName, facts, action]),
    stack({ w: 62, h: 62, bg: shield, pin: { left: -4, top: -10 } }, [rankNum]),
  ]);
  // A rung has no layout for an empty rank, so the component gets no `emptyContent` from here.
  const body = stack({}, [availableContent]);
  // The gold bar is as high as the item, 178, while the card is 160, so the bar shows above and
  // below the card like the pole of a ladder. It comes first to stay behind the card.
  const root = free({ w: 690, h: 178 }, [node({ w: 14, h: 178, bg: 'plain', tint: 'gold', opacity: 90 }), body]);
  return attach(root, PeakArenaMainItem, { ...parts, body, availableContent, rankNum }).node;
};
