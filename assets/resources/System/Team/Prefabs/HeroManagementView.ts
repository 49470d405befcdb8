/*
 * Builds the hero management screen: two page tabs at the foot and an empty container for the
 * pages. The pages are handed to HeroManagementView as functions, one for the hero collection and
 * one for the line-up, so neither is built along with the frame. For the line-up, deployment puts
 * a position board and a bench of benchItem cards together under HeroDeployedView.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { HeroDeployedView } from '#heroes/team/lineUp/HeroDeployedView';
import { SelectHeroesItemView } from '#heroes/team/lineUp/SelectHeroesItemView';
import { HeroManagementView } from '#heroes/team/manage/HeroManagementView';
import { fullScreen, halves } from '#kit/frames';
import { attach, column, edges, free, row, stack } from '#kit/node';
import { label } from '#kit/show';
import { footBar, pageTab } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { heroCollection } from '../collection';
import { bench, candidate, leadingFigure, positionBoard } from '../lineUp';

function benchItem(): SelectHeroesItemView {
  const deployedNode = stack({ bg: 'tagGold', pad: [1, 8], pin: { left: 2, top: 104 } }, [
    label(languages.hero_is_assist_txt, { look: 'rim', size: 20 }),
  ]);
  // The mark has to be built first, because candidate takes it as an argument. The same node then
  // goes to the component, which can reach it without searching the card.
  const { root, parts } = candidate(deployedNode);
  return attach(root, SelectHeroesItemView, { ...parts, deployedNode });
}

function deployment(): Node {
  const board = positionBoard(leadingFigure);
  // benchItem is passed uncalled, as the maker of cards; no card is built at this point.
  const below = bench<HeroData>(benchItem);
  const leaderHint = stack({ bg: 'band', pad: [6, 80], pin: { top: -14 }, hidden: true }, [
    label('点击一名英雄，让其成为队长', { look: 'rim', colour: 'gold' }),
  ]);
  // The hint comes last, so it lies over board and bench, and its pin lifts it 14 past the upper
  // edge. It starts hidden.
  const root = column({ pin: edges, align: 'stretch' }, [...halves(board, below, { isTall: true }), leaderHint]);
  // Returns the node and not the component, because deployment serves as a prefab function below.
  return attach(root, HeroDeployedView, { board, leaderHint, ...below.parts }).node;
}

export default () => {
  const yangchengbtn = pageTab({ w: 200, h: 70 });
  const buzhenbtn = pageTab({ w: 200, h: 70 });
  const tabBtnContainer = row({ gap: 8, justify: 'end', pin: footBar }, [yangchengbtn, buzhenbtn]);
  const tabPageContainer = free({ grow: 1 });
  const frame = fullScreen(languages.hero_manage_title, { theme: 'heroes', topBar: true, double: true, pad: [90, 14, 96, 14] }, [
    tabPageContainer,
    tabBtnContainer,
  ]);
  return view(frame, HeroManagementView, {
    closeBtn: frame.closeBtn,
    yangchengbtn,
    buzhenbtn,
    tabBtnContainer,
    tabPageContainer,
    // heroCollection returns a component, so the wrapper takes its node to match what deployment
    // returns.
    cultivatePrefab: () => heroCollection().node,
    heroDeployedPrefab: deployment,
  });
};
