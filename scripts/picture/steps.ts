/**
 * Turns the words of a command line into source text that calls a `game` object; nothing is run
 * here. `codeOf` splits a step at its first colon and looks the verb up in a table, and what has
 * no verb becomes a picture or a tap. Sizes, `peer:` steps and script files would become taps as
 * well, so a caller has to sort them out first, sizes with `shapeOf`.
 */
export const usage = `npm run picture -- [start] step step …

The start:    settled (unless said) | new | launch (the first screen) | ?page=hall (a development page)
The steps, done one after the other:
  NAME.png, NAME.jpg        a picture; a bare name goes to .cache/pictures/
  strip:NAME.png[,8[,0.15]] so many moments, so many seconds apart, in one picture
  更多, btnOK, MailView/领取  a tap on a text, a node or a component's part; "领取@0" takes the first of several
  press:领取                 a tap after which no time passes: for a strip
  open:MailView, "open:CommonHelpView(3)"   opens a view, with arguments in JavaScript
  close, beside             the foremost window's cross; a tap where no window reaches
  wait:2, read:TEXT         lets seconds pass; until the text is there
  walk:1,0,2                the joystick towards x, y (up) for so many seconds; steer:1,0 keeps holding it, until lift
  drag:content,0,300        a finger from the middle of something
  type:PLACEHOLDER,TEXT     writes into a box
  phone, desktop, 800x600   the window's shape (phone: 720x1280); 390x844@3 with its pixel ratio
  texts                     prints what can be read
  "js:CODE"                 runs in the page with pb, and with game as in a developer's console; prints what it returns. "js:return game.dots()" says why red dots are lit
  "peer:CODE"               runs beside the peer with peer, player, pb, and load('#peer/…') for imports
  FILE.ts                   runs the file's default export in the page: (game: Photographer) => …; it may import anything`;

const quoted = (text: string): string => JSON.stringify(text);
/**
 * "领取@0" gives the text and 0; without a number the second argument is -1. Only a number at the
 * very end counts, so "a@b" stays whole.
 */
const tapArguments = (text: string): string => text.replace(/^(.*?)(?:@(-?\d+))?$/s, (_, target, nth = -1) => `${quoted(target)}, ${nth}`);
const placeOf = (file: string): string => quoted(file.includes('/') ? file : `.cache/pictures/${file}`);
/** Calls `make` with the first argument of a list, and leaves the others as they are. */
const mapFirst = (make: (first: string) => string, list: string): string => list.replace(/^[^,]*/, make);

/**
 * Numbers are pasted as they are: `walk:1,0,2` becomes `game.walk(1,0,2)`. Texts must go through
 * `quoted`, or a quotation mark in them would end the string early.
 */
const verbs: Readonly<Record<string, (rest: string) => string>> = {
  strip: rest => `game.strip(${mapFirst(placeOf, rest)})`,
  tap: rest => `game.tap(${tapArguments(rest)})`,
  press: rest => `game.press(${tapArguments(rest)})`,
  open: rest => rest.replace(/^(\w+)(?:\((.*)\))?$/s, (_, form, args = '') => `game.open(${quoted(form)}, ${args})`),
  close: () => 'game.close()',
  beside: () => 'game.tapBeside()',
  wait: rest => `game.run(${rest})`,
  read: rest => `game.read(${quoted(rest)})`,
  walk: rest => `game.walk(${rest})`,
  steer: rest => `game.steer(${rest})`,
  lift: () => 'game.lift()',
  drag: rest => `game.drag(${mapFirst(quoted, rest)})`,
  // Splits at the first comma only, so the text may hold commas itself. The limit of 2 drops the
  // empty piece that the split leaves at the end.
  type: rest => `game.type(${rest.split(/,(.*)/s, 2).map(quoted)})`,
};

/** Returns the code that runs a step in the page. */
export function codeOf(step: string): string {
  const [verb, rest = ''] = step.split(/:(.*)/s);
  if (verb === 'js') return rest;
  if (verb === 'texts') return 'return game.texts()';
  // `hasOwn` keeps a label such as "constructor" from finding an inherited member. A text that
  // equals a verb can still be tapped, with `tap:close`.
  if (Object.hasOwn(verbs, verb)) return `await ${verbs[verb](rest)}`;
  return `await ${/\.(png|jpg)$/.test(step) ? `game.picture(${placeOf(step)})` : verbs.tap(step)}`;
}

export interface Shape {
  width: number;
  height: number;
  ratio: number;
}
const shapes: Readonly<Record<string, string>> = { phone: '720x1280', desktop: '1440x810' };

export function shapeOf(step: string): Shape | undefined {
  // "390x844@3" gives 390, 844 and 3. Without a match the empty list leaves `width` undefined,
  // which tells the caller that the step is no shape.
  const [, width, height, ratio = 1] = /^(\d+)x(\d+)(?:@([\d.]+))?$/.exec(shapes[step] ?? step) ?? [];
  return width ? { width: +width, height: +height, ratio: +ratio } : undefined;
}
