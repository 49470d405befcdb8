/** How an item widget shows its record. The tip that it opens gets the same. */
export interface PropItemViewConfig {
  /** Takes no clicks and opens no tip. */
  disableBtn?: boolean;
  /** The room that it takes in a layout shrinks with it. */
  nodeScale?: number;
  isGrey?: boolean;
  disableQuailtBg?: boolean;
  /** The frame of a rune, in place of its own. */
  specifyQualityBgPath?: string;
  disableCountNum?: boolean;
  playAppearAnimation?: boolean;
  /** Hides the item until the caller says `activeContent(true)`. */
  initDisableContentNode?: boolean;
  /** The tag shows if the record is new. */
  showNew?: boolean;
  /** Shows the item as ticked off. */
  showCompleteGreenMask?: boolean;
  /** The tips of chests and potions offer their use. */
  canUse?: boolean;
  disableEquipControl?: boolean;
  disableRuneControl?: boolean;
  /** A display of rewards gives the records back to their pools when it closes. */
  autoRecyclePropData?: boolean;
}
