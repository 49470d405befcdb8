/** A QuickSDK account. `token` is a secret. */
export class QuickData {
  uid: string | undefined;
  username: string | undefined;
  token: string | undefined;
  isLogin: boolean | undefined;
  channelId: string | undefined;
  message: string | undefined;

  constructor(fields?: Partial<QuickData>) {
    Object.assign(this, fields);
  }
}

/** The account logged in through QuickSDK. It stands here because the shop, which pays with it, loads only after the login. */
export const quickAccount: { current: QuickData | undefined } = { current: undefined };
