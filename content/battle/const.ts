import { heroes, materials, monsters } from '../world';

/** A named box of a unit's node, in pixels from its feet. */
interface Box {
  name: string;
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Boxes of a figure that stands on its feet, from its size: sprite, ground it takes up, body, and where hits show. */
function figure(w: number, h: number): Box[] {
  return [
    { name: 'Sprite', x: 0, y: h * 0.5, w: w * 2, h: h * 1.4 },
    { name: 'BlockNode', x: 0, y: 6, w: w * 0.6, h: 20 },
    { name: 'CollisionNode', x: 0, y: h * 0.45, w: w * 0.8, h: h * 0.9 },
    { name: 'HittingEffect', x: 0, y: h * 0.5, w: w * 0.4, h: h * 0.4 },
  ];
}

const sizes: Record<string, [w: number, h: number]> = {
  slime: [70, 58],
  wolf: [96, 72],
  bat: [80, 94],
  golem: [110, 120],
  dragon: [300, 330],
};

const heroBoxes = Object.values(heroes).map(({ id }) => [id, figure(60, 100)]);
const monsterBoxes = Object.values(monsters).map(monster => [monster.resId, figure(...(sizes[monster.figure] ?? [60, 92]))]);
const materialBoxes = Object.values(materials).map(({ resId }) => [
  resId,
  [...figure(70, 90), { name: 'Shadow', x: 0, y: 0, w: 70, h: 30 }],
]);

/** The tracks are tables in an order that the client knows: key and value, one pair after the other. */
const tracks = (count: number, filled: Record<number, unknown[]> = {}) => ({
  tracks: Array.from({ length: count }, (_, i) => filled[i] ?? []),
});

export default {
  'UnitPrefabConst.text': tracks(19, { 0: heroBoxes, 1: monsterBoxes, 4: materialBoxes }),
  'UnitAnimationConst.text': tracks(10),
  'AnimRecordConst.text': tracks(1),
};
