import { backend } from '#engine/backend';
import { Logger } from '../log/Logger';

/** The renderer draws as many textures in one call as the device has units for; there are no materials to choose. */
export function initMultMat(): void {
  new Logger('Batcher2DEx').info(`maxTextureUnits : ${backend.textureUnits < 16 ? 8 : 16}`);
}
