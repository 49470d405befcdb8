/** Stands in for the publisher's SDK: logs the player in, and tells how far the launch has come. */
GameGlobal.CorvelSDK = {
  login({ success }) {
    success({ openid: GameGlobal.player, sessionKey: 'key', token: 'token' });
  },
  reportAnalytics: (_app, step) => GameGlobal.tellBeacon(step),
};
