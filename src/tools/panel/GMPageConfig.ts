import type { DropDownOptions } from '#ui/widgets/dropDown/DropDown';
import type {
  GMAddSubFieldView,
  GMDropDownView,
  GMItemView,
  GMOneInputFieldView,
  GMTextView,
  GMTwoButtonView,
  GMTwoToggleView,
} from './itemViews';

const ids = [
  'Main',
  'GameInfo',
  'System',
  'Env',
  'Account',
  'Develop',
  'Business',
  'BusinessTeam',
  'BusinessHero',
  'BusinessProp',
  'BusinessMapFunction',
  'BusinessArena',
  'BusinessPub',
  'BusinessDaemon',
  'CopyRoleID',
  'CopyUID',
  'Battle',
  'BattleUnitLockHP',
  'BusinessEntrance',
  'DragonBoat',
] as const;
export const GMIds = Object.fromEntries(ids.map(id => [id, id])) as { readonly [Id in (typeof ids)[number]]: Id };

export const GmItemType = {
  TEXT: 0,
  ADD_SUBFIELD: 1,
  ONE_BUTTON: 2,
  TWO_BUTTON: 3,
  ONE_INPUT_FIELD: 4,
  TWO_INPUT_FIELD: 5,
  ONE_TOGGLE: 6,
  TWO_TOGGLE: 7,
  DROP_DOWN: 8,
  CUTTING_LINE: 9,
  TEXT_BUTTON: 10,
} as const;
export type GmItemType = (typeof GmItemType)[keyof typeof GmItemType];

const viewNames = {
  [GmItemType.TEXT]: 'GMTextView',
  [GmItemType.ADD_SUBFIELD]: 'GMAddSubFieldView',
  [GmItemType.ONE_BUTTON]: 'GMOneButtonView',
  [GmItemType.TWO_BUTTON]: 'GMTwoButtonView',
  [GmItemType.ONE_INPUT_FIELD]: 'GMOneInputFieldView',
  [GmItemType.TWO_INPUT_FIELD]: 'GMTwoInputFieldView',
  [GmItemType.ONE_TOGGLE]: 'GMOneToggleView',
  [GmItemType.TWO_TOGGLE]: 'GMTwoToggleView',
  [GmItemType.DROP_DOWN]: 'GMDropDownView',
  [GmItemType.CUTTING_LINE]: 'GMCuttingLineView',
  [GmItemType.TEXT_BUTTON]: 'GMTextButtonView',
} as const satisfies Record<GmItemType, string>;
export type GMItemViewName = (typeof viewNames)[GmItemType];

/** Prefab paths by kind of item. */
export const GMItemViewConst: ReadonlyMap<number, string> = new Map(
  Object.entries(viewNames).map(([kind, name]) => [Number(kind), `System/GM/Prefabs/ItemView/${name}`]),
);

export interface IGMItemConfig<View = GMItemView> {
  ViewType: GmItemType;
  /** The name with which `GMManager.getGMChildView` finds the item's view. */
  Id?: string;
  start?(view: View): void;
  /** Called in every frame while the item's page is visible. */
  update?(view: View, dt: number): void;
  /** Called when the item's view has loaded. `GMChildView` sets it. */
  onLoadFinish?(): void;
}
export interface IGMItemTextConfig extends IGMItemConfig<GMTextView> {
  Text?: string;
}
/** A number with a button to add 1 and one to subtract 1. */
export interface IGMItemAddSubConfig extends IGMItemConfig<GMAddSubFieldView> {
  Text: string;
  CurValue?: number;
}
export interface GMButtonEntry {
  Text: string;
  Click(view: GMTwoButtonView): void;
}
export interface IGMItemTwoButtonConfig extends IGMItemConfig<GMTwoButtonView> {
  FirstBtn?: GMButtonEntry;
  SecondBtn?: GMButtonEntry;
}
export interface IGMItemOneInputField extends IGMItemConfig<GMOneInputFieldView> {
  Text: string;
  PlaceHolder: string;
  Click(text: string, view: GMOneInputFieldView): void;
}
export interface GMToggleEntry {
  Text: string;
  ToggleFunc(on: boolean): void;
}
export interface IGMItemTwoToggleConfig extends IGMItemConfig<GMTwoToggleView> {
  FirstItem?: GMToggleEntry;
  SecondItem?: GMToggleEntry;
}
export interface IGMItemDropDownConfig extends IGMItemConfig<GMDropDownView> {
  DataSource: DropDownOptions;
}

/** The content of a panel's page. Each time a page opens, a new instance is created, and `start` fills its `List`. */
export abstract class GMPageConfig {
  abstract readonly Id: keyof typeof GMIds;
  readonly Title?: string;
  readonly List: IGMItemConfig[] = [];

  start?(): void;
  /** Called when the views of all items have loaded. */
  init?(): void;
}
