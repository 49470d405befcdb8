import { bullets } from '#content/battle/looks/bullets';
import { heroes as worldHeroes, materials as worldMaterials, monsters as worldMonsters } from '#content/world';
import { anyBeast, anyPerson } from './anyone';
import { pictureOf, puppetByName } from './cast';
import { nature } from './nature/nature';
import type { Puppet } from './puppet';
import { pictureTime } from './timing';

/** Finds the figures that play units by the units' resource ids. */

export type UnitKind = 'Hero' | 'Monster' | 'Material' | 'Bullet';

const materialFigures: Record<keyof typeof worldMaterials, keyof typeof nature> = {
  oak: 'oak',
  pine: 'pine',
  ironOre: 'iron',
  redOre: 'ruby',
  goldVein: 'gold',
  colorOre: 'crystal',
  sheep: 'sheep',
  boar: 'boar',
};

const names = new Map<string, string>([
  // Tasks to rescue a hero request the hero's face as that of a monster.
  ...Object.values(worldHeroes).flatMap(({ id, figure }) => [[`Hero${id}`, figure] as const, [`Monster${id}`, figure] as const]),
  ...Object.values(worldMonsters).map(({ resId, figure }) => [`Monster${resId}`, figure] as const),
  ...Object.values(bullets).map(({ id, picture }) => [`Bullet${id}`, picture] as const),
  ...Object.entries(worldMaterials).map(
    ([key, { resId }]) => [`Material${resId}`, materialFigures[key as keyof typeof worldMaterials]] as const,
  ),
]);

const among = <T>(list: readonly T[], id: number) => list[id % list.length];

/** Figures for units that the sample world doesn't know. */
const others: Record<UnitKind, (id: number) => Puppet> = {
  Hero: anyPerson,
  Monster: anyBeast,
  Material: id => among([nature.oak, nature.pine, nature.stone, nature.gold, nature.crystal, nature.apple, nature.sheep], id),
  Bullet: id => puppetByName(among(Object.values(bullets), id).picture)!,
};

const puppets = new Map<string, Puppet>();

export function unitPuppet(kind: UnitKind, id: number): Puppet {
  const key = kind + id;
  let puppet = puppets.get(key);
  if (!puppet) {
    puppet = puppetByName(names.get(key) ?? '') ?? others[kind](id);
    puppets.set(key, puppet);
  }
  return puppet;
}

/** The clip that a flip-book shows. An effect has only one. */
export const flipBookClip = (puppet: Puppet, motion: string): string => [motion, 'Idle', 'Play'].find(name => puppet.clips[name])!;

/** One picture of a flip-book. */
export function unitPicture(kind: UnitKind, id: number, motion: string, picture: number) {
  const puppet = unitPuppet(kind, id);
  const clip = flipBookClip(puppet, motion);
  return pictureOf(puppet, clip, picture * pictureTime(puppet.clips[clip]));
}
