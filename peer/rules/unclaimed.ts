import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { sendMail } from './Mailbox';

/** Finds the unclaimed rewards of an ended run. */
export interface Unclaimed {
  /** The activity's name in mails. */
  readonly name: string;
  /** Returns rewards that were earned during the run but not claimed. */
  loots(player: Player, run: pb.ActivityInfo): readonly Plain<pb.Loot>[];
}

/** Mails a run's unclaimed rewards, once for each run. */
export function mailUnclaimed(player: Player, { name, loots }: Unclaimed, run: pb.ActivityInfo): void {
  const settled = player.counter(`claims settled ${run.ScheduleID}`);
  if (settled.value) return;
  settled.value = 1;
  const owed = combineLoots(player, loots(player, run));
  const message = `${name}已经结束，你还有奖励没有领取。奖励随信附上，请查收。`;
  if (owed.length) sendMail(player, { title: `${name}奖励`, message, loots: owed, isImportant: true });
}

/** Combines loot of the same item, since ladders give the same items at every step. Equipment and the like stay separate. */
export function combineLoots(player: Player, loots: readonly Plain<pb.Loot>[]): Plain<pb.Loot>[] {
  const { makers } = player.server.peer.handlers;
  const sums = new Map<unknown, Plain<pb.Loot>>();
  for (const loot of loots) {
    const key = makers.has(loot.PropType ?? 0) ? loot : loot.PropID;
    sums.set(key, { ...loot, Value: (sums.get(key)?.Value ?? 0) + (loot.Value ?? 0) });
  }
  return [...sums.values()];
}
