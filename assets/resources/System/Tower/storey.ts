/*
 * Builds one storey of the tower as a list cell: wall, fighters, torches, lock, reward box, names,
 * powers and the stamp for a passed floor. All of them are present in every cell, and the view
 * shows those that fit the floor's state. The small builders above storeyCell each return a piece
 * with its own clips. Those clips find their targets by node name, so a name in a track must match
 * the one given to the sprite.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { type Track, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { figure } from '#kit/figure';
import { rewardStrip } from '#kit/items';
import { attach, column, free, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { lockPrefixes } from '#modes/towers/data/TrialTowerConst';
import { TowerMainItemView } from '#modes/towers/hub/TowerMainItemView';
import { unlockShow } from '#resources/Common/shows/openings';
import { at, hold, shake } from '#resources/Common/shows/show';

/**
 * Also used by TrialTowerFastEffect to stack its storeys, so a change here alters the length of
 * that rush too.
 */
export const storeySize = { w: 640, h: 430 } as const;

const loop = (name: string, ...tracks: Track[]): Clip => new Clip({ name, tracks, wrapMode: WrapMode.Loop });

/**
 * Both tracks end on the value they start with, 1 and 160, so the loop has no jump. All torches
 * share this one clip.
 */
const flicker = loop(
  'flicker',
  track('flame', 'scaleY', [0, 1], [0.25, 1.14, 'sineInOut'], [0.6, 1, 'sineInOut']),
  track('glow', 'opacity', [0, 160], [0.25, 255], [0.6, 160]),
);

function torch(x: number): Node {
  const root = free({}, [
    sprite('glow', 170, 170, { name: 'glow', tint: 'gold' }),
    at(0, -22, sprite('icon/fire/amber', 54, 54, { name: 'flame' }), [0.5, 0]),
    at(0, -40, sprite('icon/holy-grail/bronze', 46)),
  ]);
  attach(root, ClipAnimation, { clips: [flicker], defaultClip: flicker, playOnLoad: true });
  return at(x, 50, root);
}

/** The lock of a storey. Every tower has its own names for the same animations. */
const gate = () =>
  unlockShow({ scale: 0.8 }, ({ locked, unlock }) => ({
    ...Object.fromEntries(
      lockPrefixes.flatMap(prefix => [
        [`${prefix}_lock`, locked],
        [`${prefix}_Unlock`, unlock],
      ]),
    ),
    common_idle: { tracks: [hold('lock', 'opacity', 0), track('glow', 'opacity', [0, 30], [1.5, 110, 'sineInOut'], [3, 30, 'sineInOut'])] },
  }));

function rewardBox(): ClipAnimation {
  const root = free({ hidden: true }, () => [
    sprite('rays', 300, 300, { name: 'rays' }),
    sprite(pictureAt('System/ChestIcon/3'), 170, 170, { name: 'chest' }),
  ]);
  // The locked clip leaves the rays at opacity 0 and the chest at 130. The idle clip therefore
  // sets both back to 255 at its start; without that, a box that was locked before would stay dim
  // in a reused cell.
  const clips = [
    loop(
      'rewardBox_idle',
      track('rays', 'opacity', [0, 255]),
      track('rays', 'angle', [0, 0], [2, 60]),
      track('chest', 'opacity', [0, 255]),
      shake('chest', 0, 0.5, 8),
    ),
    new Clip({
      name: 'rewardBox_lock',
      tracks: [track('rays', 'opacity', [0, 0]), track('chest', 'angle', [0, 0]), track('chest', 'opacity', [0, 130], [0.1, 130])],
    }),
  ];
  return attach(at(0, -52, root), ClipAnimation, { clips });
}

function stamp(text: Label): ClipAnimation {
  const root = row({ bg: 'band', h: 68, pad: [0, 90], gap: gap.m }, [sprite('check', 46), text]);
  // The empty name means the stamp itself. It drops from 2.6 times its size to 1 in 0.22 seconds
  // and is fully opaque after 0.15, before it lands.
  const clip = new Clip({
    name: 'passedNode_appear',
    tracks: [track('', 'scale', [0, 2.6], [0.22, 1, 'cubicIn']), track('', 'opacity', [0, 0], [0.15, 255])],
  });
  return attach(at(0, 20, root), ClipAnimation, { clips: [clip] });
}

export function storeyCell(): TowerMainItemView {
  const storey = sprite(null, storeySize.w, storeySize.h);
  // Placed one storey height lower than the cell, so it shows beneath this storey, where the next
  // cell down would be.
  const foundation = sprite(null, storeySize.w, storeySize.h);
  const tittleTowerName = label('', { look: 'rim', size: 22, colour: 'sky' });
  const tittleName = label('', { look: 'gold', size: 32 });
  const namesNode = row({ bg: 'band', h: 52, pad: [0, 70], gap: gap.m }, [tittleTowerName, tittleName]);
  const recommandPower = label('', { look: 'count', size: 24 });
  const selfPower = label('', { look: 'count', size: 24 });
  const power = (text: string, value: Label): Node =>
    column({ w: 130, bg: 'night', pad: [6, 0] }, [label(text, { size: 20, colour: 'gold' }), value]);
  // The two boxes of 130 stand at the ends of 620, which leaves 360 between them. The rewards are
  // placed at the same height and have room for 350, so they fit into that gap.
  const powerNode = row({ w: 620, justify: 'between' }, [power('推荐战力', recommandPower), power('我的战力', selfPower)]);
  const rewards = rewardStrip({ size: 66, gap: 10, room: 350 });
  const figures = [132, 168, 132].map(size => figure(0, size));
  // Puts the figures at x -150, 0 and 150 with their feet on one line at -130. They are anchored
  // in the middle, so each is raised by half its height: one 100 high has its middle at -80.
  // Without this the larger figure would stand lower than the others.
  for (const [slot, { node }] of figures.entries()) at((slot - 1) * 150, -130, node, [0.5, 0.5]).y += node.height / 2;
  const passedText = label('', { look: 'rim', size: 32, colour: 'lime' });
  const notPassedBg = sprite('plain', 580, 318, { tint: 'night' }).node;
  const effect = gate();
  const rewardBoxAni = rewardBox();
  const passedNode = stamp(passedText);
  const fireNode = free({ hidden: true }, () => [torch(-190), torch(190)]);
  // The view gets this wrapper as notPassedBg, so the dark plate inside keeps its offset and its
  // opacity of 130 whatever is set on the wrapper.
  const shade = free({}, [at(0, 56, notPassedBg)]);
  notPassedBg.opacity = 130;
  // The cell is exactly one storey high, and the list has no gap, so the walls join up.
  const root = stack({ h: storeySize.h }, [
    free(storeySize, [
      at(0, -storeySize.h, foundation),
      storey,
      shade,
      fireNode,
      effect,
      ...figures,
      rewardBoxAni,
      at(0, 180, namesNode),
      at(0, -176, powerNode),
      at(0, -176, rewards),
      passedNode,
    ]),
  ]);
  return attach(root, TowerMainItemView, {
    storey,
    foundation,
    namesNode,
    tittleTowerName,
    tittleName,
    powerNode,
    recommandPower,
    selfPower,
    rewards,
    figures,
    rewardBoxAni,
    passedNode,
    passedText,
    notPassedBg: shade,
    fireNode,
    effect,
  });
}
