/*
 * Shows one tab for each unlocked page and switches between the pages. The view fills reused rows
 * with the open types and hands the switching to a PageHost, whose callbacks find the prefab, mark
 * the chosen tab and call `show` on the page. A click takes the event bus: the tab emits itself,
 * and the view answers by choosing that tab's type. Tabs don't mark themselves, so the selection
 * follows the host.
 */
import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { GODDESS_TYPE } from './GoddessConst';
import { GoddessModule } from './GoddessModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GoddessMainView: GoddessMainView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GODDNESS_CENTER_ITEM_CLICK]: [tab: GoddessItemView];
  }
}

/** A tab's page: the component on its prefab's root. */
export interface GoddessPage extends Component {
  /** Called each time the page is selected. */
  show(type: GODDESS_TYPE): unknown;
}
/**
 * Tests for the name `show` alone, so a component on the prefab's root that has such a member for
 * another purpose would pass too.
 */
const isPage = (component: Component): component is GoddessPage => 'show' in component;

const { FEATURE_UNLOCK_TYPE: F } = pb;
/**
 * The order matters twice: it is the order of the tabs, and the last unlocked entry is the default
 * page. With blessings and runes unlocked but not equipment, runes open.
 */
const tabs = [
  { type: GODDESS_TYPE.GODDESS_TYPE_BLESS, feature: F.FEATURE_UNLOCK_TYPE_GODDESS_BLESS },
  { type: GODDESS_TYPE.GODDESS_TYPE_RUNE, feature: F.FEATURE_UNLOCK_TYPE_GODDESS_RUNE },
  { type: GODDESS_TYPE.GODDESS_TYPE_EQUIPMENT, feature: F.FEATURE_UNLOCK_TYPE_GODDESS_EQUIP },
];

/** The goddess's house, with a tab for each page that the player has unlocked. */
export class GoddessMainView extends BaseUIComponent {
  viewParent!: Part<Node>;
  /** Holds the tabs. */
  singleView!: Part<Node>;
  itemPrefab!: Part<RowTemplate>;

  override onLoad(): void {
    liftTopBar(this);
  }
  /** `wanted` is a page type, or a jump's parameters if the type is the only one. Otherwise, the last unlocked page opens. */
  override onShow(wanted?: number | readonly unknown[]): void {
    const open = tabs.filter(({ feature }) => services.FeatureUnlockModule.isFeatureUnlock(feature)).map(({ type }) => type);
    const items = new ReusedRows(this.singleView, this.itemPrefab, GoddessItemView);
    items.fill(open, (item, type) => item.init(type));
    const host = new PageHost<GODDESS_TYPE>(this, {
      container: this.viewParent,
      sourceOf: type => GoddessModule.Instance.getViewPath(type) ?? '',
      onChoose(type) {
        // Goes over all shown tabs, so the tab that was chosen before loses its mark in the same
        // pass.
        for (const item of items.shown) item.updateState(item.getType() === type);
      },
      onShow: (page, type) => page.getComponents<Component>(BaseComponent).find(isPage)?.show(type),
    });
    this.addEvent(EventEnum.GODDNESS_CENTER_ITEM_CLICK, item => void host.choose(item.getType()));
    // `flat` treats a number and an array alike: 2 and [2] both give `only` = 2. With [2, 5],
    // `more` is [5], so the search below finds nothing and the default page opens.
    const [only, ...more] = [wanted].flat();
    // A type that is still locked is not in `open` and falls back to the default as well. If
    // nothing is unlocked, `first` is undefined and no page is chosen.
    const first = open.find(type => type === only && !more.length) ?? open.at(-1);
    if (first) void host.choose(first);
  }
  override onClose(): void {
    this.offEvent();
  }
}

/** The tab of a page. */
export class GoddessItemView extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  /** The page's name, as a picture. */
  showName!: Part<Sprite>;
  icon!: Part<Sprite>;
  selected!: Part<Node>;
  redDotItemView!: Part<RedDotItemView>;
  private type: GODDESS_TYPE = GODDESS_TYPE.GODDESS_TYPE_INIT;

  override onLoad(): void {
    this.clickBtn.addClick(() => EventManager.Instance.emit(EventEnum.GODDNESS_CENTER_ITEM_CLICK, this));
  }
  init(type: GODDESS_TYPE): void {
    this.type = type;
    if (type === GODDESS_TYPE.GODDESS_TYPE_RUNE)
      RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_TAB, this.redDotItemView);
    // The type's number is part of both paths, so a new type needs a picture under Name and
    // another under Icon.
    void this.setSpriteFrame(this.showName, `System/BottomIcon/Name/Goddess/${type}`);
    void this.setSpriteFrame(this.icon, `System/BottomIcon/Icon/Goddess/${type}`);
  }
  getType(): GODDESS_TYPE {
    return this.type;
  }
  updateState(isSelected: boolean): void {
    this.selected.active = isSelected;
  }
}
