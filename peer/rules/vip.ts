/*
 * Derives the VIP level from the player's VIP experience; findLast needs the table's rows in
 * ascending order.
 */
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { rows } from '../tables';

export const vipExpOf = (player: Player): number => player.count(pb.PROP_ID.PROP_ID_VIP_EXP);

export const vipLevelOf = (player: Player): number =>
  rows('VIPActivityLevel').findLast(({ VIPExp }) => VIPExp <= vipExpOf(player))?.VIPLevel ?? 0;
