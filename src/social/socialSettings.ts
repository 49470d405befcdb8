import { given } from '#settings/given';

const list = (name: `VITE_${string}`): string[] => given(name)?.split(',') ?? [];

/** Addresses of the product's pages outside the game. Developers' builds have none, so the buttons for them do nothing. */
export const socialSettings = {
  /** The folder of the QR codes' pictures. Ends with a slash. */
  COMMUNITY_STATIC_ROOT: given('VITE_COMMUNITY_STATIC_ROOT') ?? '',
  WELFARE_EVENT_URL: given('VITE_WELFARE_EVENT_URL') ?? '',
  /** The addresses of the forum, the fan page and the fan group, in this order. */
  COMMUNITY_LINK_URLS: list('VITE_COMMUNITY_LINK_URLS'),
  LINE_GROUP_LINK_URLS: list('VITE_LINE_GROUP_LINK_URLS'),
  /** The addresses of the VIP service's accounts. */
  vipLinks: list('VITE_VIP_LINK_URLS'),
  /** The official site of the overseas builds. */
  site: given('VITE_SITE') ?? '',
  agreementHost: given('VITE_AGREEMENT_HOST') ?? '',
  productID: given('VITE_PRODUCT_ID') ?? '',
  /** A gift code that is offered to players who start the game from the store's page. */
  storeGiftCode: given('VITE_STORE_GIFT_CODE') ?? '',
};
