import { table } from '#content/table';
import { pb } from '#protocol/pb';

const { AD_SCENE, PROP_ID } = pb;

const gems = { PropID: PROP_ID.PROP_ID_GEM, Value: 10 };
const ticket = { PropID: PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_BLUE, Value: 1 };

/** Each scene's rewarded adverts: at most `MaxAdTimes` a day, `Interval` seconds apart. */
export default table(
  'AdScene',
  Object.values(AD_SCENE)
    .filter(Scene => Scene !== AD_SCENE.AD_SCENE_NONE)
    .map(Scene => ({ Scene, MaxAdTimes: 5, Interval: 30, Rewards: [Scene === AD_SCENE.AD_SCENE_DAEMON_DRAW ? ticket : gems] })),
  { unique: 'Scene' },
);
