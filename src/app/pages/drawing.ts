/*
 * Draws one fixed page that exercises the renderer: text styles, picture sizes and effects,
 * partial fills, nested clipping, shapes, glow and grey. The helpers `picture` and `text` each
 * make a node, and `drawing` adds it to a shared parent whose origin is the lower left corner.
 * Rows are laid out from top to bottom with hard-coded positions, so a new sample needs a free
 * place.
 */
import type { ArtName } from '#art/pictures';
import type { PictureLook } from '#engine/backend';
import { Node } from '#engine/node';
import { fontOf, styleOf } from '#engine/text/fonts';
import { frameOf } from '#kit/node';
import { letters } from '#kit/theme';
import { openEmptyCanvas } from './scene';

/**
 * `x` and `y` are the picture's centre, since the frame extends by half its size to each side.
 * `more` is spread last and therefore overrides the defaults, such as `fill` or `grey`.
 */
function picture(name: ArtName, x: number, y: number, width: number, height: number, more: Partial<PictureLook> = {}): Node {
  const node = new Node(name);
  node.setSize(width, height);
  node.setPosition(x, y);
  const look: PictureLook = {
    frame: frameOf(name),
    left: -width / 2,
    bottom: -height / 2,
    width,
    height,
    fill: 'whole',
    fillStart: 0,
    fillRange: 1,
    grey: false,
  };
  node.view.picture({ ...look, ...more });
  return node;
}

function text(look: keyof typeof letters, words: string, x: number, y: number, size = 24, colour = 0xffffff): Node {
  const node = new Node(words);
  node.setPosition(x, y);
  node.view.text([{ text: words, x: 0, y: 0, font: fontOf(styleOf(letters[look], size)), colour }]);
  return node;
}

/** A page with everything that can be drawn. */
export function drawing(): void {
  const canvas = openEmptyCanvas().add(new Node('drawing'));
  // Moves the origin from the middle of the 720 by 1280 screen to its lower left corner, so the
  // positions below are positive and y grows upwards.
  canvas.setPosition(-360, -640);
  const add = (node: Node): Node => canvas.add(node);
  // Added first, so that it lies behind everything else.
  const back = add(new Node('back'));
  back.view.shapes([{ kind: 'rect', x: 0, y: 0, width: 720, height: 1280, fill: 0x24395f }]);

  add(picture('window', 360, 1130, 680, 240));
  add(text('title', '公会大厅 Title', 60, 1210, 36));
  add(text('plain', '普通文字 plain 0123', 60, 1160, 24, 0x4b3524));
  add(text('bold', '粗体文字 bold', 60, 1120, 24, 0xb5392b));
  add(text('rim', '描边文字 rim', 60, 1080, 24));
  add(text('gold', '金色标题', 330, 1160, 40));
  add(text('button', '确认取消', 330, 1100, 28));
  add(text('count', '1384/99', 500, 1100, 28));
  add(text('critical', '+9812闪避', 480, 1160, 42));

  const icon = 'icon/backpack';
  for (const [i, size] of [32, 48, 64, 96].entries()) add(picture(icon, 60 + i * 90, 960, size, size));
  add(picture(icon, 420, 960, 64, 64, { grey: true }));
  add(picture(icon, 500, 960, 64, 64)).view.tint(0xff8080);
  add(picture(icon, 580, 960, 64, 64)).opacity = 120;
  const turned = add(picture(icon, 660, 960, 64, 64));
  turned.angle = 30;
  turned.scaleX = -1;

  // Each pair makes one column, 180 apart, with three kinds of fill. The pairs cover the edge
  // cases: 0.5 with 1 reaches past the end, and 1 with -0.6 runs backwards from the end to 0.4.
  for (const [i, [start, range]] of (
    [
      [0, 0.3],
      [0.5, 1],
      [0.3, 0.4],
      [1, -0.6],
    ] as const
  ).entries()) {
    add(picture('window', 90 + i * 180, 850, 160, 90, { fill: 'horizontal', fillStart: start, fillRange: range }));
    add(picture(icon, 60 + i * 180, 750, 80, 80, { fill: 'radial', fillStart: start, fillRange: range }));
    add(picture(icon, 140 + i * 180, 750, 80, 80, { fill: 'vertical', fillStart: start, fillRange: range }));
  }

  for (const [i, angle] of [0, 20].entries()) {
    const hole = add(new Node('clip'));
    hole.setPosition(130 + i * 260, 600);
    hole.angle = angle;
    // The window of 260 by 200 is larger than this area of 200 by 140, so 30 are cut off on each
    // side. The second clip is turned by 20, which shows whether clipping follows the rotation.
    hole.view.clip(-100, -70, 200, 140);
    hole.add(picture('window', 0, 0, 260, 200));
    const inner = hole.add(new Node('inner'));
    // This area reaches to x = 140, but the outer one ends at 100, so only the overlap from -60 to
    // 100 may show the text. The text starts at -110 and is cut on the left too.
    inner.view.clip(-60, -40, 200, 60);
    inner.add(text('gold', '英雄招募英雄招募', -110, 0, 44));
    // Belongs to the outer clip only and is added after the inner one, so it also shows whether
    // the inner clip has ended. Its upper right corner lies outside.
    hole.add(picture(icon, 90, 60, 70, 70));
  }

  const drawn = add(new Node('shapes'));
  drawn.setPosition(520, 540);
  drawn.view.shapes([
    { kind: 'rect', x: 0, y: 0, width: 160, height: 120, radius: 20, fill: 0x3f8ed8, line: 0xffffff, lineWidth: 4 },
    { kind: 'circle', x: 60, y: 60, radius: 40, fill: 0xf3c04f, alpha: 0.7, line: 0, lineWidth: 3 },
    { kind: 'line', points: [10, 10, 80, 100, 150, 20, 150, 110], line: 0xec4c48, lineWidth: 8 },
  ]);

  const glows = [
    [1, 1, 1],
    [0.4, 0.7, 2.5],
    [3, 0.6, 0.6],
    [256 * 255 + 1, 0, 0],
    [256 * 255 + 1, 256 * 255 + 1, 256 * 255 + 1],
    [256 * 128 + 1, 256 * 60 + 1, 1],
  ] as const;
  for (const [i, [r, g, b]] of glows.entries()) add(picture(icon, 60 + i * 110, 430, 90, 90)).view.glow(r, g, b);
  const whole = add(new Node('grey'));
  // Set on the parent alone. The children don't ask for grey themselves, so they show whether it
  // is passed down.
  whole.view.grey(true);
  whole.add(picture('window', 360, 280, 600, 140));
  whole.add(text('gold', '灰色 grey', 120, 280, 44));
  whole.add(picture(icon, 500, 280, 90, 90));
}
