/*
 * Paints tabs, choices, input fields, check boxes, radio buttons, switches and page dots. Most
 * come from a factory that is called once for each state. The two states of a control share their
 * size and inset, so one picture can replace the other without moving the layout. The draw
 * functions keep no state; whether a control is on is fixed when its drawing is made.
 */
import type { Ctx, Drawing } from '#engine/picture';
import { type Shade, shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { circle, down, roundBox, stroke, within, withShadow } from '../brush/pen';

/**
 * Both tabs use this lower inset, so that they slice alike.
 */
const tabBottom = 10;

/** The selected tab, which joins the page below it. */
const tabOn: Drawing = {
  width: 64,
  height: 60,
  inset: [22, 22, tabBottom, 22],
  bleed: 5,
  draw(c, width, height) {
    c.beginPath();
    // The clip leaves 5 units for the shadow at the left, the right and the top, but ends exactly
    // at the lower edge. The boxes below are taller than the picture and get cut there, so the tab
    // has no bottom line and runs into its page.
    c.rect(-5, -5, width + 10, height + 5);
    c.clip();
    withShadow(c, { blur: 3, drop: -1, alpha: 0.3 }, () => roundBox(c, 1, 1, width - 2, height + 6, [16, 16, 0, 0], { fill: INK }));
    roundBox(c, 1, 1, width - 2, height + 8, [16, 16, 0, 0], { fill: down(c, ['#ffe9a8', '#fcf3dd'], 0, height * 0.7), line: '#a87f45' });
    roundBox(c, 3.5, 3.5, width - 7, height + 8, [14, 14, 0, 0], { line: '#ffffffb0', width: 1.5 });
  },
};

const tabOff: Drawing = {
  width: 64,
  height: 60,
  inset: [22, 22, tabBottom, 22],
  draw(c, width, height) {
    c.beginPath();
    c.rect(0, 0, width, height);
    c.clip();
    // Starting at 5 instead of 1 makes this tab stand 4 units lower than the selected one. At a
    // height of 60 the box would end at 65, and the clip removes its lower edge.
    roundBox(c, 1, 5, width - 2, height, [14, 14, 0, 0], { fill: down(c, ['#5577ad', '#2c4675'], 0, height), line: '#13203c' });
    roundBox(c, 3.5, 7.5, width - 7, height, [12, 12, 0, 0], { line: '#ffffff38', width: 1.5 });
  },
};

/** A pill that is lit or not, for rows of choices inside a page. */
const choice = (body: Shade, line: string, rim: string): Drawing => ({
  width: 64,
  height: 44,
  inset: [20, 24, 20, 24],
  draw(c, width, height) {
    within(c, width, height, 1, height / 2, { fill: down(c, body, 0, height), line });
    within(c, width, height, 3.5, height / 2, { line: rim, width: 1.4 });
  },
});

/** A field whose content the player types or chooses. */
const input: Drawing = {
  width: 56,
  height: 48,
  inset: [16, 16, 16, 16],
  draw(c, width, height) {
    within(c, width, height, 1, 10, { fill: '#fffdf6', line: '#a87f45' });
    roundBox(c, 3, 3, width - 6, 7, [7, 7, 0, 0], { fill: '#c9a76a40' });
  },
};

const tick = (c: Ctx, x: number, y: number, scale: number) => {
  // The three points are start, low corner and upper end. For the check box, centred on (19, 18)
  // with a scale of 1.15, they are about (8.7, 18), (16.1, 26.1) and (30.5, 8.8).
  const points = [x - 9 * scale, y, x - 2.5 * scale, y + 7 * scale, x + 10 * scale, y - 8 * scale];
  stroke(c, points, INK, 8 * scale);
  // The same points in a thinner stroke leave an ink rim of 1.8 times the scale on each side.
  stroke(c, points, '#8fe84a', 4.4 * scale);
};

const checkBox = (checked: boolean): Drawing => ({
  width: 36,
  height: 36,
  bleed: 4,
  draw(c, width, height) {
    within(c, width, height, 1.5, 8, { fill: down(c, ['#20335a', '#33507f'], 0, height), line: INK });
    within(c, width, height, 3.6, 6, { line: '#e8b64c', width: 2 });
    if (checked) tick(c, width / 2 + 1, height / 2, 1.15);
  },
});

const radio = (chosen: boolean): Drawing => ({
  width: 36,
  height: 36,
  draw(c, width, height) {
    // Half the width serves as the centre in both directions, so the picture has to stay square.
    // At 36 the radii are 16.5, 14 and, for the chosen mark, 9.
    const middle = width / 2;
    circle(c, middle, middle, middle - 1.5, { fill: down(c, ['#20335a', '#33507f'], 0, height), line: INK });
    circle(c, middle, middle, middle - 4, { line: '#e8b64c', width: 2 });
    if (chosen) circle(c, middle, middle, middle - 9, { fill: down(c, 'buttonGreen', 8, height - 8), line: INK, width: 1.5 });
  },
});

/** A knob is a separate picture, so that it can slide. */
const knob: Drawing = {
  width: 40,
  height: 40,
  bleed: 6,
  draw(c, width, height) {
    const middle = width / 2;
    // The ink circle casts the shadow and stays visible as a rim 1.5 wide, because the gold one
    // above it has a radius of 17.5 against 19.
    withShadow(c, { blur: 3, drop: 2, alpha: 0.5 }, () => circle(c, middle, middle, middle - 1, { fill: INK }));
    circle(c, middle, middle, middle - 2.5, { fill: down(c, 'gold', 0, height) });
    circle(c, middle, middle, middle - 8, { fill: down(c, ['#f3c04f', '#ffe9a8'], 8, height - 8), line: '#8a5214', width: 1.5 });
  },
};

const track = (body: readonly string[]): Drawing => ({
  width: 76,
  height: 36,
  inset: [17, 20, 17, 20],
  draw(c, width, height) {
    within(c, width, height, 1, height / 2, { fill: down(c, body, 0, height), line: INK });
    roundBox(c, 4, 3, width - 8, height * 0.3, height, { fill: '#00000030' });
  },
});

const pageDot = (fill: string): Drawing => ({
  width: 16,
  height: 16,
  draw: (c, width) => circle(c, width / 2, width / 2, width / 2 - 1.5, { fill, line: INK, width: 1.5 }),
});

/**
 * `switchOn` reverses a copy of the shade colours, so the green button that uses the same shade is
 * not affected.
 */
export const controls = {
  tabOn,
  tabOff,
  choiceOn: choice('buttonGold', '#7a4a14', '#ffffff90'),
  choiceOff: choice('night', '#0e1830', '#ffffff26'),
  input,
  checkBox: checkBox(false),
  checkBoxOn: checkBox(true),
  radio: radio(false),
  radioOn: radio(true),
  knob,
  switchOff: track(['#4b5b78', '#7888a3']),
  switchOn: track(shade.buttonGreen.toReversed()),
  pageDot: pageDot('#16233f'),
  pageDotOn: pageDot('#ffd95a'),
} satisfies Record<string, Drawing>;
