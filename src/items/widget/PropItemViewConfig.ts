/** How an item widget shows its record. The widget passes these options on to the tip. */
export interface PropItemViewConfig {
  /** Disables taps, and thereby the tip. */
  disableBtn?: boolean;
  /** Scales the widget, and its size in layouts. */
  nodeScale?: number;
  isGrey?: boolean;
  /** Hides the frame that shows the item's quality. */
  disableQuailtBg?: boolean;
  /** For runes: the path of another frame. */
  specifyQualityBgPath?: string;
  disableCountNum?: boolean;
  playAppearAnimation?: boolean;
  /** Hides the item until `activeContent(true)`. */
  initDisableContentNode?: boolean;
  /** Shows the "new" tag if the record is new. */
  showNew?: boolean;
  /** Covers the item with a green tick. */
  showCompleteGreenMask?: boolean;
  /** Lets the tips of chests and potions offer their use. */
  canUse?: boolean;
  /** Hides the actions in the tip of equipment. */
  disableEquipControl?: boolean;
  /** Hides the actions in the tip of runes. */
  disableRuneControl?: boolean;
  /** Lets reward displays recycle the records when they close. */
  autoRecyclePropData?: boolean;
}
