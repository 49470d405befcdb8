import type { PrefabFunction } from '#engine/assets/prefab';
import { button, buttonParts, iconButton } from '#kit/buttons';
import { checkBox, input } from '#kit/controls';
import { plainDropDown } from '#kit/dropDowns';
import { attach, type Child, column, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { GMItemViewName } from '#tools/panel/GMPageConfig';
import * as views from '#tools/panel/itemViews';

/**
 * Fixes the height at 66 for the rows built with it; the views that need another height, such as
 * the drop-down, build their own container.
 */
const line = (...children: Child[]) => row({ h: 66, gap: gap.m }, children);
const caption = (text = '') => rich(text, { colour: 'cream', w: 170, align: 'left' });
/**
 * Width of one of two columns: a pair takes 2 * 292 = 584 plus the gap between them.
 */
const half = 292;

/** A button without a function, for kinds of items that no page uses. */
const blank = () => stack({ w: half, h: 60, bg: 'buttonGrey' });
const blankField = () => stack({ w: half, h: 52, bg: 'input' });

/**
 * The Record type demands an entry for each GMItemViewName, so a new name without a factory here
 * fails to compile.
 */
export const itemViews: Readonly<Record<GMItemViewName, PrefabFunction>> = {
  GMTextView() {
    const richText = rich('', { look: 'rim', colour: 'cream', wrap: true, lineHeight: 36 });
    return attach(column({ align: 'stretch' }, [richText]), views.GMTextView, { richText });
  },
  GMAddSubFieldView() {
    const parts = {
      title: caption(),
      leftBtn: iconButton('minus', { disc: 'blue' }),
      countEB: input('', { w: 160, align: 'center' }),
      rightBtn: iconButton('plus', { disc: 'blue' }),
    };
    // Object.values keeps the order in which the keys were written, so the order in parts is also
    // the order on screen: title, minus, field, plus. A part that should not be a child of the row
    // can't simply be added to that object.
    return attach(line(...Object.values(parts)), views.GMAddSubFieldView, parts);
  },
  GMTwoButtonView() {
    const [first, second] = [0, 1].map(() => buttonParts('other', '', { w: half }));
    // The captions already sit inside the button roots, so this record can't double as the list of
    // children; the row gets the two buttons explicitly instead.
    const parts = {
      firstButtonText: first.caption,
      secondButtonText: second.caption,
      firstButtonNode: first.root,
      secondButtonNode: second.root,
    };
    return attach(line(first, second), views.GMTwoButtonView, parts);
  },
  GMOneInputFieldView() {
    // Here too the key order sets the layout. The view expects a node for submitNode, hence the
    // .node on the button.
    const parts = { title: caption(), contentEB: input('', { w: 290 }), submitNode: button('main', '提交', { small: true, w: 112 }).node };
    return attach(line(...Object.values(parts)), views.GMOneInputFieldView, parts);
  },
  GMTwoToggleView() {
    // The label gives up 44 of the half width to the check box: 292 - 44 = 248.
    const [p1Label, p2Label] = [0, 1].map(() => label('', { colour: 'cream', w: half - 44, align: 'left' }));
    const [p1, p2] = [p1Label, p2Label].map(text => {
      const toggle = checkBox();
      // The label becomes a child of the toggle's node, so it moves and hides with the toggle, and
      // the row needs only the two toggles as children.
      toggle.node.add(text.node);
      return toggle;
    });
    return attach(line(p1, p2), views.GMTwoToggleView, { p1, p2, p1Label, p2Label });
  },
  GMDropDownView() {
    const ddl = plainDropDown({ w: half });
    // This height leaves room for the open list.
    return attach(row({ h: 210, align: 'start' }, [ddl]), views.GMDropDownView, { ddl });
  },
  // A cutting line has nothing to drive, so it uses the general GMItemView with no parts.
  GMCuttingLineView: () => attach(stack({ h: 16 }, [sprite('lineLight', 580, 6)]), views.GMItemView, {}),
  GMOneButtonView: () => attach(line(blank()), views.GMOneButtonView, {}),
  GMTwoInputFieldView: () => attach(line(blankField(), blankField()), views.GMTwoInputFieldView, {}),
  GMOneToggleView: () => attach(line(sprite('checkBox', 36)), views.GMOneToggleView, {}),
  GMTextButtonView: () => attach(line(caption('—'), blank()), views.GMTextButtonView, {}),
};
