import { provide } from '#framework/services';

declare module '#framework/services' {
  interface Services {
    FundHelpTool: typeof FundHelpTool;
  }
}

/** Stand-in until there are funds: none runs. */
export const FundHelpTool = { GetAvaliableFund: (): readonly object[] => [] };
provide('FundHelpTool', () => FundHelpTool);
