import { backend } from '#engine/backend';
import { Logger } from '../log/Logger';

/** Does nothing, since the renderer already draws as many textures in one call as the device allows. */
export function initMultMat(): void {
  new Logger('Batcher2DEx').info(`maxTextureUnits : ${backend.textureUnits < 16 ? 8 : 16}`);
}
