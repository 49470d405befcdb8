import { type Tween, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import { Label } from '#engine/widgets/label';
import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { services } from '#framework/services';
import { GameMapManager } from '#map/core/GameMapManager';
import { addMapCleaner } from '#map/core/mapCleaners';
import type { LabelledUnit } from './contracts';
import { type LabelKind, UnitPoolManager } from './UnitPoolManager';

type MapView = NonNullable<GameMapManager['CurMapView']>;

const logger = new Logger('UnitLabelEffect');

/** With more than so many made, a new text takes over an idle label in place of making another. */
const plenty = 50;
/** The miss label brings its own text. */
const noText = '';
/** Drawn as a burst by the letters of the labels. */
const burst = 'A';

/** Idle labels by kind and text. As keys of an object, whole numbers come first and ascending. */
const idle = new Map<LabelKind, Record<string, LabelEffectItem[] | undefined>>();
let createdCount = 0;

function idleOf(kind: LabelKind): Record<string, LabelEffectItem[] | undefined> {
  let byText = idle.get(kind);
  if (!byText) idle.set(kind, (byText = {}));
  return byText;
}

/** One floating label; it pops, stays, and fades as it rises. */
class LabelEffectItem {
  readonly labelType: LabelKind;
  readonly labelNode: Node;
  text = noText;
  private view: MapView | null = null;
  private readonly tweenNode: Tween<Node>;
  private readonly tweenOpacity: Tween<Node>;

  constructor(labelType: LabelKind, node: Node) {
    this.labelType = labelType;
    this.labelNode = node;
    this.tweenNode = tween(node).to(0.13, { scale: 1.2 }).to(0.13, { scale: 1 }).delay(0.5).by(0.3, { scale: -0.1, y: 15 });
    this.tweenOpacity = tween(node).delay(0.76).to(0.3, { opacity: 0 });
  }

  write(text: string): this {
    if (text !== this.text) this.labelNode.need(Label).string = this.text = text;
    return this;
  }

  play(view: MapView, x: number, y: number, milliseconds: number): void {
    const node = this.labelNode;
    this.view = view;
    if (this.labelType === 'MissLabel') view.addNode(node);
    else view.addLabelUnit(node);
    node.setPosition(x, y);
    node.scale = 0.4;
    node.opacity = 255;
    this.tweenNode.start();
    this.tweenOpacity.start();
    setTimeout(this.leave, milliseconds);
  }

  recycle(): void {
    if (this.labelNode.isValid) UnitPoolManager.Instance.recycleLabelNode(this.labelType, this.write(noText).labelNode);
  }

  private readonly leave = (): void => {
    const { view, labelNode } = this;
    this.view = null;
    if (!view || view !== GameMapManager.Instance.CurMapView) return;
    if (this.labelType === 'MissLabel') view.removeNode(labelNode);
    else view.removeLabelUnit(labelNode);
    if (labelNode.isValid) (idleOf(this.labelType)[this.text] ??= []).push(this);
  };
}

/** An idle label of another text. Texts that have none left are forgotten on the way. */
function takeOver(kind: LabelKind): LabelEffectItem | undefined {
  const byText = idleOf(kind);
  for (const text in byText) {
    const item = byText[text]?.pop();
    if (item?.labelNode.isValid) return item;
    delete byText[text];
  }
  return undefined;
}

function obtain(kind: LabelKind, text: string): LabelEffectItem | undefined {
  const known = idleOf(kind)[text]?.pop() ?? (createdCount > plenty && text !== noText ? takeOver(kind) : undefined);
  if (known) return known.labelNode.isValid ? known.write(text) : undefined;
  const node = UnitPoolManager.Instance.getLabelNode(kind);
  if (!node) return undefined;
  createdCount++;
  return new LabelEffectItem(kind, node).write(text);
}

/** What a label covers: half the width of a letter, and its height. */
const letter: Readonly<Record<LabelKind, readonly [halfWidth: number, height: number]>> = {
  RedLabel: [6, 20],
  YellowLabel: [9.5, 32],
  PurpleLabel: [11.5, 38],
  GreenLabel: [5.5, 19],
  WhiteLabel: [6, 20],
  MissLabel: [5.5, 19],
};
/** Milliseconds for which a label is in full sight. */
const SIGHT = 760;
const LINES = 6;

/** Where labels stand that can still be read, the latest in place of the oldest. */
const places = {
  x: new Float64Array(64),
  y: new Float64Array(64),
  half: new Float64Array(64),
  height: new Float64Array(64),
  until: new Float64Array(64),
};
let latest = 0;

const isTaken = (x: number, y: number, half: number, height: number, now: number): boolean => {
  for (let i = 0; i < places.x.length; i++) {
    if (places.until[i] < now) continue;
    if (Math.abs(places.x[i] - x) < places.half[i] + half && Math.abs(places.y[i] - y) < (places.height[i] + height) / 2) return true;
  }
  return false;
};

/** Numbers that come together stand to the left and right by turns, and above each other, so that none hides another. A boss is broad enough for more of them. */
function findPlace(x: number, y: number, text: string, kind: LabelKind, isBoss = false): { x: number; y: number } {
  const [halfLetter, height] = letter[kind];
  const half = halfLetter * (text.length || 4);
  const now = Date.now();
  const side = latest % 2 ? 1 : -1;
  const aside = side * (8 + 16 * Math.random());
  const columns = isBoss ? 6 : 2;
  for (let i = 0; i < LINES * columns; i++) {
    const column = i % columns;
    // Near, opposite, and then farther out.
    place.x = x + (column % 2 ? -1 : 1) * (aside + side * 44 * (column >> 1));
    place.y = y + 20 * Math.floor(i / columns);
    if (!isTaken(place.x, place.y, half, height, now)) break;
  }
  latest = (latest + 1) % places.x.length;
  places.x[latest] = place.x;
  places.y[latest] = place.y;
  places.half[latest] = half;
  places.height[latest] = height;
  places.until[latest] = now + SIGHT;
  return place;
}
/** Written over by the next search. */
const place = { x: 0, y: 0 };

/** Labels on the screen aren't touched. */
export function ReleaseAllLabelEffect(): void {
  logger.info('ReleaseAllLabelEffect', createdCount);
  createdCount = 0;
  for (const byText of idle.values()) for (const item of Object.values(byText).flat()) item?.recycle();
  idle.clear();
}
MemoryUtility.pushReleaseFunc(ReleaseAllLabelEffect);
addMapCleaner({ caches: ReleaseAllLabelEffect });

/** The numbers that pop up over units. Those of a fight obey the player's setting. */
export class UnitLabelEffect extends Singleton<UnitLabelEffect>() {
  onPlayDamageNumberAnimation(unit: LabelledUnit, value: number): void {
    this.showInFight(unit, `${value}`, 'RedLabel');
  }
  onPlayCritDamageNumberAnimation(unit: LabelledUnit, value: number): void {
    this.showInFight(unit, `${value}`, 'YellowLabel');
  }
  onPlayHighCritDamageNumberAnimation(unit: LabelledUnit, value: number): void {
    this.showInFight(unit, burst + value, 'PurpleLabel');
  }
  onPlayRealDamageNumberAnimation(unit: LabelledUnit, value: number): void {
    this.showInFight(unit, burst + value, 'RedLabel');
  }
  onPlayHealingNumberAnimation(unit: LabelledUnit, value: number): void {
    this.showInFight(unit, `${value}`, 'GreenLabel');
  }
  onPlayMissNumberAnimation(unit: LabelledUnit): void {
    this.showInFight(unit, noText, 'MissLabel');
  }
  onPlayGatherNumberAnimation(unit: LabelledUnit, value: number): void {
    this.onPlayNumberAnimation(unit, `${value}`, false, 'WhiteLabel');
  }
  onPlayPropLootNumberAnimation(unit: LabelledUnit, value: number): void {
    this.onPlayNumberAnimation(unit, `${value}`, true, 'WhiteLabel');
  }
  onPlayPropLootExpNumberAnimation(unit: LabelledUnit, value: number): void {
    this.onPlayNumberAnimation(unit, `EXP ${value}`, true, 'WhiteLabel');
  }

  onPlayNumberAnimation(unit: LabelledUnit, text: string, atBlockCenter: boolean, kind: LabelKind, milliseconds = 1500): void {
    const view = GameMapManager.Instance.CurMapView;
    const item = view && !unit.isRelease ? obtain(kind, text) : undefined;
    if (!view || !item) return;
    if (atBlockCenter) {
      const { x, y } = unit.getBlockCenter();
      item.play(view, x, y, milliseconds);
    } else {
      const anchor = unit.getLabelEffectPos();
      const { x, y } = findPlace(anchor[0], anchor[1] + 30, text, kind, unit.isBoss?.());
      item.play(view, x, y, milliseconds);
    }
  }

  private showInFight(unit: LabelledUnit, text: string, kind: LabelKind): void {
    if (services.SettingPanelModule.Data.isShowDamageOn) this.onPlayNumberAnimation(unit, text, false, kind);
  }
}
