/*
 * Paints one head around a neck at 0, 0, with negative y upwards and the features shifted towards
 * negative x, where the face looks. drawHead is the way in: it lays ears, face, fangs, beard, hair
 * and hat over one another, so the order of its calls decides what covers what. The look says who
 * somebody is, while the mood changes the expression for a moment and wins over the look. Strokes
 * inside brush.fine are extras for large pictures, so the plain strokes must carry the expression
 * alone.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, polygon, type Shape, soft } from '#art/brush/shapes';
import type { Mood } from '../puppet';
import { hair, tress } from './hair';
import { hats } from './hats';
import { type PersonLook, white } from './look';
import { signs } from './signs';

const ink = '#2b1410';
/** The outlines of faces. The crown is alike in all, so that hair and hats fit. */
export const faces = {
  round: soft([-3, -41, 13, -38, 22, -25, 22, -10, 11, 0.5, -5, 1, -19, -4.5, -23.5, -16, -18, -33]),
  /** Cheekbones and a chin. */
  pointed: soft([-3, -41, 13, -38, 21, -25, 19.4, -12, 13, -2.4, 4.4, 3.6, -3.6, 6, -9.6, 4.8, -16, -1.4, -20.8, -12, -18, -33]),
  /** A jaw like an anvil. */
  square: soft([-3, -41, 13, -38, 21.5, -25, 22, -10, 19.5, 1, 10, 5, -9, 5.4, -19, 1.6, -22.6, -10, -18, -33]),
  long: soft([-3, -41, 12, -38, 19.5, -25, 17, -8, 11, 4, 0, 9.4, -10, 9, -17, 1, -19.4, -14, -17.4, -33]),
};
/**
 * Ends at y -6, since bones() puts a jaw of its own beneath it.
 */
const skull = soft([-3, -42, 14, -38, 21, -24, 17, -9, 8, -6, -12, -6, -18, -10, -21, -22, -17, -34]);
/**
 * Hangs from the cheeks down to y 17, which is below the neck at 0, so a beard covers part of the
 * chest.
 */
const beard = soft([-19, -9, -19, -9, -12, -7, -8, -9.5, -3, -7, 4, -6, 17, -16, 17, -16, 17, 0, 6, 12, -4, 17, -4, 17, -14, 8]);

/**
 * Each row is one strand of three x, y points from root to tip. The rows run from left to right
 * because strands() picks the tone by index, which makes neighbours differ.
 */
const beardFall = [
  [-17, -8, -16, 2, -12, 9],
  [-13, -6, -12, 4, -9, 13],
  [-8, -8, -8, 4, -6, 15],
  [-3, -6, -3, 6, -4, 16],
  [2, -5, 1, 6, -1, 14],
  [7, -8, 6, 3, 3, 12],
  [12, -11, 11, -1, 7, 8],
  [16, -14, 15, -5, 12, 4],
];

/** Hats that leave no room for more than short hair. */
const tight: readonly (keyof typeof hats)[] = ['hood', 'mask', 'helm', 'horns', 'cap', 'straw', 'miner'];

/** `side` is 1 for the eye in front and -1 for the other: hurt eyes are pressed together towards the nose. */
function eye(brush: Brush, x: number, width: number, side: number, look: PersonLook, mood: Mood): void {
  const { gaze, eyes: iris = '#5b8fd6', lashes } = look;
  // The corner towards the ear.
  const outer = x - side * width;
  // Moods are tested before the gaze, so a blinking, cheering or hurt eye ignores gaze, iris and
  // lashes. A shout has no branch here and leaves the eye as the look has it.
  if (mood === 'blink') {
    brush.line([x - width, -15.5, x, -13, x + width, -15.5], ink, 1.9);
  } else if (mood === 'cheer') {
    // Smaller y is higher: a middle of -19.4 between ends at -13.6 arches upwards, whereas the
    // blink sags to -13.
    brush.line([x - width, -13.6, x, -19.4, x + width, -13.6], ink, 2.1);
  } else if (mood === 'hurt') {
    // The two strokes meet at x + width * side. For x -13, width 2.7 and side 1 that is -10.3, for
    // x 0.5, width 3.2 and side -1 it is -2.7, so both tips point at the nose between them.
    brush.line([x - width * side, -18.5, x + width * side, -15.5], ink, 2);
    brush.line([x + width * side, -15.5, x - width * side, -12.5], ink, 2);
  } else if (gaze === 'sharp' || gaze === 'narrow') {
    // A narrow eye differs from a sharp one only by this lower lid. The lid then drops another 2.6
    // towards the nose, which gives the slanted look.
    const top = gaze === 'sharp' ? -20.5 : -18;
    const inner = x + side * width;
    const almond = polygon([outer - side, top, inner + side * 0.6, top + 2.6, inner, -12.4, outer, -12.6]);
    brush.mark(almond, white);
    // The iris is taller than a narrow slit, so the clip lets the lids cut it off.
    brush.inside(almond, () => {
      brush.mark(oval(x - 0.5, -15.6, width * 0.78, 4.4), iris);
      brush.mark(oval(x - 0.6, -16, width * 0.36, 2.4), ink);
      brush.mark(oval(x - 1.4, -17, 0.8), '#fff');
    });
    brush.fine(() => {
      brush.inside(almond, () => {
        brush.mark(oval(x - 0.5, -12.8, width * 0.6, 1.6), mix(iris, '#ffffff', 0.6), 0.9);
        brush.mark(oval(x + 0.6, -13.8, 0.5), '#fff');
      });
      brush.line([outer, -11.6, x, -11.2, inner, -12], mix(look.skin, '#7a2f28', 0.55), 0.6);
    });
    brush.line([outer - side, top, inner + side * 0.6, top + 2.6], ink, 1);
    if (lashes) brush.line([outer - side * 0.4, top + 0.6, outer - side * 2, top - 0.9], ink, 1);
  } else {
    if (gaze === 'gentle') brush.line([x + side * width, -19.6, x, -22.6, outer - side * 2.6, -19.4], ink, 1.9);
    // Seen small, the eye is just this dark oval with an iris low inside it. The fine layers below
    // repaint both from dark to light and then add a pupil.
    brush.mark(oval(x, -16, width, 4.9), ink);
    brush.mark(oval(x + 0.2, -14, width * 0.72, 2.6), iris);
    brush.fine(() => {
      // Has to be the same oval as the dark one above, or the layers would spill over the rim of
      // the eye.
      brush.inside(oval(x, -16, width, 4.9), () => {
        brush.mark(oval(x + 0.1, -15.2, width * 0.8, 3.6), mix(iris, ink, 0.45));
        brush.mark(oval(x + 0.2, -13.4, width * 0.66, 2.2), iris);
        brush.mark(oval(x + 0.2, -12.4, width * 0.5, 1.1), mix(iris, '#ffffff', 0.6));
        brush.mark(oval(x, -16, width * 0.34, 2), '#1a0c10');
      });
      brush.line([x - width * 0.9, -22.4, x, -23.4, x + width * 0.9, -22.2], mix(look.skin, '#7a2f28', 0.45), 0.6);
    });
    if (lashes) {
      brush.line([outer + side * 0.4, -18.8, outer - side * 2.6, -20.6], ink, 1.4);
      brush.fine(() => brush.line([outer, -17.2, outer - side * 2.4, -18], ink, 0.8));
    }
    // The highlights come after the fine layers, which would otherwise paint over them.
    brush.mark(oval(x - width * 0.3, -18.3, width * 0.45, 1.5), '#fff');
    brush.mark(oval(x + width * 0.4, -13.2, 0.7), '#fff', 0.8);
  }
}

/** The y of an eyebrow at its outer end, middle and inner end, and its width. `farther` is added to the y of the far one. */
export const brow = {
  calm: [-23.5, -24.5, -22.5, 2.4],
  /** Thick and low. */
  bold: [-24.5, -23.9, -20.8, 3],
  frown: [-24.2, -24, -20.4, 2.5],
  fierce: [-27.4, -25.2, -19.2, 3.3],
  level: [-22.4, -23, -21.6, 3.4],
  raised: [-24.6, -28.4, -26, 2.3],
  thin: [-24.4, -26.8, -24.4, 1.6],
  /** The inner ends are raised. */
  tender: [-22.8, -26, -27, 1.6],
  haughty: [-28.4, -27, -22, 1.7],
  wry: [-24, -24.2, -20.8, 2.1, -4.6],
  bushy: [-18.6, -25.4, -22, 4.4],
} satisfies Record<string, readonly [outer: number, middle: number, inner: number, width: number, farther?: number]>;

function brows(brush: Brush, look: PersonLook, mood: Mood): void {
  // Bushy brows take a smaller mixing factor with the ink than the others. Without a hair colour
  // the brows are plain ink.
  const colour = mix(look.hairColour ?? ink, ink, look.brow === 'bushy' ? 0.18 : 0.45);
  const isSlit = look.gaze === 'sharp' || look.gaze === 'narrow';
  // An explicit brow wins, then slit eyes, then lashes. Somebody with lashes and a sharp gaze
  // therefore frowns instead of getting thin brows.
  const shape: readonly number[] = brow[look.brow ?? (isSlit ? 'frown' : look.lashes ? 'thin' : 'calm')];
  // Only some shapes carry a fifth number, so it defaults to 0 and both brows sit level.
  const [outer, middle, inner, width, farther = 0] = shape;
  // Pain lowers the outer ends and lifts the inner ones: calm goes from -23.5 and -22.5 to -21 and
  // -25.
  const worry = mood === 'hurt' ? 2.5 : 0;
  // Brows follow the lids, or each eye would seem to have two brows.
  const low = (look.gaze === 'narrow' ? 2.4 : 0) - (mood === 'cheer' ? 2 : 0);
  brush.line([-17.8, outer + low + worry, -13, middle + low, -9.4, inner + low - worry], colour, width);
  const far = low + farther;
  // Runs from the inner end to the outer, the mirror of the stroke before. For wry, -4.6 lifts the
  // ends from -20.8 and -24 to -25.4 and -28.6.
  brush.line([-3.7, inner + far - worry, 0.8, middle + far, 6, outer + far + worry], colour, width);
}

const lip = '#7a2f28';
/**
 * The mouths at rest, all placed around x -7 under the nose. The Record type demands a drawing for
 * every mouth a look can name.
 */
const mouths: Readonly<Record<NonNullable<PersonLook['mouth']>, (brush: Brush) => void>> = {
  smile: brush => brush.line([-10, -6.2, -7, -4.6, -4.5, -6.4], lip, 1.6),
  grin(brush) {
    brush.mark(soft([-11.5, -7.4, -11.5, -7.4, -2.5, -7.4, -2.5, -7.4, -4, -3.6, -7, -2.6, -10, -3.8]), lip);
    brush.mark(polygon([-10.6, -7, -3.4, -7, -4, -5.4, -10, -5.4]), white);
  },
  /** From ear to ear, with a gap between the teeth. */
  laugh(brush) {
    brush.mark(soft([-13, -8.4, -13, -8.4, -0.8, -8.4, -0.8, -8.4, -3, -2.2, -7, -0.8, -11, -2.4]), lip);
    // The teeth end at -7.6 and start again at -6, which leaves a gap 1.6 wide.
    brush.mark(polygon([-12, -8, -7.6, -8, -7.6, -5.8, -11.2, -5.8]), white);
    brush.mark(polygon([-6, -8, -1.8, -8, -2.6, -5.8, -6, -5.8]), white);
    brush.mark(oval(-7, -2.6, 2.6, 1.2), '#e8685a');
  },
  /** One corner up. */
  smirk: brush => brush.line([-11, -5, -7, -3.4, -3, -8.4], lip, 1.8),
  /** A grin with a fang. */
  impish(brush) {
    brush.mark(soft([-12, -5.6, -12, -5.6, -7, -5.6, -2, -8.8, -2, -8.8, -3.4, -3.6, -7, -2.2]), lip);
    brush.mark(polygon([-5.6, -6.8, -3, -7.8, -4, -3.8]), white);
  },
  stern: brush => brush.line([-10, -5.2, -4.2, -5.6], lip, 1.6),
  /** Teeth that are pressed together. */
  gritted(brush) {
    brush.mark(soft([-12, -7.6, -12, -7.6, -2, -8.6, -2, -8.6, -2.4, -2.8, -2.4, -2.8, -11, -2.4, -11, -2.4]), lip);
    brush.mark(polygon([-11, -6.8, -2.9, -7.6, -3.2, -3.8, -10.4, -3.4]), white);
    // Drawn over one white block, these three strokes divide it into four teeth.
    for (const x of [-8.8, -6.6, -4.6]) brush.line([x, -7.2, x, -3.4], lip, 0.7);
  },
  lips: brush => brush.mark(soft([-9.8, -5.8, -7.2, -6.8, -4.6, -5.9, -7.2, -3.9]), '#d8506a'),
  /** Closed, corners down. */
  proud(brush) {
    brush.mark(soft([-9.6, -4.6, -7.2, -7, -4.8, -4.8, -7.2, -4]), '#c83c60');
    brush.line([-10.4, -4, -7.2, -5.6, -4, -4.2], lip, 0.9);
  },
};

/**
 * Shout, cheer and hurt replace the mouth of the look. Any other mood, such as blink, keeps it,
 * with a smile as the default.
 */
function mouth(brush: Brush, look: PersonLook, mood: Mood): void {
  if (mood === 'shout') {
    brush.mark(oval(-7.3, -5.6, 3.4, 3.1), '#5a1a1a');
    brush.mark(oval(-7.3, -4, 2, 1.3), '#e8685a');
  } else if (mood === 'cheer') {
    brush.mark(soft([-12, -8, -12, -8, -2, -8, -2, -8, -3.6, -2.6, -7, -1, -10.6, -2.8]), '#5a1a1a');
    brush.mark(oval(-7, -3, 2.8, 1.6), '#e8685a');
  } else if (mood === 'hurt') brush.line([-10, -4.6, -7.5, -7, -4.6, -4.6], lip, 1.7);
  else mouths[look.mouth ?? 'smile'](brush);
}

/** Draws a face's details besides eyes and mouth, which only large pictures show. */
function features(brush: Brush, look: PersonLook, face: Shape): void {
  const shade = mix(look.skin, '#8a3a4a', 0.35);
  // The shadows reach far past the head, up to y -50, and rely on this clip to end at the outline
  // of the face.
  brush.inside(face, () => {
    // Hair and hat throw a shadow on the brow.
    brush.mark(soft([-26, -50, 26, -50, 26, -14, 14, -19, 2, -25.5, -8, -24.5, -22, -20]), '#5a2a50', 0.16);
    brush.mark(soft([26, -34, 26, 9, -12, 9, -2, 1, 9, -5, 14, -16]), '#ff8a6a', 0.3);
    brush.mark(oval(-12, -7.5, 5, 2.4, 0.2), '#fff4e0', 0.28);
  });
  brush.line([-7, -12.4, -8.9, -10.2, -6.8, -9.6], shade, 0.9);
  brush.mark(oval(-8.6, -11.6, 0.7, 1), '#fff8ec', 0.8);
  for (const [x, y] of [
    [-17.6, -8],
    [-15.8, -7.8],
    [3, -7],
    [5, -7],
  ])
    brush.line([x, y + 1, x + 0.9, y - 1], '#e8604a', 0.5);
  brush.line([-8.6, -2, -7, -1.4, -5.4, -2], shade, 0.7);
}

/**
 * Works from the skin outwards: details and cheeks first, then the sign, and the eyes, brows and
 * mouth last, so that a sign never hides the expression.
 */
function living(brush: Brush, look: PersonLook, mood: Mood): void {
  const face = faces[look.face ?? 'round'];
  brush.fill(face, look.skin, { shade: 4.5 });
  brush.fine(() => features(brush, look, face));
  brush.mark(oval(-16.5, -8.5, 3.6, 2.3), '#f2705a', 0.42);
  brush.mark(oval(4, -7.5, 4, 2.4), '#f2705a', 0.42);
  if (look.sign) brush.inside(face, () => signs[look.sign!](brush, look));
  // Enlarges each eye around its own middle. The shift x * (1 - size) cancels what scaling adds:
  // for x -13 and size 1.22 it is 2.86, and -13 * 1.22 + 2.86 is -13 again. The y of -15.6 stays
  // put in the same way.
  const size = look.lashes ? 1.22 : 1.08;
  for (const [x, width, side] of [
    [-13, 2.7, 1],
    [0.5, 3.2, -1],
  ])
    brush.at(x * (1 - size), -15.6 * (1 - size), 0, size, () => eye(brush, x, width, side, look, mood));
  brows(brush, look, mood);
  mouth(brush, look, mood);
}

/**
 * The roots at x 15 and -17 lie within the head, so the ears must be painted before it to look
 * attached.
 */
function goblinEars(brush: Brush, look: PersonLook): void {
  brush.fill(soft([15, -14, 15, -14, 26, -26, 40, -30, 40, -30, 35, -16, 20, -7, 20, -7]), look.skin, { shade: 2 });
  brush.fill(soft([-17, -16, -17, -16, -27, -25, -35, -26, -35, -26, -31, -16, -18, -9, -18, -9]), look.skin, { shade: 2 });
}
/**
 * The tips at -10.5 are above the bases at -6, so the fangs rise from the lower jaw.
 */
function goblinFangs(brush: Brush): void {
  for (const x of [-9.5, -3.5]) brush.fill(polygon([x - 2, -6, x, -10.5, x + 2, -6]), white, { shade: 0, line: 1 });
}

/**
 * Face shape, gaze, brow, mouth and sign have no effect on a skull. The jaw goes first, because
 * the cranium overlaps its upper edge by 3.
 */
function bones(brush: Brush, look: PersonLook, mood: Mood): void {
  const dark = '#2a1420';
  brush.fill(soft([-12, -9, -12, -9, 10, -9, 10, -9, 9, 0, -1, 2, -11, 0]), look.skin, { shade: 2 });
  brush.fill(skull, look.skin, { shade: 4 });
  for (const [x, radius] of [
    [-12, 4.8],
    [1.5, 5.8],
  ]) {
    brush.mark(oval(x, -18, radius, radius * 1.1), dark);
    // Pain puts out the light in the sockets; it is the only mood that shows here.
    if (mood === 'hurt') continue;
    brush.mark(oval(x - 0.6, -17.5, 2), look.eyes ?? '#ff5a3c');
    brush.mark(oval(x - 1, -18.2, 0.8), '#fff3c0');
  }
  brush.mark(polygon([-8, -12, -5.6, -8.6, -9.6, -8.6]), dark);
  for (const x of [-9, -5, -1, 3]) brush.line([x, -6, x, -1.5], '#5a4638', 1.2);
  brush.line([-12, -4.6, -2, -3.6, 9, -5], '#5a4638', 1.1);
}

/** A head with all that belongs to it; 0, 0 is the neck. */
export function drawHead(brush: Brush, look: PersonLook, mood: Mood): void {
  // Ears lie behind the head and fangs in front of it, hence two separate checks around the face.
  if (look.goblin) goblinEars(brush, look);
  if (look.body === 'bones') bones(brush, look, mood);
  else living(brush, look, mood);
  if (look.goblin) goblinFangs(brush);
  // A look with a beard has to bring a hairColour as well, since the assertion checks nothing at
  // run time.
  if (look.beard) tress(brush, beard, look.hairColour!, beardFall, 4);
  // Under a tight hat, long or spiky hair is swapped for short hair so that it doesn't stick out.
  // The test for look.hair keeps a head without hair bald under such a hat.
  hair[look.hair && tight.includes(look.head) ? 'short' : (look.hair ?? 'none')](brush, look);
  hats[look.head](brush, look);
}
