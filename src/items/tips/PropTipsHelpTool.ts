export const PropTipsHelpTool = {
  /** Of a line of a suit's bonus. */
  GetSuitActivateOrNotColor: (isActivated: boolean): number => (isActivated ? 0x007000 : 0x375060),
};
