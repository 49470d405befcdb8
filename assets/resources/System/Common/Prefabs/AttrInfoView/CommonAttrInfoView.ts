/*
 * Builds the attribute window: three large values in a bar, then two titled sections that scroll
 * together. `value` and `section` return their root along with the parts that change, and the
 * default export hands these to `CommonAttrInfoView` under the names of its fields.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { heading, headingText, popup, sheet } from '#kit/frames';
import { scrollUpTo } from '#kit/lists';
import { column, free, type Picture, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { CommonAttrInfoView } from '#ui/widgets/attributes/CommonAttrInfoView';

/** One of the three large values. The view positions them, since the other two move when power is hidden. */
function value(icon: Picture): { root: Node; text: Label } {
  const text = label('', { look: 'rim', size: 24 });
  return { root: row({ gap: 8 }, [sprite(icon, 34), text]), text };
}
/**
 * `rows` starts without children and the dash below it starts hidden. The view gets both, so it
 * can add rows or show the dash when there are none.
 */
function section(title: string): { root: Node; title: Label; rows: Node; empty: Node } {
  const text = headingText(title);
  const rows = column({ align: 'stretch' });
  const empty = stack({ h: 60, hidden: true }, [label('——', { colour: 'soft' })]);
  return { root: column({ gap: 8, align: 'stretch' }, [heading(text), rows, empty]), title: text, rows, empty };
}

export default () => {
  const power = value('icon/crossed-swords/red');
  const attack = value('icon/broadsword/steel');
  const health = value('icon/hearts/red');
  // Power starts switched off but already has its place, so showing it needs no more than making
  // it active.
  power.root.active = false;
  power.root.setPosition(-190, 0.3);
  const basic = headingText('基础属性');
  const advanced = section('进阶属性');
  const special = section('特殊属性');
  // A `free` box leaves its children where they are put. In a `row` the layout would override the
  // positions.
  const values = free({ h: 60, bg: 'night' }, [power.root, attack.root, health.root]);
  // The scroll area holds just the two sections, up to a height of 520, so the large values stay
  // in sight while the player scrolls.
  const page = sheet({ pad: 16, gap: 14 }, [
    heading(basic),
    values,
    scrollUpTo(520, { gap: 16, align: 'stretch' }, [advanced.root, special.root]),
  ]);
  const frame = popup('属性', { theme: 'training', motto: '实力一览' }, [page]);
  return view(frame, CommonAttrInfoView, {
    tittleText: frame.title,
    firstTittleText: basic,
    secondTittleText: advanced.title,
    thirdTittleText: special.title,
    basePowerText: power.text,
    baseAttackText: attack.text,
    baseHpText: health.text,
    basePower: power.root,
    atkNode: attack.root,
    hpNode: health.root,
    advancedAttrParent: advanced.rows,
    specialAttrParent: special.rows,
    emptyAdvanced: advanced.empty,
    emptySpecial: special.empty,
  });
};
