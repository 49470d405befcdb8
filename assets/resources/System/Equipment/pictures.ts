/*
 * Draws the refine frames, glows and altar circle in code and registers them under texture folders
 * when the module is loaded. The number inside a picture's name selects its quality, which decides
 * both its colours and how many jewels it has.
 */
import { INK } from '#art/brush/colours';
import { circle, down, gem, radial, roundBox, within } from '#art/brush/pen';
import { scalable } from '#art/brush/scalable';
import { numberIn } from '#art/folders/members';
import { gearPicture } from '#art/scenes/armoury';
import { type Drawing, registerPictures } from '#engine/picture';
import { quality, shade, toQuality } from '#kit/theme';

/**
 * A name without a number counts as 1.
 */
const tonesOf = (name: string) => shade[quality[toQuality(numberIn(name) ?? 1)].shade];

/** The frame of a refined slot. Finer ones have more jewels. */
const refineFrame = (name: string): Drawing =>
  scalable({
    width: 100,
    height: 100,
    bleed: 8,
    draw(c, width, height) {
      // The dark line is 9 wide and the coloured one 5.5 on the same path, so 1.75 of ink shows on
      // either side. Reversing the order would bury the colour.
      within(c, width, height, 3, 16, { line: INK, width: 9 });
      within(c, width, height, 3, 16, { line: down(c, tonesOf(name), 0, height), width: 5.5 });
      within(c, width, height, 2, 17, { line: '#ffffff90', width: 1.2 });
      // The list holds x and y in pairs, hence the doubling. Quality 3 keeps two numbers, one
      // jewel at the bottom; quality 5 keeps six, adding left and right; quality 6 keeps all
      // eight.
      const jewels = [50, 97, 3, 50, 97, 50, 50, 3].slice(0, 2 * [0, 0, 0, 1, 1, 3, 4, 4][toQuality(numberIn(name) ?? 1)]);
      for (let i = 0; i < jewels.length; i += 2) gem(c, jewels[i], jewels[i + 1], 4.5, tonesOf(name));
    },
  });

const aura = (name: string): Drawing =>
  scalable({
    width: 88,
    height: 88,
    draw(c, width, height) {
      const [light, deep] = tonesOf(name);
      // The suffix adds transparency to the deep tone, which must therefore be a six-digit hex
      // colour.
      roundBox(c, 4, 4, width - 8, height - 8, 11, { fill: radial(c, 44, 44, 58, [light, deep, `${deep}50`]) });
    },
  });

/** The circle on the floor of the enchanter's altar. */
const magicCircle: Drawing = scalable({
  width: 240,
  height: 240,
  draw(c) {
    c.translate(120, 120);
    circle(c, 0, 0, 118, { fill: radial(c, 0, 0, 118, ['#b45cf0a0', '#3c1c7ca0', '#b45cf060']) });
    for (const radius of [116, 103, 46]) circle(c, 0, 0, radius, { line: '#f0d4ff', width: 1.6 });
    c.beginPath();
    // Each step turns 144 degrees, so six points trace a five-pointed star and return to the top.
    for (let i = 0; i <= 5; i++) c.lineTo(103 * Math.sin(i * 0.8 * Math.PI), -103 * Math.cos(i * 0.8 * Math.PI));
    c.stroke();
    for (let i = 0; i < 30; i++) {
      // The turns add up: 30 steps of 12 degrees make a full circle, with a small ring at every
      // third mark.
      c.rotate(Math.PI / 15);
      if (i % 3) roundBox(c, -1, -113, 2, 7, 1, { fill: '#f0d4ff' });
      else circle(c, 0, -109.5, 3, { line: '#ffe9a0', width: 1.4 });
    }
  },
});

registerPictures('System/Equipment/Textures/refine', name =>
  name.startsWith('equip_quality') ? refineFrame(name) : gearPicture(numberIn(name) ?? 1, 2),
);
registerPictures('System/Equipment/Textures/aura', aura);
registerPictures('System/Equipment/Textures/magicCircle', () => magicCircle);
