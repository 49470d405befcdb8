/*
 * Builds the page of the hero collection: a count on a band above a scrolling grid of hero tiles.
 * The grid calls `listItem` for its cells, and each cell carries its own view with the nodes that
 * depend on the hero. A veil behind the grid follows the size of the list through size events.
 */
import { fixSize } from '#engine/layout/flex';
import { NodeEvent } from '#engine/node';
import { HeroCultivateView } from '#heroes/team/manage/HeroCultivateView';
import { type HeroItem, HeroListItemView } from '#heroes/team/manage/HeroListItemView';
import { clickable } from '#kit/buttons';
import { enlarged } from '#kit/frames';
import { heroLevelBar, heroTile, tileSize } from '#kit/heroes';
import { grid } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { stars } from '#kit/stars';

/**
 * Padding above and below the list. `cover` adds it twice to the veil's height, so both uses must
 * keep the same value.
 */
const edge = 6;

function listItem(): HeroListItemView {
  const heroItem = heroTile({ pin: { top: 0 } });
  const proNode = heroLevelBar(156, { pin: { bottom: 0 } });
  const starListView = stars(26, { pin: { top: 164 } });
  const heroStatusText = label('', { look: 'rim', size: 20 });
  const deployedNode = stack({ bg: 'tagGreen', pad: [1, 8], pin: { left: 2, top: 104 }, hidden: true }, [heroStatusText]);
  // The text never changes, so the view gets only the node to show or hide, unlike the deployed
  // tag, whose label it also receives.
  const ungetNode = stack({ bg: 'tagGrey', pad: [3, 22], pin: { bottom: 8 }, hidden: true }, () => [
    label('未获得', { look: 'rim', size: 20 }),
  ]);
  const root = stack({ w: tileSize.w, h: tileSize.h + 38 }, [heroItem, starListView, deployedNode, proNode, ungetNode]);
  return attach(root, HeroListItemView, {
    btn: clickable(root, 0.96),
    heroItem,
    proNode,
    starListView,
    heroStatusText,
    deployedNode,
    ungetNode,
  });
}

/** Every hero, owned or not. It fills its parent. */
export function heroCollection(): HeroCultivateView {
  const heroNumTxt = label('', { look: 'rim', size: 24 });
  const heroListView = grid<HeroItem>(listItem, { grow: 1, gap: 10, cellGap: 6, padStart: 8 });
  const veil = node({ bg: 'veil', pin: { left: 0, right: 0, top: 0 } });
  const { content, window } = heroListView;
  // The veil ends below the last hero, since few heroes leave much of a wide page free.
  const cover = (): void => fixSize(veil, undefined, Math.min(window.height, content.height) + 2 * edge);
  // The height is the smaller of two, so both nodes are watched: a window of 900 with content of
  // 300 gives 300 + 12 = 312, and longer content stops at 912.
  for (const part of [content, window]) part.on(NodeEvent.SizeChanged, cover);
  const root = column({ pin: edges, gap: 6, align: 'stretch' }, [
    row({ self: 'center', bg: 'band', h: 40, pad: [0, 70], gap: 8 }, [sprite('icon/visored-helm/gold', 30), heroNumTxt]),
    enlarged(row({ pad: [edge, 4], align: 'stretch' }, [veil, heroListView]), 1.55),
  ]);
  return attach(root, HeroCultivateView, { heroNumTxt, heroListView });
}
