import { given } from '#settings/given';

const list = (name: `VITE_${string}`): string[] => given(name)?.split(',') ?? [];

/** The product's pages outside the game. A developer's build has none: their buttons open nothing. */
export const socialSettings = {
  /** Ends in a slash; the paths of the QR pictures follow. */
  COMMUNITY_STATIC_ROOT: given('VITE_COMMUNITY_STATIC_ROOT') ?? '',
  WELFARE_EVENT_URL: given('VITE_WELFARE_EVENT_URL') ?? '',
  /** Forum, fan page and fan group. */
  COMMUNITY_LINK_URLS: list('VITE_COMMUNITY_LINK_URLS'),
  LINE_GROUP_LINK_URLS: list('VITE_LINE_GROUP_LINK_URLS'),
  /** The accounts of the VIP service. */
  vipLinks: list('VITE_VIP_LINK_URLS'),
  /** Of the overseas builds. */
  site: given('VITE_SITE') ?? '',
  agreementHost: given('VITE_AGREEMENT_HOST') ?? '',
  productID: given('VITE_PRODUCT_ID') ?? '',
  /** Offered to those who start the game from the store's page. */
  storeGiftCode: given('VITE_STORE_GIFT_CODE') ?? '',
};
