export const PropTipsHelpTool = {
  /** The colour of a line of a suit's bonus. */
  GetSuitActivateOrNotColor: (isActivated: boolean): number => (isActivated ? 0x009900 : 0x375060),
};
