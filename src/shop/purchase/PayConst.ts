/*
 * Combines platform and build settings with fixed paths into constants. `ShopPayData` takes its
 * picture URL from here, so all products share one picture.
 */
import { platformSettings } from '#platform/platformSettings';
import { thisBuild } from '#settings/thisBuild';

export const PayConst = {
  GAME_ORDER_API_HOST: platformSettings.orderReportHost,
  GAME_ORDER_API_KEY: platformSettings.orderReportKey,
  GAME_ORDER_REPORT_PATH: '/api/game/order/report',
  GAME_ORDER_purchaseSuccess_PATH: '/api/game/order/purchaseSuccess',
  PRODUCT_CDN_IMAGE_URL: `${thisBuild.fileHosts.domestic}/cdn/ironquill/platform/ironquill_cn/ProductIcon/256_01.jpeg`,
} as const;
