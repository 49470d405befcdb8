import type { Node } from '#engine/node';
import { Label } from '#engine/widgets/label';
import { ProgressBar } from '#engine/widgets/progressBar';
import { Sprite } from '#engine/widgets/sprite';
import { BossHealthBars } from '#modes/boss/BossHealthBars';
import { BossPortrait } from '#modes/boss/BossPortrait';
import { appearClip } from '#resources/Common/shows/entrance';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { menuIcon } from './cells';
import { figure } from './figure';
import { resultButton, resultPanel, rewardGrid, runResult } from './modes';
import { attach, type Child, column, edges, free, node, type Picture, row, space, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** Pieces for modes that are fought against a single boss. */

const barColours = [0xa85ce8, 0x4ca4f0, 0x6cc84c, 0xf0b43c, 0xec4c48];

export function bossHealth(w: number): BossHealthBars {
  const h = 36;
  const bar = (): ProgressBar => {
    const filling = sprite('bar', w, h);
    return attach(filling, ProgressBar, { bar: filling });
  };
  const barBg = sprite('bar', w, h);
  const slowProgressBar = bar();
  const fastProgressBar = bar();
  const hpBarCountText = label('', { look: 'count', size: 26, pin: { right: 14 } });
  const root = stack({ w, h, bg: 'barBack' }, [barBg, slowProgressBar, fastProgressBar, hpBarCountText]);
  return attach(root, BossHealthBars, { barBg, slowProgressBar, fastProgressBar, hpBarCountText, barColours });
}

/** The root and the parts of a `BossBattleView`. `more` is placed below its board. */
export function bossHud(more: readonly Child[] = []) {
  const bossName = label('', { look: 'gold', size: 32 });
  const dungeonDesc = label('', { look: 'rim', size: 22, colour: 'sky' });
  const timeText = label('', { look: 'count', size: 28 });
  const progressText = label('', { look: 'count', size: 24 });
  const damageText = label('', { look: 'rim', size: 30, colour: 'gold' });
  const health = bossHealth(640);
  const healthGroup = stack({}, [health, progressText]);
  const board = column({ w: 684, bg: 'glass', pad: [10, 22, 16, 22], gap: gap.s, align: 'stretch' }, [
    row({ gap: gap.m }, [bossName, dungeonDesc, space(), sprite('icon/hourglass', 28), timeText]),
    healthGroup,
  ]);
  const tally = row({ bg: 'band', h: 46, pad: [0, 70], gap: gap.s }, [
    sprite('icon/crossed-swords/gold', 30),
    label('本次伤害', { look: 'rim', size: 22 }),
    damageText,
  ]);
  const exit = menuIcon('icon/exit-door/red', '退出', { w: 80, pin: { left: 20, bottom: 40 } });
  const root = node({ pin: edges }, [column({ pin: { top: 16 }, gap: gap.s }, [board, tally, ...more]), exit]);
  attach(root, SaveAreaComponent, { clearsHostButton: true });
  const startAnimation = appearClip(root, 'BossBattleView_start', [board, tally]);
  const texts = { bossName, dungeonDesc, timeText, progressText, damageText };
  return { root, parts: { ...texts, health, healthGroup, startAnimation, btnExit: exit.button } };
}

/** A line of a result, with a name at the left and its value at the right. */
export const resultLine = (sign: Picture, name: string, value: readonly Child[]): Node =>
  row({ h: 64, bg: 'well', pad: [0, 22], gap: gap.m, self: 'stretch' }, [
    sprite(sign, 36),
    label(name, { look: 'rim', colour: 'sky' }),
    space(),
    ...value,
  ]);

/** The root and the parts of a `BossResultView`. */
export function bossResult(lines: readonly Child[]) {
  const passTimeText = label('', { look: 'rim', colour: 'cream' });
  const loot = rewardGrid();
  const returnBtn = resultButton('main', '返回');
  const panel = resultPanel([passTimeText, ...lines, loot]);
  const result = runResult('HavocTempleBattleWinView_appear', { win: '挑战结束' }, [panel, returnBtn.node]);
  const title = result.crest.node.getComponentsInChildren(Label)[0];
  return { root: result.node, parts: { result, title, loot, passTimeText, returnBtn } };
}

/** The place for the boss in a lobby. He stands on its middle. `screen` is the root of a `fullScreen` with a theme. */
export const bossPortrait = (place: Node, screen: Node): BossPortrait =>
  attach(place, BossPortrait, { bg: screen.children[0].need(Sprite) });

/** A boss as shown in his lobby. `size` is the height of a hero beside him. */
export function lobbyBoss({ resId }: { resId: number }, size: number): Node {
  const boss = figure(resId, size);
  boss.node.y = size * 0.44;
  return free({ w: 1, h: 1 }, [sprite('glow', 520, 150, { tint: 'black', opacity: 150 }), boss]);
}
