import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { ensure } from '../refuse';
import { isClaimable, Mailbox, mailsOf } from '../rules/Mailbox';
import { RedDots } from '../rules/RedDots';

export default (handlers: Handlers): void => {
  // The dot goes by gifts that wait and mails that are new, since only the device knows what was read.
  handlers.onLogin((_, player) => {
    const { lastSeenID } = player.part(Mailbox);
    const waits = mailsOf(player).some(mail => isClaimable(mail) || mail.MailID > lastSeenID);
    player.part(RedDots).set(pb.RED_DOT_TYPE.RED_DOT_TYPE_MAIL, Number(waits));
  });

  handlers.on(pb.GetMailInfoListReq, (_, { player }) => {
    const box = player.part(Mailbox);
    box.lastSeenID = box.lastID;
    return { MailRecordInfos: mailsOf(player) };
  });

  // After a lost reply the client names mails that are claimed, or gone, already: those are passed over.
  handlers.on(pb.ClaimMailRewardReq, ({ MailIDs }, { player }) => {
    const mails = mailsOf(player).filter(mail => MailIDs.includes(mail.MailID));
    // All of them have expired.
    if (!mails.length) return {};
    const due = mails.filter(isClaimable);
    ensure(due.length > 0, pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    for (const mail of due) mail.IsClaimed = true;
    return { Rewards: [player.give(due.flatMap(mail => mail.Loots))] };
  });
  handlers.on(pb.DeleteMailInfoReq, ({ MailIDs }, { player }) => {
    const mails = mailsOf(player);
    ensure(!mails.some(mail => MailIDs.includes(mail.MailID) && isClaimable(mail)));
    player.part(Mailbox).mails = mails.filter(mail => !MailIDs.includes(mail.MailID));
    return {};
  });
};
