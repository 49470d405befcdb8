/*
 * Declares the entrance of the VIP activity, placed under `SHOP`.
 */
import { entrances } from '#content/activities/entrances';
import { pb } from '#protocol/pb';

const A = pb.ACTIVITY_TYPE;

export default entrances([A.ACTIVITY_TYPE_VIP, 'SHOP', 90]);
