/*
 * Builds the menu entry 挑战, two steel swords above their name.
 */
import { ChallengeMenuIconView } from '#modes/challenge/ChallengeMenuIconView';
import { entry } from '../entry';

export default () => entry(ChallengeMenuIconView, ['icon/crossed-swords/steel', '挑战'], {});
