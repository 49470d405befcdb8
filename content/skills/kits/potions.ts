import { potions } from '#content/items/potions';
import { writeAttrBuff } from '../Book';

// No unit ever carries these buffs: they only say how strong a potion is.
for (const { BuffID, DurationTime, attribute, rate } of potions) writeAttrBuff(BuffID, { AttrType: attribute, Value: rate }, DurationTime);
