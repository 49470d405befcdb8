/*
 * Merges four entries into the framework's `Services` interface; since all imports are type-only,
 * the code that runs imports nothing from the UI or the platform.
 */
import type { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { ViewForm, ViewFormName } from '#ui/lists/ViewForms';
import type { MenuViewManager } from '#ui/menu/MenuViewManager';
import type { GameUIManager } from '#ui/views/GameUIManager';

/** What the network asks of rooms that stand later. */
declare module '#framework/services' {
  interface Services {
    GameUIManager: GameUIManager;
    ViewForms: Readonly<Record<ViewFormName, ViewForm>>;
    PlatformUtility: typeof PlatformUtility;
    MenuViewManager: MenuViewManager;
  }
}
