/*
 * Tests the legs for the village, the bag and the pop-ups.
 */
import { testLegs } from './play';

testLegs(['village', 'bag', 'popups']);
