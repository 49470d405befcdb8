import { modeBuffs } from '#content/dungeons/dungeons';
import type { WorldHero } from '#content/world';

/** Buffs that the timed modes give to heroes and enemies. */

export const eventBuffs = { enemyHide: 9041, enemyFireproof: 9042 } as const;
const enemyBuffs = [modeBuffs.enemyAttack, eventBuffs.enemyFireproof, modeBuffs.enemyEvasion, eventBuffs.enemyHide];

/** The enemies' buffs: none at step 0, then one more with every second step. Each step starts with another buff. */
export const enemyBuffsOf = (step: number): number[] =>
  Array.from({ length: Math.min(enemyBuffs.length, Math.ceil(step / 2)) }, (_, i) => enemyBuffs[(step - 1 + i) % enemyBuffs.length]);

/** The three heroes whom a level favours. Levels take them in turn. */
export const favouredOf = (heroes: readonly WorldHero[], level: number): WorldHero[] =>
  [0, 1, 2].map(i => heroes[(2 * (level - 1) + i) % heroes.length]);

/** The buffs that the battlefield offers. Each level of a buff adds `percent`. */
export const offerGroups = [
  { name: '锋刃', motto: '磨利全军的兵刃', attribute: 'ATK_PERCENT', percent: 15 },
  { name: '疾风', motto: '出手快过疾风', attribute: 'ASPD_PERCENT', percent: 12 },
  { name: '鹰眼', motto: '看穿甲胄的缝隙', attribute: 'CRIT_RATE', percent: 10 },
  { name: '铁壁', motto: '结成不动的盾墙', attribute: 'DMG_REDU_RATE', percent: 10 },
  { name: '破阵', motto: '一鼓作气破敌阵', attribute: 'DMG_INCR_RATE', percent: 14 },
  { name: '游龙', motto: '在刀光之间穿行', attribute: 'EVA_RATE', percent: 8 },
  { name: '斩将', motto: '一击直取要害', attribute: 'CRIT_DMG_RATE', percent: 30 },
] as const;
export const topOfferLevel = 3;

/** An item of the buff offer. Groups count from 1. */
export const offerItem = (GroupID: number, BuffLevel: number) => ({ GroupID, BuffLevel, BuffID: 9100 + 10 * GroupID + BuffLevel });
