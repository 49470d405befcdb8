/*
 * Tests settings and gift codes through the settings module, without its window. Changes made by
 * one role are checked after two further logins on the same peer and storage, first by that role
 * and then by another.
 */
import { afterEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';

afterEach(endGame);

it('a role keeps its settings for its next login, and another role has the defaults', async () => {
  const first = await Game.enter();
  const { peer, storage } = first;
  const { Data } = first.client.services.SettingPanelModule;
  // The key in the storage ends with the role's ID, which keeps the roles apart.
  expect([Data.isShowDamageOn, Data.IsSkipPubAnimOn, storage.getItem(`isMusicOn${first.player.roleID}`)]).toEqual([true, false, '1']);
  Data.isMusicOn = Data.isVibrateOn = false;
  Data.IsSkipPubAnimOn = true;

  for (const as of ['settled', 'new'] as const) {
    const { client } = await Game.enter({ peer, storage, as });
    const { AudioManager } = await import('#framework/audio/AudioManager');
    const { musicOn, soundOn } = AudioManager.Instance;
    const isOther = as === 'new';
    // The first role finds music and vibration off, the other one finds both on. Sound was never
    // changed and is on for both.
    expect([musicOn, soundOn, client.PlatformUtility.isVibrateOn]).toEqual([isOther, true, isOther]);
    expect(client.services.SettingPanelModule.Data.IsSkipPubAnimOn).toBe(!isOther);
  }
});

it('a gift code can be redeemed once; each failure has its reason', async () => {
  const game = await Game.enter();
  // The rewards would be booked by the settings window, which isn't open here.
  game.expectFault(/^not booked/);
  // Success becomes the number of rewards and a rejection becomes its reason as text, so both fit
  // into one list.
  const redeem = (code: string) =>
    game.client.services.SettingPanelModule.useExchangeCode(code).then(({ Rewards }) => Rewards.length, String);
  const ends: unknown[] = [];
  for (const code of ['', 'nonsense', 'welcome', 'WELCOME']) ends.push(await game.finish(redeem(code)));
  game.peer.controls.on(pb.ClaimRedeemCodeReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BUSY });
  ends.push(await game.finish(redeem('WELCOME')));
  // Case doesn't matter: `welcome` is accepted with one reward, and `WELCOME` then counts as the
  // same code used twice.
  expect(ends).toEqual(['empty', 'invalid', 1, 'claimLimit', 'unknown']);
});
