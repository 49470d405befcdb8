/*
 * Prepares a stage for tests of the kit. Importing it registers the art and the source of pictures
 * once; each call of `openKitStage` then quiets logs and sound, starts the clock, sets the event
 * list and returns the stage to add pieces to.
 */
import { assets } from '#engine/assets/assets';
import { pictureSource } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { openStage } from '#engine/widgets/stage.testing';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import '#framework/content/ResManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ConsoleEx } from '#framework/log/ConsoleEx';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import '#art/folders/all';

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
/** Waits until pictures have loaded. */
export const settle = async (): Promise<void> => {
  // Each `await null` lets waiting promise callbacks run, twelve rounds in all. No timer is
  // involved, so work that needs real time isn't waited for.
  for (let i = 0; i < 12; i++) await null;
};
