import type { Drawing, Quad, SpriteFrame } from '#engine/picture';

export interface Light {
  /** Width of the band, as a fraction of the picture's width. */
  readonly width: number;
  /** Angle of the band, in degrees. */
  readonly angle: number;
  readonly colour: number;
  /** Whether the band fades towards its edges. */
  readonly gradient: boolean;
  /** Whether a faint glow surrounds the band. */
  readonly fog: boolean;
  /** Whether transparent parts of the picture stay unlit. */
  readonly crop: boolean;
}

const FRAMES = 40;
/** Number of horizontal strips that make up a slanted band. */
const STRIPS = 8;
type Part = readonly [from: number, to: number, alpha: number];
const plain: readonly Part[] = [[-0.5, 0.5, 0.45]];
const soft: readonly Part[] = [
  [-0.5, -0.2, 0.18],
  [-0.2, 0.2, 0.45],
  [0.2, 0.5, 0.18],
];
const fog: Part = [-1, 1, 0.12];

/**
 * Creates the frames of a band of light that crosses a picture. Each frame shows a part of the picture's shape, filled with the light's
 * colour.
 */
export function lightFrames({ drawing }: SpriteFrame, width: number, height: number, light: Light): SpriteFrame[] {
  const shape = shapeOf(light.crop ? drawing : undefined, width, height, light.colour);
  const parts = [...(light.gradient ? soft : plain), ...(light.fog ? [fog] : [])];
  const slant = height / Math.tan((light.angle * Math.PI) / 180) / width;
  const travel = 1 + light.width + Math.abs(slant);
  return Array.from({ length: FRAMES }, (_, i) => {
    const middle = (i / (FRAMES - 1)) * travel - (light.width + Math.abs(slant)) / 2;
    const quads = (): Quad[] => parts.flatMap(part => bandOf(shape, part, middle, light.width, slant));
    return { name: 'light', id: `light${i}`, width, height, quads, isValid: true };
  });
}

function bandOf(drawing: Drawing, [from, to, alpha]: Part, middle: number, breadth: number, slant: number): Quad[] {
  const { width, height } = drawing;
  const quads: Quad[] = [];
  for (let strip = 0; strip < STRIPS; strip++) {
    const top = strip / STRIPS;
    const bottom = (strip + 1) / STRIPS;
    const edge = (side: number, y: number): number => clamp(middle + side * breadth + slant * (0.5 - y));
    const upperLeft = edge(from, top);
    const upperRight = edge(to, top);
    const lowerLeft = edge(from, bottom);
    const lowerRight = edge(to, bottom);
    const left = (upperLeft + lowerLeft) / 2;
    const right = (upperRight + lowerRight) / 2;
    if (right <= left) continue;
    const x = (share: number): number => (share - 0.5) * width;
    const high = (1 - top) * height;
    const low = (1 - bottom) * height;
    const corners = [x(upperLeft), high, x(upperRight), high, x(lowerRight), low, x(lowerLeft), low];
    quads.push({ drawing, corners, cut: [left, top, right, bottom], alpha, light: true });
  }
  return quads;
}
const clamp = (share: number): number => Math.min(1, Math.max(0, share));

function shapeOf(drawing: Drawing | undefined, width: number, height: number, colour: number): Drawing {
  return {
    width,
    height,
    draw(c) {
      drawing?.draw(c, width, height);
      if (drawing) c.globalCompositeOperation = 'source-atop';
      c.fillStyle = `#${colour.toString(16).padStart(6, '0')}`;
      c.fillRect(0, 0, width, height);
    },
  };
}
