/*
 * Checks labels, rich texts and the markup parser by what they measure, write and call. The widget
 * tests put a box on a fresh stage and give it a text; sizes can be read at once, while written
 * texts need a tick of the director first. The expected sizes follow from the metrics in use here:
 * a Chinese character is as wide as the font size, a digit or space 0.56 of it, and a line is 1.26
 * of it high.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { TextRun } from '../backend';
import { Component } from '../component';
import { director } from '../director';
import { player } from '../input/player';
import type { Node } from '../node';
import { hexColour } from '../text/hexColour';
import { clickable, escapeMarkup, parseMarkup } from '../text/markup';
import { translation } from '../text/translation';
import { Label } from './label';
import { RichText } from './richText';
import { box, openStage } from './stage.testing';

let stage: Node;
beforeEach(() => {
  stage = openStage();
});
afterEach(() => {
  // The translator is shared by the whole module, so one left in place would change the texts of
  // later tests.
  translation.translate = null;
});

/** Records the texts that the node's view writes from now on. */
function written(node: Node): () => string[] {
  let runs: readonly TextRun[] = [];
  // Keeps only the runs of the latest drawing. If nothing is redrawn before the next read, the
  // same runs are returned again.
  (node as { view: Node['view'] }).view = { ...node.view, text: r => void (runs = r) };
  return () => {
    director.tick(0);
    return runs.map(r => r.text);
  };
}

describe('a label', () => {
  test('has its size as soon as it has its text', () => {
    const label = stage.add(box(0, 0)).addComponent(Label, { fontSize: 20 });
    label.string = '升级 12';
    // Two characters of 20 and three narrow ones of 11.2 make 73.6. No tick is needed, because the
    // setter measures at once.
    expect([label.node.width, label.node.height]).toEqual([expect.closeTo(40 + 3 * 11.2), expect.closeTo(25.2)]);
    label.string = 'a\nb';
    expect(label.node.height).toBeCloseTo(50.4);
  });

  test('keeps words and punctuation together where it wraps', () => {
    const node = stage.add(box(100, 0));
    const lines = written(node);
    node.addComponent(Label, { fontSize: 20, overflow: 'grow', string: '今天要打首领，请看 dragon（巢）' });
    // Five characters fill the 100. The opening bracket moves down with the word it encloses
    // instead of ending the line before.
    expect(lines()).toEqual(['今天要打首', '领，请看', 'dragon', '（巢）']);
  });

  test('cuts or shrinks what doesn’t fit', () => {
    const node = stage.add(box(100, 26));
    const lines = written(node);
    const label = node.addComponent(Label, { fontSize: 20, overflow: 'clamp', string: '一二三四五六七' });
    // Four characters take 80, which leaves 20 for the ellipsis.
    expect(lines()).toEqual(['一二三四…']);
    label.overflow = 'shrink';
    expect(lines()).toEqual(['一二三四五六七']);
    // Seven characters at size 14 make 98; size 15 would need 105.
    expect([label.textWidth, node.width]).toEqual([98, 100]);
    node.setSize(60, 60);
    // Three characters of 16 to a line. The reshape alone measures again, without a new text.
    expect(label.textWidth).toBe(48);
    node.height = 80;
    // Three lines at the full size of 20 are 75.6 high, so nothing has to shrink.
    expect(label.textWidth).toBe(60);
  });

  test('is translated when it is set and when it appears', () => {
    const label = box(0, 0).addComponent(Label, { string: '确定' });
    translation.translate = text => (text === '确定' ? '確定' : text);
    stage.add(label.node);
    expect(label.string).toBe('確定');
    label.string = '确定';
    expect(label.string).toBe('確定');
  });
});

test('a colour is six or eight hex digits', () => {
  // Black gives 0 and a bad colour gives null, so callers must compare with null instead of
  // testing for truth. The last two of eight digits are dropped.
  expect(['#FF3030', 'FFE15EFF', '000000', 'red', '#12345'].map(hexColour)).toEqual([0xff3030, 0xffe15e, 0, null, null]);
});

describe('markup', () => {
  // The last row stays plain text: lone angle brackets, an end tag that nothing opened, and
  // `constructor`, a name that every plain object inherits and that a careless lookup of tags
  // would find.
  test.each([
    [
      '<b><color=#ec4c48>攻击</color></b>+5',
      [
        { text: '攻击', mark: { bold: true, colour: 0xec4c48 } },
        { text: '+5', mark: {} },
      ],
    ],
    [
      'a<br/>b',
      [
        { text: 'a', mark: {} },
        { text: '\n', mark: {} },
        { text: 'b', mark: {} },
      ],
    ],
    ['<outline color=black width=2>x</outline>', [{ text: 'x', mark: { outline: { colour: 'black', width: 2 } } }]],
    ['1 < 2 > 0 <3 </b> <constructor>', [{ text: '1 < 2 > 0 <3 </b> <constructor>', mark: {} }]],
  ])('reads %s', (source, marked) => {
    expect(parseMarkup(source)).toEqual(marked);
  });

  test('shows what others typed as they typed it', () => {
    // `&lt;` comes back unchanged only if the ampersand is escaped too.
    for (const name of ['<b>Kai</b>', '&lt;', 'a>b & c']) {
      expect(parseMarkup(`<b>${escapeMarkup(name)}</b>`)).toEqual([{ text: name, mark: { bold: true } }]);
    }
  });
});

describe('a rich text', () => {
  test('measures to the last decimal', () => {
    const text = stage.add(box(300, 0)).addComponent(RichText, { fontSize: 24, lineHeight: 34, overflow: 'grow' });
    text.string = '<color=#4F5E68>公会</color>';
    expect(text.node.height).toBeCloseTo(42.84, 10);
    text.string = '公会'.repeat(10);
    // Twenty characters of 24 need two lines in 300. The height is 34 for each further line plus
    // 1.26 × 34 = 42.84 for one.
    expect(text.node.height).toBeCloseTo(76.84, 10);
  });

  test('is translated as a whole, and its pieces are not', () => {
    const translate = vi.fn((text: string) => text);
    translation.translate = translate;
    stage.add(box(0, 0)).addComponent(RichText).string = '<b>确定</b>取消';
    // One call with the tags still in it: neither piece is looked up by itself.
    expect(translate.mock.calls).toEqual([['<b>确定</b>取消']]);
  });

  test('calls what a component offers to texts, and nothing else', () => {
    const open = vi.fn();
    class Link extends Component {
      readonly textHandlers = { openUrl: open };
      readonly secret = open;
    }
    const node = stage.add(box(0, 0));
    node.addComponent(Link);
    const text = node.addComponent(RichText);
    // `secret` is a field of the component and `constructor` is inherited, but neither is listed
    // in `textHandlers`. Both would show up in the calls checked below.
    for (const handler of ['secret', 'constructor', 'openUrl']) {
      text.string = clickable('网页', handler, 'https://a.test/?x=<1>&y');
      director.tick(0);
      player.tap(node);
    }
    expect(open.mock.calls).toEqual([['https://a.test/?x=<1>&y']]);
  });
});
