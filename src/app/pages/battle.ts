/*
 * Draws a still battle scene: first the map, then the units, then the effects. `put` turns each
 * table row into a node with one picture and converts its screen position to the map node's
 * coordinates. The order of the calls in `battle` decides what is in front.
 */
import '#art/folders/all';
import { drawUp } from '#content/map/mapOf';
import { road } from '#content/map/plan/shapes';
import { room } from '#content/map/room';
import { pictureAt } from '#engine/assets/picture';
import { Node } from '#engine/node';
import { openEmptyCanvas } from './scene';
import { showMap } from './showMap';

/** `x` and `y` are where the thing stands, from the upper left corner of a screen of 720 by 1280. */
function put(map: Node, path: string, x: number, y: number, { right = false, middle = false } = {}): void {
  const frame = pictureAt(path);
  const node = map.add(new Node(path));
  const { width, height } = frame;
  // The origin is the middle of the screen and y points up, so (270, 690) becomes (-90, -50).
  node.setPosition(x - 360, 640 - y);
  node.scaleX = right ? -1 : 1;
  // By default, the middle of the picture's lower edge is on the point, so units stand there.
  // Effects are centred on it instead.
  const bottom = middle ? -height / 2 : 0;
  node.view.picture({ frame, left: -width / 2, bottom, width, height, fill: 'whole', fillStart: 0, fillRange: 1, grey: false });
}

/** A meadow with a road. */
export function ground(canvas: Node): void {
  showMap(canvas, drawUp(room([12, 12], 'meadow', [], { roads: [road([6, -2], [6.4, 6], [6, 14])] }))).lookAt(18, 18);
}

type Thing = [path: string, x: number, y: number, right?: boolean];
/**
 * Builds the path of a single frame. For example, the first row below ends in
 * `Hero82006_Attack01_8`.
 */
const unit = (kind: string, id: number, motion: string, picture: number, x: number, y: number, right = false): Thing => [
  `Main/Unit/Textures/${kind}/${id}/Animation/${motion}/01/${kind}${id}_${motion}01_${picture}`,
  x,
  y,
  right,
];

const things: Thing[] = [
  unit('Hero', 82006, 'Attack', 8, 270, 690, true),
  unit('Hero', 84001, 'Attack', 5, 320, 830, true),
  unit('Hero', 82002, 'Attack', 8, 120, 590, true),
  unit('Hero', 83001, 'Attack', 11, 104, 740, true),
  unit('Hero', 83002, 'Idle', 0, 170, 900, true),
  unit('Hero', 85002, 'Move', 4, 230, 1000, true),
  unit('Monster', 8100401, 'Attack', 6, 390, 640),
  unit('Monster', 8100501, 'Move', 3, 430, 740),
  unit('Monster', 8100201, 'Attack', 6, 470, 850),
  unit('Monster', 8100101, 'Attack', 7, 380, 950),
  unit('Monster', 8100601, 'Attack', 13, 580, 700),
  unit('Monster', 8100301, 'Move', 2, 520, 560),
  unit('Monster', 8403301, 'Breath', 24, 560, 460),
];
const flashes = [
  ['hit.fire/Play/6', 390, 600],
  ['slash.wind/Play/6', 440, 700],
  ['blessing.life/Play/24', 270, 690],
  ['breath.fire/Play/8', 365, 268],
] as const;

/** A battle on the map, from the pictures that the game uses. */
export function battle(): void {
  const map = openEmptyCanvas();
  ground(map);
  // Sorts by y, so that things further down the screen are added later and cover those behind
  // them. This reorders `things` itself.
  for (const [path, x, y, right] of things.sort((a, b) => a[2] - b[2])) put(map, path, x, y, { right });
  for (const [name, x, y] of flashes) put(map, `Cast/${name}`, x, y, { middle: true });
}
