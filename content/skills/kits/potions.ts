import { potions } from '#content/items/potions';
import { pb } from '#protocol/pb';
import { write } from '../Book';
import { ms } from '../parts';

// No unit ever carries these: they only say how strong a potion is.
for (const { BuffID, DurationTime, attribute, rate } of potions) {
  const Duration = ms(DurationTime);
  write('UnitBuffAttr', { BuffEffectID: BuffID, AttrInfo: { AttrType: attribute, Value: rate } });
  write('UnitBuffList', {
    BuffID,
    BuffType: pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_BUFF,
    Duration,
    Effects: [{ BuffEffectID: BuffID, BuffEffectType: pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF, Duration }],
  });
}
