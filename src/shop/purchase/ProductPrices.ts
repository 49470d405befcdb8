/*
 * Asks the host's store for its products once, files them by purchase id, and answers price
 * lookups from that map. Lookups don't wait: `getPriceLabel` starts the request if needed and
 * returns "0" until the products have arrived, after which open pages are told to ask again.
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import type { ProductInfo } from '#platform/hosts/sdkOperations';
import { GameUIManager } from '#ui/views/GameUIManager';

const logger = new Logger('ProductPrices');

/** Prices in the store's own currency. Overseas builds show them. */
export class ProductPrices extends Singleton<ProductPrices>() {
  /** The store's products by purchase id. */
  private readonly productInfoMap = new Map<number, ProductInfo>();
  private isRequestInProgress = false;

  async initProductInfoMap(): Promise<void> {
    // Many labels may ask at once, so they share one running request. After a failure the map is
    // still empty, and the next label tries again.
    if (this.productInfoMap.size || this.isRequestInProgress) return;
    this.isRequestInProgress = true;
    try {
      const rows = ConfigModule.getConfigAry('PurchaseList') ?? [];
      const products = await askStore(rows.map(({ PriceInCent }) => String(PriceInCent)));
      // The store's item ids are the prices in cents, so purchases that cost the same share one
      // product.
      const byPrice = new Map(products.map(product => [product.price, product]));
      for (const { PurchaseID, PriceInCent } of rows) {
        const product = byPrice.get(String(PriceInCent));
        if (product) this.productInfoMap.set(PurchaseID, product);
      }
    } finally {
      this.isRequestInProgress = false;
    }
    // Open pages show "0" so far. Without any price, their labels would only ask the store again, without end.
    if (this.productInfoMap.size) void GameUIManager.Instance.askAgain();
  }

  /** The price in cents, or 0 if the store named none. */
  getPrice(purchaseID: number): number {
    return convertCurrencyStringToNumber(this.productInfoMap.get(purchaseID)?.price ?? '') ?? 0;
  }
  getPriceLabel(purchaseID: number): string {
    void this.initProductInfoMap();
    const product = this.productInfoMap.get(purchaseID);
    if (!product) return '0';
    // For TWD, "$30.00" becomes "NT$30".
    return product.currency === 'TWD' ? `NT${product.formattedPrice.replace(/\.00$/, '')}` : product.formattedPrice;
  }
}

export function convertCurrencyStringToNumber(text: string): number | null {
  // "$1,234.50" loses its comma and dollar sign and gives 1234.5. Text in another form, including
  // an empty one, gives null.
  const digits = /^\$?(\d+\.?\d*|\.\d+)$/.exec(text.replaceAll(',', ''))?.[1];
  return digits ? Number(digits) : null;
}

const askStore = (itemIds: string[]): Promise<ProductInfo[]> =>
  new Promise(resolve => {
    // A failure resolves to an empty list instead of rejecting, so callers need no error handling.
    const fail = (code: number, message: string): void => {
      logger.info('getProductInfo fail', code, message);
      resolve([]);
    };
    CorvelSDK.getProductInfo({ itemIds }, { success: resolve, fail });
  });
