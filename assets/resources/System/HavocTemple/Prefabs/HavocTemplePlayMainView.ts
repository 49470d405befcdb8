/*
 * Builds the mode's lobby by filling the shared lobby layout with this mode's words, a stage and
 * side buttons. The stage shows three standing figures before a glow, with the level ribbon and
 * two arrows beneath them. The parts from the lobby, the side buttons and the arrows end in one
 * object for the view.
 */
import { monsters } from '#content/world';
import { languages } from '#framework/text/languages';
import { helpButton, iconButton } from '#kit/buttons';
import { lobby, standingFigure } from '#kit/lobby';
import { free, row } from '#kit/node';
import { sprite } from '#kit/show';
import { levelRibbon, sideButtons } from '#kit/timedModes';
import { HavocTemplePlayMainView } from '#modes/havocTemple/lobbyViews';
import { at } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';

export default () => {
  const sides = sideButtons();
  const level = levelRibbon(languages.havoc_temple_diff_name, 'ribbonBlue');
  // Both arrows start hidden and are handed to the view. Their pins put them at the two ends of
  // the 520 wide row, with the ribbon centred between them.
  const leftBtn = iconButton('arrowLeft', { w: 64, disc: 'blue', hidden: true, pin: { left: 0, top: 0 } });
  const rightBtn = iconButton('arrowRight', { w: 64, disc: 'blue', hidden: true, pin: { right: 0, top: 0 } });
  // The box has no size, so the positions of its children count from one point. The glow comes
  // first and so lies behind the figures.
  const bosses = free({ w: 0, h: 0, pin: { bottom: 80 } }, [
    at(0, 150, sprite('glow', 620, 520, { tint: 0xb070ff, opacity: 170 })),
    standingFigure(monsters.stoneKing.resId, 0, 40, 150),
    standingFigure(monsters.captain.resId, -175, 0, 150),
    standingFigure(monsters.wolfLord.resId, 150, -6, 92),
  ]);
  const { root, parts } = lobby({
    title: languages.havoc_temple_tittle,
    theme: 'havocTemple',
    enemyTip: languages.havoc_temple_enemy_attr_tip,
    captions: {
      heroes: languages.havoc_temple_up_hero_name,
      enemies: languages.havoc_temple_enemy_add,
      fight: languages.havoc_temple_fight_btn_name,
    },
    rewardNote: languages.havoc_temple_first_pass_desc,
    stage: [bosses, row({ w: 520, justify: 'center', pin: { bottom: -4 } }, [level, leftBtn, rightBtn])],
    left: [helpButton(HelpID.HAVOC_TEMPLE_PLAY)],
    right: sides.sideBtns,
  });
  return view({ root }, HavocTemplePlayMainView, { ...parts, ...sides, leftBtn, rightBtn, currentLevelIndexText: level.number });
};
