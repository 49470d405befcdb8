/**
 * The parts of the client that `Game` and `Visitor` use. They are imported anew for every start. Tests of features import their own modules
 * after the start, so none are listed here.
 */
export { setDailyCount } from '#activities/popups/dailyCounts';
export { addGameManager, openLaunchScene } from '#app/launchScene';
export { openResources } from '#app/resources';
export { readOverHttp } from '#engine/assets/dataAsset';
export { Component } from '#engine/component';
export { director } from '#engine/director';
export { application } from '#engine/host/application';
export { useHttpTransport } from '#engine/host/http';
export { useLocalStorage } from '#engine/host/localStorage';
export { system } from '#engine/host/system';
export { useWebSocket } from '#engine/host/webSocket';
export { hearsTouches } from '#engine/input/hitTest';
export { player } from '#engine/input/player';
export { nodeToScreen, touchInput } from '#engine/input/touch';
export { Node, NodeEvent } from '#engine/node';
export { screen } from '#engine/screen';
export { Button } from '#engine/widgets/button';
export { EditBox } from '#engine/widgets/editBox';
export { Label } from '#engine/widgets/label';
export { RichText } from '#engine/widgets/richText';
export { Sprite } from '#engine/widgets/sprite';
export { TextWidget } from '#engine/widgets/textWidget';
export { EventManager } from '#framework/bus/EventManager';
export { GameTime } from '#framework/clock/GameTime';
export { EventEnum } from '#framework/lists/EventEnum';
export { services } from '#framework/services';
export { AnalyticsService } from '#platform/analytics/AnalyticsService';
export { PlatformUtility } from '#platform/hosts/PlatformUtility';
export { BaseUIComponent } from '#ui/views/BaseUIComponent';
export { CloseView } from '#ui/views/CloseView';
export { Watch } from './watch/Watch';
