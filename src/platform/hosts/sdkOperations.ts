/** Callbacks of the SDK's operations. */
export interface SdkCallbacks<R = unknown> {
  success?(result: R): void;
  fail?(code: number, message: string): void;
  cancel?(): void;
}

/** The account that has logged in. `sessionKey` and `token` are secrets: send them only to the account service. */
export interface SdkAccount {
  openid?: string;
  sessionKey?: string;
  token?: string;
  unionId?: string;
  appId?: string;
  frontGame?: string;
  loginAds?: string;
  loginAdsPos?: string;
  attributionAds?: string;
  attributionAdsPos?: string;
  /** Only native apps set this and the following fields. */
  loginType?: number;
  nickName?: string;
  avatarUrl?: string;
  brand?: string;
}
/** Passed instead of a result to callers that use a single callback. */
export type SdkFailure = { code: number; msg: string };

export interface PayResult {
  /** 1 if paid. */
  ret: number;
  msg?: string;
}
export interface PayOrder {
  appid: string;
  /** The price in cents. */
  amount: number;
  pid: string | number;
  orderTitle: string;
  orderDesc: string;
  cardDesc?: string;
  imgUrl?: string;
  /** The team's level. */
  limit?: number;
  /** The game's order id. */
  params: string;
  zone_id: number;
  role_id: string;
  cb?(result: PayResult): void;
}
export interface PayInfo {
  qr: string;
  show: boolean;
  vcNum: number;
}
export interface ProductInfo {
  /** The store's product id, which is the price in cents. */
  price: string;
  formattedPrice: string;
  currency: string;
}
export interface SdkListener {
  /** `code` is 0 when the SDK is ready. */
  onInit(code: number, message?: string): void;
  onLogout(): void;
}
export interface VideoListener {
  onLoad(ad: unknown, auto?: boolean): void;
  onError(ad: unknown, code: number, message: string): void;
}
export interface VideoEnd {
  onClose(isEnded: boolean, extra?: unknown): void;
  onError(code: number, message: string): void;
}
export interface SubscriptionRequest {
  subscribeTmplIds: string[];
  pushTmplId?: string;
  tmplType?: string;
  operateType?: string;
  delayTime?: number;
  params?: unknown[];
}
export interface SubscriptionStatus {
  mainSwitch: boolean;
  /** The player's decision for each template: "accept", "reject" and so on. */
  itemSettings: Record<string, string>;
}
export interface ShareRecord {
  sceneId?: string;
  query?: string;
  channel?: string;
  videoPath?: string;
}
export interface CustomerRecord {
  level: number;
  zoneId: number;
  roleId: string;
  roleName: string;
  checkPoint: number;
}
export interface MediaRecorder {
  onStart(callback: () => void): void;
  onPause(callback: () => void): void;
  onResume(callback: () => void): void;
  onStop(callback: (result: { videoPath?: string } | string) => void): void;
  onError(callback: (error: unknown) => void): void;
  start(options?: unknown): void;
  stop(): void;
}

/** The operations of the publisher's SDK that the game uses. */
export interface SdkOperations {
  init(appId: string | undefined, version: string, listener: SdkListener, onFail?: (message: string) => void): void;
  login(callbacks: SdkCallbacks<SdkAccount> | ((result: SdkAccount | SdkFailure) => void)): void;
  pay(order: PayOrder, callbacks?: SdkCallbacks<PayResult>): void;
  getPayInfo(callback: (info: PayInfo) => void): void;
  getProductInfo(request: { itemIds: string[] }, callbacks: SdkCallbacks<ProductInfo[]>): void;
  getAdjustId(callbacks: SdkCallbacks<string>): void;
  getUserInfo(callbacks: SdkCallbacks): void;
  getVipStatus(callbacks: SdkCallbacks<boolean>): void;
  sendCode(request: { tel: number }, callbacks: SdkCallbacks): void;
  checkCode(request: { tel: number; code: string }, callbacks: SdkCallbacks): void;
  getBindStatus(callbacks: SdkCallbacks<boolean>): void;
  msgCheck(content: string, callback: (result: PayResult) => void, scene?: number): void;

  reportAnalytics(appId: string, beacon: number): void;
  reportOpenId(openId: string, extra?: object): void;
  reportWithAppId(appId: string, key: string, value: string): void;
  reportActivityBehavior(record: object): void;
  reportGoodsFlow(record: object): void;
  reportScene(record: { sceneId: number; costTime: number }, callbacks?: SdkCallbacks): void;

  preloadRewardVideo(): void;
  videoIsAvailable(): boolean;
  setRewardVideoListener(listener: VideoListener): void;
  showRewardVideo(listener: VideoEnd): void;

  sendMessage(request: SubscriptionRequest, callbacks?: SdkCallbacks): void;
  /** Some hosts return the settings as JSON text. */
  getSubscribeStatus(request: { done(settings: SubscriptionStatus | string): void }): void;
  getSubscribeStatusByID(request: { subscribeTmplIds: string[] }, callbacks: SdkCallbacks): void;
  shareAppMessage(record: ShareRecord, callbacks?: SdkCallbacks<{ videoId?: string } | undefined>): void;
  hasShortcutInstalled(request: { message: string }, callbacks: SdkCallbacks<boolean>): void;
  installShortcut(request: { message: string }, callbacks?: SdkCallbacks): void;
  jumpToSidebar(callbacks?: SdkCallbacks): void;
  checkFollowAwemeState(callbacks: SdkCallbacks): void;
  openAwemeUserProfile(callbacks?: SdkCallbacks): void;
  joinGroup(callbacks?: SdkCallbacks): void;
  showCustomerService(record: CustomerRecord, callbacks?: SdkCallbacks): void;
  launchReview(callbacks: SdkCallbacks): void;
  goToSite(): void;
  checkGoToSite(request: { done(allowed: boolean): void }): void;
  launchAppMarket(): void;

  /** How the game was started, such as "GameCard_9250". For feed launches, "_" and JSON follow. */
  getUserSource(): string;
  getSystemInfo(callbacks: SdkCallbacks<{ notchHeight?: number | string; [fact: string]: unknown }>): void;
  vibrateShort(strength: { type: string; millisecond: number }, callbacks?: SdkCallbacks): void;
  setClipboardData(request: { data: string }, callbacks?: SdkCallbacks): void;
  getClipboardData(callbacks: SdkCallbacks<string>): void;
  createMediaRecorder(): MediaRecorder | undefined;
  getFileSystemManager(): unknown;
  restart(parameters?: object, callbacks?: SdkCallbacks): void;
  exitGame(): void;
  setFloatingWindowEnable(on: boolean): void;
  setDebug(on: boolean): void;
}
