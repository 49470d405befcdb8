/*
 * Builds two drop-downs from a header button and a hidden column of choices pinned below it.
 * `dropDown` is generic, takes a text function or a prefab for its cells and stands in a second
 * box that keeps its place. `plainDropDown` has fixed rows in a list control and no such box.
 * Opening, filling and choosing are left to the attached components.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { DropDown, type DropDownEntry } from '#ui/widgets/dropDown/DropDown';
import { DropDownList } from '#ui/widgets/dropDown/DropDownList';
import { DropDownListItem } from '#ui/widgets/dropDown/DropDownListItem';
import { GridViewCell } from '#ui/widgets/lists/GridViewCell';
import { clickable } from './buttons';
import { list } from './lists';
import { attach, type Box, column, free, node, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** A choice that is shown as text. */
class TextCell<T> extends GridViewCell<T> {
  /**
   * Set from outside by `Object.assign` in `textCell`, before the cell is attached; a cell made
   * without it would fail in `onRefresh`.
   */
  label!: Part<Label>;
  textOf: (entry: T) => string = String;

  override onRefresh(entry: T): void {
    this.label.string = this.textOf(entry);
  }
}
const textCell =
  <T>(textOf: (entry: T) => string): RowTemplate =>
  () => {
    // This runs once for every cell, so each gets its own nodes, while all share `textOf`.
    const text = label('', { colour: 'sky', size: 22 });
    const root = stack({ h: 42, bg: 'veil' }, [text]);
    clickable(root, 1);
    return root.attach(Object.assign(new TextCell<T>(), { label: text, textOf })).node;
  };

const header = (title: Label, w: number) =>
  clickable(row({ w, h: 46, bg: 'night', gap: gap.s, justify: 'center' }, [title, sprite('arrowDown', 22)]), 1);

/** A button that opens a list of choices below itself. `cell` returns a choice's text, or is a prefab with a `GridViewCell`. */
export function dropDown<T = string>(
  cell: ((entry: T) => string) | { prefab: RowTemplate },
  box: Box & { title?: string } = {},
): DropDownList<T> {
  // `title` and `w` are used inside; whatever else the caller gives, such as a pin, goes to the
  // outer box. Put on the control, it would travel with the open list.
  const { title = '', w = 200, ...outer } = box;
  // The header keeps 60 pixels for the arrow and the space around it, so a width of 200 leaves 140
  // for the title.
  const titleLabel = label(title, { colour: 'cream', w: w - 60 });
  const curNode = header(titleLabel, w).node;
  const itemParentNode = column({ gap: 2, align: 'stretch' });
  // The header is 46 high, so a top of 48 leaves a gap of 2. Being pinned, the open column does
  // not make the control any higher.
  const contentNode = column({ w, bg: 'night', pad: 8, align: 'stretch', pin: { top: 48 }, hidden: true }, [itemParentNode]);
  const control = free({ name: 'dropDown', w, h: 46 }, [curNode, contentNode]);
  // The open list moves to another parent. This box keeps its place.
  free({ w, h: 46, ...outer }, [control]);
  // A function becomes a template of text cells; a prefab is used as it is and must bring its own
  // `GridViewCell`.
  const itemPb = typeof cell === 'function' ? textCell(cell) : cell.prefab;
  // The nodes are assigned before `attach`, so the component already has them when it joins its
  // node.
  return control.attach(Object.assign(new DropDownList<T>(), { contentNode, curNode, titleLabel, itemPb, itemParentNode }));
}

/**
 * Builds one choice with the tick pinned at the left, so the text does not shift when it appears.
 * The line's top of -1 puts it on the seam to the row above. The height of 42 equals the `h` that
 * `plainDropDown` gives its list, so change both together.
 */
function plainRow(): DropDownListItem {
  const text = label('', { colour: 'sky', size: 22 });
  const selectGo = sprite('check', 22, 22, { pin: { left: 10 } }).node;
  const lineGo = node({ h: 2, bg: 'line', pin: { left: 6, right: 6, top: -1 } });
  const root = stack({ h: 42 }, [text, selectGo, lineGo]);
  clickable(root, 1);
  return attach(root, DropDownListItem, { label: text, selectGo, lineGo });
}
/** The plain drop-down of the developers' panels. */
export function plainDropDown(box: Box = {}): DropDown {
  // Here the rest of the box goes straight to the root, which carries the component itself.
  const { w = 200, ...outer } = box;
  const btnText = label('', { colour: 'cream', w: w - 60 });
  const btnDropDown = header(btnText, w);
  const listCtrl = list<DropDownEntry>(plainRow, { h: 42, padStart: 0, padEnd: 0 });
  const listNode = column({ w, bg: 'night', pad: 8, align: 'stretch', pin: { top: 48 }, hidden: true }, [listCtrl]);
  return attach(free({ w, h: 46, ...outer }, [btnDropDown, listNode]), DropDown, { btnDropDown, btnText, listCtrl, listNode });
}
