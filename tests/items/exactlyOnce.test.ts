/*
 * Claims gifts over a connection that loses and delays replies, and checks that each gain is
 * displayed exactly once. A seeded draw picks the faults and pauses, so a failing run can be
 * repeated by its seed. A spy notes gems and pieces as they are handed to the reward display, and
 * the peer's final state says what they should have been. The faults end before the last stretch
 * of play, which gives the client time to catch up.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { item } from '#content/items/loots';
import type { Rule } from '#peer/Controls';
import { mailsOf, sendMail } from '#peer/rules/Mailbox';
import { pb } from '#protocol/pb';
import { drawFrom } from '../network/chance';
import { endGame } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { openBag } from './play';

afterEach(endGame);

const { PROP_ID_GEM: GEM } = pb.PROP_ID;
const MAILS = 16;
const { PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON, PROP_TYPE_ATTRIBUTE_RUNE } = pb.PROP_TYPE;
const pieces = [PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON, PROP_TYPE_ATTRIBUTE_RUNE].map(PropType => ({
  PropType,
  PropQuality: pb.PROP_QUALITY.PROP_QUALITY_GOLD,
  Value: 1,
}));
/** What may happen to a request. The server acts on it in each case. */
const losses: readonly Rule[] = [{}, { loseReply: true }, { delay: 8000 }, { delay: 25_000 }, { loseReply: true, drop: true }];

it.each([1, 9])('on a bad line, over two midnights, every gain is shown once and whole (seed %i)', async seed => {
  const draw = drawFrom(seed);
  const game = await enterWithActivities({
    before(player) {
      // Powers of two, so that the sum tells which gifts have come.
      for (let i = 0; i < MAILS; i++) sendMail(player, { title: `gift ${i}`, message: '', loots: [item(GEM, 2 ** i), pieces[i % 2]] });
    },
  });
  // Loads the client's lists of pieces. It finds pieces whose reply was lost by comparing a new list with the one that it knows.
  await openBag(game);
  // Visits both tabs, since each loads the list of one kind of piece.
  for (const page of ['女神装备', '符文']) await game.tap(page);
  await game.close();
  const { controls } = game.peer;
  const { MailModule } = await import('#social/mail/MailModule');
  const shown: number[] = [];
  const found: number[] = [];
  const { GameViewCtrl } = game.client.services;
  // Taken before the spy is installed; otherwise the replacement would call itself without end.
  const show = GameViewCtrl.showRewardDisplayView;
  // Notes the records and still shows them, so the display behaves as usual and has to be closed
  // by `play`.
  vi.spyOn(GameViewCtrl, 'showRewardDisplayView').mockImplementation((records, ...rest) => {
    for (const record of records)
      if (record.getPropID() === GEM) shown.push(record.getPropDetlaCount());
      else if (record.isEquipment() || record.isRune()) found.push(record.getPID());
    return show.call(GameViewCtrl, records, ...rest);
  });
  const play = async (seconds: number): Promise<void> => {
    // Goes in steps of a second, so that a prompt to reconnect or a reward is answered soon, as an
    // attentive player would.
    for (let t = 0; t < seconds; t++) {
      await game.run(1);
      for (const button of game.all('NetworkConfirmPopupView/btnOK')) game.client.player.tap(button);
      if (game.isOpen('RewardDisplayView')) await game.tapBeside();
    }
  };
  let deafUntil = 0;
  // During a deaf spell every reply is lost. Otherwise the draw reaches about twice as far as the
  // list, and an index past its end gives undefined, so about half the requests meet no fault.
  controls.take = () => (Date.now() < deafUntil ? { loseReply: true } : losses[draw(0, 2 * losses.length)]);
  const mails = MailModule.Instance;
  await game.finish(mails.getMailList());
  const gifts = [...mails.getNormalMailList(), ...mails.getImportantMailList()].filter(mail => mail.isPending);
  for (const [i, gift] of gifts.entries()) {
    // True for i = 3 and i = 11 of the 16 gifts, which makes the two midnights.
    if (i % 8 === 3) game.peer.nextDay(draw(1, 12));
    if (draw(0, 2) === 0) deafUntil = Date.now() + draw(5000, 30_000);
    // Not awaited, so that claims overlap when a reply takes longer than the pause that follows.
    void mails.claim([gift]);
    await play(draw(0, 9));
  }
  Reflect.deleteProperty(controls, 'take');
  await play(90);
  // 20,000 gems are the player's own from the start. A gift shown twice or not at all shifts the
  // sum by its power of two.
  expect(shown.reduce((sum, count) => sum + count, 0)).toBe(game.player.count(GEM) - 20_000);
  // Gifts whose claim didn't reach the server before midnight are still unclaimed.
  const { length } = mailsOf(game.player).filter(({ Title, IsClaimed }) => IsClaimed && Title.startsWith('gift'));
  // Each claimed gift holds one piece. The first number catches missing ones, and the set catches
  // one piece shown twice in place of another.
  expect([found.length, new Set(found).size]).toEqual([length, length]);
});
