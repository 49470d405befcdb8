/*
 * Checks the contacts, targets and range queries of UnitCollisionManager. The first group lets
 * seeded random crowds move and compares the manager's answers with plain loops over all bodies,
 * in three sizes of tree. The later groups place a few units by hand and pin limits, borders and
 * the number of callbacks. A placement takes effect in an update, so the tests step the crowd
 * before they look, and the number of steps decides which of the manager's alternating tasks have
 * run.
 */
import { describe, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { drawFrom } from '#tests/network/chance';
import type { BaseUnit } from '../core/BaseUnit';
import { type Body, Crowd, type Kind } from './crowd.testing';

const { UNIT_CATEGORY_MONSTER: MONSTERS, UNIT_CATEGORY_MATERIAL: MATERIALS, UNIT_CATEGORY_HERO: HEROES } = pb.UNIT_CATEGORY;
/** Number of updates for a rebuild, six checks for contacts and a search for targets. */
const ROUND = 8;

/**
 * Kinds that can touch, each pair listed in one order. Material is in none of them, and a
 * monster's bullet meets a hero but not a safeHero.
 */
const pairs: [Kind, Kind][] = [
  ['hero', 'hero'],
  ['hero', 'safeHero'],
  ['safeHero', 'safeHero'],
  ['hero', 'monster'],
  ['safeHero', 'monster'],
  ['monster', 'monster'],
  ['heroBullet', 'monster'],
  ['monsterBullet', 'hero'],
];
const meet = (a: Body, b: Body): boolean => pairs.some(([x, y]) => (a.kind === x && b.kind === y) || (a.kind === y && b.kind === x));
/**
 * Borders that just touch count as overlap, as they do in the tree.
 */
const overlap = ({ node: a }: Body, { node: b }: Body): boolean =>
  Math.abs(a.x - b.x) <= (a.width + b.width) / 2 && Math.abs(a.y - b.y) <= (a.height + b.height) / 2;
/**
 * Distance from a point to the nearest edge of a box, 0 inside it. From x = 0 to a box 40 wide at
 * x = 620 it is 600.
 */
const distance = ({ x, y }: { x: number; y: number }, { node }: Body): number =>
  Math.hypot(Math.max(0, Math.abs(x - node.x) - node.width / 2), Math.max(0, Math.abs(y - node.y) - node.height / 2));

// The spreads keep all bodies within the manager's reach, or the loops would count units that the
// tree doesn't hold. For 2400 the horizontal reach is 1200 - 3.5 * 150 = 675, which exceeds 520
// plus the team's 140.
describe.each([
  { tree: 'the world', width: 2400, height: 2400, isFull: false, spreadX: 520, spreadY: 850 },
  { tree: 'an arena', width: 4000, height: 4000, isFull: true, spreadX: 1700, spreadY: 1700 },
  { tree: 'a lair', width: 6000, height: 4000, isFull: true, spreadX: 2600, spreadY: 1700 },
])('a moving crowd in the tree of $tree', ({ width, height, isFull, spreadX, spreadY }) => {
  /**
   * Creates a crowd. A third of it stands close together, so that cells split. Units come and go, and the team moves by more than a cell.
   */
  function gather(seed: number) {
    const draw = drawFrom(seed);
    const crowd = new Crowd(width, height, isFull);
    const kinds: Kind[] = ['monster', 'monster', 'monster', 'material', 'heroBullet', 'monsterBullet'];
    const arrive = (): void => {
      const [x, y] = draw(0, 2) ? [spreadX, spreadY] : [260, 260];
      // Doubled sizes are even, so box edges fall on whole numbers and exact touches occur.
      crowd.add(kinds[draw(0, 5)], draw(-x, x), draw(-y, y), draw(10, 40) * 2, draw(10, 45) * 2);
    };
    // The heroes come first, at indexes 0 to 7. The removal in moveAll draws from index 8 upwards
    // and so spares them.
    for (let i = 0; i < 8; i++) crowd.add(i < 6 ? 'hero' : 'safeHero', draw(-150, 150), draw(-150, 150));
    for (let i = 0; i < 300; i++) arrive();
    const limit = (value: number, most: number): number => Math.max(-most, Math.min(most, value));
    const moveAll = (): void => {
      crowd.remove(crowd.bodies[draw(8, crowd.bodies.length - 1)]);
      arrive();
      // Material must stay put: the manager reads its position when it is first filed and not
      // again, so a moved one would keep its old box.
      for (const body of crowd.bodies)
        if (body.kind !== 'material' && draw(0, 3))
          body.place(limit(body.node.x + draw(-25, 25), spreadX), limit(body.node.y + draw(-25, 25), spreadY));
      crowd.team.setPosition(draw(-140, 140), draw(-140, 140));
    };
    return { crowd, draw, moveAll };
  }
  // Turns units into sorted indexes, so that order doesn't matter but a unit reported twice still
  // shows.
  const places = (all: readonly BaseUnit[], units: readonly BaseUnit[]): number[] =>
    units.map(unit => all.indexOf(unit)).sort((a, b) => a - b);

  it('has the contacts that comparing all pairs gives', () => {
    const { crowd, moveAll } = gather(1);
    let contacts = 0;
    for (let round = 0; round < 30; round++) {
      moveAll();
      const before = crowd.bodies.reduce((sum, body) => sum + body.contactReports, 0);
      // Updates that rebuild the tree or search for targets report no contacts. Stepping goes on
      // until a contact check has run on the new positions.
      while (crowd.bodies.reduce((sum, body) => sum + body.contactReports, 0) === before) crowd.step();
      // Bullets are left out as partners: a bullet lists the monster it hits, but the monster
      // doesn't list the bullet.
      const wanted = crowd.bodies.map(a => crowd.bodies.filter(b => a !== b && !b.box.isBullet && meet(a, b) && overlap(a, b)));
      expect(crowd.bodies.map(body => places(crowd.bodies, body.contacts))).toEqual(wanted.map(list => places(crowd.bodies, list)));
      contacts += wanted.flat().length;
    }
    // Guards against an empty comparison: the 30 rounds must average more than 100 contacts.
    expect(contacts).toBeGreaterThan(3000);
  });

  it('answers range queries as looking at everybody does', () => {
    const { crowd, draw, moveAll } = gather(2);
    let found = 0;
    for (let round = 0; round < 150; round++) {
      moveAll();
      // One update is enough, whichever task it does, because moved records are filed before the
      // task is chosen.
      crowd.step();
      const category = round % 3 ? MONSTERS : MATERIALS;
      const range = draw(1, 1200);
      const within = (from: { x: number; y: number }) =>
        places(
          crowd.bodies,
          crowd.bodies.filter(body => body.Category === category && distance(from, body) < range),
        );
      const searcher = crowd.bodies[draw(0, crowd.bodies.length - 1)];
      const point = { x: draw(-width, width) / 2, y: draw(-height, height) / 2 };
      expect(places(crowd.bodies, crowd.manager.getSurroundingUnit(searcher, category, range))).toEqual(within(searcher.node));
      expect(places(crowd.bodies, crowd.manager.getSurroundingUnitByPos(point.x, point.y, category, range))).toEqual(within(point));
      found += within(searcher.node).length;
    }
    expect(found).toBeGreaterThan(1000);
  });

  it('gives heroes the nearest monster, or else material, near the team, and monsters the nearest hero', () => {
    for (let seed = 0; seed < 40; seed++) {
      const draw = drawFrom(seed);
      const crowd = new Crowd(width, height, isFull);
      const range = 350;
      for (let i = 0; i < 5; i++) crowd.add(i ? 'hero' : 'safeHero', draw(-200, 200), draw(-200, 200)).search(range);
      for (let i = 0; i < 12; i++) crowd.add('material', draw(-500, 500), draw(-500, 500));
      // With seed 0, 8, 16 and so on there are no monsters, so the heroes must fall back on
      // material.
      for (let i = 0; i < seed % 8; i++) crowd.add('monster', draw(-500, 500), draw(-500, 500)).search(250);
      for (let round = 0; round < 4; round++) {
        for (const body of crowd.bodies) if (body.kind !== 'material') body.place(body.node.x + draw(-30, 30), body.node.y + draw(-30, 30));
        // Searches are seven updates apart, or eight after a rebuild, so one falls within each
        // round.
        crowd.step(ROUND);
        // A hero keeps a target that has left the team's range. Restart the search in each round to compare it.
        for (const hero of crowd.heroes) {
          const near = crowd.bodies.filter(other => distance(hero.node, other) < range && distance(crowd.team, other) < range);
          const nearest = (kind: Kind) =>
            near.filter(other => other.kind === kind).sort((a, b) => distance(hero.node, a) - distance(hero.node, b))[0];
          // Any monster in range goes before material, however near that is. A safeHero gets no
          // target.
          const wanted = hero.kind === 'hero' ? (nearest('monster') ?? nearest('material')) : undefined;
          const found = crowd.bodies.find(body => body === hero.target);
          // Compares kind and distance instead of identity, since either of two equally near units
          // is a correct target.
          expect(found && [found.kind, distance(hero.node, found)]).toEqual(wanted && [wanted.kind, distance(hero.node, wanted)]);
          hero.search(range);
        }
        for (const monster of crowd.bodies.filter(body => body.kind === 'monster')) {
          const ways = crowd.heroes.filter(hero => hero.kind === 'hero').map(hero => distance(hero.node, monster));
          const found = crowd.heroes.find(hero => hero === monster.target);
          // A monster without a target counts as 250, its search range, which is also the result
          // when no hero is nearer.
          expect(found ? distance(found.node, monster) : 250).toBe(Math.min(250, ...ways));
        }
      }
    }
  });
});

describe('contacts', () => {
  it('stop at thirty', () => {
    const crowd = new Crowd(4000, 4000, true);
    // All 40 stand within 3.9 of each other, so each overlaps 39 others and would exceed the
    // limit.
    for (let i = 0; i < 40; i++) crowd.add('monster', i / 10, 0);
    crowd.step(2);
    expect(Math.max(...crowd.bodies.map(body => body.contactCount))).toBe(30);
  });

  it('are told once more when they have ended', () => {
    const crowd = new Crowd(4000, 4000, true);
    const stays = crowd.add('monster', 0, 0);
    const leaves = crowd.add('monster', 40, 0);
    crowd.step(2);
    // Boxes 40 wide touch at a distance of 40 and part at 41. The next check reports zero
    // contacts, and the three after it stay silent.
    leaves.place(41, 0);
    crowd.step(4);
    expect([stays.contactReports, stays.contactCount]).toEqual([2, 0]);
  });
});

describe('targets', () => {
  it('are told once when found and once when lost', () => {
    const crowd = new Crowd(2400, 2400, false);
    const hero = crowd.add('hero', 0, 0).search(300);
    const monster = crowd.add('monster', 200, 0);
    crowd.step(ROUND * 3);
    expect([hero.targetReports, hero.target === monster]).toEqual([1, true]);
    monster.place(400, 0);
    crowd.step(ROUND * 3);
    expect([hero.targetReports, hero.target, hero.hasStrayed]).toEqual([2, null, false]);
  });

  it('are not taken from a unit that has left the map', () => {
    const crowd = new Crowd(2400, 2400, false);
    const hero = crowd.add('hero', 0, 0).search(300);
    const near = crowd.add('monster', 100, 0);
    const far = crowd.add('monster', 200, 0);
    crowd.step(ROUND);
    // The removed unit was the nearer target. The next search must settle on the one at 200.
    crowd.remove(near);
    crowd.step(ROUND);
    expect(hero.target === far).toBe(true);
  });

  it('are given up by who has strayed too far', () => {
    const crowd = new Crowd(2400, 2400, false);
    const hero = crowd.add('hero', 420, 0).search(300, 400);
    const monster = crowd.add('monster', 0, 500).search(300, 400);
    monster.StartPos = { x: 0, y: 50 };
    crowd.step(ROUND);
    // The hero is 420 from the origin and the monster 500 - 50 = 450 from its StartPos, both
    // beyond 400. A checkRange of 0 also keeps heroTryCounterattack from giving the hero a target.
    expect([hero.hasStrayed, monster.hasStrayed, hero.box.checkRange, monster.box.checkRange]).toEqual([true, true, 0, 0]);
  });

  it("at the screen's edge may hunt a hero, who doesn't see them", () => {
    const crowd = new Crowd(2400, 2400, false);
    const hero = crowd.add('hero', 300, 0).search(900);
    // Cells are 150 wide, so x = 540 lies in column 11: still on screen, but outside columns 5 to
    // 10, where heroes find targets.
    const monster = crowd.add('monster', 540, 0).search(400);
    crowd.step(ROUND);
    expect([monster.target === hero, monster.isSeen, hero.target]).toEqual([true, true, null]);
  });
});

describe('queries', () => {
  it('find the asker among all, but never as the nearest', () => {
    const crowd = new Crowd(4000, 4000, true);
    const searcher = crowd.add('monster', 0, 0);
    const other = crowd.add('monster', 620, 0);
    crowd.add('hero', 100, 0);
    crowd.step();
    const { manager } = crowd;
    expect(manager.getSurroundingUnit(searcher, MONSTERS, 700)).toHaveLength(2);
    const nearest = manager.getSurroundingUnit(searcher, MONSTERS, 700, true, true);
    // 600 is 620 less half the unit's width. Ranges are exclusive, so a range of exactly 600 finds
    // nothing below.
    expect([nearest?.unit === other, nearest?.dis]).toEqual([true, 600]);
    expect(manager.getSurroundingUnit(searcher, MONSTERS, 600, true, true)).toBeNull();
    expect([80, 81].map(range => manager.getSurroundingUnit(searcher, HEROES, range).length)).toEqual([0, 1]);
  });

  const at = (degrees: number, far: number) =>
    [Math.cos((degrees * Math.PI) / 180) * far, Math.sin((degrees * Math.PI) / 180) * far] as const;
  // The fan spans 30 degrees to each side of -170 and so crosses 180, where angles change sign:
  // 175 is just 15 degrees off. The rectangle covers x from -50 to 50 and y from 0 to 400. The
  // ring's hole measures 150 by 50.
  const shapes = {
    fan: ({ manager }: Crowd) => manager.getSurroundingUnitByArc(0, 0, ...at(-170, 1), 60, 400, MONSTERS),
    rectangle: ({ manager }: Crowd) => manager.getSurroundingUnitByRect(0, 0, 0, 1, 400, 100, MONSTERS),
    ellipse: ({ manager }: Crowd) => manager.getSurroundingUnitByEllipse(0, 0, 300, 100, MONSTERS),
    ring: ({ manager }: Crowd) => manager.getSurroundingUnitByEllipseRing(0, 0, 300, 100, 0.5, MONSTERS),
  };
  // Units are 10 wide, so each case lies clearly on one side. The one at (250, 80) is inside the
  // ellipse's bounding box but outside its curve.
  it.each([
    ['fan', at(175, 300), true],
    ['fan', at(-145, 300), true],
    ['fan', at(-130, 300), false],
    ['fan', at(175, 420), false],
    ['rectangle', [48, 390], true],
    ['rectangle', [60, 200], false],
    ['rectangle', [0, -10], false],
    ['ellipse', [290, 0], true],
    ['ellipse', [0, 110], false],
    ['ellipse', [250, 80], false],
    ['ring', [200, 0], true],
    ['ring', [100, 0], false],
  ] as const)('a %s and a unit at %j: %s', (shape, [x, y], isFound) => {
    const crowd = new Crowd(4000, 4000, true);
    crowd.add('monster', x, y, 10, 10);
    crowd.step();
    expect(shapes[shape](crowd).length === 1).toBe(isFound);
  });

  it('a thin rectangle finds a large unit that it runs through', () => {
    const crowd = new Crowd(4000, 4000, true);
    // The unit spans x from -150 to 150 and y from 150 to 250. It crosses the rectangle without
    // either having a corner inside the other, so testing corners alone would miss it.
    crowd.add('monster', 0, 200, 300, 100);
    crowd.step();
    expect(shapes.rectangle(crowd)).toHaveLength(1);
  });
});
