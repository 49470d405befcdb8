/*
 * Builds the mode's lobby, where the player sees the difficulty, scores and rank before a fight.
 * The shared `lobby` makes the page around three things from here: a stage with two small armies,
 * a panel of figures and the buttons at the sides. Its parts are then merged with the local ones
 * and handed to the view, which fills the empty texts.
 */
import { heroes, monsters } from '#content/world';
import { languages } from '#framework/text/languages';
import { helpButton } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { lobby, standingFigure } from '#kit/lobby';
import { type Child, column, free, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { levelRibbon, sideButtons } from '#kit/timedModes';
import { ThreeKingDomsPlayMainView } from '#modes/threeKingdoms/lobbyViews';
import { at } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';

const caption = (text: string) => label(text, { look: 'rim', size: 20, colour: 'sky' });
/**
 * A box with a title above a value. Three of them with two gaps of 10 take 3 * 209 + 20 = 647 in
 * width.
 */
const figure = (title: Child, value: Child) => column({ w: 209, h: 78, bg: 'well', justify: 'center' }, [title, value]);

export default () => {
  const sides = sideButtons();
  const level = levelRibbon('当前难度', 'ribbonRed');
  const currentLevelScoreText = label('', { look: 'count', size: 30, colour: 'gold' });
  const currentHistoryScoreText = label('', { look: 'count', size: 30 });
  const currentAddRateScoreText = label('', { look: 'count', size: 24, colour: 'lime' });
  const currentRankText = label('', { look: 'rim', size: 26 });
  // Empty, unlike the other two captions, because the view sets this title itself.
  const currentLevelScoreTitle = caption('');
  const scoreNode = row({ gap: gap.xs }, [currentLevelScoreText, currentAddRateScoreText]);
  const multGiftBtn = menuIcon('icon/gift-trap/purple', '特惠', { w: 80, hidden: true }).button;
  const testTagNode = stack({ bg: 'tagRed', pad: [2, 12], hidden: true }, [label('测试', { look: 'rim', size: 20 })]);
  // Positions count from a point of no size, with heroes at negative x and monsters at positive x.
  // On each side the figures go from higher to lower y, as 44, 6, -6 for the monsters; keep that
  // order when adding one, since it decides which figure overlaps another.
  const armies = free({ w: 0, h: 0, pin: { bottom: 70 } }, [
    at(-20, 140, prop('flag', 220)),
    standingFigure(heroes.archer.id, -215, 34, 140, true),
    standingFigure(heroes.dragonKing.id, -115, 0, 180, true),
    standingFigure(monsters.skeleton.resId, 205, 44, 130),
    standingFigure(monsters.chief.resId, 110, 6, 150),
    standingFigure(monsters.goblin.resId, 215, -6, 130),
  ]);
  const { root, parts, fightRedDotItem } = lobby({
    title: languages.three_kingdoms_level_name,
    theme: 'threeKingdoms',
    enemyTip: languages.three_kingdoms_enemy_attr_tip,
    stage: [armies, row({ pin: { bottom: -4 } }, [level])],
    bottomPanel: [
      row({ gap: 10 }, [
        figure(currentLevelScoreTitle, scoreNode),
        figure(caption('最高积分'), currentHistoryScoreText),
        figure(caption('我的排名'), currentRankText),
      ]),
    ],
    left: [helpButton(HelpID.THREE_KINGDOMS), multGiftBtn, testTagNode],
    right: sides.sideBtns,
  });
  const scores = {
    currentLevelScoreTitle,
    scoreNode,
    currentLevelScoreText,
    currentAddRateScoreText,
    currentHistoryScoreText,
    currentRankText,
  };
  // Later entries win where names meet, so a local part would replace one of the same name from
  // the lobby.
  return view({ root }, ThreeKingDomsPlayMainView, {
    ...parts,
    ...sides,
    ...scores,
    fightRedDotItem,
    multGiftBtn,
    testTagNode,
    currentLevelIndexText: level.number,
  });
};
