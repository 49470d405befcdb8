import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, soft } from '#art/brush/shapes';
import { drawWing } from '../beasts/dragonLimbs';
import { moods, type Piece, shadow } from '../puppet';
import { bodies } from './bodies';
import { drawHead } from './face';
import { drawArm, drawLeg } from './limbs';
import type { PersonLook } from './look';
import { offhand } from './offhand';
import { isStaff } from './staves';
import { weapons } from './weapons';

/** Two-legged folk: heroes, goblins, skeletons. All face left, and every piece turns about its own 0, 0. */

/** How far a thing in the far hand leans out, so that it leaves the face free. */
const lean: Partial<Record<string, number>> = { bow: -24, dagger: -38, flame: -8 };

function cape(look: PersonLook): Piece[] {
  if (!look.cape) return [];
  const colour = look.cape;
  const draw = (brush: Brush) => {
    brush.fill(soft([-8, 0, -8, 0, 9, -1, 9, -1, 20, 16, 26, 33, 26, 33, 16, 31, 8, 35, -2, 32, -10, 34, -10, 34]), colour, { shade: 5 });
    brush.line([8, 8, 14, 20, 15, 29], mix(colour, '#1c1040', 0.4), 1.5);
  };
  return [{ name: 'cape', on: 'body', x: 3, y: -23, layer: 0, draw }];
}

/** They beat once in every clip. */
function wings(look: PersonLook): Piece[] {
  if (!look.wings) return [];
  const colours = { hide: look.cloth, web: look.wings, horn: '#f6e9cb', belly: look.wings, eyes: look.wings };
  return [-1, 1].map(side => ({
    name: side < 0 ? 'farWing' : 'nearWing',
    on: 'body',
    x: side * 6,
    y: -16,
    layer: 0,
    draw: brush => brush.at(0, 0, 0, [side * 0.33, 0.33], () => drawWing(brush, colours)),
    move: share => ({ r: side * 10 * Math.sin(share * 2 * Math.PI) }),
  }));
}

/** Hair that swings: it hangs behind the body. */
function locks(look: PersonLook): Piece[] {
  const colour = look.hairColour ?? look.cloth;
  if (look.hair === 'long') {
    const flow = soft([-14, -4, 14, -10, 19, 8, 18, 26, 22, 40, 22, 40, 8, 38, 2, 42, 2, 42, -4, 34, -10, 20]);
    return [{ name: 'locks', on: 'neck', x: 8, y: -18, layer: 0, draw: brush => brush.fill(flow, colour, { shade: 5 }) }];
  }
  if (look.hair !== 'tail' || look.head === 'hood' || look.head === 'mask') return [];
  const draw = (brush: Brush) => {
    brush.fill(soft([-6, -5, 6, -9, 20, -3, 26, 14, 20, 34, 20, 34, 13, 25, 6, 28, 6, 28, 8, 14, 0, 6]), colour, { shade: 4 });
    brush.fill(oval(1, -1, 5, 6), look.trim, { shade: 1.5 });
  };
  return [{ name: 'locks', on: 'neck', x: 18, y: -38, layer: 0, draw }];
}

function plume(look: PersonLook): Piece[] {
  if (look.head !== 'helm') return [];
  const feathers = soft([-4, 2, -4, 2, -3, -9, 8, -15, 22, -12, 32, -1, 34, 12, 34, 12, 26, 7, 24, 10, 18, 4, 14, 6, 8, 2, 4, 4, 4, 4]);
  return [
    { name: 'plume', on: 'neck', x: 4, y: -48, layer: 1, draw: brush => brush.fill(feathers, look.cape ?? '#d8402f', { shade: 3.5 }) },
  ];
}

function farHand(look: PersonLook): Piece {
  const { off } = look;
  const place = { name: 'off', on: 'farArm', y: 16, turn: -42 + (lean[off ?? ''] ?? 0), layer: 2 };
  if (!off) return place;
  const item = off === 'dagger' ? weapons.dagger : offhand[off];
  const drawn = off === 'bow' && { faces: { drawn: (brush: Brush) => offhand.drawn(brush) } };
  return { ...place, draw: brush => item(brush, look), ...drawn };
}

/** Axe and pick are there for whoever gathers, whatever else he holds. */
function nearHand(look: PersonLook): Piece {
  return {
    name: 'main',
    on: 'nearArm',
    y: 16,
    turn: 62,
    draw: brush => look.main && weapons[look.main](brush, look),
    faces: { hatchet: weapons.hatchet, pick: brush => weapons.pick(brush) },
  };
}

/** Where shots and spells leave. */
const muzzle = ({ main, off }: PersonLook): Piece =>
  off === 'bow' ? { name: 'muzzle', on: 'off', x: -16 } : { name: 'muzzle', on: 'main', y: isStaff(main) ? -50 : -20 };

/** Light around staff or flame while a spell is cast. */
function aura(look: PersonLook): Piece[] {
  const { magic, main } = look;
  if (!magic) return [];
  const [on, y] = isStaff(main) ? ['main', -50] : ['off', -14];
  const draw = (brush: Brush) => {
    brush.glow(0, 0, 26, magic);
    brush.glow(0, 0, 11, '#ffffff');
  };
  return [{ name: 'aura', on, y, kind: 'light', hidden: true, draw }];
}

/** The trace of a blade: a crescent in front, thin at its ends. */
function smear(look: PersonLook): Piece[] {
  if (!look.main || isStaff(look.main)) return [];
  const crescent = (outer: number, inner: number) => {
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
  return [
    shadow(23),
    { name: 'root' },
    { name: 'body', on: 'root', y: -17 },
    { name: 'neck', on: 'body', y: -23 },
    ...wings(look),
    ...cape(look),
    ...locks(look),
    { name: 'farArm', on: 'body', x: -10, y: -19, turn: 42, layer: 0, draw: brush => drawArm(brush, look, false) },
    { name: 'farLeg', on: 'root', x: -5, y: -16, draw: leg },
    { name: 'nearLeg', on: 'root', x: 7, y: -16, draw: leg },
    { name: 'trunk', on: 'body', draw: brush => bodies[look.body](brush, look) },
    ...plume(look),
    { name: 'brow', on: 'neck', y: -38, layer: 1 },
    { name: 'head', on: 'neck', ...moods((brush, mood) => drawHead(brush, look, mood)) },
    farHand(look),
    { name: 'nearArm', on: 'body', x: 11, y: -19, turn: -28, layer: 3 },
    nearHand(look),
    { name: 'nearHand', on: 'nearArm', draw: brush => drawArm(brush, look, true) },
    { name: 'back', on: 'nearArm', y: -1 },
    muzzle(look),
    ...aura(look),
    ...smear(look),
  ];
}
