/**
 * Messages for a failed map load, with or without a way back.
 */
export default {
  map_load_failed_back: '地图加载失败，队伍已回到原处。请检查网络后再试。',
  map_load_failed_restart: '地图加载失败，请检查网络后重新进入游戏。',
};
