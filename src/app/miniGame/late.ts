/*
 * Calls `openResources` on import, with a callback that resolves to null.
 */
import { openResources } from '../resources';

openResources(async () => null);
