import { buildings } from '../world';

/** Resource ids of function units other than buildings. */
export const looks = {
  /** The story's panel also uses this number for the icon of a mist. */
  mist: { id: 4000011 },
  /** The same lamp as `mist`, by the number that it has in the temple. */
  templeMist: { id: 4001001 },
  teleport: { id: 4000101 },
  circle: { id: 4000102 },
  fallenHero: { id: 4000103 },
  deposit: { id: 4000104 },
  monsterChest: { id: 4000110 },
  plainChest: { id: 4000111 },
  fineChest: { id: 4000112 },
  richChest: { id: 4000113 },
} as const;

/** Unit ids of the chests that the server places on a map. The client knows the first one by number. */
export const chests = {
  monsterChest: { id: 8000 },
  plainChest: { id: 8001 },
  fineChest: { id: 8002 },
  richChest: { id: 8003 },
} as const;

/** The figures that work at resource buildings, and the clips of their work. */
export const workers = [
  { id: 4100001, at: buildings.ranch, figure: 'herder', work: 'Move' },
  { id: 4100002, at: buildings.loggingCamp, figure: 'militia', work: 'Attack' },
  { id: 4100003, at: buildings.mine, figure: 'miner', work: 'Attack' },
] as const;
