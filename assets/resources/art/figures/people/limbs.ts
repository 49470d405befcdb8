/*
 * Paints a person's arms and legs, each hanging down from its own 0, 0, the point about which the
 * figure turns it. An arm takes its two colours from the table by body and its thickness from the
 * build; a leg goes from trousers to boot. Later strokes cover earlier ones, so the order of the
 * calls is the order of the layers: limb, folds or plates, hem, fist, then whatever is worn over
 * them. Bones leave both methods early and take no notice of the build.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { box, limb, oval, soft } from '#art/brush/shapes';
import { buildOf } from './builds';
import { gold, leather, type PersonLook, steel } from './look';

/** Colours of the arm and the hand, by the clothes on the body. */
const sleeves: Record<PersonLook['body'], (look: PersonLook) => { arm: string; hand: string }> = {
  // The gauntlet is the arm's own metal made darker, so that the fist stands out from the arm.
  plate: ({ metal = steel }) => ({ arm: metal, hand: mix(metal, '#2a2c50', 0.28) }),
  tunic: look => ({ arm: look.cloth, hand: leather }),
  robe: look => ({ arm: look.cloth, hand: look.skin }),
  // Long gloves.
  gown: look => ({ arm: look.trim, hand: look.trim }),
  fur: look => ({ arm: look.skin, hand: look.skin }),
  bones: look => ({ arm: look.skin, hand: look.skin }),
};

/** A fist: four fingers round whatever it holds, and the thumb over them. */
function drawHand(brush: Brush, y: number, colour: string): void {
  const fist = oval(0, y, 4.7);
  brush.fill(fist, colour, { shade: 1.8 });
  const crease = mix(colour, '#4a1a1a', 0.55);
  const lit = mix(colour, '#fff8e8', 0.55);
  brush.fine(() => {
    brush.inside(fist, () => {
      // Three creases part the fist into four fingers. They run past its lower edge, which is why
      // they are drawn inside its outline.
      for (const x of [-2.3, 0.1, 2.4]) {
        brush.line([x, y + 0.4, x - 0.3, y + 5], crease, 0.65);
        brush.line([x - 1.2, y + 1.2, x - 1.3, y + 2.6], lit, 0.7);
      }
      brush.line([-4.6, y + 0.2, 0, y - 0.6, 4.6, y + 0.4], crease, 0.5);
    });
    // The thumb is painted twice: first dark, then lighter and about 0.45 thinner. The dark rim
    // that stays is its contour, so the two must keep this order.
    brush.mark(limb(-3.7, y - 2.2, 0.9, y - 0.2, 1.75, 1.5), crease);
    brush.mark(limb(-3.5, y - 2.2, 0.8, y - 0.3, 1.3, 1.05), mix(colour, '#fff8e8', 0.18));
    brush.mark(oval(0.9, y - 0.5, 0.7, 0.5), lit);
  });
}

/** Folds where a sleeve is bent. */
function folds(brush: Brush, colour: string): void {
  const dark = mix(colour, '#1c1040', 0.42);
  const light = mix(colour, '#fff6d8', 0.4);
  brush.fine(() => {
    // The index moves each fold's left end inwards by 0.3, as the limb grows thinner downwards:
    // the folds start at -4, -3.7 and -3.4. Trousers use the same folds as sleeves.
    for (const [i, y] of [3.4, 6.2, 9].entries()) {
      brush.line([-4 + i * 0.3, y, -1, y + 1.5, 1.8, y + 0.6], dark, 0.65);
      brush.line([-3.6 + i * 0.3, y + 0.9, -1, y + 2.3, 1, y + 1.6], light, 0.4);
    }
  });
}

/** Draws an arm that hangs down from 0, 0. */
export function drawArm(brush: Brush, look: PersonLook, near: boolean): void {
  // The table has an entry for each kind of body, and its type demands one for a new kind too.
  const { arm, hand } = sleeves[look.body](look);
  if (look.body === 'bones') {
    brush.fill(limb(0, 0, 0, 13, 2.6, 2.2), arm, { shade: 1.2 });
    brush.fill(oval(0, 15, 3.9), hand, { shade: 1.5 });
    return;
  }
  const robed = look.body === 'robe';
  const thick = buildOf(look).limb;
  // Only the thickness follows the build; the length stays the same, so the hand keeps its place
  // for the things it holds. A robe's sleeve widens towards the wrist (5 to 6.4), the others
  // narrow (4.8 to 4.4).
  brush.fill(limb(0, 1, 0, 11, (robed ? 5 : 4.8) * thick, (robed ? 6.4 : 4.4) * thick), arm, { shade: 2.2 });
  if (look.body === 'fur') {
    const line = mix(arm, '#5a2010', 0.4);
    brush.fine(() => {
      brush.line([-3.4, 1, -0.5, 5.6, 3, 4.4], line, 0.7);
      brush.line([3.6, -2, 4.4, 2, 2.6, 5.4], line, 0.6);
    });
  } else if (look.body === 'plate') {
    brush.fine(() => {
      for (const y of [4.6, 8.2]) {
        brush.line([-5, y, 0, y + 1.7, 5, y], mix(arm, '#2a1c50', 0.5), 0.8);
        brush.line([-4.6, y + 1, 0, y + 2.6, 3, y + 1.6], '#f4f9ff', 0.5);
      }
    });
  } else folds(brush, arm);
  if (robed) {
    const hem = mix(look.trim, '#3a1a10', 0.5);
    brush.line([-5.5 * thick, 13.5, 0, 15, 5.5 * thick, 13.5], look.trim, 2);
    brush.fine(() => brush.line([-5.4 * thick, 12.3, 0, 13.8, 5.4 * thick, 12.3], hem, 0.5));
  }
  // The fist comes after the hem and so lies over it. A robe's longer sleeve pushes it down by
  // 1.5.
  drawHand(brush, robed ? 17 : 15.5, hand);
  if (look.body === 'gown') {
    brush.fill(soft([-7.4, 1, -5.6, -5.6, 0, -7.6, 5.6, -5.6, 7.4, 1, 4, 4.6, 0, 3.4, -4, 4.6]), look.cloth, { shade: 2.2 });
    brush.fine(() => {
      for (const x of [-3.4, 0, 3.4]) brush.line([x * 0.6, -5.6, x * 1.2, -1, x * 1.1, 3.2], mix(look.cloth, '#1c1040', 0.42), 0.7);
      brush.line([-5, 3.2, 0, 2, 5, 3.2], gold, 0.8);
    });
  }
  if (look.body === 'fur') {
    // The band starts at -5.4 and is 10.8 wide, both times the thickness, so it stays centred on
    // the arm. The studs below spread by the same factor.
    brush.fill(box(-5.4 * thick, 7, 10.8 * thick, 5.5, 2), leather, { shade: 1.4 });
    brush.fine(() => {
      for (const x of [-3.6, 0, 3.6]) brush.mark(oval(x * thick, 9.7, 0.9), gold);
    });
  }
  if (look.body === 'plate' && near) {
    const pauldron = soft([-9, -4, -2, -9, 8, -6, 10, 3, 10, 3, 0, 5, -9, 3, -9, 3]);
    // The shoulder plate takes on half of the limb's extra thickness: a limb of 1.2 gives a plate
    // of 1.1, and a limb of 1 leaves it as it is.
    brush.at(0, 0, 0, 0.5 + thick / 2, () => {
      brush.fill(pauldron, arm, { shade: 2.6 });
      brush.line([-8, 2.6, 0, 4.6, 9, 2.6], gold, 2);
      brush.fine(() => {
        brush.line([-8.4, -0.6, 0, 1.6, 9.4, -0.4], mix(arm, '#2a1c50', 0.45), 0.7);
        brush.line([-7.6, -3.6, 0, -2, 8.4, -3], mix(arm, '#2a1c50', 0.45), 0.5);
        for (const x of [-6, 0.4, 6.6]) brush.mark(oval(x, 3.4 - Math.abs(x) * 0.1, 0.7), '#fff3c0');
        brush.mark(oval(-2.4, -5.4, 3, 1.1, -0.3), '#ffffff', 0.8);
      });
    });
  }
}

export function drawLeg(brush: Brush, look: PersonLook): void {
  if (look.body === 'bones') {
    brush.fill(limb(0, 0, 0, 11, 2.4), look.skin, { shade: 1.2 });
    brush.fill(soft([-8, 11, -3, 9, 3, 10, 4, 15, -8, 15]), look.skin, { shade: 1.5 });
    return;
  }
  const { leg, limb: thick } = buildOf(look);
  // Robes and gowns get boots alone, without trousers.
  if (look.body !== 'robe' && look.body !== 'gown') {
    brush.fill(limb(0, 0, 0, 8 + leg, 5.2 * thick, 4.6 * thick), look.under, { shade: 2 });
    folds(brush, look.under);
  }
  const boot = soft([-4.6, 5, -4.6, 5, 5, 5, 5, 5, 5.8, 16, 5.8, 16, -9.5, 16, -9.5, 16, -10, 12, -4.6, 10]);
  const armoured = look.body === 'plate';
  const colour = armoured ? (look.metal ?? steel) : leather;
  const dark = mix(colour, '#25130f', 0.6);
  const light = mix(colour, '#fff6d8', 0.55);
  // The boot moves down by the same extra length that the trousers gained, and is stretched in
  // width only. Its top at 5 + leg thus stays 3 above the trousers' end at 8 + leg, and no gap
  // opens at any length.
  brush.at(0, leg, 0, [0.6 + thick * 0.4, 1], () => {
    brush.fill(boot, colour, { shade: 2 });
    brush.fine(() => {
      // The sole and the cuff are longer than the boot is wide, so its outline has to cut them
      // off.
      brush.inside(boot, () => {
        brush.line([-11, 14.9, 7, 14.9], dark, 1.6, true);
        brush.line([-4.8, 6.6, 5.2, 6.6], armoured ? gold : light, 1.3, true);
      });
      if (armoured) {
        brush.line([-4.6, 9.8, 0, 11, 5.2, 9.6], dark, 0.7);
        brush.line([-8.4, 12.2, -6, 11, -4.4, 14], dark, 0.7);
      } else
        for (const y of [8.6, 10.4]) {
          brush.line([-4, y, -0.6, y + 1], dark, 0.7, true);
          brush.line([-0.6, y, -4, y + 1], dark, 0.7, true);
        }
      brush.line([-8.8, 12.4, -7, 11.2, -5, 11], light, 0.8);
    });
  });
}
