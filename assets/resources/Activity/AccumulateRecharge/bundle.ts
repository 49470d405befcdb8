/*
 * Registers one path pattern whose type and variant become numbers for `rechargePage`.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { rechargePage } from './rechargePage';

export default prefabFolder(
  {},
  {
    'Prefabs/{type}/{variant}/MainView':
      ({ type, variant }) =>
      () =>
        rechargePage(Number(type), Number(variant)),
  },
);
