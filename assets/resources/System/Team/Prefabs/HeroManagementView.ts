import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { HeroDeployedView } from '#heroes/team/lineUp/HeroDeployedView';
import { SelectHeroesItemView } from '#heroes/team/lineUp/SelectHeroesItemView';
import { HeroCultivateView } from '#heroes/team/manage/HeroCultivateView';
import { type HeroItem, HeroListItemView } from '#heroes/team/manage/HeroListItemView';
import { HeroManagementView } from '#heroes/team/manage/HeroManagementView';
import { clickable } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { heroLevelBar, heroTile, tileSize } from '#kit/heroes';
import { grid } from '#kit/lists';
import { attach, column, edges, free, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { stars } from '#kit/stars';
import { pageTab } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { bench, candidate, leadingFigure, positionBoard } from '#resources/System/Team/lineUp';
import { footBar } from '#resources/System/Team/pieces';

function listItem(): HeroListItemView {
  const [heroItem, proNode] = [heroTile({ pin: { top: 0 } }), heroLevelBar(156, { pin: { bottom: 0 } })];
  const starListView = stars(26, { pin: { top: 164 } });
  const heroStatusText = label('', { look: 'rim', size: 16 });
  const deployedNode = stack({ bg: 'tagGreen', pad: [1, 8], pin: { left: 2, top: 104 } }, [heroStatusText]);
  const ungetNode = stack({ bg: 'tagGrey', pad: [3, 22], pin: { bottom: 8 } }, [label('未获得', { look: 'rim', size: 20 })]);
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

function collection(): Node {
  const heroNumTxt = label('', { look: 'rim', size: 24 });
  const heroListView = grid<HeroItem>(listItem, { grow: 1, gap: 10, cellGap: 6, padStart: 8 });
  const root = column({ pin: edges, gap: 6, align: 'stretch' }, [
    row({ self: 'center', bg: 'band', h: 40, pad: [0, 70], gap: 8 }, [sprite('icon/visored-helm/gold', 30), heroNumTxt]),
    row({ grow: 1, bg: 'veil', pad: [6, 4], align: 'stretch' }, [heroListView]),
  ]);
  return attach(root, HeroCultivateView, { heroNumTxt, heroListView }).node;
}

function benchItem(): SelectHeroesItemView {
  const deployedNode = stack({ bg: 'tagGold', pad: [1, 8], pin: { left: 2, top: 104 } }, [
    label(languages.hero_is_assist_txt, { look: 'rim', size: 16 }),
  ]);
  const { root, parts } = candidate(deployedNode);
  return attach(root, SelectHeroesItemView, { ...parts, deployedNode });
}

function deployment(): Node {
  const board = positionBoard(leadingFigure);
  const below = bench<HeroData>(benchItem);
  const leaderHint = stack({ bg: 'band', pad: [6, 80], pin: { top: -14 }, hidden: true }, [
    label('点击一名英雄，让其成为队长', { look: 'rim', colour: 'gold' }),
  ]);
  const root = column({ pin: edges, align: 'stretch' }, [board, below, leaderHint]);
  return attach(root, HeroDeployedView, { board, leaderHint, ...below.parts }).node;
}

export default () => {
  const [yangchengbtn, buzhenbtn] = [pageTab({ w: 200, h: 70 }), pageTab({ w: 200, h: 70 })];
  const tabBtnContainer = row({ gap: 8, justify: 'end', pin: footBar }, [yangchengbtn, buzhenbtn]);
  const tabPageContainer = free({ grow: 1 });
  const frame = fullScreen(languages.hero_manage_title, { theme: 'heroes', topBar: true, pad: [216, 14, 96, 14] }, [
    tabPageContainer,
    tabBtnContainer,
  ]);
  return view(frame, HeroManagementView, {
    ...{ closeBtn: frame.closeBtn, yangchengbtn, buzhenbtn, tabBtnContainer, tabPageContainer },
    cultivatePrefab: collection,
    heroDeployedPrefab: deployment,
  });
};
