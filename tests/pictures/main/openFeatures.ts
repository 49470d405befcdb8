import { replaceService } from '../../../src/framework/services';

/** Everything that the menu could show, shows: what isn't built answers as if it were running. */
export function openFeatures(): void {
  replaceService('PurchaseConfigManager', { getPurchaseConfigEnable: () => true });
  replaceService('PayModule', { getPurchaseEnable: () => true, getIsShowOfficialGuide: () => true });
  replaceService('FundHelpTool', { GetAvaliableFund: () => [{}] });
  replaceService('MultiPackageModule', { Data: { isEnd: false } });
  replaceService('NewServerActivitesModule', { getData: () => [{}] });
  replaceService('BuffPropModule', { Data: { getItemDatas: () => [{}] } });
}
