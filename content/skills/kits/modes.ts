/*
 * Writes the attribute buffs that game modes hand out: dungeon bonuses, guild boss buffs and event
 * offers. Everything goes through `raise` at load time, and the IDs come from the modules that own
 * each mode.
 */
import { modeBuffs } from '#content/dungeons/dungeons';
import { eventBuffs, offerGroups, offerItem, topOfferLevel } from '#content/eventModes/buffs';
import { TOP_BUFF_LEVEL, titanBuffID, titanBuffs } from '#content/guildBoss/levels';
import { writeAttrBuff } from '../Book';
import { attribute, type Name, rate } from '../parts';

/** Writes a buff that raises an attribute. Without `seconds` it is permanent. */
function raise(BuffID: number, name: Name<typeof attribute>, percent: number, seconds = 0): void {
  const AttrInfo = { AttrType: attribute(name), Value: rate(percent) };
  // Zero seconds marks the row as permanent, so a timed buff must pass a duration above zero.
  writeAttrBuff(BuffID, AttrInfo, seconds, { IsPermanent: !seconds, Probability: rate(100), MaxCount: 1 });
}

// The one timed buff here: 30% more attack for 30 seconds.
raise(modeBuffs.respawn, 'ATK_PERCENT', 30, 30);
raise(modeBuffs.favouredAttack, 'ATK_PERCENT', 40);
raise(modeBuffs.favouredCrit, 'CRIT_RATE', 20);
raise(modeBuffs.enemyAttack, 'ATK_PERCENT', 20);
raise(modeBuffs.enemyEvasion, 'EVA_RATE', 10);

// Buff IDs count groups from 1, hence `i + 1`. Strength grows linearly, so 5 percent per level
// gives 15 at level 3.
for (const [i, { attribute: name, percent }] of titanBuffs.entries())
  for (let level = 1; level <= TOP_BUFF_LEVEL; level++) raise(titanBuffID(i + 1, level), name, percent * level);
raise(eventBuffs.enemyHide, 'DMG_REDU_RATE', 10);
// This attribute is a plain value, not a rate: 5 becomes 500 points.
raise(eventBuffs.enemyFireproof, 'ANTI_FIRE_DMG_VALUE', 5);
for (const [i, { attribute: raised, percent }] of offerGroups.entries())
  for (let level = 1; level <= topOfferLevel; level++) raise(offerItem(i + 1, level).BuffID, raised, percent * level);
