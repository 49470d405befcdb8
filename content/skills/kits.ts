/** The skills of the sample world's heroes and monsters. Loading this file writes all their rows. */
import { type SkillSlots, slotsByHero } from './kits/heroes';

export { kitOfMonster as monsterSkills, minionsOf } from './kits/monsters';

/** The columns `HeroSkills` and `HeroAwakeSkills` of a hero's row. */
export function heroSkillSlots(heroID: number): SkillSlots {
  const slots = slotsByHero.get(heroID);
  if (!slots) throw new Error(`hero ${heroID} has no kit in content/skills/kits`);
  return slots;
}
