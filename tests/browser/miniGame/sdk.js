/** In place of the publisher's SDK: it logs the player in, and passes on how far the launch has come. */
GameGlobal.CorvelSDK = {
  login({ success }) {
    success({ openid: GameGlobal.player, sessionKey: 'key', token: 'token' });
  },
  reportAnalytics: (_app, step) => GameGlobal.tellBeacon(step),
};
