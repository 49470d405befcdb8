import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { firstLetters } from './firstLetters';

/** The contents of a mail. */
export interface Letter {
  title: string;
  message: string;
  sender?: string;
  loots?: readonly Plain<pb.Loot>[];
  isImportant?: boolean;
  /** Days until the mail expires; 30 by default. */
  days?: number;
}

const DAY = 86_400;
const category = { normal: 1, important: 2 } as const;

/** A player's mails. */
export class Mailbox {
  /** The latest mail comes first. */
  mails: pb.MailRecordInfo[] = [];
  /** Id of the latest mail that the client has listed. */
  lastSeenID = 0;
  lastID = 0;

  constructor(player: Player) {
    const letters = firstLetters(player.isSettled);
    for (const [i, letter] of letters.entries())
      this.add(letter, player.createdAt - (player.isSettled ? (letters.length - i) * 30_000 : 0));
  }

  add({ title, message, sender = '冒险者协会', loots = [], isImportant, days = 30 }: Letter, sentAt: number): void {
    this.mails.unshift(
      new pb.MailRecordInfo({
        MailID: ++this.lastID,
        StartTime: sentAt,
        EndTime: sentAt + days * DAY,
        MailCategory: isImportant ? category.important : category.normal,
        Title: title,
        Message: message,
        Sender: sender,
        Loots: [...loots],
      }),
    );
  }
}

/** The player's mails that haven't expired. */
export function mailsOf(player: Player): pb.MailRecordInfo[] {
  const box = player.part(Mailbox);
  return (box.mails = box.mails.filter(mail => mail.EndTime > player.now));
}

export const isClaimable = (mail: pb.MailRecordInfo): boolean => mail.Loots.length > 0 && !mail.IsClaimed;

/** Sends a mail, for rewards and news that arrive while the player is elsewhere. */
export function sendMail(player: Player, letter: Letter): void {
  player.part(Mailbox).add(letter, player.now);
  // Always news: an open mailbox lists its mails anew for it.
  player.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_MAIL, 1, true);
}
