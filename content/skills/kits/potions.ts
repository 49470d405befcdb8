import { potions } from '#content/items/potions';
import { writeAttrBuff } from '../Book';

// No unit ever carries these buffs. They only hold the potions' strength.
for (const { BuffID, DurationTime, attribute, rate } of potions) writeAttrBuff(BuffID, { AttrType: attribute, Value: rate }, DurationTime);
