import { type Ctx, type Drawing, registerPictures } from '#engine/picture';
import { INK, mix } from '../brush/colours';
import { down, ellipse, gradient, within } from '../brush/pen';
import { members, standing } from '../figures/cast';
import { boundsOf, paintQuads, solid } from '../figures/flatten';
import { attractionOf, isAttraction, vessels } from './attractions';
import { beams, light, type Stage, sparkle } from './layers';
import { type PropName, props } from './props';
import { type SceneryName, sceneries } from './sceneries';
import { type FigureName, type Theme, type ThemeName, type ThingName, theme, themes } from './themes';

type Paint = (c: Ctx, width: number, height: number) => void;

/** Clips to the whole pixels that cover a box. A clip that cuts through pixels makes all painting slower by a fifth. */
function clipToBox(c: Ctx, left: number, top: number, right: number, bottom: number): void {
  const { a, d, e, f } = c.getTransform();
  const [x, y] = [(Math.floor(a * left + e) - e) / a, (Math.floor(d * top + f) - f) / d];
  c.beginPath();
  c.rect(x, y, (Math.ceil(a * right + e) - e) / a - x, (Math.ceil(d * bottom + f) - f) / d - y);
  c.clip();
}

/** Ratio of a picture's horizontal to its vertical stretch above which lines no longer grow. */
const mostStretch = 2;

/** A drawing that is composed for the box in which it is shown, whatever its shape, so that nothing in it is squeezed. */
function composed(width: number, height: number, paint: Paint, coarse = false): Drawing {
  return {
    width,
    height,
    coarse,
    draw(c) {
      const { a, d } = c.getTransform();
      clipToBox(c, 0, 0, width, height);
      // Rims grow with the width only up to a point, or a banner across a desktop would have beams for a rim.
      const unit = Math.min(a, mostStretch * d);
      c.scale(unit / a, unit / d);
      paint(c, (width * a) / unit, (height * d) / unit);
    },
  };
}

function stageOf(c: Ctx, { tone }: Theme, width: number, height: number, horizon: number, unit: number): Stage {
  c.translate(width / 2, height * horizon);
  c.scale(unit, unit);
  const tint = (colour: string, share = 0.3): string => mix(colour, tone, share);
  return { c, half: width / 2 / unit, top: (-height * horizon) / unit, bottom: (height * (1 - horizon)) / unit, tint };
}

function paintScenery(c: Ctx, look: Theme, width: number, height: number, horizon: number, unit: number): void {
  const aside = look.moment?.aside ?? 0;
  c.save();
  const stage = stageOf(c, look, width, height, horizon, unit);
  c.translate(-aside, 0);
  sceneries[look.scenery]({ ...stage, half: stage.half + Math.abs(aside) });
  c.restore();
}

function paintThing(c: Ctx, name: ThingName, tone: string, x: number, foot: number, size: number): void {
  const thing = isAttraction(name) ? attractionOf(name, tone) : props[name];
  const { width, height } = thing;
  ellipse(c, x, foot - 2 * size, width * 0.5 * size, 8 * size, { fill: '#10102850' });
  c.save();
  c.translate(x - (width / 2) * size, foot - height * size);
  c.scale(size, size);
  thing.draw(c, width, height);
  c.restore();
}

function paintFigure(c: Ctx, name: FigureName, x: number, foot: number, tall: number): void {
  const quads = standing(members[name]);
  const { left, right, top } = boundsOf(solid(quads));
  const size = Math.min(tall / -top, (tall * 1.15) / (right - left));
  c.save();
  c.translate(x, foot);
  c.scale(size, size);
  paintQuads(c, quads);
  c.restore();
}

interface Spot {
  readonly x: number;
  readonly foot: number;
  readonly tall: number;
  /** X up to which texts may reach. A large thing stays to the right of it. */
  readonly left?: number;
}
/** Paints the figure in its light, with its things around it. */
function paintGroup(c: Ctx, look: Theme, { x, foot, tall, left = 0 }: Spot): void {
  const size = tall / 200;
  c.save();
  const stage = stageOf(c, look, 0, 0, 0, 1);
  light(stage, x, foot - tall * 0.5, tall * 0.7, mix(look.tone, '#ffffff', 0.7));
  c.restore();
  const [first, second] = look.props;
  const put = (name: ThingName, [dx, up, times]: readonly [number, number, number]): void =>
    paintThing(c, name, look.tone, x + dx * tall, foot - up * size, times * size);
  const large = first && isAttraction(first) ? first : undefined;
  if (look.figure) {
    const isBehind = !!large && !vessels.includes(large);
    if (second) put(second, [0.42, 6, 0.85]);
    if (isBehind) {
      const half = (attractionOf(large, look.tone).width / 2) * 0.9 * size;
      put(large, [Math.max(-0.8, (left + half - x) / tall), 0, 0.9]);
    }
    paintFigure(c, look.figure, x, foot, tall);
    if (first && !isBehind) put(first, large ? [-0.14, -4, 0.86] : [-0.56, -2, 1.05]);
  } else {
    if (first) put(first, large ? [0, 0, 0.95] : [0, 10, 1.75]);
    if (second) put(second, [large ? 0.75 : -0.5, 0, 1]);
  }
  for (const [dx, dy, radius] of [
    [-0.55, 0.78, 11],
    [0.46, 0.84, 8],
    [-0.76, 0.52, 6],
  ])
    sparkle(c, x + dx * tall, foot - dy * tall, radius * size, '#fffbe0');
}

/** Right end of a banner's texts, as a share of the banner's width. */
const wordsEnd = 0.52;

/** True for a banner about as high as it is wide, or higher. Its texts are above the figure, not beside it. */
export const isPoster = (width: number, height: number): boolean => height > 0.7 * width;

/** Returns the figure's place in a banner, with room at its left for a large thing. */
function placeInBanner(width: number, height: number, isLarge: boolean): Spot {
  if (isPoster(width, height)) {
    const tall = Math.min(height * 0.58, width * (isLarge ? 0.48 : 0.62));
    return { tall, x: isLarge ? width * 0.7 : width - tall * 0.74, foot: height * 0.9, left: width * 0.04 };
  }
  const tall = Math.min(height * 0.86, width * (isLarge ? 0.3 : 0.42));
  return { tall, x: width - tall * 0.7, foot: Math.min(height * 0.92, height * 0.5 + tall * 0.6), left: width * wordsEnd };
}

/** A picture with a rim. It is dark at the foot and where words stand: at the left, or in a poster above. */
export const bannerPicture = (look: Theme): Drawing =>
  composed(640, 220, (c, width, height) => {
    const dark = mix(look.tone, '#0b1226', 0.8);
    c.save();
    // The corners needn't be round, since the rim covers them.
    clipToBox(c, 6, 6, width - 6, height - 6);
    paintScenery(c, look, width, height, 0.68, Math.min(height / 270, width / 420));
    if (look.moment) {
      const { hour } = look.moment;
      c.fillStyle = down(c, [`${hour}90`, `${hour}40`, `${hour}20`], 0, height);
      c.fillRect(0, 0, width, height);
    }
    // It is darkest at the edge where the words begin.
    const [right, bottom] = isPoster(width, height) ? [0, height * 0.45] : [width * 0.62, 0];
    c.fillStyle = gradient(c, [`${dark}b0`, `${dark}60`, `${dark}00`], [0, 0, right, bottom]);
    c.fillRect(0, 0, right || width, bottom || height);
    c.fillStyle = down(c, [`${dark}00`, `${dark}a0`], height * 0.66, height);
    c.fillRect(0, height * 0.66, width, height * 0.34);
    const isLarge = look.props.some(name => name && isAttraction(name));
    const place = placeInBanner(width, height, isLarge);
    const { x, foot, tall } = place;
    c.save();
    beams(stageOf(c, look, 0, 0, 0, 1), x, foot - tall * 0.5, tall * 1.1, '#fff6d0');
    c.restore();
    paintGroup(c, look, place);
    c.restore();
    within(c, width, height, 3, 13, { line: INK, width: 6 });
    within(c, width, height, 3.5, 12.5, { line: down(c, 'gold', 0, height), width: 3 });
  });

/** The scenery alone, for a whole screen. The horizon lies in the upper half, and both ends are darker, since bars and pages lie there. */
export const backdropPicture = (look: Theme): Drawing =>
  composed(
    720,
    1280,
    (c, width, height) => {
      const dark = mix(look.tone, '#0b1226', 0.86);
      paintScenery(c, look, width, height, 0.38, Math.min(width / 400, height / 560));
      c.fillStyle = down(c, [`${dark}90`, `${dark}10`, `${dark}00`, `${dark}40`, `${dark}b8`, `${dark}f0`], 0, height);
      c.fillRect(0, 0, width, height);
    },
    true,
  );

/** The figure and its things alone, to place in front of another scenery. */
const groupPicture = (look: Theme): Drawing => ({
  width: 640,
  height: 560,
  // Room for figures that stand in a circle of light.
  bleed: 40,
  draw: c => paintGroup(c, look, { x: 320, foot: 480, tall: 400 }),
});

/** A host and the large thing beside him. */
const sightPicture = (look: Theme): Drawing => ({
  width: 700,
  height: 440,
  bleed: 20,
  draw: c => paintGroup(c, look, { x: 440, foot: 400, tall: 340 }),
});

/** Reads "shop", or a theme spelt out like "meadow,#f0b43c,herder,coins". */
function parse(text: string): Theme | undefined {
  if (Object.hasOwn(themes, text)) return themes[text as ThemeName];
  const [scenery, tone, figure, ...things] = text.split(',');
  if (!Object.hasOwn(sceneries, scenery)) return undefined;
  return theme(scenery as SceneryName, tone, (figure || null) as FigureName | null, ...(things as ThingName[]));
}

for (const [folder, paint] of [
  ['Scene/banner', bannerPicture],
  ['Scene/backdrop', backdropPicture],
  ['Scene/group', groupPicture],
  ['Scene/sight', sightPicture],
] as const)
  registerPictures(folder, name => {
    const look = parse(name);
    return look && paint(look);
  });
registerPictures('Scene/prop', name => props[name as PropName]);
