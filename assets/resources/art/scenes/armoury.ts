/*
 * Paints equipment from two independent choices: a painter gives the shape and a Style the
 * colours, the rank and the holy variant. `gearPicture` looks both up by number, while
 * `relicPicture` takes a fixed pair from its own list and puts a glow behind it. Painters such as
 * `weapon` or `helmet` only pass on to another painter, chosen by `isHoly` and partly by rank.
 * Each painter works around 0, 0 and from back to front; the two exported functions move the
 * result up by half the side, as `standing` has its origin at the foot.
 */
import type { Drawing } from '#engine/picture';
import type { Brush } from '../brush/brush';
import { mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { scalable } from '../brush/scalable';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { standing } from '../land/solid';
import { jewel } from './props';

/** Pictures of equipment. The position gives the shape, the family its materials and ornaments. All are drawn around 0, 0. */

interface Style {
  readonly metal: string;
  readonly trim: string;
  readonly cloth: string;
  readonly gem: string;
  /** 0 plain, 1 fine, 2 splendid. */
  readonly rank: number;
  /** Made for the goddess, not for a fight. */
  readonly isHoly: boolean;
}
/**
 * The family number is the place in this list, so a new style belongs at the end. An insertion in
 * the middle would give the later families other looks.
 */
const styles: readonly Style[] = [
  { metal: '#b4bcc8', trim: '#b4743c', cloth: '#9c6c40', gem: '#6cc060', rank: 0, isHoly: false },
  { metal: '#dce6f2', trim: '#f6c040', cloth: '#3c6cd0', gem: '#48b4f4', rank: 1, isHoly: false },
  { metal: '#6c647c', trim: '#f6b030', cloth: '#cc3430', gem: '#ff5c3c', rank: 2, isHoly: false },
  { metal: '#b8844c', trim: '#f4e4b0', cloth: '#68bc6c', gem: '#f88cb4', rank: 0, isHoly: true },
  { metal: '#e8eefc', trim: '#a8bce8', cloth: '#7c84e4', gem: '#5cdcf8', rank: 1, isHoly: true },
  { metal: '#fcd050', trim: '#e8902c', cloth: '#fff0d8', gem: '#f4503c', rank: 2, isHoly: true },
];
type Paint = (b: Brush, style: Style) => void;

const thin = { shade: 1.5 };
/** The right half of an outline from top to bottom, and the same on the left. */
const mirrored = (half: readonly number[]): number[] => [
  ...half,
  ...half.flatMap((_, i) => (i % 2 ? [] : [-half[half.length - 2 - i], half[half.length - 1 - i]])),
];
/**
 * Runs `draw` twice, with x mirrored the first time. Write the shape for the right side only.
 * Where the halves overlap in the middle, the right one lies on top.
 */
const bothSides = (b: Brush, draw: () => void): void => {
  for (const sign of [-1, 1]) b.at(0, 0, 0, [sign, 1], draw);
};
function stud(b: Brush, x: number, y: number, radius: number, colour: string): void {
  b.fill(oval(x, y, radius), colour, { shade: radius / 3 });
  b.mark(oval(x - radius / 3, y - radius / 3, radius / 3.2), '#ffffff', 0.85);
}
const rays = (b: Brush, y: number, tips: number, outer: number, inner: number, colour: string): void =>
  b.at(0, y, 0, 1, () => b.fill(polygon(starPoints(tips, outer, inner)), colour, { shade: 2 }));

const sword: Paint = (b, { metal, trim, cloth, gem, rank }) => {
  // The blade grows with the rank: the tip is at -34 for rank 0 and at -41 for rank 1. Rank 2
  // doesn't get here, as `weapon` hands it to `axe`.
  const tip = -34 - 7 * rank;
  b.fill(polygon([0, tip, 7.5, tip + 11, 6, 16, -6, 16, -7.5, tip + 11]), metal, { shade: 2 });
  b.mark(polygon([0, tip, 0, 16, -6, 16, -7.5, tip + 11]), '#ffffff', 0.45);
  b.fill(limb(0, 18, 0, 32, 3.4), cloth, thin);
  // `mirrored` adds the points again in reverse order with x negated: 5, 13, 18, 8 would go on
  // with -18, 8, -5, 13. The outline thus runs once around without crossing itself. The guard is
  // painted after blade and grip to hide the gap between them.
  b.fill(rank ? polygon(mirrored([5, 13, 18, 8, 15, 19, 4, 21])) : limb(-12, 17, 12, 17, 3.6), trim, thin);
  stud(b, 0, 35, 4.6, trim);
  if (rank) stud(b, 0, 16, 3.8, gem);
};
const axe: Paint = (b, { metal, trim, cloth, gem }) => {
  b.fill(limb(0, -30, 0, 38, 3.4), cloth, thin);
  bothSides(b, () => {
    b.fill(soft([2, -22, 2, -22, 12, -24, 18, -34, 18, -34, 26, -15, 18, 4, 18, 4, 12, -6, 2, -8, 2, -8]), mix(metal, '#ffffff', 0.35));
    b.line([18, -28, 23, -15, 18, -2], '#ffffff', 2);
  });
  // Painted after both halves of the head, so that it covers the place in the middle where they
  // meet the shaft.
  b.fill(polygon([0, -42, 5, -28, 6, -5, -6, -5, -5, -28]), trim, thin);
  stud(b, 0, -15, 4.4, gem);
  stud(b, 0, 37, 4.4, trim);
};
const staff: Paint = (b, { metal, trim, cloth, gem, rank }) => {
  b.fill(limb(0, -12, 0, 39, 3.6, 2.6), metal, thin);
  if (rank === 0) bothSides(b, () => b.fill(oval(11, -16, 12, 5.5, -0.7), cloth, thin));
  if (rank === 1) b.fill(soft([-9, -40, -9, -40, -17, -24, -8, -9, 10, -10, 18, -26, 18, -26, 6, -16, -6, -19, -11, -28]), metal, thin);
  if (rank === 2) rays(b, -24, 10, 18, 11, metal);
  b.fill(limb(-4, -4, 4, -4, 2.8), trim, thin);
  // The gem must sit in the head chosen above. For rank 2 its y is -26 + 2 = -24, the centre of
  // the rays; for rank 1 it moves 2 to the right, since the crescent isn't symmetrical.
  stud(b, rank === 1 ? 2 : 0, rank ? -26 + rank : -24, 8, gem);
};
/**
 * Sword, axe and staff are drawn upright and turned by 45 degrees here. Holiness is decided first,
 * so a holy style gets a staff at each rank; only then does rank 2 choose the axe.
 */
const weapon: Paint = (b, style) => b.at(0, 0, 45, 1, () => (style.isHoly ? staff : style.rank === 2 ? axe : sword)(b, style));

const shield: Paint = (b, { metal, trim, cloth, gem, rank }) => {
  const outline = rank ? soft(mirrored([0, -32, 12, -26, 26, -27, 26, -27, 23, 8, 0, 33])) : oval(0, 0, 29);
  b.fill(outline, rank ? trim : metal, { shade: 3 });
  // The same outline at 0.78 of its size leaves the first fill visible as a rim. On the round
  // shield of radius 29 the inner disc has about 22.6, so the rim is a good 6 wide.
  b.at(0, 0, 0, 0.78, () => b.fill(outline, cloth, { shade: 6 }));
  if (rank) rays(b, -2, 4 * rank, 17, 6 + rank, rank > 1 ? trim : metal);
  else for (const x of [-9, 9]) b.line([x, -20, x, 20], mix(cloth, '#000000', 0.35), 1.6, true);
  stud(b, 0, rank ? -2 : 0, rank ? 5.5 : 8, rank ? gem : metal);
};
const tome: Paint = (b, { metal, trim, cloth, gem, rank }) =>
  b.at(0, 0, -10, 1, () => {
    // The pages reach to x 24 and y 29, the cover only to 20 and 23. Painted first, they therefore
    // show as a strip on the right and at the bottom.
    b.fill(box(-19, -24, 43, 53, 4), '#fff4dc', thin);
    b.fill(box(-23, -29, 43, 52, 4), rank ? gem : cloth, { shade: 4 });
    b.fill(box(-24, -29, 8, 56, 3), metal, thin);
    rays(b, -3, 6 + 2 * rank, 14, 8, rank ? metal : trim);
    stud(b, 0, -3, 5, rank ? cloth : gem);
  });
const orb: Paint = (b, { metal, cloth, gem }) => {
  b.fill(polygon(mirrored([9, 12, 10, 22, 19, 31])), metal, { shade: 2 });
  b.fill(oval(0, -7, 24), cloth, { shade: 7 });
  b.glow(0, -5, 19, gem);
  b.mark(oval(-9, -17, 7, 4, -0.7), '#ffffff', 0.85);
  bothSides(b, () => b.fill(soft([0, 20, 16, 16, 26, -2, 26, -2, 14, 10, 0, 13]), metal, thin));
};
/**
 * A fighter's style gets a shield at each rank. Holy styles get the orb at rank 1 and the tome at
 * ranks 0 and 2.
 */
const offhand: Paint = (b, style) => (!style.isHoly ? shield : style.rank === 1 ? orb : tome)(b, style);

const cloak: Paint = (b, { metal, trim, cloth, gem, rank, isHoly }) => {
  // The dark inside of the cloak. It has to come before the two front halves, which leave it
  // visible between them.
  b.fill(soft(mirrored([12, -24, 21, -8, 31, 26, 31, 26, 16, 30, 0, 27])), mix(cloth, '#1c1040', 0.4));
  bothSides(b, () => {
    b.fill(soft([2, -22, 16, -22, 24, -4, 32, 26, 32, 26, 13, 31, 13, 31, 8, 4]), cloth, { shade: 4 });
    b.line([16, -8, 20, 10, 22, 26], mix(cloth, '#1c1040', 0.3), 1.6);
    if (rank) b.line([4, -16, 9, 6, 14, 28], trim, 2.6);
    b.fill(isHoly ? oval(14, -22, 15, 6.5, -0.35) : oval(10, -23, 13, 7, -0.15), rank ? metal : mix(cloth, '#ffffff', 0.25), { shade: 2 });
  });
  stud(b, 0, -17, 5.5, gem);
};

const helm: Paint = (b, { metal, trim, cloth, gem, rank }) => {
  if (rank === 1) b.fill(soft([-4, -16, -6, -30, 10, -35, 28, -24, 30, -8, 30, -8, 16, -20]), cloth);
  // Horns, like the plume of rank 1, are painted before the helm itself, so that its metal hides
  // their roots.
  if (rank === 2) bothSides(b, () => b.fill(soft([14, -2, 30, -10, 29, -33, 29, -33, 22, -18, 12, -15]), '#fff0d0', { shade: 2 }));
  b.fill(soft(mirrored([10, -22, 22, -8, 23, 24, 23, 24, 8, 31, 8, 31])), metal, { shade: 5 });
  b.fill(polygon(mirrored([17, 3, 16, 11, 5, 14, 6, 31])), '#2c2438', { shade: 0, glint: 0 });
  b.fill(limb(-21, -3, 21, -3, 3.4), trim, thin);
  b.fill(polygon(mirrored([3, -23, 4, 8, 0, 14])), trim, thin);
  if (rank) stud(b, 0, -4, 4.6, gem);
};
const crown: Paint = (b, { metal, trim, cloth, gem, rank }) => {
  // Rank 0 is a wreath and returns early, so nothing of the metal crown is added. Steps of 40
  // degrees give nine leaves; the flowers at 0, 120 and 240 are multiples of 40 and so each cover
  // a leaf.
  if (rank === 0) {
    b.ring(0, 2, 22, metal, 6);
    for (let turn = 0; turn < 360; turn += 40) b.at(0, 2, turn, 1, () => b.fill(oval(0, -22, 10, 5.5, 0.5), cloth, thin));
    for (const turn of [0, 120, 240])
      b.at(0, 2, turn, 1, () => {
        rays(b, -22, 6, 10, 7, gem);
        stud(b, 0, -22, 3, trim);
      });
    return;
  }
  b.fill(polygon(mirrored([0, -26, 10, -3, 19, -17, 22, 0, 31, -9, 25, 20])), metal, { shade: 4 });
  b.fill(box(-26, 14, 52, 11, 5), trim, { shade: 2 });
  bothSides(b, () => stud(b, 19, -18, 3.6, cloth));
  stud(b, 0, -27, 4.4, cloth);
  jewel(b, 0, 5, 10, gem);
};
const helmet: Paint = (b, style) => (style.isHoly ? crown : helm)(b, style);

const cuirass: Paint = (b, { metal, trim, cloth, gem, rank }) => {
  b.fill(polygon(mirrored([16, 12, 22, 29, 0, 32])), cloth, { shade: 2 });
  b.fill(soft(mirrored([0, -19, 8, -27, 8, -27, 20, -24, 21, -4, 15, 17, 15, 17])), rank ? metal : cloth, { shade: 5 });
  b.line([-16, 0, 0, 6, 16, 0], trim, 2);
  bothSides(b, () => {
    if (rank === 2) b.fill(polygon([20, -22, 31, -33, 30, -16]), trim, thin);
    b.fill(oval(23, -17, 11, 9, 0.6), rank === 1 ? trim : metal, { shade: 3 });
  });
  b.fill(box(-17, 12, 34, 7, 3), trim, thin);
  // Without a rank the stud becomes the buckle: y 15 lies within the belt, which spans 12 to 19.
  // With a rank it is a gem on the chest.
  stud(b, 0, rank ? -7 : 15, 5, rank ? gem : metal);
};
const gown: Paint = (b, { metal, trim, cloth, gem }) => {
  bothSides(b, () => b.fill(soft([10, -28, 22, -22, 31, 0, 31, 0, 20, 3, 20, 3, 12, -12]), mix(cloth, '#ffffff', 0.4), { shade: 2 }));
  b.fill(soft(mirrored([0, -21, 6, -29, 6, -29, 14, -26, 10, -6, 26, 28, 26, 28, 0, 32])), cloth, { shade: 5 });
  b.fill(polygon([0, -4, 10, 31, -10, 31]), metal, thin);
  b.fill(box(-12, -9, 24, 7, 3), trim, thin);
  stud(b, 0, -6, 5, gem);
};
const armour: Paint = (b, style) => (style.isHoly ? gown : cuirass)(b, style);

const boots: Paint = (b, { metal, trim, cloth, gem, rank, isHoly }) => {
  const leather = rank && !isHoly ? metal : cloth;
  // The rear boot comes first, a little higher and to the right, with its leather darkened by
  // 0.25. The value 0 also marks the front boot for the test below, so that only this one gets a
  // wing.
  for (const [x, y, dark] of [
    [9, -4, 0.25],
    [-7, 3, 0],
  ])
    b.at(x, y, 0, 1, () => {
      const outline = [-17, -22, -17, -22, 3, -22, 3, -22, 2, 6, 19, 14, 22, 25, 22, 25, -17, 25, -17, 25, -15, 4];
      b.fill(soft(outline), mix(leather, '#1c1040', dark), { shade: 4 });
      b.fill(box(-18, 22, 41, 6, 3), mix(trim, '#1c1040', 0.3), thin);
      b.fill(box(-20, -27, 26, 10, 4), isHoly ? metal : trim, { shade: 2 });
      if (rank && !dark) b.fill(polygon([-10, 8, -25, -12, -22, 0, -26, 1, -18, 11]), '#ffffff', thin);
      stud(b, -7, 7, 3.8, rank ? gem : metal);
    });
};

const ring: Paint = (b, { metal, trim, gem, rank, isHoly }) => {
  const band = isHoly || !rank ? metal : trim;
  // The 23 equals the radius 17 of the ring plus half of its widest stroke, 12. Change these
  // numbers together.
  b.reach(0, 10, 23);
  // Three strokes on one circle, each narrower than the one before. Of the dark 12 a border of
  // 2.25 remains on both sides of the 7.5 wide band, and the last is a shine along its middle.
  for (const [colour, width] of [
    ['#2a1a12', 12],
    [band, 7.5],
    [mix(band, '#ffffff', 0.55), 2],
  ] as const)
    b.ring(0, 10, 17, colour, width);
  if (rank) bothSides(b, () => b.fill(soft([4, -4, 16, -6, 23, -19, 23, -19, 10, -15]), isHoly ? trim : metal, thin));
  b.fill(box(-10, -12, 20, 9, 3), band, thin);
  if (isHoly) stud(b, 0, -18, 11 + rank, gem);
  else jewel(b, 0, -19, 14 + rank, gem);
};

const necklace: Paint = (b, { metal, trim, gem, rank, isHoly }) => {
  // Starts at 30 because the bead at 0 would hang at 0, 8, where the pendant is. That leaves
  // eleven beads on the chain.
  for (let turn = 30; turn < 360; turn += 30) b.at(0, -11, turn, 1, () => b.fill(oval(0, 19, 4.4), isHoly ? metal : trim, thin));
  if (rank === 2) rays(b, 17, 8, 18, 12, isHoly ? metal : trim);
  else b.fill(isHoly ? soft([0, -1, 0, -1, 14, 18, 0, 34, -14, 18]) : polygon([0, 0, 15, 16, 0, 34, -15, 16]), isHoly ? trim : metal);
  stud(b, 0, 17, 8, gem);
};

const emblem: Paint = (b, { metal, trim, cloth, gem, rank, isHoly }) => {
  bothSides(b, () => b.fill(polygon([2, 8, 15, 4, 22, 30, 14, 27, 9, 33]), isHoly && rank === 2 ? gem : cloth, thin));
  rays(b, -6, isHoly ? 12 : 8, 25 + rank, isHoly ? 20 : 18, isHoly ? metal : trim);
  b.fill(oval(0, -6, 15), cloth, { shade: 4 });
  // The remainder makes the inner star vary: four tips at rank 1, five at ranks 0 and 2.
  rays(b, -6, 5 - (rank % 2), 12, 5.5, isHoly ? gem : metal);
};

/**
 * The position number is the place in this list, beginning with 1 for the weapon. Keep the order.
 */
const painters: readonly Paint[] = [weapon, offhand, cloak, helmet, armour, boots, ring, necklace, emblem];
const side = 68;

/**
 * Number 1 is the first entry, and with six styles number 7 is the first again. Number 0 gives
 * index -1, which `at` reads as the last entry. The list must not be empty: the remainder would be
 * NaN and the result undefined, in spite of the exclamation mark.
 */
const inTurn = <T>(list: readonly T[], number: number): T => list.at((number - 1) % list.length)!;

/**
 * The picture of a piece of equipment. Both numbers count from 1, and begin anew after the last. Equipment is shown a little smaller than
 * other items, so it fills its picture to the edge.
 */
export const gearPicture = (position: number, family: number): Drawing =>
  scalable(standing(side, side, b => b.at(0, -side / 2, 0, 1.14, () => inTurn(painters, position)(b, inTurn(styles, family)))));

/**
 * The four colours are plain strings in a row, so the compiler doesn't notice when two are
 * swapped: metal, trim, cloth, gem.
 */
const relicLook = (paint: Paint, metal: string, trim: string, cloth: string, gem: string, rank: number, isHoly = false) => ({
  paint,
  style: { metal, trim, cloth, gem, rank, isHoly },
});
/**
 * Naming `tome`, `crown` or `orb` directly skips the choice by `isHoly`, which is how styles that
 * aren't holy get these shapes. `weapon` still chooses: its three entries become a sword, a staff
 * and an axe. The place in the list is the relic's number.
 */
const relicLooks = [
  relicLook(necklace, '#e0c088', '#c88c40', '#9c6c40', '#48d8b4', 1),
  relicLook(shield, '#c4c0b4', '#8c8478', '#5c6c70', '#f0a83c', 2),
  relicLook(boots, '#e8fcf4', '#f4d060', '#3cc8a4', '#5cdcf8', 1, true),
  relicLook(ring, '#58485c', '#c8c0d0', '#cc3430', '#e81c3c', 2),
  relicLook(tome, '#fcd050', '#e8902c', '#ffe8a0', '#d8441c', 2),
  relicLook(helm, '#88b868', '#f0d890', '#f8f0e0', '#ffb830', 1),
  relicLook(weapon, '#fff8dc', '#ffc430', '#3c6cd0', '#ff843c', 1),
  relicLook(weapon, '#f0f8ff', '#5cc8e8', '#48b4f4', '#3ca0ff', 1, true),
  relicLook(cloak, '#2c2848', '#c8a8ff', '#54409c', '#ffd83c', 2),
  relicLook(weapon, '#f8641c', '#ffd450', '#3c2430', '#fff080', 2),
  relicLook(crown, '#c8f0ff', '#6cb4f0', '#ffffff', '#3c78f0', 2),
  relicLook(orb, '#ffd860', '#e8902c', '#b04ce8', '#ffe0ff', 2),
];

/** A piece of exclusive equipment, counted from 1. It has a light of its own. */
export function relicPicture(number: number): Drawing {
  const { paint, style } = inTurn(relicLooks, number);
  return scalable(
    standing(side, side, b => {
      // The light must come before the equipment to lie behind it. Its radius is half the side, so
      // it spans the whole picture, and the scale of 1.05 instead of 1.14 leaves more of it
      // visible.
      b.glow(0, -side / 2, side / 2, mix(style.gem, '#ffffff', 0.6));
      b.at(0, -side / 2, 0, 1.05, () => paint(b, style));
    }),
  );
}
