/** In place of the publisher's SDK: it logs the player in, and passes on how far the launch has come. */
GameGlobal.CorvelSDK = {
  init(_appId, _version, listener) {
    listener.onInit(0);
  },
  login({ success }) {
    success({ openid: GameGlobal.player, sessionKey: 'key', token: 'token' });
  },
  getSystemInfo({ success }) {
    success({});
  },
  reportAnalytics: (_app, step) => GameGlobal.tellBeacon(step),
};
