/*
 * Builds a two-legged figure as a flat list of pieces, each hung by name on another one through
 * its "on" field. Helpers turn one look into pieces for cape, wings, hair, hands and magic; those
 * for things a look may lack return an empty list, so that the result can be spread into place.
 * The build's measures go into both positions and drawings, so joints and pictures have to use the
 * same factors. The names are a contract: a piece that others hang on must be there even when it
 * draws nothing.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { oval, polygon, soft } from '#art/brush/shapes';
import { drawWing } from '../beasts/dragonLimbs';
import { foldedWing } from '../clips/people';
import { moods, type Piece, shadow } from '../puppet';
import { bodies } from './bodies';
import { buildOf, hipsOf } from './builds';
import { drawHead } from './face';
import { tress } from './hair';
import { drawArm, drawLeg } from './limbs';
import type { PersonLook } from './look';
import { bowString, offhand } from './offhand';
import { pack } from './packs';
import { isStaff } from './staves';
import { weapons } from './weapons';

/** Two-legged folk: heroes, goblins, skeletons. All face left, and every piece turns about its own 0, 0. */

/** Degrees that a thing in the far hand leans out, so that it leaves the face free. */
const lean: Partial<Record<string, number>> = { bow: -24, dagger: -38, flame: -8 };

function cape(look: PersonLook): Piece[] {
  if (!look.cape) return [];
  const colour = look.cape;
  const draw = (brush: Brush) => {
    brush.fill(soft([-8, 0, -8, 0, 9, -1, 9, -1, 20, 16, 26, 33, 26, 33, 16, 31, 8, 35, -2, 32, -10, 34, -10, 34]), colour, { shade: 5 });
    const dark = mix(colour, '#1c1040', 0.4);
    const light = mix(colour, '#fff6d8', 0.35);
    brush.line([8, 8, 14, 20, 15, 29], dark, 1.5);
    brush.fine(() => {
      // The index spreads the folds towards the hem. The first runs from -3 to -4, the third from
      // 11.5 to 16.5.
      for (const [i, x] of [-3, 1.5, 11.5].entries()) {
        brush.line([x, 6, x + 2 + 2 * i, 18, x + 3 * i - 1, 30], dark, 1);
        brush.line([x - 1.3, 6, x + 0.7 + 2 * i, 18, x + 3 * i - 2.3, 30], light, 0.6);
      }
      brush.line([-9, 31.6, -2, 29.6, 8, 32.6, 16, 28.6, 24, 30.4], look.trim, 1.4, true);
    });
  };
  const [width, height] = buildOf(look).trunk;
  // The cape is stretched by the trunk's own width and height and hangs at the height of the neck,
  // so it fits wide and tall builds alike.
  const hanging = (brush: Brush) => brush.at(0, 0, 0, [width, height], () => draw(brush));
  return [{ name: 'cape', on: 'body', x: 3, y: -23 * height, layer: 0, draw: hanging }];
}

/** Wings, which open and beat once in every clip. Whoever only stands or walks keeps them folded. */
function wings(look: PersonLook): Piece[] {
  if (!look.wings) return [];
  const colours = { hide: look.cloth, web: look.wings, horn: '#f6e9cb', belly: look.wings, eyes: look.wings };
  return [-1, 1].map(side => ({
    name: side < 0 ? 'farWing' : 'nearWing',
    on: 'body',
    x: side * 6,
    y: -16 * buildOf(look).trunk[1],
    layer: 0,
    // The negative scale of the far side mirrors the picture, so one drawing serves both wings.
    draw: brush => brush.at(0, 0, 0, [side * 0.33, 0.33], () => drawWing(brush, colours)),
    // The spread runs from the folded width to 1 at the middle of the clip and back, so a clip
    // begins and ends with folded wings. The turn swings 10 degrees one way by the first quarter
    // and 10 the other way by the third, mirrored by side.
    move: share => ({ r: side * 10 * Math.sin(share * 2 * Math.PI), sx: foldedWing + (1 - foldedWing) * Math.sin(share * Math.PI) }),
  }));
}

/** Two long ends that fly behind. */
function scarf(brush: Brush, colour: string): void {
  brush.fill(soft([-4, -5, -4, -5, 14, -12, 30, -6, 50, -16, 50, -16, 44, -2, 48, 6, 48, 6, 28, 4, 12, 2, -2, 6]), colour, { shade: 3 });
  brush.fill(soft([-4, -2, -4, -2, 14, 2, 24, 13, 42, 14, 42, 14, 33, 22, 34, 31, 34, 31, 18, 24, 8, 12, -4, 7]), colour, { shade: 3 });
}

/** Hair that swings: it hangs behind the body. */
function locks(look: PersonLook): Piece[] {
  const colour = look.hairColour ?? look.cloth;
  if (look.hair === 'long') {
    const flow = soft([-14, -4, 14, -10, 19, 8, 18, 26, 22, 40, 22, 40, 8, 38, 2, 42, 2, 42, -4, 34, -10, 20]);
    const draw = (brush: Brush) => {
      tress(
        brush,
        flow,
        colour,
        [-11, -7, -3, 1, 5, 9, 13].map((x, i) => [x, -4, x + 4, 16, x + 2 * i - 4, 40]),
        5,
      );
    };
    return [{ name: 'locks', on: 'neck', x: 8, y: -18, layer: 0, draw }];
  }
  if (look.head === 'mask') return [{ name: 'locks', on: 'neck', x: 12, y: -3, layer: 0, draw: brush => scarf(brush, look.trim) }];
  if (look.hair !== 'tail' || look.head === 'hood') return [];
  const draw = (brush: Brush) => {
    const tail = soft([-6, -5, 6, -9, 20, -3, 26, 14, 20, 34, 20, 34, 13, 25, 6, 28, 6, 28, 8, 14, 0, 6]);
    tress(
      brush,
      tail,
      colour,
      [0, 3, 6, 9].map(i => [2, -6 + i, 12 + i, -4 + i, 9 + i, 26 + i]),
      4,
    );
    brush.fill(oval(1, -1, 5, 6), look.trim, { shade: 1.5 });
  };
  return [{ name: 'locks', on: 'neck', x: 18, y: -38, layer: 0, draw }];
}

function plume(look: PersonLook): Piece[] {
  if (look.head !== 'helm') return [];
  const feathers = soft([-4, 2, -4, 2, -3, -9, 8, -15, 22, -12, 32, -1, 34, 12, 34, 12, 26, 7, 24, 10, 18, 4, 14, 6, 8, 2, 4, 4, 4, 4]);
  // The feathers match the cape if there is one, and are red otherwise.
  const colour = look.cape ?? '#d8402f';
  const draw = (brush: Brush) => {
    tress(
      brush,
      feathers,
      colour,
      [0, 2.5, 5, 7.5, 10].map(i => [-1, -1 + i / 3, 12, -13 + i, 31 - i, 10]),
      3.5,
    );
  };
  return [{ name: 'plume', on: 'neck', x: 4, y: -48, layer: 1, draw }];
}

function farHand(look: PersonLook): Piece {
  const { off } = look;
  const place = { name: 'off', on: 'farArm', y: 16, turn: -42 + (lean[off ?? ''] ?? 0), layer: 2 };
  // An empty hand still yields the piece, without a drawing, since the muzzle or the aura may hang
  // on it.
  if (!off) return place;
  const item = off === 'dagger' ? weapons.dagger : offhand[off];
  // Only a bow has a second picture. For the rest this is false, and spreading false adds no
  // field.
  const drawn = off === 'bow' && { faces: { drawn: (brush: Brush) => offhand.drawn(brush) } };
  return { ...place, draw: brush => item(brush, look), ...drawn };
}

/** What the near hand holds: the weapon or, while the person gathers, a hatchet or a pick. */
function nearHand(look: PersonLook): Piece {
  return {
    name: 'main',
    on: 'nearArm',
    y: 16,
    turn: 62,
    // Without a weapon nothing is drawn here, yet the piece stays: it carries the gathering tools
    // and, unless there is a bow, the muzzle.
    draw: brush => look.main && weapons[look.main](brush, look),
    faces: { hatchet: weapons.hatchet, pick: brush => weapons.pick(brush) },
  };
}

/** The point at which shots and spells start. */
const muzzle = ({ main, off }: PersonLook): Piece =>
  off === 'bow' ? { name: 'muzzle', on: 'off', x: -16 } : { name: 'muzzle', on: 'main', y: isStaff(main) ? -50 : -20 };

/** Light around staff or flame while a spell is cast. */
function aura(look: PersonLook): Piece[] {
  const { magic, main } = look;
  if (!magic) return [];
  // Without a staff the light goes to the far hand, 14 above the grip, where a flame burns.
  const [on, y] = isStaff(main) ? ['main', -50] : ['off', -14];
  const draw = (brush: Brush) => {
    brush.glow(0, 0, 26, magic);
    brush.glow(0, 0, 11, '#ffffff');
  };
  return [{ name: 'aura', on, y, kind: 'light', hidden: true, draw }];
}

/** A ball of magic over the open hand. */
function bloom({ magic }: PersonLook): Piece[] {
  if (!magic) return [];
  const draw = (brush: Brush) => {
    brush.glow(0, 0, 24, magic, 0.9);
    brush.mark(polygon(starPoints(8, 15, 7)), magic, 0.55);
    brush.mark(oval(0, 0, 8.6), magic);
    brush.mark(oval(-0.6, -0.8, 6.2), mix(magic, '#ffffff', 0.6));
    brush.mark(oval(-1.2, -1.6, 3.4), '#ffffff');
    // The step 1.257 is a fifth of a full turn, so five sparks stand evenly round the ball. They
    // shrink from 1.5 to 0.78.
    for (let i = 0; i < 5; i++) brush.mark(oval(Math.sin(i * 1.257) * 13, Math.cos(i * 1.257) * 13, 1.5 - i * 0.18), '#ffffff', 0.9);
  };
  // An eight-pointed star looks the same after 45 degrees, so it ends the clip as it began.
  const move = (share: number) => ({ r: 45 * share });
  return [{ name: 'bloom', on: 'farArm', x: -1, y: 32, kind: 'flat', hidden: true, draw, move }];
}

/** The trace of a blade: a crescent in front, thin at its ends. */
function smear(look: PersonLook): Piece[] {
  if (!look.main || isStaff(look.main)) return [];
  const crescent = (outer: number, inner: number) => {
    // The outer edge is given for a radius of 1 and scaled by one number, the inner edge by
    // another. With 54 and 37 the crescent is about 16 thick at its left; the pale one, with 52.5
    // and 41.5, is about 10 and lies within it.
    const far = [0.48, -0.98, 0.48, -0.98, -0.5, -0.86, -1, -0.08, -0.72, 0.7, -0.72, 0.7].map(value => value * outer);
    return soft([...far, ...[-1.02, 0.02, -0.62, -0.7].map(value => value * inner)]);
  };
  const draw = (brush: Brush) => {
    brush.reach(0, 0, 60);
    brush.mark(crescent(54, 37), '#ffd870', 0.55);
    brush.mark(crescent(52.5, 41.5), '#fffbe6', 0.95);
  };
  return [{ name: 'smear', on: 'root', x: -8, y: -38, kind: 'flat', hidden: true, draw }];
}

/** The pieces of a person, back to front. */
export function person(look: PersonLook): Piece[] {
  const leg = (brush: Brush) => drawLeg(brush, look);
  const build = buildOf(look);
  const [wide, high] = build.trunk;
  const hips = hipsOf(build);
  // Positions on the body are multiplied by the build's height by hand, because the trunk is
  // scaled within its own drawing and passes nothing on to the other pieces. At a height of 1.1
  // the shoulders sit at -20.9 and the neck at -25.3; a new piece on the body needs the same
  // factor.
  const shoulders = -19 * high;
  return [
    shadow(23),
    { name: 'root' },
    { name: 'body', on: 'root', y: -hips },
    { name: 'neck', on: 'body', y: -23 * high, size: build.head },
    ...pack(look),
    ...wings(look),
    ...cape(look),
    ...locks(look),
    { name: 'farArm', on: 'body', x: -10 - build.shoulder, y: shoulders, turn: 42, layer: 0, draw: brush => drawArm(brush, look, false) },
    { name: 'farLeg', on: 'root', x: -5 * wide, y: 1 - hips, draw: leg },
    { name: 'nearLeg', on: 'root', x: 7 * wide, y: 1 - hips, draw: leg },
    { name: 'trunk', on: 'body', draw: brush => brush.at(0, 0, 0, build.trunk, () => bodies[look.body](brush, look)) },
    ...plume(look),
    // The string lies behind the face, though the bow is before it.
    ...(look.off === 'bow' ? [{ name: 'string', on: 'off', layer: 1, kind: 'flat', hidden: true, draw: bowString } as const] : []),
    { name: 'brow', on: 'neck', y: -38, layer: 1 },
    { name: 'head', on: 'neck', ...moods((brush, mood) => drawHead(brush, look, mood)) },
    farHand(look),
    { name: 'nearArm', on: 'body', x: 11 + build.shoulder, y: shoulders, turn: -28, layer: 3 },
    nearHand(look),
    { name: 'nearHand', on: 'nearArm', draw: brush => drawArm(brush, look, true) },
    { name: 'back', on: 'nearArm', y: -1 },
    muzzle(look),
    ...aura(look),
    ...bloom(look),
    ...smear(look),
  ];
}
