/*
 * Composes pictures from canvas paths in fixed coordinates and registers them by folder when the
 * module loads. The ring, the whirl and the clouds are built once and shared, while portal views
 * and storeys are built on request from a theme or tone picked by name. Layers go from back to
 * front, and later shapes hide the joints and overshoots of earlier ones, so the order of calls
 * matters. The variation among stones, bricks and clouds comes from arithmetic on counters, so a
 * picture looks the same each time it is painted.
 */
import { INK, mix } from '#art/brush/colours';
import { circle, clipped, down, ellipse, gem, polygon, radial, roundBox, stroke } from '#art/brush/pen';
import { scalable } from '#art/brush/scalable';
import { icon } from '#art/icons/icon';
import { backdropPicture, bannerPicture } from '#art/scenes/scenes';
import { theme, themes } from '#art/scenes/themes';
import { type Ctx, type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { words } from './compose';
import { numberIn, pickByNumber } from './members';

/** The portal of the dungeons, the storeys of the towers, and the cards of the challenge hub. */

const STONE = '#8792ab';

/** Paints the stones of a ring, or of an arch, clockwise from one angle to another. */
function paintRingStones(
  c: Ctx,
  [x, y]: readonly [number, number],
  inner: number,
  outer: number,
  [from, to]: readonly [number, number],
  count: number,
  stone: string,
): void {
  for (let i = 0; i < count; i++) {
    const a = from + ((to - from) * i) / count;
    const b = from + ((to - from) * (i + 1)) / count;
    c.beginPath();
    // Even stones stand out by 6. An even count keeps the alternation unbroken around a closed
    // ring; an odd one gives an arch raised stones at both ends.
    c.arc(x, y, outer + (i % 2 ? 0 : 6), a, b);
    // Runs backwards from `b` to `a`, so that the two arcs enclose one stone. Clockwise, this arc
    // would take the long way round the circle.
    c.arc(x, y, inner, b, a, true);
    c.closePath();
    // The gradient spans the whole ring instead of the single stone, so the light falls from above
    // on all of them together.
    c.fillStyle = down(c, [mix(stone, '#ffffff', i % 2 ? 0.4 : 0.25), mix(stone, '#141a30', i % 2 ? 0.25 : 0.4)], y - outer, y + outer);
    c.fill();
    c.strokeStyle = INK;
    c.lineWidth = 3;
    c.stroke();
  }
}

/** The portal's ring, open in the middle, on three steps. */
const portalRing = scalable({
  width: 420,
  height: 440,
  draw(c) {
    // From the lowest and widest step upwards. Each is 28 high but only 24 above the one before,
    // so it covers the upper 4 of that one.
    for (const [half, top] of [
      [204, 408],
      [172, 384],
      [138, 360],
    ])
      roundBox(c, 210 - half, top, 2 * half, 28, 6, { fill: down(c, ['#c3cce0', '#566180'], top, top + 28), line: INK, width: 3 });
    // Sixteen stones take 22.5 degrees each. Starting half a stone before the top puts the first,
    // raised one exactly in the middle above.
    paintRingStones(c, [210, 196], 136, 180, [-Math.PI / 2 - Math.PI / 16, 1.5 * Math.PI - Math.PI / 16], 16, STONE);
    // The gold line is half as wide as the dark one beneath it, which leaves 2.25 of dark on
    // either side.
    circle(c, 210, 196, 136, { line: INK, width: 9 });
    circle(c, 210, 196, 136, { line: '#f3c04f', width: 4.5 });
    // The angle starts at the top and goes clockwise: 0 gives (210, 35), 2 gives (371, 196). Steps
    // of 45 degrees are two stones, so the gems sit on the raised ones, and 161 is halfway between
    // their edges at 136 and 186.
    for (let i = 0; i < 8; i++)
      gem(c, 210 + Math.sin((i * Math.PI) / 4) * 161, 196 - Math.cos((i * Math.PI) / 4) * 161, i ? 10 : 17, i % 2 ? 'blue' : 'gold');
  },
});

/** A pale whirl, to be tinted. */
const vortex = scalable({
  width: 280,
  height: 280,
  draw(c) {
    circle(c, 140, 140, 139, { fill: radial(c, 140, 140, 139, ['#ffffff', '#b4b4b4', '#5a5a5a', '#262626']) });
    clipped(c, () => {
      for (let arm = 0; arm < 6; arm++) {
        // An arm winds outwards by about half a turn (29 * 0.11 = 3.19). Its last point lies 10 +
        // 29 * 4.8 = 149.2 from the centre, beyond the disc's 139, so the clip ends it cleanly at
        // the rim.
        const points = Array.from({ length: 30 }, (_, i) => [(arm * Math.PI) / 3 + i * 0.11, 10 + i * 4.8]).flatMap(([turn, reach]) => [
          140 + Math.cos(turn) * reach,
          140 + Math.sin(turn) * reach,
        ]);
        stroke(c, points, '#ffffff38', 18);
        stroke(c, points, '#ffffff90', 4);
      }
    });
  },
});

/**
 * Belongs together with `portalIcons`: the same name picks from both, so keep the lists equally
 * long and in the same order.
 */
const portalThemes = [theme('forest', '#3cb48c', null), theme('cavern', '#9c5cf0', null), theme('volcano', '#e8842c', null)];
const portalIcons = [icon('greek-temple', 'silver'), icon('bat-wing', 'purple'), icon('dragon-head', 'red')];

/** The view through the portal: a land, and an icon for those who live there. */
const portalView = (name: string): Drawing =>
  scalable({
    width: 280,
    height: 280,
    draw(c, width, height) {
      circle(c, width / 2, height / 2, width / 2 - 1, { fill: INK });
      clipped(c, () => {
        c.save();
        backdropPicture(pickByNumber(portalThemes, name)).draw(c, width, height);
        c.restore();
        circle(c, width / 2, height / 2, width / 2, {
          fill: radial(c, width / 2, height / 2, width / 2, ['#ffffff60', '#ffffff00', '#0b122690']),
        });
        // The icon takes 0.56 of the size, with 0.22 before and after it, so it stays in the
        // middle.
        c.translate(width * 0.22, height * 0.22);
        pickByNumber(portalIcons, name).draw(c, width * 0.56, height * 0.56);
      });
    },
  });

registerPictures('System/Dungeon/Textures', name => (name === 'vortex' ? vortex : portalRing));
// Only the last two digits choose the view: 302 counts as 2. A name without a number counts as 1.
registerPictures('System/DungeonCenter/Textures', name => portalView(String((numberIn(name) ?? 1) % 100)));

/** The colours of the towers: first the trial tower's, then those of the seven elements. */
const towerTones = ['#4c78d8', '#5cd0f0', '#d83c48', '#e8c83c', '#c08c50', '#8c4cd8', '#68c83c', '#f0702c'];

/** Paints a brick wall from the top edge down to `bottom`. */
function paintWall(c: Ctx, left: number, right: number, bottom: number, stone: string): void {
  // Reaches 4 beyond the picture's top, so that no outline shows along the upper edge.
  roundBox(c, left, -4, right - left, bottom + 8, 0, { fill: mix(stone, '#141a30', 0.7), line: INK, width: 4 });
  clipped(c, () => {
    // Odd rows start half a brick further left, which staggers the joints; the clip trims what
    // sticks out. `n` serves only the shade: 0, 1 and 2 darken by 0.3, 0.37 and 0.44.
    for (let line = 0; line * 42 < bottom; line++)
      for (let x = left - (line % 2) * 42, n = line * 3; x < right; x += 84, n++)
        roundBox(c, x + 2, line * 42 + 2, 80, 38, 5, { fill: mix(stone, '#141a30', 0.3 + ((n * 7) % 5) * 0.035) });
    roundBox(c, left, 0, right - left, 90, 0, { fill: down(c, ['#0b1226b0', '#0b122600'], 0, 90) });
  });
}

/** A hall between two pillars, above the ledge that carries its floor. */
const storey = (tone: string): Drawing =>
  scalable({
    width: 640,
    height: 430,
    draw(c, width) {
      const stone = mix(STONE, tone, 0.3);
      const middle = width / 2;
      const floor = 318;
      paintWall(c, 50, width - 50, floor, stone);
      // Clockwise from the left end to the right one leads over the top. The floor at 318 lies
      // exactly one radius below the centre at 206, and filling closes the left side.
      c.beginPath();
      c.arc(middle, 206, 112, Math.PI, 0);
      c.lineTo(middle + 112, floor);
      c.lineTo(middle - 112, floor);
      c.fillStyle = radial(c, middle, 290, 220, [mix(tone, '#ffffff', 0.55), tone, mix(tone, '#0b1226', 0.85)]);
      c.fill();
      // The inner radius is 2 less than that of the opening, so the stones cover the edge of the
      // light.
      paintRingStones(c, [middle, 206], 110, 136, [Math.PI, 2 * Math.PI], 9, stone);
      const light = mix(stone, '#ffffff', 0.45);
      const block = (x: number, y: number, w: number, h: number): void =>
        roundBox(c, x, y, w, h, 4, { fill: down(c, [light, mix(stone, '#141a30', 0.25)], y, y + h), line: INK, width: 3 });
      for (const side of [-1, 1]) {
        // The door posts continue the arch: 125 - 15 = 110 is its inner radius. The lowest block
        // ends at 320, and the floor painted later covers the excess.
        for (const y of [206, 244, 282]) block(middle + side * 125 - 15, y, 30, 38);
        // Five blocks, at -2, 56, 114, 172 and 230. The last ends at 288, just below the top of
        // the base at 286, so the base has to follow the loop.
        for (let y = -2; y < floor - 30; y += 58) block(middle + side * 262 - 28, y, 56, 58);
        block(middle + side * 262 - 36, floor - 32, 72, 34);
      }
      polygon(c, [26, floor, width - 26, floor, width - 4, 352, 4, 352], {
        fill: down(c, [mix(stone, '#141a30', 0.2), light], floor, 352),
        line: INK,
        width: 3,
      });
      ellipse(c, middle, 335, 190, 13, { fill: `${tone}60` });
      // Ends at 432, below the picture's 430, which keeps the lower outline out of sight.
      roundBox(c, 30, 366, width - 60, 66, 0, {
        fill: down(c, [mix(stone, '#141a30', 0.65), mix(stone, '#141a30', 0.35)], 366, 430),
        line: INK,
        width: 3,
      });
      // At a width of 640 the nine blocks run from 34 to 606, leaving 34 free at both ends. The
      // gold ledge comes afterwards to cover their upper edges.
      for (let x = 34; x < width - 60; x += 67) block(x, 366, 36, 30);
      roundBox(c, 3, 352, width - 6, 18, 4, { fill: down(c, 'gold', 352, 370), line: INK, width: 3 });
    },
  });

/** What the first storey stands on. */
const foundation = (tone: string): Drawing =>
  scalable({ width: 640, height: 430, draw: (c, width, height) => paintWall(c, 12, width - 12, height, mix(STONE, tone, 0.3)) });

/** A bank of night clouds in three layers, thin towards its upper and lower edge. */
const cloudBank = scalable({
  width: 900,
  height: 220,
  draw(c, width) {
    for (const [layer, lit] of ['#8f8cc8', '#b4b0e0', '#dcd8f4'].entries()) {
      const y = 78 + layer * 30;
      c.beginPath();
      // `n` starts 2 higher in each layer, so that the layers do not repeat the same outline.
      for (let x = 70 + layer * 18, n = layer * 2; x < width - 70; x += 62, n++) {
        // Radii vary between 44 and 68, and centres sink by up to 21: `n` = 1 gives 56 and 21, `n`
        // = 2 gives 68 and 14.
        const radius = 44 + ((n * 7) % 5) * 6;
        const middle = y + ((n * 3) % 4) * 7;
        // Without this move, a straight line would join each puff to the one before. As one path
        // they are filled once, so overlaps do not grow denser.
        c.moveTo(x + radius, middle);
        c.ellipse(x, middle, radius, radius * 0.7, 0, 0, Math.PI * 2);
      }
      // The alpha is appended as two hex digits, which relies on `mix` returning a colour of six.
      c.fillStyle = down(c, [lit, `${mix(lit, '#3c3c88', 0.35)}e0`, '#4c4c9800'], y - 44, y + 66);
      c.fill();
    }
  },
});

registerPictures('System/Tower/Textures/Cloud', () => cloudBank);
// Names are plain indices from 0 to 7. Any other name falls back to the first tone.
registerPictures('System/Tower/Textures/Foundation', name => foundation(towerTones[Number(name)] ?? towerTones[0]));
registerPictures('System/Tower/Textures/Storey', name => storey(towerTones[Number(name)] ?? towerTones[0]));

/**
 * The number in a card's name picks from this list, so its order decides which card shows which
 * place.
 */
const challengeThemes = [themes.tower, themes.arena, themes.dungeon, themes.peakArena, themes.dragonNest, themes.guildBoss];

registerPictures('System/Challenge/Textures/Bg', name => bannerPicture(pickByNumber(challengeThemes, name)));
registerPictures('System/Challenge/Textures/Tittle', name => words(languages[`challenge_name_${name}`], 'gold'));
