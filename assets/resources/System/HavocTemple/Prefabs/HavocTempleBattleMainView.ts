import { languages } from '#framework/text/languages';
import { enemyAttrs } from '#kit/lobby';
import { attach, column, edges, node, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { exitButton, hudPill } from '#kit/timedModes';
import { HavocTempleBattleMainView } from '#modes/havocTemple/battleViews';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

export default () => {
  const [levelName, levelDesc] = [label('', { look: 'title', size: 32 }), label('', { look: 'rim', size: 22, colour: 'gold' })];
  const [monsterCount, bossCount] = [label('', { look: 'count', size: 26 }), label('', { look: 'count', size: 26 })];
  const timeText = label('', { look: 'count', size: 26, w: 104 });
  const [monsterNode, bossNode] = [
    hudPill('icon/wolf-head/steel', '守卫', [monsterCount]),
    hudPill('icon/daemon-skull/red', '首领', [bossCount]),
  ];
  const [enemies, btnExit] = [enemyAttrs(languages.havoc_temple_enemy_attr_tip), exitButton()];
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
  return attach(root, HavocTempleBattleMainView, { ...parts, enemyAttrs: enemies });
};
