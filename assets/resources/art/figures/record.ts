import type { Clip } from './puppet';

/** Numbers of a record: hexadecimal, with signs of their own for 1 and 255. */
const hexadecimal = (value: number) => (value === 1 ? '' : value === 255 ? '#' : value.toString(16));

/** A property's letter and its value; the letter is large when the value is negative. */
const property = (letter: string, value: number) => (value < 0 ? letter.toUpperCase() : letter) + hexadecimal(Math.abs(Math.round(value)));

/** So many sixtieths of a second each picture of a clip is shown. */
export const pictureTime = 2;

export const pictureCount = (clip: Clip) => Math.floor(lastFrame(clip) / pictureTime) + 1;
const lastFrame = (clip: Clip) => (clip.loop ? clip.frames - 1 : clip.frames);

/**
 * Writes a clip down as a record that flips through the pictures of one sprite.
 * Its nodes are the animation itself, which stays as it is, and the sprite, which stands on the ground.
 */
export function recordText(clip: Clip, width: number, height: number): string {
  const start = `(x0${property('y', height / 2)}${property('w', width)}${property('h', height)}m)`;
  const skip = pictureTime > 1 ? `n${hexadecimal(pictureTime - 1)}` : '';
  return `${clip.loop ? '@' : ''}${lastFrame(clip).toString(16)}(${start}${`${skip}m)`.repeat(pictureCount(clip) - 1)}`;
}
