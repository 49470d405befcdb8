import { heroes as worldHeroes, materials as worldMaterials, monsters as worldMonsters } from '#content/world';
import { anyBeast, anyPerson } from './anyone';
import { figureOf, members } from './cast';
import { projectiles } from './effects/projectiles';
import { nature } from './nature/nature';
import type { Clip, Puppet } from './puppet';
import { pictureCount, pictureTime, recordText } from './record';

/** From the resource ids of units to the figures that play them. */

export type UnitKind = 'Hero' | 'Monster' | 'Material' | 'Bullet';

const materialFigures: Record<keyof typeof worldMaterials, keyof typeof nature> = {
  oak: 'oak',
  pine: 'pine',
  ironOre: 'iron',
  redOre: 'ruby',
  sheep: 'sheep',
  boar: 'boar',
};

const names = new Map<string, string>([
  ...Object.values(worldHeroes).map(({ id, figure }) => [`Hero${id}`, figure] as const),
  ...Object.values(worldMonsters).map(({ resId, figure }) => [`Monster${resId}`, figure] as const),
  ...Object.entries(worldMaterials).map(
    ([key, { resId }]) => [`Material${resId}`, materialFigures[key as keyof typeof worldMaterials]] as const,
  ),
]);

const among = <T>(list: readonly T[], id: number) => list[id % list.length];

/** Who plays a unit that the sample world doesn't know. */
const others: Record<UnitKind, (id: number) => Puppet> = {
  Hero: anyPerson,
  Monster: anyBeast,
  Material: id => among([nature.oak, nature.pine, nature.stone, nature.gold, nature.crystal, nature.apple, nature.sheep], id),
  Bullet: id => among(Object.values(projectiles), id),
};

const puppets = new Map<string, Puppet>();

export function unitPuppet(kind: UnitKind, id: number): Puppet {
  const key = kind + id;
  let puppet = puppets.get(key);
  if (!puppet) {
    puppet = members[names.get(key) ?? ''] ?? others[kind](id);
    puppets.set(key, puppet);
  }
  return puppet;
}

/** The size of a unit's sprite; the figure stands on the box's lower edge. */
export function unitBox(kind: UnitKind, id: number): { width: number; height: number } {
  const { width, height } = unitPuppet(kind, id);
  return { width: Math.round(width), height: Math.round(height) };
}

/** Clips by the name of a unit's motion; the second and third are those with the numbers 02 and 03. */
const motions: Readonly<Record<string, readonly string[]>> = {
  Idle: ['Idle'],
  Move: ['Move'],
  Attack: ['Attack', 'Leap', 'Rally'],
  Gather: ['GatherWood', 'GatherOre'],
  Die: ['Die'],
  Appear: ['Appear'],
};

function clipOf(puppet: Puppet, motion: string, index: number): [name: string, clip: Clip] {
  const wanted = motions[motion] ?? [];
  const name = [wanted[index - 1], wanted[0], 'Idle', 'Play'].find(one => one && puppet.clips[one])!;
  return [name, puppet.clips[name]];
}

const twoDigits = (index: number) => `${index}`.padStart(2, '0');

const pictureId = (kind: UnitKind, id: number, motion: string, index: number, picture: number) =>
  `Main/Unit/Textures/${kind}/${id}/Animation/${motion}/${twoDigits(index)}/${kind}${id}_${motion}${twoDigits(index)}_${picture}/spriteFrame`;

/** One picture of a motion, as a sprite frame shows it. */
export function unitPicture(kind: UnitKind, id: number, motion: string, index: number, picture: number) {
  const puppet = unitPuppet(kind, id);
  const [name] = clipOf(puppet, motion, index);
  return { ...unitBox(kind, id), quads: () => figureOf(puppet).quads(name, picture * pictureTime) };
}

export interface UnitRecord {
  name: string;
  text: string;
  /** Ids of the sprite frames that the record flips through. */
  sprites: string[];
  /** By frame: the event's name and its parameters. */
  events: Readonly<Record<number, readonly (string | number)[]>>;
}

/** All motions of a unit as records that one sprite plays. */
export function unitRecords(kind: UnitKind, id: number): UnitRecord[] {
  const puppet = unitPuppet(kind, id);
  const { width, height } = unitBox(kind, id);
  return Object.entries(motions).flatMap(([motion, clips]) =>
    clips.flatMap((clipName, i) => {
      const clip = puppet.clips[clipName];
      if (!clip) return [];
      const sprites = Array.from({ length: pictureCount(clip) }, (_, picture) => pictureId(kind, id, motion, i + 1, picture));
      return {
        name: `${kind}${id}_${motion}_${twoDigits(i + 1)}`,
        text: recordText(clip, width, height),
        sprites,
        events: clip.events ?? {},
      };
    }),
  );
}
