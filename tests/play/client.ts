/** What a played game needs of the client. Imported anew for every start, as a page that loads has all modules fresh. */
export { runLaunchScene } from '../../src/app/launchScene';
export { openResources } from '../../src/app/resources';
export { director } from '../../src/engine/director';
export { application } from '../../src/engine/host/application';
export { useHttpTransport } from '../../src/engine/host/http';
export { useLocalStorage } from '../../src/engine/host/localStorage';
export { system } from '../../src/engine/host/system';
export { useWebSocket } from '../../src/engine/host/webSocket';
export { player } from '../../src/engine/input/player';
export { EditBox } from '../../src/engine/widgets/editBox';
export { Label } from '../../src/engine/widgets/label';
export { RichText } from '../../src/engine/widgets/richText';
export { EventManager } from '../../src/framework/bus/EventManager';
export { EventEnum } from '../../src/framework/lists/EventEnum';
export { services } from '../../src/framework/services';
export { AnalyticsService } from '../../src/platform/analytics/AnalyticsService';
export { PlatformUtility } from '../../src/platform/hosts/PlatformUtility';
