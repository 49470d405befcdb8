/*
 * Runs `RedDotModule` through its public calls and checks counts, clear reports and badges. Before
 * each test a fresh module is made and `sendReq` is replaced by a stub, which collects the ids of
 * clear requests in `cleared`. The tree test sends the same random steps to the module and to
 * `PlainModel`, then compares all counts and the set of dots whose listeners ran. The other tests
 * are short scripts with fixed numbers.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openScene } from '#engine/scene';
import { ConsoleEx } from '#framework/log/ConsoleEx';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '../lists/RedDotEnum';
import { RedDotModule, type RedDotView } from './RedDotModule';

const cleared: number[] = [];
let dots: RedDotModule;

beforeEach(() => {
  openScene();
  ConsoleEx.isEnable = false;
  Logger.level = LogLevel.ERROR;
  cleared.length = 0;
  vi.spyOn(GameNetService.Instance, 'sendReq').mockImplementation(async request => {
    // The cast holds because these tests never call `fetch`, so clear requests are all that the
    // module sends here.
    cleared.push((request as unknown as pb.ClearRedDotInfoReq).RedDotType);
    return null;
  });
  // A module of its own for each test, instead of the shared `Instance`, keeps dots and bindings
  // from reaching the next test.
  dots = new (RedDotModule as unknown as new () => RedDotModule)();
});
afterEach(() => vi.restoreAllMocks());

/** Random numbers from a seed, so that a failure can be repeated. */
function chance(seed: number): (below: number) => number {
  return below => {
    // `Math.imul` keeps the low 32 bits and `>>> 0` makes them unsigned; a negative seed would
    // give negative indexes. From seed 7 the first step gives 1,025,555,898, about 0.239 of 2 **
    // 32, so the first pick among 40 ids is index 9.
    seed = (Math.imul(seed, 1_664_525) + 1_013_904_223) >>> 0;
    return Math.floor((seed / 2 ** 32) * below);
  };
}

/** A simple reference implementation: after a change it recalculates all ancestors until nothing changes. */
class PlainModel {
  readonly counts = new Map<number, number>();
  readonly links: [parent: number, child: number][] = [];
  readonly deaf = new Set<number>();

  /**
   * Collects ancestors by scanning the links until a pass finds no new one. Deaf parents stop the
   * climb, as in `setRedDotCount`. With `all` they count too, which the search for cycles needs.
   */
  above(id: number, all = false): Set<number> {
    const found = new Set<number>();
    for (let size = -1; size !== found.size; ) {
      size = found.size;
      for (const [parent, child] of this.links)
        if ((child === id || found.has(child)) && (all || !this.deaf.has(parent))) found.add(parent);
    }
    return found;
  }
  /**
   * Repeats the sums because a grandparent may come before its parent in the set and would then
   * use an old count. This ends since cycles are never linked. The result includes `id` itself,
   * and also ancestors whose sum stayed equal, since their listeners run as well.
   */
  set(id: number, count: number): Set<number> {
    this.counts.set(id, count);
    const above = this.above(id);
    for (let settled = false; !settled; ) {
      settled = true;
      for (const parent of above) {
        let sum = 0;
        for (const [p, child] of this.links) if (p === parent) sum += this.counts.get(child)!;
        if (sum !== this.counts.get(parent)) settled = false;
        this.counts.set(parent, sum);
      }
    }
    return above.add(id);
  }
}

describe('the tree', () => {
  it('equals a plain model under 10,000 seeded changes, each of which touches only what stands above it', () => {
    const ids = Array.from({ length: 40 }, (_, i) => 2000 + i);
    const random = chance(7);
    const model = new PlainModel();
    const touched = new Set<number>();
    for (const id of ids) {
      dots.registerReddot(id);
      dots.getRedDotData(id)!.addCountChangeFunc(dot => touched.add(dot.getRedDotID()));
      model.counts.set(id, 0);
    }
    const pick = (): number => ids[random(ids.length)];
    const count = (id: number): number => model.counts.get(id)!;
    const refused = vi.spyOn(Logger.prototype, 'error').mockImplementation(() => {});
    let cycles = 0;

    for (let step = 0; step < 10_000; step++) {
      touched.clear();
      const id = pick();
      let expected = new Set<number>();
      const kind = random(1000);
      // Of 1000 values, 12 link two dots and 2 make one deaf, so the tree grows slowly between
      // many changes of counts.
      if (kind < 12) {
        const child = pick();
        dots.registerWithChild(id, child);
        // A dot can't hang below itself or below one of its own descendants. The module refuses
        // this, so no listener may run and `expected` stays empty.
        if (id === child || model.above(id, true).has(child)) cycles++;
        else {
          // A repeated link isn't stored twice, yet the child's count is added again, as
          // `addChildData` does.
          if (!model.links.some(([p, c]) => p === id && c === child)) model.links.push([id, child]);
          expected = model.set(id, count(id) + count(child));
        }
      } else if (kind < 14) {
        dots.cleanIgnoreChildHideRedDotById(id);
        model.deaf.add(id);
        expected = model.set(id, 0);
      } else if (kind < 300) {
        dots.cleanRedDot(id);
        // Clearing a dot at 0 or below must not reach any listener.
        if (count(id) > 0) expected = model.set(id, 0);
      } else if (kind < 500) {
        dots.showRedDot(id);
        if (count(id) <= 0) expected = model.set(id, 1);
      } else if (kind < 750) {
        // From -2 to 2, so counts below 0 occur as well.
        const delta = random(5) - 2;
        dots.setRedDotDeltaCount(id, delta);
        expected = model.set(id, count(id) + delta);
      } else {
        const value = random(9);
        dots.setRedDotCount(id, value);
        expected = model.set(id, value);
      }
      expect([...touched].sort(), `step ${step}`).toEqual([...expected].sort());
      expect(
        ids.map(i => dots.getRedDotCount(i)),
        `step ${step}`,
      ).toEqual(ids.map(count));
    }
    // These limits make sure that the seed really produced enough links and refusals to test.
    expect(model.links.length).toBeGreaterThan(30);
    expect(refused).toHaveBeenCalledTimes(cycles);
    expect(cycles).toBeGreaterThan(10);
    // The ids from 2000 up belong to the client, so clearing them is never reported.
    expect(cleared).toEqual([]);
  });

  it('counts a pair that is linked twice twice, until the next change below', () => {
    dots.registerReddot(2001, 2);
    dots.registerWithChild(2000, 2001);
    dots.registerWithChild(2000, 2001);
    // 0 + 2 + 2 gives 4. The child is listed only once, so the next change sums it once and gives
    // 3.
    expect(dots.getRedDotCount(2000)).toBe(4);
    dots.setRedDotCount(2001, 3);
    expect(dots.getRedDotCount(2000)).toBe(3);
  });
});

describe('the server', () => {
  const mail = RedDotEnum.RED_DOT_TYPE_USER_TITLE;

  it('is told when one of its badges is cleared from above zero', () => {
    // Each step starts from the count the former one left. Going from 0 to -1 isn't reported,
    // since the dot wasn't lit before.
    const steps: [act: () => void, told: boolean, count: number][] = [
      [() => dots.cleanRedDot(mail), false, 0],
      [() => dots.setRedDotCount(mail, 2), false, 2],
      [() => dots.cleanRedDot(mail), true, 0],
      [() => dots.showRedDot(mail), false, 1],
      [() => dots.setRedDotDeltaCount(mail, -1), true, 0],
      [() => dots.setRedDotDeltaCount(mail, -1), false, -1],
      [() => dots.setRedDotCount(mail, 1), false, 1],
      [() => dots.setRedDotDeltaCount(mail, -1, false), false, 0],
    ];
    for (const [i, [act, told, count]] of steps.entries()) {
      cleared.length = 0;
      act();
      expect([cleared, dots.getRedDotCount(mail)], `step ${i}`).toEqual([told ? [mail] : [], count]);
    }
  });

  it('sets counts by push, also of ids that the client does not know; what it leaves out stays', () => {
    const heard: number[] = [];
    dots.setRedDotCount(mail, 4);
    dots.registerWithChild(2000, mail);
    dots.setRedDotUpdateCallback(mail, count => heard.push(count));
    dots.updataRedDotWithBroadcast(
      pb.BroadcastRedDotInfo.decode(
        pb.BroadcastRedDotInfo.encode({ RedDotInfos: [{ RedDotType: 899 as pb.RED_DOT_TYPE, Count: 3 }] }).finish(),
      ),
    );
    expect([dots.getRedDotCount(899), dots.getRedDotCount(mail), heard]).toEqual([3, 4, []]);
    dots.updataRedDotWithBroadcast({ RedDotInfos: [{ RedDotType: mail, Count: 0 }] });
    expect([dots.getRedDotCount(mail), dots.getRedDotCount(2000), heard]).toEqual([0, 0, [0]]);
    dots.updataRedDotWithBroadcast(null);
  });
});

describe('badges on the screen', () => {
  class Badge implements RedDotView {
    shown: string | null = null;
    gone = false;
    private visible = false;
    showRedDot(visible: boolean): void {
      this.visible = visible;
    }
    setRedDotCount(count: number): void {
      // Makes the test fail if the module calls a badge before checking `isNull`.
      if (this.gone) throw new Error('a destroyed badge was called');
      this.shown = this.visible ? String(count) : null;
    }
    isNull(): boolean {
      return this.gone;
    }
  }

  it('light up as soon as their id is known, follow it and are forgotten once destroyed', () => {
    const early = new Badge();
    const late = new Badge();
    // The id isn't registered yet, so the badge stays dark until `registerReddot` refreshes it.
    dots.bindingWithRedDotItemView(2000, early);
    dots.registerReddot(2000, 2);
    dots.bindingWithRedDotItemView(2000, late);
    expect([early.shown, late.shown]).toEqual(['2', '2']);
    early.gone = true;
    dots.setRedDotCount(2000, -1);
    expect(late.shown).toBeNull();
    dots.clearWithRedDotItemView(2000, late, false);
    dots.setRedDotCount(2000, 5);
    expect(late.shown).toBeNull();
    // Does nothing, since no view shows this dot any more.
    dots.clearWithRedDotItemView(2000, late);
    expect(dots.getRedDotCount(2000)).toBe(5);
  });

  it('show another badge in place of the former one', () => {
    const badge = new Badge();
    dots.registerReddot(2000, 3);
    dots.registerReddot(2001, 0);
    dots.bindingWithRedDotItemView(2000, badge);
    dots.rebind(2001, badge);
    expect(badge.shown).toBeNull();
    // The former dot changes first, to prove that its binding is gone.
    dots.setRedDotCount(2000, 7);
    expect(badge.shown).toBeNull();
    dots.setRedDotCount(2001, 1);
    expect(badge.shown).toBe('1');
  });
});
