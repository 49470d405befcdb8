/*
 * Paints the staves that mark their bearer as a caster of spells. The grip is at 0, 0 and the head
 * is built round a point 50 above it, where the figure starts its spells. Most entries paint a
 * common shaft first and then their own head over it, some with an orb as the last layer. The
 * names in the table count as well: they decide what passes for a staff.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, type PersonLook, white, wood } from './look';

/**
 * The shaft reaches from 32 below the grip to 36 above it, so a head has to start near -36 to join
 * it. The collar colour serves the cap and both rings.
 */
function shaft(brush: Brush, colour: string, collar = gold): void {
  brush.fill(limb(0, 32, 0, -36, 2.4, 2.8), colour, { shade: 1.6 });
  brush.fill(box(-4, -36, 8, 4, 1.5), collar, { shade: 1 });
  const dark = mix(colour, '#2a1430', 0.45);
  const light = mix(colour, '#ffffff', 0.5);
  brush.fine(() => {
    // A strap is wound round the grip.
    for (let y = -9; y < 9; y += 2.2) brush.line([-2.5, y, 2.5, y + 1.3], dark, 0.6, true);
    brush.line([-1.2, 28, -1, 10], light, 0.6, true);
    brush.line([-1.2, -12, -1, -31], light, 0.6, true);
    for (const y of [13, -14]) brush.line([-2.6, y, 2.6, y], collar, 1.3, true);
  });
}
/**
 * The size follows the radius but the centre stays at -50, so any orb agrees with the start of the
 * spells. With a radius of 6.6 the bright spot sits at about -2, -52.5.
 */
function orb(brush: Brush, { magic = '#ff8a3c' }: PersonLook, radius: number): void {
  brush.fill(oval(0, -50, radius), magic, { shade: radius * 0.38 });
  brush.fine(() => {
    brush.glow(0, -49, radius * 0.85, '#ffffff', 0.55);
    brush.line([-radius * 0.5, -46, 0, -44.6, radius * 0.55, -46.6], mix(magic, '#ffffff', 0.7), 0.8);
  });
  brush.mark(oval(-radius * 0.3, -50 - radius * 0.38, radius * 0.33, radius * 0.26), '#fff', 0.95);
}

/** Staves, with which spells are cast. Spells leave them 50 above the grip. */
export const staves = {
  staff(brush, look) {
    shaft(brush, wood);
    // One outline makes both claws: up the left one, down its inner side to -39, and up again to
    // the right tip. The points added below close the right side.
    const claws = [-3, -34, -3, -34, -12, -42, -11, -55, -3, -60, -3, -60, -6, -52, -4, -44, 0, -39, 4, -44, 6, -52, 3, -60, 3, -60];
    brush.fill(soft([...claws, 11, -55, 12, -42, 3, -34, 3, -34]), gold, { shade: 2 });
    orb(brush, look, 6.6);
  },
  /** A sun with ribbons. */
  sunStaff(brush, look) {
    // The ribbon is painted before the shaft and so hangs behind it.
    brush.fill(soft([1, -36, 1, -36, 12, -30, 14, -14, 14, -14, 9, -19, 6, -14, 6, -14, 5, -27]), look.trim, { shade: 1.5 });
    shaft(brush, white);
    brush.at(0, -50, 0, 1, () => brush.fill(polygon(starPoints(8, 16, 9.5)), gold, { shade: 2 }));
    orb(brush, look, 6);
  },
  sceptre(brush, { magic = '#7fdcff' }) {
    shaft(brush, '#c8dcf4', '#6a8fd0');
    // The upright crystal comes last to cover the feet of the two small ones. It reaches 35 beyond
    // the shaft, up to -71; the others are 0.62 of its length.
    for (const [turn, size] of [
      [-42, 0.62],
      [42, 0.62],
      [0, 1],
    ])
      brush.at(0, -36, turn, size, () => {
        brush.fill(polygon([0, 0, -7, -15, 0, -35, 7, -15]), magic, { shade: 0 });
        brush.mark(polygon([0, 0, 0, -35, 7, -15]), mix(magic, '#2a50b0', 0.45));
        brush.mark(polygon([-2, -8, -4.5, -15, -2, -24]), '#fff', 0.85);
      });
  },
  /** A fork with lightning between its prongs. */
  rod(brush) {
    shaft(brush, '#4a3a6a');
    // The sign mirrors one prong to make the other. Both keep 8 or more from the middle at the
    // height of the bolt, which is at most 6 wide to each side.
    for (const side of [-1, 1])
      brush.fill(polygon([0, -34, 13 * side, -42, 14 * side, -64, 9 * side, -56, 8 * side, -45, 0, -40]), '#c3cedb', { shade: 1.5 });
    brush.fill(polygon([4, -70, -6, -53, -1, -53, -3, -41, 6, -58, 1, -58]), '#ffe45a', { shade: 0, line: 1 });
  },
  moonStaff(brush, look) {
    shaft(brush, '#d8d0f4');
    brush.fill(soft([8, -68, 8, -68, -8, -65, -15, -51, -8, -37, 6, -34, 17, -43, 17, -43, 5, -41, -4, -46, -3, -59]), '#fff0b0', {
      shade: 2.5,
    });
    brush.at(6, -53, 0, 1, () => brush.fill(polygon(starPoints(4, 7.5, 3)), look.magic ?? white, { shade: 0, line: 1 }));
  },
  /** A shepherd's staff with a bell. */
  crook(brush) {
    brush.fill(oval(-14, -33, 4.2, 4.8), gold, { shade: 1.5 });
    // Shaft and hook are one outline here, so the common shaft with its strap and rings is not
    // used.
    brush.fill(
      soft([
        -2.4, 30, -2.4, 30, -2.4, -44, -5, -53, -11, -53, -12, -42, -12, -42, -16, -42, -16, -42, -16, -55, -8, -60, 0, -56, 2.6, -44, 2.4,
        30, 2.4, 30,
      ]),
      '#b98548',
      { shade: 1.6 },
    );
  },
} satisfies Record<string, DrawLook>;

/**
 * The figure asks this to place the muzzle and the aura and to leave out the trace of a blade. A
 * new entry in the table changes all three for its bearer; no weapon at all counts as no staff.
 */
export const isStaff = (name: string | undefined): boolean => name !== undefined && name in staves;
