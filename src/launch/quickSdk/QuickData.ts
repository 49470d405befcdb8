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

/**
 * The account that pays. It stands here because the shop loads only after the login. `loggedIn` is the id that QuickSDK has logged in, which
 * a typed one may replace.
 */
export const quickAccount: { current: QuickData | undefined; loggedIn: string } = { current: undefined, loggedIn: '' };
