/*
 * Paints the game's name from ready outlines, one path for each letter. `letters` sets up the
 * place, turn and size of each letter and hands its path to a painter, and `draw` calls it once
 * per layer, from the glow behind to the shine on top.
 */
import { down, gradient, radial } from '#art/brush/pen';
import type { Ctx, Drawing } from '#engine/picture';
import { nameOutlines } from './name.gen';

const size = 124;
/** How each letter is moved, turned and enlarged, so that they dance a little. */
const stands = [
  { rise: 6, turn: -4, grow: 1 },
  { rise: -6, turn: 2, grow: 1.06 },
  { rise: -6, turn: -2, grow: 1.06 },
  { rise: 6, turn: 4, grow: 1 },
] as const;
/**
 * Less than the letter size of 124, so neighbouring squares overlap by 8. Four letters give a
 * width of 60 + 124 + 3 * 116 = 532.
 */
const step = 116;
const margin = 30;

function letters(c: Ctx, paint: (path: Path2D) => void): void {
  nameOutlines.forEach((outline, i) => {
    // There must be a stand for every outline: a fifth letter would find none and fail here.
    const { rise, turn, grow } = stands[i];
    c.save();
    c.translate(margin + size / 2 + i * step, margin + size / 2 + rise);
    c.rotate((turn * Math.PI) / 180);
    c.scale((size / 100) * grow, (size / 100) * grow);
    c.translate(-50, -50);
    paint(new Path2D(outline));
    c.restore();
  });
}

const outline = (c: Ctx, colour: string | CanvasGradient, width: number): void =>
  letters(c, path => {
    c.lineJoin = 'round';
    c.strokeStyle = colour;
    c.lineWidth = width;
    c.stroke(path);
  });

/** The game's name in gold, with a bright edge, dark wood around it and light behind. */
export const gameName: Drawing = {
  width: 2 * margin + size + 3 * step,
  height: 2 * margin + size,
  draw(c, width, height) {
    c.fillStyle = radial(c, 0, 0, 1, ['#ffe9a860', '#ffd98a30', '#ffd98a00']);
    c.save();
    c.translate(width / 2, height / 2);
    c.scale(width / 2, height / 2);
    c.fillRect(-1, -1, 2, 2);
    c.restore();
    c.save();
    c.translate(0, 7);
    outline(c, '#1a0d06b0', 21);
    c.restore();
    // Each stroke is narrower than the one before, so a band of every colour stays visible at the
    // edge.
    outline(c, '#3a1c0c', 20);
    outline(c, down(c, ['#c9802a', '#8a4a16'], 0, 100), 13);
    outline(c, '#fff3c4', 5.5);
    letters(c, path => {
      c.fillStyle = down(c, ['#fffbe0', '#ffe07a', '#f6a82a', '#c9701a'], 4, 96);
      c.fill(path);
      c.save();
      c.clip(path);
      c.fillStyle = gradient(c, ['#ffffffd0', '#ffffff20'], [0, 0, 0, 46]);
      c.beginPath();
      c.ellipse(50, 10, 70, 34, -0.12, 0, Math.PI * 2);
      c.fill();
      c.restore();
    });
  },
};
