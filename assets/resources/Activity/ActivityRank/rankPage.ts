/*
 * Builds the nodes shared by the rank pages: a podium scene above a sheet with two tabs, one for
 * scores and one for rewards. The caller chooses the component classes for both kinds of row, and
 * gets back a bare root with its parts, so it can attach its own page class. `playerRow` and
 * `tierRow` both start from `rankLine`, which keeps the rank column alike in both lists.
 */
import type { ActivityRankItemData } from '#activities/core/ranks/ActivityRankItemData';
import type { ActivityRankRewardItemData } from '#activities/core/ranks/ActivityRankRewardItemData';
import type { BaseActivityRankItemView } from '#activities/ranks/playerRows';
import type { ActivityRankRewardItemView } from '#activities/ranks/tierRows';
import { theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import type { ComponentType } from '#engine/component';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { iconButton } from '#kit/buttons';
import { sheet, tallHalves } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { type Area, attach, type Child, column, row, space, stack } from '#kit/node';
import { podium } from '#kit/podium';
import { headIcon } from '#kit/portraits';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { choice, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';

/** Makes a row that begins with the parts of a `RankRow`, followed by `children`. */
function rankLine(children: readonly Child[], box: Area) {
  // Icon, number and the not-listed text lie in one stack 104 wide, so the columns after it line
  // up whichever of them is visible.
  const rankIcon = sprite(null, 52, 60);
  const rankNumText = label('', { look: 'place', size: 30, w: 104 });
  // Shown in a row, in place of the rank.
  const notArriveNode = label(languages.rank_not_onlist, { look: 'bold', colour: 'soft', size: 22, hidden: true }).node;
  const mark = stack({ w: 104 }, [rankIcon, rankNumText, notArriveNode]);
  // `box` is spread last, so a caller's values win over these defaults; the rows for the player's
  // own rank use this to start hidden.
  const root = row({ h: 96, bg: 'card', pad: [0, 20, 0, 8], gap: gap.m, ...box }, [mark, ...children]);
  // `need(Sprite)` finds the sprite that `bg` put on the root, so the row must keep a background.
  return { root, parts: { rankBg: root.need(Sprite), rankIcon, rankNumText, notArriveNode } };
}

/**
 * Builds one row of the score list. The class in `type` decides how the row is filled, while the
 * nodes are the same for players and servers.
 */
function playerRow(type: ComponentType<BaseActivityRankItemView>, box: Area = {}): BaseActivityRankItemView {
  const userNameText = label('', { look: 'bold', size: 25 });
  const serverNameText = label('', { colour: 'soft', size: 'small' });
  const commonIcon = sprite(null, 34);
  const commonScoreText = label('', { look: 'bold', colour: 'power', size: 26 });
  const timeText = label('', { colour: 'soft', size: 'small' });
  const head = headIcon({ w: 72 });
  const rightClickBtn = iconButton('question', { w: 40, disc: 'blue' });
  const score = column({ align: 'end' }, [row({ gap: gap.xs }, [commonIcon, commonScoreText]), timeText]);
  // `space()` takes up the free width and pushes the score and the button to the right edge.
  const { root, parts } = rankLine([head, column({ align: 'start' }, [userNameText, serverNameText]), space(), score, rightClickBtn], box);
  return attach(root, type, {
    ...parts,
    headIcon: head,
    userNameText,
    serverNameText,
    commonIcon,
    commonScoreText,
    timeText,
    rightClickBtn,
  });
}

/**
 * Builds one row of the reward list. The strip and the no-reward text both sit at the right end,
 * and the text starts hidden.
 */
function tierRow(type: ComponentType<ActivityRankRewardItemView>, box: Area = {}): ActivityRankRewardItemView {
  const rewards = rewardStrip({ size: 75, scrollAbove: 4 });
  const noRewardNode = label(languages.rank_no_reward, { colour: 'soft', hidden: true }).node;
  const myRewardNode = stack({ bg: 'tagGreen', pad: [2, 12], hidden: true }, [
    label(languages.rank_my_reward, { look: 'rim', size: 'small' }),
  ]);
  const { root, parts } = rankLine([myRewardNode, space(), noRewardNode, rewards], box);
  return attach(root, type, { ...parts, rewards, noRewardNode, myRewardNode });
}

/** The nodes and parts of an `ActivityRankPage`. */
export function rankPage(playerType: ComponentType<BaseActivityRankItemView>, tierType: ComponentType<ActivityRankRewardItemView>) {
  // The podium's root goes into the scene, while `rankShowItems` is passed on to the page as a
  // part.
  const { root: steps, rankShowItems } = podium({ pin: { bottom: 10 } });
  const titleImage = sprite(null, 400, 60, { pin: { top: 14 } });
  const helpBtn = iconButton('question', { w: 48, disc: 'blue', pin: { x: 190, top: 20 } });
  const timerView = countdown('', { pin: { top: 76 } });
  // The steps come first in the stack, so the title, timer and help button lie over them.
  const top = stack({ h: 370, bg: pictureAt(scenePath('banner', theme('arena', '#e0a42c', null))) }, [
    steps,
    titleImage,
    timerView,
    helpBtn,
  ]);

  // The lists get functions, since they make their rows themselves; each call must return a fresh
  // row.
  const scoreRankListView = list<ActivityRankItemData>(() => playerRow(playerType), { grow: 1, gap: gap.s });
  const rewardRankListView = list<ActivityRankRewardItemData>(() => tierRow(tierType), { grow: 1, gap: gap.s });
  // Built by the same functions as the list rows, so the player's own rank looks like the others.
  // Both stand below their list, outside its scrolling, and start hidden.
  const selfScoreRankItem = playerRow(playerType, { hidden: true });
  const selfRewardRankItem = tierRow(tierType, { hidden: true });
  // Shown on an empty board.
  const notArrivedNode = label(languages.rank_hint_not_arrive, { colour: 'soft', size: 'big', pin: {}, hidden: true }).node;
  const panel = (children: readonly Child[]) => column({ grow: 1, gap: gap.m, align: 'stretch' }, children);
  const scoreRankPanel = panel([scoreRankListView, selfScoreRankItem, notArrivedNode]);
  const rewardRankPanel = panel([rewardRankListView, selfRewardRankItem]);
  const choices = tabs([languages.score_rank, languages.reward_rank], { make: choice });
  // Both panels are children of the same sheet, each with `grow: 1`. Neither is hidden here, so
  // the page has to show one at a time through `tabs`.
  const board = sheet({}, [choices, scoreRankPanel, rewardRankPanel]);

  // `topBg` and `bg` are the sprites behind the scene and the sheet, which lets the page replace
  // either picture.
  const head = { titleImage, helpBtn, timerView, rankShowItems, topBg: top.need(Sprite), bg: board.need(Sprite), tabs: choices.group };
  const lists = {
    scoreRankListView,
    rewardRankListView,
    selfScoreRankItem,
    selfRewardRankItem,
    notArrivedNode,
    scoreRankPanel,
    rewardRankPanel,
  };
  return { root: hubPage(tallHalves(top, board)), parts: { ...head, ...lists } };
}
