/*
 * Checks a `ListView` by what its rows were told and where they ended up. The helpers build a list
 * on a fresh stage from row templates, each row notes its bindings in the shared `bound`, and
 * `tops` measures the rows in sight. By default the window is 300 high and a row 100, so three
 * rows fill it, and most expected numbers follow from that. Fixed examples come first, then a run
 * of random edits that looks for gaps and wrong entries.
 */
import fc from 'fast-check';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { director } from '../director';
import { player } from '../input/player';
import { type Node, NodeEvent } from '../node';
import { ListView } from './listView';
import { box, openStage } from './stage.testing';

let stage: Node;
/**
 * The indices in the order in which they were bound. Tests empty it midway to see only what a
 * later step binds.
 */
let bound: number[];
beforeEach(() => {
  stage = openStage();
  bound = [];
});

interface Entry {
  id: number;
  height?: number;
}
class Row extends Component {
  /**
   * The row never assigns `list` and `listId` itself; the list fills them in.
   */
  list?: ListView<Entry>;
  listId?: number;
  data!: Entry;
  selected = false;
  /**
   * The index is noted before the data is read, so a null entry still counts as bound and then
   * throws at `data.height`. An entry without a height keeps the height of the template.
   */
  onBindItem(index: number, data: Entry): void {
    bound.push(index);
    this.data = data;
    if (data.height) this.node.height = data.height;
  }
  onSelectItem(selected: boolean): void {
    this.selected = selected;
  }
}
/**
 * Returns a factory, not a node, because the list makes as many rows from a template as it needs.
 */
const row =
  (width: number, height: number, name = 'row') =>
  (): Node => {
    const node = box(width, height, name);
    node.addComponent(Row);
    return node;
  };
const entries = (count: number, height?: number): Entry[] => Array.from({ length: count }, (_, id) => ({ id, height }));

/**
 * The list joins the stage before its component is added, so it is already running when a test
 * hands it data. `options` come last and override the defaults.
 */
function list(options: Partial<ListView<Entry>> = {}, size: [number, number] = [200, 300]): ListView<Entry> {
  const node = box(...size, 'list');
  const window = node.add(box(...size, 'window'));
  const content = window.add(box(0, 0, 'content'));
  stage.add(node);
  return node.addComponent(ListView<Entry>, { content, templates: [row(200, 100)], ...options });
}
/** The upper edges of the shown rows, measured from the window's upper edge. */
const tops = (l: ListView<Entry>): Record<number, number> =>
  Object.fromEntries(
    l.shownItems.map(r => {
      const { node } = r as Row;
      // Both edges are taken to world space, so the scrolling of the content counts. World y grows
      // upward, so the difference grows downward from 0 at the window's upper edge.
      return [r.listId!, l.window.toWorld(0, l.window.bottom + l.window.height).y - node.toWorld(0, node.bottom + node.height).y];
    }),
  );

describe('a list', () => {
  test('binds what is in sight at once, and only what comes in while it scrolls', () => {
    const l = list();
    l.setDataSource(entries(1000));
    expect(bound).toEqual([0, 1, 2]);
    bound = [];
    // The window now shows 150 to 450, which is rows 1 to 4. Rows 1 and 2 were bound before, so
    // only 3 and 4 are new.
    l.scrollToOffset(0, 150);
    expect(bound).toEqual([3, 4]);
    bound = [];
    player.wait(0.1);
    expect(bound).toEqual([]);
    l.scrollTo(999);
    player.wait(0.1);
    // The few children show that nodes are reused: a thousand entries need no more than five.
    expect([l.content.children.length <= 5, tops(l)]).toEqual([true, { 997: 0, 998: 100, 999: 200 }]);
  });

  test('keeps the caller’s own array and shows changes in place', () => {
    const l = list();
    const data = entries(3);
    l.setDataSource(data);
    // The list is not told of these two changes; it learns of them from `updateData`. Entries 0,
    // 1, 2 become 2, 1.
    data.reverse();
    data.pop();
    l.updateData();
    expect(l.DataSource).toBe(data);
    expect(l.shownItems.map(r => (r as Row).data.id)).toEqual([2, 1]);
  });

  test('moves the rest when a row changes its height, at binding or later', () => {
    const l = list({ gap: 10 });
    l.setDataSource([{ id: 0, height: 50 }, { id: 1, height: 80 }, ...entries(5)]);
    // With a gap of 10 the tops are 0, 50 + 10 = 60, 60 + 80 + 10 = 150 and 150 + 100 + 10 = 260,
    // so a fourth row is still in sight.
    expect(tops(l)).toEqual({ 0: 0, 1: 60, 2: 150, 3: 260 });
    l.getNode(0)!.height = 200;
    // Row 2 would now start at 210 + 80 + 10 = 300, exactly at the lower edge, and so is no longer
    // shown.
    expect(tops(l)).toEqual({ 0: 0, 1: 210 });
  });

  test('takes a template for each entry', () => {
    const l = list({ templates: [row(200, 100, 'a'), { instantiate: row(200, 40, 'b') }], chooseTemplate: e => e.id % 2 });
    l.setDataSource(entries(10));
    // Heights of 100 and 40 alternate, so the fifth row starts at 280 and just comes into sight.
    expect(l.shownItems.map(r => (r as Row).node.name)).toEqual(['a', 'b', 'a', 'b', 'a']);
    l.scrollTo(1);
    expect(tops(l)[1]).toBe(0);
  });

  test('goes on past a row that fails', () => {
    const report = vi.spyOn(director, 'report').mockReturnValue();
    const l = list();
    // The null entry makes its row throw while binding. The row still takes its place at the
    // template's height, and the error is reported once.
    l.setDataSource([null as never, ...entries(9)]);
    expect(tops(l)).toEqual({ 0: 0, 1: 100, 2: 200 });
    l.scrollTo(5);
    expect([Object.keys(tops(l)), report.mock.calls.length]).toEqual([['5', '6', '7'], 1]);
    report.mockRestore();
  });

  test('given before it is shown, binds as it appears', () => {
    const l = list();
    l.node.active = false;
    l.setDataSource(entries(5));
    expect(bound).toEqual([]);
    l.node.active = true;
    expect(bound).toEqual([0, 1, 2]);
  });
});

describe('scrolling to a row', () => {
  // The placement shares out the room that the row leaves free: 0.75 * (300 - 100) puts its top at
  // 150. Indices beyond either end are taken as the last or first row, and the last one cannot
  // rise above 200 because the content ends there.
  test.each([
    [50, 0, { 50: 0, 51: 100, 52: 200 }],
    [50, 0.75, { 48: -50, 49: 50, 50: 150, 51: 250 }],
    [50, 1, { 48: 0, 49: 100, 50: 200 }],
    [5000, 0, { 97: 0, 98: 100, 99: 200 }],
    [-3, 0, { 0: 0, 1: 100, 2: 200 }],
  ])('%i with placement %f', (index, placement, expected) => {
    const l = list({ draggable: false });
    l.setDataSource(entries(100));
    l.scrollTo(index, 0, placement);
    expect(tops(l)).toEqual(expected);
  });

  test('waits until a hidden list is shown', () => {
    const l = list();
    l.node.active = false;
    l.setDataSource(entries(100));
    l.scrollTo(50);
    l.node.active = true;
    expect(tops(l)).toEqual({ 50: 0, 51: 100, 52: 200 });
  });

  test('goes no further than needed, and binds on the way', () => {
    const l = list();
    l.setDataSource(entries(100));
    l.scrollTo(1, 0, 'auto');
    expect(l.offsetY).toBe(0);
    // Row 10 lies below the window, so the list scrolls just until the row's lower edge meets the
    // window's. Rows 0 to 10 come past and are bound.
    l.scrollTo(10, 0.5, 'auto');
    player.wait(0.55);
    expect(tops(l)).toEqual({ 8: 0, 9: 100, 10: 200 });
    expect(new Set(bound).size).toBe(11);
  });

  test('lands exactly although rows are higher than was guessed', () => {
    const l = list();
    // The template is 100 high but binding makes each row 130, so the sizes of rows not yet shown
    // are wrong until the list gets there.
    l.setDataSource(entries(100, 130));
    l.scrollTo(60);
    expect(tops(l)[60]).toBeCloseTo(0);
    l.scrollTo(20, 0.3, 1);
    player.wait(0.4);
    // Placed at the end, a row of 130 has its top at 300 - 130 = 170.
    expect(tops(l)[20]).toBeCloseTo(170);
  });
});

describe('selecting', () => {
  test('tells cells and owner, the first time too', () => {
    const onSelectItemHandle = vi.fn();
    const l = list({ selectable: true });
    l.setParentView({ onSelectItemHandle });
    l.setDataSource(entries(10));
    l.selectedId = 0;
    player.tap(l.getNode(2)!);
    // The owner gets the cell, the new id and the one before it, where -1 stands for no selection.
    expect(onSelectItemHandle.mock.calls).toEqual([
      [l.getItemByListId(0), 0, -1],
      [l.getItemByListId(2), 2, 0],
    ]);
    expect(l.shownItems.map(r => (r as Row).selected)).toEqual([false, false, true]);
    // Scrolling away and back binds the rows anew, and the selection must be told to them again.
    l.scrollTo(5);
    l.scrollTo(0);
    expect(l.shownItems.map(r => (r as Row).selected)).toEqual([false, false, true]);
  });

  test('works on a cell that was just scrolled to, by a click from code', () => {
    const l = list({ selectable: true });
    l.setDataSource(entries(100));
    l.scrollTo(70);
    director.tick(0.016);
    l.getNode(70)!.emit(NodeEvent.Click);
    expect(l.selectedId).toBe(70);
  });
});

describe('a list that grows upward', () => {
  test('has its first entry at the bottom, and leaves a reader in place when one comes in', () => {
    const l = list({ upward: true });
    l.setDataSource(entries(20));
    // Entry 0 sits at the lower edge, so its top is 300 - 100 = 200 and later entries stand above
    // it.
    expect(tops(l)).toEqual({ 0: 200, 1: 100, 2: 0 });
    l.scrollTo(5);
    const before = tops(l)[5];
    // The new entry pushes every index up by one, so the row that was 5 is now 6 and must not have
    // moved on the screen.
    l.insert(0, { id: 99, height: 140 });
    expect(tops(l)[6]).toBeCloseTo(before);
    expect(l.getDataByIndex(0)!.id).toBe(99);
    l.scrollTo(0, 1);
    player.wait(1.1);
    // The new entry is 140 high and rests on the bottom, so its top is at 160. The offset counts
    // from the first entry and is 0 there.
    expect([tops(l)[0], l.offsetY]).toEqual([160, 0]);
    l.insert(0, { id: 100 });
    expect((l.getItemByListId(0) as Row).data.id).toBe(100);
  });
});

test('rows that come to stand beside each other leave none that shows nothing', () => {
  const l = list({ minBreadth: 150, templates: [row(0, 100)] });
  l.setDataSource(entries(3));
  // A width of 400 has room for two columns of at least 150, where 200 had room for one. A
  // leftover row that was never bound would show up below as undefined.
  l.window.setSize(400, 300);
  director.tick(0);
  const rows = l.content.getComponentsInChildren(Row);
  expect(rows.map(({ data }) => data?.id)).toEqual([0, 1, 2]);
});

describe('a grid', () => {
  test('fills its lines, and binds anew when its frame changes', () => {
    // With 0 columns the list takes as many as fit: three cells of 60 and two gaps of 10 fill the
    // 200. Two lines of 50 and a gap fill the 110, hence six bindings.
    const l = list({ templates: [row(60, 50)], columns: 0, gap: 10 }, [200, 110]);
    l.setDataSource(entries(30));
    expect(bound).toEqual([0, 1, 2, 3, 4, 5]);
    expect(l.shownItems.slice(0, 4).map(r => [(r as Row).node.x, (r as Row).node.y])).toEqual([
      [-70, -25],
      [0, -25],
      [70, -25],
      [-70, -85],
    ]);
    l.scrollToEnd();
    // Now two columns fit, and at most four lines can be partly in sight, hence the limit of
    // eight. The offset must also stay within the new maximum.
    l.window.setSize(140, 170);
    expect(l.shownItems.length).toBeLessThanOrEqual(8);
    expect(l.offsetY).toBeLessThanOrEqual(l.maxOffsetY);
  });

  test('goes sideways as well', () => {
    const l = list({ horizontal: true, templates: [row(80, 50)] });
    l.setDataSource(entries(10));
    expect(bound).toEqual([0, 1, 2]);
    l.scrollTo(9);
    // Ten entries of 80 make 800, less the window's 200 leaves 600 to scroll.
    expect(l.content.x).toBe(-600);
  });
});

test('rows, list and owner reach each other', () => {
  const l = list();
  const owner = {};
  l.setParentView(owner);
  l.setDataSource(entries(3));
  const found = l.getItemByListId<Row>(1)!;
  expect([found.list, found.list!.getParentView()]).toEqual([l, owner]);
  const done = vi.fn();
  l.notifier.once('ITEM_UPDATE', done);
  l.notifier.emit('ITEM_UPDATE', 1);
  l.notifier.emit('ITEM_UPDATE', 2);
  expect(done.mock.calls.map(c => c[0])).toEqual([1]);
});

test('rows put in and taken out keep the others', () => {
  const l = list();
  l.setDataSource(entries(5));
  l.selectedId = 3;
  // Takes out entries 1 and 2. The selection follows its entry, which moves from index 3 to 1.
  l.remove(1, 2);
  expect(l.shownItems.map(r => (r as Row).data.id)).toEqual([0, 3, 4]);
  expect([l.selectedId, (l.getItemByListId(1) as Row).selected]).toEqual([1, true]);
  l.append({ id: 9 }, { id: 10 });
  expect([l.numItems, l.maxOffsetY]).toEqual([5, 200]);
});

/** The rows in sight always show the right entries, without gaps, and fill the window. */
test('never leaves a hole', () => {
  interface Sized {
    id: number;
    height: number;
  }
  const sized = fc.record({ id: fc.nat(), height: fc.integer({ min: 20, max: 200 }) });
  // Positions go up to 60 although a list starts with at most 40 entries, so removing and
  // scrolling are also tried past the end.
  const step = fc.oneof(
    fc.record({ kind: fc.constant('insert' as const), at: fc.nat(60), entries: fc.array(sized, { minLength: 1, maxLength: 4 }) }),
    fc.record({ kind: fc.constant('remove' as const), at: fc.nat(60), count: fc.integer({ min: 1, max: 4 }) }),
    fc.record({
      kind: fc.constant('scroll' as const),
      to: fc.nat(60),
      seconds: fc.constantFrom(0, 0.1),
      share: fc.constantFrom(0, 0.5, 1),
    }),
    fc.record({ kind: fc.constant('grow' as const), at: fc.nat(3), height: fc.integer({ min: 20, max: 200 }) }),
    fc.record({ kind: fc.constant('sort' as const) }),
  );
  const run = (start: Sized[], upward: boolean, steps: readonly (typeof step extends fc.Arbitrary<infer S> ? S : never)[]): void => {
    const l = list({ upward, gap: 5, padStart: 7 });
    // The list edits the array it is given, so it gets a copy and the generated input stays
    // intact.
    const data = [...start];
    l.setDataSource(data);
    for (const s of steps) {
      if (s.kind === 'insert') l.insert(Math.min(s.at, data.length), ...s.entries);
      else if (s.kind === 'remove') l.remove(s.at, s.count);
      else if (s.kind === 'scroll') l.scrollTo(s.to, s.seconds, s.share);
      else if (s.kind === 'sort') {
        data.sort((a, b) => a.id - b.id);
        l.updateData();
      } else {
        const shown = l.shownItems[s.at] as Row | undefined;
        // The data takes the height first, as assignments run from right to left. Both need it: a
        // later binding sets the node's height from the data again.
        if (shown) shown.node.height = shown.data.height = s.height;
      }
      director.tick(0.016);
      const shown = l.shownItems as Row[];
      // The rows in sight must be one unbroken stretch of the data that starts at the first row's
      // index. For an empty list both sides are empty.
      expect(shown.map(r => r.data)).toEqual(data.slice(shown[0]?.listId, (shown[0]?.listId ?? 0) + shown.length));
      const edges = Object.values(tops(l)).sort((a, b) => a - b);
      // An upward list shows its first entry lowest, so the heights are reversed to match the
      // edges, which run from top to bottom.
      const heights = (upward ? shown.toReversed() : shown).map(r => r.node.height);
      for (let i = 1; i < edges.length; i++) expect(edges[i]).toBeCloseTo(edges[i - 1] + heights[i - 1] + 5, 4);
      // Each entry counts with a gap of 5, one gap too many, so the sum starts at the padding of 7
      // less 5.
      const total = data.reduce((sum, e) => sum + e.height + 5, 2);
      // Content higher than the window must cover it. Only the padding of 7 may stay bare, at the
      // top or, in an upward list, at the bottom; the extra 0.01 allows for rounding.
      if (total > 300) expect([edges[0] <= 7.01, edges[edges.length - 1] + heights[heights.length - 1] >= 292.99]).toEqual([true, true]);
    }
    // The stage is opened once for all the runs of this test, so each run has to clear away its
    // own list.
    l.node.destroy();
  };
  fc.assert(fc.property(fc.array(sized, { maxLength: 40 }), fc.boolean(), fc.array(step, { maxLength: 15 }), run), {
    numRuns: 150,
    seed: 7,
  });
});

test.each([
  [0, [0, 1, 2], 0],
  [40, [40, 41, 42], 4000],
  [99, [97, 98, 99], 9700],
])('a list that is filled at entry %i binds only the rows there', (index, rows, offset) => {
  const view = list();
  // Starting at 40 must not bind rows 0 to 2 on the way. Entry 99 cannot reach the top, so the
  // offset stops at 10000 - 300 = 9700.
  view.setDataSourceAt(entries(100), index);
  expect([bound, view.offsetY]).toEqual([rows, offset]);
});
