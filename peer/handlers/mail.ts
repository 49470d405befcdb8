import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { ensure } from '../refuse';
import { isClaimable, Mailbox, mailsOf } from '../rules/Mailbox';
import { RedDots } from '../rules/RedDots';

export default (handlers: Handlers): void => {
  // Lights the red dot for unclaimed gifts and mails not yet listed; the server isn't told which were read.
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

  // Claimed or missing mails are skipped; if all that remain are claimed, the request is refused.
  handlers.on(pb.ClaimMailRewardReq, ({ MailIDs }, { player }) => {
    const mails = mailsOf(player).filter(mail => MailIDs.includes(mail.MailID));
    // Expired or deleted.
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
