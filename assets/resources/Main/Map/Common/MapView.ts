import { TiledMap } from '#engine/tiled/tiledMap';
import { node } from '#kit/node';
import { BaseTiledMapView } from '#map/tiles/BaseTiledMapView';
import { TiledLayerEx } from '#map/tiles/TiledLayerEx';

/** The map's manager adds its own view component to the root. */
export default () => {
  const tileMap = node({ name: 'TileMap' });
  tileMap.addComponent(TiledMap).layerType = TiledLayerEx;
  tileMap.addComponent(BaseTiledMapView);
  return node({ name: 'MapView' }, [tileMap]);
};
