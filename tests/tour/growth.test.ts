/*
 * Runs the tour's heroes and goddess legs as tests.
 */
import { testLegs } from './play';

testLegs(['heroes', 'goddess']);
