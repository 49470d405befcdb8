import fc from 'fast-check';
import { beforeEach, describe, expect, test } from 'vitest';
import { director } from '../director';
import type { Node } from '../node';
import { Label } from '../widgets/label';
import { box, openStage } from '../widgets/stage.testing';
import { type Align, flexOf } from './flex';
import { Layout, type LayoutOptions } from './layout';
import { Pin, pin } from './pin';

let stage: Node;
beforeEach(() => {
  stage = openStage();
});

function area(options: LayoutOptions, children: Node[], size?: [number, number]): Node {
  const node = box(0, 0);
  node.addComponent(Layout, options);
  if (size) {
    node.setSize(...size);
    flexOf(node).fixedWidth = flexOf(node).fixedHeight = true;
  }
  for (const child of children) node.add(child);
  return stage.add(node);
}
const label = (string: string, overflow: Label['overflow'] = 'none'): Node => {
  const node = box(0, 0);
  node.addComponent(Label, { string, fontSize: 20, overflow });
  return node;
};
const places = (node: Node): number[][] => node.children.map(c => [c.x, c.y, c.width, c.height]);

describe('a row', () => {
  test.each<[string, LayoutOptions, number[]]>([
    ['from the left', { gap: 10 }, [-80, -30, 20]],
    ['from the right', { gap: 10, reverse: true }, [80, 30, -20]],
    ['in the middle, with padding', { gap: 10, justify: 'center', padLeft: 20 }, [-40, 10, 60]],
    ['spread out', { justify: 'between' }, [-80, 0, 80]],
  ])('stands %s', (_, options, xs) => {
    const row = area({ direction: 'row', ...options }, [box(40, 20), box(40, 20), box(40, 20)], [200, 50]);
    director.tick(0);
    expect(row.children.map(c => c.x)).toEqual(xs);
  });

  test('shares out what is left, and takes it back when a sibling shows', () => {
    const fixed = box(50, 20);
    const growing = box(10, 20);
    const hidden = box(30, 20);
    flexOf(growing).grow = 1;
    hidden.active = false;
    area({ direction: 'row', gap: 10 }, [fixed, growing, hidden], [200, 50]);
    director.tick(0);
    expect(growing.width).toBe(140);
    hidden.active = true;
    director.tick(0);
    expect(growing.width).toBe(100);
  });

  test('places by the box, whatever the scale of a pressed button', () => {
    const child = box(40, 20);
    child.scale = 0.9;
    area({ direction: 'row' }, [child], [100, 50]);
    director.tick(0);
    expect(child.x).toBe(-30);
  });
});

test('a column wraps its text to its width, and takes the height that this needs', () => {
  const text = label('一二三四五六七八九十', 'grow');
  const column = area({ direction: 'column', align: 'stretch', gap: 5 }, [text, box(10, 30)]);
  flexOf(column).fixedWidth = true;
  column.width = 100;
  director.tick(0);
  expect([text.width, text.height]).toEqual([100, 2 * 25.2]);
  expect(column.height).toBeCloseTo(2 * 25.2 + 35);
  text.need(Label).string = '一';
  director.tick(0);
  expect(column.height).toBeCloseTo(25.2 + 35);
});

test('sizes go up through nested areas in the frame of the change', () => {
  const text = label('12');
  const inner = box(0, 0);
  inner.addComponent(Layout, { direction: 'row', padLeft: 5, padRight: 5 });
  inner.add(text);
  const outer = area({ direction: 'column', padTop: 3 }, [inner]);
  director.tick(0);
  expect(outer.width).toBeCloseTo(10 + 2 * 11.2);
  text.need(Label).string = '123';
  director.tick(0);
  expect([outer.width, outer.height]).toEqual([expect.closeTo(10 + 3 * 11.2), expect.closeTo(28.2)]);
});

test.each<[string, number, [number, number] | undefined]>([
  ['of two columns', 2, undefined],
  ['with room for two', Number.POSITIVE_INFINITY, [90, 44]],
])('a grid %s fills its lines, and its last line from the left', (_, columns, size) => {
  const grid = area({ direction: 'wrap', columns, gap: 10, lineGap: 4 }, [box(40, 20), box(40, 20), box(40, 20)], size);
  director.tick(0);
  expect([grid.width, grid.height]).toEqual([90, 44]);
  expect(places(grid).map(([x, y]) => [x, y])).toEqual([
    [-25, 12],
    [25, 12],
    [-25, -12],
  ]);
});

test('cells of a grid with room for two share its width', () => {
  const grid = area(
    { direction: 'wrap', align: 'stretch', columns: Number.POSITIVE_INFINITY, gap: 10 },
    [box(40, 20), box(40, 20)],
    [110, 20],
  );
  director.tick(0);
  expect(places(grid)).toEqual([
    [-30, 0, 50, 20],
    [30, 0, 50, 20],
  ]);
});

test.each<[Align, number, number]>([
  ['start', -80, 20],
  ['end', 80, 20],
  ['stretch', 0, 180],
])('a column aligns to its %s', (align, x, width) => {
  const child = box(20, 20);
  area({ direction: 'column', align, padLeft: 10, padRight: 10 }, [child], [200, 50]);
  director.tick(0);
  expect([child.x, child.width]).toEqual([x, width]);
});

test('pins hold to the edges of any parent, and can be changed', () => {
  const parent = stage.add(box(200, 100));
  const child = parent.add(box(20, 20));
  pin(child, { right: 5, top: 5 });
  director.tick(0);
  expect([child.x, child.y]).toEqual([85, 35]);
  parent.setSize(300, 100);
  director.tick(0);
  expect(child.x).toBe(135);
  pin(child, { left: 5, top: undefined });
  director.tick(0);
  expect([child.x, child.y, child.width]).toEqual([0, 0, 290]);
  child.need(Pin).destroy();
  parent.setSize(100, 100);
  director.tick(0);
  expect(child.width).toBe(290);
});

test('what nobody changed isn’t laid out again', () => {
  area({ direction: 'row' }, [box(40, 20)]);
  director.tick(0);
  stage.children[0].children[0].setPosition(7, 7);
  director.tick(0);
  expect(stage.children[0].children[0].x).toBe(7);
  expect(director.unsettled).toHaveLength(0);
});

interface Plan {
  size: [number, number];
  options: LayoutOptions | null;
  text: string;
  grow: number;
  fixed: [boolean, boolean];
  children: Plan[];
}
test('changes one after the other end as if all were laid out at once', () => {
  const { plan } = fc.letrec<{ plan: Plan }>(tie => ({
    plan: fc.record({
      size: fc.tuple(fc.integer({ min: 1, max: 90 }), fc.integer({ min: 1, max: 50 })),
      options: fc.option(
        fc.record({
          direction: fc.constantFrom('row', 'column', 'stack', 'wrap'),
          align: fc.constantFrom('start', 'center', 'end', 'stretch'),
          justify: fc.constantFrom('start', 'center', 'between'),
          columns: fc.nat(2),
          gap: fc.nat(9),
        }),
      ),
      text: fc.constantFrom('', '公会', '公会大厅公会大厅公会大厅'),
      grow: fc.nat(1),
      fixed: fc.tuple(fc.boolean(), fc.boolean()),
      children: fc.oneof({ maxDepth: 3 }, fc.constant<Plan[]>([]), fc.array(tie('plan'), { maxLength: 4 })),
    }),
  }));
  const build = ({ size, options, text, grow, fixed, children }: Plan): Node => {
    const node = box(...size);
    if (options) node.addComponent(Layout, options);
    else if (text) node.addComponent(Label, { string: text, overflow: grow ? 'grow' : 'none' });
    const flex = flexOf(node);
    flex.grow = grow;
    [flex.fixedWidth, flex.fixedHeight] = fixed;
    if (options) for (const child of children) node.add(build(child));
    return node;
  };
  const run = (first: Plan, changes: readonly (readonly [number, number])[]): void => {
    const root = area({ direction: 'column' }, [build(first)], [600, 400]);
    const all: Node[] = [];
    const walk = (node: Node): void => {
      all.push(node);
      node.children.forEach(walk);
    };
    walk(root.children[0]);
    director.tick(0);
    for (const [at, value] of changes) {
      const node = all[at % all.length];
      const text = node.getComponent(Label);
      const layout = node.getComponent(Layout);
      if (value % 3 === 0) node.active = !node.active;
      else if (text) text.string = '字'.repeat(value);
      else if (layout) layout.set({ gap: value });
      else node.setSize(value, value);
      director.tick(0);
    }
    const shown = (): number[][] => all.map(n => [n.x, n.y, n.width, n.height]);
    const before = shown();
    for (const node of all) node.getComponent(Layout)?.invalidate();
    director.tick(0);
    expect(shown()).toEqual(before);
    root.destroy();
  };
  fc.assert(fc.property(plan, fc.array(fc.tuple(fc.nat(), fc.integer({ min: 1, max: 25 })), { maxLength: 8 }), run), {
    numRuns: 400,
    seed: 7,
  });
});
