import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { today } from '../today';

/** Number of heroes recruited today. It is stored with the day, as "2024-08-23|2". */
export const recruitCount = {
  read(): number {
    const [day, count = ''] = (StorageManager.Instance.getWithUID(StorageKey.PUB_RECRUIT_TIMES) ?? '').split('|');
    return day === today() ? Number.parseInt(count, 10) || 0 : 0;
  },
  write(count: number): void {
    StorageManager.Instance.setWithUID(StorageKey.PUB_RECRUIT_TIMES, `${today()}|${count}`);
  },
};
