/** What the player's record asks of the launch. Whoever builds it takes the entry over: the type then comes from the real thing. */
declare module '../framework/services' {
  interface Services {
    LoginManager: { getLoginModule(): HostAccount | null };
  }
}

/** The account on the host that the player came in with. */
export interface HostAccount {
  readonly Data: { readonly openID: string; readonly nickName: string; readonly avatarUrl: string };
}
