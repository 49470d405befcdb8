import { table } from '#content/table';
import { pb } from '#protocol/pb';

const { FEED_GAME_SCENE: Scene } = pb;

/** Cards that the host shows in its feed. `Times` is the number of chests opened that day at which the card is offered. */
export default table('TTFeedGameScene', [
  { Scene: Scene.FEED_GAME_SCENE_CHALLENGE_TOWER, MainScene: 'demo-battle', ContentID: 'demo-tower' },
  { Scene: Scene.FEED_GAME_SCENE_CHALLENGE_ARENA, MainScene: 'demo-battle', ContentID: 'demo-arena' },
  { Scene: Scene.FEED_GAME_SCENE_HERO_PUB_HERO_RARE, MainScene: 'demo-recruit', ContentID: 'demo-rare-hero' },
  { Scene: Scene.FEED_GAME_SCENE_HERO_PUB_HERO, MainScene: 'demo-recruit', ContentID: 'demo-hero' },
  { Scene: Scene.FEED_GAME_SCENE_MAIL_REWARD, MainScene: 'demo-rewards', ContentID: 'demo-mail' },
  { Scene: Scene.FEED_GAME_SCENE_CITY_RES_REWARD, MainScene: 'demo-rewards', ContentID: 'demo-resources' },
  { Scene: Scene.FEED_GAME_SCENE_WORLD_BOX_REFRESH, MainScene: 'demo-world', ContentID: 'demo-chest', Times: 10 },
  { Scene: Scene.FEED_GAME_SCENE_WORLD_BOX_LIMIT, MainScene: 'demo-world', ContentID: 'demo-chest-limit', Times: 50 },
]);
