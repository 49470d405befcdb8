/*
 * Lists the popups of the piggy bank and the group purchase by prefab folder.
 */
import { forms, popup } from '../forms';

export default {
  ...forms('Activity/PiggyBank/Prefabs', { PiggyBankView: popup }),
  ...forms('Activity/GroupBuyPack/Prefabs', { GroupBuyPackView: popup }),
};
