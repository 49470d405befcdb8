/*
 * Fails with the names of any activities that have an entrance but no handler, as the list must be
 * empty.
 */
import { expect, it } from 'vitest';
import { thisBuild } from '#settings/thisBuild';
import { idleActivities } from './idleActivities';
import { Peer } from './Peer';

it('every activity that the tables give a place is run by a handler', async () => {
  expect(idleActivities((await Peer.open({ trafficKey: thisBuild.trafficKey })).handlers)).toEqual([]);
});
