import type { Drawing } from '#engine/picture';
import { circle, ellipse, gradient, radial, within } from '../brush/pen';

const rim = '#ff4a30';
const bright = '#ffd9b8';

const disc = (stops: readonly string[], line: string, width: number): Drawing => ({
  width: 500,
  height: 500,
  draw(c) {
    circle(c, 250, 250, 250 - width / 2, { fill: radial(c, 250, 250, 250, stops), line, width });
  },
});
const box = (fill: string, line: string, width: number): Drawing => ({
  width: 40,
  height: 40,
  inset: [14, 14, 14, 14],
  draw: (c, w, h) => within(c, w, h, width / 2, 8, { fill, line, width }),
});

/** White, to be tinted: an upright streak of light that thins out at both ends. */
const beam: Drawing = {
  width: 64,
  height: 128,
  draw(c) {
    c.translate(32, 64);
    c.scale(0.5, 1);
    circle(c, 0, 0, 64, { fill: radial(c, 0, 0, 64, ['#ffffffff', '#ffffffe0', '#ffffff70', '#ffffff00']) });
  },
};

/** An arrow that points up. */
const heading: Drawing = {
  width: 48,
  height: 64,
  draw(c) {
    const arrow = new Path2D('M24 4 L44 34 L32 34 L32 60 L16 60 L16 34 L4 34 Z');
    c.fillStyle = gradient(c, ['#ffffff', '#ffd45a'], [0, 4, 0, 60]);
    c.strokeStyle = '#5a3a14d0';
    c.lineWidth = 5;
    c.lineJoin = 'round';
    c.stroke(arrow);
    c.fill(arrow);
  },
};

/** Pictures that a fight shows on the map. */
export const battle = {
  warningDisc: disc(['#e0102038', '#e0102040', '#e0102048', '#f0182058', '#ff282090'], rim, 8),
  warningDiscFill: disc(['#d0001060', '#d0001068', '#e0101078', '#ff5020c0'], bright, 5),
  warningBox: box('#e0102050', rim, 5),
  warningBoxFill: box('#d8081080', bright, 2),
  warningLine: {
    width: 250,
    height: 8,
    draw(c, width, height) {
      c.fillStyle = gradient(c, [`${rim}60`, rim, rim], [0, 0, width, 0]);
      c.fillRect(0, 0, width, height);
    },
  },
  beam,
  heading,
  /** The ring under a unit's feet where two teams fight, in the colour of its team. */
  teamRing: {
    width: 96,
    height: 46,
    draw(c) {
      ellipse(c, 48, 23, 44, 19, { fill: '#ffffff48' });
      ellipse(c, 48, 23, 44, 19, { line: '#22140cb0', width: 8 });
      ellipse(c, 48, 23, 44, 19, { line: '#ffffff', width: 5.5 });
    },
  },
  groundShadow: { width: 100, height: 42, draw: c => ellipse(c, 50, 21, 49, 20, { fill: '#14301a60' }) },
} satisfies Record<string, Drawing>;
