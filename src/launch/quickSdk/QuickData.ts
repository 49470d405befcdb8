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

/** Who is logged in there. The shop pays in this name once it is loaded, which is after the login. */
export const quickAccount: { current: QuickData | undefined } = { current: undefined };
