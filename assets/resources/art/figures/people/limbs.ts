import type { Brush } from '#art/brush/brush';
import { box, limb, oval, soft } from '#art/brush/shapes';
import { gold, leather, type PersonLook, steel } from './look';

/** What covers the arm, and the hand at its end. */
const sleeves: Record<PersonLook['body'], (look: PersonLook) => { arm: string; hand: string }> = {
  plate: () => ({ arm: steel, hand: '#8b98ac' }),
  tunic: look => ({ arm: look.cloth, hand: leather }),
  robe: look => ({ arm: look.cloth, hand: look.skin }),
  fur: look => ({ arm: look.skin, hand: look.skin }),
  bones: look => ({ arm: look.skin, hand: look.skin }),
};

/** Hangs down from 0, 0. */
export function drawArm(brush: Brush, look: PersonLook, near: boolean): void {
  const { arm, hand } = sleeves[look.body](look);
  if (look.body === 'bones') {
    brush.fill(limb(0, 0, 0, 13, 2.6, 2.2), arm, { shade: 1.2 });
    brush.fill(oval(0, 15, 3.9), hand, { shade: 1.5 });
    return;
  }
  const robed = look.body === 'robe';
  brush.fill(limb(0, 1, 0, 11, robed ? 5 : 4.8, robed ? 6.4 : 4.4), arm, { shade: 2.2 });
  if (robed) brush.line([-5.5, 13.5, 0, 15, 5.5, 13.5], look.trim, 2);
  brush.fill(oval(0, robed ? 17 : 15.5, 4.7), hand, { shade: 1.8 });
  if (look.body === 'fur') brush.fill(box(-5.4, 7, 10.8, 5.5, 2), leather, { shade: 1.4 });
  if (look.body === 'plate' && near) {
    brush.fill(soft([-9, -4, -2, -9, 8, -6, 10, 3, 10, 3, 0, 5, -9, 3, -9, 3]), steel, { shade: 2.6 });
    brush.line([-8, 2.6, 0, 4.6, 9, 2.6], gold, 2);
  }
}

export function drawLeg(brush: Brush, look: PersonLook): void {
  if (look.body === 'bones') {
    brush.fill(limb(0, 0, 0, 11, 2.4), look.skin, { shade: 1.2 });
    brush.fill(soft([-8, 11, -3, 9, 3, 10, 4, 15, -8, 15]), look.skin, { shade: 1.5 });
    return;
  }
  if (look.body !== 'robe') brush.fill(limb(0, 0, 0, 8, 5.2, 4.6), look.under, { shade: 2 });
  const boot = soft([-4.6, 5, -4.6, 5, 5, 5, 5, 5, 5.8, 16, 5.8, 16, -9.5, 16, -9.5, 16, -10, 12, -4.6, 10]);
  brush.fill(boot, look.body === 'plate' ? steel : leather, { shade: 2 });
}
