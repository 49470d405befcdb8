/*
 * Pairs the sign-in, bounty and invitation views with their kinds of window.
 */
import { forms, page, popup } from '../forms';

export default forms('Activity/SignIn/Prefabs', {
  BountyTaskView: page,
  NewServerActivitesView: page,
  InviteRewardsBoardView: page,
  CommonSevenDaySignView: popup,
  NoviceSignView: popup,
});
