/*
 * Shows a daemon's name, description, icon and attributes, with what the next star adds to them.
 * `onShow` creates a record for the next star just to read its attributes. `daemonAttrLines`
 * merges both lists into rows of finished texts, which the list view's items copy to their labels.
 * Without rows, another node takes the list's place.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { DaemonRecord } from '../contracts';
import { PropDataFactory } from '../records/PropDataFactory';
import type { PropItemView } from '../widget/PropItemView';
import type { PropItemViewConfig } from '../widget/PropItemViewConfig';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropDaemonTipView: PropDaemonTipView;
  }
}

export interface DaemonAttrLine {
  leftName: string;
  leftValue: string;
  /** The increase with the next star; empty if there is none. */
  leftExtValue: string;
}

/** The rows of a daemon's attributes. Attributes that only the next star brings come last. */
export function daemonAttrLines(present: DaemonRecord['AttrInfos'], next: DaemonRecord['AttrInfos'] = []): DaemonAttrLine[] {
  const texts = services.AttributeUtility;
  // Attributes are matched by type, so the two lists may differ in order and length. If a type
  // occurs twice in a list, its last value counts.
  const [now, then] = [present, next].map(list => new Map(list.map(({ AttrType, Value }) => [AttrType, Value])));
  // A set keeps the order of insertion, so present attributes come first, and a type in both lists
  // gets one row.
  return [...new Set([...now.keys(), ...then.keys()])].map(type => {
    const value = now.get(type) ?? 0;
    // A type missing from the next star counts as unchanged, and a new one starts at 0: 10 and 15
    // give 5, nothing and 7 give 7.
    const gain = (then.get(type) ?? value) - value;
    return {
      leftName: texts.getAttrLabel(type),
      leftValue: texts.getAttrValueText(type, value),
      leftExtValue: gain > 0 ? `+${texts.getAttrValueText(type, gain)}` : '',
    };
  });
}

export class PropDaemonTipAttrItem extends BaseComponent {
  nameText!: Part<Label>;
  valueText!: Part<Label>;
  gainText!: Part<Label>;

  onBindItem(_index: number, line: DaemonAttrLine): void {
    this.nameText.string = line.leftName;
    this.valueText.string = line.leftValue;
    this.gainText.string = line.leftExtValue;
  }
}

/** The tip of a daemon, with its attributes. */
export class PropDaemonTipView extends BaseUIComponent {
  icon!: Part<PropItemView>;
  nameText!: Part<Label>;
  mainAttrText!: Part<Label>;
  attrParent!: Part<Node>;
  attrEmptyParent!: Part<Node>;
  attrListView!: Part<ListView<DaemonAttrLine>>;

  override onShow(daemon: DaemonRecord, _tapped?: Node | null, config?: PropItemViewConfig): void {
    this.nameText.string = daemon.getPropName();
    this.mainAttrText.string = daemon.Desc;
    // The scale comes last, so it overrides one in `config`.
    this.icon.show(daemon, { ...config, nodeScale: 1 });
    const next = PropDataFactory.Instance.createDaemonPropDataWithPropCount(daemon.UpgradeStarID, 1);
    const lines = daemonAttrLines(daemon.AttrInfos, next?.AttrInfos);
    // Returned only after the rows are built. They contain texts, so they don't need the record
    // any more.
    PropDataFactory.Instance.recyclePropData(next);
    this.attrParent.active = lines.length > 0;
    this.attrEmptyParent.active = !lines.length;
    this.attrListView.setDataSource(lines);
  }
}
