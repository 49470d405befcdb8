/*
 * Checks the kit's lists by counting rows that are bound, nodes that exist, and the places where
 * they end up. Rows of the class `Row` note each binding in `bound`, which is emptied before each
 * test and, in the scrolling test, before each frame. `show` puts a list on the stage and ticks
 * once, so that it has its size before data arrives; the first test leaves this out on purpose.
 * Most numbers follow from rows 100 high in a window of 800.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { PNContext } from '#framework/async/PNContext';
import { RecycleListViewItem } from '#ui/widgets/lists/RecycleListViewItem';
import { grid, type ListOptions, list, mixedList, recycleList, withSlots } from './lists';
import { column, node } from './node';
import { openKitStage, settle } from './stage.testing';

interface Letter {
  title: string;
  h?: number;
}
class Row extends RecycleListViewItem<Letter> {
  override setData(index: number, data: Letter): void {
    super.setData(index, data);
    bound.push(index);
    // Only letters with a height change the node; the others keep the one that `rowOf` gave it.
    if (data.h) this.node.height = data.h;
  }
}
let stage: Node;
let bound: number[];
beforeEach(() => {
  stage = openKitStage();
  bound = [];
});
/**
 * Returns a maker and not a node, since a list calls it once for each node it needs.
 */
const rowOf =
  (name: string, h = 100, w = 600) =>
  () =>
    node({ name, w, h }).addComponent(Row);
const letters = (count: number): Letter[] => Array.from({ length: count }, (_, i) => ({ title: String(i) }));
/**
 * Without padding at the ends, row n of a plain list begins at n * 100.
 */
const size: ListOptions<Letter> = { w: 600, h: 800, padStart: 0, padEnd: 0 };
const show = <L extends { node: Node }>(made: L): L => {
  stage.add(made.node);
  director.tick(0);
  return made;
};
const nodesOf = (l: { content: Node }): number => l.content.children.length;

test('a list that is filled before its layout has given it a size binds each row once', () => {
  const l = list<Letter>(rowOf('row'), { grow: 1 });
  stage.add(column({ w: 600, h: 290, align: 'stretch' }, [l]));
  l.setDataSource(letters(100));
  director.tick(0);
  // Three rows cover a height of 290. More entries would mean rows bound for a wrong size, and
  // repeated ones a second binding after the layout.
  expect(bound).toEqual([0, 1, 2]);
});

describe('ten thousand rows', () => {
  test('need a handful of nodes, and a frame binds only those that come in', () => {
    const l = show(list<Letter>(rowOf('row'), size));
    l.setDataSource(letters(10_000));
    expect([bound.length, nodesOf(l)]).toEqual([8, 8]);
    for (let frame = 1; frame <= 200; frame++) {
      bound = [];
      l.scrollToOffset(0, frame * 100);
      // Each frame scrolls by one row. At frame 1 the window reaches from 100 to 900, so row 8
      // comes in, and the seven that stay must not be bound again.
      expect(bound).toEqual([frame + 7]);
    }
    l.scrollTo(9000);
    expect([l.getItemByListId<Row>(9000)!.data!.title, nodesOf(l) <= 10]).toEqual(['9000', true]);
  });

  test('take new ones in the middle and rows of other heights without moving what is read', () => {
    const own = letters(10_000);
    const l = show(list<Letter>(rowOf('row'), size));
    l.setDataSource(own);
    l.scrollTo(5000);
    const read = l.getItemByListId<Row>(5003)!.node;
    const place = read.worldPosition;
    l.insert(4000, { title: 'high', h: 340 }, { title: 'low', h: 40 });
    // Two rows inserted above shift number 5003 to 5005, but the row being read must stay at its
    // place on the screen.
    expect([l.getItemByListId<Row>(5005)!.data!.title, l.getItemByListId<Row>(5005)!.node.worldPosition]).toEqual(['5003', place]);
    // The list grows by two and the caller's array doesn't, so the list must insert into an array
    // of its own.
    expect([l.arrayLength, own.length]).toEqual([10_002, 10_000]);
    l.scrollTo(4000);
    // Positions are those of the rows' middles: 340 / 2 + 40 / 2 = 190.
    expect(l.getItemByListId<Row>(4000)!.node.y - l.getItemByListId<Row>(4001)!.node.y).toBe(190);
  });
});

test('a grid takes as many cells beside each other as fit', () => {
  const l = show(grid<Letter>(rowOf('cell', 100, 100), { ...size, gap: 10 }));
  l.setDataSource(letters(600));
  // Five cells need 5 * 100 + 4 * 10 = 540 of the 600, and a sixth would need 650. Cell 4 thus
  // ends the first line, and cell 5 stands one cell and one gap lower.
  expect([l.getItemByListId<Row>(4)!.node.y, l.getItemByListId<Row>(5)!.node.y]).toEqual([-50, -160]);
});

test('where a grid has no more cells there are slots, in whole lines and as far as its window reaches', () => {
  // Not virtual, so that all 40 cells have nodes whose places can be compared with those of the
  // slots.
  const l = withSlots(grid<Letter>(rowOf('cell', 100, 100), { ...size, virtual: false, gap: 20 }), 100, () => node({ w: 100, h: 100 }));
  show(l);
  const [slots] = l.content.children;
  const placesOf = (nodes: readonly Node[]) => nodes.filter(({ active }) => active).map(({ x, y }) => `${x} ${y}`);
  const slotsBehind = (count: number) => {
    l.setDataSource(letters(count));
    director.tick(0);
    return placesOf(slots.children);
  };
  expect(slotsBehind(40)).toEqual([]);
  const places = placesOf(l.shownItems.map(row => (row as Row).node));
  // Lines of five begin every 120, and the seventh begins at 720, still inside the 800. Slots
  // therefore run up to place 35.
  expect(slotsBehind(23)).toEqual(places.slice(23, 35));
  // With 38 cells the eighth line has begun, so it is filled up to 40 although it lies below the
  // window.
  expect(slotsBehind(38)).toEqual(places.slice(38));
});

test('rows of several kinds are of the first without a chooser', () => {
  const l = show(mixedList<Letter>([rowOf('a'), rowOf('b')], size));
  const kinds = (): string[] => [0, 1, 2].map(i => l.getItemByListId<Row>(i)!.node.name);
  l.setDataSource(letters(3));
  expect(kinds()).toEqual(['a', 'a', 'a']);
  l.setGetPrefabIndex(letter => Number(letter.title) % 2);
  // The data is set again so that the rows are made anew with the chooser.
  l.setDataSource(letters(3));
  expect(kinds()).toEqual(['a', 'b', 'a']);
});

describe('a move to a row', () => {
  const frames = async (count: number): Promise<void> => {
    for (let i = 0; i < count; i++) {
      director.tick(1 / 60);
      await settle();
    }
  };
  // Rows are 110 apart. Number 20 could go to 20 * 110 = 2200. Number 29 is stopped by the end:
  // the content is 10 + 30 * 100 + 29 * 10 = 3300 high, less 800 is 2500. Three rows don't fill
  // the window, so nothing moves.
  test.each([
    [30, 20, 2200],
    [30, 29, 2500],
    [3, 2, 0],
  ])('of %d, number %d, ends at %d', async (count, index, offset) => {
    void PNContext.Instance;
    const l = show(recycleList<Letter>(rowOf('row'), { ...size, gap: 10, padStart: 10 }));
    // Ordered before there is any data. The move has to wait for the rows, and the content stays
    // hidden until it has arrived.
    const moved = l.moveToIndex(index, true);
    l.setDataSource(letters(count));
    expect(l.content.visible).toBe(false);
    await frames(5);
    await moved;
    expect(l.content.visible).toBe(true);
    expect(l.getContentY()).toBe(offset);
    expect(l.getItem(index)!.node.y).toBe(l.getItemPosY(index));
  });

  test('glides, and takes no other order meanwhile', async () => {
    void PNContext.Instance;
    const l = show(recycleList<Letter>(rowOf('row'), size));
    l.setDataSource(letters(100));
    void l.tweenToIndex(20, 0.3);
    // Six frames are 0.1 of the 0.3 seconds, so the list is still gliding when the second order
    // comes. That order is dropped, and the list ends at 20 * 100 = 2000.
    await frames(6);
    expect([l.isMoving, l.getItemByListId(90)]).toEqual([true, null]);
    void l.tweenToIndex(50, 0.3);
    await frames(30);
    expect([l.getContentY(), l.isMoving]).toEqual([2000, false]);
  });
});
