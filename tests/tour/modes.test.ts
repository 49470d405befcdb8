/*
 * Tests the legs for game modes and the guild.
 */
import { testLegs } from './play';

testLegs(['dungeons', 'arenas', 'timedModes', 'guild']);
