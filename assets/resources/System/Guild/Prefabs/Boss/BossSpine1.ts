/*
 * Builds the lobby figure of the guild boss from the shared monster table.
 */
import { monsters } from '#content/world';
import { lobbyBoss } from '#kit/bosses';

export default () => lobbyBoss(monsters.guildBoss, 130);
