import { assets } from '../../../src/engine/assets/assets';
import { pictureSource } from '../../../src/engine/assets/picture';
import type { Node } from '../../../src/engine/node';
import { openStage } from '../../../src/engine/widgets/stage.testing';
import { AudioManager } from '../../../src/framework/audio/AudioManager';
import { EventManager } from '../../../src/framework/bus/EventManager';
import { GameTime } from '../../../src/framework/clock/GameTime';
import '../../../src/framework/content/ResManager';
import { EventEnum } from '../../../src/framework/lists/EventEnum';
import { ConsoleEx } from '../../../src/framework/log/ConsoleEx';
import { Logger } from '../../../src/framework/log/Logger';
import { LogLevel } from '../../../src/framework/log/LogLevel';
import '../art/folders/all';

assets.defineBundle('resources').addSource(pictureSource);

/** A canvas of 720 by 1280 on which pieces of the kit work as in the game. */
export function openKitStage(): Node {
  ConsoleEx.isEnable = false;
  Logger.level = LogLevel.ERROR;
  const stage = openStage();
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  AudioManager.Instance.soundOn = false;
  return stage;
}
/** Lets pictures arrive. */
export const settle = async (): Promise<void> => {
  for (let i = 0; i < 12; i++) await null;
};
