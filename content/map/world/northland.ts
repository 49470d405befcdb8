/*
 * Lays out the six zones of the snow map as plain data, which worldMaps.ts hands to `drawMap`.
 * Positions inside a zone count from the corner of its own cell, so things that cross a border are
 * written once in each neighbour. The lake is four blobs of radius 6.4 that share one centre: [20,
 * 20] in area 1, [0, 20] in area 2, [0, 0] in area 3 and [20, 0] in area 4. Roads must meet in the
 * same way: area 1 leaves at [20, 11] and area 2 takes over at [0, 11]. Moving one end means
 * moving its partner too.
 */
import { materials, monsters, tasks } from '#content/world';
import type { Zone } from '../plan/plan';
import { blob, road } from '../plan/shapes';
import { circle, cluster, goalOf, inRing, packs, point, serverPoints, single, stands, teleport, turned } from '../plan/things';
import { cell } from './terms';

/**
 * The kinds used for ordinary packs; repeating a name in `packs` asks for another pack of that
 * kind. The wolf lord is placed once, in area 6, straight from `monsters`.
 */
const { snowWolf, frostBat, iceGolem } = monsters;
/**
 * Boars are listed among the materials, so they are placed with `cluster` like trees and ore, not
 * with `packs`.
 */
const { pine, boar, redOre } = materials;

/** Four areas round a frozen lake, and the ice mine behind them. */
export const northland: Zone[] = [
  {
    area: 1,
    place: 1,
    cell: cell(0, 0),
    land: [blob(11, 11, 5.6)],
    roads: [road([9, 9], [12, 11], [20, 11]), road([12, 11], [11, 15], [11, 20])],
    water: [blob(20, 20, 6.4)],
    things: [
      circle({ id: 2 }, [8, 8]),
      point('TeleportationCircle1', [10, 10]),
      // The map's default starting point, used at login.
      point('VillageCenter', [10.6, 10.6]),
      teleport({ id: 1 }, [10.6, 10.6]),
      ...stands('snowHouse', [11, 6.4], [7, 11.6]),
      ...stands('watchtower', [15.4, 9]),
      ...stands('campfire', [13.2, 13]),
      ...turned('tent', [9, 14]),
      ...stands('palisade', [14, 7], [15, 7]),
      ...stands('blueFlag', [16, 12.4], [12.4, 16]),
      ...stands('stores', [8.4, 12.6]),
    ],
  },
  {
    area: 2,
    place: 2,
    cell: cell(1, 0),
    land: [blob(9.4, 10.6, 6.6)],
    roads: [road([0, 11], [6, 10], [9.6, 12], [9, 20])],
    water: [blob(0, 20, 6.4), blob(3.6, 16, 2.6)],
    things: [...packs(snowWolf, snowWolf, snowWolf, frostBat), cluster(pine, 4), cluster(boar, 2), ...serverPoints],
  },
  {
    area: 3,
    place: 3,
    cell: cell(1, 1),
    land: [blob(9.6, 9.6, 6.8)],
    roads: [road([9, 0], [9.6, 8], [13, 10], [20, 10]), road([9.6, 8], [6, 9.6], [0, 9])],
    water: [blob(0, 0, 6.4)],
    thickets: [blob(9.6, 12.6, 1.2)],
    things: [...packs(snowWolf, snowWolf, frostBat, frostBat), cluster(pine, 5), cluster(pine, 4), ...serverPoints],
  },
  {
    area: 4,
    place: 4,
    cell: cell(0, 1),
    land: [blob(10.6, 9.6, 6.6)],
    roads: [road([11, 0], [10.4, 7], [13, 9.6], [20, 9])],
    water: [blob(20, 0, 6.4)],
    things: [...stands('ribs', [7, 10]), ...packs(snowWolf, snowWolf, snowWolf, snowWolf, snowWolf), cluster(boar, 3), ...serverPoints],
  },
  {
    area: 5,
    place: 5,
    theme: 'glacier',
    cell: cell(2, 1),
    land: [blob(10, 10, 6.6)],
    roads: [road([0, 10], [6, 9.4], [10, 11.6], [10, 20])],
    things: [
      circle({ id: 1 }, [12, 6]),
      ...stands('stores', [5.6, 7.6]),
      ...stands('brazier', [4, 8.4], [11.4, 15.6]),
      ...packs(iceGolem, iceGolem, iceGolem, iceGolem),
      cluster(redOre, 4),
      cluster(redOre, 3),
      ...serverPoints,
    ],
  },
  {
    area: 6,
    place: 6,
    theme: 'glacier',
    cell: cell(2, 2),
    land: [blob(10, 10, 6.2)],
    roads: [road([10, 0], [10, 8])],
    paint: [['pond', blob(10, 10.4, 2.7)]],
    scatter: 0.6,
    things: [
      ...stands('iceShards', ...inRing([10, 10.4], 4.4, 10, 0)),
      goalOf(single(monsters.wolfLord, [10, 10.4]), tasks.beatWolfLord),
      ...serverPoints,
    ],
  },
];
