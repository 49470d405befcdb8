/*
 * Builds the display shown during a battle: a band with the level's name and description, a row
 * with two counters and a timer, then the enemy attributes and an exit button. The labels start
 * empty and are handed to the view component as parts, so it can fill them.
 */
import { languages } from '#framework/text/languages';
import { enemyAttrs } from '#kit/lobby';
import { attach, column, edges, node, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { exitButton, hudPill } from '#kit/timedModes';
import { HavocTempleBattleMainView } from '#modes/havocTemple/battleViews';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

export default () => {
  const levelName = label('', { look: 'title', size: 32 });
  const levelDesc = label('', { look: 'rim', size: 22, colour: 'gold' });
  const monsterCount = label('', { look: 'count', size: 26 });
  const bossCount = label('', { look: 'count', size: 26 });
  const timeText = label('', { look: 'count', size: 26, w: 104 });
  // The number label is made first because both it and its pill are handed over: the view can then
  // address the whole pill or just its number.
  const monsterNode = hudPill('icon/wolf-head/steel', '守卫', [monsterCount]);
  const bossNode = hudPill('icon/daemon-skull/red', '首领', [bossCount]);
  const enemies = enemyAttrs(languages.havoc_temple_enemy_attr_tip);
  const btnExit = exitButton();
  const root = node({ pin: edges }, [
    column({ pin: { top: 20 }, gap: gap.m }, [
      row({ bg: 'band', h: 68, pad: [0, 90], gap: gap.l }, [levelName, levelDesc]),
      row({ gap: gap.m }, [monsterNode, bossNode, hudPill('icon/stopwatch/gold', '', [timeText])]),
      enemies,
    ]),
    btnExit,
  ]);
  attach(root, SaveAreaComponent, { clearsHostButton: true });
  const parts = { levelName, levelDesc, monsterNode, monsterCount, bossNode, bossCount, timeText, btnExit };
  // The list is called `enemies` above because the imported function already holds the name
  // `enemyAttrs`, which is also the key used here.
  return attach(root, HavocTempleBattleMainView, { ...parts, enemyAttrs: enemies });
};
