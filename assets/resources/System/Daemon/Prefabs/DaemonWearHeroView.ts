/*
 * Builds the screen for choosing the hero who will wear a daemon. Two groups, one for deployed
 * heroes and one for waiting heroes, share a scrolling area. Each group gives the view an empty
 * layout and a count label, and `listItem` is handed over as the factory for the tiles.
 */
import type { Node } from '#engine/node';
import { DaemonWearHeroListItem, DaemonWearHeroView } from '#heroes/growth/daemons/heroChoices';
import { clickable } from '#kit/buttons';
import { daemonFace } from '#kit/daemons';
import { fullScreen } from '#kit/frames';
import { heroLevelBar, heroTile, tileSize } from '#kit/heroes';
import { scroll } from '#kit/lists';
import { attach, column, row, stack, wrap } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { daemonScenery } from '../pieces';

/**
 * The level bar and the "not obtained" tag are pinned to the same bottom edge, so they would
 * overlap if both were shown. The root is 8 pixels taller than the tile, which lets them reach
 * below the hero's picture.
 */
function listItem(): Node {
  const heroItem = heroTile({ pin: { top: 0 } });
  const proNode = heroLevelBar(156, { pin: { bottom: 0 } });
  const ungetNode = stack({ bg: 'tagGrey', pad: [3, 22], pin: { bottom: 0 } }, [label('未获得', { look: 'rim', size: 20 })]);
  const daemonNode = daemonFace(60, { pin: { left: 2, top: 70 } });
  const root = stack({ w: tileSize.w, h: tileSize.h + 8 }, [heroItem, daemonNode, proNode, ungetNode]);
  return attach(root, DaemonWearHeroListItem, { btn: clickable(root, 0.96), heroItem, proNode, ungetNode, daemonNode }).node;
}

/**
 * Returns `root` so that the group itself can be used as a child, beside the two parts that the
 * view fills.
 */
function group(name: string) {
  const count = label('', { look: 'count', colour: 'gold' });
  // An infinite column count sets no limit of its own, so the available width decides where a line
  // breaks.
  const layout = wrap({ gap: 6, lineGap: 10, columns: Number.POSITIVE_INFINITY, justify: 'start' });
  const head = row({ bg: 'band', h: 44, pad: [0, 90], gap: gap.m }, [label(name, { look: 'rim' }), count]);
  return { count, layout, root: column({ gap: gap.m }, [head, layout]) };
}

export default () => {
  const starting = group('出战英雄');
  const waiting = group('待命英雄');
  const frame = fullScreen('选择英雄', { theme: daemonScenery, topBar: true, double: true, pad: [96, 14, 96, 14] }, [
    scroll({ grow: 1, bg: 'veil', pad: [12, 4], gap: gap.l }, [starting, waiting]),
  ]);
  return view(frame, DaemonWearHeroView, {
    itemPrefab: listItem,
    startingLayout: starting.layout,
    startingNumTxt: starting.count,
    waitingLayout: waiting.layout,
    waitingNumTxt: waiting.count,
  });
};
