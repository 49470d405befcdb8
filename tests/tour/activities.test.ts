/*
 * Runs the tour's shops and festivals legs as tests.
 */
import { testLegs } from './play';

testLegs(['shops', 'festivals']);
