import { Singleton } from '../../framework/base/Singleton';

/** Stand-in until rewards are shown and added to what the player has. */
export class RewardManager extends Singleton<RewardManager>() {}
