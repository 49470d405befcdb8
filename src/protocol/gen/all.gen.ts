// Made by scripts/protocol/generate.ts.
import { activitiesText } from './activities.gen';
import { arenaText } from './arena.gen';
import { baseText } from './base.gen';
import { battleText } from './battle.gen';
import { dungeonsText } from './dungeons.gen';
import { equipmentText } from './equipment.gen';
import { eventsText } from './events.gen';
import { growthText } from './growth.gen';
import { guildText } from './guild.gen';
import { heroesText } from './heroes.gen';
import { itemsText } from './items.gen';
import { launchText } from './launch.gen';
import { lotteriesText } from './lotteries.gen';
import { mapText } from './map.gen';
import { midplatText } from './midplat.gen';
import { netText } from './net.gen';
import { packsText } from './packs.gen';
import { platformText } from './platform.gen';
import { recruitText } from './recruit.gen';
import { runesText } from './runes.gen';
import { sharedText } from './shared.gen';
import { shopText } from './shop.gen';
import { signinText } from './signin.gen';
import { socialText } from './social.gen';
import { frameworkText } from './framework.gen';
import { tasksText } from './tasks.gen';
import { themedText } from './themed.gen';
import { worldText } from './world.gen';
import { toolsText } from './tools.gen';

/**
 * Each text imported above belongs to exactly one of the three lists. This one is kept apart from
 * pb_texts, so code that needs every message has to read all three.
 */
export const base_pb_texts = [
  baseText,
];

/**
 * A list even for a single text, so that the three exports have the same type and can be handled
 * by the same code.
 */
export const midplat_pb_texts = [
  midplatText,
];

/**
 * A new module has to be added here as well as imported: its declarations would satisfy the
 * compiler without it, but its text would be in no list.
 */
export const pb_texts = [
  activitiesText,
  arenaText,
  battleText,
  dungeonsText,
  equipmentText,
  eventsText,
  growthText,
  guildText,
  heroesText,
  itemsText,
  launchText,
  lotteriesText,
  mapText,
  netText,
  packsText,
  platformText,
  recruitText,
  runesText,
  sharedText,
  shopText,
  signinText,
  socialText,
  frameworkText,
  tasksText,
  themedText,
  worldText,
  toolsText,
];
