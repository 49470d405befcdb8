/*
 * Collects the capitalised modules one folder down as prefabs, loaded eagerly; lower-case helpers
 * are left out.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';

export default prefabFolder(import.meta.glob('./*/[A-Z]*.ts', { eager: true }));
