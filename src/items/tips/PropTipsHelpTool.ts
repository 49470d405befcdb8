export const PropTipsHelpTool = {
  /** The text colour for a set bonus. */
  GetSuitActivateOrNotColor: (isActivated: boolean): number => (isActivated ? 0x009900 : 0x375060),
};
