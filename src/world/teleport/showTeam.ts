import { services } from '#framework/services';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';

/** Shows the player's head where the team stands. */
export function showTeam(head: CommonHeadIcon, isHere: boolean): void {
  head.node.active = isHere;
  if (isHere) head.showWithUserData(services.PlayerModule.Data);
}
