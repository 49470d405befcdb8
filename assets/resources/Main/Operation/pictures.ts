/*
 * Draws the pictures of the stick, the way arrow and the button tail on a canvas. Loading the
 * module registers them under one folder, and controlPicture then asks for a frame by its path
 * there. Registration therefore comes before any use of controlPicture.
 */
import { pictureAt } from '#engine/assets/picture';
import { type Ctx, type Drawing, registerPictures, type SpriteFrame } from '#engine/picture';
import { shade } from '#kit/theme';

/**
 * Only lays the path and drops the one before it; the caller fills and strokes.
 */
function disc(c: Ctx, middle: number, radius: number): void {
  c.beginPath();
  c.arc(middle, middle, radius, 0, 2 * Math.PI);
}
/**
 * Spreads the colours evenly, so three of them sit at 0, 0.5 and 1. It needs at least two, since a
 * single one would divide zero by zero.
 */
function falling(c: Ctx, top: number, bottom: number, colours: readonly string[]): CanvasGradient {
  const gradient = c.createLinearGradient(0, top, 0, bottom);
  for (const [i, colour] of colours.entries()) gradient.addColorStop(i / (colours.length - 1), colour);
  return gradient;
}

const drawings = {
  /** The disc below the stick, through which the map shows. */
  stickBase: {
    width: 220,
    height: 220,
    draw(c) {
      // The gradient starts at radius 40, so the middle keeps the faintest tint and the glass
      // thickens towards the rim.
      const glass = c.createRadialGradient(110, 110, 40, 110, 110, 106);
      glass.addColorStop(0, '#0b122618');
      glass.addColorStop(1, '#0b122670');
      disc(c, 110, 106);
      Object.assign(c, { fillStyle: glass, strokeStyle: '#fff3d6b0', lineWidth: 3 });
      c.fill();
      c.stroke();
      // With the origin in the middle, one mark drawn at the top can be turned by quarters into
      // all four directions.
      c.translate(110, 110);
      c.fillStyle = '#fff3d6c8';
      for (let side = 0; side < 4; side++) {
        c.fill(new Path2D('M0 -96 L12 -79 L0 -84 L-12 -79 Z'));
        c.rotate(Math.PI / 2);
      }
    },
  },
  stickKnob: {
    width: 92,
    height: 92,
    draw(c) {
      // Radius 43 plus half the line gives 44.5, which fits within the 46 from middle to edge.
      disc(c, 46, 43);
      Object.assign(c, { fillStyle: falling(c, 3, 89, shade.gold), strokeStyle: '#2a1a12', lineWidth: 3 });
      c.fill();
      c.stroke();
      disc(c, 46, 34);
      Object.assign(c, { fillStyle: falling(c, 12, 80, shade.paper), strokeStyle: '#8a5214', lineWidth: 2 });
      c.fill();
      c.stroke();
    },
  },
  /** An arrow that points to the right. */
  wayArrow: {
    width: 84,
    height: 72,
    draw(c) {
      // The tip ends at x 80; half the line of 4 brings it to 82, inside the width of 84.
      const arrow = new Path2D('M80 36 L38 4 L42 23 L5 21 L13 36 L5 51 L42 49 L38 68 Z');
      Object.assign(c, { fillStyle: falling(c, 4, 68, shade.buttonGold), strokeStyle: '#2a1a12', lineWidth: 4, lineJoin: 'round' });
      c.fill(arrow);
      c.stroke(arrow);
    },
  },
  /** The tail below a map button, which points at the button's unit. */
  tail: {
    width: 30,
    height: 20,
    draw(c) {
      const tail = new Path2D('M3 2 L27 2 L15 17 Z');
      Object.assign(c, { fillStyle: shade.gold[1], strokeStyle: '#2a1a12', lineWidth: 3, lineJoin: 'round' });
      c.fill(tail);
      c.stroke(tail);
    },
  },
} satisfies Record<string, Drawing>;

const folder = 'Main/Operation/Textures';
/**
 * The wider type lets any string be looked up; a name without a drawing gives undefined.
 */
const byName: Readonly<Record<string, Drawing>> = drawings;
registerPictures(folder, name => byName[name]);

export const controlPicture = (name: keyof typeof drawings): SpriteFrame => pictureAt(`${folder}/${name}`);
