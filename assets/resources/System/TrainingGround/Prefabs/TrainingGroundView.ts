/*
 * Builds the training ground: a recycled list of levels, a hint that leads to something that can
 * be learned, and three totals at the foot. Each row made by level has three plain nodes in a lane
 * and one advanced node on a road of its own. Every node is handed the piece of road that belongs
 * to it, so its view can colour both together. Positions are measured from the middle of the row,
 * and the roads run on into the next row, so the sizes below depend on one another.
 */
import { NodeEvent } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { TrainingAttrCanLevelUpView } from '#heroes/training/TrainingAttrCanLevelUpView';
import type { TrainingItemData } from '#heroes/training/TrainingData';
import { TrainingGroundView } from '#heroes/training/TrainingGroundView';
import { TrainingAttrNodeView, TrainingItemView } from '#heroes/training/TrainingItemView';
import { clickable } from '#kit/buttons';
import { besidePicture, fullScreen } from '#kit/frames';
import { bobbing, heroPicture } from '#kit/heroes';
import { recycleList } from '#kit/lists';
import { attach, edges, free, node, type Picture, row, shield, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { footBar } from '#kit/tabs';
import { at } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { halo, sparkle } from '#resources/System/Team/pieces';
import { BubbleOpenCloseNode } from '#tasks/core/BubbleOpenCloseNode';

/**
 * The nodes stand 22 below the middle of a row; changing this height moves the roads with it, but
 * not that offset.
 */
const ROW_HEIGHT = 170;
const NODE_DISTANCE = 150;
const ROAD_WIDTH = 18;
/** The middle of the plain nodes' lane. */
const LANE_X = -44;
/** The middle of the advanced nodes' road. */
const GREAT_X = 256;

/**
 * Sizes follow `across`, so one builder serves both kinds: at 88 the sign is 53 wide, at 116 it is
 * 70.
 */
function trainingNode(across: number, ground: Picture, segment: Sprite): TrainingAttrNodeView {
  const sign = sprite(null, Math.round(across * 0.6));
  const numTxt = label('', { look: 'count', size: 21 });
  // Brings the number's lower edge to the node's lower edge, half of `across` below the middle,
  // for any line height.
  numTxt.node.y = (numTxt.lineHeight - across) / 2;
  const content = node({ w: across, h: across, bg: ground }, [sign, numTxt]);
  // A gold glow twice as wide as the node. It comes before the content, so it shows as a rim
  // around it.
  const lockMask = halo(across * 2, 'gold', { hidden: true }).node;
  const upgradeMark = node({ w: 1, h: 1, at: [across / 2 - 6.5, across / 2 - 12.5], hidden: true }, () => [
    bobbing(sprite('rise', 36).node, 4),
  ]);
  const face = node({ name: 'trainingNode', w: across, h: across }, [lockMask, content, upgradeMark]);
  const unlockSpine = sparkle(across * 3.4);
  // The sparkle stands beside the face and not in it, so it lies over the node without being part
  // of what is tapped.
  return attach(node({ w: across, h: across }, [face, unlockSpine]), TrainingAttrNodeView, {
    btn: clickable(face),
    content,
    icon: sign,
    numTxt,
    lockMask,
    upgradeMark,
    segment,
    unlockSpine,
  });
}

function level(): TrainingItemView {
  // Roads end on the row above or at its edge, so that no row paints over another's nodes.
  const roads = [
    sprite(null, NODE_DISTANCE, ROAD_WIDTH),
    sprite(null, NODE_DISTANCE, ROAD_WIDTH),
    sprite(null, ROAD_WIDTH, ROW_HEIGHT - 44),
  ];
  at(-NODE_DISTANCE / 2, -22, roads[0]);
  at(NODE_DISTANCE / 2, -22, roads[1]);
  // The upright road is 170 - 44 = 126 long and starts at the last node's middle, at -22. It ends
  // at 104, which is 19 above this row's edge and just where the lower edge of an 88-wide node in
  // the row above lies.
  at(NODE_DISTANCE, -22 + (ROW_HEIGHT - 44) / 2, roads[2]);
  // Road and node share an index: the first two roads lead to the next node on the right, the
  // third leads upwards.
  const attrNodes = roads.map(road => trainingNode(88, heroPicture('heroDetail/juexing_bgshu_1'), road));
  // Roads come before the nodes, so the nodes cover their ends.
  const lane = free({ w: 1, h: 1 }, [...roads, ...attrNodes.map((one, i) => at((i - 1) * NODE_DISTANCE, -22, one))]);
  // Eight higher than the row, so it reaches 4 past both edges and neighbouring pieces overlap
  // without a seam.
  const greatRoad = sprite(null, ROAD_WIDTH + 4, ROW_HEIGHT + 8);
  const funcNode = trainingNode(116, heroPicture('heroDetail/juexing_bgshu_3'), greatRoad);
  const parts = {
    levelLine: sprite(null, 62),
    levelTxt: label('', { look: 'count', size: 26 }),
    valueStrip: sprite(null, 40, 16, { pin: { bottom: -18 } }),
    bg: at(0, -ROW_HEIGHT / 2, node({ w: 692, h: ROW_HEIGHT, bg: 'plain', tint: 'gold', opacity: 34 }), [0.5, 0]),
    topLine: at(0, ROW_HEIGHT / 2 - 22, sprite('lineLight', 660, 6)),
    startMark: at(
      LANE_X - NODE_DISTANCE,
      42,
      stack({ bg: 'tagGreen', pad: [0, 12], hidden: true }, () => [label('起点', { look: 'rim', size: 20 })]),
    ),
    memberCountMark: at(
      GREAT_X,
      -62,
      stack({ bg: 'tagGold', pad: [1, 10], hidden: true }, () => [label(languages.training_member_count, { look: 'rim', size: 20 })]),
    ),
  };
  const root = free({ h: ROW_HEIGHT }, [
    parts.bg,
    parts.topLine,
    at(-296, -22, stack({ w: 62, h: 62 }, [parts.levelLine, parts.levelTxt, parts.valueStrip])),
    at(LANE_X, 0, lane),
    at(GREAT_X, 0, greatRoad),
    at(GREAT_X, -6, funcNode),
    parts.startMark,
    parts.memberCountMark,
  ]);
  // The row is built without a width of its own, and the background's 692 is just a start. It has
  // to follow whenever the row is resized.
  root.on(NodeEvent.SizeChanged, () => {
    parts.bg.width = root.width;
  });
  return attach(root, TrainingItemView, { ...parts, lane, attrNodes, funcNode, containerHeight: ROW_HEIGHT - 22 });
}

/**
 * The root makes the result usable as a child and as a target for attach; the value is the label
 * that the view writes to.
 */
function count(sign: Picture, name: string) {
  const value = label('', { look: 'count', size: 28, colour: 'gold' });
  return {
    root: row({ grow: 1, h: 54, bg: 'night', gap: 8, justify: 'center' }, [
      sprite(sign, 32),
      label(name, { look: 'rim', size: 20 }),
      value,
    ]),
    value,
  };
}

export default () => {
  const listView = recycleList<TrainingItemData>(level, { pin: { left: 2, right: 2, top: 4, bottom: 4 } });
  const upArrow = sprite('arrowUp', 26).node;
  const downArrow = sprite('arrowDown', 26).node;
  // Holds both arrows, and the view decides which one points the way to the row in question.
  const hint = row({ h: 52, bg: 'buttonRed', pad: [0, 16, 4, 16], gap: 4, hidden: true }, [
    upArrow,
    downArrow,
    label(languages.training_can_level_up, { look: 'button', size: 22 }),
  ]);
  // The list has equal margins at left and right, so GREAT_X means the same here as in a row, and
  // the hint stands over the advanced road. It comes after the list so that it lies on top.
  const tree = free({ grow: 1, bg: 'veil' }, [listView, at(GREAT_X, 0, hint)]);
  const canLevelUpView = attach(tree, TrainingAttrCanLevelUpView, { list: listView, hint: clickable(hint), upArrow, downArrow });
  const normal = count('icon/broadsword/gold', '基础');
  const advanced = count('icon/crown/gold', '进阶');
  const members = count('icon/three-friends/gold', '上阵');
  const frame = fullScreen('训练场', { theme: 'training', topBar: true, double: true, pad: [100, 14, 96, 14] }, [
    ...besidePicture(banner('training', { title: '百炼成钢', subtitle: '每学一项，全队都变强' }), tree, { isLong: true }),
    row({ gap: 8, pin: { ...footBar, bottom: 22 } }, [normal, advanced, members]),
  ]);
  attach(members, BubbleOpenCloseNode, { configKey: 'ShowTrainMemberCount' });
  // Added to the root after all else, so once shown it covers the whole page, the totals included.
  const blocker = frame.root.add(shield(node({ pin: edges, hidden: true })));
  return view(frame, TrainingGroundView, {
    listView,
    canLevelUpView,
    blocker,
    normalTxt: normal.value,
    advancedTxt: advanced.value,
    memberCountTxt: members.value,
  });
};
